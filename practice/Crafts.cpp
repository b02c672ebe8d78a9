/*
 * Handles three commands of the workshop, one each for gems, wings, and clothes with medals. Each
 * message begins with a wish, and the handlers act on it just while the player is at the workshop.
 * The work itself checks the piece and the materials first, then lets chance decide where there is
 * any, and takes the materials once nothing else can stop it. Pieces are looked up in the bag by
 * id, and what was changed is sent back together with an outcome.
 */
#include "practice/Offers.h"
#include "practice/OwnCharacter.h"
#include "practice/Possessions.h"
#include "practice/Wares.h"
#include "practice/Wire.h"
#include "practice/Workshop.h"

#include <algorithm>
#include <string>

// What the workshop makes anew: wings, clothes, medals, and gems in their sockets.
namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

void writeOutcome(myWriter& out, bool isSuccess, const std::string& text) {
    out.writeByte(isSuccess ? SUCCESS : FAILURE);
    out.writeUTF(text);
}

// Also used for the bare list on the medal page, so the layout of both has to stay the same.
void writeNeeds(myWriter& out, const Needs& needs) {
    out.writeByte(static_cast<int>(needs.size()));
    for (auto [material, amount] : needs) {
        out.writeShort(material);
        out.writeShort(amount);
    }
}

// The piece that somebody of this class would buy, as well made as it gets.
Equipment finest(const Character& character, int wear) {
    const Ware* best = nullptr;
    for (const Ware& ware : wares()) {
        const Equipment& piece = ware.piece;
        const bool fits = piece.clazz == character.clazz || piece.clazz == Equipment::ANY_CLASS;
        if (piece.wear == wear && fits && (piece.level <= character.level || !best)) best = &ware;
    }
    return best->piece;
}

// --- gems ---

constexpr int gemRemoval = 500; // gold

// A product of -1 means that no gem came out of it.
void answerGems(Player& player, bool isSuccess, const std::string& text, int product = -1) {
    player.send(Code::KHAM_NGOC, [&](myWriter& out) {
        writeOutcome(out, isSuccess, text);
        out.writeShort(product);
        out.writeByte(MATERIALS);
    });
}

bool isGem(int id) {
    const MaterialKind* material = materialKind(id);
    return material && material->use == MaterialKind::GEM;
}

void setGems(Player& player, myReader& in) {
    constexpr int chance = 90;
    Equipment* piece = player.character->bag.find(in.readShort());
    // Equal gems are counted together so that hasAll sees the full amount: 23, 23 and 24 become
    // two of 23 and one of 24, with a count of 3. Negative ids are sockets left empty.
    std::map<int, int> gems;
    int count = 0;
    for (int i = 0; i < Equipment::SOCKETS; i++)
        if (const int gem = in.readShort(); gem >= 0) gems[gem]++, count++;
    Needs needs;
    for (auto [gem, amount] : gems) needs.push_back({gem, amount});
    const bool areGems = std::ranges::all_of(needs, [](const Need& need) { return isGem(need.material); });
    if (!piece || !count || !areGems || !hasAll(player, needs)) return answerGems(player, false, "Ngọc đâu rồi?");
    // This guarantees an open socket for each gem, which the search further down relies on when it
    // uses its result unchecked.
    if (piece->sockets() - piece->gems() < count) return answerGems(player, false, "Không đủ lỗ trống để khảm.");

    // The gems are gone whether it succeeds or not; a failure leaves the piece itself as it was.
    takeAll(player, needs);
    const bool isSuccess = player.world.succeeds(chance);
    // Each gem goes into the first socket whose value is still negative.
    for (auto [gem, amount] : gems)
        for (int i = 0; i < amount && isSuccess; i++)
            std::ranges::find_if(piece->options, [](const Option& one) {
                return Equipment::isSocket(one) && one.value < 0;
            })->value = gem;
    tellGoods(player, EQUIPMENT);
    answerGems(player, isSuccess, isSuccess ? "Ngọc đã vào chỗ!" : "Ngọc vỡ mất rồi.");
}

// Five of the same make one that shines.
void joinGems(Player& player, myReader& in) {
    constexpr int needed = 5, lost = 2, chance = 75, firstGem = 23, kinds = 5;
    // Kinds 23 to 27 become 28 to 32, so 24 turns into 29. The products lie outside the accepted
    // range and can't be joined again.
    const int gem = in.readShort(), product = gem + kinds;
    if (gem < firstGem || gem >= firstGem + kinds)
        return answerGems(player, false, "Ngọc này không hợp được nữa.");
    if (!hasAll(player, {{gem, needed}})) return answerGems(player, false, "Cần năm viên cùng loại.");
    const bool isSuccess = player.world.succeeds(chance);
    // The new gem is given before the old ones are taken, so a full bag costs nothing. It also
    // means that the room has to be there while the five still lie in the bag.
    if (isSuccess && !give(player, MATERIALS, product, 1))
        return answerGems(player, false, "Không còn chỗ trống.");
    // All five are needed to try, but a failure takes two.
    takeAll(player, {{gem, isSuccess ? needed : lost}});
    answerGems(player, isSuccess, isSuccess ? "Được một viên sáng!" : "Vỡ mất hai viên rồi.",
               isSuccess ? product : -1);
}

void drill(Player& player, myReader& in) {
    constexpr int chance = 80;
    Equipment* piece = player.character->bag.find(in.readShort());
    const int charm = in.readShort();
    const MaterialKind* material = materialKind(charm);
    if (!piece || !material || material->use != MaterialKind::DRILL || !hasAll(player, {{charm, 1}}))
        return answerGems(player, false, "Cần một lá bùa huyền bí.");
    if (piece->sockets() == Equipment::SOCKETS) return answerGems(player, false, "Không đục thêm lỗ được nữa.");
    // The charm is used up even when the drill slips.
    takeAll(player, {{charm, 1}});
    const bool isSuccess = player.world.succeeds(chance);
    // Sockets are numbered on from those already there: with two of them the new one is
    // FIRST_SOCKET + 2. The value -1 marks it as empty.
    if (isSuccess) piece->options.push_back({Equipment::FIRST_SOCKET + piece->sockets(), -1});
    tellGoods(player, EQUIPMENT);
    answerGems(player, isSuccess, isSuccess ? "Lỗ đẹp lắm!" : "Mũi đục trượt mất rồi.");
}

// All gems of a piece go back into the bag, or none.
void takeGemsOut(Player& player, const Equipment& piece) {
    Character& character = *player.character;
    Equipment* now = character.bag.find(piece.id);
    // The player agreed to a particular state of the piece. If it was sold, or got another gem or
    // socket since, the question no longer applies.
    if (!now || *now != piece) return notify(player, Notice::ForPlayer, "Món này không còn ở đó.");
    // The gems are first put into a copy, to see whether the bag would hold them. Until the gold
    // is paid the real bag stays untouched.
    Goods bag = character.bag;
    for (const Option& one : piece.options)
        if (Equipment::isSocket(one) && one.value >= 0) ++bag.materials[one.value];
    if (bag.size() > character.bagSize) return notify(player, Notice::ForPlayer, "Hành trang đã đầy.");
    if (!pay(player, gemRemoval)) return;
    // Just the materials are taken over from the copy. Replacing the whole bag would leave now
    // pointing at a piece that is gone.
    character.bag.materials = std::move(bag.materials);
    for (Option& one : now->options)
        if (Equipment::isSocket(one)) one.value = -1;
    for (Category category : {EQUIPMENT, MATERIALS}) tellGoods(player, category);
}

void workOnGems(Player& player, myReader& in) {
    constexpr void (*WISHES[])(Player&, myReader&) = {setGems, joinGems, drill};
    const int wish = in.readByte();
    if (wish >= 0 && wish < static_cast<int>(std::size(WISHES)) && isAtWorkshop(player)) WISHES[wish](player, in);
}

// --- wings ---

enum WingStep { RECIPE, OPEN, WINGS_LAID_IN, WING_MESSAGE = 4, WINGS_DONE };
constexpr int newWings = 1, betterWings = 2; // recipes
constexpr int wingPrice = 5000, wingLevel = 10;

// Amounts grow with the present tier: new wings and those of tier 0 take 5, 2, 3, 3, 2 and 1,
// while tier 2 takes three times as much.
Needs needsForWings(int tier) {
    const int amount = tier + 1;
    return {{2, 5 * amount}, {3, 2 * amount}, {5, 3 * amount}, {6, 3 * amount}, {8, 2 * amount}, {9, amount}};
}

void tellRecipe(Player& player, int recipe, const std::string& name, int tier) {
    player.send(Code::REBUILD_WING, [&](myWriter& out) {
        out.writeByte(RECIPE);
        out.writeInt(recipe);
        out.writeUTF(name);
        out.writeInt(wingPrice);
        out.writeShort(wingLevel);
        out.writeInt(0); // it is done at once
        writeNeeds(out, needsForWings(tier));
    });
}

void sayOfWings(Player& player, const std::string& text) {
    player.send(Code::REBUILD_WING, [&](myWriter& out) {
        out.writeByte(WING_MESSAGE);
        out.writeUTF(text);
    });
}

Equipment* wingsOf(Player& player, int id) {
    Equipment* piece = player.character->bag.find(id);
    return piece && piece->wear == WINGS ? piece : nullptr;
}

void layWingsIn(Player& player, int id) {
    const Equipment* wings = wingsOf(player, id);
    if (!wings || wings->tier >= highestTier) return sayOfWings(player, "Đôi cánh này không nâng cấp được.");
    tellRecipe(player, betterWings, wings->name, wings->tier);
    player.send(Code::REBUILD_WING, [&](myWriter& out) {
        out.writeByte(WINGS_LAID_IN);
        out.writeShort(id);
    });
}

// Without wings it makes new ones.
void makeWings(Player& player, Equipment* old) {
    // Worked out before the tier goes up, so an upgrade costs what was shown when the wings were
    // laid in.
    const Needs needs = needsForWings(old ? old->tier : 0);
    if (player.character->level < wingLevel) return sayOfWings(player, "Chưa đủ cấp độ.");
    if (!hasAll(player, needs)) return sayOfWings(player, "Thiếu nguyên liệu làm cánh.");
    // The price is taken before it is known whether the bag has room, and comes back if it hasn't.
    // The materials are not yet touched at that point.
    if (!pay(player, wingPrice)) return sayOfWings(player, "Không đủ vàng trả công.");
    int id = old ? old->id : -1;
    Equipment fresh = finest(*player.character, WINGS);
    fresh.level = wingLevel; // who may order them may wear them
    if (old) {
        old->tier++;
        tellGoods(player, EQUIPMENT);
    } else if (give(player, fresh)) {
        // give puts the new piece last, and the client needs its id.
        id = player.character->bag.equipment.back().id;
    } else {
        earn(player, wingPrice);
        return sayOfWings(player, "Hành trang không còn chỗ.");
    }
    takeAll(player, needs);
    player.send(Code::REBUILD_WING, [&](myWriter& out) {
        out.writeByte(WINGS_DONE);
        out.writeUTF("Cánh của ngươi đây, bay đi!");
        out.writeShort(id);
    });
}

void workOnWings(Player& player, myReader& in) {
    enum { CREATE = 1, LAY_IN, UPGRADE };
    const int wish = in.readByte();
    // It still has to be read, or the id after it would come from the wrong bytes.
    in.readInt(); // the recipe follows from the wish
    const int id = in.readShort();
    if (!isAtWorkshop(player)) return;
    if (wish == CREATE) makeWings(player, nullptr);
    if (wish == LAY_IN) layWingsIn(player, id);
    // Wings at the highest tier are stopped here too, since an upgrade can be asked for without
    // laying them in first.
    if (wish == UPGRADE)
        if (Equipment* wings = wingsOf(player, id); wings && wings->tier < highestTier) makeWings(player, wings);
}

// --- clothes and medals ---

enum CraftStep { LAID_IN, TAKEN_OUT, MADE = 3, NEEDS, CHANGED };

constexpr struct {
    int material;
    Wear wear;
} CLOTHS[] = {{5, JACKET}, {6, TROUSERS}, {7, HAT}};
constexpr int clothNeeded = 10;

const Needs medalNeeds = {{3, 2}, {8, 5}, {9, 3}};
// A medal of tier 0 takes 2 and 1, one of tier 2 takes 6 and 3.
Needs needsForMedal(const Equipment& medal) { return {{8, 2 * (medal.tier + 1)}, {9, medal.tier + 1}}; }

void tellNeeds(Player& player, const Needs& needs) {
    player.send(Code::HOP_RAC, [&](myWriter& out) {
        out.writeByte(NEEDS);
        writeNeeds(out, needs);
    });
}

void answerCraft(Player& player, const std::string& text, const Equipment* made) {
    player.send(Code::HOP_RAC, [&](myWriter& out) {
        out.writeByte(MADE);
        writeOutcome(out, made, text);
        // Without a piece the message ends after the text.
        if (!made) return;
        out.writeByte(EQUIPMENT);
        writeEquipment(out, *made);
    });
}

// Half of it is lost when it fails.
void make(Player& player, Needs needs, int wear) {
    constexpr int chance = 85;
    if (!hasAll(player, needs)) return answerCraft(player, "Thiếu nguyên liệu.", nullptr);
    const bool isSuccess = player.world.succeeds(chance);
    // With a full bag nothing is taken, although the attempt had succeeded.
    if (isSuccess && !give(player, finest(*player.character, wear)))
        return answerCraft(player, "Hành trang không còn chỗ.", nullptr);
    if (!isSuccess)
        for (Need& need : needs) need.amount = (need.amount + 1) / 2;
    takeAll(player, needs);
    // give has put the new piece at the end of the bag.
    const Equipment* made = isSuccess ? &player.character->bag.equipment.back() : nullptr;
    answerCraft(player, made ? "Xong rồi: " + made->name + "!" : "Hỏng mất một nửa nguyên liệu.", made);
}

void layInForCraft(Player& player, int id, int category) {
    constexpr int shown = 5;
    if (category == EQUIPMENT) {
        const Equipment* medal = player.character->bag.find(id);
        // Other pieces, and medals of the highest tier, get no answer.
        if (medal && medal->wear == MEDAL && medal->tier < highestTier) tellNeeds(player, needsForMedal(*medal));
        return;
    }
    if (std::ranges::none_of(CLOTHS, [=](const auto& cloth) { return cloth.material == id; }))
        return notify(player, Notice::ForPlayer, "Thứ này không may được gì.");
    player.send(Code::HOP_RAC, [&](myWriter& out) {
        out.writeByte(LAID_IN);
        out.writeByte(shown);
        out.writeShort(id);
    });
}

void upgradeMedal(Player& player, int id) {
    constexpr int chance = 70;
    Equipment* medal = player.character->bag.find(id);
    if (!medal || medal->wear != MEDAL || medal->tier >= highestTier) return;
    const Needs needs = needsForMedal(*medal);
    // Chance is asked just when the materials are there. They are then taken in either case, while
    // a lack of them still gets an answer.
    const bool hasMaterials = hasAll(player, needs), isSuccess = hasMaterials && player.world.succeeds(chance);
    if (hasMaterials) takeAll(player, needs);
    if (isSuccess) medal->tier++;
    tellGoods(player, EQUIPMENT);
    player.send(Code::HOP_RAC, [&](myWriter& out) {
        out.writeByte(CHANGED);
        writeOutcome(out, isSuccess,
                     isSuccess      ? "Huy chương sáng hơn rồi!"
                     : hasMaterials ? "Không sáng thêm được chút nào."
                                    : "Thiếu nguyên liệu.");
        out.writeShort(id);
    });
    // The tier may have risen, so the needs are told anew: from tier 0 to 1 they go from 2 and 1
    // to 4 and 2.
    tellNeeds(player, needsForMedal(*medal));
}

void craft(Player& player, myReader& in) {
    enum { LAY_IN, TAKE_OUT, MAKE, MAKE_MEDAL, UPGRADE_MEDAL };
    const int wish = in.readByte();
    if (!isAtWorkshop(player)) return;
    // This wish is dealt with before the id and category are read, as it makes no use of them.
    if (wish == MAKE_MEDAL) {
        make(player, medalNeeds, MEDAL);
        return tellNeeds(player, medalNeeds);
    }
    const int id = in.readShort(), category = in.readByte();
    if (wish == LAY_IN) layInForCraft(player, id, category);
    if (wish == TAKE_OUT) player.send(Code::HOP_RAC, [](myWriter& out) { out.writeByte(TAKEN_OUT); });
    if (wish == UPGRADE_MEDAL) upgradeMedal(player, id);
    // The material decides what is made, and one that isn't in CLOTHS makes nothing.
    if (wish == MAKE)
        for (auto [material, wear] : CLOTHS)
            if (material == id) return make(player, {{id, clothNeeded}}, wear);
}

} // namespace

void offerOtherUse(Player& player, int category, int id) {
    constexpr int question = 61;
    const Equipment* piece = category == EQUIPMENT ? player.character->bag.find(id) : nullptr;
    if (!piece || piece->gems() == 0)
        return notify(player, Notice::ForPlayer, "Món này không còn công dụng nào khác.");
    // The whole piece is copied into the callback, so that takeGemsOut can tell whether it is
    // still the same when the answer comes.
    offer(player, question, "Tháo ngọc khỏi " + piece->name + " với giá " + std::to_string(gemRemoval) + " vàng?",
          [piece = *piece](Player& owner) { takeGemsOut(owner, piece); });
}

void openWings(Player& player) {
    // The recipe goes out before the page is opened. Tier 0 asks for what new wings take.
    tellRecipe(player, newWings, "Cánh anh hùng", 0);
    player.send(Code::REBUILD_WING, [](myWriter& out) {
        out.writeByte(OPEN);
        out.writeUTF("Cánh");
    });
}

void openMedals(Player& player, const char* title) {
    player.send(Code::NPC_INFO, [&](myWriter& out) {
        // The page announces no wares; the needs of a new medal follow in their place.
        writePage(out, title, ShopKind::SHOP_HOP_AN, 0);
        writeNeeds(out, medalNeeds);
    });
}

const Commands craftCommands = {
    {Code::KHAM_NGOC, {Allowed::Present, workOnGems}},
    {Code::REBUILD_WING, {Allowed::Present, workOnWings}},
    {Code::HOP_RAC, {Allowed::Present, craft}},
};

} // namespace duskhold::practice
