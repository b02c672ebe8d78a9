#pragma once

#include "platform/PerTab.h"

namespace duskhold {

class mGraphics;

// Stands between the window and the canvas: chooses the zoom level and follows the window's size.
class TemCanvas {
public:
    // Chooses the zoom level for the window's size, once, and makes the canvas.
    static void init();
    // Whether init ran.
    static PerTab<bool> isMade;

    // One tick of the canvas.
    static void update();
    // Takes the window's size over. The zoom level stays, and so does what was typed for the login.
    static void updateSize();

    // Device pixels in a logical one for a window of this size.
    static int checkZoomLevel(int w, int h, bool isPC);

private:
    static bool getSize();

    // Device pixels, as last taken over.
    static PerTab<int> width, height;
};

} // namespace duskhold
