/*
 * Paints the title picture in layers from back to front: the sun, the hold's dark outline, its lit
 * windows, the word and a golden ornament beneath. Positions across are counted from the middle of
 * the picture, which keeps the two halves alike. One drawing serves both names.
 */
#include "common/Blocks.h"
#include "common/Letters.h"
#include "interface/Emblems.h"
#include "interface/Interface.h"

namespace duskhold::drawing {

using namespace palette;

namespace {

void logo(Pen& pen) {
    const double middle = pen.width() / 2.0;
    // The sun goes down behind the hold.
    pen.ellipse(middle, 36, 30, 30)
        .fill(Paint::round({middle, 36}, 30, {yellowLight, orangeLight, orange.alpha(0.8), orange.alpha(0)}));
    pen.outlined(ink, 1.2, [&] {
        pen.embossed(1.4, 0.3, [&] {
            pen.polygon({{middle - 34, 44},
                         {middle - 34, 28},
                         {middle - 28, 28},
                         {middle - 28, 22},
                         {middle - 18, 22},
                         {middle - 18, 30},
                         {middle - 8, 30},
                         {middle - 8, 14},
                         {middle, 5},
                         {middle + 8, 14},
                         {middle + 8, 30},
                         {middle + 18, 30},
                         {middle + 18, 22},
                         {middle + 28, 22},
                         {middle + 28, 28},
                         {middle + 34, 28},
                         {middle + 34, 44}})
                .fill(Paint::down(5, 44, {violetDark.lighter(0.25), violetDark, shade}));
        });
    });
    // The middle window stands at y 19, up in the tall tower; the four at the sides are at 33,
    // below the lowest roof edge at 30.
    for (double x : {-23.0, -13.0, 0.0, 13.0, 23.0})
        pen.roundBox(middle + x - 1.4, x == 0 ? 19 : 33, 2.8, 5, 1.4).fill(yellow);
    pen.shadowed(0, 2, 4, [&] {
        pen.outlined(ink, 1.6, [&] {
            pen.embossed(1.2, 0.5, [&] {
                // The start lies 70.4 left of the middle, which centres a word 140.8 wide; another
                // text or size needs a new start.
                word(pen, "DUSKHOLD", middle - 70.4, 38, 1.53,
                     Paint::down(38, 60, {goldShine, gold, orange, goldDark}), 4.4);
            });
        });
    });
    pen.outlined(ink, 1, [&] {
        pen.embossed(0.8, 0.4, [&] {
            // The points describe the right half; the second pass mirrors it at the middle. The
            // gem comes afterwards and covers the seam.
            for (int side : {1, -1})
                pen.scaled(middle, 0, side, 1, [&] {
                    pen.blob({{middle, 65},
                              {middle + 20, 64},
                              {middle + 50, 66.4},
                              {middle + 20, 68.6},
                              {middle, 69}})
                        .fill(gold);
                });
        });
        gem(pen, middle, 67, 4.6, red);
    });
}

} // namespace

void addLogo(Sheets& sheets) {
    for (const char* name : {"interface/logo", "interface/logoe"}) sheets.picture(name, 170, 74, logo);
}

} // namespace duskhold::drawing
