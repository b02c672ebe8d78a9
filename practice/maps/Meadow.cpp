/*
 * Builds the hunting ground between the village and the highland. A road enters from the village
 * in the east, forks, and leaves at the top for the highland, and the monster packs are spread
 * around it and around two ponds. The picture fixes the road and water, and scenery, animals,
 * packs and people are set over it by column and row. The guard near the village side tells
 * newcomers how the packs are arranged, so his words and the pack positions depend on each other.
 */
#include "practice/maps/Places.h"
#include "resources/animations/Names.h"
#include "resources/scenery/Names.h"

namespace duskhold::practice {

namespace {
// The rock border opens in two places: at the top, where the road passes at columns 14 and 15, and
// on the east side in rows 19 to 22. Rows 19 and 22 end in spaces, which are open ground like any
// other cell, so an editor that strips trailing blanks would cut these rows short. From the east
// the road runs west and forks near column 28. One branch climbs north-west to the top, and the
// other bends south-west and stops at row 29.
constexpr std::string_view GROUND = R"(
^^^^^^^^^^^^^ == ^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^ == ^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^ ^   ==       ^^^^^^^^^^^^^^^^^^^    ^^^^^^^   ^^^^^^^^^
^^^^^^^       ==        ^^^^^^    ^^^^^^^      ^^^^      ^^^^^^^^
^^^^^^        ==         ^^^       ^^^^                   ^^^^^^^
^^            ==                                              ^^^
^             ===                                             ^^^
^             ===                        ^^^^^^^             ^^^^
^^             ==                       ^^^^^^^^^            ^^^^
^^^            ==                      ^^^^^^^^^^^           ^^^^
^^^            ==                       ^^^^^^^^   ~~~        ^^^
^^^^           ==                        ^^^^^^  ~~~~~~~       ^^
^^^^           ====                             ~~~~~~~~~      ^^
^^^            =======                           ~~~~~~~        ^
^^^              ========                          ~~~          ^
^^                  =======                                     ^
^                      ======                                  ^^
^                        ======                                 ^
^^                         =====================                ^
^^                           =======================             
^^^                         ===               ===================
^^^^                       ====                   ===============
^^^^                       ===                                   
^^^^                      ===                                   ^
^^^                      ====                                   ^
^^                       ===                                    ^
^                     =====       ~~~~~                         ^
^                =========     ~~~~~~~~~~~                      ^
^             =========      ~~~~~~~~~~~~~~~                   ^^
^^            ====           ~~~~~~~~~~~~~~~                   ^^
^^^     ^                  ~~~~~~~~~~~~~~~~~~                 ^^^
^^^  ^^^^^^^              ~~~~~~~~~~~~~~~~~~                  ^^^
^^^^^^^^^^^^^            ~~~~~~~~~~~~~~~~~~~                 ^^^^
^^^^ ^^^^^^^              ~~~~~~~~~~~~~~~~                   ^^^^
^^^     ^                  ~~~~~~~~~~~~        ^^^^^^^       ^^^^
^^                            ~               ^^^^^^^^^       ^^^
^^                                           ^^^^^^^^^^^       ^^
^                                             ^^^^^^^^^        ^^
^                                              ^^^^^^^          ^
^^                                                              ^
^^                                                              ^
^^^        ^^^           ^^^          ^^^           ^^^        ^^
^^^^      ^^^^^^       ^^^^^^^      ^^^^^^^       ^^^^^^       ^^
^^^^^   ^^^^^^^^^^   ^^^^^^^^^^^  ^^^^^^^^^^^   ^^^^^^^^^^   ^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
)";
} // namespace

// Where beginners hunt, on both sides of a pond.
Map meadow() {
    Map map{.id = MEADOW, .tileSet = 1, .ground = GROUND};
    map.areas = 5;
    map.hasPaidArea = true;
    // Sorted by row and then by column, which helps when checking a cell against the picture. The
    // water lilies all lie in the larger pond, rows 26 to 35. The one at (40, 27), for example, is
    // inside that row's water, which ends at column 41. Reshaping the pond means checking them
    // again.
    map.scenery = {
        {scenery::FIR, 4, 2},
        {scenery::TOADSTOOLS, 54, 2},
        {scenery::FIR, 58, 2},
        {scenery::FIR, 62, 2},
        {scenery::TALL_GRASS, 18, 4},
        {scenery::GREAT_OAK, 37, 5},
        {scenery::OAK, 42, 5},
        {scenery::BERRY_BUSH, 44, 5},
        {scenery::MOSSY_ROCK, 2, 6},
        {scenery::WHITE_FLOWERS, 21, 6},
        {scenery::GREAT_OAK, 27, 6},
        {scenery::OAK, 31, 6},
        {scenery::TOADSTOOLS, 49, 6},
        {scenery::CHERRY_TREE, 3, 7},
        {scenery::BUSH, 10, 7},
        {scenery::GREAT_STUMP, 20, 7},
        {scenery::TOADSTOOLS, 22, 7},
        {scenery::ROCKS, 4, 8},
        {scenery::OAK, 24, 8},
        {scenery::TALL_FIR, 41, 8},
        {scenery::TALL_FIR, 45, 8},
        {scenery::FERN, 52, 8},
        {scenery::FALLEN_TREE, 8, 9},
        {scenery::TOADSTOOLS, 54, 9},
        {scenery::RUSHES, 56, 9},
        {scenery::TALL_GRASS, 11, 10},
        {scenery::BIRCH, 36, 10},
        {scenery::CHERRY_TREE, 57, 10},
        {scenery::TOADSTOOLS, 12, 11},
        {scenery::OAK, 27, 11},
        {scenery::RED_FLOWERS, 58, 11},
        {scenery::TALL_FIR, 1, 12},
        {scenery::CHERRY_TREE, 6, 12},
        {scenery::GREAT_BOULDER, 31, 12},
        {scenery::GREAT_STUMP, 59, 12},
        {scenery::BUSH, 4, 14},
        {scenery::WHITE_FLOWERS, 28, 14},
        {scenery::TOADSTOOLS, 58, 14},
        {scenery::GREAT_BOULDER, 2, 15},
        {scenery::RUSHES, 51, 15},
        {scenery::OAK, 4, 16},
        {scenery::TALL_GRASS, 6, 16},
        {scenery::ROSE_BUSH, 10, 16},
        {scenery::WHITE_FLOWERS, 48, 16},
        {scenery::GREAT_BOULDER, 50, 16},
        {scenery::OAK, 61, 16},
        {scenery::CHERRY_TREE, 9, 17},
        {scenery::TOADSTOOLS, 52, 17},
        {scenery::WHITE_FLOWERS, 2, 18},
        {scenery::SIGNPOST, 58, 18},
        {scenery::BUSH, 17, 20},
        {scenery::ROCKS, 31, 21},
        {scenery::GREAT_OAK, 37, 21},
        {scenery::TALL_GRASS, 43, 21},
        {scenery::ROSE_BUSH, 8, 23},
        {scenery::CHERRY_TREE, 57, 23},
        {scenery::TOADSTOOLS, 4, 24},
        {scenery::GREAT_BOULDER, 17, 24},
        {scenery::WHITE_FLOWERS, 31, 24},
        {scenery::CHERRY_TREE, 45, 24},
        {scenery::RED_FLOWERS, 52, 24},
        {scenery::TALL_GRASS, 59, 24},
        {scenery::TOADSTOOLS, 62, 24},
        {scenery::OAK, 7, 25},
        {scenery::RUSHES, 30, 25},
        {scenery::RUSHES, 41, 25},
        {scenery::BUSH, 44, 26},
        {scenery::BERRY_BUSH, 26, 27},
        {scenery::WATER_LILIES, 40, 27},
        {scenery::ROSE_BUSH, 10, 28},
        {scenery::RUSHES, 25, 28},
        {scenery::WATER_LILIES, 42, 28},
        {scenery::BERRY_BUSH, 46, 28},
        {scenery::WATER_LILIES, 41, 29},
        {scenery::BUSH, 14, 30},
        {scenery::WATER_LILIES, 39, 31},
        {scenery::WHITE_FLOWERS, 15, 32},
        {scenery::WATER_LILIES, 33, 32},
        {scenery::WATER_LILIES, 36, 32},
        {scenery::RUSHES, 43, 33},
        {scenery::TALL_FIR, 62, 33},
        {scenery::WHITE_FLOWERS, 19, 34},
        {scenery::RUSHES, 24, 34},
        {scenery::WHITE_FLOWERS, 39, 34},
        {scenery::GREAT_OAK, 59, 34},
        {scenery::RUSHES, 31, 35},
        {scenery::RUSHES, 33, 35},
        {scenery::WHITE_FLOWERS, 9, 36},
        {scenery::TOADSTOOLS, 17, 36},
        {scenery::CHERRY_TREE, 32, 36},
        {scenery::FIR, 46, 36},
        {scenery::CHERRY_TREE, 6, 37},
        {scenery::BIRCH, 26, 37},
        {scenery::TOADSTOOLS, 34, 37},
        {scenery::WHITE_FLOWERS, 36, 37},
        {scenery::FIR, 49, 37},
        {scenery::BIRCH, 56, 37},
        {scenery::BERRY_BUSH, 58, 37},
        {scenery::OAK, 4, 38},
        {scenery::GREAT_OAK, 7, 39},
        {scenery::TOADSTOOLS, 10, 39},
        {scenery::BUSH, 32, 39},
        {scenery::CHERRY_TREE, 37, 39},
        {scenery::FERN, 43, 39},
        {scenery::RED_FLOWERS, 49, 39},
        {scenery::OAK, 19, 40},
        {scenery::FIR, 1, 41},
        {scenery::FERN, 21, 41},
        {scenery::FIR, 26, 41},
        {scenery::FERN, 31, 41},
        {scenery::FIR, 53, 41},
        {scenery::ROSE_BUSH, 61, 41},
        {scenery::FIR, 23, 42},
        {scenery::FIR, 40, 42},
    };
    // Both frogs are on the banks of the larger pond, one to the west and one to the east, and not
    // in the water.
    map.animations = {
        {animation::FROG, 27, 27, 60}, {animation::FROG, 46, 31, 80}, {animation::MOUSE, 20, 22, 70}};
    // Each exit has a partner in the file of the map it names. The village's exit at (0, 13) is
    // matched by an arrival at (3, 13), three columns further in, and it sends people here to (60,
    // 20), three columns short of this exit. The highland pair leaves four rows instead. When an
    // exit moves, the arrival point in the other file has to move with it.
    map.exits = {{63, 20, VILLAGE, 3, 13}, {14, 0, HIGHLAND, 12, 35}};
    // Kind numbers come first and the position is the third and fourth number. Kinds 0 to 3 are
    // laid out from the gate towards the west: slimes at column 50, toadstools at 40, boars at 20
    // and wolves at 8. The slimes, at (50, 23), are therefore the nearest of these four to people
    // arriving from the village at (60, 20). The other kinds do not follow that line; the wasps,
    // for instance, are at column 52, further south.
    map.packs = {
        {0, 9, 50, 23, 8},  // slimes near the gate
        {1, 7, 40, 12, 6},  // toadstools
        {4, 6, 52, 30, 6},  // wasps
        {2, 7, 20, 20, 7},  // boars
        {6, 6, 25, 37, 6},  // crabs by the pond
        {3, 6, 8, 14, 5},   // wolves
        {11, 1, 40, 39, 4}, // the old tree
        {14, 3, 30, 9, 4},  // crystals
        {19, 1, 47, 15, 2}, // the mine
    };
    // He says that the monsters get stronger the further west one goes. Rearranging the packs
    // above could make that untrue. He stands at (57, 17), a few steps from where the village's
    // exit sets people down.
    map.npcs = {{GUARD, "Lính gác", "Hỏi đường", 5, 57, 17, "Càng đi xa về phía tây, quái càng mạnh đấy."}};
    // The column and row are the last two numbers before the speeches. The speeches suit the
    // place: the first neighbour complains of slimes and stands at (54, 24), beside their pack at
    // (50, 23), and the second speaks of toadstools and wasps from a spot between those two packs.
    map.neighbours = {
        {"khôi", 0, 0, 3, 1, 54, 24, {"Nhầy xanh dai thật!", "Ai có thuốc máu không?"}},
        {"vy", 2, 0, 4, 3, 44, 22, {"Phép lửa trị nấm đỏ tốt lắm.", "Ong đốt đau quá!"}},
    };
    return map;
}

} // namespace duskhold::practice
