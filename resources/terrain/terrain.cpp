/*
 * Turns each tile number of each set into a picture and registers it with the sheets that are
 * written at the end. A number is looked up in the set's list of groups, which gives a kind and a
 * number within that kind; the drawing switch then combines these with the colours of the set's
 * land and calls the painters for ground, water, cliffs and props. The same path serves the full
 * tiles, their 3 pixel versions for the small map and the second phase of the water. Waterfalls
 * get extra strips with four frames each. The tables at the top depend on each other: counts,
 * groups, lists of things and ranges of moving tiles have to be changed together.
 */
#include "common/Blocks.h"
#include "common/Section.h"
#include "common/Sheet.h"
#include "terrain/Ground.h"
#include "terrain/Props.h"

#include <numeric>

// Draws the tiles of the maps, seventeen sets of them, each for another kind of land.
//
// Numbers begin at 1. In the sets 0 to 8 they mean the same: 1 to 3 ground, 4 to 16 a path, 17 pavement, 18 to 30
// water, 31 to 43 higher ground, and from 44 on things that stand in the way. What the later sets hold stands in
// their rows below; there the client knows by itself which numbers are in the way and which ones move.
using namespace duskhold::drawing;
using namespace duskhold::drawing::palette;

namespace {

constexpr int SETS = 17;
// How many tiles each set has. This must fit the groups and THINGS_OF: the common groups before
// the things take 43, so set 0 with 72 uses 29 things, and set 5 with 43 has none. A count that
// asks for more things than are listed makes drawTile throw.
constexpr int COUNTS[SETS] = {72, 60, 57, 64, 47, 43, 66, 61, 52, 51, 61, 62, 67, 69, 59, 99, 99};
// These follow from COMMON and count from 1: 3 + 13 + 1 tiles precede the water, so it begins at
// 18, and its 13 pieces end before 31. Changing COMMON means changing them too.
constexpr int WATER_FROM = 18, BLOCKED_FROM = 31, COMMON_SETS = 9;

using enum Material::Kind;
// After the kind come the light, base and dark colours, in that order. surface mixes from base
// towards one of the others, and darkens dark further for the gaps between stones or boards, so
// swapped colours would turn the relief inside out.
constexpr Material GRASS{SOFT, 0x8fc653, 0x7ab648, 0x649f3e}, MEADOW{SOFT, 0xa8d65c, 0x92c84e, 0x78b044},
    WOODLAND{SOFT, 0x5f9c46, 0x4d8a3e, 0x3c7236}, BOG{SOFT, 0x8a9a4c, 0x72843f, 0x5a6c38},
    AUTUMN{SOFT, 0xd8b052, 0xc49a44, 0xa87a38}, EARTH{SOFT, 0xd9b47c, 0xc79c62, 0xa97e4c},
    MUD{SOFT, 0x8f7050, 0x7a5c42, 0x604834}, SAND{RIPPLED, 0xf6e2a8, 0xead094, 0xd4b276},
    SNOW{SOFT, 0xffffff, 0xeaf2fa, 0xcfdff0}, ICE{ROCK, 0xe4f8ff, 0xbfe4f6, 0x8cc2e2},
    GRAVEL{ROCK, 0xa49a92, 0x8e847e, 0x6c645f}, CAVE{ROCK, 0x8f838c, 0x7a6f7b, 0x5f5564},
    EMBERS{ROCK, 0x8a5a4c, 0x6c4440, 0x4a2c30}, COBBLES_GREY{COBBLES, 0xc4beb4, 0xb0a9a1, 0x928b88},
    COBBLES_WARM{COBBLES, 0xdcc090, 0xcaac7c, 0xa88a60}, SLABS_GREY{SLABS, 0xbcb8b8, 0xa8a4a7, 0x8c8892},
    SLABS_WARM{SLABS, 0xe0cc9c, 0xccb482, 0xa48c60}, SLABS_DARK{SLABS, 0x9690a6, 0x7f788e, 0x625b70},
    BOARDS{PLANKS, 0xb88250, 0x9a683c, 0x70482a}, CARPET{SOFT, 0xc04a3c, 0xa83a34, 0x842a2c},
    MOSS{SOFT, 0x84a456, 0x6c8c4a, 0x54703c}, CLIFF{ROCK, 0xb89a78, 0x9c7e60, 0x6e563f},
    CLIFF_GREY{ROCK, 0x9a94a0, 0x7e7886, 0x57525f}, CLIFF_RED{ROCK, 0xd08a5c, 0xb46c46, 0x844a32},
    BRICKS{SLABS, 0xc2b49c, 0xa69880, 0x766a5a}, BRICKS_DARK{SLABS, 0x76708a, 0x5c566e, 0x403c50},
    HEDGE{SOFT, 0x5aa040, 0x448836, 0x30682e}, DARKNESS{SOFT, 0x2e2636, 0x261f2e, 0x1e1826};

// The order is foam, shallow, deep: foam lines the shore, and the water goes from shallow to deep
// towards the middle of an area.
constexpr Liquid LAKE{0xe8fafc, 0x62c0dc, 0x3a92c4}, BROWN{0xd8e0a0, 0x8a9c58, 0x5c7444},
    LAVA{0xfff0a0, 0xffa43c, 0xe0502c}, SEA{0xffffff, 0x54c8d4, 0x2c88c0}, COLD{0xffffff, 0x9cd4ec, 0x5c9ccc},
    DEEP{0xa8d8ec, 0x3a6c9c, 0x264a78};

// The part each material plays in a set. ground lies under or around everything else, bank colours
// the shore, and top and wall make the cliffs; wall is also what a waterfall runs down.
struct Land {
    Material ground, path, paved, bank, top, wall;
    Liquid liquid;
};
// The row is the set's number, so the order of rows must not change.
constexpr Land LANDS[SETS] = {
    {GRASS, EARTH, COBBLES_GREY, EARTH, GRASS, CLIFF, LAKE},                // 0 village
    {MEADOW, EARTH, COBBLES_WARM, EARTH, MEADOW, CLIFF, LAKE},              // 1 meadow
    {GRAVEL, EARTH, BOARDS, GRAVEL, CLIFF_GREY, CLIFF_GREY, LAKE},          // 2 mine
    {WOODLAND, MUD, COBBLES_GREY, MUD, HEDGE, CLIFF, DEEP},                 // 3 forest
    {CAVE, EMBERS, SLABS_DARK, EMBERS, DARKNESS, CLIFF_GREY, LAVA},         // 4 fire cave
    {BOG, MUD, BOARDS, MUD, WOODLAND, CLIFF, BROWN},                        // 5 swamp
    {SAND, CLIFF_RED, SLABS_WARM, SAND, SAND, CLIFF_RED, SEA},              // 6 desert
    {SLABS_GREY, COBBLES_WARM, SLABS_WARM, BRICKS, BRICKS, BRICKS, LAKE},   // 7 city
    {SNOW, GRAVEL, ICE, SNOW, SNOW, CLIFF_GREY, COLD},                      // 8 snow
    {GRASS, SAND, BOARDS, EARTH, WOODLAND, CLIFF, LAKE},                    // 9 river valley
    {SAND, EARTH, BOARDS, SAND, GRASS, CLIFF_RED, SEA},                     // 10 coast
    {MEADOW, GRAVEL, BOARDS, GRAVEL, MEADOW, CLIFF_GREY, LAKE},             // 11 highland
    {SNOW, ICE, BOARDS, ICE, ICE, ICE, COLD},                               // 12 glacier
    {SLABS_DARK, CARPET, BOARDS, BRICKS_DARK, DARKNESS, BRICKS_DARK, DEEP}, // 13 dungeon
    {SAND, EARTH, SLABS_WARM, BRICKS, BRICKS, BRICKS, LAKE},                // 14 arena
    {COBBLES_GREY, SLABS_WARM, BOARDS, BRICKS, BRICKS, BRICKS, LAKE},       // 15 fortress
    {AUTUMN, EARTH, COBBLES_WARM, EARTH, AUTUMN, CLIFF, LAKE},              // 16 autumn
};

// The colour of the upright middle blade in each tuft that litter draws, by set.
constexpr Colour STALKS[SETS] = {leafDark, leafDark,  stoneDark, leafDark,  stoneDeep, greenDark,
                                 sandDark, stoneDark, snowDark,  leafDark,  sandDark,  leafDark,
                                 snowDark, stoneDeep, sandDark,  stoneDark, orangeDark};

// Something small that keeps a wide ground from looking the same everywhere.
void litter(Pen& pen, int set, int variant) {
    // The ground must already be painted; this only adds to it.
    const Material& ground = LANDS[set].ground;
    // The sets whose ground is some kind of grass, listed by hand; a new grassy set has to be
    // added here, or it gets pebbles instead of tufts.
    const bool isGreen = set <= 1 || set == 3 || set == 5 || set == 9 || set == 11 || set == 16;
    // Variant 0 stays empty, 1 gets two things and 2 gets three.
    for (int i = 0; i < variant + 1 && variant > 0; i++) {
        // The middle stays within 4 to 20 across and 6 to 20 down, so nothing drawn around it is
        // cut by the tile's side. The chances depend only on i and the variant, so the full and
        // the small picture of a tile agree.
        const double x = 4 + chance(i, variant, 50) * 16, y = 6 + chance(i, variant, 51) * 14;
        // On grass the first thing of variant 2 is a flower, and its other two are tufts.
        if (variant == 2 && i == 0 && isGreen) {
            for (Point p : {Point{0, -1.3}, Point{-1.3, 0}, Point{1.3, 0}, Point{0, 1.3}})
                pen.ellipse(x + p.x, y + p.y, 1.1, 1.1).fill(set == 16 ? red : white);
            pen.ellipse(x, y, 0.9, 0.9).fill(yellow);
        } else if (isGreen) {
            // Three blades spread from nearly one foot, as the foot moves by only 0.4 of the lean.
            // A lean of 0 counts as false and picks the stalk colour for the middle blade.
            for (double lean : {-1.6, 0.0, 1.6})
                pen.line({{x + lean * 0.4, y}, {x + lean, y - 3.2}})
                    .stroke(lean ? ground.dark : STALKS[set].alpha(0.7), 0.9);
        } else if (ground.kind == SOFT || ground.kind == RIPPLED || ground.kind == ROCK) {
            // A pebble: a dark body with a lighter, smaller spot up and to the left, and each next
            // one narrower than the last. Cobbles, slabs and planks get none, so the ground tiles
            // of such a set look alike.
            pen.ellipse(x, y, 1.8 - i * 0.3, 1.2).fill(ground.dark.darker(0.15));
            pen.ellipse(x - 0.3, y - 0.3, 1.2 - i * 0.2, 0.7).fill(ground.light);
        }
    }
}

// One after another, groups of tiles make a set.
struct Group {
    // A kind added here also needs its case in drawTile.
    enum Kind {
        GROUND,
        PATH,
        SECOND_PATH,
        THIRD_PATH,
        PAVED,
        BRIDGE,
        WATER,
        POND,
        FALL,
        CLIFFS,
        WALLS,
        HEDGES,
        PALISADE,
        THINGS
    } kind;
    int count;
    // Lets a group begin in the middle of its kind: {WATER, 5, 8} stands for the pieces 8 to 12,
    // and {FALL, 2, 5} for the falls 5 and 6.
    int first = 0; // the piece, kind of fall or thing that the group begins with
};
using Groups = std::vector<Group>;
using enum Group::Kind;

// The 99 leaves the things open at the end; how many there really are is decided by COUNTS.
const Groups COMMON = {{GROUND, 3}, {PATH, 13}, {PAVED, 1}, {WATER, 13}, {CLIFFS, 13}, {THINGS, 99}};
// Indexed by the set minus COMMON_SETS, so the first list belongs to set 9. Order and counts fix
// the tile numbers, and FIRST_MOVING and LAST_MOVING below rely on them. In set 9 the falls split
// the water: pieces 0 to 7 come before them and 8 to 12 after.
const Groups LATER[SETS - COMMON_SETS] = {
    {{GROUND, 3},
     {PATH, 13},
     {PAVED, 1},
     {BRIDGE, 1},
     {WATER, 8},
     {FALL, 5},
     {WATER, 5, 8},
     {CLIFFS, 13},
     {THINGS, 99}},
    {{GROUND, 2}, {BRIDGE, 1}, {POND, 1}, {WATER, 13}, {FALL, 2, 5}, {POND, 6, 1}, {CLIFFS, 13}, {THINGS, 99}},
    {{GROUND, 3},
     {PATH, 13},
     {PAVED, 1},
     {BRIDGE, 2},
     {POND, 1},
     {WATER, 13},
     {POND, 4, 1},
     {FALL, 2, 7},
     {CLIFFS, 13},
     {THINGS, 99}},
    {{GROUND, 3},
     {PATH, 13},
     {SECOND_PATH, 13},
     {PAVED, 2},
     {BRIDGE, 2},
     {POND, 1},
     {WATER, 13},
     {CLIFFS, 13},
     {THINGS, 99}},
    {{GROUND, 3},
     {PATH, 13},
     {SECOND_PATH, 13},
     {THIRD_PATH, 13},
     {PAVED, 2},
     {BRIDGE, 2},
     {CLIFFS, 13},
     {THINGS, 99}},
    {{GROUND, 3}, {PATH, 13}, {SECOND_PATH, 9}, {WATER, 13}, {CLIFFS, 13}, {THINGS, 99}},
    {{GROUND, 3},
     {PAVED, 3},
     {BRIDGE, 2},
     {WATER, 13},
     {CLIFFS, 13},
     {WALLS, 13},
     {HEDGES, 13},
     {PALISADE, 13},
     {THINGS, 99}},
    {{GROUND, 3},
     {PATH, 13},
     {SECOND_PATH, 13},
     {THIRD_PATH, 9},
     {PAVED, 1},
     {BRIDGE, 2},
     {WATER, 13},
     {CLIFFS, 13},
     {HEDGES, 13},
     {THINGS, 99}},
};

// The things of each land, the most useful first; what a set has room for is taken.
const std::vector<Prop> THINGS_OF[SETS] = {
    {FENCE,
     FENCE_DOWN,
     FENCE_TOP_LEFT,
     FENCE_TOP_RIGHT,
     FENCE_BOTTOM_LEFT,
     FENCE_BOTTOM_RIGHT,
     BOULDER,
     BUSH,
     STUMP,
     CRATE,
     BARREL,
     FLOWERS,
     HAY,
     LOG,
     SIGN,
     POTS,
     WELL,
     LANTERN,
     CORN,
     CABBAGE,
     MUSHROOMS,
     REEDS,
     ANVIL,
     TABLE,
     CHEST,
     BOOKS,
     GRAVE,
     PILLAR,
     BRAZIER},
    {FENCE, FENCE_DOWN, FENCE_TOP_LEFT, FENCE_TOP_RIGHT, FENCE_BOTTOM_LEFT, FENCE_BOTTOM_RIGHT, BOULDER, BUSH,
     STUMP, FLOWERS, HAY, LOG, SIGN, CORN, CABBAGE, MUSHROOMS, REEDS},
    {BOULDER, CRATE, BARREL, SPIKES, CRYSTALS, LANTERN, LOG, SIGN, BRAZIER, BONES, ANVIL, CHEST, FENCE,
     FENCE_DOWN},
    {BUSH,
     BOULDER,
     STUMP,
     LOG,
     MUSHROOMS,
     REEDS,
     FENCE,
     FENCE_DOWN,
     FENCE_TOP_LEFT,
     FENCE_TOP_RIGHT,
     FENCE_BOTTOM_LEFT,
     FENCE_BOTTOM_RIGHT,
     SIGN,
     FLOWERS,
     GRAVE,
     BONES,
     CRATE,
     BARREL,
     LANTERN,
     HAY,
     CHEST},
    {SPIKES, CRYSTALS, BONES, BRAZIER},
    {},
    {CACTUS,
     BOULDER,
     BONES,
     POTS,
     FENCE,
     FENCE_DOWN,
     FENCE_TOP_LEFT,
     FENCE_TOP_RIGHT,
     FENCE_BOTTOM_LEFT,
     FENCE_BOTTOM_RIGHT,
     CRATE,
     BARREL,
     SIGN,
     WELL,
     PILLAR,
     BRAZIER,
     SPIKES,
     LANTERN,
     TABLE,
     CHEST,
     GRAVE,
     LOG,
     STUMP},
    {LANTERN, BARREL, CRATE, FLOWERS, BUSH, POTS, WELL, PILLAR, SIGN, TABLE, BOOKS, ANVIL, BRAZIER, CHEST, FENCE,
     FENCE_DOWN, HAY, BOULDER},
    {BOULDER, SNOWMAN, STUMP, SPIKES, FENCE, FENCE_DOWN, CRATE, BARREL, LANTERN},
    {BOULDER, BUSH},
    {BOULDER,
     BARREL,
     CRATE,
     POTS,
     SIGN,
     CACTUS,
     BUSH,
     LOG,
     CHEST,
     LANTERN,
     REEDS,
     FENCE,
     FENCE_DOWN,
     FENCE_TOP_LEFT,
     FENCE_TOP_RIGHT,
     FENCE_BOTTOM_LEFT,
     FENCE_BOTTOM_RIGHT,
     STUMP,
     TABLE,
     BONES,
     WELL,
     FLOWERS,
     BRAZIER},
    {BOULDER, BUSH, STUMP, FENCE, FENCE_DOWN, LOG, SIGN, FLOWERS, REEDS, SPIKES},
    {BOULDER, SPIKES, CRYSTALS, SNOWMAN, BRAZIER, LANTERN, STUMP},
    {PILLAR, BRAZIER, CHEST, BARREL, CRATE, BONES, GRAVE, BOOKS, TABLE, CRYSTALS, POTS, SPIKES},
    {PILLAR, BRAZIER, BARREL, CRATE, LANTERN, ANVIL, SPIKES, BONES},
    {PILLAR,
     LANTERN,
     BRAZIER,
     BARREL,
     CRATE,
     FLOWERS,
     BUSH,
     POTS,
     WELL,
     SIGN,
     TABLE,
     BOOKS,
     ANVIL,
     CHEST,
     HAY,
     FENCE,
     FENCE_DOWN,
     FENCE_TOP_LEFT,
     FENCE_TOP_RIGHT,
     FENCE_BOTTOM_LEFT,
     FENCE_BOTTOM_RIGHT,
     BOULDER,
     STUMP,
     LOG,
     CABBAGE,
     CORN,
     MUSHROOMS,
     REEDS,
     GRAVE,
     BONES,
     CRYSTALS,
     SPIKES,
     CACTUS,
     SNOWMAN},
    {FENCE,
     FENCE_DOWN,
     FENCE_TOP_LEFT,
     FENCE_TOP_RIGHT,
     FENCE_BOTTOM_LEFT,
     FENCE_BOTTOM_RIGHT,
     BOULDER,
     BUSH,
     STUMP,
     LOG,
     HAY,
     MUSHROOMS,
     SIGN,
     LANTERN,
     CRATE,
     BARREL,
     WELL,
     FLOWERS,
     REEDS,
     CORN},
};

// What drawTile needs to know about one tile. It is small and holds no references, so the drawing
// lambdas keep their own copy.
struct Tile {
    int set;
    Group::Kind kind;
    int number; // within its kind
};
Tile tileOf(int set, int number) { // number from 0
    // Each group that is passed takes its count off the number, until the rest falls within a
    // group. In set 0, 20 becomes 17, 4 and then 3, which is piece 3 of the water; in set 9, 31
    // ends as 0 in the second water group and so gives piece 8.
    for (const Group& group : set < COMMON_SETS ? COMMON : LATER[set - COMMON_SETS]) {
        if (number < group.count) return {set, group.kind, group.first + number};
        number -= group.count;
    }
    // Reached only when the number lies beyond the last group.
    throw std::out_of_range("tile " + std::to_string(number));
}

// Variants 1 and 4 have floating leaves, 2 and 5 a rock, 3 and 6 rings on the water; 0 is plain.
void drawPond(Pen& pen, const Land& land, int variant, int phase) {
    // MIDDLE has no shore, so a pond tile fits into open water on every side.
    drawWater(pen, land.ground, land.bank, land.liquid, MIDDLE, phase);
    // Between the phases leaves move by 0.8 pixels and rings and foam grow by as much, while the
    // rock stays where it is.
    const double drift = phase * 0.8;
    if (variant == 0) return;
    if (variant % 3 == 1)
        for (auto [x, y, size] : {std::tuple{8.0, 9.0, 4.4}, {16.0, 16.0, 3.4}}) {
            // The arc leaves out the 50 degrees from 330 to 20, which makes the notch of the leaf.
            pen.pie(x + drift, y, size, 20, 330).fill(leaf).stroke(leafDark, 0.7);
            // Only the larger leaf, of size 4.4, carries a flower.
            if (size > 4) pen.star(x + drift, y - 1, 2.6, 1.2, 5).fill(0xffb8cc);
        }
    else if (variant % 3 == 2) {
        // The foam goes first, so that the rock covers its middle and a rim remains.
        pen.ellipse(12, 15, 8 + drift, 3.4).fill(land.liquid.foam.alpha(0.8));
        pen.outlined(ink, 0.7, [&] {
            pen.blob({{5, 14}, {7, 8}, {12, 6}, {17, 9}, {19, 14}, {12, 16}})
                .fill(Paint::down(6, 16, {stoneLight, stoneDark}));
        });
    } else
        for (double size : {8.0, 5.0, 2.4})
            pen.ellipse(12, 12, size + drift, (size + drift) * 0.6).stroke(land.liquid.foam.alpha(0.7), 0.9);
}

void drawBridge(Pen& pen, bool isDown) {
    auto boards = [&] { drawGround(pen, BOARDS); };
    // A bridge that runs sideways takes the plank pattern as it is, because its boards already lie
    // that way, and has its rails at the top and bottom. The rails start at -1 and end at 25, so
    // the strokes at their ends fall outside the tile.
    if (!isDown) {
        boards();
        for (double y : {0.0, 21.6}) pen.box(-1, y, 26, 2.4).fill(woodEdge).stroke(woodDeep, 0.7);
        return;
    }
    // Four boards of 6 pixels fill the 24. Their number is even, so the change of light and plain
    // boards goes on into the next tile below.
    for (int i = 0; i < 4; i++) {
        pen.box(0, i * 6, 24, 6).fill(i % 2 ? BOARDS.base : BOARDS.base.lighter(0.1));
        // A dark joint at the board's upper side and, a pixel below, its lit edge. The 6.0 makes
        // the value a double, as a braced list does not accept an int variable in its place.
        pen.line({{0, i * 6.0}, {24, i * 6.0}}).stroke(BOARDS.dark.darker(0.4), 0.9);
        pen.line({{0, i * 6 + 1.0}, {24, i * 6 + 1.0}}).stroke(BOARDS.light, 0.8);
    }
    for (double x : {0.0, 21.6}) pen.box(x, -1, 2.4, 26).fill(woodEdge).stroke(woodDeep, 0.7);
}

// phase matters only to WATER and POND; the other kinds look the same in both.
void drawTile(Pen& pen, const Tile& tile, int phase = 0) {
    const Land& land = LANDS[tile.set];
    const int n = tile.number;
    switch (tile.kind) {
    case GROUND: drawGround(pen, land.ground), litter(pen, tile.set, n); break;
    case PATH: drawPath(pen, land.ground, land.path, n); break;
    case SECOND_PATH:
        // The sets 12 and 14 also have a second path and take the grey cobbles.
        drawPath(pen, land.ground, tile.set == 13 ? GRAVEL : tile.set == 16 ? GRASS : COBBLES_GREY, n);
        break;
    case THIRD_PATH: drawPath(pen, land.ground, tile.set == 13 ? MOSS : COBBLES_GREY, n); break;
    // The first paving belongs to the land; the second and third are the same in all sets that
    // have them.
    case PAVED: drawGround(pen, n == 0 ? land.paved : n == 1 ? SLABS_GREY : COBBLES_WARM); break;
    case BRIDGE: drawBridge(pen, n == 1); break;
    case WATER: drawWater(pen, land.ground, land.bank, land.liquid, n, phase); break;
    case POND: drawPond(pen, land, n, phase); break;
    // Always the first frame; the moving ones come from the strips in drawSection.
    case FALL: drawWaterfall(pen, land.wall, land.liquid, n, 0); break;
    case CLIFFS: drawCliff(pen, land.ground, land.top, land.wall, n); break;
    case WALLS: drawCliff(pen, land.ground, SLABS_WARM, BRICKS_DARK, n); break;
    case HEDGES: drawCliff(pen, land.ground, HEDGE, WOODLAND, n); break;
    case PALISADE: drawCliff(pen, land.ground, BOARDS, BOARDS, n); break;
    case THINGS:
        drawGround(pen, land.ground);
        // The number is a place in the set's own list, not a Prop: tile 53 of set 1 is index 52,
        // less 43 gives 9, which is FLOWERS. at throws when the list is too short.
        drawProp(pen, THINGS_OF[tile.set].at(n));
        break;
    }
}

// A tile as the small map shows it.
void drawSmall(Pen& pen, const Tile& tile) {
    // The tile is painted at full size first and then shrunk, so that each of the 3 by 3 pixels
    // blends a field of 8 by 8.
    Pen large(TILE, TILE, 1);
    drawTile(large, tile);
    // Scaling has to come before the source is set, as cairo ties the source to the scale in force
    // at that moment.
    cairo_scale(pen.cairo(), 3.0 / TILE, 3.0 / TILE);
    cairo_set_source_surface(pen.cairo(), large.surface().get(), 0, 0);
    // Filter and extend belong to the current source, so they can only be set after it and before
    // painting.
    cairo_pattern_set_filter(cairo_get_source(pen.cairo()), CAIRO_FILTER_BEST);
    // Past its edge the picture repeats its last pixels; otherwise the filter would mix in
    // emptiness there and leave the small tile's rim half clear.
    cairo_pattern_set_extend(cairo_get_source(pen.cairo()), CAIRO_EXTEND_PAD);
    cairo_paint(pen.cairo());
}

// The second phase of the moving tiles, in columns of ten. Where no tile moves the client still paints the first
// cell, so that one is clear.
void addMovingWater(Sheets& sheets, int set) {
    // For the sets 9 to 12, counted from 1 and both ends included.
    constexpr int FIRST_MOVING[] = {19, 4, 20, 35}, LAST_MOVING[] = {26, 25, 37, 44};
    const bool isCommon = set<COMMON_SETS, isStill = set> 12;
    // The sets from 13 on have no entry in the arrays, so isStill must be asked before they are
    // read. The common sets have 30 - 18 + 1 = 13 moving tiles, which need two columns.
    const int first = isCommon  ? WATER_FROM
                      : isStill ? 0
                                : FIRST_MOVING[set - COMMON_SETS],
              count = isStill ? 1 : (isCommon ? BLOCKED_FROM - 1 : LAST_MOVING[set - COMMON_SETS]) - first + 1;
    sheets.grid("tilewater" + std::to_string(set), TILE, TILE, (count + 9) / 10, 10, [=](Pen& pen, int cell) {
        // first counts from 1 and tileOf from 0, hence the -1: in a common set cell 0 is index 17,
        // the first piece of water. Cells after the last moving tile stay clear, and without the
        // test they would show the tiles that follow in the set.
        if (!isStill && cell < count) drawTile(pen, tileOf(set, first + cell - 1), 1);
    });
}

} // namespace

void drawSection(const std::filesystem::path& folder) {
    const std::filesystem::path res = folder / "res";
    // Both only collect pictures until drawAll below.
    Sheets sheets(res, 256), tiles(res, 48, Sheets::PACKS);
    for (int set = 0; set < SETS; set++) {
        const std::string id = std::to_string(set);
        for (int i = 0; i < COUNTS[set]; i++) {
            // Names count from 1 with at least two digits: i = 8 gives _09 and i = 9 gives _10.
            const std::string number = "_" + std::string(i < 9 ? "0" : "") + std::to_string(i + 1);
            const Tile tile = tileOf(set, i);
            tiles.picture("Tile/tile" + id + "/tile" + id + number, TILE, TILE,
                          [=](Pen& pen) { drawTile(pen, tile); });
            tiles.picture("Tile/tile_small" + id + "/tile_small" + id + number, 3, 3,
                          [=](Pen& pen) { drawSmall(pen, tile); });
        }
        addMovingWater(sheets, set);
        // Two bytes, the same for each set. The braces accept the numbers as bytes only because
        // they are constants below 256.
        writeBytes(res / ("tile_map_info_" + id + ".bytes"), std::vector<unsigned char>{WATER_FROM, BLOCKED_FROM});
    }
    for (int kind = 0; kind < 9; kind++) {
        // The falls are spread over the sets as in LATER: kinds 0 to 4 belong to set 9, 5 and 6 to
        // set 10, 7 and 8 to set 11. Their strips have to use the same land, or a fall would
        // change colour against its tile.
        const Land& land = LANDS[kind < 5 ? 9 : kind < 7 ? 10 : 11];
        // land may be held by reference because it points into LANDS, which outlives the loop,
        // while kind changes and has to be copied.
        sheets.strip("tilethac" + std::to_string(kind), TILE, TILE, 4, [&land, kind](Pen& pen, int frame) {
            drawWaterfall(pen, land.wall, land.liquid, kind, frame);
        });
    }
    // Comes after the loops, when all pictures have been registered.
    sheets.drawAll();
    tiles.drawAll();
}
