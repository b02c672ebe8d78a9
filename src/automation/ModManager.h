#pragma once

#include "automation/ModSettings.h"
#include "platform/Object.h"
#include "platform/PerTab.h"
#include "platform/mVector.h"

#include <cstdint>
#include <string>

namespace duskhold {

class Item;
class MainItem;
class MainObject;
class PetItem;
class Player;
class iCommand;

// Automatic play: it fights, drinks, loots, sells, feeds the pet, comes back to life and comes back after a lost
// line, by the rules that the player has set. One step in each tick. Times are milliseconds since 1970.
//
// The source files: ModManager (settings and the order of a step), ModManagerCombat, ModManagerItems,
// ModManagerPet, ModManagerLogin and ModManagerMenus.
class ModManager {
public:
    // --- settings ---
    static PerTab<ModSettings> settings;
    static bool& isAutoAttack() { return settings().isAutoAttack; }
    static bool& isAutoPick() { return settings().isAutoPick; }
    static bool& isAutoLogin() { return settings().isAutoLogin; }
    static float& gameSpeed() { return settings().gameSpeed; }

    // Takes over what the player set in an earlier session, once for each tab.
    static void LoadSettings();
    // After every change.
    static void SaveSettings();
    // Lets the screen go dark, or keeps it lit, as the active tab wants it.
    static void ApplyScreenTimeout();

    // 1,2 -> 2 -> 2,5 -> 1 -> 1,5 -> 2
    static void CycleSpeed();
    static std::string GetSpeedText();
    static void CycleSwitchTarget();
    static std::string GetSwitchTargetText();
    // " [BẬT]" or " [TẮT]"
    static std::string Flag(bool isOn);

    // One tick, after that of the screen.
    static void Update();

    // --- fighting ---
    static bool isValidMonsterToAttack(const Ref<MainObject>& obj);
    // The first of the nearest monsters closer than maxDist map pixels; empty without one.
    static Ref<MainObject> FindNearestMonster(const MainObject& from, int maxDist);
    // Another map or area begins to load: forgets the target.
    static void onMapOrAreaChanged();
    // Whether a question of the server was the price of a revival, and has been answered.
    static bool HandleAutoRevivePrompt(int id, int type, const std::string& text);

    // --- coming back after a lost line ---
    // The player logged out by hand: nothing logs in again until he has played once more.
    static PerTab<bool> manualLogoutRequested;
    static void NotifyManualLogout();
    static void NotifyGameplayConnected();
    static bool CanAutoReconnect();
    // Shows the login screen, or logs in from there with the stored account.
    static void DoAutoLogin();

    // --- things ---
    // What lies on a map, by the bits of ModSettings::pickMask.
    enum PickKind { WHITE, BLUE, YELLOW, VIOLET, HP_POTION, MP_POTION, OTHER_POTION, MATERIAL, pickKinds };
    static bool ShouldPickItem(const MainObject& item);
    // Kind 0 restores health, 1 mana.
    static Ref<MainItem> FindPotion(int potionType);
    static bool isMountItem(const Item& item);
    static Ref<MainItem> FindMount();
    static bool isSellableItem(const Item& item);
    static void sellAllMatchingItemsNow();
    static bool CanLightSacredFire(const Ref<Player>& player, const mVector<Ref<MainObject>>& objects);
    static bool CanUpgradeSacredFire(const Ref<Player>& player, const mVector<Ref<MainObject>>& objects);
    // An item's colour without that of its frame: 0 white, 1 blue, 2 yellow, 3 violet.
    static int getColorBase(int color) { return color >= 20 && color <= 49 ? color % 10 : color; }

    // --- the pet ---
    // Equipment that a pet may eat.
    static bool isTrashEquipment(const Item& item);
    // Feeds this pet this item again and again, or stops when it does so already.
    static void toggleSpamFeedPet(const Ref<PetItem>& pet, const Ref<MainItem>& selectedItem);
    // The reason is shown to the player, if there is one.
    static void stopAutoFeedPet(const std::string& reason);
    // Sees each notice before the player does: a refusal of the server ends the feeding.
    static void handlePetNotice(const std::string& text);

    // --- setting menus ---
    static void OpenMenu(mVector<Ref<iCommand>> items, const std::string& title);
    static void showMenu();
    static void showMenuPick();
    static void showMenuHp() { ShowPotionMenu(true); }
    static void showMenuMp() { ShowPotionMenu(false); }
    static void ShowPotionMenu(bool hp);
    static void showMenuMount();
    static void showMenuAutoSell();
    static void showMenuFeedPet();
    static void showMenuFeedSpeed();
};

} // namespace duskhold
