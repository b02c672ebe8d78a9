/*
 * Tests a point against the camera's view, widened by w and h on both sides, edges included.
 */
#include "skills/MainEffect.h"

#include "app/GameCanvasMeasures.h"
#include "app/MainScreen.h"

namespace duskhold {

bool MainEffect::isInScreen(int x, int y, int w, int h) {
    const Camera& view = MainScreen::cameraMain();
    return x >= view.xCam - w && x <= view.xCam + GameCanvas::w() + w && y >= view.yCam - h &&
           y <= view.yCam + GameCanvas::h() + h;
}

} // namespace duskhold
