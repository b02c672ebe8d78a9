#pragma once

namespace duskhold {

// One offer of a player's stall: `soluuong` pieces of the item `id` of category `cat`.
struct item_sell {
    int id = 0;
    int price = 0;
    int soluuong = 0;
    int cat = 0;
};

} // namespace duskhold
