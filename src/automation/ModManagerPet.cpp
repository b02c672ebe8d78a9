// Feeding a pet.
#include "automation/ModManager.h"

#include "app/GameCanvasDialogs.h"
#include "app/MsgDialog.h"
#include "automation/Words.h"
#include "items/PetItem.h"
#include "net/GlobalService.h"
#include "platform/mSystem.h"
#include "world/MainObject.h"

namespace duskhold {

namespace {

PerTab<int64_t> lastFeedTime;

// The pet and the food that the player has chosen, by their ids: the server sends the pet anew after each meal.
// Without them the worn pet gets what the settings allow.
struct ChosenMeal {
    int pet = -1, place = MsgDialog::EQUIP;
    int category = -1, food = -1;

    bool isChosen() const { return pet >= 0; }
    bool operator==(const ChosenMeal&) const = default;
};
PerTab<ChosenMeal> chosen;

Ref<PetItem> wornPet() {
    const auto& worn = Item::VecEquipPlayer();
    if (Ref<PetItem> pet = worn.get("5").as<PetItem>()) return pet;
    for (const auto& [slot, item] : worn)
        if (Ref<PetItem> pet = item.as<PetItem>()) return pet;
    return nullptr;
}

Ref<PetItem> hungryPet() {
    const ChosenMeal& meal = chosen();
    if (!meal.isChosen()) return wornPet();
    if (meal.place == MsgDialog::EQUIP) return Item::VecEquipPlayer().get(std::to_string(meal.pet)).as<PetItem>();
    return Item::getItemVec(MainObject::CAT_PET, meal.pet, Item::VecPetContainer()).as<PetItem>();
}

Ref<MainItem> findFood() {
    if (chosen().isChosen()) return Item::getItemInventory(chosen().category, chosen().food);
    for (const auto& item : Item::VecInvetoryPlayer())
        if (ModManager::isTrashEquipment(*item) && ModManager::hasColor(ModManager::settings().feedColors, *item))
            return item;
    return nullptr;
}

bool isEdible(const MainItem& item) {
    return item.ItemCatagory != MainObject::CAT_ITEM || ModManager::isTrashEquipment(item);
}

} // namespace

bool ModManager::isTrashEquipment(const MainItem& item) {
    constexpr int wings = 7, lastWearable = 11;
    return item.isPlainEquipment() && item.type_Only_Item <= lastWearable && item.type_Only_Item != wings &&
           !isOnStall(item);
}

void ModManager::updateAutoFeedPet() {
    int64_t now = mSystem::currentTimeMillis();
    if (!settings().isAutoFeedPet || now - lastFeedTime() < settings().feedDelayMs) return;
    lastFeedTime() = now;
    Ref<PetItem> pet = hungryPet();
    if (!pet) return;
    if (pet->maxgrow >= 1 && pet->growpoint >= pet->maxgrow) return stopAutoFeedPet("Pet đã đủ điểm tăng trưởng.");
    Ref<MainItem> food = findFood();
    // What comes into the bag later may get the number of the piece that is eaten.
    bool isEaten = !food && chosen().category == MainObject::CAT_ITEM;
    if (isEaten || (food && !isEdible(*food))) return stopAutoFeedPet("Trang bị cho pet ăn đã thay đổi.");
    if (!food) return;
    GlobalService::Pet_Eat(pet->Id, food->Id, food->ItemCatagory, chosen().place);
}

void ModManager::toggleSpamFeedPet(const Ref<PetItem>& pet, const Ref<MainItem>& selectedItem) {
    if (!pet || !selectedItem) return;
    const ChosenMeal meal{pet->Id, MsgDialog::isInven_Equip(), selectedItem->ItemCatagory, selectedItem->Id};
    if (settings().isAutoFeedPet && chosen() == meal) return stopAutoFeedPet("Đã dừng cho pet ăn.");
    if (!isEdible(*selectedItem)) return GameCanvas::addInfoChar("Trang bị này không phù hợp để cho pet ăn.");
    chosen() = meal;
    settings().isAutoFeedPet = true;
}

void ModManager::startAutoFeedPet() {
    chosen() = {};
    settings().isAutoFeedPet = true;
}

void ModManager::stopAutoFeedPet(const std::string& reason) {
    chosen() = {};
    settings().isAutoFeedPet = false;
    if (!reason.empty()) GameCanvas::addInfoChar(reason);
}

void ModManager::handlePetNotice(const std::string& text) {
    if (settings().isAutoFeedPet && containsWord(text, {"không thể cho ăn", "có lỗi xảy ra"}))
        stopAutoFeedPet(text);
}

} // namespace duskhold
