/*
 * Draws the pets and the mounts, one picture per call, from an id and a frame number. drawPet
 * picks a drawing function by id; drawMount picks a row of RIDES by id and a view by frame. Pets
 * on foot and mounts seen from the side are posed by beast, after a small table has turned the
 * frame into a gait, while the other pictures are built here shape by shape. Frames index these
 * tables unchecked, so they must stay in the range the header gives. Farther parts are painted
 * before nearer ones.
 */
#include "creatures/Creatures.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

// Besides the colours, `eagle` chooses the head: set, it is smaller, in the belly colour, with a
// side beak and one eye; clear, it has two tufts and two round eyes.
struct Plumage {
    Colour back, belly, beak;
    bool eagle;
};

void bird(Pen& pen, const Plumage& kind, int frame) {
    // Wing height by frame, positive being up. The outer tip lies at y -15 - up * 11, so at -26 in
    // frame 2 and at -5.1 in frame 4. The body shifts with it, 4 and 2.1 above the ground.
    constexpr double UP[] = {0, 0.2, 1, 0.1, -0.9, 0.8};
    const double up = UP[frame];
    const bool perched = frame == 0, diving = frame == 5;
    pen.moved(0, perched ? 0 : -3 - up, [&] {
        // Feet, head and both wings are drawn inside this turn, so the whole bird tilts about (0,
        // -10) in the dive.
        pen.turned(0, -10, diving ? -24 : 0, [&] {
            auto wing = [&](Colour colour, double x) {
                figure(pen, [&] {
                    if (perched)
                        pen.blob({{x - 2, -15}, {x + 5, -12}, {x + 8, -3}, {x + 2, -4}, {x - 2, -9}}).fill(colour);
                    else
                        pen.blob({{x - 3, -12},
                                  {x + 1, -15 - up * 6},
                                  {x + 11, -15 - up * 11},
                                  {x + 9, -9 - up * 6},
                                  {x + 8, -6 - up * 3},
                                  {x + 3, -7}})
                            .fill(colour);
                });
            };
            // The far wing comes first, so the body covers its root. A perched bird shows just the
            // folded near wing.
            if (!perched) wing(kind.back.darker(0.3), -1);
            figure(pen, [&] {
                pen.polygon({{4, -8}, {13, perched ? -2.0 : -7.0}, {11, -1.6}, {3, -3}})
                    .fill(kind.back.darker(0.2));
                pen.ellipse(0, -8, 7, 7.4).fill(Paint::across(-7, 7, {kind.belly, kind.back}));
            });
            // Perched feet end at y 0, the ground; in the dive they are thrown 5 forward.
            for (double x : {-2.0, 2.0})
                pen.line({{x, -1.4}, {x - (diving ? 5 : 0), diving ? 1.6 : 0}}).stroke(kind.beak, 1.5);
            figure(pen, [&] {
                if (!kind.eagle)
                    for (int side : {-1, 1})
                        pen.polygon({{-3 + side * 3.0, -21}, {-3 + side * 6.6, -26}, {-3 + side * 6.4, -19}})
                            .fill(kind.back);
                pen.ellipse(-3, -17, kind.eagle ? 5.6 : 7, kind.eagle ? 5.2 : 6)
                    .fill(kind.eagle ? kind.belly : kind.back.lighter(0.15));
                if (kind.eagle) pen.blob({{-7, -18.6}, {-12.4, -16.6}, {-11, -13.2}, {-7, -15}}).fill(kind.beak);
            });
            if (kind.eagle) {
                eye(pen, -5, -18, 1.4, ANGRY, orangeDark);
            } else {
                for (double x : {-6.0, -0.6}) {
                    pen.ellipse(x, -17, 2.9, 2.9).fill(parchmentLight);
                    pen.ellipse(x - 0.2, -17, 1.7, 1.9).fill(OUTLINE);
                    pen.ellipse(x - 0.7, -17.8, 0.6, 0.6).fill(white);
                }
                pen.polygon({{-4.4, -15.6}, {-2.2, -15.6}, {-3.3, -12.8}}).fill(kind.beak);
            }
            // The near wing comes last and lies over the body, which hides where it is joined on.
            wing(kind.back, 1);
        });
    });
}

void drakelet(Pen& pen, int frame) {
    // Wing height by frame. Frame 0 stays on the ground; the others float 4 + up above it, which
    // is 5 in frame 2 and 3.1 in frame 4. The tail tip moves with the same value.
    constexpr double UP[] = {0.2, 0.2, 1, 0.1, -0.9, 0.6};
    const double up = UP[frame];
    const Colour scale = 0x58b4a0;
    pen.moved(0, frame ? -4 - up : 0, [&] {
        auto wing = [&](double x, Colour colour) {
            figure(pen, [&] {
                pen.polygon({{x, -11},
                             {x + 3, -17 - up * 7},
                             {x + 14, -16 - up * 10},
                             {x + 12, -10 - up * 5},
                             {x + 7, -9 - up * 3},
                             {x + 4, -7}})
                    .fill(colour);
            });
        };
        wing(-1, orange.darker(0.3));
        figure(pen, [&] {
            pen.curve({{3, -5}, {9, -2}, {14, -4}, {16, -8 - up}}).stroke(scale.darker(0.15), 2.8);
            pen.polygon({{14, -8 - up}, {18, -13 - up}, {18.6, -7 - up}}).fill(orange);
            for (double x : {-3.0, 3.0}) pen.line({{x, -4}, {x - 1, -1}}).stroke(scale.darker(0.1), 2.8);
            pen.ellipse(0, -7.4, 6.4, 5.8).fill(Paint::across(-6, 6, {yellowLight, scale, scale.darker(0.2)}));
        });
        figure(pen, [&] {
            for (double x : {-5.0, 0.0}) pen.polygon({{x, -20}, {x + 3, -25}, {x + 4, -18}}).fill(orangeLight);
            pen.blob({{-12, -15}, {-8, -20}, {-2, -22}, {4, -18}, {3, -12}, {-4, -11}, {-11, -12}})
                .fill(Paint::down(-22, -11, {scale.lighter(0.4), scale}));
        });
        eye(pen, -3.4, -16.4, 2.2, frame == 5 ? ANGRY : CALM);
        pen.ellipse(-10.4, -14.8, 0.6, 0.6).fill(OUTLINE);
        wing(1, orange);
        // The flame is painted outside the figures, so it gets a glow in place of an outline.
        if (frame == 5)
            pen.glowing(orange, 2, [&] { pen.blob({{-12, -12}, {-17, -13}, {-21, -9}, {-16, -8}}).fill(yellow); });
    });
}

void fairy(Pen& pen, int frame) {
    constexpr double UP[] = {0.3, 0.5, 1, 0, -0.8, 0.8};
    const double up = UP[frame];
    pen.moved(0, frame ? -4 - up : 0, [&] {
        pen.glowing(yellowLight.alpha(0.4), 3, [&] {
            pen.outlined(OUTLINE, 0.6, [&] {
                // Two wings on each side from one shape: `low` moves the outer corners down. With
                // up at 1 the upper corner at y -24 becomes -15 for the lower wing.
                for (int side : {-1, 1})
                    for (double low : {0.0, 1.0})
                        pen.blob({{side * 1.0, -12},
                                  {side * 7.0, -19 - up * 5 + low * 9},
                                  {side * 14.0, -18 - up * 5 + low * 11},
                                  {side * 10.0, -11 - up * 2 + low * 6}})
                            .fill(skyLight.alpha(0.85));
            });
            figure(pen, [&] {
                pen.blob({{-2, -13}, {2, -13}, {6, -4}, {2, -2.6}, {0, -3.6}, {-2, -2.6}, {-6, -4}})
                    .fill(Paint::down(-13, -3, {greenLight, green}));
                for (double x : {-1.6, 1.6}) pen.line({{x, -3.4}, {x, -0.8}}).stroke(skin, 1.6);
            });
            figure(pen, [&] { pen.ellipse(0, -17.4, 5.8, 5.4).fill(skinLight); });
            pen.blob({{-6.4, -16},
                      {-5, -22.6},
                      {0, -24.6},
                      {5.4, -22.4},
                      {6.4, -16},
                      {4, -19},
                      {0, -20},
                      {-4, -18.6}})
                .fill(Colour(0xf088b0))
                .stroke(OUTLINE, 0.7);
        });
        for (double x : {-2.4, 2.0}) pen.ellipse(x, -16.6, 0.95, 1.5).fill(OUTLINE);
        // This point ends the arm and also places the star, so moving it carries both. Frame 5
        // raises the hand and enlarges the star.
        const Point wand = frame == 5 ? Point{-11, -15} : Point{-7, -9};
        pen.line({{-3, -11}, wand}).stroke(skin, 1.5);
        pen.star(wand.x - 2, wand.y - 1.6, frame == 5 ? 5 : 2.8, frame == 5 ? 2 : 1.2, 5, frame * 14)
            .fill(goldShine)
            .stroke(goldDark, 0.6);
    });
}

// A floating lantern with a will of its own.
void lantern(Pen& pen, int frame) {
    // Height and brightness by frame. The lamp floats 6 to 8 above the ground in frames 0 to 4 and
    // drops to 4 in frame 5, when its light is strongest.
    constexpr double RISE[] = {0, 1, 2, 1, 0, -2}, LIGHT[] = {0.4, 0.5, 0.6, 0.5, 0.9, 1};
    pen.moved(0, -6 - RISE[frame], [&] {
        pen.glowing(orange.alpha(LIGHT[frame]), 4, [&] {
            figure(pen, [&] {
                pen.blob({{-6, -3}, {-7, -12}, {0, -15}, {7, -12}, {6, -3}, {0, -1}})
                    .fill(Paint::round({0, -8}, 9, {white, yellow, orange}));
            });
        });
        pen.outlined(OUTLINE, 0.6, [&] {
            pen.polygon({{-8, -13}, {-4, -18}, {4, -18}, {8, -13}}).fill(goldDark);
            pen.box(-6.4, -2.4, 12.8, 2.4).fill(goldDark);
            pen.arc(0, -19, 2, 180, 360).stroke(gold, 1.3);
        });
        for (double x : {-7.0, 7.0}) pen.line({{x, -13}, {x * 0.88, -2}}).stroke(goldDeep, 1.2);
        // From frame 4 on the eyes narrow and a burst of rays covers them, 12 wide from its centre
        // and then 13.
        for (double x : {-2.6, 1.6}) pen.ellipse(x, -8, 1, frame >= 4 ? 0.7 : 1.6).fill(OUTLINE);
        if (frame >= 4) pen.star(0, -8, 8 + frame, 2.4, 8, frame * 20).fill(yellowLight.alpha(0.55));
    });
}

// Turns a pet's frame into a gait of beast. Frames 2 to 4 run through gaits 1, 2 and 4, and the
// bite in frame 5 borrows the stretched legs of gait 2.
constexpr int GAIT[] = {0, 0, 1, 2, 4, 2}; // of a pet on foot

// The second resting frame sinks by 0.6, which reads as breathing. Frame 5 sets lunge, angry eye
// and open jaw together.
void cub(Pen& pen, const Beast& kind, int frame) {
    pen.moved(2, frame == 1 ? 0.6 : 0,
              [&] { beast(pen, kind, GAIT[frame], frame == 5 ? 2 : 0, frame == 5 ? ANGRY : CALM, frame == 5); });
}

struct Harness {
    Colour cloth;
    bool barded; // wears armour
    bool packed; // carries bales instead of a saddle
};

// The values fill Beast by position, so they must follow the order of its fields: three colours,
// then length, height, thickness, head, neck and snout, then ears and tail.
constexpr Beast horse(Colour coat, Colour mane) {
    return {coat, coat.lighter(0.2), mane, 30, 13, 12, 6, 9, 5.4, Beast::POINTED, Beast::HAIRY};
}

struct Ride {
    Beast animal;
    Harness harness;
};
// The mount id is the index here, so the order of rows matters: five horses at 0 to 4, the two
// pack animals at 5 and 6, and a wolf at 7. The size adds up as 5 + 2 + 1 = 8, and a ninth row
// would not compile.
constexpr Ride RIDES[MOUNTS + PACK_ANIMALS + 1] = {
    {horse(0x9a6238, 0x4a2a1a), {0xb83a30, false, false}},
    {horse(0xeee8e0, 0xb8b0c4), {0x3f70c0, false, false}},
    {horse(0x7a6a64, 0x2c2a38), {0xc89a34, true, false}},
    {horse(0xc04a2c, 0xf0a040), {0x503078, false, false}},
    {horse(0x3c3846, 0x7c2c3c), {0x8c1f34, false, false}},
    {{0xd8d0c4, 0xf2eee6, 0x8a8078, 27, 9, 12, 5.6, 6, 4.4, Beast::LONG, Beast::THIN}, {0x4c8a6c, false, true}},
    {{0x58505c, 0x8c8490, 0x2c2834, 27, 9, 12, 5.6, 6, 4.4, Beast::LONG, Beast::THIN}, {0x9c3a48, false, true}},
    {{0x5c6a84, 0xd4dcec, 0x3c465c, 30, 8, 13, 7.4, 4, 4.6, Beast::POINTED, Beast::BUSHY},
     {0x8c2c3c, false, false}},
};

// `size` is half the width. The box reaches from 0.8 of it above `y` to 0.9 below, and the two
// cords are drawn after the figure, so they get no outline.
void bale(Pen& pen, double x, double y, double size, Colour colour) {
    figure(pen, [&] { pen.roundBox(x - size, y - size * 0.8, size * 2, size * 1.7, 2.4).fill(colour); });
    pen.line({{x - size * 0.4, y - size * 0.8}, {x - size * 0.4, y + size * 0.8}}).stroke(parchment, 0.9);
    pen.line({{x + size * 0.4, y - size * 0.8}, {x + size * 0.4, y + size * 0.8}}).stroke(parchment, 0.9);
}

// Draws the animal through beast and then dresses it. Cloth, load and armour are placed from the
// back and head worked out here, since beast does not return where it put them.
void fromTheSide(Pen& pen, const Ride& ride, int frame) {
    constexpr int STEPS[] = {0, 0, 1, 2, 4};
    const Beast& a = ride.animal;
    // The height of the back when standing, for a horse -13 - 12 = -25. Cloth and load stay at
    // this height in each frame.
    const double back = -a.height - a.thickness, nod = frame == 1 ? 1 : 0;
    pen.moved(2, 0, [&] {
        // A copy, because RIDES is constant; a shorter neck lowers the head by 1 in frame 1.
        Beast moving = a;
        moving.neck -= nod;
        beast(pen, moving, STEPS[frame], 0, CALM, false);
        // Repeats the head position of beast, with a plain rise of 1 in frame 3. For a horse at
        // rest it gives (-18.3, -34). Mane, bridle and head armour hang on it, so a change to the
        // formula in beast has to be made here too.
        const double headX = -a.length / 2 - a.head * 0.55, headY = back - moving.neck - (frame == 3 ? 1 : 0);
        // The hairy tail stands for a horse here; donkey-eared and wolf-like rows, with other
        // tails, get no mane.
        if (a.tail == Beast::HAIRY) // the mane
            pen.outlined(OUTLINE, 0.7, [&] {
                pen.blob({{headX + 1, headY - 5.6},
                          {headX + 6, headY - 3},
                          {headX + 10.6, headY + 6},
                          {-4, back + 1.6},
                          {-7.4, back + 2.6},
                          {headX + 5, headY + 4}})
                    .fill(a.mane);
            });
        pen.outlined(OUTLINE, 0.7, [&] {
            pen.blob({{-7, back - 0.6},
                      {0, back - 1.4},
                      {7, back - 0.4},
                      {7.6, back + 7},
                      {0, back + 8.6},
                      {-7.6, back + 7}})
                .fill(ride.harness.cloth);
            pen.curve({{-7.2, back + 6.6}, {0, back + 8}, {7.2, back + 6.6}}).stroke(gold, 1);
        });
        // A load takes the place of the rider's leg. The second bale sits 8 higher and is painted
        // later, so it overlaps the first.
        if (ride.harness.packed) {
            bale(pen, 0, back + 3, 6, woodEdge);
            bale(pen, 0.6, back - 5, 5, ride.harness.cloth.lighter(0.2));
        } else { // the rider's leg
            pen.outlined(OUTLINE, 0.7, [&] {
                pen.line({{0, back + 0.6}, {-2.4, back + 6}, {-1, back + 10}}).stroke(woodLight, 3.8);
                pen.blob({{-4.6, back + 13.2}, {-2.6, back + 9.4}, {1, back + 9}, {1.2, back + 13}})
                    .fill(woodDark);
            });
        }
        // Armour replaces the bridle: plates cover the brow and the chest, and the line around the
        // muzzle is left out.
        if (ride.harness.barded) {
            pen.outlined(OUTLINE, 0.7, [&] {
                pen.blob({{headX - 6, headY - 1},
                          {headX - 1, headY - 4.6},
                          {headX + 3, headY - 2.4},
                          {headX - 4, headY + 1}})
                    .fill(Paint::down(headY - 4, headY + 1, {steelLight, steel}));
                pen.blob({{-15.6, back + 1}, {-9, back}, {-8.4, back + 9}, {-14.6, back + 10}})
                    .fill(Paint::down(back, back + 10, {steelLight, steel, steelDark}));
            });
        } else
            pen.curve({{headX - 4, headY + 2.6}, {headX + 1, headY - 0.6}, {headX + 3.6, headY + 3.6}})
                .stroke(ride.harness.cloth.darker(0.2), 1);
    });
}

// Draws the animal from the front or from behind; `frame` is the step within the view, 0 to 4. The
// body is the same for both, and what is painted over it, head or tail, tells them apart.
void endOn(Pen& pen, const Ride& ride, int frame, bool front) {
    // The sign chooses the leg: 2.6 lifts the one on the right of the picture, -2.6 the one on the
    // left. Only a positive side * lift raises a foot, so none sinks below the ground.
    constexpr double LIFT[] = {0, 0, 2.6, 0, -2.6};
    const Beast& a = ride.animal;
    const double lift = LIFT[frame], back = -a.height - a.thickness, top = back - (frame == 3 ? 0.8 : 0),
                 nod = frame == 1 ? 1 : 0;
    figure(pen, [&] {
        for (int side : {-1, 1}) {
            const double foot = -std::max(0.0, side * lift);
            pen.line({{side * 4.2, -a.height}, {side * 4.0, foot - 2}}).stroke(a.coat.darker(0.12), 3.8);
            pen.line({{side * 4.0 - 0.6, foot - 1.6}, {side * 4.0 + 0.6, foot - 1.6}})
                .stroke(a.coat.darker(0.5), 3.6);
        }
        pen.blob({{-8.4, top + 6},
                  {-6, top},
                  {0, top - 1.6},
                  {6, top},
                  {8.4, top + 6},
                  {7, top + 13},
                  {0, top + 14.6},
                  {-7, top + 13}})
            .fill(Paint::across(-8, 8, {a.coat.lighter(0.15), a.coat, a.coat.darker(0.2)}));
    });
    // Bales hang at both sides with one on top; otherwise cloth and the rider's legs cover the
    // flanks.
    if (ride.harness.packed) {
        for (int side : {-1, 1}) bale(pen, side * 9.0, top + 5, 4.6, woodEdge);
        bale(pen, 0, top - 3, 5.4, ride.harness.cloth.lighter(0.2));
    } else // the rider's legs
        pen.outlined(OUTLINE, 0.7, [&] {
            for (int side : {-1, 1}) {
                pen.blob(
                       {{side * 5.6, top}, {side * 9.6, top + 1}, {side * 10.2, top + 7}, {side * 6.6, top + 7.6}})
                    .fill(ride.harness.cloth);
                pen.line({{side * 8.0, top + 1}, {side * 9.4, top + 7}}).stroke(woodLight, 3.2);
                pen.line({{side * 9.4, top + 10}, {side * 9.4, top + 8.6}}).stroke(woodDark, 3.8);
            }
        });
    if (front) {
        // Measured from `back` and not from `top`, so the head keeps its height while the body
        // bobs in frame 3.
        const double y = back + 3 + nod;
        figure(pen, [&] {
            for (int side : {-1, 1})
                pen.polygon({{side * 1.4, y - 5},
                             {side * 4.0, y - (a.ears == Beast::LONG ? 14 : 10)},
                             {side * 4.8, y - 3.4}})
                    .fill(a.coat.darker(0.1));
            pen.blob({{-5.2, y - 2},
                      {-3.4, y - 6},
                      {3.4, y - 6},
                      {5.2, y - 2},
                      {3.8, y + 6},
                      {4, y + 10},
                      {0, y + 12},
                      {-4, y + 10},
                      {-3.8, y + 6}})
                .fill(Paint::down(y - 6, y + 12, {a.coat.lighter(0.2), a.coat}));
            pen.ellipse(0, y + 9, 3.9, 3).fill(a.belly);
            pen.blob({{-2.4, y - 7}, {0, y - 8.6}, {2.4, y - 7}, {1.4, y - 1}, {-0.6, y}}).fill(a.mane);
            if (ride.harness.barded)
                pen.polygon({{-3, y - 4}, {3, y - 4}, {1.8, y + 6}, {-1.8, y + 6}})
                    .fill(Paint::down(y - 4, y + 6, {steelLight, steel}));
        });
        // The bushy tail marks the wolf, as nothing else in RIDES has one.
        if (a.tail == Beast::BUSHY) pen.ellipse(0, y + 8, 1.9, 1.3).fill(OUTLINE); // a wolf's nose
        for (int side : {-1, 1}) {
            pen.ellipse(side * 3.7, y, 1, 1.5).fill(OUTLINE);
            pen.ellipse(side * 1.5, y + 9, 0.6, 0.9).fill(OUTLINE);
        }
        pen.line({{-4.2, y + 5.4}, {4.2, y + 5.4}}).stroke(ride.harness.cloth.darker(0.2), 1.1);
    } else {
        // The tail swings towards the lifted leg: 2.08 in frame 2, -2.08 in frame 4, and 1 in the
        // second resting frame. Its root stays fixed, and the lower points move more.
        const double sway = lift * 0.8 + nod;
        figure(pen, [&] {
            pen.blob({{-2, top + 1},
                      {2, top + 1},
                      {3.4 + sway * 0.6, top + 9},
                      {1 + sway, top + 17},
                      {-2.4 + sway, top + 15},
                      {-3.2 + sway * 0.5, top + 8}})
                .fill(a.mane);
        });
    }
}

} // namespace

// Colours and measures are given by position, in the field order of Plumage and Beast. An id
// outside 0 to 5 draws the lantern, so a new pet needs its own case.
void drawPet(Pen& pen, int id, int frame) {
    switch (id) {
    case 0: bird(pen, {0x8a6a4c, 0xe8d2a8, 0xe0a030, false}, frame); break;
    case 1: drakelet(pen, frame); break;
    case 2:
        cub(pen, {0x8894ac, 0xe8ecf2, 0x565c70, 14, 4.6, 8, 6.4, 3.4, 2, Beast::POINTED, Beast::BUSHY}, frame);
        break;
    case 3: bird(pen, {0x6a4630, 0xfff6e4, 0xf0b030, true}, frame); break;
    case 4:
        cub(pen, {0xe8823a, 0xfff0dc, 0x6a3420, 14, 4.4, 7, 6.2, 3.6, 2.4, Beast::POINTED, Beast::BUSHY}, frame);
        break;
    case 5: fairy(pen, frame); break;
    default: lantern(pen, frame);
    }
}

// Frames 0 to 4 are the side view, 5 to 9 the front and 10 to 14 the back. Frame 12, for example,
// gives step 12 % 5 = 2 with `front` false. The id is not checked and must be 0 to 7.
void drawMount(Pen& pen, int id, int frame) {
    if (frame < 5)
        fromTheSide(pen, RIDES[id], frame);
    else
        endOn(pen, RIDES[id], frame % 5, frame < 10);
}

} // namespace duskhold::drawing
