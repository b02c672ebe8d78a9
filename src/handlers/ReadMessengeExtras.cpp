// Mounts, ships, and the server's own characters.
#include "handlers/ReadMessenge.h"

namespace duskhold {

void ReadMessenge::useMount(myReader&) {}
void ReadMessenge::useShip(myReader&) {}
void ReadMessenge::npcServer(myReader&) {}
void ReadMessenge::updateHpNPC(myReader&) {}
void ReadMessenge::monsterSkillInfo(myReader&) {}
void ReadMessenge::MiNuongInfo(myReader&) {}

} // namespace duskhold
