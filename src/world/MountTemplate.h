#pragma once

#include "platform/PerTab.h"

#include <array>
#include <cstdint>
#include <vector>

namespace duskhold {

class myReader;

// How a kind of mount stands and walks under its rider, as the server describes it.
struct MountTemplate {
    // Its tables, in the order in which they arrive: the frames that hide the rider's legs; his lift while it
    // stands and walks; its place across and down; the frames of its walk from the side, from the front and from
    // behind.
    enum Table {
        FRAME_VE_TRUOC,
        DY_CHAR_STAND,
        DY_CHAR_MOVE,
        DX,
        DY,
        FRAME_MOVE_LR,
        FRAME_MOVE_DOWN,
        FRAME_MOVE_UP
    };
    using Row = std::vector<int8_t>;

    std::array<Row, 8> rows;
    int8_t speed = 0; // added to the rider's
    bool isFlying = false;

    const Row& row(Table table) const { return rows[table]; }
    // An entry of a table; 0 where it ends earlier.
    int at(Table table, int index) const;

    // The mount of a kind; one that has no tables when the server doesn't know the kind.
    static const MountTemplate& of(int kind);
    // Reads the tables and speeds of all kinds in place of those before.
    static void readAll(myReader& in);
    static PerTab<std::vector<MountTemplate>> all;
};

} // namespace duskhold
