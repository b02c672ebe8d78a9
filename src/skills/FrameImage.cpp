#include "skills/FrameImage.h"
namespace duskhold {
FrameImage::FrameImage(Ref<mImage> image, int width, int height) {
    if (!image || width <= 0 || height <= 0) return;
    frameWidth = width;
    frameHeight = height;
    nFrame = image->getHeight() / height;
    imgFrame = std::move(image);
}
} // namespace duskhold
