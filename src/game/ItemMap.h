#pragma once

#include "game/MainItemMap.h"
#include "platform/CreateImageStatic.h"
#include "platform/PerTab.h"

namespace duskhold {

// A piece of scenery that stands on the map.
class ItemMap final : public MainItemMap, public CreateImageStatic {
public:
    // One of a kind, at a tile.
    ItemMap(const MainItemMap& kind, int column, int row);

    void paint(mGraphics& g) override;

    // The arena's houses are destroyed: their ruins lie on the map.
    static PerTab<bool> isPaintDieHouseArena;
    static void paintDieHouseArena(mGraphics& g);
};

} // namespace duskhold
