#pragma once

#include "platform/Object.h"

namespace duskhold {

class DataSkillEff;

// An animated piece of clothing; empty while it is missing.
struct Clothing {
    Clothing() = default;
    Clothing(int id, int ticksPerCycle);
    explicit operator bool() const { return bool(animation); }

    // The cycles of the animation are shown in turn. Each has `views` frames facing the player, as many turned
    // away, and as many from the side.
    int frame(int direction, int frame, int views) const;

    Ref<DataSkillEff> animation;
    int ticksPerCycle = 1;
};

} // namespace duskhold
