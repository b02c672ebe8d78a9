#pragma once

#include "platform/PerTab.h"

#include <cstdint>

namespace duskhold {

// The skills that a character has under way.
class ListSkill {
public:
    // When the own character last attacked a monster, milliseconds since 1970.
    static PerTab<int64_t> lastTimeAttack;
    static void doSetTimeAtt();
};

} // namespace duskhold
