#pragma once

namespace duskhold {

// What the own character picks up by itself.
struct AutoGetItem {
    static constexpr int NO_ITEM = -1;
    static constexpr int POI_NHAT_HET = 0, POI_NHAT_MAU = 1, POI_NHAT_NANG_LUONG = 2, POI_KHONG_NHAT = 3;

    // The lowest colour of an item.
    int valueColorItem = 0;
    // All potions, those for health, those for mana, or none.
    int isGetPotion = POI_NHAT_HET;
    // 0 takes gold.
    int isGetMoney = 0;
    // Switched off: the game screen drops it at its next update.
    bool isremove = false;

    bool operator==(const AutoGetItem&) const = default;
};

} // namespace duskhold
