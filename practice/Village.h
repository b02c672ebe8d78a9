#pragma once

#include "platform/Bytes.h"

namespace duskhold::practice {

// The village where everybody begins, in the form in which clients get maps.
struct Village {
    static constexpr int COLUMNS = 40, ROWS = 26;
    // Its size, its tile set and the tile of each cell, row by row.
    static Bytes tiles();
    // What stands on it.
    static Bytes scenery();
};

} // namespace duskhold::practice
