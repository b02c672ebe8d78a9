/*
 * Draws the parts that animals are built from: an eye, a four-legged body in side view, and the
 * light and outline that wrap them. beast turns the measures of a Beast and the gait into a few
 * anchors, namely back, belly, hips and head, and places its shapes relative to these. It paints
 * from far to near: far legs, tail, trunk, neck and near legs as one figure, then the head as a
 * second, then the eye. Nothing is kept between calls, so a pose depends on the arguments alone.
 */
#include "creatures/Creatures.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

// The embossing runs inside the outline, so the shapes of one call share a single line around
// them. Parts that need a line between them go into separate calls.
void figure(Pen& pen, const std::function<void()>& draw) {
    pen.outlined(OUTLINE, 0.8, [&] { pen.embossed(1.4, 0.28, draw); });
}

void eye(Pen& pen, double x, double y, double size, Mood mood, Colour iris) {
    // A hurt eye is a bent line with its tip to the right; the early return keeps white and iris
    // from showing.
    if (mood == HURT) {
        pen.line({{x - size, y - size}, {x + size * 0.6, y}, {x - size, y + size}}).stroke(OUTLINE, size * 0.55);
        return;
    }
    pen.ellipse(x, y, size, size * 1.2).fill(white);
    // Iris and highlight sit left of the centre, so the eye looks where the animal does.
    pen.ellipse(x - size * 0.25, y + size * 0.1, size * 0.62, size * 0.85).fill(iris);
    pen.ellipse(x - size * 0.45, y - size * 0.35, size * 0.25, size * 0.3).fill(white);
    if (mood == ANGRY)
        pen.line({{x - size * 1.3, y - size * 0.5}, {x + size * 1.2, y - size * 1.5}}).stroke(OUTLINE, size * 0.5);
}

// `gait` indexes the three tables unchecked and must be 0 to 4.
void beast(Pen& pen, const Beast& kind, int gait, double lunge, Mood mood, bool biting) {
    // Feet of the near legs, front and back, while running: gathered, reaching, landing, pushing.
    constexpr double FRONT[] = {0, 0.35, -0.9, -0.45, 0.7}, HIND[] = {0, -0.35, 0.9, 0.3, -0.8},
                     RISE[] = {0, 0.12, 0.22, 0.05, 0.12};
    // With height 8 and thickness 11.4, gait 2 puts the back at -8 - 11.4 * 1.11 = -20.65 and the
    // belly at -9.25, against -19.4 and -8 when standing.
    const double half = kind.length / 2, back = -kind.height - kind.thickness * (1 + RISE[gait] * 0.5),
                 belly = back + kind.thickness, stride = kind.height * 0.75,
                 bounce = RISE[gait] * kind.height * 0.4;
    // `reach` counts in strides, negative being forward. The foot is stroked half a width above
    // `ground`, so that its lower edge rests on it.
    auto leg = [&](double hip, double reach, Colour colour, double lift) {
        const double foot = hip + reach * stride, ground = -lift * kind.height * 0.45;
        const double width = kind.thickness * 0.27;
        pen.line({{hip, belly - 1.5},
                  {(hip + foot) / 2 + (hip < 0 ? 0.6 : 1.6), (belly + ground) / 2},
                  {foot, ground - width / 2}})
            .stroke(colour, width);
        pen.line({{foot - 0.8, ground - width / 2}, {foot + 0.3, ground - width / 2}})
            .stroke(colour.darker(0.35), width);
    };
    const double chest = -half + kind.thickness * 0.3 - lunge, rump = half - kind.thickness * 0.3;
    // A lunge moves the head by 1.4 times its value but the chest by 1, which stretches the neck.
    const Point head{-half - kind.head * 0.55 - lunge * 1.4, back - kind.neck + (mood == HURT ? 3 : 0) - bounce};
    figure(pen, [&] {
        // Far legs take the opposite reach of the near ones. Front feet lift while they reach
        // forward, hind feet while they trail behind.
        leg(chest + 2, -FRONT[gait], kind.coat.darker(0.35), gait ? std::max(0.0, FRONT[gait]) : 0);
        leg(rump - 1.6, -HIND[gait], kind.coat.darker(0.35), gait ? std::max(0.0, -HIND[gait]) : 0);
        const double wag = gait % 2 ? -2 : 1;
        if (kind.tail == Beast::BUSHY)
            pen.blob({{half - 2, back + 2},
                      {half + 5, back - 3 + wag},
                      {half + 10, back - 2 + wag * 1.6},
                      {half + 6, back + 2.6 + wag},
                      {half - 1, back + 5}})
                .fill(kind.coat.darker(0.1));
        else if (kind.tail == Beast::HAIRY)
            pen.blob({{half - 2, back + 1},
                      {half + 4, back + 0.4},
                      {half + 6.4 + (gait ? 4 : 0), back + 9 - (gait ? 5 : 0) + wag},
                      {half + 3 + (gait ? 3 : 0), back + 14 - (gait ? 6 : 0)},
                      {half, back + 5}})
                .fill(kind.mane);
        else
            pen.curve({{half - 1, back + 3}, {half + 3, back + 1 + wag}, {half + 5, back - 2 + wag}})
                .stroke(kind.coat.darker(0.2), 1.4);
        // Trunk and neck.
        pen.blob({{-half - lunge, back + kind.thickness * 0.25},
                  {-half * 0.3, back - bounce},
                  {half * 0.6, back + 0.3},
                  {half, back + kind.thickness * 0.4},
                  {half * 0.7, belly - 0.5},
                  {0, belly - 1},
                  {-half * 0.75 - lunge, belly + 0.6}})
            .fill(Paint::down(back, belly, {kind.coat.lighter(0.12), kind.coat, kind.belly}));
        // The neck ends at the head point, so it follows each lunge and bounce.
        pen.line({{-half * 0.62 - lunge * 0.6, back + kind.thickness * 0.45}, {head.x + kind.head * 0.3, head.y}})
            .stroke(kind.coat, kind.thickness * 0.62);
        leg(chest, FRONT[gait], kind.coat.darker(0.06), gait ? std::max(0.0, -FRONT[gait]) * 0.4 : 0);
        leg(rump, HIND[gait], kind.coat.darker(0.06), gait ? std::max(0.0, HIND[gait]) * 0.4 : 0);
    });
    // A figure of its own gives the head a line where it overlaps the neck. The ears come before
    // the skull, which covers their roots.
    figure(pen, [&] {
        const double r = kind.head;
        if (kind.ears == Beast::POINTED)
            for (double x : {0.62, 0.05})
                pen.polygon({{head.x + r * (x - 0.3), head.y - r * 0.6},
                             {head.x + r * (x + 0.28), head.y - r * 1.65},
                             {head.x + r * (x + 0.42), head.y - r * 0.4}})
                    .fill(x > 0.5 ? kind.coat : kind.coat.darker(0.25))
                    .stroke(kind.coat, 0.6);
        else if (kind.ears == Beast::ROUND)
            pen.ellipse(head.x + r * 0.5, head.y - r * 0.85, r * 0.42, r * 0.42).fill(kind.coat.darker(0.15));
        else
            pen.blob({{head.x + r * 0.3, head.y - r * 0.5},
                      {head.x + r * 0.2, head.y - r * 1.7},
                      {head.x + r * 0.65, head.y - r * 2.2},
                      {head.x + r * 0.9, head.y - r * 0.6}})
                .fill(kind.coat.darker(0.1));
        pen.ellipse(head.x, head.y, r, r * 0.92)
            .fill(Paint::down(head.y - r, head.y + r, {kind.coat.lighter(0.18), kind.coat}));
        // The lower jaw is painted before the muzzle, whose underside also rises from 0.86 to 0.62
        // of the skull radius, to open the mouth.
        if (biting)
            pen.blob({{head.x - r * 0.3, head.y + r * 0.4},
                      {head.x - r - kind.snout * 0.7, head.y + r * 1.1},
                      {head.x, head.y + r * 1.05}})
                .fill(kind.belly.darker(0.2));
        pen.blob({{head.x - r * 0.4, head.y - r * 0.35},
                  {head.x - r - kind.snout * 0.8, head.y},
                  {head.x - r - kind.snout, head.y + r * 0.38},
                  {head.x - r * 0.5, head.y + r * (biting ? 0.62 : 0.86)},
                  {head.x + r * 0.2, head.y + r * 0.4}})
            .fill(kind.belly);
        pen.ellipse(head.x - r - kind.snout * 0.86, head.y + r * 0.06, r * 0.24, r * 0.2).fill(OUTLINE);
    });
    eye(pen, head.x - kind.head * 0.25, head.y - kind.head * 0.2, kind.head * 0.3, mood);
}

} // namespace duskhold::drawing
