#pragma once

#include "platform/PerTab.h"

#include <string>

namespace duskhold {

// What the running tab is among the tabs, and what the host of the tabs does to it.
class ClientSlot {
public:
    // 1 to 5.
    static int Id() { return runningTab() + 1; }
    // Whether this tab takes input, is drawn and is heard.
    static bool IsActive();

    // The tab loses the input: nothing stays pressed, nothing stays open for typing.
    static void SuspendInput();
    // The tab becomes the active one: what it set for the whole window applies.
    static void Activate();
    // What the tab panel says of it.
    static std::string Status();
    // Leaves the game server and goes back to the login screen. Nothing logs in again by itself.
    static void Logout();
};

} // namespace duskhold
