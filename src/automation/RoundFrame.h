#pragma once

#include "platform/mGraphics.h"

namespace duskhold {

// An outline of w by h logical pixels whose corners are cut off.
inline void drawRoundFrame(mGraphics& g, int x, int y, int w, int h, int color, Clip clip = Clip::Off) {
    constexpr int corner = 1;
    g.setColor(color);
    for (int edge : {y, y + h - 1}) g.fillRect(x + corner, edge, w - 2 * corner, 1, clip);
    for (int edge : {x, x + w - 1}) g.fillRect(edge, y + corner, 1, h - 2 * corner, clip);
}

} // namespace duskhold
