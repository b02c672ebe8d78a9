/*
 * Draws the commands at the lower edge and performs them from held keys or taps. Painting first
 * checks whether a dialog or the menu is open, but the input methods do not, so they must run only
 * for the object that has the input. Keys go through performOnKey and taps through performOnTap,
 * and both ignore a command that is not set.
 */
#include "app/AvMain.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Main.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "platform/mFont.h"

namespace duskhold {

namespace {

bool isCovered() { return GameCanvas::currentDialog() || GameCanvas::menu2()->isShowMenu; }

// Clears the keys before performing, so that one press cannot perform twice or reach whatever the
// command opens. Without a command the keys stay as they are.
void performOnKey(const Ref<iCommand>& command, std::initializer_list<int> keys) {
    if (!command) return;
    for (int key : keys) {
        GameCanvas::clearKeyPressed(key);
        GameCanvas::clearKeyHold(key);
    }
    command->perform();
}

// A softkey that is no button of its own is tapped in its part of the lower edge.
void performOnTap(const Ref<iCommand>& command, int x) {
    constexpr int w = GameCanvas::wCommand, h = GameCanvas::hCommand;
    if (!command) return;
    if (command->isPosCmd()) return command->updatePointer();
    // The strip reaches 5 above the softkey row and 5 below the canvas: if hCommand were 25 on a
    // height of 320, it would run from 290 to 325.
    if (!GameCanvas::takeTap(x, GameCanvas::h() - h - 5, 2 * w, h + 10)) return;
    command->perform();
}

} // namespace

void AvMain::paint(mGraphics& g) {
    GameCanvas::resetTrans(g);
    if (!isCovered()) paintCmd(g);
}

void AvMain::paintCmd(mGraphics& g) {
    if (GameCanvas::isSmallScreen()) GameCanvas::resetTrans(g);
    int y = GameCanvas::h() - iCommand::hButtonCmd / 2 - 1;
    if (left) left->paint(g, GameCanvas::wCommand, y);
    if (right) right->paint(g, GameCanvas::w() - GameCanvas::wCommand, y);
    if (center) center->paint(g, GameCanvas::hw(), y);
}

void AvMain::paintCmd_OnlyText(mGraphics& g) {
    if (isCovered()) return;
    GameCanvas::resetTrans(g);
    bool isSmall = GameCanvas::isSmallScreen();
    int margin = isSmall ? 27 : 30;
    int y = GameCanvas::h() - GameCanvas::hCommand / 2 + (isSmall ? 1 : -4);
    auto draw = [&](const Ref<iCommand>& command, int x) {
        if (!command) return;
        if (isSmall)
            mFont::tahoma_7b_white.drawString(g, command->caption, x, y, mFont::CENTER);
        else
            Font3dWhite(g, command->caption, x, y, mFont::CENTER);
    };
    draw(left, margin);
    draw(right, GameCanvas::w() - margin);
    draw(center, GameCanvas::hw());
}

bool AvMain::takeKey(int key) {
    if (!GameCanvas::isKeyPressed(key)) return false;
    GameCanvas::clearKeyPressed(key);
    GameCanvas::clearKeyHold(key);
    return true;
}

void AvMain::updatekey() {
    const GameCanvas::Keys& held = GameCanvas::keyMyHold();
    // Only one softkey is performed per tick, and the center one goes first. On a PC, CHOOSE alone
    // does not count here.
    if (held[GameKey::RETURN] || (!Main::isPC() && held[GameKey::CHOOSE]))
        performOnKey(center, {GameKey::CHOOSE, GameKey::RETURN});
    else if (held[GameKey::SOFT_LEFT])
        performOnKey(left, {GameKey::SOFT_LEFT});
    else if (held[GameKey::SOFT_RIGHT])
        performOnKey(right, {GameKey::SOFT_RIGHT});
}

void AvMain::updatePointer() {
    if (!left || !left->isNotShowTab) performOnTap(left, 0);
    performOnTap(right, GameCanvas::w() - 2 * GameCanvas::wCommand);
    performOnTap(center, GameCanvas::hw() - GameCanvas::wCommand);
}

// max is the last index, not the count. With max 4, a select of 5 gives 0 when going around and 4
// otherwise; -1 gives 4 or 0.
int AvMain::resetSelect(int select, int max, bool isAround) {
    if (select < 0) return isAround ? max : 0;
    if (select > max) return isAround ? 0 : max;
    return select;
}

} // namespace duskhold
