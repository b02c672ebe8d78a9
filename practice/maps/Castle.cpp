/*
 * Builds the castle map as plain data: a character picture of the ground, then the pieces, torches
 * and people placed on it by column and row. Both numbers count from 0 at the picture's top left.
 * No exits or monster packs are set, so those keep whatever Map starts with.
 */
#include "practice/maps/Places.h"
#include "resources/animations/Names.h"
#include "resources/scenery/Names.h"

namespace duskhold::practice {

namespace {
// The court with the throne, the wall with its gate, and the field before it.
constexpr std::string_view GROUND = R"(
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^                         ^^^
^^^                         ^^^
^^^       =====             ^^^
^^^      =======            ^^^
^^^      =======            ^^^
^^^       =====             ^^^
^^^         ==              ^^^
^^^^^^^^^^^ == ^^^^^^^^^^^^^^^^
^^^^^^^^^^^ == ^^^^^^^^^^^^^^^^
^^^         ==              ^^^
^^^         ==              ^^^
^^^         ==              ^^^
^^^         ==              ^^^
^^^         ==              ^^^
^^^       =======           ^^^
^^^       =======           ^^^
^^^         ==              ^^^
^^^                         ^^^
^^^                         ^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
)";
} // namespace

// Clans fight for it.
Map castle() {
    Map map{.id = CASTLE, .tileSet = 14, .ground = GROUND};
    map.isContested = true;
    // The statue at column 12 is centred on the throne floor, columns 10 to 14 in row 5, with a
    // red banner four columns to either side.
    map.scenery = {{scenery::STATUE, 12, 5},      {scenery::RED_BANNER, 8, 5},    {scenery::RED_BANNER, 16, 5},
                   {scenery::PILLAR_RUIN, 5, 14}, {scenery::PILLAR_RUIN, 22, 13}, {scenery::BLUE_BANNER, 9, 18},
                   {scenery::BLUE_BANNER, 17, 18}};
    map.animations = {{animation::TORCH, 10, 9, 0}, {animation::TORCH, 14, 9, 0}};
    // The guard stands in the field below the wall and the quartermaster in the court above it, so
    // each speech fits its side of the gate.
    map.npcs = {
        {GUARD, "Lính gác", "Về làng", 5, 7, 20, "Phá cổng, giữ ngai thì giữ được thành."},
        {QUARTERMASTER, "Quân nhu", "Mua lương", 9, 20, 6, "Lương của thành chỉ dành cho người giữ thành."}};
    return map;
}

} // namespace duskhold::practice
