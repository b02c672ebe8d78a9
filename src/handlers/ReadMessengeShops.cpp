// What an NPC sells or does.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "handlers/ItemRecords.h"
#include "host/Log.h"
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
using Kind = ShopKind;
using Page = TypeTab;
using Use = TypeShop;
using Work = TypeRebuild;

// --- goods ---

Ref<MainItem> readPotionForSale(myReader& in) { return potionOf(in.readShort(), 1); }

// The server sends just the id. The 1 is the count, one piece for each entry.
Ref<MainItem> readMaterialForSale(myReader& in) { return materialOf(in.readShort(), 1); }

// The reads follow the wire, where the options stand between the color and the kind of price.
// setContent() comes last, when the fields it can draw on are filled.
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

// The same record as for equipment with one more text behind it, so a change of that reader
// changes this one, too.
Ref<MainItem> readEventItem(myReader& in) {
    Ref<MainItem> item = readEquipmentForSale(in);
    item->diaHoiEvent = in.readUTF();
    return item;
}

// Hair has its own shorter record, with the price before the options and no class, level or color.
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

// Only the id comes from the message. Name and description are taken from the texts, and the price
// from the caller.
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
// The table of offers holds plain functions that take nothing but the reader. This one and the
// next give the price that readClanIcon() needs besides.
Ref<MainItem> readFreeClanIcon(myReader& in) { return readClanIcon(in, 0); }
Ref<MainItem> readPaidClanIcon(myReader& in) { return readClanIcon(in, TabShopNew::PriceIconClan()); }

// The visitor's form of the record. StoreInfo() reads the owner's form with the same function.
Ref<MainItem> readVisitedStall(myReader& in) { return readStallItem(in, StallReader::Visitor); }

// --- what opens ---

struct Offer {
    // The key by which offerOf() finds the row.
    Kind kind;
    Page page;
    Use use;                // of the things on it
    std::optional<Use> bag; // of those in the bag beside it, if that opens, too
    // Left null where no goods come with the message, as for the chest and the workshops.
    Ref<MainItem> (*readGood)(myReader& in) = nullptr;
    // Being set is what sends an offer to openWorkshop() and not to openShop().
    std::optional<Work> work = std::nullopt; // what a workshop makes
    bool isBegunAnew = false;                // at once, not only when its page is chosen
};
constexpr auto noBag = std::nullopt;
constexpr bool beginsAnew = true;
// Fills in what the workshops share: the page, the use and the missing reader. The bag is required
// here, as openWorkshop() takes it without asking.
constexpr Offer workshop(Kind kind, Work work, Use bag, bool isBegunAnew = false) {
    return {kind, Page::REBUILD, Use::NORMAL, bag, nullptr, work, isBegunAnew};
}
// One row for each kind. The search stops at the first match, so a second row for the same kind
// would have no effect. A new shop needs a row here and, if its goods come in a new form, a reader
// above.
constexpr Offer offers[] = {
    {Kind::SHOP_POTION, Page::SHOP, Use::NORMAL, Use::NORMAL, readPotionForSale},
    {Kind::SHOP_ITEM, Page::SHOP, Use::NORMAL, Use::NORMAL, readEquipmentForSale},
    {Kind::SHOP_HAIR, Page::SHOP, Use::TOC, Use::NORMAL, readHair},
    {Kind::CHEST, Page::CHEST, Use::NORMAL, Use::INVEN_AND_CHEST},
    {Kind::SHOP_MATERIAL, Page::SHOP, Use::NORMAL, Use::NORMAL, readMaterialForSale},
    {Kind::SHOP_ICONCLAN_FREE, Page::SHOP, Use::SHOP_BANG, noBag, readFreeClanIcon},
    {Kind::SHOP_ICONCLAN_VIP, Page::SHOP, Use::SHOP_BANG, noBag, readPaidClanIcon},
    {Kind::SHOP_POTION_CLAN, Page::SHOP, Use::NORMAL, noBag, readPotionForSale},
    {Kind::WING, Page::SHOP, Use::WING, Use::NORMAL, readEquipmentForSale},
    {Kind::PET_KEEPER, Page::PET_KEEPER, Use::INVEN_AND_PET_KEEPER, Use::INVEN_AND_PET_KEEPER},
    {Kind::SHOP_VANTIEU, Page::SHOP, Use::SHOP_VANTIEU, Use::NORMAL, readEquipmentForSale},
    {Kind::SHOP_OTHER_PLAYER, Page::SHOP, Use::SHOP_STORE_OTHER_PLAYER, Use::NORMAL, readVisitedStall},
    {Kind::SHOP_ITEM_EVENT, Page::SHOP, Use::NORMAL, Use::NORMAL, readEventItem},

    workshop(Kind::REBUILD, Work::TYPE_REBUILD, Use::INVEN_AND_REBUILD, beginsAnew),
    workshop(Kind::REPLACE, Work::TYPE_REPLACE_PLUS, Use::INVEN_AND_REPLACE, beginsAnew),
    workshop(Kind::TAB_HOP_NGUYEN_LIEU, Work::TYPE_HOP_NGUYEN_LIEU, Use::INVEN_AND_HOP_NGUYEN_LIEU, beginsAnew),
    workshop(Kind::SHOP_KHAM_NGOC, Work::TYPE_KHAM_NGOC, Use::SHOP_KHAM_NGOC),
    workshop(Kind::SHOP_GHEP_NGOC, Work::TYPE_GHEP_NGOC, Use::SHOP_GHEP_NGOC),
    workshop(Kind::SHOP_DUC_LO, Work::TYPE_DUC_LO, Use::SHOP_DUC_LO),
    workshop(Kind::SHOP_ANY_NGUYEN_LIEU, Work::TYPE_ANY, Use::SHOP_ANY_NGUYEN_LIEU),
    workshop(Kind::SHOP_HOP_AN, Work::TYPE_CREATE_MEDAL, Use::SHOP_HOP_AN),
    workshop(Kind::SHOP_NANG_CAP_MEDAL, Work::TYPE_UPGRADE_MEDAL, Use::SHOP_NANG_CAP_MEDEL),
};

// A kind that this client doesn't know is an empty shop.
Offer offerOf(Kind kind) {
    const auto* found = std::ranges::find(offers, kind, &Offer::kind);
    if (found != std::end(offers)) return *found;
    host::logWarning("An NPC opens a page of the unknown kind " + std::to_string(static_cast<int>(kind)));
    // Without a reader the goods stay empty, whatever count was sent. The bag opens beside the
    // page as usual.
    return {kind, Page::SHOP, Use::NORMAL, Use::NORMAL};
}

// Reads as many goods as the message announces, leaving out entries for which the reader gives
// nothing. Where there is no reader the count is ignored.
Goods readGoods(myReader& in, const Offer& offer, int count) {
    Goods goods;
    if (!offer.readGood) return goods;
    for (int left = in.checkedCount(count); left > 0; --left)
        if (Ref<MainItem> item = offer.readGood(in)) goods.addElement(item);
    return goods;
}

// The bag shows the inventory of the player. The use tells what can be done with the things in it
// on this visit.
Ref<TabShopNew> makeBag(Use use) {
    return make<TabShopNew>(Item::VecInvetoryPlayer(), Page::INVENTORY, T().tabhanhtrang, Kind::NONE, use);
}

void show(TabScreenNew::Tabs tabs) {
    // Taken before the tabs are moved away. With a bag and a page it is 1, with a page alone 0:
    // the page itself in both cases, since callers put it last.
    int last = tabs.size() - 1;
    GameCanvas::shopNpc() = make<TabScreenNew>(std::move(tabs), last);
    GameCanvas::end_Wait();
    GameCanvas::shopNpc()->Show(GameScreen::gI());
}

// Opens a page where things are made. npcInfo() must have seen that offer.work is set, because it
// is taken here without a test.
void openWorkshop(myReader& in, const std::string& name, const Offer& offer) {
    std::vector<TabRebuildItem::Need> needs;
    // A list of needs is in the message only for the making of medals.
    if (offer.work == Work::TYPE_CREATE_MEDAL) needs = readNeeds(in);
    Ref<TabRebuildItem> page = make<TabRebuildItem>(name, *offer.work);
    // The needs are shared by the workshop pages, so an empty list is set as well. Otherwise those
    // of an earlier visit would remain.
    TabRebuildItem::setNeeds(std::move(needs));
    show({makeBag(*offer.bag), page});
    // Runs after the page is on the screen.
    if (offer.isBegunAnew) page->init();
}

void openShop(myReader& in, const std::string& name, const Offer& offer, int count) {
    // The goods come first on the wire. The id of the seller or the caption follows them, so it
    // can't be read earlier.
    Goods goods = readGoods(in, offer, count);
    std::string caption;
    if (offer.kind == Kind::SHOP_OTHER_PLAYER) TabShopNew::idSeller() = in.readShort();
    if (offer.kind == Kind::SHOP_ITEM_EVENT) caption = in.readUTF();
    // The chest page brings no goods of its own. While the local list is empty, the server is
    // asked for the contents.
    if (offer.kind == Kind::CHEST && Item::VecChestPlayer().isEmpty())
        GlobalService::Update_Char_Chest(TabShopNew::UPDATE, nullptr, 0);

    TabScreenNew::Tabs tabs;
    // The bag is added before the page, because show() relies on the page being the last tab.
    if (offer.bag) {
        Ref<TabShopNew> bag = makeBag(*offer.bag);
        bag->isShop_Other_Player = offer.kind == Kind::SHOP_OTHER_PLAYER;
        tabs.addElement(bag);
    }
    Ref<TabShopNew> page = make<TabShopNew>(goods, offer.page, name, offer.kind, offer.use);
    // Without a caption the page keeps the label it was made with.
    if (!caption.empty()) page->setNameCmd(caption);
    tabs.addElement(page);
    show(std::move(tabs));
}

} // namespace

// Below 0 it is no kind of service but an NPC, who only says something.
void ReadMessenge::npcInfo(myReader& in) {
    // The name of the page, or for an NPC the words that he says.
    std::string name = in.readUTF();
    int id = in.readByte();
    if (id < 0) {
        if (Ref<MainObject> npc = present(id, MainObject::CAT_NPC)) npc->strChatPopup = name;
        return;
    }
    // Sent for workshops, too, so it is read before the offer is known, though only openShop()
    // uses it.
    const int count = in.readShort();
    const Offer offer = offerOf(static_cast<Kind>(id));
    // Both read the rest of the message themselves, each in its own form.
    offer.work ? openWorkshop(in, name, offer) : openShop(in, name, offer, count);
}

// The comparison becomes a number: 1 if the inventory has enough of the material, 0 if not. With 3
// of 5 it is 0, with 5 of 5 it is 1.
int ReadMessenge::getColorNum(int id, int num) {
    return Item::countInventory(MainObject::CAT_MATERIAL, id) >= num;
}

// What the player has, then what is needed: 3 pieces where 5 are wanted give "3/5".
std::string ReadMessenge::getInfoNum(int id, int num) {
    return std::to_string(Item::countInventory(MainObject::CAT_MATERIAL, id)) + "/" + std::to_string(num);
}

} // namespace duskhold
