/*
 * Runs a modal dialog that shows labelled buttons in three columns and calls the action of the one
 * that is chosen. setGrid swaps in a new set of buttons and has layOut measure it; buttonX and
 * buttonY then give both drawing and hit tests the same positions, so a tap lands on what was
 * painted. Each update moves the scroll first, then reads keys, then the pointer. An action may
 * close the dialog or replace its grid, so the code after it must not rely on the old one.
 */
#include "automation/UtilityMenu.h"

#include "app/ClippedDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "automation/ModMenuUI.h"
#include "automation/RoundFrame.h"
#include "items/MainTabNew.h"
#include "platform/mFont.h"
#include "tabs/TabInput.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int columns = 3;
// Logical pixels.
constexpr int btnH = 24, gap = 6, rowHeight = btnH + gap, margin = 12, titleHeight = 32, frameHeight = 42;

const mFont& fontOf(UtilityMenu::GridItem::Color color) {
    using Item = UtilityMenu::GridItem;
    return color == Item::RED    ? mFont::tahoma_7_red
           : color == Item::BOLD ? mFont::tahoma_7b_yellow
                                 : mFont::tahoma_7_white;
}

} // namespace

Ref<UtilityMenu> UtilityMenu::gI() {
    static PerTab<Ref<UtilityMenu>> instance;
    if (!instance()) instance() = make<UtilityMenu>();
    return instance();
}

void UtilityMenu::open() {
    GameCanvas::menu2()->doCloseMenu();
    ModMenuUI::Hide();
    GameCanvas::setDialog(this);
    GameCanvas::clearAll();
}

void UtilityMenu::Close() {
    // Does nothing once another dialog has taken over, so an action may call it without ending
    // somebody else's dialog.
    if (GameCanvas::currentDialog() == this) GameCanvas::end_Dialog();
}

void UtilityMenu::setGrid(std::vector<GridItem> items, const std::string& menuTitle) {
    currentGrid = std::move(items);
    title = menuTitle;
    focusIndex = 0;
    // Drops the scroll position of the previous grid; layOut then gives the fresh list its place.
    list = {};
    layOut();
}

// --- where the buttons lie ---

void UtilityMenu::layOut() {
    constexpr int usual = 270, labelMargin = 4, around = 2 * gap + 2 * margin, frame = 4;
    // Rounds up to full rows, at least one: 14 items give (14 + 2) / 3 = 5.
    int rows = std::max(1, (static_cast<int>(currentGrid.size()) + columns - 1) / columns), widest = 0;
    for (const GridItem& item : currentGrid)
        widest = std::max(widest, fontOf(item.colorType).getWidth(item.label) + 2 * labelMargin);
    // All columns get the width of the widest label, but the screen has the last word. At the
    // usual 270, btnW is (270 - 36) / 3 = 78.
    wDia = std::min(std::max(usual, columns * widest + around), std::max(120, GameCanvas::w() - 8));
    hDia = std::min(std::max(90, GameCanvas::h() - 8), rows * rowHeight + frameHeight);
    xDia = (GameCanvas::w() - wDia) / 2;
    yDia = (GameCanvas::h() - hDia) / 2;
    btnW = (wDia - around) / columns;
    const int shown = hDia - frameHeight;
    // The last value is how far the list can scroll. Five rows need 150; if the screen leaves 110,
    // that is 40, and it is 0 when all rows fit.
    list.setPlace({xDia + frame, yDia + titleHeight, wDia - 2 * frame, shown, rowHeight, rows,
                   std::max(0, rows * rowHeight - shown)});
}

int UtilityMenu::buttonX(int index) const { return xDia + margin + index % columns * (btnW + gap); }
// list.cmx is the vertical scroll offset, despite its name.
int UtilityMenu::buttonY(int index) const { return list.y + index / columns * rowHeight - list.cmx; }

// --- input ---

void UtilityMenu::update() {
    list.moveCamera();
    updatekey();
    // A key may have closed this dialog or opened another, which must not get its pointer input
    // handled here.
    if (GameCanvas::currentDialog() == this) updatePointer();
}

void UtilityMenu::updatekey() {
    if (TabInput::wantsBack() || takeKey(GameKey::SOFT_RIGHT)) return Close();
    if (takeKey(GameKey::UP)) moveFocus(-columns);
    if (takeKey(GameKey::DOWN)) moveFocus(columns);
    if (takeKey(GameKey::LEFT)) moveFocus(-1);
    if (takeKey(GameKey::RIGHT)) moveFocus(1);
    if (takeKey(GameKey::CHOOSE)) perform(focusIndex);
}

void UtilityMenu::moveFocus(int step) {
    if (currentGrid.empty()) return;
    // Stops at the ends instead of wrapping: with 14 items, down from 12 gives 13, and up from 1
    // gives 0.
    focusIndex = std::clamp(focusIndex + step, 0, static_cast<int>(currentGrid.size()) - 1);
    list.show(focusIndex / columns, list.maxH);
}

void UtilityMenu::updatePointer() {
    const bool hasStayed = GameCanvas::isPointerSelect(); // else the finger has scrolled
    // Called before the early return, so it also runs while the finger scrolls.
    const bool isInList = MainTabNew::isTapped(list);
    if (!hasStayed) return;
    // Outside the list no button is tried, since rows scrolled out of view still have coordinates
    // there.
    const int end = isInList ? static_cast<int>(currentGrid.size()) : 0;
    int tapped = 0;
    while (tapped < end && !GameCanvas::isPoint(buttonX(tapped), buttonY(tapped), btnW, btnH)) ++tapped;
    bool isOutside = !GameCanvas::isPoint(xDia, yDia, wDia, hDia);
    // The game below must not see the tap, whatever becomes of it.
    GameCanvas::clearAll();
    GameCanvas::isPointerEnd() = true;
    if (isOutside) return Close();
    // A tap in a gap or on the title leaves the dialog open.
    if (tapped == end) return;
    focusIndex = tapped;
    perform(tapped);
}

void UtilityMenu::perform(int index) {
    if (currentGrid.empty()) return;
    // The copy keeps the function alive while it runs, as setGrid would destroy the one in the
    // grid.
    auto action = currentGrid.at(index).action; // it may put another grid in this one's place
    action();
}

// --- painting ---

void UtilityMenu::paint(mGraphics& g) {
    constexpr int focusColor = 0xFFE47A;
    GameCanvas::resetTrans(g);
    paintDialog(g, xDia, yDia, wDia, hDia, 0);
    paintDialogNew(g, xDia, yDia, wDia, hDia, 0);
    mFont::tahoma_7b_yellow.drawString(g, title, xDia + wDia / 2, yDia + 8, mFont::CENTER, mFont::tahoma_7b_black);
    g.setClip(list.x, list.y, list.maxW, list.maxH);
    for (int i = 0; const GridItem& item : currentGrid) {
        const int x = buttonX(i), y = buttonY(i);
        paintClippedDialog(g, x, y, btnW, btnH, 1);
        // The increment happens for every item, focused or not; i must not be used for the
        // position after this.
        if (i++ == focusIndex) drawRoundFrame(g, x + 2, y + 2, btnW - 4, btnH - 4, focusColor, Clip::On);
        fontOf(item.colorType).drawString(g, item.label, x + btnW / 2, y + 7, mFont::CENTER, Clip::On);
    }
    // Lifts the clip to the rows before the scroll bar is drawn.
    GameCanvas::resetTrans(g);
    list.paintScrollBar(g);
}

} // namespace duskhold
