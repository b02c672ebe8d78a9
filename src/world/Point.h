#pragma once

#include "platform/Object.h"

#include <string>

namespace duskhold {

class mGraphics;

// A place that may move and age: a footprint, a ring on the water, a waypoint, the end of a countdown.
class Point : public Object {
public:
    // color: kinds of marks on the ground.
    static constexpr int DAU_CHAN = 0, DONG_NUOC = 1;

    Point() = default;
    Point(int x, int y) : x(x), y(y) {}

    // One tick of flying.
    void update() { x += vx, y += vy, ++f; }
    // One tick of lying on the ground. Footprints grow old only while there are more than nine.
    void updateInMap();
    void paint(mGraphics& g) const;

    int x = 0, y = 0, vx = 0, vy = 0;
    int w = 0, h = 0;
    int color = DAU_CHAN;
    int dis = 0;                 // transform of its picture
    int f = 0;                   // ticks lived
    int fRe = 0;                 // ticks to live
    int frame = 0, maxframe = 0; // two steps show one frame; 1 or less: no animation
    int fSmall = 0;              // tick from which it is drawn smaller
    bool isSmall = false;        // if at all
    std::string name;
    bool isRemove = false; // its list drops it
};

} // namespace duskhold
