#include "skills/EffectSkillTable.h"

namespace duskhold {

namespace {

constexpr EffectSkillRow rows[] = {
    {.code = EffectSkill::EFF_LIGHTING, .keepsFacing = true},
    {.code = EffectSkill::EFF_CRACK_EARTH},
    {.code = EffectSkill::EFF_SUNG_LASER, .hitSound = 19},
    {.code = EffectSkill::EFF_SUNG_SET_NEW},
    {.code = EffectSkill::EFF_Tower_1, .isPerTarget = true},
    {.code = EffectSkill::EFF_Tower_3, .isPerTarget = true, .hitSound = 13},
    {.code = EffectSkill::EFF_BOSS_34_LASER, .hitSound = 13},
    {.code = EffectSkill::EFF_BOSS_34_LASERLAN, .hitSound = 13},
    {.code = EffectSkill::EFF_SUNG_NGU},
    {.code = EffectSkill::EFF_TRU_THANH_1, .hitSound = 13},
    {.code = EffectSkill::EFF_TRU_THANH_2, .hitSound = 13},
};

} // namespace

EffectSkillTable::Rows EffectSkillTable::beams() { return rows; }

} // namespace duskhold
