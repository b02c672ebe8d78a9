/*
 * Carries a skill from the order to its effect. setFireSkill records kind and targets, then shows
 * the effect at once for monsters and pets, begins the pose, or leaves an intent in the caster's
 * KillFire, xFire, yFire and vecObjFocusSkill. updateWalk follows that intent and calls
 * setFireSkill again on arrival, so a target that has moved off leads to another walk. beginPose
 * fixes the tick in which updateEffSkill starts the effect. For the own character that tick also
 * sends the skill and starts the countdown that mustWait checks.
 */
#include "skills/ListSkill.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "host/Clock.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "skills/EffectSkill.h"
#include "skills/MainListSkill.h"
#include "skills/Skill.h"
#include "skills/SplashSkill.h"
#include "texts/T.h"
#include "world/Pet.h"
#include "world/Player.h"

#include <optional>

namespace duskhold {

PerTab<int64_t> ListSkill::lastTimeAttack;

namespace {

// The own character's next skill waits: when the last one was sent, and for how long (milliseconds).
PerTab<int64_t> lastTime;
PerTab<int> GlobalCountdown;

// How long the effect of a buff lasts, in milliseconds.
constexpr int petBuffTime = 500, buffTime = 1250;

constexpr int longestWay = 12; // tiles to a target

struct Place {
    int x, y;
};

// An open place around a target, on the caster's side if there is one.
std::optional<Place> placeAround(const MainObject& target, const MainObject& caster, int distance) {
    constexpr int tries = 12, widestTurn = 90;
    int angle = CRes::angle(caster.x - target.x, caster.y - target.y);
    for (int i = 0; i < tries; ++i) {
        angle = CRes::fixangle(angle);
        // Sine and cosine are scaled by 1024, hence the shift: distance 40 with a cosine of 512
        // gives 20 pixels.
        const Place place{target.x + (distance * CRes::cos(angle) >> 10),
                          target.y + (distance * CRes::sin(angle) >> 10)};
        const int tile = LoadMap::me()->getTile(place.x, place.y);
        if (tile != LoadMap::T_MAP_STAND && tile != LoadMap::T_MAP_NULL) return place;
        // Turns on from the last angle, not from the first, so the tries wander around the target.
        angle += CRes::random_Am_0(widestTurn);
    }
    return std::nullopt;
}

// False when the way is too long, or would lead a hunter out of the map.
bool walkTo(Player& player, const Place& place) {
    constexpr int tile = LoadMap::wTile;
    std::vector<int16_t> way =
        GameScreen::updateFindRoad(place.x / tile, place.y / tile, player.x / tile, player.y / tile, longestWay);
    if (way.size() > longestWay || (Player::autoFire().isHunting() && player.leavesMap(way, place.x, place.y)))
        return false;
    // Read before `way` is moved from. With an empty way he heads straight for the place.
    const bool isStraight = way.empty();
    player.walkAlong(std::move(way), place.x, place.y);
    if (isStraight) {
        player.toX = place.x;
        player.toY = place.y;
    }
    Player::xFocus() = Player::yFocus() = -1;
    return true;
}

bool isInReach(const MainObject& caster, const MainObject& target, int range) {
    // Measured to a point a quarter of the target's height above its y: 10 pixels up for a hOne of
    // 40.
    return range >= MainObject::getDistance(caster.x, caster.y, target.x, target.y - target.hOne / 4);
}

Player* ownCharacter(MainObject& object) {
    // Compares addresses, so any other object gives nullptr, and so does every object while there
    // is no player.
    Player* player = GameScreen::player().get();
    return &object == player ? player : nullptr;
}

// The server takes the own character's next skill only after a while.
bool mustWait(MainObject& caster) {
    // A clock that was set back makes this negative, which ends the wait instead of stretching it.
    // With a countdown of 800 he still waits at 800 and is free at 801.
    const int64_t passed = GameCanvas::timeNow() - lastTime();
    return ownCharacter(caster) && passed >= 0 && passed <= GlobalCountdown();
}

} // namespace

void ListSkill::setFireSkill(MainObject& caster, const SkillTargets& targets, int IndexSkill, int classBuff) {
    const bool isMonster = caster.typeObject == MainObject::CAT_MONSTER;
    Pet* pet = dynamic_cast<Pet*>(&caster);
    const int row = pet ? MainListSkill::PET : isMonster ? MainListSkill::MONSTER : caster.clazz;
    const int kind = MainListSkill::mSkillAllClasses(row, IndexSkill);
    const Ref<Object_Effect_Skill> first = targets.elementAt(0);
    // Leaves before any field changes, so a cast that is already under way goes on.
    if (!first || kind == MainListSkill::UNDEFINED) return;

    const Ref<MainObject> target = MainObject::get_Object(first->ID, first->tem);
    obj = &caster;
    classbuff = classBuff;
    objBeKill = target;
    vecObjBeKill = targets;
    skill = kind;
    index = IndexSkill;
    if (caster.Action == MainObject::AC_DIE || !target || target->Action == MainObject::AC_DIE)
        return giveUp(caster);

    // These two have no pose. A monster's kinds are codes of effects.
    if (isMonster) return showBuff(caster, kind, buffTime);
    if (pet) {
        caster.resetXY();
        showBuff(caster, MainListSkill::killType(kind)->effect, petBuffTime);
        return pet->setState(Pet::WAIT);
    }

    // The intent that updateWalk looks for. A walk or a wait keeps it; beginPose and giveUp set it
    // back to -1.
    caster.KillFire = IndexSkill;
    const int range =
        ownCharacter(caster) ? MainListSkill::getRange(IndexSkill) : MainListSkill::killType(kind)->range;
    if (!isInReach(caster, *target, range)) return approach(caster, *target, range);
    if (!mustWait(caster)) return beginPose(caster, *target);
    // He waits as at the end of a walk: a step or another skill comes first.
    caster.resetXY();
    // His own position is the end of the walk, so updateWalk finds him there and casts as soon as
    // mustWait allows it.
    caster.xFire = caster.x;
    caster.yFire = caster.y;
    caster.vecObjFocusSkill = vecObjBeKill;
}

void ListSkill::showBuff(MainObject& caster, int code, int milliseconds) const {
    if (classbuff == NO_BUFF) return;
    GameScreen::addEffectKillSubTime(code, caster.ID, caster.typeObject, vecObjBeKill,
                                     MainListSkill::mBuffAllClasses(classbuff, index), milliseconds);
}

void ListSkill::giveUp(MainObject& caster) {
    caster.KillFire = caster.IDAttack = -1;
    caster.vecObjFocusSkill.removeAllElements();
}

void ListSkill::endWalk(MainObject& caster) {
    caster.posTransRoad.clear();
    caster.xStopMove = caster.yStopMove = 0;
    // With his goal where he stands, nothing is left to walk to.
    caster.toX = caster.x;
    caster.toY = caster.y;
    giveUp(caster);
}

void ListSkill::updateWalk(MainObject& caster, int near) {
    constexpr int mostTries = 5, mostStill = 15; // ticks
    if (caster.KillFire == -1) {
        caster.timeHuyKill = 0;
        return;
    }
    const Ref<MainObject> target = objBeKill.lock();
    const bool isOver =
        caster.Action == MainObject::AC_DIE || !target || target->isRemove || target->Action == MainObject::AC_DIE;
    // Each axis is checked alone, so the area is a square: with a `near` of 4, being off by 4 both
    // ways still counts.
    const bool isThere = std::abs(caster.x - caster.xFire) <= near && std::abs(caster.y - caster.yFire) <= near;
    const bool isStill = caster.x == xBefore && caster.y == yBefore;
    // Counts ticks in a row without a step, short of the goal; the sixteenth ends the walk.
    // Waiting at the goal for the countdown keeps it at 0.
    timeStill = isStill && !isThere ? timeStill + 1 : 0;
    xBefore = caster.x;
    yBefore = caster.y;
    if (isOver || timeStill > mostStill) return endWalk(caster);
    if (!isThere || mustWait(caster)) return;
    caster.posTransRoad.clear();
    // Checks the reach afresh: it begins the pose, which clears KillFire, or picks a new place if
    // the target has moved away.
    setFireSkill(caster, caster.vecObjFocusSkill, caster.KillFire);
    // Counts casts, not ticks of waiting. Five may each lead to another walk; at the sixth he
    // strikes from where he is, so a target that keeps moving can't draw him on for ever.
    if (++caster.timeHuyKill <= mostTries) return;
    caster.posTransRoad.clear(); // he would walk out of his strike
    fireSkillFree();
    caster.timeHuyKill = 0;
    caster.KillFire = -1;
}

// Checks neither the reach nor the countdown.
void ListSkill::fireSkillFree() {
    const Ref<MainObject> from = obj.lock(), target = objBeKill.lock();
    if (!from) return;
    if (target)
        beginPose(*from, *target);
    else
        giveUp(*from);
}

void ListSkill::beginPose(MainObject& caster, const MainObject& target) {
    const KillType& kind = *MainListSkill::killType(skill);
    // A gun is drawn faster.
    const int pace = caster.clazz == MainObject::XATHU ? 2 : 1;
    // The tick of the effect and the plash are both divided, which keeps them in step: at pace 2 a
    // frame of 9 becomes 4.
    frame = kind.frame / pace;
    caster.resetXY();
    caster.beginFire();
    caster.PlashNow->setPlash(kind.plash / pace);
    // Ends the intent; otherwise updateWalk would cast again during the pose.
    caster.KillFire = -1;
    if (skill == MainListSkill::KILL_SUNG_RAIN_LIGHTNING)
        caster.Direction = MainObject::DIR_UP;
    else
        MainObject::resetDirection(caster, target);
    setEff_More(caster);
}

// He gathers strength; the own character's skill begins to cool down.
void ListSkill::setEff_More(MainObject& caster) const {
    if (Player* player = ownCharacter(caster)) player->setAddDelaySkill(skill, index);
    const KillType& kind = *MainListSkill::killType(skill);
    const int code = skill == MainListSkill::KILL_SUNG_RAIN_LIGHTNING ? EffectSkill::EFF_STAR_POINT_IN
                                                                      : EffectSkill::EFF_STAR_LINE_IN;
    if (kind.charge > 0)
        GameScreen::addEffectKillTime(code, caster.ID, caster.typeObject, vecObjBeKill, kind.charge,
                                      kind.chargeHands);
}

// --- walking there ---

void ListSkill::approach(MainObject& caster, MainObject& target, int range) {
    constexpr int nearer = 5;
    // Aims 5 pixels inside the reach, at 55 for a range of 60, which leaves room for rounding and
    // for a walk that stops a little short.
    const std::optional<Place> place = placeAround(target, caster, range - nearer);
    if (!place) return giveUpTooFar(caster, target);
    if (Player* player = ownCharacter(caster)) {
        if (!walkTo(*player, *place)) return giveUpTooFar(caster, target);
    } else {
        // Others get a goal only, without a road or a limit on its length.
        caster.toX = place->x;
        caster.toY = place->y;
    }
    // Stored only once the way is accepted. updateWalk measures the arrival against this place and
    // casts at these targets.
    caster.xFire = place->x;
    caster.yFire = place->y;
    timeStill = 0;
    caster.vecObjFocusSkill = vecObjBeKill;
}

// The walk ends for any caster; the message and a hunter's way back are for the own character
// alone.
void ListSkill::giveUpTooFar(MainObject& caster, MainObject& target) {
    endWalk(caster);
    Player* player = ownCharacter(caster);
    if (!player) return;
    GameCanvas::addInfoChar(T().farfocus);
    if (!Player::autoFire().isHunting()) return;
    target.isSend = true; // he passes it over for a while
    player->walkBack();
}

// --- striking ---

void ListSkill::updateEffSkill() {
    const Ref<MainObject> from = obj.lock(), target = objBeKill.lock();
    if (!from) return;
    if (!target) return giveUp(*from);
    // The effect and the message wait for this very tick. A pose that is broken off earlier sends
    // nothing and starts no countdown.
    if (from->fplash != frame) return;

    if (Player* player = ownCharacter(*from)) {
        if (const Ref<Skill> learned = MainListSkill::getSkillFormId(index)) {
            GlobalCountdown() = learned->performDur;
            lastTime() = GameCanvas::timeNow();
            // Has to come before the effect below, because it replaces vecObjBeKill with the
            // targets that the skill reaches.
            sendSkill(*player, target);
        }
    }
    const int code = MainListSkill::killType(skill)->effect;
    if (classbuff == NO_BUFF)
        GameScreen::addEffectKill(code, from->ID, from->typeObject, vecObjBeKill);
    else
        showBuff(*from, code, buffTime);
}

// Asks the server for it, with all targets that it reaches.
void ListSkill::sendSkill(Player& player, const Ref<MainObject>& target) {
    vecObjBeKill = player.setSkillLan(index, target); // says whether it is a buff, too
    GlobalService::Targets victims;
    for (const Ref<Object_Effect_Skill>& party : vecObjBeKill)
        victims.addElement(MainObject::get_Object(party->ID, party->tem));
    // A target that no longer resolves to an object isn't sent, though it stays in vecObjBeKill
    // for the effect.
    victims.removeIf([](const Ref<MainObject>& victim) { return !victim; });
    // Asked first, since a buff goes out this way whatever its target is. Without a buff, a target
    // that is neither player nor monster sends nothing.
    if (classbuff != NO_BUFF)
        GlobalService::BuffMore(index, target->typeObject, victims);
    else if (target->typeObject == MainObject::CAT_PLAYER)
        GlobalService::fire_Pk(victims, index);
    else if (target->typeObject == MainObject::CAT_MONSTER)
        GlobalService::fire_monster(victims, index);
}

void ListSkill::doSetTimeAtt() { lastTimeAttack() = host::milliseconds(); }

// Independent of the countdown in mustWait. After an attack at 10000 this is false up to 10600 and
// true from 10601.
bool ListSkill::canAttack() { return host::milliseconds() - lastTimeAttack() > limitTimeAtt; }

} // namespace duskhold
