#pragma once

#include "platform/Object.h"

#include <cstdint>

namespace duskhold {

class FrameImage;
class mGraphics;

// The sparkle of something precious that a character wears.
class EffectCharWearing final : public Object {
public:
    static constexpr int TYPE_HAT_WEARING = 0, TYPE_ARMOR_WEARING = 1, TYPE_TROUSERS_WEARING = 2;

    // `idImage` is an effect picture.
    EffectCharWearing(int type, int idImage);

    void update();
    // (x, y) are the feet of whoever wears it.
    void paint(mGraphics& g, int x, int y) const;

    const int type;

private:
    Ref<FrameImage> sheet;
    int f = 0, f1 = 0;   // steps of its two sparkles
    int64_t timepaint;   // until then it rests, in milliseconds
    bool isLeft = false; // the side of a hat on which it shows
};

} // namespace duskhold
