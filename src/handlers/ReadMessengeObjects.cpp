// What is known about those on the map.
#include "handlers/ReadMessenge.h"

namespace duskhold {

void ReadMessenge::charInfo(myReader&) {}
void ReadMessenge::monsterInfo(myReader&) {}
void ReadMessenge::newNPCInfo(myReader&) {}

} // namespace duskhold
