/*
 * Draws things in flight. A shape function paints one thing around the origin with its tip towards
 * positive x, from a length that counts from the middle to the tip, a phase within its loop and an
 * element for the colours. missile() and fallen() wrap such a shape in a Motion: they keep copies
 * of shape and element, work out length and phase from the frame, and turn the pen, so that the
 * shapes need not know directions. Only comet and icicle make use of the phase.
 */
#include "effects/Effects.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

Motion missile(Missile shape, Element element) {
    return [=](Pen& pen, Moment now) {
        // One row each to the right, to the upper right, and half way between; the client mirrors and turns them.
        constexpr double DIRECTIONS[] = {0, -45, -22.5};
        // With 9 frames inRow is 3, so frame 7 falls in row 2 and is drawn at phase 1/3. The lower
        // bound of 1 keeps a strip of fewer than 3 frames from dividing by zero here and below.
        const int inRow = std::max(1, now.frames / 3), row = now.frame / inRow % 3;
        const Reach r = reach(pen, 1.6);
        pen.turned(0, 0, DIRECTIONS[row], [&] {
            // In a flat picture the height sets the limit: a reach of 20 by 12 gives a length of
            // 15.
            shape(pen, std::min(r.x, r.y * 1.25), static_cast<double>(now.frame % inRow) / inRow, element);
        });
    };
}

void comet(Pen& pen, double length, double phase, const Element& element) {
    const auto& [rim, body, light, heart] = element.ramp;
    // The head ends at the full length, 0.58 + 0.42, and the tail hangs on its centre.
    const double head = length * 0.42, at = length - head;
    halo(pen, {at * 0.7, 0}, length * 0.95 - at * 0.7 + head * 0.2, head * 1.4, body.alpha(0.6));
    pen.outlined(rim.alpha(0.9), 0.6, [&] {
        for (int i = -1; i <= 1; i++) {
            // The middle tongue reaches back 0.95 of the length, the outer two 0.45, and each
            // swings between 70 and 100 percent of that. 6.283 is a full circle, so phase 0 and
            // phase 1 look alike and the strip can loop; the 0.3 puts the tongues out of step.
            const double end = -length * (i ? 0.45 : 0.95) * (0.85 + 0.15 * std::cos((phase + i * 0.3) * 6.283));
            pen.polygon({{at, -head * (i == 1 ? 0.1 : 0.8)},
                         {end, i * head * 0.75},
                         {at, head * (i == -1 ? 0.1 : 0.8)}})
                .fill(Paint::across(-length, at, {rim, body, light}));
        }
        pen.ellipse(at, 0, head, head * 0.85)
            .fill(Paint::round({at + head * 0.2, -head * 0.15}, head * 1.1, {heart, heart, light, body}));
    });
    // At a length of 9 a grain would be only about 1.3 pixels in size, so small comets go without.
    if (length > 9)
        for (int i = 0; i < 3; i++) {
            // The grains drift backwards a third of the way apart and start again in front: at
            // phase 0.5 they stand at 0.5, 0.83 and 0.17.
            const double along = std::fmod(phase + i / 3.0, 1);
            grain(pen, {-length * 0.85 * along, (i - 1) * head * 0.9}, head * 0.34, i * 40 + 180, element);
        }
}

void dagger(Pen& pen, double length, double, const Element& element) {
    const Colour trail = element.ramp.body;
    pen.polygon({{0, -length * 0.22}, {-length, 0}, {0, length * 0.22}})
        .fill(Paint::across(-length, 0, {trail.alpha(0), trail.alpha(0.75)}));
    // blade() starts with the pommel near the origin, so it is pulled back first; the tip lands at
    // 1.52 - 0.55 = 0.97 of the length.
    pen.moved(-length * 0.55, 0, [&] { blade(pen, length * 1.52, length * 0.3, element.ramp); });
}

void leaf(Pen& pen, double length, double, const Element& element) {
    const auto& [rim, body, light, heart] = element.ramp;
    pen.outlined(rim, 0.6, [&] {
        pen.blob({{length, 0}, {length * 0.1, -length * 0.48}, {-length * 0.75, 0}, {length * 0.1, length * 0.48}})
            .fill(Paint::down(-length * 0.5, length * 0.5, {heart, light, body}));
    });
    // Runs on past the end of the blob at -0.75, which makes the stalk.
    pen.line({{length * 0.7, 0}, {-length * 0.95, 0}}).stroke(rim, 0.7);
}

void sting(Pen& pen, double length, double, const Element& element) {
    const auto& [rim, body, light, heart] = element.ramp;
    pen.outlined(rim, 0.6, [&] {
        pen.polygon({{length, 0}, {-length * 0.2, -length * 0.3}, {-length * 0.2, length * 0.3}})
            .fill(Paint::down(-length * 0.3, length * 0.3, {heart, light}));
        // Comes after the triangle, because it has to cover its flat base.
        pen.ellipse(-length * 0.35, 0, length * 0.5, length * 0.36).fill(body);
    });
    for (double at : {-0.55, -0.2})
        pen.line({{length * at, -length * 0.28}, {length * at, length * 0.28}}).stroke(shade, length * 0.13);
}

void crescentWave(Pen& pen, double length, double, const Element& element) {
    // From the back to the front, so that the full wave lies over the smaller ones, which are
    // faded to 0.75 and 0.5.
    for (int i = 2; i >= 0; i--)
        pen.moved(-length * (0.3 + i * 0.3), 0, [&] {
            pen.faded(1 - i * 0.25, [&] {
                pen.outlined(element.ramp.rim.alpha(0.85), 0.6, [&] {
                    crescent(pen, length * (1.04 - i * 0.18), -42, 42, length * (0.46 - i * 0.1), element.ramp);
                });
            });
        });
}

void serpent(Pen& pen, double length, double, const Element& element) {
    const auto& [rim, body, light, heart] = element.ramp;
    std::vector<Point> back;
    // The swing is 0 at the first point, halved at the second and full from the third on, so that
    // the neck meets the head on the axis.
    for (int i = 0; i <= 8; i++)
        back.push_back({length * (0.45 - i * 0.15), std::sin(i * 1.1) * length * 0.2 * std::min(1.0, i / 2.0)});
    pen.outlined(rim, 0.7, [&] {
        pen.curve(back).stroke(body, length * 0.28).stroke(light, length * 0.11);
        pen.blob({{length * 0.85, 0},
                  {length * 0.5, -length * 0.3},
                  {length * 0.25, 0},
                  {length * 0.5, length * 0.3}})
            .fill(Paint::down(-length * 0.3, length * 0.3, {light, body}));
        pen.line({{length * 0.8, 0}, {length, 0}}).stroke(red, 0.8);
    });
    for (int side : {-1, 1}) pen.ellipse(length * 0.58, side * length * 0.14, 0.9, 0.9).fill(heart);
}

void feather(Pen& pen, double length, double, const Element& element) {
    const auto& [rim, body, light, heart] = element.ramp;
    pen.polygon({{0, -length * 0.3}, {-length, 0}, {0, length * 0.3}})
        .fill(Paint::across(-length, 0, {light.alpha(0), light.alpha(0.6)}));
    pen.outlined(rim, 0.7, [&] {
        for (int side : {-1, 1})
            pen.polygon({{length, 0},
                         {length * 0.5, side * length * 0.26},
                         {length * 0.1, side * length * 0.22},
                         {-length * 0.1, side * length * 0.34},
                         {-length * 0.6, side * length * 0.2},
                         {-length * 0.5, 0}})
                .fill(side < 0 ? heart : light.mix(body, 0.4));
        // Hides the seam between the two halves and, as they end at -0.5 on the axis, sticks out
        // behind them as the quill.
        pen.line({{length * 0.8, 0}, {-length * 0.9, 0}}).stroke(body.darker(0.3), 0.9);
    });
}

void icicle(Pen& pen, double length, double phase, const Element& element) {
    const auto& [rim, body, light, heart] = element.ramp;
    pen.polygon({{0, -length * 0.4}, {-length, 0}, {0, length * 0.4}})
        .fill(Paint::across(-length, 0, {light.alpha(0), light.alpha(0.7)}));
    pen.outlined(rim, 0.8, [&] {
        // The middle spike comes last, to lie over the other two.
        for (int i : {-1, 1, 0}) {
            // The cast cuts phase * 8 to a whole number, so the outer tips jump once in each
            // eighth of the phase, while the middle one keeps its length.
            const double tip = length * (i ? 0.45 + 0.2 * chance(i + 1, static_cast<int>(phase * 8)) : 1),
                         side = i * length * 0.24;
            pen.polygon({{-length * 0.55, side}, {-length * 0.2, side - length * 0.2}, {tip, side * 1.3}})
                .fill(heart);
            pen.polygon({{-length * 0.55, side}, {-length * 0.2, side + length * 0.2}, {tip, side * 1.3}})
                .fill(Paint::across(-length, length, {body, light}));
        }
    });
}

Motion fallen(Missile shape, Element element) {
    return [=](Pen& pen, Moment now) {
        // The quarter turn points the shape downwards, which is why its length comes from the
        // height. Odd frames mirror it across its axis and make it a fifth narrower, so even a
        // shape that ignores the phase flickers.
        pen.turned(0, 0, 90, [&] {
            pen.scaled(0, 0, 1, now.frame % 2 ? -0.8 : 1,
                       [&] { shape(pen, reach(pen, 1.8).y, now.turn(), element); });
        });
    };
}

} // namespace duskhold::drawing
