#include "automation/ModManager.h"

#include "app/GameCanvas.h"
#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "items/PetItem.h"
#include "net/GlobalLogicHandler.h"
#include "world/MainObject.h"
#include "world/Player.h"

namespace duskhold {

PerTab<ModSettings> ModManager::settings;
PerTab<bool> ModManager::manualLogoutRequested;

void ModManager::LoadSettings() {}
void ModManager::SaveSettings() {}
void ModManager::ApplyScreenTimeout() {}
void ModManager::CycleSpeed() {}
std::string ModManager::GetSpeedText() { return ""; }
void ModManager::CycleSwitchTarget() {}
std::string ModManager::GetSwitchTargetText() { return ""; }
std::string ModManager::Flag(bool isOn) { return isOn ? " [BẬT]" : " [TẮT]"; }

void ModManager::Update() {
    if (GameCanvas::currentScreen() == GameCanvas::game()) manualLogoutRequested() = false;
}

bool ModManager::isValidMonsterToAttack(const Ref<MainObject>&) { return false; }
Ref<MainObject> ModManager::FindNearestMonster(const MainObject&, int) { return nullptr; }
void ModManager::onMapOrAreaChanged() {}
bool ModManager::HandleAutoRevivePrompt(int, int, const std::string&) { return false; }

void ModManager::NotifyManualLogout() {
    manualLogoutRequested() = true;
    GlobalLogicHandler::isDisConect() = false;
    GlobalLogicHandler::timeReconnect() = 0;
    GameCanvas::timenextLogin() = 0;
    GameCanvas::countLogin() = 0;
}

void ModManager::NotifyGameplayConnected() {}
bool ModManager::CanAutoReconnect() { return false; }
void ModManager::DoAutoLogin() {}

bool ModManager::ShouldPickItem(const MainObject&) { return false; }
Ref<MainItem> ModManager::FindPotion(int) { return nullptr; }
bool ModManager::isMountItem(const Item&) { return false; }
Ref<MainItem> ModManager::FindMount() { return nullptr; }
bool ModManager::isSellableItem(const Item&) { return false; }
void ModManager::sellAllMatchingItemsNow() {}
bool ModManager::CanLightSacredFire(const Ref<Player>&, const mVector<Ref<MainObject>>&) { return false; }
bool ModManager::CanUpgradeSacredFire(const Ref<Player>&, const mVector<Ref<MainObject>>&) { return false; }

bool ModManager::isTrashEquipment(const Item&) { return false; }
void ModManager::toggleSpamFeedPet(const Ref<PetItem>&, const Ref<MainItem>&) {}
void ModManager::stopAutoFeedPet(const std::string&) {}
void ModManager::handlePetNotice(const std::string&) {}

void ModManager::OpenMenu(mVector<Ref<iCommand>>, const std::string&) {}
void ModManager::showMenu() {}
void ModManager::showMenuPick() {}
void ModManager::ShowPotionMenu(bool) {}
void ModManager::showMenuMount() {}
void ModManager::showMenuAutoSell() {}
void ModManager::showMenuFeedPet() {}
void ModManager::showMenuFeedSpeed() {}

} // namespace duskhold
