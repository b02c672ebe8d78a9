// Who moves and who leaves.
#include "handlers/ReadMessenge.h"

namespace duskhold {

void ReadMessenge::objectMove(myReader&) {}
void ReadMessenge::playerExit(myReader&) {}

} // namespace duskhold
