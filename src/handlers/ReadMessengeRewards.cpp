// Boxes, the lottery and stalls.
#include "handlers/ReadMessenge.h"

namespace duskhold {

void ReadMessenge::Open_Box(myReader&) {}
void ReadMessenge::receiveLotteryReward(myReader&) {}
void ReadMessenge::StoreInfo(myReader&) {}

} // namespace duskhold
