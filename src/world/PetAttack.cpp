// How pets fight, and what their strikes show.
#include "world/Pet.h"

#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "skills/EffectEnd.h"
#include "skills/EffectNum.h"
#include "skills/EffectSkill.h"

namespace duskhold {

// Expects vecObjskill to be filled. It leaves state alone, and runAttack is not called until that
// is ATTACK. Counting from 0 gives a fire blast its full number of strikes again.
void Pet::initAttackState(int skillId) {
    attackType = skillId;
    isRunAttack = true;
    attackCount = 0;
    timeBeginMoveAttack = GameCanvas::timeNow();
}

// The attack is over when its target is gone.
void Pet::runAttack() {
    // The first target decides where the pet goes and whether the attack lasts; strike then hits
    // the whole list.
    const Ref<Object_Effect_Skill> first = vecObjskill.elementAt(0);
    if (const Ref<MainObject> target = first ? get_Object(first->ID, first->tem) : nullptr) return attack(*target);
    isRunAttack = false;
    state = WAIT;
}

void Pet::strike() {
    constexpr int blasts = 3;
    addAttackEffect();
    for (const Ref<Object_Effect_Skill>& hit : vecObjskill)
        if (Ref<MainObject> target = get_Object(hit->ID, hit->tem)) target->hp.take(hit->hpLast);
    ++attackCount;
    // A fire blast stays in ATTACK after its first and second strike and waits after the third.
    // Other attacks end with one.
    if (attackType != ATTACK_FIRE_BLAST || attackCount >= blasts) state = WAIT;
}

void Pet::addAttackEffect() {
    const Ref<MainObject> master = owner.lock();
    auto showNumbers = [&] {
        for (const Ref<Object_Effect_Skill>& hit : vecObjskill)
            if (Ref<MainObject> target = get_Object(hit->ID, hit->tem); target && hit->hpShow > 0)
                GameScreen::addEffectNum("-" + std::to_string(hit->hpShow), target->x, target->y - target->hOne,
                                         EffectNum::COLOR_NORMAL, master ? master->ID : ID);
    };
    // From each target to the owner.
    auto drain = [&](int effect) {
        showNumbers();
        // A pet without an owner drains for itself.
        const MainObject& winner = master ? *master : *this;
        for (const Ref<Object_Effect_Skill>& hit : vecObjskill)
            GameScreen::addEffectKill(effect, winner.ID, winner.typeObject, {hit});
    };
    // One effect for the whole list, where drain starts a separate one for each target.
    auto spread = [&](int effect) { GameScreen::addEffectKill(effect, ID, typeObject, vecObjskill); };
    // The tool attacks have no case here, because PetTool brings its own addAttackEffect.
    switch (attackType) {
    case ATTACK_OWL:
        GameScreen::addEffectEndKill(EffectEnd::END_KILL_PS_LV1, x, y);
        return drain(EffectSkill::EFF_HUT_MP);
    case ATTACK_BAT:
        GameScreen::addEffectEndKill(EffectEnd::END_PET_BAT, x, y - 8);
        return drain(EffectSkill::EFF_HUT_HP);
    case ATTACK_MELEE: return spread(EffectSkill::EFF_MONSTER_NEAR);
    case ATTACK_POISON_NOVA: return spread(EffectSkill::EFF_POISON_NOVA);
    case ATTACK_ICE_NOVA: return spread(EffectSkill::EFF_ICE_NOVA);
    case ATTACK_FIRE_BLAST: return GameScreen::addEffectKill(EffectSkill::EFF_PHO_BANG, x, y - 20, 200, 0, 0);
    case ATTACK_PET_EAGLE: return showNumbers();
    }
}

} // namespace duskhold
