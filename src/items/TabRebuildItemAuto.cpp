// Upgrades that go on by themselves: the same requests as a player would send, one after another.
#include "items/TabRebuildItem.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "automation/Words.h"
#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "items/TabScreenNew.h"
#include "net/GlobalService.h"
#include "net/Session_ME.h"
#include "texts/AutoTexts.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace texts = AutoUpgradeTexts;

PerTab<bool> TabRebuildItem::isAutoRebuilding;
PerTab<int> TabRebuildItem::autoTargetTier{11}, TabRebuildItem::autoCharmType{13},
    TabRebuildItem::autoCharmFromTier{7}, TabRebuildItem::autoCurrency;

namespace {

// Requests, and the steps that answer them.
enum Request { ANSWERED = -1, LAY_IN, TAKE_OUT, UPGRADE };

// Times are milliseconds since 1970.
struct Run {
    int equipment = 0;      // its id in the bag
    int awaited = ANSWERED; // the request whose answer has to come first
    int64_t requested = 0;  // when it was sent
    int64_t next = 0;       // earliest time of the next step
    int64_t retry = 0;      // when the server won't be busy any more; 0 while it isn't
    int busyTalk = 0;       // Menu2::timesOpened of the message that said so
};
PerTab<Run> run;

} // namespace

std::string TabRebuildItem::getCharmName(int type) {
    switch (type) {
    case 4: return texts::clover;
    case 13: return texts::luckyStone;
    case 14: return texts::colouredStone;
    default: return texts::noCharm;
    }
}

// --- start and end ---

void TabRebuildItem::startAutoRebuild() {
    constexpr int delay = 300;
    Ref<TabRebuildItem> page = currentInstance().lock();
    if (!page || page->typeRebuild != TYPE_REBUILD || !itemRe())
        return GameCanvas::start_Ok_Dialog(texts::layInFirst);
    autoTargetTier() = std::clamp(autoTargetTier(), 1, highestTier);
    if (itemRe()->tier >= autoTargetTier())
        return GameCanvas::start_Ok_Dialog(texts::alreadyAt + std::to_string(itemRe()->tier) + "!");
    constexpr int charms[] = {4, 13, 14};
    if (!std::ranges::count(charms, autoCharmType())) autoCharmType() = 0;
    run() = {.equipment = itemRe()->Id, .next = GameCanvas::timeNow() + delay};
    isAutoRebuilding() = true;
    GameCanvas::end_Dialog();
}

void TabRebuildItem::stopAutoRebuild(const std::string& reason) {
    isAutoRebuilding() = false;
    run() = {};
    if (!reason.empty()) GameCanvas::addInfoChar(reason);
}

void TabRebuildItem::UpdateAutoContext() {
    Ref<TabRebuildItem> page = currentInstance().lock();
    bool isOpen = page && page->isShown();
    if (isBeginEff() && !isOpen) finish();
    if (!isAutoRebuilding()) return;
    if (!isOpen || !Session_ME::connected()) return stopAutoRebuild(texts::pageLeft);

    Run& now = run();
    if (!now.retry || GameCanvas::timeNow() < now.retry) return;
    Menu2& menu = *GameCanvas::menu2();
    if (menu.isShowMenu && menu.timesOpened == now.busyTalk) menu.doCloseMenu();
    now.retry = 0;
    now.next = GameCanvas::timeNow();
}

// --- steps ---

void TabRebuildItem::UpdateAutoRebuild() {
    constexpr int patience = 10'000;
    if (!isAutoRebuilding()) return;
    const Run& now = run();
    if (!Session_ME::connected()) return stopAutoRebuild(texts::connectionLost);
    if (now.retry) return;
    if (now.awaited != ANSWERED) {
        if (GameCanvas::timeNow() - now.requested > patience) stopAutoRebuild(texts::noAnswer);
        return;
    }
    if (!isBeginEff() && GameCanvas::timeNow() >= now.next) doAutoRebuildStep();
}

void TabRebuildItem::doAutoRebuildStep() {
    refresh(itemRe); // the bag may have heard of the last result later than the page
    if (itemRe() && itemRe()->Id != run().equipment) return stopAutoRebuild(texts::pieceChanged);
    if (std::string reason = GetAutoRebuildStopReason(); !reason.empty()) return stopAutoRebuild(reason);

    int charm = autoCharmType();
    if (charm && itemRe()->tier >= autoCharmFromTier()) {
        Ref<MainItem> inBag = Item::getItemInventory(MainObject::CAT_MATERIAL, charm);
        if (!inBag || inBag->numPotion < 1)
            return stopAutoRebuild(texts::usedUp + getCharmName(charm) + texts::inBag);
        if (isLucky() && inBag->isSame(itemDaMayMan())) return SendAutoRequest(UPGRADE, itemRe());
        layIn(itemDaMayMan, inBag);
        return SendAutoRequest(LAY_IN, inBag);
    }
    if (!isLucky()) return SendAutoRequest(UPGRADE, itemRe());
    if (!itemDaMayMan()) return stopAutoRebuild(texts::unknownCharm);
    SendAutoRequest(TAKE_OUT, itemDaMayMan());
}

std::string TabRebuildItem::GetAutoRebuildStopReason() {
    if (!itemRe()) return texts::noPiece;
    int tier = itemRe()->tier;
    if (tier >= autoTargetTier()) return texts::reached + std::to_string(tier) + "!";
    if (tier < 0 || tier >= highestTier) return texts::highest;
    const DataRebuildItem* price = priceOf(*itemRe());
    if (!price) return texts::noPrices;
    for (std::size_t i = 0; i < price->mValue.size(); ++i) {
        int needed = price->mValue[i];
        bool isThere =
            i < idMaterial().size() && Item::countInventory(MainObject::CAT_MATERIAL, idMaterial()[i]) >= needed;
        if (needed > 0 && !isThere) return texts::noMaterials;
    }
    Ref<Player> player = GameScreen::player();
    if (!player) return texts::notInGame;
    if (autoCurrency() == 0 && player->coin < price->priceCoin) return texts::noGold;
    if (autoCurrency() != 0 && player->gold < price->priceGold) return texts::noGems;
    return "";
}

// While the workshop waits for the answer to something else, the next tick tries again.
void TabRebuildItem::SendAutoRequest(int type, const Ref<MainItem>& item) {
    if (!GlobalService::Rebuild_Item(type, item, autoCurrency())) return;
    run().awaited = type;
    run().requested = GameCanvas::timeNow();
}

// --- answers ---

void TabRebuildItem::OnAutoRebuildBusyMessage(const std::string& message) {
    constexpr int pause = 2000;
    if (!isAutoRebuilding() || !containsWord(message, {"hãy chờ lượt cường hóa trước hoàn tất"})) return;
    Run& now = run();
    now.awaited = ANSWERED;
    now.retry = now.next = GameCanvas::timeNow() + pause;
    now.busyTalk = GameCanvas::menu2()->timesOpened;
}

void TabRebuildItem::OnAutoRebuildResponse(int step) {
    constexpr int refused = 3, emptied = 6, pause = 600;
    if (!isAutoRebuilding()) return;
    Run& now = run();
    if (step == emptied || (step == refused && !now.retry)) return stopAutoRebuild(texts::refused);
    // Each answer ends the wait for its own request only: the next one costs money.
    if (step != now.awaited) return;
    now.awaited = ANSWERED;
    now.next = GameCanvas::timeNow() + pause;
}

} // namespace duskhold
