#pragma once

#include "items/MainTabNew.h"

namespace duskhold {

// A shop, the bag or a chest as a panel of the character menus.
class TabShopNew : public MainTabNew {
public:
    // Opens the bag to feed the pet MsgDialog::pet.
    static void showFoodPet() {}
};

} // namespace duskhold
