/*
 * Paints what moves on the maps, from a torch to a ship, and lists it with frame sizes and timing.
 * The painters work around the point (0, 0) with negative y upwards and derive the movement from
 * the frame number, mostly with sines and remainders that lead back to the first frame. They paint
 * from back to front, so shadows come early and eyes go over the heads. Timing is kept apart from
 * drawing: the table at the end gives either the ticks for a frame or a list built by order(),
 * which may repeat, skip or rearrange frames.
 */
#include "animations/Animations.h"
#include "animations/Names.h"
#include "common/Blocks.h"
#include "common/Things.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

constexpr double TURN = 6.2832;

void torch(Pen& pen, int frame) {
    groundShadow(pen, 1, -1, 6, 2.2);
    solid(pen, [&] {
        pen.box(-1.6, -28, 3.2, 28).fill(wood);
        pen.polygon({{-4.6, -33}, {4.6, -33}, {2.4, -26}, {-2.4, -26}}).fill(steelDark);
    });
    pen.glowing(orange.alpha(0.6), 4, [&] { flame(pen, 0, -32, 7, frame); });
}

// Walks on the spot and pecks.
void hen(Pen& pen, int frame) {
    const bool isPecking = frame >= 5;
    // The height of the head moves beak, comb and eye together, while the last two points of the
    // neck stay on the body, so the neck stretches down for the pecks in frames 5 to 7.
    const double head = isPecking ? -5 : -15, step = frame % 2 ? 1.6 : -1.6;
    groundShadow(pen, 0, -0.6, 8, 2.4);
    pen.line({{-1, -5}, {-1 + step, -0.6}}).stroke(OUTLINE, 2.2).stroke(orange, 1.1);
    pen.line({{2, -5}, {2 - step, -0.6}}).stroke(OUTLINE, 2.2).stroke(orange, 1.1);
    solid(pen, [&] {
        pen.blob({{8, -14}, {4, -10}, {-5, -10}, {-7, -6}, {-2, -3}, {5, -3.4}, {9, -8}}).fill(white);
        pen.blob({{-8, head}, {-5.6, head - 3.4}, {-2.4, head - 1.4}, {-2, -8}, {-6, -7}}).fill(white);
        pen.blob({{-7, head - 3}, {-6, head - 5.6}, {-4, head - 4.6}, {-2.6, head - 5.4}, {-3, head - 2.4}})
            .fill(red);
        pen.polygon({{-8, head - 1.6}, {-11, head}, {-7.6, head + 0.8}}).fill(orange);
    });
    pen.ellipse(-5.8, head - 0.8, 0.8, 0.9).fill(OUTLINE);
    pen.curve({{1, -9}, {4, -6.4}, {7, -9}}).stroke(stone, 1);
}

void mouse(Pen& pen, int frame) {
    // The absolute sine gives two hops in 8 frames: 0, 1.4, 2, 1.4 and again. The lowest points of
    // the body leave it out and stay near the ground.
    const double hop = std::fabs(std::sin(frame * TURN / 8)) * 2;
    groundShadow(pen, 0, -0.6, 6, 1.8);
    pen.curve({{5, -2}, {9, -3 - hop}, {11, -1}}).stroke(OUTLINE, 2).stroke(Colour(0xd8a0a0), 1);
    solid(pen, [&] {
        pen.blob({{-8, -2 - hop}, {-4, -6 - hop}, {2, -7 - hop}, {6, -3 - hop}, {3, -1}, {-4, -1}}).fill(stone);
        pen.ellipse(-3, -7 - hop, 2, 2.2).fill(stoneLight);
    });
    pen.ellipse(-5.6, -3.6 - hop, 0.8, 0.8).fill(OUTLINE);
}

void frog(Pen& pen, int frame) {
    // Frames 2, 3, 6 and 7 swell the throat. Frame 6 also lifts the body by 4 for the leap, but
    // the legs by just 0.4 of that, so the frog looks stretched.
    const double swell = frame % 4 < 2 ? 0 : 1.6, tall = frame == 6 ? 4 : 0;
    groundShadow(pen, 0, -0.6, 8, 2.2);
    solid(pen, [&] {
        pen.ellipse(-6, -2.4 - tall * 0.4, 3.4, 2.4).fill(greenDark);
        pen.ellipse(6, -2.4 - tall * 0.4, 3.4, 2.4).fill(greenDark);
        pen.blob({{-6.4, -3 - tall}, {-4, -9 - tall}, {4, -9 - tall}, {6.4, -3 - tall}, {0, -1 - tall}})
            .fill(green);
        for (double x : {-3.4, 3.4}) pen.ellipse(x, -9.6 - tall, 2.2, 2.2).fill(greenLight);
    });
    pen.ellipse(0, -3.6 - tall, 3 + swell, 1.6 + swell).fill(yellowLight);
    for (double x : {-3.4, 3.4}) pen.ellipse(x, -9.8 - tall, 0.9, frame == 3 ? 0.3 : 1.1).fill(OUTLINE);
}

// Water that runs over stones.
void stream(Pen& pen, int frame) {
    pen.ellipse(0, -6, 20, 6).fill(waterDark.alpha(0.8));
    for (int i = 0; i < 7; i++) {
        // Ripples drift from x = -17 towards 17 and start again at the left. Their alpha is half a
        // sine wave, zero at both ends, which hides the jump.
        const double along = std::fmod(frame / 8.0 + i / 7.0, 1), x = -17 + along * 34, y = -9 + i * 1.1;
        pen.curve({{x - 4, y}, {x, y - 1.2}, {x + 4, y}}).stroke(white.alpha(std::sin(along * TURN / 2)), 1.2);
    }
    solid(pen, [&] { boulder(pen, -9, -3, 5, 6, stone), boulder(pen, 8, -2, 6, 7, stoneDark.lighter(0.15)); });
}

void drops(Pen& pen, int frame) {
    const double fall = frame / 5.0;
    if (frame < 5)
        pen.blob({{0, -34 + fall * 30}, {-1.8, -30 + fall * 30}, {0, -28 + fall * 30}, {1.8, -30 + fall * 30}})
            .fill(waterLight)
            .stroke(waterDark, 0.6);
    // The ring starts when the drop is gone: frame 5 gives (5 + 3) % 8 = 0. It spreads on through
    // frames 6, 7 and 0 to 4, while the next drop falls, and has almost faded at its widest, 8.4.
    const double ring = (frame + 3) % 8 * 1.2;
    pen.ellipse(0, -2, 2 + ring, (2 + ring) * 0.35).stroke(waterLight.alpha(1 - ring / 9), 1.1);
}

// Jets that rise and fall back.
void fountainJets(Pen& pen, int frame) {
    constexpr int DROPS = 9;
    for (int jet = 0; jet < 6; jet++) {
        const double reach = (jet - 2.5) * 6.6, peak = 46 - std::fabs(jet - 2.5) * 9;
        for (int drop = 0; drop < DROPS; drop++) {
            // In 8 frames a drop moves a ninth of the arc, to the place where the next one began,
            // so the jet seems to flow on. The height 4 * along * (1 - along) is 0 at both ends
            // and 1 halfway.
            const double along = (drop + frame / 8.0) / DROPS;
            pen.ellipse(reach * along, -8 - peak * 4 * along * (1 - along), 1.7 - along * 0.5, 2.3 - along * 0.6)
                .fill(waterLight.mix(white, drop % 2).alpha(0.9));
        }
        pen.ellipse(reach, -5, 3 + frame % 4 * 0.7, 1.3).stroke(white.alpha(0.8), 0.9);
    }
}

// Sits, blinks and waves its tail.
void cat(Pen& pen, int frame) {
    const double wave = std::sin(frame * TURN / 8) * 4;
    const Colour fur = orange.mix(earth, 0.35);
    groundShadow(pen, 1, -0.6, 9, 2.6);
    pen.curve({{5, -2}, {11, -3}, {12 + wave * 0.3, -9}, {10 + wave, -13}}).stroke(OUTLINE, 4.4).stroke(fur, 2.8);
    solid(pen, [&] {
        pen.blob({{-6, -1}, {-5, -9}, {0, -12}, {6, -8}, {7, -1}, {0, 0.4}}).fill(fur);
        pen.ellipse(-1, -15, 6.2, 5.2).fill(fur);
        pen.polygon({{-6.4, -17}, {-6, -23}, {-1.6, -19.4}}).fill(fur);
        pen.polygon({{4.4, -17}, {4, -23}, {-0.4, -19.4}}).fill(fur);
    });
    pen.ellipse(-1, -12.6, 2.4, 1.8).fill(parchmentLight);
    for (double x : {-3.4, 1.4}) pen.ellipse(x, -15.4, 1, frame == 5 ? 0.3 : 1.4).fill(OUTLINE);
    pen.ellipse(-1, -13.4, 0.7, 0.5).fill(redDark);
    for (double y : {-6.0, -3.6}) pen.line({{4, y}, {6.4, y - 0.6}}).stroke(fur.darker(0.4), 1);
}

// Lies to the right of its point; whoever travels stands on its deck, 30 to the right and 40 up.
void ship(Pen& pen, int frame) {
    // Sine and cosine are a quarter turn apart: over the four frames the hull is moved by 0, 1.2,
    // 0 and -1.2, while the belly of the sails is 29, 26, 23 and 26.
    const double heave = std::sin(frame * TURN / 4) * 1.2, belly = 26 + 3 * std::cos(frame * TURN / 4);
    pen.ellipse(58, -1, 70, 6).fill(white.alpha(0.45));
    pen.moved(0, heave, [&] {
        solid(pen, [&] {
            pen.box(70, -112, 3.6, 80).fill(Paint::across(70, 74, {woodEdge, woodDark}));
            pen.line({{118, -38}, {134, -50}}).stroke(woodLight, 3);
        });
        solid(pen, [&] {
            pen.blob({{74, -106}, {74 + belly, -86}, {74 + belly * 0.9, -62}, {74, -50}, {80, -78}})
                .fill(Paint::across(74, 104, {parchmentDark, parchmentLight, white}));
            pen.blob({{69, -102}, {69 - belly * 0.45, -78}, {42, -52}, {69, -54}}).fill(parchment);
        });
        pen.star(91, -77, 7, 3, 5).fill(red);
        solid(pen, [&] { pen.polygon({{73, -112}, {60 - belly * 0.1, -108}, {73, -104}}).fill(red); });
        solid(pen, [&] {
            pen.blob({{-8, -52},
                      {10, -45},
                      {60, -42},
                      {110, -44},
                      {126, -52},
                      {112, -14},
                      {98, 0},
                      {14, 0},
                      {-2, -16}})
                .fill(Paint::down(-50, 0, {woodEdge, woodLight, woodDark}));
        });
        pen.blob({{2, -44}, {60, -41}, {112, -44}, {104, -36}, {60, -34}, {10, -36}})
            .fill(sandDark)
            .stroke(woodDeep, 0.8);
        pen.curve({{-3, -34}, {56, -26}, {118, -36}}).stroke(goldDeep, 3).stroke(gold, 1.6);
        for (double x : {24.0, 44.0, 64.0, 84.0}) pen.ellipse(x, -16, 3.6, 3.6).fill(OUTLINE).stroke(gold, 1.2);
    });
    for (int i = 0; i < 8; i++) {
        // Crests lie 14 apart and move 3.5 a frame, so four frames bring each to the place of the
        // next; another number of frames needs another step. They are drawn outside moved() and do
        // not heave with the hull.
        const double x = 2 + i * 14 + frame * 3.5;
        pen.curve({{x - 6, 2}, {x, -2.4}, {x + 6, 2}}).stroke(white, 2);
    }
}

// Frames in turn, each for a number of ticks.
std::vector<int> order(std::initializer_list<std::pair<int, int>> steps) {
    // {{0, 20}, {2, 4}} becomes twenty zeros and then four twos, one entry for each tick.
    std::vector<int> frames;
    for (auto [frame, ticks] : steps) frames.insert(frames.end(), ticks, frame);
    return frames;
}

} // namespace

// Entries with an order give 0 for their ticks, which are not read then. The ticks of the sounds
// rest on the sums of the steps, counted from 0: the mouse's second frame 2 begins at 20 + 4 + 4 +
// 18 + 3 = 49 and so covers tick 50, and the frog's frames 2, 7 and 6 begin at 34, 43 and 123.
// Changing an earlier step shifts them against the sounds.
const Animations SURROUNDINGS = {
    {animation::TORCH, 28, 56, 14, 4, torch},
    {animation::HEN, 28, 26, 14, 3, hen, 8, 5},
    // It squeaks in tick 50.
    {animation::MOUSE, 28, 16, 13, 3, mouse, 8, 0,
     order({{0, 20}, {2, 4}, {4, 4}, {0, 18}, {1, 3}, {2, 3}, {3, 3}, {5, 3}, {7, 3}})},
    // It croaks in the ticks 35 and 43, and leaps in tick 125.
    {animation::FROG, 24, 20, 12, 3, frog, 8, 0,
     order({{0, 16}, {3, 3}, {0, 15}, {2, 5}, {0, 4}, {7, 5}, {0, 30}, {3, 3}, {1, 30}, {0, 12}, {6, 6}, {0, 6}})},
    {animation::STREAM, 44, 20, 22, 3, stream},
    {animation::DROPS, 20, 40, 10, 4, drops},
    {animation::FOUNTAIN_JETS, 44, 64, 22, 3, fountainJets},
    {animation::CAT, 30, 30, 12, 3, cat, 8, 6},
    {animation::SHIP, 148, 124, 12, 6, ship, 4, 8},
};

} // namespace duskhold::drawing
