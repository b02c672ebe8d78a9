/*
 * Draws what is worn over a finished figure, two capes and a fox mask, as well as an animated
 * title badge. The overlays are reached through a table whose entries pair an id and a window with
 * a small function that fills in the colour or the offset and passes on the view, moment and
 * cycle. The cape works the lean of the upper body into its own points, while the mask is drawn
 * for an upright head and shifted by its table entry. The badge stands apart and measures from the
 * corner of its own picture.
 */
#include "characters/Parts.h"
#include "common/Blocks.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

constexpr Colour LINE = 0x1f1218;

void cape(Pen& pen, View view, Moment moment, int cycle, Colour colour) {
    const Point way = lean(view, moment);
    // Only the points built on x and y follow the lean; the hem stays near the feet. Wave sways
    // with cycle and step, and fly throws the hem back in the side view. For a strike in cycle 1,
    // wave is 1.6 and fly 6, so the trailing corner lands at x = 10 + 8.4 = 18.4 and y = -1.5 -
    // 1.6 - 6 = -9.1, just inside the window's right edge at 20.
    const double x = way.x, y = -19 + way.y,
                 wave = (cycle ? 1.6 : -0.6) + (moment == STEP         ? 1
                                                : moment == OTHER_STEP ? -1
                                                                       : 0),
                 fly = moment == STRIKE                         ? 6
                       : moment == STEP || moment == OTHER_STEP ? 3
                                                                : 0;
    pen.outlined(LINE, 0.8, [&] {
        pen.embossed(1.1, 0.25, [&] {
            if (view == SIDE)
                pen.blob({{x - 1, y},
                          {x + 4, y},
                          {x + 8 + fly, y + 8 - fly * 0.4},
                          {10 + fly * 1.4, -1.5 - wave - fly},
                          {6 + fly, -1 - fly * 0.3},
                          {2.4, -2.4 - wave},
                          {x + 1, y + 8}});
            else
                pen.blob({{x - 5, y},
                          {x + 5, y},
                          {x + 9, y + 8},
                          {11 + wave, -3 - wave},
                          {5, -1.5 + wave * 0.4},
                          {0, -3 - wave * 0.5},
                          {-5, -1.5 + wave * 0.4},
                          {-11 + wave, -3 + wave},
                          {x - 9, y + 8}});
            pen.fill(Paint::down(y, 0, {colour.lighter(0.15), colour, colour.darker(0.35)}));
        });
        if (view == BACK) {
            pen.line({{x - 5, y + 0.6}, {x + 5, y + 0.6}}).stroke(gold, 1.8);
            // The star sits between a neckline that takes the whole lean and a hem that takes
            // none, so it takes 0.6 of it.
            pen.star(x * 0.6, y + 8.4, 3.6, 1.6, 5).fill(gold);
            for (double fold : {-5.0, 5.0})
                pen.curve({{x + fold * 0.5, y + 3}, {fold, -8}, {fold + wave, -3.4}})
                    .stroke(colour.darker(0.5), 0.8);
        }
    });
}

void foxMask(Pen& pen, View view, int cycle) {
    const double middle = view == SIDE ? -4 : 0;
    pen.outlined(LINE, 0.7, [&] {
        for (int side : {-1, 1})
            pen.polygon({{middle + side * 2.0, -30}, {middle + side * 6.6, -34.4}, {middle + side * 6.4, -27}})
                .fill(side < 0 ? white : snow);
        pen.blob({{middle - 6.8, -28.6},
                  {middle, -30},
                  {middle + 6.8, -28.6},
                  {middle + 5.4, -23.8},
                  {middle, -20.4},
                  {middle - 5.4, -23.8}})
            .fill(Paint::down(-30, -20, {white, snow}));
    });
    for (int side : {-1, 1}) {
        // The eyes are the one thing that the cycle changes: dark in 0, red in 1.
        pen.curve({{middle + side * 1.6, -25}, {middle + side * 3.4, -26.4}, {middle + side * 5.2, -26.2}})
            .stroke(cycle ? redLight : LINE, 1.4);
        pen.line({{middle + side * 3.4, -23.4}, {middle + side * 5.4, -23.8}}).stroke(red, 0.8);
    }
    pen.ellipse(middle, -21.8, 0.9, 0.7).fill(LINE);
    pen.line({{middle, -29.4}, {middle, -27.4}}).stroke(red, 1.3);
}

} // namespace

// The draw field is a plain function pointer, so these lambdas can't capture anything; the colour
// has to be named inside.
const std::vector<Overlay> OVERLAYS = {
    {1,
     {-20, -24, 40, 26},
     true,
     [](Pen& pen, View view, Moment moment, int cycle) { cape(pen, view, moment, cycle, red); }},
    {2,
     {-20, -24, 40, 26},
     true,
     [](Pen& pen, View view, Moment moment, int cycle) { cape(pen, view, moment, cycle, blue); }},
    {3,
     {-16, -38, 32, 22},
     false,
     [](Pen& pen, View view, Moment moment, int cycle) {
         const Point way = lean(view, moment);
         if (view != BACK) pen.moved(way.x, way.y, [&] { foxMask(pen, view, cycle); });
     }},
};

void drawTitle(Pen& pen, int frame) {
    const double x = TITLE_WIDTH / 2.0;
    pen.outlined(LINE, 0.8, [&] {
        for (int side : {-1, 1}) {
            pen.polygon({{x + side * 14, 6},
                         {x + side * 27, 6},
                         {x + side * 24, 10},
                         {x + side * 27, 14},
                         {x + side * 14, 14}})
                .fill(redDark);
            for (int i = 0; i < 4; i++)
                pen.ellipse(x + side * (10 + i * 2.4), 4.6 - i * 0.7, 1.4, 2).fill(i % 2 ? leafLight : leaf);
        }
        // Painted after the ribbon's tails, which start at 14 from the middle, so that the plate,
        // reaching to 18, hides their inner ends.
        pen.roundBox(x - 18, 4.4, 36, 9, 2).fill(Paint::down(4, 14, {redLight, red, redDark}));
        pen.star(x, 7.6, 6, 2.7, 5).fill(Paint::down(2, 13, {goldShine, gold, goldDark}));
    });
    goldLine(pen, x - 16.6, 5.6, 33.2, 6.6, 1.4, 0.8);
    // The glint crosses the plate once in six frames, from x - 14 in frame 0 to x + 14 in frame 5.
    pen.star(x - 14 + frame * 5.6, 9, 2.6, 0.6, 4).fill(white);
    for (int side : {-1, 1}) pen.star(x + side * 10.6, 9, 2.1, 0.9, 5).fill(goldShine);
}

} // namespace duskhold::drawing
