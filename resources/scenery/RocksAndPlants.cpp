/*
 * Paints the stones, plants, ruins and bones that stand on maps, with the middle of the foot at
 * (0, 0) and y growing downwards, so heights are negative. The painters keep no state and work
 * from back to front on the Pen they are given, so the order of statements decides what covers
 * what: usually a ground shadow, then shapes grouped by solid(), then marks on top. Shared
 * painters such as rocks, bush and blades take sizes or colours. The table at the end wraps them
 * into calls that need a Pen alone, and adds picture sizes and blocked tiles.
 */
#include "common/Blocks.h"
#include "common/Things.h"
#include "scenery/Scenery.h"

#include <tuple>

namespace duskhold::drawing {

using namespace palette;

namespace {

// A large stone with smaller ones at its sides; `cover` lies on top: moss or snow.
void rocks(Pen& pen, double size, Colour colour, Colour cover = Colour(0, 0)) {
    // The shadow lies outside scaled(), so it has to multiply its own measures by size; its y of
    // -1 stays the same for small and great stones.
    groundShadow(pen, 3 * size, -1, 20 * size, 5 * size);
    pen.scaled(0, 0, size, size, [&] {
        solid(pen, [&] { boulder(pen, 10, -3, 9, 15, colour.darker(0.12)); });
        solid(pen, [&] {
            // The outline of the whole stone. The two polygons after it reuse its corners at (-9,
            // -25), (2, -27) and (9, -19) for the lit facets, so a corner moved here must be moved
            // there too.
            pen.polygon({{-17, -1}, {-17, -13}, {-9, -25}, {2, -27}, {9, -19}, {12, -7}, {9, 0}, {-4, 1.4}})
                .fill(Paint::line({-14, -24}, {11, 0}, {colour.lighter(0.35), colour, colour.darker(0.4)}));
            pen.polygon({{-9, -25}, {2, -27}, {-1, -17}, {-12, -14}}).fill(colour.lighter(0.5));
            pen.polygon({{2, -27}, {9, -19}, {6, -8}, {-1, -17}}).fill(colour.lighter(0.08));
            // An alpha of zero means no cover, which is the default. The blob rises to -28.4,
            // above the stone's own top at -27, so at size 1.05 it reaches 29.8 over the foot; the
            // pictures of the mossy and snowy rocks leave 33 there (38 less the 5 below).
            if (cover.a > 0)
                pen.blob({{-14, -18}, {-8, -26}, {2, -28.4}, {9, -20}, {5, -18}, {1, -21}, {-4, -17}, {-8, -19.6}})
                    .fill(cover);
        });
        solid(pen, [&] { boulder(pen, -14, 1, 6, 8, colour.lighter(0.06)); });
    });
}

void crystals(Pen& pen, Colour colour) {
    groundShadow(pen, 2, -1, 18, 4);
    pen.glowing(colour.lighter(0.3).alpha(0.45), 4, [&] {
        // The first row fixes the tuple's type for the rows under it, so its numbers must be
        // doubles: with 6 in place of 6.0, half would be an int and the 4.4 below would be cut to
        // 4.
        for (auto [x, foot, half, height, lean] : {std::tuple{3.0, -3.0, 6.0, 40.0, 4.0},
                                                   {-9.0, -1.0, 5.0, 26.0, -16.0},
                                                   {12.0, -1.0, 4.4, 22.0, 18.0},
                                                   {-1.0, 1.0, 4.0, 15.0, -5.0}})
            pen.turned(x, foot, lean, [&, x = x, foot = foot, half = half, height = height] {
                // Crystal and highlight are drawn upright and leaned together by turned(), so the
                // highlight needs no angle of its own and still ends at the tip, foot - height.
                solid(pen, [&] { crystal(pen, x, foot, half, height, colour); });
                pen.line({{x - half * 0.2, foot - 1}, {x - half * 0.2, foot - height * 0.62}, {x, foot - height}})
                    .stroke(white.alpha(0.6), 0.8);
            });
    });
}

void greatStump(Pen& pen) {
    groundShadow(pen, 2, -1, 19, 5);
    solid(pen, [&] {
        pen.polygon({{-12, -17},
                     {12, -17},
                     {13, -6},
                     {19, 0},
                     {9, -1.4},
                     {4, 1.6},
                     {-3, -1},
                     {-10, 1.4},
                     {-11, -2},
                     {-19, -1},
                     {-13, -6}})
            .fill(Paint::across(-14, 14, {woodLight, wood, woodDark}));
        pen.ellipse(0, -17, 12, 5).fill(sand);
    });
    // The factor 0.42 keeps the rings as flat as the cut top, which is 12 by 5.
    for (double ring : {8.4, 5.0, 2.0}) pen.ellipse(0, -17, ring, ring * 0.42).stroke(woodLight, 0.9);
    // The wider dark stroke goes first and leaves a rim of 0.65 on both sides of the narrower one.
    // The steel head comes later and hides the lower end of this handle at (6, -19).
    pen.line({{6, -19}, {14, -31}}).stroke(OUTLINE, 3.2).stroke(woodEdge, 1.9);
    solid(pen, [&] { pen.polygon({{1, -21}, {5, -24}, {11, -19}, {7, -14}, {3, -15}}).fill(steel); });
}

void fallenTree(Pen& pen) {
    groundShadow(pen, 2, -1, 33, 5);
    solid(pen, [&] {
        // The stub of a branch starts inside the log and is drawn before it, so the log hides
        // where it begins.
        pen.line({{8, -12}, {15, -25}}).stroke(wood, 4);
        pen.roundBox(-32, -15, 60, 15, 7).fill(Paint::down(-15, 0, {woodLight.lighter(0.1), wood, woodDark}));
        // The cut end is exactly as high as the log, 7.5 to either side of -7.5; the rings below
        // shrink both radii by the same share to keep its shape.
        pen.ellipse(27, -7.5, 5.4, 7.5).fill(sand);
    });
    for (double ring : {0.7, 0.35}) pen.ellipse(27, -7.5, 5.4 * ring, 7.5 * ring).stroke(woodLight, 0.8);
    solid(pen, [&] {
        pen.blob({{-27, -13}, {-18, -17}, {-6, -15.6}, {-2, -12}, {-9, -10}, {-14, -12}, {-20, -9}}).fill(leaf);
    });
    for (double x : {-22.0, -12.0})
        solid(pen, [&] {
            // The angles from 180 to 360 give the upper half of a disc, here a cap. The stem runs
            // from -16 down to -13, so it ends inside the log, whose top is at -15.
            pen.pie(x, -16, 3, 180, 360).fill(orange), pen.box(x - 0.9, -16, 1.8, 3).fill(parchmentLight);
        });
}

void bush(Pen& pen, Colour colour, Colour fruit) {
    groundShadow(pen, 2, -1, 15, 4);
    solid(pen, [&] {
        leaves(pen, -5, -7, 9, colour.darker(0.08)), leaves(pen, 6, -7, 8.4, colour),
            leaves(pen, 0, -12, 9, colour.lighter(0.05));
    });
    // Clear fruit has to be skipped and not just filled with nothing, as the stroke would still
    // leave seven empty outlines on the leaves.
    if (fruit.a > 0)
        for (auto [x, y] : {Point{-9, -8}, Point{-4, -15}, Point{-2, -6}, Point{4, -11}, Point{9, -6},
                            Point{6, -17}, Point{-8, -14}})
            pen.ellipse(x, y, 1.9, 1.9).fill(fruit).stroke(OUTLINE, 0.5);
}

void fern(Pen& pen) {
    groundShadow(pen, 1, -1, 12, 3);
    solid(pen, [&] {
        // The outermost fronds come first and the upright one last, so the inner ones lie over the
        // outer ones.
        for (int degrees : {-78, 78, -52, 52, -26, 26, 0})
            pen.turned(0, -2, degrees, [&] {
                // The remainder is 0 for 0 and for 52 to either side, which get the lighter green;
                // 26 and 78 leave 26 and stay plain, so neighbours differ.
                const Colour green = degrees % 52 ? leaf : leaf.mix(leafLight, 0.5);
                pen.blob({{0, -1}, {-3, -8}, {0, -17}, {3, -8}}).fill(green);
                pen.line({{0, -2}, {0, -14}}).stroke(green.darker(0.4), 0.8);
            });
    });
}

// Blades grow from the line y = 0. The sums take chance() as a share from 0 to 1: x then lies
// within spread to either side, and the tip at 60 to 100 percent of height, so -16.8 to -28 for a
// height of 28. Blades lean outwards by 0.3 of x, give or take 2. As count is also passed to
// chance(), changing it changes the input for each blade and not just their number.
void blades(Pen& pen, int count, double spread, double height, Colour colour) {
    for (int i = 0; i < count; i++) {
        const double x = (chance(i, 1, count) * 2 - 1) * spread, top = -height * (0.6 + 0.4 * chance(i, 2, count)),
                     lean = x * 0.3 + (chance(i, 3, count) - 0.5) * 4;
        pen.curve({{x, 0}, {x + lean * 0.3, top * 0.6}, {x + lean, top}})
            .stroke(colour.darker(0.4), 2)
            .stroke(i % 2 ? colour : colour.lighter(0.3), 1.1);
    }
}

void rushes(Pen& pen) {
    blades(pen, 15, 12, 28, leaf);
    for (auto [x, y] : {Point{-8, -27}, Point{-1, -32}, Point{6, -28}, Point{11, -23}}) {
        // The stem ends at y + 4, inside the head that is drawn over it from y to y + 7.4, so no
        // gap shows between them.
        pen.line({{x * 0.8, 0}, {x, y + 4}}).stroke(leafDark, 1.1);
        pen.roundBox(x - 1.5, y, 3, 7.4, 1.5).fill(wood).stroke(OUTLINE, 0.6);
    }
}

void tallCactus(Pen& pen) {
    groundShadow(pen, 2, -1, 12, 3.4);
    const Colour skin = green.mix(grassDark, 0.3);
    solid(pen, [&] {
        // Both arms start on the middle line and are drawn before the trunk, which covers their
        // inner ends.
        pen.curve({{0, -16}, {-13, -17}, {-14, -30}}).stroke(skin, 6.4);
        pen.curve({{0, -22}, {12, -23}, {13, -37}}).stroke(skin.darker(0.1), 6);
        pen.roundBox(-5, -46, 10, 47, 5).fill(Paint::across(-5, 5, {skin.lighter(0.25), skin, skin.darker(0.3)}));
    });
    // Each column gets eight dashes, from -42 to -7; the next would start at -2, which the bound
    // leaves out.
    for (double x : {-2.0, 1.6})
        for (double y = -42; y < -2; y += 5) pen.line({{x, y}, {x, y + 1.8}}).stroke(greenLight, 0.9);
    pen.star(0, -46, 4, 2, 6).fill(redLight).stroke(redDark, 0.6);
}

void greatBones(Pen& pen) {
    groundShadow(pen, 2, -1, 27, 5);
    const Colour bone = parchmentLight.darker(0.06);
    solid(pen, [&] {
        for (double rib = 0; rib < 4; rib++) {
            // Ribs stand 9 apart, from -4 to 23, and become lower and thinner to the right: the
            // tops go from -25 to -16 and the strokes from 3 to 2.4. The backbone is drawn over
            // them afterwards.
            const double x = -4 + rib * 9;
            pen.curve({{x, 0}, {x - 6, -14 + rib * 1.6}, {x + 2, -25 + rib * 3}}).stroke(bone, 3 - rib * 0.2);
        }
        pen.curve({{-6, -22}, {10, -26}, {30, -12}}).stroke(bone.darker(0.12), 3.4);
    });
    solid(pen, [&] {
        pen.blob({{-28, -8}, {-25, -17}, {-16, -19}, {-8, -14}, {-9, -6}, {-16, -3}, {-26, -2}}).fill(bone);
        pen.polygon({{-14, -18}, {-6, -27}, {-9, -15}}).fill(bone.darker(0.15));
    });
    pen.ellipse(-17, -11.6, 2.6, 2.8).fill(OUTLINE);
    for (double x : {-26.0, -23.0, -20.0}) pen.line({{x, -3}, {x + 0.6, -5.4}}).stroke(OUTLINE, 0.8);
}

void tombstones(Pen& pen) {
    // The stone further back, with its foot at -5, comes first, so that the nearer one may overlap
    // it.
    for (auto [x, foot, height, lean] : {std::tuple{-11.0, -5.0, 18.0, -5.0}, {10.0, 0.0, 24.0, 3.0}}) {
        groundShadow(pen, x + 2, foot - 0.6, 10, 3);
        // Lambdas in C++17 can't capture structured bindings, hence the copies under the same
        // names.
        pen.turned(x, foot, lean, [&, x = x, foot = foot, height = height] {
            solid(pen, [&] {
                const Paint face = Paint::line({x - 7, -height}, {x + 7, foot}, {stoneLight, stone, stoneDark});
                pen.roundBox(x - 7, foot - height, 14, height, 7).fill(face);
                // A radius of 7 on a width of 14 rounds the top to a half circle but rounds the
                // foot as well; this box fills the lower corners again. It must stay at least 7
                // high and use the same paint, or the seam shows.
                pen.box(x - 7, foot - 8, 14, 8).fill(face);
            });
            pen.line({{x, foot - height + 5}, {x, foot - height + 13}}).stroke(stoneDeep, 1.5);
            pen.line({{x - 2.8, foot - height + 7.6}, {x + 2.8, foot - height + 7.6}}).stroke(stoneDeep, 1.5);
        });
    }
    // Drawn last, so the grass grows in front of both stones.
    blades(pen, 7, 14, 6, grass);
}

void obelisk(Pen& pen) {
    groundShadow(pen, 3, -1, 15, 4);
    solid(pen, [&] {
        pen.box(-12, -7, 24, 7).fill(stone);
        pen.polygon({{-9, -7}, {-6, -58}, {0, -67}, {6, -58}, {9, -7}})
            .fill(Paint::across(-9, 9, {stoneLight, stoneDark}));
        // The shaded side: it runs from the tip down to (2, -7) and so forms the ridge. The
        // glowing signs below keep to x of -1 and less, on the lit side.
        pen.polygon({{0, -67}, {6, -58}, {9, -7}, {2, -7}}).fill(stoneDark.darker(0.1));
    });
    pen.glowing(blueLight.alpha(0.7), 2, [&] {
        for (double y : {-50.0, -39.0, -28.0, -17.0})
            pen.line({{-4.4, y}, {-1, y + 3}, {-4, y + 6}}).stroke(waterLight, 1.2);
    });
}

void pillarRuin(Pen& pen) {
    groundShadow(pen, 3, -1, 20, 4);
    solid(pen, [&] {
        pen.box(-15, -5, 20, 5).fill(stone);
        pen.polygon({{-12, -5}, {-12, -38}, {-6, -42}, {-2, -36}, {2, -39}, {2, -5}})
            .fill(Paint::across(-12, 2, {stoneLight, stone, stoneDark}));
    });
    // The grooves start at -34, just under the deepest notch of the broken top at -36, so they
    // can't stick out into the air.
    for (double x : {-8.6, -5.0, -1.4}) pen.line({{x, -34}, {x, -6}}).stroke(stoneDark, 0.9);
    solid(pen, [&] {
        pen.roundBox(6, -9, 15, 9, 4).fill(Paint::down(-9, 0, {stoneLight, stoneDark})),
            pen.ellipse(20, -4.5, 2.8, 4.5).fill(stoneLight);
    });
}

// A face of an old god, overgrown.
void idol(Pen& pen) {
    groundShadow(pen, 3, -1, 20, 5);
    solid(pen, [&] {
        pen.blob({{-16, 0}, {-17, -30}, {-12, -46}, {0, -50}, {12, -46}, {17, -30}, {16, 0}})
            .fill(Paint::line({-14, -44}, {16, 0}, {stoneLight, stone, stoneDark}));
        pen.polygon({{-3.4, -31}, {3.4, -31}, {6, -17}, {-6, -17}}).fill(stoneLight);
    });
    // This brow is drawn after the nose and covers its upper edge, so the two join without a line
    // between them.
    pen.box(-14, -35, 28, 4.4).fill(stoneDark);
    for (double x : {-9.0, 9.0}) {
        pen.ellipse(x, -27.6, 4, 3).fill(OUTLINE);
        pen.ellipse(x, -27.6, 1.5, 1.5).fill(orange);
    }
    pen.roundBox(-9, -12, 18, 5.4, 2.4).fill(OUTLINE);
    for (double x : {-5.4, 0.0, 5.4}) pen.box(x - 1.8, -12, 3.2, 2.4).fill(stoneLight);
    solid(pen, [&] { leaves(pen, -12, -45, 5, leaf), leaves(pen, 14, -6, 5, leaf); });
}

void tallGrass(Pen& pen) { blades(pen, 17, 15, 15, grass); }

void meadowFlowers(Pen& pen, Colour one, Colour other) {
    blades(pen, 11, 14, 8, grass);
    // Flowers 0, 3 and 6 take the second colour and the other five the first. Neither colour goes
    // into chance(), so white and red flowers are placed from the same numbers.
    for (int i = 0; i < 8; i++) flower(pen, -13 + i * 3.7, -5 - chance(i, 7) * 7, i % 3 ? one : other);
}

void toadstools(Pen& pen) {
    groundShadow(pen, 1, -1, 13, 3);
    for (auto [x, y, size, colour] : {std::tuple{-7.0, -1.0, 1.3, red},
                                      {5.0, 0.0, 1.6, red},
                                      {-0.6, 1.0, 0.8, orange},
                                      {12.0, -2.0, 0.8, orange}})
        solid(pen, [&, x = x, y = y, size = size, colour = colour] {
            pen.roundBox(x - 1.5 * size, y - 7 * size, 3 * size, 7 * size, 1).fill(parchmentLight);
            // The cap's centre is at 6 times size and the stem reaches up to 7, so the cap, drawn
            // second, hides the stem's end. At size 1.6 the cap's top is 17.6 above the foot.
            pen.pie(x, y - 6 * size, 5 * size, 180, 360).fill(colour);
            pen.ellipse(x - 1.8 * size, y - 8.2 * size, size, size * 0.8).fill(white);
        });
}

void pebbles(Pen& pen) {
    for (auto [x, y, size] : {std::tuple{-11.0, -3.0, 3.0}, {-3.0, 0.0, 4.2}, {6.0, -4.0, 2.6}, {11.0, 0.0, 3.2}})
        solid(pen, [&, x = x, y = y, size = size] { boulder(pen, x, y, size, size * 1.3, stone); });
}

void waterLilies(Pen& pen) {
    // Each pad is a disc pressed flat around its own middle: a radius of 7 is 3.85 from top to
    // middle. The pie from 20 to 340 degrees leaves a notch on the right. The blossoms come after
    // this loop, so they aren't flattened and lie over the pads.
    for (auto [x, y, size] : {std::tuple{-11.0, -9.0, 7.0},
                              {7.0, -11.0, 6.0},
                              {1.0, -3.0, 7.6},
                              {-12.0, -1.0, 4.0},
                              {14.0, -3.0, 4.4}})
        pen.scaled(x, y, 1, 0.55, [&, x = x, y = y, size = size] {
            pen.pie(x, y, size, 20, 340).fill(leaf).stroke(leafDark, 1);
        });
    for (auto [x, y] : {Point{-9, -11}, Point{3, -6}}) {
        pen.star(x, y, 4.6, 2.2, 7).fill(0xffb8cc).stroke(redDark.alpha(0.6), 0.5);
        pen.ellipse(x, y, 1.4, 1.2).fill(yellow);
    }
}

// Passed as fruit where a bush has none; bush tests the alpha.
constexpr Colour NOTHING = Colour(0, 0);

} // namespace

// The numbers follow the order of Piece: width, height, part below the foot, blocked columns and
// rows. They are set by hand, so a painter that grows needs new ones: the great boulder's top is
// at 27 * 1.5 = 40.5, and its picture has 52 - 7 = 45 above the foot. A const at namespace scope
// would be local to this file; the extern declaration in Scenery.h is what lets others use it.
const Pieces ROCKS_AND_PLANTS = {
    {scenery::GREAT_BOULDER, 68, 52, 7, 2, 1, [](Pen& pen) { rocks(pen, 1.5, stone); }},
    {scenery::ROCKS, 48, 36, 5, 1, 1, [](Pen& pen) { rocks(pen, 1, stone); }},
    {scenery::MOSSY_ROCK, 48, 38, 5, 1, 1, [](Pen& pen) { rocks(pen, 1.05, stone.mix(stoneDark, 0.3), leaf); }},
    {scenery::RED_ROCK, 56, 44, 6, 2, 1, [](Pen& pen) { rocks(pen, 1.25, 0xc07a50); }},
    {scenery::SNOWY_ROCK, 48, 38, 5, 1, 1,
     [](Pen& pen) { rocks(pen, 1.05, stone.mix(snowDark, 0.3), snowLight); }},
    {scenery::VIOLET_CRYSTALS, 52, 54, 6, 1, 1, [](Pen& pen) { crystals(pen, violet); }},
    {scenery::BLUE_CRYSTALS, 52, 54, 6, 1, 1, [](Pen& pen) { crystals(pen, blue); }},
    {scenery::GREAT_STUMP, 46, 40, 6, 1, 1, greatStump},
    {scenery::FALLEN_TREE, 74, 34, 6, 3, 1, fallenTree},
    {scenery::BERRY_BUSH, 38, 32, 5, 1, 1, [](Pen& pen) { bush(pen, leaf, blue); }},
    {scenery::ROSE_BUSH, 38, 32, 5, 1, 1, [](Pen& pen) { bush(pen, leaf.darker(0.1), redLight); }},
    {scenery::FERN, 34, 24, 4, 0, 0, fern},
    {scenery::RUSHES, 34, 40, 3, 0, 0, rushes},
    {scenery::TALL_CACTUS, 40, 58, 4, 1, 1, tallCactus},
    {scenery::GREAT_BONES, 68, 38, 6, 2, 1, greatBones},
    {scenery::TOMBSTONES, 44, 36, 6, 1, 1, tombstones},
    {scenery::OBELISK, 38, 74, 5, 1, 1, obelisk},
    {scenery::PILLAR_RUIN, 50, 50, 5, 1, 1, pillarRuin},
    {scenery::IDOL, 48, 60, 6, 1, 1, idol},
    {scenery::TALL_GRASS, 40, 22, 3, 0, 0, tallGrass},
    {scenery::WHITE_FLOWERS, 36, 22, 3, 0, 0, [](Pen& pen) { meadowFlowers(pen, white, violetLight); }},
    {scenery::RED_FLOWERS, 36, 22, 3, 0, 0, [](Pen& pen) { meadowFlowers(pen, redLight, yellowLight); }},
    {scenery::TOADSTOOLS, 38, 26, 4, 0, 0, toadstools},
    {scenery::BUSH, 38, 32, 5, 1, 1, [](Pen& pen) { bush(pen, leaf, NOTHING); }},
    {scenery::PEBBLES, 36, 18, 4, 0, 0, pebbles},
    {scenery::WATER_LILIES, 44, 26, 6, 0, 0, waterLilies},
};

} // namespace duskhold::drawing
