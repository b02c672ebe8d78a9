/*
 * Draws the effects that have a form of their own, among them swords, a meteor, signs, tracks and
 * a bite. The plain functions take pen and Moment and can stand as a Motion directly, whereas
 * floating() and marks() first bind their elements and return one. They expect the origin in the
 * middle of the picture and draw from the back to the front. What is inside pen.outlined gets a
 * common rim; glows and gleams are mostly left outside it. Nothing is kept between frames, so each
 * picture follows from its Moment alone.
 */
#include "common/Letters.h"
#include "effects/Effects.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

void judgement(Pen& pen, Moment now) {
    constexpr int falls = 5; // from this frame on
    const Reach r = reach(pen, 1.5);
    // Runs 0.5, 0.67, 0.84 and is capped at 1 from frame 3 on, so the sword is solid before the
    // rays begin.
    const double gathered = std::min(1.0, 0.5 + now.frame * 0.17);
    halo(pen, {0, 0}, r.x, r.y, LIGHT.ramp.body.alpha(0.3 + 0.4 * gathered));
    if (now.frame >= falls)
        for (double side : {-0.75, -0.4, 0.4, 0.75})
            pen.line(
                   {{side * r.x, -r.y * 0.95}, {side * r.x, r.y * (0.1 + 0.2 * chance(now.frame, int(side * 9)))}})
                .stroke(Paint::down(-r.y, r.y * 0.3, {LIGHT.ramp.light.alpha(0), LIGHT.ramp.heart}), 1.2);
    pen.faded(gathered, [&] {
        // After the quarter turn the blade points down. It starts at -0.95 of the height and is
        // 1.9 long, so it ends at 0.95.
        pen.turned(0, 0, 90,
                   [&] { pen.moved(-r.y * 0.95, 0, [&] { blade(pen, r.y * 1.9, r.x * 0.5, LIGHT.ramp); }); });
    });
    if (now.frame < falls) // a gleam runs down the blade
        pen.star(0, r.y * (now.frame * 0.25 - 0.45), r.x * 0.7, r.x * 0.14, 4, 0).fill(white);
    else
        pen.star(0, r.y * 0.8, 3, 1, 4, now.frame * 30).fill(white);
}

void meteor(Pen& pen, Moment now) {
    const Reach r = reach(pen, 2);
    pen.outlined(FIRE.ramp.rim, 0.7, [&] {
        for (int i = 0; i < 6; i++) { // flames that are blown to the upper left
            // The angles run from 135 to 315, round the upper left half. The flames share the
            // angle 45, so their bright ends point to the lower right and their tails trail
            // behind.
            const double degrees = 135 + i * 36;
            grain(pen, onCircle(degrees, r.least() * 0.62), r.least() * (0.4 + 0.14 * chance(i, now.frame)), 45,
                  FIRE);
        }
        // Only the rock turns. Its seed is fixed, so it is the same stone in each frame, and the
        // glow below stays outside the turn so as not to spin with it.
        pen.turned(0, 0, now.frame * 40, [&] {
            rock(pen, {0, 0}, r.least() * 0.72, 2, {0x4a1a14, 0x8c4a34, 0xd08a58, orangeLight});
        });
    });
    pen.arc(0, 0, r.least() * 0.6, -10, 100).stroke(yellow.alpha(0.9), 1.3);
}

void meteorTail(Pen& pen, Moment now) {
    const Reach r = reach(pen, 1.5);
    const Point head{r.x * 0.5, r.y * 0.6};
    pen.outlined(FIRE.ramp.rim.alpha(0.8), 0.6, [&] {
        const Colour colours[] = {FIRE.ramp.body, FIRE.ramp.light, FIRE.ramp.heart};
        for (int i = 0; i < 3; i++) {
            // The sizes are 1, 0.72 and 0.44, so each brighter flame lies inside the one before.
            // waver moves the left and the right flank in opposite directions: frame 0 has a
            // narrower tail, later frames a wider one.
            const double size = 1 - i * 0.28, waver = (now.frame ? 0.9 : -0.9) * size;
            pen.blob({{head.x + 3 * size, head.y + 3.4 * size},
                      {head.x - 4.6 * size, head.y + 2 * size},
                      {head.x - r.x * 0.7 * size - waver, head.y - r.y * 0.7 * size},
                      {head.x - r.x * 1.4 * size, head.y - r.y * 1.55 * size},
                      {head.x - r.x * 0.3 * size + waver, head.y - r.y * 0.8 * size},
                      {head.x + 4.6 * size, head.y - 3 * size}})
                .fill(Paint::line({-r.x, -r.y}, head, {colours[i].alpha(0.2), colours[i], colours[i]}));
        }
    });
}

void buriedSword(Pen& pen, Moment) {
    const Reach r = reach(pen, 1.5);
    halo(pen, {0, 0}, r.x, r.y, LIGHT.ramp.body.alpha(0.6));
    // The box becomes the clip for the sword and ends 2 pixels above the lower limit.
    pen.box(-r.x, -r.y, 2 * r.x, 2 * r.y - 2);
    pen.clipped([&] {
        // Points upwards: the tip comes to 0.98 above the middle, while the pommel would lie 1.55
        // below it and is cut away by the clip.
        pen.turned(0, 0, -90,
                   [&] { pen.moved(-r.y * 1.55, 0, [&] { blade(pen, r.y * 2.53, r.x * 0.8, LIGHT.ramp); }); });
    });
    pen.outlined(EARTH.ramp.rim, 0.6, [&] {
        // The stones hide the cut edge, so they come last. Their sizes are 1.8, 2.2, 2.6, 2.2 and
        // 1.8, the largest in the middle.
        for (int i = 0; i < 5; i++) rock(pen, {(i - 2) * r.x * 0.33, r.y - 3.6}, 2.6 - std::abs(i - 2) * 0.4, i);
    });
}

// The client shows one of the frames at random, so that it crackles.
void sparks(Pen& pen, Moment now) {
    const Reach r = reach(pen, 2.4);
    const auto& [rim, body, light, heart] = LIGHTNING.ramp;
    halo(pen, {0, 0}, r.x + 1.5, r.y + 1.5, rim.mix(light, 0.4).alpha(0.7));
    pen.outlined(rim, 0.6, [&] {
        // Tilts the main bolt by -0.6, 0 and 0.6 of the height in frames 0 to 2. A further frame
        // would put its ends at 1.2, beyond the reach.
        const double way = (now.frame - 1) * r.y * 0.6;
        lightning(pen, {-r.x, way}, {r.x, -way}, 1.3, now.frame, LIGHTNING.ramp);
        // The branch starts on the straight line between the ends of the main bolt, a quarter of
        // the way along, and has a seed of its own.
        lightning(pen, {-r.x * 0.5, way * 0.5}, {r.x * 0.4, r.y * (now.frame == 1 ? -0.8 : 0.8)}, 0.9,
                  now.frame + 5, LIGHTNING.ramp);
    });
}

void levelUp(Pen& pen, Moment) {
    pen.outlined(0x5a2a08, 1.3, [&] {
        pen.embossed(0.6, 0.4, [&] {
            // The place and size of the word are fixed numbers, not taken from the pen, so another
            // picture size needs new ones.
            word(pen, "LEVEL UP", -26, -4.6, 0.65, Paint::down(-5, 5, {goldShine, yellow, orange}), 2.2);
        });
    });
}

void aim(Pen& pen, Moment now) {
    const Reach r = reach(pen, 2);
    // The corners close in from the full reach at age 0 to half of it at age 1.
    const double size = 1 - 0.5 * now.age();
    pen.outlined(redDark, 0.8, [&] {
        for (int corner = 0; corner < 4; corner++) {
            // The remainder picks left or right, the quotient top or bottom: corner 2 is the lower
            // left.
            const double x = (corner % 2 ? 1 : -1) * r.x * size, y = (corner / 2 ? 1 : -1) * r.y * size;
            pen.line({{x * 0.5, y}, {x, y}, {x, y * 0.5}}).stroke(redLight, 2);
        }
        pen.ellipse(0, 0, 1.6 + now.age(), 1.6 + now.age()).fill(yellow);
    });
}

void pointer(Pen& pen, Moment now) {
    const Reach r = reach(pen, 1.6);
    // Frames 0 to 3 sink by 0, 1, 2 and 1 steps, so that a strip of four loops without a jump.
    const double sink = (now.frame < 2 ? now.frame : 4 - now.frame) * r.y * 0.2;
    pen.outlined(redDark, 0.8, [&] {
        for (int i = 0; i < 2; i++) {
            const double top = -r.y + sink + i * r.y * 0.7, wide = r.x * (0.8 - 0.3 * i);
            // The colours change places with each frame, which makes the light run along the two
            // arrows.
            pen.polygon({{-wide, top}, {0, top + r.y * 0.5}, {wide, top}, {0, top + r.y * 0.95}})
                .fill(i == now.frame % 2 ? yellow : redLight);
        }
    });
}

void refusal(Pen& pen, Moment now) {
    // Shrinks by a tenth of the reach with each frame; the 1 makes room for the thick stroke. A
    // reach of 16 gives 15, 13.4 and 11.8. The size must stay positive, so the strip has to be
    // short.
    const double size = reach(pen, 2.2).least() * (1 - 0.1 * now.frame) - 1;
    const Point end = onCircle(45, size);
    pen.outlined(white, 0.9, [&] {
        pen.ellipse(0, 0, size, size).stroke(red.mix(redLight, now.age()), 2.8);
        pen.line({{-end.x, -end.y}, end}).stroke(red.mix(redLight, now.age()), 2.8);
    });
}

void bite(Pen& pen, Moment now) {
    const Reach r = reach(pen, 1.4);
    // Wide open, snapped shut, then slightly apart for the remaining frames.
    const double open = now.frame == 0 ? 1 : now.frame == 1 ? 0.25 : 0.4;
    pen.outlined(LIFE.ramp.rim, 0.8, [&] {
        for (int jaw : {-1, 1})
            for (int i = -2; i <= 2; i++) {
                // The square draws the outer roots towards the middle and bends the jaw.
                const double x = i * r.x * 0.38, root = jaw * r.y * (0.42 + 0.5 * open - 0.06 * i * i),
                             length = r.y * (i % 2 ? 0.62 : 0.36);
                pen.polygon({{x - r.x * 0.2, root}, {x, root - jaw * length}, {x + r.x * 0.2, root}}).fill(white);
            }
        // Drops appear only after the jaws have closed and fall by 0.3 of the height with each
        // frame.
        if (now.frame)
            for (int i = 0; i < 4; i++)
                grain(pen, {(i - 1.5) * r.x * 0.5, r.y * (0.3 * chance(i, now.frame) + 0.3 * now.frame - 0.3)},
                      1.7, 0, LIFE);
    });
}

void slumber(Pen& pen, Moment now) {
    pen.outlined(MANA.ramp.rim, 0.8, [&] {
        for (int i = 0; i < 3; i++) {
            // Later letters are larger and stand further to the upper right, and the whole row
            // drifts that way. The numbers are pixels and do not follow the picture size.
            const double size = 1.3 + i * 0.6, x = -6.5 + i * 5 + now.frame * 0.8, y = 4.4 - i * 3.2 - now.frame;
            pen.line({{x - size, y - size}, {x + size, y - size}, {x - size, y + size}, {x + size, y + size}})
                .stroke(white, 1.3);
        }
    });
}

// Two hoofs that went upwards; the first frame is all that is left of them.
void footprints(Pen& pen, Moment now) {
    const double clear = now.frame ? 0.75 : 0.4;
    for (int side : {-1, 1}) {
        const double x = side * 3.4, y = side * 2.6;
        // Lies 0.6 lower than the dark print, so that a bright edge shows beneath it.
        pen.ellipse(x, y + 0.6, 2.4, 3).fill(snowLight.alpha(clear * 0.8));
        pen.ellipse(x, y, 2.3, 2.8).fill(Colour(0x46587a).alpha(clear));
        pen.line({{x, y - 2.4}, {x, y + 0.4}}).stroke(snowLight.alpha(clear), 0.8);
    }
}

// Of something that rides upwards: two wheels, with the marks of their treads.
void tyreTrack(Pen& pen, Moment) {
    constexpr double length = 7, width = 1.7;
    for (double x : {-3.6, 3.6}) {
        pen.box(x - width, -length, 2 * width, 2 * length).fill(Colour(0x3a2a1c).alpha(0.35));
        // Gives six treads from -6 to 6; the lowest one ends at 7, level with the box.
        for (double y = -length + 1; y < length; y += 2.4)
            pen.line({{x - width, y + 1}, {x, y}, {x + width, y + 1}}).stroke(Colour(0x2a1c12).alpha(0.7), 0.9);
    }
}

void cannonball(Pen& pen, Moment now) {
    const double size = reach(pen, 2).least();
    halo(pen, {0, 0}, size + 1.5, size + 1.5, orange.alpha(0.6));
    pen.outlined(ink, 0.8, [&] {
        pen.ellipse(0, 0, size * 0.85, size * 0.85)
            .fill(Paint::round({-size * 0.3, -size * 0.3}, size * 1.4, {stoneLight, stoneDark, stoneDeep, ink}));
    });
    // The spark starts at the upper right and goes once round clockwise, so the ball seems to
    // roll, while its shading stays put as the light does.
    const Point fuse = onCircle(now.turn() * 360 - 45, size * 0.8);
    pen.star(fuse.x, fuse.y, size * 0.5, size * 0.2, 6, now.frame * 20).fill(yellow);
    pen.ellipse(fuse.x, fuse.y, size * 0.16, size * 0.16).fill(white);
}

void soundWave(Pen& pen, Moment) {
    const Reach r = reach(pen, 1.2);
    // The rear wave is drawn first. It is thinner and covers 54 degrees to each side instead of
    // 66.
    for (int i : {1, 0})
        pen.moved(-r.y * (0.45 + i * 0.42), 0, [&] {
            pen.outlined(SHADOW.ramp.rim, 0.6, [&] {
                crescent(pen, r.y * (1.0 - 0.12 * i), -66 + i * 12, 66 - i * 12, r.x * (0.7 - 0.25 * i),
                         SHADOW.ramp);
            });
        });
}

Motion floating(Element element) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 2);
        const auto& [rim, body, light, heart] = element.ramp;
        // Bobs by 1.2 pixels, one full swing in each turn.
        const double tall = r.y * 0.66, wide = r.x * 0.36, lift = std::sin(now.turn() * 6.283) * 1.2,
                     edge = wide * (now.turn() * 2 - 1) * 0.9; // the edge between two faces wanders: it turns
        halo(pen, {0, 0}, r.x, r.y, body.alpha(0.65));
        auto orbit = [&](bool isBehind) {
            for (int i = 0; i < 3; i++) {
                // In one turn each grain covers a third of the orbit and ends where the next one
                // began, so the strip closes although no grain goes all the way round.
                const double degrees = (now.turn() + i) * 120;
                const Point at = onCircle(degrees, r.x * 0.82, r.y * 0.26);
                // Called twice, before and after the crystal: the upper half of the orbit counts
                // as behind it, the rest as in front.
                if ((at.y < 0) == isBehind) grain(pen, at, r.least() * 0.22, degrees, element);
            }
        };
        pen.outlined(rim, 0.8, [&] {
            orbit(true);
            pen.moved(0, lift, [&] {
                // The two faces share the edge, which wanders from -0.9 to 0.9 of the half width
                // and then starts again at the left as the next edge.
                pen.polygon({{0, -tall}, {-wide, 0}, {0, tall}, {edge, 0}})
                    .fill(Paint::down(-tall, tall, {heart, light, body}));
                pen.polygon({{0, -tall}, {wide, 0}, {0, tall}, {edge, 0}})
                    .fill(Paint::down(-tall, tall, {light, body, rim}));
            });
            orbit(false);
        });
        pen.star(-wide * 0.3, lift - tall * 0.4, 3, 0.8, 4, 0).fill(white.alpha(0.9));
    };
}

Motion marks(std::vector<Element> elements) {
    return [=](Pen& pen, Moment now) {
        // The frames are shared out evenly, so their number must be a multiple of the number of
        // elements, and the list must not be empty. With 18 frames and 6 elements each gets 3, and
        // frame 7 shows the third element at age 1/3. Too few frames would divide by zero,
        // left-over ones would index past the end.
        const int each = now.frames / static_cast<int>(elements.size());
        const double age = static_cast<double>(now.frame % each) / each;
        const Element& element = elements[now.frame / each];
        const double size = reach(pen, 1.2).least();
        halo(pen, {0, 0}, size + 0.8, size + 0.8, element.ramp.body.alpha(0.5));
        pen.outlined(element.ramp.rim, 0.6, [&] {
            // Rises by up to a pixel, shrinks and turns as it ages, then the next element starts
            // afresh.
            grain(pen, {0, -age}, size * (0.8 - 0.4 * age), -90 + age * 60, element);
        });
    };
}

} // namespace duskhold::drawing
