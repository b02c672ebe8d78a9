/*
 * Fills Player::mKillPlayer with the kinds of a class, and finds the own character's skills in the
 * list of TabSkillsNew.
 */
#include "skills/MainListSkill.h"

#include "items/TabSkillsNew.h"
#include "skills/Skill.h"
#include "world/Player.h"

namespace duskhold {

void MainListSkill::setKill(int typeclass) {
    auto& kinds = Player::mKillPlayer();
    for (int skill = 0; skill < Player::MaxSkill; ++skill) kinds[skill] = mSkillAllClasses(typeclass, skill);
}

int MainListSkill::getRange(int id) {
    constexpr int usual = 50;
    Ref<Skill> skill = getSkillFormId(id);
    return skill ? skill->range : usual;
}

Ref<Skill> MainListSkill::getSkillFormId(int id) {
    // The first match wins; an id needn't be a place in the list.
    for (const Ref<Skill>& skill : TabSkillsNew::vecPaintSkill())
        if (skill->Id == id) return skill;
    return nullptr;
}

} // namespace duskhold
