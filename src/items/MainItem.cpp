/*
 * Completes items from their templates, copies and compares them, and fills the quick slots for
 * potions. An item without a name goes through setNameNull, which takes over a known template and
 * ends in setContent, so that the texts fit the new fields. Comparison is layered: isStill joins
 * the number checked by isSame with the looks checked by looksLike.
 */
#include "items/MainItem.h"

#include "items/MainTemplateItem.h"
#include "platform/HotKey.h"
#include "platform/mSystem.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

void MainItem::setinfo(const MainItem& material) {
    itemName = material.itemName;
    content = material.content;
    imageId = material.imageId;
    colorNameItem = material.colorNameItem;
    ItemCatagory = material.ItemCatagory;
    value = material.value;
    typeMaterial = material.typeMaterial;
    // A piece on sale keeps the price it already has; the template's price would overwrite it.
    if (!isSell) {
        priceItem = material.priceItem;
        priceType = material.priceType;
    }
    setContent();
}

bool MainItem::setNameNull() {
    if (!itemName.empty()) return false;
    if (ItemCatagory == MainObject::CAT_MATERIAL) {
        Ref<MainItem> material = getMaterial(Id);
        if (material && !material->itemName.empty())
            setinfo(*material);
        else
            put_Material(Id);
    } else if (ItemCatagory == MainObject::CAT_ITEM) {
        // Without a template number nothing can be looked up, so the item stays unshowable.
        if (IdTem < 0) return true;
        const MainTemplateItem& found = MainTemplateItem::getItemTem(IdTem);
        if (found.name.empty()) return true;
        itemNameExcludeLv = found.name;
        imageId = found.IconId;
        type_Only_Item = found.typeItem;
        // Options that came with the item win. Otherwise the position of a value becomes the
        // option's id: values 7, 0, 5 give the ids 0, 1 and 2.
        if (mInfo.empty()) {
            isFromTemplate = true;
            for (int value : found.mValueItem) mInfo.push_back({int(mInfo.size()), value});
        }
        setContent();
    }
    return itemName.empty();
}

Ref<MainItem> MainItem::clone() const { return make<MainItem>(*this); }

Ref<MainItem> MainItem::MainItem_Item() const {
    Ref<MainItem> copy = clone();
    copy->timeUse = 0;
    // -1 is what isFashionItem tests for, so the copy no longer counts as fashion; setContent then
    // drops the line with the time.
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

bool MainItem::isUnique() const {
    return ItemCatagory == MainObject::CAT_ITEM || ItemCatagory == MainObject::CAT_PET;
}

// Piles need only the same number, as it names their kind. For equipment and pets the number may
// have passed to another piece, so the looks must agree too.
bool MainItem::isStill(const Ref<MainItem>& now) const { return isSame(now) && (!isUnique() || looksLike(now)); }

bool MainItem::looksLike(const Ref<MainItem>& other) const {
    const bool looksTheSame = other && other->ItemCatagory == ItemCatagory && other->itemName == itemName &&
                              other->imageId == imageId && other->colorNameItem == colorNameItem;
    // A pet grows.
    return looksTheSame &&
           (ItemCatagory == MainObject::CAT_PET || (other->LvItem == LvItem && other->mInfo == mInfo));
}

bool MainItem::isMaterialHopNguyenLieu() const {
    return ItemCatagory == MainObject::CAT_MATERIAL && MainObject::isMaHopNguyenLieu(Id);
}

bool MainItem::isPlainEquipment() const {
    // The sockets are filled while setContent describes the options, so this answer holds only
    // after it has run.
    bool hasGems =
        std::ranges::any_of(moreContenGem, [](const InfocontenNew& socket) { return socket.idimage >= 0; });
    return ItemCatagory == MainObject::CAT_ITEM && tier == 0 && !isLock && !hasGems && !isFashionItem() &&
           type_Only_Item != MainTemplateItem::TYPE_PET;
}

int MainItem::getTimeItemFashion() const {
    constexpr int minute = 60'000;
    // Whole minutes are taken off: of 100 minutes, 98 are left after 150 seconds. The result falls
    // below zero once the time is over.
    return int(timeDefaultItemFashion - (mSystem::currentTimeMillis() - currentTimeItemFashion) / minute);
}

int MainItem::IndexSort() const {
    constexpr std::array order{MainObject::CAT_POTION, MainObject::CAT_ITEM_TOC, MainObject::CAT_MATERIAL,
                               MainObject::CAT_QUEST_ITEM};
    // What isn't in the list gets the end position: potions rank 0, quest items 3, equipment 4.
    return int(std::ranges::find(order, ItemCatagory) - order.begin());
}

void MainItem::setAddHotKey(int typePo, bool isStrongest) {
    HotKey& slot = Player::mhotkey().at(Player::levelTab()).at(typePo ? 3 : 4);
    if (slot.type != HotKey::EMPTY) return;
    for (const Ref<MainItem>& item : VecInvetoryPlayer()) {
        if (item->ItemCatagory != MainObject::CAT_POTION || item->typePotion != typePo) continue;
        // Ids stand for strength here. The first fitting potion fills the empty slot, and each
        // later one must beat the id held there.
        bool isBetter = isStrongest ? item->Id > slot.id : item->Id < slot.id;
        if (slot.type == HotKey::EMPTY || isBetter) slot.setHotKey(item->Id, HotKey::POTION, typePo);
    }
}

} // namespace duskhold
