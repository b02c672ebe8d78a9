#pragma once

#include "skills/EffectSkill.h"

#include <span>

namespace duskhold {

// What an effect with one code does. A row leaves out what its code doesn't do.
struct EffectSkillRow {
    // What its targets feel of it.
    enum Hit {
        BLOW,       // they are hurt. Of the own character's blows the server's answer shows that
        REFLECTION, // a blow that the client makes up: this shows it for the own character too
        GAIN,       // the same, but they get better
        PASSED_ON,  // not yet: what it sets off on each of them hurts (spell::passOn)
        NOTHING
    };

    int code = -1;
    Hit hit = BLOW;

    // Begins between its caster and its main target, who are both there; it stands at the middle of the caster.
    // Where nobody sees it, it doesn't: then it hits at once, and that is all.
    void (*setUp)(EffectSkill& effect) = nullptr;
    // Begins at its place, with the `time`, `id` and `tem` of the constructor.
    void (*place)(EffectSkill& effect, int time, int id, int tem) = nullptr;
    // One tick. Whatever it throws ends the effect.
    void (*update)(EffectSkill& effect) = nullptr;
    void (*paint)(const EffectSkill& effect, mGraphics& g) = nullptr;

    bool isPerTarget = false; // each target gets an effect of its own
    bool isReturning = false; // flies from the target to the caster
    bool keepsFacing = false; // its caster doesn't turn to the target
    int hitSound = -1;        // together with the hit
};

// The behaviour of all effect codes, put together from the rows of the families. Each family has a source file of
// its own: a new code is a row there, and its functions above it.
class EffectSkillTable {
public:
    // An empty row for a code without behaviour.
    static const EffectSkillRow& row(int code);

private:
    using Rows = std::span<const EffectSkillRow>;

    // What flies at its target, straight or after it, and leaves a trail.
    static Rows bolts();
    // Volleys of bullets from a gun or a mouth.
    static Rows bullets();
    // What falls from the sky: stones, ice, arrows.
    static Rows drops();
    // What flies apart or circles: fire, frost, poison, blades.
    static Rows rings();
    // What breaks out of the ground at the feet of the targets.
    static Rows groundBursts();
    // What is drawn with lines that fly: charging up, blessings, a new level.
    static Rows movingLines();
    // Lightning, cracks and beams.
    static Rows beams();
    // What moves its caster or its target about, and the cannon of a siege.
    static Rows moves();
    // What sits on somebody for as long as something lasts.
    static Rows marks();
    // Short strikes, smoke, and what only sets off other effects.
    static Rows strikes();
};

} // namespace duskhold
