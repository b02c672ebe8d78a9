#pragma once

#include "host/Texture.h"

#include <string_view>
#include <unordered_map>

namespace duskhold::host {

// Where a character stands in the font's picture, and how it is set. All values are device pixels.
struct Glyph {
    int x, y, width, height;
    // From the pen, and from the top of the line, to the upper left corner of the box.
    int offsetX, offsetY;
    int advance;
};

// A bitmap font: a BMFont description in text form with one picture.
class Font {
public:
    // Throws when the description cannot be read.
    Font(std::string_view description, std::shared_ptr<const Texture> picture);

    int lineHeight() const { return height; }
    // From the top of a line to its baseline.
    int ascent() const { return base; }
    // From the top of a line to the lowest point of any letter; that may be more than the height of a line.
    int depth() const { return lowest; }
    // How far any letter reaches out of its advance, to either side.
    int overhang() const { return widest; }
    // From the top of a line to half the height of its capitals.
    float middle() const;
    // Null for a character that the font lacks: it takes no room and draws nothing.
    const Glyph* glyph(char32_t character) const;
    // Width of the widest line; a line feed begins a new one.
    int width(std::string_view text) const;

    const Texture& texture() const { return *picture; }

private:
    int height = 0;
    int base = 0;
    int lowest = 0;
    int widest = 0;
    std::unordered_map<char32_t, Glyph> glyphs;
    std::shared_ptr<const Texture> picture;
};

} // namespace duskhold::host
