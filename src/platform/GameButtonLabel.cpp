/*
 * Measures the box around the visible pixels of a caption, then draws every font layer from the
 * one origin that puts the middle of this box on the middle of the button.
 */
#include "platform/GameButtonLabel.h"

#include "host/Draw.h"
#include "platform/Text.h"
#include "platform/mFont.h"

#include <algorithm>
#include <climits>

namespace duskhold {

void GameButtonLabel::Paint(std::string_view text, const host::Rect& bounds, const mFont& font,
                            host::Color color) {
    const host::Font* face = font.face();
    if (!face) return;
    // The box around the ink, from the upper left corner of the text. Device pixels.
    int left = INT_MAX, top = INT_MAX, right = INT_MIN, bottom = INT_MIN, pen = 0;
    for (std::string_view rest = text; !rest.empty();) {
        const host::Glyph* glyph = face->glyph(Text::takeFirst(rest));
        if (!glyph) continue;
        // A glyph without ink, such as a space, moves the pen but must not widen the box.
        if (glyph->width > 0 && glyph->height > 0) {
            left = std::min(left, pen + glyph->offsetX);
            right = std::max(right, pen + glyph->offsetX + glyph->width);
            top = std::min(top, glyph->offsetY);
            bottom = std::max(bottom, glyph->offsetY + glyph->height);
        }
        pen += glyph->advance;
    }
    if (left > right) return;
    float zoom = float(mGraphics::zoomLevel());
    // With x 10, width 40, zoom 2 and ink from 1 to 21 this is 60 - 11 = 49, so the ink covers 50
    // to 70 around 60.
    float x = (bounds.x + bounds.width / 2) * zoom - float(left + right) / 2;
    float lift = float(mGraphics::addYWhenOpenKeyBoard()); // as all else that is painted
    float y = (bounds.y + bounds.height / 2 - lift) * zoom - float(top + bottom) / 2;
    for (const mFont::Layer& layer : font.layers())
        if (layer.font)
            host::draw().text(text, *layer.font, {x, y, 0, 0},
                              layer.font == face ? color : host::Color::fromRgb(layer.color));
}

} // namespace duskhold
