/*
 * Reveals a row of items from left to right on a five-tick beat. updateKind raises shownSlots and
 * shownItems, and paintContent takes them as limits. An item trails its slot by one beat, so the
 * last item and the close command arrive together.
 */
#include "app/dialogs/OpenBoxDialog.h"

#include "items/MainItem.h"
#include "items/MainTabNew.h"
#include "items/TabRebuildItem.h"
#include "platform/mFont.h"
#include "platform/mSound.h"
#include "world/MainObject.h"

namespace duskhold {

namespace {
// Distances from one slot to the next.
constexpr int wide = 55, narrow = 30;
} // namespace

OpenBoxDialog::OpenBoxDialog(const std::string& name, Items items, const std::string& info, bool isFullEff)
    : ResultDialog(name, info, hPlus + 60), itemsanpham(std::move(items)), isFullEff(isFullEff) {}

void OpenBoxDialog::layOut() {
    ResultDialog::layOut();
    // n items span n - 1 gaps. At a width of 240 there is room for 210: four items need 165 and
    // stay wide, five need 220 and become narrow.
    wsizeBox = wDia - 30 < wide * (itemsanpham.size() - 1) ? narrow : wide;
}

int OpenBoxDialog::slotX(int slot) const {
    // Doubling the slot number keeps the row centred without fractions: two wide slots stand 27
    // left and right of the middle.
    return xDia + wDia / 2 + wsizeBox * (2 * slot - (itemsanpham.size() - 1)) / 2;
}

// Every five ticks a slot sparkles, and five ticks later its item is there.
void OpenBoxDialog::updateKind() {
    constexpr int period = 5;
    TabRebuildItem::updateEffects();
    // A command in the list means all was shown, and the counter stops. Otherwise ticks 1, 6, 11
    // and so on do the work: with two items, tick 6 shows item 0 and tick 11 shows item 1 and
    // offers to close.
    if (!cmdList.isEmpty() || ++timeShow % period != 1) return;

    int slot = timeShow / period, item = slot - 1;
    if (slot < itemsanpham.size()) {
        TabRebuildItem::addEffectEnd_ReBuild_ss(TabRebuildItem::EFF_SLOT, slotX(slot), slotY());
        // The slot after the sparkling one is painted already, still empty.
        shownSlots = slot + 2;
    }
    if (item >= 0 && item < itemsanpham.size()) {
        if (!isFullEff) TabRebuildItem::addEffectEnd_ReBuild_ss(TabRebuildItem::EFF_ITEM, slotX(item), slotY());
        mSound::playSound(mSound::SOUND_EFF_SHOW_BOX);
        shownItems = item + 1;
    }
    if (slot >= itemsanpham.size()) offerClose();
}

void OpenBoxDialog::paintContent(mGraphics& g) {
    paintInfo(g);
    int y = slotY();
    for (int i = 0; i < itemsanpham.size() && i < shownSlots; ++i) {
        int x = slotX(i);
        paintSlot(g, x, y);
        if (i >= shownItems) continue;
        MainItem& item = *itemsanpham.elementAt(i);
        paintItem(g, item, x, y);
        // Names stand side by side only where there is room.
        bool isNamed = wsizeBox == wide || i == shownItems - 1;
        if (isNamed && item.ItemCatagory == MainObject::CAT_ITEM)
            MainTabNew::setTextColorName(item.colorNameItem)
                .drawString(g, item.itemName, x, y + 14, mFont::CENTER);
    }
    paintEffects(g);
}

} // namespace duskhold
