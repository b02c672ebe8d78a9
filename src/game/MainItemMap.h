#pragma once

#include "platform/Object.h"

#include <vector>

namespace duskhold {

// A piece of scenery: a tree, a fence, a house.
class MainItemMap : public Object {
public:
    // A tile that it blocks, counted from its own.
    struct Tile {
        int x, y;
    };

    int IDItem = 0; // row of LoadMap::vecMapItem
    int IDImage = 0;
    int dx = 0, dy = 0; // offset of the picture in map pixels
    std::vector<Tile> Block;
};

} // namespace duskhold
