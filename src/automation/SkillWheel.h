#pragma once

#include "platform/PerTab.h"

#include <array>

namespace duskhold {

class Player;
class mGraphics;
template <class T> class Ref;

namespace host {
struct GuiEvent;
}

// Ten slots for skills in the corner of the game, with a button for automatic attack. A computer has them on the
// keys 1 to 0, too. The automatic attack casts from here.
class SkillWheel {
public:
    static constexpr int Count = 10, empty = -1;

    // Skill ids.
    static PerTab<std::array<int, Count>> Slots;

    static void Paint(mGraphics& g);
    // Whether the wheel took the pointer.
    static bool UpdatePointer();
    // Whether the wheel took the key that goes down.
    static bool HandleKey(const host::GuiEvent& event);

    // Casts the next skill that is ready and reaches the target.
    static void AutoCast(const Ref<Player>& player);
    // How far automatic attack looks for targets, map pixels.
    static int AutoTargetRange();
    // Learned, and of use when it is cast.
    static bool IsUsableSkill(int id);
};

} // namespace duskhold
