#pragma once

#include <span>
#include <vector>

namespace duskhold::drawing {

// A picture by numbers: each pixel is a place in a table of colours of four bytes.
struct Indexed {
    std::vector<unsigned char> pixels, table;
};

// Reduces a picture of four bytes to a pixel to `most` colours (at most 256). Nothing that is clear becomes
// tinted.
Indexed withFewColours(std::span<const unsigned char> picture, int most);

} // namespace duskhold::drawing
