/*
 * Picks the frame to show of something worn from the game clock; frame() reads the animation, so
 * the bool test has to come first.
 */
#include "world/Clothing.h"

#include "app/GameCanvasMeasures.h"
#include "skills/DataSkillEff.h"
#include "world/MainObject.h"

#include <algorithm>

namespace duskhold {

Clothing::Clothing(int id, int ticksPerCycle) : ticksPerCycle(ticksPerCycle) {
    Ref<DataSkillEff> worn = MainObject::getEffMatNa(id);
    if (worn && worn->isLoaded()) animation = worn;
}

int Clothing::frame(int direction, int frame, int views) const {
    const int cycles = std::max(1, animation->frames() / (3 * views));
    const int cycle = GameCanvas::gameTick() / ticksPerCycle % cycles;
    // Directions above 2 share the side view: cycle 1, direction 3, 2 views and frame 1 give (3 +
    // 2) * 2 + 1 = 11.
    return (cycle * 3 + std::min(direction, 2)) * views + frame;
}

} // namespace duskhold
