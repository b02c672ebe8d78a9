#pragma once

#include "platform/PerTab.h"

namespace duskhold {

class mGraphics;

// The panel with the rules of automatic play, and the two buttons over the game that open it and the utility menu.
class ModMenuUI {
public:
    static PerTab<bool> isShow;

    static void ShowModMenu();
    static void Hide();
    static void ShowUtilMenu();

    // Closes the panel and the setting menus when the game is not on the screen.
    static void EnsureScreenContext();
    // Keys and pointer of the panel, and what opens it.
    static void UpdateKey();
    static void Update();
    static void Paint(mGraphics& g);
};

} // namespace duskhold
