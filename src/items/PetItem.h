#pragma once

#include "items/MainItem.h"

#include <array>
#include <optional>

namespace duskhold {

// A pet that a character owns. Its level is LvItem.
class PetItem final : public MainItem {
public:
    int type = 0; // Pet::TYPE_...
    int petImageId = 0;
    int nFrameImgPet = 0; // rows of frames in its picture

    // Tenths of a percent of the way to the next level.
    int experience = 0;
    // Hours.
    int age = 0;
    int growpoint = 0, maxgrow = 0;
    // Strength, agility, health and spirit, and the most that each can be.
    std::array<int, 4> mvaluetiemnang{};
    int maxtiemnang = 0;

    // The option that its attack goes by. Found by setInfoPet in mInfo.
    std::optional<MainInfoItem> petAttack;
    // Ends the filling in: also calls setContent.
    void setInfoPet();

    // The pet itself, standing at (x, y). Animations are those of its kind: 0 stands, 1 moves.
    void paintShowPet(mGraphics& g, int x, int y, int animation);
};

} // namespace duskhold
