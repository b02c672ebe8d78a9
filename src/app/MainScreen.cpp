#include "app/MainScreen.h"

#include "app/GameCanvas.h"
#include "app/Menu2.h"

namespace duskhold {

PerTab<Camera> MainScreen::cameraMain, MainScreen::cameraSub;

void MainScreen::Show() {
    GameCanvas::dropPendingInput();
    GameCanvas::clearKeyPressed();
    GameCanvas::currentScreen() = this;
    GameCanvas::end_Dialog();
    GameCanvas::menu2()->isShowMenu = false;
}

void MainScreen::Show(Ref<MainScreen> last) {
    bool isAbove = false;
    for (MainScreen* screen = last.get(); screen && !isAbove; screen = screen->lastScreen.get())
        isAbove = screen == this;
    if (last && !isAbove) lastScreen = last;
    MainScreen::Show();
}

} // namespace duskhold
