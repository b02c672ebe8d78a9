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

PerTab<int> openings;

void fill(PerTab<Ref<MainDialog>>& slot, Ref<MainDialog> dialog) {
    if (dialog) {
        PaintInfoGameScreen::timeDoNotClick() = GameCanvas::timeNow();
        dialog->opening = ++openings();
        dialog->isOwn = GameCanvas::isHandAtWork();
        dialog->onOpened();
    }
    Ref<MainDialog> before = std::exchange(slot(), dialog);
    if (before && before != dialog) before->onClosed();
}

// A bubble of the tutorial had to make room.
void bringHelpBack() {
    constexpr int pause = 20;
    if (Ref<MainHelp> help = GameScreen::help(); help && help->Step >= 0) help->timeReset = pause;
}

} // namespace

void GameCanvas::setDialog(Ref<MainDialog> dialog) {
    dropPendingInput();
    if (dialog) dialog->layOut();
    fill(currentDialog, std::move(dialog));
}

void GameCanvas::setSubDialog(Ref<MainDialog> dialog) {
    if (front() >= Front::SubDialog) dropPendingInput(); // else it stays under what has the input
    if (dialog) dialog->layOut();
    fill(subDialog, std::move(dialog));
}

void GameCanvas::end_Notice() {
    setDialog(nullptr);
    bringHelpBack();
}

void GameCanvas::end_Dialog() {
    fill(currentDialog, nullptr);
    fill(subDialog, nullptr);
    clearKeyHold();
    clearKeyPressed();
    bringHelpBack();
}

void GameCanvas::end_Dialogs_Of_Screen() {
    auto stays = [](const MainDialog& dialog) { return (dialog.isNews && !dialog.isOwn) || dialog.isWritten(); };
    for (PerTab<Ref<MainDialog>>* slot : {&currentDialog, &subDialog})
        if (const Ref<MainDialog> dialog = (*slot)(); dialog && !stays(*dialog)) fill(*slot, nullptr);
    clearKeyHold();
    clearKeyPressed();
    bringHelpBack();
}

void GameCanvas::end_Dialog_Help() { fill(currentDialog, nullptr); }

} // namespace duskhold
