/*
 * Paints the trees, and a giant mushroom, that stand on maps, with the foot at (0, 0) and heights
 * negative. Most are built from the ground up: a shadow, then trunk, then foliage that hides the
 * trunk's upper end, so those steps can't change places. The painters share crown and trunk but no
 * state; the uneven look comes from chance() or sines of the loop counter. The table at the end
 * fixes size, colour or snow for painters that need them.
 */
#include "common/Blocks.h"
#include "common/Things.h"
#include "scenery/Scenery.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

// Clumps of leaves around a middle: in shadow at the lower right, in the light at the upper left.
void crown(Pen& pen, double x, double y, double radiusX, double radiusY, Colour colour, int seed) {
    // Paints four layers, then single leaves over them. With chance() from 0 to 1, a clump's reach
    // and size add up to between 0.94 and 1.14 of the layer's radius, so a crown can stand out 14
    // percent beyond the radii given: 22.8 for a radiusY of 20.
    constexpr int CLUMPS = 11;
    // One coat of leaves: shift moves it to the upper left as a share of the radii, and size
    // shrinks it. The list must go from large and dark to small and light, as later coats cover
    // earlier ones.
    struct Layer {
        double shift, size;
        Colour colour;
    };
    for (const Layer& layer : {Layer{0, 1, colour.darker(0.42)}, Layer{0.1, 0.86, colour.darker(0.12)},
                               Layer{0.2, 0.62, colour.lighter(0.1)}, Layer{0.31, 0.34, colour.lighter(0.34)}}) {
        // For radii of 24 and 20 the last layer moves 5.95 to the left and 6.2 up.
        const double middleX = x - radiusX * layer.shift * 0.8, middleY = y - radiusY * layer.shift;
        pen.ellipse(middleX, middleY, radiusX * layer.size * 0.8, radiusY * layer.size * 0.8).fill(layer.colour);
        for (int i = 0; i < CLUMPS; i++) {
            // The clumps are spread over a full turn in radians. The shift is at most 0.6 of a
            // step, so neighbours stay at least 0.4 of a step apart and keep their order. The
            // layer isn't part of the input to chance(), so all four layers ask for the same
            // clumps.
            const double angle = (i + chance(i, 1, seed) * 0.6) * 6.2832 / CLUMPS,
                         reach = 0.68 + chance(i, 2, seed) * 0.1, clump = 0.26 + chance(i, 3, seed) * 0.1;
            pen.ellipse(middleX + std::cos(angle) * radiusX * layer.size * reach,
                        middleY + std::sin(angle) * radiusY * layer.size * reach, radiusX * layer.size * clump,
                        radiusY * layer.size * clump)
                .fill(layer.colour);
        }
    }
    // The number of leaves grows with the area, rounded up: 24 by 20 gives 30, while 15 by 12
    // gives 11.25 and so 12. The square root spreads them evenly; without it they would crowd in
    // the middle.
    for (int i = 0; i < radiusX * radiusY / 16; i++) { // single leaves
        const double angle = chance(i, 4, seed) * 6.2832, away = std::sqrt(chance(i, 5, seed)) * 0.8,
                     leafX = x + std::cos(angle) * radiusX * away, leafY = y + std::sin(angle) * radiusY * away;
        // With y downwards, a negative sum of cosine and sine means the upper left, the side the
        // layers move to.
        const bool isLit = std::cos(angle) + std::sin(angle) < -0.1;
        pen.arc(leafX, leafY, 1.7, 200, 340)
            .stroke(isLit ? colour.lighter(0.45).alpha(0.75) : colour.darker(0.5).alpha(0.45), 0.8);
    }
}

// The top is as wide as width, and the roots spread to 1.25 times width on either side: 8 gives 8
// at the top and 20 at the foot. The top edge is cut flat, so callers cover it with a crown or
// branches.
void trunk(Pen& pen, double width, double height, Colour colour) {
    pen.blob({{-width * 0.5, -height},
              {-width * 0.55, -height * 0.4},
              {-width * 1.25, -0.2},
              {-width * 0.3, -1.4},
              {width * 0.2, 0.6},
              {width * 0.6, -1},
              {width * 1.25, -0.4},
              {width * 0.55, -height * 0.4},
              {width * 0.5, -height}})
        .fill(Paint::across(-width, width, {colour.lighter(0.25), colour, colour.darker(0.35)}));
}

// The parameter leaf hides the colour of that name used elsewhere in this file, so the crown takes
// what the caller passes. The seed is fixed at 3, so maples, cherry and apple trees share the
// oak's shape and differ in size, colour and fruit.
void oak(Pen& pen, double size, Colour leaf, Colour fruit = Colour(0, 0)) {
    groundShadow(pen, 3 * size, -1, 21 * size, 6 * size);
    pen.scaled(0, 0, size, size, [&] {
        solid(pen, [&] {
            trunk(pen, 8, 26, wood);
            pen.line({{2, -18}, {10, -28}}).stroke(wood, 3.4);
            pen.line({{-2, -16}, {-10, -26}}).stroke(woodLight, 3);
        });
        // The crown's inner ellipse reaches down to -25 and so covers the trunk's flat end at -26.
        solid(pen, [&] { crown(pen, 0, -41, 24, 20, leaf, 3); });
        if (fruit.a > 0)
            for (Point p :
                 {Point{-13, -45}, Point{-4, -34}, Point{3, -52}, Point{12, -40}, Point{-9, -56}, Point{15, -50}})
                pen.ellipse(p.x, p.y, 2.1, 2.1).fill(fruit).stroke(OUTLINE, 0.5);
    });
}

void birch(Pen& pen) {
    groundShadow(pen, 2, -1, 14, 4);
    solid(pen, [&] { trunk(pen, 5, 38, parchmentLight); });
    for (auto [x, y] : {Point{-1.6, -8}, Point{1.2, -14}, Point{-1.4, -20}, Point{1.4, -26}})
        pen.line({{x - 1, y}, {x + 1.2, y + 0.4}}).stroke(OUTLINE.alpha(0.8), 1.1);
    // Two crowns with different seeds, so that they don't repeat one outline. The lower one hides
    // the trunk's end at -38, and the upper one lies over it.
    solid(pen, [&] {
        crown(pen, 1, -36, 15, 12, leafLight.darker(0.1), 7);
        crown(pen, -1, -52, 12, 14, leafLight.darker(0.05), 9);
    });
}

void willow(Pen& pen) {
    groundShadow(pen, 3, -1, 23, 6);
    solid(pen, [&] { trunk(pen, 8, 30, woodLight.darker(0.2)); });
    const Colour green = leaf.mix(grassLight, 0.3);
    solid(pen, [&] {
        crown(pen, 0, -46, 24, 15, green, 5);
        for (int i = 0; i < 19; i++) {
            // The divisor must be a double, or side would be 0 for all but the first and last
            // strand. Strands end between -8 and -22, the outer ones lower: the first at -8, the
            // middle one near -21.9.
            const double side = (i - 9) / 9.0, x = side * 26,
                         bottom = -13 - 9 * std::fabs(std::sin(i * 1.9)) + std::fabs(side) * 5;
            // Strands start inside the crown and are drawn over it, so their upper ends blend in.
            // The lightest third fades from 0.35 on the left to 0.15 on the right, away from the
            // light.
            pen.curve({{x * 0.8, -48 + std::fabs(side) * 8}, {x, -34}, {x + std::sin(i * 2.0), bottom}})
                .stroke(i % 3 == 0   ? green.lighter(0.25 - side * 0.1)
                        : i % 3 == 1 ? green
                                     : green.darker(0.3),
                        3);
        }
    });
}

void fir(Pen& pen, double height, bool isSnowy) {
    constexpr int TIERS = 5;
    groundShadow(pen, 3, -1, height * 0.27, 5);
    solid(pen, [&] { trunk(pen, 5, 12, woodDark.lighter(0.1)); });
    const Colour green = leafDark.mix(leaf, 0.25);
    solid(pen, [&] {
        for (int tier = 0; tier < TIERS; tier++) {
            // Tiers go upwards, each over the one below. At a height of 62 the first spans -7 to
            // -28 with a half width of 18. The last has its bottom at -43 and would reach -64, so
            // its top is held at -62; without that the tip would pass the height asked for.
            const double share = tier / (TIERS - 1.0), bottom = -7 - share * (height - 26),
                         top = std::max(bottom - height * 0.34, -height), half = height * (0.29 - 0.19 * share);
            std::vector<Point> edge = {{0, top}};
            // Seven points run from right to left along the lower edge. Even ones hang lower than
            // odd ones, which makes the jagged hem.
            for (int i = 0; i <= 6; i++)
                edge.push_back({half - i * half / 3, bottom + (i % 2 ? 0.2 : 3) - std::fabs(i - 3.0) * 1.1});
            pen.polygon(edge).fill(Paint::down(top, bottom + 3, {green.lighter(0.1), green, green.darker(0.4)}));
            // The light reaches past the tier, to 1.1 times half and 4 below bottom, so it has to
            // be drawn inside the clip.
            pen.clipped([&] {
                pen.polygon({{0, top}, {-half * 1.1, bottom + 4}, {-half * 0.25, bottom + 4}})
                    .fill((isSnowy ? snowLight : green.lighter(0.4)).alpha(isSnowy ? 0.9 : 0.4));
                if (isSnowy) pen.polygon({{0, top}, {half * 0.7, bottom - 2}, {0, bottom - 4}}).fill(snowDark);
            });
        }
    });
}

void palm(Pen& pen, double height) {
    groundShadow(pen, 3, -1, 13, 4);
    const double lean = height * 0.12;
    // A point on the trunk's middle line, from 0 at the foot to 1 at the top. As 1.57 is about a
    // quarter turn, the trunk leans most near the foot and ends upright: for a height of 60 it
    // goes from (-1, 0) to about (10.5, -60).
    auto along = [&](double share) { return Point{lean * std::sin(share * 1.57) * 1.6 - 1, -height * share}; };
    solid(pen, [&] {
        // Pieces stand a twelfth of the height apart but are an eleventh high, so they overlap
        // without gaps. Each narrows to 0.75 of its foot, and the next starts wider, which gives
        // the ringed bark.
        for (int i = 0; i <= 12; i++) {
            const Point at = along(i / 12.0);
            const double half = 4 - i * 0.14;
            pen.polygon({{at.x - half, at.y},
                         {at.x - half * 0.75, at.y - height / 11},
                         {at.x + half * 0.75, at.y - height / 11},
                         {at.x + half, at.y}})
                .fill(Paint::across(at.x - half, at.x + half, {sandDark.lighter(0.2), woodEdge, wood}));
        }
    });
    const Point top = along(1.05);
    solid(pen, [&] {
        for (auto [x, y, colour] : {std::tuple{20.0, 2.0, leafDark},
                                    {-20.0, 0.0, leafDark.lighter(0.1)},
                                    {13.0, -11.0, leaf.darker(0.2)},
                                    {-14.0, -11.0, leaf},
                                    {21.0, -5.0, leaf.darker(0.05)},
                                    {-22.0, -6.0, leaf.lighter(0.15)},
                                    {10.0, 10.0, leaf},
                                    {-11.0, 10.0, leafLight.darker(0.1)}}) {
            // Longer fronds arch higher: one that reaches 20 sideways is lifted by 8.4 halfway.
            // Fronds don't depend on height, so the small palm carries a full crown and needs a
            // picture 64 wide against 72.
            const double bend = std::fabs(x) * 0.42;
            pen.blob({{top.x, top.y},
                      {top.x + x * 0.5, top.y + y * 0.5 - bend},
                      {top.x + x, top.y + y},
                      {top.x + x * 0.55, top.y + y * 0.5 - bend + 4.6}})
                .fill(colour);
            pen.curve({{top.x, top.y}, {top.x + x * 0.52, top.y + y * 0.5 - bend + 2}, {top.x + x, top.y + y}})
                .stroke(colour.lighter(0.3), 0.7);
        }
        for (double x : {-3.0, 2.4}) pen.ellipse(top.x + x, top.y + 3, 2.6, 2.6).fill(woodLight);
    });
}

void bareTree(Pen& pen) {
    groundShadow(pen, 2, -1, 14, 4);
    const Colour bark = stoneDark.mix(wood, 0.45);
    solid(pen, [&] {
        trunk(pen, 7, 26, bark);
        const std::vector<Point> branches[] = {
            {{0, -22}, {-8, -34}, {-17, -40}}, {{-8, -34}, {-9, -46}, {-14, -52}},
            {{0, -22}, {4, -40}, {1, -56}},    {{4, -38}, {12, -46}, {14, -56}},
            {{1, -26}, {11, -32}, {21, -34}},  {{-12, -37}, {-20, -36}, {-24, -31}}};
        // Branches get thinner in the order of the list, from 4.4 to 2.15, so the main ones must
        // come first. An eleventh would get a width below zero.
        double width = 4.4;
        for (const auto& branch : branches) {
            pen.curve(branch).stroke(bark, width);
            width -= 0.45;
        }
    });
    pen.ellipse(0.4, -14, 1.6, 2.6).fill(OUTLINE);
}

void bamboo(Pen& pen) {
    groundShadow(pen, 2, -1, 14, 4);
    solid(pen, [&] {
        for (int i = 0; i < 6; i++) {
            // Heights run from 44 to 60, and the outer stalks lean outwards by up to 3.
            const double x = -11 + i * 4.4, height = 44 + chance(i, 1) * 16, lean = (i - 2.5) * 1.2;
            for (int joint = 0; joint < 6; joint++) {
                // Each part stops at 0.93 of its sixth; on a stalk of 60 that leaves 0.7 free
                // before the next, which marks the joint.
                const double share = joint / 6.0, next = (joint + 0.93) / 6;
                pen.line({{x + lean * share, -height * share}, {x + lean * next, -height * next}})
                    .stroke(i % 2 ? green : greenLight.darker(0.15), 2.8);
            }
            for (double side : {-1.0, 1.0})
                pen.blob({{x + lean, -height + 4},
                          {x + lean + side * 6, -height + 1},
                          {x + lean + side * 11, -height + 6}})
                    .fill(i % 2 ? leaf : leafLight);
        }
    });
}

void giantMushroom(Pen& pen) {
    groundShadow(pen, 2, -1, 15, 4);
    solid(pen, [&] {
        pen.blob({{-6, -30}, {-5, -12}, {-8, -1}, {0, 1}, {8, -1}, {5, -12}, {6, -30}})
            .fill(Paint::across(-8, 8, {parchmentLight, parchment, parchmentDark}));
        // The dark underside reaches down to -24. The cap, drawn later, ends at about -26.5 in the
        // middle, so a strip of it stays visible.
        pen.ellipse(0, -29, 18, 5).fill(parchmentDark.darker(0.2));
    });
    solid(pen, [&] {
        pen.blob({{-25, -30}, {-20, -44}, {-6, -54}, {8, -53}, {21, -43}, {25, -30}, {12, -26.5}, {-12, -26.5}})
            .fill(Paint::round({-8, -48}, 36, {violetLight, violet, violetDark}));
    });
    for (auto [x, y, size] :
         {std::tuple{-14.0, -38.0, 3.4}, {-3.0, -47.0, 3.0}, {8.0, -38.0, 3.8}, {18.0, -34.0, 2.2}})
        pen.ellipse(x, y, size, size * 0.75).fill(parchmentLight);
}

} // namespace

// Heights must leave room for clumps that stand out of a crown. The great oak's may reach (41 +
// 22.8) * 1.35 = 86.1 above the foot, and its picture has 94 - 7 = 87. The colours in the lambdas
// are read when a tree is drawn, not while this table is being built.
const Pieces TREES = {
    {scenery::OAK, 56, 72, 5, 1, 1, [](Pen& pen) { oak(pen, 1, leaf); }},
    {scenery::GREAT_OAK, 76, 94, 7, 3, 1, [](Pen& pen) { oak(pen, 1.35, leaf.darker(0.12)); }},
    {scenery::APPLE_TREE, 50, 62, 5, 1, 1, [](Pen& pen) { oak(pen, 0.86, leaf.mix(leafLight, 0.35), red); }},
    {scenery::BIRCH, 42, 76, 4, 1, 1, birch},
    {scenery::WILLOW, 66, 72, 6, 1, 1, willow},
    {scenery::FIR, 42, 70, 5, 1, 1, [](Pen& pen) { fir(pen, 62, false); }},
    {scenery::TALL_FIR, 56, 98, 6, 1, 1, [](Pen& pen) { fir(pen, 90, false); }},
    {scenery::SNOWY_FIR, 48, 82, 5, 1, 1, [](Pen& pen) { fir(pen, 74, true); }},
    {scenery::RED_MAPLE, 56, 72, 5, 1, 1, [](Pen& pen) { oak(pen, 1, Colour(0xc8502c)); }},
    {scenery::GOLDEN_MAPLE, 56, 72, 5, 1, 1, [](Pen& pen) { oak(pen, 1, Colour(0xdd9a2e)); }},
    {scenery::CHERRY_TREE, 56, 72, 5, 1, 1, [](Pen& pen) { oak(pen, 1, Colour(0xef9cb4)); }},
    {scenery::BARE_TREE, 56, 66, 4, 1, 1, bareTree},
    {scenery::PALM, 72, 84, 4, 1, 1, [](Pen& pen) { palm(pen, 60); }},
    {scenery::SMALL_PALM, 64, 60, 4, 1, 1, [](Pen& pen) { palm(pen, 36); }},
    {scenery::BAMBOO, 66, 68, 4, 1, 1, bamboo},
    {scenery::GIANT_MUSHROOM, 56, 62, 4, 1, 1, giantMushroom},
};

} // namespace duskhold::drawing
