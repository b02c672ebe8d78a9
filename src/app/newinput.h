#pragma once

namespace duskhold {

// Typing on a computer into the focused text field, where that field has `isnewTF`: the system's text input has
// the keys then, and the game only Return and Escape.
class newinput {
public:
    static bool IsEditingText();
    // In each frame of each tab: gives the typing to the tab's field, or takes it away.
    static void update();
    // In each tick: while the player types, no key moves the own character, and it stands still.
    static void SuppressGameplayInput();
};

} // namespace duskhold
