/*
 * Shows worn items in a grid of six by two cells, lets the player choose one by key or tap, and
 * floats its description by the cell. select() sets the slot, clears the old text and restarts the
 * wait. update() runs that wait while an item is selected and then calls showInfo(), which fills
 * maintab for paint() to draw. The methods for ticks, keys and taps stop early when another screen
 * has taken over.
 */
#include "social/EquipmentSheet.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainItem.h"
#include "platform/mGraphics.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int inRow = 6, rows = 2;

int cellSide() { return MainTabNew::wOneItem(); }

} // namespace

void EquipmentSheet::Show(Ref<MainScreen> last) {
    MainScreen::Show(std::move(last));
    // -1 means no slot, so the sheet opens without the text of an earlier visit.
    select(-1);
}

void EquipmentSheet::layOut() {
    constexpr int onSmallScreens = 160;
    const bool isSmall = GameCanvas::isSmallScreen();
    wScreen = isSmall ? onSmallScreens : std::min(side, GameCanvas::h());
    // On a small screen it is as high as that, and leaves room for its button at the right.
    const int middle = GameCanvas::hw() - (isSmall && center ? 13 : 0);
    xbegin = middle - wScreen / 2;
    ybegin = GameCanvas::hh() - wScreen / 2;
    xEquip = middle - inRow * cellSide() / 2;
    // Divided first, in whole numbers: a side of 160 gives 53 * 2 = 106 pixels below the top.
    yEquip = ybegin + wScreen / 3 * 2;
    if (!right) right = iCommand::wayOut("", [this] { close(); });
    right->setPos(xbegin + wScreen - 12, ybegin + 10, PaintInfoGameScreen::fraCloseMenu(), "");
    constexpr int half = iCommand::hButtonCmd / 2;
    // Centred in the strip right of the sheet: on a screen 240 wide the sheet's middle is 107, its
    // right edge 187, and the button stands at 213.
    if (center && isSmall)
        center->setPos((xbegin + wScreen + GameCanvas::w()) / 2, GameCanvas::h() - half,
                       PaintInfoGameScreen::fraButton2(), center->caption);
    else if (center)
        center->setPos(GameCanvas::hw(), std::min(ybegin + wScreen + half, GameCanvas::h() - half), nullptr,
                       center->caption);
    // Starts the wait anew, so that showInfo() places the text by the new positions.
    MainTabNew::timePaintInfo() = 0;
}

int EquipmentSheet::bottom() const { return GameCanvas::h(); }

void EquipmentSheet::close() { (lastScreen ? lastScreen : GameCanvas::game().as<MainScreen>())->Show(); }

// --- choosing ---

Ref<MainItem> EquipmentSheet::worn(int slot) const {
    // With indexTab 12, slot 3 looks up "15". An item with a negative Id counts as an empty slot.
    Ref<MainItem> item = slot < 0 ? nullptr : equipment().get(std::to_string(indexTab + slot));
    return item && item->Id >= 0 ? item : nullptr;
}

void EquipmentSheet::select(int slot) {
    idSelect = slot;
    maintab->clearContent();
    // Otherwise the button of the item before would stay on offer for the new slot.
    maintab->cmd = nullptr;
    MainTabNew::timePaintInfo() = 0;
}

void EquipmentSheet::showInfo(MainItem& item) {
    if (item.setNameNull()) { // its name comes later
        // The wait begins again, and showInfo() gets another try at its end.
        MainTabNew::timePaintInfo() = 0;
        return;
    }
    maintab->setContent(item);
    maintab->cmd = commandFor(item);
    if (maintab->cmd) maintab->wContent += iCommand::wButtonCmd / 2;
    const int cell = cellSide();
    // Column and row come from the slot: slot 8 with cells of 20 lies 8 % 6 * 20 = 40 to the right
    // and 8 / 6 * 20 = 20 down.
    maintab->floatContent(xEquip + idSelect % inRow * cell, yEquip + idSelect / inRow * cell, cell, bottom());
}

// --- each tick ---

void EquipmentSheet::update() {
    if (lastScreen) lastScreen->update();
    // The world may have opened another screen.
    if (GameCanvas::currentScreen() != this) return;
    if (maintab->listContent) maintab->listContent->moveCamera();
    // The item is tested first, so the wait runs only while a slot with an item is selected.
    if (Ref<MainItem> item = selected(); item && maintab->updateTimePaintInfo()) showInfo(*item);
}

void EquipmentSheet::updatekey() {
    MainScreen::updatekey();
    if (GameCanvas::currentScreen() != this) return;
    const int dx = takeKey(GameKey::LEFT) ? -1 : takeKey(GameKey::RIGHT) ? 1 : 0;
    const int dy = takeKey(GameKey::UP) ? -1 : takeKey(GameKey::DOWN) ? 1 : 0;
    // Up and down go to the text first; the choice moves only when scrollContent() doesn't take
    // the step.
    if ((!dx && !dy) || (dy && maintab->scrollContent(dy))) return;
    const int slot = idSelect + dx + dy * inRow;
    const bool isRowThere = slot >= 0 && slot < pageSize;
    // Sideways steps are held at the ends: left from slot 0 gives -1, no choice. Up from slot 3
    // would be -3, so nothing changes.
    if (dx || isRowThere) select(std::clamp(slot, -1, pageSize - 1));
}

void EquipmentSheet::updatePointer() {
    maintab->update(); // its button
    if (GameCanvas::currentScreen() != this || maintab->updateContentPointer()) return;
    const int cell = cellSide();
    if (selected() && MainTabNew::isTimeToPaintInfo() && maintab->isContentTapped()) {
        select(-1); // what lies under the text comes into sight
    } else if (GameCanvas::takeTap(xEquip, yEquip, inRow * cell - 1, rows * cell - 1)) {
        // The tapped area is one pixel short of the grid. With cells of 20, an offset of 120 would
        // give column 6, which is the first cell of the next row.
        const int slot = (GameCanvas::px() - xEquip) / cell + (GameCanvas::py() - yEquip) / cell * inRow;
        // Another tap on the chosen slot keeps its text and doesn't restart the wait.
        if (slot != idSelect) select(slot);
    }
    MainScreen::updatePointer();
}

// --- painting ---

void EquipmentSheet::paint(mGraphics& g) {
    paintFormList(g, xbegin, ybegin, wScreen, wScreen, name);
    paintOwner(g);
    paintSlots(g);
    MainScreen::paint(g);
    const bool isCovered =
        GameCanvas::menu2()->isShowMenu || GameCanvas::currentDialog() || GameCanvas::subDialog();
    if (selected() && !isCovered && MainTabNew::isTimeToPaintInfo()) maintab->paintContent(g, false);
    GameCanvas::resetTrans(g);
}

void EquipmentSheet::paintSlots(mGraphics& g) const {
    constexpr int placeholders = 6, icon = 20, middle = mGraphics::HCENTER | mGraphics::VCENTER;
    const int cell = cellSide();
    auto x = [&](int slot) { return xEquip + slot % inRow * cell; };
    auto y = [&](int slot) { return yEquip + slot / inRow * cell; };
    for (int slot = 0; slot < pageSize; ++slot) {
        // Placeholder icons lie one below the other in their image, 20 pixels each: the one for
        // slot 3 starts at 60.
        if (Ref<MainItem> item = worn(slot))
            item->paintItem(g, x(slot) + cell / 2, y(slot) + cell / 2, cell, 0, 0);
        else if (indexTab == 0 && hasPlaceholders())
            g.drawRegion(imgTab()[placeholders], 0, icon * slot, icon, icon, 0, x(slot) + cell / 2,
                         y(slot) + cell / 2, middle);
        g.setColor(MainTabNew::color[4]);
        g.drawRect(x(slot), y(slot), cell, cell);
    }
    // The marks come after the loop, so that no neighbour's frame is drawn over them.
    if (idSelect < 0) return;
    g.setColor(MainTabNew::color[3]);
    g.drawRect(x(idSelect), y(idSelect), cell, cell);
    g.setColor(MainTabNew::color[2]);
    g.drawRect(x(idSelect) + 1, y(idSelect) + 1, cell - 2, cell - 2);
}

} // namespace duskhold
