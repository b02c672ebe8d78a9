#include "game/ItemMap.h"

#include "game/LoadMap.h"

namespace duskhold {

PerTab<bool> ItemMap::isPaintDieHouseArena;

ItemMap::ItemMap(const MainItemMap& kind, int column, int row) : MainItemMap(kind) {
    x = column * LoadMap::wTile;
    y = row * LoadMap::wTile;
}

void ItemMap::paint(mGraphics&) {}
void ItemMap::paintDieHouseArena(mGraphics&) {}

} // namespace duskhold
