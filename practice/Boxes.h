#pragma once

#include "practice/Possessions.h"

namespace duskhold::practice {

// Shows somebody what he has got.
void showPresents(Player& player, const std::string& title, const std::vector<Thing>& things, bool isFromCups);
// Puts it into his bag. Refused with a message when that is full.
bool present(Player& player, const Thing& thing);

// Opens a box that he has.
void openBox(Player& player);

} // namespace duskhold::practice
