#pragma once

#include "host/Key.h"

namespace duskhold {

// Ten more slots for skills, on the keys 1 to 0 of a computer.
class SkillWheel {
public:
    // Whether the wheel took the key.
    static bool HandleKey(host::Key) { return false; }
};

} // namespace duskhold
