#pragma once

#include "items/Item.h"

namespace duskhold {

// An item with the ways in which it is made, copied and drawn.
class MainItem : public Item {
public:
    // Binds a potion of the bag to its quick slot, if that is empty: the weakest one, or the strongest. Kind 0
    // restores health, 1 mana.
    static void setAddHotKey(int typePo, bool isStrongest);

    // The icon in a cell of width w around (x, y).
    void paintItem(mGraphics& g, int x, int y, int w, int lech, int numlech);
};

} // namespace duskhold
