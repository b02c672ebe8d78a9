/*
 * Draws the weapons at rest, lying flat for icons, and in the four frames of a blow. Each shape is
 * drawn once along the x axis and then placed by a hand, an angle and perhaps a flip, so poses and
 * directions need only numbers from the tables. The tables are indexed by calling, then by grade
 * or view, and must keep the order of those enums. A blow shows the raised weapon first; the three
 * later frames place a trail or a burst by the same angles as the weapon, so the two have to be
 * changed together.
 */
#include "characters/Parts.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

constexpr Colour LINE = 0x1f1218;

struct Make {
    Colour blade, grip, glow;
};
constexpr Make MAKES[CALLINGS][GRADES] = {
    {{0xc4cedb, 0x6b4630, 0xffffff}, {0x9cc4f0, 0x3c5f9c, 0xd0f0ff}, {0xffd470, 0xa02638, 0xffa040}},
    {{0xb8bccb, 0x4a4460, 0xffffff}, {0x7ce0b8, 0x23605c, 0xb0ffd8}, {0xd89cff, 0x39284e, 0xf0c0ff}},
    {{0x70b8f8, 0x835530, 0xc0e8ff}, {0xd88cf8, 0x5a3a6c, 0xffd0ff}, {0xffe070, 0xe8dcc0, 0xfff8c0}},
    {{0x8a8f9c, 0x835530, 0xffe080}, {0xc9a04e, 0x4a2c1c, 0xffc050}, {0x5a78b8, 0x2a2026, 0x90e0ff}},
};

// All are drawn lying along the x axis with the hand at (0, 0), the dangerous end to the right.
void sword(Pen& pen, int grade, const Make& make) {
    const double length = 23 + grade * 2, wide = 2.4 + grade * 0.4;
    pen.line({{-4, 0}, {3, 0}}).stroke(make.grip, 2);
    pen.ellipse(-4.4, 0, 1.4, 1.4).fill(gold);
    // Both branches only lay down the blade's outline; the fill after them paints whichever was
    // made.
    if (grade == 2)
        pen.polygon({{4, -wide},
                     {length * 0.5, -wide * 0.8},
                     {length * 0.62, -wide - 1.6},
                     {length, 0},
                     {length * 0.62, wide + 1.6},
                     {length * 0.5, wide * 0.8},
                     {4, wide}});
    else
        pen.polygon({{4, -wide}, {length - 3, -wide * 0.9}, {length, 0}, {length - 3, wide * 0.9}, {4, wide}});
    pen.fill(make.blade);
    // The half below the axis is painted again in a darker shade, which gives the blade its ridge.
    pen.polygon({{4, 0}, {length, 0}, {length - 3, wide * 0.9}, {4, wide}}).fill(make.blade.darker(0.28));
    pen.line({{5, -wide * 0.3}, {length - 4, -wide * 0.3}}).stroke(make.blade.lighter(0.8), 0.7);
    pen.line({{3.4, -4 - grade * 0.5}, {3.4, 4 + grade * 0.5}})
        .stroke(gold.mix(make.grip, grade == 1 ? 0.5 : 0), 1.9);
}

void dagger(Pen& pen, int grade, const Make& make) {
    const double length = 12.5 + grade;
    pen.line({{-2.6, 0}, {2, 0}}).stroke(make.grip, 1.9);
    pen.blob({{2.4, -1.5}, {length * 0.6, -2.4 - grade * 0.4}, {length, 0.8}, {length * 0.55, 1.5}, {2.4, 1.5}})
        .fill(make.blade);
    pen.line({{3.4, -0.5}, {length - 2.6, -0.5}}).stroke(make.blade.lighter(0.8), 0.7);
    pen.line({{2.3, -2.4}, {2.3, 2.4}}).stroke(gold.darker(0.2), 1.3);
}

void staff(Pen& pen, int grade, const Make& make) {
    pen.line({{-12, 0}, {17, 0}}).stroke(make.grip, 2.1);
    pen.line({{-11, -0.5}, {16, -0.5}}).stroke(make.grip.lighter(0.35), 0.6);
    // The factors are written 1.0 and 7.0 to make the products doubles: a whole number known only
    // at run time may not be narrowed inside braces.
    if (grade == 2)
        for (int side : {-1, 1})
            pen.blob({{15, side * 1.0}, {19, side * 7.0}, {25, side * 6.0}, {20, side * 3.6}}).fill(gold);
    else
        for (int side : {-1, 1})
            pen.curve({{16, 0}, {18, side * 3.8}, {22.6, side * 3.6}}).stroke(grade ? gold : make.grip, 1.6);
    // The middle of the orb is 20.4 from the hand. The mage's blow uses the same distance to place
    // its burst.
    pen.ellipse(20.4, 0, 3.1 + grade * 0.4, 3.1 + grade * 0.4)
        .fill(Paint::round({21, -1}, 4.2, {white, make.blade.lighter(0.3), make.blade, make.blade.darker(0.3)}));
}

void gun(Pen& pen, int grade, const Make& make) {
    const double length = 15 + grade;
    // The stock reaches down to y = 4 while the barrel lies at -1, so the gun has an upper and a
    // lower side and must be flipped when it points left.
    pen.blob({{-8, -1}, {-1, -1.8}, {5, -1.6}, {5, 1.4}, {0, 1.8}, {-7.4, 4}}).fill(make.grip);
    pen.line({{2, -1}, {length, -1}}).stroke(make.blade, 2.8);
    pen.line({{3, -1.8}, {length, -1.8}}).stroke(make.blade.lighter(0.7), 0.7);
    pen.polygon({{length - 1, -2.6}, {length + 2.4, -3.8}, {length + 2.4, 1.8}, {length - 1, 0.6}})
        .fill(gold.mix(make.blade, grade == 1 ? 0 : 0.4));
    pen.box(4.4, -2.8, 1.6, 3.6).fill(gold);
    if (grade == 2) pen.ellipse(1, -2.8, 1.7, 1.7).fill(make.glow);
}

constexpr void (*SHAPES[CALLINGS])(Pen&, int, const Make&) = {sword, dagger, staff, gun};

void held(Pen& pen, int calling, int grade, Point hand, double degrees, bool flipped = false) {
    pen.outlined(LINE, 0.8, [&] {
        pen.moved(hand.x, hand.y, [&] {
            pen.turned(0, 0, degrees, [&] {
                // The flip is innermost, so it happens across the weapon's own axis and leaves the
                // angle alone. Outside the turn it would mirror the direction as well.
                pen.scaled(0, 0, 1, flipped ? -1 : 1, [&] { SHAPES[calling](pen, grade, MAKES[calling][grade]); });
            });
        });
    });
}

// Degrees: 0 right, 90 down, 180 left, 270 up. At rest, and raised for a blow; seen from the front, behind and the
// side.
constexpr double AT_REST[CALLINGS][VIEWS] = {{253, 287, 246}, {118, 62, 150}, {268, 272, 266}, {160, 20, 168}},
                 RAISED[CALLINGS][VIEWS] = {{262, 278, 322}, {228, 312, 300}, {262, 278, 250}, {96, 276, 180}};

// Directions 0 and 1 are the front and back views; 2 and 3 share the side view, and 3 is mirrored
// later by the function below.
View viewOf(int direction) { return static_cast<View>(std::min(direction, 2)); }

// Facing right is facing left in a mirror.
void facing(Pen& pen, int direction, const std::function<void()>& draw) {
    pen.scaled(0, 0, direction == 3 ? -1 : 1, 1, draw);
}

void armed(Pen& pen, int calling, int grade, const Pose& stance, View view, double degrees) {
    // The second dagger goes first and so lies under the main one. From the front and behind it
    // mirrors the first, 118 degrees giving 180 - 118 = 62; from the side it is turned 24 degrees
    // further, so that the two don't run parallel.
    if (calling == ASSASSIN)
        held(pen, calling, grade, stance.hand[1], view == SIDE ? degrees + 24 : 180 - degrees, view == BACK);
    // A gun's stock hangs downwards.
    held(pen, calling, grade, stance.hand[0], degrees, std::cos(degrees * 3.14159265 / 180) < 0);
}

// A crescent from one angle to another, thin where it began.
void crescent(Pen& pen, Point centre, double radius, double from, double to, double thick, Colour light,
              double alpha) {
    std::vector<Point> outer, inner;
    const int steps = 14;
    for (int i = 0; i <= steps; i++) {
        // The depth is 0 at the start, greatest at about 0.7 of the way, and still some 0.37 of
        // thick at the leading end. The thickness must stay below the radius, or the inner edge
        // would cross the centre.
        const double share = static_cast<double>(i) / steps, angle = std::lerp(from, to, share) * 3.14159265 / 180,
                     depth = thick * std::sin(std::pow(share, 1.6) * 3.14159265 * 0.88);
        outer.push_back({centre.x + std::cos(angle) * radius, centre.y + std::sin(angle) * radius * 0.86});
        // Inner points go in at the front, which reverses them, so that outer followed by inner
        // makes one closed loop that doesn't cross itself.
        inner.insert(inner.begin(), {centre.x + std::cos(angle) * (radius - depth),
                                     centre.y + std::sin(angle) * (radius - depth) * 0.86});
    }
    std::vector<Point> shape = outer;
    shape.insert(shape.end(), inner.begin(), inner.end());
    pen.glowing(light.alpha(alpha * 0.7), 2, [&] {
        pen.polygon(shape).fill(Paint::round(
            centre, radius, {light.alpha(0), light.alpha(0), light.alpha(alpha * 0.6), white.alpha(alpha)}));
    });
    pen.line(outer).stroke(white.alpha(alpha * 0.9), 0.9);
}

struct Sweep {
    Point centre;
    // Both are in degrees and from is the larger, so the blade runs anticlockwise on the screen:
    // from the front it starts at the upper left, passes below and ends at the right.
    double from, to; // the whole way of the blade
};
constexpr Sweep SWEEPS[VIEWS] = {{{0, -13}, 232, 22}, {{0, -20}, 338, 176}, {{-3, -16}, 318, 122}};

void slash(Pen& pen, View view, int frame, double radius, double thick, Colour light) {
    // The shares of the sweep where the trail ends and begins, by frame. HEAD must match SHARE in
    // drawBlow, or the blade would leave the tip of its trail. From the front, frame 0 runs from
    // 232 to 232 - 0.5 * 210 = 127 degrees.
    constexpr double TAIL[] = {0, 0.22, 0.62}, HEAD[] = {0.5, 0.9, 1.0}, ALPHA[] = {0.95, 1, 0.5};
    const auto& [centre, from, to] = SWEEPS[view];
    crescent(pen, centre, radius, std::lerp(from, to, TAIL[frame]), std::lerp(from, to, HEAD[frame]), thick, light,
             ALPHA[frame]);
}

// Light that bursts from a point, smaller and fainter with each frame after the first.
void burst(Pen& pen, Point at, double size, int tips, Colour light, int frame) {
    // A size of 10 reaches 7.2, then 10, then 7.2 again, and only the last frame is fainter.
    const double alpha = frame == 2 ? 0.55 : 1, reach = size * (frame == 1 ? 1 : 0.72);
    pen.glowing(light.alpha(alpha * 0.8), 3, [&] {
        pen.star(at.x, at.y, reach, reach * 0.42, tips, frame * 17)
            .fill(Paint::round(at, reach, {white.alpha(alpha), light.alpha(alpha), light.alpha(alpha * 0.6)}));
    });
}

} // namespace

void drawWeapon(Pen& pen, int calling, int grade, int direction) {
    const View view = viewOf(direction);
    Pose stance = pose(static_cast<Calling>(calling), view, STANDING);
    // The stance is a copy of its own, so moving the hand here touches this picture alone.
    if (calling == GUNNER) stance.hand[0].x += view == BACK ? -8 : view == FRONT ? 8 : 6; // half behind the back
    facing(pen, direction, [&] { armed(pen, calling, grade, stance, view, AT_REST[calling][view]); });
}

void drawWeaponLying(Pen& pen, int calling, int grade) { held(pen, calling, grade, {0, 0}, 0); }

void drawBlow(Pen& pen, int calling, int direction, int frame) {
    const View view = viewOf(direction);
    // The gunner takes the poses in the opposite order: STRIKE in frame 0 and WIND_UP afterwards.
    // The others wind up in frame 0 and strike afterwards.
    const bool gunner = calling == GUNNER;
    // A gunner is drawn aiming first, everyone else with the arm raised.
    const Pose stance = pose(static_cast<Calling>(calling), view, (frame == 0) == gunner ? STRIKE : WIND_UP);
    const double raised = RAISED[calling][view];
    facing(pen, direction, [&] {
        if (frame == 0) {
            armed(pen, calling, 0, stance, view, raised);
            return;
        }
        // Frames 1 to 3 become 0 to 2, the range of the three-entry tables here and in the slash.
        const int trail = frame - 1;
        const Pose strike = pose(static_cast<Calling>(calling), view, STRIKE);
        constexpr double SHARE[] = {0.5, 0.9, 1.0};
        const double lead = std::lerp(SWEEPS[view].from, SWEEPS[view].to, SHARE[trail]);
        switch (calling) {
        case WARRIOR:
            slash(pen, view, trail, 30, 13, Colour(0xffb050));
            held(pen, calling, 0, strike.hand[0], lead);
            break;
        case ASSASSIN:
            slash(pen, view, trail, 23, 8, Colour(0xb86cf0));
            // The second trail is the first one's mirror image about the centre of the sweep. From
            // the side it is turned upside down instead and shrunk to 0.8, a radius of 16.
            pen.scaled(SWEEPS[view].centre.x, SWEEPS[view].centre.y, view == SIDE ? 0.8 : -1,
                       view == SIDE ? -0.8 : 1, [&] { slash(pen, view, trail, 20, 7, Colour(0xf06c8c)); });
            held(pen, calling, 0, strike.hand[0], lead);
            held(pen, calling, 0, strike.hand[1], view == SIDE ? lead - 40 : 180 - lead);
            break;
        case MAGE: {
            const double angle = view == SIDE ? 212 : view == BACK ? 285 : 250;
            held(pen, calling, 0, strike.hand[0], angle);
            // Follows the staff's angle out to its orb, so the burst and the ring that widens
            // around it stay on the tip.
            const Point orb{strike.hand[0].x + std::cos(angle * 3.14159265 / 180) * 20.4,
                            strike.hand[0].y + std::sin(angle * 3.14159265 / 180) * 20.4};
            burst(pen, orb, 10, 6, Colour(0x60b8ff), trail);
            pen.ellipse(orb.x, orb.y, 6 + trail * 2.4, 6 + trail * 2.4)
                .stroke(Colour(0xa8e0ff, 0.8 - trail * 0.25), 1.1);
            break;
        }
        default: {
            armed(pen, calling, 0, stance, view, raised);
            const double angle = raised * 3.14159265 / 180;
            // The flared mouth of a grade 0 gun ends at 15 + 2.4 = 17.4 from the hand, so 19 puts
            // the flash just in front of it.
            const Point muzzle{stance.hand[0].x + std::cos(angle) * 19, stance.hand[0].y + std::sin(angle) * 19};
            burst(pen, muzzle, 9, 7, Colour(0xffa030), trail);
            // No smoke in the first flash. After that three puffs rise by 3 a frame, each 1.6
            // above the one before, and thin from 0.38 to 0.26.
            if (trail) // smoke
                for (int i = 0; i < 3; i++)
                    pen.ellipse(muzzle.x + (i - 1) * 3, muzzle.y - trail * 3 - i * 1.6, 2.4 + trail * 0.5,
                                2.2 + trail * 0.5)
                        .fill(stoneLight.alpha(0.5 - trail * 0.12));
        }
        }
    });
}

} // namespace duskhold::drawing
