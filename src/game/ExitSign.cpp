/*
 * Works out once, from the camera as it stands, how far an exit's arrow and name must move left to
 * clear what covers the right edge of the screen, then uses that shift for drawing and for taps.
 * The shift isn't renewed when the camera moves, and the Point is held by reference, so it has to
 * outlive the sign.
 */
#include "game/ExitSign.h"

#include "app/AvMain.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/MainScreen.h"
#include "game/LoadMap.h"
#include "game/MiniMap.h"
#include "platform/mFont.h"
#include "tabs/FiveTabHost.h"
#include "world/Point.h"

#include <algorithm>
#include <vector>

namespace duskhold {

namespace {

constexpr int steps = 6; // that the arrow makes out of the map, again and again

// Where the name stands, by the side of the map.
constexpr struct { int dx, dy; } names[] = {{-8, -18}, {8, -18}, {0, 10}, {0, -20}};

// What always lies over the right edge of the screen.
std::vector<FiveTabHost::Cover> covers() {
    constexpr int frame = 3;
    std::vector<FiveTabHost::Cover> all;
    if (const MiniMap& map = *GameCanvas::minimap(); MiniMap::isShown())
        all.push_back({GameCanvas::w() - map.width() - frame, 0, map.height() + MiniMap::areaSign});
    if (const auto icon = FiveTabHost::cover()) all.push_back(*icon);
    return all;
}

} // namespace

ExitSign::ExitSign(const Point& exit) : exit(exit) {
    constexpr int halfArrow = 8, nameHeight = 10, gap = 2;
    const Camera& view = MainScreen::cameraMain();
    const int x = exit.x - view.xCam, y = exit.y - view.yCam;
    if (x >= GameCanvas::w()) return; // not yet in sight
    // An index into four places, so dis has to be 0 to 3; paint relies on the same.
    const auto [dx, dy] = names[exit.dis];
    const int nameWidth = mFont::tahoma_7b_white.getWidth(exit.name);
    const int afterName = exit.f == mFont::RIGHT ? 0 : exit.f == mFont::CENTER ? nameWidth / 2 : nameWidth;
    const int right = std::max(x + halfArrow + steps, x + dx + afterName);
    const int top = y + std::min(-halfArrow, dy), bottom = y + std::max(halfArrow, dy + nameHeight);
    // Moving left doesn't change the height, so the largest shift clears all covers in one pass.
    // With x 300, a left-aligned name 40 wide at dx 8 and a cover from 280, right is 348 and the
    // shift 348 + 2 - 280 = 70.
    for (const FiveTabHost::Cover& cover : covers())
        if (top < cover.bottom && bottom > cover.top) shift = std::max(shift, right + gap - cover.left);
}

void ExitSign::paint(mGraphics& g) const {
    const int step = GameCanvas::gameTick() % steps;
    // Map pixels: the camera isn't taken off here, as it is in the constructor and in isTapped.
    const int x = exit.x - shift + exit.vx * step, y = exit.y + exit.vy * step;
    g.drawRegion(AvMain::imgSelect(), 0, 0, 12, 16, LoadMap::mTranPointChangeMap.at(exit.dis), x, y,
                 mGraphics::HCENTER | mGraphics::VCENTER);
    const auto [dx, dy] = names[exit.dis];
    AvMain::Font3dWhite(g, exit.name, x + dx, y + dy, exit.f);
}

bool ExitSign::isTapped() const {
    constexpr int size = 24;
    const Camera& view = MainScreen::cameraMain();
    // One area reaches from the moved arrow to the exit: with a shift of 70 it is 94 wide, from 82
    // left of the exit to 12 right of it.
    return GameCanvas::isPointSelect(exit.x - view.xCam - shift - size / 2, exit.y - view.yCam - size / 2,
                                     size + shift, size);
}

} // namespace duskhold
