#include "app/GameCanvasDialogs.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/MainDialog.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "social/MainHelp.h"

#include <utility>

namespace duskhold {

namespace {

void fill(PerTab<Ref<MainDialog>>& slot, Ref<MainDialog> dialog) {
    if (dialog) PaintInfoGameScreen::timeDoNotClick() = GameCanvas::timeNow();
    Ref<MainDialog> before = std::exchange(slot(), dialog);
    if (before && before != dialog) before->onClosed();
}

} // namespace

void GameCanvas::setDialog(Ref<MainDialog> dialog) {
    dropPendingInput();
    if (dialog) dialog->layOut();
    fill(currentDialog, std::move(dialog));
}

void GameCanvas::setSubDialog(Ref<MainDialog> dialog) {
    dropPendingInput();
    if (dialog) dialog->layOut();
    fill(subDialog, std::move(dialog));
}

void GameCanvas::end_Dialog() {
    constexpr int helpPause = 20;
    fill(currentDialog, nullptr);
    fill(subDialog, nullptr);
    clearKeyHold();
    clearKeyPressed();
    if (Ref<MainHelp> help = GameScreen::help(); help && help->Step >= 0) help->timeReset = helpPause;
}

void GameCanvas::end_Dialog_Help() { fill(currentDialog, nullptr); }

} // namespace duskhold
