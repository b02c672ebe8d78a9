#pragma once

#include "platform/Object.h"

namespace duskhold {

class mGraphics;

// The tutorial.
class MainHelp : public Object {
public:
    // Negative while no tutorial runs.
    int Step = -1;
    // Ticks until its bubble comes back.
    int timeReset = 0;

    // The player has asked to take, return or give up a quest: goes on where it waits for that.
    void questSent() {}
    // Points at the entry of the open menu that is to be chosen. The menu's rows begin at (x, y).
    void paintMenuHelp(mGraphics&, [[maybe_unused]] int x, [[maybe_unused]] int y,
                       [[maybe_unused]] int rowHeight) {}
};

} // namespace duskhold
