// The game plays by itself: for the chosen reward, again and again, until the tickets are gone.
#include "items/TabLottery.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "items/MainItem.h"
#include "items/TabScreenNew.h"
#include "net/Session_ME.h"
#include "platform/CRes.h"
#include "platform/mSystem.h"
#include "texts/AutoTexts.h"
#include "world/MainObject.h"

namespace duskhold {

namespace {

// Milliseconds. The pauses let the player follow.
constexpr int pause = 350, pauseAfterResult = 1000;
// patience bounds the wait for a reply, longestGame a game that has begun, and presentsComeWithin
// the time after a result in which HandlesAutoReward() can return true.
constexpr int patience = 10'000, longestGame = 30'000, presentsComeWithin = 3000;

} // namespace

bool TabLottery::IsCurrentLottery() const { return TabScreenNew::shownTab() == this; }

// The great rewards take another one.
bool TabLottery::HasAutoTicket() const {
    constexpr int goldenTicket = 52, ticket = 226;
    bool isGreat = idSelect == 0 || idSelect == 5;
    return Item::countInventory(MainObject::CAT_POTION, isGreat ? goldenTicket : ticket) > 0;
}

// Without a chosen reward it can't be switched on, but switching off works in any case. Switched
// on in mid-game, it takes that game over with a deadline of its own: at 1000 ms autoAt is 1350,
// and the deadline 11350 if a result is awaited, 31350 during a game and otherwise 0, which means
// none.
void TabLottery::switchAuto() {
    if (!autoEnabled && idSelect < 0) return GameCanvas::addInfoChar(AutoLotteryTexts::chooseFirst);
    autoEnabled = !autoEnabled;
    autoAt = mSystem::currentTimeMillis() + pause;
    bool isAnswerDue = stage == Opened && luckyNumber == none, isPlaying = stage > Rewards && stage < Opened;
    autoDeadline = isAnswerDue ? autoAt + patience : isPlaying ? autoAt + longestGame : 0;
    setButtons();
}

void TabLottery::StopAuto(const std::string& reason) {
    autoEnabled = false;
    setButtons();
    GameCanvas::addInfoChar(AutoLotteryTexts::title + reason);
}

// Stops without a message, unlike StopAuto(), once the connection is lost or another tab is shown.
void TabLottery::CheckAutoContext() {
    Ref<TabLottery> page = activeLottery().lock();
    if (!page || !page->autoEnabled || (Session_ME::connected() && page->IsCurrentLottery())) return;
    page->autoEnabled = false;
    page->setButtons();
}

void TabLottery::UpdateAuto() {
    if (!autoEnabled) return;
    int64_t now = mSystem::currentTimeMillis();
    // This comes before the check for dialogs, so an open one can't hold back the deadline.
    if (autoDeadline > 0 && now >= autoDeadline) return StopAuto(AutoLotteryTexts::noAnswer);
    bool isCovered = GameCanvas::currentDialog() || GameCanvas::subDialog() || GameCanvas::menu2()->isShowMenu;
    if (isCovered || now < autoAt) return;
    if (idSelect < 0) return StopAuto(AutoLotteryTexts::noChoice);
    bool isOver = stage == Rewards || (stage == Opened && luckyNumber != none);
    // A set deadline means that play() has been called and its reply is awaited; without this test
    // a later tick could call it again. OnLotteryReply() sets it back to 0 with the result.
    if (isOver && autoDeadline == 0) {
        if (!HasAutoTicket()) return StopAuto(AutoLotteryTexts::noTickets);
        autoDeadline = now + patience;
        play();
    } else if (stage == Ready) {
        start();
    } else if (stage == Guessing) {
        // The time for the whole game gives way to the shorter one for the answer to the pick.
        autoDeadline = now + patience;
        pick(CRes::random(cups));
    }
}

// A game has begun, or its result is there.
void TabLottery::OnLotteryReply() {
    int64_t now = mSystem::currentTimeMillis();
    bool isResult = stage == Opened;
    autoAt = now + (isResult ? pauseAfterResult : pause);
    autoDeadline = isResult ? 0 : now + longestGame;
    autoRewardUntil = isResult ? now + presentsComeWithin : 0;
}

bool TabLottery::HandlesAutoReward(std::string_view title, bool isLottery) {
    Ref<TabLottery> page = activeLottery().lock();
    if (!page || !page->autoEnabled || !page->IsCurrentLottery()) return false;
    bool isResult = page->stage == Opened && page->luckyNumber != none;
    // The title must fit the result, so a message about something else isn't taken for this game's
    // reward.
    return isLottery && isResult && title == (page->isWin ? "Xin chúc mừng" : "Chúc bạn may mắn lần sau") &&
           mSystem::currentTimeMillis() <= page->autoRewardUntil;
}

} // namespace duskhold
