#pragma once

#include <array>

namespace duskhold {

class mGraphics;

// Scrolling by touch: the content follows the finger, flings on after a swipe and springs back at its ends. The
// owner calls moveCamera in each tick, and one of the functions for the finger in those in which it has the input.
// It draws its rows moved up (or left) by cmx. Logical pixels.
class ListNew {
public:
    ListNew() = default;
    ListNew(int x, int y, int maxW, int maxH, int itemH, int maxSize, int limX)
        : x(x), y(y), maxW(maxW), maxH(maxH), itemH(itemH), maxSize(maxSize), cmxLim(limX) {}

    // Where a gesture may begin.
    int x = 0, y = 0, maxW = 0, maxH = 0;
    // Size of a row, and number of rows.
    int itemH = 0, maxSize = 0;
    // The selected row; -1 while the finger drags the content.
    int value = 0;
    // Where the content goes to, where it is, and the furthest that it goes; the nearest is 0.
    int cmtoX = 0, cmx = 0, cmxLim = 0;

    // Gives the list another place, size and number of rows. It stays scrolled as far as it was, and keeps its
    // row.
    void setPlace(const ListNew& place);

    // One tick of fling and easing.
    void moveCamera();
    // One tick of the finger, up and down or left and right.
    void update_Pos_UP_DOWN();
    void updatePos_LEFT_RIGHT();

    // What the finger did in this tick, where it may have meant a row.
    enum class Touch { None, Held, Tap, LongPress };
    // The same with an answer: Held once a press has stayed in place for a while, then Tap or LongPress at the
    // release. `p` is the pointer's coordinate along the content.
    Touch follow(int p);

    // Whether nothing was pressed and no window has opened since the last gesture in this list began.
    bool isSameGesture() const;

    // Scrolls so that a row stands in the middle of `size` pixels; to the first and the last one at once.
    void show(int row, int size);

    // Marks at the right edge how much of an upright list is in sight. Nothing when all of it is.
    void paintScrollBar(mGraphics& g) const;

private:
    Touch drag(int p);
    Touch release(int p);

    // GameCanvas::gesture when it began.
    int gesture = -1;
    bool isDown = false;
    // The press stopped a fling: it means no row and starts no new fling.
    bool isDownWhenRunning = false;
    bool mayBeTap = false;
    int downTime = 0;
    int downFirst = 0;
    // The last three coordinates, newest first.
    std::array<int, 3> last{};
    // Hundredths of a pixel for each tick.
    int cmRun = 0;
    // Sixteenths of a pixel that are left over.
    int cmdx = 0;
};

} // namespace duskhold
