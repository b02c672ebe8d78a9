/*
 * Keeps, for each tab, the equipment of the bag that isn't to be given away as loot. When the bag
 * changes, new pieces are added and those that have left are dropped. A pick-up tells that a piece
 * is loot after all: heard first, it stops the adding, heard second, it takes the piece out again.
 */
#include "items/Keepsakes.h"

#include "items/MainItem.h"
#include "platform/mSystem.h"
#include "world/MainObject.h"

#include <utility>

namespace duskhold {

namespace {

struct Kept {
    Item::Items things;
    bool isBagKnown = false; // since the login
    // Of a thing from the ground the server tells twice at once, in either order: what the other news may belong
    // to.
    Ref<MainObject> pickedUp;
    Ref<MainItem> arrived;
    int64_t arrivedAt = 0; // milliseconds since 1970
};
PerTab<Kept> kept;

bool isAmong(const Item::Items& things, const MainItem& item) {
    return item.isStill(Item::getItemVec(item.ItemCatagory, item.Id, things));
}

} // namespace

bool Keepsakes::contains(const MainItem& item) { return isAmong(kept().things, item); }

void Keepsakes::add(const Item& offered) {
    Ref<MainItem> item = Item::getItemInventory(offered.ItemCatagory, offered.Id);
    if (item && !contains(*item)) kept().things.addElement(item);
}

void Keepsakes::followBag(const Item::Items& before, bool isWhole) {
    const bool isFirst = !kept().isBagKnown;
    // Until a whole bag has come after the login there is nothing to compare with, so partial news
    // is ignored; the first whole bag adds nothing either.
    if (isFirst && !isWhole) return;
    kept().isBagKnown = true;
    const Item::Items& bag = Item::VecInvetoryPlayer();
    kept().things.removeIf([&](const Ref<MainItem>& item) { return !isAmong(bag, *item); });
    // The waiting drop serves for one change of the bag, whether a piece matches it or not.
    const Ref<MainObject> drop = std::exchange(kept().pickedUp, nullptr);
    for (const Ref<MainItem>& item : bag) {
        const bool isNew = !isFirst && item->ItemCatagory == MainObject::CAT_ITEM && !isAmong(before, *item);
        if (!isNew || (drop && drop->imageId == item->imageId)) continue;
        add(*item);
        kept().arrived = item;
        kept().arrivedAt = mSystem::currentTimeMillis();
    }
}

void Keepsakes::pickUp(const Ref<MainObject>& drop) {
    constexpr int atOnce = 500; // milliseconds
    const Ref<MainItem> item = std::exchange(kept().arrived, nullptr);
    // A piece that arrived at 1000 is taken out by news at 1499; at 1500 the drop waits for the
    // next bag instead.
    const bool isRecent = mSystem::currentTimeMillis() - kept().arrivedAt < atOnce;
    if (item && isRecent && item->imageId == drop->imageId)
        kept().things.removeElement(item);
    else
        kept().pickedUp = drop;
}

void Keepsakes::awaitBag() { kept().isBagKnown = false; }

} // namespace duskhold
