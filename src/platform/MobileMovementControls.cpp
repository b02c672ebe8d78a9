/*
 * Places the steering pad and resamples its pictures, both through the same enlargement, so that
 * distances and pictures grow together. On a PC sizes and pictures stay as they are.
 */
#include "platform/MobileMovementControls.h"

#include "app/GameCanvasMeasures.h"
#include "app/Main.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"

#include <cmath>

namespace duskhold {

// Times 1.2, rounded to the nearest: 32 gives 389 / 10 = 38.
int MobileMovementControls::enlarged(int size) { return Main::isPC() ? size : (size * 12 + 5) / 10; }

MobileMovementControls::Pad MobileMovementControls::Layout(host::Rect safeArea) {
    float left = 0, bottom = 0;
    if (!Main::isPC()) {
        left = safeArea.x;
        bottom = host::screen().height() - safeArea.y - safeArea.height;
    }
    // Rounds up, so that a partly covered logical pixel counts as covered: 50 device pixels at
    // zoom 3 are 17.
    auto logical = [](float inset) { return static_cast<int>(std::ceil(inset / mGraphics::zoomLevel())); };
    return {enlarged(30), logical(left) + enlarged(50), GameCanvas::h() - logical(bottom) - enlarged(50)};
}

Ref<mImage> MobileMovementControls::Resize(const Ref<mImage>& image, bool isArrow) {
    if (Main::isPC() || !image) return image;
    int scale = image->pixelScale();
    // An arrow gets the fixed arrow size whatever its picture measures; other pictures grow from
    // their own size.
    int width = scale * (isArrow ? ArrowWidth() : enlarged(image->getWidth()));
    int height = scale * (isArrow ? ArrowHeight() : enlarged(image->getHeight()));

    const host::Texture& source = image->texture();
    auto resized = std::make_shared<host::Texture>(width, height);
    auto pixel = resized->writablePixels().begin();
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            *pixel++ = source.pixel(source.width() * x / width, source.height() * y / height);
    return make<mImage>(resized, scale);
}

} // namespace duskhold
