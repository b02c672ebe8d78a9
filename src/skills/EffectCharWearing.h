#pragma once

#include "platform/Object.h"

namespace duskhold {

class mGraphics;

// The sparkle of something precious that a character wears.
class EffectCharWearing final : public Object {
public:
    static constexpr int TYPE_HAT_WEARING = 0, TYPE_ARMOR_WEARING = 1, TYPE_TROUSERS_WEARING = 2;

    EffectCharWearing(int type, int idImage) : type(type), idImage(idImage) {}

    void update();
    // (x, y) are the feet of whoever wears it.
    void paint(mGraphics& g, int x, int y) const;

    const int type;
    const int idImage; // effect picture
};

} // namespace duskhold
