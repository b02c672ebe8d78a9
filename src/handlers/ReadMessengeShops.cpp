// What an NPC sells or does.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "handlers/ItemRecords.h"
#include "items/MainItem.h"
#include "items/TabRebuildItem.h"
#include "items/TabScreenNew.h"
#include "items/TabShopNew.h"
#include "net/GlobalService.h"
#include "texts/T.h"
#include "world/MainObject.h"

#include <algorithm>
#include <functional>
#include <optional>

namespace duskhold {

namespace {

using Goods = Item::Items;
using Kind = ReadMessenge;
using Shop = TabShopNew;
using Workshop = TabRebuildItem;

// --- goods ---

Ref<MainItem> readPotionForSale(myReader& in) { return potionOf(in.readShort(), 1); }

Ref<MainItem> readMaterialForSale(myReader& in) { return materialOf(in.readShort(), 1); }

Ref<MainItem> readEquipmentForSale(myReader& in) {
    Ref<MainItem> item = make<MainItem>();
    item->ItemCatagory = MainObject::CAT_ITEM;
    item->Id = item->IdTem = in.readShort();
    item->itemNameExcludeLv = in.readUTF();
    item->classcharItem = in.readByte();
    item->type_Only_Item = in.readByte();
    item->imageId = in.readShort();
    item->priceItem = in.readLong();
    item->LvItem = in.readShort();
    item->colorNameItem = in.readByte();
    item->mInfo = readOptions(in);
    item->priceType = in.readByte();
    item->setContent();
    return item;
}

Ref<MainItem> readEventItem(myReader& in) {
    Ref<MainItem> item = readEquipmentForSale(in);
    item->diaHoiEvent = in.readUTF();
    return item;
}

Ref<MainItem> readHair(myReader& in) {
    Ref<MainItem> item = make<MainItem>();
    item->ItemCatagory = MainObject::CAT_ITEM_TOC;
    item->Id = item->IdTem = in.readShort();
    item->itemName = in.readUTF();
    item->imageId = in.readShort();
    item->priceItem = in.readLong();
    item->priceType = in.readByte();
    item->mInfo = readOptions(in);
    item->setContent();
    return item;
}

Ref<MainItem> readClanIcon(myReader& in, int price) {
    Ref<MainItem> item = make<MainItem>();
    item->ItemCatagory = MainObject::CAT_ICON_CLAN;
    item->Id = in.readShort();
    item->itemName = T().iconclan;
    item->content = T().contentclan;
    item->priceItem = price;
    item->priceType = 1;
    item->setContent();
    return item;
}
Ref<MainItem> readFreeClanIcon(myReader& in) { return readClanIcon(in, 0); }
Ref<MainItem> readPaidClanIcon(myReader& in) { return readClanIcon(in, TabShopNew::PriceIconClan()); }

Ref<MainItem> readVisitedStall(myReader& in) { return readStallItem(in, StallReader::Visitor); }

// --- what opens, by the kind of service: the goods, the page, and what the bag beside it is for ---

struct Service {
    int id;
    Ref<MainItem> (*readGood)(myReader& in);
    int typeTab, typeShop, typeBag;
};
constexpr int noBag = -1;
constexpr Service services[] = {
    {Kind::SHOP_POTION, readPotionForSale, MainTabNew::SHOP, Shop::NORMAL, Shop::NORMAL},
    {Kind::SHOP_ITEM, readEquipmentForSale, MainTabNew::SHOP, Shop::NORMAL, Shop::NORMAL},
    {Kind::SHOP_HAIR, readHair, MainTabNew::SHOP, Shop::TOC, Shop::NORMAL},
    {Kind::CHEST, nullptr, MainTabNew::CHEST, Shop::NORMAL, Shop::INVEN_AND_CHEST},
    {Kind::SHOP_MATERIAL, readMaterialForSale, MainTabNew::SHOP, Shop::NORMAL, Shop::NORMAL},
    {Kind::SHOP_ICONCLAN_FREE, readFreeClanIcon, MainTabNew::SHOP, Shop::SHOP_BANG, noBag},
    {Kind::SHOP_ICONCLAN_VIP, readPaidClanIcon, MainTabNew::SHOP, Shop::SHOP_BANG, noBag},
    {Kind::SHOP_POTION_CLAN, readPotionForSale, MainTabNew::SHOP, Shop::NORMAL, noBag},
    {Kind::WING, readEquipmentForSale, MainTabNew::SHOP, Shop::WING, Shop::NORMAL},
    {Kind::PET_KEEPER, nullptr, MainTabNew::PET_KEEPER, Shop::INVEN_AND_PET_KEEPER, Shop::INVEN_AND_PET_KEEPER},
    {Kind::SHOP_VANTIEU, readEquipmentForSale, MainTabNew::SHOP, Shop::SHOP_VANTIEU, Shop::NORMAL},
    {Kind::SHOP_OTHER_PLAYER, readVisitedStall, MainTabNew::SHOP, Shop::SHOP_STORE_OTHER_PLAYER, Shop::NORMAL},
    {Kind::SHOP_ITEM_EVENT, readEventItem, MainTabNew::SHOP, Shop::NORMAL, Shop::NORMAL},
};
constexpr Service emptyShop{-1, nullptr, MainTabNew::SHOP, Shop::NORMAL, Shop::NORMAL};

struct Craft {
    int id, typeRebuild, typeBag;
    bool beginsAnew; // at once, not only when its page is chosen
};
constexpr Craft crafts[] = {
    {Kind::REBUILD, Workshop::TYPE_REBUILD, Shop::INVEN_AND_REBUILD, true},
    {Kind::REPLACE, Workshop::TYPE_REPLACE_PLUS, Shop::INVEN_AND_REPLACE, true},
    {Kind::TAB_HOP_NGUYEN_LIEU, Workshop::TYPE_HOP_NGUYEN_LIEU, Shop::INVEN_AND_HOP_NGUYEN_LIEU, true},
    {Kind::SHOP_KHAM_NGOC, Workshop::TYPE_KHAM_NGOC, Shop::SHOP_KHAM_NGOC, false},
    {Kind::SHOP_GHEP_NGOC, Workshop::TYPE_GHEP_NGOC, Shop::SHOP_GHEP_NGOC, false},
    {Kind::SHOP_DUC_LO, Workshop::TYPE_DUC_LO, Shop::SHOP_DUC_LO, false},
    {Kind::SHOP_ANY_NGUYEN_LIEU, Workshop::TYPE_ANY, Shop::SHOP_ANY_NGUYEN_LIEU, false},
    {Kind::SHOP_HOP_AN, Workshop::TYPE_CREATE_MEDAL, Shop::SHOP_HOP_AN, false},
    {Kind::SHOP_NANG_CAP_MEDAL, Workshop::TYPE_UPGRADE_MEDAL, Shop::SHOP_NANG_CAP_MEDEL, false},
};

Goods readGoods(myReader& in, const Service& service, int count) {
    Goods goods;
    if (!service.readGood) return goods;
    for (int left = in.checkedCount(count); left > 0; --left)
        if (Ref<MainItem> item = service.readGood(in)) goods.addElement(item);
    return goods;
}

Ref<TabShopNew> makeBag(int typeBag) {
    return make<TabShopNew>(Item::VecInvetoryPlayer(), MainTabNew::INVENTORY, T().tabhanhtrang, -1, typeBag);
}

void show(TabScreenNew::Tabs tabs) {
    int last = tabs.size() - 1;
    GameCanvas::shopNpc() = make<TabScreenNew>(std::move(tabs), last);
    GameCanvas::end_Dialog();
    GameCanvas::shopNpc()->Show(GameScreen::gI());
}

void openWorkshop(myReader& in, const std::string& name, const Craft& craft) {
    std::vector<Workshop::Need> needs;
    if (craft.typeRebuild == Workshop::TYPE_CREATE_MEDAL) needs = readNeeds(in);
    Ref<TabRebuildItem> page = make<TabRebuildItem>(name, craft.typeRebuild);
    Workshop::setNeeds(std::move(needs));
    show({makeBag(craft.typeBag), page});
    if (craft.beginsAnew) page->init();
}

void openShop(myReader& in, const std::string& name, int id, int count) {
    auto found = std::ranges::find(services, id, &Service::id);
    const Service& service = found == std::end(services) ? emptyShop : *found;
    Goods goods = readGoods(in, service, count);
    std::string caption;
    if (id == Kind::SHOP_OTHER_PLAYER) TabShopNew::idSeller() = in.readShort();
    if (id == Kind::SHOP_ITEM_EVENT) caption = in.readUTF();
    if (id == Kind::CHEST && Item::VecChestPlayer().isEmpty())
        GlobalService::Update_Char_Chest(TabShopNew::UPDATE, nullptr, 0);

    TabScreenNew::Tabs tabs;
    if (service.typeBag != noBag) {
        Ref<TabShopNew> bag = makeBag(service.typeBag);
        bag->isShop_Other_Player = id == Kind::SHOP_OTHER_PLAYER;
        tabs.addElement(bag);
    }
    Ref<TabShopNew> page = make<TabShopNew>(goods, service.typeTab, name, id, service.typeShop);
    if (!caption.empty()) page->setNameCmd(caption);
    tabs.addElement(page);
    show(std::move(tabs));
}

} // namespace

// Below 0 it is no kind of service but an NPC, who only says something.
void ReadMessenge::npcInfo(myReader& in) {
    std::string name = in.readUTF();
    int id = in.readByte();
    if (id < 0) {
        if (Ref<MainObject> npc = present(id, MainObject::CAT_NPC)) npc->strChatPopup = name;
        return;
    }
    int count = in.readShort();
    auto craft = std::ranges::find(crafts, id, &Craft::id);
    if (craft != std::end(crafts))
        openWorkshop(in, name, *craft);
    else
        openShop(in, name, id, count);
}

int ReadMessenge::getColorNum(int id, int num) {
    return Item::countInventory(MainObject::CAT_MATERIAL, id) >= num;
}

std::string ReadMessenge::getInfoNum(int id, int num) {
    return std::to_string(Item::countInventory(MainObject::CAT_MATERIAL, id)) + "/" + std::to_string(num);
}

} // namespace duskhold
