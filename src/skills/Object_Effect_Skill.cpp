/*
 * Both constructors cut the number to 16 bits with its sign: 65535 is kept as -1.
 */
#include "skills/Object_Effect_Skill.h"

namespace duskhold {

Object_Effect_Skill::Object_Effect_Skill(int ID, int tem) : ID(static_cast<int16_t>(ID)), tem(tem) {}

Object_Effect_Skill::Object_Effect_Skill(int ID, int tem, Ref<Monster_Skill> skill)
    : ID(static_cast<int16_t>(ID)), tem(tem), skillMonster(std::move(skill)) {}

} // namespace duskhold
