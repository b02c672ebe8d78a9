#include "app/MainScreen.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/TField.h"
#include "items/Buy_Sell_Screen.h"
#include "social/ChatTextField.h"
#include "tabs/TabInput.h"

namespace duskhold {

PerTab<Camera> MainScreen::cameraMain, MainScreen::cameraSub;
PerTab<Weak<MainScreen>> MainScreen::waiting;

namespace {

// On a map, or on the way to the next one.
bool isPlaying(const Ref<MainScreen>& screen) {
    return screen && (!screen->isBeforeGame() || screen == GameCanvas::load());
}

} // namespace

void MainScreen::Show() {
    const bool wasPlaying = isPlaying(GameCanvas::currentScreen());
    GameCanvas::dropPendingInput();
    GameCanvas::clearKeyPressed();
    GameCanvas::currentScreen() = this;
    GameCanvas::menu2()->isShowMenu = false;
    if (wasPlaying && isPlaying(this)) {
        GameCanvas::end_Dialogs_Of_Screen();
    } else {
        GameCanvas::end_All_Dialogs();
        if (ChatTextField::isShow()) ChatTextField::gI()->setChat();
        if (Ref<TField> field = TField::currentTField().lock()) field->setFocus(false); // it would take the keys
    }
    layOut();
}

namespace {

// Whether one is the other, or leads back to it.
bool leadsTo(const MainScreen* from, const MainScreen* to) {
    while (from && from != to) from = from->lastScreen.get();
    return from;
}

} // namespace

void MainScreen::Show(Ref<MainScreen> last) {
    if (last && (last->isBeforeGame() || !leadsTo(GameCanvas::currentScreen().get(), last.get()))) {
        waiting() = this;
        return;
    }
    // Somebody waits in a trade: who closes what has come over it goes back there.
    const Ref<MainScreen> trade = GameCanvas::buy_sell();
    if (last && trade && leadsTo(GameCanvas::currentScreen().get(), trade.get()) &&
        !leadsTo(last.get(), trade.get()))
        last = trade;
    if (last && !leadsTo(last.get(), this)) lastScreen = last;
    MainScreen::Show();
}

Ref<MainScreen> MainScreen::behind() const {
    if (!isWindow()) return nullptr;
    Ref<MainScreen> screen = lastScreen;
    while (screen && screen->isWindow()) screen = screen->lastScreen;
    return screen;
}

void MainScreen::updatekey() {
    if (TabInput::wantsBack()) return keyBack();
    AvMain::updatekey();
}

void MainScreen::paint(mGraphics& g) {
    if (GameCanvas::currentScreen() == this) AvMain::paint(g);
}

} // namespace duskhold
