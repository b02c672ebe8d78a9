#include "skills/EffectSkillTable.h"

namespace duskhold {

namespace {

constexpr EffectSkillRow rows[] = {
    {.code = EffectSkill::EFF_2KIEM_LV2, .hitSound = 9},
    {.code = EffectSkill::EFF_2KIEM_LV4},
    {.code = EffectSkill::EFF_MONSTER_NEAR},
    {.code = EffectSkill::EFF_TELEPORT, .isHarmless = true},
    {.code = EffectSkill::EFF_KILL_GHOST},
    {.code = EffectSkill::EFF_PHAO_THANH},
};

} // namespace

EffectSkillTable::Rows EffectSkillTable::moves() { return rows; }

} // namespace duskhold
