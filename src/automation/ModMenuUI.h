#pragma once

#include "platform/PerTab.h"

#include <string>
#include <vector>

namespace duskhold {

class mGraphics;

// The panel with the rules of automatic play, and the two buttons over the game that open it and the utility menu.
class ModMenuUI {
public:
    static PerTab<bool> isShow;

    static void ShowModMenu();
    static void Hide();
    // The panel stands open, or one of its menus.
    static bool isOpen();

    // Closes the panel, the setting menus and the utility menu when the game is not on the screen.
    static void EnsureScreenContext();
    // Keys and pointer of the panel, and what opens it.
    static void UpdateKey();
    static void Paint(mGraphics& g);
    // What its rows say, from the top.
    static std::vector<std::string> captions();

private:
    static void updatePanel();
    static void paintPanel(mGraphics& g);
};

} // namespace duskhold
