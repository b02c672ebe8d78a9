#pragma once

#include "platform/Object.h"
#include "platform/PerTab.h"

#include <unordered_map>

namespace duskhold {

// What a monster or a pet attacks with.
class Monster_Skill : public Object {
public:
    // typeSkill: the code of the effect that shows it. These serve many monsters; bosses have codes of their own.
    static constexpr int S_FAR = 0, S_BUFF = 2, S_NEAR = 50;
    // typeSub: its element.
    static constexpr int SUB_VATLY = 0, SUB_BANG = 1, SUB_LUA = 2, SUB_DIEN = 3, SUB_DOC = 4;

    // A skill of the server's list; an unknown one hits nobody.
    explicit Monster_Skill(int id);

    int typeSkill = 0, typeSub = SUB_VATLY;
    int range = 0; // map pixels

    // Ranges by skill id, as the server tells them.
    static PerTab<std::unordered_map<int, int>> hashMonsterSkillInfo;
};

} // namespace duskhold
