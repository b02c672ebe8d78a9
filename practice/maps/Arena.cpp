/*
 * Builds two maps from one drawing: duelGround() lays out the ground with its benches, banners,
 * torches and referee, and arena() copies the result and changes the id and the free-for-all flag.
 * A change to the first therefore shows in both, and arena() inherits the kind DUELS as well.
 */
#include "practice/maps/Places.h"
#include "resources/animations/Names.h"
#include "resources/scenery/Names.h"

namespace duskhold::practice {

namespace {
// One character is one tile. The places of scenery and animations below are columns and rows of
// this drawing, so a row or column added at its top or left edge means moving them too.
constexpr std::string_view GROUND = R"(
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^               ^^^^^^^
^^^^^^                     ^^^^^^
^^^^^                       ^^^^^
^^                             ^^
^^                             ^^
^^                             ^^
^^          =========          ^^
^^        =============        ^^
^^       ===============       ^^
^^       ===============       ^^
^^       ===============       ^^
^^       ===============       ^^
^^       ===============       ^^
^^       ===============       ^^
^^        =============        ^^
^^          =========          ^^
^^                             ^^
^^                             ^^
^^^^^                       ^^^^^
^^^^^^                     ^^^^^^
^^^^^^^                   ^^^^^^^
^^^^^^                     ^^^^^^
^^^^^                       ^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
)";
} // namespace

// Who falls here goes home, and nobody loses anything.
Map arena() {
    // The id must be replaced, or both maps would answer to DUEL_GROUND.
    Map map = duelGround();
    map.id = ARENA;
    map.isFreeForAll = true;
    return map;
}

// Where two fight and the others watch.
Map duelGround() {
    Map map{.id = DUEL_GROUND, .tileSet = 14, .ground = GROUND};
    map.kind = Map::DUELS;
    // Banners face each other in pairs, red in column 8 and blue in column 23, in rows 7 and 20.
    map.scenery = {
        {scenery::BENCH, 18, 4},        {scenery::BENCH, 20, 4},        {scenery::BENCH, 22, 4},
        {scenery::BENCH, 8, 23},        {scenery::BENCH, 11, 23},       {scenery::BENCH, 14, 23},
        {scenery::BENCH, 17, 23},       {scenery::BENCH, 20, 23},       {scenery::BENCH, 23, 23},
        {scenery::STATUE, 15, 6},       {scenery::RED_BANNER, 8, 7},    {scenery::BLUE_BANNER, 23, 7},
        {scenery::PILLAR_RUIN, 6, 12},  {scenery::PILLAR_RUIN, 25, 12}, {scenery::RED_BANNER, 8, 20},
        {scenery::BLUE_BANNER, 23, 20},
    };
    map.animations = {{animation::TORCH, 10, 6, 0}, {animation::TORCH, 21, 6, 0}};
    map.npcs = {{GUARD, "Trọng tài", "Về làng", 5, 12, 6, "Đánh cho đẹp nhé!"}};
    return map;
}

} // namespace duskhold::practice
