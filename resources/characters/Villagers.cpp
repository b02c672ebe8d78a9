/*
 * Puts whole people together from the separately drawn parts and draws the villagers, both as
 * small animated figures and as portraits. A villager's id is an index into one constant table,
 * whose row gives the person's parts, a drawing behind them, one before them and perhaps a beard,
 * or else a single object that takes the person's place. The frame number goes straight to those
 * drawings, which work out their small movements from it and keep no state. Painting runs from
 * back to front, so the order of the calls decides what covers what.
 */
#include "characters/Parts.h"
#include "common/Blocks.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

void drawPerson(Pen& pen, const Person& person, View view, Moment moment, bool breathing) {
    // Legs and body are given the moment and place themselves, but the parts of the head know
    // nothing of it, so the lean is applied to them here.
    const Point way = lean(view, moment);
    drawLegs(pen, person.outfit, view, moment);
    // The bool becomes a shift of 0 or 1 downwards. The legs are drawn outside it, so the feet
    // stay planted while the rest breathes.
    pen.moved(0, breathing, [&] {
        drawBody(pen, person.outfit, view, moment);
        pen.moved(way.x, way.y, [&] {
            drawHead(pen, person.head, view);
            drawHair(pen, person.hair, view);
            drawEyes(pen, person.eyes, view);
            // Hat 0 is a real hat, so the test is for a negative id and not for zero.
            if (person.hat >= 0) drawHat(pen, person.hat, view);
        });
    });
}

namespace {

constexpr Colour LINE = 0x1f1218;

void solid(Pen& pen, const std::function<void()>& draw) {
    pen.outlined(LINE, 0.8, [&] { pen.embossed(1.2, 0.28, draw); });
}

// The length moves only the lower points: with 9 the tip is at y = -18 + 9 = -9 and the points
// beside it are at -18 + 6.3 = -11.7. The upper edge stays on the face.
void beard(Pen& pen, Colour colour, double length) {
    solid(pen, [&] {
        pen.blob({{-7, -25},
                  {-5.4, -22.8},
                  {0, -23.2},
                  {5.4, -22.8},
                  {7, -25},
                  {6, -19},
                  {2.4, -18 + length * 0.7},
                  {0, -18 + length},
                  {-2.4, -18 + length * 0.7},
                  {-6, -19}})
            .fill(Paint::down(-25, -16 + length, {colour.lighter(0.2), colour, colour.darker(0.2)}));
    });
    // The beard covers the mouth, so a new one is drawn on top.
    pen.curve({{-1.6, -21.6}, {0, -21}, {1.6, -21.6}}).stroke(redDark, 1);
}

// The point x, y is the middle of the bottle's foot, so a caller passes the height of the surface
// that it stands on.
void bottle(Pen& pen, double x, double y, Colour colour) {
    solid(pen, [&] {
        pen.box(x - 1, y - 7.4, 2, 3).fill(parchment);
        pen.ellipse(x, y - 2.7, 2.9, 2.8)
            .fill(Paint::round({x - 1, y - 4}, 4, {colour.lighter(0.6), colour, colour.darker(0.3)}));
    });
}

void counter(Pen& pen, Colour cloth) {
    solid(pen, [&] {
        pen.box(-19, -9, 38, 9).fill(Paint::down(-9, 0, {woodLight, wood}));
        pen.polygon({{-20, -11},
                     {20, -11},
                     {18, -5},
                     {13.5, -7},
                     {9, -5},
                     {4.5, -7},
                     {0, -5},
                     {-4.5, -7},
                     {-9, -5},
                     {-13.5, -7},
                     {-18, -5}})
            .fill(cloth);
    });
}

void anvil(Pen& pen, double x) {
    solid(pen, [&] {
        pen.box(x - 4, -5, 8, 5).fill(wood);
        pen.polygon({{x - 10, -11},
                     {x + 7, -11},
                     {x + 7, -8},
                     {x + 3, -7},
                     {x + 4, -4.6},
                     {x - 4, -4.6},
                     {x - 3, -7},
                     {x - 7, -8}})
            .fill(Paint::down(-11, -4, {steelLight, steel, steelDark}));
    });
}

// The end is drawn within the same outline as the shaft, so that the two read as one piece with no
// dark line between them.
void pole(Pen& pen, double x, double top, const std::function<void()>& end) {
    pen.outlined(LINE, 0.8, [&] {
        pen.line({{x, 0}, {x, top}}).stroke(woodLight, 2);
        end();
    });
}

// Declared early because the table below takes the addresses of both, while their bodies come
// after it.
void noticeBoard(Pen& pen, int frame);
void wayStone(Pen& pen, int frame);

// What each person is, and what stands behind and before them. `frame` 3 is the one in which they do something.
struct Villager {
    // Left empty in a row that has a thing, since then neither the person nor the drawings around
    // them are used.
    Person person;
    // Called without a test for null, as is the one before the person, so a row with nothing to
    // show must name the empty function.
    void (*behind)(Pen&, int frame);
    void (*before)(Pen&, int frame);
    // Zero means no beard; otherwise it is the length handed to the drawing.
    double beard = 0;
    void (*thing)(Pen&, int frame) = nullptr; // that is there in place of a person
};

// Fills a row's place where there is nothing to draw, which spares the callers a test.
void nothing(Pen&, int) {}

// The position of a row is the villager's id, so rows can't be reordered freely: the callers also
// give row 0 the pale beard and any other row the brown one. The rows must number VILLAGERS, and
// nothing here checks an id against the end.
const Villager PEOPLE[] = {
    // The elder, with a staff.
    {{14, 0, 8, 8},
     [](Pen& pen, int) {
         pole(pen, -10, -39, [&] {
             pen.curve({{-10, -38}, {-10, -43}, {-5.6, -43}, {-6, -39}}).stroke(woodLight, 2);
         });
     },
     nothing,
     9},
    // The smith at the anvil.
    {{13, 2, 1, 8},
     nothing,
     [](Pen& pen, int frame) {
         anvil(pen, -13);
         pen.outlined(LINE, 0.8, [&] {
             // The hammer is drawn upright and turned about the hand at (-9, -14). Frame 2 swings
             // it back by 28 degrees; in frame 3 the turn of -66 brings the middle of its head
             // from (-9, -25.5) to about (-19.5, -18.7), over the anvil, and the sparks appear.
             pen.turned(-9, -14,
                        frame == 3   ? -66
                        : frame == 2 ? 28
                                     : 0,
                        [&] {
                            pen.line({{-9, -12}, {-9, -24}}).stroke(woodLight, 1.9);
                            pen.roundBox(-13, -28, 8, 5, 1).fill(steelDark);
                        });
         });
         if (frame == 3)
             for (int i = 0; i < 6; i++)
                 pen.star(-17 + chance(i, 1) * 15 - 5, -13 - chance(i, 2) * 9, 1.9, 0.7, 4).fill(yellowLight);
     },
     4},
    // The potion seller.
    {{15, 0, 6, 11},
     nothing,
     [](Pen& pen, int frame) {
         counter(pen, greenDark);
         const Colour colours[] = {red, blue, green, violet, yellow};
         // The bottles stand on the counter's top edge at y = -11. With five bottles and four
         // frames, i % 4 lets the first and the last hop together in frame 0, and one bottle in
         // each other frame.
         for (int i = 0; i < 5; i++) bottle(pen, -14 + i * 7, -11 - (frame == i % 4 ? 0.8 : 0), colours[i]);
     }},
    // The armourer before a rack of swords.
    {{16, 0, 3, 8},
     [](Pen& pen, int) {
         pen.outlined(LINE, 0.8, [&] {
             for (double x : {-21.0, 21.0}) pen.line({{x, 0}, {x, -32}}).stroke(wood, 3);
             pen.line({{-23, -28}, {23, -28}}).stroke(woodLight, 2.6);
             // The swords hang with the point down: the blade runs from -26 to -4 and the grip
             // goes up from there to -31, across the rail.
             for (double x : {-16.0, 15.0}) {
                 pen.polygon({{x - 1.6, -26}, {x + 1.6, -26}, {x + 1.4, -7}, {x, -4}, {x - 1.4, -7}})
                     .fill(steelLight);
                 pen.line({{x - 3.4, -26}, {x + 3.4, -26}}).stroke(gold, 1.7);
                 pen.line({{x, -26}, {x, -31}}).stroke(redDark, 1.7);
             }
         });
     },
     nothing},
    // The healer, in a ring of light.
    {{10, 0, 11, 11},
     nothing,
     [](Pen& pen, int frame) {
         for (int i = 0; i < 5; i++) {
             // Five stars stand 72 degrees apart and move 18 degrees a frame. After four frames
             // each has come to its neighbour's place, so the loop closes without a jump.
             const double angle = (i * 72 + frame * 18) * 3.14159265 / 180;
             pen.star(std::cos(angle) * 17, -14 + std::sin(angle) * 9, 2.2, 0.8, 4)
                 .fill(goldShine)
                 .stroke(goldDark, 0.5);
         }
     }},
    // The guard with a spear and a shield.
    {{12, 0, 3, 8, 0},
     [](Pen& pen, int) {
         pole(pen, -11, -42, [&] { pen.polygon({{-13.4, -41}, {-11, -52}, {-8.6, -41}}).fill(steelLight); });
     },
     [](Pen& pen, int) {
         solid(pen, [&] {
             pen.blob({{4, -17}, {10, -18.4}, {16, -17}, {15.4, -9}, {10, -4}, {4.6, -9}})
                 .fill(Paint::across(4, 16, {blueLight, blue, blueDark}));
         });
         pen.star(10, -11.6, 3.4, 1.5, 5).fill(gold);
     }},
    // The stable keeper with a bale of hay.
    {{19, 2, 9, 9, 3},
     nothing,
     [](Pen& pen, int frame) {
         solid(pen, [&] { pen.roundBox(8, -11, 18, 11, 2).fill(Paint::down(-11, 0, {yellowLight, yellowDark})); });
         // Top ends are 2.1 apart and bottom ends 1.9, so the slant fades from 1.4 at the first
         // straw to none at the eighth, where both ends are at x = 23.7.
         for (int i = 0; i < 8; i++)
             pen.line({{9 + i * 2.1, -9.6}, {10.4 + i * 1.9, -1.4}}).stroke(goldDeep.alpha(0.5), 0.7);
         for (double x : {12.6, 21.0}) pen.line({{x, -11}, {x, -0.4}}).stroke(redDark, 1.1);
         if (frame % 2) pen.curve({{26, -7}, {29, -9}, {30, -6}}).stroke(yellow, 0.9);
     }},
    // The boatman with an oar and a lamp.
    {{15, 2, 5, 9, 7},
     [](Pen& pen, int) {
         pole(pen, 11, -40, [&] {
             pen.blob({{9, -38}, {9, -47}, {11, -50}, {13, -47}, {13, -38}}).fill(woodEdge);
         });
     },
     [](Pen& pen, int frame) {
         // The remainder is taken before the multiplication, so the glow switches between 0.4 and
         // 0.7 on even and odd frames.
         pen.glowing(orange.alpha(0.4 + frame % 2 * 0.3), 3, [&] {
             pen.roundBox(-13, -9 + frame % 2 * 0.6, 6, 7, 2).fill(yellowLight).stroke(goldDeep, 1);
         });
     },
     3},
    // The tailor, with rolls of cloth.
    {{18, 1, 7, 11},
     nothing,
     [](Pen& pen, int frame) {
         const Colour rolls[] = {violet, blueLight, orange};
         for (int i = 0; i < 3; i++)
             solid(pen, [&] {
                 // Each roll begins 1.6 further right and is 3 shorter, so the right ends fall at
                 // 26, 24.6 and 23.2. The cut end below steps back by the same 1.4 to stay on
                 // them.
                 pen.roundBox(9 + i * 1.6, -4.6 - i * 4, 17 - i * 3, 4.6, 2).fill(rolls[i]);
                 pen.ellipse(26 - i * 1.4, -2.3 - i * 4, 1.6, 2).fill(rolls[i].lighter(0.5));
             });
         pen.outlined(LINE, 0.6, [&] { // scissors
             // The blades keep their crossing place by the hand and only the tips move, so the
             // scissors snip on alternate frames.
             const double open = frame % 2 ? 3.4 : 1;
             pen.line({{-9, -11}, {-13 - open * 0.3, -18}}).stroke(steelLight, 1.3);
             pen.line({{-11, -11}, {-12 + open, -18}}).stroke(steelLight, 1.3);
         });
     }},
    // The banker behind a chest.
    {{7, 3, 0, 9},
     nothing,
     [](Pen& pen, int frame) {
         solid(pen, [&] {
             pen.roundBox(-16, -10, 32, 10, 1).fill(Paint::down(-10, 0, {woodLight, wood}));
             pen.box(-17, -12, 34, 3).fill(goldDark);
         });
         // Odd coins lie 1.6 higher to make a heap. In frame 3 the middle one, at x = 0, is tossed
         // 5 further, to y = -13 - 1.6 - 5 = -19.6.
         for (int i = 0; i < 7; i++)
             coin(pen, -12 + i * 4, -13 - i % 2 * 1.6 - (frame == 3 && i == 3 ? 5 : 0), 2.6);
         pen.roundBox(-2.4, -9, 4.8, 5, 1).fill(gold).stroke(LINE, 0.7);
     }},
    // The fortune teller and her crystal.
    {{6, 1, 2, 10, 6},
     nothing,
     [](Pen& pen, int frame) {
         solid(pen, [&] {
             pen.blob({{-15, 0}, {-13, -8}, {0, -9.4}, {13, -8}, {15, 0}})
                 .fill(Paint::down(-9, 0, {violet, violetDark}));
         });
         // The glow grows by 0.15 a frame, from 0.3 to 0.75, and drops back when the frames start
         // again.
         pen.glowing(violetLight.alpha(0.3 + frame * 0.15), 4, [&] {
             pen.ellipse(0, -13, 5, 5).fill(Paint::round({-1.6, -15}, 7, {white, skyLight, violet}));
         });
     }},
    {{}, nothing, nothing, 0, noticeBoard},
    {{}, nothing, nothing, 0, wayStone},
    // The teacher, who turns the pages of a book.
    {{17, 1, 10, 10},
     nothing,
     [](Pen& pen, int frame) {
         solid(pen, [&] {
             pen.polygon({{-9, -14}, {0, -12.4}, {9, -14}, {9, -4.6}, {0, -3}, {-9, -4.6}}).fill(redDark);
             pen.polygon({{-8, -15}, {0, -13.4}, {8, -15}, {8, -6}, {0, -4.4}, {-8, -6}}).fill(parchmentLight);
         });
         pen.line({{0, -13.4}, {0, -4.4}}).stroke(parchmentEdge, 0.8);
         // The lines of writing rise 0.9 towards the outer edge, which follows the slope of the
         // open pages.
         for (int line = 0; line < 3; line++)
             for (int side : {-1, 1})
                 pen.line({{side * 1.8, -11 + line * 2.3}, {side * 6.4, -11.9 + line * 2.3}})
                     .stroke(woodLight, 0.7);
         if (frame == 3)
             pen.polygon({{0, -13.4}, {3, -18}, {5, -9}, {0, -4.4}}).fill(white).stroke(parchmentEdge, 0.6);
     }},
};

void noticeBoard(Pen& pen, int frame) {
    solid(pen, [&] {
        for (double x : {-17.0, 17.0})
            pen.box(x - 1.8, -40, 3.6, 40).fill(Paint::across(x - 2, x + 2, {woodEdge, wood}));
        pen.box(-22, -36, 44, 24).fill(Paint::down(-36, -12, {woodLight, wood}));
        pen.polygon({{-25, -36}, {0, -46}, {25, -36}}).fill(redDark);
    });
    // One value for each frame, so the frame must be 0 to 3. It is added to the lower corners
    // only: the sheets stay pinned at the top and swing at the bottom, and the writing holds
    // still.
    const double flutter[] = {0, 0.8, 1.4, 0.6};
    for (int i = 0; i < 3; i++) {
        const double x = -18 + i * 13;
        pen.polygon(
               {{x, -33}, {x + 10, -33}, {x + 10 + flutter[frame], -19.0 - i}, {x + flutter[frame], -18.0 - i}})
            .fill(parchmentLight)
            .stroke(parchmentEdge, 0.7);
        for (int line = 0; line < 4; line++)
            pen.line({{x + 2, -30 + line * 2.7}, {x + 8 - line % 2 * 2, -30 + line * 2.7}}).stroke(woodLight, 0.7);
        pen.ellipse(x + 5, -33, 1.1, 1.1).fill(red);
    }
}

void wayStone(Pen& pen, int frame) {
    solid(pen, [&] {
        pen.blob({{-19, -2}, {-12, -6}, {12, -6}, {19, -2}, {0, 1}}).fill(stoneDark);
        // The outline runs up the outside of the arch and back down the inside, which leaves the
        // doorway open for the light painted next. That light stops at 8.4, just short of the
        // inner edge at 9.
        pen.polygon({{-15, -4},
                     {-16, -34},
                     {-8, -46},
                     {8, -46},
                     {16, -34},
                     {15, -4},
                     {9, -4},
                     {9, -31},
                     {5, -37},
                     {-5, -37},
                     {-9, -31},
                     {-9, -4}})
            .fill(Paint::line({-16, -46}, {16, 0}, {stoneLight, stone, stoneDark}));
    });
    pen.glowing(blueLight.alpha(0.6), 3, [&] {
        pen.polygon({{-8.4, -4}, {-8.4, -31}, {-4.6, -36.4}, {4.6, -36.4}, {8.4, -31}, {8.4, -4}})
            .fill(Paint::round({0, -20}, 18, {white, skyLight, blue, violetDark}));
    });
    // Each arc turns by 90 degrees a frame, a full circle in four, so the loop is seamless. The
    // starts are 60 degrees apart to keep the rings from lining up.
    for (int i = 0; i < 3; i++)
        pen.arc(0, -20, 3 + i * 3.2, frame * 90 + i * 60, frame * 90 + i * 60 + 170).stroke(white.alpha(0.75), 1);
    for (double x : {-12.0, 12.0}) pen.star(x, -22, 2.3, 1, 4, frame * 20).fill(skyLight);
}

} // namespace

void drawVillager(Pen& pen, int id, int frame) {
    // The id is used as it comes and must be from 0 to VILLAGERS - 1.
    const Villager& villager = PEOPLE[id];
    // An object is drawn alone: it gets no ground shadow, no breathing and no blink.
    if (villager.thing) return villager.thing(pen, frame);
    groundShadow(pen, 0, 0, 12, 3.4);
    villager.behind(pen, frame);
    // A copy, because the table is constant and the blink below has to change the eyes.
    Person person = villager.person;
    // Eyes 0 are the shut ones, so everybody blinks for the one frame.
    if (frame == 2) person.eyes = 0;
    const bool breathing = frame == 1 || frame == 2;
    drawPerson(pen, person, FRONT, STANDING, breathing);
    // The beard isn't part of the person, so it needs the same shift for breathing, or it would
    // slide on the chin in frames 1 and 2. It comes before the front drawing, which may cover it.
    if (villager.beard > 0)
        pen.moved(0, breathing,
                  [&] { beard(pen, id == 0 ? Colour(0xe8e4ee) : Colour(0x5c4434), villager.beard); });
    villager.before(pen, frame);
}

void drawPortrait(Pen& pen, int id) {
    const Villager& villager = PEOPLE[id];
    // A person is enlarged 2.5 times with the ground at y = 110, below the picture's edge at 84.
    // The lowest visible height is (84 - 110) / 2.5 = -10.4, so the portrait shows head and chest.
    // An object has its ground at 82 and is shown whole: at 1.6 the notice board's 46 units come
    // to about 74 pixels.
    const double scale = villager.thing ? 1.6 : 2.5;
    pen.moved(PORTRAIT_WIDTH / 2.0, villager.thing ? PORTRAIT_HEIGHT - 2 : 110, [&] {
        pen.scaled(0, 0, scale, scale, [&] {
            if (villager.thing) return villager.thing(pen, 0);
            // What stands before the person is left out, so that no counter or anvil hides them.
            villager.behind(pen, 0);
            drawPerson(pen, villager.person, FRONT, STANDING);
            if (villager.beard > 0) beard(pen, id == 0 ? Colour(0xe8e4ee) : Colour(0x5c4434), villager.beard);
        });
    });
}

} // namespace duskhold::drawing
