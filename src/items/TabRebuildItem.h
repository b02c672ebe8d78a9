#pragma once

#include "items/MainTabNew.h"
#include "skills/MainEffect.h"

#include <array>
#include <cstdint>
#include <functional>
#include <optional>
#include <span>
#include <string>
#include <utility>
#include <vector>

namespace duskhold {

struct Texts;

// What an upgrade from a level on costs.
struct DataRebuildItem {
    int lv = 0;
    int priceCoin = 0, priceGold = 0;
    std::array<int, 4> mValue{}; // pieces of the first four of idMaterial
};

// The workshop, in all its kinds. It stands beside the bag, whose page lays things in and takes them out.
//
// The source files: TabRebuildItem (the page and its slots), TabRebuildItemWork (what its buttons do),
// TabRebuildItemResult (what came of it, and how that is played), TabRebuildItemPaint, and TabRebuildItemAuto (the
// upgrades that go on by themselves).
class TabRebuildItem final : public MainTabNew {
public:
    using enum TypeRebuild;

    // Begins with empty slots.
    TabRebuildItem(const std::string& name, TypeRebuild typeRebuild);
    const TypeRebuild typeRebuild;

    void init() override;
    void layOut() override;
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
    // Lays a copy of a thing in, or with nothing empties the slot. While a result is awaited on the page it comes
    // with that.
    static void layIn(Slot& slot, const Ref<MainItem>& item);
    static bool isLaidIn(const MainItem& item);
    // Whether a slot holds the same as when the player was asked about it; nothing for an empty one.
    static bool holds(Slot& slot, const Ref<MainItem>& item);
    // The server has accepted what brings luck.
    static PerTab<bool> isLucky;
    // The chance of success, in the server's words. That of the next attempt shows with the result of this one.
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
        bool operator==(const Need&) const = default;
    };
    // Shows what a medal takes around the middle.
    static void setNeeds(std::vector<Need> needs);

    // --- what it costs; empty until the server has sent it ---
    // The four materials of an upgrade, and the one for luck.
    static PerTab<std::vector<int>> idMaterial;
    static PerTab<std::vector<DataRebuildItem>> dataRebuild;
    static constexpr int highestTier = 15;
    // Null for an item that can't be upgraded.
    static const DataRebuildItem* priceOf(const MainItem& item);

    struct Wing {
        int isChetao = 0; // its number in requests
        std::string nameWing;
        int priceWing = 0;
        int lvReWing = 0;    // level of the character that it takes
        int timeUseWing = 0; // minutes
        std::vector<Need> dataWing;
        bool operator==(const Wing&) const = default;
    };
    static PerTab<std::optional<Wing>> wing;

    // What the master of the workshop says, with answers to it.
    static void say(const std::string& text, Commands answers = {});

    // --- what came of it ---
    static constexpr int SUCCESS = 3; // others are failures
    // Plays the result where the page is open, and then tells the text. Elsewhere it counts at once.
    static void showResult(int outcome, const std::string& text);
    // The same for a wing, with the id that it has in the bag.
    static void showWing(int id, const std::string& text);
    // A result is being played: neither the page nor the strip takes input, but for the button that stops
    // upgrades.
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
    // In every tick, whatever is open: ends it, and a result that is played, when the player has left the page.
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
    // One tick of them all.
    static void updateEffects();

private:
    // --- the page ---
    struct Point {
        int x, y;
    };
    struct Kind {
        std::span<const Point> places;      // of its slots, from the middle of the page
        std::string Texts::*caption;        // of the button that does its work
        bool needsMiddle = false;           // it has that button only while something lies in the middle
        bool changesPiece = false;          // what lies there is a piece out of the bag, which it changes
        std::string Texts::*hint = nullptr; // for a player who has laid nothing in
    };
    const Kind& kind() const;
    // Where a slot stands on the screen. The last one is the middle, of two the one that receives.
    Point placeOf(int slot) const;
    int middle() const;
    bool isShown() const;
    // What a slot holds; empty for nothing.
    Ref<MainItem> contentOf(int slot) const;
    Ref<MainItem> materialOfUpgrade(int slot) const;
    // Whether something is there to work on, and to tell about.
    bool canWork() const;
    bool hasInfo() const;
    void placeButtons();
    void describe();
    void describeUpgrade(const MainItem& item);
    void describeJoining(const MainItem& item);
    void describeTransfer();
    void describeWing(const Wing& recipe);
    void describeNeeds();
    void addLine(std::string text, int color = COLOR_WHITE, bool isHeading = false);
    // A material with what is needed and what the bag holds; red where that is too little.
    void addNeed(const Need& need);

    // --- what its buttons do ---
    void work();
    void askToUpgrade();
    void askForWing();
    void setGems();
    void drill();
    void joinGems();
    void craft();
    void showInfo();
    void askForAuto();
    Ref<iCommand> command(const std::string& caption, std::function<void(TabRebuildItem&)> work);

    // --- results ---
    struct Result {
        enum Stage { NONE, AWAITED, SHOWN } stage = NONE;
        int outcome = 0;
        std::string text;
        int wing = -1;                                            // its id in the bag
        int ticks = 0;                                            // of this stage
        int64_t shines = 0;                                       // since when, milliseconds since 1970
        std::vector<std::pair<Slot*, Ref<MainItem>>> laidIn = {}; // in the meantime
    };
    static PerTab<Result> result;
    static void begin(Result next);
    void gather();
    void updateResult();
    void reveal();
    static void takeOver();
    static void finish();
    // Brings a slot up to date with the bag.
    static void refresh(Slot& slot);
    static void layLuckInAgain();

    // --- upgrades that go on by themselves ---
    void UpdateAutoRebuild();
    static void doAutoRebuildStep();
    static std::string GetAutoRebuildStopReason();
    static void SendAutoRequest(int type, const Ref<MainItem>& item);

    // --- painting ---
    void paintCircle(mGraphics& g) const;
    void paintSlot(mGraphics& g, int slot) const;
    void paintWarning(mGraphics& g, int slot) const;

    // The page that was open last.
    static PerTab<Weak<TabRebuildItem>> currentInstance;
    static PerTab<std::string> tilemayman, tilemaymanafter;
    static PerTab<std::vector<Need>> needs;
    // The transfer or the wing in the slots is done.
    static PerTab<bool> isDone;

    Ref<iCommand> cmdHoiDap, cmdView, cmdAutoDap;
    // The text is open where it floats.
    bool isShow = false;
};

} // namespace duskhold
