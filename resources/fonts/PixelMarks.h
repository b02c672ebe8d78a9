#pragma once

#include <optional>
#include <string_view>
#include <vector>

namespace duskhold::drawing {

// A Vietnamese letter as its base and the marks on it. At 8 pixels a typeface's own marks melt into one another,
// so the smallest fonts set these, pixel by pixel, on the plain letter.
struct MarkedLetter {
    char32_t base;
    // Rows from the top; '#' is ink, '+' half ink. Stands one pixel above the base and is centred on it.
    std::vector<std::string_view> above;
    bool dotBelow;
};

// Empty for a letter without marks.
std::optional<MarkedLetter> markedLetter(char32_t letter, bool bold);

} // namespace duskhold::drawing
