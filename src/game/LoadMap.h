#pragma once

#include "platform/Object.h"
#include "platform/PerTab.h"

namespace duskhold {

// The map that is loaded.
class LoadMap : public Object {
public:
    // Which of the areas of the map the own character is in.
    static PerTab<int> Area;

    int idMap = -1;
    // Size in map pixels, and how far the camera may go.
    int maxWMap = 0, maxHMap = 0;
    int limitW = 0, limitH = 0;
};

} // namespace duskhold
