// Fighting and coming back to life.
#include "automation/ModManager.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasScreens.h"
#include "app/Main.h"
#include "app/MainDialog.h"
#include "app/Menu2.h"
#include "app/newinput.h"
#include "automation/ModMenuUI.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "net/Session_ME.h"
#include "platform/Text.h"
#include "platform/mSystem.h"
#include "tabs/TabInput.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>
#include <utility>

namespace duskhold {

namespace {

// Milliseconds since 1970.
PerTab<int64_t> lastSwitchTargetTime;

// The automatic attack was started here, and is to be ended here.
PerTab<bool> isAutoAttackEngaged;

// The player steers, and automatic attack waits.
bool isSteering() {
    using host::Key;
    constexpr Key keys[] = {Key::Up, Key::Down, Key::Left, Key::Right, Key::W, Key::A, Key::S, Key::D};
    constexpr int arrows[] = {0, 1, 2, 3};
    if (newinput::IsEditingText() || GameCanvas::isPadUsed()) return false;
    return std::ranges::any_of(keys, TabInput::GetKey) ||
           (!Main::isPC() && std::ranges::any_of(arrows, GameCanvas::keyMove));
}

// When the player was last told that his horse keeps him from the fight, milliseconds since 1970. 0 before that,
// and once automatic attack is off.
PerTab<int64_t> lastHorseNotice;

void endAutoAttack() {
    if (std::exchange(isAutoAttackEngaged(), false)) Player::autoFire().pause();
}

} // namespace

// --- targets ---

bool ModManager::isAlive(const MainObject& obj) { return obj.hp > 0 && obj.Action != MainObject::AC_DIE; }

void ModManager::SelectNextMonster(Player& player) {
    mVector<Ref<MainObject>> candidates;
    for (const auto& obj : GameScreen::Vecplayers())
        if (player.isPrey(obj)) candidates.addElement(obj);
    if (candidates.isEmpty()) return;
    Ref<MainObject> focus = GameScreen::ObjFocus().lock();
    Ref<MainObject> next = candidates.elementAt((candidates.indexOf(focus) + 1) % candidates.size());
    if (next == focus) return;
    GameScreen::ObjFocus() = next;
    player.resetMove();
}

void ModManager::CycleSwitchTarget() {
    constexpr int longest = 5;
    int& seconds = settings().switchTargetSec;
    seconds = seconds < longest ? seconds + 1 : 0;
    lastSwitchTargetTime() = mSystem::currentTimeMillis();
}

// --- fighting ---

bool ModManager::isAttackOn() { return isAutoAttack() || Player::autoFire().state() != AutoFire::OFF; }

void ModManager::setAutoAttack(bool isOn) {
    isAutoAttack() = isOn;
    if (!isOn) Player::autoFire().stop();
    SaveSettings();
}

// Who gets off loses the horse, so that is for the player to decide.
bool ModManager::isHeldByHorse(const Player& player) {
    constexpr int pause = 30'000; // milliseconds
    if (player.typeMount != MainObject::NGUA_NAU) return false;
    const int64_t now = mSystem::currentTimeMillis();
    const bool isDue = lastHorseNotice() == 0 || (now - lastHorseNotice() >= pause && player.nearestPrey());
    if (isDue && !ModMenuUI::isOpen()) { // which would cover it
        lastHorseNotice() = now;
        GameCanvas::addInfoChar(T().TisNguaNau);
    }
    return true;
}

void ModManager::updateAutoAttack(Player& player) {
    AutoFire& attack = Player::autoFire();
    // This monster wants an answer, and its keys. A living server takes it away some day.
    if (Player::isCapCha()) return Session_ME::expectAnswer();
    Ref<MainObject> target = GameScreen::ObjFocus().lock();
    if (isSteering() || attack.isYielding() || player.isSelling()) return endAutoAttack();
    int64_t now = mSystem::currentTimeMillis();
    int64_t pause = 1000 * settings().switchTargetSec;
    if (pause > 0 && now - lastSwitchTargetTime() >= pause && !(target && attack.isChosen(*target))) {
        lastSwitchTargetTime() = now;
        SelectNextMonster(player);
    }
    if (!isAutoAttack()) {
        lastHorseNotice() = 0;
        endAutoAttack();
        // He hunted here before something came between, and nobody is there to strike the first blow anew.
        const bool isInterrupted = attack.state() == AutoFire::READY && attack.ground() && isPlayerAway();
        const bool canFight = Player::PointSucKhoe() > 0 && player.typeMount != MainObject::NGUA_NAU;
        if (isInterrupted && canFight) attack.hunt();
        return;
    }
    if (isHeldByHorse(player)) return endAutoAttack();
    if (Player::currentQuest() && isPlayerAway()) { // nobody hears the rest of this talk
        GameCanvas::menu2()->doCloseMenu();
        Player::currentQuest() = nullptr;
    }
    if (Player::PointSucKhoe() < 1) return;
    target = GameScreen::ObjFocus().lock();
    if (!player.isPrey(target)) {
        const bool isMonster = target && target->typeObject == MainObject::CAT_MONSTER;
        target = player.nearestPrey();
        if (target || isMonster) GameScreen::ObjFocus() = target;
    }
    if (!target && !player.isAstray()) return;
    attack.hunt();
    isAutoAttackEngaged() = true;
}

void ModManager::onMapOrAreaChanged() {
    GameScreen::ObjFocus() = nullptr;
    lastSwitchTargetTime() = 0;
    endAutoAttack();
}

// --- coming back to life ---

namespace {

// A second life on the spot costs gems: the server names the price when it is asked for one, and a yes pays it.
struct Revival {
    Weak<Player> owner;
    int64_t begun = 0, asked = 0, next = 0; // he first and last asked, and asks again; milliseconds since 1970
    int open = 0;                           // requests that no question has answered yet
    int late = 0;                           // questions to come that are older than the last yes: never pays twice
    int64_t gems = 0;                       // that he had when he last asked
};
PerTab<Revival> revival;

// Less and less often the longer he has asked. Who can't pay today may be able to tomorrow.
int64_t pauseAfter(int64_t milliseconds) {
    constexpr int64_t shortest = 2001, longest = 60'000;
    return std::clamp(milliseconds, shortest, longest);
}

} // namespace

void ModManager::updateAutoRevive(Player& player) {
    Revival& life = revival();
    const int64_t now = mSystem::currentTimeMillis();
    const bool isWaiting = settings().isAutoRevive && player.Action == MainObject::AC_DIE;
    if (!isWaiting || life.owner != &player) life = {.owner = &player, .gems = player.gold};
    // On his way to the setting that he wants he passes others.
    const bool isAnythingOpen = GameCanvas::currentDialog() || GameCanvas::subDialog() || ModMenuUI::isOpen();
    const bool isReading = isAnythingOpen && !isPlayerAway();
    const bool isRicher = player.gold > life.gems;
    const bool isInPlace = settings().reviveType == ModSettings::IN_PLACE;
    if (!isWaiting || isReading || (now < life.next && !isRicher)) return;
    if (life.asked == 0) life.begun = now;
    life.open += isInPlace;
    life.asked = now;
    life.next = now + pauseAfter(now - life.begun);
    life.gems = player.gold;
    GlobalService::gohome(isInPlace);
}

bool ModManager::isPriceOfLife(const std::string& text) {
    return Text::trimmed(text) == "Hồi sinh sẽ tốn 2 ngọc ?";
}

bool ModManager::HandleAutoRevivePrompt(int id, int type, const std::string& text) {
    constexpr int patience = 8000, timeToLive = 10'000; // milliseconds
    Revival& life = revival();
    const int64_t now = mSystem::currentTimeMillis();
    const Ref<Player> player = GameScreen::player();
    if (!player || life.owner != player.get() || player->Action != MainObject::AC_DIE) return false;
    if (!settings().isAutoRevive || settings().reviveType != ModSettings::IN_PLACE) return false;
    if (!isPriceOfLife(text)) return false;
    if (life.late > 0) {
        --life.late;
        return true;
    }
    if (life.open < 1 || now - life.asked > patience) return false;
    life.late = std::exchange(life.open, 0) - 1;
    // A yes that brings no life counts no more: he couldn't pay, or it was lost.
    life.next = now + std::max<int64_t>(timeToLive, pauseAfter(now - life.begun));
    GlobalService::dialog_Server(id, type, 1);
    return true;
}

} // namespace duskhold
