#include "app/GameCanvasDialogs.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/dialogs/HelpDialog.h"
#include "game/GameScreen.h"
#include "social/ChatTextField.h"
#include "social/MainHelp.h"

#include <algorithm>
#include <functional>
#include <utility>
#include <vector>

namespace duskhold {

namespace {

PerTab<int> openings;

struct Slot {
    PerTab<Ref<MainDialog>>& open;
    // What has to wait under the open one, the latest last. It comes back when that closes.
    PerTab<std::vector<Ref<MainDialog>>> covered;
};
Slot upper{GameCanvas::currentDialog, {}}, lower{GameCanvas::subDialog, {}};

// The server waits for an answer.
bool isAsked(const MainDialog& dialog) {
    const auto* box = dynamic_cast<const BoxDialog*>(&dialog);
    return dialog.cameByItself() && box && box->buttons().size() > 1;
}

// Whether the open dialog comes back after the next one. Only what the player opens himself takes the place of
// his own: it is a step further. The tutorial brings its bubbles back.
bool comesBack(const MainDialog& open, const MainDialog& next) {
    if (open.waitsFor || open.closesByItself() || dynamic_cast<const HelpDialog*>(&open)) return false;
    const bool isHis = open.isWritten() || (open.isOwn && !open.isNews);
    return isAsked(open) || next.closesByItself() || (isHis && next.cameByItself());
}

void cover(Slot& slot, const Ref<MainDialog>& next) {
    constexpr std::size_t most = 8;
    auto& covered = slot.covered();
    if (const Ref<MainDialog>& open = slot.open(); open && comesBack(*open, *next)) covered.push_back(open);
    // A question that is asked again is one question.
    std::erase_if(covered, [&](const Ref<MainDialog>& one) {
        return one == next || (isAsked(*one) && !one->isWritten() && one->isSame(*next));
    });
    if (covered.size() <= most) return;
    // What he has written goes last.
    const auto oldest = std::ranges::find_if(covered, [](const auto& one) { return !one->isWritten(); });
    covered.erase(oldest == covered.end() ? covered.begin() : oldest);
}

void put(Slot& slot, const Ref<MainDialog>& dialog) {
    if (dialog) dialog->opening = ++openings();
    const Ref<MainDialog> before = std::exchange(slot.open(), dialog);
    if (before && before != dialog) before->onClosed();
    if (const Ref<MainDialog>& front = upper.open() ? upper.open() : lower.open())
        front->onFront();
    else if (ChatTextField::isShow())
        ChatTextField::gI()->onFront();
}

void fill(Slot& slot, const Ref<MainDialog>& dialog) {
    dialog->isOwn = GameCanvas::isHandAtWork();
    dialog->onOpened();
    cover(slot, dialog);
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

bool staysOnNextScreen(const Ref<MainDialog>& dialog) { return dialog->cameByItself() || dialog->isWritten(); }

void afterClosing() {
    GameCanvas::clearKeyHold();
    GameCanvas::clearKeyPressed();
    bringHelpBack();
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
    if (upper.open()) clear(upper);
    if (lower.open() && !staysOnNextScreen(lower.open())) clear(lower);
    afterClosing();
}

void GameCanvas::end_All_Dialogs() {
    forgetCovered();
    clear(upper);
    clear(lower);
    afterClosing();
}

void GameCanvas::end_Dialogs_Of_Screen() {
    for (Slot* slot : {&upper, &lower}) {
        std::erase_if(slot->covered(), std::not_fn(staysOnNextScreen));
        if (slot->open() && !staysOnNextScreen(slot->open())) clear(*slot);
    }
    afterClosing();
}

void GameCanvas::end_Dialog_Help() {
    if (currentDialog().as<HelpDialog>()) clear(upper);
}

} // namespace duskhold
