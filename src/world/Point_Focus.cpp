/*
 * Chases a target by shifting the speed on each axis one unit a tick; arrival stops it without a
 * last move.
 */
#include "world/Point_Focus.h"

#include "platform/CRes.h"

namespace duskhold {

namespace {

// Turns a speed towards a target that lies `ahead`.
void steer(int& speed, int ahead) {
    constexpr int top = 3;
    // A speed of 4 fails the first test and falls back to 3, even with the target ahead.
    if (ahead > 0 && speed <= top)
        ++speed;
    else if (speed >= -top)
        --speed;
}

} // namespace

void Point_Focus::createNormal() {
    vx = CRes::random_Am(0, 5);
    vy = CRes::random_Am(0, 5);
}

bool Point_Focus::update() {
    const int dx = toX - x, dy = toY - y;
    steer(vx, dx);
    steer(vy, dy);
    if (std::abs(dx) < maxdis && std::abs(dy) < maxdis) {
        vx = vy = 0;
        return true;
    }
    x += vx;
    y += vy;
    return false;
}

} // namespace duskhold
