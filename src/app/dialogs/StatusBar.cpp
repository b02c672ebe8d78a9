/*
 * Paints a progress bar from plain rectangles, each laid over the one before: frame, track, filled
 * part.
 */
#include "app/dialogs/StatusBar.h"

#include "platform/mGraphics.h"

#include <algorithm>

namespace duskhold {

void paintStatusBar(mGraphics& g, int x, int y, int w, int h, int64_t value, int64_t max) {
    constexpr int frame = 0x292D2E, track = 0x2E3233, filled = 0x9DC540;
    auto fill = [&](int x, int y, int w, int h, int color) {
        g.setColor(color);
        g.fillRect(x, y, w, h, Clip::On);
    };
    fill(x - 1, y, w + 2, h, frame);
    fill(x, y - 1, w, h + 2, frame);
    fill(x, y, w, h, track);
    // 1 of 1000 on 100 pixels gives 0, raised to 1; a value above max stops at w.
    if (value > 0 && max > 0) fill(x, y, int(std::clamp<int64_t>(value * w / max, 1, w)), h, filled);
}

} // namespace duskhold
