#pragma once

#include "host/Geometry.h"

#include <string_view>

namespace duskhold {

class mFont;

// A short caption in the very middle of a button.
class GameButtonLabel {
public:
    // Centres the ink of the letters, and not their line, in a rectangle of logical pixels on the screen.
    static void Paint(std::string_view text, const host::Rect& bounds, const mFont& font, host::Color color);
};

} // namespace duskhold
