#include "skills/Effect_UpLv_Item.h"

#include "app/GameCanvasMeasures.h"
#include "platform/mGraphics.h"

#include <vector>

namespace duskhold {

namespace {

// From the head of a trail to its end, then the border of the square.
constexpr int trailLength = 5;
struct Ramp {
    int trail[trailLength], border;
};
constexpr Ramp ramps[] = {
    {{0xFFFFFF, 0xFFFFFF, 0xEFEFEF, 0xEFEFEF, 0xC1C1C1}, 0xA0A0A0},
    {{0x28E2FF, 0x28E2FF, 0x28C7F7, 0x28C7F7, 0x28A2E0}, 0x269399},
    {{0xFFFB00, 0xFFFB00, 0xECE600, 0xECE600, 0xC3BB03}, 0xAAA203},
    {{0xF987FF, 0xF987FF, 0xE984FF, 0xE984FF, 0xC67DFF}, 0xA571CE},
    {{0xFFB142, 0xFFB142, 0xFF9937, 0xFF9937, 0xFF781D}, 0xCF7D2E},
};

struct Point {
    int x, y;
};

// Clockwise from the upper left corner, a pixel a tick.
Point onBorder(int tick, int w) {
    int side = tick / w % 4, way = tick % w;
    switch (side) {
    case 0: return {way, 0};
    case 1: return {w, way};
    case 2: return {w - way, w};
    default: return {0, w - way};
    }
}

// How far behind the first trail each one runs, in sides of the square.
std::vector<double> trailsOf(int upgrade) {
    if (upgrade > 10) return {0, 1.3, 2.6};
    if (upgrade > 5) return {0, 2};
    return {0};
}

} // namespace

void Effect_UpLv_Item::paintUpgradeEffect(int x, int y, int upgrade, int w, mGraphics& g, int lech) {
    if (upgrade < 1 || w < 1) return;
    const Ramp& ramp = ramps[(upgrade - 1) % std::size(ramps)];
    int left = x - w / 2 - lech, top = y - w / 2 - lech;
    g.setColor(ramp.border);
    g.drawRect(left, top, w, w, Clip::On);
    for (double behind : trailsOf(upgrade)) {
        int head = GameCanvas::gameTick() + 4 * w - static_cast<int>(behind * w);
        for (int i = 0; i < trailLength; ++i) {
            Point dot = onBorder(head - i, w);
            g.setColor(ramp.trail[i]);
            g.fillRect(left + dot.x, top + dot.y, 1, 1, Clip::On);
        }
    }
}

} // namespace duskhold
