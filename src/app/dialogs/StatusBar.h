#pragma once

#include <cstdint>

namespace duskhold {

class mGraphics;

// A framed bar that is filled as far as `value` is of `max`. Anything above 0 can be seen.
void paintStatusBar(mGraphics& g, int x, int y, int w, int h, int64_t value, int64_t max);

} // namespace duskhold
