#include "skills/ListSkill.h"

#include "host/Clock.h"

namespace duskhold {

PerTab<int64_t> ListSkill::lastTimeAttack;

void ListSkill::setFireSkill(MainObject&, const SkillTargets&, int, int) {}

void ListSkill::fireSkillFree() {}

void ListSkill::updateEffSkill() {}

void ListSkill::sendSkill() {}

void ListSkill::doSetTimeAtt() { lastTimeAttack() = host::milliseconds(); }

bool ListSkill::canAttack() { return host::milliseconds() - lastTimeAttack() > limitTimeAtt; }

} // namespace duskhold
