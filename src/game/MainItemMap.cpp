/*
 * Decides by position and picture size whether an item is near enough to the camera to count as
 * seen.
 */
#include "game/MainItemMap.h"

#include "app/GameCanvasMeasures.h"
#include "app/MainScreen.h"
#include "world/ObjectData.h"

namespace duskhold {

bool MainItemMap::isInScreen() {
    // While a side is 0, the picture is measured again with each call.
    if (wOne == 0 || hOne == 0) {
        Ref<mImage> picture = ObjectData::getImagePartItemMap(IDImage);
        wOne = mImage::getImageWidth(picture);
        hOne = mImage::getImageHeight(picture);
    }
    const Camera& view = MainScreen::cameraMain();
    int left = x + dx, top = y + dy;
    // Items up to one picture size beyond the right or lower edge still count.
    return left + wOne >= view.xCam && left - wOne <= view.xCam + GameCanvas::w() && top + hOne >= view.yCam &&
           top - hOne <= view.yCam + GameCanvas::h();
}

} // namespace duskhold
