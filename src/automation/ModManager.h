#pragma once

#include "platform/PerTab.h"

#include <string_view>

namespace duskhold {

// The player's automatic helpers.
class ModManager {
public:
    // How fast the game runs, 1 to 5.
    static PerTab<float> gameSpeed;
    // The client logs in again by itself after a lost connection.
    static PerTab<bool> isAutoLogin;
    // The player logged out by hand: nothing logs in again until he has played once more.
    static PerTab<bool> manualLogoutRequested;

    // One tick, after that of the screen.
    static void Update();
    // Sees each notice before the player does: some end an automatic action.
    static void handlePetNotice(std::string_view) {}
    // The player logs out by hand: ends all that would log in again.
    static void NotifyManualLogout();
};

} // namespace duskhold
