#include "skills/EffectSkillTable.h"

namespace duskhold {

namespace {

constexpr EffectSkillRow rows[] = {
    {.code = EffectSkill::EFF_NORMAL},
    {.code = EffectSkill::EFF_SPEED},
    {.code = EffectSkill::EFF_SUNG_LV2},
    {.code = EffectSkill::EFF_PS_LV2},
    {.code = EffectSkill::EFF_KIEM_LV3},
    {.code = EffectSkill::EFF_SUNG_LV4},
    {.code = EffectSkill::EFF_PS_AND_SUNG_LV1},
    {.code = EffectSkill::EFF_XP, .isHarmless = true},
    {.code = EffectSkill::EFF_PS_XUNGKICH},
    {.code = EffectSkill::EFF_PS_CAU_NOILUC},
    {.code = EffectSkill::EFF_PHAN_DAMAGE},
    {.code = EffectSkill::EFF_HUT_MP_HP},
    {.code = EffectSkill::EFF_DAN_FOCUS},
    {.code = EffectSkill::EFF_HUT_MP, .isReturning = true},
    {.code = EffectSkill::EFF_HUT_HP, .isReturning = true},
    {.code = EffectSkill::EFF_Tower_2, .isPerTarget = true},
    {.code = EffectSkill::EFF_Tower_4, .isPerTarget = true},
    {.code = EffectSkill::EFF_BOSS_Medusa1, .isPerTarget = true},
};

} // namespace

EffectSkillTable::Rows EffectSkillTable::bolts() { return rows; }

} // namespace duskhold
