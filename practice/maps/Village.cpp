/*
 * Builds the village, the hub of the surrounding maps, with exits to the meadow, the harbour and
 * the homestead. The picture draws a broad road from west to east with side paths, and the
 * buildings, animals and people are separate lists laid over it. Nothing links a building to its
 * keeper except their positions, so the lists have to be changed together. People come in three
 * lists: those with a service or a task, a travelling pedlar, and neighbours who only stand about
 * and speak.
 */
#include "practice/maps/Places.h"
#include "resources/animations/Names.h"
#include "resources/scenery/Names.h"

namespace duskhold::practice {

namespace {
// The main road fills rows 13 and 14 from edge to edge and joins the west and east exits. The rock
// border is also open beside it in rows 12 and 15, which are written with trailing spaces that
// have to stay. The path at columns 19 and 20 leads down through the bottom border to the harbour.
constexpr std::string_view GROUND = R"(
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^               ^^^^^^^^^^^^^
^^^^^^^                             ^^^^^
^^^^                                  ^^^
^^^                                    ^^
^^                                     ^^
^^                                     ^^
^^                                     ^^
^^           ==      ==     ==         ^^
^            ==      ==     ==          ^
^            ==================         ^
             ==================          
=========================================
=========================================
               ===========               
^              ===========   ~~~~~~     ^
^               ========    ~~~~~~~~~   ^
^       ==         ==      ~~~~~~~~~~~  ^
^       ==         ==      ~~~~~~~~~~~~ ^
^       =============      ~~~~~~~~~~~~ ^
^       =============       ~~~~~~~~~~  ^
^                  ==         ~~~~~~    ^
^                  ==                   ^
^                  ==                   ^
^                  ==                   ^
^^^^^^^^^^^^^^^^^^ == ^^^^^^^^^^^^^^^^^^^
)";
} // namespace

// Where everybody goes home.
Map village() {
    Map map{.id = VILLAGE, .tileSet = 0, .ground = GROUND};
    // The homestead has the same tile set and number of areas but leaves this flag alone, so the
    // look of a map does not make it a village.
    map.isVillage = true;
    map.areas = 3;
    map.weather = 1; // falling leaves
    // Three buildings stand at the heads of the short paths that start in row 9: the inn at column
    // 13, the town hall at 22 and the smithy at 29. Their keepers are placed in npcs, for example
    // the smith at (28, 11), just below the smithy. Moving a building here leaves its keeper
    // behind.
    map.scenery = {
        {scenery::INN, 13, 9},
        {scenery::TOWN_HALL, 22, 8},
        {scenery::SMITHY, 29, 8},
        {scenery::RED_COTTAGE, 6, 10},
        {scenery::THATCHED_COTTAGE, 9, 17},
        {scenery::APOTHECARY, 35, 10},
        {scenery::WINDMILL, 3, 21},
        {scenery::CHAPEL, 34, 6},
        {scenery::BLUE_COTTAGE, 14, 24},
        {scenery::FOUNTAIN, 20, 14},
        {scenery::FRUIT_STALL, 16, 13},
        {scenery::CLOTH_STALL, 25, 13},
        {scenery::STREET_LAMP, 18, 10},
        {scenery::STREET_LAMP, 25, 10},
        {scenery::STREET_LAMP, 15, 16},
        {scenery::STREET_LAMP, 25, 16},
        {scenery::ROOFED_WELL, 10, 10},
        {scenery::SIGNPOST, 21, 18},
        {scenery::BENCH, 23, 16},
        {scenery::BARRELS, 17, 9},
        {scenery::CRATES, 32, 9},
        {scenery::FIREWOOD, 32, 10},
        {scenery::PIER, 31, 17},
        {scenery::BOAT, 34, 19},
        {scenery::WATER_LILIES, 29, 19},
        {scenery::RUSHES, 27, 16},
        {scenery::RUSHES, 37, 21},
        {scenery::OAK, 17, 18},
        {scenery::GREAT_OAK, 27, 15},
        {scenery::APPLE_TREE, 12, 19},
        {scenery::APPLE_TREE, 14, 18},
        {scenery::BIRCH, 24, 19},
        {scenery::WILLOW, 26, 22},
        {scenery::OAK, 9, 8},
        {scenery::FIR, 18, 5},
        {scenery::TALL_FIR, 26, 5},
        {scenery::FIR, 16, 4},
        {scenery::FIR, 10, 6},
        {scenery::TALL_FIR, 4, 7},
        {scenery::CHERRY_TREE, 26, 9},
        {scenery::BIRCH, 38, 16},
        {scenery::OAK, 32, 5},
        {scenery::OAK, 3, 16},
        {scenery::BERRY_BUSH, 23, 21},
        {scenery::BUSH, 17, 21},
        {scenery::ROSE_BUSH, 18, 9},
        {scenery::ROSE_BUSH, 25, 9},
        {scenery::WHITE_FLOWERS, 13, 16},
        {scenery::RED_FLOWERS, 16, 19},
        {scenery::RED_FLOWERS, 24, 17},
        {scenery::WHITE_FLOWERS, 22, 23},
        {scenery::TALL_GRASS, 26, 20},
        {scenery::FERN, 17, 24},
        {scenery::TOADSTOOLS, 28, 23},
        {scenery::ROCKS, 24, 24},
        {scenery::HAYSTACK, 6, 22},
        {scenery::SCARECROW, 9, 23},
        {scenery::LONG_FENCE, 12, 17},
        {scenery::LONG_FENCE, 6, 18},
        {scenery::CART, 8, 11},
        {scenery::TALL_FIR, 36, 23},
        {scenery::FIR, 33, 24},
        {scenery::OAK, 30, 25},
    };
    // The torches have 0 in the last field, as they do at the castle, while the animals have
    // values from 50 to 120.
    map.animations = {
        {animation::TORCH, 18, 20, 0}, {animation::TORCH, 22, 20, 0}, {animation::HEN, 8, 20, 90},
        {animation::HEN, 10, 22, 60},  {animation::HEN, 11, 23, 120}, {animation::CAT, 33, 13, 80},
        {animation::MOUSE, 5, 23, 70}, {animation::FROG, 27, 18, 50}, {animation::FROG, 38, 20, 70},
    };
    // Arrivals from each neighbouring map are set down two to three cells inside the matching
    // exit: (3, 13) from the meadow, (19, 22) from the harbour and (37, 14) from the homestead. In
    // the list that follows, the fourth field is not an identity, since the guard and the contest
    // master share 5; the id in front tells them apart. Only the two boards and the waystone,
    // which are not people, pass a closing false, and the rest take that field's default.
    map.exits = {{0, 13, MEADOW, 60, 20}, {19, 25, HARBOUR, 3, 15}, {39, 13, HOMESTEAD, 50, 4}};
    // The names are those that clients call them by.
    map.npcs = {
        {MAYOR, "Trưởng làng", "Trò chuyện", 0, 21, 11, "Chào mừng đến làng Sói Trắng! Cứ đi dạo cho quen chân."},
        {SMITH, "Thợ rèn Hammer", "Lò rèn", 1, 28, 11, "Sắt phải rèn lúc còn nóng."},
        {APOTHECARY, "Bà Lisa", "Mua thuốc", 2, 36, 12, "Đi xa nhớ mang theo thuốc nhé."},
        {ARMOURER, "Thợ giáp Doubar", "Mua trang bị", 3, 30, 12, "Áo giáp tốt cứu mạng người."},
        {FAIRY, "Tiên nữ", "Xin phúc", 4, 17, 16, "Ánh sáng soi đường cho con."},
        {GUARD, "Lính gác", "Hỏi đường", 5, 4, 12, "Ngoài cổng tây có quái vật, cẩn thận!"},
        {TAILOR, "Thợ may Zulu", "Mua áo quần", 8, 24, 15, "Vải mới về, xem thử đi."},
        {CHEST_KEEPER, "Titus giữ rương", "Mở rương", 9, 15, 12, "Của cải gửi ở đây thì yên tâm."},
        {PET_KEEPER, "Người nuôi thú", "Gửi thú", 6, 9, 20, "Thú cưng cũng cần được nghỉ ngơi."},
        {MAGE, "Pháp sư", "Phép rèn", 10, 12, 16, "Ngọc nào cũng có linh hồn."},
        {HORSE_DEALER, "Lái ngựa Paul", "Mua ngựa", 6, 26, 24, "Ngựa tốt đây! Con nào cũng khỏe."},
        {CLAN_KEEPER, "Chủ hội Zoro", "Bang hội", 7, 20, 9, "Một cây làm chẳng nên non."},
        {RANKING_BOARD, "Bảng xếp hạng", "Xem", 11, 37, 17, "", false},
        {CUP_KEEPER, "Bà đồng", "Mở ly", 10, 33, 12, "Ly nào giấu quà? Mắt tinh thì trúng."},
        {NOTICE_BOARD, "Bảng thông báo", "Đọc", 11, 19, 12, "Muốn bày hàng? Bà đồng có vé mua bán.", false},
        {PIRATE, "Cướp biển", "Đường buôn", 7, 31, 22, "Hàng hóa thì phải có người chở, có người cướp!"},
        {CONTEST_MASTER, "Chủ lôi đài", "Thi đấu", 5, 23, 20, "Ai mạnh nhất làng? Lên đài mới biết!"},
        {WAYSTONE, "Cột dịch chuyển", "Đi", 12, 24, 12, "", false},
        {TEACHER, "Cô giáo Anna", "Hỏi bài", 13, 21, 22, "Không biết thì hỏi, đừng ngại."},
    };
    // The pedlar has a list of his own because his entry also names a piece of scenery, a cart. It
    // is separate from the cart that always stands at (8, 11) in the scenery above.
    map.pedlars = {
        {PEDLAR, "Lái buôn", "Hàng từ phương xa", scenery::CART, 1, 2, 17, 20, "Đường xa lắm mới đến được đây!"}};
    // After the speeches come two optional fields, an animation and a line of text for a stall.
    // Two neighbours give only the animation, AURA. The one selling cloth has no animation but
    // does have the text, so she passes 0 first to reach the second field; without it the text
    // would land in the animation's place. Several speeches fit what is nearby: the neighbour at
    // (12, 21) calls the hens, which are at (8, 20), (10, 22) and (11, 23).
    map.neighbours = {
        {"mai", 2, 0, 4, 3, 22, 17, {"Hoa hồng nở đẹp quá!", "Ai đi đồng cỏ không?", "Trời hôm nay dễ chịu ghê."}},
        {"hùng", 0, 1, 14, 5, 15, 17, {"Kiếm của tôi vừa mài xong.", "Lợn rừng ngoài kia dữ lắm."}},
        {"lan", 3, 1, 11, 6, 20, 19, {"Ai lập đội không?", "Mua thuốc ở bà Lisa nhé."}},
        {"tuấn", 1, 0, 6, 1, 10, 14, {"Chào cả làng!", "Tôi đi câu cá đây."}},
        {"cúc", 2, 1, 13, 2, 28, 13, {"Vải mới đẹp thật.", "Đắt quá, đắt quá..."}, 0, "Hàng đẹp giá tốt"},
        {"bình", 0, 0, 3, 0, 26, 21, {"Ếch kêu suốt đêm.", "Có ai thấy con mèo không?"}},
        {"thảo", 3, 0, 5, 3, 12, 21, {"Gà ơi, lại đây!", "Táo chín rồi."}},
        {"sơn",
         1,
         2,
         32,
         5,
         22,
         13,
         {"Ngày trước tôi từng gặp rồng.", "Đường lên núi trơn lắm."},
         animation::AURA},
        {"ngọc", 2, 2, 31, 6, 18, 13, {"Phép thuật cần kiên nhẫn.", "Đừng thức khuya nhé."}, animation::AURA},
        {"dũng", 0, 1, 12, 1, 7, 14, {"Tôi vừa từ ngoài đồng về.", "Nhầy xanh mà cũng cắn đau."}},
        {"hạnh", 3, 1, 15, 2, 35, 14, {"Súng phải lau mỗi ngày.", "Ai bán đạn không?"}},
        {"quân", 1, 1, 10, 0, 31, 13, {"Tối nay có lửa trại.", "Thợ rèn lại say rồi."}},
    };
    // The map is returned by value and built afresh on each call, so changes a caller makes to its
    // Map do not show up in the next one.
    return map;
}

} // namespace duskhold::practice
