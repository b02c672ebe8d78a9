#pragma once

#include "common/Pen.h"

namespace duskhold::drawing {

// Things that fill one tile and stand in the way. Fences and hedges go on in the next tile.
enum Prop {
    FENCE,
    FENCE_DOWN,
    FENCE_TOP_LEFT,
    FENCE_TOP_RIGHT,
    FENCE_BOTTOM_LEFT,
    FENCE_BOTTOM_RIGHT,
    BOULDER,
    BUSH,
    STUMP,
    CRATE,
    BARREL,
    FLOWERS,
    HAY,
    LOG,
    SIGN,
    POTS,
    WELL,
    LANTERN,
    CORN,
    CABBAGE,
    MUSHROOMS,
    REEDS,
    GRAVE,
    BONES,
    CRYSTALS,
    CACTUS,
    SPIKES,
    BRAZIER,
    PILLAR,
    CHEST,
    SNOWMAN,
    ANVIL,
    BOOKS,
    TABLE,
    PROPS
};
void drawProp(Pen& pen, Prop prop);

} // namespace duskhold::drawing
