// What the own character does with its target: taps, quick slots, skills and their cool-downs.
#include "world/Player.h"

#include "skills/Object_Effect_Skill.h"

namespace duskhold {

void Player::setPointFocus() {}
void Player::setActionHotKey(int) {}
void Player::UseWheelSkill(int, bool) {}
bool Player::setDelaySkill(int, int) { return false; }
void Player::setAddDelaySkill(int, int) {}
void Player::resetCoolDown() {}
mVector<Ref<Object_Effect_Skill>> Player::setSkillLan(int, const Ref<MainObject>&) { return {}; }

} // namespace duskhold
