#include "skills/EffectSkillTable.h"

namespace duskhold {

namespace {

constexpr EffectSkillRow rows[] = {
    {.code = EffectSkill::EFF_KIEM_AND_2KIEM_LV1},
    {.code = EffectSkill::EFF_KIEM_LV2},
    {.code = EffectSkill::EFF_2KIEM_TRUNG_DOC},
    {.code = EffectSkill::EFF_KIEM_FIRE},
    {.code = EffectSkill::EFF_KIEM_LV7},
    {.code = EffectSkill::EFF_BUFF},
    {.code = EffectSkill::EFF_SUNG_RAIN_ROCKET},
    {.code = EffectSkill::EFF_SUNG_RAIN_LIGHTNING, .keepsFacing = true},
    {.code = EffectSkill::EFF_SMALL_SMOKE},
    {.code = EffectSkill::EFF_BOSS_DA_2},
    {.code = EffectSkill::EFF_PHAPSU_BANG},
    {.code = EffectSkill::EFF_KIEM_LON_NGU},
};

} // namespace

EffectSkillTable::Rows EffectSkillTable::strikes() { return rows; }

} // namespace duskhold
