#include "characters/Figure.h"

#include <cmath>

namespace duskhold::drawing {

namespace {

constexpr Point LEAN[VIEWS][MOMENTS] = {
    {{0, 0}, {0, -1}, {0, -1}, {1, -1}, {-1, 2}},
    {{0, 0}, {0, -1}, {0, -1}, {-1, 0}, {1, -2}},
    {{0, 0}, {0, -1}, {0, -1}, {2, 0}, {-3, 1}},
};

// Seen from behind, a figure is the mirror image of its front.
constexpr Point FEET[2][MOMENTS][2] = {
    {{{-3, 0}, {3, 0}}, {{-3, 1}, {3, -2.6}}, {{-3, -2.6}, {3, 1}}, {{-4, 0}, {4, 0.5}}, {{-5, 1}, {5, -0.6}}},
    {{{-1.6, -0.6}, {1.6, 0}},
     {{-6, -0.3}, {5.6, -1.6}},
     {{5.2, -2}, {-5.6, 0}},
     {{-4, -0.5}, {4.6, 0}},
     {{-8, -0.4}, {5.4, 0}}},
};

// Where the hands are when standing, winding up and striking. A gunner aims with the strike and recoils after it.
constexpr Point HANDS[CALLINGS][2][3][2] = {
    {{{{-9, -12}, {9, -11.5}}, {{-10.5, -23}, {8, -15}}, {{1, -8}, {8.5, -11}}},
     {{{-6.5, -12.5}, {4, -11}}, {{8.5, -21}, {3, -15}}, {{-13, -12}, {1, -11}}}},
    {{{{-9.5, -11}, {9.5, -11}}, {{-11.5, -19}, {11.5, -19}}, {{4, -9}, {-4, -12}}},
     {{{-7, -11}, {5, -10.5}}, {{8.5, -18}, {9, -13}}, {{-13.5, -14}, {-9, -9}}}},
    {{{{-9.5, -13}, {8, -12}}, {{-10, -20}, {9, -19}}, {{-8, -13}, {8.5, -15}}},
     {{{-8.5, -13}, {3, -11.5}}, {{-7, -21}, {-8, -15}}, {{-13, -15}, {-10, -11}}}},
    {{{{-8.5, -11.5}, {8, -12}}, {{-9.5, -15}, {-4, -13}}, {{-9.5, -12}, {-5, -10}}},
     {{{-5.5, -12}, {3, -12}}, {{-4, -16}, {-9.5, -17}}, {{-5.5, -14}, {-11, -14.5}}}},
};

} // namespace

Point lean(View view, Moment moment) { return LEAN[view][moment]; }

Pose pose(Calling calling, View view, Moment moment) {
    const Point way = LEAN[view][moment];
    const int side = view == SIDE;
    const double mirror = view == BACK ? -1 : 1;
    Pose pose{{way.x * 0.4, -11 + std::max(way.y, -1.0) * 0.5}, {way.x, -20 + way.y}, {}, {}};
    const int hands = moment < WIND_UP ? 0 : moment - WIND_UP + 1;
    const double swing = moment == STEP ? 1 : moment == OTHER_STEP ? -1 : 0;
    for (int i = 0; i < 2; i++) {
        const Point foot = FEET[side][moment][i], hand = HANDS[calling][side][hands][i];
        pose.foot[i] = {foot.x * mirror, foot.y};
        pose.hand[i] = {hand.x * mirror, hand.y + (hands ? 0 : way.y)};
    }
    // The free arm swings; what holds a weapon keeps still, so that one picture of the weapon fits every step.
    if (calling != ASSASSIN) {
        if (side)
            pose.hand[1].x -= swing * 3;
        else
            pose.hand[1].y += swing * 1.4;
    }
    return pose;
}

Point joint(Point from, Point to, double half, double bend) {
    const double dx = to.x - from.x, dy = to.y - from.y, length = std::hypot(dx, dy);
    if (length < 0.01) return from;
    const double away = std::sqrt(std::max(0.0, half * half - length * length / 4)) * bend / length;
    return {(from.x + to.x) / 2 + dy * away, (from.y + to.y) / 2 - dx * away};
}

} // namespace duskhold::drawing
