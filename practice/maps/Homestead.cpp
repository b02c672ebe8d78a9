/*
 * Builds the starting map: houses joined by a road, a pond, one pack of slimes and two people to
 * talk to. The road in the picture ties the parts together, and its upper end is the only exit, to
 * the village. Everything else is placed over the picture by column and row, so a change to the
 * picture can leave pieces standing on the road or in the water.
 */
#include "practice/maps/Places.h"
#include "resources/animations/Names.h"
#include "resources/scenery/Names.h"

namespace duskhold::practice {

namespace {
// The road comes in at the top at columns 50 and 51, turns west along rows 11 and 12, drops at
// columns 36 and 37, and runs west again along rows 17 and 18 past the cottages. The pond fills
// rows 20 to 26 on the east side.
constexpr std::string_view GROUND = R"(
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^ == ^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^ == ^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^ == ^^^^
^^^^^^^^^^^^        ^^^^^^^^^^^^^^^^^^^^          ==  ^^^
^^      ^^^^                      ^^^^^^          ==  ^^^
^^                                                ==  ^^^
^^                                                ==  ^^^
^^^                                               ==  ^^^
^^^                                               ==  ^^^
^^^                                               == ^^^^
^^^                                               == ^^^^
^^^                                 ================  ^^^
^^^                                 ================  ^^^
^^            ==                    ==                ^^^
^^            ==                    ==                ^^^
^^            ==                    ==                ^^^
^^            ==                    ==                ^^^
^^            ========================               ^^^^
^^            ========================               ^^^^
^^                      ==                           ^^^^
^^^                     ==                ~~~~       ^^^^
^^^                     ==              ~~~~~~~~     ^^^^
^^^                     ==             ~~~~~~~~~~~    ^^^
^^^                     ==             ~~~~~~~~~~~    ^^^
^^^                                     ~~~~~~~~~~    ^^^
^^^                                      ~~~~~~~      ^^^
^^                                         ~~~        ^^^
^^^^^^^^^^         ^^^^^^^^^^                         ^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
)";
} // namespace

// Where everybody begins: a few houses, and slimes in the field behind them. A way leads to the village.
Map homestead() {
    Map map{.id = HOMESTEAD, .tileSet = 0, .ground = GROUND};
    map.areas = 3;
    // Some pieces depend on the water below them. Both water lilies, at (43, 22) and (46, 23), are
    // inside the pond, while the rushes at (38, 22) stand just off its west bank.
    map.scenery = {
        {scenery::RED_COTTAGE, 11, 13},  {scenery::THATCHED_COTTAGE, 21, 14},
        {scenery::BLUE_COTTAGE, 31, 14}, {scenery::ROOFED_WELL, 18, 13},
        {scenery::HAYSTACK, 35, 8},      {scenery::SCARECROW, 30, 8},
        {scenery::FIREWOOD, 7, 12},      {scenery::CART, 27, 14},
        {scenery::SIGNPOST, 48, 10},     {scenery::LONG_FENCE, 5, 20},
        {scenery::APPLE_TREE, 6, 9},     {scenery::APPLE_TREE, 9, 8},
        {scenery::CHERRY_TREE, 16, 8},   {scenery::OAK, 24, 8},
        {scenery::GREAT_OAK, 43, 8},     {scenery::OAK, 5, 24},
        {scenery::BIRCH, 12, 25},        {scenery::BIRCH, 50, 18},
        {scenery::FIR, 46, 15},          {scenery::WILLOW, 50, 25},
        {scenery::ROSE_BUSH, 13, 11},    {scenery::WHITE_FLOWERS, 17, 16},
        {scenery::RED_FLOWERS, 20, 16},  {scenery::WHITE_FLOWERS, 30, 20},
        {scenery::TALL_GRASS, 20, 25},   {scenery::TALL_GRASS, 33, 25},
        {scenery::BERRY_BUSH, 44, 17},   {scenery::RUSHES, 38, 22},
        {scenery::RUSHES, 49, 21},       {scenery::WATER_LILIES, 43, 22},
        {scenery::WATER_LILIES, 46, 23},
    };
    map.animations = {{animation::HEN, 18, 15, 90}, {animation::HEN, 20, 20, 60}, {animation::FROG, 39, 25, 70}};
    // The exit is on the very top row, where the road leaves the picture. People coming back from
    // the village arrive at (50, 4), on the same road four rows further down.
    map.exits = {{50, 0, VILLAGE, 37, 14}};
    // Kind 0 is the slime, the same number the meadow uses. The pack's place, column 32, row 22,
    // is open field between the path at columns 24 and 25 and the pond, which begins at column 39
    // in that row.
    map.packs = {{0, 9, 32, 22, 5}};
    map.npcs = {
        {MOTHER, "Mẹ", "", 8, 15, 13, "Đi đường cẩn thận con nhé."},
        {FARMER, "Bác nông dân", "", 6, 22, 16, "Nhầy xanh ăn hết rau của bác rồi!"},
    };
    return map;
}

} // namespace duskhold::practice
