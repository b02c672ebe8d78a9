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

    constexpr const char* operator[](Language language) const { return in[static_cast<int>(language)]; }

    const char* in[4];
};

// A text that no language has for itself.
constexpr Line everywhere(const char* text) { return {text, text, text, text}; }

// The text of a field.
struct CaptionRow {
    constexpr CaptionRow(std::string Texts::*field, const Line& line) : field(field), line(line) {}
    constexpr CaptionRow(std::string Texts::*field, const char* vietnamese, const char* english,
                         const char* indonesian, const char* spanish)
        : field(field), line(vietnamese, english, indonesian, spanish) {}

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
    constexpr PlacedLine(Place place, const Line& line) : place(place), line(line) {}
    constexpr PlacedLine(Place place, const char* vietnamese, const char* english, const char* indonesian,
                         const char* spanish)
        : place(place), line(vietnamese, english, indonesian, spanish) {}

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
