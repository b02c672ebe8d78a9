// What the own character does by itself: attacks, picks up, drinks.
#include "world/Player.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/Main.h"
#include "app/MsgDialog.h"
#include "automation/ModManager.h"
#include "automation/SkillWheel.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "skills/ListSkill.h"
#include "texts/T.h"

namespace duskhold {

// --- attacks ---

void Player::beginAutoFire(bool isContinuous) {
    isAutoFire() = 1;
    isCurAutoFire() = isContinuous;
    xBeginAutoFire() = x;
    yBeginAutofire() = y;
}

void Player::dofire() {
    if (isAutoFire() == 1) return;
    const bool isPaused = isAutoFire() == 0;
    if (!isPaused) GameCanvas::keyMyPressed().at(Main::isPC() && !isCapCha() ? 3 : 25) = true;
    beginAutoFire(isPaused);
    timeResetAuto() = 60;
}

void Player::dofire_() {
    beginAutoFire(true);
    timeResetAuto() = 60;
}

bool Player::isHunting() { return isAutoFire() == 1 && (isCurAutoFire() || ModManager::isAutoAttack()); }

void Player::setValueAuto(int value) {
    if (isAutoFire() == -1) return;
    isAutoFire() = isCurAutoFire() ? value : -1;
    if (isAutoFire() == 0) xBeginAutoFire() = yBeginAutofire() = -1;
}

void Player::nextMonster() {
    if (!isCurAutoFire()) {
        isAutoFire() = -1;
        return;
    }
    Ref<MainObject> found;
    int nearest = SkillWheel::AutoTargetRange();
    for (const Ref<MainObject>& obj : GameScreen::Vecplayers()) {
        if (!obj || obj->typeObject != CAT_MONSTER || obj->Action == AC_DIE || obj->isDie || obj->isRemove ||
            obj->isSend || obj->isLuaThieng() || isSpared(*obj) || isClanWork(*obj))
            continue;
        const int distance = getDistance(x, y, obj->x, obj->y);
        if (distance > nearest) continue;
        found = obj;
        if (obj->typeBoss == MON_CAPCHAR) break;
        nearest = distance;
    }
    if (found) GameScreen::ObjFocus() = found;
    PaintInfoGameScreen::isPaintInfoFocus() = bool(found);
    demUnFire = found ? 0 : demUnFire + 1;
}

void Player::setAutoFire() {
    if (!ListSkill::canAttack()) return;
    Ref<MainObject> target = GameScreen::ObjFocus().lock();
    const bool isPrey = target && target->typeObject == CAT_MONSTER && target->Action != AC_DIE &&
                        !target->isDie && !target->isSend;
    if (!isPrey) {
        GameScreen::ObjFocus() = nullptr;
        nextMonster();
        target = GameScreen::ObjFocus().lock();
    }
    if (target && target->typeBoss != MON_CAPCHAR) SkillWheel::AutoCast(this);
}

void Player::updateAutoFire() {
    if (isAutoFire() != 1 || !posTransRoad.empty()) return;
    if (PointSucKhoe() < 1)
        isAutoFire() = 0;
    else
        noteStanding();
    if (Action == AC_FIRE) return;
    if (Action == AC_DIE) return setCurAutoFire();
    if (walkBack()) return;
    setAutoFire();
    if (Action == AC_DIE) setCurAutoFire();
}

// Gives up a target that he can't get at.
void Player::noteStanding() {
    constexpr int mostTicks = 500;
    coutauto = Action == AC_STAND ? coutauto + 1 : 0;
    if (coutauto <= mostTicks) return;
    GameCanvas::addInfoChar(T().farfocus);
    KillFire = IDAttack = -1;
    vecObjFocusSkill.removeAllElements();
    coutauto = 0;
}

// Goes back to where he began when he has come far from there, or has found nothing for long.
bool Player::walkBack() {
    constexpr int mostSearches = 100;
    const int xBegin = xBeginAutoFire(), yBegin = yBeginAutofire();
    if (xBegin < 0 || yBegin < 0) return false;
    if (getDistance(x, y, xBegin, yBegin) <= wFocus * 3 / 2 && demUnFire <= mostSearches) return false;
    return walkToBegin();
}

bool Player::walkToBegin() {
    constexpr int mostTiles = 20;
    const int xBegin = xBeginAutoFire(), yBegin = yBeginAutofire();
    std::vector<int16_t> way = findWay(xBegin, yBegin, mostTiles);
    if (leavesMap(way, xBegin, yBegin)) way.clear();
    const bool isFound = !way.empty();
    walkAlong(std::move(way), xBegin, yBegin);
    xFocus() = yFocus() = -1;
    return isFound;
}

void Player::keepNearBegin() {
    if (isAutoFire() != 1) return;
    Ref<MainObject> target = GameScreen::ObjFocus().lock();
    const int reach = SkillWheel::AutoTargetRange();
    if (target && getDistance(target->x, target->y, xBeginAutoFire(), yBeginAutofire()) > reach) nextMonster();
}

// --- things on the ground ---

void Player::autoGetItem() {
    constexpr int ticksBetweenChecks = 200;
    if (GameCanvas::gameTick() % ticksBetweenChecks == 0) checkBag();
    for (const Ref<MainObject>& obj : GameScreen::Vecplayers()) {
        if (!obj || !isThing(*obj) || obj->isSend) continue;
        // One that is not wanted now, or too far away, is looked at again after a while.
        if (setGetItem(*obj) && getDistance(x, y, obj->x, obj->y) < wFocus) pickUp(*obj);
        obj->isSend = true;
    }
}

void Player::checkBag() {
    const bool wasFull = isFullInven();
    isFullInven() = Item::VecInvetoryPlayer().size() >= maxInven();
    if (!wasFull || !isFullInven()) return;
    GameCanvas::addInfoChar(T().fullInven);
    Ref<MainObject> target = GameScreen::ObjFocus().lock();
    if (target && isThing(*target)) nextFocus();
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
Ref<MainItem> potionOn(int slot, int kind) {
    HotKey& key = Player::mhotkey().at(Player::levelTab()).at(slot);
    auto inBag = [&] { return Item::getItemInventory(MainObject::CAT_POTION, key.id); };
    const bool isPotion = key.type == HotKey::POTION && key.typePotion == kind;
    if (isPotion && !inBag()) key.type = HotKey::EMPTY;
    MainItem::setAddHotKey(kind, MsgDialog::isUutien());
    return key.type == HotKey::POTION && key.typePotion == kind ? inBag() : nullptr;
}

} // namespace

void Player::updateAutoPotions() {
    constexpr int ticksBetweenLooks = 5;
    if (!isAutoHPMP() || Action == AC_DIE || GameCanvas::gameTick() % ticksBetweenLooks != 0) return;
    auto drinkBelow = [&](int percent, int64_t value, int64_t full, int slot, int kind) {
        if (full <= 0 || value * 100 / full >= percent) return;
        const Ref<MainItem> potion = potionOn(slot, kind);
        if (potion && (potion->typePotion == Item::HP || potion->typePotion == Item::MP)) drink(*potion);
    };
    const auto& [health, mana] = MsgDialog::mHPMP();
    drinkBelow(health, hp, maxHp, 4, Item::HP);
    drinkBelow(mana, mp, maxMp, 3, Item::MP);
}

} // namespace duskhold
