#pragma once

#include "platform/PerTab.h"
#include "skills/EffectSheets.h"

#include <vector>

namespace duskhold {

class EffectSkill {
public:
    // EFFECT_SHEETS, until the server replaces the whole table.
    static PerTab<std::vector<EffectSheet>> arrInfoEff;
};

} // namespace duskhold
