#include "skills/EffectSkillTable.h"

namespace duskhold {

namespace {

constexpr EffectSkillRow rows[] = {
    {.code = EffectSkill::EFF_FOCUS},      {.code = EffectSkill::EFF_BUFF_MO_BANGHOI},
    {.code = EffectSkill::EFF_BOSS_DE_2},  {.code = EffectSkill::EFF_BOSS_Medusa2},
    {.code = EffectSkill::EFF_PET_OWL},    {.code = EffectSkill::EFF_PET_EAGLE},
    {.code = EffectSkill::EFF_BOSS_84_NO},
};

} // namespace

EffectSkillTable::Rows EffectSkillTable::marks() { return rows; }

} // namespace duskhold
