#include "skills/Skill.h"

#include "items/Item.h"

namespace duskhold {

int LvSkill::getdelay() const { return delay; }

std::vector<std::string> LvSkill::getinfo() const { return {}; }

Skill::Skill() = default;
Skill::~Skill() = default;

void Skill::paint(mGraphics&, int, int, int) const {}

void Skill::paintSmall(mGraphics&, int, int, int) const {}

const std::vector<std::string>& Skill::getContent() { return mcontent; }

void Skill::resetContent() {}

} // namespace duskhold
