#pragma once

#include "platform/PerTab.h"

namespace duskhold {

class mGraphics;

// The settings of the login screen: two buttons in its lower corners, and the panel that the left one opens.
class LoginSettingDialog {
public:
    // The panel is open.
    static PerTab<bool> isShowSetting;

    // Whether the login screen gets no input.
    static bool BlocksInput();
    static void UpdateKey();
    static void Paint(mGraphics& g);
};

} // namespace duskhold
