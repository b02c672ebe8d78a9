/*
 * Adds, removes, moves and swaps what characters own, and tests each request before its first
 * change, so that a refusal leaves everything as it was. Single changes act on the bag or purse
 * itself, while exchange() tries its steps on copies of both sides and writes them back once all
 * have succeeded. Two rules run through it: a pile that falls to zero is erased, and a piece gets
 * an id that is unique within its Goods.
 */
#include "practice/Possessions.h"

#include "practice/Conversation.h"
#include "practice/OwnCharacter.h"
#include "practice/Place.h"

#include <algorithm>
#include <stdexcept>
#include <tuple>

namespace duskhold::practice {

namespace {

constexpr int largestPile = 30000; // amounts cross the wire in 16 bits

// Returns false so that a caller can tell the player why and stop in one statement.
bool refuse(Player& player, const char* reason) {
    notify(player, Notice::ForPlayer, reason);
    return false;
}

// The smallest id from 0 up that no piece here has: with 0, 1 and 3 taken it is 2. Ids of pieces
// that have left are used again, so an id alone doesn't prove that it is still the same piece.
int freeId(const Goods& goods) {
    int id = 0;
    while (std::ranges::find(goods.equipment, id, &Equipment::id) != goods.equipment.end()) ++id;
    return id;
}

} // namespace

// Throws for equipment, so callers have to deal with that category first.
std::map<int, int>& pile(Goods& goods, Category category) {
    switch (category) {
    case POTIONS: return goods.potions;
    case QUEST_ITEMS: return goods.questItems;
    case MATERIALS: return goods.materials;
    default: throw std::invalid_argument("these things don't lie in piles");
    }
}

bool give(Player& player, Equipment piece) {
    Character& character = *player.character;
    if (character.bag.size() >= character.bagSize) return refuse(player, "Hành trang đã đầy.");
    // The id that the piece came with could clash with one in this bag.
    piece.id = freeId(character.bag);
    const int id = piece.id;
    character.bag.equipment.push_back(std::move(piece));
    tellThing(player, EQUIPMENT, id);
    return true;
}

bool give(Player& player, Category category, int id, int amount) {
    Character& character = *player.character;
    auto& things = pile(character.bag, category);
    auto found = things.find(id);
    // Compared by subtraction, so that a huge amount can't overflow the sum: with 29990 in the
    // pile, 10 more fit and 20 are refused.
    if (amount <= 0 || amount > largestPile - (found == things.end() ? 0 : found->second))
        return refuse(player, "Không thể mang nhiều hơn.");
    // Adding to a pile that is there already needs no new place, so this works in a full bag too.
    if (found == things.end() && character.bag.size() >= character.bagSize)
        return refuse(player, "Hành trang đã đầy.");
    things[id] += amount;
    tellThing(player, category, id);
    return true;
}

// A full target and a full pile are refused with a message, but a thing or amount that isn't there
// just gives false. On success nothing is sent to the client from here.
bool move(Player& player, Goods& from, Goods& to, int places, Category category, int id, int amount) {
    const bool isPiled = category != EQUIPMENT && pile(to, category).contains(id);
    if (!isPiled && to.size() >= places) return refuse(player, "Không còn chỗ trống.");
    if (category == EQUIPMENT) {
        Equipment* piece = from.find(id);
        if (!piece) return false;
        // Copied before the erasure, which shifts the vector that piece points into.
        Equipment moved = *piece;
        moved.id = freeId(to);
        std::erase_if(from.equipment, [=](const Equipment& one) { return one.id == id; });
        to.equipment.push_back(std::move(moved));
        return true;
    }
    auto& things = pile(from, category);
    auto found = things.find(id);
    if (found == things.end() || amount <= 0 || amount > found->second) return false;
    if (isPiled && amount > largestPile - pile(to, category)[id])
        return refuse(player, "Không thể mang nhiều hơn.");
    pile(to, category)[id] += amount;
    // An empty pile has to go, because other code takes its presence for having some and counts it
    // as such.
    if ((found->second -= amount) == 0) things.erase(found);
    return true;
}

bool take(Player& player, Category category, int id, int amount) {
    auto& things = pile(player.character->bag, category);
    auto found = things.find(id);
    if (amount <= 0 || found == things.end() || found->second < amount) return false;
    found->second -= amount;
    if (found->second == 0) things.erase(found);
    tellGoods(player, category);
    return true;
}

// Quest items, and pieces that are locked or can't be traded, give an empty result.
std::optional<Thing> tradable(const Goods& goods, int category, int id) {
    if (category == EQUIPMENT) {
        auto piece = std::ranges::find(goods.equipment, id, &Equipment::id);
        if (piece == goods.equipment.end() || !piece->canTrade || piece->isLocked) return {};
        // The copy of the piece goes along so that exchange() can notice later whether it has
        // changed.
        return Thing{EQUIPMENT, id, 1, *piece};
    }
    if (category != POTIONS && category != MATERIALS) return {};
    const auto& things = category == POTIONS ? goods.potions : goods.materials;
    auto found = things.find(id);
    if (found == things.end()) return {};
    return Thing{static_cast<Category>(category), id, found->second};
}

namespace {

// A bag and a purse as they would be after an exchange.
struct Belongings {
    Goods goods;
    int64_t gold;

    // May stop halfway with some things gone already, which does no harm as this is a copy that
    // gets thrown away.
    bool giveAway(const Parcel& parcel) {
        gold -= parcel.gold;
        return parcel.gold >= 0 && gold >= 0 &&
               std::ranges::all_of(parcel.things, [this](const Thing& thing) { return giveAway(thing); });
    }
    bool giveAway(const Thing& thing) {
        // Compares the whole piece instead of its id. If it was altered or sold since the offer,
        // nothing matches and the exchange fails.
        if (thing.category == EQUIPMENT)
            return std::erase_if(goods.equipment, [&](const Equipment& one) { return one == thing.piece; }) == 1;
        auto& things = pile(goods, thing.category);
        auto found = things.find(thing.id);
        if (thing.amount <= 0 || found == things.end() || found->second < thing.amount) return false;
        if ((found->second -= thing.amount) == 0) things.erase(found);
        return true;
    }

    bool receive(const Parcel& parcel, int places) {
        gold += parcel.gold;
        for (const Thing& thing : parcel.things) {
            if (thing.category == EQUIPMENT) {
                goods.equipment.push_back(*thing.piece);
                // With its old id still in place, freeId would count the piece itself as a holder:
                // next to 0 and 1, a piece that came as 2 would become 3 instead of 2.
                goods.equipment.back().id = -1;
                goods.equipment.back().id = freeId(goods);
            } else if ((pile(goods, thing.category)[thing.id] += thing.amount) > largestPile) {
                return false;
            }
        }
        // Room is judged at the end, and not at all when only gold comes in.
        return parcel.things.empty() || goods.size() <= places;
    }
};

} // namespace

// Either person may be without a player; then he gets no messages, but his goods change all the
// same.
bool exchange(Person& one, const Parcel& ofOne, Person& other, const Parcel& ofOther) {
    auto refuseBoth = [&](const std::string& reason) {
        for (Person* person : {&one, &other})
            if (person->player) notify(*person->player, Notice::ForPlayer, reason);
        return false;
    };
    Belongings first{one.character.bag, one.character.gold}, second{other.character.bag, other.character.gold};
    for (auto [belongings, parcel, person] :
         {std::tuple{&first, &ofOne, &one}, std::tuple{&second, &ofOther, &other}})
        if (!belongings->giveAway(*parcel))
            return refuseBoth(person->character.name + " không còn đủ vàng hoặc vật phẩm.");
    // Both have given before either receives, so two full bags can still swap piece for piece.
    for (auto [belongings, parcel, person] :
         {std::tuple{&first, &ofOther, &one}, std::tuple{&second, &ofOne, &other}})
        if (!belongings->receive(*parcel, person->character.bagSize))
            return refuseBoth("Hành trang của " + person->character.name + " không đủ chỗ.");

    // Nothing can be refused from here on, so both sides change together.
    for (auto [belongings, person] : {std::pair{&first, &one}, std::pair{&second, &other}}) {
        person->character.bag = std::move(belongings->goods);
        person->character.gold = belongings->gold;
        if (!person->player) continue;
        for (Category category : {EQUIPMENT, POTIONS, MATERIALS}) tellGoods(*person->player, category);
    }
    return true;
}

bool pay(Player& player, int64_t gold, int gems) {
    Character& character = *player.character;
    // A negative price would add money. Both purses are tested before either is touched, so nobody
    // pays half.
    if (gold < 0 || gems < 0) return false;
    if (character.gold < gold) return refuse(player, "Không đủ vàng.");
    if (character.gems < gems) return refuse(player, "Không đủ ngọc.");
    character.gold -= gold;
    character.gems -= gems;
    tellMoney(player);
    return true;
}

void earn(Player& player, int64_t gold) {
    player.character->gold += gold;
    tellMoney(player);
}

int64_t earnPrize(Player& player, int64_t gold) {
    constexpr int pause = 600'000; // milliseconds
    const int64_t now = player.world.now();
    // A prize of nothing doesn't start the pause.
    if (gold <= 0 || now < player.character->prizeAt) return 0;
    player.character->prizeAt = now + pause;
    earn(player, gold);
    return gold;
}

std::string noPrizeYet(const Player& player) {
    constexpr int minute = 60'000;
    const int64_t left = player.character->prizeAt - player.world.now();
    if (left <= 0) return "";
    // Rounded up, so that it never says 0 minutes: 61000 ms left give 120999 / 60000 = 2.
    return "Bạn vừa nhận thưởng, " + std::to_string((left + minute - 1) / minute) +
           " phút nữa mới có thưởng tiếp. ";
}

} // namespace duskhold::practice
