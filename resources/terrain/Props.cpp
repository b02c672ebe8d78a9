/*
 * Paints single map props, such as fences, crops and furniture, in the coordinates of one 24 pixel
 * tile whose y grows downwards. A table with one row for each kind of prop holds a shadow size and
 * a drawing function; the entry function at the end looks up the row, lays the shadow and then
 * calls that function. Many rows build the body inside a solid block first and add details after
 * it, so the order of calls within a row is the order of the layers. The ground beneath is left to
 * the caller, which has to paint it first.
 */
#include "terrain/Props.h"

#include "common/Blocks.h"
#include "common/Things.h"

#include <tuple>

namespace duskhold::drawing {

using namespace palette;

namespace {

// x is the middle and y lies near the foot: for 12 and 17 the post covers x from 10.3 to 13.7 and
// y from 6 to 18, one pixel below y.
void post(Pen& pen, double x, double y) {
    pen.roundBox(x - 1.7, y - 11, 3.4, 12, 1).fill(Paint::across(x - 2, x + 2, {woodEdge, wood}));
}

// Rails run to the tile's sides that are named; the post stands in its middle.
void fence(Pen& pen, bool left, bool right, bool up, bool down) {
    // Painted from back to front: the rail that goes up, the cross rails, the post, and last the
    // rail that comes down, which has to cover the post's lower end. Rails run 3 pixels beyond the
    // tile's 0 to 24, so that they are cut off at its side instead of ending there, and meet those
    // of the next tile.
    solid(pen, [&] {
        if (up) pen.box(11, -3, 2, 12).fill(woodLight);
        for (double y : {8.0, 12.5}) {
            // A side without a rail stops at the middle. With neither side both ends are 12, and
            // the test below skips the rail; with the right side only it runs from 12 to 27.
            const double from = left ? -3 : 12, to = right ? 27 : 12;
            if (to > from) pen.box(from, y, to - from, 2.2).fill(woodLight);
        }
        post(pen, 12, 17);
        if (down) pen.box(11, 14, 2, 13).fill(woodLight);
    });
}

void crop(Pen& pen, Colour fruit, bool isTall) {
    // Rows lie 8 pixels apart, and 21 + 8 is 5 in the next tile; the plants at 4, 12 and 20 repeat
    // likewise, so a field of many tiles shows no seam. Going downwards lets the nearer plants
    // overlap the row behind them.
    for (double y : {5.0, 13.0, 21.0}) {
        pen.roundBox(0, y - 1.5, 24, 4.4, 1).fill(Paint::down(y - 2, y + 3, {earth, earthDark}));
        for (double x : {4.0, 12.0, 20.0}) {
            if (isTall) {
                // A stalk rises 9 pixels, so those of the row at 5 reach up to -4 and lose their
                // tips at the tile's side. The thinner light stroke leaves a dark rim of the wider
                // one beneath it.
                pen.curve({{x, y}, {x - 0.5, y - 5}, {x, y - 9}}).stroke(leafDark, 1.6).stroke(leafLight, 0.7);
                pen.ellipse(x + 1, y - 5, 1.2, 2.2).fill(fruit);
            } else
                leaves(pen, x, y - 0.5, 2.8, fruit);
        }
    }
}

// The drawing functions are lambdas without captures, which turn into plain function pointers; an
// outer lambda that captured something would no longer fit here.
struct Look {
    double shadow; // half its width on the ground; 0 when the prop lies flat
    void (*draw)(Pen&);
};
// The rows stand in the order of Prop, because drawProp uses the enum value as the index. A kind
// inserted in only one of the two places shifts all that follow, and a row missing at the end
// would be filled up with a null function pointer.
constexpr Look LOOKS[PROPS] = {
    {0, [](Pen& pen) { fence(pen, true, true, false, false); }},
    {0, [](Pen& pen) { fence(pen, false, false, true, true); }},
    {0, [](Pen& pen) { fence(pen, false, true, false, true); }},
    {0, [](Pen& pen) { fence(pen, true, false, false, true); }},
    {0, [](Pen& pen) { fence(pen, false, true, true, false); }},
    {0, [](Pen& pen) { fence(pen, true, false, true, false); }},
    {10, [](Pen& pen) { solid(pen, [&] { boulder(pen, 12, 20, 9, 14, palette::stone); }); }},
    {10, [](Pen& pen) { solid(pen, [&] { leaves(pen, 12, 14.5, 8.4, leaf); }); }},
    {9,
     [](Pen& pen) {
         solid(pen, [&] {
             pen.polygon({{5, 19}, {7, 9}, {17, 9}, {19, 19}, {15, 18}, {12, 20.4}, {9, 18}}).fill(wood);
             pen.ellipse(12, 9, 5.4, 2.9).fill(woodEdge);
         });
         pen.ellipse(12, 9, 2.6, 1.3).stroke(woodLight, 0.8);
     }},
    {10,
     [](Pen& pen) {
         solid(pen, [&] {
             pen.box(4, 6, 16, 14).fill(woodLight);
             pen.box(4, 3, 16, 4).fill(woodEdge);
         });
         pen.line({{5.5, 8.5}, {18.5, 18.5}}).stroke(woodDark, 2.4).stroke(woodEdge, 1.2);
         pen.box(4.8, 7.6, 14.4, 11.6).stroke(woodDark, 0.8);
     }},
    {8, [](Pen& pen) { solid(pen, [&] { barrel(pen, 12, 20); }); }},
    {0,
     [](Pen& pen) {
         solid(pen, [&] { pen.roundBox(2, 15, 20, 6, 2).fill(earth); });
         constexpr Colour COLOURS[] = {red, yellowLight, violetLight, orange, white};
         // Odd flowers stand higher, at 9, and even ones at 12.5. The five colours begin again
         // after five flowers, an odd number, so the second flower of a colour is in the other
         // row: 0 and 5 are both red.
         for (int i = 0; i < 9; i++) flower(pen, 4 + i * 2, i % 2 ? 9 : 12.5, COLOURS[i % 5]);
     }},
    {10,
     [](Pen& pen) {
         solid(pen, [&] { pen.blob({{2, 20}, {3, 10}, {12, 3}, {21, 10}, {22, 20}, {12, 21}}).fill(sand); });
         // Both ends of a straw use the same two chances, which keeps it short: it always leans 2
         // pixels to the right and falls by 3 pixels at the top of the heap, down to 1 at the
         // bottom.
         for (int i = 0; i < 12; i++)
             pen.line({{5 + chance(i, 1) * 12, 8 + chance(i, 2) * 10},
                       {7 + chance(i, 1) * 12, 11 + chance(i, 2) * 8}})
                 .stroke(i % 2 ? yellowDark : sandLight, 0.9);
     }},
    {11,
     [](Pen& pen) {
         solid(pen, [&] {
             pen.roundBox(1.5, 10, 21, 9, 4).fill(Paint::down(10, 19, {woodEdge, woodLight, wood}));
             pen.ellipse(19, 14.5, 3, 4.2).fill(sand);
         });
         pen.ellipse(19, 14.5, 1.4, 2.1).stroke(woodLight, 0.8);
     }},
    {5,
     [](Pen& pen) {
         solid(pen, [&] {
             pen.box(10.6, 8, 2.8, 12).fill(wood);
             pen.polygon({{3, 4}, {18, 4}, {22, 7.5}, {18, 11}, {3, 11}}).fill(woodEdge);
         });
         pen.line({{6, 6.6}, {16, 6.6}}).stroke(woodDark, 0.9);
         pen.line({{6, 8.8}, {13, 8.8}}).stroke(woodDark, 0.9);
     }},
    {9,
     [](Pen& pen) {
         solid(pen, [&] {
             pen.blob({{2.5, 16}, {5, 9}, {9, 9}, {12, 16}, {7, 20}}).fill(orangeDark);
             pen.box(4.6, 6.6, 5, 2.6).fill(orange);
             pen.blob({{12.5, 17}, {14.5, 12}, {18.5, 12}, {21, 17}, {17, 20.6}}).fill(blueDark);
             pen.box(14.2, 9.8, 4.8, 2.4).fill(blue);
         });
     }},
    {11,
     [](Pen& pen) {
         solid(pen, [&] {
             pen.roundBox(3, 11, 18, 10, 3).fill(Paint::across(3, 21, {stoneLight, palette::stone, stoneDark}));
             pen.ellipse(12, 11.5, 9, 3.4).fill(stoneLight);
         });
         pen.ellipse(12, 11.6, 6.6, 2.2).fill(waterDark).stroke(stoneDark, 0.8);
         pen.ellipse(10.6, 11.3, 2.6, 0.6).fill(waterLight);
     }},
    {4,
     [](Pen& pen) {
         solid(pen, [&] {
             pen.box(11, 7, 2, 13).fill(steelDark);
             pen.roundBox(8, 1.6, 8, 8, 1.6).fill(goldDark);
         });
         pen.glowing(yellow.alpha(0.7), 3, [&] { pen.roundBox(9.6, 3.2, 4.8, 4.8, 1).fill(yellowLight); });
     }},
    {0, [](Pen& pen) { crop(pen, yellow, true); }},
    {0, [](Pen& pen) { crop(pen, leafLight, false); }},
    {8,
     [](Pen& pen) {
         solid(pen, [&] {
             // Each entry is the middle, the foot and a size that scales all parts. The larger cap
             // reaches to about x 14.2 and the smaller one begins at about 12.7; the smaller
             // stands lower, thus nearer, and so comes second.
             for (auto [x, y, size] : {std::tuple{8.0, 19.0, 1.3}, {17.0, 20.0, 0.9}}) {
                 pen.box(x - size, y - 6 * size, size * 2, 6 * size).fill(parchmentLight);
                 pen.pie(x, y - 5.4 * size, 4.8 * size, 180, 360).fill(red);
                 pen.ellipse(x - 1.6 * size, y - 7.6 * size, size, size * 0.8).fill(white);
             }
         });
     }},
    {0,
     [](Pen& pen) {
         for (int i = 0; i < 9; i++) {
             const double x = 3 + i * 2.2, top = 4 + chance(i, 5) * 6;
             // There is no solid block here, so each stalk makes its own outline: the stroke of
             // 2.2 under that of 1.1 leaves 0.55 on either side. Stalks 1, 4 and 7 also get a
             // brown head.
             pen.curve({{x, 21}, {x + 0.6, 13}, {x + chance(i, 6) * 2, top}})
                 .stroke(OUTLINE, 2.2)
                 .stroke(i % 2 ? leaf : leafLight, 1.1);
             if (i % 3 == 1) pen.roundBox(x, top - 1, 2, 5, 1).fill(wood).stroke(OUTLINE, 0.5);
         }
     }},
    {8,
     [](Pen& pen) {
         solid(pen, [&] {
             pen.roundBox(5, 3, 14, 20, 7).fill(Paint::down(3, 20, {stoneLight, palette::stone}));
             pen.box(3, 18, 18, 3).fill(stoneDark);
         });
         pen.line({{12, 7}, {12, 15}}).stroke(stoneDark, 1.6);
         pen.line({{9, 9.6}, {15, 9.6}}).stroke(stoneDark, 1.6);
     }},
    {0,
     [](Pen& pen) {
         pen.outlined(OUTLINE, 0.7, [&] {
             pen.line({{3, 18}, {14, 20}}).stroke(parchmentLight, 2);
             pen.line({{6, 21}, {13, 15}}).stroke(parchmentLight, 1.8);
             pen.ellipse(16, 11, 5, 4.6).fill(parchmentLight);
             pen.roundBox(13.6, 13.6, 5, 3, 1).fill(parchment);
         });
         for (double x : {14.2, 17.8}) pen.ellipse(x, 11.4, 1.3, 1.4).fill(OUTLINE);
     }},
    {9,
     [](Pen& pen) {
         pen.glowing(violetLight.alpha(0.5), 2.5, [&] {
             solid(pen, [&] {
                 // The two small crystals come first, so that the tall one, whose foot is a pixel
                 // lower, stands before them.
                 crystal(pen, 6, 20, 2.6, 10, violet);
                 crystal(pen, 18, 20, 2.4, 8, blue);
                 crystal(pen, 12, 21, 3.6, 18, violet);
             });
         });
     }},
    {6,
     [](Pen& pen) {
         solid(pen, [&] {
             pen.roundBox(9, 2, 6, 19, 3).fill(green);
             pen.curve({{9, 13}, {4.6, 12}, {4.6, 7}}).stroke(green, 3.4);
             pen.curve({{15, 11}, {19.4, 10}, {19.4, 5.6}}).stroke(green, 3.4);
         });
         for (double y : {5.0, 9.0, 13.0, 17.0}) pen.line({{12, y}, {12, y + 1.4}}).stroke(greenLight, 0.9);
     }},
    {10,
     [](Pen& pen) {
         solid(pen, [&] {
             // Each entry is the middle, half the width and the height. The tip is shifted left by
             // a fifth of the half width: the last spike has its foot from 7 to 17 and its tip at
             // 11, 3. It comes last to stand in front of the others.
             for (auto [x, width, height] : {std::tuple{6.0, 4.0, 11.0}, {18.0, 3.6, 9.0}, {12.0, 5.0, 18.0}})
                 pen.polygon({{x - width, 21}, {x - width * 0.2, 21 - height}, {x + width, 21}})
                     .fill(Paint::across(x - width, x + width, {stoneLight, stoneDark}));
         });
     }},
    {6,
     [](Pen& pen) {
         solid(pen, [&] {
             pen.polygon({{9, 21}, {11, 13}, {13, 13}, {15, 21}}).fill(steelDark);
             pen.pie(12, 11.5, 6, 0, 180).fill(steelDark);
         });
         pen.glowing(orange.alpha(0.6), 3, [&] {
             pen.blob({{7, 11}, {8, 6}, {10.4, 7}, {12, 1}, {14.4, 6.4}, {16.4, 5.6}, {17, 11}, {12, 13}})
                 .fill(orange);
             pen.blob({{9.6, 11}, {12, 5.4}, {14.4, 11}, {12, 12.4}}).fill(yellowLight);
         });
     }},
    {9,
     [](Pen& pen) {
         solid(pen, [&] {
             // The shaft begins at -2, above the tile, so its top is cut off by the tile's side
             // and shows no upper end. The base covers its foot.
             pen.box(6, -2, 12, 22).fill(Paint::across(6, 18, {stoneLight, palette::stone, stoneDark}));
             pen.box(3.6, 17.6, 16.8, 4).fill(palette::stone);
         });
         for (double x : {9.0, 12.0, 15.0}) pen.line({{x, 0}, {x, 16.5}}).stroke(stoneDark, 0.8);
     }},
    {10,
     [](Pen& pen) {
         solid(pen, [&] {
             pen.roundBox(3, 6, 18, 8, 4).fill(woodLight);
             pen.box(3, 11, 18, 9).fill(wood);
             pen.box(3, 11, 18, 1.8).fill(gold);
             pen.box(10, 10, 4, 5).fill(gold);
         });
         pen.ellipse(12, 12.6, 0.9, 0.9).fill(OUTLINE);
     }},
    {8,
     [](Pen& pen) {
         solid(pen, [&] {
             pen.ellipse(12, 16, 6.6, 5.4).fill(snowLight);
             pen.ellipse(12, 7.6, 4.6, 4.4).fill(snowLight);
             pen.polygon({{11.6, 7.6}, {11.6, 9.2}, {6.6, 9}}).fill(orange);
         });
         for (double x : {10.2, 13.6}) pen.ellipse(x, 6.6, 0.8, 0.8).fill(OUTLINE);
         // The scarf hides the place where the balls overlap, between 10.6 and 12.
         pen.curve({{7.6, 11}, {12, 12.4}, {16.4, 11}}).stroke(red, 1.8);
     }},
    {9,
     [](Pen& pen) {
         solid(pen, [&] {
             pen.box(7, 15, 10, 6).fill(wood);
             pen.polygon({{1.6, 7}, {21, 7}, {21, 10}, {15.6, 12}, {15.6, 15}, {8.4, 15}, {8.4, 12}, {4.6, 11}})
                 .fill(steel);
         });
     }},
    {10,
     [](Pen& pen) {
         solid(pen, [&] { pen.box(3, 0, 18, 21).fill(woodLight); });
         constexpr Colour COLOURS[] = {red, blue, green, goldDark, violet};
         // Three shelves of five books. The integer divisions must come before the
         // multiplications, as i / 5 is the shelf. Stepping the colour by 3 out of 5 gives each
         // shelf all five colours, and adding the shelf keeps equal ones from standing above each
         // other: book 7 is at 10.6, 8 and green.
         for (int i = 0; i < 15; i++)
             pen.box(4.6 + i % 5 * 3, 2 + i / 5 * 6, 2.5, 4.8).fill(COLOURS[(i * 3 + i / 5) % 5]);
     }},
    {11,
     [](Pen& pen) {
         solid(pen, [&] {
             // The legs reach up to 12, two pixels behind the top, which is drawn over them and so
             // leaves no gap.
             for (double x : {3.4, 18.0}) pen.box(x, 12, 2.6, 9).fill(wood);
             pen.roundBox(1.4, 6, 21.2, 8, 1.6).fill(Paint::down(6, 14, {woodEdge, woodLight}));
         });
         pen.ellipse(8, 9, 2.6, 1.4).fill(parchmentLight).stroke(OUTLINE, 0.5);
         pen.roundBox(14, 5.6, 3, 4.6, 1).fill(redDark).stroke(OUTLINE, 0.5);
     }},
};

} // namespace

// prop has to be below PROPS, which is the number of kinds and not a kind itself; the index is not
// checked.
void drawProp(Pen& pen, Prop prop) {
    const auto& [shadow, draw] = LOOKS[prop];
    // The shadow must be painted before the prop to lie beneath it. It is a pixel wider to each
    // side than the row says, and its middle is a pixel right of the tile's.
    if (shadow > 0) groundShadow(pen, 13, 20.4, shadow + 1, 3.4);
    draw(pen);
}

} // namespace duskhold::drawing
