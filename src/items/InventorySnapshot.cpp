/*
 * Rebuilds the bag in two passes: the old order with fresh objects first, then the newcomers.
 */
#include "items/InventorySnapshot.h"

#include "items/MainItem.h"
#include "world/MainObject.h"

#include <unordered_map>

namespace duskhold {

void InventorySnapshot::Apply(Item::Items& inventory, const Item::Items& snapshot, int category) {
    if (category == MainObject::CAT_PET) return;
    std::unordered_map<int, Ref<MainItem>> fresh;
    // If an id comes twice, the later object counts.
    for (const Ref<MainItem>& item : snapshot)
        if (item && item->ItemCatagory == category) fresh[item->Id] = item;

    Item::Items merged;
    // Taking the entry out of the map keeps the second pass from adding it again. An id that the
    // snapshot lacks adds nothing, so that item disappears.
    auto takeFresh = [&](int id) {
        if (auto node = fresh.extract(id)) merged.addElement(node.mapped());
    };
    for (const Ref<MainItem>& item : inventory) {
        if (item && item->ItemCatagory == category)
            takeFresh(item->Id);
        else
            merged.addElement(item);
    }
    for (const Ref<MainItem>& item : snapshot)
        if (item) takeFresh(item->Id);
    inventory = std::move(merged);
}

} // namespace duskhold
