#pragma once

#include "app/GameCanvasMeasures.h"
#include "skills/DataSkillEff.h"
#include "world/MainObject.h"

#include <algorithm>

namespace duskhold {

// An animated piece of clothing; empty while it is missing.
struct Clothing {
    Clothing() = default;
    Clothing(int id, int ticksPerCycle) : ticksPerCycle(ticksPerCycle) {
        Ref<DataSkillEff> worn = MainObject::getEffMatNa(id);
        if (worn && worn->isLoaded()) animation = worn;
    }
    explicit operator bool() const { return bool(animation); }

    // The cycles of the animation are shown in turn. Each has `views` frames facing the player, as many turned
    // away, and as many from the side.
    int frame(int direction, int frame, int views) const {
        const int cycles = std::max(1, animation->frames() / (3 * views));
        const int cycle = GameCanvas::gameTick() / ticksPerCycle % cycles;
        return (cycle * 3 + std::min(direction, 2)) * views + frame;
    }

    Ref<DataSkillEff> animation;
    int ticksPerCycle = 1;
};

} // namespace duskhold
