/*
 * Paints the expected picture in plain loops over device pixels, to be compared with what the real
 * drawing code shows. The screen starts as opaque black; fill and region then send each pixel
 * through put, which applies the clip and the screen's bounds. A test sets clip before it paints,
 * as a change does not affect pixels already there, and calls difference last.
 */
#pragma once

#include "host/Texture.h"

#include <gtest/gtest.h>

namespace duskhold::test {

// The same painting, done pixel by pixel.
class Reference {
public:
    Reference(int width, int height, int zoom) : screen(width, height), zoom(zoom) {
        fill({0, 0, width, height}, {0, 0, 0, 255});
    }

    struct Box {
        int x, y, w, h;
        // The right and lower edges are excluded, so a box without width or height has no pixels.
        bool has(int px, int py) const { return px >= x && px < x + w && py >= y && py < y + h; }
    };
    // In device pixels. It has to cover the whole screen while the constructor clears it, since
    // that also goes through put.
    Box clip{0, 0, 1000, 1000};

    // Device pixels.
    void fill(Box box, host::Pixel pixel) {
        for (int y = box.y; y < box.y + box.h; ++y)
            for (int x = box.x; x < box.x + box.w; ++x) put(x, y, pixel);
    }

    // A region in logical pixels, whose upper left corner before the transform comes to device pixel (left, top).
    void region(const host::Texture& texture, int scale, Box source, int transform, int left, int top) {
        int w = source.w * zoom, h = source.h * zoom;
        // At zoom 1, a 7 × 5 region turns about the pixel 3 to the right of and 2 below its
        // corner. The two axes round differently, which shows when a side is even: a height of 10
        // gives 4, a width of 14 gives 7.
        int pivotX = left + w / 2, pivotY = top + (h - 1) / 2;
        bool isMirrored = transform == 2 || transform == 3;
        // 4 and 7 are flipped first and then turned, 5 and 6 only turned; 3 is mirrored and
        // flipped, which is half a turn.
        bool isFlipped = transform == 1 || transform == 3 || transform == 4 || transform == 7;
        for (int y = 0; y < h; ++y) {
            for (int x = 0; x < w; ++x) {
                int fromX = source.x * zoom + (isMirrored ? w - 1 - x : x);
                int fromY = source.y * zoom + (isFlipped ? h - 1 - y : y);
                // Multiplies before dividing: at zoom 2 and scale 1, device pixels 12 and 13 both
                // come from texture pixel 6.
                host::Pixel pixel = texture.pixel(fromX * scale / zoom, fromY * scale / zoom);
                // Twice the distance from the pivot to the middle of the pixel.
                int dx = 2 * (left + x - pivotX) + 1, dy = 2 * (top + y - pivotY) + 1;
                bool isClockwise = transform == 4 || transform == 5, isCounter = transform == 6 || transform == 7;
                // The pair takes both old values before either is overwritten. In the 7 × 5
                // example the first pixel has (-5, -3), which becomes (3, -5) and lands at left +
                // 4, top - 1.
                if (isClockwise) std::tie(dx, dy) = std::pair(-dy, dx);
                if (isCounter) std::tie(dx, dy) = std::pair(dy, -dx);
                // Both distances are odd, also after a turn, so the halves are exact even below
                // zero.
                put(pivotX + (dx - 1) / 2, pivotY + (dy - 1) / 2, pixel);
            }
        }
    }

    // "" when the picture is the same.
    std::string difference(const host::Texture& picture) const {
        // Row by row, so the pixel reported is the leftmost difference in the topmost row that has
        // one.
        for (int y = 0; y < screen.height(); ++y) {
            for (int x = 0; x < screen.width(); ++x) {
                if (picture.pixel(x, y) == screen.pixel(x, y)) continue;
                auto text = [](host::Pixel p) {
                    return testing::PrintToString(std::array{p.red, p.green, p.blue});
                };
                return "at " + std::to_string(x) + "," + std::to_string(y) + ": " + text(picture.pixel(x, y)) +
                       " and not " + text(screen.pixel(x, y));
            }
        }
        return "";
    }

private:
    void put(int x, int y, host::Pixel pixel) {
        if (clip.has(x, y) && x >= 0 && y >= 0 && x < screen.width() && y < screen.height())
            screen.setPixel(x, y, pixel);
    }

    host::Texture screen;
    int zoom;
};

} // namespace duskhold::test
