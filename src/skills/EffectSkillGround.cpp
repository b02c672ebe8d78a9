#include "skills/EffectSkillTable.h"

namespace duskhold {

namespace {

constexpr EffectSkillRow rows[] = {
    {.code = EffectSkill::EFF_2KIEM_GAI_DOC}, {.code = EffectSkill::EFF_KIEM_LV6},
    {.code = EffectSkill::EFF_PS_DONGDAT},    {.code = EffectSkill::EFF_PS_ICE_UP},
    {.code = EffectSkill::EFF_BOSS_CAY_1},    {.code = EffectSkill::EFF_BOSS_CUA_1},
    {.code = EffectSkill::EFF_BOSS_DA_1},     {.code = EffectSkill::EFF_BOSS_34_DAM_TUNG, .isPerTarget = true},
    {.code = EffectSkill::EFF_KIEM_NHO_TROI},
};

} // namespace

EffectSkillTable::Rows EffectSkillTable::groundBursts() { return rows; }

} // namespace duskhold
