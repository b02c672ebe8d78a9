/*
 * Holds the catalogue of monster kinds in one table that is built at the first call and never
 * changes, and finds a kind in it by its number.
 */
#include "practice/Monsters.h"

#include <algorithm>
#include <stdexcept>

namespace duskhold::practice {

using enum MonsterKind::Move;

namespace {
constexpr int LAUNCHER = 64; // fires over the wall of a castle
}

const std::vector<MonsterKind>& monsterKinds() {
    // Values follow the order of the fields in MonsterKind; what an entry leaves out keeps its
    // default there, so the gate strikes with 14 and is neither fierce nor led. Damage, experience
    // and gold aren't listed, as they come from the level: at level 4 they are 350, 56 and 16.
    static const std::vector<MonsterKind> all = {
        {0, "Nhầy xanh", 1, 60, HUNTER, 0},
        {1, "Nấm đỏ", 2, 90, PLODDER, 8},
        {2, "Lợn rừng", 4, 160, HUNTER, 0},
        {3, "Sói xám", 6, 240, RUNNER, 1, true},
        {4, "Ong vàng", 3, 100, FLYER, 8},
        {5, "Dơi tím", 7, 220, FLUTTERER, 0},
        {6, "Cua đỏ", 5, 260, SWIMMER, 0},
        {7, "Nhện đen", 8, 300, HUNTER, 8},
        {8, "Bộ xương", 10, 420, HUNTER, 0, true},
        {9, "Bóng ma", 12, 380, DRIFTER, 16},
        {10, "Yêu tinh", 9, 360, HUNTER, 0, true, true},
        {11, "Thần cây", 14, 800, PLODDER, 0},
        {12, "Người đá", 16, 1200, PLODDER, 0},
        {13, "Sách đố", 1, 1, FLYER},
        {14, "Pha lê", 5, 400, RIDDLE_OF_A_QUEST},
        {15, "Tháp canh", 6, 2000, BUILDING, LAUNCHER, true},
        {16, "Cổng thành", 12, 3000, GATE},
        {17, "Rương báu", 1, 50, BOX_OR_FIRE},
        {18, "Đá bang hội", 20, 8000, PLODDER},
        {19, "Mỏ pha lê", 5, 1500, RIDDLE_OF_A_QUEST},
        {90, "Tháp Đông", 6, 6000, BUILDING, 16, true},
        {91, "Tháp Nam", 6, 6000, BUILDING, 16, true},
        {104, "Rồng lửa", 30, 60000, HUNTER},
        {105, "Vua đá", 25, 40000, HUNTER},
        {110, "Lửa thiêng", 1, 1000, BOX_OR_FIRE},
        {127, "Lừa trắng", 10, 3000, PACK_ANIMAL},
        {128, "Lừa đen", 10, 3000, PACK_ANIMAL},
        {133, "Công chúa", 10, 3000, MAIDEN},
    };
    return all;
}

const MonsterKind& monsterKind(int id) {
    // The numbers have gaps, from 19 to 90 for one, so a kind must be searched for and can't be
    // taken by its position.
    auto found = std::ranges::find(monsterKinds(), id, &MonsterKind::id);
    if (found == monsterKinds().end()) throw std::out_of_range("there is no monster " + std::to_string(id));
    return *found;
}

} // namespace duskhold::practice
