#pragma once

#include <vector>

namespace duskhold::practice {

// A kind of potion, and of whatever else is kept and used like one.
struct PotionKind {
    enum Effect { HEALTH = 0, MANA = 1, OTHER = 2, BOX = 3, MOUNT = 44, STALL = 51 }; // as clients know them

    int id, icon;
    const char* name;
    const char* text;
    Effect effect;
    int value; // hit points, mana, or the kind of the mount
    int price;
    bool isPaidInGems = false;
    static constexpr int NOBODY = 0;
    int seller = -3; // an NPC

    bool isDrink() const { return effect == HEALTH || effect == MANA; }
};

// Opens the second areas.
constexpr int SILVER_COIN = 6;
// For the store of a clan: doubles what its members learn for a while.
constexpr int CLAN_BANNER = 70;
// Opens a stall, and each pays for a game of cups: the great rewards take the golden one.
constexpr int STALL_TICKET = 51, GOLDEN_TICKET = 52, CUP_TICKET = 226;
constexpr int GIFT_BOX = 60;
// For the battlefield, where they are sold: towers strike harder, one looks like a monster, or has peace with all.
constexpr int FIRE_OIL = 72, SHAPE_CHARM = 73, SHIELD_CHARM = 74;

const std::vector<PotionKind>& potionKinds();
const PotionKind* potionKind(int id);

} // namespace duskhold::practice
