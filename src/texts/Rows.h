#pragma once

#include <span>
#include <string>
#include <vector>

#include "texts/T.h"

namespace duskhold {

// One text in each Language. Null where a list is shorter in that language.
struct Line {
    const char* in[4];
};

struct CaptionRow {
    std::string Texts::*field;
    Line line;
};

struct ListRow {
    Texts::List Texts::*field;
    std::span<const Line> lines;
};

// A line of the list with this index.
struct GroupedLine {
    int list;
    Line line;
};

struct GroupsRow {
    std::vector<Texts::List> Texts::*field;
    std::span<const GroupedLine> lines;
};

// The constant tables that the languages are built from.
extern const std::span<const CaptionRow> captionRows;
extern const std::span<const ListRow> listRows;
extern const std::span<const GroupsRow> groupsRows;

} // namespace duskhold
