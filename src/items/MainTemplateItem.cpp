/*
 * Looks up what all equipment or potions of a kind share, and translates between types and slots.
 * A missing piece of equipment gets a nameless entry, which callers receive while the server is
 * asked for it. Both translations read through rowOf, from tables that the server may replace.
 */
#include "items/MainTemplateItem.h"

#include "items/MainItem.h"
#include "net/GlobalService.h"

namespace duskhold {

namespace {

// By type: 4 gives RING, and the weapons 8 to 11 all give slot 0. In the table below, by slot, 3
// and 9 both give type 4.
const std::vector<int8_t> usualSlots{1, 7, 6, 2, -1, 4, 8, 10, 0, 0, 0, 0, 5};
const std::vector<int8_t> usualTypes{-1, 0, 3, 4, 5, 12, 2, 1, 6, 4, 7};

int rowOf(const std::vector<int8_t>& table, int index) {
    return index >= 0 && index < int(table.size()) ? table[index] : MainTemplateItem::NOTHING;
}

} // namespace

PerTab<std::unordered_map<int, MainTemplateItem>> MainTemplateItem::hashItemTem, MainTemplateItem::hashPotionTem;
PerTab<std::unordered_map<int, Ref<MainItem>>> MainTemplateItem::hashMaterialTem;
PerTab<std::unordered_map<int, int>> MainTemplateItem::hashPetTem;
PerTab<std::vector<int8_t>> MainTemplateItem::mItem_Rotate_Tem_Equip{usualSlots},
    MainTemplateItem::mItem_Equip_Tem{usualTypes};

const MainTemplateItem& MainTemplateItem::getItemTem(int id) {
    constexpr int patience = 200;
    auto [entry, isNew] = hashItemTem().try_emplace(id);
    MainTemplateItem& found = entry->second;
    if (!found.name.empty()) return found;
    if (++found.timenull >= patience) found.timenull = 0;
    // A new entry is asked for at once; after that, every 200th look-up without a name brings the
    // counter back to 0 and asks again. Without the counter each frame that paints the item could
    // send a request.
    if (isNew || found.timenull == 0) GlobalService::getItemTem(id);
    return found;
}

const MainTemplateItem* MainTemplateItem::getPotionTem(int id) {
    auto found = hashPotionTem().find(id);
    return found == hashPotionTem().end() ? nullptr : &found->second;
}

int MainTemplateItem::slotOf(int type) { return rowOf(mItem_Rotate_Tem_Equip(), type); }
int MainTemplateItem::typeOf(int slot) { return rowOf(mItem_Equip_Tem(), slot); }

void MainTemplateItem::setItem_Rotate_Tem_Equip(std::vector<int8_t> slotByType) {
    mItem_Rotate_Tem_Equip() = slotByType.empty() ? usualSlots : std::move(slotByType);
}

void MainTemplateItem::setItem_Equip_Tem(std::vector<int8_t> typeBySlot) {
    mItem_Equip_Tem() = typeBySlot.empty() ? usualTypes : std::move(typeBySlot);
}

void MainTemplateItem::removeUpdateItemVec(int category, Item::Items& vec) {
    vec.removeIf([=](const Ref<MainItem>& item) { return item->ItemCatagory == category; });
}

} // namespace duskhold
