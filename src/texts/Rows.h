#pragma once

#include <span>
#include <string>
#include <vector>

#include "texts/T.h"

namespace duskhold {

// One text in the four languages, side by side. Null where a language has no such entry in a list.
struct Line {
    constexpr Line(const char* vietnamese, const char* english, const char* indonesian, const char* spanish)
        : in{vietnamese, english, indonesian, spanish} {}
    constexpr Line(const char* everywhere) : Line(everywhere, everywhere, everywhere, everywhere) {}

    constexpr const char* operator[](Language language) const { return in[static_cast<int>(language)]; }

    const char* in[4];
};

// The text of a field.
struct CaptionRow {
    template <class... Strings>
    constexpr CaptionRow(std::string Texts::*field, Strings... texts) : field(field), line(texts...) {}

    std::string Texts::*field;
    Line line;
};

// All texts of a list.
struct ListRow {
    Texts::List Texts::*field;
    std::span<const Line> lines;
};

// A text at its place in a list of lists. What no line fills stays empty.
struct PlacedLine {
    struct Place {
        int list, index;
    };
    template <class... Strings>
    constexpr PlacedLine(Place place, Strings... texts) : place(place), line(texts...) {}

    Place place;
    Line line;
};

struct GroupRow {
    std::vector<Texts::List> Texts::*field;
    std::span<const PlacedLine> lines;
};

// The constant tables that each language is built from.
extern const std::span<const CaptionRow> captionRows;
extern const std::span<const ListRow> listRows;
extern const std::span<const GroupRow> groupRows;
extern const std::span<const GroupRow> tutorialRows;

} // namespace duskhold
