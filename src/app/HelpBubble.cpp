/*
 * Wraps a text to a width that leaves 20 pixels of the screen free, takes the height from the
 * number of lines and then moves the box into view. The constructor does this once, so paint only
 * hands on finished numbers.
 */
#include "app/HelpBubble.h"

#include "app/GameCanvasMeasures.h"
#include "platform/mFont.h"
#include "social/MainHelp.h"

#include <algorithm>

namespace duskhold {

// The initialisers run in the order of the declarations: lines is wrapped to w, so w must stay
// declared before it.
HelpBubble::HelpBubble(const std::string& text, const Place& place)
    : w(std::min(place.w, GameCanvas::w() - 20)), anchor(place.anchor),
      lines(mFont::tahoma_7_black.splitFontArray(text, w - 4)) {
    constexpr int border = 4, hand = 22;
    h = GameCanvas::hText * static_cast<int>(lines.size());
    const bool hangs = anchor >= MainHelp::POS_TOP_LEFT && anchor <= MainHelp::POS_TOP_NULL;
    const bool hasHandAbove = hangs && anchor != MainHelp::POS_TOP_NULL;
    const bool hasHandBelow = anchor >= MainHelp::POS_LEFT && anchor <= MainHelp::POS_CENTER;
    auto inside = [](int value, int least, int most) { return std::max(std::min(value, most), least); };
    x = inside(anchor == MainHelp::POS_RIGHT_CENTER ? place.x - w : place.x,
               anchor == MainHelp::POS_LEFT_CENTER ? hand : border,
               GameCanvas::w() - w - (anchor == MainHelp::POS_RIGHT_CENTER ? hand : border));
    // y is the lower edge, so a hanging bubble adds h. The least value wins, so one too high keeps
    // its top in sight.
    y = inside(hangs ? place.y + h : place.y, h + (hasHandAbove ? hand : border),
               GameCanvas::h() - (hasHandBelow ? hand : border));
}

void HelpBubble::paint(mGraphics& g) const { MainHelp::paintPopup(g, x, y, w, h, anchor, lines); }

} // namespace duskhold
