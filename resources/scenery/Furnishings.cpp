/*
 * Paints the outdoor things of a town or field, from wells and stalls to fences, boats and a pier.
 * The table at the end pairs names from scenery with painters, and a painter gets nothing but a
 * Pen. The painters share one frame: x = 0 is the middle, y = 0 the ground, and up is negative.
 * What is painted later covers what came before, so the order of calls is part of each picture:
 * light and shadow on the ground first, then the far parts, then the near ones. Small helpers such
 * as post, plank and basin are shared by several painters.
 */
#include "common/Blocks.h"
#include "common/Things.h"
#include "scenery/Scenery.h"

#include <cmath>
#include <tuple>

namespace duskhold::drawing {

using namespace palette;

namespace {

// Here x is the middle and foot the lower end, so the box is worked back from them: x 25, foot 0,
// height 44 and width 3 give a box from (23.5, -44) to (26.5, 0).
void post(Pen& pen, double x, double foot, double height, double width = 4) {
    pen.roundBox(x - width / 2, foot - height, width, height, width / 2)
        .fill(Paint::across(x - width / 2, x + width / 2, {woodEdge, woodLight, woodDark}));
}

// Unlike post, this takes the upper left corner, and y + height is the lower edge.
void plank(Pen& pen, double x, double y, double width, double height) {
    pen.roundBox(x, y, width, height, 1).fill(Paint::down(y, y + height, {woodEdge, woodLight, wood}));
}

// Cloth over a stall, in stripes that end in a scalloped edge.
void awning(Pen& pen, double half, double top, double depth, Colour cloth) {
    constexpr int STRIPES = 8;
    for (int i = 0; i < STRIPES; i++) {
        // Edges are kept as shares from -1 to 1, so one pair serves both the narrow top and the
        // full lower edge. With half 31, stripe 0 runs from -1 to -0.75: about -26.7 to -20 at the
        // top, -31 to -23.25 below.
        const double from = -1 + i * 2.0 / STRIPES, to = from + 2.0 / STRIPES, narrow = half * 0.86;
        const Colour colour = i % 2 ? parchmentLight : cloth;
        pen.polygon(
               {{from * narrow, top}, {to * narrow, top}, {to * half, top + depth}, {from * half, top + depth}})
            .fill(Paint::down(top, top + depth, {colour.lighter(0.2), colour}));
        // A half disc as wide as its stripe: the radius half / STRIPES is half of the stripe's
        // lower width, 3.875 for half 31. The two must change together, or the scallops gap or
        // overlap.
        pen.pie((from + to) / 2 * half, top + depth, half / STRIPES, 0, 180).fill(colour.darker(0.15));
    }
}

// The goods are painted after the counter, whose top is at -20, and before the awning, so they
// stand on the one and under the other. goods must hold a function, since calling an empty
// std::function throws.
void stall(Pen& pen, Colour cloth, const std::function<void(Pen&)>& goods) {
    groundShadow(pen, 3, -1, 32, 6);
    solid(pen, [&] {
        for (double x : {-25.0, 25.0}) post(pen, x, 0, 44, 3);
        pen.box(-27, -17, 54, 15).fill(Paint::down(-17, 0, {woodLight, wood, woodDark}));
        plank(pen, -29, -20, 58, 4);
    });
    for (double x = -20; x < 26; x += 9) pen.line({{x, -15}, {x, -3}}).stroke(woodDeep.alpha(0.6), 0.8);
    goods(pen);
    // The cloth reaches from -50 to -35 and so hides the tops of the posts, which end at -44.
    solid(pen, [&] { awning(pen, 31, -50, 15, cloth); });
}

void fruit(Pen& pen) {
    constexpr Colour COLOURS[] = {red, orange, greenLight, violet};
    // Seven fruits a crate: i / 4 is a whole-number division, so 0 to 3 lie in the lower row and 4
    // to 6 in the upper. The upper row moves by 1.5, half the spacing, into the gaps. Crate 2,
    // fruit 5 lands at x -22 + 26 + 3 + 1.5 = 8.5 and y -23.6.
    for (int crate = 0; crate < 4; crate++)
        for (int i = 0; i < 7; i++)
            pen.ellipse(-22 + crate * 13 + i % 4 * 3 + i / 4 * 1.5, -21 - i / 4 * 2.6, 1.9, 1.9)
                .fill(COLOURS[crate].lighter(i / 4 * 0.2))
                .stroke(OUTLINE, 0.5);
}

void cloths(Pen& pen) {
    constexpr Colour COLOURS[] = {violetLight, blueLight, yellow, redLight, greenLight};
    // The count must match the number of COLOURS. Each bundle ends at -20, on the counter of the
    // stall.
    for (int i = 0; i < 5; i++) {
        pen.roundBox(-24 + i * 10, -27, 8, 7, 2).fill(COLOURS[i]).stroke(OUTLINE, 0.6);
        // The ring sits in the centre of its bundle, 4 right of and 3.5 below its corner.
        pen.ellipse(-20 + i * 10, -23.5, 1.6, 1.6).stroke(COLOURS[i].darker(0.45), 0.8);
    }
}

void wheel(Pen& pen, double x, double y, double radius) {
    pen.ellipse(x, y, radius, radius).stroke(wood, 3);
    // Each line crosses the whole wheel, so four turns of 45 degrees make eight spokes.
    for (int spoke = 0; spoke < 4; spoke++)
        pen.turned(x, y, spoke * 45, [&] { pen.line({{x - radius, y}, {x + radius, y}}).stroke(woodLight, 1.3); });
    pen.ellipse(x, y, 2.2, 2.2).fill(woodEdge);
}

void cart(Pen& pen) {
    groundShadow(pen, 2, -1, 27, 5);
    solid(pen, [&] {
        // The load goes first: its foot at -20 lies behind the bed, which starts at -21, so no
        // lower edge shows.
        pen.blob({{-16, -20}, {-10, -29}, {0, -31}, {9, -28}, {14, -20}}).fill(sand);
        pen.polygon({{-22, -21}, {18, -21}, {15, -9}, {-19, -9}}).fill(Paint::down(-21, -9, {woodLight, wood}));
        pen.line({{16, -12}, {30, -6}}).stroke(woodLight, 2.4);
    });
    for (double x = -15; x < 14; x += 7) pen.line({{x, -20}, {x, -10}}).stroke(woodDeep.alpha(0.7), 0.8);
    // The wheel comes after the seams in the boards, as it stands in front of them. Its middle at
    // -8.4 and radius of 7.4 put it on the ground at about -1.
    solid(pen, [&] { wheel(pen, -3, -8.4, 7.4); });
}

// Round and hollow, with its rim at `top`.
void basin(Pen& pen, double radiusX, double radiusY, double top, double deep) {
    // One paint for foot and side, so that no seam shows where the box meets the lower ellipse.
    const Paint side = Paint::across(-radiusX, radiusX, {stoneLight, stone, stoneDark});
    // The lower half of this ellipse rounds the foot, the box fills the side, and the rim comes
    // last to cover the box's straight upper edge. For the well, top -14 and deep 10 put the
    // lowest point at -4 + 5.4 = 1.4.
    pen.ellipse(0, top + deep, radiusX, radiusY).fill(side);
    pen.box(-radiusX, top, radiusX * 2, deep).fill(side);
    pen.ellipse(0, top, radiusX, radiusY).fill(stoneLight);
}

void roofedWell(Pen& pen) {
    groundShadow(pen, 3, -2, 20, 6);
    solid(pen, [&] { basin(pen, 15, 5.4, -14, 10); });
    // Smaller than the rim of 15 by 5.4, so a ring of stone is left around the water.
    pen.ellipse(0, -14, 11, 3.6).fill(waterDark.darker(0.4)).stroke(stoneDark, 0.8);
    for (auto [x, y] : {Point{-9, -6}, Point{-1, -4}, Point{7, -6}, Point{-5, -9.5}, Point{4, -9}})
        pen.roundBox(x - 3.4, y - 1.6, 6.8, 3.4, 1).stroke(stoneDeep.alpha(0.5), 0.7);
    solid(pen, [&] {
        // The posts stand on the rim at -12 and end at -38, behind the roof that comes down to
        // -35.
        for (double x : {-13.0, 13.0}) post(pen, x, -12, 26, 3);
        pen.box(-13, -30, 26, 2).fill(woodDark);
    });
    pen.line({{2, -29}, {2, -20}}).stroke(parchmentDark, 0.9);
    // The bucket starts at -21, one above the end of the rope, and hides that end.
    solid(pen, [&] { pen.polygon({{-2, -21}, {6, -21}, {5, -15}, {-1, -15}}).fill(woodLight); });
    solid(pen, [&] {
        pen.polygon({{-13, -50}, {13, -50}, {19, -35}, {-19, -35}})
            .fill(Paint::down(-50, -35, {redLight, red, redDark}));
        // The roof widens from 13 to 19 on each side, so the lower end of a line is moved out by
        // 1.4: the line at -12 ends at -16.8 and follows the slope.
        for (double x = -12; x < 14; x += 6) pen.line({{x, -49}, {x * 1.4, -36}}).stroke(redDark.alpha(0.7), 0.9);
    });
}

void fountain(Pen& pen) {
    groundShadow(pen, 3, -3, 38, 9);
    solid(pen, [&] { basin(pen, 34, 11, -14, 8); });
    pen.ellipse(0, -13, 29, 9).fill(Paint::down(-22, -4, {waterDark, water, waterLight})).stroke(stoneDark, 1);
    for (double ring : {24.0, 17.0}) pen.ellipse(0, -12.4, ring, ring * 0.3).stroke(white.alpha(0.55), 0.9);
    // Painted after the water, so that the column seems to rise out of it.
    solid(pen, [&] {
        pen.blob({{-4, -38}, {4, -38}, {4, -16}, {8, -11}, {-8, -11}, {-4, -16}}).fill(stone);
        pen.blob({{-15, -39}, {15, -39}, {8, -32}, {-8, -32}})
            .fill(Paint::across(-15, 15, {stoneLight, stoneDark}));
    });
    pen.ellipse(0, -39, 13, 3).fill(waterLight).stroke(stoneDark, 0.8);
    // Four jets, two a side, from one point above the bowl. They come down at reach * 1.15, which
    // is 19.55 for the longer ones and still within the water's radius of 29.
    for (double side : {-1.0, 1.0})
        for (double reach : {8.0, 17.0})
            pen.curve({{0, -54},
                       {side * reach * 0.5, -56 + reach * 0.2},
                       {side * reach, -40 + reach * 0.5},
                       {side * reach * 1.15, -14}})
                .stroke(waterLight.alpha(0.85), 1.8)
                .stroke(white.alpha(0.9), 0.7);
}

// A hero of old with his sword before him.
void statue(Pen& pen) {
    groundShadow(pen, 3, -1, 19, 5);
    solid(pen, [&] {
        pen.box(-15, -7, 30, 7).fill(stone);
        pen.box(-12, -19, 24, 13).fill(Paint::across(-12, 12, {stoneLight, stone, stoneDark}));
    });
    pen.box(-7, -15.6, 14, 6).fill(goldDark).stroke(goldDeep, 0.7);
    solid(pen, [&] {
        // The wide shape is behind and the narrow one in front, which leaves 5 of the first
        // showing on each side near the foot.
        pen.blob({{-12, -20}, {-9, -42}, {0, -46}, {9, -42}, {12, -20}})
            .fill(Paint::across(-12, 12, {stone, stoneDark}));
        pen.blob({{-7, -19}, {-7, -40}, {0, -44}, {7, -40}, {7, -19}})
            .fill(Paint::across(-7, 7, {stoneLight, stone}));
        pen.ellipse(0, -50, 7.4, 7.4).fill(stoneLight);
        pen.polygon({{-8, -51}, {-6.4, -59}, {0, -62}, {6.4, -59}, {8, -51}, {0, -53.4}}).fill(stoneDark);
    });
    for (double x : {-2.8, 2.8}) pen.ellipse(x, -49, 1.1, 1.3).fill(stoneDeep);
    // The sword needs a group of its own after the figure, because it lies in front of the body.
    solid(pen, [&] {
        pen.polygon({{-1.6, -38}, {1.6, -38}, {1.2, -21}, {0, -19}, {-1.2, -21}}).fill(steelLight);
        pen.box(-5.4, -40, 10.8, 2.4).fill(stoneDark);
    });
}

// Paints a circle and squeezes it about its own middle at (0, -1), so the round fading is
// flattened together with the shape. With 22 and 9 the height shrinks to 9 / 22, about 0.41.
// radiusX must not be 0, since it divides.
void lightOnGround(Pen& pen, double radiusX, double radiusY, Colour colour) {
    pen.scaled(0, -1, 1, radiusY / radiusX, [&] {
        pen.ellipse(0, -1, radiusX, radiusX)
            .fill(Paint::round({0, -1}, radiusX, {colour.alpha(0.5), colour.alpha(0.3), colour.alpha(0)}));
    });
}

void streetLamp(Pen& pen) {
    lightOnGround(pen, 22, 9, yellowLight);
    groundShadow(pen, 1, -1, 7, 2.6);
    solid(pen, [&] {
        pen.box(-1.6, -42, 3.2, 42).fill(Paint::across(-2, 2, {steelDark.lighter(0.2), steelDeep}));
        pen.roundBox(-4, -5, 8, 5.4, 1.4).fill(steelDeep.lighter(0.1));
        pen.box(-6, -44, 12, 2).fill(steelDark);
        pen.polygon({{-7.4, -57}, {0, -63}, {7.4, -57}}).fill(steelDark);
    });
    // The panes fill the space left between the collar at -44 and the cap at -57.
    pen.glowing(yellow.alpha(0.65), 5, [&] {
        pen.polygon({{-6, -56.6}, {6, -56.6}, {4.4, -44}, {-4.4, -44}})
            .fill(Paint::round({0, -50}, 8, {white, yellowLight, yellow}));
    });
    // This bar has to follow the panes, which would cover it otherwise.
    pen.line({{0, -56.6}, {0, -44}}).stroke(steelDeep, 0.9);
}

void signpost(Pen& pen) {
    groundShadow(pen, 1, -1, 8, 2.6);
    solid(pen, [&] {
        post(pen, 0, 0, 40);
        pen.polygon({{-12, -36}, {11, -36}, {16, -31.6}, {11, -27}, {-12, -27}}).fill(woodEdge);
        pen.polygon({{12, -24}, {-11, -24}, {-16, -19.6}, {-11, -15}, {12, -15}}).fill(woodLight);
    });
    // The first entry names std::tuple and fixes the type for the bare braces after it, so its
    // numbers must be written as doubles: 8 instead of 8.0 would make that member an int. The
    // first two lines go on the upper board, the others on the lower.
    for (auto [y, from, to] :
         {std::tuple{-33.2, -8.0, 8.0}, {-30.2, -8.0, 3.0}, {-21.2, -8.0, 8.0}, {-18.2, -4.0, 8.0}})
        pen.line({{from, y}, {to, y}}).stroke(woodDeep, 0.9);
}

void banner(Pen& pen, Colour cloth) {
    groundShadow(pen, 1, -1, 7, 2.4);
    solid(pen, [&] {
        post(pen, 0, 0, 58, 3);
        pen.box(-11, -56, 22, 2).fill(woodLight);
        pen.ellipse(0, -59, 2.2, 2.2).fill(gold);
    });
    solid(pen, [&] {
        // The middle of the lower edge is 6 higher than the corners, which cuts the cloth into two
        // tails.
        pen.polygon({{-10, -54}, {10, -54}, {10, -22}, {0, -28}, {-10, -22}})
            .fill(Paint::across(-10, 10, {cloth.lighter(0.2), cloth, cloth.darker(0.25)}));
    });
    // The trim stops at -26, as the slanting edge is at -23.2 here and a longer line would soon
    // leave the cloth.
    pen.line({{-8, -52}, {-8, -26}}).stroke(gold, 0.9);
    pen.line({{8, -52}, {8, -26}}).stroke(gold, 0.9);
    pen.star(0, -42, 6, 2.6, 5).fill(gold);
}

void campfire(Pen& pen) {
    lightOnGround(pen, 23, 11, orangeLight);
    solid(pen, [&] {
        for (auto [x, y] : {Point{-10, -4}, Point{-5, 0}, Point{2, 1}, Point{9, -1}, Point{11, -5}})
            boulder(pen, x, y, 3.4, 4.4, stone);
        // The two logs cross in front of the stones, and the flames are painted over the crossing.
        pen.line({{-7, -2}, {7, -7}}).stroke(woodLight, 3.4);
        pen.line({{7, -2}, {-7, -7}}).stroke(wood, 3.4);
    });
    pen.glowing(orange.alpha(0.6), 4, [&] {
        pen.blob({{-7, -6}, {-7, -14}, {-3.6, -12}, {0, -25}, {4, -14}, {7, -17}, {7.4, -7}, {0, -4}})
            .fill(orange);
        pen.blob({{-4, -6}, {-2, -12}, {0.4, -17}, {3, -10}, {4, -6}, {0, -4.6}}).fill(yellowLight);
    });
}

void longFence(Pen& pen) {
    groundShadow(pen, 2, -0.6, 35, 2.4);
    solid(pen, [&] {
        // Rails first, posts second, so that the posts stand in front of them.
        for (double y : {-13.0, -7.0}) plank(pen, -36, y, 72, 2.8);
        for (double x : {-31.0, -10.4, 10.4, 31.0}) post(pen, x, 0, 17);
    });
}

void longFenceDown(Pen& pen) {
    solid(pen, [&] {
        // Seen end on, the rails become two upright strips. They stop at -4, behind the nearest
        // post, which covers -17 to 0.
        plank(pen, -2.6, -62, 1.8, 58), plank(pen, 0.8, -62, 1.8, 58);
        // From the farthest post to the nearest, so that a nearer one covers what is behind it.
        for (double foot : {-48.0, -24.0, 0.0}) post(pen, 0, foot, 17, 5);
    });
}

void fenceGate(Pen& pen) {
    groundShadow(pen, 2, -0.6, 26, 2.4);
    solid(pen, [&] {
        for (double x : {-23.0, 23.0}) post(pen, x, 0, 25, 5);
        // The rails keep within 20 on each side, while the posts begin at 20.5, so the gate stays
        // clear of them.
        for (double y : {-16.0, -6.4}) plank(pen, -20, y, 40, 2.8);
        pen.line({{-18, -5}, {18, -14}}).stroke(woodLight, 2.4);
        for (double x : {-12.0, 0.0, 12.0}) plank(pen, x - 1.5, -18, 3, 17);
    });
}

void stoneWall(Pen& pen) {
    groundShadow(pen, 2, -0.6, 36, 3);
    solid(pen, [&] {
        // Row 0 is the lowest and the darkest: the rows are darkened by 0.28, 0.14 and 0. Row 1
        // moves 3 to the left to break the joints. Stones are 5.8 high but 5.6 apart, so rows
        // overlap slightly and leave no gap.
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 7; i++)
                pen.roundBox(-36 + i * 10.6 - row % 2 * 3, -5.6 - row * 5.6, 9.8, 5.8, 2)
                    .fill(stone.mix(stoneLight, chance(i, row, 4)).darker(0.14 * (2 - row)));
        // The coping reaches down to -15.4 and covers the upper edge of the top row, which is at
        // -16.8.
        pen.roundBox(-37, -20, 74, 4.6, 2).fill(stoneLight);
    });
}

void hedge(Pen& pen) {
    groundShadow(pen, 2, -0.6, 36, 4);
    solid(pen, [&] {
        pen.roundBox(-36, -20, 72, 20, 5).fill(Paint::down(-20, 0, {leaf, leafDark}));
        // Nine tufts from -32 to 32. The height alternates by 1 and the shade repeats after three,
        // so neighbours differ.
        for (int i = 0; i < 9; i++) leaves(pen, -32 + i * 8, -15 + i % 2, 5, leaf.lighter(0.06 * (i % 3)));
    });
}

void roseArch(Pen& pen) {
    groundShadow(pen, 2, -1, 25, 3);
    solid(pen, [&] {
        for (double x : {-21.0, 21.0}) post(pen, x, 0, 40, 3.4);
        pen.arc(0, -36, 21, 180, 360).stroke(woodLight, 3.4);
    });
    solid(pen, [&] {
        // Fifteen tufts along the arch: i 0 to 2 climb the left post, 12 to 14 are their mirror
        // image on the right, and the rest follow the curve. The divisor has to be a double and
        // one less than the count, so that share ends at exactly 1.
        for (int i = 0; i < 15; i++) {
            const double share = i / 14.0, turn = share * 3.1416;
            // On the posts, share * 140 gives steps of 10: -8, -18, -28. On the curve, turn * 1.5
            // - 0.785 stretches the middle part over the half circle; i = 7 gives about 1.571, a
            // quarter turn, and so the top at (0, -57).
            const Point at =
                share < 0.2   ? Point{-21, -8 - share * 140}
                : share > 0.8 ? Point{21, -8 - (1 - share) * 140}
                              : Point{-21 * std::cos(turn * 1.5 - 0.785), -36 - 21 * std::sin(turn * 1.5 - 0.785)};
            leaves(pen, at.x, at.y, 4.6, leaf);
        }
    });
    for (auto [x, y] : {Point{-22, -14}, Point{-20, -30}, Point{-16, -48}, Point{-4, -58}, Point{9, -56},
                        Point{18, -45}, Point{22, -28}, Point{20, -12}})
        pen.ellipse(x, y, 2.4, 2.4).fill(redLight).stroke(redDark, 0.8);
}

void bench(Pen& pen) {
    groundShadow(pen, 2, -1, 19, 3);
    solid(pen, [&] {
        for (double x : {-15.0, 12.0}) pen.box(x, -9, 3, 9).fill(steelDark);
        // The back comes before the seat, which is nearer to the viewer.
        for (double y : {-20.0, -15.0}) plank(pen, -18, y, 36, 3.8);
        plank(pen, -19, -10, 38, 4.4);
    });
}

void barrels(Pen& pen) {
    groundShadow(pen, 2, -1, 17, 4);
    solid(pen, [&] { barrel(pen, 1, -6); });
    // The front pair stands lower than the one behind and is painted over it.
    solid(pen, [&] { barrel(pen, -8, 0), barrel(pen, 8, 0.4); });
}

void crate(Pen& pen, double x, double y, double side) { // its lower left corner
    solid(pen, [&] { pen.box(x, y - side, side, side).fill(Paint::down(y - side, y, {woodEdge, woodLight})); });
    // The frame below follows the brace and covers its ends. For a side of 16 at (-18, 0) the
    // brace runs from (-16, -2) to (-4, -14).
    pen.line({{x + 2, y - 2}, {x + side - 2, y - side + 2}}).stroke(woodDark, 2.6).stroke(woodEdge, 1.4);
    pen.box(x + 1.4, y - side + 1.4, side - 2.8, side - 2.8).stroke(wood, 1);
}

void crates(Pen& pen) {
    groundShadow(pen, 2, -1, 20, 4);
    // The third crate rests on the first, whose top is at -16, and reaches across the gap to the
    // second. Changing the first side means moving the third as well.
    crate(pen, -18, 0, 16), crate(pen, 0, 0.6, 15), crate(pen, -9, -16, 14);
}

void sacks(Pen& pen) {
    groundShadow(pen, 2, -1, 17, 4);
    // The rear sack comes first, and each tie is painted before the next sack so that a nearer one
    // can cover it.
    for (auto [x, y, colour] :
         {std::tuple{0.0, -7.0, parchmentDark}, {-8.0, 0.0, parchment}, {8.0, 0.4, sandDark}}) {
        // The names from a structured binding are copied by hand, because C++17 doesn't let a
        // lambda capture them directly.
        solid(pen, [&, x = x, y = y, colour = colour] {
            pen.blob({{x - 7.6, y - 1},
                      {x - 7, y - 9},
                      {x - 2, y - 12},
                      {x - 3, y - 16},
                      {x + 3, y - 16},
                      {x + 2, y - 12},
                      {x + 7, y - 9},
                      {x + 7.6, y - 1}})
                .fill(Paint::across(x - 8, x + 8, {colour.lighter(0.25), colour, colour.darker(0.25)}));
        });
        pen.line({{x - 2.4, y - 12}, {x + 2.4, y - 12}}).stroke(woodDark, 1.3);
    }
}

void firewood(Pen& pen) {
    groundShadow(pen, 2, -1, 21, 4);
    solid(pen, [&] {
        // Rows of 5, 4, 3 and 2 logs. Each row moves by 4, half the spacing, so a log rests
        // between two below it: the first log of row 1 is at (-12, -10.6).
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 5 - row; i++)
                pen.ellipse(-16 + i * 8 + row * 4, -4 - row * 6.6, 4.1, 3.8).fill(i % 2 ? sandDark : sand);
    });
    // A second pass for bark and rings. Its positions repeat those above and must be changed with
    // them.
    for (int row = 0; row < 4; row++)
        for (int i = 0; i < 5 - row; i++) {
            pen.ellipse(-16 + i * 8 + row * 4, -4 - row * 6.6, 4, 3.7).stroke(wood, 0.9);
            pen.ellipse(-16 + i * 8 + row * 4, -4 - row * 6.6, 1.6, 1.5).stroke(woodLight, 0.7);
        }
}

void haystack(Pen& pen) {
    groundShadow(pen, 3, -1, 23, 5);
    solid(pen, [&] {
        pen.blob({{-21, -1}, {-20, -16}, {-11, -28}, {0, -34}, {11, -28}, {20, -16}, {21, -1}, {0, 1.4}})
            .fill(Paint::line({-16, -30}, {18, 0}, {sandLight, yellowDark.lighter(0.35), yellowDark}));
    });
    for (int i = 0; i < 44; i++) {
        // Taking chance as 0 to 1, y lies between -2 and -27, and the spread narrows with it, from
        // 17.4 near the ground to 9.9 near the top, like the heap itself. The last argument
        // differs to draw x and y apart.
        const double y = -2 - chance(i, 1) * 25, x = (chance(i, 2) * 2 - 1) * (18 + y * 0.3);
        // The lower end moves outwards by 12% of x, so straws fan out from the middle and the one
        // at x = 0 hangs straight.
        pen.line({{x, y - 4}, {x + x * 0.12, y}}).stroke(i % 3 ? yellowDark.alpha(0.8) : sandLight, 0.9);
    }
}

void scarecrow(Pen& pen) {
    groundShadow(pen, 1, -1, 9, 2.6);
    solid(pen, [&] {
        post(pen, 0, 0, 34, 3);
        // The crossbar is 17 long on each side and the coat's arms at most 14, so its ends stick
        // out as hands.
        plank(pen, -17, -27, 34, 2.6);
        pen.polygon({{-14, -29}, {14, -29}, {13, -22}, {7, -22}, {9, -10}, {-9, -10}, {-7, -22}, {-13, -22}})
            .fill(blueDark.lighter(0.15));
        pen.ellipse(0, -36, 7, 7).fill(parchment);
        pen.ellipse(0, -40, 11, 2.6).fill(sandDark);
        pen.polygon({{-6, -41}, {-3, -49}, {4, -50}, {6, -41}}).fill(sandDark);
    });
    for (double x : {-2.6, 2.6}) pen.ellipse(x, -36, 1, 1.2).fill(OUTLINE);
    pen.curve({{-3, -32.6}, {0, -31.6}, {3, -32.6}}).stroke(OUTLINE, 0.9);
    pen.box(1, -20, 5, 5).fill(red).stroke(OUTLINE, 0.5);
}

void boat(Pen& pen) {
    pen.ellipse(0, -2, 38, 7).fill(waterLight.alpha(0.5));
    solid(pen, [&] {
        pen.blob({{-37, -17}, {-24, -14}, {0, -12}, {24, -14}, {37, -17}, {27, -2}, {0, 1}, {-27, -2}})
            .fill(Paint::down(-17, 1, {woodEdge, woodLight, woodDark}));
    });
    // The dark inside lies over the hull and leaves its edge as a rim. The seats have to come
    // after it.
    pen.blob({{-30, -15}, {0, -12.4}, {30, -15}, {20, -9.6}, {0, -8.4}, {-20, -9.6}}).fill(woodDeep);
    solid(pen, [&] {
        for (double x : {-14.0, 8.0}) plank(pen, x, -13, 6, 4);
    });
    // The oar is last, since it crosses both the seats and the side of the hull.
    pen.line({{-8, -16}, {22, -1}}).stroke(OUTLINE, 2.6).stroke(woodEdge, 1.4);
}

void pier(Pen& pen) {
    solid(pen, [&] {
        // Posts before boards: the deck is 20 wide on each side and the posts reach 23.5, so only
        // their outer parts show beside it.
        for (double x : {-21.0, 21.0})
            for (double y : {-46.0, -20.0, 3.0}) post(pen, x, y, 12, 5);
        // Boards are 5.2 deep and 5.6 apart, which leaves gaps of 0.4. The ninth ends at 0.
        for (int i = 0; i < 9; i++)
            pen.box(-20, -50 + i * 5.6, 40, 5.2).fill(i % 2 ? woodLight.lighter(0.1) : woodLight.lighter(0.22));
    });
}

} // namespace

// A painter that takes just a Pen is named directly. stall and banner need more, so a lambda
// supplies the cloth and goods, and one function serves two entries.
const Pieces FURNISHINGS = {
    {scenery::ROOFED_WELL, 48, 60, 6, 1, 1, roofedWell},
    {scenery::FOUNTAIN, 84, 68, 8, 3, 1, fountain},
    {scenery::STATUE, 44, 72, 5, 1, 1, statue},
    {scenery::FRUIT_STALL, 70, 62, 6, 3, 1, [](Pen& pen) { stall(pen, red, fruit); }},
    {scenery::CLOTH_STALL, 70, 62, 6, 3, 1, [](Pen& pen) { stall(pen, blue, cloths); }},
    {scenery::CART, 66, 42, 6, 2, 1, cart},
    {scenery::STREET_LAMP, 48, 76, 9, 1, 1, streetLamp},
    {scenery::SIGNPOST, 38, 48, 4, 1, 1, signpost},
    {scenery::RED_BANNER, 28, 68, 4, 1, 1, [](Pen& pen) { banner(pen, red); }},
    {scenery::BLUE_BANNER, 28, 68, 4, 1, 1, [](Pen& pen) { banner(pen, blue); }},
    {scenery::CAMPFIRE, 48, 44, 10, 1, 1, campfire},
    {scenery::LONG_FENCE, 78, 24, 4, 3, 1, longFence},
    {scenery::LONG_FENCE_DOWN, 10, 72, 3, 1, 3, longFenceDown},
    {scenery::FENCE_GATE, 60, 32, 4, 0, 0, fenceGate},
    {scenery::STONE_WALL, 80, 28, 4, 3, 1, stoneWall},
    {scenery::HEDGE, 80, 32, 5, 3, 1, hedge},
    {scenery::ROSE_ARCH, 66, 70, 4, 0, 0, roseArch},
    {scenery::BENCH, 44, 28, 4, 1, 1, bench},
    {scenery::BARRELS, 40, 30, 5, 1, 1, barrels},
    {scenery::CRATES, 46, 40, 5, 2, 1, crates},
    {scenery::SACKS, 42, 32, 5, 1, 1, sacks},
    {scenery::FIREWOOD, 50, 38, 5, 2, 1, firewood},
    {scenery::HAYSTACK, 56, 46, 6, 2, 1, haystack},
    {scenery::SCARECROW, 42, 60, 4, 1, 1, scarecrow},
    {scenery::BOAT, 82, 30, 7, 0, 0, boat},
    {scenery::PIER, 52, 68, 5, 0, 0, pier},
};

} // namespace duskhold::drawing
