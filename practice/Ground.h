#pragma once

#include "practice/Map.h"
#include "practice/Pictures.h"

namespace duskhold::practice {

// Where one can walk on a map: not through its walls, nor through what stands there.
class Ground {
public:
    Ground(const Map& map, const Pictures& pictures);

    // In map pixels, as all positions.
    int width() const { return columns * tile; }
    int height() const { return rows * tile; }
    bool isInside(int x, int y) const { return x >= 0 && y >= 0 && x < width() && y < height(); }
    bool isFree(int x, int y) const { return isInside(x, y) && !blocked[x / tile + y / tile * columns]; }
    bool isWayFree(int x, int y, int toX, int toY) const;

private:
    void block(int column, int row);

    int columns, rows;
    std::vector<bool> blocked;
};

} // namespace duskhold::practice
