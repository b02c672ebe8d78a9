/*
 * Runs the life of one skill effect: it finds caster and targets, applies the hit points they have
 * left, ticks and draws by the functions of its table row, and ends. The first constructor goes
 * through start, setUp and hurtTargets; the other two only place a picture and hurt nobody. After
 * that update drives everything, and each way to end leads through removeEff, which makes up for a
 * hit not shown yet.
 */
#include "skills/EffectSkill.h"

#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "game/LoadMapScreen.h"
#include "platform/CRes.h"
#include "platform/mSystem.h"
#include "skills/EffectSkillTable.h"
#include "world/MainObject.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

EffectSkill::EffectSkill(int typeKill, const Object_Effect_Skill& caster, SkillTargets targets, int subType)
    : vecObjBeKill(std::move(targets)), subType(subType) {
    typeEffect = typeKill;
    // The first update makes this 0; until then paint draws nothing.
    f = -1;
    time = GameCanvas::timeNow();
    // start reads the first target, so an empty list must not get there.
    if (LoadMapScreen::isNextMap() && !vecObjBeKill.isEmpty())
        start(caster);
    else
        isRemove = isStop = true;
}

EffectSkill::EffectSkill(int type, int x, int y, int time, int id, int tem)
    : isEff(true), time(GameCanvas::timeNow()), isSetUp(true) {
    typeEffect = type;
    timeRemove = time;
    this->x = x;
    this->y = y;
    if (auto place = EffectSkillTable::row(type).place) place(*this, time, id, tem);
}

EffectSkill::EffectSkill(int x, int y, int xto, int yto, int indexpos)
    : isEff(true), xto(xto), yto(yto), indexpost(indexpos), isSetUp(true) {
    typeEffect = EFF_PHAO_THANH;
    this->x = x;
    this->y = y;
    if (auto setUp = EffectSkillTable::row(typeEffect).setUp) setUp(*this);
}

void EffectSkill::start(const Object_Effect_Skill& caster) {
    const EffectSkillRow& row = EffectSkillTable::row(typeEffect);
    const Object_Effect_Skill& first = *vecObjBeKill.firstElement();
    objKill = MainObject::get_Object(caster.ID, caster.tem);
    objBeKillMain = MainObject::get_Object(first.ID, first.tem);
    const bool isOwn = objKill && objKill == GameScreen::player();
    // An own blow counts as shown elsewhere, so addNum is skipped in its tick.
    isEff = row.hit == EffectSkillRow::NOTHING || row.hit == EffectSkillRow::PASSED_ON ||
            (isOwn && row.hit == EffectSkillRow::BLOW);
    if (objKill && objBeKillMain) setUp(row);
    const bool isPassedOn = row.hit == EffectSkillRow::PASSED_ON && objKill;
    // Comes after setUp, which thus still sees the full list of targets. A hit that would be
    // passed on is applied here if its caster cannot be found.
    if (row.hit != EffectSkillRow::NOTHING && !isPassedOn) hurtTargets();
}

void EffectSkill::setUp(const EffectSkillRow& row) {
    // A returning effect flies from target to caster, yet the caster still turns towards the
    // target.
    const MainObject& from = row.isReturning ? *objBeKillMain : *objKill;
    const MainObject& to = row.isReturning ? *objKill : *objBeKillMain;
    x = from.x;
    y = from.y - from.hOne / 2;
    toX = to.x;
    toY = to.y - to.hOne / 2;
    if (!row.keepsFacing) MainObject::resetDirection(*objKill, *objBeKillMain);
    Direction = objKill->Direction;
    // With both out of view, nothing is set up. The first update then ends the effect, and
    // timeAddNum is still -1, so removeEff shows the hit.
    isSetUp = row.setUp && (MainObject::isInScreen(*objKill) || MainObject::isInScreen(*objBeKillMain));
    if (isSetUp) row.setUp(*this);
}

void EffectSkill::hurtTargets() {
    // Backwards, because targets that are gone are taken out on the way.
    for (int i = vecObjBeKill.size() - 1; i >= 0; --i) {
        const Ref<Object_Effect_Skill> hit = vecObjBeKill.elementAt(i);
        const Ref<MainObject> target = hit ? MainObject::get_Object(hit->ID, hit->tem) : nullptr;
        if (!target) {
            vecObjBeKill.removeElementAt(i);
        } else if (target->Action != MainObject::AC_DIE && target->hp.take(hit->hpLast)) {
            // The own character is never put to death here, even with no hit points left.
            if (target->hp >= 1 || target->isMainChar()) continue;
            die(*target);
            if (objKill) MainObject::startDeadFly(target, objKill->ID, CRes::random(3));
        }
    }
    if (vecObjBeKill.isEmpty()) isStop = true;
}

void EffectSkill::update() {
    constexpr int longestLife = 200; // ticks, of what has no end of its own
    const EffectSkillRow& row = EffectSkillTable::row(typeEffect);
    // What passes its hit on must run even out of view, or its targets would never feel it.
    if (!isSetUp && row.hit != EffectSkillRow::PASSED_ON) return removeEff();
    ++f;
    ++subf;
    try {
        if (objBeKillMain) {
            xEff = objBeKillMain->x;
            yEff = objBeKillMain->y - objBeKillMain->hOne / 2;
        }
        if (timeAddNum > 0 && f == timeAddNum) {
            if (!isEff) addNum();
            playSound(row.hitSound);
        }
        if (row.update) row.update(*this);
    } catch (const std::exception&) { // somebody whom it needs is gone
        removeEff();
    }
    MainEffect::update();
    // An effect with a timeRemove and an update of its own may outlast the limit.
    if (f > longestLife && (timeRemove == 0 || !row.update)) removeEff();
}

void EffectSkill::paint(mGraphics& g) {
    if (isRemove || f < 0) return; // it has not begun
    try {
        if (auto paint = EffectSkillTable::row(typeEffect).paint) paint(*this, g);
    } catch (const std::exception&) {
        removeEff();
    }
}

void EffectSkill::setObjFrom(int id, int tem) { objKill = MainObject::get_Object(id, tem); }

void EffectSkill::setTimeRemove(int time) {
    struct Hold {
        int type;
        bool MainObject::*isHeld;
        int64_t MainObject::*until;
    };
    static constexpr Hold holds[] = {{EFF_BOSS_Medusa2, &MainObject::isDongBang, &MainObject::timeDongBang},
                                     {EFF_PET_OWL, &MainObject::isSleep, &MainObject::timeSleep},
                                     {EFF_PET_EAGLE, &MainObject::isStun, &MainObject::timeStun},
                                     {EFF_BOSS_84_NO, &MainObject::isnoBoss84, &MainObject::timenoBoss84},
                                     {EFF_BOSS_NO, &MainObject::isno, &MainObject::timeno}};
    static constexpr Hold binding{0, &MainObject::isBinded, &MainObject::timeBind};
    if (!objBeKillMain) return;
    MainObject& held = *objBeKillMain;
    const Hold* special = std::ranges::find(holds, typeEffect, &Hold::type);
    // Types that are not in the list bind their target.
    const Hold& hold = special == std::end(holds) ? binding : *special;
    timeRemove = static_cast<int16_t>(time);
    // Target and destination become the same place, so that it stops where it stands and the
    // effect sits on it.
    x = held.toX = held.x;
    y = held.toY = held.y;
    held.vx = held.vy = 0;
    // A time of 0 lifts the hold instead of setting it.
    held.*hold.isHeld = timeRemove != 0;
    held.*hold.until = mSystem::currentTimeMillis() + int64_t{timeRemove} * 1000;
}

void EffectSkill::removeEff() {
    // A second call does nothing, so the hit is not shown twice.
    if (isRemove) return;
    isRemove = isStop = true;
    VecEff.clear();
    VecSubEff.clear();
    VecLine.clear();
    // With timeAddNum = 7, an end in tick 4 shows the hit now. This needs the old f, which is
    // therefore reset only afterwards.
    if (timeAddNum == -1 || (!isEff && f < timeAddNum)) addNum();
    f = -1;
}

} // namespace duskhold
