#include "game/MainItemMap.h"

#include "app/GameCanvas.h"
#include "app/MainScreen.h"

namespace duskhold {

bool MainItemMap::isInScreen() {
    const Camera& view = MainScreen::cameraMain();
    int left = x + dx, top = y + dy;
    return left + wOne >= view.xCam && left - wOne <= view.xCam + GameCanvas::w() && top + hOne >= view.yCam &&
           top - hOne <= view.yCam + GameCanvas::h();
}

} // namespace duskhold
