#include "app/GameCanvas.h"

#include "app/MainDialog.h"
#include "game/GameScreen.h"
#include "social/MainHelp.h"

namespace duskhold {

void GameCanvas::setDialog(Ref<MainDialog> dialog) {
    dropPendingInput();
    if (dialog) dialog->layOut();
    currentDialog() = std::move(dialog);
}

void GameCanvas::setSubDialog(Ref<MainDialog> dialog) {
    dropPendingInput();
    if (dialog) dialog->layOut();
    subDialog() = std::move(dialog);
}

void GameCanvas::end_Dialog() {
    constexpr int helpPause = 20;
    currentDialog() = nullptr;
    subDialog() = nullptr;
    clearKeyHold();
    clearKeyPressed();
    if (Ref<MainHelp> help = GameScreen::help(); help && help->Step >= 0) help->timeReset = helpPause;
}

void GameCanvas::end_Dialog_Help() { currentDialog() = nullptr; }

} // namespace duskhold
