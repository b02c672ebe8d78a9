// Feeding a pet.
#include "automation/ModManager.h"

#include "app/GameCanvasDialogs.h"
#include "app/MsgDialog.h"
#include "automation/Words.h"
#include "items/Orders.h"
#include "items/PetItem.h"
#include "net/GlobalService.h"
#include "platform/mSystem.h"
#include "texts/AutoTexts.h"
#include "world/MainObject.h"

namespace duskhold {

namespace {

PerTab<int64_t> lastFeedTime;

// The food that the player has chosen, and the pet by its id: the server sends it anew after each meal. Without
// them the worn pet gets what the settings allow.
struct ChosenMeal {
    int pet = -1, place = MsgDialog::EQUIP;
    Ref<MainItem> food = nullptr;

    bool isSame(const ChosenMeal& other) const {
        // Without a chosen food this is false, so a first request never counts as a repeat.
        return food && food->isStill(other.food) && pet == other.pet && place == other.place;
    }
};
PerTab<ChosenMeal> chosen;
// What was given last.
PerTab<Ref<MainItem>> lastFood;

// Looks in slot "5" first and then takes the first pet found among the worn items. Null when none
// is worn.
Ref<PetItem> wornPet() {
    const auto& worn = Item::VecEquipPlayer();
    if (Ref<PetItem> pet = worn.get("5").as<PetItem>()) return pet;
    for (const auto& [slot, item] : worn)
        if (Ref<PetItem> pet = item.as<PetItem>()) return pet;
    return nullptr;
}

// The pet is looked up anew at each meal, because only its id is kept. A chosen pet that has left
// its place gives null; the worn one doesn't stand in for it.
Ref<PetItem> hungryPet() {
    const ChosenMeal& meal = chosen();
    if (!meal.food) return wornPet();
    if (meal.place == MsgDialog::EQUIP) return Item::VecEquipPlayer().get(std::to_string(meal.pet)).as<PetItem>();
    return Item::getItemVec(MainObject::CAT_PET, meal.pet, Item::VecPetContainer()).as<PetItem>();
}

// A chosen food that is gone or refused gives null and is not replaced by something else. Only
// without a choice is the bag searched by the colours of the settings.
Ref<MainItem> findFood() {
    if (const Ref<MainItem>& wanted = chosen().food) {
        Ref<MainItem> now = Item::getItemInventory(wanted->ItemCatagory, wanted->Id);
        return wanted->isStill(now) && !now->isRefused() ? now : nullptr;
    }
    for (const auto& item : Item::VecInvetoryPlayer())
        if (!item->isRefused() && ModManager::isTrashEquipment(*item) &&
            ModManager::hasColor(ModManager::settings().feedColors, *item))
            return item;
    return nullptr;
}

bool isEdible(const MainItem& item) {
    return item.ItemCatagory != MainObject::CAT_ITEM || ModManager::isTrashEquipment(item);
}

} // namespace

// Types 0 to 11 without 7 qualify, so type 6 does and type 12 doesn't. Both the search for food
// and isEdible() rely on this, which keeps equipment in use from being fed.
bool ModManager::isTrashEquipment(const MainItem& item) {
    constexpr int wings = 7, lastWearable = 11;
    return item.isPlainEquipment() && item.type_Only_Item <= lastWearable && item.type_Only_Item != wings &&
           !isInUse(item);
}

void ModManager::updateAutoFeedPet() {
    int64_t now = mSystem::currentTimeMillis();
    if (!settings().isAutoFeedPet || now - lastFeedTime() < settings().feedDelayMs) return;
    // The time is noted before the checks below, so a missing pet or an unsettled bag is tried
    // again only after a full feedDelayMs.
    lastFeedTime() = now;
    Ref<PetItem> pet = hungryPet();
    if (!pet) return;
    // With maxgrow 0 the pet never counts as grown.
    if (pet->maxgrow >= 1 && pet->growpoint >= pet->maxgrow) return stopAutoFeedPet(ModTexts::petIsGrown);
    if (Orders::isBagUnsettled()) return;
    Ref<MainItem> food = findFood();
    // A unique food that can't be found any more ends the feeding. Other chosen food that is
    // missing merely makes this round pass without a meal.
    bool isEaten = !food && chosen().food && chosen().food->isUnique();
    if (isEaten || (food && !isEdible(*food))) return stopAutoFeedPet(ModTexts::foodHasChanged);
    // Noted only when Pet_Eat reports success, as handlePetNotice() ties the server's answer to
    // this item.
    if (food && GlobalService::Pet_Eat(pet->Id, food, chosen().place)) lastFood() = food;
}

// The same meal again while feeding is on stops it; another meal replaces the old one without a
// stop between.
void ModManager::toggleSpamFeedPet(const Ref<PetItem>& pet, const Ref<MainItem>& selectedItem) {
    if (!pet || !selectedItem) return;
    const ChosenMeal meal{pet->Id, MsgDialog::isInven_Equip(), selectedItem};
    if (settings().isAutoFeedPet && chosen().isSame(meal)) return stopAutoFeedPet(ModTexts::feedingStopped);
    if (!isEdible(*selectedItem)) return GameCanvas::addInfoChar(ModTexts::notEdible);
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
    // The player may have tried something else by hand.
    const bool isAwaited = lastFood() && Orders::isOpen({Named::BAG, lastFood()});
    // All three must hold: feeding is on, the last meal is still an open order, and the text is
    // one of the two refusals. Otherwise a notice about something else would end the feeding.
    if (settings().isAutoFeedPet && isAwaited && containsWord(text, {"không thể cho ăn", "có lỗi xảy ra"}))
        stopAutoFeedPet(text);
}

} // namespace duskhold
