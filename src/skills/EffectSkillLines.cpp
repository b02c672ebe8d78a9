#include "skills/EffectSkillTable.h"

namespace duskhold {

namespace {

constexpr EffectSkillRow rows[] = {
    {.code = EffectSkill::EFF_STAR},
    {.code = EffectSkill::EFF_STAR_LINE_IN, .keepsFacing = true},
    {.code = EffectSkill::EFF_STAR_POINT_IN, .keepsFacing = true},
    {.code = EffectSkill::EFF_LEVEL_UP, .isHarmless = true},
    {.code = EffectSkill::EFF_LINE_LEVEL_UP},
    {.code = EffectSkill::EFF_2KIEM_CRI},
    {.code = EffectSkill::EFF_BUFF_POINT_IN},
    {.code = EffectSkill::EFF_MON_BUFF},
    {.code = EffectSkill::EFF_STAR_LINE_IN_SLOW},
    {.code = EffectSkill::EFF_NHANBAN_LV2},
    {.code = EffectSkill::EFF_BOSS_NO, .keepsFacing = true},
};

} // namespace

EffectSkillTable::Rows EffectSkillTable::movingLines() { return rows; }

} // namespace duskhold
