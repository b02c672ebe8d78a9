/*
 * Moves the open menu on by a tick and turns keys and pointer into choices. updateMenuKey reads
 * the input and either performs an entry at once or, for a touch, highlights it and sets
 * waitToPerform, which updateMenu counts down. Performing an entry can close this menu or fill it
 * with another, so isShowMenu is asked again between steps, and a command is held in a local Ref
 * while it runs.
 */
#include "app/Menu2.h"

#include "app/FirstMoment.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/Main.h"
#include "app/iCommand.h"
#include "platform/mSound.h"
#include "tabs/TabInput.h"
#include "world/MainObject.h"

#include <algorithm>

namespace duskhold {

namespace {

// Whether one of the keys went down. It counts once.
bool takeKeys(std::initializer_list<int> keys) {
    bool isPressed = std::ranges::any_of(keys, GameCanvas::isKeyPressed);
    // All the listed keys are cleared, pressed or not, so that a second one of the group doesn't
    // act on the next tick or in the next menu.
    if (isPressed)
        for (int key : keys) GameCanvas::keyMyPressed()[key] = GameCanvas::keyMyHold()[key] = false;
    return isPressed;
}

bool takeSelectKey() { return takeKeys({GameKey::CHOOSE, GameKey::SOFT_LEFT, GameKey::RETURN}); }

} // namespace

// --- a tick ---

void Menu2::updateMenu() {
    if (isNPCMenu == QUICK_MENU) animateQuickBar();
    moveCamera();
    if (isNPCMenu == NPC_MENU) {
        // While words appear, the text follows them: with 7 lines begun and room for 5 it is
        // scrolled by two lines. Afterwards this leaves the position to the player.
        if (!runText->checkDlgStep()) {
            runText->updateDlg();
            scroll.cmtoX = std::max(runText->begunLines() * scroll.itemH - scroll.maxH, 0);
        }
        // Goes over a copy, since an answer can open another menu and so replace menuItems during
        // the loop.
        for (const Ref<iCommand>& answer : Commands(menuItems))
            if (isShowMenu) answer->updatePointer();
    }
    if (isNPCMenu == QUICK_MENU) showPressedIcon();
    if (!scroll.isSameGesture()) waitToPerform = 0; // something came between
    // A value of 1 is performed in this very pass.
    if (waitToPerform > 0 && --waitToPerform == 0) performSelected();
    if (isShowMenu) updatePointer();
}

// The bar grows or shrinks by one icon a tick, so a width of 280 takes 7 ticks. Closing is tested
// before timeShow is cleared, because its sign tells a bar that has shut from one that is about to
// open.
void Menu2::animateQuickBar() {
    if (timeShow == 0) return;
    hShow = std::clamp(hShow + timeShow * menuW, 0, w);
    if (timeShow < 0 && hShow == 0) doCloseMenu();
    if (hShow == 0 || hShow == w) timeShow = 0;
}

// An icon tells what it is while the mouse, a finger or the arrow keys are on it.
void Menu2::showPressedIcon() {
    for (int i = 0; i < menuItems.size(); ++i) {
        Ref<iCommand> icon = menuItems.elementAt(i);
        icon->updatePointerShow(scroll.cmx, 0);
        bool isPointedAt =
            Main::isPC() && GameCanvas::isMouseOver(menuX + i * menuW - scroll.cmx, menuY, menuW - 1, menuH);
        // A highlight from keys or a finger takes precedence over the mouse.
        if (scroll.value < 0 ? isPointedAt : i == scroll.value) icon->frameCmd = 1;
    }
}

void Menu2::moveCamera() {
    if (isModSettings)
        scroll.cmx = scroll.cmtoX;
    else
        scroll.moveCamera();
}

void Menu2::performSelected() {
    Ref<iCommand> command = menuItems.elementAt(scroll.value);
    if (!command || !FirstMoment::allows(*command)) return;
    // Hidden before the command runs, so that a menu opened by the command stays visible. A
    // command that FirstMoment refuses leaves the menu open.
    isShowMenu = false;
    perform(command);
    GameCanvas::isPointerEnd() = true;
}

// The flag is lowered afterwards as well, since a command that opens no menu would otherwise leave
// it for some later, unrelated opening.
void Menu2::perform(const Ref<iCommand>& command) {
    isPerforming = true;
    command->carryOut();
    isPerforming = false;
    mSound::playSound(mSound::SOUND_EFF_MENU);
}

// --- keys and pointer ---

void Menu2::updateMenuKey() {
    if (!isShowMenu || (isModSettings && HandleSettingsTap())) return;
    if (isNPCMenu == NPC_MENU) {
        // Back works only if one of the answers is a way out; otherwise the talk stays.
        if (TabInput::wantsBack()) return leaveTalk();
        // The tap that completes the text is used up, so it doesn't also choose an answer. Once
        // all words are there, taps pass through.
        if (GameCanvas::isPointerSelect() && completeTalk()) GameCanvas::useTap();
        updateTalkKeys();
        scroll.update_Pos_UP_DOWN();
    } else if (TabInput::wantsBack()) {
        leave();
    } else {
        updateListKeys();
        if (isShowMenu) updateGesture();
    }
    if (isShowMenu) updatekey();
}

void Menu2::updateListKeys() {
    int step = takeKeys({GameKey::UP}) ? -1 : takeKeys({GameKey::DOWN}) ? 1 : 0;
    int side = takeKeys({GameKey::LEFT}) ? -1 : takeKeys({GameKey::RIGHT}) ? 1 : 0;
    if (side && isGiaotiep())
        turnFocus(side);
    else if (side)
        step = side;
    if (step) {
        // Without a highlight the value is -1: Down leads to -1 + 1 = 0, the first entry, while Up
        // goes straight to the last.
        scroll.value = scroll.value < 0 && step < 0 ? menuItems.size() - 1
                                                    : resetSelect(scroll.value + step, menuItems.size() - 1, true);
        // Needs the visible length in the direction of scrolling: the height for a list, the width
        // for a strip or the quick bar.
        scroll.show(scroll.value, isNPCMenu == NORMAL && !isStrip() ? menuH : w);
    }
    if (scroll.value >= 0 && takeSelectKey()) performSelected();
}

void Menu2::updateTalkKeys() {
    int last = menuItems.size() - 1;
    if (takeKeys({GameKey::UP, GameKey::LEFT}))
        scroll.value = resetSelect(scroll.value - 1, last, false);
    else if (takeKeys({GameKey::RIGHT, GameKey::DOWN}))
        scroll.value = resetSelect(scroll.value + 1, last, false);
    if (!takeSelectKey()) return;
    // The talk is still open while the answer runs; nothing here closes it.
    if (Ref<iCommand> answer = menuItems.elementAt(scroll.value)) answer->perform();
}

bool Menu2::completeTalk() {
    if (isNPCMenu != NPC_MENU || !runText || runText->checkDlgStep()) return false;
    runText->nextDlgStep();
    return true;
}

void Menu2::leaveTalk() {
    for (const Ref<iCommand>& answer : Commands(menuItems))
        if (answer->isWayOut) return doCloseMenu();
}

void Menu2::turnFocus(int step) {
    SelectFocus = resetSelect(SelectFocus + step, vecFocus.size() - 1, true);
    objSelect = vecFocus.elementAt(SelectFocus);
}

// The arrows beside the object that the commands act on.
void Menu2::updateFocusTaps() {
    constexpr int side = 28;
    // The middle of the band that paintFocus draws, so these squares must move together with its
    // arrows.
    int y = menuY + GameCanvas::hCommand + menuW / 2 - hPlus - side / 2;
    int step = GameCanvas::isPointSelect(menuX - 1, y, side, side)              ? -1
               : GameCanvas::isPointSelect(menuX + w - side + 1, y, side, side) ? 1
                                                                                : 0;
    if (!step) return;
    GameCanvas::useTap();
    turnFocus(step);
}

void Menu2::updateGesture() {
    constexpr int margin = 5;
    bool isList = isNPCMenu == NORMAL && !isStrip();
    if (isGiaotiep()) updateFocusTaps();

    int p = isList ? GameCanvas::py() : GameCanvas::px();
    int start = isList ? menuY : menuX;
    switch (scroll.follow(p)) {
    case ListNew::Touch::None: break;
    // A row of 32, scrolled by 64 and touched 40 below the top, gives (64 + 40) / 32 = 3.
    case ListNew::Touch::Held: scroll.value = (scroll.cmtoX + p - start) / menuW; break;
    // A settings menu is left out, as HandleSettingsTap does its choosing.
    case ListNew::Touch::Tap:
        // On a list the finger may not wander at all, since it would scroll.
        if (isModSettings || (isList && !GameCanvas::isPointerSelect())) break;
        scroll.value = (scroll.cmx + p - start) / menuW;
        // Left to updateMenu, which drops the choice if another gesture comes between.
        waitToPerform = 1;
        break;
    case ListNew::Touch::LongPress: waitToPerform = 1; break;
    }

    bool isOutside =
        GameCanvas::isPointerSelect() &&
        !GameCanvas::isPoint(menuX - margin, menuY - hPlus - margin, w + 2 * margin, hPlus + menuH + 2 * margin);
    if (isOutside) leave();
}

// The quick bar slides shut first.
void Menu2::leave() {
    if (isNPCMenu == QUICK_MENU)
        timeShow = -1;
    else
        doCloseMenu();
}

bool Menu2::HandleSettingsTap() {
    bool isTap = GameCanvas::isPointerRelease() && GameCanvas::isPointerClick() && GameCanvas::isPointerSelect();
    if (!isTap || !GameCanvas::isPointLast(menuX, menuY, w, menuH) || !GameCanvas::isPoint(menuX, menuY, w, menuH))
        return false;
    // The area is 8 pixels higher than its rows: with 3 rows, a tap 100 below the top gives index
    // 3, past the last entry, hence the check that follows.
    Ref<iCommand> command = menuItems.elementAt((scroll.cmx + GameCanvas::py() - menuY) / menuW);
    if (!command) return false;
    // open drops no input when the same settings menu shows again, so it is cleared here, before
    // the command runs.
    GameCanvas::clearAll();
    isShowMenu = false;
    perform(command);
    return true;
}

} // namespace duskhold
