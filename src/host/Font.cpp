/*
 * Reads a font description line by line into a table of glyphs, and answers from it how wide a
 * text is and where its capitals have their middle. The constructor takes the line height and base
 * from a "common" line and one glyph from each "char" line, and skips other lines. glyph looks up
 * a character; middle and width build on it.
 */
#include "host/Font.h"

#include "platform/Text.h"

#include <algorithm>
#include <charconv>
#include <stdexcept>

namespace duskhold::host {

namespace {
std::string_view takeUntil(std::string_view& text, char end) {
    std::size_t at = text.find(end);
    std::string_view part = text.substr(0, at);
    // Drops the end mark too. Without one the whole text is taken, which ends the callers' loops.
    text.remove_prefix(at == std::string_view::npos ? text.size() : at + 1);
    return part;
}

// The number after "name=" in a line of the description.
int number(std::string_view line, std::string_view name) {
    while (!line.empty()) {
        std::string_view field = takeUntil(line, ' ');
        // The "=" must follow at once, so that "x" does not match "xoffset=3".
        if (!field.starts_with(name) || field.size() <= name.size() || field[name.size()] != '=') continue;
        std::string_view digits = field.substr(name.size() + 1);
        int value = 0;
        if (std::from_chars(digits.data(), digits.data() + digits.size(), value).ec == std::errc()) return value;
    }
    throw std::runtime_error("a font description lacks a number: " + std::string(name));
}
} // namespace

Font::Font(std::string_view description, std::shared_ptr<const Texture> picture) : picture(std::move(picture)) {
    // The parameter of the same name has been moved from, so the member is checked.
    if (!this->picture) throw std::runtime_error("a font lacks its picture");
    while (!description.empty()) {
        std::string_view line = takeUntil(description, '\n');
        if (line.starts_with("common ")) {
            height = number(line, "lineHeight");
            base = number(line, "base");
        } else if (line.starts_with("char ")) {
            Glyph glyph{number(line, "x"),       number(line, "y"),       number(line, "width"),
                        number(line, "height"),  number(line, "xoffset"), number(line, "yoffset"),
                        number(line, "xadvance")};
            lowest = std::max(lowest, glyph.offsetY + glyph.height);
            // The farthest any glyph sticks out of its advance on either side: offset -2, width 12
            // and advance 9 give 2 on the left and 1 on the right.
            widest = std::max({widest, -glyph.offsetX, glyph.offsetX + glyph.width - glyph.advance});
            glyphs[char32_t(number(line, "id"))] = glyph;
        }
    }
    if (height <= 0) throw std::runtime_error("a font description lacks its line height");
}

const Glyph* Font::glyph(char32_t character) const {
    auto found = glyphs.find(character);
    return found == glyphs.end() ? nullptr : &found->second;
}

float Font::middle() const {
    const Glyph* capital = glyph('H');
    // An H with offset 3 and height 10 has its middle at 8 below the top of the line.
    return capital ? float(capital->offsetY) + float(capital->height) / 2 : float(height) / 2;
}

int Font::width(std::string_view text) const {
    int widest = 0;
    for (int line = 0; !text.empty();) {
        char32_t character = Text::takeFirst(text);
        if (const Glyph* glyph = this->glyph(character)) line += glyph->advance;
        // Comes before the maximum, so that a glyph for the line break itself would not count.
        if (character == '\n') line = 0;
        widest = std::max(widest, line);
    }
    return widest;
}

} // namespace duskhold::host
