#include "items/InventorySnapshot.h"

#include "items/MainItem.h"

namespace duskhold {

void InventorySnapshot::Apply(Item::Items&, const Item::Items&, int) {}

} // namespace duskhold
