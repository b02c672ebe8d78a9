#pragma once

#include "items/Item.h"

#include <unordered_map>

namespace duskhold {

// What all pieces of equipment, or all potions, of one kind have in common.
struct MainTemplateItem {
    // typeItem. The four weapons belong to the classes.
    static constexpr int TYPE_AO = 0, TYPE_QUAN = 1, TYPE_NON = 2, TYPE_GANGTAY = 3, TYPE_NHAN = 4,
                         TYPE_DAYCHUYEN = 5, TYPE_GIAY = 6, TYPE_CANH = 7, TYPE_VUKHI1 = 8, TYPE_VUKHI2 = 9,
                         TYPE_VUKHI3 = 10, TYPE_VUKHI4 = 11, TYPE_PET = 14;
    // Slots of what is worn.
    static constexpr int I_VUKHI = 0, I_AO = 1, I_GANGTAY = 2, I_NHAN1 = 3, I_DAYCHUYEN = 4, I_PET = 5, I_NON = 6,
                         I_QUAN = 7, I_GIAY = 8, I_NHAN2 = 9, I_CANH = 10, I_HEAD = 12, I_EYE = 13, I_HAIR = 14;

    int ID = 0;
    int IconId = 0;
    std::string name; // empty while the server has not sent it

    // --- equipment ---
    int typeItem = 0;
    int idPartItem = 0; // what it looks like on its owner
    int classItem = 0;
    std::vector<int> mValueItem; // by option id
    int timenull = 0;            // look-ups since it was last asked for

    // --- potions ---
    int sellPotion = 0, valuePotion = 0;
    int64_t PricePoition = 0;
    int moneyType = 0;
    int typePotion = 0;
    std::string contentPotion;
    bool canTrade = false;

    // By id. Equipment and materials that were asked for have an entry without a name, or an empty one. Pets have
    // only a kind.
    static PerTab<std::unordered_map<int, MainTemplateItem>> hashItemTem, hashPotionTem;
    static PerTab<std::unordered_map<int, Ref<MainItem>>> hashMaterialTem;
    static PerTab<std::unordered_map<int, int>> hashPetTem;

    // A template of equipment. While it is missing it has no name, and the server is asked from time to time.
    static const MainTemplateItem& getItemTem(int id);
    // Null for a potion that the server's table lacks.
    static const MainTemplateItem* getPotionTem(int id);

    // The slot for a type of equipment: RING for a ring, which goes into either of two; NOTHING for an unknown
    // one. And the type for a slot: ANY_WEAPON for the weapon of the own class, NOTHING where nothing can be worn.
    static constexpr int RING = -1, ANY_WEAPON = -1, NOTHING = -2;
    static int slotOf(int type);
    static int typeOf(int slot);
    // The server's tables for both. An empty one brings the usual one back.
    static void setItem_Rotate_Tem_Equip(std::vector<int8_t> slotByType);
    static void setItem_Equip_Tem(std::vector<int8_t> typeBySlot);

    // Removes the items of a category.
    static void removeUpdateItemVec(int category, Item::Items& vec);

private:
    static PerTab<std::vector<int8_t>> mItem_Rotate_Tem_Equip, mItem_Equip_Tem;
};

} // namespace duskhold
