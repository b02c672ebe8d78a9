#pragma once

#include "platform/Object.h"

namespace duskhold {

class mGraphics;

// Something in the game screen's list of what flies.
class IArrow : public Object {
public:
    bool wantDestroy = false; // its list drops it

    virtual void update() {}
    virtual void paint(mGraphics&) {}
};

} // namespace duskhold
