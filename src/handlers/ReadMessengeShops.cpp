// What an NPC sells or does.
#include "handlers/ReadMessenge.h"

namespace duskhold {

void ReadMessenge::npcInfo(myReader&) {}
int ReadMessenge::getColorNum(int, int) { return 0; }
std::string ReadMessenge::getInfoNum(int, int) { return ""; }

} // namespace duskhold
