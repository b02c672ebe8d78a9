#pragma once

#include "practice/Player.h"

// Tasks that people in the village give, one after the other.
namespace duskhold::practice {

void tellQuests(Player& player);
// He has killed a monster of this kind, which may have carried something that somebody wants.
void countForQuests(Player& player, int monster);

} // namespace duskhold::practice
