/*
 * Opens the shops, takes payment for what is chosen there, and lets a player sell, throw away, try
 * on and wear what he has. A service opens a page through openShop, which only sends a list. The
 * purchase comes later as a message of its own, so buy picks a counter by the kind of shop, and
 * the counters here look up the goods and the seller's presence again. Prices come from the
 * tables, not from the message.
 */
#include "practice/Clans.h"
#include "practice/Conversation.h"
#include "practice/Keepers.h"
#include "practice/OwnCharacter.h"
#include "practice/Possessions.h"
#include "practice/Potions.h"
#include "practice/Services.h"
#include "practice/Wares.h"
#include "practice/Wire.h"
#include "practice/Workshop.h"

#include <algorithm>

// Traders, and what becomes of the things that one has.
namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

// The id goes out as the picture too, and buyHair stores it in the character, so a new number for
// a style would change those who already wear it.
constexpr struct {
    int id;
    const char* name;
    int price;
} HAIRS[] = {{0, "Tóc ngắn", 50},  {1, "Tóc rẽ ngôi", 50}, {2, "Tóc dài", 80},  {3, "Tóc đuôi ngựa", 80},
             {4, "Tóc dựng", 150}, {5, "Tóc xoăn", 100},   {6, "Tóc bím", 100}, {7, "Tóc bồng", 150}};

// The count goes out before the goods, so write has to put out exactly one entry for each and
// can't skip any. What an entry holds depends on the kind: a ware brings all its fields, a potion
// or a material just its id.
template <class List, class Write>
void openShop(Player& player, const char* title, ShopKind kind, const List& goods, Write write) {
    player.send(Code::NPC_INFO, [&](myWriter& out) {
        writePage(out, title, kind, static_cast<int>(std::size(goods)));
        for (const auto& good : goods) write(out, good);
    });
}

void writeWare(myWriter& out, const Ware* ware) {
    const Equipment& piece = ware->piece;
    out.writeShort(ware->id);
    out.writeUTF(piece.name);
    out.writeByte(piece.clazz);
    out.writeByte(piece.wear);
    out.writeShort(piece.icon);
    out.writeLong(ware->price);
    out.writeShort(piece.level);
    out.writeByte(piece.colour);
    writeOptions(out, piece.options);
    out.writeByte(0); // paid in gold
}

} // namespace

// Nothing is left out for its class, only moved back. The stable partition keeps the table's order
// within both halves: for a customer of class 2, wares of classes 0, 2, any and 1 come out as 2,
// any, 0, 1.
void openEquipmentShop(Player& player, const char* title, int seller, std::optional<int> clazz) {
    const int customer = clazz.value_or(player.character->clazz);
    std::vector<const Ware*> goods;
    for (const Ware& ware : wares())
        if (ware.seller == seller) goods.push_back(&ware);
    std::ranges::stable_partition(goods, [&](const Ware* ware) {
        return ware->piece.clazz == customer || ware->piece.clazz == Equipment::ANY_CLASS;
    });
    openShop(player, title, ShopKind::SHOP_ITEM, goods, writeWare);
}

namespace {

void sellPotions(Player& player, int seller) {
    openPotionShop(player, seller == HORSE_DEALER ? "Chợ ngựa" : "Tiệm thuốc", seller);
}
void sellArmour(Player& player, int) { openEquipmentShop(player, "Tiệm giáp", ARMOURER); }
// Clients ask him from afar for the clothes of each class, and the tailor has them.
void sellClothes(Player& player, int, int clazz) { openEquipmentShop(player, "Áo quần", TAILOR, clazz); }

// Clients ask for the first entries from afar, by their places.
enum SmithyEntry { SWORDS, BLADES, STAFFS, GUNS, MAKE_CLOTHES, BETTER_CLOTHES, BUY_MATERIALS, ALL_WORKS };
// The place of a label is the entry that comes back, so the labels have to keep the order of
// SmithyEntry.
void greetAtSmithy(Player& player, int npc) {
    openMenu(player, npc, 0, "Lò rèn",
             {"Kiếm lớn", "Song kiếm", "Gậy phép", "Súng", "Chế tạo trang bị", "Nâng cấp trang bị",
              "Mua nguyên liệu", "Xưởng rèn"});
}
void sellMaterials(Player& player) {
    openShop(player, "Nguyên liệu", ShopKind::SHOP_MATERIAL, materialKinds(),
             [](myWriter& out, const MaterialKind& material) { out.writeShort(material.id); });
}
constexpr int workshop = 1; // the menu with the works
// Entries of the workshop menu go straight to the workbench, the others through the switch. SWORDS
// to GUNS are 0 to 3 and double as class numbers, so STAFFS puts the goods of class 2 first. An
// entry without a case does nothing.
void chooseAtSmithy(Player& player, int menu, int entry) {
    constexpr int upgrade = 0, craft = 6; // of the works
    if (menu == workshop) return openWorkbench(player, entry);
    switch (entry) {
    case SWORDS:
    case BLADES:
    case STAFFS:
    case GUNS: return openEquipmentShop(player, "Vũ khí", SMITH, entry); // in the order of the classes
    case MAKE_CLOTHES: return openWorkbench(player, craft);
    case BETTER_CLOTHES: return openWorkbench(player, upgrade);
    case BUY_MATERIALS: return sellMaterials(player);
    case ALL_WORKS: return offerWork(player, SMITH, workshop);
    }
}

// The mage does the smith's works. Clients also ask for them from afar, by fixed numbers.
void greetMage(Player& player, int npc) { offerWork(player, npc, workshop); }
// The place in works is the client's entry, the value is the work: entry 3 opens work 2, entry 11
// opens work 4, and entry 1 sells materials. In the workshop menu the entry is the work already
// and skips the table.
void chooseAtMage(Player& player, int menu, int entry) {
    constexpr int materials = -1, none = -2, works[] = {0, materials, 1, 2, 8, 8, 8, 8, 9, none, none, 4, 3, 5};
    if (menu == workshop) return openWorkbench(player, entry);
    if (entry < 0 || entry >= static_cast<int>(std::size(works))) return;
    works[entry] == materials ? sellMaterials(player) : openWorkbench(player, works[entry]);
}

void greetAtTailor(Player& player, int npc) { openMenu(player, npc, 0, "Thợ may", {"Mua áo quần", "Làm tóc"}); }
void chooseAtTailor(Player& player, int, int entry) {
    if (entry == 0) openEquipmentShop(player, "Áo quần", TAILOR);
    if (entry == 1)
        openShop(player, "Làm tóc", ShopKind::SHOP_HAIR, HAIRS, [](myWriter& out, const auto& hair) {
            out.writeShort(hair.id);
            out.writeUTF(hair.name);
            out.writeShort(hair.id); // its picture
            out.writeLong(hair.price);
            out.writeByte(0); // paid in gold
            writeOptions(out, {});
        });
}

// --- purchases ---

// Whoever can't take it has paid nothing.
template <class HandOver> void sell(Player& player, int64_t price, HandOver handOver) {
    // Takes the gold first and returns the same sum when handOver fails, so handOver must leave
    // nothing behind when it returns false. When pay fails, handOver isn't called at all.
    if (pay(player, price) && !handOver()) earn(player, price);
}

void buyPotion(Player& player, int id, int amount) {
    const PotionKind* potion = potionKind(id);
    if (!potion || !isNear(player, potion->seller) || !isServed(player, potion->seller)) return;
    const Character& character = *player.character;
    // The chest counts too, or a second mount could be had by putting the first away.
    const bool hasOne = character.bag.potions.contains(id) || character.chest.potions.contains(id);
    if (potion->effect == PotionKind::MOUNT && (hasOne || amount > 1))
        return notify(player, Notice::ForPlayer, "Mỗi loại ngựa chỉ cần một con.");
    // Multiplied in 64 bits: 30,000 pieces at 100,000 make 3,000,000,000, more than a 32-bit int
    // holds.
    if (!potion->isPaidInGems)
        return sell(player, int64_t(potion->price) * amount, [&] { return give(player, POTIONS, id, amount); });
    const int price = potion->price * amount;
    // sell won't do here, since it returns gold; the gems are put back by hand and the client is
    // told.
    if (pay(player, 0, price) && !give(player, POTIONS, id, amount)) {
        player.character->gems += price;
        tellMoney(player);
    }
}

// The amount is ignored: each purchase brings one piece.
void buyEquipment(Player& player, int id, int) {
    const Ware* ware = wareOf(id);
    if (ware && isNear(player, ware->seller)) sell(player, ware->price, [&] { return give(player, ware->piece); });
}

void buyMaterial(Player& player, int id, int amount) {
    const MaterialKind* material = materialKind(id);
    // Asks for the smith, even when another NPC has opened the page.
    if (material && isNear(player, SMITH))
        sell(player, int64_t(material->price) * amount, [&] { return give(player, MATERIALS, id, amount); });
}

void buyHair(Player& player, int id, int) {
    auto hair = std::ranges::find_if(HAIRS, [=](const auto& one) { return one.id == id; });
    if (hair == std::end(HAIRS) || !isNear(player, TAILOR)) return;
    // Comes before pay, so that nobody pays for the hair he already has.
    if (player.character->hair == id) return notify(player, Notice::ForPlayer, "Bạn đang để kiểu tóc này rồi.");
    if (!pay(player, hair->price)) return;
    player.character->hair = id;
    tellSheet(player);
    tellOthers(player);
}

void buy(Player& player, myReader& in) {
    static const std::map<ShopKind, void (*)(Player&, int, int)> counters = {
        {ShopKind::SHOP_POTION, buyPotion},
        {ShopKind::SHOP_ITEM, buyEquipment},
        {ShopKind::SHOP_HAIR, buyHair},
        {ShopKind::SHOP_MATERIAL, buyMaterial},
        {ShopKind::SHOP_ICONCLAN_FREE, chooseEmblem},
        {ShopKind::SHOP_ICONCLAN_VIP, chooseEmblem},
        {ShopKind::SHOP_POTION_CLAN, buyForClan}};
    const auto shop = static_cast<ShopKind>(in.readByte());
    const int id = in.readShort(), amount = in.readShort();
    auto counter = counters.find(shop);
    // The amount is checked here for all counters, so that none multiplies a price by zero or a
    // negative number.
    if (amount < 1 || counter == counters.end()) return notify(player, Notice::ForPlayer, "Không mua được.");
    counter->second(player, id, amount);
}

// --- things that one has ---

// Throws something away, or sells it to whoever trades.
void getRidOf(Player& player, myReader& in) {
    const int category = in.readByte(), id = in.readShort();
    const bool isSold = in.readByte() == 1;
    Goods& bag = player.character->bag;
    int price = Trade::POTION;
    if (category == EQUIPMENT) {
        const Equipment* piece = bag.find(id);
        if (!piece) return;
        if (isSold && !piece->canSell) return notify(player, Notice::ForPlayer, "Món này không bán được.");
        // Has to come before the erase, which leaves piece dangling.
        price = Trade::priceOf(*piece);
        std::erase_if(bag.equipment, [=](const Equipment& one) { return one.id == id; });
        tellGoods(player, EQUIPMENT);
    } else {
        if (category != POTIONS && category != MATERIALS)
            return notify(player, Notice::ForPlayer, "Món này phải giữ lại.");
        const auto kind = static_cast<Category>(category);
        auto& things = pile(bag, kind);
        // Removes the whole entry of that id, and the flat price is paid once for it. If there was
        // none, nothing is paid.
        if (!things.erase(id)) return;
        tellGoods(player, kind);
    }
    if (isSold) earn(player, price);
}

// A ring is the one kind with two places; any other fits just the slot that slotOf gives.
bool fits(const Equipment& piece, int slot) {
    return slot == slotOf(piece.wear) || (piece.wear == RING && slot == SLOT_SECOND_RING);
}

// What was worn there before takes the place in the bag.
void putOn(Player& player, myReader& in) {
    const int id = in.readUnsignedByte(), slot = in.readByte();
    Character& character = *player.character;
    Equipment* piece = character.bag.find(id);
    // An id that is no equipment in the bag is handed to letFollow instead of being refused.
    if (!piece) return letFollow(player, id);
    auto refuse = [&](const char* reason) { notify(player, Notice::ForPlayer, reason); };
    if (piece->wear == EGG) return refuse("Người nuôi thú trong làng ấp trứng giúp bạn.");
    if (piece->clazz != Equipment::ANY_CLASS && piece->clazz != character.clazz)
        return refuse("Nghề của bạn không dùng được món này.");
    if (character.level < piece->level) return refuse("Chưa đủ cấp độ.");
    // A medal goes to its own slot, whatever the client asked for.
    const int place = piece->wear == MEDAL ? int(SLOT_MEDAL) : slot;
    // Has to come before worn is indexed, since slot is the client's number.
    if (!fits(*piece, place)) return refuse("Không mặc vào đó được.");

    auto& worn = character.worn[place];
    // Copied first, as piece points into the bag and is overwritten or erased next. What is worn
    // has its slot as id, and what is taken off inherits the number in the bag: piece 12 put into
    // slot 3 becomes 3, and the old one becomes 12.
    Equipment fresh = *piece;
    fresh.id = place;
    if (worn) {
        *piece = *worn;
        piece->id = id;
    } else {
        std::erase_if(character.bag.equipment, [=](const Equipment& one) { return one.id == id; });
    }
    worn = std::move(fresh);
    tellGoods(player, EQUIPMENT);
    // The new piece may allow less: 900 points drop to 700 when the maximum is now 700.
    character.hp = std::min(character.hp, character.maxHp());
    character.mp = std::min(character.mp, character.maxMp());
    tellWorn(player);
    tellSheet(player);
}

// What the customer would be like with a piece from his bag in a slot.
void fitOn(Player& player, myReader& in) {
    const int slot = in.readUnsignedByte(), id = in.readUnsignedByte();
    // A copy, so trying on changes nothing that is kept. Class, level and kind of slot aren't
    // checked; for an unknown id or a slot beyond the last, the present numbers are sent.
    Character character = *player.character;
    if (const Equipment* piece = character.bag.find(id); piece && slot < SLOTS) character.worn[slot] = *piece;
    player.send(Code::ITEM_MORE_INFO, [&](myWriter& out) { writeOptions(out, character.numbers()); });
}

void describeEquipment(Player& player, myReader& in) {
    const Ware* ware = wareOf(in.readShort());
    if (!ware) return;
    player.send(Code::GET_ITEM_TEM, [&](myWriter& out) {
        out.writeShort(ware->id);
        out.writeUTF(ware->piece.name);
        out.writeByte(ware->piece.wear);
        out.writeByte(ware->piece.part);
        out.writeByte(ware->piece.clazz);
        out.writeShort(ware->piece.icon);
        writeOptions(out, ware->piece.options);
    });
}

// The constants among the fields hold places in the message; without them the client would read
// what follows at the wrong position.
void describeMaterial(Player& player, myReader& in) {
    const MaterialKind* material = materialKind(in.readShort());
    if (!material) return;
    player.send(Code::GET_MATERITAL_TEMPLATE, [&](myWriter& out) {
        out.writeShort(material->id);
        out.writeShort(material->icon);
        out.writeLong(material->price);
        out.writeUTF(material->name);
        out.writeUTF(material->text);
        out.writeByte(material->use);
        out.writeByte(0); // paid in gold
        out.writeBoolean(true);
        out.writeShort(0);
        out.writeBoolean(true);
        out.writeByte(material->colour);
    });
}

} // namespace

void openPotionShop(Player& player, const char* title, int seller) {
    std::vector<const PotionKind*> goods;
    for (const PotionKind& potion : potionKinds())
        if (potion.seller == seller) goods.push_back(&potion);
    openShop(player, title, ShopKind::SHOP_POTION, goods,
             [](myWriter& out, const PotionKind* potion) { out.writeShort(potion->id); });
}

// Each row names ask, then choose. Without choose, as for those who sell potions, a chosen entry
// just opens the shop again.
const Services shopServices = {
    {APOTHECARY, {sellPotions}},
    {ARMOURER, {sellArmour, sellClothes}},
    {SMITH, {greetAtSmithy, chooseAtSmithy}},
    {TAILOR, {greetAtTailor, chooseAtTailor}},
    {MAGE, {greetMage, chooseAtMage}},
    {HORSE_DEALER, {sellPotions}},
};
const Commands shopCommands = {
    {Code::BUY_ITEM, {Allowed::Present, buy}},
    {Code::DEL_ITEM, {Allowed::Present, getRidOf}},
    {Code::USE_ITEM, {Allowed::Present, putOn}},
    {Code::ITEM_MORE_INFO, {Allowed::Present, fitOn}},
    {Code::GET_ITEM_TEM, {Allowed::Account, describeEquipment}},
    {Code::GET_MATERITAL_TEMPLATE, {Allowed::Account, describeMaterial}},
};

} // namespace duskhold::practice
