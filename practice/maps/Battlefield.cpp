/*
 * Makes four maps out of two drawings: camp() and fort() fill in what both sides share, and the
 * four functions at the end choose the id, the banner and, for forts, the neighbour. All are
 * marked as contested. Forts are joined by an exit on the right, while camps set no exits and have
 * a guard and a seller of charms.
 */
#include "practice/Potions.h"
#include "practice/maps/Places.h"
#include "resources/animations/Names.h"
#include "resources/scenery/Names.h"

namespace duskhold::practice {

namespace {

// The border is closed all round, in keeping with camp() setting no exits.
constexpr std::string_view CAMP = R"(
^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^
^^^                   ^^^
^^^                   ^^^
^^^                   ^^^
^^^      =======      ^^^
^^^      =======      ^^^
^^^      =======      ^^^
^^^      =======      ^^^
^^^      =======      ^^^
^^^                   ^^^
^^^                   ^^^
^^^                   ^^^
^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^
)";

// The tower stands in the south, and the way to the other fort leads out on the right.
constexpr std::string_view FORT = R"(
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^                ^^^^^^^
^^^^^                      ^^^^
^^^                         ^^^
^^^                         ^^^
^^^                         ^^^
^^^                            
^^^    ========================
^^^    ========================
^^^          ====              
^^^          ====           ^^^
^^^          ====           ^^^
^^^          ====           ^^^
^^^          ====           ^^^
^^^       =============     ^^^
^^^      ===============    ^^^
^^^      ===============    ^^^
^^^      ===============    ^^^
^^^      ===============    ^^^
^^^      ===============    ^^^
^^^       =============     ^^^
^^^                         ^^^
^^^^^                     ^^^^^
^^^^^^^^               ^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
)";

Map camp(int id, int banner) {
    Map map{.id = id, .tileSet = 14, .ground = CAMP};
    map.isContested = true;
    map.scenery = {{banner, 7, 6}, {banner, 17, 6}, {scenery::BENCH, 12, 4}, {scenery::CRATES, 18, 11}};
    map.animations = {{animation::TORCH, 9, 5, 0}, {animation::TORCH, 15, 5, 0}};
    map.npcs = {{GUARD, "Lính gác", "Về làng", 5, 5, 11, "Nghỉ một chút rồi ra trận."},
                {CHARM_SELLER, "Quân nhu", "Mua bùa", 9, 19, 6, "Bùa chỉ linh trong chiến trường."}};
    return map;
}

Map fort(int id, int banner, int other) {
    Map map{.id = id, .tileSet = 14, .ground = FORT};
    map.isContested = true;
    map.scenery = {
        {banner, 9, 15}, {banner, 22, 15}, {scenery::PILLAR_RUIN, 6, 18}, {scenery::PILLAR_RUIN, 21, 6}};
    // Column 29 lies in the gap that the drawing leaves in its right edge, in rows 8 to 11.
    // Arrivals stand at column 26 of the same row in the other fort, three tiles short of its own
    // exit and so not on it. Rows 8 and 11 end in blanks that belong to the drawing and must not
    // be trimmed.
    map.exits = {{29, 9, other, 26, 9}};
    return map;
}

} // namespace

// Two camps, each with a fort.
Map southCamp() { return camp(SOUTH_CAMP, scenery::RED_BANNER); }
Map eastCamp() { return camp(EAST_CAMP, scenery::BLUE_BANNER); }
// Each fort names the other as its neighbour, so the way leads there and back; this line and the
// next change together.
Map southFort() { return fort(SOUTH_FORT, scenery::RED_BANNER, EAST_FORT); }
Map eastFort() { return fort(EAST_FORT, scenery::BLUE_BANNER, SOUTH_FORT); }

} // namespace duskhold::practice
