#pragma once

#include "automation/AutoGetItem.h"
#include "platform/HotKey.h"
#include "world/MainObject.h"

#include <optional>

namespace duskhold {

class MainQuest;
struct MainParty;

// The own character.
class Player : public MainObject {
public:
    using MainObject::MainObject;

    static PerTab<Ref<MainParty>> party;
    // The quest that he talks about with an NPC.
    static PerTab<Ref<MainQuest>> currentQuest;

    // Three pages of quick slots, and the page in use.
    using HotKeys = std::array<HotKey, 5>;
    static PerTab<std::array<HotKeys, 3>> mhotkey;
    static PerTab<int> levelTab;
    // By skill id; 0 for a skill that is not learned.
    static constexpr int MaxSkill = 21;
    static PerTab<std::array<int, MaxSkill>> mCurentLvSkill;

    // Points of health, without which no monster can be attacked, and of the arena.
    static PerTab<int> PointSucKhoe, PointArena;

    // --- automatic play ---
    // Attacks by itself (1), pauses (0), or is off (-1). isCurAutoFire: goes on to the next enemy, rather than
    // ending with the one that it attacks.
    static PerTab<int> isAutoFire;
    static PerTab<bool> isCurAutoFire;
    // Ends an attack: back to the pause, or off.
    static void setCurAutoFire() { isAutoFire() = isCurAutoFire() ? 0 : -1; }

    static PerTab<bool> isAutoHPMP, isAutoBuff;
    static PerTab<std::optional<AutoGetItem>> autoItem;
    // Ticks in which the player did not walk.
    static PerTab<int> timeStand;

    // Forgets the party and the talk about a quest.
    static void resetPlayer();
};

} // namespace duskhold
