#pragma once

#include "automation/ModSettings.h"
#include "platform/Object.h"
#include "platform/PerTab.h"
#include "platform/mVector.h"

#include <string>

namespace duskhold {

class Item;
class MainItem;
class MainObject;
class PetItem;
class Player;
class iCommand;

// Automatic play: it fights, drinks, loots, sells, feeds the pet and comes back to life, by the rules that the
// player has set. One step in each tick.
//
// The source files: ModManager (settings and the order of a step), ModManagerCombat, ModManagerItems,
// ModManagerPet and ModManagerMenus.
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

    // This one plays now. What was begun for another character ends here, and nowhere else; the settings belong to
    // the tab, and stay.
    static void onCharacterChosen(const MainObject& character);
    // One tick, after that of the screen.
    static void Update();
    // Nobody has touched the game for a minute, and nothing new has opened: what stands open waits for nobody.
    static bool isPlayerAway();

    // --- fighting ---
    // The player has switched on the automatic attack of the settings, or that of the game's own menu.
    static bool isAttackOn();
    // Off ends both.
    static void setAutoAttack(bool isOn);
    static bool isAlive(const MainObject& obj);
    // Rides the horse on which nobody fights. The player is told so, now and then.
    static bool isHeldByHorse(const Player& player);
    // Another map or area begins to load.
    static void onMapOrAreaChanged();
    // Whether a question of the server is the price of a revival.
    static bool isPriceOfLife(const std::string& text);
    // Whether it was, and has been answered.
    static bool HandleAutoRevivePrompt(int id, int type, const std::string& text);

    // --- things ---
    // What lies on a map, by the bits of ModSettings::pickMask.
    enum PickKind { WHITE, BLUE, YELLOW, VIOLET, HP_POTION, MP_POTION, OTHER_POTION, MATERIAL, pickKinds };
    static bool ShouldPickItem(const MainObject& item);
    // Kind 0 restores health, 1 mana.
    static Ref<MainItem> FindPotion(int potionType);
    static bool isMountItem(const Item& item);
    // One for the fight if there is any.
    static Ref<MainItem> FindMount();
    // Waits for a buyer on the own stall, or is what the player trades or works on just now.
    static bool isInUse(const MainItem& item);
    static bool isSellableItem(const MainItem& item);
    static void sellAllMatchingItemsNow();
    // Whether another sacred fire may burn here, and whether the nearest one takes oil.
    static bool CanLightSacredFire(const MainObject& player, const mVector<Ref<MainObject>>& objects);
    static bool CanUpgradeSacredFire(const MainObject& player, const mVector<Ref<MainObject>>& objects);
    // An item's colour without that of its frame: 0 white, 1 blue, 2 yellow, 3 violet.
    static int getColorBase(int color) { return color >= 20 && color <= 49 ? color % 10 : color; }
    // Whether a set of the four colours holds that of the item.
    static bool hasColor(int colors, const Item& item);

    // --- the pet ---
    // Equipment that a pet may eat.
    static bool isTrashEquipment(const MainItem& item);
    // Feeds this pet this item again and again, or stops when it does so already.
    static void toggleSpamFeedPet(const Ref<PetItem>& pet, const Ref<MainItem>& selectedItem);
    // Feeds the worn pet what the settings allow.
    static void startAutoFeedPet();
    // The reason is shown to the player, if there is one.
    static void stopAutoFeedPet(const std::string& reason);
    // Sees each notice before the player does: a refusal of the server ends the feeding.
    static void handlePetNotice(const std::string& text);

    // --- setting menus: each choice is saved and shows its menu again ---
    // Opens a menu of the settings in place of the panel.
    static void OpenMenu(const mVector<Ref<iCommand>>& items, const std::string& title);
    static void showMenuPick();
    static void showMenuHp();
    static void showMenuMp();
    static void showMenuMount();
    static void showMenuAutoSell();
    static void showMenuFeedPet();
    static void showMenuFeedSpeed();

private:
    static bool playOnMap(Player& player);
    static void drinkPotions(const Player& player);
    static void updateAutoRevive(Player& player);
    static void updateAutoAttack(Player& player);
    static void SelectNextMonster(Player& player);
    static void UseAutoPotion(const Player& player, int kind);
    static void updateAutoMount(const Player& player);
    static void UpdateSacredFire(const Player& player);
    static void DoAutoPick(const Player& player);
    static void updateAutoSell();
    static void updateAutoFeedPet();
};

} // namespace duskhold
