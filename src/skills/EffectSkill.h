#pragma once

#include "platform/PerTab.h"

#include <cstdint>
#include <vector>

namespace duskhold {

class EffectSkill {
public:
    // How an effect picture is cut into frames, in logical pixels. All 0 for an id without a picture.
    struct SheetSize {
        int8_t frameWidth = 0, frameHeight = 0, frameCount = 0;
    };

    // By effect picture id. The server may replace the whole table.
    static PerTab<std::vector<SheetSize>> arrInfoEff;
};

} // namespace duskhold
