#include "skills/EffectSkillTable.h"

namespace duskhold {

namespace {

constexpr EffectSkillRow rows[] = {
    {.code = EffectSkill::EFF_STONE_DROP_MORE},
    {.code = EffectSkill::EFF_ARROW_RAIN},
    {.code = EffectSkill::EFF_PS_ICE_RAIN},
    {.code = EffectSkill::EFF_BOSS_SOI_1},
    {.code = EffectSkill::EFF_SERVER_THIEN_THACH},
    {.code = EffectSkill::EFF_BOSS_84_MUNTI, .isPerTarget = true},
    {.code = EffectSkill::EFF_BOSS_NOEL_1, .isPerTarget = true},
    {.code = EffectSkill::EFF_BOSS_NOEL_2, .isPerTarget = true},
};

} // namespace

EffectSkillTable::Rows EffectSkillTable::drops() { return rows; }

} // namespace duskhold
