#pragma once

#include "platform/Object.h"

#include <string>
#include <vector>

namespace duskhold {

class mGraphics;

// The tutorial.
class MainHelp : public Object {
public:
    // Negative while no tutorial runs.
    int Step = -1;
    // The part of the step.
    int Next = 0;
    // Ticks until its bubble comes back.
    int timeReset = 0;

    // The player has asked to take, return or give up a quest: goes on where it waits for that.
    void questSent() {}

    bool setStep_Next(int step, int next) const { return Step == step && Next == next; }

    // Where a hand points from a bubble, or where the bubble hangs: a hand below it, above it, or at its side.
    enum Anchor {
        POS_NULL = -1,
        POS_LEFT,
        POS_RIGHT,
        POS_CENTER,
        POS_TOP_LEFT,
        POS_TOP_RIGHT,
        POS_TOP_CENTER,
        POS_TOP_NULL,
        POS_LEFT_CENTER,
        POS_RIGHT_CENTER
    };
    // A bubble whose lower left corner is (x, y).
    static void paintPopup(mGraphics& g, int x, int y, int w, int h, int anchor,
                           const std::vector<std::string>& lines);

    // Points at the entry of the open menu that is to be chosen. The menu's rows begin at (x, y).
    void paintMenuHelp(mGraphics&, [[maybe_unused]] int x, [[maybe_unused]] int y,
                       [[maybe_unused]] int rowHeight) {}
};

} // namespace duskhold
