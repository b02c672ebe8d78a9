/*
 * Dresses a figure in the outfit that an id stands for, drawn as legs and body or as a jacket
 * without a wearer. The id yields the calling, which decides the cut, and the grade, which picks
 * the colours. pose() supplies neck, hip, hands and feet, and the helpers hang their shapes on
 * these points; legs and body fit together if drawn with the same id, view and moment. Depth comes
 * from the order of drawing, helped by darker colours for far limbs. In the side view the figure
 * faces left, and index 0 is the limb further away.
 */
#include "characters/Parts.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

constexpr Colour LINE = 0x1f1218;

// The rows below fill these fields in order. Some serve for more than their names say: boots also
// colours most belts and a gunner's strap, trousers an assassin's bracers, and trim the hems, the
// crossed straps and the scarf.
struct Outfit {
    Colour cloth, trim, metal, trousers, boots;
};

// One row for each calling, from the clothes of a beginner to those of a hero, then what villagers wear.
constexpr Outfit OUTFITS[CALLINGS][OUTFIT_GRADES] = {
    {{0xb8402e, 0xe9c27a, 0xaab4c2, 0x6b4630, 0x4c3020},
     {0x3c5f9c, 0xe8d28a, 0xc3cfdd, 0x3a4766, 0x6b7890},
     {0xa02638, 0xfff0b0, 0xf0be52, 0x58202c, 0xc08a34},
     {0x3f7a5c, 0xf0d070, 0x98a4b0, 0x38503f, 0x4c3a2a},
     {0x3a3440, 0xd84838, 0x5c5868, 0x2c2630, 0x241e28}},
    {{0x4a4460, 0xd8604a, 0x8e8aa0, 0x353148, 0x2a2636},
     {0x23605c, 0xf0b84a, 0xa2b4b4, 0x24383c, 0x1c2c30},
     {0x39284e, 0xc46af0, 0xc9b8ea, 0x2a1e3c, 0x4e3a78},
     {0x8a5c3a, 0xb0a090, 0xa0a0a0, 0x5a4634, 0x3c2a20},
     {0xdcdce4, 0x3f86d8, 0xc0c8d8, 0xb0b4c4, 0x6c7490}},
    {{0x4a78c8, 0xf2dc94, 0xd8b45c, 0x3c64b0, 0x5c4030},
     {0x7a4cb4, 0xffd67a, 0xe6c25e, 0x683ea0, 0x4a3058},
     {0xf0ead8, 0xe0a63c, 0xffd870, 0xe2d8c0, 0x9c6c30},
     {0x8c7c68, 0xd8c8a0, 0xb8a070, 0x786a58, 0x54402e},
     {0xe87898, 0xfff0d8, 0xffd870, 0xd86888, 0xb04868}},
    {{0x6d8c3e, 0xe6cf8e, 0xa88a5a, 0x6a5436, 0x473220},
     {0xb9772e, 0x3c3a48, 0xc9a04e, 0x4c4438, 0x33271e},
     {0x2e3a52, 0xe8b23e, 0xe6c04e, 0x8a8270, 0x1f2636},
     {0x3c8c88, 0xf0e0b0, 0xd0b070, 0x5c4c60, 0x443040},
     {0xb03a34, 0xf4e4c0, 0xe6c04e, 0xe8dcc4, 0x40282a}},
};

// The remainder is the row and the quotient the grade: with CALLINGS at 4, id 6 is row 2, grade 1.
// The id must be at least 0 and below CALLINGS * OUTFIT_GRADES.
const Outfit& outfit(int id) { return OUTFITS[id % CALLINGS][id / CALLINGS]; }

// Points may coincide: a bracer passes the elbow twice to cover just the forearm.
void limb(Pen& pen, Point from, Point middle, Point to, Colour colour, double width) {
    pen.line({from, middle, to}).stroke(colour, width);
}

void boot(Pen& pen, Point foot, View view, Colour colour) {
    if (view == SIDE)
        pen.blob({{foot.x - 4, foot.y - 0.4},
                  {foot.x - 1.6, foot.y - 2.9},
                  {foot.x - 1.7, foot.y - 5},
                  {foot.x + 2, foot.y - 5},
                  {foot.x + 2.2, foot.y},
                  {foot.x - 3, foot.y}});
    else
        pen.roundBox(foot.x - 2.3, foot.y - 4.6, 4.6, 4.8, 1.8);
    pen.fill(colour);
    pen.box(foot.x - 2.2, foot.y - 5, 4.4, 1.1).fill(colour.lighter(0.3));
}

void leg(Pen& pen, const Pose& stance, int i, View view, const Outfit& clothes) {
    // From the side the legs start 0.8 to either side of the hip. In the other views the sign of
    // foot.x decides and not the index, so a leg starts on the side where its foot stands.
    const Point foot = stance.foot[i], hip{stance.hip.x + (view == SIDE ? (i ? 0.8 : -0.8)
                                                           : foot.x > 0 ? 2.3
                                                                        : -2.3),
                                           stance.hip.y};
    const Point ankle{foot.x, foot.y - 3};
    // Knees bend forward: to the left in the side view, a little outwards in the others.
    const Point knee = joint(hip, ankle, 4.4, view == SIDE ? -1 : foot.x > 0 ? 0.35 : -0.35);
    const bool far = view == SIDE && i == 0;
    pen.outlined(LINE, 0.8, [&] {
        limb(pen, hip, knee, ankle, far ? clothes.trousers.darker(0.3) : clothes.trousers, 4.4);
        boot(pen, foot, view, far ? clothes.boots.darker(0.25) : clothes.boots);
    });
}

// A mage's robe hangs to the ankles and swings with the steps.
void skirt(Pen& pen, const Pose& stance, View view, const Outfit& clothes) {
    // The hem reaches past both feet by `out`, so it widens with a step. Feet at -4 and 6 in the
    // side view put its corners at -7.2 and 9.2 and its lowest point at 0.7 + 0.5 = 1.2.
    const double left = std::min(stance.foot[0].x, stance.foot[1].x),
                 right = std::max(stance.foot[0].x, stance.foot[1].x);
    const double out = view == SIDE ? 3.2 : 4.4, sway = (left + right) * 0.35;
    const Point hip = stance.hip;
    const double bottom = -1.8;
    pen.outlined(LINE, 0.8, [&] {
        pen.embossed(1.2, 0.28, [&] {
            pen.blob({{hip.x - 4.4, hip.y - 2},
                      {hip.x + 4.4, hip.y - 2},
                      {(hip.x + right + out) / 2 + 1.4, hip.y + 4.5},
                      {right + out, bottom},
                      {sway + (left + right) / 4, bottom + 1.4},
                      {left - out, bottom},
                      {(hip.x + left - out) / 2 - 1.4, hip.y + 4.5}})
                .fill(Paint::down(hip.y, 0, {clothes.cloth, clothes.cloth.darker(0.25)}));
        });
        pen.curve({{left - out + 0.4, bottom - 1.1},
                   {sway + (left + right) / 4, bottom + 0.2},
                   {right + out - 0.4, bottom - 1.1}})
            .stroke(clothes.trim, 1.3);
        pen.curve({{hip.x - 1.5, hip.y + 1}, {sway - 2, bottom - 2}}).stroke(clothes.cloth.darker(0.4), 0.7);
        pen.curve({{hip.x + 1.8, hip.y + 1}, {sway + 2.4, bottom - 2}}).stroke(clothes.cloth.darker(0.4), 0.7);
    });
}

// From the front, arm 0 is on the left of the picture; from behind the comparison flips and puts
// it on the right, so it remains the same arm of the figure. From the side the shoulders lie close
// to the neck, at -2.2 and 1.2.
Point shoulder(const Pose& stance, View view, int i) {
    const double out = view == SIDE ? (i ? 1.2 : -2.2) : 5.2;
    const double side = view == SIDE ? 1 : (i == 0) == (view == FRONT) ? -1 : 1;
    return {stance.neck.x + out * side, stance.neck.y + 2.6};
}

// Lays sleeve, cuff or bracer, and glove over one another. A warrior's shoulder plate follows in
// an outline of its own, so that it covers the top of the sleeve.
void arm(Pen& pen, Calling calling, const Pose& stance, View view, int i, const Outfit& clothes) {
    const Point from = shoulder(stance, view, i), hand = stance.hand[i];
    // Elbows point away from the neck; from the side they point to the right, behind the figure,
    // opposite to the knees.
    const double bend = view == SIDE ? 1 : from.x < stance.neck.x ? -1 : 1;
    const Point elbow = joint(from, hand, 5, bend);
    const bool far = view == SIDE && i == 0;
    auto shade = [&](Colour colour) { return far ? colour.darker(0.25) : colour; };
    const Colour sleeve = shade(clothes.cloth.lighter(0.06));
    pen.outlined(LINE, 0.8, [&] {
        limb(pen, from, elbow, hand, sleeve, 3.6);
        if (calling == MAGE) { // a wide sleeve with a hem
            // `across` is at right angles to the forearm and 3.1 long. With the elbow at (0, 0)
            // and the hand at (0, 5) it is (-3.1, 0), so the sleeve is 6.2 wide at the hand and
            // half that at the elbow. The minimum of 1 prevents a division by zero when hand and
            // elbow meet.
            const double dx = hand.x - elbow.x, dy = hand.y - elbow.y, length = std::max(1.0, std::hypot(dx, dy));
            const Point across{-dy / length * 3.1, dx / length * 3.1};
            pen.polygon({{elbow.x + across.x * 0.5, elbow.y + across.y * 0.5},
                         {hand.x + across.x, hand.y + across.y},
                         {hand.x - across.x, hand.y - across.y},
                         {elbow.x - across.x * 0.5, elbow.y - across.y * 0.5}})
                .fill(sleeve)
                .stroke(sleeve, 0.8);
            pen.line({{hand.x + across.x, hand.y + across.y}, {hand.x - across.x, hand.y - across.y}})
                .stroke(shade(clothes.trim), 1.2);
        }
        if (calling == WARRIOR || calling == ASSASSIN) // a bracer
            limb(pen, elbow, elbow, hand,
                 shade(calling == WARRIOR ? clothes.metal.darker(0.1) : clothes.trousers.lighter(0.25)), 3.3);
        const Colour glove = calling == MAGE      ? clothes.trim.darker(0.08)
                             : calling == WARRIOR ? clothes.metal
                                                  : clothes.boots.lighter(0.15);
        pen.ellipse(hand.x, hand.y, 2, 2).fill(shade(glove));
    });
    if (calling == WARRIOR) { // a shoulder plate
        pen.outlined(LINE, 0.8, [&] {
            pen.ellipse(from.x + (view == SIDE ? 0.3 : bend * 0.9), from.y - 0.4, 3.5, 3.1)
                .fill(Paint::round(
                    {from.x - 1, from.y - 2}, 5,
                    {shade(clothes.metal.lighter(0.6)), shade(clothes.metal), shade(clothes.metal.darker(0.35))}));
            pen.arc(from.x + (view == SIDE ? 0.3 : bend * 0.9), from.y - 0.6, 2.9, 20, 160)
                .stroke(shade(clothes.trim), 0.9);
        });
    }
}

// Works outwards: coat tails, cloth, breastplate, then straps or stole, and last the belt, which
// covers the lower ends of the straps. Neck and hip are separate points of the pose, so the trunk
// leans when one is not above the other.
void torso(Pen& pen, Calling calling, const Pose& stance, View view, const Outfit& clothes) {
    const Point neck = stance.neck, hip = stance.hip;
    const double top = view == SIDE ? 4.2 : calling == WARRIOR ? 6 : 5.4, waist = view == SIDE ? 3.8 : 4.5;
    const std::vector<Point> shape{{neck.x - top * 0.6, neck.y - 0.4}, {neck.x + top * 0.6, neck.y - 0.4},
                                   {neck.x + top, neck.y + 2.4},       {hip.x + waist, hip.y - 2.4},
                                   {hip.x + waist + 0.4, hip.y + 1},   {hip.x - waist - 0.4, hip.y + 1},
                                   {hip.x - waist, hip.y - 2.4},       {neck.x - top, neck.y + 2.4}};
    // From the side the chest is towards the left, so whatever runs down the middle is moved there
    // by 1.6.
    const double belt = hip.y - 1.1, middle = (neck.x + hip.x) / 2 - (view == SIDE ? 1.6 : 0);
    pen.outlined(LINE, 0.8, [&] {
        if (calling == GUNNER) { // the tails of the coat
            // From the side the front tail is drawn in but the outer corner of the rear one is
            // not: with a waist of 3.8 they end 3.84 to the left and 6.4 to the right of the hip.
            const double side = view == SIDE ? 0.6 : 1;
            pen.polygon({{hip.x - waist, hip.y - 2},
                         {hip.x + waist, hip.y - 2},
                         {hip.x + (waist + 2.6), hip.y + 6},
                         {hip.x + 1.6 * side, hip.y + (view == BACK ? 6.4 : 4.4)},
                         {hip.x, hip.y + 1.4},
                         {hip.x - 1.6 * side, hip.y + (view == BACK ? 6.4 : 4.4)},
                         {hip.x - (waist + 2.6) * side, hip.y + 6}})
                .fill(clothes.cloth.darker(0.22))
                .stroke(clothes.cloth.darker(0.22), 0.8);
        }
        pen.embossed(1.2, 0.3, [&] {
            pen.polygon(shape).fill(clothes.cloth).stroke(clothes.cloth, 0.8);
            if (calling == WARRIOR)
                pen.polygon({{neck.x - top + 0.6, neck.y + 0.8},
                             {neck.x + top - 0.6, neck.y + 0.8},
                             {hip.x + waist - 0.4, hip.y - 3},
                             {middle, hip.y - 1.6},
                             {hip.x - waist + 0.4, hip.y - 3}})
                    .fill(Paint::line({neck.x - 5, neck.y}, {hip.x + 5, hip.y},
                                      {clothes.metal.lighter(0.55), clothes.metal, clothes.metal.darker(0.3)}));
        });
        if (calling == WARRIOR) pen.line({{middle, neck.y + 1.4}, {middle, hip.y - 3}}).stroke(clothes.trim, 1.1);
        if (calling == ASSASSIN) {
            pen.line({{neck.x - top + 1, neck.y + 1.4}, {hip.x + waist - 0.6, belt}})
                .stroke(clothes.trim.darker(0.1), 1.3);
            if (view != SIDE)
                pen.line({{neck.x + top - 1, neck.y + 1.4}, {hip.x - waist + 0.6, belt}})
                    .stroke(clothes.trim.darker(0.1), 1.3);
        }
        if (calling == MAGE && view != BACK) {
            pen.line({{middle, neck.y + 1}, {middle, hip.y + 0.6}}).stroke(clothes.trim, 1.9);
            pen.ellipse(middle, neck.y + 3.4, 1.3, 1.3).fill(clothes.metal.lighter(0.4));
        }
        if (calling == GUNNER) {
            if (view == FRONT)
                pen.polygon({{neck.x - 2.2, neck.y}, {neck.x + 2.2, neck.y}, {hip.x, hip.y - 2}})
                    .fill(clothes.trim);
            pen.line({{neck.x + top - 0.8, neck.y + 1}, {hip.x - waist + 0.6, belt - 0.4}})
                .stroke(clothes.boots, 1.6);
            // They lie on the line of the strap at 1/4, 1/2 and 3/4 of its length, so a change to
            // its ends has to be made here too.
            for (int i = 1; i < 4; i++) { // cartridges
                const double share = i / 4.0;
                pen.ellipse(std::lerp(neck.x + top - 0.8, hip.x - waist + 0.6, share),
                            std::lerp(neck.y + 1, belt - 0.4, share), 0.7, 0.7)
                    .fill(clothes.metal.lighter(0.3));
            }
        }
        pen.line({{hip.x - waist, belt}, {hip.x + waist, belt}})
            .stroke(calling == MAGE ? clothes.trim : clothes.boots, 1.8);
        if (view != BACK) pen.box(middle - 1.1, belt - 1.1, 2.2, 2.2).fill(gold);
    });
}

// What an assassin wears around the neck; its end flies behind.
void scarf(Pen& pen, const Pose& stance, View view, Moment moment, const Outfit& clothes) {
    const Point neck = stance.neck;
    // From the side this lifts the loose end: a strike takes its tip from 4 below the neck to 4 -
    // 4.2 = -0.2, just above it. From behind it spreads and shortens the two ends, where the sign
    // must not count for the length. In other moments the scarf hangs still.
    const double flutter = moment == STEP ? 1.5 : moment == OTHER_STEP ? -1 : moment == STRIKE ? 3 : 0;
    pen.outlined(LINE, 0.8, [&] {
        if (view == SIDE)
            pen.blob({{neck.x + 1, neck.y - 0.6},
                      {neck.x + 8, neck.y + 0.4 - flutter},
                      {neck.x + 12.5, neck.y + 4 - flutter * 1.4},
                      {neck.x + 7, neck.y + 3.4 - flutter},
                      {neck.x + 1, neck.y + 2}})
                .fill(clothes.trim.darker(0.2));
        if (view == BACK)
            for (int side : {-1, 1})
                pen.blob({{neck.x, neck.y + 1},
                          {neck.x + side * 3.4, neck.y + 4},
                          {neck.x + side * (3 + flutter * 0.4), neck.y + 11 - std::abs(flutter)},
                          {neck.x + side * 0.6, neck.y + 6}})
                    .fill(clothes.trim.darker(side < 0 ? 0.1 : 0.25));
        // The wrap comes after the loose ends to cover where they start; from the front it is all
        // that is drawn.
        pen.roundBox(neck.x - (view == SIDE ? 4.2 : 5), neck.y - 1.4, view == SIDE ? 7.6 : 10, 3.8, 1.8)
            .fill(Paint::down(neck.y - 1.4, neck.y + 2.4, {clothes.trim.lighter(0.2), clothes.trim.darker(0.15)}));
    });
}

} // namespace

void drawLegs(Pen& pen, int id, View view, Moment moment) {
    const Calling calling = static_cast<Calling>(id % CALLINGS);
    const Pose stance = pose(calling, view, moment);
    // The leg that is further away first: the higher foot, or the right one from the side.
    const int first = view == SIDE ? 0 : stance.foot[0].y > stance.foot[1].y;
    // y grows downwards, so if foot 0 is the lower one the comparison gives 1 and leg 1 is drawn
    // first. With both feet level, leg 0 is.
    for (int i : {first, 1 - first}) leg(pen, stance, i, view, outfit(id));
    // The robe goes over both legs and leaves little more than the feet in view.
    if (calling == MAGE) skirt(pen, stance, view, outfit(id));
}

void drawBody(Pen& pen, int id, View view, Moment moment) {
    const Calling calling = static_cast<Calling>(id % CALLINGS);
    const Pose stance = pose(calling, view, moment);
    const Outfit& clothes = outfit(id);
    // From behind, arms that reach forward are hidden by the back.
    const bool reaching = view == BACK && moment >= WIND_UP;
    // Arms drawn before the torso are covered by it: arm 0 from the side, and both from behind
    // when they reach. Otherwise they follow the torso, so in every case each arm is drawn once.
    // The test for reaching depends on the order of the Moment values: WIND_UP and those after it
    // count.
    if (view == SIDE || reaching) arm(pen, calling, stance, view, 0, clothes);
    if (reaching) arm(pen, calling, stance, view, 1, clothes);
    torso(pen, calling, stance, view, clothes);
    if (!reaching) {
        if (view != SIDE) arm(pen, calling, stance, view, 0, clothes);
        arm(pen, calling, stance, view, 1, clothes);
    }
    if (calling == ASSASSIN) scarf(pen, stance, view, moment, clothes);
}

// Draws the garment alone, from the front: short sleeves, the torso over their upper ends, then
// plates or scarf. The torso follows the standing pose, but sleeves and plates have fixed
// coordinates, so a change to that pose must be carried over to them.
void drawJacket(Pen& pen, int id) {
    const Calling calling = static_cast<Calling>(id % CALLINGS);
    const Pose stance = pose(calling, FRONT, STANDING);
    const Outfit& clothes = outfit(id);
    for (int side : {-1, 1}) {
        // Sleeves slope outwards from 4.6 to 7.6 on both sides, and a mage's end 1.5 lower.
        const Point from{side * 4.6, -17}, to{side * 7.6, calling == MAGE ? -11.5 : -13.0};
        pen.outlined(LINE, 0.8, [&] {
            pen.line({from, to}).stroke(clothes.cloth.lighter(0.06), 4.2);
            pen.line({{to.x - 1.6, to.y + side * 0.8}, {to.x + 1.6, to.y - side * 0.8}}).stroke(clothes.trim, 1.4);
        });
    }
    torso(pen, calling, stance, FRONT, clothes);
    if (calling == WARRIOR)
        for (int side : {-1, 1})
            pen.outlined(LINE, 0.8, [&] {
                pen.ellipse(side * 6.4, -17.8, 3.4, 2.9)
                    .fill(Paint::down(-21, -15,
                                      {clothes.metal.lighter(0.6), clothes.metal, clothes.metal.darker(0.3)}));
            });
    if (calling == ASSASSIN) scarf(pen, stance, FRONT, STANDING, clothes);
}

} // namespace duskhold::drawing
