// Each tick, and what is chosen in the bag and in the other offer.
#include "items/Buy_Sell_Screen.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasScreens.h"
#include "app/iCommand.h"
#include "items/MainItem.h"
#include "items/MainTabNew.h"
#include "social/PopupChat.h"

#include <algorithm>

namespace duskhold {

// The screen beneath runs first and may bring up another one; this window then does nothing more
// in this tick.
void Buy_Sell_Screen::update() {
    lastScreen->update();
    if (this != GameCanvas::currentScreen().get()) return;
    if (bagRows() != list.maxSize) layOut();
    list.moveCamera();
    if (maintab->listContent) maintab->listContent->moveCamera();
    for (Ref<PopupChat>& bubble : mchat)
        if (bubble && bubble->setOff()) bubble = nullptr;
    followSelection();
    updateContent();
}

// --- what is chosen ---

Buy_Sell_Screen::Thing Buy_Sell_Screen::thingAt(bool isOther, int cell) const {
    if (!isOther) return Item::VecInvetoryPlayer().elementAt(cell);
    return cell >= 0 && cell < slots ? mItemOther[OTHER][cell] : nullptr;
}

// Sets side, cell and thing together, as followSelection compares them later. Clearing the text
// and its timer makes updateContent write it for the new choice.
void Buy_Sell_Screen::select(bool isOther, int cell) {
    isINVEN_BUY = isOther;
    idSelect = cell;
    chosen = thingAt(isOther, cell);
    MainTabNew::timePaintInfo() = 0;
    maintab->clearContent();
}

// The server may change the bag and the offer at any time.
void Buy_Sell_Screen::followSelection() {
    // In the other offer the choice stays at its slot and takes what lies there now; in the bag it
    // follows its thing. If cell 4 is chosen and the thing in cell 1 goes, the chosen one is found
    // again in cell 3.
    Thing there = thingAt(isINVEN_BUY, idSelect);
    if (there == chosen) return;
    select(isINVEN_BUY, isINVEN_BUY ? idSelect : cellOf(chosen));
}

// Goes by category and id, because the object in an offer need not be the one that lies in the
// bag.
int Buy_Sell_Screen::cellOf(const Thing& item) {
    return item ? Item::VecInvetoryPlayer().indexOf(Item::getItemInventory(item->ItemCatagory, item->Id)) : -1;
}

void Buy_Sell_Screen::updateContent() {
    constexpr int margin = 3;
    if (!chosen || !maintab->updateTimePaintInfo()) return;
    // The name is still missing, so the delay starts over and the text is tried again later.
    if (chosen->setNameNull()) {
        MainTabNew::timePaintInfo() = 0;
        return;
    }
    maintab->setContent(*chosen);
    // Beside its column, and off what is offered where there is room; else at least off what the other one gives.
    int middle = bagCell(0).x, offers = offerCell(OWN, 0).x;
    // With a text 100 wide and the offers at 120, 120 > 103 holds: the box ends before the offers
    // and starts at 120 - 100 - 3 = 17.
    int right = offers > maintab->wContent + margin ? offers : isLow ? offerCell(OTHER, 0).x : middle;
    Place cell = isINVEN_BUY ? offerCell(OTHER, idSelect) : bagCell(idSelect);
    maintab->floatContent(isINVEN_BUY ? middle + margin : right - maintab->wContent - margin,
                          cell.y - (isINVEN_BUY ? 0 : list.cmx));
}

// --- input ---

void Buy_Sell_Screen::updatekey() {
    MainScreen::updatekey();
    if (this != GameCanvas::currentScreen().get()) return;
    if (takeKey(GameKey::UP)) {
        if (!maintab->scrollContent(-1)) moveSelection(0, -1);
    } else if (takeKey(GameKey::DOWN)) {
        if (!maintab->scrollContent(1)) moveSelection(0, 1);
    } else if (takeKey(GameKey::LEFT)) {
        moveSelection(-1, 0);
    } else if (takeKey(GameKey::RIGHT)) {
        moveSelection(1, 0);
    } else if (takeKey(GameKey::CHOOSE) && !isINVEN_BUY) {
        setItemBuySell(chosen);
    }
}

// Left of the bag lies the other offer.
void Buy_Sell_Screen::moveSelection(int dx, int dy) {
    constexpr int columns = 3;
    int size = isINVEN_BUY ? slots : Item::VecInvetoryPlayer().size();
    int column = idSelect < 0 ? 0 : idSelect % columns;
    if (idSelect >= 0 && !isINVEN_BUY && dx < 0 && column == 0) return select(true, columns - 1);
    // A locked own side has no bag to go to. Otherwise the topmost visible row is entered:
    // scrolled by 50 with rows of 24, that is row 2, cell 6.
    if (isINVEN_BUY && dx > 0 && column == columns - 1 && !isLocked(OWN))
        return select(false, list.cmx / list.itemH * columns);
    // With nothing chosen, the first key press chooses cell 0. The inner max keeps the upper bound
    // from falling below 0 when the bag is empty, which std::clamp doesn't allow.
    select(isINVEN_BUY, idSelect < 0 ? 0 : std::clamp(idSelect + dx + dy * columns, 0, std::max(size - 1, 0)));
    // Leaves three rows above the chosen one where the limits permit: cell 15 is in row 5, so the
    // list scrolls to row 2.
    if (!isINVEN_BUY) list.cmtoX = std::clamp((idSelect / columns - 3) * list.itemH, 0, list.cmxLim);
}

void Buy_Sell_Screen::updatePointer() {
    cmdchat->updatePointer();
    MainScreen::updatePointer();
    // Tested only after the commands have had the tap, since they may open a dialog or leave the
    // screen.
    bool isCovered = this != GameCanvas::currentScreen().get() || GameCanvas::currentDialog();
    if (isCovered || maintab->updateContentPointer() || tapOffers()) return;
    if (!isLocked(OWN) && MainTabNew::isTapped(list)) tapBag();
}

// A second tap on a thing offers it, or takes it back.
void Buy_Sell_Screen::tapBag() {
    Place first = bagCell(0);
    // Only the vertical part adds the scroll offset. With cells of 24, a tap 30 right of and 50
    // below the corner, scrolled by 24, gives column 1, row 3, so cell 10.
    int cell =
        (GameCanvas::px() - first.x) / list.itemH + 3 * ((GameCanvas::py() + list.cmx - first.y) / list.itemH);
    if (!isINVEN_BUY && cell == idSelect && chosen) return setItemBuySell(chosen);
    select(false, thingAt(false, cell) ? cell : -1);
}

bool Buy_Sell_Screen::tapOffers() {
    int w = MainTabNew::wOneItem();
    for (Side side : {OWN, OTHER}) {
        Place first = offerCell(side, 0);
        // The last pixel is left out so that the divisions below stay within 0 to 2.
        if (!GameCanvas::takeTap(first.x, first.y, 3 * w - 1, 3 * w - 1)) continue;
        int slot = (GameCanvas::px() - first.x) / w + 3 * ((GameCanvas::py() - first.y) / w);
        if (side == OTHER)
            select(true, slot);
        else if (!isLocked(OWN)) // shows where it lies in the bag
            select(false, cellOf(mItemOther[OWN][slot]));
        return true;
    }
    return false;
}

} // namespace duskhold
