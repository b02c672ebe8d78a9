#include "practice/Possessions.h"

#include "practice/Conversation.h"
#include "practice/OwnCharacter.h"
#include "practice/Place.h"

#include <algorithm>
#include <stdexcept>

namespace duskhold::practice {

namespace {

constexpr int largestPile = 30000; // amounts cross the wire in 16 bits

bool refuse(Player& player, const char* reason) {
    notify(player, Notice::ForPlayer, reason);
    return false;
}

int freeId(const Goods& goods) {
    int id = 0;
    while (std::ranges::find(goods.equipment, id, &Equipment::id) != goods.equipment.end()) ++id;
    return id;
}

} // namespace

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
    piece.id = freeId(character.bag);
    character.bag.equipment.push_back(std::move(piece));
    tellGoods(player, EQUIPMENT);
    return true;
}

bool give(Player& player, Category category, int id, int amount) {
    Character& character = *player.character;
    auto& things = pile(character.bag, category);
    auto found = things.find(id);
    if (amount <= 0 || amount > largestPile - (found == things.end() ? 0 : found->second))
        return refuse(player, "Không thể mang nhiều hơn.");
    if (found == things.end() && character.bag.size() >= character.bagSize)
        return refuse(player, "Hành trang đã đầy.");
    things[id] += amount;
    tellGoods(player, category);
    return true;
}

bool move(Player& player, Goods& from, Goods& to, int places, Category category, int id, int amount) {
    const bool isPiled = category != EQUIPMENT && pile(to, category).contains(id);
    if (!isPiled && to.size() >= places) return refuse(player, "Không còn chỗ trống.");
    if (category == EQUIPMENT) {
        Equipment* piece = from.find(id);
        if (!piece) return false;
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

bool pay(Player& player, int64_t gold, int gems) {
    Character& character = *player.character;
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

} // namespace duskhold::practice
