#pragma once

#include "platform/Bytes.h"
#include "platform/Object.h"
#include "platform/PerTab.h"
#include "platform/mVector.h"

namespace duskhold {

class MainItemMap;

// The map that is loaded.
class LoadMap : public Object {
public:
    // Which of the areas of the map the own character is in.
    static PerTab<int> Area;

    // The kinds of scenery that maps are made of.
    static PerTab<mVector<Ref<MainItemMap>>> vecMapItem;
    // Replaces them by those of a table that the server sent.
    static void load_Table_Map(ByteView tableItem);

    int idMap = -1;
    // Size in map pixels, and how far the camera may go.
    int maxWMap = 0, maxHMap = 0;
    int limitW = 0, limitH = 0;
};

} // namespace duskhold
