#include "items/MainItem.h"

#include "app/AvMain.h"
#include "platform/HotKey.h"
#include "platform/mGraphics.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

void MainItem::setContent() {
    if (itemNameExcludeLv.empty()) return;
    itemName = itemNameExcludeLv;
    if (tier > 0) itemName += " +" + std::to_string(tier);
}

void MainItem::setinfo(const MainItem&) {}
bool MainItem::setNameNull() { return itemName.empty(); }

Ref<MainItem> MainItem::clone() const { return make<MainItem>(*this); }

Ref<MainItem> MainItem::MainItem_Item() const {
    Ref<MainItem> copy = clone();
    copy->timeUse = 0;
    copy->timeDefaultItemFashion = -1;
    copy->currentTimeItemFashion = -1;
    copy->isLock = 0;
    copy->setContent();
    return copy;
}

Ref<MainItem> MainItem::clonePotion(int pieces) const {
    Ref<MainItem> copy = clone();
    copy->numPotion = pieces;
    return copy;
}

bool MainItem::isMaterialHopNguyenLieu() const { return false; }
int MainItem::getTimeItemFashion() const { return 0; }

int MainItem::IndexSort() const {
    constexpr std::array order{MainObject::CAT_POTION, MainObject::CAT_ITEM_TOC, MainObject::CAT_MATERIAL,
                               MainObject::CAT_QUEST_ITEM};
    return int(std::ranges::find(order, ItemCatagory) - order.begin());
}

void MainItem::setAddHotKey(int typePo, bool isStrongest) {
    HotKey& slot = Player::mhotkey().at(Player::levelTab()).at(typePo ? 3 : 4);
    if (slot.type != HotKey::EMPTY) return;
    for (const Ref<MainItem>& item : VecInvetoryPlayer()) {
        if (item->ItemCatagory != MainObject::CAT_POTION || item->typePotion != typePo) continue;
        bool isBetter = isStrongest ? item->Id > slot.id : item->Id < slot.id;
        if (slot.type == HotKey::EMPTY || isBetter) slot.setHotKey(item->Id, HotKey::POTION, typePo);
    }
}

std::string MainItem::getDotNumber(int64_t number) {
    std::string text = std::to_string(number);
    for (int i = int(text.size()) - 3; i > (number < 0 ? 1 : 0); i -= 3) text.insert(i, ".");
    return text;
}

// Hundredths, without zeros at the end.
std::string MainItem::getNopercent(int value) {
    std::string text = std::to_string(value / 100);
    if (value % 100) text += "." + std::to_string(value % 100 / 10);
    if (value % 10) text += std::to_string(value % 10);
    return text;
}

std::string MainItem::getPriceType() const { return " " + (priceType == 1 ? T().gem : T().coin); }

void MainItem::paintItem(mGraphics& g, int x, int y, int w, int, int) {
    // The codes from 20 on stand for a colour of the name in their last digit and one of the frame in the first.
    constexpr int frameHeight = 32;
    int color = colorNameItem >= 20 && colorNameItem < 50 ? colorNameItem / 10 + 4 : colorNameItem;
    int corner = (w - 1) / 2;
    if (color > 0)
        g.drawRegion(AvMain::imgColorItem(), 0, (color - 1) * frameHeight, w - 1, w - 1, mGraphics::TRANS_MIRROR,
                     x - corner, y - corner, 0, Clip::On);
}

void MainItem::paintItem_notnum(mGraphics& g, int x, int y, int w, int lech, int numlech) {
    paintItem(g, x, y, w, lech, numlech);
}

void MainItem::paintItemNew(mGraphics& g, int x, int y, int w, int lech, int numlech) {
    paintItem(g, x, y, w, lech, numlech);
}

} // namespace duskhold
