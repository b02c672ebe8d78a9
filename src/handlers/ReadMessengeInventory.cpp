// The own bag, chest and pets.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasScreens.h"
#include "app/dialogs/PetDialog.h"
#include "game/GameScreen.h"
#include "handlers/ItemRecords.h"
#include "items/InventorySnapshot.h"
#include "items/MainTabNew.h"
#include "items/MainTemplateItem.h"
#include "items/PetItem.h"
#include "social/MainHelp.h"
#include "world/Pet.h"
#include "world/Player.h"

#include <algorithm>
#include <stdexcept>

namespace duskhold {

namespace {

// Keeps the own bag, the chest and the pet container in step with the server. A message names a
// change and a category. The things are then read and either replace that category, are put in by
// category and Id, or are taken out. Bag and chest share one routine, while the pet container has
// its own record form and also updates the pet dialog and the figures on the map. Fields are read
// strictly in message order, so a read can't be moved, skipped or added without shifting those
// after it.
enum Change { UPDATE_ALL, ADD_REPLACE, DELETE };
using Items = Item::Items;

// `given` is the category that the message states for the things themselves.
Ref<MainItem> readItem(myReader& in, int category, int given) {
    // The readers take different numbers of bytes, so the category must be known before the record
    // is touched. An unknown category reads nothing and gives null. Quest items, materials and
    // pets make no use of `given`.
    switch (category) {
    case MainObject::CAT_ITEM: return readEquipment(in, given);
    case MainObject::CAT_POTION: return readPotion(in, given);
    case MainObject::CAT_QUEST_ITEM: return readQuestItem(in);
    case MainObject::CAT_MATERIAL: return readMaterial(in);
    case MainObject::CAT_PET: return createPetItemFromMessage(in);
    default: return nullptr;
    }
}

// The pet container holds equipment and pets only. Its records come without a `given`, hence other
// readers than in readItem. Null means that nothing was read.
Ref<MainItem> readKeptItem(myReader& in, int category) {
    if (category == MainObject::CAT_ITEM) return createItemFromMessage(in);
    return category == MainObject::CAT_PET ? createPetItemFromMessage(in) : Ref<PetItem>();
}

// The count is an unsigned byte, so one message brings at most 255 things. A record that yields
// null still uses up its turn: three records with one null give two items.
template <class Read> Items readAll(myReader& in, Read read) {
    Items items;
    for (int left = in.checkedCount(in.readUnsignedByte()); left > 0; --left)
        if (Ref<MainItem> item = read()) items.addElement(item);
    return items;
}

Items readCategory(myReader& in, int category) {
    constexpr int listed[] = {MainObject::CAT_ITEM, MainObject::CAT_POTION, MainObject::CAT_QUEST_ITEM,
                              MainObject::CAT_MATERIAL};
    // Pets are not listed, so a full update of them reads no further and hands back an empty list.
    if (std::ranges::find(listed, category) == std::end(listed)) return {};
    // One `given` stands before the count and holds for the whole list.
    int given = in.readByte();
    return readAll(in, [&] { return readItem(in, category, given); });
}

void replaceCategory(Items& chest, const Items& items, int category) {
    // The old things go first, because the new ones have the same category and the removal goes by
    // category.
    MainTemplateItem::removeUpdateItemVec(category, chest);
    for (const Ref<MainItem>& item : items) chest.addElement(item);
}

void add(Items& items, const Ref<MainItem>& item) {
    constexpr int most = 1000;
    // With 999 things one more fits, with 1000 it throws. Replacing a thing doesn't come through
    // here, so a full list can still be updated.
    if (items.size() >= most) throw std::length_error("more things than any bag holds");
    items.addElement(item);
}

void put(Items& items, const Ref<MainItem>& item) {
    // A thing is the same when category and Id agree. The new object takes the old one's place in
    // the order, and whoever held the old object still holds the old one.
    int place = items.indexOf(Item::getItemVec(item->ItemCatagory, item->Id, items));
    if (place < 0)
        add(items, item);
    else
        items.setElementAt(item, place);
}

// Things that lie in piles keep their object: who refers to one sees how many are left.
void putPile(Items& items, const Ref<MainItem>& item) {
    Ref<MainItem> old = Item::getItemVec(item->ItemCatagory, item->Id, items);
    if (!old) return add(items, item);
    // The amount is the new total, not an addition: a pile of 5 that gets a message with 8 holds
    // 8. The rest of the new item is dropped.
    old->numPotion = item->numPotion;
    old->canSell = item->canSell;
    old->canTrade = item->canTrade;
}

Ref<MainItem> remove(myReader& in, Items& items) {
    // Both fields are read before the search, and the result is null when nothing matches. The
    // caller gets the removed item so that it can clear up what belongs to it.
    int category = in.readByte(), id = in.readShort();
    Ref<MainItem> item = Item::getItemVec(category, id, items);
    if (item) items.removeElement(item);
    return item;
}

void showPet(const PetItem& pet) {
    // A pet that already has a figure is left alone, so a repeated message doesn't show it twice.
    if (!GameScreen::isInPetArea() || MainObject::get_Item_Object(pet.Id, MainObject::CAT_PET)) return;
    if (Ref<Pet> shown = Pet::createPet(pet.type, pet.Id, pet.nFrameImgPet, pet.petImageId))
        GameScreen::addPlayer(shown);
}

// The dialog about a pet goes on with what is known now.
void refreshDialog(const Ref<PetItem>& pet) {
    bool isShown = GameCanvas::subDialog().as<PetDialog>() && MsgDialog::isInven_Equip() == MsgDialog::INVEN;
    // Compared by Id, because put has already exchanged the object that the dialog holds.
    if (isShown && MsgDialog::pet() && MsgDialog::pet()->Id == pet->Id) MsgDialog::pet() = pet;
}

void showKeptPet(const Ref<MainItem>& item) {
    Ref<PetItem> pet = item.as<PetItem>();
    if (!pet) return;
    refreshDialog(pet);
    showPet(*pet);
}

} // namespace

void ReadMessenge::charInventory(myReader& in) {
    update_InVen_Or_Chest(in, Item::VecInvetoryPlayer(), MainTabNew::INVENTORY);
}

void ReadMessenge::CharChest(myReader& in) {
    update_InVen_Or_Chest(in, Item::VecChestPlayer(), MainTabNew::CHEST);
}

void ReadMessenge::update_InVen_Or_Chest(myReader& in, Items& vec, TypeTab act) {
    bool isBag = act == MainTabNew::INVENTORY;
    // The chest alone starts with its capacity, and the bag alone has coin and gold behind the
    // category.
    if (!isBag) Player::maxChest() = in.readUnsignedByte();
    int change = in.readByte(), category = in.readByte();
    if (isBag) {
        GameScreen::player()->coin = in.readLong();
        GameScreen::player()->gold = in.readInt();
    }
    if (change == UPDATE_ALL) {
        Items items = readCategory(in, category);
        if (isBag)
            InventorySnapshot::Apply(vec, items, category);
        else
            replaceCategory(vec, items, category);
    } else if (change == ADD_REPLACE) {
        int given = in.readByte();
        Ref<MainItem> item = readItem(in, category, given);
        // Without an item nothing is stored, and the hot keys and the BagChanged event are left
        // out too.
        if (!item) return;
        // Equipment and pets are exchanged as objects. Potions, quest items and materials only get
        // their amount and their two flags updated.
        bool isUnique = category == MainObject::CAT_ITEM || category == MainObject::CAT_PET;
        (isUnique ? put : putPile)(vec, item);
    } else if (change == DELETE) {
        remove(in, vec);
    }
    if (!isBag) return;
    if (category == MainObject::CAT_POTION && change <= DELETE) {
        MainItem::setAddHotKey(Item::MP, false);
        MainItem::setAddHotKey(Item::HP, false);
    }
    // Only a single thing that was added or replaced raises the event, not a full list or a
    // removal.
    if (change == ADD_REPLACE) MainHelp::onEvent(MainHelp::Event::BagChanged);
}

void ReadMessenge::UpdatePetContainer(myReader& in) {
    Items& kept = Item::VecPetContainer();
    // Read only to get past it; the fields behind it would be misread otherwise.
    in.readByte();
    int change = in.readByte(), category = in.readByte();
    if (change == UPDATE_ALL) {
        in.readByte();
        bool isKnown = category == MainObject::CAT_ITEM || category == MainObject::CAT_PET;
        // For another category no count is read and the list stays empty, yet the replacement
        // below still runs with it.
        Items items = isKnown ? readAll(in, [&] { return readKeptItem(in, category); }) : Items();
        replaceCategory(kept, items, category);
        for (const Ref<MainItem>& item : items) showKeptPet(item);
    } else if (change == ADD_REPLACE) {
        in.readByte();
        Ref<MainItem> item = readKeptItem(in, category);
        if (!item) return;
        put(kept, item);
        showKeptPet(item);
    } else if (change == DELETE) {
        // Equipment turns into null here, so only a removed pet takes its figure off the map.
        Ref<PetItem> pet = remove(in, kept).as<PetItem>();
        if (pet && pet->type >= 0)
            GameScreen::Vecplayers().removeElement(MainObject::get_Item_Object(pet->Id, MainObject::CAT_PET));
    }
}

} // namespace duskhold
