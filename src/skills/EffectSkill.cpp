#include "skills/EffectSkill.h"

#include "app/GameCanvas.h"
#include "game/GameScreen.h"
#include "game/LoadMapScreen.h"
#include "skills/EffectSkillTable.h"
#include "world/MainObject.h"
#include "world/Player.h"

namespace duskhold {

EffectSkill::EffectSkill(int typeKill, const Object_Effect_Skill& caster, SkillTargets targets, int subType)
    : vecObjBeKill(std::move(targets)), subType(subType) {
    typeEffect = typeKill;
    f = -1;
    time = GameCanvas::timeNow();
    if (LoadMapScreen::isNextMap() && !vecObjBeKill.isEmpty())
        start(caster);
    else
        isRemove = isStop = true;
}

EffectSkill::EffectSkill(int type, int x, int y, int time, int id, int tem) : time(GameCanvas::timeNow()) {
    typeEffect = type;
    timeRemove = time;
    this->x = x;
    this->y = y;
    if (auto place = EffectSkillTable::row(type).place) place(*this, time, id, tem);
}

EffectSkill::EffectSkill(int x, int y, int xto, int yto, int indexpos) : xto(xto), yto(yto), indexpost(indexpos) {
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
    if (!objKill || !objBeKillMain) return;

    const MainObject& from = row.isReturning ? *objBeKillMain : *objKill;
    const MainObject& to = row.isReturning ? *objKill : *objBeKillMain;
    x = from.x;
    y = from.y - from.hOne / 2;
    toX = to.x;
    toY = to.y - to.hOne / 2;
    if (!row.keepsFacing) MainObject::resetDirection(*objKill, *objBeKillMain);
    Direction = objKill->Direction;
    isEff = objKill == GameScreen::player() && typeEffect != EFF_XP;
    isStop = !MainObject::isInScreen(*objKill) && !MainObject::isInScreen(*objBeKillMain);
    if (!isStop && row.setUp) row.setUp(*this);
}

void EffectSkill::update() {
    constexpr int longestLife = 200; // ticks, of what has no end of its own
    const EffectSkillRow& row = EffectSkillTable::row(typeEffect);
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
    if (f > longestLife && (timeRemove == 0 || !row.update)) removeEff();
}

void EffectSkill::paint(mGraphics& g) {
    if (isRemove) return;
    try {
        if (auto paint = EffectSkillTable::row(typeEffect).paint) paint(*this, g);
    } catch (const std::exception&) {
        removeEff();
    }
}

void EffectSkill::setObjFrom(int id, int tem) { objKill = MainObject::get_Object(id, tem); }

void EffectSkill::setTimeRemove(int) {}

void EffectSkill::removeEff() {
    if (isRemove) return;
    isRemove = isStop = true;
    VecEff.clear();
    VecSubEff.clear();
    VecLine.clear();
    if (timeAddNum == -1) addNum();
    f = -1;
}

} // namespace duskhold
