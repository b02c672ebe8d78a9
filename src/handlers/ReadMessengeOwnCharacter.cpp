// The own character.
#include "handlers/ReadMessenge.h"

namespace duskhold {

void ReadMessenge::mainCharInfo(myReader&) {}

} // namespace duskhold
