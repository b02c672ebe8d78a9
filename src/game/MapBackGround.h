#pragma once

#include "platform/Object.h"

namespace duskhold {

class mGraphics;

// What stands behind the tiles of a map under the open sky: its colour, hills along the horizon, and clouds.
class MapBackGround : public Object {
public:
    // Type 1, 2 or 3; others have clouds only. The height is that of the background in map pixels.
    void setBackGround(int type, int h);

    // The sky, and what empty tiles of the small map are filled with: 0xRRGGBB.
    int color = 0, colorMini = 0;

    void updateCloud();
    void paint(mGraphics& g);
};

} // namespace duskhold
