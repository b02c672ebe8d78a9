// What the own character does by itself: attacks, picks up, drinks.
#include "world/Player.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/Main.h"
#include "app/MsgDialog.h"
#include "automation/ModManager.h"
#include "automation/SkillWheel.h"
#include "automation/Words.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainItem.h"
#include "net/Cmd_Message.h"
#include "net/GlobalService.h"
#include "net/Session_ME.h"
#include "platform/mSystem.h"
#include "skills/ListSkill.h"
#include "texts/T.h"
#include "world/MainMonster.h"

#include <algorithm>

namespace duskhold {

namespace {
constexpr int mostSearches = 100; // in vain, until he gives up for now
}

// --- attacks ---

void Player::dofire() {
    if (autoFire().state() == AutoFire::OFF)
        GameCanvas::keyMyPressed().at(Main::isPC() && !isCapCha() ? 3 : 25) = true;
    autoFire().begin();
}

void Player::updateAutoFire() {
    AutoFire& attack = autoFire();
    if (!attack.isRunning() || !posTransRoad.empty()) return;
    if (Action == AC_DIE) {
        const bool goesOn = attack.isHunting() && ModManager::settings().isAutoRevive;
        return goesOn ? void() : attack.pause();
    }
    if (PointSucKhoe() < 1) {
        GameCanvas::addInfoChar(T().yeusuckhoe);
        return attack.pause();
    }
    if (ModManager::isHeldByHorse(*this)) return attack.pause();
    if (isCapCha()) return; // it asks whether somebody is there
    noteStanding();
    if (Action == AC_FIRE || (isAstray() && walkBack())) return;
    if (!attack.ground()) attack.settle(*this);
    setAutoFire();
}

void Player::setAutoFire() {
    if (!ListSkill::canAttack()) return;
    if (!isPrey(GameScreen::ObjFocus().lock())) {
        GameScreen::ObjFocus() = nullptr;
        nextMonster();
    }
    if (GameScreen::ObjFocus().lock()) {
        demUnFire = 0;
        if (!isCapCha()) SkillWheel::AutoCast(this);
    } else if (ModManager::isAutoAttack() && demUnFire > mostSearches) {
        // It goes on when there is something to hunt. Until then he can look at others again.
        autoFire().pause();
    }
}

void Player::nextMonster() {
    if (!autoFire().isHunting()) return autoFire().stop();
    const Ref<MainObject> found = nearestPrey();
    if (found) GameScreen::ObjFocus() = found;
    PaintInfoGameScreen::isPaintInfoFocus() = bool(found);
    if (!found) ++demUnFire;
}

// Gives up a target that he can't get at.
void Player::noteStanding() {
    constexpr int mostTicks = 500;
    coutauto = Action == AC_STAND ? coutauto + 1 : 0;
    if (coutauto <= mostTicks) return;
    GameCanvas::addInfoChar(T().farfocus);
    resetMove();
    coutauto = 0;
}

// Nobody says when he has some again, and without them he can strike no monster.
void Player::askForHealth() {
    constexpr int64_t pause = 30'000; // milliseconds
    const int64_t now = mSystem::currentTimeMillis();
    if (PointSucKhoe() > 0 || now - timeHealth < pause) return;
    timeHealth = now;
    GlobalService::send_cmd_server(Cmd_Message::PLAYER_SUCKHOE);
    Session_ME::expectAnswer();
}

// --- whom he attacks by himself ---

namespace {

// The automatic attack of the settings goes on for days while nobody looks. It leaves alone what somebody would
// miss, or what only costs time: escorts, sacred fires, gifts and treasures.
bool isLeftToPlayers(const MainObject& monster) {
    constexpr int escorted[] = {MainMonster::MONSTER_VANTIEU, MainMonster::MONSTER_MI_NUONG};
    constexpr int sparedKinds[] = {MainMonster::SACRED_FIRE, 150, 175, 179, 185};
    if (std::ranges::count(escorted, monster.typeMonster)) return true;
    const auto* kind = dynamic_cast<const MainMonster*>(&monster);
    if (kind && std::ranges::count(sparedKinds, kind->catalogyMonster)) return true;
    return containsWord(monster.name, {"ngũ quả", "ngu qua", "mị nương", "mi nuong", "đứa bé", "ngọc", "sao"});
}

} // namespace

// What holds for whom he may strike at all is in judge().
bool Player::mayHunt(const MainObject& monster) const {
    if (monster.typeObject != CAT_MONSTER || monster.isRemove || monster.isDie || !ModManager::isAlive(monster))
        return false;
    const bool isOutOfReach = monster.isSend; // he has just found no way there
    if (isOutOfReach || monster.isLuaThieng() || isSpared(monster) || isClanWork(monster)) return false;
    // Nothing else goes on until somebody has solved its riddle, so no rule below may pass it over.
    if (monster.typeBoss == MON_CAPCHAR) return true;
    return !ModManager::isAutoAttack() || autoFire().isChosen(monster) || !isLeftToPlayers(monster);
}

// To him, and to where he belongs. A riddle is meant for him wherever he is.
bool Player::isNear(const MainObject& monster, int reach) const {
    const AutoFire::Ground* ground = monster.typeBoss == MON_CAPCHAR ? nullptr : autoFire().ground();
    return getDistance(x, y, monster.x, monster.y) <= reach &&
           (!ground || getDistance(ground->x, ground->y, monster.x, monster.y) <= reach);
}

bool Player::isPrey(const Ref<MainObject>& target) const {
    return target && isNear(*target, SkillWheel::AutoTargetRange()) && mayHunt(*target);
}

Ref<MainObject> Player::nearestPrey() const {
    const int reach = SkillWheel::AutoTargetRange();
    Ref<MainObject> found;
    int nearest = reach + 1;
    for (const Ref<MainObject>& obj : GameScreen::Vecplayers()) {
        if (!obj || !isNear(*obj, reach) || !mayHunt(*obj)) continue;
        if (obj->typeBoss == MON_CAPCHAR) return obj; // nothing else goes on meanwhile
        const int distance = getDistance(x, y, obj->x, obj->y);
        if (distance >= nearest) continue;
        found = obj;
        nearest = distance;
    }
    return found;
}

// --- where he belongs ---

bool Player::isAstray() const {
    const AutoFire::Ground* ground = autoFire().ground();
    if (!ground) return false;
    constexpr int near = 3 * LoadMap::wTile;
    const int distance = getDistance(x, y, ground->x, ground->y), leash = wFocus * 3 / 2;
    return distance > leash || (distance > near && demUnFire > mostSearches);
}

bool Player::walkBack() {
    constexpr int mostTiles = 20;
    const AutoFire::Ground* ground = autoFire().ground();
    if (!ground) return false;
    std::vector<int16_t> way = findWay(ground->x, ground->y, mostTiles);
    if (way.empty() || leavesMap(way, ground->x, ground->y)) {
        if (demUnFire > mostSearches) autoFire().leaveGround(); // it is too far away
        return false;
    }
    walkAlong(std::move(way), ground->x, ground->y);
    xFocus() = yFocus() = -1;
    return true;
}

// Doesn't follow a target that flees from there.
void Player::keepNearBegin() {
    if (!autoFire().isRunning() || isCapCha()) return;
    const Ref<MainObject> target = GameScreen::ObjFocus().lock();
    if (!target || isNear(*target, SkillWheel::AutoTargetRange())) return;
    resetMove();
    nextMonster();
}

// --- things on the ground ---

void Player::autoGetItem() {
    constexpr int ticksBetweenChecks = 200;
    if (GameCanvas::gameTick() % ticksBetweenChecks == 0) checkBag();
    for (const Ref<MainObject>& obj : GameScreen::Vecplayers()) {
        if (!obj || !isThing(*obj) || obj->isSend) continue;
        if (setGetItem(*obj) && getDistance(x, y, obj->x, obj->y) < wFocus) pickUp(*obj);
    }
}

bool Player::isFullInven() { return Item::VecInvetoryPlayer().size() >= maxInven(); }

void Player::checkBag() {
    if (!std::exchange(wasFull, isFullInven()) || !wasFull) return;
    GameCanvas::addInfoChar(T().fullInven);
    Ref<MainObject> target = GameScreen::ObjFocus().lock();
    if (target && isThing(*target)) GameScreen::ObjFocus() = nextInReach();
}

bool Player::setGetItem(const MainObject& obj) const {
    if (ModManager::isAutoPick()) return ModManager::ShouldPickItem(obj);
    if (!autoItem()) return false;
    const AutoGetItem& wanted = *autoItem();
    switch (obj.typeObject) {
    case CAT_ITEM:
        return !isFullInven() && wanted.valueColorItem != AutoGetItem::NO_ITEM &&
               obj.colorName >= wanted.valueColorItem;
    case CAT_POTION: {
        constexpr int health = 0, mana = 1;
        if (obj.colorName != health && obj.colorName != mana) return true;
        const int its = obj.colorName == health ? AutoGetItem::POI_NHAT_MAU : AutoGetItem::POI_NHAT_NANG_LUONG;
        return wanted.isGetPotion == AutoGetItem::POI_NHAT_HET || wanted.isGetPotion == its;
    }
    case CAT_QUEST_ITEM:
    case CAT_MATERIAL: return true;
    default: return false;
    }
}

// --- potions ---

namespace {

// The potion of a quick slot. A sort that is used up gives its slot to the next one.
Ref<MainItem> refillSlot(int slot, int kind) {
    HotKey& key = Player::mhotkey().at(Player::levelTab()).at(slot);
    auto inBag = [&] { return Item::getItemInventory(MainObject::CAT_POTION, key.id); };
    if (key.type != HotKey::POTION || key.typePotion != kind) return nullptr;
    if (const Ref<MainItem> potion = inBag()) return potion;
    key.type = HotKey::EMPTY;
    MainItem::setAddHotKey(kind, MsgDialog::isUutien());
    return key.type == HotKey::POTION ? inBag() : nullptr;
}

} // namespace

void Player::updateAutoPotions() {
    constexpr int ticksBetweenLooks = 5;
    if (!isAutoHPMP() || Action == AC_DIE || GameCanvas::gameTick() % ticksBetweenLooks != 0) return;
    auto drinkBelow = [&](int percent, int64_t value, int64_t full, int slot, int kind) {
        if (full <= 0 || value * 100 / full >= percent) return;
        const Ref<MainItem> potion = refillSlot(slot, kind);
        if (potion && (potion->typePotion == Item::HP || potion->typePotion == Item::MP)) drink(*potion);
    };
    const auto& [health, mana] = MsgDialog::mHPMP();
    drinkBelow(health, hp, maxHp, 4, Item::HP);
    drinkBelow(mana, mp, maxMp, 3, Item::MP);
}

void Player::forgetHabits() {
    isAutoHPMP() = isAutoBuff() = false;
    autoItem().reset();
    MsgDialog::mHPMP() = MsgDialog::usualHPMP;
}

} // namespace duskhold
