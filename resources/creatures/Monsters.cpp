/*
 * Paints the monsters and the standing objects listed in MONSTERS, the table through which the
 * drawing functions here are reached from outside. Each function paints one frame around the foot
 * point (0, 0). The moving ones share their poses: mood picks the eyes, SQUEEZES the squash and
 * the lean, beat the height of the wings, and a local `step` shifts legs or hem. Those tables are
 * indexed by the frame unchecked, so the number of frames in MONSTERS has to fit what the function
 * reads.
 */
#include "creatures/Creatures.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

// The order is fixed: the values index SQUEEZES, beat and the gait tables, and mood compares with
// >=.
enum Frame { REST, STEP, CROUCH, BLOW, PAIN };

// Crouch and blow both look angry, and pain is tested first because it is also above CROUCH.
Mood mood(int frame) { return frame == PAIN ? HURT : frame >= CROUCH ? ANGRY : CALM; }

// How a body is squeezed (height and width) and where it leans in each frame.
struct Squeeze {
    // `lean` is a shift along x, so negative leans forward, to the left.
    double tall, wide, lean;
};
// One row for each Frame, in its order. The blow throws the body 5 forward and pain pushes it 4
// back.
constexpr Squeeze SQUEEZES[] = {{1, 1, 0}, {1.12, 0.93, -1}, {0.84, 1.1, 1}, {1.05, 1, -5}, {0.88, 1.06, 4}};

// Scaling about (0, 0) keeps the foot on the ground: in CROUCH a point at y -24 comes to -24 *
// 0.84 = -20.16. The row holds height first, while scaled is given the width first. The shift lies
// outside the scaling, so the lean itself is not stretched.
void squeezed(Pen& pen, int frame, const std::function<void()>& draw) {
    const auto& [tall, wide, lean] = SQUEEZES[frame];
    pen.moved(lean, 0, [&] { pen.scaled(0, 0, wide, tall, draw); });
}

// The whole body is drawn inside squeezed, face included, so the eyes flatten and lean with the
// jelly. The blow swaps the thin mouth line for an open mouth.
void slime(Pen& pen, int frame) {
    squeezed(pen, frame, [&] {
        const Colour jelly = 0x6cc644;
        figure(pen, [&] {
            pen.blob({{-13, -3}, {-11.4, -12}, {-4, -19}, {2, -20.4}, {7, -17}, {12, -9}, {13, -2}, {0, 0}})
                .fill(Paint::round({-4, -13}, 20, {jelly.lighter(0.6), jelly, jelly.darker(0.35)}));
            pen.blob({{1, -19.6}, {3, -24}, {5.4, -23}, {4.6, -18.6}}).fill(jelly.lighter(0.15));
        });
        pen.ellipse(-6, -15, 2.6, 1.4).fill(white.alpha(0.75));
        pen.ellipse(7, -5, 1.6, 1.2).fill(jelly.lighter(0.5).alpha(0.7));
        eye(pen, -7.6, -8.6, 2.3, mood(frame));
        eye(pen, 0.6, -8.6, 2.5, mood(frame));
        if (frame == BLOW)
            pen.blob({{-8, -5}, {-3.4, -6}, {0, -4.6}, {-3.4, -0.6}}).fill(redDark).stroke(OUTLINE, 0.6);
        else
            pen.curve({{-5, -4.2}, {-3.2, -3.4}, {-1.4, -4.4}}).stroke(OUTLINE, 0.9);
    });
}

// `step` moves the two feet apart by 1.6 each or draws them together, on top of the squash that
// squeezed gives the whole body.
void mushroom(Pen& pen, int frame) {
    squeezed(pen, frame, [&] {
        const double step = frame == STEP ? 1.6 : frame == CROUCH ? -1.6 : 0;
        figure(pen, [&] {
            pen.ellipse(-3.6 - step, -1.8, 3, 1.9).fill(earthDark);
            pen.ellipse(3.6 + step, -1.8, 3, 1.9).fill(earthDark);
            pen.blob({{-6.4, -3}, {-5.6, -14}, {5.6, -14}, {6.4, -3}, {0, -1.6}})
                .fill(Paint::across(-6, 6, {parchmentLight, parchmentDark}));
        });
        // The cap is a second figure, so its outline separates it from the stalk, whose top it
        // covers.
        figure(pen, [&] {
            pen.blob({{-14, -12.6},
                      {-11.6, -20},
                      {-3, -26.4},
                      {4, -26},
                      {12, -19.6},
                      {14, -12.4},
                      {6, -11},
                      {-6, -11}})
                .fill(Paint::round({-4, -20}, 20, {redLight, red, redDark}));
        });
        for (Point spot : {Point{-8, -16.6}, Point{-1.4, -21.6}, Point{5.6, -16}, Point{10, -14.6}})
            pen.ellipse(spot.x, spot.y, 2.1, 1.6).fill(parchmentLight);
        eye(pen, -3.8, -8, 1.6, mood(frame));
        eye(pen, 1.2, -8, 1.7, mood(frame));
        // Each spore passes its number to chance, with another second argument for x, y and size.
        // Both radii use the same one, as does the shape in either direction.
        if (frame == BLOW) // spores
            for (int i = 0; i < 6; i++)
                pen.ellipse(-12 - chance(i, 1) * 9, -4 - chance(i, 2) * 13, 1 + chance(i, 3), 1 + chance(i, 3))
                    .fill(yellowLight.alpha(0.9))
                    .stroke(yellowDark, 0.5);
    });
}

// Posed by beast. The negative neck carries the head below the line of the back, and the gait
// table runs 0, 2, 4 for the walk and 3 for the blow.
void boar(Pen& pen, int frame) {
    constexpr int GAIT[] = {0, 2, 4, 3, 0};
    const Beast kind{0x8a5a3c, 0xc08a5c, 0x4a2c20, 22, 6, 13, 6.6, -4.5, 4, Beast::ROUND, Beast::THIN};
    const double lunge = frame == BLOW ? 3 : frame == PAIN ? -3 : 0;
    beast(pen, kind, GAIT[frame], lunge, mood(frame), false);
    pen.outlined(OUTLINE, 0.6, [&] { // bristles and tusks
        // The bristles start just inside the back, which stands at -6 - 13 = -19, and step by 3
        // from x -8 to 7. They do not follow the rise of the running gaits.
        for (int i = 0; i < 6; i++)
            pen.polygon({{-8 + i * 3.0, -18.6}, {-5.4 + i * 3.0, -22.4}, {-4.4 + i * 3.0, -18.4}}).fill(kind.mane);
        // Tusks move by lunge * 1.4, the factor beast uses for the head; in the blow that is 4.2
        // to the left. With any other factor they would slip off the snout.
        pen.blob({{-18.4 - lunge * 1.4, -11}, {-21 - lunge * 1.4, -15}, {-16.8 - lunge * 1.4, -11.4}})
            .fill(parchmentLight);
    });
}

// A wolf looks angry even at rest, so it does not ask mood. The blow sets lunge and open jaw
// together, and pain throws the head back by a negative lunge.
void wolf(Pen& pen, int frame) {
    constexpr int GAIT[] = {0, 2, 4, 2, 0};
    beast(pen, {0x7a8296, 0xd8dce4, 0x565c70, 21, 8, 11.4, 6, 1, 3.8, Beast::POINTED, Beast::BUSHY}, GAIT[frame],
          frame == BLOW   ? 3
          : frame == PAIN ? -3
                          : 0,
          frame == PAIN ? HURT : ANGRY, frame == BLOW);
}

// A wing that beats: up in the first frame, level, down.
double beat(int frame) {
    // One value for each Frame; 1 is fully up. Blow and pain have their own, so the wings do not
    // stop there.
    constexpr double UP[] = {1, 0.1, -0.8, 0.9, -0.4};
    return UP[frame];
}

// Wings come first and are covered by the body, the farther one before the nearer. The whole bee
// floats 9 + up above the ground, 10 at rest and 8.2 in CROUCH.
void bee(Pen& pen, int frame) {
    const double up = beat(frame), lean = SQUEEZES[frame].lean;
    pen.moved(lean, -9 - up, [&] {
        for (double x : {3.0, -1.0})
            pen.outlined(OUTLINE, 0.6, [&] {
                pen.blob({{x, -8}, {x + 2, -12 - up * 6}, {x + 8, -13 - up * 9}, {x + 7, -8 - up * 3}})
                    .fill(skyLight.alpha(0.85));
            });
        figure(pen, [&] {
            // The sting points back at rest; in the blow its tip swings from (15, 0.4) to (-2, 6),
            // forward under the body.
            pen.polygon({{9, -3}, {frame == BLOW ? -2.0 : 15.0, frame == BLOW ? 6.0 : 0.4}, {6, 0}})
                .fill(steelDeep);
            pen.ellipse(1, -4, 10, 7).fill(Paint::down(-11, 3, {yellowLight, yellow, yellowDark}));
            // The body's ellipse is set again without a fill, as the shape that clipped keeps the
            // stripes to. They run from y -12 to 4 and would otherwise stick out of the body,
            // which spans -11 to 3.
            pen.ellipse(1, -4, 10, 7);
            pen.clipped([&] {
                for (double x : {1.0, 6.0}) pen.curve({{x, -12}, {x + 1.6, -4}, {x, 4}}).stroke(shade, 2.3);
            });
            pen.ellipse(-8, -5, 5.2, 5).fill(Paint::down(-10, 0, {yellowLight, yellow}));
        });
        for (double x : {-10.0, -6.6}) pen.curve({{x, -9}, {x - 1.4, -13}, {x - 3.4, -14}}).stroke(OUTLINE, 0.9);
        eye(pen, -9.4, -5.4, 2.1, mood(frame));
    });
}

// Wings are one polygon mirrored by `side`, with the outer corners moving most. The body is a
// second figure on top and hides where they meet.
void bat(Pen& pen, int frame) {
    const double up = beat(frame);
    const Colour fur = 0x6a4c8c;
    pen.moved(SQUEEZES[frame].lean, -11 - up * 1.5, [&] {
        figure(pen, [&] {
            for (int side : {-1, 1})
                pen.polygon({{side * 4.0, -6},
                             {side * 11.0, -9 - up * 7},
                             {side * 20.0, -6 - up * 8},
                             {side * 16.0, -1 - up * 3},
                             {side * 14.0, 1 - up * 3},
                             {side * 10.0, -1 - up * 1.5},
                             {side * 8.0, 2 - up},
                             {side * 4.0, 0}})
                    .fill(Paint::down(-14, 4, {fur.lighter(0.15), fur.darker(0.35)}));
        });
        figure(pen, [&] {
            for (int side : {-1, 1})
                pen.polygon({{side * 2.0 - 1, -9}, {side * 5.6 - 1, -15}, {side * 6.0 - 1, -7}})
                    .fill(fur.darker(0.1));
            pen.ellipse(-1, -4, 6.8, 6.6)
                .fill(Paint::round({-3, -7}, 10, {fur.lighter(0.4), fur, fur.darker(0.3)}));
        });
        eye(pen, -4, -5, 1.8, mood(frame), red);
        eye(pen, 1, -5, 1.8, mood(frame), red);
        // The lowest point of the mouth drops from 0.2 to 3 in the blow. The two fangs are painted
        // after it and so stay visible.
        pen.blob({{-4, -1.6}, {-1.4, -2.2}, {1.2, -1.6}, {-1.4, frame == BLOW ? 3 : 0.2}}).fill(redDark);
        for (double x : {-3.0, 0.2}) pen.polygon({{x - 0.8, -1.8}, {x + 0.8, -1.8}, {x, 1}}).fill(white);
    });
}

void crab(Pen& pen, int frame) {
    // `step` moves the legs and `open` the claws, which part a little while winding up and widest
    // in the blow.
    const double step = frame == STEP     ? 1
                        : frame == CROUCH ? -1
                                          : 0,
                 open = frame == BLOW     ? 4
                        : frame == CROUCH ? 2
                                          : 1;
    const Colour shell = 0xe0603c;
    pen.moved(SQUEEZES[frame].lean * 0.7, 0, [&] {
        figure(pen, [&] {
            for (int side : {-1, 1})
                for (int i = 0; i < 3; i++) {
                    // Neighbouring legs, and the legs facing each other, get opposite signs. In
                    // STEP the first right leg has (0 + 1) % 2 = 1 and rises by 1, while the first
                    // left one stays down. The max below keeps a foot with negative lift on the
                    // ground.
                    const double lift = (i + (side > 0)) % 2 ? step : -step;
                    pen.line({{side * (7.0 + i), -7},
                              {side * (12.0 + i * 1.6), -8 - lift},
                              {side * (13.0 + i * 2.2), -0.8 - std::max(0.0, lift)}})
                        .stroke(shell.darker(0.25), 1.9);
                }
            for (int side : {-1, 1}) { // claws
                // In the blow the left claw, the one towards the opponent, is raised by 3.
                const double x = side * 14.0, y = -15 - (frame == BLOW && side < 0 ? 3 : 0);
                pen.line({{side * 8.0, -8}, {x, y + 3}}).stroke(shell.darker(0.1), 2.6);
                // A claw is a disc with a wedge left out, and `open` moves the start angle. On the
                // left it runs from 259 to 570 at rest, a gap of 49, and from 286 in the blow, a
                // gap of 76. The right claw has the same gaps, turned by 40.
                pen.pie(x, y, 5, side < 0 ? 250 + open * 9 : 290 + open * 9, side < 0 ? 570 : 610).fill(shell);
            }
            pen.blob({{-11, -5}, {-10, -11}, {-4, -14}, {4, -14}, {10, -11}, {11, -5}, {5, -2}, {-5, -2}})
                .fill(Paint::down(-14, -2, {shell.lighter(0.35), shell, shell.darker(0.25)}));
        });
        for (double x : {-3.4, 3.0}) {
            pen.line({{x, -13}, {x, -16}}).stroke(shell.darker(0.3), 1.5);
            // The eyes sit on top of the stalks, which end at y -16, and are painted after them.
            eye(pen, x, -17.6, 2, mood(frame));
        }
        pen.curve({{-2.6, -6}, {0, -5}, {2.6, -6}}).stroke(OUTLINE, 0.9);
    });
}

// Legs come first, so that the two body parts cover their roots. The whole animal shifts with the
// lean and sinks by 0.6 in CROUCH.
void spider(Pen& pen, int frame) {
    const double step = frame == STEP ? 1.6 : frame == CROUCH ? -1.6 : 0;
    const Colour body = 0x4a3a5c;
    pen.moved(SQUEEZES[frame].lean, frame == CROUCH ? 0.6 : 0, [&] {
        pen.outlined(OUTLINE, 0.7, [&] {
            for (int i = 0; i < 8; i++) {
                // Legs 0 to 3 are on the left and 4 to 7 on the right.
                const int side = i < 4 ? -1 : 1;
                // `spread` runs through -3, 0.4, 3.8 and 7.2 on either side, and neighbours lift
                // in turn. Since 4 is even, a leg moves together with its mirror image.
                const double spread = i % 4 * 3.4 - 3, lift = i % 2 ? step : -step;
                // The blow lifts the first two left legs, whose feet go to y -12 to strike.
                const bool raised = frame == BLOW && i < 2;
                pen.line({{side * 2.0 - 2, -8},
                          {side * (9.0 + spread * 0.6) - 2, -16 + i % 4 * 1.6 - lift},
                          {side * (13.0 + spread) - 2, raised ? -12 : -0.8 - std::max(0.0, lift)}})
                    .stroke(body.lighter(0.12), 1.7);
            }
        });
        figure(pen, [&] {
            pen.ellipse(6, -11, 8.4, 7.4)
                .fill(Paint::round({3, -14}, 13, {body.lighter(0.45), body, body.darker(0.4)}));
            pen.ellipse(-5, -8.4, 5.6, 5).fill(Paint::round({-7, -10}, 8, {body.lighter(0.4), body}));
        });
        pen.polygon({{6, -15}, {8.4, -11.4}, {6, -8}, {3.6, -11.4}}).fill(red);
        // Pain shows as three small hurt eyes in place of the yellow dots. The cast to void lets
        // both arms of the conditional have the same type, because eye returns nothing.
        for (Point at : {Point{-8.4, -9.4}, Point{-5.2, -10.2}, Point{-2.6, -9.4}})
            frame == PAIN ? eye(pen, at.x, at.y, 1, HURT) : void(pen.ellipse(at.x, at.y, 1.1, 1.2).fill(yellow));
        for (double x : {-7.6, -5.0}) pen.line({{x, -5}, {x - 0.8, -2.6}}).stroke(parchmentLight, 1.1);
    });
}

// The hand is the fixed point of the pose: the sword is laid out from it and the arm is drawn
// towards it. Sword first, then bones, then skull, so the hand covers the hilt.
void skeleton(Pen& pen, int frame) {
    const double step = frame == STEP ? 3 : frame == CROUCH ? -3 : frame == BLOW ? 4 : 0;
    const Colour bone = 0xece4cc;
    pen.moved(SQUEEZES[frame].lean * 0.6, 0, [&] {
        // Hand and angle belong together for each frame: held in front, swung up behind the head
        // in CROUCH, and brought forward in the blow.
        const Point hand = frame == BLOW ? Point{-12, -13} : frame == CROUCH ? Point{7, -22} : Point{-7, -12};
        const double blade = frame == BLOW ? 195 : frame == CROUCH ? 310 : 245;
        pen.outlined(OUTLINE, 0.8, [&] {
            // The blade is drawn pointing right from the hand and then turned about it, so the
            // hilt stays in place at any angle.
            pen.turned(hand.x, hand.y, blade, [&] {
                pen.polygon({{hand.x + 2, hand.y - 1.6},
                             {hand.x + 16, hand.y - 1.4},
                             {hand.x + 18, hand.y + 0.6},
                             {hand.x + 2, hand.y + 1.6}})
                    .fill(steel.mix(earth, 0.25));
                pen.line({{hand.x + 2, hand.y - 3}, {hand.x + 2, hand.y + 3}}).stroke(goldDark, 1.5);
            });
        });
        figure(pen, [&] {
            // `step` spreads the legs in opposite directions; a negative one crosses them. The
            // feet below repeat the same offsets.
            pen.line({{-1, -10}, {-2 - step, -5.6}, {-2.4 - step, -1}}).stroke(bone.darker(0.1), 2.1);
            pen.line({{1, -10}, {2.4 + step, -5.6}, {2 + step, -1}}).stroke(bone, 2.1);
            pen.line({{-3.6 - step, -0.9}, {-1.4 - step, -0.9}}).stroke(bone, 1.9);
            pen.line({{0.8 + step, -0.9}, {3 + step, -0.9}}).stroke(bone, 1.9);
            pen.roundBox(-3.4, -11.6, 6.8, 2.6, 1.2).fill(bone.darker(0.1));
            pen.line({{0, -19}, {0, -10}}).stroke(bone, 1.8);
            for (double y : {-18.0, -15.8, -13.6}) pen.curve({{-4.4, y}, {0, y + 1}, {4.4, y}}).stroke(bone, 1.3);
            pen.line({{2.8, -18.4}, {5.6, -14}, {4, -10.4}}).stroke(bone, 1.9);
            // The elbow lies midway between the shoulder and the hand, lowered by 1. For the
            // blow's hand at (-12, -13) that is (-7.5, -14.5).
            pen.line({{-3, -18.4}, {(hand.x - 3) / 2, (hand.y - 18) / 2 + 1}, hand}).stroke(bone, 1.9);
        });
        figure(pen, [&] {
            pen.blob({{-7.8, -26},
                      {-6, -33},
                      {0, -35.6},
                      {6, -33},
                      {7.6, -26},
                      {4, -22.6},
                      {3.4, -19.6},
                      {-4.6, -19.6},
                      {-5.4, -22.6}})
                .fill(Paint::down(-35, -20, {white, bone, bone.darker(0.2)}));
        });
        for (double x : {-4.0, 1.8}) {
            pen.ellipse(x, -26.4, 2.2, 2.5).fill(OUTLINE);
            // The red points in the sockets go out in pain, which takes the place of the hurt eye
            // here.
            if (frame != PAIN) pen.ellipse(x - 0.3, -26.2, 0.9, 1).fill(redLight);
        }
        pen.polygon({{-1.6, -23.6}, {-0.8, -24.8}, {0, -23.6}}).fill(OUTLINE);
        for (double x : {-3.0, -1.0, 1.0}) pen.line({{x, -21.6}, {x, -20}}).stroke(OUTLINE, 0.7);
    });
}

// There are no feet, so `wave` drives the motion: it shifts the hem sideways and lifts the body,
// which floats 5 above the ground at rest.
void ghost(Pen& pen, int frame) {
    const double wave = frame == STEP ? 1.6 : frame == CROUCH ? -1.6 : 0;
    const Colour mist = 0xd8e8fa;
    pen.moved(SQUEEZES[frame].lean, -5 - wave * 0.6, [&] {
        pen.glowing(blueLight.alpha(0.35), 3, [&] {
            figure(pen, [&] {
                pen.blob({{-10, -10},
                          {-8.6, -21},
                          {0, -26.4},
                          {8.6, -21},
                          {10, -10},
                          {12 + wave, -1.6},
                          {7 + wave, -4.4},
                          {3 + wave, 0},
                          {-1 + wave, -4},
                          {-5 + wave, -0.4},
                          {-8, -4}})
                    .fill(Paint::down(-26, 0, {white.alpha(0.96), mist.alpha(0.94), Colour(0x8c9cdc, 0.78)}));
                // The arms follow the wave, but in the blow both rise by 6.
                for (int side : {-1, 1})
                    pen.blob({{side * 8.0, -14},
                              {side * 13.0, -13 - (frame == BLOW ? 6 : wave)},
                              {side * 14.0, -10 - (frame == BLOW ? 6 : wave)},
                              {side * 8.4, -9}})
                        .fill(mist);
            });
        });
        // The cast gives both arms of the conditional the type void, which eye returns.
        for (double x : {-4.6, 1.6})
            frame == PAIN ? eye(pen, x, -17, 2, HURT) : void(pen.ellipse(x, -17, 1.9, 2.8).fill(Colour(0x2a2448)));
        pen.ellipse(-1.6, -11, frame == BLOW ? 2.8 : 1.4, frame == BLOW ? 3.6 : 1.4).fill(Colour(0x2a2448));
    });
}

// Built like the skeleton: the club is turned about the hand, the arm ends at the same point, and
// the later body lies over the grip.
void goblin(Pen& pen, int frame) {
    const double step = frame == STEP ? 2.6 : frame == CROUCH ? -2.6 : frame == BLOW ? 3 : 0;
    const Colour hide = 0x8cb84a;
    pen.moved(SQUEEZES[frame].lean * 0.7, 0, [&] {
        // In CROUCH the hand goes up behind the head for the swing, and in the blow it comes
        // forward and low.
        const Point hand = frame == BLOW ? Point{-12, -10} : frame == CROUCH ? Point{5, -19} : Point{-8.6, -9};
        pen.outlined(OUTLINE, 0.8, [&] { // a club
            pen.turned(hand.x, hand.y,
                       frame == BLOW     ? 190
                       : frame == CROUCH ? 300
                                         : 240,
                       [&] {
                           // The club starts 2 behind the hand, so the fist closes around it, and
                           // widens towards the far end. It is turned with its studs.
                           pen.blob({{hand.x - 2, hand.y - 1},
                                     {hand.x + 8, hand.y - 2.4},
                                     {hand.x + 14, hand.y - 3.4},
                                     {hand.x + 15.4, hand.y},
                                     {hand.x + 14, hand.y + 3.4},
                                     {hand.x + 8, hand.y + 2.4},
                                     {hand.x - 2, hand.y + 1}})
                               .fill(woodLight);
                           for (double x : {9.0, 12.4})
                               pen.ellipse(hand.x + x, hand.y - 0.6, 0.9, 0.9).fill(steelLight);
                       });
        });
        figure(pen, [&] {
            for (int side : {-1, 1}) {
                // Each foot moves outwards by half the step, so in the blow the feet stand at x
                // -4.1 and 4.1. The ellipse below repeats the sum, shifted 1 to the left so the
                // toes point forward.
                pen.line({{side * 2.4, -7}, {side * 2.6 + side * step * 0.5, -2}}).stroke(hide.darker(0.15), 3);
                pen.ellipse(side * 2.6 + side * step * 0.5 - 1, -1.3, 2.9, 1.5).fill(hide.darker(0.25));
            }
            pen.blob({{-5, -14}, {5, -14}, {6, -6}, {0, -4.4}, {-6, -6}})
                .fill(Paint::down(-14, -4, {woodLight, wood}));
            pen.line({{4, -13}, {7.6, -9}}).stroke(hide, 2.8);
            pen.line({{-4, -13}, hand}).stroke(hide, 2.8);
            pen.line({{-5, -8}, {5.4, -8}}).stroke(goldDark, 1.5);
        });
        // The head is its own figure, ears before skull, and covers the upper edge of the body and
        // the shoulders.
        figure(pen, [&] {
            for (int side : {-1, 1})
                pen.blob({{side * 6.0, -21},
                          {side * 11.0, -24},
                          {side * 15.0, -26},
                          {side * 11.4, -19},
                          {side * 6.0, -17}})
                    .fill(hide.darker(0.06));
            pen.blob({{-8, -19}, {-7, -25}, {0, -28}, {7, -25}, {8, -19}, {4, -13.4}, {-4.4, -13.4}})
                .fill(Paint::down(-28, -13, {hide.lighter(0.3), hide, hide.darker(0.15)}));
            pen.blob({{-4, -19.6}, {-7.4, -16.8}, {-3, -16.6}}).fill(hide.darker(0.12)); // the nose
        });
        // The nearer eye is a little larger than the one at the front of the face.
        eye(pen, -5.2, -21, 1.9, mood(frame), orangeDark);
        eye(pen, 1.4, -21, 2.1, mood(frame), orangeDark);
        pen.curve({{-3.4, -15}, {0, -14.6}, {2.8, -16}}).stroke(OUTLINE, 0.9);
        pen.polygon({{-0.4, -15}, {0.8, -15}, {0.2, -17}}).fill(white);
    });
}

// The tree bends and does not slide: `sway` is added in growing shares with height. In the blow it
// is -5 * 0.6 = -3, so the trunk moves by 0 at the foot, -1.5 halfway and -3 at the top, and the
// leaves by -3.9.
void treant(Pen& pen, int frame) {
    const double step = frame == STEP ? 1.6 : frame == CROUCH ? -1.6 : 0, sway = SQUEEZES[frame].lean * 0.6;
    figure(pen, [&] {
        for (int i = -2; i <= 2; i++)
            pen.curve({{i * 2.6, -6}, {i * 4.0 + step * 0.4, -3}, {i * 6.0 + step, -0.8}}).stroke(earthDark, 3);
        for (int side : {-1, 1}) {
            // Only the left branch strikes. Its tip goes from (-16, -23) at rest to x -16 - 7 - 3
            // = -26 and y -23 + 9.1 = -13.9, that is forward and down.
            const double reach = frame == BLOW && side < 0 ? -7 : 0;
            pen.curve({{side * 5.0 + sway, -17},
                       {side * 12.0 + sway, -17 + reach * 0.3 - side * step},
                       {side * 16.0 + reach + sway, -23 - reach * 1.3 - side * step}})
                .stroke(earthDark.lighter(0.1), 3);
            // The twigs start from the same terms as the tip of the branch, so both must change
            // together.
            for (int twig : {-1, 1})
                pen.line({{side * 15.0 + reach + sway, -22 - reach * 1.3 - side * step},
                          {side * 18.0 + reach + sway, -24 - reach * 1.3 + twig * 3 - side * step}})
                    .stroke(earthDark.lighter(0.1), 1.5);
        }
        pen.blob({{-8, -3},
                  {-6.4 + sway * 0.5, -16},
                  {-7.4 + sway, -27},
                  {7.4 + sway, -27},
                  {6.4 + sway * 0.5, -16},
                  {8, -3},
                  {0, -1.4}})
            .fill(Paint::across(-8, 8, {earth, earthDark, woodDark}));
    });
    // The crown is a figure after the trunk and hides its upper end. The six clumps share one
    // outline.
    figure(pen, [&] {
        for (Point at :
             {Point{-11, -30}, Point{11, -30}, Point{0, -33}, Point{-7, -38}, Point{7, -38}, Point{0, -41}})
            pen.ellipse(at.x + sway * 1.3, at.y, 8, 6.6)
                .fill(Paint::round({at.x + sway - 3, at.y - 3}, 10, {leafLight, leaf, leafDark}));
    });
    // Red and light dots take turns in the leaves, starting and ending with red.
    for (int i = 0; i < 7; i++)
        pen.ellipse(-14 + i * 4.6 + sway, -30 - chance(i, 7) * 12, 1.1, 1.1).fill(i % 2 ? leafLight : red);
    for (double x : {-3.6, 2.8}) {
        pen.ellipse(x + sway, -19, 2.3, 2.6).fill(OUTLINE);
        // In pain the glowing pupil gives way to a small hurt eye inside the dark hollow.
        frame == PAIN ? eye(pen, x + sway, -19, 1.3, HURT)
                      : void(pen.ellipse(x + sway - 0.3, -19, 1.2, 1.5).fill(yellow));
    }
    pen.blob({{-4 + sway, -12.4}, {0 + sway, -14}, {4 + sway, -12.4}, {0 + sway, frame == BLOW ? -7 : -10.4}})
        .fill(OUTLINE);
}

// The body is a pile of stones, each in a figure of its own so that the line around it shows where
// stones overlap. They are stacked from far to near: feet, far arm, trunk, near arm, head.
void golem(Pen& pen, int frame) {
    const double step = frame == STEP ? 2 : frame == CROUCH ? -2 : 0, lean = SQUEEZES[frame].lean * 0.6;
    const Colour rock = 0x8a8698;
    // One uneven stone with seven corners, sized by half its width and half its height. The light
    // runs from its upper left to its lower right corner.
    auto boulder = [&](double x, double y, double rx, double ry) {
        pen.polygon({{x - rx, y + ry * 0.3},
                     {x - rx * 0.7, y - ry * 0.8},
                     {x + rx * 0.2, y - ry},
                     {x + rx * 0.9, y - ry * 0.5},
                     {x + rx, y + ry * 0.5},
                     {x + rx * 0.3, y + ry},
                     {x - rx * 0.6, y + ry * 0.9}})
            .fill(Paint::line({x - rx, y - ry}, {x + rx, y + ry}, {rock.lighter(0.4), rock, rock.darker(0.35)}));
    };
    // The right foot comes first, so the left one lies in front. In STEP the right foot rises by
    // 2, in CROUCH the left.
    for (int side : {1, -1}) figure(pen, [&] { boulder(side * 7.0, -4.6 - std::max(0.0, side * step), 6, 4.6); });
    figure(pen, [&] { boulder(lean + 15, -18 + step, 6, 8); });
    figure(pen, [&] { boulder(lean, -21, 14.6, 13); });
    figure(pen, [&] {
        // Offsets of the near fist for each Frame. CROUCH raises it to y -17 + 2 - 14 = -29, and
        // the blow throws it to x -3 - 15 - 9 = -27 at y -13.
        const double reach[] = {0, 0, 1, -9, 0}, rise[] = {0, 0, -14, 4, 0};
        // A further stone fills the space between shoulder and fist when the arm is stretched. It
        // takes 0.4 of the fist's offsets, so it stays between the two.
        if (frame == BLOW || frame == CROUCH)
            boulder(lean - 12 + reach[frame] * 0.4, -22 + rise[frame] * 0.4, 5.4, 5);
        boulder(lean - 15 + reach[frame], -17 - step + rise[frame], 7, 8.4);
    });
    figure(pen, [&] { boulder(lean - 3, -35, 8, 6.6); });
    // In pain the light in the eyes and the cracks turns to stone colour.
    const Colour glow = frame == PAIN ? stoneDeep : Colour(0x70f0e0);
    pen.glowing(glow.alpha(0.6), 2, [&] {
        for (double x : {-7.0, -1.6}) pen.ellipse(lean + x, -35, 1.7, 1.3).fill(glow);
        pen.line({{lean - 5, -26}, {lean - 1, -20}, {lean + 3, -23}, {lean + 6, -15}}).stroke(glow, 1.3);
    });
    pen.blob({{lean + 2, -33.4}, {lean + 9, -31.6}, {lean + 13, -28}, {lean + 5, -30}}).fill(leaf); // moss
}

// The boss: a red dragon that rears up and breathes fire.
void dragon(Pen& pen, int frame) {
    // Painted strictly from far to near: far wing, tail, far legs with trunk and neck, belly, near
    // legs, crest, near wing, head, fire. Changing the order puts a wing or a leg on the wrong
    // side of the body.
    const Colour scale = 0xc03c34, under = 0xf0c070, wing = 0x7c2438;
    const double up = beat(frame), lean = SQUEEZES[frame].lean * 1.2,
                 step = frame == STEP     ? 3
                        : frame == CROUCH ? -3
                                          : 0;
    // The head carries the pose, and neck, horns, teeth, eye and fire are placed from it. It rears
    // up to y -61 in CROUCH and comes down to -42 in the blow, where x is -25 - 6 * 1.6 = -34.6.
    const Point head{-25 + lean * 1.6, frame == CROUCH ? -61.0
                                       : frame == BLOW ? -42.0
                                       : frame == PAIN ? -44.0
                                                       : -53.0 - step * 0.4};
    // Draws one wing from its root on the back. It serves both wings: the far one darker and 8
    // farther forward, the near one after the body.
    auto sail = [&](double root, Colour colour) {
        figure(pen, [&] {
            pen.polygon({{root, -38},
                         {root + 9, -56 - up * 9},
                         {root + 32, -60 - up * 14},
                         {root + 27, -44 - up * 7},
                         {root + 29, -33 - up * 4},
                         {root + 19, -36 - up * 3},
                         {root + 14, -27},
                         {root + 2, -30}})
                .fill(Paint::down(-72, -26, {colour.lighter(0.25), colour, colour.darker(0.3)}));
        });
        // The ribs run to three corners of the sail, so these offsets repeat those of the polygon
        // and have to be changed with them.
        for (Point tip : {Point{32, -60 - up * 14}, Point{29, -33 - up * 4}, Point{14, -27}})
            pen.line({{root + 8, -55 - up * 9}, {root + tip.x, tip.y}}).stroke(scale.darker(0.1), 1.5);
    };
    sail(-4, wing.darker(0.2));
    figure(pen, [&] { // tail
        // The end of the tail moves with the step, and the spike after it uses the same term to
        // stay attached.
        pen.curve({{10, -14}, {26, -6}, {38, -8 - step}, {43, -18 - step}}).stroke(scale.darker(0.12), 7);
        pen.polygon({{38, -18 - step}, {44, -29 - step}, {47, -17 - step}}).fill(orange);
    });
    figure(pen, [&] {
        // The far legs move against the near ones below: where `step` takes the far front foot
        // forward, it takes the near one back.
        pen.line({{-6, -16}, {-9 - step, -8}, {-10 - step, -4.2}}).stroke(scale.darker(0.35), 7);
        pen.line({{14, -16}, {18 + step, -8}, {15 + step, -4.6}}).stroke(scale.darker(0.35), 8);
        pen.blob({{-14 + lean * 0.4, -24},
                  {-8 + lean * 0.6, -38},
                  {6, -40},
                  {19, -28},
                  {20, -13},
                  {4, -8},
                  {-10, -11}})
            .fill(Paint::round({-2, -32}, 32, {scale.lighter(0.3), scale, scale.darker(0.35)}));
        // The neck ends inside the head's outline, at a point taken from `head`, so it stays
        // joined in each pose.
        pen.curve({{-6 + lean * 0.5, -30}, {-17 + lean, -38}, {head.x + 5, head.y + 4}}).stroke(scale, 12);
    });
    pen.blob({{-13 + lean * 0.5, -27}, {-5, -24}, {0, -12}, {-9, -11.4}}).fill(under);
    for (double y : {-23.0, -19.0, -15.0})
        pen.curve({{-12 + lean * 0.4, y - 1}, {-6, y}, {-1, y + 0.6}}).stroke(under.darker(0.35), 0.9);
    figure(pen, [&] {
        pen.line({{-8, -14}, {-13 + step, -8}, {-12 + step, -4.2}}).stroke(scale.darker(0.06), 7);
        pen.line({{10, -15}, {15 - step, -9}, {10 - step, -4.8}}).stroke(scale.darker(0.06), 8.6);
        // The claws sit at the x where the two near legs end, so both places need the same step.
        for (double x : {-12 + step, 10 - step})
            for (int claw = 0; claw < 3; claw++)
                pen.polygon({{x - 5 + claw * 2.6, -3}, {x - 6.4 + claw * 2.6, 0}, {x - 3 + claw * 2.6, -1.6}})
                    .fill(parchmentLight);
    });
    // Five spikes along the slope of the back; each stands 5 farther right and lower than the one
    // before.
    for (int i = 0; i < 5; i++) // the crest
        pen.polygon(
               {{-3 + i * 5.0, -39.4 + i * 1.7}, {1 + i * 5.0, -45 + i * 2.6}, {3 + i * 5.0, -38.4 + i * 2.6}})
            .fill(orange)
            .stroke(OUTLINE, 0.7);
    sail(4, wing);
    figure(pen, [&] {
        pen.polygon({{head.x + 4, head.y - 5}, {head.x + 15, head.y - 13}, {head.x + 9, head.y - 2}})
            .fill(parchment);
        pen.polygon({{head.x, head.y - 6}, {head.x + 8, head.y - 15}, {head.x + 5, head.y - 4}})
            .fill(parchmentLight);
        // The lower jaw appears in the wind-up and the blow, painted first so that the upper jaw
        // covers its root.
        if (frame == BLOW || frame == CROUCH)
            pen.blob({{head.x + 2, head.y + 3},
                      {head.x - 12, head.y + 9},
                      {head.x - 4, head.y + 10},
                      {head.x + 5, head.y + 6}})
                .fill(scale.darker(0.2));
        pen.blob({{head.x + 8, head.y - 3},
                  {head.x, head.y - 8},
                  {head.x - 9, head.y - 4},
                  {head.x - 16, head.y - 2},
                  {head.x - 16, head.y + 3},
                  {head.x - 4, head.y + 4.6},
                  {head.x + 7, head.y + 6}})
            .fill(Paint::down(head.y - 8, head.y + 6, {scale.lighter(0.3), scale, scale.darker(0.15)}));
    });
    // Teeth come after the head figure and hang over its lower edge, so they show with the mouth
    // shut as well.
    for (double x : {-12.0, -8.0, -4.0})
        pen.polygon(
               {{head.x + x - 1.4, head.y + 3.4}, {head.x + x + 1.4, head.y + 3.6}, {head.x + x, head.y + 6.4}})
            .fill(white);
    pen.ellipse(head.x - 14, head.y - 0.6, 0.9, 0.8).fill(OUTLINE);
    eye(pen, head.x - 2, head.y - 2.6, 2.5, frame == PAIN ? HURT : ANGRY, yellowDark);
    if (frame == BLOW)
        pen.glowing(orange.alpha(0.7), 3, [&] {
            // The fire falls from the jaw down to head.y + 34, which is y -8 in the blow, just
            // above the ground. It is the last thing painted and covers the legs where it passes
            // them.
            pen.blob({{head.x - 8, head.y + 6},
                      {head.x - 15, head.y + 8},
                      {head.x - 21, head.y + 17},
                      {head.x - 20, head.y + 34},
                      {head.x - 12, head.y + 30},
                      {head.x - 6, head.y + 33},
                      {head.x - 4, head.y + 18}})
                .fill(Paint::down(head.y + 4, head.y + 36, {white, yellow, orange, red.alpha(0.7)}));
        });
}

// The second boss: a golem of the size of a house, with a crown.
void stoneKing(Pen& pen, int frame) {
    // The lean of golem, 0.6 of the table, times the scale below. If either number changes there,
    // the crown no longer follows the head.
    const double lean = SQUEEZES[frame].lean * 0.6 * 1.6;
    // Enlarged about the foot, so it still stands on the ground. The centre of the golem's head
    // moves from y -35 to -56 and its top from -41.6 to -66.6, just inside the crown.
    pen.scaled(0, 0, 1.6, 1.6, [&] { golem(pen, frame); });
    figure(pen, [&] {
        pen.polygon({{lean - 15, -63},
                     {lean - 17, -73},
                     {lean - 10, -68},
                     {lean - 5, -76},
                     {lean, -68},
                     {lean + 7, -73},
                     {lean + 5, -63}})
            .fill(Paint::down(-76, -62, {goldShine, gold, goldDark}));
    });
    for (double x : {-11.0, -5.0, 1.0}) pen.ellipse(lean + x, -65.6, 1.3, 1.3).fill(red);
}

// A riddle on wings: it asks the player to prove to be a person.
void riddle(Pen& pen, int frame) {
    const double up = beat(frame);
    // Hovers 10 + up above the ground. Wings go first, then the book that hides their roots, then
    // the face on the page.
    pen.moved(SQUEEZES[frame].lean, -10 - up, [&] {
        pen.outlined(OUTLINE, 0.7, [&] {
            for (int side : {-1, 1})
                pen.blob({{side * 8.0, -10},
                          {side * 13.0, -16 - up * 6},
                          {side * 20.0, -15 - up * 8},
                          {side * 16.0, -8 - up * 3},
                          {side * 9.0, -5}})
                    .fill(white);
        });
        figure(pen, [&] {
            pen.roundBox(-10, -19, 20, 19, 2.5).fill(violetDark);
            // The page is smaller than the cover, which shows as a border around it.
            pen.roundBox(-8, -17.4, 17, 16, 1).fill(Paint::down(-17, 0, {parchmentLight, parchmentDark}));
        });
        eye(pen, -4, -11, 2.1, mood(frame));
        eye(pen, 2.6, -11, 2.1, mood(frame));
        pen.ellipse(-0.8, -5, 1.7, frame == BLOW ? 2.4 : 1).fill(redDark);
        pen.outlined(OUTLINE, 0.7, [&] {
            // A question mark above the book: the curve ends at y -22.4 and the dot follows at
            // -20.
            pen.curve({{-2.6, -26}, {0, -28.4}, {2.6, -26}, {0, -23.6}, {0, -22.4}}).stroke(gold, 1.9);
            pen.ellipse(0, -20, 1, 1).fill(gold);
        });
    });
}

// A crystal that slowly wakes: six frames.
void crystal(Pen& pen, int frame) {
    // Divided by 5.0 and not 5, since whole numbers would give 0 up to frame 4. The share runs
    // from 0 in the first frame to 1 in the sixth.
    const Colour glow = Colour(0x6a4cc0).mix(Colour(0xff9af0), frame / 5.0);
    figure(pen, [&] {
        pen.blob({{-15, -2}, {-10, -7}, {0, -8}, {10, -7}, {15, -2}, {0, 0}})
            .fill(Paint::down(-8, 0, {stone, stoneDeep}));
    });
    pen.glowing(glow.alpha(0.3 + frame * 0.1), 4, [&] {
        figure(pen, [&] {
            // Position, tip height and slant of each prism. The tall middle one comes last and
            // stands in front of the others.
            for (const auto& [x, top, lean] :
                 {std::tuple{-8.0, -22.0, -4.0}, std::tuple{8.0, -20.0, 4.0}, std::tuple{0.0, -39.0, 0.0}})
                pen.polygon({{x - 4, -6},
                             {x - 5 + lean, top + 7},
                             {x + lean, top},
                             {x + 5 + lean, top + 7},
                             {x + 4, -6}})
                    .fill(Paint::across(x - 5, x + 5, {glow.lighter(0.65), glow, glow.darker(0.35)}));
        });
    });
    pen.line({{-1.6, -33}, {-2.2, -10}}).stroke(white.alpha(0.8), 1);
    // One star more with each frame, from one to six. The count starts at 0 each time, so the
    // chance arguments of earlier stars stay the same.
    for (int i = 0; i <= frame; i++)
        pen.star(-14 + chance(i, 3) * 28, -12 - chance(i, 4) * 27, 1.8, 0.6, 4).fill(white);
}

// A still picture; the unnamed frame is there to match the `draw` pointer in Monster.
void tower(Pen& pen, int) {
    figure(pen, [&] {
        pen.polygon({{-17, 0}, {-14, -44}, {14, -44}, {17, 0}})
            .fill(Paint::across(-16, 16, {stoneLight, stone, stoneDark}));
        for (int i = -2; i <= 2; i++) pen.box(i * 7.6 - 2.9, -53, 5.8, 8).fill(i < 0 ? stoneLight : stone);
        pen.box(-18, -47, 36, 5).fill(Paint::across(-18, 18, {stoneLight, stone, stoneDark}));
    });
    for (int row = 0; row < 7; row++)
        for (int i = 0; i < 4; i++) {
            // Odd rows are shifted by half a stone, 3.5. Their fourth joint would begin at -12 +
            // 21 + 3.5 = 12.5, at the edge of the wall, and the test below drops it.
            const double x = -12 + i * 7 + row % 2 * 3.5, y = -39 + row * 5.6;
            if (x < 12) pen.line({{x, y}, {x + 4, y}}).stroke(stoneDeep.alpha(0.4), 0.8);
        }
    // Door, windows and flag come after the joints and cover those that run beneath them.
    pen.roundBox(-5.6, -17, 11.2, 17, 5).fill(woodDark).stroke(OUTLINE, 1);
    for (double x : {-2.0, 2.0}) pen.line({{x, -15}, {x, -1}}).stroke(woodLight.alpha(0.6), 0.9);
    for (double x : {-8.0, 8.0}) pen.roundBox(x - 1.6, -34, 3.2, 8, 1.6).fill(OUTLINE);
    pen.line({{0, -53}, {0, -69}}).stroke(OUTLINE, 1.8);
    pen.blob({{0.6, -69}, {8, -68}, {15, -66}, {9, -63}, {0.6, -61}}).fill(red).stroke(OUTLINE, 0.8);
}

void gate(Pen& pen, int) {
    figure(pen, [&] {
        // The posts are 12 wide around x -27 and 27, so they leave -21 to 21 free, exactly the
        // width of the door.
        for (int side : {-1, 1})
            pen.box(side * 27.0 - 6, -46, 12, 46)
                .fill(Paint::across(side * 27.0 - 6, side * 27.0 + 6, {stoneLight, stone, stoneDark}));
        pen.polygon({{-36, -44}, {-30, -56}, {30, -56}, {36, -44}})
            .fill(Paint::down(-56, -44, {redLight, red, redDark}));
    });
    pen.box(-21, -43, 42, 43).fill(woodDark).stroke(OUTLINE, 1);
    // Planks are 5.6 wide at a distance of 7, so 1.4 of the dark door shows between them. The iron
    // bands go on afterwards.
    for (int i = 0; i < 6; i++)
        pen.box(-20 + i * 7, -42, 5.6, 42).fill(Paint::across(-20 + i * 7, -14 + i * 7, {woodLight, wood}));
    for (double y : {-33.0, -12.0}) pen.box(-21, y, 42, 3).fill(steelDark).stroke(OUTLINE, 0.6);
    for (int side : {-1, 1}) pen.arc(side * 4.0, -20, 2.4, 0, 360).stroke(gold, 1.2);
}

void treasureBox(Pen& pen, int) {
    figure(pen, [&] {
        pen.roundBox(-13, -11, 26, 11, 1).fill(Paint::down(-11, 0, {woodLight, wood}));
        pen.blob({{-13.4, -11}, {-12, -18}, {0, -20.6}, {12, -18}, {13.4, -11}})
            .fill(Paint::down(-20, -11, {woodEdge, woodLight, wood}));
    });
    // Straps come first, then the seam of the lid, then the lock, which covers the middle of the
    // seam.
    for (double x : {-9.0, 9.0}) pen.line({{x, -18.4}, {x, -1}}).stroke(gold, 2);
    pen.line({{-13, -11}, {13, -11}}).stroke(goldDark, 1.7);
    pen.roundBox(-2.6, -13, 5.2, 5.6, 1).fill(gold).stroke(OUTLINE, 0.8);
    pen.ellipse(0, -10.6, 0.9, 1.1).fill(OUTLINE);
}

void clanStone(Pen& pen, int frame) {
    // The light grows with the frame, 0.4, 0.55, 0.7 and 0.85, and nearly goes out in pain at 0.1.
    const double glow = frame == PAIN ? 0.1 : 0.4 + frame * 0.15;
    figure(pen, [&] {
        pen.polygon({{-15, 0}, {-12, -6}, {12, -6}, {15, 0}}).fill(stoneDark);
        pen.polygon({{-10, -6}, {-11, -34}, {-4, -43}, {6, -41}, {11, -32}, {10, -6}})
            .fill(Paint::line({-10, -40}, {10, -6}, {stoneLight, stone, stoneDark}));
    });
    pen.glowing(gold.alpha(glow), 3, [&] {
        pen.star(0, -27, 6, 2.4, 5).fill(goldShine.mix(stoneDeep, 0.7 - glow));
        for (double y : {-15.0, -11.0}) pen.line({{-5, y}, {5, y}}).stroke(gold.mix(stoneDeep, 0.7 - glow), 1.1);
    });
}

} // namespace

// Values follow the field order of Monster: id, width, height, frames, half shadow, function. Ids
// have gaps after 19, so an entry must be found by its id and not by its position. Several ids
// share a drawing, such as 12 and 93. Six frames go to crystal alone, which reads none of the
// five-row tables.
const std::vector<Monster> MONSTERS = {
    {0, 40, 32, 5, 13, slime},        {1, 56, 34, 5, 12, mushroom}, {2, 66, 32, 5, 15, boar},
    {3, 62, 38, 5, 15, wolf},         {4, 40, 38, 5, 0, bee},       {5, 52, 40, 5, 0, bat},
    {6, 50, 28, 5, 15, crab},         {7, 62, 28, 5, 15, spider},   {8, 68, 46, 5, 9, skeleton},
    {9, 44, 42, 5, 0, ghost},         {10, 70, 38, 5, 10, goblin},  {11, 62, 52, 5, 17, treant},
    {12, 84, 46, 5, 19, golem},       {13, 58, 49, 5, 0, riddle},   {14, 44, 46, 6, 17, crystal},
    {15, 40, 74, 1, 20, tower},       {16, 80, 60, 1, 0, gate},     {17, 36, 25, 1, 15, treasureBox},
    {18, 36, 48, 5, 17, clanStone},   {19, 44, 46, 6, 17, crystal}, {90, 40, 74, 1, 20, tower},
    {91, 40, 74, 1, 20, tower},       {93, 84, 46, 5, 19, golem},   {104, 118, 90, 5, 31, dragon},
    {105, 132, 82, 5, 30, stoneKing},
};

} // namespace duskhold::drawing
