/*
 * Turns the pointer into a scroll target, cmtoX, and a drawn position, cmx. follow tracks one
 * press and leaves its movement to drag and its end to release, which may start a fling in cmRun.
 * moveCamera uses up the fling and eases cmx to cmtoX, but rests while the finger is down, when
 * drag moves both.
 */
#include "app/ListNew.h"

#include "app/AvMain.h"
#include "app/GameCanvasInput.h"
#include "items/MainTabNew.h"

#include <algorithm>
#include <cstdlib>

namespace duskhold {

namespace {
// How far a finger may wander, in pixels, and how long it may rest, in ticks, while it taps.
constexpr int tapDistance = 19, tapTicks = 5;
// A swipe covers more than this in two ticks.
constexpr int swipeDistance = 10;
constexpr int flingSpeed = 1000;
// A step of the wheel.
constexpr int wheelDistance = 32;
} // namespace

void ListNew::setPlace(const ListNew& place) {
    // Read before the assignment below overwrites them. A negative limit counts as 0, since
    // std::clamp needs its bounds in order.
    int row = value, scrolled = std::clamp(cmtoX, 0, std::max(place.cmxLim, 0));
    *this = place;
    value = row;
    cmtoX = cmx = scrolled;
}

bool ListNew::isSameGesture() const { return gesture == GameCanvas::gesture(); }

void ListNew::moveCamera() {
    if (isDown && isSameGesture()) return;
    if (cmRun) {
        int target = cmtoX + cmRun / 100;
        cmtoX = std::clamp(target, 0, cmxLim);
        // Past an end only cmtoX stops at the limit, and the easing below brings cmx there.
        if (cmtoX == target) cmx = target;
        // The fling loses a tenth in each tick: 1000, 900, 810, which is 10, 9 and 8 pixels. It
        // ends below 112, as 111 * 9 is only 999.
        cmRun = std::abs(cmRun * 9) >= flingSpeed ? cmRun * 9 / 10 : 0;
    }
    if (cmx != cmtoX) {
        // A quarter of the way in sixteenths of a pixel. Without the remainder in cmdx, a distance
        // of 3 would give 12 >> 4 = 0 in each tick and cmx would never arrive.
        int step = cmdx + 4 * (cmtoX - cmx);
        cmx += step >> 4;
        cmdx = step & 15;
    }
}

void ListNew::update_Pos_UP_DOWN() { follow(GameCanvas::py()); }
void ListNew::updatePos_LEFT_RIGHT() { follow(GameCanvas::px()); }

ListNew::Touch ListNew::follow(int p) {
    if (float wheel = GameCanvas::wheelOver(x, y, maxW, maxH))
        cmtoX = std::clamp(cmtoX - int(wheel * wheelDistance), 0, cmxLim);
    isDown = isDown && isSameGesture();
    if (GameCanvas::isPointerDown()) {
        if (isDown) return drag(p);
        if (GameCanvas::isPointerEnd() || !GameCanvas::isPointer(x, y, maxW, maxH)) return Touch::None;
        gesture = GameCanvas::gesture();
        isDown = mayBeTap = true;
        // Must be read before the next line stops the fling.
        isDownWhenRunning = cmRun != 0;
        downTime = cmRun = 0;
        downFirst = p;
        last.fill(p);
        return Touch::None;
    }
    if (isDown && GameCanvas::isPointerClick()) {
        GameCanvas::isPointerClick() = false;
        isDown = false;
        return release(p);
    }
    if (GameCanvas::isPointerRelease()) isDown = false;
    return Touch::None;
}

ListNew::Touch ListNew::drag(int p) {
    ++downTime;
    int d = p - last[0];
    last = {p, last[0], last[1]};
    cmtoX = std::clamp(cmtoX - d, 0, cmxLim);
    // Beyond its ends the content follows the finger at half speed.
    cmx -= cmx < 0 || cmx > cmxLim ? d / 2 : d;
    if (d != 0) {
        // release takes -1 as the sign that the content was dragged, and then reports no long
        // press.
        value = -1;
        return Touch::None;
    }
    if (!mayBeTap || isDownWhenRunning || downTime <= tapTicks || p != downFirst) return Touch::None;
    mayBeTap = false;
    return Touch::Held;
}

ListNew::Touch ListNew::release(int p) {
    if (isDownWhenRunning) return Touch::None;
    if (mayBeTap && std::abs(p - last[0]) <= tapDistance && std::abs(p - downFirst) <= tapDistance) {
        cmRun = 0;
        cmtoX = cmx;
        return Touch::Tap;
    }
    if (value != -1) return downTime > tapTicks ? Touch::LongPress : Touch::None;
    int swipe = p - last[2];
    // Content pulled past an end springs back and starts no fling, however fast the finger was.
    if (cmx < 0 || cmx > cmxLim)
        cmtoX = std::clamp(cmx, 0, cmxLim);
    else if (std::abs(swipe) > swipeDistance)
        cmRun = swipe > 0 ? -flingSpeed : flingSpeed;
    return Touch::None;
}

void ListNew::show(int row, int size) {
    // Puts the lower edge of the row at half of size: row 9 with an itemH of 20 and a size of 100
    // gives 200 - 50 = 150.
    cmtoX = std::clamp((row + 1) * itemH - size / 2, 0, cmxLim);
    if (row == 0 || row == maxSize - 1) cmx = cmtoX;
}

void ListNew::paintScrollBar(mGraphics& g) const {
    if (cmxLim <= 0) return;
    constexpr int w = 5; // without corners
    const int left = x + maxW - w - 1, bottom = y + maxH - 1, color = MainTabNew::color[9];
    for (int edge : {y, bottom}) AvMain::fill(left + 1, edge, w - 2, 1, color, g);
    for (int edge : {left, left + w - 1}) AvMain::fill(edge, y + 1, 1, maxH - 2, color, g);
    const int h = std::min(MainTabNew::wOneItem(), maxH / 2);
    // The bar's share of its free way equals the scrolled share of cmxLim: 78 free pixels at 50 of
    // 200 give 19. The clamp keeps it in its frame while the content is pulled past an end.
    const int way = (maxH - 2 - h) * std::clamp(cmx, 0, cmxLim) / cmxLim;
    AvMain::fill(left + 1, y + 1 + way, w - 2, h, color, g);
}

} // namespace duskhold
