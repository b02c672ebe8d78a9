#pragma once

#include "practice/Player.h"

// What a player's client has to know of the character that he plays. Each is sent again when it has changed.
namespace duskhold::practice {

// Look, level, points, what is left of life and mana.
void tellSheet(Player& player);
void tellSkills(Player& player);
// All in the bag, with gold and gems.
void tellBag(Player& player);
// To everybody who sees him.
void tellWorn(Player& player);
void tellQuests(Player& player);

} // namespace duskhold::practice
