/*
 * Reads the description of a material, and the list of materials with amounts that the workshop
 * asks for. Both take their fields strictly in the order of the message.
 */
#include "handlers/ItemRecords.h"

#include "items/MainItem.h"
#include "world/MainObject.h"

namespace duskhold {

Ref<MainItem> readMaterialTemplate(myReader& in) {
    auto material = make<MainItem>();
    material->ItemCatagory = MainObject::CAT_MATERIAL;
    material->numPotion = 1;
    material->Id = in.readShort();
    material->imageId = in.readShort();
    material->priceItem = in.readLong();
    material->itemName = in.readUTF();
    material->content = in.readUTF();
    material->typeMaterial = in.readByte();
    material->priceType = in.readByte();
    material->canSell = in.readByte();
    material->value = in.readShort();
    material->canTrade = in.readByte();
    material->colorNameItem = in.readByte();
    material->setContent();
    return material;
}

std::vector<TabRebuildItem::Need> readNeeds(myReader& in) {
    constexpr int slots = 5;
    std::vector<TabRebuildItem::Need> needs;
    // A row is two shorts, hence 4 bytes.
    for (int left = in.checkedCount(in.readByte(), 4); left > 0; --left) {
        int id = in.readShort(), amount = in.readShort();
        // Rows left out don't keep their place: numbers 12, -1, 30 give two needs, with 30 in
        // second place. Rows after the fifth need are still read.
        if (id != -1 && needs.size() < slots) needs.push_back({id, amount});
    }
    return needs;
}

} // namespace duskhold
