#pragma once

#include "practice/Place.h"

namespace duskhold::practice {

// After many kills a book appears with a riddle, to see whether somebody is there. Who solves it gets a gem; else
// it goes away after a while.
void countKill(Person& hunter);
void dropRiddle(Person& hunter);
// Takes back the riddles that nobody has solved in time.
void dropOldRiddles(Place& place);

} // namespace duskhold::practice
