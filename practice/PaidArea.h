#pragma once

#include "practice/Player.h"

namespace duskhold::practice {

// The second area of some maps costs a silver coin, or gems, for two hours.
bool isPaidArea(const Map& map, int area);
// Lets in who has paid, and makes the others an offer.
void enterPaidArea(Player& player);
// Sends those out whose time is over.
void clearPaidArea(Place& place);

} // namespace duskhold::practice
