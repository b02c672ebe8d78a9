#pragma once

#include "practice/Possessions.h"

#include <array>

namespace duskhold::practice {

// A trade of two players. Nothing changes hands before both have agreed to what lies there.
struct Barter {
    struct Side {
        Player* player;
        Parcel offer = {};
        bool isLocked = false, hasAgreed = false;
    };
    std::array<Side, 2> sides;
};

// When one of them leaves, and when he has thought better of it. Both keep what is theirs.
void endTrade(Player& player);

} // namespace duskhold::practice
