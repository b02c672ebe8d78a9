#pragma once

#include "items/MainItem.h"

#include <array>
#include <optional>

namespace duskhold {

// A pet that a character owns.
class PetItem final : public MainItem {
public:
    // Tenths of a percent of the way to the next level.
    int experience = 0;
    // Hours.
    int age = 0;
    std::optional<MainInfoItem> petAttack;
    int growpoint = 0, maxgrow = 0;
    // Strength, agility, health and spirit, and the most that each can be.
    std::array<int, 4> mvaluetiemnang{};
    int maxtiemnang = 0;

    // The pet itself, standing at (x, y).
    void paintShowPet(mGraphics&, int, int, int) {}
};

} // namespace duskhold
