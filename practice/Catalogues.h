#pragma once

#include "practice/Player.h"

namespace duskhold::practice {

// The tables of the game that a client gets at its login.
void sendItemCatalogue(Player& player);
void sendMonsterCatalogue(Player& player);
// Names of places and quest items, and the prices of upgrades. A client asks when it has none.
void sendNames(Player& player, myReader& in);

} // namespace duskhold::practice
