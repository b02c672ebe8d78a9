#pragma once

#include "platform/PerTab.h"

#include <string>

namespace duskhold {

class mGraphics;

// Shows over the game how many frames are drawn in a second.
class FpsCounter {
public:
    // Takes the real length of a frame.
    static void Tick(double seconds);
    static void Paint();

    // "FPS: 60"
    static std::string label();

private:
    // What was counted since the last measurement.
    struct Window {
        double elapsed = 0;
        int frames = 0;
    };
    static PerTab<Window> window;
    // The last measurement; 0 before the first.
    static PerTab<int> fps;
};

} // namespace duskhold
