#pragma once

#include <string>
#include <vector>

namespace duskhold {

class mGraphics;

// A bubble of the tutorial with its text, as it stands on the screen. Logical pixels.
class HelpBubble {
public:
    // The anchor (MainHelp::Anchor) says what (x, y) is: the upper left corner of a bubble that hangs below a
    // thing, the lower right one where the hand points to the right, else the lower left one.
    struct Place {
        int x, y;
        int anchor;
        int w = 90;
    };

    HelpBubble() = default;
    // What would stand outside the screen is moved in.
    HelpBubble(const std::string& text, const Place& place);

    void paint(mGraphics& g) const;

    int x = 0, y = 0, w = 0, h = 0; // the lower left corner of the box
    int anchor = 0;
    std::vector<std::string> lines;
};

} // namespace duskhold
