#pragma once

#include "practice/Place.h"

namespace duskhold::practice {

// The fight of two who agreed on it. It ends when one has a single hit point left, or goes away: he has lost.
void beginDuel(Person& one, Person& other);
void endDuel(Person& loser);

void setFlag(Person& person, int flag);
// Tells a player whom he may strike in a duel or in an arena.
void tellRivals(Person& person);

} // namespace duskhold::practice
