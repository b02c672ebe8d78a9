#pragma once

#include "platform/Object.h"

namespace duskhold {

class mGraphics;

// A tile of a waterfall.
class ThacNuoc : public Object {
public:
    // A picture of 0 to 8, and the upper left corner in map pixels.
    ThacNuoc(int idtile, int x, int y) : idImgThac(idtile), x(x), y(y) {}

    void update();
    void paint(mGraphics& g) const;

private:
    int idImgThac, x, y;
    int indexTile = 0; // frame
};

} // namespace duskhold
