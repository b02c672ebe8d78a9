#pragma once

#include "host/Texture.h"

namespace duskhold::test {

// What a frame shows: nothing, a whole figure, or one that its edge cuts off.
enum Frame { EMPTY, WHOLE, CUT };

inline Frame look(const host::Texture& sheet, int left, int top, int width, int height) {
    bool any = false;
    for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++) {
            if (sheet.pixel(left + x, top + y).alpha < 64) continue;
            any = true;
            if (!x || !y || x == width - 1 || y == height - 1) return CUT;
        }
    return any ? WHOLE : EMPTY;
}

} // namespace duskhold::test
