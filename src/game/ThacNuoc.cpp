/*
 * Animates and draws one tile of a waterfall. update() picks the frame and paint() cuts it out of
 * a picture that holds its frames one below the other; tiles with the same number share that
 * picture.
 */
#include "game/ThacNuoc.h"

#include "app/GameCanvasMeasures.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"

#include <string>

namespace duskhold {

namespace {

constexpr int pictures = 9, frames = 4, side = 24;

// Packaged pictures, loaded with the first waterfall that is drawn.
PerTab<std::array<Ref<mImage>, pictures>> allImgThac;

const Ref<mImage>& picture(int id) {
    Ref<mImage>& image = allImgThac().at(id);
    if (!image) image = mImage::createImage("/tilethac" + std::to_string(id) + ".png");
    return image;
}

} // namespace

void ThacNuoc::update() {
    constexpr int ticksPerFrame = 4;
    if (GameCanvas::gameTick() % ticksPerFrame == 0) indexTile = (indexTile + 1) % frames;
}

void ThacNuoc::paint(mGraphics& g) const {
    // Numbers from 9 on draw nothing.
    if (idImgThac >= pictures) return;
    g.drawRegion(picture(idImgThac), 0, indexTile * side, side, side, 0, x, y);
}

} // namespace duskhold
