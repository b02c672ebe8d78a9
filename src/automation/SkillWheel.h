#pragma once

#include "platform/Object.h"
#include "platform/PerTab.h"

#include <array>

namespace duskhold {

class MainItem;
class Player;
class mGraphics;

namespace host {
struct GuiEvent;
}

// Ten slots for skills in the corner of the game, with a button for automatic attack. A computer has them on the
// keys 1 to 0, too. The automatic attack casts from here. Potions of the quick slots lie between the skills.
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
    // The first slot with a skill that strikes: the middle of its upper edge, logical pixels.
    struct Place {
        int x, y;
    };
    static Place placeOfStrike();
    // Learned, and of use when it is cast.
    static bool IsUsableSkill(int id);

    // Whether another page of the quick slots brings other potions into the wheel.
    static bool hasPages();
    // What the player may put into the slots.
    static void ShowSlots();
    // A quick slot was given to a skill, or to a potion (empty). The skill that was there moves to a free slot.
    static void giveKey(int slot, int id);

private:
    static void EnsureLoaded();
    static void fillSlots();
    static void Save();
    static void ShowChoices(int slot);
    static void assign(int slot, int id);
    static void toggleAutoAttack();
    static void press(int button);
    static bool use(int slot);
    // The potion of the quick slot with the same number, where the wheel has no skill. Empty without one.
    static Ref<MainItem> potionOn(int slot);
    static void paintSlot(mGraphics& g, int slot);
};

} // namespace duskhold
