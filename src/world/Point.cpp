/*
 * Ages marks on the ground tick by tick and flags them for removal, while paint() draws footprints
 * alone and skips flagged ones.
 */
#include "world/Point.h"

#include "game/GameScreen.h"
#include "platform/CreateImageStatic.h"
#include "platform/mGraphics.h"
#include "skills/FrameImage.h"

namespace duskhold {

void Point::updateInMap() {
    constexpr int mostFootprints = 9; // that stay
    if (color == DAU_CHAN && GameScreen::vecStep().size() <= mostFootprints) return;
    ++f;
    // With maxframe 3, frame runs from 0 to 4, so frame / 2 gives 0, 0, 1, 1, 2.
    if (maxframe > 1 && (++frame + 1) / 2 >= maxframe) frame = 0;
    if (f >= fRe) isRemove = true;
}

void Point::paint(mGraphics& g) const {
    if (isRemove || color != DAU_CHAN) return;
    const int smaller = isSmall && f >= fSmall;
    CreateImageStatic::FraEffInMap()->drawFrame(frame / 2 + smaller, x, y, dis,
                                                mGraphics::HCENTER | mGraphics::VCENTER, g);
}

} // namespace duskhold
