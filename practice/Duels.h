#pragma once

#include "practice/Place.h"

namespace duskhold::practice {

// The fight of two who agreed on it, after a countdown. It ends when a blow leaves one a single hit point, or when
// he dies or goes away: he has lost, and the other one gets what both have staked.
constexpr int duelStake = 100; // gold
void beginDuel(Person& one, Person& other, int stake = duelStake);
void endDuel(Person& loser);
// Somebody is called away from it: nobody has lost, and each gets back what he has staked.
void callOffDuel(Person& fighter);

void setFlag(Person& person, int flag);
// Tells a player whom he may strike in a duel or in an arena.
void tellRivals(Person& person);

} // namespace duskhold::practice
