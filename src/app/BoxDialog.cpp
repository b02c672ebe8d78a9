/*
 * Runs a box with buttons from layout to closing. The layout methods set the box, the scrolling
 * list and the button places, which painting and input then read. In each tick a dialog's own keys
 * and taps come before its buttons. An answer may close the dialog at once, so isOpen is asked
 * again before input is passed on.
 */
#include "app/BoxDialog.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Layers.h"
#include "app/iCommand.h"
#include "game/PaintInfoGameScreen.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mSound.h"
#include "tabs/TabInput.h"
#include "texts/T.h"

#include <algorithm>

namespace duskhold {

void BoxDialog::closeDialog() {
    if (GameCanvas::currentDialog())
        GameCanvas::setDialog(nullptr);
    else
        GameCanvas::setSubDialog(nullptr);
}

// The close command captures nothing: it empties whichever slot closeDialog finds filled first,
// not necessarily the one that holds this box.
BoxDialog::BoxDialog() : cmdClose(iCommand::wayOut(T().close, [] { closeDialog(); })) {
    GameCanvas::closeKeyBoard(); // it would cover the box, and write for what lies beneath
}

bool BoxDialog::isOpen() const { return GameCanvas::currentDialog() == this || GameCanvas::subDialog() == this; }

// A single button that is no way out makes the box an answer. With no buttons, or ways out only,
// it is a notice.
MainDialog::Stake BoxDialog::stake() const {
    for (const Ref<iCommand>& button : cmdList)
        if (!button->isWayOut) return isOwn && !isNews ? Stake::OwnAnswer : Stake::Answer;
    return Stake::Notice;
}

// --- layout ---

int BoxDialog::titleWidth() const {
    constexpr int crossRoom = 24;
    // The title is centered, so the room for the cross is kept free on both sides.
    return nameShow ? mFont::tahoma_7b_black.getWidth(*nameShow) + 2 * crossRoom : 0;
}

void BoxDialog::setCentered(int w, int h) {
    wDia = w;
    hDia = h;
    xDia = GameCanvas::hw() - w / 2;
    yDia = GameCanvas::hh() - h / 2;
}

void BoxDialog::setLines(int count, int lineHeight, int y, int h) {
    // Only whole lines are shown. With h 100, lineHeight 15 and count 10, 6 lines take up 90 and
    // the other 4 leave 60 to scroll; when all fit, that is 0. lineHeight must not be 0.
    int shown = std::min(h / lineHeight, count);
    list.setPlace({xDia, y, wDia, shown * lineHeight, lineHeight, count, (count - shown) * lineHeight});
}

void BoxDialog::setPosCmdNew(int lift) {
    constexpr int w = iCommand::wButtonCmd + 10, h = iCommand::hButtonCmd + 5;
    // The cross is left out of the rows by count alone, so it must be the last in cmdList: add it
    // after the other buttons. Three buttons make two rows, with the third centered in the lower
    // one.
    int count = cmdList.size() - hasCross, rows = (count + 1) / 2;
    for (int i = 0; i < count; ++i) {
        bool isAlone = i == count - 1 && i % 2 == 0;
        int x = xDia + wDia / 2 + (isAlone ? 0 : i % 2 ? w / 2 : -w / 2);
        int y = yDia + hDia - lift - h * (rows - 1 - i / 2);
        Ref<iCommand> button = cmdList.elementAt(i);
        button->setPos(x, y, nullptr, button->caption);
    }
    if (hasCross) cmdClose->setPos(xDia + wDia - 12, yDia + 10, PaintInfoGameScreen::fraCloseMenu(), "");
}

void BoxDialog::addCloseCross() {
    cmdList.addElement(cmdClose);
    hasCross = true;
}

// --- keys and pointer ---

bool BoxDialog::takeTapAloud(int x, int y, int w, int h) {
    if (!GameCanvas::takeTap(x, y, w, h)) return false;
    mSound::playSound(mSound::SOUND_EFF_MENU);
    return true;
}

bool BoxDialog::closeOnEscape() {
    if (!TabInput::wantsBack()) return false;
    Ref<iCommand> wayOut;
    // The last way out wins, so a cross added at the end is preferred to an earlier button.
    for (const Ref<iCommand>& button : cmdList)
        if (button->isWayOut) wayOut = button;
    if (wayOut) wayOut->perform();
    return bool(wayOut);
}

void BoxDialog::updatekey() {
    if (closeOnEscape()) return;
    updateOwnKeys();
    if (list.cmxLim > 0) {
        // Keys move the target cmtoX, kept within 0 and cmxLim, while painting shifts the content
        // by cmx.
        if (takeKey(GameKey::UP)) list.cmtoX = std::max(list.cmtoX - GameCanvas::hText, 0);
        if (takeKey(GameKey::DOWN)) list.cmtoX = std::min(list.cmtoX + GameCanvas::hText, list.cmxLim);
    }
    if (takeKey(GameKey::LEFT)) chooseButton(-1);
    if (takeKey(GameKey::RIGHT)) chooseButton(1);
    if (takeKey(GameKey::CHOOSE))
        if (Ref<iCommand> button = cmdList.elementAt(idCommand)) button->perform();
    // The softkeys of the base class are skipped when a key above has closed the box, since they
    // would act for a dialog that is gone.
    if (isOpen()) MainDialog::updatekey();
}

void BoxDialog::chooseButton(int step) {
    if (cmdList.size() < 2) return;
    // Stops at the first and last button instead of going around; the cross counts as one of them.
    idCommand = resetSelect(idCommand + step, cmdList.size() - 1, false);
    isKeyUsed = true;
}

void BoxDialog::updatePointer() {
    updateOwnPointer();
    if (list.cmxLim > 0) list.update_Pos_UP_DOWN();
    // Asked anew for each button, because the one before may have closed the box.
    for (const Ref<iCommand>& button : cmdList)
        if (isOpen()) button->updatePointer();
}

// --- painting ---

void BoxDialog::paint(mGraphics& g) {
    paintLayers(
        g, [&] { paintBox(g); },
        [&] {
            // Content is clipped and shifted only when it scrolls, so paintContent can use the
            // unscrolled places of lineY in both cases.
            if (list.cmxLim > 0) {
                g.setClip(list.x, list.y, list.maxW, list.maxH);
                g.translate(0, -list.cmx);
            }
            paintContent(g);
        },
        [&] { list.paintScrollBar(g); }, [&] { paintButtons(g); });
}

void BoxDialog::paintBox(mGraphics& g) {
    if (nameShow)
        paintFormList(g, xDia, yDia, wDia, hDia, *nameShow);
    else
        paintDialog(g, xDia, yDia, wDia, hDia, 12);
}

void BoxDialog::paintButtons(mGraphics& g) {
    for (int i = 0; i < cmdList.size(); ++i) {
        Ref<iCommand> button = cmdList.elementAt(i);
        button->paint(g, button->xCmd, button->yCmd);
        if (isKeyUsed && i == idCommand) button->paintOutline(g);
    }
}

} // namespace duskhold
