#pragma once

#include "app/GameCanvasMeasures.h"

#include <algorithm>
#include <cstdint>

namespace duskhold {

// When to ask the server for something that is missing: at once, and again since an answer may be lost, but less
// and less often, since the server may not have it.
class AskAgain {
public:
    // Whether to ask now; then the next pause begins.
    bool isTime() {
        constexpr int64_t shortest = 4'000, longest = 300'000; // milliseconds
        const int64_t now = GameCanvas::timeNow();
        if (now - asked < pause) return false;
        asked = now;
        pause = std::clamp(2 * pause, shortest, longest);
        return true;
    }

private:
    int64_t asked = 0, pause = 0;
};

} // namespace duskhold
