#pragma once

#include "platform/Object.h"

namespace duskhold {

// A point that flies after a target.
class Point_Focus : public Object {
public:
    Point_Focus() = default;
    Point_Focus(int x, int y, int toX, int toY, int maxdis) : x(x), y(y), toX(toX), toY(toY), maxdis(maxdis) {}

    // Gives it a start in any direction.
    void createNormal();
    // One tick on the way. True when it is there.
    bool update();
    // One tick straight on.
    void update_Vx_Vy() { x += vx, y += vy, ++f; }

    int x = 0, y = 0, vx = 0, vy = 0;
    int toX = 0, toY = 0;
    int maxdis = 0; // how near is there
    int dis = 0;
    int f = 0, fRe = 0; // ticks lived and to live
    int frame = 0;
};

} // namespace duskhold
