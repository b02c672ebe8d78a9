#include "automation/UtilityMenu.h"

#include "app/FirstMoment.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "automation/ModMenuUI.h"
#include "automation/RoundFrame.h"
#include "platform/mFont.h"
#include "tabs/TabInput.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int columns = 3;
// Logical pixels.
constexpr int btnH = 24, gap = 6, margin = 12, titleHeight = 32, frameHeight = 42;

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
    if (GameCanvas::currentDialog() == this) GameCanvas::end_Dialog();
}

void UtilityMenu::setGrid(std::vector<GridItem> items, const std::string& menuTitle) {
    currentGrid = std::move(items);
    title = menuTitle;
    firstRow = focusIndex = 0;
    FirstMoment::begin();
    Layout();
}

// --- where the buttons lie ---

void UtilityMenu::Layout() {
    constexpr int usual = 270, labelMargin = 4, around = 2 * gap + 2 * margin;
    int rows = std::max(1, (static_cast<int>(currentGrid.size()) + columns - 1) / columns), widest = 0;
    for (const GridItem& item : currentGrid)
        widest = std::max(widest, fontOf(item.colorType).getWidth(item.label) + 2 * labelMargin);
    wDia = std::min(std::max(usual, columns * widest + around), std::max(120, GameCanvas::w() - 8));
    hDia = std::min(std::max(90, GameCanvas::h() - 8), rows * (btnH + gap) + frameHeight);
    xDia = (GameCanvas::w() - wDia) / 2;
    yDia = (GameCanvas::h() - hDia) / 2;
    btnW = (wDia - around) / columns;
    shownRows = std::max(1, (hDia - frameHeight) / (btnH + gap));
    firstRow = std::min(firstRow, std::max(0, rows - shownRows));
}

int UtilityMenu::firstShown() const { return firstRow * columns; }
int UtilityMenu::endShown() const {
    return std::min(static_cast<int>(currentGrid.size()), (firstRow + shownRows) * columns);
}
int UtilityMenu::buttonX(int index) const { return xDia + margin + index % columns * (btnW + gap); }
int UtilityMenu::buttonY(int index) const {
    return yDia + titleHeight + (index / columns - firstRow) * (btnH + gap);
}

// --- input ---

void UtilityMenu::update() {
    Layout();
    updatekey();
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
    focusIndex = std::clamp(focusIndex + step, 0, static_cast<int>(currentGrid.size()) - 1);
    int row = focusIndex / columns;
    firstRow = std::clamp(firstRow, row - shownRows + 1, row);
}

void UtilityMenu::updatePointer() {
    if (!GameCanvas::isPointerClick()) return;
    int tapped = firstShown();
    while (tapped < endShown() && !GameCanvas::isPoint(buttonX(tapped), buttonY(tapped), btnW, btnH)) ++tapped;
    bool isOutside = !GameCanvas::isPoint(xDia, yDia, wDia, hDia);
    // The game below must not see the tap, whatever becomes of it.
    GameCanvas::clearAll();
    GameCanvas::isPointerEnd() = true;
    if (isOutside) return Close();
    if (tapped == endShown()) return;
    focusIndex = tapped;
    perform(tapped);
}

void UtilityMenu::perform(int index) {
    if (currentGrid.empty()) return;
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
    for (int i = firstShown(); i < endShown(); ++i) {
        const GridItem& item = currentGrid[i];
        paintDialog(g, buttonX(i), buttonY(i), btnW, btnH, 1);
        if (i == focusIndex) drawRoundFrame(g, buttonX(i) + 2, buttonY(i) + 2, btnW - 4, btnH - 4, focusColor);
        fontOf(item.colorType).drawString(g, item.label, buttonX(i) + btnW / 2, buttonY(i) + 7, mFont::CENTER);
    }
}

} // namespace duskhold
