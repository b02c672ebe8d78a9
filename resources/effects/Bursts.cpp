/*
 * Draws blows, bursts and the small particles that go with them. Each factory copies its arguments
 * into a lambda, which measures the free space of the pen, turns the frame number into an age or a
 * turn and paints from back to front, often a halo first and then the shapes and grains of the
 * element. The lambdas keep nothing between frames, so all movement follows from the Moment they
 * are given. The irregular placing comes from chance, which gets loop indices here and not the
 * frame, so that a shape can keep its layout while it moves.
 */
#include "effects/Effects.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

// Splits the elements between the two pictures of burst: these four grains billow, the others,
// such as SHARD, SPARK or LEAF, throw rays. A grain added to the enum gets rays unless it is
// listed here.
bool isCloudy(const Element& element) {
    return element.grain == Grain::FLAME || element.grain == Grain::BUBBLE || element.grain == Grain::STONE ||
           element.grain == Grain::PUFF;
}

// Billows around a hot middle; they drift outwards, darken and leave the middle open.
void cloud(Pen& pen, const Reach& r, double age, const Element& element) {
    const auto& [rim, body, light, heart] = element.ramp;
    const Colour bright = heart.mix(light.mix(body, age), 0.2 + 0.8 * age),
                 middle = light.mix(body, 0.3 + 0.7 * age), dark = body.mix(rim, age);
    // Layer 0 is the outer ring. Layer 1 is smaller, lies nearer the middle and is painted over
    // it, turned by 20 degrees so that its billows fall into the gaps of the 40 degree steps.
    for (int layer = 0; layer < 2; layer++)
        for (int i = 0; i < 9; i++) {
            // The distance grows while the size shrinks, and that opens the middle. Before the
            // random factors, the outer ring goes from size 0.3075 at distance 0.371 (age 0.15) to
            // size 0.2025 at distance 0.609 (age 0.85).
            const double size = (0.33 - 0.15 * age - layer * 0.07) * (0.7 + 0.5 * chance(i, 3, layer)),
                         way = (0.32 + 0.34 * age - layer * 0.17) * (0.9 + 0.2 * chance(i, 8, layer));
            const Point at = onCircle(i * 40 + layer * 20 + 16 * chance(i, 1, layer), way * r.x, way * r.y);
            // The radius is measured along x alone, so the circle is squeezed about its own centre
            // to match the proportions of the frame.
            pen.scaled(at.x, at.y, 1, r.y / r.x, [&] {
                const double radius = size * r.x;
                pen.ellipse(at.x, at.y, radius, radius)
                    .fill(Paint::round({at.x - radius * 0.35, at.y - radius * 0.4}, radius * 1.5,
                                       {layer ? bright : middle, middle, dark}));
            });
        }
    // The flash lies over the billows and shrinks with the square of the remaining time: 0.45 of
    // the reach at age 0.15, but only 0.1 just before it goes out at 0.6.
    if (age < 0.6) {
        const double size = 0.62 * (1 - age) * (1 - age);
        pen.star(0, 0, size * r.x, size * r.x * 0.78, 9, 12)
            .fill(Paint::round({0, 0}, size * r.x, {heart, heart, light}));
    }
}

// Long and short rays whose inner ends follow the outer ones.
void rays(Pen& pen, const Reach& r, double age, const Element& element) {
    // Tied to the step of 30 degrees below: twelve rays close the circle, so change both together.
    constexpr int count = 12;
    const auto& [rim, body, light, heart] = element.ramp;
    for (int i = 0; i < count; i++) {
        // Even rays are long, odd ones short. The outer end stops growing at age 0.28 while the
        // inner one keeps moving: a long ray spans 0.12 to 0.85 at age 0.15 and 0.67 to 0.98 at
        // age 0.85. The ends would only meet at an age of 1.25.
        const double degrees = i * 30 + 12 * chance(i, 2), length = i % 2 ? 0.66 : 0.98,
                     inner = 0.8 * age * length, outer = length * std::min(1.0, 0.72 + age),
                     wide = (element.grain == Grain::SHARD ? 19 : 13) * (1 - 0.5 * age);
        const Point from = onCircle(degrees, inner * r.x, inner * r.y),
                    to = onCircle(degrees, outer * r.x, outer * r.y);
        if (element.grain == Grain::SPARK) {
            // Only the six long rays become bolts. The short ones are left out, and the index
            // serves as seed so that the bolts can differ.
            if (i % 2 == 0) lightning(pen, from, to, r.least() * 0.13 * (1.2 - 0.6 * age), i, element.ramp);
            continue;
        }
        // The widest point of a ray. Shards bulge just past half way, the others near the inner
        // end, which leaves them a long point.
        const double middle = std::lerp(inner, outer, element.grain == Grain::SHARD ? 0.55 : 0.3);
        const Point side = onCircle(degrees + wide, middle * r.x, middle * r.y),
                    other = onCircle(degrees - wide, middle * r.x, middle * r.y);
        // Both halves share the line between the two ends. The second gets the brighter colours,
        // so the ray looks folded along that line.
        pen.polygon({from, side, to}).fill(Paint::round({0, 0}, r.x, {heart, light, body}));
        pen.polygon({from, other, to}).fill(Paint::round({0, 0}, r.x, {heart, heart, light}));
    }
    if (age < 0.65) {
        const double size = 0.4 * (1 - age);
        pen.star(0, 0, size * r.x * 1.2, size * r.x * 0.8, 8, 10).fill(heart);
    }
}

} // namespace

// Picks cloud or rays by the grain and adds what both have in common: the halo, the fading, the
// outline and the loose grains.
Motion burst(Element element) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen);
        // Squeezes the age into 0.15 to 0.85, so the first frame is already open and the last
        // still shows something. A single frame gets 0.5.
        const double age = 0.15 + 0.7 * now.age();
        halo(pen, {0, 0}, r.x, r.y, element.ramp.body.alpha(0.75 * (1 - 0.7 * age)));
        pen.faded(1 - 0.45 * age * age, [&] {
            pen.outlined(element.ramp.rim.alpha(0.9), 0.6, [&] {
                // A wider rim than the one for the halo, which leaves room for the outline around
                // the shapes.
                const Reach inside = reach(pen, 2);
                (isCloudy(element) ? cloud : rays)(pen, inside, age, element);
                // Leaves only this inner lambda, so the cloud or the rays are kept and just the
                // grains are dropped where the frame is small.
                if (r.least() < 12) return;
                for (int i = 0; i < 6; i++) {
                    const double degrees = i * 60 + 30 + 24 * chance(i, 4), way = 0.5 + 0.32 * age;
                    grain(pen, onCircle(degrees, way * r.x, way * r.y), r.least() * (0.17 - 0.08 * age), degrees,
                          element);
                }
            });
        });
    };
}

Motion wave(Element element) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 2.5);
        const double age = now.age();
        const auto& [rim, body, light, heart] = element.ramp;
        halo(pen, {0, 0}, r.x + 2, r.y + 2, body.alpha(0.7 * (1 - age * 0.8)));
        for (int i = 0; i < 2; i++) {
            // The second ring trails the first by 0.3: they start at 0.45 and 0.15 of the reach
            // and end at 1 and 0.7.
            const double size = std::min(1.0, 0.45 + 0.55 * age - i * 0.3),
                         thick = (2.4 - i * 0.8) * (1 - 0.5 * age);
            if (size <= 0) continue;
            // Three strokes on one path, from the widest to the narrowest, so each leaves the one
            // before it visible as an edge. The first ring starts with widths of 4, 2.8 and 1.2.
            pen.ellipse(0, 0, size * r.x, size * r.y)
                .stroke(rim.alpha(0.7), thick + 1.6)
                .stroke(body, thick + 0.4)
                .stroke(heart, thick * 0.5);
        }
        pen.outlined(rim.alpha(0.8), 0.5, [&] {
            for (int i = 0; i < 4; i++) {
                const double degrees = i * 90 + 50 * age, way = 0.1 + 0.6 * age;
                grain(pen, onCircle(degrees, way * r.x, way * r.y), r.least() * (0.42 - 0.22 * age), degrees,
                      element);
            }
        });
    };
}

Motion splash(double height) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 2);
        // The water stands on a ring below the middle, which leaves the greater part of the height
        // to the jets. The y axis points down, so ground minus something is higher up.
        const double age = now.age(), ground = r.y * 0.56, wide = r.x * (0.5 + 0.34 * age);
        const auto& [rim, body, light, heart] = WATER.ramp;
        pen.ellipse(0, ground, wide, r.y * (0.22 + 0.16 * age))
            .stroke(rim.alpha(0.7), 2.4 - age)
            .fill(body.alpha(0.35 * (1 - age)))
            .stroke(heart.alpha(1 - 0.4 * age), 1.2);
        pen.outlined(rim.alpha(0.8), 0.6, [&] {
            constexpr int jets = 9;
            for (int i = 0; i < jets; i++) {
                // The side runs from -1 to 1, and the jets get lower towards both ends, down to
                // 0.45 of the middle one. The rise starts at 0.55, peaks at 0.82 at age 0.6 and
                // falls back to 0.7; odd jets reach only 0.7 of that.
                const double side = i * 2.0 / (jets - 1) - 1, tall = (1 - 0.55 * side * side) * height * r.y,
                             rise = tall * (0.55 + 0.9 * age - 0.75 * age * age) * (i % 2 ? 0.7 : 1);
                // The foot stays nearer the middle than the top, so the jets lean outwards, and
                // more so as they age.
                const double foot = side * wide * 0.8, top = side * wide * (0.95 + 0.1 * age);
                // The jets thin out and are gone at the end, when only the drops above them
                // remain.
                if (age < 0.9)
                    pen.polygon({{foot - 2.2 * (1 - age) - 0.4, ground},
                                 {top, ground - rise},
                                 {foot + 2.2 * (1 - age) + 0.4, ground}})
                        .fill(Paint::down(ground - rise, ground, {heart, light, body}));
                pen.ellipse(top, ground - rise - 1.2 * age, 1.2, 1.4).fill(heart);
            }
        });
    };
}

Motion slashes(Element element, int blades, double degrees, double spread) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 1.5);
        // The arc belongs to a circle larger than the frame, so that a cut looks nearly straight.
        // With 35 degrees to each side it reaches 1.7 * sin(35) = 0.975 of the smaller reach.
        const double radius = r.least() * 1.7, half = 35, age = now.age();
        halo(pen, {0, 0}, r.x, r.y, element.ramp.body.alpha(0.4 * (1 - age)));
        for (int blade = 0; blade < blades; blade++) {
            // Its head runs ahead, its tail follows. Each blade comes a little after the one before it.
            const double own = std::max(0.0, age - 0.12 * blade), head = std::min(1.0, 0.8 + own),
                         tail = std::max(0.0, own * 0.8 - 0.35);
            // The nesting matters: the arc is first brought to the middle, then mirrored for every
            // second blade, which therefore cuts the other way, and only then turned into its
            // direction.
            pen.turned(0, 0, degrees + blade * spread, [&] {
                pen.scaled(0, 0, blade % 2 ? -1 : 1, 1, [&] {
                    // Lowers the centre of the circle by a little less than its radius, so the top
                    // of the arc passes just above the middle of the frame.
                    pen.moved(0, radius * 0.89, [&] {
                        // Head and tail are shares of the 70 degrees around -90, which is straight
                        // up. The first blade covers -125 to -69 at age 0 and -93.5 to -55 at age
                        // 1.
                        const double from = -90 - half + 2 * half * tail, to = -90 - half + 2 * half * head;
                        pen.outlined(element.ramp.rim.alpha(0.9), 0.7, [&] {
                            crescent(pen, radius, from, to, r.least() * (0.34 - 0.2 * own), element.ramp);
                        });
                    });
                });
            });
        }
        for (int i = 0; i < 4; i++) {
            const double way = degrees + i * 90 + 45, far = 0.3 + 0.4 * age;
            grain(pen, onCircle(way, r.x * far, r.y * far), r.least() * (0.2 - 0.08 * age), way, element);
        }
    };
}

Motion sweep(Element element, double degrees) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 1.6);
        // The head is at its goal by age 0.5, the tail only sets off at 0.4. The trail is 100
        // degrees long at first, 184 at its longest and 129 at the end.
        const double age = now.age(), radius = r.least(), from = degrees - 85 + 110 * std::max(0.0, age - 0.4),
                     to = degrees + 15 + 95 * std::min(1.0, age * 2), thick = radius * (0.5 - 0.26 * age);
        halo(pen, onCircle((from + to) / 2, radius * 0.5), radius * 0.5, radius * 0.5,
             element.ramp.body.alpha(0.5 * (1 - age)));
        pen.outlined(element.ramp.rim.alpha(0.9), 0.7, [&] {
            crescent(pen, radius, from, to, thick, element.ramp);
            // A thinner echo further in, left out of the first frame, where the blow has only
            // begun.
            if (age > 0) crescent(pen, radius * 0.62, from + 20, to - 10, thick * 0.35, element.ramp);
        });
        const Point tip = onCircle(to - 8, radius * 0.86);
        grain(pen, tip, radius * (0.34 - 0.14 * age), now.frame * 30, element);
    };
}

Motion claws(Element element) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 1.8);
        // The head starts in the middle and is at the right edge from age 0.56 on. The tail waits
        // at the left edge until 0.375 and ends in the middle, so the head stays ahead and the
        // width of the halo positive.
        const double age = now.age(), head = -r.x + 2 * r.x * std::min(1.0, 0.5 + 0.9 * age),
                     tail = -r.x + 2 * r.x * std::max(0.0, age * 0.8 - 0.3);
        halo(pen, {(head + tail) / 2, 0}, (head - tail) / 2, r.y, element.ramp.body.alpha(0.4 * (1 - 0.6 * age)));
        pen.outlined(element.ramp.rim.alpha(0.9), 0.7, [&] {
            for (int i : {-1, 0, 1}) {
                // The outer two scratches stop a little short of the middle one, and the sag makes
                // all three run down to the right.
                const double y = i * r.y * 0.58, end = head - std::abs(i) * r.x * 0.16,
                             thick = r.y * (0.3 - 0.16 * age), sag = r.y * 0.3;
                const double middle = std::lerp(tail, end, 0.62);
                pen.blob({{tail, y - sag},
                          {middle, y + sag * 0.3 - thick},
                          {end, y + sag},
                          {middle, y + sag * 0.3 + thick * 0.3}})
                    .fill(Paint::across(tail, end, {element.ramp.body, element.ramp.light, element.ramp.heart}));
            }
            for (int i = 0; i < 4; i++)
                grain(pen,
                      {std::lerp(tail, head, 0.3 + 0.2 * i), (i % 2 ? 0.75 : -0.75) * r.y * (0.7 + 0.3 * age)},
                      r.y * (0.28 - 0.08 * age), i * 50, element);
        });
    };
}

Motion glitter(Element element) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 1.5);
        // Glitter follows turn and not age, so after the last frame the first one fits on again.
        halo(pen, {0, 0}, r.x, r.y, element.ramp.body.alpha(0.3 + 0.15 * std::cos(now.turn() * 6.283)));
        pen.outlined(element.ramp.rim.alpha(0.7), 0.5, [&] {
            constexpr int count = 7;
            for (int i = 0; i < count; i++) {
                // The absolute sine repeats after half a period, so one turn closes the loop. The
                // offset of 0.29 lets the glints flare up one after another.
                const double bright = std::abs(std::sin((now.turn() + i * 0.29) * 3.1416)),
                             way = 0.2 + 0.6 * chance(i, 4);
                grain(pen, onCircle(i * 360.0 / count + 40 * chance(i, 9), way * r.x, way * r.y),
                      r.least() * 0.3 * bright + 0.5, 0, element);
            }
        });
    };
}

Motion puffs(Element element, int count) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 1.5);
        // Many puffs are made smaller, to 0.42 of the reach at first instead of 0.5, as they share
        // the same space.
        const double age = now.age(), size = count > 8 ? 0.42 - 0.14 * age : 0.5 - 0.2 * age;
        pen.faded(1 - 0.6 * age, [&] {
            pen.outlined(element.ramp.rim.alpha(0.45), 0.5, [&] {
                for (int i = 0; i < count; i++) {
                    const Point at = onCircle(i * 360.0 / count + 50 * chance(i, 2), 1);
                    // The factor 1 - size keeps big puffs away from the edge. In a large group
                    // every third one goes only half as far, to fill the middle.
                    const double way = (1 - size) * (0.45 + 0.5 * age) * (count > 8 && i % 3 == 0 ? 0.5 : 1);
                    puff(pen, {at.x * way * r.x, at.y * way * r.y - 0.06 * r.y * age},
                         size * r.least() * (0.75 + 0.3 * chance(i, 5)), element.ramp);
                }
            });
        });
    };
}

Motion orb(Element element, double fading) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 0.3);
        // A fading of 0.4 leaves 0.6 of the size in the last frame. Below a size of 6 the ring of
        // pieces is dropped, and the core takes more of the room instead.
        const double size = r.least() * (1 - fading * now.age()), core = size * (size < 6 ? 0.68 : 0.56);
        const auto& [rim, body, light, heart] = element.ramp;
        halo(pen, {0, 0}, size, size, body.alpha(0.9));
        if (size >= 6)
            pen.outlined(rim.alpha(0.85), 0.5, [&] {
                const bool isSwirl = element.grain == Grain::BUBBLE || element.grain == Grain::GLINT;
                const int count = isSwirl ? 3 : size < 9 ? 4 : 6;
                for (int i = 0; i < count; i++) {
                    // One turn moves each piece just to the place of the next, 60 degrees with six
                    // pieces, so the ring runs on smoothly when the strip repeats.
                    const double degrees = (i + now.turn()) * 360 / count;
                    if (isSwirl)
                        crescent(pen, size * 0.88, degrees, degrees + 100, size * 0.26, element.ramp);
                    else
                        grain(pen, onCircle(degrees, size * 0.56), size * 1.7 / (count + 1),
                              element.grain == Grain::FLAME ? degrees + 140 : degrees, element);
                }
            });
        pen.ellipse(0, 0, core, core).fill(rim);
        // Smaller than the disc below it, which stays visible as a dark edge. The light sits to
        // the upper left.
        pen.ellipse(0, 0, core * 0.86, core * 0.86)
            .fill(Paint::round({-core * 0.2, -core * 0.25}, core, {heart, light, body}));
    };
}

Motion pieces(Element element) {
    return [=](Pen& pen, Moment now) {
        const double size = reach(pen, 1).least() * (0.95 - 0.4 * now.age());
        pen.outlined(element.ramp.rim, 0.5, [&] {
            grain(pen, {0, 0}, size * 0.9, now.frame * 77 + 200, element);
        });
    };
}

Motion twinkle(Element element) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 0.4);
        const double size = 1 - 0.65 * now.age();
        halo(pen, {0, 0}, r.x * size, r.y * size, element.ramp.body.alpha(0.8));
        // The star is turned inside the squeezing, so its points follow the proportions of the
        // frame at every angle.
        pen.scaled(0, 0, 1, r.y / r.x, [&] {
            pen.star(0, 0, r.x * size, r.x * size * 0.22, 4, now.frame * 30)
                .fill(
                    Paint::round({0, 0}, r.x * size, {element.ramp.heart, element.ramp.light, element.ramp.body}));
        });
    };
}

} // namespace duskhold::drawing
