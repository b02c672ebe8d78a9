#pragma once

#include <vector>

namespace duskhold::practice {

// A kind of potion, and of whatever else is kept and used like one.
struct PotionKind {
    enum Effect { HEALTH = 0, MANA = 1, OTHER = 2, MOUNT = 44 }; // as clients know them

    int id, icon;
    const char* name;
    const char* text;
    Effect effect;
    int value; // hit points, mana, or the kind of the mount
    int price;
    bool isPaidInGems = false;
};

// Opens the second areas.
constexpr int SILVER_COIN = 6;
// For the store of a clan: doubles what its members learn for a while.
constexpr int CLAN_BANNER = 70;

const std::vector<PotionKind>& potionKinds();
const PotionKind* potionKind(int id);

} // namespace duskhold::practice
