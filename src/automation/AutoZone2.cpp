/*
 * Brings the character into area 1 of a map that isn't on the free list, and answers the server's
 * question about the price within daily limits. Each tick, follow hands connection, screen, map
 * and area to the tab's AutoZone2State and sends the area change when that state says so. The
 * server's question then comes in through HandlePrompt, which refuses it, pays, or leaves it to
 * the player, whose reply arrives through ManualReply. Spending belongs to one character and one
 * day in Vietnam, so Bind has to run before the budget is checked or written.
 */
#include "automation/AutoZone2.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/MainDialog.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "app/newinput.h"
#include "automation/BackgroundCombat.h"
#include "automation/CharacterRecord.h"
#include "automation/ModManager.h"
#include "automation/ModMenuUI.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/LoadMapScreen.h"
#include "login/SelectCharScreen.h"
#include "net/GlobalService.h"
#include "net/Session_ME.h"
#include "platform/Rms.h"
#include "platform/Text.h"
#include "platform/mSystem.h"
#include "platform/myReader.h"
#include "platform/myWriter.h"
#include "texts/AutoTexts.h"
#include "world/Player.h"

#include <algorithm>
#include <chrono>
#include <utility>

namespace duskhold {

namespace texts = PaidAreaTexts;

PerTab<bool> AutoZone2::Enabled, AutoZone2::Renew, AutoZone2::AutoPay;
PerTab<int> AutoZone2::MaxBuys = 1, AutoZone2::MaxGems = gemsPerBuy;
PerTab<AutoZone2State> AutoZone2::State;
PerTab<Weak<MainDialog>> AutoZone2::question;
PerTab<Zone2BudgetStore::Spending> AutoZone2::spending;

namespace {

constexpr const char* settingsRecord = "vkr_auto_zone2_v1";
constexpr int recordFormat = 1;
constexpr int paidArea = 1;

PerTab<bool> isLoaded;

// Whose spending is known, and of which day.
struct Binding {
    std::string character;
    int day = 0;
    bool operator==(const Binding&) const = default;
};
// Starts with an empty name and day 0, which no real date equals, so the first Bind reads the
// file.
PerTab<Binding> bound;
// What he has spent can't be read.
PerTab<bool> unverified;

int64_t now() { return mSystem::currentTimeMillis(); }

// By the number that the list of characters gives him. The one on the map can change with each login.
Binding current() {
    return {GameScreen::player()->name + ":" + std::to_string(SelectCharScreen::IDCHAR()), AutoZone2::Today()};
}

bool isOnGameScreen() { return GameCanvas::currentScreen() == GameCanvas::game(); }

// Nothing that the player does would be torn from him by a change of the area.
bool canLeaveArea(const Player& player) {
    // An open dialog, menu or text field holds the character only while the player is there.
    // Selling and the captcha hold him even when the player is away.
    bool isBusy = GameCanvas::currentDialog() || GameCanvas::subDialog() || GameCanvas::menu2()->isShowMenu ||
                  ModMenuUI::isShow() || newinput::IsEditingText();
    return (!isBusy || ModManager::isPlayerAway()) && !player.isSelling() && !Player::isCapCha();
}

void answer(int id, bool yes) { GlobalService::dialog_Server(id, AutoZone2State::paymentDialog, yes); }

void announceStop() { GameCanvas::addInfoChar(AutoZone2::State().Status); }

} // namespace

// --- what the player set ---

void AutoZone2::Load() {
    // The flag is set before the reading, so a missing or unfit record isn't tried again and the
    // defaults stay: switched off, 1 buy, 5 gems.
    if (std::exchange(isLoaded(), true)) return;
    // One byte each for the format, the three switches and the two limits, in the order in which
    // Save writes them.
    constexpr std::size_t size = 6;
    auto record = Rms::loadRMS(settingsRecord);
    if (!record || record->size() != size) return;
    myReader in(*record);
    if (in.readByte() != recordFormat) return;
    for (auto* setting : {&Enabled, &Renew, &AutoPay}) (*setting)() = in.readByte() == 1;
    // Clamping keeps a number in the range of the choices, but not on one of them: 7 buys stay 7,
    // and cycle then goes on to the first choice.
    MaxBuys() = std::clamp(in.readByte(), BuyLimits.front(), BuyLimits.back());
    MaxGems() = std::clamp(in.readByte(), GemLimits.front(), GemLimits.back());
}

void AutoZone2::Save() {
    myWriter out;
    out.writeByte(recordFormat);
    for (auto* setting : {&Enabled, &Renew, &AutoPay}) out.writeBoolean((*setting)());
    out.writeByte(MaxBuys());
    out.writeByte(MaxGems());
    Rms::saveIfPossible(settingsRecord, out.getData());
}

// --- on the way ---

bool AutoZone2::Busy() {
    return Enabled() && State().Pending && !(State().isAskingPlayer && ModManager::isPlayerAway());
}

void AutoZone2::Tick() {
    Load();
    if (!Enabled()) return;
    // Taken before follow, so that a stop is announced once, in the tick in which Paused turns
    // true, and not in each later one.
    const bool wasPaused = State().Paused;
    follow();
    if (State().Paused && !wasPaused) announceStop();
}

// Goes from the outermost condition inwards: connection, lost question, screen, map. Each early
// return passes through NotReady, which starts the settling time anew, so a request goes out only
// after 1.5 seconds without such a hindrance.
void AutoZone2::follow() {
    AutoZone2State& state = State();
    Ref<Player> player = GameScreen::player();
    if (!Session_ME::connected() || !player) return state.Disconnect(now());

    Ref<MainDialog> shown = question().lock();
    // A question that was closed without an answer ends the request here, instead of holding it
    // for the player's ten minutes. ManualReply clears isAskingPlayer, so an answered one isn't
    // taken for lost.
    if (state.Pending && state.isAskingPlayer && !GameCanvas::isOpen(shown)) state.QuestionLost(now());

    if (!isOnGameScreen() || !LoadMapScreen::isNextMap() || !ModManager::isAlive(*player))
        return state.NotReady(now());
    // Runs in each tick that gets this far, to notice another character or the turn of the day.
    // For another character it rearms the state, which must happen before Observe looks at it.
    Bind();
    int map = LoadMap::me()->idMap;
    if (!IsPaidMap(map)) {
        // Dropped before NotReady is called, which would otherwise pause the state when the
        // deadline of the old request has passed.
        state.Pending = false;
        state.noteAway();
        return state.NotReady(now());
    }
    // Observe has already marked the request as pending when it returns true, so the message must
    // go out now, or the state would wait 15 seconds for nothing and pause.
    if (state.Observe(map, LoadMap::Area(), now(), Renew(), canLeaveArea(*player))) request(*player);
}

// The character stands still for it.
void AutoZone2::request(Player& player) {
    Player::autoFire().pause();
    GameScreen::ObjFocus() = nullptr;
    player.resetMove();
    player.posTransRoad.clear();
    GlobalService::Change_Area(paidArea);
}

// True means that the question needs no dialog any more. False covers questions that don't belong
// to the request, and also the one that is left to the player, for which the state has then begun
// to wait.
bool AutoZone2::HandlePrompt(int id, int type, const std::string& text) {
    AutoZone2State& state = State();
    Ref<Player> player = GameScreen::player();
    if (!Enabled() || !player || !BackgroundCombat::InWorld()) return false;
    // The ID is cut to 16 bits before it is compared with that of the question: 70000 is matched
    // as 4464.
    if (!state.MatchesPrompt(LoadMap::me()->idMap, static_cast<int16_t>(player->ID), id, type, now()))
        return false;

    // Needed after a change of map: Observe has forgotten the area then and asks again without a
    // pause, but Visited is still set. With Renew off, the price is refused here, before AutoPay
    // is considered.
    if (state.StopIfRenewalDisabled(Renew())) {
        answer(id, false);
        announceStop();
        return true;
    }
    if (!AutoPay() || !IsKnownPaymentPrompt(text)) {
        state.Prompt(true, now());
        return false;
    }
    // The question can come while a page lies over the game, when follow returns before its own
    // Bind, so the character and the day are checked again.
    Bind();
    if (!FitsBudget()) {
        state.Pause(texts::limitReached);
        answer(id, false);
    } else if (buy()) {
        state.Prompt(false, now());
        answer(id, true);
        return true;
    }
    announceStop();
    return true;
}

// Counts only for this character and for the map on which the request was made. A question that
// wasn't handed to the player through Prompt is turned away by the state.
void AutoZone2::ManualReply(int id, int type, bool yes) {
    Ref<Player> player = GameScreen::player();
    if (type != AutoZone2State::paymentDialog || !Enabled() || !player) return;
    if (static_cast<int16_t>(player->ID) == id && State().Map == LoadMap::me()->idMap)
        State().ManualReply(yes, now());
}

void AutoZone2::ManualArea(int area) {
    // Without the pause, the following ticks would ask to go back to area 1. Choosing area 1 by
    // hand stops nothing.
    if (area != paidArea && Enabled()) State().Pause(texts::playerChooses);
}

// A map is paid unless it is listed. Both ends of a range belong to it: 32 and 36 are free, 37 is
// paid. Zero and negative numbers are not paid.
bool AutoZone2::IsPaidMap(int id) {
    struct Range {
        int first, last;
    };
    constexpr Range freeMaps[] = {{1, 1},     {10, 10},   {14, 14},   {18, 18},   {28, 28},
                                  {32, 36},   {48, 48},   {53, 61},   {67, 70},   {82, 91},
                                  {93, 93},   {100, 100}, {102, 102}, {109, 109}, {125, 125},
                                  {127, 127}, {129, 129}, {132, 132}, {135, 135}};
    return id > 0 &&
           std::ranges::none_of(freeMaps, [=](Range maps) { return id >= maps.first && id <= maps.last; });
}

// Apart from space at the ends, the whole text must match, so a question with another price goes
// to the player. Either of the two counts as one buy and 5 gems.
bool AutoZone2::IsKnownPaymentPrompt(std::string_view text) {
    std::string question = Text::trimmed(text);
    return question == "Sử dụng Đồng bạc Radar để vào khu 2 ?" ||
           question == "Bạn có muốn vào khu 2 với 5 ngọc trong 2 giờ?";
}

// --- the day's spending ---

int AutoZone2::Today() {
    using namespace std::chrono;
    constexpr hours vietnam(7);
    // The shift comes before the cut to whole days, so the date turns at 17:00 UTC. Month 3 and
    // day 6 then add 306 to the year times 10000.
    year_month_day day = floor<days>(sys_time<milliseconds>(milliseconds(now())) + vietnam);
    return int(day.year()) * 10000 + static_cast<int>(unsigned(day.month()) * 100 + unsigned(day.day()));
}

std::filesystem::path AutoZone2::BudgetPath() {
    return Rms::storageFolder() / characterRecord("vkr_z2_budget_", bound().character);
}

void AutoZone2::Bind() {
    Binding binding = current();
    if (binding == bound()) return;
    bool isOther = binding.character != bound().character;
    bound() = binding;
    // Emptied before the reading, so that a failure doesn't leave the numbers of the former
    // character or day in force.
    spending() = {};
    unverified() = false;
    // Must come before the reading: Rearm clears Paused and would wipe out a pause set in the
    // catch below. A new day alone leaves a pause as it is.
    if (isOther) State().Rearm(now());
    try {
        spending() = Zone2BudgetStore::Read(BudgetPath(), bound().day);
    } catch (const std::runtime_error& error) {
        // As bound is already set, the file isn't read again before the character or the day
        // changes. Until then FitsBudget refuses, even after Rearm.
        unverified() = true;
        State().Pause(error.what());
    }
}

bool AutoZone2::FitsBudget() {
    // With 5 gems spent and a limit of 10, 5 + 5 still fits; with 10 spent it doesn't. The limit
    // on buys must leave room as well.
    return !unverified() && spending().buys < MaxBuys() && spending().gems + gemsPerBuy <= MaxGems();
}

// Writes the purchase down before the server is told. One that can't be written counts all the same.
bool AutoZone2::buy() try {
    ++spending().buys;
    spending().gems += gemsPerBuy;
    Zone2BudgetStore::Save(BudgetPath(), bound().day, spending());
    return true;
} catch (const std::runtime_error& error) {
    // HandlePrompt says yes to the server only after true, so a purchase that isn't on the disk is
    // not confirmed.
    State().Pause(error.what());
    return false;
}

// --- the menu ---

namespace {

template <class Limits> void cycle(int& limit, const Limits& limits) {
    // The last choice and a number that is not among them both lead to the first: 10 buys become
    // 1, 3 gems become 5.
    auto found = std::ranges::find(limits, limit);
    limit = found == limits.end() || found + 1 == limits.end() ? limits.front() : *(found + 1);
}

} // namespace

void AutoZone2::ShowMenu() {
    Load();
    if (GameScreen::player()) Bind();
    // Each entry is saved and shows the menu again.
    auto entry = [](const std::string& caption, void (*change)()) {
        return make<iCommand>(caption, [change] {
            change();
            Save();
            ShowMenu();
        });
    };
    auto flag = [](bool isOn) { return isOn ? ModTexts::on : ModTexts::off; };
    std::string buys = unverified() ? "?" : std::to_string(spending().buys);
    ModManager::OpenMenu(
        {entry(std::string(texts::enter) + flag(Enabled()),
               [] {
                   Enabled() = !Enabled();
                   // Switching off starts anew just as switching on does: a running request, a
                   // pause and Visited are forgotten.
                   State().Rearm(now());
               }),
         entry(std::string(texts::whenOver) + (Renew() ? texts::enterAgain : texts::stay),
               [] { Renew() = !Renew(); }),
         entry(std::string(texts::pay) + flag(AutoPay()), [] { AutoPay() = !AutoPay(); }),
         entry(texts::mostBuys + std::to_string(MaxBuys()) + texts::times, [] { cycle(MaxBuys(), BuyLimits); }),
         entry(texts::mostGems + std::to_string(MaxGems()), [] { cycle(MaxGems(), GemLimits); }),
         entry(texts::buysToday + buys, [] {}), entry(texts::state + State().Status, [] {}),
         entry(texts::tryAgain, [] { State().Rearm(now()); }),
         make<iCommand>(ModTexts::back, ModMenuUI::ShowModMenu)},
        texts::menu);
}

} // namespace duskhold
