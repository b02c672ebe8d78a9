#include "skills/EffectSkillTable.h"

namespace duskhold {

namespace {

constexpr EffectSkillRow rows[] = {
    {.code = EffectSkill::EFF_SUNG_LV3},     {.code = EffectSkill::EFF_SUNG_BAO_DAN, .hitSound = 20},
    {.code = EffectSkill::EFF_SUNG_DAY_DAN}, {.code = EffectSkill::EFF_BOSS_CAY_2},
    {.code = EffectSkill::EFF_BOSS_ONG_1},   {.code = EffectSkill::EFF_BOSS_ONG_2},
};

} // namespace

EffectSkillTable::Rows EffectSkillTable::bullets() { return rows; }

} // namespace duskhold
