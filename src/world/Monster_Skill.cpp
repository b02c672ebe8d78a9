#include "world/Monster_Skill.h"

#include <cstdint>

namespace duskhold {

PerTab<std::unordered_map<int, int>> Monster_Skill::hashMonsterSkillInfo;

namespace {

// From the first id on, a skill for each element: one that hits once, then one that hits twice.
struct Family {
    int first, end, typeSkill;
};
constexpr Family families[] = {
    {0, 14, Monster_Skill::S_NEAR}, {14, 28, Monster_Skill::S_FAR}, {28, 32, Monster_Skill::S_BUFF}};

// The effects of bosses, by id; 0 where no skill is.
constexpr int firstBoss = 32;
constexpr int8_t bosses[] = {
    71, 72,  73, 74, 75,  76,  77,  14, 78, 79,  0, 0,   93,  94,  95,  96,  97,  98, // 32
    99, 100, 0,  0,  104, 105, 106, 0,  0,  108, 0, 113, 114, 115, 124, 125, 126,     // 50
};

int rangeOf(int id) {
    constexpr int usual = 40;
    const auto& known = Monster_Skill::hashMonsterSkillInfo();
    auto found = known.find(id);
    return found == known.end() ? usual : found->second;
}

} // namespace

Monster_Skill::Monster_Skill(int id) : range(rangeOf(id)) {
    for (const Family& family : families) {
        if (id < family.first || id >= family.end) continue;
        typeSkill = family.typeSkill;
        typeSub = (id - family.first) / 2;
    }
    if (id < firstBoss || id >= firstBoss + static_cast<int>(std::size(bosses))) return;
    typeSkill = bosses[id - firstBoss];
}

} // namespace duskhold
