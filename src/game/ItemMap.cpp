/*
 * Copies a kind of scenery onto a tile and draws it, and draws the ruins of the arena's houses
 * once their flag is set.
 */
#include "game/ItemMap.h"

#include "game/LoadMap.h"
#include "platform/mGraphics.h"
#include "skills/FrameImage.h"
#include "world/ObjectData.h"

namespace duskhold {

PerTab<bool> ItemMap::isPaintDieHouseArena;

// The kind is copied, so placing a piece leaves the shared entry in LoadMap::vecMapItem as it was.
ItemMap::ItemMap(const MainItemMap& kind, int column, int row) : MainItemMap(kind) {
    x = column * LoadMap::wTile;
    y = row * LoadMap::wTile;
}

void ItemMap::paint(mGraphics& g) { g.drawImage(ObjectData::getImagePartItemMap(IDImage), x + dx, y + dy); }

void ItemMap::paintDieHouseArena(mGraphics& g) {
    constexpr struct {
        int idMap, x, y;
    } ruins[] = {{58, 420, 188}, {56, 376, 447}, {54, 290, 426}, {60, 310, 105}};
    if (!isPaintDieHouseArena()) return;
    // The four map numbers differ, so at most one ruin is drawn, and none while its picture is
    // null.
    for (int i = 0; i < int(std::size(ruins)); ++i)
        if (const Ref<FrameImage>& ruin = img_HouseArena_Die()[i]; ruin && ruins[i].idMap == LoadMap::me()->idMap)
            ruin->drawFrame(0, ruins[i].x, ruins[i].y, 0, g);
}

} // namespace duskhold
