// What can be done with a thing, by whose it is and what the screen is for.
#include "items/TabShopNew.h"

#include "app/GameCanvasScreens.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "items/MainTemplateItem.h"
#include "items/Orders.h"
#include "items/TabRebuildItem.h"
#include "items/TabScreenNew.h"
#include "texts/AutoTexts.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

// Item must not be null, since its name is taken here. The button holds the page weakly, so a
// command kept elsewhere doesn't keep a closed page alive.
Ref<iCommand> TabShopNew::command(const std::string& caption, Work work, const Thing& item) {
    Ref<iCommand> made = make<iCommand>(caption, [page = Weak<TabShopNew>(this), work, item] {
        // Holds the page until the work returns, even if the work closes it.
        Ref<TabShopNew> self = page.lock();
        if (!self) return;
        // The list is searched at the moment of the choice, so the work gets the present entry and
        // not the remembered one. It returns from inside the loop, so the loop never runs on over
        // a list that the work has changed.
        for (const Thing& now : self->items())
            if (item->isStill(now)) return (self.get()->*work)(now);
    });
    // The name is copied once, so asking for the waiting time needs neither the page nor the
    // thing.
    made->waitingTime = [named = named(*item)] { return Orders::waitingTime(named); };
    return made;
}

// The names have to agree with what the orders send: buy() sends IDTab and Id, buyFromStall() the
// seller and Id. Tabs without a case of their own count as the bag.
Named TabShopNew::named(const MainItem& item) const {
    switch (typeTab) {
    case CHEST: return {Named::CHEST, item.ItemCatagory, item.Id};
    case PET_KEEPER: return {Named::KEEPER, item.ItemCatagory, item.Id};
    case SHOP:
        if (isTypeShop == SHOP_STORE_OTHER_PLAYER) return {Named::STALL, idSeller(), item.Id};
        return {Named::SHOP, static_cast<int>(IDTab), item.Id};
    default: return {Named::BAG, item.ItemCatagory, item.Id};
    }
}

// The order of the tests decides: what the screen is for and an open stall come before the tab.
// While the player is selling, even a thing in the bag can't be used or discarded from here.
MainTabNew::Commands TabShopNew::doMenu(const Thing& item) {
    Commands menu;
    auto add = [&](const std::string& caption, Work work) { menu.addElement(command(caption, work, item)); };
    if (pages() > 1)
        menu.addElement(make<iCommand>(T().tabhanhtrang, [page = Weak<TabShopNew>(this)] {
            if (Ref<TabShopNew> self = page.lock()) self->nextPage();
        }));
    // Without a thing only the page command is left. Everything below reads the thing.
    if (!item) return menu;

    Ref<Player> player = GameScreen::player();
    if (isTypeShop == SHOP_HOP_AN) return menu;
    if (isTypeShop == SHOP_NANG_CAP_MEDEL) {
        add(T().bovao, &TabShopNew::layInMedal);
    } else if (player && player->isSelling()) {
        add(T().NghiBan, &TabShopNew::closeStall);
        const std::string& channel = T().text2kenhthegioi; // with a dash for the news behind it
        // "World - news" becomes "World". Without a dash, find() gives npos and the whole text
        // stays.
        add(channel.substr(0, channel.find(" -")), &TabShopNew::chatWorld);
    } else if (typeTab == SELLITEM) {
        // Both work on the whole stall, yet command() still needs a thing that is in the list, so
        // they come only with a chosen one.
        add(T().hoanthanh, &TabShopNew::nameStall);
        add(T().cancel, &TabShopNew::emptyStall);
    } else if (typeTab == INVEN_AND_STORE) {
        // What already lies in VecItemSell gets no command, so it can't be offered twice.
        // Equipment is asked for a price only, everything else for a number of pieces too.
        bool isEquipment = item->ItemCatagory == MainObject::CAT_ITEM;
        if (!Item::getItemVec(item->ItemCatagory, item->Id, Item::VecItemSell()))
            add(T().daugia, isEquipment ? &TabShopNew::askForPrice : &TabShopNew::askForPriceAndAmount);
    } else if (typeTab == INVENTORY) {
        if (!isShop_Other_Player) addForBag(menu, item);
        add(T().khac, &TabShopNew::other);
    } else {
        addForShop(menu, item);
    }
    return menu;
}

void TabShopNew::addForBag(Commands& menu, const Thing& item) {
    // A service takes over the whole menu, even where it has nothing to offer for this thing: a
    // quest item beside the chest gets no use button either.
    if (addForService(menu, item)) return;
    auto add = [&](const std::string& caption, Work work) { menu.addElement(command(caption, work, item)); };
    if (GameCanvas::currentScreen() == GameCanvas::shopNpc()) {
        // In the shop an unsellable thing gets no command at all, not even use.
        if (item->canSell != 1) return;
        add(T().sell, &TabShopNew::askToSell);
        if (item->ItemCatagory == MainObject::CAT_ITEM) add(T().sellmore, &TabShopNew::askToSellAll);
        return;
    }
    add(T().use, &TabShopNew::use);
    // Takes in all potion types up to MP, so it depends on the order of those values.
    bool isDrink = item->ItemCatagory == MainObject::CAT_POTION && item->typePotion <= Item::MP;
    if (isDrink) add(T().setKey, &TabShopNew::chooseKey);
    if (GameCanvas::currentScreen() == GameCanvas::AllInfo()) add(T().vucbo, &TabShopNew::askToDiscard);
}

// The bag beside the chest, the workshop, a pet: what can go there, and come back.
bool TabShopNew::addForService(Commands& menu, const Thing& item) {
    auto add = [&](const std::string& caption, Work work) { menu.addElement(command(caption, work, item)); };
    bool isEquipment = item->ItemCatagory == MainObject::CAT_ITEM;
    bool isMaterial = item->ItemCatagory == MainObject::CAT_MATERIAL;
    // Both are read when the menu is built. Once something is laid in or taken out, the commands
    // are right again only after doMenu() has run anew.
    bool isInMiddle = item->isSame(TabRebuildItem::itemRe()), isAround = TabRebuildItem::isKham(*item);
    switch (isTypeShop) {
    case INVEN_AND_CHEST:
        if (item->ItemCatagory != MainObject::CAT_QUEST_ITEM) add(T().catvao, &TabShopNew::putAway);
        break;
    case INVEN_AND_REBUILD: {
        // Luck has a place of its own beside the middle, so it is asked for separately. isLucky()
        // takes no item and answers for luck materials as a whole.
        bool isLuck = isMaterial && item->typeMaterial == Item::TYPE_MAY_MAN;
        bool isLaidIn = isLuck ? TabRebuildItem::isLucky() : isInMiddle;
        if (isLaidIn)
            add(T().layra, &TabShopNew::takeFromWorkshop);
        else if (isLuck || isEquipment)
            add(T().dapdo, &TabShopNew::layInWorkshop);
        break;
    }
    case INVEN_AND_HOP_NGUYEN_LIEU:
        if (isInMiddle)
            add(T().layra, &TabShopNew::takeMaterialBack);
        else if (item->isMaterialHopNguyenLieu())
            add(T().hopThanh, &TabShopNew::joinMaterial);
        break;
    case INVEN_AND_REPLACE:
        if (isEquipment) add(T().replace, &TabShopNew::transferTier);
        break;
    case INVEN_AND_WING:
        if (isEquipment && item->type_Only_Item == MainTemplateItem::TYPE_CANH)
            add(T().nangcap, &TabShopNew::upgradeWing);
        break;
    case INVEN_AND_PET_KEEPER:
        if (isEquipment && item->type_Only_Item == MainTemplateItem::TYPE_PET)
            add(T().aptrung, &TabShopNew::hatchPet);
        break;
    case INVEN_FOOD_PET:
        add(T().choan, &TabShopNew::feed);
        add(ModTexts::feedOrStop, &TabShopNew::feedOnAndOn);
        break;
    case SHOP_KHAM_NGOC:
        if (isMaterial && item->typeMaterial == Item::TYPE_NGOC_KHAM) {
            // Here a gem can be added again while some of its kind already lie around the piece,
            // so both commands may stand side by side. In SHOP_GHEP_NGOC it is one or the other.
            add(T().bovao, &TabShopNew::addGem);
            if (isAround) add(T().layra, &TabShopNew::removeGem);
        }
        if (isEquipment && !isInMiddle) add(T().khamNgoc, &TabShopNew::choosePiece);
        break;
    case SHOP_GHEP_NGOC:
        if (isMaterial && item->typeMaterial == Item::TYPE_NGOC_KHAM)
            isAround ? add(T().layra, &TabShopNew::removeGem) : add(T().bovao, &TabShopNew::addGems);
        break;
    case SHOP_DUC_LO:
        if (isMaterial && item->typeMaterial == Item::TYPE_BUA_HUYEN_BI) add(T().bovao, &TabShopNew::addGem);
        if (isEquipment) add(T().DucLo, &TabShopNew::choosePiece);
        break;
    case SHOP_ANY_NGUYEN_LIEU:
        // Only the first entry of vecGem counts as laid in here.
        if (isMaterial && item->isSame(TabRebuildItem::vecGem().elementAt(0)))
            add(T().layra, &TabShopNew::removeMaterial);
        else if (isMaterial)
            add(T().hoprac, &TabShopNew::layInMaterial);
        break;
    // Tells addForBag() to go on with selling, using and discarding.
    default: return false;
    }
    return true;
}

// Everything that isn't the bag.
void TabShopNew::addForShop(Commands& menu, const Thing& item) {
    auto add = [&](const std::string& caption, Work work) { menu.addElement(command(caption, work, item)); };
    bool isStack = item->ItemCatagory == MainObject::CAT_POTION || item->ItemCatagory == MainObject::CAT_MATERIAL;
    if (typeTab == CHEST) return add(T().layra, &TabShopNew::takeOut);
    if (typeTab == CLAN_INVENTORY) return add(T().use, &TabShopNew::use);
    if (typeTab == PET_KEEPER) {
        if (item->ItemCatagory != MainObject::CAT_PET) return;
        add(T().choan, &TabShopNew::showPet);
        return add(T().use, &TabShopNew::withdrawPet);
    }
    // A sale without work means that things are only shown, so no button is made.
    const auto [caption, sell] = saleOf(*item);
    if (!sell) return;
    // Compares the work and not the tab: a pile on another player's stall is sold through other
    // work and keeps its single button, while a shop that asks gets 1, 10, 30 and a free amount.
    if (isStack && sell == &TabShopNew::askToBuy) {
        add(T().buy + " 1", &TabShopNew::buyOne);
        add(T().buy + " 10", &TabShopNew::buyTen);
        add(T().buy + " 30", &TabShopNew::buyThirty);
        return add(T().muaNhieu, &TabShopNew::askToBuy);
    }
    add(caption, sell);
    if (isTypeShop == SHOP_BANG) add(T().next, &TabShopNew::nextIcons);
}

TabShopNew::Sale TabShopNew::saleOf(const MainItem& item) const {
    // A price of 0 makes the caption "use", but the work is still askToBuy(), which then puts
    // another question. Free comes before the event's caption.
    const bool isFree = item.ItemCatagory == MainObject::CAT_ITEM_TOC && item.priceItem < 1;
    const bool isEvent = IDTab == ShopKind::SHOP_ITEM_EVENT && !nameCmdBuy.empty();
    switch (isTypeShop) {
    // Orders at once, without a question.
    case WING: return {T().taoCanh, &TabShopNew::buyOne};
    case SHOP_STORE_OTHER_PLAYER:
        // With a positive longwidth() the order goes out directly. Otherwise the player is first
        // asked, with the price.
        return {T().buy, longwidth() > 0 ? &TabShopNew::buyFromStall : &TabShopNew::askToBuyFromStall};
    case SHOP_VANTIEU: return {};
    case SHOP_BANG: return {T().select, &TabShopNew::askToBuy};
    default: return {isFree ? T().use : isEvent ? nameCmdBuy : T().buy, &TabShopNew::askToBuy};
    }
}

void TabShopNew::nextPage() {
    // Wraps around: with 3 pages, page 2 leads to (2 + 1) % 3 = 0.
    currentTab = (currentTab + 1) % pages();
    list.cmx = list.cmtoX = 0;
    // Its first thing, so that the way on is at hand.
    select(firstOfPage());
}

} // namespace duskhold
