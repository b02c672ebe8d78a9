#include "practice/maps/Places.h"
#include "resources/animations/Names.h"
#include "resources/scenery/Names.h"

namespace duskhold::practice {

namespace {
constexpr std::string_view GROUND = R"(
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^                         ^^^
^^^                         ^^^
^^^         =======         ^^^
^^^        =========        ^^^
^^^        =========        ^^^
^^^        =========        ^^^
^^^         =======         ^^^
^^^           ===           ^^^
^^^           ===           ^^^
^^^           ===           ^^^
^^^           ===           ^^^
^^^           ===           ^^^
^^^           ===           ^^^
^^^           ===           ^^^
^^^                         ^^^
^^^                         ^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
)";
} // namespace

// Clans fight for it. Whoever falls goes home.
Map castle() {
    Map map{.id = 83, .name = "Thành Đá Xám", .tileSet = 14, .ground = GROUND};
    map.kind = Map::DUELS;
    map.scenery = {
        {scenery::STATUE, 15, 5},       {scenery::RED_BANNER, 11, 5},  {scenery::BLUE_BANNER, 19, 5},
        {scenery::PILLAR_RUIN, 6, 7},   {scenery::PILLAR_RUIN, 24, 7}, {scenery::PILLAR_RUIN, 6, 13},
        {scenery::PILLAR_RUIN, 24, 13}, {scenery::RED_BANNER, 11, 16}, {scenery::BLUE_BANNER, 19, 16},
    };
    map.animations = {{animation::TORCH, 12, 11, 0}, {animation::TORCH, 18, 11, 0}};
    map.npcs = {{-8, "Lính gác", "Về làng", 5, 8, 17, "Ai giữ được ngai thì giữ được thành."}};
    return map;
}

} // namespace duskhold::practice
