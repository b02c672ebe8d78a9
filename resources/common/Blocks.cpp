/*
 * Builds up pieces of pictures from filled and stroked shapes laid over each other on a Pen, so
 * the order of the calls decides what stays visible. Light and shadow come from the palette's
 * colours through lighter and darker. No state is kept here between calls: irregular details come
 * from chance and noise, which are given counters, places and seeds. woodFrame leaves its edges to
 * goldLine, and mottle colours single pixels instead of shapes.
 */
#include "common/Blocks.h"

#include "common/Pixels.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

void bevel(Pen& pen, double x, double y, double width, double height, Colour colour, double radius) {
    // Three boxes, each a pixel further in, leave a ring of ink, a ring of strong contrast and the
    // face. Width and height must be above 4 and the radius at least 1, or the innermost box gets
    // sizes below zero.
    pen.roundBox(x, y, width, height, radius).fill(ink);
    pen.roundBox(x + 1, y + 1, width - 2, height - 2, radius - 0.5)
        .fill(Paint::down(y, y + height, {colour.lighter(0.45), colour.lighter(0.1), colour.darker(0.35)}));
    pen.roundBox(x + 2, y + 2, width - 4, height - 4, radius - 1)
        .fill(Paint::down(y, y + height, {colour.lighter(0.18), colour, colour.darker(0.18)}));
}

void woodPanel(Pen& pen, double x, double y, double width, double height, int seed) {
    const bool lying = width >= height;
    const double length = lying ? width : height, depth = lying ? height : width;
    pen.box(x, y, width, height)
        .fill(lying ? Paint::down(y, y + height, {wood.lighter(0.08), wood, woodDark})
                    : Paint::across(x, x + width, {wood.lighter(0.08), wood, woodDark}));
    pen.clipped([&] {
        // A depth of 10 gives four lines, at 0, 2.5, 5 and 7.5 before chance shifts them.
        for (int i = 0; i * 2.5 < depth; i++) {
            const double across = i * 2.5 + chance(i, 1, seed) * 1.5, bend = chance(i, 2, seed) * 2 - 1;
            std::vector<Point> grain;
            for (double share : {0.0, 0.3, 0.6, 1.0}) {
                // Only the two middle points take the bend, so a line bows but ends as far across
                // as it began.
                const double along = share * length, side = across + (share == 0.3 || share == 0.6 ? bend : 0);
                grain.push_back(lying ? Point{x + along, y + side} : Point{x + side, y + along});
            }
            pen.curve(grain).stroke((i % 3 ? woodDeep : woodLight).alpha(i % 3 ? 0.4 : 0.3), 0.6);
        }
    });
}

void parchmentPanel(Pen& pen, double x, double y, double width, double height, double radius) {
    pen.roundBox(x, y, width, height, radius).fill(Paint::down(y, y + height, {parchmentLight, parchment}));
    pen.clipped([&] {
        // Strokes 8, 6, 4 and 2 wide share one edge: all four overlap next to it, and only the
        // widest reaches 4 pixels in, which makes the stain fade inwards.
        for (int i = 0; i < 4; i++)
            pen.roundBox(x, y, width, height, radius).stroke(parchmentDark.alpha(0.22), (4 - i) * 2);
        // One speck for every 90 square pixels: 90 by 40 gets 40.
        for (int i = 0; i < width * height / 90; i++)
            pen.ellipse(x + chance(i, 3) * width, y + chance(i, 4) * height, 0.5 + chance(i, 5), 0.5)
                .fill(parchmentDark.alpha(0.25));
    });
}

void woodFrame(Pen& pen, double x, double y, double width, double height, double thickness) {
    const double half = thickness / 2;
    // A stroke spreads to both sides of its path, so the path runs along the middle of the wood.
    // The second stroke is 1 narrower and leaves half a pixel of ink on either side.
    pen.roundBox(x + half, y + half, width - thickness, height - thickness, half)
        .stroke(ink, thickness)
        .stroke(Paint::down(y, y + height, {woodLight, wood, woodDark}), thickness - 1);
    goldLine(pen, x + 0.5, y + 0.5, width - 1, height - 1, half + 0.5, 0.7);
    // With width 40 and thickness 4 this line runs from 3.5 to 36.5, just on the wood's inner
    // edge.
    goldLine(pen, x + thickness - 0.5, y + thickness - 0.5, width - 2 * thickness + 1, height - 2 * thickness + 1,
             1, 0.7);
}

void goldLine(Pen& pen, double x, double y, double width, double height, double radius, double thickness) {
    pen.roundBox(x, y, width, height, radius)
        .stroke(Paint::line({x, y}, {x + width, y + height}, {goldShine, gold, goldDark, gold}), thickness);
}

void gem(Pen& pen, double x, double y, double radius, Colour colour) {
    std::vector<Point> rim;
    for (int i = 0; i < 6; i++) {
        // Starting at 30 degrees puts corners at the top and bottom and upright edges at the left
        // and right.
        const double angle = (i * 60 + 30) * 3.14159265 / 180;
        rim.push_back({x + std::cos(angle) * radius, y + std::sin(angle) * radius});
    }
    pen.polygon(rim).fill(Paint::line({x - radius, y - radius}, {x + radius, y + radius},
                                      {colour.lighter(0.5), colour, colour.darker(0.5)}));
    const double side = radius * 0.5;
    pen.polygon({{x, y - side},
                 {x + side, y - side / 2},
                 {x + side, y + side / 2},
                 {x, y + side},
                 {x - side, y + side / 2},
                 {x - side, y - side / 2}})
        .fill(
            Paint::line({x - side, y - side}, {x + side, y + side}, {colour.lighter(0.75), colour.lighter(0.1)}));
    // Comes last, so that the outline lies over the edges of the fill. It is 0.6 wide at radius 3,
    // and 1 from radius 5 on.
    pen.polygon(rim).stroke(colour.darker(0.75), std::min(1.0, radius * 0.2));
}

void coin(Pen& pen, double x, double y, double radius, double turn) {
    // The floor keeps an edge-on coin visible: at radius 10, a turn of 0.5 gives 5, while 0.9
    // gives 1.8 instead of 1. It must stay above the 0.14 taken off for the rim below.
    const double across = std::max(radius * (1 - turn), radius * 0.18);
    pen.ellipse(x, y, across, radius).fill(goldDeep);
    pen.ellipse(x, y, across - radius * 0.14, radius * 0.86)
        .fill(Paint::line({x - radius, y - radius}, {x + radius, y + radius}, {goldShine, gold, goldDark}));
    if (turn < 0.6)
        pen.ellipse(x, y, across * 0.5, radius * 0.5)
            .stroke(goldDark, radius * 0.14)
            .fill(Paint::down(y - radius / 2, y + radius / 2, {gold, goldShine}));
}

void groundShadow(Pen& pen, double x, double y, double radiusX, double radiusY) {
    // A circle is squeezed about its centre, so the round gradient flattens along with it. radiusX
    // must not be 0, as it divides.
    pen.scaled(x, y, 1, radiusY / radiusX, [&] {
        pen.ellipse(x, y, radiusX, radiusX)
            .fill(Paint::round({x, y}, radiusX,
                               {shade.alpha(0.55), shade.alpha(0.5), shade.alpha(0.35), shade.alpha(0)}));
    });
}

void flame(Pen& pen, double x, double y, double size, double phase, const Ramp& ramp) {
    // The lean repeats after 8 phases and the height after 4, so both meet again at 8. At phase 1
    // the flame is 1.75 sizes tall, at phase 3 only 1.25.
    const double lean = std::sin(phase * 0.7854) * size * 0.3,
                 tall = size * (1.5 + 0.25 * std::sin(phase * 1.5708));
    // One tongue inside of another, each bent by the same wind.
    auto tongue = [&](double share, const Paint& paint) {
        // The tip takes the whole lean, the points below it a tenth or a fifth, and the foot none,
        // so the flame sways without sliding off its place.
        const double wide = size * 0.62 * share, high = tall * share, foot = y + size * 0.2 * share;
        pen.blob({{x + lean * share, y - high},
                  {x - wide * 0.36 + lean * 0.1, y - high * 0.58},
                  {x - wide, y - size * 0.2 * share},
                  {x - wide * 0.5, foot},
                  {x + wide * 0.5, foot},
                  {x + wide, y - size * 0.2 * share},
                  {x + wide * 0.5 - lean * 0.2, y - high * 0.5}})
            .fill(paint);
    };
    // From the largest to the smallest, since each tongue covers the middle of the one before.
    tongue(1, Paint::down(y - tall, y + size * 0.2, {ramp.light.alpha(0.85), ramp.body, ramp.rim}));
    tongue(0.7, Paint::down(y - tall * 0.7, y, {ramp.body, ramp.light}));
    tongue(0.42, ramp.heart);
}

void mottle(Pen& pen, Colour colour, double strength, double grain, int seed, double stretch) {
    // The noise gets whole numbers of cells, at least one, so that its pattern can close at the
    // borders. A width of 64 with grain 10 and stretch 2 gives 3 cells instead of 3.2.
    const int stepsAcross = std::max(1, static_cast<int>(std::lround(pen.width() / grain / stretch))),
              stepsDown = std::max(1, static_cast<int>(std::lround(pen.height() / grain)));
    auto colourAt = [&](double x, double y) {
        const double value =
            noise(x / pen.width() * stepsAcross, y / pen.height() * stepsDown, stepsAcross, stepsDown, seed);
        // Steps instead of a smooth run: it looks painted, and packs well.
        const double step = std::round((value * 2 - 1) * 6) / 6 * strength;
        return step > 0 ? colour.lighter(step) : colour.darker(-step);
    };
    paintPixels(pen, colourAt, 1);
}

} // namespace duskhold::drawing
