#pragma once

#include "platform/mGraphics.h"
#include "platform/mImage.h"

namespace duskhold {

// A picture cut into frames of one size, drawn a frame at a time and clipped. Sizes are logical pixels.
class FrameImage final : public Object {
public:
    // Frames stacked from top to bottom. Without a picture or a size the sheet is empty and draws nothing.
    FrameImage(Ref<mImage> image, int width, int height);
    // The sheet of an effect picture, cut as EffectSkill::arrInfoEff says; one that this doesn't know is a single
    // frame. It draws while the picture is there, and doesn't keep it.
    explicit FrameImage(int effectImageId);

    // Draws nothing when there is no such frame.
    void drawFrame(int index, int x, int y, int transform, int anchor, mGraphics& g) const;
    void drawFrame(int index, int x, int y, int transform, mGraphics& g) const {
        drawFrame(index, x, y, transform, 0, g);
    }
    // Draws the last frame when there is no such frame.
    void drawFrameEffectSkill(int index, int x, int y, int transform, int anchor, mGraphics& g) const;

    // Draws a frame of a picture that is cut into columns and rows, numbered down the columns.
    static void drawFrameNew(const Ref<mImage>& image, int columns, int rows, int index, int x, int y,
                             int transform, int anchor, mGraphics& g);

    // The picture; empty while it is missing.
    Ref<mImage> image() const;

    // 0 for the whole of a picture whose size only shows when it is there.
    int frameWidth = 0, frameHeight = 0;
    // 0 for an empty sheet.
    int nFrame = 0;

private:
    Ref<mImage> imgFrame;
    int effectImageId = -1;
};

} // namespace duskhold
