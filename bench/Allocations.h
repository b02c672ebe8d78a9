#pragma once

#include <cstdint>

namespace duskhold::bench {

// How many times this program has asked for memory.
int64_t allocations();

} // namespace duskhold::bench
