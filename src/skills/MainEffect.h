#pragma once

#include "platform/Object.h"

namespace duskhold {

class mGraphics;

// A short-lived picture in a list that updates it once a tick and drops it when it has ended.
class MainEffect : public Object {
public:
    // Map pixels; speeds are map pixels per tick.
    int x = 0, y = 0, vx = 0, vy = 0;
    bool isStop = false;

    virtual void paint(mGraphics&) {}
    virtual void update() { x += vx, y += vy; }
};

} // namespace duskhold
