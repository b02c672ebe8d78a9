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

// What is open in each slot, the dialog that shows last. The others come back after it.
struct Slot {
    PerTab<Ref<MainDialog>>& shown;
    PerTab<std::vector<Ref<MainDialog>>> open;
};
Slot upper{GameCanvas::currentDialog, {}}, lower{GameCanvas::subDialog, {}};

enum class Sort { Window, News, Question };
Sort sortOf(const MainDialog& dialog) {
    return dialog.isQuestion() ? Sort::Question : dialog.isNews ? Sort::News : Sort::Window;
}

// Whether the next dialog takes the place of one that is open. There is one question, one notice, and one window
// that the player has opened; the tutorial brings its bubbles back. What he writes gives way to his own next step
// alone.
bool givesWay(const MainDialog& open, const MainDialog& next) {
    if (open.waitsFor || open.closesByItself() || dynamic_cast<const HelpDialog*>(&open)) return true;
    if (next.closesByItself()) return false;
    if (!open.cameByItself() && !next.cameByItself()) return true;
    return !open.isWritten() && sortOf(open) == sortOf(next);
}

// Brings to the front what is to show now.
void show() {
    for (Slot* slot : {&upper, &lower}) {
        const Ref<MainDialog> now = slot->open().empty() ? nullptr : slot->open().back();
        const Ref<MainDialog> before = std::exchange(slot->shown(), now);
        if (before == now) continue;
        if (now) now->layOut(); // the window may have another size by now
        if (before) before->onClosed();
    }
    if (const Ref<MainDialog>& front = upper.shown() ? upper.shown() : lower.shown())
        front->onFront();
    else if (ChatTextField::isShow())
        ChatTextField::gI()->onFront();
}

void fill(Slot& slot, const Ref<MainDialog>& next) {
    next->isOwn = GameCanvas::isHandAtWork();
    next->opening = ++openings();
    next->layOut();
    next->onOpened();
    for (Slot* one : {&upper, &lower})
        std::erase_if(one->open(), [&](const Ref<MainDialog>& open) {
            const bool isInItsPlace = one == &slot || (open->isQuestion() && next->isQuestion());
            return open == next || (isInItsPlace && givesWay(*open, *next));
        });
    slot.open().push_back(next);
    show();
}

void clear(Slot& slot) {
    if (slot.open().empty()) return;
    slot.open().pop_back();
    show();
}

template <class Condition> void clearWhere(Condition isOver) {
    for (Slot* slot : {&upper, &lower})
        if (std::erase_if(slot->open(), isOver)) show();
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
    dialog ? fill(upper, dialog) : clear(upper);
}

void GameCanvas::setSubDialog(Ref<MainDialog> dialog) {
    if (front() >= Front::SubDialog) dropPendingInput(); // else it stays under what has the input
    dialog ? fill(lower, dialog) : clear(lower);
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
    return std::ranges::count(upper.open(), dialog) + std::ranges::count(lower.open(), dialog) > 0;
}

void GameCanvas::withdraw(const Ref<MainDialog>& dialog) {
    clearWhere([&](const Ref<MainDialog>& one) { return one == dialog; });
}

void GameCanvas::end_Dialog() {
    if (currentDialog() || subDialog()) dropPendingInput();
    clear(upper);
    if (subDialog() && !staysOnNextScreen(subDialog())) clear(lower);
    afterClosing();
}

void GameCanvas::end_All_Dialogs() {
    clearWhere([](const Ref<MainDialog>&) { return true; });
    afterClosing();
}

void GameCanvas::end_Dialogs_Of_Screen() {
    clearWhere(std::not_fn(staysOnNextScreen));
    afterClosing();
}

void GameCanvas::end_Dialogs_Of_Place() {
    clearWhere([](const Ref<MainDialog>& dialog) {
        return !staysOnNextScreen(dialog) || (dialog->isQuestion() && !dialog->isWritten());
    });
    afterClosing();
}

void GameCanvas::end_Dialog_Help() {
    if (currentDialog().as<HelpDialog>()) clear(upper);
}

} // namespace duskhold
