/*
 * Draws the square icon of a skill: a ground and a rim in the colours of the calling, with a
 * symbol between them. SYMBOLS maps calling and skill number to a Symbol, and hasSkill and
 * drawSkill both read that table, so a new skill needs just a new entry there. The large switch in
 * symbol paints the figure in a square of 20 units, helped by small functions for shapes that
 * several symbols share. Nothing is kept between calls, and neither the calling nor the skill
 * number is checked against the table.
 */
#include "common/Blocks.h"
#include "icons/Icons.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

// The order carries no meaning outside the table, but NONE should stay first: its value 0 is also
// what C++ gives to cells left out of a row, so a short row would end in empty skills.
enum Symbol {
    NONE,
    SLASH,
    SLASHES,
    BLAZE,
    WHIRL,
    METEOR,
    WAVE,
    QUAKE,
    CRITICAL,
    VENOM,
    THORNS,
    KNIVES,
    SHADE,
    ARROWS,
    BOLT,
    ORB,
    FROST,
    SHOCK,
    SPIKES,
    HAIL,
    SHOT,
    VOLLEY,
    BEAM,
    BOMB,
    ROCKETS,
    STORM,
    FIST,
    VIGOUR,
    GUARD,
    DAZE,
    BIND,
    FORTUNE,
    BLADE
};

// Rows are callings and columns are skill numbers. Columns 9 to 12, 15 and 16 are empty in all
// rows, which leaves 15 skills to each calling. Moving an entry moves the picture to another
// number.
constexpr Symbol SYMBOLS[CALLINGS][SKILLS] = {
    {SLASH, SLASHES, BLAZE, WHIRL, METEOR, WAVE, QUAKE, BLADE, ARROWS, NONE,  NONE,
     NONE,  NONE,    FIST,  GUARD, NONE,   NONE, DAZE,  FIST,  BLADE,  METEOR},
    {SLASH, CRITICAL, VENOM,  SLASHES, THORNS, KNIVES, SHADE, WHIRL,  ARROWS, NONE,  NONE,
     NONE,  NONE,     VIGOUR, SHADE,   NONE,   NONE,   BIND,  VIGOUR, BLADE,  KNIVES},
    {BOLT, ORB,  BLAZE, SHOCK,  SPIKES, QUAKE, HAIL,  STORM,   FROST,  NONE, NONE,
     NONE, NONE, GUARD, VIGOUR, NONE,   NONE,  FROST, FORTUNE, METEOR, ORB},
    {SHOT, VOLLEY, BLAZE, SHOCK, BEAM, BOMB, BOLT, ROCKETS, STORM, NONE,   NONE,
     NONE, NONE,   FIST,  GUARD, NONE, NONE, DAZE, GUARD,   BOMB,  ROCKETS},
};
// Both arrays are indexed by calling and must keep the order of the rows in SYMBOLS.
constexpr Colour GROUNDS[CALLINGS] = {0x7c2c24, 0x432a64, 0x20508c, 0x35602c},
                 LIGHTS[CALLINGS] = {0xffc868, 0xe29cff, 0x9ce4ff, 0xffe27a};

// The sabre is laid out upright on the line x = 10, from the tip at y = 2 to the grip at y = 17,
// and then turned about the middle of the icon. That is why two calls with 40 and -40 degrees give
// a crossed pair.
void sabre(Pen& pen, Colour c, double degrees) {
    pen.turned(10, 10, degrees, [&] {
        pen.polygon({{8.8, 13}, {8.8, 4.4}, {10, 2}, {11.2, 4.4}, {11.2, 13}})
            .fill(Paint::across(8.6, 11.4, {white, c}));
        pen.line({{7.4, 13.2}, {12.6, 13.2}}).stroke(gold, 1.5);
        pen.line({{10, 14}, {10, 17}}).stroke(woodEdge, 1.6);
    });
}

// Builds a crescent from eleven points along an arc from 200 to 340 degrees about (10, 12), which
// is its upper side since y grows downwards. The factor 0.0174533 turns degrees into radians. The
// whole shape is then turned about (10, 10), not about the centre of the arc.
void arcOf(Pen& pen, Colour c, double turn, double radius = 7) {
    pen.turned(10, 10, turn, [&] {
        std::vector<Point> shape;
        for (int i = 0; i <= 10; i++)
            shape.push_back({10 + std::cos((200 + i * 14) * 0.0174533) * radius,
                             12 + std::sin((200 + i * 14) * 0.0174533) * radius});
        // The inner edge runs backwards so that the outline closes without crossing itself. The
        // sine term goes from 0 up to 1 and back to 0, so the crescent is 3.6 thick in the middle
        // and pointed at both ends: with radius 7 the middle lies between y = 5 and y = 8.6.
        for (int i = 10; i >= 0; i--)
            shape.push_back({10 + std::cos((200 + i * 14) * 0.0174533) * (radius - 0.2),
                             12 + std::sin((200 + i * 14) * 0.0174533) * radius + std::sin(i * 0.314159) * 3.6});
        pen.polygon(shape).fill(Paint::down(4, 12, {white, c}));
    });
}

// The size is half the width. The flame reaches 1.5 sizes above y and one size below it, so size
// 5.4 at y = 10.4 spans 2.3 to 15.8. The pale core sits low, in the broad part.
void flame(Pen& pen, double x, double y, double size) {
    pen.blob({{x, y - size * 1.5},
              {x - size * 0.5, y - size * 0.5},
              {x - size, y + size * 0.2},
              {x - size * 0.6, y + size},
              {x + size * 0.6, y + size},
              {x + size, y},
              {x + size * 0.5, y - size * 0.4}})
        .fill(Paint::down(y - size * 1.4, y + size, {yellow, orange, red}));
    pen.ellipse(x, y + size * 0.45, size * 0.4, size * 0.5).fill(yellowLight);
}

// The size is half the height: the bolt runs from y - size to y + size, and x is its middle rather
// than its tip.
void lightning(Pen& pen, double x, double y, double size, Colour c) {
    pen.polygon({{x + size * 0.2, y - size},
                 {x - size * 0.6, y + size * 0.15},
                 {x - size * 0.05, y + size * 0.1},
                 {x - size * 0.3, y + size},
                 {x + size * 0.6, y - size * 0.25},
                 {x + size * 0.05, y - size * 0.15}})
        .fill(c);
}

// The foot stays 3.6 wide whatever the height. The lean shifts the upper points sideways, the tip
// most: a lean of -1.6 at x = 5 puts the tip at 2.76. A negative lean points left.
void shard(Pen& pen, double x, double bottom, double height, double lean) {
    pen.polygon({{x - 1.8, bottom},
                 {x + lean - 1, bottom - height * 0.7},
                 {x + lean * 1.4, bottom - height},
                 {x + lean + 1.2, bottom - height * 0.6},
                 {x + 1.8, bottom}})
        .fill(Paint::across(x - 2, x + 2, {white, skyLight, sky}));
}

// Paints one symbol around the middle of the square, with c as the light colour of the calling.
// Several cases, such as BLAZE, METEOR and VIGOUR, have fixed colours and ignore c. Within a case,
// later shapes cover earlier ones, so the order of the calls matters.
void symbol(Pen& pen, Symbol which, Colour c) {
    auto fan = [&](int count, double spread, auto draw) {
        // The copies turn about (10, 16), near the lower edge, so they spread like a hand of
        // cards. Five copies at 26 degrees stand at -52, -26, 0, 26 and 52. Dividing by 2.0 keeps
        // an even count centred too, where whole numbers would round the half away.
        for (int i = 0; i < count; i++) pen.turned(10, 16, (i - (count - 1) / 2.0) * spread, draw);
    };
    switch (which) {
    case NONE: break;
    case SLASH: arcOf(pen, c, -40, 8); break;
    case SLASHES: arcOf(pen, c, -45, 7.6), arcOf(pen, c.lighter(0.4), 45, 7.6); break;
    case BLAZE: flame(pen, 10, 10.4, 5.4); break;
    case WHIRL:
        for (int i = 0; i < 3; i++) arcOf(pen, c, i * 120, 6.8);
        break;
    // The tail fades towards the upper right corner. The ball comes second because it has to cover
    // the broad end of the tail.
    case METEOR:
        pen.polygon({{17, 2.6}, {12.6, 12}, {6.4, 6.4}})
            .fill(Paint::line({17, 3}, {8, 11}, {orange.alpha(0.2), orange}));
        pen.ellipse(8, 11.6, 4.4, 4.2).fill(Paint::round({7, 10}, 6, {yellowLight, orange, redDark}));
        break;
    case WAVE:
        // The three arcs share one centre at the left, with radii 4.4, 8.4 and 12.4. They grow
        // thinner and fainter as they move away, from width 2.1 down to 1.5.
        for (int i = 0; i < 3; i++)
            pen.arc(3.4, 10, 4.4 + i * 4, -52, 52).stroke(c.alpha(1 - i * 0.22), 2.1 - i * 0.3);
        break;
    case QUAKE:
        pen.polygon({{2.6, 13}, {17.4, 13}, {16, 17}, {4, 17}}).fill(earth);
        pen.line({{10, 4}, {8, 8}, {11.6, 10.6}, {9, 16.6}}).stroke(c, 2);
        for (double x : {4.0, 15.6}) pen.polygon({{x - 2, 11.4}, {x, 7}, {x + 2, 11.4}}).fill(earthLight);
        break;
    case CRITICAL: pen.star(10, 10, 8, 3, 8).fill(Paint::round({10, 10}, 8, {white, yellow, red})); break;
    case VENOM:
        pen.blob({{10, 2.6}, {5.4, 10}, {6, 15}, {10, 17}, {14, 15}, {14.6, 10}})
            .fill(Paint::round({8.4, 10}, 8, {greenLight, green, greenDark}));
        for (double x : {8.2, 11.8}) pen.ellipse(x, 12, 1.2, 1.5).fill(shade);
        break;
    case THORNS:
        fan(5, 26, [&] {
            pen.polygon({{8.9, 14}, {10, 3}, {11.1, 14}}).fill(Paint::down(3, 14, {greenLight, green}));
        });
        break;
    case KNIVES:
        fan(3, 30, [&] {
            pen.polygon({{8.8, 11}, {10, 2.4}, {11.2, 11}}).fill(steelLight);
            pen.line({{10, 11.4}, {10, 14.6}}).stroke(c, 1.7);
        });
        break;
    case SHADE:
        pen.blob({{10, 3}, {5, 7}, {4, 16.6}, {10, 15}, {16, 16.6}, {15, 7}})
            .fill(Paint::down(3, 17, {violet, shade}));
        for (double x : {8.0, 12.0}) pen.ellipse(x, 9, 1.3, 0.9).fill(c);
        break;
    case ARROWS:
        for (double x : {5.0, 10.0, 15.0}) {
            // The middle arrow hangs 2 units lower than its neighbours. The comparison is exact
            // because 10.0 comes unchanged from the list.
            const double y = x == 10 ? 2 : 0;
            pen.line({{x + 1.4, 3 + y}, {x - 1, 12 + y}}).stroke(parchment, 1.1);
            pen.polygon({{x - 2.6, 11 + y}, {x - 1.6, 15.6 + y}, {x + 1, 11.8 + y}}).fill(c);
        }
        break;
    case BOLT: lightning(pen, 10, 10, 8, c); break;
    case ORB:
        pen.ellipse(10, 10, 5.6, 5.6).fill(Paint::round({8.4, 8.4}, 7, {white, c, c.darker(0.5)}));
        pen.ellipse(10, 10, 8, 2.6).stroke(white.alpha(0.8), 0.9);
        break;
    case FROST:
        // Three full lines at 0, 60 and 120 degrees make six arms. Each line carries a barb at
        // both ends, which is what the inner loop over -1 and 1 adds.
        for (int i = 0; i < 3; i++)
            pen.turned(10, 10, i * 60, [&] {
                pen.line({{10, 2.6}, {10, 17.4}}).stroke(white, 1.4);
                for (int end : {-1, 1})
                    pen.line({{8, 10 + end * 6.6}, {10, 10 + end * 4.6}, {12, 10 + end * 6.6}})
                        .stroke(skyLight, 1.1);
            });
        break;
    case SHOCK:
        for (int i = 0; i < 3; i++)
            pen.ellipse(10, 10, 2.4 + i * 2.7, 2.4 + i * 2.7).stroke(c.alpha(1 - i * 0.2), 1.5);
        pen.ellipse(10, 10, 1.4, 1.4).fill(white);
        break;
    case SPIKES: shard(pen, 5, 16.6, 9, -1.6), shard(pen, 15, 16.6, 9, 1.6), shard(pen, 10, 17, 14, 0); break;
    case HAIL:
        // A shard grows upwards from its foot, so 180 of the 200 degrees turn the tip down and the
        // other 20 make it fall at a slant.
        for (Point at : {Point{5, 7.6}, Point{14.6, 9}, Point{9.6, 15.6}})
            pen.turned(at.x, at.y, 200, [&] { shard(pen, at.x, at.y + 3, 8, 0); });
        break;
    case SHOT:
        pen.polygon({{2.6, 8.4}, {12, 7.4}, {12, 12.6}, {2.6, 11.6}})
            .fill(Paint::across(2, 12, {orange.alpha(0), orange}));
        pen.ellipse(13, 10, 4, 3).fill(Paint::round({12, 9}, 5, {white, c, goldDark}));
        break;
    case VOLLEY:
        for (double y : {5.4, 10.0, 14.6}) {
            pen.line({{3.4, y}, {11, y}}).stroke(orange.alpha(0.7), 1.3);
            // The middle shot flies 2 units ahead of the other two.
            pen.ellipse(y == 10 ? 14.4 : 12.4, y, 2.5, 1.8).fill(c);
        }
        break;
    case BEAM:
        pen.turned(10, 10, -35, [&] {
            pen.box(1, 7, 18, 6).fill(red.alpha(0.55));
            pen.box(1, 8.4, 18, 3.2).fill(Paint::down(8.4, 11.6, {redLight, white, redLight}));
        });
        break;
    case BOMB:
        pen.ellipse(9.4, 11.6, 5.6, 5.4).fill(Paint::round({7.6, 9.6}, 8, {stoneLight, stoneDeep, ink}));
        pen.curve({{12, 7}, {13.4, 4.6}, {15.4, 4.8}}).stroke(parchmentDark, 1.3);
        pen.star(16, 4.4, 2.8, 1.2, 6).fill(yellow);
        break;
    case ROCKETS:
        // Turned like the hail, so the nose points down and the flame trails above. The flame is
        // painted first and the body then covers its top.
        for (Point at : {Point{6.4, 9}, Point{13.6, 11}})
            pen.turned(at.x, at.y, 200, [&] {
                flame(pen, at.x, at.y + 5, 1.9);
                pen.blob({{at.x, at.y - 5.4},
                          {at.x - 2, at.y - 1},
                          {at.x - 2, at.y + 3.4},
                          {at.x + 2, at.y + 3.4},
                          {at.x + 2, at.y - 1}})
                    .fill(Paint::across(at.x - 2, at.x + 2, {white, red}));
            });
        break;
    case STORM:
        pen.blob({{3, 8.6}, {4.4, 4.6}, {9, 3}, {14, 4}, {17, 8}, {13, 9.8}, {6, 9.8}})
            .fill(Paint::down(3, 10, {stoneLight, stoneDark}));
        for (double x : {6.6, 13.4}) lightning(pen, x, 13.4, 4.4, c);
        break;
    case FIST:
        pen.blob({{5, 9}, {5.4, 5}, {10, 4}, {14.6, 5}, {15, 10}, {13, 13.6}, {7, 13.6}})
            .fill(Paint::down(4, 14, {skinLight, skin, skinDark}));
        pen.box(7, 13.4, 6, 3.8).fill(red);
        for (double x : {7.6, 10.0, 12.4}) pen.line({{x, 5.6}, {x, 8.8}}).stroke(skinDark.darker(0.4), 0.9);
        break;
    case VIGOUR:
        pen.blob({{10, 6.6}, {7, 4}, {3.4, 7}, {4.8, 11.6}, {10, 16.6}, {15.2, 11.6}, {16.6, 7}, {13, 4}})
            .fill(Paint::round({7.6, 7}, 10, {redLight, red, redDark}));
        pen.line({{10, 8}, {10, 13.4}}).stroke(white, 1.7),
            pen.line({{7.3, 10.7}, {12.7, 10.7}}).stroke(white, 1.7);
        break;
    case GUARD:
        pen.blob({{10, 2.6}, {4, 4.6}, {4.4, 11}, {10, 17.4}, {15.6, 11}, {16, 4.6}})
            .fill(Paint::across(4, 16, {steelLight, steel, steelDark}));
        pen.line({{10, 5}, {10, 14.4}}).stroke(c, 1.9), pen.line({{6.4, 8.4}, {13.6, 8.4}}).stroke(c, 1.9);
        break;
    case DAZE:
        // The step of 1.2566 is a fifth of a full circle in radians, which spaces the five stars
        // evenly on a flattened ring. With an odd count the colours cannot alternate all the way
        // round: stars 0 and 4 are neighbours and both use c.
        for (int i = 0; i < 5; i++)
            pen.star(10 + std::cos(i * 1.2566) * 5.6, 10 + std::sin(i * 1.2566) * 4.4, 2.7, 1.2, 5, i * 20)
                .fill(i % 2 ? yellow : c);
        break;
    case BIND:
        for (int i = 0; i < 3; i++)
            pen.ellipse(5.6 + i * 4.4, 14.4 - i * 4.4, 3, 2.2).stroke(i % 2 ? steelLight : steel, 1.7);
        break;
    case FORTUNE:
        for (Point at : {Point{7, 13}, Point{13, 11.6}, Point{10, 7}}) coin(pen, at.x, at.y, 4);
        break;
    case BLADE: sabre(pen, c, 40), sabre(pen, c, -40); break;
    }
}

} // namespace

// Callers ask this before drawSkill, since a skill marked NONE would still get a ground and a rim
// with nothing inside. Both indexes must lie within CALLINGS and SKILLS.
bool hasSkill(int calling, int skill) { return SYMBOLS[calling][skill] != NONE; }

// Works from the back to the front: dark border, lit ground, symbol, rim. The rim comes last so
// that it lies over the parts of a symbol that reach the edge.
void drawSkill(Pen& pen, int calling, int skill) {
    // Skills from 17 on get a ground mixed with gold and a golden rim. This sets them apart where
    // they repeat a symbol, as FIST does in row 0 at 13 and 18.
    const Colour ground = skill >= 17 ? GROUNDS[calling].mix(goldDeep, 0.55) : GROUNDS[calling];
    pen.roundBox(0, 0, SKILL_ICON, SKILL_ICON, 3).fill(ink);
    pen.roundBox(1, 1, SKILL_ICON - 2, SKILL_ICON - 2, 2.2)
        .fill(Paint::round({7, 6}, 17, {ground.lighter(0.3), ground, ground.darker(0.6)}));
    // Sets the shape without painting it; it serves as the bound for the clip that follows, so
    // symbols cannot spill over the dark border.
    pen.roundBox(1, 1, SKILL_ICON - 2, SKILL_ICON - 2, 2.2);
    pen.clipped([&] {
        pen.outlined(Colour(0x1f1218), 0.8, [&] { symbol(pen, SYMBOLS[calling][skill], LIGHTS[calling]); });
    });
    pen.roundBox(1.5, 1.5, SKILL_ICON - 3, SKILL_ICON - 3, 1.8)
        .stroke((skill >= 17 ? gold : LIGHTS[calling]).alpha(0.55), 1);
}

} // namespace duskhold::drawing
