/*
 * Fills arrInfoEff with a fresh vector copied from the EFFECT_SHEETS table.
 */
#include "skills/EffectSkill.h"

namespace duskhold {

PerTab<std::vector<EffectSheet>> EffectSkill::arrInfoEff([] {
    return std::vector<EffectSheet>(std::begin(EFFECT_SHEETS), std::end(EFFECT_SHEETS));
});

} // namespace duskhold
