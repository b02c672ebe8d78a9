#pragma once

#include "practice/Character.h"

namespace duskhold::practice {

// What a skill does, the same for every class; names and icons differ. The numbers are those of the client, which
// knows by them how a skill looks.
struct Skill {
    enum Kind { ATTACK, BUFF };

    int id;
    Kind kind;
    int level;    // of the character who can learn it
    int range;    // map pixels
    int targets;  // at most, at the first level
    int splash;   // map pixels around the first target
    int power;    // per cent of a plain blow, at the first level
    int mana;     // at the first level
    int coolDown; // milliseconds
    int duration; // milliseconds, of a buff
    // By class.
    std::array<const char*, 4> names;

    static constexpr int LEVELS = 10;

    // At a learned level, from 1.
    int requiredLevel(int learned) const { return level + (learned - 1) * (id ? 3 : 1); }
    int manaAt(int learned) const { return mana + mana * (learned - 1) / 4; }
    int powerAt(int learned) const { return power + power * (learned - 1) / 10; }
    int targetsAt(int learned) const { return targets + (targets > 1 ? (learned - 1) / 3 : 0); }
};

const std::vector<Skill>& skills();
const Skill* skillOf(int id);
std::string skillText(const Skill& skill);

} // namespace duskhold::practice
