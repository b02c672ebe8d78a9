#include "game/LoadMap.h"

#include "app/GameCanvas.h"
#include "game/MainItemMap.h"
#include "platform/myReader.h"

namespace duskhold {

PerTab<int> LoadMap::idTile = -1;
PerTab<int> LoadMap::typeMap, LoadMap::isShowEffAuto, LoadMap::timeVibrateScreen;
PerTab<int> LoadMap::Area, LoadMap::MaxArea = 10;
PerTab<std::vector<int8_t>> LoadMap::mStatusArea;
PerTab<mVector<Ref<Point>>> LoadMap::vecPointChange;
PerTab<mVector<Ref<MainItemMap>>> LoadMap::mItemMap;
PerTab<mVector<Ref<ThacNuoc>>> LoadMap::Thacnuoc;
PerTab<mVector<Ref<MainItemMap>>> LoadMap::vecMapItem;

Ref<LoadMap> LoadMap::me() { return GameCanvas::loadmap(); }

void LoadMap::loadmap(ByteView) {}
void LoadMap::load_ItemMap(ByteView) {}
void LoadMap::paint(mGraphics&) {}

int LoadMap::getTile(int x, int y) const {
    bool isInside = x >= 0 && y >= 0 && x < maxWMap && y < maxHMap;
    return isInside ? mapType.at(getIndex(x, y)) : T_MAP_STAND;
}

void LoadMap::setBlockNPC(int, int, int, int) {}
void LoadMap::setBlockNPC_Server(int, int, int, int) {}

void LoadMap::load_Table_Map(ByteView tableItem) {
    mVector<Ref<MainItemMap>> items;
    myReader in(tableItem);
    int count = tableItem.empty() ? 0 : in.readShort();
    for (int i = 0; i < count; ++i) {
        auto item = make<MainItemMap>();
        item->IDItem = i;
        item->IDImage = in.readShort();
        in.readByte();
        item->dx = in.readShort();
        item->dy = in.readShort();
        item->Block.resize(in.checkedCount(in.readByte(), 2));
        for (auto& tile : item->Block) tile = {in.readByte(), in.readByte()};
        items.addElement(item);
    }
    vecMapItem() = std::move(items);
}

Ref<MainItemMap> LoadMap::get_Item(int id) { return vecMapItem().elementAt(id); }

} // namespace duskhold
