#pragma once

#include <cstdint>

namespace duskhold {

// What one quick slot of the own character does.
struct HotKey {
    static constexpr int SKILL = 0, POTION = 1, EMPTY = -1;

    // Index of the skill, or template of the potion.
    int16_t id = 0;
    int8_t type = SKILL;
    // 0 restores hit points, 1 mana.
    int8_t typePotion = 0;

    void setHotKey(int id, int type, int typePotion) {
        *this = {static_cast<int16_t>(id), static_cast<int8_t>(type), static_cast<int8_t>(typePotion)};
    }
    bool operator==(const HotKey&) const = default;
};

} // namespace duskhold
