#pragma once

#include "platform/Object.h"

namespace duskhold {

class Skill;

// How the skills of a kind are cast.
struct KillType {
    int range;  // pixels, for everybody but the own character
    int plash;  // SplashSkill's pose,
    int frame;  // and the tick of it in which the effect starts
    int effect; // EffectSkill's code

    // The sparks that gather before it: for how many milliseconds (0 for none), and EffectSkill's LineIn.
    int charge = 0, chargeHands = 0;
};

// The fixed tables behind the skills, from the number of a skill to what is seen. Any number may be asked for.
class MainListSkill {
public:
    // Rows of the tables: a player's class, or one of these.
    static constexpr int MONSTER = 4, PET = 6;
    // A skill that can't be cast.
    static constexpr int UNDEFINED = -1;
    // Kinds of skill that others ask for.
    static constexpr int KILL_BUFF = 45, KILL_SUNG_RAIN_LIGHTNING = 53;

    // The kind of a skill (of a monster: the effect's code), and the MainBuff that it gives. Or UNDEFINED.
    static int mSkillAllClasses(int row, int skill);
    static int mBuffAllClasses(int row, int skill);
    // Null for what is undefined.
    static const KillType* killType(int type);

    // Fills Player::mKillPlayer for a class.
    static void setKill(int typeclass);
    // Of the own character's skill; 50 pixels when he has none with this id.
    static int getRange(int id);
    static Ref<Skill> getSkillFormId(int id);
};

} // namespace duskhold
