/*
 * Gives the current time in milliseconds from the host's clock.
 */
#pragma once

#include "host/Clock.h"

namespace duskhold {

struct mSystem {
    // Since 1970.
    static std::int64_t currentTimeMillis() { return host::milliseconds(); }
};

} // namespace duskhold
