/*
 * Holds the fixed table of potion kinds and finds a kind by its id. The table is built at the
 * first call and stays unchanged until the program ends, so pointers from potionKind() may be
 * kept.
 */
#include "practice/Potions.h"

#include "practice/Npcs.h"

#include <algorithm>

namespace duskhold::practice {

using enum PotionKind::Effect;

// Rows that stop after the price are paid in gold and sold by the default seller; the silver coin
// adds only that it costs gems. The numbers in the texts are written by hand, so a new value needs
// a new text: 2000 stands in both places for the first row.
const std::vector<PotionKind>& potionKinds() {
    static const std::vector<PotionKind> all = {
        {0, 0, "Bình máu nhỏ", "Hồi 2000 máu.", HEALTH, 2000, 10},
        {1, 1, "Bình năng lượng nhỏ", "Hồi 50 năng lượng.", MANA, 50, 10},
        {2, 2, "Bình máu vừa", "Hồi 6250 máu.", HEALTH, 6250, 40},
        {3, 3, "Bình năng lượng vừa", "Hồi 150 năng lượng.", MANA, 150, 40},
        {4, 4, "Bình máu lớn", "Hồi 20000 máu.", HEALTH, 20000, 150},
        {5, 5, "Bình năng lượng lớn", "Hồi 500 năng lượng.", MANA, 500, 150},
        {SILVER_COIN, 6, "Đồng bạc Radar", "Mở khu 2 trong 2 giờ.", OTHER, 0, 5, true},
        {62, 16, "Ngựa nâu", "Hiền lành. Không chịu ra trận.", MOUNT, 0, 200, false, HORSE_DEALER},
        {63, 17, "Bạch mã", "Nhanh hơn đi bộ.", MOUNT, 1, 800, false, HORSE_DEALER},
        {64, 18, "Chiến mã", "Mặc giáp mà vẫn nhanh.", MOUNT, 2, 2500, false, HORSE_DEALER},
        {65, 19, "Xích thố", "Lông đỏ như lửa.", MOUNT, 3, 2500, false, HORSE_DEALER},
        {66, 20, "Hắc mã", "Không con nào đuổi kịp.", MOUNT, 4, 6000, false, HORSE_DEALER},
        {STALL_TICKET, 9, "Vé mua bán", "Dùng để bày một gian hàng trong làng.", STALL, 0, 100, false, CUP_KEEPER},
        {GOLDEN_TICKET, 8, "Vé vàng", "Một lượt mở ly giành quà lớn.", OTHER, 0, 300, false, CUP_KEEPER},
        {CUP_TICKET, 14, "Vé mở ly", "Một lượt mở ly giành quà.", OTHER, 0, 60, false, CUP_KEEPER},
        {71, 4, "Lương khô", "Hồi 20000 máu. Chỉ có trong thành.", HEALTH, 20000, 50, false, QUARTERMASTER},
        {FIRE_OIL, 4, "Dầu lửa", "Tháp bắn mạnh gấp đôi trong 20 giây.", OTHER, 0, 80, false, CHARM_SELLER},
        {SHAPE_CHARM, 7, "Bùa hóa đá", "Trông như người đá trong 20 giây.", OTHER, 0, 60, false, CHARM_SELLER},
        {SHIELD_CHARM, 6, "Bùa hộ thân", "Không ai đánh được bạn trong 20 giây, bạn cũng vậy.", OTHER, 0, 120,
         false, CHARM_SELLER},
        {CLAN_BANNER, 7, "Cờ Bang hội", "Cả Bang nhận đôi kinh nghiệm trong 30 phút.", OTHER, 0, 500, false,
         PotionKind::NOBODY},
        {GIFT_BOX, 15, "Hộp quà", "Mở ra xem có gì bên trong.", BOX, 0, 250, false, CUP_KEEPER},
    };
    return all;
}

// Searches, because ids aren't positions: the row at index 7 has the id 62. Returns null for an
// unknown id, which callers must test unless they pass one from the table.
const PotionKind* potionKind(int id) {
    auto found = std::ranges::find(potionKinds(), id, &PotionKind::id);
    return found == potionKinds().end() ? nullptr : &*found;
}

} // namespace duskhold::practice
