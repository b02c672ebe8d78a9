// Whom the own character looks at and whom it may attack.
#include "world/Player.h"

#include "app/GameCanvasDialogs.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/PaintInfoGameScreen.h"
#include "social/MainClan.h"
#include "social/MainHelp.h"
#include "texts/T.h"
#include "world/MainMonster.h"

#include <algorithm>

namespace duskhold {

namespace {

// typePk: everybody's enemy, the colours, and the mode in which the server lists the enemies.
constexpr int massacre = 0, firstColor = 1, lastColor = 9, listed = 10;

// Covers 1 to 9. Without a flag (-1), under massacre (0) or in list mode (10) two equal values
// don't make a common side, so judge() can't take them for one colour.
bool isColor(int pk) { return pk >= firstColor && pk <= lastColor; }

// What he turns to by himself: things first, then monsters, then people. Below 0 never.
int priority(const MainObject& obj) {
    if (Player::isThing(obj)) return 2;
    if (obj.typeObject == MainObject::CAT_MONSTER) return 1;
    // Pets, mounts and other kinds end at -1. setFocus() starts with a best rank of 0 and so
    // passes them over.
    return obj.typeObject == MainObject::CAT_PLAYER || obj.typeObject == MainObject::CAT_NPC ? 0 : -1;
}

// A fallen player doesn't count as dead here, so he can still be kept or chosen as a target. For
// the others either sign of death is enough.
bool isDead(const MainObject& obj) {
    return obj.typeObject != MainObject::CAT_PLAYER && (obj.Action == MainObject::AC_DIE || obj.isDie);
}

} // namespace

// Relies on the order of the categories: one that is inserted between CAT_ITEM and CAT_QUEST_ITEM
// becomes a thing to pick up.
bool Player::isThing(const MainObject& obj) {
    return (obj.typeObject >= CAT_ITEM && obj.typeObject <= CAT_QUEST_ITEM) || obj.typeObject == CAT_MATERIAL;
}

// The riddle is a target like others, so this holds just as long as the focus is on it. Callers
// use it to stop whatever could take the focus away.
bool Player::isCapCha() {
    Ref<MainObject> target = GameScreen::ObjFocus().lock();
    return target && target->typeBoss == MON_CAPCHAR;
}

// --- who may be attacked ---

bool Player::setFirePlayer(MainObject& obj) const {
    // judge() stays silent, which lets loops and checks ask it freely. The message for a lack of
    // health points comes from here, so call this when he really means to strike.
    const Attack answer = judge(obj);
    if (answer == Attack::TooWeak) GameCanvas::addInfoChar(T().yeusuckhoe);
    return answer == Attack::Yes;
}

// Two without a clan are not of the same clan: both pointers must be set before the ids count.
bool Player::isOfOwnClan(const MainObject& obj) const {
    return myClan && obj.myClan && myClan->IdClan == obj.myClan->IdClan;
}

// The id is cut to 16 bits before the comparison: 40000 is looked up as -25536.
bool Player::isOnPkList(int id) const { return std::ranges::count(vecPlayerPk(), static_cast<int16_t>(id)) > 0; }

// The first rule that applies decides.
Player::Attack Player::judge(const MainObject& obj) const {
    auto when = [](bool mayAttack) { return mayAttack ? Attack::Yes : Attack::No; };
    // Comes before all other rules, so neither a town nor his own stun or death overrules it.
    if (obj.canfire()) return Attack::Yes;
    if (obj.isLuaThieng() || GameScreen::isMapLang() || isStun || isDongBang) return Attack::No;
    if (obj.isSleep || obj.isMoveOut) return Attack::Yes;
    // Equal flags count as one side just for colours: 3 and 3 spare each other, 0 and 0 don't.
    const bool isSameColor = isColor(typePk) && obj.typePk == typePk;
    // A clone has the category of a player, but the flags in isEnemy() aren't asked for it. Colour
    // and clan alone protect it.
    if (obj.typeObject == CAT_PLAYER && obj.isClone()) return when(!isSameColor && !isOfOwnClan(obj));
    if (Action == AC_DIE || obj.Action == AC_DIE) return Attack::No;
    if (obj.typeObject != CAT_PLAYER) {
        if (isClanWork(obj)) return Attack::No;
        // Health points are needed against monsters and the like. Players are judged further down,
        // so TooWeak is no answer for them.
        return PointSucKhoe() < 1 ? Attack::TooWeak : Attack::Yes;
    }
    constexpr int mostPoints = 1999;
    // With 1999 points he may still attack players, with 2000 no longer. Monsters have had their
    // answer above.
    if (isSameColor || pointPk > mostPoints) return Attack::No;
    return when(isEnemy(obj));
}

// By the flags of both.
bool Player::isEnemy(const MainObject& other) const {
    constexpr int adult = 11;
    if (typePk == listed && isOnPkList(other.ID)) return true;
    // Once both have to do with caravans this line settles it: a robber and a guard are enemies,
    // two robbers or two guards are not.
    if (isPkVantieu() && other.isPkVantieu()) return (typePk == TYPE_PK_CUOP) != (other.typePk == TYPE_PK_CUOP);
    if (other.typePk == massacre || other.typePk == listed) return true;
    const bool isUninvolved = other.typePk == -1 || other.typePk == typePk || typePk == -1 || typePk == listed;
    // Colour 2 against colour 3 is a fight at any level. Under massacre he may also strike
    // somebody without a flag, from level 11 on: level 10 gives false.
    return !isUninvolved || (typePk == massacre && other.Lv >= adult);
}

bool Player::isClanWork(const MainObject& obj) const {
    // judge() refuses such a monster, and strike() reports the blow to the server by a message of
    // its own instead.
    return obj.typeObject == CAT_MONSTER && obj.typeMonster == MainMonster::MONSTER_QUEST && isOfOwnClan(obj);
}

bool Player::isPeaceful() const { return typePk == -1 || typePk == listed || GameScreen::isMapLang(); }

bool Player::checkGiaoTiep() const {
    Ref<MainObject> target = GameScreen::ObjFocus().lock();
    if (!target) return false;
    if (target->isNPC()) return true;
    const bool isFriend =
        target->typeObject == CAT_PLAYER || (target->typeObject == CAT_MONSTER && isOfOwnClan(*target));
    // TooWeak isn't Yes, so a clan monster that he lacks the health points to strike can still be
    // talked to.
    return isFriend && judge(*target) != Attack::Yes;
}

// --- the target that he turns to by himself ---

bool Player::keepsFocus() const {
    // Taken up within wFocus, let go beyond wFocus + 20. Without this margin a target on the edge
    // would come and go with each step.
    constexpr int margin = 20;
    Ref<MainObject> target = GameScreen::ObjFocus().lock();
    if (!target) return false;
    if (GameScreen::isShowHoiSinh()) return true;
    const Ref<MainHelp>& help = GameScreen::help();
    const bool isLesson = help && help->isAtFirstBlow() && !GameScreen::isMapLang();
    if (target->isNPC() && isLesson) return false;        // it needs a monster
    if (isThing(*target) && target->isSend) return false; // he has reached for it
    return !isDead(*target) && target->canFocus() && getDistance(x, y, target->x, target->y) <= wFocus + margin;
}

void Player::setFocus() {
    Ref<MainObject> target = GameScreen::ObjFocus().lock();
    // While the automatic attack runs, nextMonster() chooses. A riddle or a sacred fire stays in
    // focus even when keepsFocus() would let it go.
    if (autoFire().isRunning() || isCapCha() || (target && target->isLuaThieng()) || keepsFocus()) return;
    if (target) PaintInfoGameScreen::isPaintInfoFocus() = false;

    // updateFocusTimers() stops counting at 20, so this must stay below 20, or the first condition
    // could not come true. It keeps him from turning to people right after losing a monster or a
    // thing.
    constexpr int pause = 19;
    const bool mayBePerson = timeFocusLast > pause || typeFocusLast() == CAT_PLAYER || typeFocusLast() == CAT_NPC;
    Ref<MainObject> best;
    int bestPriority = 0, nearest = wFocus;
    for (const Ref<MainObject>& obj : GameScreen::Vecplayers()) {
        if (!obj || obj->isMainChar() || obj->isRemove || isDead(*obj) || obj->isLuaThieng() || obj->isDongBang ||
            !obj->canFocus() || (isThing(*obj) && obj->isSend))
            continue;
        const int rank = priority(*obj), distance = getDistance(x, y, obj->x, obj->y);
        // Rank beats distance: a thing at 100 replaces a monster at 30, and a monster that comes
        // later in the list can't win it back.
        if (rank < bestPriority || distance > wFocus || (rank == 0 && !mayBePerson)) continue;
        // Distance decides within one rank, and at equal distance the earlier one in the list
        // stays.
        if (rank == bestPriority && distance >= nearest) continue;
        best = obj;
        bestPriority = rank;
        nearest = distance;
    }
    // Also clears the focus when nobody was found.
    GameScreen::ObjFocus() = best;
}

// Runs two counters: how long he has had no target, which setFocus() reads, and how long ago he
// set out, which lets nextFocus() prefer an NPC.
void Player::updateFocusTimers() {
    constexpr int longest = 20, moving = 10, isNear = 5, untilNPC = 60;
    if (Ref<MainObject> target = GameScreen::ObjFocus().lock()) {
        typeFocusLast() = target->typeObject;
        timeFocusLast = 0;
    } else if (timeFocusLast < longest) {
        ++timeFocusLast;
    }
    // Movement lifts the counter from below 5 to 10, and from there it rises whether he walks on
    // or not. The 51st count makes 61, which sets isFocusNPC() and returns the counter to 0.
    if ((vx != 0 || vy != 0) && timeFocusNPC() < isNear) timeFocusNPC() = moving;
    if (isFocusNPC() || timeFocusNPC() <= isNear) return;
    if (++timeFocusNPC() <= untilNPC) return;
    isFocusNPC() = true;
    timeFocusNPC() = 0;
}

// --- the next target, when the player asks for it ---

// Whether he may turn to this one when the player asks for another target.
bool Player::setStatusPk(const MainObject& obj) const {
    // In peace he may turn to anybody. In a fight the NPCs, quest monsters and caravans remain,
    // but ordinary monsters and things fail at the next check, so that the key finds opponents.
    if (isPeaceful() || obj.isNPC() || obj.typeMonster == MainMonster::MONSTER_QUEST || obj.isMonstervantieu())
        return true;
    if (obj.typeObject != CAT_PLAYER) return false;
    const bool isUninvolved = obj.typePk == -1 || obj.typePk == typePk;
    return obj.typePk == massacre || obj.typePk == listed || !isUninvolved || typePk == massacre;
}

// setFocus() has its own, different filter. This one serves the key, and through nextInReach()
// also checkBag().
bool Player::isNextFocus(const MainObject& obj) const {
    const bool isFollower = obj.typeObject == CAT_PET || obj.typeObject == CAT_MOUNT;
    if (obj.isMainChar() || obj.isRemove || isDead(obj) || isFollower || obj.isLuaThieng() || obj.isDongBang)
        return false;
    const bool isShopper =
        obj.typeObject == CAT_PLAYER && !obj.isSelling() && PaintInfoGameScreen::isMarket(LoadMap::me()->idMap);
    // In a market the players without a shop would only be in the way. Things are left out while
    // autoItem() is set, as autoGetItem() looks after them.
    if (isShopper || (isThing(obj) && autoItem())) return false;
    return setStatusPk(obj) && obj.canFocus() && getDistance(x, y, obj.x, obj.y) < wFocus;
}

Ref<MainObject> Player::nextNPC() const {
    const Ref<MainObject> target = GameScreen::ObjFocus().lock();
    const bool isArena = PaintInfoGameScreen::isMapArena(LoadMap::me()->idMap);
    for (const Ref<MainObject>& obj : GameScreen::Vecplayers()) {
        // Takes the first in list order, not the nearest. The present target is left out, so null
        // comes back when it is the sole NPC around.
        if (!obj || !obj->isNPC() || obj == target || getDistance(x, y, obj->x, obj->y) >= wFocus) continue;
        const bool isOfOwnSide = isArena && obj->typeObject == CAT_PLAYER && obj->typePk == typePk;
        if (!isOfOwnSide) return obj;
    }
    return nullptr;
}

void Player::focusEnemy() {
    const Ref<MainObject> target = GameScreen::ObjFocus().lock();
    // A listed player who is already in focus stays there, else each call would jump back to the
    // first of the list.
    if (typePk != listed || (target && target->typeObject == CAT_PLAYER && isOnPkList(target->ID))) return;
    for (const int id : vecPlayerPk())
        if (Ref<MainObject> enemy = get_Object(id, CAT_PLAYER)) {
            GameScreen::ObjFocus() = enemy;
            return;
        }
}

void Player::nextFocus() {
    if (isCapCha()) return;
    // The exchange uses up the preference for NPCs: the next press goes through all targets again,
    // until updateFocusTimers() renews it.
    Ref<MainObject> found = std::exchange(isFocusNPC(), false) ? nextNPC() : nullptr;
    if (!found) found = nextInReach();
    // With nobody else in reach the old target stays, and it is taken in hand anew.
    if (!found) found = GameScreen::ObjFocus().lock();
    GameScreen::ObjFocus() = found;
    autoFire().pause();
    if (found) takeInHand(*found);
}

// The first one behind the target, else the first one before it.
Ref<MainObject> Player::nextInReach() const {
    const Ref<MainObject> target = GameScreen::ObjFocus().lock();
    bool isBehind = false;
    Ref<MainObject> first, next;
    // One pass is enough. For the list A, T, B with target T, A becomes first and B next, so B is
    // returned. For A, B, T nothing follows T and A is returned. Without a target it is the first
    // that fits.
    for (const Ref<MainObject>& obj : GameScreen::Vecplayers()) {
        if (obj && obj == target) {
            isBehind = true;
        } else if (obj && !next && isNextFocus(*obj)) {
            if (!first) first = obj;
            if (isBehind) next = obj;
        }
    }
    return next ? next : first;
}

void Player::takeInHand(MainObject& target) {
    // Caravans that he spares and the clan's monsters are reported as no prey, so that the
    // automatic attack doesn't treat them as something to hunt.
    const bool isPrey = target.typeObject == CAT_MONSTER && !isSpared(target) && !isClanWork(target);
    autoFire().yieldTo(target, isPrey);
}

} // namespace duskhold
