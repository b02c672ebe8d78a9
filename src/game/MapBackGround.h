#pragma once

#include "platform/Object.h"

#include <vector>

namespace duskhold {

class mGraphics;
class mImage;

// What stands behind the tiles of a map under the open sky: its colour, hills along the horizon, and clouds.
class MapBackGround : public Object {
public:
    // Type 1, 2 or 3; others have clouds only. The height is that of the background in map pixels.
    void setBackGround(int type, int h);

    // The sky, and what empty tiles of the small map are filled with: 0xRRGGBB.
    int color = 0, colorMini = 0;

    void updateCloud();
    void paint(mGraphics& g);

private:
    // A row of pictures over the whole width of the map.
    struct Strip {
        int y, width, height;
        std::vector<Ref<mImage>> columns;
    };
    struct Cloud {
        int x, y, vx, picture;
    };

    void addStrip(int y, int width, int height, std::vector<Ref<mImage>> pictures);
    void addHills(int type);
    Cloud cloudAt(int x) const;

    int hBack = 0;
    int hLimit = 0;      // down to here there is only sky
    int valueRandom = 0; // the clouds' middle height
    std::vector<Strip> strips;
    std::vector<Cloud> clouds;
    std::vector<Ref<mImage>> mImgCloud;
};

} // namespace duskhold
