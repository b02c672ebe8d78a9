#pragma once

#include "items/MainTabNew.h"

namespace duskhold {

class PetItem;

// Items in a grid, in pages of 42: the bag, the chest, the pet keeper, a stall, a shop. typeTab says whose items
// they are, isTypeShop what the screen is for, and with that what can be done with them.
class TabShopNew : public MainTabNew {
public:
    enum TypeShop {
        // clang-format off
        NORMAL, TOC, INVEN_AND_CHEST, INVEN_AND_REBUILD, SHOP_BANG, INVEN_BANG, INVEN_AND_REPLACE, INVEN_AND_WING,
        INVEN_AND_PET_KEEPER, INVEN_FOOD_PET, INVEN_LOTTERY, SHOP_VANTIEU, SHOP_KHAM_NGOC, SHOP_GHEP_NGOC,
        SHOP_DUC_LO, SHOP_STORE_OTHER_PLAYER, SHOP_ANY_NGUYEN_LIEU, SHOP_HOP_AN, SHOP_NANG_CAP_MEDEL,
        // clang-format on
        INVEN_AND_HOP_NGUYEN_LIEU, // beside the workshop that joins materials
        WING = INVEN_AND_WING
    };

    // `vec` are the goods of a shop, `idTab` its number, which purchases name. The player's own lists are shown as
    // they are at each moment, whatever `vec` holds.
    TabShopNew(Item::Items vec, int typeShop, const std::string& nametab, int idTab, int isTypeShop);

    // The bag is open beside another player's stall.
    bool isShop_Other_Player = false;
    // The pet that is fed.
    Ref<PetItem> petCur;
    // What an event's shop calls buying.
    void setNameCmd(const std::string& name);

    void init() override;
    void backTab() override;
    void commandPointer(int index, int subIndex) override;
    void commandObject(int index, const Ref<Object>& obj) override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

    // Opens the bag to feed the pet MsgDialog::pet.
    static void showFoodPet();

    // --- what the server says of prices, in the order in which it does ---
    static PerTab<int> priceSellPotion, priceSellItem, hesoLv, hesoColor, priceSellQuest, maxPriceItem,
        PriceIconClan, PriceChatWorld;
    // What a shop pays for an item.
    static int64_t priceOf(const MainItem& item);
    // The owner of the stall that is visited.
    static PerTab<int> idSeller;

    // Requests about the chest, and about the pet keeper.
    static constexpr int UPDATE = -1, GET_CHEST = 0, SET_CHEST = 1, UPDATE_PET_EAT = 2;
    static constexpr int WITHDRAW_PET = 0, DEPOSIT_PET = 1;

private:
    int isTypeShop;
    int IDTab;
    Item::Items vecShop;
};

} // namespace duskhold
