#include "game/LoadMap.h"

#include "game/MainItemMap.h"
#include "platform/myReader.h"

namespace duskhold {

PerTab<int> LoadMap::Area;

PerTab<mVector<Ref<MainItemMap>>> LoadMap::vecMapItem;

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

} // namespace duskhold
