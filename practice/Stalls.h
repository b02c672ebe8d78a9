#pragma once

#include "practice/Possessions.h"

namespace duskhold::practice {

// Somebody sells what he has on the market. He needs no client for it.
void openStall(Person& owner, Person::Stall stall);
void closeStall(Person& owner);
// For somebody who sees the owner for the first time.
void tellStall(Player& player, const Person& owner);

// A neighbour buys things for his stall and opens it.
void stockStall(Person& neighbour, const char* name);

} // namespace duskhold::practice
