/*
 * Lays out the highland in layers. The picture gives rock, road, lake and river; the patches add
 * the falling water and the bridge; scenery, one exit and the monster packs are then placed by
 * column and row. Picture and patches have to agree, because the patches continue water that the
 * picture only begins lower down. The one exit is at the bottom and leads back to the meadow.
 */
#include "practice/maps/Places.h"
#include "resources/animations/Names.h"
#include "resources/scenery/Names.h"

namespace duskhold::practice {

namespace {
// Rows 0 to 8 are solid rock and the lake does not begin until row 12, so the picture alone shows
// no water coming in. The river is narrowest in rows 21 to 24, three columns wide from 29 to 31,
// and the bridge is laid there. The road leaves through the gap in the bottom rock at columns 12
// and 13.
constexpr std::string_view GROUND = R"(
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^      ^^^        ^^^^^^^  ^^^^^^^^     ^^^
^^^^^                               ^^^       ^^^
^^^                                            ^^
^^^                         ~~~~~              ^^
^^^                       ~~~~~~~~~            ^^
^^^             ==      ~~~~~~~~~~~~~          ^^
^^              ==      ~~~~~~~~~~~~~          ^^
^^      ^       ==     ~~~~~~~~~~~~~~~         ^^
^^    ^^^^^     ==      ~~~~~~~~~~~~~          ^^
^^   ^^^^^^^    ==      ~~~~~~~~~~~~~         ^^^
^^    ^^^^^     ==        ~~~~~~~~~           ^^^
^^^     ^       ==          ~~~~~             ^^^
^^^             ==           ~~~              ^^^
^^^             ==           ~~~              ^^^
^^^            ===           ~~~              ^^^
^^^            ===           ~~~               ^^
^^            ===            ~~~~              ^^
^^            ===            ~~~~~             ^^
^^           ===              ~~~~~            ^^
^^           ===              ~~~~~~           ^^
^^          ===                ~~~~~           ^^
^^^         =======             ~~~~~~        ^^^
^^^         ============         ~~~~~~~~     ^^^
^^^         ==   =======         ~~~~~~~~~    ^^^
^^^         ==                  ~~~~~~~~~~~   ^^^
^^^         ==                   ~~~~~~~~~    ^^^
^^          ==                    ~~~~~~~     ^^^
^^          ==                       ~         ^^
^^          ==                                 ^^
^^^         ==         ^^^^^^^      ^^^^^^^    ^^
^^^^^^^^^   ==   ^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^ == ^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
)";
} // namespace

// A waterfall feeds a lake and a river that runs down from it.
Map highland() {
    Map map{.id = HIGHLAND, .tileSet = 11, .ground = GROUND};
    map.areas = 3;
    map.hasPaidArea = true;
    constexpr int fall = 38, foot = 39, bridge = 18, leftBank = 24, stream = 25, rightBank = 26;
    // From the top down these pieces form one run of water. The stream and its two banks fill
    // columns 28 to 30 in rows 0 to 7, the fall takes the same columns in rows 8 to 10, and the
    // foot takes row 11, right above the lake's first row. The bridge covers columns 28 to 31 in
    // row 22: one column of bank, then the three of river. If the lake or river moves in the
    // picture, these numbers have to follow.
    map.patches = {{leftBank, 28, 0, 1, 8}, {stream, 29, 0, 1, 8}, {rightBank, 30, 0, 1, 8},
                   {fall, 28, 8, 3, 3},     {foot, 28, 11, 3, 1},  {bridge, 28, 22, 4, 1}};
    // Sorted by row and then by column. Keeping new entries in that order makes it easy to see
    // whether a cell is already taken.
    map.scenery = {
        {scenery::FIR, 2, 2},
        {scenery::TALL_FIR, 7, 2},
        {scenery::FIR, 38, 4},
        {scenery::FIR, 44, 4},
        {scenery::TALL_FIR, 14, 5},
        {scenery::TALL_FIR, 26, 5},
        {scenery::FIR, 33, 5},
        {scenery::FIR, 41, 5},
        {scenery::FIR, 18, 6},
        {scenery::TALL_FIR, 35, 6},
        {scenery::FIR, 21, 7},
        {scenery::TALL_FIR, 1, 8},
        {scenery::TALL_FIR, 37, 8},
        {scenery::FERN, 41, 9},
        {scenery::MOSSY_ROCK, 5, 10},
        {scenery::WHITE_FLOWERS, 14, 10},
        {scenery::RUSHES, 26, 10},
        {scenery::RUSHES, 32, 10},
        {scenery::TALL_GRASS, 16, 11},
        {scenery::MOSSY_ROCK, 13, 12},
        {scenery::TALL_GRASS, 18, 12},
        {scenery::FIR, 42, 12},
        {scenery::GREAT_BOULDER, 3, 13},
        {scenery::WHITE_FLOWERS, 5, 14},
        {scenery::TALL_FIR, 37, 14},
        {scenery::WHITE_FLOWERS, 44, 14},
        {scenery::TALL_FIR, 10, 15},
        {scenery::BUSH, 13, 15},
        {scenery::MOSSY_ROCK, 18, 15},
        {scenery::FERN, 12, 16},
        {scenery::TALL_FIR, 21, 16},
        {scenery::TALL_FIR, 9, 17},
        {scenery::FIR, 13, 17},
        {scenery::TALL_GRASS, 3, 19},
        {scenery::FERN, 44, 19},
        {scenery::TALL_FIR, 41, 20},
        {scenery::ROCKS, 23, 21},
        {scenery::BUSH, 44, 22},
        {scenery::FIR, 20, 23},
        {scenery::BUSH, 27, 23},
        {scenery::TALL_FIR, 40, 23},
        {scenery::TALL_GRASS, 22, 24},
        {scenery::RUSHES, 33, 24},
        {scenery::MOSSY_ROCK, 6, 25},
        {scenery::RUSHES, 35, 25},
        {scenery::FIR, 19, 26},
        {scenery::BLUE_CRYSTALS, 44, 26},
        {scenery::FERN, 21, 27},
        {scenery::TALL_FIR, 39, 27},
        {scenery::TALL_FIR, 9, 28},
        {scenery::BLUE_CRYSTALS, 18, 28},
        {scenery::RUSHES, 36, 28},
        {scenery::TALL_FIR, 7, 30},
        {scenery::FIR, 30, 30},
        {scenery::WHITE_FLOWERS, 26, 31},
        {scenery::TALL_GRASS, 29, 31},
        {scenery::FIR, 9, 32},
        {scenery::TALL_GRASS, 44, 32},
        {scenery::FIR, 30, 33},
        {scenery::GREAT_BOULDER, 3, 34},
        {scenery::SIGNPOST, 15, 35},
        {scenery::MOSSY_ROCK, 24, 35},
        {scenery::MOSSY_ROCK, 43, 35},
        {scenery::FERN, 7, 36},
        {scenery::WHITE_FLOWERS, 23, 36},
        {scenery::FERN, 29, 36},
        {scenery::RUSHES, 41, 36},
        {scenery::ROCKS, 31, 37},
        {scenery::FIR, 44, 37},
        {scenery::FIR, 26, 38},
        {scenery::FIR, 40, 38},
    };
    // The exit and its partner in the meadow each land people four rows away from the other: (14,
    // 4) there lies below the meadow's exit at row 0, and (12, 35) here lies above row 39. An
    // arrival is therefore never put on the exit that leads straight back.
    map.exits = {{12, 39, MEADOW, 14, 4}};
    // The first number is the kind of monster, and the third and fourth are the column and row of
    // the pack. Four packs lie west of the water, the side on which the road comes in. The ghosts
    // at column 40 and the men of stone at column 42 lie east of it.
    map.packs = {
        {5, 6, 16, 32, 6},  // bats
        {7, 6, 20, 24, 6},  // spiders
        {10, 5, 8, 24, 5},  // goblins
        {8, 5, 12, 13, 5},  // skeletons
        {9, 4, 40, 14, 4},  // ghosts
        {12, 2, 42, 25, 4}, // men of stone
    };
    return map;
}

} // namespace duskhold::practice
