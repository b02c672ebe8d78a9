#pragma once

#include "host/Input.h"

namespace duskhold {

// Keys, pointer and wheel as the running tab may see them: nothing while the tab is not active, the tab panel is
// open, or the input belongs to a switch of tabs.
class TabInput {
public:
    // --- in a frame ---
    static bool acceptsKeys();
    static bool GetKey(host::Key key) { return acceptsKeys() && host::input().isDown(key); }
    static bool GetMouseButton(host::Button button);
    static bool GetMouseButtonDown(host::Button button);
    static bool GetMouseButtonUp(host::Button button);

    // --- in a tick: each press of a key and each step of the wheel is seen by one tick ---
    static bool GetKeyDown(host::Key key);
    // Escape, or the back button of a phone.
    static bool wantsBack();
    // Positive away from the player.
    static float wheel();

    // Gathers the presses and steps of this frame for the next tick. The host of the tabs calls it once a frame.
    static void collect();
    // Gives the tick that begins what was gathered since the last one.
    static void beginTick();
    // Forgets what was gathered.
    static void clear();
};

} // namespace duskhold
