#pragma once

#include "items/Item.h"
#include "items/TabRebuildItem.h"
#include "platform/myReader.h"

#include <vector>

namespace duskhold {

class MainItem;
class PetItem;

// Items in the forms that several messages share.

// A count, then that many options.
std::vector<MainInfoItem> readOptions(myReader& in);

// Things of the bag and the chest. `category` is what the message said before it. Empty for a potion without a
// template.
Ref<MainItem> readEquipment(myReader& in, int category);
Ref<MainItem> readPotion(myReader& in, int category);
Ref<MainItem> readQuestItem(myReader& in);
Ref<MainItem> readMaterial(myReader& in);

// Equipment at the pet keeper.
Ref<MainItem> createItemFromMessage(myReader& in);
// A pet with its number in the record, and those whose number, the slot that they are worn in, came before: the
// own one, and one that another player shows.
Ref<PetItem> createPetItemFromMessage(myReader& in);
Ref<PetItem> readWornPet(myReader& in, int slot);
Ref<PetItem> readShownPet(myReader& in, int slot);

// Equipment that somebody wears. The item is empty, and there is no more, where the slot is.
struct WornItem {
    Ref<MainItem> item;
    int slot = -1;
    int part = -1; // what the item looks like on its owner
    int flag = 0;  // the last byte, which each message uses for something else
};
WornItem readWornItem(myReader& in);

// What lies on a player's stall, with its category. Empty for what can't be sold: another category, an unknown
// potion, a negative price or amount. The owner's message has shorter prices than the visitor's.
enum class StallReader { Owner, Visitor };
Ref<MainItem> readStallItem(myReader& in, StallReader reader);

// What a medal takes. Rows without a material are left out, and those for which the workshop has no slot.
std::vector<TabRebuildItem::Need> readNeeds(myReader& in);

// What all pieces of a material have in common.
Ref<MainItem> readMaterialTemplate(myReader& in);

// Made from their templates. A potion without one is empty; a material without one is a placeholder that knows its
// number and count, and its template is asked for.
Ref<MainItem> potionOf(int id, int count);
Ref<MainItem> materialOf(int id, int count);
// The same where somebody has to see that there is something: a potion without a template has a common name.
Ref<MainItem> shownPotionOf(int id, int count);

} // namespace duskhold
