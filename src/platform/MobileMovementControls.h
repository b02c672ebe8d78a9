#pragma once

#include "host/Screen.h"
#include "platform/Object.h"

namespace duskhold {

class mImage;

// The pad of arrows on which the player steers. On a phone it is larger, for thumbs, and keeps clear of notches.
// Logical pixels.
class MobileMovementControls {
public:
    static int ArrowWidth() { return enlarged(32); }
    static int ArrowHeight() { return enlarged(56); }

    struct Pad {
        // From the middle of the pad to the middle of an arrow.
        int wArrowMove;
        // The middle of the pad.
        int xPointMove, yPointMove;
    };
    // The safe area is in device pixels.
    static Pad Layout(host::Rect safeArea = host::screen().safeArea());

    // A picture of the pad in the size that this device needs; the lit arrow has a size of its own.
    static Ref<mImage> Resize(const Ref<mImage>& image, bool isArrow);

private:
    static int enlarged(int size);
};

} // namespace duskhold
