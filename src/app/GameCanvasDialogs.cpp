#include "app/GameCanvasDialogs.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/dialogs/HelpDialog.h"
#include "game/GameScreen.h"
#include "social/MainHelp.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace duskhold {

namespace {

PerTab<int> openings;

struct Slot {
    PerTab<Ref<MainDialog>>& open;
    // What news have taken the place of, the latest last. It comes back when they close.
    PerTab<std::vector<Ref<MainDialog>>> covered;
};
Slot upper{GameCanvas::currentDialog, {}}, lower{GameCanvas::subDialog, {}};

// The player is writing it, or has still to answer it.
bool isUnfinished(const Ref<MainDialog>& dialog) {
    const Ref<BoxDialog> box = dialog.as<BoxDialog>();
    const bool isQuestion = dialog->isNews && !dialog->isOwn && box && box->buttons().size() > 1;
    return isQuestion || dialog->isWritten();
}

void cover(Slot& slot, const Ref<MainDialog>& news) {
    constexpr std::size_t most = 8;
    auto& covered = slot.covered();
    if (const Ref<MainDialog>& before = slot.open(); before && isUnfinished(before)) covered.push_back(before);
    // A question that is asked again is one question.
    std::erase_if(covered, [&](const Ref<MainDialog>& one) {
        return one == news || (!one->isWritten() && one->strinfo == news->strinfo);
    });
    if (covered.size() > most) covered.erase(covered.begin());
}

void put(Slot& slot, const Ref<MainDialog>& dialog) {
    if (dialog) dialog->opening = ++openings();
    const Ref<MainDialog> before = std::exchange(slot.open(), dialog);
    if (before && before != dialog) before->onClosed();
    if (const Ref<MainDialog>& front = upper.open() ? upper.open() : lower.open()) front->onFront();
}

void fill(Slot& slot, const Ref<MainDialog>& dialog) {
    dialog->isOwn = GameCanvas::isHandAtWork();
    dialog->onOpened();
    if (dialog->isNews && !dialog->isOwn)
        cover(slot, dialog);
    else
        std::erase(slot.covered(), dialog);
    put(slot, dialog);
}

void clear(Slot& slot) {
    auto& covered = slot.covered();
    if (covered.empty()) return put(slot, nullptr);
    const Ref<MainDialog> back = covered.back();
    covered.pop_back();
    back->layOut(); // the window may have another size now
    put(slot, back);
}

void set(Slot& slot, const Ref<MainDialog>& dialog) {
    if (!dialog) return clear(slot);
    dialog->layOut();
    fill(slot, dialog);
}

// A bubble of the tutorial had to make room.
void bringHelpBack() {
    constexpr int pause = 20;
    if (Ref<MainHelp> help = GameScreen::help(); help && help->Step >= 0) help->timeReset = pause;
}

} // namespace

void GameCanvas::setDialog(Ref<MainDialog> dialog) {
    dropPendingInput();
    set(upper, dialog);
}

void GameCanvas::setSubDialog(Ref<MainDialog> dialog) {
    if (front() >= Front::SubDialog) dropPendingInput(); // else it stays under what has the input
    set(lower, dialog);
}

void GameCanvas::end_Notice() {
    setDialog(nullptr);
    bringHelpBack();
}

void GameCanvas::end_Wait() {
    if (currentDialog() && currentDialog()->waitsFor) end_Notice();
}

void GameCanvas::end_Request() {
    if (currentDialog() && currentDialog()->waitsFor == MainDialog::NOTICE) end_Notice();
}

bool GameCanvas::isOpen(const Ref<MainDialog>& dialog) {
    auto isIn = [&](Slot& slot) { return slot.open() == dialog || std::ranges::count(slot.covered(), dialog) > 0; };
    return dialog && (isIn(upper) || isIn(lower));
}

void GameCanvas::withdraw(const Ref<MainDialog>& dialog) {
    for (Slot* slot : {&upper, &lower}) {
        std::erase(slot->covered(), dialog);
        if (dialog && slot->open() == dialog) clear(*slot);
    }
}

void GameCanvas::forgetCovered() {
    for (Slot* slot : {&upper, &lower}) slot->covered().clear();
}

void GameCanvas::end_Dialog() {
    clear(upper);
    clear(lower);
    clearKeyHold();
    clearKeyPressed();
    bringHelpBack();
}

void GameCanvas::end_Dialogs_Of_Screen() {
    auto stays = [](const MainDialog& dialog) { return (dialog.isNews && !dialog.isOwn) || dialog.isWritten(); };
    for (Slot* slot : {&upper, &lower})
        if (const Ref<MainDialog> dialog = slot->open(); dialog && !stays(*dialog)) clear(*slot);
    clearKeyHold();
    clearKeyPressed();
    bringHelpBack();
}

void GameCanvas::end_Dialog_Help() {
    if (currentDialog().as<HelpDialog>()) clear(upper);
}

} // namespace duskhold
