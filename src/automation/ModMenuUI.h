#pragma once

#include "platform/PerTab.h"

namespace duskhold {

class mGraphics;

// The menu of the automatic helpers, over the game.
class ModMenuUI {
public:
    static PerTab<bool> isShow;

    // Closes the menu when the game is not on the screen.
    static void EnsureScreenContext() {}
    // Keys and pointer of the menu, and the gesture that opens it.
    static void UpdateKey() {}
    static void Update() {}
    static void Paint(mGraphics&) {}
};

} // namespace duskhold
