/*
 * Draws the head, eyes, hair, hat and wings of a figure in the figure's own coordinates, where y
 * grows downwards and the eyes are near -25. Each part has a function that takes an id and a view,
 * picks colours and shapes by the id, and paints layers from back to front, so the order of the
 * statements decides what covers what. Nothing but the pen is shared between calls. Most ids index
 * constant tables directly and must stay within their sizes; a hat id packs calling and grade
 * together.
 */
#include "characters/Parts.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

constexpr Colour LINE = 0x1f1218;

// The faces: round, elfin, dark and round, green and elfin.
constexpr Colour SKINS[HEADS] = {0xffd0a4, 0xffdcb8, 0xb97a50, 0x9fc86a};
// Read with the same id as SKINS, so both tables must keep the same order.
constexpr bool POINTED[HEADS] = {false, true, false, true};

// x and y are where the ear joins the head, and side (-1 or 1) mirrors every x offset. With x
// -7.2, y -25.6 and side -1 a pointed tip lands at (-12.2, -29.6).
void ear(Pen& pen, double x, double y, int side, bool pointed, Colour colour) {
    if (pointed)
        pen.blob({{x, y + 2},
                  {x + side * 2.4, y + 0.4},
                  {x + side * 5, y - 4},
                  {x + side * 1.4, y - 2.4},
                  {x, y - 2}})
            .fill(colour);
    else
        pen.ellipse(x + side * 0.4, y, 1.8, 2.2).fill(colour);
    pen.ellipse(x + side * 0.9, y, 0.8, 1.1).fill(colour.darker(0.25));
}

} // namespace

// Paints the bald head without eyes; these come from drawEyes, which places them to fit this
// skull.
void drawHead(Pen& pen, int id, View view) {
    const Colour colour = SKINS[id];
    const bool pointed = POINTED[id];
    pen.outlined(LINE, 0.8, [&] {
        // From the front and behind the ears go first, so that the skull covers their inner ends.
        if (view != SIDE)
            for (int side : {-1, 1}) ear(pen, side * 7.2, -25.6, side, pointed, colour.darker(0.08));
        pen.embossed(1.3, 0.22, [&] {
            if (view == SIDE)
                pen.blob({{-7.6, -27},
                          {-8.3, -24.6},
                          {-6.6, -21.4},
                          {-2, -19.8},
                          {4.6, -22},
                          {7.2, -27},
                          {5, -33.4},
                          {-1, -35.4},
                          {-6.2, -32.6}});
            else
                pen.blob({{-7.4, -26},
                          {-6, -22},
                          {0, -19.6},
                          {6, -22},
                          {7.4, -26},
                          {6.2, -32.4},
                          {0, -35.4},
                          {-6.2, -32.4}});
            pen.fill(Paint::down(-34, -20, {colour.lighter(0.15), colour, colour.darker(0.1)}));
        });
    });
    // From the side the ear lies on the skull instead of sticking out from it, so it has to be
    // painted afterwards or the skull would hide it. Side 1 points it backwards, as the figure
    // looks to the left.
    if (view == SIDE) ear(pen, 2.8, -25.6, 1, pointed, colour.darker(0.08));
    if (view == BACK) return;
    const double middle = view == SIDE ? -4.6 : 0;
    // Seen from the side, the far cheek is pulled in to -4.6 - 2.6 = -7.2. The full 4.6 would put
    // it at -9.2, beyond the edge of the skull, which reaches -8.3.
    for (int side : {-1, 1})
        pen.ellipse(middle + side * (view == SIDE && side < 0 ? 2.6 : 4.6), -23.2, 1.3, 0.8)
            .fill(redLight.alpha(0.4));
    pen.curve({{middle - 1.1, -22.2}, {middle, -21.8}, {middle + 1.1, -22.2}}).stroke(Colour(0x7c3a30), 0.8);
}

// Ids 0 to 5 are expressions that replace the open eye; other ids draw open eyes that differ in
// iris colour and in having lashes or brows.
void drawEyes(Pen& pen, int id, View view) {
    if (view == BACK) return;
    // Blue needs an odd id from 8 on, so 9 and 11 are blue while 6, 7, 8 and 10 stay brown.
    const Colour iris = id % 2 && id >= 8 ? Colour(0x2f74d8) : Colour(0x3a2630);
    for (int side : {-1, 1}) {
        const bool narrow = view == SIDE && side < 0; // the far eye
        const double x = view == SIDE ? (side < 0 ? -6.6 : -2) : side * 3.2, y = -25.4, width = narrow ? 0.75 : 1;
        // Takes offsets from the centre of the eye, narrows them for the far eye and moves them
        // into place. The points are passed by value, so changing them here leaves the caller's
        // list alone.
        auto stroke = [&](std::vector<Point> points, double thick = 1) {
            for (Point& p : points) p = {x + p.x * width, y + p.y};
            pen.curve(points).stroke(LINE, thick);
        };
        // Each expression ends with continue, which goes on to the other eye. A case that ended
        // with break would leave just the switch and get an open eye painted over it.
        switch (id) {
        // As y grows downwards, a middle point of 1 between ends of 0.2 makes the lid sag; the
        // glad eye turns this round and arches upwards.
        case 0: stroke({{-1.7, 0.2}, {0, 1}, {1.7, 0.2}}, 1.1); continue; // shut
        case 1:                                                           // squinting at an enemy
            // Multiplying by side mirrors the stroke, so the inner ends are the low ones on both
            // eyes. From the front the right-hand one runs from (1.4, -25.8) to (5, -26.8).
            stroke({{-1.8 * side, -0.4}, {1.8 * side, -1.4}}, 1.1);
            pen.ellipse(x, y + 0.6, 1.3 * width, 0.9).fill(LINE);
            continue;
        case 2: // hurt
            // Two strokes meet at the inner end, so each eye becomes an angle pointing at the
            // nose.
            stroke({{1.6 * side, -1.6}, {-1.2 * side, 0}}, 1.1);
            stroke({{-1.2 * side, 0}, {1.6 * side, 1.6}}, 1.1);
            continue;
        case 3: // weary, and sweating
            stroke({{-1.7 * side, -1.2}, {1.7 * side, 0}}, 1.1);
            pen.ellipse(x, y + 1, 1.2 * width, 1).fill(LINE);
            // Tested so that there is one drop beside one eye, not a drop for each.
            if (side > 0)
                pen.blob({{x + 3.4, y - 5.4}, {x + 4.8, y - 2.6}, {x + 3.4, y - 1.4}, {x + 2, y - 2.6}})
                    .fill(blueLight);
            continue;
        case 4: // wincing
            stroke({{-1.7, -0.3}, {0, 0.7}, {1.7, -0.3}}, 1.1);
            pen.ellipse(x + side * 1.4, y + 2.2, 0.7, 0.9).fill(blueLight);
            continue;
        case 5: stroke({{-1.7, 0.8}, {0, -0.8}, {1.7, 0.8}}, 1.2); continue; // glad
        default: break;
        }
        // White, iris, glint and lid are painted in this order, each over the last. The iris is
        // slightly smaller than the white and leaves a thin rim.
        pen.ellipse(x, y, 2 * width, 2.5).fill(white);
        // From the side both irises shift to the left, where the figure looks; otherwise they
        // shift towards the nose, from 3.2 to 3.0 and from -3.2 to -3.0.
        pen.ellipse(x + (view == SIDE ? -0.3 : -0.2 * side), y + 0.1, 1.7 * width, 2.4)
            .fill(Paint::down(y - 2, y + 2.4, {iris.darker(0.55), iris.darker(0.1), iris.lighter(0.3)}));
        // Not mirrored by side: both glints sit on the upper left, as if from one light.
        pen.ellipse(x - 0.5, y - 0.9, 0.7, 0.8).fill(white);
        stroke({{-2, -1.3}, {0, -2.5}, {2, -1.3}}, 0.9);
        if (id >= 10) // lashes
            stroke({{1.8 * side, -1.6}, {2.9 * side, -2.3}}, 0.8);
        else // brows
            stroke({{-1.6 * side, -3.7}, {1.8 * side, -4.3}}, 0.9);
    }
}

namespace {

enum Extra { NONE, PONYTAIL, TWIN_TAILS, BUN, CREST };

// back and sides are y values, so a number nearer to 0 means longer hair: -23 ends above the
// throat at -20, while -8 hangs past the belt at -11.
struct HairStyle {
    Colour colour;
    double spikes; // how far the tufts stand out
    double back;   // y where it ends behind
    double sides;  // y where the locks beside the face end
    Extra extra;
};

constexpr HairStyle STYLES[HAIRS] = {
    {0xe0ac48, 2, -22, -25, NONE},         {0x4c4258, 1.4, -19, -22.5, NONE},
    {0x9a62d4, 0.4, -13, -16, NONE},       {0xc25a30, 0.7, -20, -21, NONE},
    {0xd23c34, 3.4, -23, -26, CREST},      {0x5c8c9c, 1.9, -21, -24, PONYTAIL},
    {0xf08aa8, 0.5, -21, -21, TWIN_TAILS}, {0x3a2c24, 0.3, -22, -23, BUN},
    {0xe8e4ee, 0.8, -8, -16, NONE},        {0x6aa84c, 2.4, -20, -23, NONE},
    {0x2c3c74, 0.6, -12, -18, PONYTAIL},   {0xf0d27c, 0.5, -12, -14, TWIN_TAILS},
};

// The outer edge of the hair from one angle to another around the crown, with tufts.
std::vector<Point> crown(const HairStyle& style, double from, double to, double across) {
    // Angles are in degrees, and with y downwards 180 is the left, 270 the top and 360 the right.
    // A range of 172 to 368 therefore starts and ends slightly below the centre at -27.6.
    std::vector<Point> edge;
    const int steps = 12;
    for (int i = 0; i <= steps; i++) {
        // Odd points stand out by the full spikes and even ones dip in a little. With spikes 2 the
        // top point, i = 6, dips by 0.3 and lies at y -27.6 - 9.1 = -36.7. As steps is even, both
        // ends are dips, which lets the locks join on without a tuft.
        const double angle = (from + (to - from) * i / steps) * 3.14159265 / 180,
                     out = i % 2 ? style.spikes : -style.spikes * 0.15;
        edge.push_back({std::cos(angle) * (across + out), -27.6 + std::sin(angle) * (9.4 + out)});
    }
    return edge;
}

// The points continue the outline, so they must start near the end of what shape already holds, on
// the right after crown.
void add(std::vector<Point>& shape, std::initializer_list<Point> more) { shape.insert(shape.end(), more); }

// Hangs from (x, y) down to y + length and sways towards side. The red tie is painted last to
// cover the root.
void tail(Pen& pen, double x, double y, double side, double length, Colour colour) {
    pen.blob({{x, y - 1.6},
              {x + side * 4, y + 0.4},
              {x + side * 4.6, y + length * 0.6},
              {x + side * 2.2, y + length},
              {x + side * 1.2, y + length * 0.5},
              {x - side * 0.4, y + 1.6}})
        .fill(colour);
    pen.ellipse(x + side * 0.7, y, 1.2, 1.6).fill(red);
}

} // namespace

// Whatever lies behind the head in a view is painted before the mass of hair, which hides its
// root, and whatever lies in front of it afterwards. That is why ponytail and twin tails each
// appear twice, under opposite views. A ponytail is left out from the front.
void drawHair(Pen& pen, int id, View view) {
    const HairStyle& style = STYLES[id];
    const Colour colour = style.colour, dark = colour.darker(0.3);
    pen.outlined(LINE, 0.8, [&] {
        if (style.extra == BUN) pen.ellipse(view == SIDE ? 3 : 0, -38.4, 3.6, 3.4).fill(colour);
        // The length comes from back: -21 gives 8.4 + 9 = 17.4, so these tails end at -30 + 17.4 =
        // -12.6.
        if (style.extra == TWIN_TAILS && view != SIDE)
            for (int side : {-1, 1}) tail(pen, side * 8, -30, side, -style.back * 0.4 + 9, dark);
        // Starting at -31 with length back + 38, the tail ends 7 below the hair: at -14 for a back
        // of -21.
        if (style.extra == PONYTAIL && view == SIDE) tail(pen, 7.6, -31, 1, style.back + 38, dark);
        pen.embossed(1.3, 0.3, [&] {
            std::vector<Point> shape;
            if (view == FRONT) {
                // Over the crown, down the right lock, along the fringe, and down the left one.
                shape = crown(style, 172, 368, 8.6);
                // Just the ends of the two locks depend on the style; the zigzag between them is
                // the fringe and is the same for all hair.
                add(shape, {{8.8, style.sides + 1},
                            {7, style.sides + 2.6},
                            {6.6, -27},
                            {5.8, -29.6},
                            {4, -27.8},
                            {2.4, -30.4},
                            {-0.6, -27.4},
                            {-2, -30.6},
                            {-4.8, -27.6},
                            {-6, -29.8},
                            {-6.6, -27},
                            {-7, style.sides + 2.6},
                            {-8.8, style.sides + 1}});
            } else if (view == BACK) {
                // From behind there is no fringe, and the outline closes along a jagged hem around
                // style.back.
                shape = crown(style, 172, 368, 8.6);
                add(shape, {{8.6, style.back - 1},
                            {6, style.back + 2},
                            {4, style.back - 0.4},
                            {1.6, style.back + 2.6},
                            {-0.6, style.back},
                            {-3, style.back + 2.6},
                            {-5, style.back - 0.2},
                            {-7, style.back + 1.4},
                            {-8.6, style.back - 1}});
            } else {
                // The range is turned for a figure looking left: it starts higher at the brow,
                // near y -30, to leave the face free, and ends lower at the nape.
                shape = crown(style, 196, 372, 8.8);
                // Goes along the hem at the nape, then down the lock at style.sides, then forward
                // along the fringe to the brow.
                add(shape, {{9.6, style.back - 2},
                            {7.8, style.back + 2},
                            {5.8, style.back - 0.6},
                            {3.8, style.back + 1.6},
                            {2.6, style.sides},
                            {1.2, style.sides + 2.4},
                            {0.6, -24},
                            {0.9, -28.6},
                            {-1.6, -28},
                            {-3.4, -30.6},
                            {-6.4, -28},
                            {-8, -29.6}});
            }
            // The shading runs down to the end of long hair but at least to -20, so short hair is
            // not squeezed into a steep change from light to dark.
            pen.polygon(shape)
                .fill(Paint::down(-38, std::max(style.back, -20.0), {colour.lighter(0.15), colour, dark}))
                .stroke(colour, 0.5);
        });
        // Painted over the finished hair, with its base at -33 inside the hair so that no gap
        // shows.
        if (style.extra == CREST)
            pen.polygon(view == SIDE ? std::vector<Point>{{-7, -33},
                                                          {-6, -41},
                                                          {-1, -38.6},
                                                          {2, -43},
                                                          {5, -37.6},
                                                          {10, -38},
                                                          {8, -31},
                                                          {11, -28},
                                                          {7, -26},
                                                          {3, -33}}
                                     : std::vector<Point>{{-2.6, -33},
                                                          {-3.4, -39},
                                                          {-1, -38.4},
                                                          {0, -43.6},
                                                          {1.2, -38.4},
                                                          {3.4, -39},
                                                          {2.6, -33}})
                .fill(colour.lighter(0.2));
        // Here the tail hangs over the hair, so it takes the plain colour instead of the dark one
        // used when it is behind.
        if (style.extra == PONYTAIL && view == BACK) tail(pen, 0, -32, 1, style.back + 38, colour);
        if (style.extra == TWIN_TAILS && view == SIDE) tail(pen, 5, -30, 1, -style.back * 0.4 + 9, colour);
    });
    // A band of light, and a few strands.
    const double middle = view == SIDE ? -1 : -1.6;
    pen.curve({{middle - 4, -33}, {middle, -35}, {middle + 3.6, -34.2}})
        .stroke(colour.lighter(0.6).alpha(0.8), 1.2);
    // Each strand spreads from 0.8 of x at the top to x at the hem. Its middle point is halfway
    // between -30 and style.back, so it fits any length of hair: with -22 it lies at -26.
    if (view == BACK)
        for (double x : {-3.6, 0.4, 4.0})
            pen.curve({{x * 0.8, -30}, {x, (style.back - 30) / 2}, {x, style.back - 1}})
                .stroke(dark.alpha(0.7), 0.7);
}

namespace {

struct HatColours {
    Colour main, trim;
};
// Rows follow the order of Calling, columns the grade.
constexpr HatColours HAT_COLOURS[CALLINGS][GRADES] = {
    {{0xaab4c2, 0xb8402e}, {0xc3cfdd, 0x3c5f9c}, {0xf0be52, 0xa02638}},
    {{0x4a4460, 0xd8604a}, {0x23605c, 0xf0b84a}, {0x39284e, 0xc46af0}},
    {{0x4a78c8, 0xf2dc94}, {0x7a4cb4, 0xffd67a}, {0xf0ead8, 0xe0a63c}},
    {{0x8a6a3c, 0x6d8c3e}, {0x5a3a22, 0xd8a03c}, {0x2e3a52, 0xe8b23e}},
};

// Grade 0 has a knob, grades 1 and 2 a plume instead, and grade 2 adds a horn on each side.
void helmet(Pen& pen, const HatColours& c, View view, int grade) {
    pen.blob({{-10.4, -27},
              {-9.8, -35},
              {0, -40.4},
              {9.8, -35},
              {10.4, -27},
              {view == SIDE ? 3.0 : 5.0, -29.4},
              {0, -30},
              {-5, -29.4}})
        .fill(Paint::line({-6, -38}, {8, -28}, {c.main.lighter(0.6), c.main, c.main.darker(0.35)}));
    // From the side the guard starts at x 2.4, behind the face, and from behind it spans the whole
    // width.
    if (view != FRONT) // the neck guard
        pen.polygon({{view == SIDE ? 2.4 : -10.2, -31.5},
                     {10.2, -31.5},
                     {9.8, -21.8},
                     {view == SIDE ? 4.0 : -9.8, -21.8}})
            .fill(c.main.darker(0.15));
    pen.curve({{-10.2, -28.6}, {0, -30.8}, {10.2, -28.6}}).stroke(c.trim, 1.6);
    if (grade == 0) pen.ellipse(0, -39.4, 1.3, 1.6).fill(c.trim);
    if (grade >= 1) { // a plume
        // From the side the plume stands further back and its offsets grow from 3 to 9, so that it
        // streams backwards, to x 12.
        const double x = view == SIDE ? 3 : 0;
        pen.blob({{x - 1.6, -38.4},
                  {x - 2, -45},
                  {x + 2.6, -48.6},
                  {x + (view == SIDE ? 9 : 3), -43},
                  {x + (view == SIDE ? 7.4 : 1.8), -37.6}})
            .fill(c.trim.lighter(0.1));
    }
    if (grade == 2)
        for (int side : {-1, 1})
            pen.polygon({{side * 7.4, -33}, {side * 12.6, -40}, {side * 8.2, -30.4}})
                .fill(c.main.lighter(0.4))
                .stroke(c.main.lighter(0.4), 0.8);
}

void hood(Pen& pen, const HatColours& c, View view, int grade) {
    // Shared by the three outlines, so the cloth is shaded alike in every view.
    const Paint cloth = Paint::down(-40, -20, {c.main.lighter(0.22), c.main, c.main.darker(0.3)});
    // The front outline runs over the top and then returns along the inner edge, which leaves an
    // opening for the face. From behind it is closed and reaches down to -18.
    if (view == FRONT)
        pen.blob({{-9.6, -22},
                  {-9.8, -31},
                  {-5, -37.8},
                  {0.6, -41},
                  {5, -37.8},
                  {9.8, -31},
                  {9.6, -22},
                  {7.2, -22.4},
                  {7, -28},
                  {0, -32.4},
                  {-7, -28},
                  {-7.2, -22.4}})
            .fill(cloth);
    else if (view == BACK)
        pen.blob({{-9.6, -21}, {-9.8, -31}, {-5, -37.8}, {0, -41}, {5, -37.8}, {9.8, -31}, {9.6, -21}, {0, -18}})
            .fill(cloth);
    else
        pen.blob({{-8.4, -29.4},
                  {-6.4, -36},
                  {0, -39},
                  {7, -39.4},
                  {10.6, -30},
                  {9.8, -21},
                  {3.4, -20.6},
                  {1.4, -26},
                  {-2, -30.6},
                  {-6, -30}})
            .fill(cloth);
    // The trim follows the rim of the opening closely, so a change to that outline has to be
    // repeated here. From behind there is no rim to trim.
    if (view == FRONT)
        pen.curve({{-7.4, -24}, {-6.6, -29}, {0, -32.4}, {6.6, -29}, {7.4, -24}}).stroke(c.trim, 1.1);
    if (view == SIDE) pen.curve({{2.6, -21.6}, {1, -26.4}, {-2.4, -30.6}, {-8, -30}}).stroke(c.trim, 1.1);
    if (grade == 2 && view != BACK) pen.star(view == SIDE ? -5 : 0, -34, 2, 0.9, 4).fill(c.trim.lighter(0.4));
}

void wizardHat(Pen& pen, const HatColours& c, View view, int grade) {
    // The tip leans to x 7.6 from the front and -7.6 from behind, which is the same side of the
    // body seen from the other way round.
    const double bend = view == BACK ? -4 : 4;
    pen.blob({{-6.4, -32.6},
              {-3.6, -40},
              {bend * 0.5, -47},
              {bend * 1.9, -49.6},
              {bend * 1.3, -45},
              {4.4, -39.4},
              {6.6, -32.6},
              {0, -31}})
        .fill(Paint::across(-6, 7, {c.main.lighter(0.3), c.main, c.main.darker(0.3)}));
    // The brim covers the lower edge of the cone, and the band painted next covers the seam
    // between the two.
    pen.ellipse(0, -32.2, 12.6, 3.4).fill(Paint::down(-36, -29, {c.main.lighter(0.2), c.main.darker(0.2)}));
    pen.blob({{-6.6, -32.8}, {-6, -36}, {0, -35.2}, {6, -36}, {6.6, -32.8}, {0, -31.6}}).fill(c.trim);
    if (view != BACK) pen.star(view == SIDE ? -3 : 0, -40.4, 2.3, 1, 5).fill(goldShine);
    // Uses the same bend * 1.9 as the tip of the cone, so the ball stays on it in every view.
    if (grade == 2) pen.ellipse(bend * 1.9, -49, 1.5, 1.5).fill(goldShine);
}

void brimmedHat(Pen& pen, const HatColours& c, View view, int grade) {
    // Moves the ends of the brim to -14.6 and 10.8 from the side, so that it juts out over the
    // face, while the crown stays in place.
    const double front = view == SIDE ? -2 : 0;
    pen.blob({{-12.6 + front, -32},
              {-7, -34.6},
              {0, -34},
              {7, -34.6},
              {12.8 + front, -33},
              {8, -30},
              {0, -29.4},
              {-8, -29.6}})
        .fill(Paint::down(-35, -29, {c.main.lighter(0.25), c.main.darker(0.2)}));
    // Painted after the brim to stand on it; the middle at -39.6 between two points at -40.6 makes
    // the dent in the top.
    pen.blob({{-6.6, -33.4},
              {-6, -38.6},
              {-2.6, -40.6},
              {0, -39.6},
              {2.6, -40.6},
              {6, -38.6},
              {6.6, -33.4},
              {0, -32.4}})
        .fill(Paint::across(-6, 7, {c.main.lighter(0.35), c.main, c.main.darker(0.3)}));
    pen.curve({{-6.2, -34.4}, {0, -33.4}, {6.2, -34.4}}).stroke(c.trim, 1.8);
    if (grade >= 1) // a feather
        pen.blob({{5, -34}, {8, -39}, {13, -42.6}, {11, -37}, {7, -33.4}})
            .fill(grade == 2 ? redLight : c.trim.lighter(0.3));
}

} // namespace

void drawHat(Pen& pen, int id, View view) {
    // Must keep the order of Calling, as the same index also picks the row of HAT_COLOURS.
    constexpr void (*SHAPES[CALLINGS])(Pen&, const HatColours&, View, int) = {helmet, hood, wizardHat, brimmedHat};
    // Id 6 gives calling 2 and grade 1, the second wizard hat; ids must stay below CALLINGS *
    // GRADES.
    const int calling = id % CALLINGS, grade = id / CALLINGS;
    pen.outlined(LINE, 0.8, [&] {
        pen.embossed(1.1, 0.25, [&] { SHAPES[calling](pen, HAT_COLOURS[calling][grade], view, grade); });
    });
}

// Draws both wings in either of two positions: beat 0 has the tips raised, any other value has
// them lowered.
void drawWings(Pen& pen, int id, View view, int beat) {
    constexpr struct {
        Colour light, dark;
        bool feathers;
    } KINDS[WINGS] = {{0xfffaf0, 0xb8c4e0, true},
                      {0x8c4a6a, 0x3c1c30, false},
                      {0xffd878, 0xd87028, true},
                      {0x9ce8f0, 0x6a6ae0, false}};
    const auto& [light, dark, feathers] = KINDS[id];
    const double lift = beat ? 5 : -4; // how much lower the tips are
    pen.outlined(LINE, 0.8, [&] {
        for (int side : {-1, 1}) {
            // Side -1 is the far wing from the side. It is painted first, so the near one covers
            // it, and squeezed to 0.35 of its width.
            const double across = view == SIDE ? (side < 0 ? 0.35 : 0.8) : 1, root = view == SIDE ? 3 : 0;
            // From the side both wings point backwards; the far one shows less.
            const double way = view == SIDE ? 1 : side;
            // Turns wing coordinates, with the shoulder at (0, 0), into the figure's. The lift
            // grows with x, so the root stays still while the tip moves: from the front, (26, -17)
            // lands at y -38 for beat 0 and at -29 otherwise. It uses x before squeezing, so both
            // wings rise equally from the side.
            auto at = [&](double x, double y) {
                return Point{root + way * x * across, -17 + y + (x / 26) * lift};
            };
            const Colour shade = view == SIDE && side < 0 ? dark : light;
            if (feathers) {
                // Long feathers hang from the arm of the wing, the outermost below; short ones cover their roots.
                auto feather = [&](double along, double length, double wide, double degrees, Colour colour) {
                    // along runs from 0 at the shoulder to 1 at the end of the arm, from (3, 1) to
                    // (22, -15). An angle of 90 degrees points straight down and 0 straight
                    // outwards; (-dy, dx) is the direction across the feather.
                    const double angle = degrees * 3.14159265 / 180, dx = std::cos(angle), dy = std::sin(angle),
                                 x = 3 + along * 19, y = 1 - along * 16;
                    pen.blob({at(x, y), at(x + dx * length * 0.5 - dy * wide, y + dy * length * 0.5 + dx * wide),
                              at(x + dx * length, y + dy * length),
                              at(x + dx * length * 0.5 + dy * wide, y + dy * length * 0.5 - dx * wide)})
                        .fill(colour)
                        .stroke(dark.darker(0.15), 0.6);
                };
                // Fans out from 84 degrees at the shoulder to 0 at the tip. Lengths peak at 13 for
                // i = 4 and fall to 9 and 11 at the ends. Dividing by 6.0 matters: whole numbers
                // would put all feathers but one at the shoulder.
                for (int i = 6; i >= 0; i--)
                    feather(i / 6.0, 13 - std::abs(i - 4), 2.5, 84 - i * 14, shade.mix(dark, 0.3 - i * 0.04));
                for (int i = 5; i >= 0; i--) feather(i / 5.0, 6.5, 2.2, 74 - i * 13, shade);
            } else {
                pen.polygon({at(2, -1), at(9, -15), at(26, -17), at(20, -8), at(22, 0), at(14, -2), at(13, 6),
                             at(7, 1), at(2, 4)})
                    .fill(Paint::down(-34, -10, {shade, dark}))
                    .stroke(dark, 0.6);
                // The ribs end on corners of the skin above, so these three points must change
                // together with the polygon.
                for (Point tip : {Point{26, -17}, Point{22, 0}, Point{13, 6}})
                    pen.line({at(9, -14), at(tip.x, tip.y)}).stroke(shade.lighter(0.35), 0.8);
            }
        }
    });
}

} // namespace duskhold::drawing
