/*
 * Paints a standing mount from its sheet: a shadow first, then the frame that direction and
 * frameMount select.
 */
#include "world/Mount.h"

#include "platform/mGraphics.h"
#include "skills/FrameImage.h"
#include "world/ObjectData.h"

namespace duskhold {

void Mount::paint(mGraphics& g) {
    constexpr int columns = 3, rows = 5, shadowLift = 8;
    // The frames of a mount that stands: seen from the front, and all others.
    constexpr int8_t front[] = {5, 5, 5, 5, 5, 5, 6, 6, 6, 6, 6, 6}, side[] = {0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 1};
    const Ref<mImage> picture = typeMount == -1 ? nullptr : ObjectData::getImageMount(typeMount);
    // While the picture is still missing, the shadow is left out too, so no shadow lies there
    // alone.
    if (!picture) return;
    g.drawImage(shadow(), x, y - shadowLift, mGraphics::HCENTER | mGraphics::VCENTER, Clip::On);
    const auto& frames = Direction == DIR_DOWN ? front : side;
    // A frameMount outside the 12 steps falls back to the first one: 7 gives frame 6 from the
    // front, 12 gives 5.
    const int frame =
        frameMount >= 0 && frameMount < static_cast<int>(std::size(frames)) ? frames[frameMount] : frames[0];
    FrameImage::drawFrameNew(picture, columns, rows, frame, x + xMount, y + yMount - ysai - dy,
                             Direction == DIR_RIGHT ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE,
                             mGraphics::HCENTER | mGraphics::BOTTOM, g);
}

} // namespace duskhold
