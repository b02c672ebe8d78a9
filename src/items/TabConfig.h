#pragma once

#include "platform/Object.h"
#include "platform/PerTab.h"

namespace duskhold {

class iCommand;

// The panel with the settings and everything that is not about items.
class TabConfig {
public:
    // What it offers elsewhere too; empty where there is nothing to offer.
    static PerTab<Ref<iCommand>> cmdEvent, cmdKeypad, cmdShowClan;
    // Asks whether to get down from the mount, which is gone then.
    static void askToDismount();
};

} // namespace duskhold
