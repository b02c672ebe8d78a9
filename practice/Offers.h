#pragma once

#include "practice/Player.h"

namespace duskhold::practice {

// Asks the player a question with a price in it, and does what was offered once he has said yes. It takes the
// place of the question before.
void offer(Player& player, int kind, const std::string& question, std::function<void(Player&)> accept);

} // namespace duskhold::practice
