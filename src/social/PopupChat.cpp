/*
 * Wraps a spoken text into a bubble, counts down how long it stays and paints it. setChat() fixes
 * size, lifetime and start time. setOff() then counts in ticks, while paint() takes the rise from
 * the clock, so the two run independently.
 */
#include "social/PopupChat.h"

#include "app/GameCanvasMeasures.h"
#include "platform/CreateImageStatic.h"
#include "platform/Text.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/MainHelp.h"

namespace duskhold {

void PopupChat::setChat(const std::string& text, bool expires) {
    constexpr int narrowest = 20, widest = 100;
    constexpr int shortText = 80, threeLines = 140, eachMore = 45; // ticks: time to read
    const mFont& font = mFont::tahoma_7_black;
    isStop = expires;
    name = Text::trimmed(text);
    w = std::clamp(font.getWidth(name), narrowest, widest);
    strChat = font.splitFontArray(name, w);
    const int lines = static_cast<int>(strChat.size());
    h = lines * GameCanvas::hText;
    // Two lines get 80 ticks, three get 140, five get 140 + 45 * 2 = 230.
    timeOff = lines < 3 ? shortText : threeLines + eachMore * (lines - 3);
    begun = GameCanvas::timeNow();
}

void PopupChat::updatePos(int newX, int newY) {
    x = newX;
    y = newY;
}

// Counts down on each call, so call it once a tick. A text that does not expire counts on below
// zero and still gives false.
bool PopupChat::setOff() { return --timeOff <= 0 && isStop; }

void PopupChat::paint(mGraphics& g) const {
    // It rises to its place.
    constexpr int rise = 8, millisecondsPerPixel = 10;
    const int64_t age = (GameCanvas::timeNow() - begun) / millisecondsPerPixel;
    // After 30 ms the bubble is 5 pixels below y, from 80 ms on at y itself.
    const int bottom = y + static_cast<int>(std::clamp<int64_t>(rise - age, 0, rise)), left = x - w / 2;
    MainHelp::paintPopup(g, left, bottom, w, h, MainHelp::POS_NULL, strChat);

    constexpr int side = 7;
    const bool isTailAbove = indexpaint == 1;
    g.drawRegion(CreateImageStatic::mPopup()[1], 0, 0, side, side,
                 isTailAbove ? mGraphics::TRANS_ROT180 : mGraphics::TRANS_NONE, x - side / 2,
                 isTailAbove ? bottom - h - 9 : bottom + 2);
}

} // namespace duskhold
