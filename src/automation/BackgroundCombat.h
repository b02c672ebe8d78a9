#pragma once

#include "platform/Object.h"

namespace duskhold {

class Player;

// Whether the fight goes on while menus lie over the game.
class BackgroundCombat {
public:
    // The game screen is on the screen, or under what is.
    static bool InWorld();
    static bool CanAttack(const Ref<Player>& player);
};

} // namespace duskhold
