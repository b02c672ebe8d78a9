/*
 * Holds a drawing function for each shape of a thing and the tables that pair these functions with
 * a colour. The same shape serves many items, since the colour arrives as an argument; the place
 * of an entry in its table is its id. Most shapes follow one pattern: the body goes through solid,
 * which gives it outline and relief, and marks, seals and glints are painted after it so that they
 * stay free of both. Coordinates are meant for a square 18 units wide.
 */
#include "common/Blocks.h"
#include "icons/Icons.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

constexpr Colour LINE = 0x1f1218;

// The relief lies inside the outline, so both apply to whatever draw paints. Parts that need an
// edge of their own, such as the single bars of an ingot, take a separate call each.
void solid(Pen& pen, const std::function<void()>& draw) {
    pen.outlined(LINE, 0.9, [&] { pen.embossed(1.1, 0.3, draw); });
}

void glint(Pen& pen, double x, double y, double size = 1.8) { pen.star(x, y, size, size * 0.3, 4).fill(white); }

// All flasks stand on the same base line and grow upwards with size. The radius is 3 + size, so
// size 1 gives a body of radius 4 whose top is at 16.4 - 8 = 8.4. Neck, stopper, liquid and lights
// are all placed from base and r and follow along.
void flask(Pen& pen, Colour c, double size) {
    const double base = 16.4, r = 3 + size;
    solid(pen, [&] {
        // The neck reaches 0.6 into the body, which leaves no gap between the two at any size.
        pen.box(7.2, base - 2 * r - 4.4, 3.6, 5).fill(skyLight.mix(c, 0.25));
        pen.ellipse(9, base - r, r + 0.6, r).fill(skyLight.mix(c, 0.3));
    });
    // This ellipse is not painted; it bounds the liquid. It is 1 unit smaller than the body on all
    // sides, and that ring remains visible as glass.
    pen.ellipse(9, base - r, r - 0.4, r - 1);
    pen.clipped([&] {
        // The box is larger than the bulb and gets trimmed by the clip. Its upper edge is the
        // surface of the liquid, 1 unit above the middle of the body: y = 11.4 when r is 4.
        pen.box(0, base - r - 1, 18, 12)
            .fill(Paint::down(base - r - 1, base, {c.lighter(0.35), c, c.darker(0.25)}));
    });
    pen.roundBox(6.8, base - 2 * r - 5.4, 4.4, 2.4, 0.8).fill(woodEdge).stroke(LINE, 0.6);
    pen.ellipse(9 - r * 0.45, base - r * 1.25, 0.9, 1.5).fill(white.alpha(0.85));
    // Two bubbles, the left one 0.8 below the common height and the right one 0.8 above it.
    for (double x : {8.4, 10.6})
        pen.ellipse(x, base - r * 0.7 + (x > 9 ? -0.8 : 0.8), 0.6, 0.6).fill(white.alpha(0.7));
}
// A Thing holds a plain function that takes a pen and a colour, so each size of flask needs a
// function of its own that fixes the third argument.
void smallFlask(Pen& pen, Colour c) { flask(pen, c, 1); }
void flaskOfSome(Pen& pen, Colour c) { flask(pen, c, 2); }
void largeFlask(Pen& pen, Colour c) {
    flask(pen, c, 2.8);
    glint(pen, 14.4, 4.4, 2.4);
}

// The colour shows in the seal alone; the sheet and its two rolls are parchment for every scroll.
// The rolls are painted after the sheet to cover its ends.
void scroll(Pen& pen, Colour c) {
    solid(pen, [&] {
        pen.polygon({{4, 3.6}, {13, 3.6}, {14, 14.4}, {5, 14.4}})
            .fill(Paint::down(3, 15, {parchmentLight, parchment}));
        pen.roundBox(2.4, 1.8, 12.4, 3.2, 1.6).fill(parchmentDark.lighter(0.3));
        pen.roundBox(3.6, 13.2, 12.4, 3.2, 1.6).fill(parchmentDark.lighter(0.2));
    });
    // The remainder makes the lines of writing uneven: those at 6.8 and 10.8 end at 10.48, the one
    // at 8.8 ends at 11.28.
    for (double y : {6.8, 8.8, 10.8}) pen.line({{6, y}, {11.6 - std::fmod(y, 4) * 0.4, y}}).stroke(woodLight, 0.8);
    pen.ellipse(11.6, 12, 2.2, 2.2).fill(c).stroke(LINE, 0.6);
}

// The cord and the coin come after the body, so the cord hides the seam between the bag and its
// ruffled top.
void pouch(Pen& pen, Colour c) {
    solid(pen, [&] {
        pen.blob({{5.4, 5}, {2.6, 12}, {4.4, 16.2}, {13.6, 16.2}, {15.4, 12}, {12.6, 5}})
            .fill(Paint::round({7, 9}, 9, {c.lighter(0.3), c, c.darker(0.3)}));
        pen.polygon({{5.6, 5}, {4.6, 1.8}, {9, 3}, {13.4, 1.8}, {12.4, 5}}).fill(c);
    });
    pen.line({{5.4, 5.4}, {12.6, 5.4}}).stroke(gold, 1.3);
    coin(pen, 9, 11.2, 2.9);
}

// Made of strokes alone: a full circle for the bow, a slanted shaft and two bits at right angles
// to it. One outline goes round all four, which joins them into a single key.
void keyIcon(Pen& pen, Colour c) {
    pen.outlined(LINE, 0.9, [&] {
        pen.arc(6, 6, 3, 0, 360).stroke(c, 2.2);
        pen.line({{8.2, 8.2}, {15, 15}}).stroke(c, 2.1);
        pen.line({{12, 12}, {14, 10}}).stroke(c, 1.8);
        pen.line({{14.4, 14.4}, {16, 12.6}}).stroke(c, 1.8);
    });
    glint(pen, 4.6, 4.4, 1.6);
}

void egg(Pen& pen, Colour c) {
    solid(pen, [&] {
        pen.blob({{9, 1.6}, {4.4, 6.4}, {3.4, 11.6}, {9, 16.4}, {14.6, 11.6}, {13.6, 6.4}})
            .fill(Paint::round({7, 6}, 11, {white, c.lighter(0.4), c}));
    });
    // The spots are a darker shade of the egg's own colour, so any colour in the table works
    // without a second one.
    for (Point at : {Point{6.4, 10}, Point{10.6, 7}, Point{11.4, 12}})
        pen.ellipse(at.x, at.y, 1.4, 1.2).fill(c.darker(0.3));
}

void horseshoe(Pen& pen, Colour c) {
    pen.outlined(LINE, 0.9, [&] {
        pen.curve({{5, 15}, {3, 8.4}, {9, 2.8}, {15, 8.4}, {13, 15}})
            .stroke(Paint::line({3, 2}, {15, 16}, {c.lighter(0.5), c, c.darker(0.3)}), 3.6);
    });
    // The nail holes are dots in the outline colour on top of the iron; they are placed by hand on
    // the curve and must move with it.
    for (Point nail : {Point{4, 11}, Point{4.8, 6.4}, Point{13.2, 6.4}, Point{14, 11}})
        pen.ellipse(nail.x, nail.y, 0.7, 0.7).fill(LINE);
}

// The colour belongs to the stone; the band is gold for every ring. The stone has its own outline
// and comes later, so it stands out in front of the band.
void ring(Pen& pen, Colour c) {
    pen.outlined(LINE, 0.9, [&] {
        pen.ellipse(9, 11, 5, 4.6).stroke(Paint::line({4, 6}, {14, 16}, {goldShine, gold, goldDark}), 2.2);
    });
    pen.outlined(LINE, 0.8, [&] { gem(pen, 9, 5.2, 3.6, c); });
    glint(pen, 12.4, 2.8, 2);
}

// The chain is outlined apart from the pendant, which then covers its lowest point. A dark gold
// disc of radius 4 behind the stone of size 3 forms the setting.
void necklace(Pen& pen, Colour c) {
    pen.outlined(LINE, 0.8, [&] {
        pen.curve({{3, 2}, {3.8, 7.4}, {9, 10.6}, {14.2, 7.4}, {15, 2}}).stroke(gold, 1.5);
    });
    pen.outlined(LINE, 0.8, [&] {
        pen.ellipse(9, 12.2, 4, 4).fill(goldDark);
        gem(pen, 9, 12.2, 3, c);
    });
}

// The hand is one closed shape, thumb on the left. The fingers are merely suggested by two faint
// lines, and the darker cuff is painted over the lower end.
void glove(Pen& pen, Colour c) {
    solid(pen, [&] {
        pen.blob({{5.4, 16},
                  {5, 10},
                  {2.2, 7.6},
                  {3.4, 5.8},
                  {6, 7.4},
                  {6, 2.8},
                  {9, 1.8},
                  {12.8, 3},
                  {13.4, 10},
                  {12.8, 16}})
            .fill(c);
        pen.roundBox(4.4, 12.8, 9.4, 3.6, 1).fill(c.darker(0.25));
    });
    for (double x : {8.2, 10.6}) pen.line({{x, 3.6}, {x, 7}}).stroke(LINE.alpha(0.6), 0.7);
    pen.line({{4.8, 14.6}, {13.4, 14.6}}).stroke(gold, 1);
}

void boots(Pen& pen, Colour c) {
    // The rear boot comes first, 3.4 to the right and darker, and the front one covers part of it.
    // The second value is written 0.0 because a braced list in such a loop needs values of one
    // type.
    for (double x : {3.4, 0.0})
        solid(pen, [&] {
            pen.blob({{x + 6.6, 2.6},
                      {x + 11.4, 2.6},
                      {x + 11.6, 9},
                      {x + 12, 15.6},
                      {x + 2.4, 15.6},
                      {x + 2.6, 12.2},
                      {x + 6.6, 10}})
                .fill(x > 0 ? c.darker(0.25) : c);
            pen.box(x + 6.2, 2.2, 5.6, 2.2).fill(c.lighter(0.35));
        });
    // The sole line spans just the front boot.
    pen.line({{2.8, 15.2}, {11.8, 15.2}}).stroke(c.darker(0.5), 1.2);
}

// The two ribbons cross and end at y = 9, below the upper edge of the disc at 6.4, so the disc,
// painted later, hides their ends.
void medal(Pen& pen, Colour c) {
    pen.outlined(LINE, 0.8, [&] {
        pen.polygon({{4, 1.4}, {8, 1.4}, {10, 9}, {7.4, 9}}).fill(red);
        pen.polygon({{14, 1.4}, {10, 1.4}, {8, 9}, {10.6, 9}}).fill(blue);
    });
    solid(pen, [&] {
        pen.ellipse(9, 11.4, 5, 5).fill(Paint::round({7.4, 9.6}, 7, {c.lighter(0.6), c, c.darker(0.3)}));
    });
    pen.star(9, 11.4, 3, 1.3, 5).fill(c.lighter(0.7)).stroke(c.darker(0.4), 0.5);
}

// The buckle is gold for every belt. The dark inset on it uses the belt's colour, so it looks like
// leather seen through the frame.
void belt(Pen& pen, Colour c) {
    solid(pen, [&] { pen.blob({{1.6, 7}, {9, 9}, {16.4, 7}, {16.4, 11.4}, {9, 13.6}, {1.6, 11.4}}).fill(c); });
    pen.outlined(LINE, 0.8, [&] { pen.roundBox(6, 7.4, 6, 6.4, 1.2).fill(gold); });
    pen.roundBox(7.6, 9, 2.8, 3.2, 0.5).fill(c.darker(0.4));
}

// The rock is grey whatever the item; the colour marks the four lumps of metal set in it.
void ore(Pen& pen, Colour c) {
    solid(pen, [&] {
        pen.polygon({{2, 12}, {4.4, 6}, {9, 3.4}, {14, 6}, {16, 12}, {13, 15.8}, {5, 15.8}})
            .fill(Paint::line({3, 4}, {15, 16}, {stoneLight, stone, stoneDark}));
    });
    for (Point at : {Point{6.4, 8.4}, Point{11.4, 7.6}, Point{9, 12.2}, Point{13, 12}}) {
        pen.polygon({{at.x - 1.8, at.y}, {at.x, at.y - 1.6}, {at.x + 1.8, at.y + 0.4}, {at.x - 0.2, at.y + 1.6}})
            .fill(c);
        pen.ellipse(at.x - 0.5, at.y - 0.3, 0.5, 0.4).fill(white);
    }
}

void ingot(Pen& pen, Colour c) {
    // The two lower bars come first and the upper one last, resting between them. Each bar is 8
    // wide at the foot and 4.8 at the top, which makes its sides slope.
    for (Point at : {Point{2, 10}, Point{8.2, 10}, Point{5, 4.6}})
        solid(pen, [&] {
            pen.polygon({{at.x + 1.6, at.y}, {at.x + 6.4, at.y}, {at.x + 8, at.y + 5}, {at.x, at.y + 5}})
                .fill(Paint::down(at.y, at.y + 5, {c.lighter(0.6), c, c.darker(0.2)}));
        });
}

// Three logs seen from the end: bark in the given colour, paler wood inside it, then one ring. The
// top log is painted last.
void logs(Pen& pen, Colour c) {
    for (Point at : {Point{5, 12.6}, Point{12, 12.6}, Point{8.6, 6.6}})
        solid(pen, [&] {
            pen.ellipse(at.x, at.y, 3.6, 3.4).fill(c);
            pen.ellipse(at.x, at.y, 2.6, 2.4).fill(c.lighter(0.5));
            pen.ellipse(at.x, at.y, 1.2, 1.1).stroke(c.darker(0.1), 0.7);
        });
}

// The second blob shares its upper left edge with the first and is lighter, which reads as the top
// of a folded bale. The gold line is a trim and does not depend on the colour.
void cloth(Pen& pen, Colour c) {
    solid(pen, [&] {
        pen.blob({{2.4, 6}, {8, 3}, {15.4, 5}, {15.6, 12}, {10, 15.6}, {2.4, 13}}).fill(c);
        pen.blob({{2.4, 6}, {8, 3}, {15.4, 5}, {10, 8.6}}).fill(c.lighter(0.3));
    });
    pen.curve({{10, 8.6}, {10.4, 12}, {10, 15.2}}).stroke(c.darker(0.4), 0.9);
    pen.curve({{3.6, 9.6}, {7, 11}, {9.6, 11.6}}).stroke(gold, 0.9);
}

// Also the core of brightGem, so a change to this stone shows in both kinds.
void stoneGem(Pen& pen, Colour c) {
    pen.outlined(LINE, 0.9, [&] { gem(pen, 9, 9.2, 7, c); });
    glint(pen, 13.6, 4, 2.6);
}

// Five stones in one.
void brightGem(Pen& pen, Colour c) {
    // The rays go on the diagonals at 45, 135, 225 and 315 degrees. They are painted before the
    // stone, which then covers their inner points.
    for (int i = 0; i < 4; i++)
        pen.turned(9, 9.2, i * 90 + 45, [&] { pen.star(9, 1.8, 2.6, 0.9, 4).fill(c.lighter(0.5)); });
    stoneGem(pen, c.lighter(0.2));
    glint(pen, 4.2, 13.8, 2.6);
}

// The three glints float above the heap; they are white, so the colour is seen in the heap alone.
void dust(Pen& pen, Colour c) {
    solid(pen, [&] {
        pen.blob({{1.8, 15.4}, {5, 11}, {9, 6.4}, {13, 11}, {16.2, 15.4}, {9, 16.4}})
            .fill(Paint::down(6, 16, {c.lighter(0.5), c, c.darker(0.2)}));
    });
    for (Point at : {Point{5, 5}, Point{12.6, 5.4}, Point{9, 2.8}}) glint(pen, at.x, at.y, 1.8);
}

void charm(Pen& pen, Colour c) {
    solid(pen, [&] {
        // One leaf is described pointing up from (9, 8) and repeated in quarter turns about that
        // point, which is where the four meet. The turn of 45 degrees leaves room for the stem
        // below.
        for (int i = 0; i < 4; i++)
            pen.turned(9, 8, i * 90 + 45, [&] {
                pen.blob({{9, 8}, {6.2, 4.8}, {7, 2.4}, {9, 3.6}, {11, 2.4}, {11.8, 4.8}}).fill(c);
            });
    });
    pen.curve({{9, 9}, {9.6, 13}, {12, 16.4}}).stroke(c.darker(0.3), 1.5);
}

void fang(Pen& pen, Colour c) {
    solid(pen, [&] {
        pen.blob({{4, 3}, {10, 2}, {13, 6}, {14, 11}, {12.6, 16.6}, {9, 11.6}, {5, 8.4}})
            .fill(Paint::across(3, 14, {white, c, c.darker(0.25)}));
    });
    // The red line follows the upper edge, where the tooth was rooted.
    pen.curve({{4.4, 3.6}, {8, 5.4}, {12, 5}}).stroke(redDark, 1.6);
}

void feather(Pen& pen, Colour c) {
    solid(pen, [&] {
        pen.blob({{4, 13}, {4.6, 7.6}, {9, 3}, {15.6, 1.8}, {14.6, 8}, {10, 12.6}})
            .fill(Paint::line({4, 13}, {15, 2}, {c, c.lighter(0.5)}));
    });
    pen.curve({{2.4, 16}, {7, 10}, {13, 4.4}}).stroke(white, 1.1);
    // Each share is a position along the feather, counted from the lower left. A share of 0.3
    // gives a notch from (8, 9.3) to (11, 9.2); a larger share moves it up and to the right.
    for (double share : {0.3, 0.55})
        pen.line({{5 + share * 10, 12 - share * 9}, {8 + share * 10, 11.6 - share * 8}})
            .stroke(c.darker(0.3), 0.7);
}

// As with the scroll, the colour goes to the seal and the paper stays the same.
void letter(Pen& pen, Colour c) {
    solid(pen, [&] { pen.box(1.8, 4.4, 14.4, 10).fill(Paint::down(4, 14, {parchmentLight, parchment})); });
    pen.line({{2, 4.8}, {9, 10.4}, {16, 4.8}}).stroke(parchmentEdge, 0.9);
    pen.ellipse(9, 10.6, 2.4, 2.4).fill(c).stroke(LINE, 0.6);
}

void jar(Pen& pen, Colour c) {
    solid(pen, [&] {
        pen.roundBox(3.4, 5.4, 11.2, 11, 3).fill(Paint::down(5, 16, {c.lighter(0.5), c, c.darker(0.15)}));
        pen.roundBox(4, 2.2, 10, 3.8, 1).fill(woodLight);
    });
    pen.roundBox(5.4, 8.6, 7.2, 4.4, 0.6).fill(parchmentLight);
    pen.ellipse(9, 10.8, 1.3, 1.3).fill(c.darker(0.3));
}

void bone(Pen& pen, Colour c) {
    solid(pen, [&] {
        pen.line({{5, 13}, {13, 5}}).stroke(c, 3);
        // Two knobs sit at each end of the shaft. They share one solid call with it, so that the
        // bone has a single outline.
        for (Point at : {Point{3.4, 12.2}, Point{5.8, 14.6}, Point{12.2, 3.4}, Point{14.6, 5.8}})
            pen.ellipse(at.x, at.y, 2, 2).fill(c);
    });
}

// The stem starts at y = 9, above the lower edge of the cap, and is painted first so that the cap
// overlaps it.
void cap(Pen& pen, Colour c) {
    solid(pen, [&] {
        pen.roundBox(6.4, 9, 5.2, 7, 2).fill(parchmentLight);
        pen.blob({{1.8, 10.6}, {3.4, 5.4}, {9, 2.2}, {14.6, 5.4}, {16.2, 10.6}, {9, 11.4}}).fill(c);
    });
    for (Point at : {Point{5.6, 7.4}, Point{9.6, 5}, Point{12.8, 8}})
        pen.ellipse(at.x, at.y, 1.2, 1).fill(parchmentLight);
}

void claw(Pen& pen, Colour c) {
    solid(pen, [&] {
        pen.line({{3, 15}, {6.4, 11}}).stroke(c.darker(0.15), 3.4);
        pen.blob({{5, 11}, {5.6, 5}, {10, 1.6}, {9.6, 6.4}, {11.4, 8.6}, {16, 6.6}, {14.8, 12}, {9, 14}}).fill(c);
    });
}

void web(Pen& pen, Colour c) {
    solid(pen, [&] { pen.ellipse(9, 9, 6.6, 6.6).fill(c); });
    // The threads start along the upper edge of the ball. The extra term lowers the start from the
    // fourth thread on, so the heights run 5, 4.6, 4.2, 4.8 and 5.4 and follow the curve. Writing
    // 9.0 + i keeps the value a double, as a braced point does not accept a running int.
    for (int i = 0; i < 5; i++)
        pen.curve({{3 + i * 1.6, 5 - i * 0.4 + (i > 2 ? i - 2 : 0)},
                   {9.0 + i, 9 - i * 0.6},
                   {6 + i * 2.1, 15.2 - i * 0.7}})
            .stroke(c.darker(0.3), 0.8);
    pen.curve({{14, 12}, {16, 14}, {14, 16.4}}).stroke(c, 1);
}

void map(Pen& pen, Colour c) {
    solid(pen, [&] {
        pen.polygon(
               {{1.6, 4}, {6.4, 2.6}, {11.6, 4.4}, {16.4, 3}, {16.4, 14}, {11.6, 15.4}, {6.4, 13.6}, {1.6, 15}})
            .fill(parchment);
    });
    pen.curve({{4, 11.6}, {7, 9}, {10, 10.6}, {13, 7}}).stroke(woodLight, 1.2);
    // With side -1 and 1 the same formula gives both strokes of a cross centred on (13, 6.4), at
    // the end of the path.
    for (int side : {-1, 1}) pen.line({{13 - side * 1.6, 4.8}, {13 + side * 1.6, 8}}).stroke(c, 1.3);
}

void crown(Pen& pen, Colour c) {
    solid(pen, [&] {
        pen.polygon({{2.4, 14.6}, {1.8, 5}, {5.8, 9}, {9, 3}, {12.2, 9}, {16.2, 5}, {15.6, 14.6}})
            .fill(Paint::down(3, 15, {c.lighter(0.5), c, c.darker(0.2)}));
    });
    // The middle jewel is red and the outer two are blue, whatever the crown's colour.
    for (double x : {5.0, 9.0, 13.0}) pen.ellipse(x, 12.2, 1.2, 1.2).fill(x == 9 ? red : blue);
}

void heartIcon(Pen& pen, Colour c) {
    solid(pen, [&] {
        pen.blob({{9, 5.4}, {5.6, 2.6}, {2, 5.6}, {3.4, 10.6}, {9, 16}, {14.6, 10.6}, {16, 5.6}, {12.4, 2.6}})
            .fill(Paint::round({6.6, 6}, 11, {c.lighter(0.5), c, c.darker(0.3)}));
    });
    pen.ellipse(5.8, 6, 1.5, 1.1).fill(white.alpha(0.85));
}

} // namespace

// The place in the list is the id, and icons.cpp adds it to a first number to name the image.
// Insert in the middle and all later icons change their numbers; append instead. The extern
// declaration in Icons.h must be seen here, because a const variable would otherwise be private to
// this unit.
const std::vector<Thing> JEWELLERY = {
    {ring, red},        {ring, blue},      {ring, green}, {necklace, red},  {necklace, blue},
    {necklace, violet}, {glove, woodEdge}, {glove, blue}, {glove, gold},    {boots, woodLight},
    {boots, greenDark}, {boots, redDark},  {belt, wood},  {belt, blueDark}, {medal, steel},
    {medal, gold},      {egg, gold},       {egg, blue},
};
// Flasks pair red and blue for each size: ids 0 and 1 small, 2 and 3 medium, 4 and 5 large.
const std::vector<Thing> POTIONS = {
    {smallFlask, red},     {smallFlask, blue},     {flaskOfSome, red},
    {flaskOfSome, blue},   {largeFlask, red},      {largeFlask, blue},
    {scroll, blue},        {heartIcon, red},       {scroll, gold},
    {pouch, woodEdge},     {keyIcon, gold},        {flaskOfSome, green},
    {flaskOfSome, yellow}, {egg, violet},          {scroll, violet},
    {pouch, red},          {horseshoe, woodLight}, {horseshoe, parchmentLight},
    {horseshoe, gold},     {horseshoe, red},       {horseshoe, violetDark},
};
const std::vector<Thing> QUEST_ITEMS = {
    {cap, red},  {fang, parchment},      {jar, orange}, {letter, red}, {feather, blue},  {claw, orange},
    {web, snow}, {bone, parchmentLight}, {map, red},    {crown, gold}, {keyIcon, steel}, {feather, violet},
};
// The plain stones take ids 12 to 16 and the bright ones 19 to 23 in the same order of colours, so
// a bright stone is 7 after its plain one.
const std::vector<Thing> MATERIALS = {
    {ore, steelDark},   {ore, gold},        {ingot, steel},      {ingot, gold},       {logs, woodEdge},
    {cloth, red},       {cloth, blue},      {cloth, woodEdge},   {dust, violetLight}, {dust, gold},
    {charm, green},     {scroll, violet},   {stoneGem, red},     {stoneGem, blue},    {stoneGem, green},
    {stoneGem, violet}, {stoneGem, yellow}, {ore, green},        {ore, violetLight},  {brightGem, red},
    {brightGem, blue},  {brightGem, green}, {brightGem, violet}, {brightGem, yellow},
};

} // namespace duskhold::drawing
