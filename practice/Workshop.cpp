/*
 * Runs the smith's menu and two of its crafts over the wire: upgrading or joining through
 * REBUILD_ITEM, and moving levels through REPLACE_PLUS_ITEM. Choosing a menu entry clears the
 * player's Workbench and opens a page. Later requests lay ids on that bench, and the final one
 * looks them up in the bag again, because the goods may have gone in the meantime. Nothing leaves
 * the bag while it is merely laid in. Each craft checks its goods first, then takes payment, then
 * rolls for luck.
 */
#include "practice/Workshop.h"

#include "practice/Conversation.h"
#include "practice/OwnCharacter.h"
#include "practice/Possessions.h"
#include "practice/Services.h"
#include "practice/Wares.h"
#include "practice/Wire.h"

#include <algorithm>
#include <string>

// Better equipment, better materials, and levels that move from one piece to another.
namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

// Wings have a message of their own.
constexpr ShopKind wings = ShopKind::NONE;
// The row number is the entry number: offerWork lists the names in this order and openWorkbench
// indexes by the same count, so a row moved here moves in both.
constexpr struct {
    const char* name;
    ShopKind page;
    bool isOnPiece = false; // that the customer has
} WORKS[] = {{"Cường hóa", ShopKind::REBUILD, true},
             {"Chuyển hóa", ShopKind::REPLACE, true},
             {"Hợp nguyên liệu", ShopKind::TAB_HOP_NGUYEN_LIEU},
             {"Khảm ngọc", ShopKind::SHOP_KHAM_NGOC, true},
             {"Hợp ngọc", ShopKind::SHOP_GHEP_NGOC},
             {"Đục lỗ", ShopKind::SHOP_DUC_LO, true},
             {"May áo quần", ShopKind::SHOP_ANY_NGUYEN_LIEU},
             {"Tạo cánh", wings},
             {"Tạo huy chương", ShopKind::SHOP_HOP_AN},
             {"Nâng huy chương", ShopKind::SHOP_NANG_CAP_MEDAL}};

// Five of the one give one of the other.
constexpr int joinedAtOnce = 5;
// Prices are in gold. A material may stand in `from` once only, since joiningOf stops at the first
// match, but a result can be joined further: five of 0 make one 2, and five of 2 make one 3.
constexpr struct { int from, to, price; } JOININGS[] = {{0, 2, 50}, {1, 3, 100}, {2, 3, 150}, {8, 9, 200}};

// He has never had a piece worked on.
bool isNewCustomer(const Character& character) {
    auto isWorkedOn = [](const Equipment& piece) { return piece.tier > 0 || piece.sockets() > 0; };
    return std::ranges::none_of(character.bag.equipment, isWorkedOn) &&
           std::ranges::none_of(character.worn, [&](const auto& piece) { return piece && isWorkedOn(*piece); });
}

} // namespace

bool isAtWorkshop(const Player& player) { return isNear(player, SMITH); }

void offerWork(Player& player, int smith, int menu) {
    Lines names;
    for (const auto& work : WORKS) names.push_back(work.name);
    openMenu(player, smith, menu, "Xưởng rèn", names);
}

void openWorkbench(Player& player, int entry) {
    if (entry < 0 || entry >= static_cast<int>(std::size(WORKS))) return;
    // Whatever was laid in for another job is forgotten, but the waiting time is kept; otherwise
    // opening the page again would end the wait after an upgrade.
    player.workbench = {.busyUntil = player.workbench.busyUntil};
    const auto& [name, page, isOnPiece] = WORKS[entry];
    if (isOnPiece && isNewCustomer(*player.character))
        notify(player, Notice::ForPlayer,
               "Thợ chỉ nhận đồ trong hành trang. Đồ đang mặc thì thay món khác vào đã.");
    if (page == wings) return openWings(player);
    if (page == ShopKind::SHOP_HOP_AN) return openMedals(player, name);
    player.send(Code::NPC_INFO, [&](myWriter& out) { writePage(out, name, page, 0); });
}

bool hasAll(const Player& player, const Needs& needs) {
    const auto& materials = player.character->bag.materials;
    // Each need is compared with the whole stock, so a list should name a material once: two needs
    // of 3 would both pass with 3 in the bag. An empty list passes.
    return std::ranges::all_of(needs, [&](const Need& need) {
        auto found = materials.find(need.material);
        return found != materials.end() && found->second >= need.amount;
    });
}
void takeAll(Player& player, const Needs& needs) {
    for (const Need& need : needs) take(player, MATERIALS, need.material, need.amount);
}

// Whole-number division lets the later materials set in at higher tiers: tier 0 costs 100 gold or
// 1 gem and the amounts 1, 0, 0, 0, while tier 7 costs 800 gold or 8 gems and 4, 2, 1, 1.
UpgradePrice priceOfUpgrade(int tier) {
    return {100 * (tier + 1), tier + 1, {1 + tier / 2, tier / 3, tier / 5, tier / 7}};
}

const std::vector<int>& joinedMaterials() {
    static const std::vector<int> all = [] {
        std::vector<int> materials;
        for (const auto& [from, to, price] : JOININGS) {
            materials.push_back(from);
            materials.push_back(to);
        }
        return materials;
    }();
    return all;
}

// --- upgrades ---

namespace {

// The first byte of an answer. The numbers match the places in WISHES below, so the answer to wish
// 2 is UPGRADED, also 2; MESSAGE takes 3, where WISHES has no handler.
enum Step { LAID_IN, TAKEN_OUT, UPGRADED, MESSAGE, MATERIAL, JOINED, EMPTIED };

void refuse(Player& player, const std::string& reason) {
    player.send(Code::REBUILD_ITEM, [&](myWriter& out) {
        out.writeByte(MESSAGE);
        out.writeUTF(reason);
    });
}

void tellOutcome(Player& player, Step step, bool isSuccess, const std::string& text) {
    player.send(Code::REBUILD_ITEM, [&](myWriter& out) {
        out.writeByte(step);
        out.writeByte(isSuccess ? SUCCESS : FAILURE);
        out.writeUTF(text);
    });
}

// In per cent.
int helpOf(int charm) { return charm == 4 ? 10 : charm == 13 ? 20 : charm == 14 ? 35 : 0; }
bool hasCharm(const Player& player) { return player.character->bag.materials.contains(player.workbench.charm); }
// Every tier takes 7 off 100, down to 10, and a charm is added afterwards: tier 5 gives 65, or 85
// with charm 13. At tier 13 the 9 is raised to 10, and tier 2 with charm 14 would reach 121 and is
// cut to 100. No piece gives 0.
int chanceOf(const Player& player) {
    const Equipment* piece = player.character->bag.find(player.workbench.piece);
    if (!piece) return 0;
    constexpr int perTier = 7, least = 10;
    return std::min(std::max(100 - perTier * piece->tier, least) +
                        (hasCharm(player) ? helpOf(player.workbench.charm) : 0),
                    100);
}
void writeChance(myWriter& out, const Player& player) { out.writeUTF(std::to_string(chanceOf(player)) + "%"); }

void showLaidIn(Player& player, int id, int category) {
    player.send(Code::REBUILD_ITEM, [&](myWriter& out) {
        out.writeByte(LAID_IN);
        out.writeShort(id);
        out.writeByte(category);
        writeChance(out, player);
    });
}

void layIn(Player& player, int id, int category) {
    const Goods& bag = player.character->bag;
    const MaterialKind* material = category == MATERIALS ? materialKind(id) : nullptr;
    if (category == EQUIPMENT) {
        const Equipment* piece = player.character->bag.find(id);
        if (!piece || piece->tier >= highestTier) return refuse(player, "Món này không cường hóa được nữa.");
        player.workbench.piece = id;
    } else if (material && material->use == MaterialKind::LUCK && bag.materials.contains(id)) {
        player.workbench.charm = id;
    } else {
        return refuse(player, "Thứ này không giúp được gì.");
    }
    showLaidIn(player, id, category);
}

// Any category but equipment empties the place of the charm. The chance is worked out after that,
// so it drops to 0% when the piece is gone.
void takeOut(Player& player, int, int category) {
    (category == EQUIPMENT ? player.workbench.piece : player.workbench.charm) = -1;
    player.send(Code::REBUILD_ITEM, [&](myWriter& out) {
        out.writeByte(TAKEN_OUT);
        out.writeByte(category);
        writeChance(out, player);
    });
}

// The loop ends with the four amounts of the price and so leaves out the fifth upgrade material.
// Amounts of 0 must be skipped: hasAll would refuse them when the bag has no entry for the
// material.
Needs materialsOf(const UpgradePrice& price) {
    Needs needs;
    for (std::size_t i = 0; i < price.materials.size(); i++)
        if (price.materials[i] > 0) needs.push_back({UPGRADE_MATERIALS[i], price.materials[i]});
    return needs;
}

// From a tier on a failure costs a level, too, unless a charm guards the piece.
void upgrade(Player& player, int, int currency) {
    // With 7 as the limit, an unguarded failure turns +7 into +6, while a +6 stays as it is.
    constexpr int work = 3000, safeTier = 7; // milliseconds
    Workbench& bench = player.workbench;
    Equipment* piece = player.character->bag.find(bench.piece);
    if (!piece || piece->tier >= highestTier) {
        bench.piece = -1;
        return player.send(Code::REBUILD_ITEM, [](myWriter& out) { out.writeByte(EMPTIED); });
    }
    if (player.world.now() < bench.busyUntil) return refuse(player, "Hãy chờ lượt cường hóa trước hoàn tất.");
    const UpgradePrice price = priceOfUpgrade(piece->tier);
    const Needs needs = materialsOf(price);
    if (!hasAll(player, needs)) return refuse(player, "Thiếu nguyên liệu.");
    // Both are read before anything is taken, because the charm leaves the bag and the bench
    // below, and the roll and the guard still depend on it.
    const int chance = chanceOf(player);
    const bool isGuarded = hasCharm(player);
    // Currency 0 pays in gold and any other number in gems. It is the last check, so nobody pays
    // for an attempt that is then refused.
    if (!(currency == 0 ? pay(player, price.gold) : pay(player, 0, price.gems)))
        return refuse(player, "Không đủ tiền trả công.");

    takeAll(player, needs);
    if (isGuarded) take(player, MATERIALS, bench.charm, 1);
    bench.charm = -1;
    bench.busyUntil = player.world.now() + work;
    const bool isSuccess = player.world.succeeds(chance);
    if (isSuccess)
        piece->tier++;
    else if (piece->tier >= safeTier && !isGuarded)
        piece->tier--;
    tellGoods(player, EQUIPMENT);
    const std::string name = piece->name + " +" + std::to_string(piece->tier);
    tellOutcome(player, UPGRADED, isSuccess,
                isSuccess ? "Thành công! " + name + "." : "Thất bại rồi. " + name + ".");
    // At the top tier nothing is laid in again; the id stays on the bench until the next attempt
    // clears it.
    if (piece->tier < highestTier) showLaidIn(player, bench.piece, EQUIPMENT); // with its new chance
}

// --- materials ---

auto* joiningOf(int material) {
    auto found = std::ranges::find_if(JOININGS, [=](const auto& one) { return one.from == material; });
    return found == std::end(JOININGS) ? nullptr : &*found;
}

void layMaterialIn(Player& player, int id, int category) {
    const auto* joining = joiningOf(id);
    if (category != MATERIALS || !joining || !player.character->bag.materials.contains(id))
        return refuse(player, "Thứ này không hợp thành được.");
    player.workbench.material = id;
    player.send(Code::REBUILD_ITEM, [&](myWriter& out) {
        out.writeByte(MATERIAL);
        out.writeShort(id);
        out.writeShort(joining->to);
        out.writeUTF("Năm " + std::string(materialKind(id)->name) + " thành một " +
                     materialKind(joining->to)->name + "|" + std::to_string(joining->price) + " vàng");
        out.writeByte(MATERIALS);
    });
}

void join(Player& player, int, int) {
    constexpr int chance = 90, lost = 2;
    const int material = player.workbench.material;
    const auto* joining = joiningOf(material);
    if (!joining) return refuse(player, "Hãy bỏ nguyên liệu vào.");
    if (!hasAll(player, {{material, joinedAtOnce}})) return refuse(player, "Cần năm nguyên liệu.");
    if (!pay(player, joining->price)) return refuse(player, "Không đủ vàng trả công.");
    const bool isSuccess = player.world.succeeds(chance);
    // Tried while the five still lie in the bag, so the result needs room beside them. Without
    // room the gold goes back and the material stays, both in the bag and on the bench.
    if (isSuccess && !give(player, MATERIALS, joining->to, 1)) {
        earn(player, joining->price);
        return refuse(player, "Hành trang không còn chỗ.");
    }
    player.workbench.material = -1;
    take(player, MATERIALS, material, isSuccess ? joinedAtOnce : lost);
    tellOutcome(player, JOINED, isSuccess,
                isSuccess ? "Được một " + std::string(materialKind(joining->to)->name) + "!"
                          : "Hỏng mất hai nguyên liệu rồi.");
}

void takeMaterialOut(Player& player, int, int) {
    player.workbench.material = -1;
    player.send(Code::REBUILD_ITEM, [](myWriter& out) { out.writeByte(EMPTIED); });
}

void rebuild(Player& player, myReader& in) {
    constexpr void (*WISHES[])(Player&, int id, int category) = {layIn,         takeOut, upgrade,        nullptr,
                                                                 layMaterialIn, join,    takeMaterialOut};
    // The fields are read in the order of the declarations. The third is a category for laying in
    // and taking out, but the currency for an upgrade.
    const int wish = in.readByte(), id = in.readShort(), category = in.readByte();
    if (wish < 0 || wish >= static_cast<int>(std::size(WISHES)) || !WISHES[wish] || !isAtWorkshop(player)) return;
    WISHES[wish](player, id, category);
}

// --- levels that move ---

enum TransferStep { CHOSEN, FEE, MOVED, REFUSED };

void answer(Player& player, TransferStep step, const std::string& text) {
    player.send(Code::REPLACE_PLUS_ITEM, [&](myWriter& out) {
        out.writeByte(step);
        out.writeUTF(text);
    });
}

// The piece decides its own role: +0 receives, anything higher gives. A second piece of the same
// role replaces the first.
void choosePiece(Player& player, int id) {
    enum { RECEIVER, GIVER };
    const Equipment* piece = player.character->bag.find(id);
    if (!piece) return;
    const int role = piece->tier > 0 ? GIVER : RECEIVER;
    (role == GIVER ? player.workbench.giver : player.workbench.receiver) = id;
    player.send(Code::REPLACE_PLUS_ITEM, [&](myWriter& out) {
        out.writeByte(CHOSEN);
        out.writeShort(id);
        out.writeByte(role);
    });
}

// Up to two levels are lost on the way.
void transfer(Player& player, bool isAgreed) {
    constexpr int gemsPerTier = 2, mostLost = 2;
    Goods& bag = player.character->bag;
    Equipment *giver = bag.find(player.workbench.giver), *receiver = bag.find(player.workbench.receiver);
    // Tiers are checked again, because an upgrade may have changed them since the choice. One
    // piece can't pass as both, as it would need a tier of 0 and a higher one.
    if (!giver || !receiver || giver->tier == 0 || receiver->tier > 0)
        return answer(player, REFUSED, "Hãy bỏ một món đã cường hóa và một món mới vào.");
    const int fee = gemsPerTier * giver->tier;
    // Asking and agreeing run through the same checks; asking ends here with the fee, 16 gems for
    // a +8, and changes nothing.
    if (!isAgreed)
        return player.send(Code::REPLACE_PLUS_ITEM, [&](myWriter& out) {
            out.writeByte(FEE);
            out.writeShort(fee);
        });
    if (!pay(player, 0, fee)) return answer(player, REFUSED, "Không đủ ngọc.");
    const int lost = player.world.succeeds(50) ? 0 : mostLost;
    // The giver is set to 0 while its old tier is handed on: +8 becomes +8 or +6, and a +1 that
    // loses two ends at 0, not at -1.
    receiver->tier = std::max(std::exchange(giver->tier, 0) - lost, 0);
    player.workbench = {.busyUntil = player.workbench.busyUntil};
    tellGoods(player, EQUIPMENT);
    answer(player, MOVED, receiver->name + " +" + std::to_string(receiver->tier) + " đây!");
}

void moveLevels(Player& player, myReader& in) {
    enum { CHOOSE, ASK, AGREE };
    const int wish = in.readByte(), id = in.readShort();
    if (!isAtWorkshop(player)) return;
    if (wish == CHOOSE) choosePiece(player, id);
    if (wish == ASK || wish == AGREE) transfer(player, wish == AGREE);
}

} // namespace

const Commands workshopCommands = {
    {Code::REBUILD_ITEM, {Allowed::Present, rebuild}},
    {Code::REPLACE_PLUS_ITEM, {Allowed::Present, moveLevels}},
};

} // namespace duskhold::practice
