#pragma once

#include "practice/Conversation.h"

namespace duskhold::practice {

// Asks the player a question with a price in it, and does what was offered once he has said yes. It takes the
// place of the question before.
void offer(Player& player, int kind, const std::string& question, std::function<void(Player&)> accept);

// Opens a form with a field for each label, and does something with what was typed. It takes the place of the form
// before.
void askInForm(Player& player, const std::string& title, const Lines& labels,
               std::function<void(Player&, const Lines&)> accept);

} // namespace duskhold::practice
