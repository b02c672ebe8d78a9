#pragma once

#include "practice/Player.h"

namespace duskhold::practice {

// A pet out of his bag follows the player from now on.
void letFollow(Player& player, int pet);
// Asks whether the pet keeper shall take a pet out of his bag.
void offerToKeep(Player& player, int pet);

} // namespace duskhold::practice
