// Talk, friends, parties and trade.
#include "handlers/ReadMessenge.h"

namespace duskhold {

void ReadMessenge::chatPopup(myReader&) {}
void ReadMessenge::chatTab(myReader&) {}
void ReadMessenge::Friend(myReader&) {}
void ReadMessenge::Party(myReader&) {}
void ReadMessenge::Buy_Sell(myReader&) {}

} // namespace duskhold
