/*
 * Builds items from the records in the server's messages. Small readers for the shared stretches
 * (options, owned equipment, pets, fashion time) are combined into one function for each form,
 * while potionOf() and materialOf() fill in from templates what a record leaves out. Fields are
 * read in the order in which they are sent, so moving an assignment that reads shifts everything
 * after it. Several functions return an empty item, which callers have to expect.
 */
#include "handlers/ItemRecords.h"

#include "items/MainTemplateItem.h"
#include "items/PetItem.h"
#include "texts/T.h"
#include "world/MainObject.h"

#include <charconv>
#include <stdexcept>

namespace duskhold {

namespace {

// A number that is written as text.
int64_t readNumber(myReader& in) {
    // Digits at the start are enough: "12ab" gives 12. Text without a number in front, or one too
    // large for 64 bits, throws and so ends the message.
    const std::string text = in.readUTF();
    int64_t number = 0;
    if (std::from_chars(text.data(), text.data() + text.size(), number).ec != std::errc())
        throw std::runtime_error("a time is no number: " + text);
    return number;
}

void readFashionTime(myReader& in, MainItem& item) {
    // Without the 1 nothing else follows, and the item keeps the values it had.
    if (in.readByte() != 1) return;
    item.timeDefaultItemFashion = in.readInt();
    item.currentTimeItemFashion = readNumber(in);
}

Ref<MainItem> makeEquipment() {
    Ref<MainItem> item = make<MainItem>();
    item->ItemCatagory = MainObject::CAT_ITEM;
    return item;
}

// What the bag and the pet keeper have in common.
void readOwnedEquipment(myReader& in, MainItem& item) {
    item.itemNameExcludeLv = in.readUTF();
    item.classcharItem = in.readByte();
    item.Id = in.readShort();
    item.type_Only_Item = in.readByte();
    item.imageId = in.readShort();
    item.tier = in.readByte();
    item.LvItem = in.readShort();
    item.colorNameItem = in.readByte();
    item.canSell = in.readByte();
    item.canTrade = in.readByte();
    item.mInfo = readOptions(in);
    item.timeUse = in.readInt();
    item.isLock = in.readByte();
}

// What follows the class, and the number where there is one.
void readPet(myReader& in, PetItem& pet) {
    pet.ItemCatagory = MainObject::CAT_PET;
    pet.type_Only_Item = MainTemplateItem::TYPE_PET;
    pet.LvItem = in.readShort();
    pet.experience = in.readShort();
    // One byte serves as both kind and picture.
    pet.type = pet.imageId = in.readByte();
    pet.petImageId = in.readByte();
    pet.nFrameImgPet = in.readByte();
    pet.colorNameItem = in.readByte();
    pet.age = in.readInt();
    pet.growpoint = in.readShort();
    pet.maxgrow = in.readShort();
    // The length of this array decides how many shorts are read, so changing it changes the
    // format.
    for (int& value : pet.mvaluetiemnang) value = in.readShort();
    pet.maxtiemnang = in.readShort();
    // One byte for the number and four for each of the two values: 3 options need 27 bytes.
    // readOptions() has a single value and so needs 5 for each.
    constexpr int optionSize = 9;
    pet.mInfo.resize(in.checkedCount(in.readByte(), optionSize));
    for (MainInfoItem& option : pet.mInfo) {
        option.id = in.readUnsignedByte();
        option.value = in.readInt();
        option.maxDam = in.readInt();
    }
}

Ref<MainItem> readStallEquipment(myReader& in) {
    Ref<MainItem> item = makeEquipment();
    // Unlike in readOwnedEquipment(), the number comes before the name, and there are no fields
    // for selling, trading, time of use or lock.
    item->Id = in.readShort();
    item->itemNameExcludeLv = in.readUTF();
    item->classcharItem = in.readByte();
    item->type_Only_Item = in.readByte();
    item->imageId = in.readShort();
    item->tier = in.readByte();
    item->LvItem = in.readShort();
    item->colorNameItem = in.readByte();
    item->mInfo = readOptions(in);
    item->priceType = in.readByte();
    item->setContent();
    return item;
}

} // namespace

std::vector<MainInfoItem> readOptions(myReader& in) {
    std::vector<MainInfoItem> options(in.checkedCount(in.readByte(), 5));
    for (MainInfoItem& option : options) {
        option.id = in.readUnsignedByte();
        option.value = in.readInt();
    }
    return options;
}

Ref<MainItem> readEquipment(myReader& in, int category) {
    Ref<MainItem> item = makeEquipment();
    // Replaces the category that makeEquipment() has set.
    item->ItemCatagory = category;
    readOwnedEquipment(in, *item);
    readFashionTime(in, *item);
    item->CanShell_CanNotTrade = in.readByte();
    item->setContent();
    return item;
}

Ref<MainItem> readPotion(myReader& in, int category) {
    // All four fields are read before the template is looked up, so a potion without one still
    // uses up its record and the next item in a list starts at the right byte.
    int id = in.readShort(), count = in.readShort(), canSell = in.readByte(), canTrade = in.readByte();
    Ref<MainItem> item = potionOf(id, count);
    if (!item) return nullptr;
    item->ItemCatagory = category;
    item->canSell = canSell;
    item->canTrade = canTrade;
    return item;
}

Ref<MainItem> readQuestItem(myReader& in) {
    Ref<MainItem> item = make<MainItem>();
    item->ItemCatagory = MainObject::CAT_QUEST_ITEM;
    // The number of a quest item is also that of its picture.
    item->Id = item->imageId = in.readShort();
    item->itemName = in.readUTF();
    item->numPotion = in.readShort();
    item->canSell = in.readByte();
    item->canTrade = in.readByte();
    item->content = T().questitem;
    item->setContent();
    return item;
}

Ref<MainItem> readMaterial(myReader& in) {
    int id = in.readShort(), count = in.readShort();
    // Needs no check, as materialOf() returns an item even without a template.
    Ref<MainItem> item = materialOf(id, count);
    item->canSell = in.readByte();
    item->canTrade = in.readByte();
    return item;
}

Ref<MainItem> createItemFromMessage(myReader& in) {
    Ref<MainItem> item = makeEquipment();
    readOwnedEquipment(in, *item);
    item->setContent();
    return item;
}

Ref<PetItem> createPetItemFromMessage(myReader& in) {
    Ref<PetItem> pet = make<PetItem>();
    pet->itemName = in.readUTF();
    pet->classcharItem = in.readByte();
    pet->Id = in.readShort();
    readPet(in, *pet);
    pet->setInfoPet();
    return pet;
}

Ref<PetItem> readShownPet(myReader& in, int slot) {
    Ref<PetItem> pet = make<PetItem>();
    pet->itemName = in.readUTF();
    pet->classcharItem = in.readByte();
    // The record has no number here, in contrast to createPetItemFromMessage(); the slot takes its
    // place.
    pet->Id = slot;
    readPet(in, *pet);
    pet->setInfoPet();
    return pet;
}

Ref<PetItem> readWornPet(myReader& in, int slot) {
    Ref<PetItem> pet = readShownPet(in, slot);
    // The fashion time is all that the own pet's record has beyond a shown one.
    readFashionTime(in, *pet);
    return pet;
}

WornItem readWornItem(myReader& in) {
    WornItem worn;
    worn.slot = in.readByte();
    // A negative slot ends the record, so the caller gets an empty item and must check before
    // using it.
    if (worn.slot < 0) return worn;
    // Both references mean the same object, so what is filled in below is also seen through
    // worn.item.
    Ref<MainItem> item = worn.item = makeEquipment();
    item->Id = worn.slot;
    item->itemNameExcludeLv = in.readUTF();
    item->classcharItem = in.readByte();
    item->type_Only_Item = in.readByte();
    item->imageId = in.readShort();
    worn.part = in.readByte();
    item->tier = in.readByte();
    item->LvItem = in.readShort();
    item->colorNameItem = in.readByte();
    item->mInfo = readOptions(in);
    worn.flag = in.readByte();
    item->setContent();
    return worn;
}

Ref<MainItem> readStallItem(myReader& in, StallReader reader) {
    Ref<MainItem> item;
    int64_t price = 0;
    switch (in.readByte()) {
    case MainObject::CAT_ITEM: item = readStallEquipment(in); break;
    case MainObject::CAT_POTION: {
        int id = in.readShort(), count = in.readShort();
        item = potionOf(id, count);
        // Read even if the potion is unknown, which keeps the reader in step. The width depends on
        // the reader: the wrong one would shift all that follows.
        price = reader == StallReader::Owner ? in.readInt() : in.readLong();
        break;
    }
    case MainObject::CAT_MATERIAL:
        item = readMaterial(in);
        price = in.readLong();
        break;
    default: return nullptr;
    }
    // Checked only after the record has been read in full, so a list can skip this entry and go on
    // with the next.
    if (!item || price < 0 || item->numPotion < 0) return nullptr;
    item->isSell = true;
    if (item->ItemCatagory == MainObject::CAT_ITEM) return item; // an option tells its price
    // The price in the message replaces the template's. For a potion, setContent() has already run
    // in potionOf() with the old price, so it runs again.
    item->priceItem = price;
    item->priceType = 0;
    item->setContent();
    return item;
}

Ref<MainItem> potionOf(int id, int count) {
    const MainTemplateItem* kind = MainTemplateItem::getPotionTem(id);
    if (!kind) return nullptr;
    Ref<MainItem> item = make<MainItem>();
    item->ItemCatagory = MainObject::CAT_POTION;
    item->Id = id;
    item->imageId = kind->IconId;
    item->itemName = kind->name;
    item->content = kind->contentPotion;
    item->numPotion = count;
    item->priceItem = kind->PricePoition;
    item->priceType = kind->moneyType;
    item->typePotion = kind->typePotion;
    item->setContent();
    return item;
}

Ref<MainItem> shownPotionOf(int id, int count) {
    if (Ref<MainItem> known = potionOf(id, count)) return known;
    Ref<MainItem> item = make<MainItem>();
    item->Id = id;
    item->numPotion = count;
    item->itemName = T().item;
    return item;
}

Ref<MainItem> materialOf(int id, int count) {
    Ref<MainItem> kind = Item::getMaterial(id);
    // Number and count are written below, so this works on a clone and not on the shared material.
    Ref<MainItem> item = kind ? kind->clone() : make<MainItem>();
    item->ItemCatagory = MainObject::CAT_MATERIAL;
    item->Id = id;
    item->numPotion = count;
    item->setNameNull();
    return item;
}

} // namespace duskhold
