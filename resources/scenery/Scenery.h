#pragma once

#include "common/Pen.h"
#include "scenery/Names.h"

namespace duskhold::drawing {

// One of the things that stand on maps besides the tiles, drawn with the middle of its foot at (0, 0).
struct Piece {
    scenery::Name name;
    int width, height, below; // of the picture; how much of it lies under the foot
    int columns, rows; // the tiles that it blocks, the lowest row under its foot; 0 when people walk over it
    std::function<void(Pen&)> draw;
};
using Pieces = std::vector<Piece>;

extern const Pieces TREES, HOUSES, FURNISHINGS, ROCKS_AND_PLANTS;

} // namespace duskhold::drawing
