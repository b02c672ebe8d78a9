#pragma once

#include "items/MainTabNew.h"
#include "platform/mVector.h"

namespace duskhold {

class Skill;

// The skills of the own character, in the character menu. It also keeps the quick slots.
class TabSkillsNew : public MainTabNew {
public:
    // The skills of the own class in the order of their display.
    static PerTab<mVector<Ref<Skill>>> vecPaintSkill;

    // Lets the server keep the quick slots.
    static void saveSkill();
};

} // namespace duskhold
