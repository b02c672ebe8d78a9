// What characters wear.
#include "handlers/ReadMessenge.h"

namespace duskhold {

void ReadMessenge::charWearing(myReader&) {}
void ReadMessenge::khamNgoc(myReader&) {}

} // namespace duskhold
