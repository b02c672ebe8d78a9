/*
 * Holds the shared lists of items and tables, and the functions that search and clear them. A
 * missing material passes through put_Material, which leaves an empty entry and asks the server;
 * getMaterial returns nothing until that entry is filled. For an item that was refused, refuse
 * counts and notes the time, and isRefused derives the pause from both.
 */
#include "items/Item.h"

#include "items/MainItem.h"
#include "items/MainTemplateItem.h"
#include "items/item_sell.h"
#include "net/GlobalService.h"
#include "platform/mSystem.h"
#include "texts/T.h"

#include <algorithm>

namespace duskhold {

PerTab<Item::Items> Item::VecInvetoryPlayer, Item::VecChestPlayer, Item::VecPetContainer, Item::VecClanInvetory,
    Item::VecItemSell;
PerTab<mHashTable<Ref<MainItem>>> Item::VecEquipPlayer;
PerTab<mVector<item_sell>> Item::VecItem_Sell_in_store;
PerTab<std::vector<Item::InfoItem>> Item::infoItems;
PerTab<std::vector<int8_t>> Item::ATB_Can_Not_Paint;

Ref<MainItem> Item::getItemVec(int category, int id, const Items& vec) {
    // The cast makes an id of 65535 match a stored -1. The first match wins.
    for (const Ref<MainItem>& item : vec)
        if (item && item->ItemCatagory == category && item->Id == int16_t(id)) return item;
    return nullptr;
}

void Item::forgetPossessions() {
    for (Items* things : {&VecInvetoryPlayer(), &VecChestPlayer(), &VecPetContainer()})
        things->removeAllElements();
    VecEquipPlayer().clear();
    // Empty entries are requests without an answer; with them gone, put_Material asks again.
    // Templates that have arrived stay.
    std::erase_if(MainTemplateItem::hashMaterialTem(), [](const auto& material) { return !material.second; });
}

int Item::countInventory(int category, int id) {
    Ref<MainItem> item = getItemInventory(category, id);
    return item ? item->numPotion : 0;
}

Ref<MainItem> Item::getMaterial(int id) {
    auto found = MainTemplateItem::hashMaterialTem().find(id);
    return found == MainTemplateItem::hashMaterialTem().end() ? nullptr : found->second;
}

void Item::put_Material(int id) {
    // The empty entry itself marks the request, so later calls find it and send nothing.
    bool isFirst = MainTemplateItem::hashMaterialTem().try_emplace(id).second;
    if (isFirst) GlobalService::RequestMaterialTemplate(id);
}

void Item::refuse() {
    ++refusals;
    refusedAt = mSystem::currentTimeMillis();
}

bool Item::isRefused() const {
    constexpr int64_t first = 10'000, longest = 3'600'000; // milliseconds
    constexpr int doublings = 10;
    if (refusals == 0) return false;
    // The pause is 10 s after the first refusal, then 20, 40 and so on. The ninth gives 2560 s,
    // and from the tenth on the hour is the limit. Capping the shift keeps the number from
    // overflowing.
    const int64_t pause = std::min(first << std::min(refusals - 1, doublings), longest);
    return mSystem::currentTimeMillis() - refusedAt < pause;
}

const Item::InfoItem* Item::getInfoItem(int id) {
    const std::vector<InfoItem>& rows = infoItems();
    // The pointer leads into the table, so it must not be kept beyond a change of it.
    return id >= 0 && id < int(rows.size()) ? &rows[id] : nullptr;
}

std::string Item::getPercent(int kind, int value) {
    enum { PERCENT = 1, SECONDS = 2, DOLLARS = 3, GEM = 4, COINS = 6, NOTHING = 7 };
    switch (kind) {
    case PERCENT: return MainItem::getNopercent(value) + "%";
    case SECONDS:
        // The sign is written apart because -500 / 1000 is 0 and would lose it: -500 gives
        // "-0,5s". Further digits are cut off, so 1290 gives "1,2s".
        return (value < 0 ? "-" : "") + std::to_string(std::abs(value) / 1000) + "," +
               std::to_string(std::abs(value) % 1000 / 100) + "s";
    case DOLLARS: return std::to_string(value) + "$";
    case GEM: return " ";
    case COINS: return std::to_string(value) + " " + T().coin;
    case NOTHING: return "";
    default: return std::to_string(value);
    }
}

} // namespace duskhold
