/*
 * Builds the island that the harbour's ferryman offers to sail to: land ringed by sea, a small
 * camp, two monster packs and a landing in the south. It sets no exits, so the ferryman here is
 * the only way back that the map itself describes. He stands at the head of the planks, and the
 * picture, the patch and his position have to be kept in step.
 */
#include "practice/maps/Places.h"
#include "resources/animations/Names.h"
#include "resources/scenery/Names.h"

namespace duskhold::practice {

namespace {
// Sea closes every side, so no edge of the picture offers a way out on foot. The land tapers
// towards the south-west until row 28 has a single open cell, at column 13, and from row 29 on
// there is only water.
constexpr std::string_view GROUND = R"(
~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~~~~~~         ~~~~~~~~~~~~~~~~~~
~~~~~~~~~~~~             ~~~~~~~~~~~~~~~~
~~~~~~~~~~         ^^^^^   ~~~~~~~~~~~~~~
~~~~~~~~         ^^^^^^^^^   ~~~~~~~~~~~~
~~~~~~~         ^^^^^^^^^^^^  ~~~~~~~~~~~
~~~~~~~          ^^^^^^^^^^^  ~~~~~~~~~~~
~~~~~~             ^^^^^^^     ~~~~~~~~~~
~~~~~                           ~~~~~~~~~
~~~~~   ^^^^^                   ~~~~~~~~~
~~~~~  ^^^^^^^                  ~~~~~~~~~
~~~~~   ^^^^^                   ~~~~~~~~~
~~~~                             ~~~~~~~~
~~~~~                           ~~~~~~~~~
~~~~~                           ~~~~~~~~~
~~~~~                           ~~~~~~~~~
~~~~~                           ~~~~~~~~~
~~~~~~                         ~~~~~~~~~~
~~~~~~~                       ~~~~~~~~~~~
~~~~~~~                       ~~~~~~~~~~~
~~~~~~~~                     ~~~~~~~~~~~~
~~~~~~~~       ~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~      ~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~~     ~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~~~~~ ~~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
)";
} // namespace

// The other side of the crossing.
Map island() {
    Map map{.id = ISLAND, .tileSet = 10, .ground = GROUND};
    map.areas = 2;
    constexpr int planks = 3;
    // The planks cover columns 13 and 14 in rows 26 to 29. They begin on land, widen the last open
    // cell in row 28 to two, and go one row further, into the sea of row 29.
    map.patches = {{planks, 13, 26, 2, 4}};
    // The tent at (24, 13) and the campfire at (21, 15) form the camp in the open middle. The list
    // runs down the map row by row, apart from the crates at its end, which belong to row 22.
    map.scenery = {
        {scenery::SMALL_PALM, 15, 6},   {scenery::TALL_GRASS, 8, 8},    {scenery::PALM, 18, 8},
        {scenery::PALM, 23, 8},         {scenery::RED_FLOWERS, 28, 9},  {scenery::BAMBOO, 8, 10},
        {scenery::PALM, 19, 10},        {scenery::PALM, 26, 11},        {scenery::PALM, 5, 12},
        {scenery::SMALL_PALM, 18, 12},  {scenery::RED_FLOWERS, 27, 12}, {scenery::PALM, 29, 12},
        {scenery::PALM, 11, 13},        {scenery::BUSH, 19, 13},        {scenery::SMALL_PALM, 21, 13},
        {scenery::RED_TENT, 24, 13},    {scenery::PALM, 8, 14},         {scenery::PEBBLES, 16, 14},
        {scenery::BUSH, 18, 14},        {scenery::BUSH, 25, 14},        {scenery::PEBBLES, 5, 15},
        {scenery::CAMPFIRE, 21, 15},    {scenery::PALM, 17, 16},        {scenery::BAMBOO, 23, 16},
        {scenery::BUSH, 30, 16},        {scenery::BUSH, 5, 17},         {scenery::BAMBOO, 8, 17},
        {scenery::SMALL_PALM, 28, 17},  {scenery::PEBBLES, 26, 18},     {scenery::SMALL_PALM, 14, 19},
        {scenery::SMALL_PALM, 23, 19},  {scenery::ROCKS, 17, 20},       {scenery::SMALL_PALM, 27, 20},
        {scenery::PEBBLES, 29, 20},     {scenery::ROCKS, 14, 21},       {scenery::PALM, 13, 22},
        {scenery::RED_FLOWERS, 16, 22}, {scenery::SMALL_PALM, 22, 22},  {scenery::BAMBOO, 8, 23},
        {scenery::PALM, 18, 23},        {scenery::SMALL_PALM, 25, 23},  {scenery::PALM, 12, 24},
        {scenery::SMALL_PALM, 9, 25},   {scenery::CRATES, 17, 22},
    };
    // The kind numbers mean the same on each map: 6 is the crab of the meadow's pond and 9 the
    // ghost of the highland.
    map.packs = {{6, 8, 24, 20, 6}, {9, 3, 10, 17, 4}};
    // His caption means "Back to the landing". Row 25 is land, one row above the first planks.
    map.npcs = {{FERRYMAN, "Lái đò", "Về bến", 7, 13, 25, "Thuyền sẽ đưa bạn về bến cảng."}};
    return map;
}

} // namespace duskhold::practice
