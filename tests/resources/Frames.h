#pragma once

#include "host/Texture.h"

#include <algorithm>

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

// Whether a frame of a strip shows the same as the one above it: then nobody would see that it moves.
inline bool repeats(const host::Texture& strip, int top, int height) {
    const auto pixels = strip.pixels();
    const std::size_t size = std::size_t(strip.width()) * height, start = std::size_t(strip.width()) * top;
    return std::ranges::equal(pixels.subspan(start, size), pixels.subspan(start - size, size));
}

} // namespace duskhold::test
