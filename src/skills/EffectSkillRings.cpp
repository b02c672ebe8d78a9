#include "skills/EffectSkillTable.h"

namespace duskhold {

namespace {

constexpr EffectSkillRow rows[] = {
    {.code = EffectSkill::EFF_BOSS_SOI_2},
    {.code = EffectSkill::EFF_2KIEM_LV5},
    {.code = EffectSkill::EFF_BOSS_CUA_2},
    {.code = EffectSkill::EFF_PHO_BANG},
    {.code = EffectSkill::EFF_ICE_NOVA},
    {.code = EffectSkill::EFF_POISON_NOVA},
    {.code = EffectSkill::EFF_BOSS_DE_1, .isPerTarget = true},
    {.code = EffectSkill::EFF_BOSS_NOEL_3, .isPerTarget = true},
};

} // namespace

EffectSkillTable::Rows EffectSkillTable::rings() { return rows; }

} // namespace duskhold
