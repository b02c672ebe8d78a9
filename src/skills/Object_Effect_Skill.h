#pragma once

#include "platform/Object.h"
#include "platform/mVector.h"
#include "world/HitPoints.h"

#include <vector>

namespace duskhold {

class Monster_Skill;

// One party of a hit: who, and what it does to him.
class Object_Effect_Skill final : public Object {
public:
    Object_Effect_Skill(int ID, int tem);
    Object_Effect_Skill(int ID, int tem, Ref<Monster_Skill> skill);

    // As the server tells it now.
    void setHP(int hpShow, int hpLast) {
        this->hpShow = hpShow;
        this->hpLast = HitPoints::tell(hpLast);
    }

    int ID;                 // 16 bits, as the server numbers objects
    int tem;                // its kind, as MainObject::get_Object takes it
    int hpShow = 0;         // damage to show; 0 is a miss
    HitPoints::Told hpLast; // hit points that are left

    // What comes on top, and how much of it. Other kinds are ignored.
    enum Plus { PIERCE = 1, DRAIN_HP, DRAIN_MP, CRITICAL, REFLECT };
    std::vector<int> mEffTypePlus, mEff_HP_Plus;

    Ref<Monster_Skill> skillMonster;
};

// The main target first.
using SkillTargets = mVector<Ref<Object_Effect_Skill>>;

} // namespace duskhold
