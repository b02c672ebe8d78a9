#include "world/Mount.h"

namespace duskhold {

void Mount::paint(mGraphics&) {}

} // namespace duskhold
