#pragma once

#include "items/MainTabNew.h"
#include "skills/MainEffect.h"

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

namespace duskhold {

// What an upgrade from a level on costs.
struct DataRebuildItem {
    int lv = 0;
    int priceCoin = 0, priceGold = 0;
    std::array<int, 4> mValue{}; // pieces of the first four of idMaterial
};

// The workshop, in all its kinds. It stands beside the bag, whose page lays things in and takes them out.
//
// The source files: TabRebuildItem (the page, its slots and the animation of a result) and TabRebuildItemAuto (the
// upgrades that go on by themselves).
class TabRebuildItem final : public MainTabNew {
public:
    enum TypeRebuild {
        TYPE_REBUILD,      // upgrades a piece of equipment by a level
        TYPE_REPLACE_PLUS, // moves the level of one to another
        TYPE_REBUILD_WING,
        TYPE_KHAM_NGOC, // sets gems into sockets
        TYPE_GHEP_NGOC, // joins gems to a better one
        TYPE_DUC_LO,    // drills a socket
        TYPE_ANY,       // makes something of materials
        // --- kinds that share their slots with another one ---
        TYPE_HOP_NGUYEN_LIEU, // joins materials to a better one
        TYPE_CREATE_MEDAL,
        TYPE_UPGRADE_MEDAL
    };

    // Begins with empty slots.
    TabRebuildItem(const std::string& name, int typeRebuild);
    const int typeRebuild;

    void init() override;
    void backTab() override;
    void commandPointer(int index, int subIndex) override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

    // --- what lies in the slots ---
    // It is the client's, not the page's: the server lays in and takes out whatever page is open, and the bag
    // marks what lies there. Slots hold copies; MainItem::isSame finds the thing itself. Change them with layIn.
    using Slot = PerTab<Ref<MainItem>>;
    // The middle; what gives its level and what receives it; the wing; and what brings luck.
    static Slot itemRe, itemPlus, itemFree, itemWing, itemDaMayMan;
    // Lays a copy of a thing in, or with nothing empties the slot. While a result is shown it waits for its end.
    static void layIn(Slot& slot, const Ref<MainItem>& item);
    // The server has accepted what brings luck.
    static PerTab<bool> isLucky;
    // The chance of success, in the server's words.
    static void setTilemayman(const std::string& text);

    // Gems and materials around the middle, six at most; more are left out.
    static PerTab<Item::Items> vecGem;
    static void addGem(const Ref<MainItem>& item);
    // Takes out all of this kind.
    static void removeKhamNgoc(const MainItem& item);
    static bool isKham(const MainItem& item);

    // So many pieces of a material. How many the bag holds says Item::countInventory.
    struct Need {
        int id = -1;
        int amount = 0;
    };
    // What a medal takes, in the order of vecGem. Rows without a material are left out.
    static void setNeeds(std::vector<Need> needs);

    // --- what it costs; empty until the server has sent it ---
    // The four materials of an upgrade, and the one for luck.
    static PerTab<std::vector<int>> idMaterial;
    static PerTab<std::vector<DataRebuildItem>> dataRebuild;
    // Null for an item that can't be upgraded.
    static const DataRebuildItem* priceOf(const MainItem& item);

    struct Wing {
        int isChetao = 0; // its number in requests
        std::string nameWing;
        int priceWing = 0;
        int lvReWing = 0;    // level of the character that it takes
        int timeUseWing = 0; // minutes
        std::vector<Need> dataWing;
    };
    static PerTab<std::optional<Wing>> wing;

    // --- what came of it ---
    static constexpr int SUCCESS = 3; // others are failures
    // Plays the result where the page is open, and then tells the text. Elsewhere it counts at once.
    static void showResult(int outcome, const std::string& text);
    // The same for a wing, with the id that it has in the bag.
    static void showWing(int id, const std::string& text);
    // A result is being played: neither the page nor the strip takes input.
    static bool isBeginEff();
    // Forgets what lay in the slots of a finished transfer or wing. For when another page is chosen.
    static void resetItemReplace();

    // --- upgrades that go on by themselves, up to a level ---
    static PerTab<bool> isAutoRebuilding;
    // The level; the id of the charm (0 for none), and from which level on it is used; coins (0) or gems (1).
    static PerTab<int> autoTargetTier, autoCharmType, autoCharmFromTier, autoCurrency;
    static std::string getCharmName(int type);
    // Starts with the item in the middle of the page that was open last, or says why not.
    static void startAutoRebuild();
    // Tells the reason, if there is one.
    static void stopAutoRebuild(const std::string& reason);
    // In every tick, whatever is open: ends it when the player has left the page.
    static void UpdateAutoContext();
    // After the answer to an upgrade, a lay-in or a take-out was applied, by the step that it names. A text comes
    // first.
    static void OnAutoRebuildBusyMessage(const std::string& message);
    static void OnAutoRebuildResponse(int step);

    // --- effects over the slots; dialogs borrow them ---
    using Effects = mVector<Ref<MainEffect>>;
    static PerTab<Effects> vecEffRe;
    // Kinds of effect: on a slot, when its item appears, and from one slot to another.
    static constexpr int EFF_ITEM = 33, EFF_SLOT = 34, EFF_FLY = 41;
    static void addEffectEnd_ReBuild_ss(int type, int x, int y);
    static void addEffectEndRebuild(int type, int x, int y, int xTo, int yTo, int num);
};

} // namespace duskhold
