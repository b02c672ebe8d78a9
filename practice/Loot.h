#pragma once

#include "practice/Place.h"

namespace duskhold::practice {

// Lets a dead monster leave something behind, at times: the stronger it was, the better.
void leaveLoot(Place& place, const Monster& monster, const Person& killer);

} // namespace duskhold::practice
