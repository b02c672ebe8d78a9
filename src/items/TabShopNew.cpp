// The grid, what is chosen in it, and how that compares with what the own character wears.
#include "items/TabShopNew.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "items/MainTemplateItem.h"
#include "items/Orders.h"
#include "items/PetItem.h"
#include "items/TabMySeftNew.h"
#include "items/TabRebuildItem.h"
#include "items/item_sell.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "skills/Skill.h"
#include "social/MainHelp.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

PerTab<int> TabShopNew::priceSellPotion, TabShopNew::priceSellItem, TabShopNew::hesoLv, TabShopNew::hesoColor,
    TabShopNew::priceSellQuest{1}, TabShopNew::maxPriceItem, TabShopNew::PriceIconClan, TabShopNew::PriceChatWorld;
PerTab<int> TabShopNew::idSeller;

namespace {

constexpr int pageSize = 42;

// The piece that an item would replace. Of two rings, the weaker one; empty when there is none of its type.
Ref<MainItem> wornInstead(const MainItem& item) {
    auto worn = [](int slot) { return Item::VecEquipPlayer().get(std::to_string(slot)); };
    int slot = MainTemplateItem::slotOf(item.type_Only_Item);
    if (slot != MainTemplateItem::RING) return worn(slot);
    Ref<MainItem> left = worn(MainTemplateItem::I_NHAN1), right = worn(MainTemplateItem::I_NHAN2);
    auto strength = [](const Ref<MainItem>& ring) {
        int64_t sum = 0;
        for (const MainInfoItem& option : ring->mInfo) sum += option.value;
        return sum;
    };
    if (!left || !right) return left ? left : right;
    return strength(left) < strength(right) ? left : right;
}

// How much more an option gives than the same one of the worn piece; empty when that has none.
Atb_info differenceOf(const MainInfoItem& option, const MainItem& worn) {
    auto other = std::ranges::find(worn.mInfo, option.id, &MainInfoItem::id);
    const Item::InfoItem* info = Item::getInfoItem(option.id);
    if (other == worn.mInfo.end() || !info) return {};
    int difference = option.value - other->value;
    return {(difference < 0 ? "-" : "+") + Item::getPercent(info->format, std::abs(difference)),
            difference < 0 ? MainTabNew::COLOR_RED : MainTabNew::COLOR_GREEN};
}

} // namespace

TabShopNew::TabShopNew(Item::Items vec, TypeTab typeShop, const std::string& nametab, ShopKind idTab,
                       TypeShop isTypeShop)
    : isTypeShop(isTypeShop), IDTab(idTab), vecShop(std::move(vec)) {
    typeTab = typeShop;
    nameTab = nametab.empty() ? "Name Tab" : nametab;
    layOut();
}

void TabShopNew::setNameCmd(const std::string& name) { nameCmdBuy = name; }

// --- what is shown ---

const Item::Items& TabShopNew::items() const {
    switch (typeTab) {
    case INVENTORY:
    case INVEN_AND_STORE: return Item::VecInvetoryPlayer();
    case CHEST: return Item::VecChestPlayer();
    case PET_KEEPER: return Item::VecPetContainer();
    case CLAN_INVENTORY: return Item::VecClanInvetory();
    case SELLITEM: return Item::VecItemSell();
    default: return vecShop;
    }
}

int TabShopNew::room() const {
    return isBag() ? Player::maxInven() : typeTab == CHEST ? Player::maxChest() : Player::maxPet();
}

int TabShopNew::pages() const {
    if (!isPaged()) return 1;
    return std::max((std::max(items().size(), room()) + pageSize - 1) / pageSize, 1);
}
int TabShopNew::columns() const { return std::max(wblack() / wOneItem(), 1); }
int TabShopNew::firstOfPage() const { return currentTab * pageSize; }
int TabShopNew::shownSize() const {
    int size = std::max(items().size() - firstOfPage(), 0);
    return isPaged() ? std::min(size, pageSize) : size;
}

void TabShopNew::init() {
    currentTab = 0;
    select(-1);
    list.cmx = list.cmtoX = 0;
    layOut();
}

void TabShopNew::layOut() {
    int cells = std::max(shownSize(), pageSize), rows = (cells - 1) / columns() + 1;
    list.setPlace(ListNew(xBegin(), yBegin(), wblack(), hblack(), wOneItem(), rows,
                          std::max(rows * wOneItem() - hblack(), 0)));
    setListCmd(vecListCmd);
    if (!name.empty()) timePaintInfo() = 0;
}

// --- choosing ---

void TabShopNew::select(int index) {
    chosen = items().elementAt(index);
    idSelect = chosen ? index : -1;
    ticksWithoutText = 0;
    timePaintInfo() = 0;
    clearContent();
    setButtons();
}

void TabShopNew::setButtons() { setListCmd(longwidth() > 0 ? doMenu(chosen) : Commands()); }

// The server may change the list at any time.
void TabShopNew::followSelection() {
    if (!chosen) return;
    const Item::Items& all = items();
    int index = idSelect;
    if (!chosen->isStill(all.elementAt(index))) {
        index = 0;
        while (index < all.size() && !chosen->isStill(all.elementAt(index))) ++index;
        if (index == all.size()) return select(-1);
    }
    if (index == idSelect && chosen == all.elementAt(index)) return;
    chosen = all.elementAt(index);
    idSelect = index;
    if (isPaged()) currentTab = index / pageSize;
    ticksWithoutText = 0;
    if (isTimeToPaintInfo()) showInfo();
}

void TabShopNew::update() {
    list.moveCamera();
    if (listContent) listContent->moveCamera();
    currentTab = std::min(currentTab, pages() - 1);
    followSelection();
    if (items().isEmpty()) Focus() = TAB;
    if (Focus() != INFO) {
        timePaintInfo() = 0;
        return;
    }
    if (!chosen) return;
    if (updateTimePaintInfo()) showInfo();
    if (isTimeToPaintInfo() && mContent.empty() && !isPet) askForText();
}

void TabShopNew::showInfo() {
    if (chosen->setNameNull()) {
        timePaintInfo() = 0;
        return;
    }
    setContent(*chosen);
    bool isForSale = !isPaged() && typeTab != CLAN_INVENTORY;
    bool hasPlusLines = chosen->ItemCatagory == MainObject::CAT_ITEM || isForSale || chosen->isSell;
    if (!hasPlusLines) mPlusContent.clear();
    if (Ref<PetItem> pet = chosen.as<PetItem>()) {
        isPet = true;
        MsgDialog::pet() = pet;
    }
    setButtons();
    compare(*chosen);
    int cell = idSelect - firstOfPage(), w = wOneItem();
    placeContent(xBegin() + cell % columns() * w, yBegin() + cell / columns() * w - list.cmx, w);
}

// The text of a thing may come later.
void TabShopNew::askForText() {
    constexpr int first = 3, interval = 100; // ticks
    if (!chosen->mcontent.empty()) return showInfo();
    if (isBag() && chosen->ItemCatagory != MainObject::CAT_QUEST_ITEM && ticksWithoutText % interval == first)
        TabMySeftNew::requestInfo(0, chosen->Id);
    ++ticksWithoutText;
}

void TabShopNew::compare(const MainItem& item) {
    constexpr int lastType = MainTemplateItem::TYPE_VUKHI4, margin = 15;
    Ref<Player> player = GameScreen::player();
    bool isForAll = item.classcharItem > MainObject::XATHU;
    bool canWear = item.ItemCatagory == MainObject::CAT_ITEM && item.type_Only_Item <= lastType && player &&
                   (isForAll || item.classcharItem == player->clazz);
    if (typeTab != INVENTORY || !canWear) return;
    Ref<MainItem> worn = wornInstead(item);
    if (!worn || worn->type_Only_Item != item.type_Only_Item || !worn->moreContenGem.empty()) return;

    for (const Atb_info& line : std::exchange(mContent, {})) {
        mContent.push_back(line);
        mSubContent.emplace_back();
        Atb_info difference = line.option < 0 ? Atb_info() : differenceOf(item.mInfo.at(line.option), *worn);
        if (difference.info.empty()) continue;
        int width = mFont::tahoma_7_black.getWidth(line.info + difference.info) + margin;
        if (longwidth() > 0 && width > longwidth()) { // below it, on a narrow panel
            mContent.push_back(difference);
            mSubContent.emplace_back();
        } else {
            mSubContent.back() = difference;
            wContent = std::max(wContent, width);
        }
    }
}

void TabShopNew::act() {
    if (!chosen && pages() == 1) return;
    bool isShop = !isPaged() && typeTab != CLAN_INVENTORY && typeTab != SELLITEM;
    if (!isShop || isTypeShop == SHOP_BANG) return openMenu();
    auto [caption, sell] = saleOf(*chosen);
    // The key that greets people would buy from each of them; only the button says that it does.
    if (sell == &TabShopNew::buyFromStall) sell = &TabShopNew::askToBuyFromStall;
    if (sell) command(caption, sell, chosen)->carryOut();
}

void TabShopNew::openMenu() {
    Menu2& menu = *GameCanvas::menu2();
    menu.startAt(doMenu(chosen), Menu2::CENTER, isTypeShop == SHOP_BANG ? T().iconclan : T().item);
    Ref<MainHelp> help = GameScreen::help();
    menu.isHelp = help && help->isAbout(chosen);
}

// --- input ---

void TabShopNew::updatekey() {
    if (takeKey(GameKey::UP)) {
        if (!scrollContent(-1)) moveSelection(0, -1);
    } else if (takeKey(GameKey::DOWN)) {
        if (!scrollContent(1)) moveSelection(0, 1);
    } else if (takeKey(GameKey::LEFT)) {
        moveSelection(-1, 0);
    } else if (takeKey(GameKey::RIGHT)) {
        moveSelection(1, 0);
    } else if (takeKey(GameKey::CHOOSE)) {
        act();
    }
}

void TabShopNew::moveSelection(int dx, int dy) {
    int first = firstOfPage(), last = first + shownSize() - 1, all = items().size();
    if (all == 0) return;
    int index = idSelect + dx;
    if (last < first) { // a free page
        index = dx > 0 ? 0 : all - 1;
    } else if (!chosen) {
        index = first;
    } else if (dx < 0 && currentTab == 0 && idSelect % columns() == 0) {
        Focus() = TAB;
        return;
    } else if (dx > 0 && index == all) {
        index = all > pageSize ? 0 : all - 1;
    } else if (dy) {
        index = std::clamp(idSelect + dy * columns(), first, last);
    }
    if (isPaged()) currentTab = index / pageSize;
    select(index);
    int row = (index - firstOfPage()) / columns();
    list.cmtoX = std::clamp((row - 1) * wOneItem(), 0, list.cmxLim);
}

void TabShopNew::updatePointer() {
    if (hasButtons() && Focus() == INFO) updateListCmd();
    if (!isOpen() && Focus() == INFO) return; // a button has opened something
    if (updateContentPointer() || !isTapped(list)) return;
    int column = (GameCanvas::px() - xBegin()) / wOneItem(),
        row = (GameCanvas::py() + list.cmx - yBegin()) / wOneItem();
    if (column < columns()) tap(row * columns() + column);
}

void TabShopNew::tap(int cell) {
    Focus() = INFO;
    int index = firstOfPage() + cell;
    if (cell >= shownSize()) index = -1;
    if (index != idSelect)
        select(index);
    else if (longwidth() == 0)
        act();
}

// --- painting ---

void TabShopNew::paint(mGraphics& g) {
    paintList(g);
    if (!isOpen() || !hasButtons()) return;
    if (chosen) paintPopupContent(g, false);
    paintListCmd(g);
}

void TabShopNew::paintList(mGraphics& g) {
    GameCanvas::resetTrans(g);
    g.setClip(xBegin(), yBegin(), wblack() + 1, hblack() + 1);
    g.translate(0, -list.cmx);
    paintCells(g);
    GameCanvas::resetTrans(g);
    paintHints(g);
}

void TabShopNew::paintCells(mGraphics& g) {
    constexpr int middle = mGraphics::HCENTER | mGraphics::VCENTER;
    int w = wOneItem(), x0 = xBegin(), y0 = yBegin(), inColumns = columns(), rows = list.maxSize;
    auto x = [&](int cell) { return x0 + cell % inColumns * w; };
    auto y = [&](int cell) { return y0 + cell / inColumns * w; };

    int firstRow = std::max(list.cmx / w, 0), lastRow = (list.cmx + hblack()) / w;
    int end = std::min(shownSize(), (lastRow + 1) * inColumns);
    for (int cell = firstRow * inColumns; cell < end; ++cell) {
        Thing item = items().elementAt(firstOfPage() + cell);
        if (!item) continue;
        item->paintItem(g, x(cell) + w / 2, y(cell) + w / 2, w, 0, 0);
        bool isDrink = typeTab == INVENTORY && item->ItemCatagory == MainObject::CAT_POTION &&
                       (item->typePotion == Item::HP || item->typePotion == Item::MP);
        if (item->timeUse > 0 || Orders::waitingTime(named(*item)) > iCommand::briefly ||
            (isDrink && Player::timeDelayPotion().at(item->typePotion).value > 0))
            g.drawRegion(imgDelaySkill(), 0, 0, w - 1, w - 1, 0, x(cell) + w / 2, y(cell) + w / 2, middle,
                         Clip::On);
        if (int color = frameColor(*item)) {
            g.setColor(color);
            g.drawRect(x(cell) + 4, y(cell) + 4, w - 8, w - 8, Clip::On);
        }
    }

    g.setColor(color[1]);
    for (int i = 0; i <= inColumns; ++i) g.fillRect(x0 + i * w, y0, 1, rows * w + 1, Clip::On);
    for (int i = 0; i <= rows; ++i) g.fillRect(x0, y0 + i * w, inColumns * w + 1, 1, Clip::On);

    if (!chosen || Focus() != INFO) return;
    int cell = idSelect - firstOfPage();
    g.setColor(color[2]);
    g.drawRect(x(cell) + 1, y(cell) + 1, w - 2, w - 2, Clip::On);
    g.setColor(color[3]);
    g.drawRect(x(cell), y(cell), w, w, Clip::On);
}

int TabShopNew::frameColor(const MainItem& item) const {
    constexpr int yellow = 0xF9F005, red = 0xD63C2D;
    auto isIn = [&](TabRebuildItem::Slot& slot) { return item.isSame(slot()); };
    switch (isTypeShop) {
    case SHOP_NANG_CAP_MEDEL:
    case SHOP_ANY_NGUYEN_LIEU:
    case SHOP_KHAM_NGOC:
    case SHOP_GHEP_NGOC:
    case SHOP_DUC_LO: return isIn(TabRebuildItem::itemRe) || TabRebuildItem::isKham(item) ? yellow : 0;
    case INVEN_AND_REBUILD:
    case INVEN_AND_HOP_NGUYEN_LIEU: {
        bool isLuck = item.ItemCatagory == MainObject::CAT_MATERIAL && item.typeMaterial == Item::TYPE_MAY_MAN;
        return isIn(TabRebuildItem::itemRe) || (isLuck && TabRebuildItem::isLucky()) ? yellow : 0;
    }
    case INVEN_AND_REPLACE:
        return isIn(TabRebuildItem::itemFree) ? yellow : isIn(TabRebuildItem::itemPlus) ? red : 0;
    case INVEN_AND_WING: return typeTab == INVENTORY && isIn(TabRebuildItem::itemWing) ? yellow : 0;
    default: break;
    }
    Ref<Player> player = GameScreen::player();
    bool isSetUp = typeTab == INVEN_AND_STORE && player && !player->isSelling();
    return isSetUp && Item::getItemVec(item.ItemCatagory, item.Id, Item::VecItemSell()) ? red : 0;
}

// What helps to choose: the new hair, the price on the stall, the tutorial.
void TabShopNew::paintHints(mGraphics& g) {
    Ref<Player> player = GameScreen::player();
    if (isTypeShop == TOC && typeTab != INVENTORY && player && !GameCanvas::isSmallScreen())
        paintHairShop(g, chosen && Focus() == INFO ? chosen->imageId : player->hair);
    const auto& offers = Item::VecItem_Sell_in_store();
    if (typeTab == SELLITEM && player && !player->isSelling() && chosen && idSelect < offers.size())
        mFont::tahoma_7_yellow.drawString(
            g, T().price + ": " + MainItem::getDotNumber(offers.elementAt(idSelect).price) + " " + T().coin,
            xBegin() + 2, yBegin() + hblack() - GameCanvas::hText, mFont::LEFT);
    Ref<MainHelp> help = GameScreen::help();
    if (help && help->Step >= 0 && !GameCanvas::menu2()->isShowMenu && !GameCanvas::currentDialog())
        help->itemTabHelp(g, Focus() == INFO ? chosen : nullptr, typeTab);
}

} // namespace duskhold
