#pragma once

#include "platform/mGraphics.h"
#include "platform/mImage.h"

namespace duskhold {

// A picture cut into frames of one size, drawn a frame at a time. Sizes are logical pixels.
class FrameImage final : public Object {
public:
    // Frames stacked from top to bottom. Without a picture or a size the sheet is empty and draws nothing.
    FrameImage(Ref<mImage> image, int width, int height);
    // The sheet of an effect picture, cut as EffectSkill::arrInfoEff says. The picture may come later.
    explicit FrameImage(int effectImageId);

    void drawFrame(int index, int x, int y, int transform, int anchor, mGraphics& g);
    void drawFrame(int index, int x, int y, int transform, mGraphics& g) {
        drawFrame(index, x, y, transform, 0, g);
    }

    int frameWidth = 0, frameHeight = 0;
    // 0 for an empty sheet.
    int nFrame = 0;
    Ref<mImage> imgFrame;
};

} // namespace duskhold
