#pragma once

namespace duskhold {

class mGraphics;

// The thin bar beside a list that shows how far it is scrolled. ListNew does the scrolling.
class Scroll {
public:
    void setInfo(int x, int y, int h, int color);
    // The list stands at yS of at most yMax.
    void setYScrool(int yS, int yMax);
    void paint(mGraphics& g) const;

private:
    int x = 0, y = 0, h = 0;
    int color = 0;
    int yScroll = 0, hScroll = 0; // of the thumb: where it is, and how far it can go
};

} // namespace duskhold
