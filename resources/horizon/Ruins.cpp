/*
 * Paints four burnt-out houses by the same steps, each with its own size, banner colour and seed.
 * addRuins gives the sheets one drawing callback per house, and drawRuin builds the picture from
 * back to front: scorched ground, rear wall, windows, beams, front stumps, banner, rubble, flames.
 * Later shapes cover earlier ones, so the order of the calls is the depth.
 */
#include "common/Blocks.h"
#include "common/Things.h"
#include "horizon/Horizon.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

constexpr Colour SOOT = 0x2c2630, WALL = 0xa09a98, WALL_DARK = 0x6c6670;

// A wall whose upper edge broke off at different heights.
void brokenWall(Pen& pen, double left, double right, double foot, double height, int seed) {
    std::vector<Point> outline = {{left, foot}};
    // About one step per 5 pixels but at least 4, so that narrow stumps still get a jagged edge:
    // one 14.4 wide would otherwise have 2.
    const int steps = std::max(4, static_cast<int>((right - left) / 5));
    for (int i = 0; i <= steps; i++) {
        // Halving i gives two neighbouring points the same base height, so the edge breaks off in
        // ledges; the second draw then roughens each point by itself.
        const double x = std::lerp(left, right, static_cast<double>(i) / steps),
                     top = foot - height * (0.45 + chance(i / 2, 1, seed) * 0.55);
        outline.push_back({x, top + chance(i, 2, seed) * 3});
    }
    outline.push_back({right, foot});
    solid(pen, [&] {
        pen.polygon(outline).fill(Paint::down(foot - height, foot, {WALL_DARK, WALL, WALL, WALL_DARK}));
        // Bricks and soot are laid over the whole rectangle, also where the wall has crumbled, and
        // odd rows start 4 pixels to the left of it. The clip holds them inside the outline.
        pen.clipped([&] {
            for (int row = 0; row * 5 < height; row++)
                for (double x = left - row % 2 * 4; x < right; x += 8) {
                    pen.roundBox(x + 0.4, foot - row * 5 - 4.6, 7.2, 4.2, 0.8)
                        .fill(WALL.darker(chance(static_cast<int>(x), row, seed) * 0.3));
                }
            // Smoke blackened it from above.
            pen.box(left, foot - height, right - left, height)
                .fill(Paint::down(foot - height, foot - height * 0.2,
                                  {SOOT.alpha(0.85), SOOT.alpha(0.3), SOOT.alpha(0)}));
        });
    });
}

void beam(Pen& pen, Point from, Point to) {
    pen.line({from, to}).stroke(OUTLINE, 4.4).stroke(SOOT.lighter(0.16), 3).stroke(orangeDark.alpha(0.5), 0.7);
}

void flame(Pen& pen, double x, double y, double size) {
    pen.glowing(orange.alpha(0.5), 3, [&] {
        pen.blob({{x - size * 0.5, y},
                  {x - size * 0.45, y - size * 0.8},
                  {x, y - size * 1.8},
                  {x + size * 0.4, y - size * 0.9},
                  {x + size * 0.5, y}})
            .fill(orange);
        pen.blob({{x - size * 0.25, y}, {x, y - size}, {x + size * 0.25, y}}).fill(yellowLight);
    });
}

// What is left of one of the four houses of the arena, with its torn banner.
void drawRuin(Pen& pen, Colour banner, int seed) {
    const double width = pen.width(), height = pen.height(), foot = height - 9, middle = width / 2;
    // Squeezes a circle into a flat patch: at width 72 the factor is 8.5 / 36, so the radius of 35
    // becomes about 8.3 and fits into the 9 pixels below foot.
    pen.scaled(middle, foot, 1, 8.5 / (width / 2), [&] {
        pen.ellipse(middle, foot, width / 2 - 1, width / 2 - 1)
            .fill(Paint::round({middle, foot}, width / 2, {SOOT.alpha(0.9), SOOT.alpha(0.8), SOOT.alpha(0)}));
    });
    brokenWall(pen, width * 0.12, width * 0.88, foot - 3, height - 16, seed);
    for (double x : {0.32, 0.64}) {
        pen.roundBox(width * x - 4, foot - height * 0.42, 8, 12, 4).fill(OUTLINE);
        pen.roundBox(width * x - 3, foot - height * 0.42 + 5, 6, 7, 1)
            .fill(Paint::down(foot - height * 0.42, foot - height * 0.42 + 12, {SOOT, orangeDark, orange}));
    }
    beam(pen, {width * 0.2, foot - 2}, {width * 0.46, height * 0.3});
    beam(pen, {width * 0.9, foot}, {width * 0.56, height * 0.42});
    brokenWall(pen, width * 0.06, width * 0.26, foot + 1, height * 0.42, seed + 3);
    brokenWall(pen, width * 0.78, width * 0.95, foot + 1, height * 0.34, seed + 5);
    solid(pen, [&] {
        pen.polygon({{middle - 2, foot - height * 0.52},
                     {middle + 9, foot - height * 0.5},
                     {middle + 8, foot - height * 0.22},
                     {middle + 5, foot - height * 0.28},
                     {middle + 3, foot - height * 0.14},
                     {middle - 1, foot - height * 0.26}})
            .fill(banner.darker(0.2));
    });
    // At width 72 the eighth stone starts at 7.2 + 7 * 8.2 = 64.6 even before its random shift, so
    // std::min holds it at 64.
    for (int i = 0; i < width / 9; i++) {
        const double x = width * 0.1 + (i + chance(i, 6, seed)) * 8.2, size = 2.6 + chance(i, 7, seed) * 3.4;
        solid(pen, [&] {
            boulder(pen, std::min(x, width - 8), foot + 1 + chance(i, 8, seed) * 5, size, size * 1.5,
                    i % 3 ? WALL : WALL_DARK);
        });
    }
    flame(pen, width * 0.3, foot - 1, 4);
    flame(pen, width * 0.7, foot + 1, 5.4);
}

} // namespace

void addRuins(Sheets& sheets) {
    constexpr struct {
        int width, height;
        Colour banner;
    } HOUSES[] = {{72, 74, yellow}, {112, 57, green}, {94, 54, violet}, {105, 63, red}};
    int number = 0;
    for (const auto& [width, height, banner] : HOUSES) {
        // Counting first gives names 1 to 4 and seeds 10 to 40. The gap of 10 keeps the stump
        // seeds, +3 and +5, apart from those of the next house.
        number++;
        // The callback takes copies, as number changes with the next house and the drawing may run
        // later.
        sheets.picture("bg/nhabe" + std::to_string(number), width, height,
                       [=](Pen& pen) { drawRuin(pen, banner, number * 10); });
    }
}

} // namespace duskhold::drawing
