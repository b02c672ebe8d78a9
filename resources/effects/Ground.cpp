/*
 * Draws effects that lie on the ground or rise out of it, each as a lambda that paints one frame
 * from the Moment it gets. Flat ones spread around the middle of the frame, while standing ones
 * set their foot near the lower edge and build upwards, towards smaller y. Growth follows the age,
 * or the bare frame number where a thing should be up after a few frames; circling and climbing
 * parts follow the turn. Where chance also gets the frame a shape flickers, and where it does not
 * the shape is meant to keep its form. The order of painting decides what hides what, as with the
 * stones over the roots of stems.
 */
#include "effects/Effects.h"

#include <cmath>
#include <numbers>

namespace duskhold::drawing {

using namespace palette;

Motion footRing(Element element) {
    return [=](Pen& pen, Moment now) {
        Reach r = reach(pen, 2.2);
        // Flattens the ring so that it seems to lie on the ground even in a square frame.
        r.y = std::min(r.y, r.x * 0.55);
        const auto& [rim, body, light, heart] = element.ramp;
        // Reaches 2 beyond the ring, into the rim of 2.2 that was kept free for it.
        halo(pen, {0, 0}, r.x + 2, r.y + 2, body.alpha(0.6));
        pen.ellipse(0, 0, r.x, r.y).stroke(rim.alpha(0.75), 2.4).stroke(body, 1.5).stroke(light, 0.7);
        pen.ellipse(0, 0, r.x * 0.66, r.y * 0.62).stroke(light.alpha(0.8), 0.7);
        pen.outlined(rim, 0.5, [&] {
            for (int i = 0; i < 3; i++) {
                // The strip covers a third of a circle, which is the distance between two marks.
                // With four frames the first mark stands at 0, 30, 60 and 90 degrees, and the
                // repeat at 0 looks like the next step to 120.
                const double degrees = now.turn() * 120 + i * 120;
                // Adding 90 degrees points the grain along the ring and not outwards. The size is
                // capped so that large frames keep fine marks.
                grain(pen, onCircle(degrees, r.x * 0.86, r.y * 0.84), std::min(3.6, r.y * 0.46), degrees + 90,
                      element);
            }
        });
    };
}

Motion blessing(Element element) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 2);
        // The ring is at its full width from an age of about 0.79; until then the lights move
        // outwards with it.
        const double age = now.age(), ground = r.y * 0.5, wide = r.x * std::min(1.0, 0.45 + 0.7 * age);
        const auto& [rim, body, light, heart] = element.ramp;
        halo(pen, {0, ground}, r.x, r.y * 0.5, body.alpha(0.7 * (1 - 0.6 * age)));
        // The height follows the width, so the ring keeps its proportions while it widens.
        pen.ellipse(0, ground, wide, r.y * 0.46 * wide / r.x)
            .stroke(rim.alpha(0.7), 2.6 - age)
            .stroke(light, 1.6 - 0.6 * age)
            .stroke(heart, 0.7);
        for (int i = 0; i < 7; i++) {
            const double side = i / 3.0 - 1, foot = ground - std::abs(side) * 2, rise = 0.5 + 0.9 * chance(i, 3);
            // The lower end rises with age while the light gets shorter, and the upper end stops
            // at the edge of the frame. With a rise of 1 the middle light ends up between -0.6 and
            // -1 of the reach, cut from -1.1.
            const double low = foot - r.y * 1.1 * age * rise,
                         high = std::max(-r.y, low - r.y * rise * (1 - 0.5 * age));
            // Drops lights that are too short to see, and also those whose lower end has passed
            // the upper edge, where the difference is negative.
            if (low - high < 3) continue;
            const double x = side * wide * 0.85, y = std::lerp(low, high, 0.3);
            // A slim kite, widest at 0.3 of the way up.
            pen.polygon({{x, low}, {x + 1.5, y}, {x, high}, {x - 1.5, y}})
                .stroke(rim.alpha(0.6), 0.8)
                .fill(Paint::down(high, low, {heart, heart, body}));
        }
    };
}

Motion pillar(Element element) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 1.2);
        // The foot leaves room for the ellipse around it: 0.86 + 0.13 stays just inside the reach.
        const double age = now.age(), ground = r.y * 0.86, wide = r.x * (1 - 0.35 * age);
        const auto& [rim, body, light, heart] = element.ramp;
        pen.ellipse(0, ground, r.x, r.y * 0.13)
            .fill(body.alpha(0.5))
            .stroke(rim.alpha(0.6), 1.6)
            .stroke(light, 0.9);
        constexpr int strips = 7;
        for (int i = 0; i < strips; i++) {
            // Outer strips are lower and fainter than the middle one. The full height of 1.84 ends
            // at 0.86 - 1.84 = -0.98, just below the upper edge. The frame goes into chance here,
            // so the tops flicker.
            const double side = 2.0 * i / (strips - 1) - 1,
                         tall = (1 - 0.5 * side * side) * (1 - 0.4 * chance(i, now.frame)),
                         top = ground - 1.84 * r.y * tall, clear = (0.9 - 0.35 * age) * (1 - 0.4 * std::abs(side)),
                         thick = wide * 0.3 * (1 - 0.3 * age);
            const Colour middle = std::abs(side) < 0.5 ? heart : light;
            // Together with the half width of a strip, 0.3 of the curtain at age 0, the outermost
            // strips end exactly at its edge.
            const double x = side * wide * 0.7;
            pen.polygon({{x - thick, ground}, {x - thick * 0.2, top}, {x + thick * 0.2, top}, {x + thick, ground}})
                .fill(Paint::down(top, ground, {body.alpha(0), body.alpha(clear), middle.alpha(clear)}));
        }
        pen.outlined(rim.alpha(0.8), 0.5, [&] {
            for (int i = 0; i < 5; i++) {
                // The remainder sends a light that has reached the top back to the bottom. As one
                // turn adds a whole 1, the climb closes with the strip.
                const double rise = std::fmod(chance(i, 1) + now.turn(), 1);
                grain(pen, {(i - 2) * r.x * 0.4, r.y * (0.75 - 1.5 * rise)}, 1.3 + 1.3 * (1 - rise), 0, element);
            }
        });
    };
}

Motion blaze(Element element, int tongues) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 1);
        // The smaller of the two limits wins, so the main flame fits low frames as well as narrow
        // ones.
        const double phase = now.turn() * 8, size = std::min((r.y - 1) * 1.02, r.x * 1.35),
                     ground = r.y - size * 0.2 - 1.2;
        halo(pen, {0, r.y * 0.35}, r.x, r.y * 0.65, element.ramp.body.alpha(0.55));
        // The side flames come first and the large one last, in front of them. The count includes
        // the large one, so one tongue means no side flames; the first two are bigger than those
        // after them.
        pen.outlined(element.ramp.rim.alpha(0.85), 0.6, [&] {
            for (int i = 1; i < tongues; i++)
                flame(pen, (i % 2 ? -1 : 1) * r.x * 0.5, ground, size * (i < 3 ? 0.62 : 0.4), phase + i * 3,
                      element.ramp);
            flame(pen, 0, ground, size, phase, element.ramp);
        });
        for (int i = 0; i < 4; i++) {
            // The sparks start 0.27 apart and wrap around at the top. They shrink on their way up,
            // from 1.3 to 0.3 of their base size.
            const double rise = std::fmod(now.turn() + i * 0.27, 1);
            grain(pen, {(i - 1.5) * r.x * 0.45, r.y * (0.4 - 1.3 * rise)}, r.x * 0.13 * (1.3 - rise), -90,
                  element);
        }
    };
}

Motion eruption(Element element) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 1.2);
        // The spikes shoot up from 0.55 to almost 1 by age 0.4, then drop back to 0.93 and sink
        // slowly to 0.75.
        const double age = now.age(), tall = age < 0.4 ? 0.55 + 1.1 * age : 1.05 - 0.3 * age;
        const auto& [rim, body, light, heart] = element.ramp;
        halo(pen, {0, r.y * 0.4}, r.x, r.y * 0.6, body.alpha(0.6 * (1 - 0.5 * age)));
        pen.faded(1 - 0.5 * age * age, [&] {
            pen.outlined(rim.alpha(0.9), 0.7, [&] {
                // Narrow frames get fewer spikes. The number has to stay odd, since the pairs need
                // one more to stand in the middle.
                const int count = r.y > r.x * 1.5 ? 3 : 5;
                // The integer division i / 2 numbers the pairs. Five spikes get the sides 1, -1,
                // 0.5, -0.5 and 0, where the last factor sets the final one to the middle. The
                // sides also make the outer spikes lower and lean them outwards.
                for (int i = 0; i < count; i++) {
                    // From both sides to the middle, which stands in front.
                    const double side = (i % 2 ? -1 : 1) * (1 - i / 2 * 2.0 / (count - 1)) * (i < count - 1),
                                 height = tall * (1.9 - 0.8 * std::abs(side)) * r.y,
                                 wide = r.x * 1.25 / count * (1 - 0.35 * age), foot = side * r.x * 0.5,
                                 top = side * r.x * 0.88;
                    // Two halves meet on the line from foot to top, the left one brighter, which
                    // gives the spike an edge.
                    for (int half : {-1, 1})
                        pen.polygon({{foot + half * wide, r.y}, {top, r.y - height}, {foot, r.y}})
                            .fill(Paint::down(r.y - height, r.y,
                                              {half < 0 ? heart : light, half < 0 ? light : body}));
                }
                for (int i = 0; i < 5; i++) // hide where the spikes end
                    grain(pen, {(i - 2) * r.x * 0.4, r.y - 2.4}, 2.2, -60 - i * 15, element);
            });
        });
    };
}

Motion cracks(Ramp ramp) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 1);
        const double grown = 0.45 + 0.55 * now.age();
        halo(pen, {0, 0}, r.x * grown, r.y * grown, ramp.rim.alpha(0.75));
        constexpr int arms = 7;
        // The first pass lays a light copy slightly lower, the second the dark crack itself, so a
        // lit lower edge shows. Each pass covers all arms before the next starts, or the light of
        // one arm would lie over the dark of another.
        for (int pass = 0; pass < 2; pass++)
            for (int i = 0; i < arms; i++) {
                // Without the frame in chance, an arm keeps its direction and only gets longer as
                // the cracks grow.
                const double degrees = i * 360.0 / arms + 22 * chance(i, 2),
                             length = grown * (0.62 + 0.34 * chance(i, 3));
                // The arm bends at half its length, to one side and then back, and a twig leaves
                // it at the bend.
                const Point knee = onCircle(degrees + 14, length * 0.5 * r.x, length * 0.5 * r.y),
                            end = onCircle(degrees - 6, length * r.x, length * r.y),
                            twig = onCircle(degrees + 34, length * 0.82 * r.x, length * 0.82 * r.y);
                const Paint paint = pass ? Paint(ramp.rim.darker(0.5)) : Paint(ramp.light.alpha(0.6));
                pen.moved(0, pass ? 0 : 0.9, [&] {
                    // The knee is listed before and after the end, so the shape has no width
                    // between them. There the stroke alone makes the crack visible.
                    pen.polygon({onCircle(degrees - 60, 0.1 * r.x, 0.1 * r.y), knee, end, knee,
                                 onCircle(degrees + 60, 0.14 * r.x, 0.14 * r.y)})
                        .fill(paint)
                        .stroke(paint, 1.2);
                    pen.line({knee, twig}).stroke(paint, 0.9);
                });
            }
        // The stones sit at 0.7 of the grown reach and so move outwards with the cracks.
        for (int i = 0; i < 5; i++)
            rock(pen, onCircle(i * 72 + 40, grown * 0.7 * r.x, grown * 0.7 * r.y),
                 r.y * (0.08 + 0.08 * chance(i, 5)), i, ramp);
    };
}

Motion patch(Element element) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 1.2);
        const double grown = 0.4 + 0.6 * now.age();
        const auto& [rim, body, light, heart] = element.ramp;
        std::vector<Point> edge;
        // Twelve points 30 degrees apart close the outline. Their distances do not depend on the
        // frame, so the patch grows without changing its shape. Shards join them with straight
        // edges, other grains get a blob.
        for (int i = 0; i < 12; i++) {
            const double way = grown * (0.78 + 0.2 * chance(i, 6));
            edge.push_back(onCircle(i * 30, way * r.x, way * r.y));
        }
        (element.grain == Grain::SHARD ? pen.polygon(edge) : pen.blob(edge))
            .fill(Paint::round({0, 0}, r.x, {light.alpha(0.8), body.alpha(0.85), rim.alpha(0.9)}))
            .stroke(heart.alpha(0.7), 0.7);
        // The grains lie half way to the edge and grow with the patch, so they stay well inside
        // it.
        for (int i = 0; i < 6; i++)
            grain(pen, onCircle(i * 60 + 20, grown * 0.5 * r.x, grown * 0.5 * r.y), r.y * 0.24 * grown,
                  i * 60 - 90, element);
    };
}

namespace {

// A stem that tapers from its root to its tip and bends once.
void stem(Pen& pen, Point root, Point tip, double bend, double thickness, const Ramp& ramp) {
    constexpr int steps = 9;
    const double dx = tip.x - root.x, dy = tip.y - root.y, length = std::hypot(dx, dy);
    // A vector of length 1 at a right angle to the stem. For a stem that goes straight up it
    // points right, so a positive bend leans right. Root and tip must not coincide, because the
    // length is the divisor.
    const Point across{-dy / length, dx / length};
    std::vector<Point> left, right;
    for (int i = 0; i <= steps; i++) {
        // The sine is zero at both ends, so the bend moves neither root nor tip and is strongest
        // half way. The width falls evenly to 0.06 of the thickness, not quite to a point.
        const double along = static_cast<double>(i) / steps, aside = bend * std::sin(along * std::numbers::pi),
                     half = thickness * (1 - along * 0.94) / 2;
        const Point middle{root.x + dx * along + across.x * aside, root.y + dy * along + across.y * aside};
        left.push_back({middle.x - across.x * half, middle.y - across.y * half});
        right.push_back({middle.x + across.x * half, middle.y + across.y * half});
    }
    // The right side is added backwards, so the outline runs up one side and down the other. In
    // the same order it would cross itself.
    left.insert(left.end(), right.rbegin(), right.rend());
    // The tip can lie on either side of the root, so the smaller x has to be found first to keep
    // the light on the left.
    pen.polygon(left).fill(Paint::across(std::min(root.x, tip.x) - thickness, std::max(root.x, tip.x) + thickness,
                                         {ramp.light, ramp.body, ramp.rim}));
}

} // namespace

Motion stems(Ramp ramp, int count) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 3);
        // Counts frames instead of age: 0.45, 0.85 and then 1 from the third frame on, however
        // long the strip is.
        const double grown = std::min(1.0, 0.45 + 0.4 * now.frame);
        pen.outlined(ramp.rim.darker(0.6), 0.7, [&] {
            for (int i = 0; i < count; i++) {
                // A single stem stands in the middle, which also avoids a division by zero. As
                // sway and height get the frame, the stems keep moving once they are grown.
                const double side = count > 1 ? 2.0 * i / (count - 1) - 1 : 0,
                             sway = (chance(i, now.frame, 3) - 0.5) * r.x * 0.3,
                             tall = (1.9 - 0.75 * std::abs(side)) * grown * (0.8 + 0.2 * chance(i, now.frame, 4));
                // The sway could carry an outer tip out of the frame, so it is held within 0.94 of
                // the reach.
                const double top = std::clamp(side * r.x * 0.8 + sway, -r.x * 0.94, r.x * 0.94);
                stem(pen, {side * r.x * 0.45, r.y - 0.6}, {top, r.y * (1 - tall)}, (i % 2 ? 0.22 : -0.22) * r.x,
                     std::max(3.4, r.x * 0.26), ramp);
            }
            // Painted last to cover the cut ends of the stems. Without a ramp of their own they
            // take the colours of EARTH.
            for (int i = 0; i < 5; i++)
                rock(pen, {(i - 2) * r.x * 0.38, r.y - 2.2 - (i % 2)}, 1.2 + chance(i, 8), i);
        });
    };
}

Motion tornado(Element element) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 1.5);
        const auto& [rim, body, light, heart] = element.ramp;
        constexpr int rings = 8;
        for (int i = 0; i < rings; i++) {
            // The rings go from the narrow foot to the wide top, so a higher one covers the one
            // below. The sway is a wave along the height and only half as strong at the top, where
            // 0.9 of width and 0.05 of sway still fit.
            const double up = static_cast<double>(i) / (rings - 1), wide = r.x * (0.16 + 0.74 * up),
                         sway = std::sin(now.turn() * 6.283 + up * 4) * r.x * 0.1 * (1 - up * 0.5),
                         y = r.y * (0.9 - 1.68 * up);
            pen.ellipse(sway, y, wide, r.y * 0.055 + wide * 0.16)
                .fill(
                    Paint::across(sway - wide, sway + wide, {light.alpha(0.85), body.alpha(0.5), rim.alpha(0.75)}))
                .stroke(rim.alpha(0.45), 0.8);
            // Each ring has a bright arc of six steps, 120 degrees, on its own edge. It goes
            // around once per strip, and the 70 degrees between rings wind the arcs up the funnel.
            const double start = now.turn() * 360 + i * 70;
            std::vector<Point> shine;
            for (int step = 0; step <= 6; step++) {
                const Point at = onCircle(start + step * 20, wide, r.y * 0.055 + wide * 0.16);
                shine.push_back({sway + at.x, y + at.y});
            }
            pen.curve(shine).stroke(heart, 1);
        }
        for (int i = 0; i < 5; i++) {
            // The stones circle further out the higher they are, following the funnel. The flat
            // ellipse makes the path look seen from the side.
            const Point at = onCircle(now.turn() * 360 + i * 72, r.x * (0.5 + 0.08 * i), r.y * 0.12);
            rock(pen, {at.x, r.y * (0.7 - i * 0.34) + at.y}, 1.3, i);
        }
    };
}

Motion geyser(Element element) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 2.2);
        // The column stands at 0.4, 0.7 and then 1 of its height from the third frame on, whatever
        // the length of the strip.
        const double tall = r.y * 1.9 * std::min(1.0, 0.4 + 0.3 * now.frame), wide = r.x * 0.3;
        const auto& [rim, body, light, heart] = element.ramp;
        pen.outlined(rim.alpha(0.85), 0.7, [&] {
            pen.ellipse(0, r.y * 0.84, r.x * 0.85, r.y * 0.15).fill(body);
            pen.blob({{-wide, r.y * 0.9},
                      {-wide * 0.8, r.y - tall * 0.6},
                      {-wide * 1.5, r.y - tall * 0.92},
                      {0, r.y - tall},
                      {wide * 1.5, r.y - tall * 0.9},
                      {wide * 0.8, r.y - tall * 0.55},
                      {wide, r.y * 0.9}})
                .fill(Paint::across(-wide * 1.4, wide * 1.4, {light, heart, light, body}));
            for (int i = 0; i < 9; i++) {
                // Nine drops fan out from -170 to -10 degrees, which is the upper half of a
                // circle. The frame in chance scatters them anew in each picture.
                const double degrees = -170 + i * 20, way = 0.7 + 0.3 * chance(i, now.frame);
                const Point at = onCircle(degrees, way * r.x * 0.85, way * tall * 0.36);
                // Keeps the drops 2 below the upper edge when the column is fully grown.
                grain(pen, {at.x, std::max(-r.y + 2, r.y - tall * 0.62 + at.y)},
                      1.6 + 1.6 * chance(i, now.frame, 2), 0, element);
            }
        });
        // Streaks inside the column, painted after the outlined group so that they get no outline.
        // Their upper ends change with the frame, which makes the water seem to run.
        for (int i = 0; i < 3; i++)
            pen.line({{(i - 1) * wide * 0.5, r.y * 0.7},
                      {(i - 1) * wide * 0.6, r.y - tall * (0.6 + 0.2 * chance(i, now.frame, 5))}})
                .stroke(body.alpha(0.6), 1);
    };
}

Motion whirl(Element element, int count) {
    return [=](Pen& pen, Moment now) {
        const Reach r = reach(pen, 3);
        halo(pen, {0, 0}, r.x + 2, r.y + 2, element.ramp.light.alpha(0.4));
        pen.outlined(element.ramp.rim, 0.6, [&] {
            for (int i = 0; i < count; i++) {
                // Neighbours take turns on an outer and an inner path, so a crowded ring stays
                // loose. A count of zero leaves only the halo, as the loop with the division is
                // not entered.
                const double degrees = (i + now.turn()) * 360.0 / count, way = i % 2 ? 0.9 : 0.6;
                grain(pen, onCircle(degrees, way * r.x, way * r.y), std::min(4.0, r.y * 0.4), degrees + 90,
                      element);
            }
        });
    };
}

} // namespace duskhold::drawing
