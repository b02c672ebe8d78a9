#pragma once

#include "app/AvMain.h"

#include <array>

namespace duskhold {

class mFont;

// A panel of the character menus, and how they all look.
class MainTabNew : public AvMain {
public:
    // Fills in place of tiles in low-graphics mode.
    static constexpr std::array colorLow{0xD6C7AE, 0x9C8C77, 0x706354, 0x887A67, 0x4B4339};
    static void paintRectLowGraphic(mGraphics& g, int x, int y, int w, int h, int style);

    // Fonts by colour code: 1 blue, 2 yellow, 3 violet, 4 orange, 5 green, 6 red, 7 black, 8 grey, others white.
    // Codes of 20 to 49 count by their last digit.
    static const mFont& setTextColor(int code);
    static const mFont& setTextColorName(int code);

    // A name centred at x, on two lines when it is wider than w.
    static void paintNameItem(mGraphics& g, int x, int y, int w, std::string_view name, int colorName);
};

} // namespace duskhold
