#include "handlers/ItemRecords.h"

#include "items/PetItem.h"

namespace duskhold {

std::vector<MainInfoItem> readOptions(myReader& in) {
    std::vector<MainInfoItem> options(in.checkedCount(in.readByte(), 5));
    for (MainInfoItem& option : options) {
        option.id = in.readUnsignedByte();
        option.value = in.readInt();
    }
    return options;
}

Ref<MainItem> readEquipment(myReader&, int) { return nullptr; }
Ref<MainItem> readPotion(myReader&, int) { return nullptr; }
Ref<MainItem> readQuestItem(myReader&) { return nullptr; }
Ref<MainItem> readMaterial(myReader&) { return nullptr; }
Ref<MainItem> createItemFromMessage(myReader&) { return nullptr; }
Ref<PetItem> createPetItemFromMessage(myReader&) { return nullptr; }
Ref<PetItem> readWornPet(myReader&, int) { return nullptr; }
WornItem readWornItem(myReader&) { return {}; }
Ref<MainItem> readStallEquipment(myReader&) { return nullptr; }
Ref<MainItem> potionOf(int, int) { return nullptr; }
Ref<MainItem> materialOf(int, int) { return nullptr; }

} // namespace duskhold
