// What it drinks, rides, lights, picks up and sells.
#include "automation/ModManager.h"

#include "app/GameCanvasScreens.h"
#include "app/MainDialog.h"
#include "app/Menu2.h"
#include "automation/ModMenuUI.h"
#include "automation/Words.h"
#include "game/GameScreen.h"
#include "items/Buy_Sell_Screen.h"
#include "items/MainItem.h"
#include "items/Orders.h"
#include "items/TabRebuildItem.h"
#include "net/GlobalService.h"
#include "platform/Text.h"
#include "platform/mSystem.h"
#include "world/MainMonster.h"
#include "world/Player.h"

#include <algorithm>
#include <array>
#include <optional>
#include <vector>

namespace duskhold {

namespace {

// Potion ids that UpdateSacredFire looks up in the bag: the first lights a fire, the second
// upgrades one.
constexpr int sacredFire = 67, sacredOil = 68;
constexpr int sale = 1; // GlobalService::delete_Item

// Milliseconds since 1970. Potions by their kind: health, mana.
PerTab<std::array<int64_t, 2>> lastPotionUse;
PerTab<int64_t> lastMountTime, lastSacredFireRequest, lastPickTime, lastSellTime;

int64_t now() { return mSystem::currentTimeMillis(); }

// Both names are lowered first, so a difference in case alone doesn't make a fire somebody else's.
bool isSameName(std::string_view one, std::string_view other) {
    return Text::toLower(one) == Text::toLower(other);
}

// The first thing of a category in the bag that passes the test.
template <class Test> Ref<MainItem> findInBag(int category, Test test) {
    // Bag order decides between several matches. Null means that nothing passed, and callers check
    // for it before they ask the server.
    for (const auto& item : Item::VecInvetoryPlayer())
        if (item->ItemCatagory == category && test(*item)) return item;
    return nullptr;
}

// What was asked for as a mount last, and what has proved to be a horse that shuns the fight: item ids.
PerTab<int> lastMount = ModSettings::anyMount, peacefulMount = ModSettings::anyMount;

} // namespace

// --- potions ---

Ref<MainItem> ModManager::FindPotion(int potionType) {
    return findInBag(MainObject::CAT_POTION, [=](const Item& item) {
        // The type or a word in the name is enough, so a potion whose type says nothing of its use
        // is still found. An empty stack is passed over either way.
        bool isNamedSo = potionType == Item::HP ? containsWord(item.itemName, {"hp", "hồi máu", "bình máu"})
                                                : containsWord(item.itemName, {"mp", "mana"});
        return item.numPotion > 0 && (item.typePotion == potionType || isNamedSo);
    });
}

// kind is also the index into lastPotionUse, so health and mana each keep their own pause and one
// doesn't hold up the other.
void ModManager::UseAutoPotion(const Player& player, int kind) {
    constexpr int pause = 2000; // milliseconds
    bool isHp = kind == Item::HP;
    bool isOn = isHp ? settings().isAutoHp : settings().isAutoMp;
    int threshold = isHp ? settings().hpPercent : settings().mpPercent;
    int64_t points = isHp ? player.hp : player.mp, most = isHp ? player.maxHp : player.maxMp;
    // Multiplying instead of dividing keeps the comparison exact. With 2000 points at most and a
    // threshold of 40, 799 points give 79900 < 80000 and he drinks; 800 give 80000 and he doesn't.
    // A maximum below 1 ends it before the comparison.
    if (!isOn || most < 1 || now() - lastPotionUse()[kind] < pause || points * 100 >= threshold * most) return;
    Ref<MainItem> potion = FindPotion(kind);
    if (!potion) return;
    // Set only once a potion is found, so an empty bag starts no pause. UpdateSacredFire reads
    // this time too.
    lastPotionUse()[kind] = now();
    GlobalService::Use_Potion(potion->Id);
}

// --- mounts ---

bool ModManager::isMountItem(const Item& item) {
    // Ids, type and name are alternatives: a mount that this list lacks still counts if its type
    // or a word in its name gives it away.
    constexpr int known[] = {62,  63,  64,  65,  66,  124, 125, 146, 159, 160, 161, 163, 222, 223, 246,
                             248, 250, 251, 268, 269, 270, 296, 271, 272, 275, 276, 279, 280, 316, 281,
                             282, 317, 294, 315, 299, 300, 313, 301, 302, 314, 323, 324, 325};
    return item.ItemCatagory == MainObject::CAT_POTION &&
           (std::ranges::count(known, item.Id) || item.typePotion == Item::MOUNT ||
            containsWord(item.itemName,
                         {"ngựa", "ngua", "thú cưỡi", "bạch mã", "thần mã", "xích thố", "phượng hoàng", "cá chép",
                          "tuần lộc", "chổi bay", "thảm bay", "xe trượt", "sư tử", "mount"}));
}

// Searches the bag twice: first for a mount that goes to fights, then for one that shuns them. The
// second is given only while no hunt is on, since isHeldByHorse would stop the attack. So a hunter
// whose chosen mount shuns fights gets null and stays on foot.
Ref<MainItem> ModManager::FindMount() {
    const int wanted = settings().selectedMountId;
    auto find = [=](bool isPeaceful) {
        return findInBag(MainObject::CAT_POTION, [=](const Item& item) {
            const bool shunsFights = item.Id == peacefulMount() || containsWord(item.itemName, {"ngựa nâu"});
            return (wanted == ModSettings::anyMount || item.Id == wanted) && shunsFights == isPeaceful &&
                   isMountItem(item);
        });
    };
    const Ref<MainItem> mount = find(false);
    const AutoFire& attack = Player::autoFire();
    const bool isHunting = isAutoAttack() || attack.isRunning() || attack.ground();
    return mount || isHunting ? mount : find(true);
}

void ModManager::updateAutoMount(const Player& player) {
    constexpr int pause = 3000; // milliseconds
    // Open windows hold this up only while the player is there; once he is away they don't keep
    // him on foot.
    bool isBusy = !isPlayerAway() && (GameCanvas::currentDialog() || GameCanvas::subDialog() ||
                                      GameCanvas::menu2()->isShowMenu || ModMenuUI::isShow());
    bool isMounted = player.typeMount >= 0 || player.idHorse >= 0;
    bool hasJustAsked = now() - lastMountTime() <= pause;
    // A horse that shuns fights and turns up within the pause is put down to the item last asked
    // for, and FindMount then knows it by id. This has to come before the return below, which is
    // taken in just this case.
    if (hasJustAsked && player.typeMount == MainObject::NGUA_NAU) peacefulMount() = lastMount();
    if (!settings().isAutoMount || isBusy || isMounted || hasJustAsked) return;
    // Set before the search, so a bag without a mount is searched again only after the pause.
    lastMountTime() = now();
    if (Ref<MainItem> mount = FindMount()) {
        lastMount() = mount->Id;
        GlobalService::Use_Potion(mount->Id);
    }
}

// --- sacred fires ---

namespace {

// The sacred fires of the map; nothing while the server has yet to tell of one.
std::optional<std::vector<Ref<MainMonster>>> knownFires(const mVector<Ref<MainObject>>& objects) {
    // An empty list and no list differ: the first says that the map has no fire, the second that
    // it can't be told yet. Both callers refuse on the second.
    std::vector<Ref<MainMonster>> fires;
    for (const auto& obj : objects) {
        Ref<MainMonster> fire = obj.as<MainMonster>();
        if (!fire || fire->isRemove || fire->catalogyMonster != MainMonster::SACRED_FIRE) continue;
        // The braces make an empty optional here, not an empty vector. One fire without its
        // details spoils the whole answer, as it might be the player's own.
        if (!fire->isInfo || fire->nameowner.empty()) return {};
        fires.push_back(fire);
    }
    return fires;
}

} // namespace

// The player must be alive, fewer than five fires may burn, and none may bear his name. With no
// fires at all the last two hold.
bool ModManager::CanLightSacredFire(const MainObject& player, const mVector<Ref<MainObject>>& objects) {
    constexpr std::size_t most = 5;
    auto fires = knownFires(objects);
    return isAlive(player) && fires && fires->size() < most && std::ranges::none_of(*fires, [&](const auto& fire) {
               return isSameName(fire->nameowner, player.name);
           });
}

// It is not enough to own a fire: it must be the nearest one, and of level 1 or 2.
bool ModManager::CanUpgradeSacredFire(const MainObject& player, const mVector<Ref<MainObject>>& objects) {
    constexpr int highestLevel = 3;
    auto fires = knownFires(objects);
    if (!isAlive(player) || !fires) return false;
    auto isOwn = [&](const Ref<MainMonster>& fire) { return isSameName(fire->nameowner, player.name); };
    // Of two that are equally near, the server takes the one that isn't his.
    auto nearest = std::ranges::min_element(*fires, {}, [&](const Ref<MainMonster>& fire) {
        int64_t dx = fire->x - player.x, dy = fire->y - player.y;
        // Pairs compare by squared distance first, then false before true. If his own fire lies 3
        // and 4 away and another 5 and 0, both have 25, and (25, false) comes before (25, true):
        // the other is nearest and there is no upgrade.
        return std::pair(dx * dx + dy * dy, isOwn(fire));
    });
    // With no fires the search yields end(), so that has to be ruled out before anything is
    // dereferenced.
    return nearest != fires->end() && isOwn(*nearest) && (*nearest)->Lv >= 1 && (*nearest)->Lv < highestLevel;
}

void ModManager::UpdateSacredFire(const Player& player) {
    constexpr int pause = 5000, pauseAfterOthers = 650; // milliseconds
    // Potions, mounts and fires all go out through Use_Potion, so a fire waits until 650
    // milliseconds after the latest of the others, besides its own 5 seconds.
    int64_t lastOther = std::max({lastPotionUse()[Item::HP], lastPotionUse()[Item::MP], lastMountTime()});
    if (now() - lastSacredFireRequest() < pause || now() - lastOther < pauseAfterOthers) return;
    const auto& objects = GameScreen::Vecplayers();
    // The two wishes can't both hold: an upgrade needs a fire of his own, and lighting needs that
    // he has none.
    int wanted = settings().isAutoSacredOil && CanUpgradeSacredFire(player, objects)  ? sacredOil
                 : settings().isAutoSacredFire && CanLightSacredFire(player, objects) ? sacredFire
                                                                                      : -1;
    Ref<MainItem> item = Item::getItemInventory(MainObject::CAT_POTION, wanted);
    if (!item || item->numPotion <= 0) return;
    lastSacredFireRequest() = now();
    GlobalService::Use_Potion(item->Id);
}

// --- what lies on the map ---

bool ModManager::ShouldPickItem(const MainObject& item) {
    // The shift comes before the mask: with a pickMask of 5, binary 101, kinds 0 and 2 are wanted
    // and kind 1 isn't.
    auto isWanted = [](int kind) { return settings().pickMask >> kind & 1; };
    switch (item.typeObject) {
    case MainObject::CAT_ITEM: {
        // A negative colour is never picked up, and those beyond VIOLET share its bit. A full bag
        // stops equipment only; the kinds below are picked up regardless.
        int color = getColorBase(item.colorName);
        return !Player::isFullInven() && color >= 0 && isWanted(std::min<int>(color, VIOLET));
    }
    case MainObject::CAT_POTION:
        // For a potion on the ground colorName holds its kind, not a colour.
        return isWanted(item.colorName == Item::HP   ? HP_POTION
                        : item.colorName == Item::MP ? MP_POTION
                                                     : OTHER_POTION);
    case MainObject::CAT_QUEST_ITEM:
    case MainObject::CAT_MATERIAL: return isWanted(MATERIAL);
    }
    return false;
}

// Asks for one thing at a time, the first in the list's order that is wanted and within reach, not
// the nearest. The time is set before the search, so a fruitless one waits out the pause as well.
void ModManager::DoAutoPick(const Player& player) {
    constexpr int pause = 300; // milliseconds
    constexpr int reach = 300; // map pixels
    if (!isAutoPick() || now() - lastPickTime() <= pause) return;
    lastPickTime() = now();
    for (const auto& item : GameScreen::Vecplayers()) {
        if (item->isSend || !ShouldPickItem(*item)) continue;
        if (MainObject::getDistance(item->x, item->y, player.x, player.y) > reach) continue;
        // The mark makes later passes skip this thing; without it the first match would be asked
        // for again and again while the others wait.
        item->isSend = true;
        return GlobalService::Get_Item_Map(item->ID, item->typeObject);
    }
}

// --- selling ---

bool ModManager::hasColor(int colors, const Item& item) {
    int color = getColorBase(item.colorNameItem);
    // The range is checked before the shift, which a negative colour would make undefined. Unlike
    // in ShouldPickItem, colours beyond VIOLET aren't folded into it, so they are never sold.
    return color >= WHITE && color <= VIOLET && colors >> color & 1;
}

// Keeps a thing from being sold while it is put up elsewhere: in the list for sale at a shop or
// the player's own stall, laid in for rebuilding on the shop screen, or offered in a trade.
bool ModManager::isInUse(const MainItem& item) {
    const Ref<MainScreen>& screen = GameCanvas::currentScreen();
    const bool isServed = screen && screen == GameCanvas::shopNpc();
    const bool hasStall = GameScreen::player() && GameScreen::player()->isSelling();
    if ((isServed || hasStall) && Item::getItemVec(item.ItemCatagory, item.Id, Item::VecItemSell())) return true;
    if (isServed) return TabRebuildItem::isLaidIn(item);
    return screen && screen == GameCanvas::buy_sell() && GameCanvas::buy_sell()->isOffered(item);
}

// The one test for both the automatic sale and the sale at a tap, so a change here affects both.
bool ModManager::isSellableItem(const MainItem& item) {
    return item.isPlainEquipment() && item.canSell == 1 && hasColor(settings().sellColors, item) && !isInUse(item);
}

void ModManager::updateAutoSell() {
    constexpr int pause = 2000; // milliseconds
    // Nothing is sold while there is still room, or before earlier orders on the bag have settled.
    if (!settings().isAutoSell || !Player::isFullInven() || Orders::isBagUnsettled()) return;
    if (now() - lastSellTime() <= pause) return;
    lastSellTime() = now();
    // One thing goes per pause. Refused things are skipped, or the first of them would be chosen
    // each time and block those behind it.
    Ref<MainItem> item = findInBag(MainObject::CAT_ITEM,
                                   [](const MainItem& item) { return isSellableItem(item) && !item.isRefused(); });
    if (item) GlobalService::delete_Item(item, sale);
}

// Unlike updateAutoSell it needs no full bag, keeps no pause between requests and doesn't skip
// refused things.
void ModManager::sellAllMatchingItemsNow() {
    for (const auto& item : Item::VecInvetoryPlayer())
        if (isSellableItem(*item)) GlobalService::delete_Item(item, sale);
}

} // namespace duskhold
