#pragma once

#include <malloc.h>

namespace duskhold::bench {

// What the program has asked for and not given back.
inline double allocatedMegabytes() {
    const struct mallinfo2 info = mallinfo2();
    return static_cast<double>(info.uordblks + info.hblkhd) / (1 << 20);
}

} // namespace duskhold::bench
