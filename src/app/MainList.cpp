/*
 * Moves the selection by key or finger and runs the command of the chosen row. The choose key
 * performs it at once, while the finger only sets waitToPerform, which updateMenuKey counts down.
 */
#include "app/MainList.h"

#include "app/AvMain.h"
#include "app/GameCanvasInput.h"
#include "app/iCommand.h"
#include "platform/mSound.h"

#include <algorithm>

namespace duskhold {

MainList::MainList(int x, int y, int maxW, int maxH, int itemH, int maxSize, int limX, int value,
                   mVector<Ref<iCommand>> vec)
    : ListNew(x, y, maxW, maxH, itemH, maxSize, limX), vecCmd(std::move(vec)) {
    this->value = value;
}

void MainList::updateMenu() {
    moveCamera();
    xc = std::max(xc / 2, 0);
}

void MainList::updateMenuKey() {
    constexpr int up[] = {GameKey::UP, GameKey::LEFT}, down[] = {GameKey::RIGHT, GameKey::DOWN};
    auto isPressed = [](const int(&keys)[2]) {
        return GameCanvas::isKeyPressed(keys[0]) || GameCanvas::isKeyPressed(keys[1]);
    };
    int step = isPressed(up) ? -1 : isPressed(down) ? 1 : 0;
    if (step && maxSize > 0) {
        // Both keys of the direction are cleared, so one press moves one row.
        for (int key : step < 0 ? up : down) GameCanvas::clearKeyPressed(key);
        value = AvMain::resetSelect(value + step, maxSize - 1, true);
        show(value, maxH);
    }
    if (GameCanvas::keyMyHold()[GameKey::CHOOSE]) performRow();
    updateFinger();
    // A new press or a window that opened meanwhile calls the waiting row off.
    if (waitToPerform > 0 && !isSameGesture()) waitToPerform = 0;
    // The count starts in the tick that set it: a long press is performed at once, a tap four
    // ticks later.
    if (waitToPerform > 0 && --waitToPerform == 0) {
        performRow();
        GameCanvas::isPointerEnd() = true;
    }
}

void MainList::updateFinger() {
    int p = GameCanvas::py();
    switch (follow(p)) {
    case Touch::None: break;
    case Touch::Held: value = (p + cmtoX - y) / itemH; break;
    case Touch::Tap:
        // With p at 130, y at 50, cmx at 40 and rows of 30, this is 120 / 30, row 4.
        value = (p + cmx - y) / itemH;
        waitToPerform = 5;
        break;
    case Touch::LongPress: waitToPerform = 1; break;
    }
}

void MainList::performRow() {
    Ref<iCommand> command = vecCmd.elementAt(value);
    if (!command) return;
    command->carryOut();
    mSound::playSound(mSound::SOUND_EFF_MENU);
}

} // namespace duskhold
