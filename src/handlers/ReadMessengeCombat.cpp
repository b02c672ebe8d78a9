// Blows and deaths.
#include "handlers/ReadMessenge.h"

namespace duskhold {

void ReadMessenge::fireMonster(myReader&) {}
void ReadMessenge::monsterFire(myReader&) {}
void ReadMessenge::dieMonster(myReader&) {}
void ReadMessenge::petAttack(myReader&) {}
void ReadMessenge::Fire_Object(myReader&, int, int) {}

} // namespace duskhold
