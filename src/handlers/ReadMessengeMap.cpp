// A new map.
#include "handlers/ReadMessenge.h"

namespace duskhold {

void ReadMessenge::changeMap(myReader&) {}

} // namespace duskhold
