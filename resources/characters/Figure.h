#pragma once

#include "common/Pen.h"

#include <array>

// How a person stands. A figure's ground point, between its feet, is (0, 0) and y grows downwards: the belt is at
// about -11, the throat at -20, the eyes at -26. One pose serves all clothes.
namespace duskhold::drawing {

enum View { FRONT, BACK, SIDE }; // SIDE looks to the left
enum Calling { WARRIOR, ASSASSIN, MAGE, GUNNER };
enum Moment { STANDING, STEP, OTHER_STEP, WIND_UP, STRIKE };
inline constexpr int VIEWS = 3, CALLINGS = 4, MOMENTS = 5;

struct Pose {
    Point hip, neck;
    std::array<Point, 2> foot, hand; // the right one, which holds the weapon, and the left one
};

Pose pose(Calling calling, View view, Moment moment);

// How far the throat has moved from where it is when standing, in whole pixels: a head follows it.
Point lean(View view, Moment moment);

// The middle joint of a limb whose two halves are `half` long; a positive `bend` puts it to the left of the way
// from one end to the other.
Point joint(Point from, Point to, double half, double bend);

} // namespace duskhold::drawing
