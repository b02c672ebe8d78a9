#pragma once

#include "platform/PerTab.h"
#include "skills/Object_Effect_Skill.h"

#include <cstdint>

namespace duskhold {

class MainObject;
class Player;
struct KillType;

// The cast that a character has under way: he walks into reach, takes his pose, and the effect starts at the right
// tick of it. The own character also tells the server.
class ListSkill final : public Object {
public:
    static constexpr int NO_BUFF = -1;

    // Starts a skill. Nothing happens for a number without a skill or without a target. `classBuff` is the row of
    // MainListSkill's tables for a buff that the server told of.
    void setFireSkill(MainObject& caster, const SkillTargets& targets, int IndexSkill, int classBuff = NO_BUFF);
    // One tick of the walk into reach. `near` is how far from its end it is over, in map pixels. Whatever stops
    // him on the way ends the intent too: nobody stands there with a skill in mind that he can't use.
    void updateWalk(MainObject& caster, int near);
    // Forgets whom the skill is for, and stops.
    static void endWalk(MainObject& caster);
    // One tick of the pose. Before SplashSkill's.
    void updateEffSkill();

    // For a buff, else NO_BUFF: row of the tables, and whom it is for.
    int classbuff = NO_BUFF;

    // When the own character last attacked a monster, milliseconds since 1970.
    static PerTab<int64_t> lastTimeAttack;
    static constexpr int limitTimeAtt = 600; // milliseconds
    static void doSetTimeAtt();
    // Whether that is long enough ago.
    static bool canAttack();

private:
    static void giveUp(MainObject& caster);
    // Strikes from where he stands, after a walk that did not get near enough.
    void fireSkillFree();
    static void giveUpTooFar(MainObject& caster, MainObject& target);

    void showBuff(MainObject& caster, int code, int milliseconds) const;
    void beginPose(MainObject& caster, const MainObject& target);
    void approach(MainObject& caster, MainObject& target, int range);
    void setEff_More(MainObject& caster) const;
    void sendSkill(Player& player, const Ref<MainObject>& target);

    Weak<MainObject> obj, objBeKill; // the main target
    SkillTargets vecObjBeKill;
    int skill = 0; // kind of skill; `index` is its number
    int index = 0;
    int frame = 0; // tick of the pose in which the effect starts
    // Where the caster was a tick ago on his walk, and for how many ticks.
    int xBefore = 0, yBefore = 0, timeStill = 0;
};

} // namespace duskhold
