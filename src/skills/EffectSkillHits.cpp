#include "skills/EffectSkill.h"
#include "skills/EffectSkillTable.h"

namespace duskhold {

bool EffectSkill::isMultiTarget(int type) { return EffectSkillTable::row(type).isPerTarget; }

int EffectSkill::setAddEffKillPlus(const std::vector<int>&, MainObject&, MainObject&, const std::vector<int>&) {
    return -1;
}

void EffectSkill::addNum() {}

} // namespace duskhold
