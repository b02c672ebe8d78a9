/*
 * Draws a thin frame with a thumb inside it; setInfo has to run before setYScrool, which scales by
 * the travel computed there.
 */
#include "items/Scroll.h"

#include "app/AvMain.h"
#include "items/MainTabNew.h"

#include <algorithm>

namespace duskhold {

void Scroll::setInfo(int x, int y, int h, int color) {
    this->x = x;
    this->y = y;
    this->h = h;
    this->color = color;
    hScroll = h - MainTabNew::wOneItem();
}

// With a travel of 100, yS 30 of yMax 120 puts the thumb at 100 * 30 / 120 = 25.
void Scroll::setYScrool(int yS, int yMax) { yScroll = yMax > 0 ? hScroll * std::clamp(yS, 0, yMax) / yMax : 0; }

void Scroll::paint(mGraphics& g) const {
    AvMain::fill(x - 2, y - 1, 3, 1, color, g);
    AvMain::fill(x - 2, y + h - 1, 3, 1, color, g);
    AvMain::fill(x - 3, y, 1, h - 1, color, g);
    AvMain::fill(x + 1, y, 1, h - 1, color, g);
    AvMain::fill(x - 2, y + yScroll, 3, MainTabNew::wOneItem(), color, g);
}

} // namespace duskhold
