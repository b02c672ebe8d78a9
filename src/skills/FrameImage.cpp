/*
 * Cuts pictures into equal frames and draws one at a time. A sheet holds either its picture or
 * just an effect id, for which image() asks ImageEffect at each draw. The constructors leave
 * nFrame at 0 for an unusable sheet, and drawFrame checks the index against it before anything is
 * drawn.
 */
#include "skills/FrameImage.h"

#include "skills/EffectSkill.h"
#include "skills/ImageEffect.h"

#include <algorithm>

namespace duskhold {

FrameImage::FrameImage(Ref<mImage> image, int width, int height) {
    if (!image || width <= 0 || height <= 0) return;
    frameWidth = width;
    frameHeight = height;
    // Rows below the last full frame are ignored: a height of 100 with frames of 30 gives 3.
    nFrame = image->getHeight() / height;
    imgFrame = std::move(image);
}

FrameImage::FrameImage(int effectImageId) : effectImageId(effectImageId) {
    if (effectImageId < 0) return;
    const auto& sizes = EffectSkill::arrInfoEff();
    // Set before the checks below: an id without a usable size still has frame 0, drawn whole
    // because frameHeight stays 0.
    nFrame = 1;
    if (effectImageId >= int(sizes.size())) return;
    const EffectSheet& size = sizes[effectImageId];
    if (size.frameWidth <= 0 || size.frameHeight <= 0) return;
    frameWidth = size.frameWidth;
    frameHeight = size.frameHeight;
    nFrame = std::max<int>(size.frameCount, 1);
}

Ref<mImage> FrameImage::image() const {
    return effectImageId >= 0 ? ImageEffect::setImage(effectImageId) : imgFrame;
}

void FrameImage::drawFrame(int index, int x, int y, int transform, int anchor, mGraphics& g) const {
    if (index < 0 || index >= nFrame) return;
    const Ref<mImage> picture = image();
    const bool isWhole = frameHeight == 0;
    const int width = isWhole ? mImage::getImageWidth(picture) : frameWidth,
              height = isWhole ? mImage::getImageHeight(picture) : frameHeight;
    g.drawRegion(picture, 0, index * height, width, height, transform, x, y, anchor, Clip::On);
}

void FrameImage::drawFrameEffectSkill(int index, int x, int y, int transform, int anchor, mGraphics& g) const {
    // On an empty sheet this passes -1, which drawFrame refuses.
    drawFrame(index < 0 || index >= nFrame ? nFrame - 1 : index, x, y, transform, anchor, g);
}

void FrameImage::drawFrameNew(const Ref<mImage>& image, int columns, int rows, int index, int x, int y,
                              int transform, int anchor, mGraphics& g) {
    if (!image || columns < 1 || rows < 1 || index < 0 || index >= columns * rows) return;
    int width = image->getWidth() / columns, height = image->getHeight() / rows;
    // With 2 columns of 3 rows, index 4 is column 4 / 3 = 1, row 4 % 3 = 1.
    g.drawRegion(image, index / rows * width, index % rows * height, width, height, transform, x, y, anchor,
                 Clip::On);
}

} // namespace duskhold
