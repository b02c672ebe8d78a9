#pragma once

#include "practice/Player.h"

// Tasks that people in the village give, one after the other.
namespace duskhold::practice {

// Tells him what he can take, is doing and has done. Whom he leads somewhere comes along.
void tellQuests(Player& player);
// Whether somebody of that name has to be led somewhere.
bool isCompanion(const std::string& name);
// He has killed a monster of this kind, which may have carried something that somebody wants.
void countForQuests(Player& player, int monster);

} // namespace duskhold::practice
