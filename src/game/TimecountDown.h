#pragma once

#include "platform/Object.h"

#include <cstdint>
#include <string>

namespace duskhold {

class mGraphics;

// A time that runs down on the screen, with a word on what for.
class TimecountDown : public Object {
public:
    // With its top at y, in logical pixels of the screen.
    TimecountDown(int second, const std::string& tile, int y);

    // The time is over.
    bool wantdestroy = false;

    void update();
    void paint(mGraphics& g) const;

private:
    int mysecond;
    std::string tile;
    int y;
    int64_t lastT; // when the last second ended, milliseconds
};

} // namespace duskhold
