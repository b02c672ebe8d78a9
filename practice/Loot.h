#pragma once

#include "practice/Place.h"

namespace duskhold::practice {

// Lays something at his feet, or where that monster has died.
void lay(Place& place, Drop thing, const Person& finder, int monster = -1);
// Lets a dead monster leave something behind, at times: the stronger it was, the better.
void leaveLoot(Place& place, const Monster& monster, const Person& killer);

} // namespace duskhold::practice
