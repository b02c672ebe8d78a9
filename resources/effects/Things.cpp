#include "effects/Effects.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

void judgement(Pen& pen, Moment now) {
    constexpr int falls = 5; // from this frame on
    const Reach r = reach(pen, 1.5);
    const double gathered = std::min(1.0, 0.5 + now.frame * 0.17);
    halo(pen, {0, 0}, r.x, r.y, LIGHT.ramp.body.alpha(0.3 + 0.4 * gathered));
    if (now.frame >= falls)
        for (double side : {-0.75, -0.4, 0.4, 0.75})
            pen.line(
                   {{side * r.x, -r.y * 0.95}, {side * r.x, r.y * (0.1 + 0.2 * chance(now.frame, int(side * 9)))}})
                .stroke(Paint::down(-r.y, r.y * 0.3, {LIGHT.ramp.light.alpha(0), LIGHT.ramp.heart}), 1.2);
    pen.faded(gathered, [&] {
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
            const double degrees = 135 + i * 36;
            grain(pen, onCircle(degrees, r.least() * 0.62), r.least() * (0.4 + 0.14 * chance(i, now.frame)), 45,
                  FIRE);
        }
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

} // namespace duskhold::drawing
