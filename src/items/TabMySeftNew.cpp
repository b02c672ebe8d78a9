/*
 * Shows what the player wears and lets him replace it. select() moves between the cells, and
 * change() collects the fitting items of the bag into vecItemMenu; while that isn't empty, a list
 * is open and takes the keys and taps instead of the slots. update() times the text about the
 * selected item and asks the server for the numbers the character would have, which receiveInfo()
 * files and wouldBe() hands to the painting once they match the choice. equip() sends the request
 * to wear the item and closes the list.
 */
#include "items/TabMySeftNew.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainTemplateItem.h"
#include "items/PetItem.h"
#include "items/TabInfoChar.h"
#include "items/TabShopNew.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>
#include <deque>

namespace duskhold {

namespace {

constexpr int pageSize = 12, inRow = 6, rows = pageSize / inRow;
constexpr int middle = mGraphics::HCENTER | mGraphics::VCENTER,
              rightMiddle = mGraphics::RIGHT | mGraphics::VCENTER;
// The five resistances are the options 16 to 20, in the order of their icons.
constexpr int firstResistance = 16; // option
constexpr int mountCell = 9;        // of the second page
void lookAtMount() { GlobalService::requestinfoMount(0); }

// Units of the layout.
int h12() { return MainTabNew::hblack() / 12; }
int w5() { return MainTabNew::wblack() / 5; }
// The line between the character and its numbers.
int numbersX() { return MainTabNew::xBegin() + w5() * 3 / 2 + TabMySeftNew::delta(); }
int slotsX() { return MainTabNew::xBegin() + (MainTabNew::wblack() - inRow * MainTabNew::wOneItem()) / 2; }
int slotsY() { return MainTabNew::yBegin() + MainTabNew::hblack() - rows * MainTabNew::wOneItem() - 2; }

struct Request {
    int slot, id;
    int64_t time; // milliseconds since 1970
};
// Oldest first: an answer belongs to the front entry, so a request sent without an entry would
// shift all later ones.
PerTab<std::deque<Request>> asked;

struct Answer {
    int slot = -1, id = -1;
    std::vector<MainInfoItem> numbers;
};
PerTab<Answer> answer;

} // namespace

int TabMySeftNew::delta() { return GameCanvas::isSmallScreen() ? 10 : 0; }

void TabMySeftNew::requestInfo(int slot, int id) {
    asked().push_back({slot, id, GameCanvas::timeNow()});
    GlobalService::Item_More_Info(slot, id);
}

void TabMySeftNew::receiveInfo(std::vector<MainInfoItem> info) {
    // One entry stays however old it is, since the answer at hand must belong to something. With
    // requests at 0 and 11000 ms and an answer at 12000, the first is given up and the second gets
    // the numbers.
    constexpr int patience = 10'000; // milliseconds after which an answer isn't waited for
    while (asked().size() > 1 && GameCanvas::timeNow() - asked().front().time > patience) asked().pop_front();
    if (asked().empty()) return;
    answer() = {asked().front().slot, asked().front().id, std::move(info)};
    asked().pop_front();
}

TabMySeftNew::TabMySeftNew(const std::string& name) {
    typeTab = EQUIP;
    nameTab = name;
}

// --- choosing ---

Ref<MainItem> TabMySeftNew::worn(int cell) const {
    // The key is the number of the slot as text: cell 3 of the second page is "15". An item with a
    // negative Id counts as an empty slot.
    Thing item = cell < 0 ? nullptr : Item::VecEquipPlayer().get(std::to_string(indexTab + cell));
    return item && item->Id >= 0 ? item : nullptr;
}
Ref<MainItem> TabMySeftNew::selected() const {
    return isList() ? vecItemMenu.elementAt(selectList) : worn(idSelect);
}

void TabMySeftNew::init() {
    closeList();
    select(-1);
}

void TabMySeftNew::layOut() {
    // The list was placed for the old layout, so it can't stay open.
    closeList();
    setListCmd(vecListCmd);
    if (longwidth() > 0) return;
    if (GameCanvas::isSmallScreen()) { // on both sides of the title
        constexpr int besideTitle = 62;
        const int title = xTab() + wOneItem() + 2 * wOne5() + wSmall() / 2;
        for (int i = 0; i < vecListCmd.size(); ++i)
            vecListCmd.elementAt(i)->setPos(title + (i == 0 ? besideTitle : -besideTitle),
                                            yBody() + wOneItem() / 2, PaintInfoGameScreen::fraButton2(),
                                            vecListCmd.elementAt(i)->caption);
        return;
    }
    // Below the page.
    int y = yBody() + hSmall() + iCommand::hButtonCmd / 2 + 2, x = xBegin() + wblack() / 2;
    for (int i = 0; i < vecListCmd.size(); ++i) {
        Ref<iCommand> button = vecListCmd.elementAt(i);
        // Centred around x, 80 pixels apart: one button gets 0, two get -40 and 40.
        int dx = (2 * i + 1 - vecListCmd.size()) * 40;
        button->setPos(x + dx, y, PaintInfoGameScreen::fraButton(), button->caption);
    }
}

void TabMySeftNew::select(int cell) {
    // doMenu() reads idSelect, and layOut() places what doMenu() returns, so this order matters.
    idSelect = cell;
    timePaintInfo() = 0;
    clearContent();
    vecListCmd = doMenu();
    layOut();
}

MainTabNew::Commands TabMySeftNew::doMenu() {
    auto command = [&](const std::string& caption, void (TabMySeftNew::*work)()) {
        // The button holds the page weakly: pressed after the page is gone, it does nothing.
        return make<iCommand>(caption, [page = Weak<TabMySeftNew>(this), work] {
            if (Ref<TabMySeftNew> self = page.lock()) (self.get()->*work)();
        });
    };
    Commands menu{command(indexTab == 0 ? T().trangbi2 : T().trangbi1, &TabMySeftNew::turnPage)};
    if (worn(idSelect).as<PetItem>()) menu.addElement(command(T().choan, &TabMySeftNew::feedPet));
    if (indexTab > 0 && idSelect == mountCell) menu.addElement(make<iCommand>(T().xem, lookAtMount));
    return menu;
}

void TabMySeftNew::turnPage() {
    // Goes from 0 to 12 and back, as long as indexTab is one of the two.
    indexTab = pageSize - indexTab;
    closeList();
    select(-1);
}

void TabMySeftNew::feedPet() {
    Ref<PetItem> pet = worn(idSelect).as<PetItem>();
    if (!pet) return;
    GameCanvas::start_Pet_Info(pet, MsgDialog::EQUIP);
    TabShopNew::showFoodPet();
}

// --- changing what is worn ---

void TabMySeftNew::change() {
    // The list must be closed here, because the items are added to vecItemMenu without emptying
    // it; both callers see to that.
    Ref<Player> player = GameScreen::player();
    if (idSelect < 0 || !player) return;
    Thing now = worn(idSelect);
    if (Ref<PetItem> pet = now.as<PetItem>()) return GameCanvas::start_Pet_Info(pet, MsgDialog::EQUIP);
    if (indexTab > 0 && idSelect == mountCell) return lookAtMount();

    int type = now ? now->type_Only_Item : MainTemplateItem::typeOf(slot());
    if (type == MainTemplateItem::NOTHING || type == MainTemplateItem::TYPE_PET) return;
    if (type == MainTemplateItem::ANY_WEAPON) {
        constexpr int weapons[] = {MainTemplateItem::TYPE_VUKHI1, MainTemplateItem::TYPE_VUKHI2,
                                   MainTemplateItem::TYPE_VUKHI4, MainTemplateItem::TYPE_VUKHI3};
        // Class 2 gets TYPE_VUKHI4 and class 3 TYPE_VUKHI3. The mask keeps the index within the
        // four entries.
        type = weapons[player->clazz & 3];
    }
    for (const Thing& item : Item::VecInvetoryPlayer()) {
        bool isForOwnClass = item->classcharItem == player->clazz || item->classcharItem > MainObject::XATHU;
        if (item->ItemCatagory == MainObject::CAT_ITEM && item->type_Only_Item == type && isForOwnClass)
            vecItemMenu.addElement(item);
    }
    if (!isList()) return GameCanvas::start_Ok_Dialog(T().khongcovatphanphuhop);

    int w = wOneItem(), count = vecItemMenu.size(), shown = std::min(inRow, count);
    // Centres the row under the cell: with cells of 20 pixels and 3 items it begins 20 pixels left
    // of the cell. The lines below keep it inside the page and above the bottom of the screen.
    int x = slotsX() + idSelect % inRow * w + (w - shown * w) / 2;
    int left = xBegin() + 2 * wOne5(), right = xBegin() + wblack() - 2 * wOne5() - shown * w;
    int y = slotsY() + (idSelect / inRow + 1) * w + wOne5();
    y = std::min(y, GameCanvas::h() - GameCanvas::hCommand / 2 - w - 2 * wOne5());
    // std::clamp needs its lower bound not above the upper one, hence the min for a row too wide
    // for the page. The last argument is the way the row can scroll: 8 items with 6 shown leave 2
    // cells.
    list = ListNew(std::clamp(x, std::min(left, right), right), y, shown * w, w, w, count, (count - shown) * w);
    selectInList(0);
}

void TabMySeftNew::selectInList(int index) {
    selectList = index;
    // The old numbers go and the counter starts anew, so that askForNumbers() soon asks about this
    // item.
    timeUpdateInfo = 0;
    timePaintInfo() = 0;
    answer() = {};
    clearContent();
    // Brings the item towards the middle: with cells of 20 and a row of 120 pixels, index 4 gives
    // 80 - 60 = 20.
    list.cmtoX = std::clamp(index * wOneItem() - list.maxW / 2, 0, list.cmxLim);
}

void TabMySeftNew::closeList() {
    // With no list open the text about a worn item must stay, as layOut() calls this too.
    if (!isList()) return;
    vecItemMenu.removeAllElements();
    timePaintInfo() = 0;
    clearContent();
}

void TabMySeftNew::equip() {
    Thing item = selected();
    if (item && item->setNameNull()) return;
    if (item) GlobalService::Use_Item(item, idSelect);
    closeList();
}

const TabMySeftNew::Numbers* TabMySeftNew::wouldBe() const {
    // Both must match, since the answer may be about an item chosen earlier, or one that a bag
    // page asked about with slot 0. The pointer leads into answer() and must not be kept beyond
    // the next receiveInfo() or selectInList().
    bool isAnswered = selected() && answer().slot == idSelect && answer().id == selected()->Id;
    return isAnswered ? &answer().numbers : nullptr;
}

// --- each tick ---

void TabMySeftNew::update() {
    if (listContent) listContent->moveCamera();
    list.moveCamera();
    if (Ref<Player> player = GameScreen::player()) player->updateEye();
    if (Focus() != INFO || !selected()) {
        timePaintInfo() = 0;
        return;
    }
    // The item in the same cell may have changed, for instance after a replacement; its text then
    // starts anew.
    if (shown != selected()) timePaintInfo() = 0;
    shown = selected();
    if (updateTimePaintInfo()) showInfo();
    if (isList() && isTimeToPaintInfo() && !wouldBe()) askForNumbers();
}

void TabMySeftNew::askForNumbers() {
    constexpr int first = 3, interval = 100; // ticks
    // Asks on the 3rd call, then on the 103rd and 203rd, until an answer fits. An item left before
    // the third call isn't asked about.
    if (++timeUpdateInfo % interval == first) requestInfo(idSelect, selected()->Id);
}

void TabMySeftNew::showInfo() {
    Thing item = selected();
    if (item->setNameNull()) {
        timePaintInfo() = 0;
        return;
    }
    setContent(*item);
    if (Ref<PetItem> pet = item.as<PetItem>()) {
        isPet = true;
        MsgDialog::pet() = pet;
    }
    int w = wOneItem();
    if (!isList() || longwidth() > 0)
        return placeContent(slotsX() + idSelect % inRow * w, slotsY() + idSelect / inRow * w, w);
    // Above the list there is room for the name alone.
    constexpr int height = 2 * GameCanvas::hText + 8;
    mContent.clear();
    mPlusContent.clear();
    moreInfoconten.clear();
    wContent = std::max(40, mFont::tahoma_7b_white.getWidth(name) + 8);
    xCon = std::clamp(list.x + (list.maxW - wContent) / 2, 1, std::max(GameCanvas::w() - wContent - 1, 1));
    yCon = list.y - wOne5() - height - 2;
}

// --- input ---

void TabMySeftNew::updatekey() {
    int dx = takeKey(GameKey::LEFT) ? -1 : takeKey(GameKey::RIGHT) ? 1 : 0;
    int dy = takeKey(GameKey::UP) ? -1 : takeKey(GameKey::DOWN) ? 1 : 0;
    if (takeKey(GameKey::CHOOSE)) return isList() ? equip() : change();
    if ((!dx && !dy) || (dy && scrollContent(dy))) return;
    if (isList()) return selectInList(resetSelect(selectList + dx, vecItemMenu.size() - 1, true));
    // Without a selection idSelect is -1, and -1 % 6 is -1, so left leads to the tabs from there
    // as well as from the first column.
    if (dx < 0 && idSelect % inRow <= 0) {
        Focus() = TAB;
        return select(-1);
    }
    int cell = idSelect + dx + dy * inRow;
    // Right from cell 11 goes on to the first cell of the other page; from cell 5 it runs on to
    // cell 6 in the next row.
    if (dx > 0 && cell == pageSize) {
        turnPage();
        return select(0);
    }
    select(idSelect < 0 ? 0 : cell >= 0 && cell < pageSize ? cell : idSelect);
}

void TabMySeftNew::updatePointer() {
    updateListCmd();
    if (!isOpen() && Focus() == INFO) return; // a button has opened something
    if (updateContentPointer() || updateListPointer()) return;
    int w = wOneItem();
    // One pixel less than the grid, so the division below can't give a seventh column or a third
    // row.
    if (!GameCanvas::takeTap(slotsX(), slotsY(), inRow * w - 1, rows * w - 1)) return;
    Focus() = INFO;
    int cell = (GameCanvas::px() - slotsX()) / w + (GameCanvas::py() - slotsY()) / w * inRow;
    if (cell == idSelect) return change();
    select(cell);
}

// True while the player chooses from the list.
bool TabMySeftNew::updateListPointer() {
    if (!isList()) return false;
    list.updatePos_LEFT_RIGHT();
    // Also true without a tap, so that the slots beneath get nothing while the list is open.
    if (!GameCanvas::isPointerSelect()) return true;
    if (GameCanvas::isPoint(list.x, list.y, list.maxW - 1, list.maxH)) {
        // cmx is how far the row has scrolled: with cells of 20 pixels, 40 scrolled and a tap 30
        // from the left edge give 70 / 20 = 3.
        int index = (GameCanvas::px() + list.cmx - list.x) / wOneItem();
        if (index == selectList)
            equip();
        else if (index < vecItemMenu.size())
            selectInList(index);
    } else {
        closeList();
    }
    GameCanvas::useTap();
    return true;
}

// --- painting ---

void TabMySeftNew::paint(mGraphics& g) {
    GameCanvas::resetTrans(g);
    paintCharacter(g);
    if (!GameCanvas::isSmallScreen()) paintResistances(g);
    paintNumbers(g);
    paintSlots(g);
    if (isOpen() && selected() && isTimeToPaintInfo()) paintPopupContent(g, isList() && longwidth() == 0);
    if (isList()) paintList(g);
    if (isUncovered()) paintListCmd(g);
}

void TabMySeftNew::paintCharacter(mGraphics& g) {
    Ref<Player> player = GameScreen::player();
    if (!player) return;
    int line = numbersX(), low = yBegin() + 6 * h12() - h12() / 2;
    player->paintShowPlayer(g, (xBegin() + line) / 2, yBegin() + h12() * 5 / 2 + 15, 0);
    g.setColor(color[1]);
    g.fillRect(line, yBegin() + h12() / 4, 1, slotsY() - yBegin() - h12());
    if (!GameCanvas::isSmallScreen()) {
        g.fillRect(xBegin() + w5() / 4, low, line - xBegin() - w5() / 2, 1);
        g.fillRect(line + w5() / 4, low, xBegin() + wblack() - line - w5() / 2, 1);
    }

    constexpr int iconHeight = 9;
    auto points = [&](const Ref<mImage>& icon, int amount, int y) {
        if (y + iconHeight > slotsY()) return; // there is no room on the lowest screens
        g.drawImage(icon, xBegin() + 4, y);
        mFont::tahoma_7_orange.drawString(g, std::to_string(amount), xBegin() + 16, y - 1, mFont::LEFT);
    };
    points(img_pkIcn(), player->pointPk, low + 4);
    points(img_skIcn(), Player::PointSucKhoe(), low + 4 + GameCanvas::hText);
    if (GameCanvas::isSmallScreen()) points(img_arenaIcn(), Player::PointArena(), low + 4 + 2 * GameCanvas::hText);
}

// Five resistances and the arena points, in three columns.
void TabMySeftNew::paintResistances(mGraphics& g) {
    constexpr int icons = 5, side = 10;
    // The sixth round, i = 5, is the arena points: column 2 of row 1.
    for (int i = 0; i <= icons; ++i) {
        int x = numbersX() + (xBegin() + wblack() - numbersX()) / 3 * (i % 3),
            y = yBegin() + h12() * (i / 3 + 6) - h12() / 2;
        std::string text = i < icons ? Player::mKhangChar()[i] : std::to_string(Player::PointArena());
        // With the list open the text is about the chosen item, and blank until the answer has
        // come and names this option.
        if (i < icons && isList()) {
            text.clear();
            if (const Numbers* numbers = wouldBe())
                for (const MainInfoItem& number : *numbers)
                    if (const Item::InfoItem* info = Item::getInfoItem(number.id);
                        info && number.id == firstResistance + i)
                        text = Item::getPercent(info->format, number.value);
        }
        if (i < icons)
            g.drawRegion(imgTab()[5], 0, side * i, side, side, 0, x + 13, y + 9, rightMiddle);
        else
            g.drawRegion(img_arenaIcn(), 0, 0, side, side - 1, 0, x + 13, y + 9, rightMiddle);
        const mFont& font = i < icons ? mFont::tahoma_7_white : mFont::tahoma_7_orange;
        font.drawString(g, text, x + 14, y + 3, mFont::LEFT);
    }
}

void TabMySeftNew::paintNumbers(mGraphics& g) {
    constexpr int shown[] = {0, 1, 2, 3, 4, 14, 40}; // options
    int x = numbersX() + 3, y = yBegin() + 4;
    const Numbers* numbers = isList() ? wouldBe() : &Player::mInfoChar();
    if (!numbers) {
        mFont::tahoma_7_white.drawString(g, T().danglaydulieu, x, y, mFont::LEFT);
        return;
    }
    for (const MainInfoItem& number : *numbers) {
        // The order is that of the numbers, not of shown; a skipped one takes no line.
        if (number.value == 0 || !std::ranges::count(shown, number.id)) continue;
        TabInfoChar::paintNumber(g, number, x, y, xBegin() + wblack() - 1);
        y += GameCanvas::hText;
    }
}

void TabMySeftNew::paintSlots(mGraphics& g) {
    constexpr int placeholders = 6, side = 20;
    int w = wOneItem();
    auto x = [&](int cell) { return slotsX() + cell % inRow * w; };
    auto y = [&](int cell) { return slotsY() + cell / inRow * w; };
    for (int cell = 0; cell < pageSize; ++cell) {
        if (Thing item = worn(cell))
            item->paintItem(g, x(cell) + w / 2, y(cell) + w / 2, w, 0, 0);
        else if (indexTab == 0)
            g.drawRegion(imgTab()[placeholders], 0, side * cell, side, side, 0, x(cell) + w / 2, y(cell) + w / 2,
                         middle);
        g.setColor(color[4]);
        g.drawRect(x(cell), y(cell), w, w);
    }
    // Drawn after all cells, because neighbours share their edges and would paint over the frame.
    if (Focus() != INFO || idSelect < 0) return;
    g.setColor(color[3]);
    g.drawRect(x(idSelect), y(idSelect), w, w);
    g.setColor(color[2]);
    g.drawRect(x(idSelect) + 1, y(idSelect) + 1, w - 2, w - 2);
}

void TabMySeftNew::paintList(mGraphics& g) {
    constexpr int style = 12;
    int w = wOneItem(), margin = wOne5();
    GameCanvas::resetTrans(g);
    paintDialog(g, list.x - margin, list.y - margin, list.maxW + 2 * margin, std::max(32, w + 2 * margin), style);
    // The clip is set before the translation, so it stays in place while the items move beneath
    // it.
    g.setClip(list.x, list.y - margin, list.maxW + 2, w + 2 * margin);
    g.translate(-list.cmx, 0);
    for (int i = 0; i < vecItemMenu.size(); ++i)
        vecItemMenu.elementAt(i)->paintItem(g, list.x + i * w + w / 2, list.y + w / 2, w, 0, 0);
    g.setColor(color[2]);
    g.drawRect(list.x + selectList * w, list.y + 1, w, w - 2, Clip::On);
    GameCanvas::resetTrans(g);
}

} // namespace duskhold
