// Clans, the castle war and rankings.
#include "handlers/ReadMessenge.h"

namespace duskhold {

void ReadMessenge::Clan(myReader&) {}
void ReadMessenge::infoclanChiemthanh(myReader&) {}
void ReadMessenge::List_Serverz(myReader&) {}

} // namespace duskhold
