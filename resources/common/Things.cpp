/*
 * Draws small props out of filled Pen shapes, with light from the left or upper left. Positions
 * are in logical pixels with y growing downwards, so boulder(), barrel() and crystal() rise from
 * their y to smaller values. Parts drawn later cover earlier ones.
 */
#include "common/Things.h"

namespace duskhold::drawing {

using namespace palette;

// Embossing comes first, so the outline runs round the finished body and gets no light or shade
// itself.
void solid(Pen& pen, const std::function<void()>& draw) {
    pen.outlined(OUTLINE, 0.8, [&] { pen.embossed(1.1, 0.3, draw); });
}

// `width` is half the full width: 10 reaches from x - 10 to x + 10. The foot bulges a little below
// y.
void boulder(Pen& pen, double x, double y, double width, double height, Colour colour) {
    pen.blob({{x - width, y},
              {x - width * 0.8, y - height * 0.7},
              {x - width * 0.1, y - height},
              {x + width * 0.75, y - height * 0.75},
              {x + width, y - height * 0.1},
              {x, y + height * 0.12}})
        .fill(Paint::line({x - width, y - height}, {x + width, y},
                          {colour.lighter(0.35), colour, colour.darker(0.3)}));
}

void leaves(Pen& pen, double x, double y, double size, Colour colour) {
    // The middle ellipse comes last and covers where the others meet.
    for (Point p : {Point{-0.6, -0.2}, Point{0.6, -0.2}, Point{0, -0.75}, Point{0, 0}})
        pen.ellipse(x + p.x * size, y + p.y * size, size * 0.66, size * 0.58)
            .fill(Paint::round({x + (p.x - 0.25) * size, y + (p.y - 0.3) * size}, size,
                               {colour.lighter(0.3), colour, colour.darker(0.3)}));
}

void barrel(Pen& pen, double x, double y) {
    pen.blob({{x - 5, y}, {x - 6.2, y - 6}, {x - 5, y - 12}, {x + 5, y - 12}, {x + 6.2, y - 6}, {x + 5, y}})
        .fill(Paint::across(x - 6, x + 6, {woodEdge, woodLight, wood}));
    for (double ring : {3.0, 9.0}) pen.box(x - 6, y - ring - 1, 12, 1.6).fill(steelDark);
    // Drawn last, so that the lid covers the body's upper edge.
    pen.ellipse(x, y - 12, 4.6, 1.7).fill(woodDark);
}

void crystal(Pen& pen, double x, double y, double width, double height, Colour colour) {
    pen.polygon({{x - width, y},
                 {x - width, y - height * 0.6},
                 {x, y - height},
                 {x + width, y - height * 0.6},
                 {x + width, y}})
        .fill(Paint::across(x - width, x + width, {colour.lighter(0.6), colour, colour.darker(0.35)}));
}

// (x, y) is the blossom's centre; the stem comes first, so that the petals hide its top.
void flower(Pen& pen, double x, double y, Colour colour) {
    pen.line({{x, y}, {x, y + 4}}).stroke(leafDark, 0.9);
    for (Point p : {Point{-1.2, 0}, Point{1.2, 0}, Point{0, -1.2}, Point{0, 1.2}})
        pen.ellipse(x + p.x, y + p.y, 1.1, 1.1).fill(colour);
    pen.ellipse(x, y, 0.9, 0.9).fill(yellow);
}

} // namespace duskhold::drawing
