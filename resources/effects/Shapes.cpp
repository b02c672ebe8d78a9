/*
 * Holds the building blocks from which the effects are put together: measures of the free space,
 * points on an ellipse, glows, stones, bolts, crescents, blades and the small grains of an
 * element. They work in pen coordinates with y growing downwards, so positive degrees run
 * clockwise. Irregular outlines come from chance() with a seed that the caller hands in, and the
 * caller decides thereby whether a shape stays the same from frame to frame. grain() is the
 * branching point: it picks the form by the element's kind and passes some kinds on to rock, puff
 * and coin.
 */
#include "effects/Effects.h"

#include <cmath>
#include <numbers>

namespace duskhold::drawing {

using namespace palette;

Reach reach(const Pen& pen, double rim) {
    // Small pictures give up at most 15 percent of their shorter side: with 8 by 8 pixels a rim of
    // 1.6 shrinks to 1.2, which leaves a reach of 2.8.
    rim = std::min(rim, std::min(pen.width(), pen.height()) * 0.15);
    return {pen.width() / 2.0 - rim, pen.height() / 2.0 - rim};
}

Point onCircle(double degrees, double radiusX, double radiusY) {
    const double angle = degrees * std::numbers::pi / 180;
    return {std::cos(angle) * radiusX, std::sin(angle) * radiusY};
}

void halo(Pen& pen, Point at, double radiusX, double radiusY, Colour colour) {
    // Paints a circle and squeezes it about its centre, so that the gradient becomes elliptical
    // along with the outline. radiusX must not be 0.
    pen.scaled(at.x, at.y, 1, radiusY / radiusX, [&] {
        // The steps are shares of the colour's own opacity: 0.6 fades through 0.372 and 0.12 to 0.
        pen.ellipse(at.x, at.y, radiusX, radiusX)
            .fill(Paint::round(
                at, radiusX,
                {colour, colour.alpha(colour.a * 0.62), colour.alpha(colour.a * 0.2), colour.alpha(0)}));
    });
}

void puff(Pen& pen, Point at, double size, const Ramp& ramp) {
    pen.ellipse(at.x, at.y, size, size)
        .fill(Paint::round({at.x - size * 0.3, at.y - size * 0.4}, size * 1.5,
                           {ramp.light, ramp.light, ramp.body, ramp.rim}));
}

void rock(Pen& pen, Point at, double size, int seed, const Ramp& ramp) {
    std::vector<Point> corners;
    for (int i = 0; i < 7; i++) {
        // Seven steps of 51.4 degrees make about a full circle. The random share of 24 degrees is
        // less than a step, so corners keep their order and the outline does not cross itself as
        // long as chance() stays between 0 and 1.
        const Point out = onCircle(i * 51.4 + chance(i, 1, seed) * 24, size * (0.74 + 0.26 * chance(i, 2, seed)));
        corners.push_back({at.x + out.x, at.y + out.y});
    }
    pen.polygon(corners).fill(Paint::line({at.x - size, at.y - size}, {at.x + size, at.y + size},
                                          {ramp.heart, ramp.light, ramp.body, ramp.rim}));
    // A crack between two corners of the upper side, bent close to the middle.
    pen.line({corners[4], {at.x + size * 0.1, at.y - size * 0.05}, corners[6]})
        .stroke(ramp.rim.alpha(0.6), size * 0.12);
}

// Tapers from the first point to the second, which must differ, since the width is divided by
// their distance.
void lightning(Pen& pen, Point from, Point to, double thickness, int seed, const Ramp& ramp) {
    constexpr int steps = 4;
    const double dx = to.x - from.x, dy = to.y - from.y, length = std::hypot(dx, dy);
    auto strand = [&](double half) {
        std::vector<Point> left, right;
        for (int i = 0; i <= steps; i++) {
            // Both values are shares of the length, because they are multiplied by dx and dy
            // below. The half width falls from 1.1 to 0.1 of the given one. The bends change sides
            // from step to step and are 0 at both ends, so the bolt meets its two points.
            const double along = static_cast<double>(i) / steps, wide = half * (1.1 - along) / length,
                         aside = i % steps ? (i % 2 ? 0.2 : -0.2) * (0.6 + 0.6 * chance(i, 7, seed)) : 0;
            left.push_back({from.x + dx * along - dy * (aside - wide), from.y + dy * along + dx * (aside - wide)});
            right.push_back(
                {from.x + dx * along - dy * (aside + wide), from.y + dy * along + dx * (aside + wide)});
        }
        // One side forth and the other back give a closed outline.
        left.insert(left.end(), right.rbegin(), right.rend());
        return left;
    };
    pen.polygon(strand(thickness)).fill(ramp.body);
    // The same seed gives the core the same bends, which keeps it inside the wider strand.
    pen.polygon(strand(thickness * 0.5)).fill(ramp.heart);
}

void crescent(Pen& pen, double radius, double from, double to, double thickness, const Ramp& ramp) {
    constexpr int steps = 16;
    // The three layers share the outer arc and differ in depth: a thickness of 10 gives 10, 6.8
    // and 4 in the middle. The brightest is the thinnest, so it has to come last.
    for (const auto& [share, colour] : {std::pair(1.0, ramp.body), {0.68, ramp.light}, {0.4, ramp.heart}}) {
        std::vector<Point> shape;
        for (int i = 0; i <= steps; i++)
            shape.push_back(onCircle(std::lerp(from, to, static_cast<double>(i) / steps), radius));
        for (int i = steps; i >= 0; i--) {
            const double along = static_cast<double>(i) / steps;
            // The sine is 0 at both ends, where the inner arc meets the outer one and forms the
            // horns.
            shape.push_back(onCircle(std::lerp(from, to, along),
                                     radius - thickness * share * std::sin(along * std::numbers::pi)));
        }
        pen.polygon(shape).fill(colour);
    }
}

void blade(Pen& pen, double length, double width, const Ramp& ramp) {
    // Lies along positive x, with the pommel near the origin and the tip at length; callers shift
    // it to centre it. The guard sits at 26 percent, so a length of 30 has 7.8 for the hilt.
    const double guard = length * 0.26, half = width / 2;
    pen.outlined(ramp.rim, 0.8, [&] {
        for (int side : {-1, 1})
            pen.polygon(
                   {{guard, 0}, {guard, side * half}, {length - width * 0.9, side * half * 0.86}, {length, 0}})
                .fill(side < 0 ? ramp.heart : ramp.light.mix(ramp.body, 0.5));
        // The hilt follows the steel, so that the guard covers its root and the pommel the end of
        // the grip.
        pen.line({{guard, -width}, {guard, width}}).stroke(palette::gold, width * 0.36);
        pen.line({{guard - 0.5, 0}, {width * 0.3, 0}}).stroke(palette::wood, width * 0.42);
        pen.ellipse(width * 0.25, 0, width * 0.28, width * 0.28).fill(palette::gold);
    });
}

void grain(Pen& pen, Point at, double size, double degrees, const Element& element) {
    const auto& [rim, body, light, heart] = element.ramp;
    pen.moved(at.x, at.y, [&] {
        // Kinds that have a front point along degrees. BUBBLE and PUFF ignore the angle, so their
        // light stays at the upper left.
        switch (element.grain) {
        case Grain::FLAME:
            pen.turned(0, 0, degrees, [&] {
                pen.blob({{size * 0.75, 0}, {size * 0.1, size * 0.55}, {-size, 0}, {size * 0.1, -size * 0.55}})
                    .fill(Paint::across(-size, size * 0.75, {rim, body, light, heart}));
            });
            break;
        case Grain::SHARD:
            pen.turned(0, 0, degrees, [&] {
                pen.polygon({{size, 0}, {-size * 0.2, size * 0.5}, {-size * 0.9, 0}, {-size * 0.2, -size * 0.5}})
                    .fill(body);
                // Lies over the upper half of the shard only, as its lit face.
                pen.polygon({{size, 0}, {-size * 0.9, 0}, {-size * 0.2, -size * 0.5}}).fill(heart);
            });
            break;
        case Grain::SPARK:
            pen.turned(0, 0, degrees, [&] {
                pen.polygon({{size * 1.1, -size * 0.1},
                             {size * 0.05, size * 0.1},
                             {size * 0.1, size * 0.5},
                             {-size * 1.1, size * 0.1},
                             {-size * 0.1, -size * 0.1},
                             {-size * 0.1, -size * 0.5}})
                    .fill(Paint::across(-size, size, {body, heart}));
            });
            break;
        case Grain::BUBBLE:
            pen.ellipse(0, 0, size * 0.8, size * 0.8)
                .fill(Paint::round({-size * 0.2, -size * 0.3}, size * 1.2, {heart, light, body, rim}));
            break;
        case Grain::GLINT:
            pen.star(0, 0, size, size * 0.3, 4, degrees).fill(Paint::round({0, 0}, size, {heart, light, body}));
            break;
        case Grain::LEAF:
            pen.turned(0, 0, degrees, [&] {
                pen.blob({{size, 0}, {0, size * 0.5}, {-size, 0}, {0, -size * 0.5}})
                    .fill(Paint::down(-size * 0.5, size * 0.5, {light, body}));
                pen.line({{size * 0.7, 0}, {-size, 0}}).stroke(rim, size * 0.16);
            });
            break;
        // The angle serves as the seed and does not turn the stone: a caller that changes it from
        // frame to frame gets another outline each time.
        case Grain::STONE: rock(pen, {0, 0}, size, static_cast<int>(degrees), element.ramp); break;
        case Grain::STAR:
            pen.star(0, 0, size, size * 0.48, 5, degrees).fill(Paint::down(-size, size, {heart, light, body}));
            break;
        case Grain::COIN: coin(pen, 0, 0, size * 0.85, 0.2 + 0.2 * std::sin(degrees)); break;
        case Grain::PUFF: puff(pen, {0, 0}, size, element.ramp); break;
        }
    });
}

} // namespace duskhold::drawing
