#include "skills/ListSkill.h"

#include "host/Clock.h"

namespace duskhold {

PerTab<int64_t> ListSkill::lastTimeAttack;

void ListSkill::doSetTimeAtt() { lastTimeAttack() = host::milliseconds(); }

} // namespace duskhold
