// Feeding a pet.
#include "automation/ModManager.h"

#include "app/GameCanvas.h"
#include "app/MsgDialog.h"
#include "automation/Words.h"
#include "items/PetItem.h"
#include "net/GlobalService.h"
#include "platform/mSystem.h"
#include "world/MainObject.h"

namespace duskhold {

namespace {

PerTab<int64_t> lastFeedTime;

// The pet and the food that the player has chosen. Without them the worn pet gets what the settings allow.
struct ChosenMeal {
    Ref<PetItem> pet;
    int category = -1, food = -1;

    bool isOf(const Item& item) const { return item.ItemCatagory == category && item.Id == food; }
};
PerTab<ChosenMeal> chosen;

Ref<PetItem> wornPet() {
    const auto& worn = Item::VecEquipPlayer();
    if (Ref<PetItem> pet = worn.get("5").as<PetItem>()) return pet;
    for (const auto& [slot, item] : worn)
        if (Ref<PetItem> pet = item.as<PetItem>()) return pet;
    return nullptr;
}

Ref<MainItem> findFood() {
    if (chosen().pet) return Item::getItemInventory(chosen().category, chosen().food);
    for (const auto& item : Item::VecInvetoryPlayer())
        if (ModManager::isTrashEquipment(*item) && ModManager::hasColor(ModManager::settings().feedColors, *item))
            return item;
    return nullptr;
}

bool isEdible(const Item& item) {
    return item.ItemCatagory != MainObject::CAT_ITEM || ModManager::isTrashEquipment(item);
}

} // namespace

bool ModManager::isTrashEquipment(const Item& item) {
    constexpr int wings = 7, lastWearable = 11;
    return item.ItemCatagory == MainObject::CAT_ITEM && item.type_Only_Item <= lastWearable &&
           item.type_Only_Item != wings && item.tier < 1 && !item.isLock;
}

void ModManager::updateAutoFeedPet() {
    int64_t now = mSystem::currentTimeMillis();
    if (!settings().isAutoFeedPet || now - lastFeedTime() < settings().feedDelayMs) return;
    lastFeedTime() = now;
    Ref<PetItem> pet = chosen().pet ? chosen().pet : wornPet();
    if (!pet) return;
    if (pet->maxgrow >= 1 && pet->growpoint >= pet->maxgrow) return stopAutoFeedPet("Pet đã đủ điểm tăng trưởng.");
    Ref<MainItem> food = findFood();
    if (!food) return;
    if (!isEdible(*food)) return stopAutoFeedPet("Trang bị cho pet ăn đã thay đổi.");
    int place = chosen().pet ? MsgDialog::isInven_Equip() : MsgDialog::EQUIP;
    GlobalService::Pet_Eat(pet->Id, food->Id, food->ItemCatagory, place);
}

void ModManager::toggleSpamFeedPet(const Ref<PetItem>& pet, const Ref<MainItem>& selectedItem) {
    bool isSame = pet && selectedItem && chosen().pet == pet && chosen().isOf(*selectedItem);
    if (settings().isAutoFeedPet && isSame) return stopAutoFeedPet("Đã dừng cho pet ăn.");
    if (!pet || !selectedItem) return;
    if (!isEdible(*selectedItem)) return GameCanvas::addInfoChar("Trang bị này không phù hợp để cho pet ăn.");
    chosen() = {pet, selectedItem->ItemCatagory, selectedItem->Id};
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
