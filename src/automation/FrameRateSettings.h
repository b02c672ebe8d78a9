#pragma once

#include "platform/PerTab.h"

#include <array>

namespace duskhold {

// How many frames a second are drawn while this tab is the active one.
class FrameRateSettings {
public:
    static constexpr std::array Options{30, 60, 90, 120};

    static PerTab<int> Limit;

    // Applies what the player chose in an earlier session, else 60. Also when the tab becomes the active one.
    static void Initialize();
    // An inactive tab only remembers it.
    static void Apply(int limit);
    // Lets the player choose.
    static void ShowMenu();
};

} // namespace duskhold
