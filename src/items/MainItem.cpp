#include "items/MainItem.h"

#include "app/AvMain.h"
#include "platform/HotKey.h"
#include "platform/mGraphics.h"
#include "world/Player.h"

namespace duskhold {

void MainItem::setAddHotKey(int typePo, bool isStrongest) {
    HotKey& slot = Player::mhotkey().at(Player::levelTab()).at(typePo ? 3 : 4);
    if (slot.type != HotKey::EMPTY) return;
    for (const Ref<MainItem>& item : VecInvetoryPlayer()) {
        if (item->ItemCatagory != MainObject::CAT_POTION || item->typePotion != typePo) continue;
        bool isBetter = isStrongest ? item->Id > slot.id : item->Id < slot.id;
        if (slot.type == HotKey::EMPTY || isBetter) slot.setHotKey(item->Id, HotKey::POTION, typePo);
    }
}

void MainItem::paintItem(mGraphics& g, int x, int y, int w, int, int) {
    // The codes from 20 on stand for a colour of the name in their last digit and one of the frame in the first.
    constexpr int frameHeight = 32;
    int color = colorNameItem >= 20 && colorNameItem < 50 ? colorNameItem / 10 + 4 : colorNameItem;
    int corner = (w - 1) / 2;
    if (color > 0)
        g.drawRegion(AvMain::imgColorItem(), 0, (color - 1) * frameHeight, w - 1, w - 1, mGraphics::TRANS_MIRROR,
                     x - corner, y - corner, 0, Clip::On);
}

} // namespace duskhold
