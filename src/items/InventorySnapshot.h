#pragma once

#include "items/Item.h"

namespace duskhold {

// Brings a bag up to date when the server sends all of one category.
class InventorySnapshot {
public:
    // Items that are still there keep their places, new ones follow at the end. Other categories stay, and pets.
    static void Apply(Item::Items& inventory, const Item::Items& snapshot, int category);
};

} // namespace duskhold
