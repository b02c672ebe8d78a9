// Fighting and coming back to life.
#include "automation/ModManager.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasScreens.h"
#include "app/Main.h"
#include "app/MainDialog.h"
#include "app/Menu2.h"
#include "automation/SkillWheel.h"
#include "automation/Words.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/Text.h"
#include "platform/mSystem.h"
#include "platform/newinput.h"
#include "tabs/TabInput.h"
#include "world/MainMonster.h"
#include "world/Player.h"

#include <algorithm>
#include <utility>

namespace duskhold {

namespace {

// Milliseconds since 1970.
PerTab<int64_t> lastSwitchTargetTime, lastReviveTime;

// The automatic attack was started here, and is to be ended here.
PerTab<bool> isAutoAttackEngaged;

// Whose revival was asked for, whether it costs something, and whether its price was accepted.
struct Revival {
    Weak<Player> owner;
    bool isRequested = false, isConfirmed = false;
};
PerTab<Revival> revival;

// How the attack last got on.
struct Progress {
    Weak<MainObject> target;
    int hp = 0, x = 0, y = 0; // its hit points, and where the own character stands
    int64_t time = 0;         // milliseconds since 1970
};
PerTab<Progress> progress;

// For seconds the character has neither moved nor hurt its target: there may be no way to it.
bool isHeldUp(const Player& player, const Ref<MainObject>& target) {
    constexpr int patience = 10'000; // milliseconds
    const int64_t now = mSystem::currentTimeMillis();
    Progress& last = progress();
    const bool isTheSame =
        last.target.lock() == target && last.hp == target->hp && last.x == player.x && last.y == player.y;
    if (isTheSame && now - last.time < patience) return false;
    last = {target, target->hp, player.x, player.y, now};
    return isTheSame;
}

// The player steers, and automatic attack waits.
bool isSteering() {
    using host::Key;
    constexpr Key keys[] = {Key::Up, Key::Down, Key::Left, Key::Right, Key::W, Key::A, Key::S, Key::D};
    constexpr int arrows[] = {0, 1, 2, 3};
    if (newinput::IsEditingText() || GameCanvas::isPadUsed()) return false;
    return std::ranges::any_of(keys, TabInput::GetKey) ||
           (!Main::isPC() && std::ranges::any_of(arrows, GameCanvas::keyMove));
}

void endAutoAttack() {
    if (std::exchange(isAutoAttackEngaged(), false)) Player::isAutoFire() = 0;
}

int distance(const MainObject& one, const MainObject& other) {
    return MainObject::getDistance(one.x, one.y, other.x, other.y);
}

// The character has just found no way to it.
bool isPassedOver(const MainObject& monster) { return monster.isSend; }

} // namespace

// --- targets ---

bool ModManager::isAlive(const MainObject& obj) { return obj.hp > 0 && obj.Action != MainObject::AC_DIE; }

bool ModManager::isValidMonsterToAttack(const Ref<MainObject>& obj) {
    constexpr int escorted[] = {MainMonster::MONSTER_VANTIEU, MainMonster::MONSTER_MI_NUONG};
    constexpr int sparedKinds[] = {MainMonster::SACRED_FIRE, 150, 175, 179, 185};
    if (!obj || obj->typeObject != MainObject::CAT_MONSTER) return false;
    if (obj->isRemove || obj->isDie || !isAlive(*obj)) return false;
    if (std::ranges::count(escorted, obj->typeMonster)) return false;
    if (GameScreen::player() && GameScreen::player()->isClanWork(*obj)) return false;
    Ref<MainMonster> monster = obj.as<MainMonster>();
    if (monster && std::ranges::count(sparedKinds, monster->catalogyMonster)) return false;
    return !containsWord(obj->name, {"ngũ quả", "ngu qua", "mị nương", "mi nuong", "đứa bé", "ngọc", "sao"});
}

Ref<MainObject> ModManager::FindNearestMonster(const MainObject& from, int maxDist) {
    Ref<MainObject> nearest;
    for (const auto& obj : GameScreen::Vecplayers()) {
        if (!isValidMonsterToAttack(obj) || distance(from, *obj) >= maxDist || isPassedOver(*obj)) continue;
        maxDist = distance(from, *obj);
        nearest = obj;
    }
    return nearest;
}

void ModManager::EnsureTarget(const Player& player) {
    int range = SkillWheel::AutoTargetRange();
    Ref<MainObject> focus = GameScreen::ObjFocus().lock();
    if (isValidMonsterToAttack(focus) && !isPassedOver(*focus) && distance(player, *focus) <= range) return;
    GameScreen::ObjFocus() = FindNearestMonster(player, range);
}

void ModManager::SelectNextMonster(Player& player) {
    int range = SkillWheel::AutoTargetRange();
    mVector<Ref<MainObject>> candidates;
    for (const auto& obj : GameScreen::Vecplayers())
        if (isValidMonsterToAttack(obj) && distance(player, *obj) <= range && !isPassedOver(*obj))
            candidates.addElement(obj);
    if (candidates.isEmpty()) return;
    Ref<MainObject> focus = GameScreen::ObjFocus().lock();
    Ref<MainObject> next = candidates.elementAt((candidates.indexOf(focus) + 1) % candidates.size());
    if (next == focus) return;
    GameScreen::ObjFocus() = next;
    stopPursuit(player);
    if (isAutoAttack() || Player::isAutoFire() == 1) player.dofire();
}

void ModManager::stopPursuit(Player& player) {
    player.posTransRoad.clear();
    player.vecObjFocusSkill.removeAllElements();
    player.timeHuyKill = 0;
    player.IDAttack = player.KillFire = -1;
}

void ModManager::CycleSwitchTarget() {
    constexpr int longest = 5;
    int& seconds = settings().switchTargetSec;
    seconds = seconds < longest ? seconds + 1 : 0;
    lastSwitchTargetTime() = mSystem::currentTimeMillis();
}

// --- fighting ---

void ModManager::updateAutoAttack(Player& player) {
    if (Player::isCapCha()) return; // this monster wants an answer, and its keys
    if (isSteering()) return endAutoAttack();
    int64_t now = mSystem::currentTimeMillis();
    int64_t pause = 1000 * settings().switchTargetSec;
    if (pause > 0 && now - lastSwitchTargetTime() >= pause) {
        lastSwitchTargetTime() = now;
        SelectNextMonster(player);
    }
    if (!isAutoAttack()) return endAutoAttack();
    if (Player::currentQuest() && isPlayerAway()) { // nobody hears the rest of this talk
        GameCanvas::menu2()->doCloseMenu();
        Player::currentQuest() = nullptr;
    }
    EnsureTarget(player);
    const Ref<MainObject> target = GameScreen::ObjFocus().lock();
    if (!isValidMonsterToAttack(target)) return;
    if (isHeldUp(player, target)) SelectNextMonster(player);
    if (Player::isAutoFire() != 1) player.dofire();
    isAutoAttackEngaged() = true;
}

void ModManager::onMapOrAreaChanged() {
    GameScreen::ObjFocus() = nullptr;
    lastSwitchTargetTime() = 0;
    endAutoAttack();
}

// --- coming back to life ---

void ModManager::updateAutoRevive(Player& player) {
    constexpr int pause = 2001; // milliseconds
    bool isWaiting = settings().isAutoRevive && player.Action == MainObject::AC_DIE;
    if (!isWaiting || revival().owner != &player) revival() = {&player, false, false};
    int64_t now = mSystem::currentTimeMillis();
    const bool isReading = (GameCanvas::currentDialog() || GameCanvas::subDialog()) && !isPlayerAway();
    if (!isWaiting || revival().isConfirmed || isReading || now - lastReviveTime() < pause) return;
    lastReviveTime() = now;
    revival().isRequested = settings().reviveType == ModSettings::IN_PLACE;
    GlobalService::gohome(revival().isRequested);
}

bool ModManager::HandleAutoRevivePrompt(int id, int type, const std::string& text) {
    constexpr int patience = 8000; // milliseconds
    Ref<Player> player = GameScreen::player();
    if (!settings().isAutoRevive || settings().reviveType != ModSettings::IN_PLACE) return false;
    if (!player || revival().owner != player.get() || player->Action != MainObject::AC_DIE) return false;
    if (!revival().isRequested || revival().isConfirmed) return false;
    if (mSystem::currentTimeMillis() - lastReviveTime() > patience) return false;
    if (Text::trimmed(text) != "Hồi sinh sẽ tốn 2 ngọc ?") return false;
    revival().isConfirmed = true;
    GlobalService::dialog_Server(id, type, 1);
    return true;
}

} // namespace duskhold
