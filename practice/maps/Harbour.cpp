/*
 * Describes the harbour: a shore with the sea along its east side, scenery, a ferryman and two
 * townspeople. There are two ways out, and they are held differently. The way to the village is an
 * entry in exits on the west edge. The way to the island has no exit at all and is offered by the
 * ferryman, whose counterpart stands on the island map.
 */
#include "practice/maps/Places.h"
#include "resources/animations/Names.h"
#include "resources/scenery/Names.h"

namespace duskhold::practice {

namespace {
// The raw string opens with a line break, so row 0 is the line after it, and column 0 is the first
// character of a row. The rock on the west edge breaks off in rows 14 to 17, and the exit at
// column 0, row 15 lies in that gap. A space is a cell of its own, so losing one would shift that
// row's sea to the left.
constexpr std::string_view GROUND = R"(
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^ ~~~~~~~~~~~~
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^ ~~~~~~~~~~~~
^^^^^^^^     ^^         ^^^^^^^^^^^^          ~~~~~~~~~~~
^^^^^                                         ~~~~~~~~~~~
^^                                            ~~~~~~~~~~~
^^                                            ~~~~~~~~~~~
^^                                            ~~~~~~~~~~~
^^                                           ~~~~~~~~~~~~
^^                                          ~~~~~~~~~~~~~
^^^                                         ~~~~~~~~~~~~~
^^^                                        ~~~~~~~~~~~~~~
^^^                                        ~~~~~~~~~~~~~~
^                                          ~~~~~~~~~~~~~~
^                                          ~~~~~~~~~~~~~~
                                           ~~~~~~~~~~~~~~
                                            ~~~~~~~~~~~~~
                                             ~~~~~~~~~~~~
                                             ~~~~~~~~~~~~
^                                           ~~~~~~~~~~~~~
^                                          ~~~~~~~~~~~~~~
^                                         ~~~~~~~~~~~~~~~
^^^                                     ~~~~~~~~~~~~~~~~~
^^^                                   ~~~~~~~~~~~~~~~~~~~
^^^                                 ~~~~~~~~~~~~~~~~~~~~~
^^^                               ~~~~~~~~~~~~~~~~~~~~~~~
^^                              ~~~~~~~~~~~~~~~~~~~~~~~~~
^^                            ~~~~~~~~~~~~~~~~~~~~~~~~~~~
^^                          ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
^^^       ^^^^^^          ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
^^^^^^^^^^^^^^^^^^^^     ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
^^^^^^^^^^^^^^^^^^^^^^^ ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
)";
} // namespace

// A ship lies here that crosses to the island.
Map harbour() {
    Map map{.id = HARBOUR, .tileSet = 10, .ground = GROUND};
    map.areas = 2;
    map.hasPaidArea = true;
    constexpr int planks = 3;
    // After the tile come left column, top row, width and height, so the planks cover columns 38
    // to 46 in rows 4 and 5 and reach out to the sea. The ferryman at column 40, row 5 stands on
    // them, so move the two together.
    map.patches = {{planks, 38, 4, 9, 2}};
    map.scenery = {
        {scenery::TALL_FIR, 3, 2},
        {scenery::PEBBLES, 38, 2},
        {scenery::WHITE_FLOWERS, 12, 3},
        {scenery::TALL_GRASS, 19, 3},
        {scenery::WHITE_FLOWERS, 22, 4},
        {scenery::SMALL_PALM, 11, 5},
        {scenery::PALM, 35, 5},
        {scenery::PALM, 9, 6},
        {scenery::ROCKS, 20, 7},
        {scenery::SACKS, 33, 7},
        {scenery::STREET_LAMP, 38, 7},
        {scenery::WHITE_FLOWERS, 6, 8},
        {scenery::PALM, 21, 8},
        {scenery::CRATES, 36, 8},
        {scenery::ROCKS, 40, 8},
        {scenery::INN, 12, 9},
        {scenery::BLUE_COTTAGE, 22, 9},
        {scenery::SMALL_PALM, 31, 9},
        {scenery::OAK, 1, 10},
        {scenery::ROCKS, 10, 10},
        {scenery::BARRELS, 34, 10},
        {scenery::SMALL_PALM, 40, 10},
        {scenery::WHITE_FLOWERS, 6, 11},
        {scenery::PEBBLES, 22, 11},
        {scenery::PALM, 25, 11},
        {scenery::WHITE_FLOWERS, 10, 12},
        {scenery::SIGNPOST, 6, 13},
        {scenery::TALL_GRASS, 27, 13},
        {scenery::FRUIT_STALL, 28, 14},
        {scenery::SMALL_PALM, 14, 15},
        {scenery::PALM, 24, 15},
        {scenery::ROCKS, 2, 18},
        {scenery::BOAT, 47, 16},
        {scenery::BENCH, 31, 17},
        {scenery::WHITE_FLOWERS, 23, 18},
        {scenery::WHITE_FLOWERS, 7, 20},
        {scenery::SMALL_PALM, 9, 21},
        {scenery::WHITE_FLOWERS, 33, 21},
        {scenery::PALM, 16, 22},
        {scenery::TALL_FIR, 1, 23},
        {scenery::WHITE_FLOWERS, 2, 25},
        {scenery::SMALL_PALM, 12, 26},
        {scenery::FIR, 1, 28},
        {scenery::OAK, 10, 28},
        {scenery::OAK, 14, 28},
        {scenery::WHITE_FLOWERS, 23, 28},
    };
    // An exit is its own column and row, the map it leads to, and the column and row to arrive at.
    // This one sets people down in the village at (19, 22), three rows above the village's exit
    // back at (19, 25). That exit in turn lands them here at (3, 15), three columns inside this
    // one.
    map.exits = {{0, 15, VILLAGE, 19, 22}};
    // His caption means "To the island". FERRYMAN is the id on both shores, so the id alone does
    // not tell which way he sails.
    map.npcs = {{FERRYMAN, "Lái đò", "Ra đảo", 7, 40, 5, "Thuyền sắp nhổ neo. Đi cùng không?"}};
    map.neighbours = {
        {"hải", 1, 1, 14, 5, 33, 12, {"Gió lên rồi!", "Cá hôm nay tươi lắm."}},
        {"yến", 3, 0, 5, 6, 24, 16, {"Tôi muốn ra đảo chơi.", "Biển đẹp ghê."}},
    };
    return map;
}

} // namespace duskhold::practice
