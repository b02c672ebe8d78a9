/*
 * Builds the tables of what can be worn, bought and found, and works out what a piece adds and
 * what it costs. makeWares puts the wares together from the constant tables above it: clothes,
 * weapons and jewellery get their options from worthOf and their price from the row of their kind,
 * both scaled by quality, while eggs have one fixed price. The tables are made on the first call
 * and stay unchanged, so the references and pointers handed out remain good. Lookups go by id and
 * give null for an id that is not there.
 */
#include "practice/Wares.h"

#include <algorithm>

namespace duskhold::practice {

namespace {

// The order counts: Trade::priceOf reckons with the number of the colour, and a material without a
// colour gets 0, which is WHITE.
enum Colour { WHITE, BLUE, YELLOW, VIOLET };

// The better a piece is, the more it adds and costs, in per cent.
struct Quality {
    Colour colour;
    // Put straight behind the name of the piece, hence the space in front.
    const char* name;
    int worth, price;
};
constexpr Quality SEWN[] = {{WHITE, "", 100, 100}, {BLUE, " tinh xảo", 140, 250}};
constexpr Quality SET_IN_GOLD[] = {{WHITE, "", 100, 100}, {YELLOW, " quý", 160, 300}, {VIOLET, " cổ", 220, 700}};

// What a kind of equipment adds: something at once, and more with each level that it takes.
struct Worth {
    Wear wear;
    int price; // of a piece of the first level
    struct {
        // The level counts from the first one on: a jacket of level 1 adds 160 + 80 * 1 = 240 to
        // DEFENCE, not 160.
        int option, base, perLevel;
    } gives[2];
};
constexpr Worth WORTHS[] = {
    {JACKET, 60, {{DEFENCE, 160, 80}, {HEALTH_BONUS, 500, 200}}},
    {TROUSERS, 50, {{DEFENCE, 120, 80}, {HEALTH_BONUS, 250, 150}}},
    {HAT, 40, {{DEFENCE, 80, 40}, {MANA_BONUS, 10, 5}}},
    {GLOVES, 45, {{DAMAGE, 2, 1}, {CRITICAL, 50, 10}}},
    {RING, 80, {{DAMAGE, 3, 1}, {CRITICAL, 80, 10}}},
    {NECKLACE, 80, {{MANA_BONUS, 20, 8}, {HEALTH_BONUS, 500, 200}}},
    {BOOTS, 45, {{DEFENCE, 80, 40}, {DODGE, 60, 10}}},
    {WINGS, 900, {{DAMAGE, 10, 2}, {DODGE, 200, 10}}},
    {MEDAL, 120, {{DAMAGE, 2, 1}, {DEFENCE, 80, 40}}},
    {SWORD, 70, {{DAMAGE, 8, 4}, {CRITICAL, 50, 10}}},
    {TWIN_BLADES, 70, {{DAMAGE, 7, 4}, {CRITICAL, 120, 15}}},
    {GUN, 70, {{DAMAGE, 8, 4}, {CRITICAL, 80, 12}}},
    {STAFF, 70, {{DAMAGE, 9, 4}, {MANA_BONUS, 20, 8}}},
};

constexpr struct {
    Wear wear;
    const char* name;
    // The level decides both what the piece adds and what it costs.
    int icon, level;
} JEWELLERY[] = {
    {RING, "Nhẫn hồng ngọc", 60, 5},
    {RING, "Nhẫn lam ngọc", 61, 12},
    {RING, "Nhẫn lục ngọc", 62, 20},
    {NECKLACE, "Dây chuyền đỏ", 63, 5},
    {NECKLACE, "Dây chuyền xanh", 64, 12},
    {NECKLACE, "Dây chuyền tím", 65, 20},
    {GLOVES, "Găng da", 66, 1},
    {GLOVES, "Găng vải xanh", 67, 10},
    {GLOVES, "Găng vàng", 68, 25},
    {BOOTS, "Ủng da", 69, 1},
    {BOOTS, "Ủng thợ săn", 70, 10},
    {BOOTS, "Ủng đỏ", 71, 25},
    {MEDAL, "Huy chương bạc", 74, 15},
    {MEDAL, "Huy chương vàng", 75, 30},
};

// Takes it for granted that the kind has a row, since the result of the search is used unchecked.
// EGG has none, so eggs must not pass through here.
const Worth& rowOf(int wear) { return *std::ranges::find(WORTHS, wear, &Worth::wear); }

// Relies on the weapons standing together in Wear, from SWORD to STAFF. Whatever is neither a
// weapon nor sewn falls to the ARMOURER.
NpcId sellerOf(int wear) {
    if (wear >= SWORD && wear <= STAFF) return SMITH;
    return wear == JACKET || wear == TROUSERS || wear == WINGS ? TAILOR : ARMOURER;
}

// The id of a ware is its place in the list, so a new entry anywhere but at the end shifts the ids
// of all that follow.
std::vector<Ware> makeWares() {
    std::vector<Ware> all;
    auto add = [&](Equipment piece, const Quality& quality) {
        piece.name += quality.name;
        piece.colour = quality.colour;
        piece.options = worthOf(piece.wear, piece.level, quality.worth);
        // In whole numbers, from left to right: a ring of level 5 costs 80 * 9 / 5 = 144, in
        // YELLOW 144 * 300 / 100 = 432.
        const int price = rowOf(piece.wear).price * (piece.level + 4) / 5 * quality.price / 100;
        // Initialisers in braces run from left to right, so the seller is read from the piece
        // before it is moved away.
        all.push_back({static_cast<int>(all.size()), sellerOf(piece.wear), std::move(piece), price});
    };
    // Four classes, three grades, four kinds and two qualities make 96 wares, with the ids 0 to
    // 95.
    for (int clazz = 0; clazz < 4; clazz++)
        for (int grade = 0; grade < 3; grade++)
            for (int wear : {int(JACKET), int(TROUSERS), int(HAT), weaponOf(clazz)})
                for (const Quality& quality : SEWN) add(outfit(clazz, wear, grade), quality);
    // Wings come in the plain quality and one grade, one pair for each class: ids 96 to 99.
    for (int clazz = 0; clazz < 4; clazz++) add(outfit(clazz, WINGS, 2), SEWN[0]);
    // 14 pieces in three qualities: ids 100 to 141.
    for (const auto& [wear, name, icon, level] : JEWELLERY)
        for (const Quality& quality : SET_IN_GOLD) {
            Equipment piece;
            piece.name = name;
            piece.wear = wear;
            piece.icon = icon;
            piece.level = level;
            add(piece, quality);
        }
    constexpr int eggPrice = 1500;
    for (const PetKind& kind : PET_KINDS) {
        // An egg has no options and no row in WORTHS, so it goes into the list without add.
        const Equipment egg{.name = kind.eggName, .wear = EGG, .icon = kind.eggIcon};
        all.push_back({static_cast<int>(all.size()), PET_KEEPER, egg, eggPrice});
    }
    return all;
}

// The pointer leads into the vector itself, so it lasts as long as the vector stays as it is.
template <class Kind> const Kind* find(const std::vector<Kind>& kinds, int id) {
    auto found = std::ranges::find(kinds, id, &Kind::id);
    return found == kinds.end() ? nullptr : &*found;
}

} // namespace

// Rounds down after multiplying: a ring of level 5 at 160 per cent gets (3 + 5) * 160 / 100 = 12
// DAMAGE and (80 + 50) * 160 / 100 = 208 CRITICAL.
std::vector<Option> worthOf(int wear, int level, int percent) {
    std::vector<Option> options;
    for (const auto& [option, base, perLevel] : rowOf(wear).gives)
        options.push_back({option, (base + perLevel * level) * percent / 100});
    return options;
}

const std::vector<OptionKind>& optionKinds() {
    using enum OptionKind::Form;
    // The ids have gaps, so an id is no index: CRITICAL is 8 but stands sixth. GEM is the form
    // with the number 4 here, not the use of the same name in materialKinds.
    static const std::vector<OptionKind> all = {
        {DAMAGE, "Sát thương", WHITE, NUMBER},
        {ICE_DAMAGE, "Sát thương băng", BLUE, NUMBER},
        {FIRE_DAMAGE, "Sát thương lửa", WHITE, NUMBER},
        {LIGHTNING_DAMAGE, "Sát thương điện", YELLOW, NUMBER},
        {POISON_DAMAGE, "Sát thương độc", VIOLET, NUMBER},
        {CRITICAL, "Chí mạng", YELLOW, HUNDREDTHS},
        {DEFENCE, "Phòng thủ", WHITE, NUMBER},
        {HEALTH_BONUS, "Máu", WHITE, NUMBER},
        {MANA_BONUS, "Năng lượng", BLUE, NUMBER},
        {DODGE, "Né tránh", BLUE, HUNDREDTHS},
        {REFLECTION, "Phản sát thương", WHITE, HUNDREDTHS},
        {PIERCING, "Xuyên giáp", YELLOW, HUNDREDTHS},
        {16, "Kháng vật lý", WHITE, HUNDREDTHS},
        {17, "Kháng băng", BLUE, HUNDREDTHS},
        {18, "Kháng lửa", WHITE, HUNDREDTHS},
        {19, "Kháng điện", YELLOW, HUNDREDTHS},
        {20, "Kháng độc", VIOLET, HUNDREDTHS},
        {60, "Ngọc", WHITE, GEM},
        {61, "Ngọc", WHITE, GEM},
        {62, "Ngọc", WHITE, GEM},
        {67, "Dấu chân trên tuyết", BLUE, NOTHING},
        {70, "Giá bán", YELLOW, NUMBER},
        {71, "Hào quang", VIOLET, NOTHING},
    };
    return all;
}

const std::vector<Ware>& wares() {
    static const std::vector<Ware> all = makeWares();
    return all;
}
const Ware* wareOf(int id) { return find(wares(), id); }

// Id and icon are different numbers: material 4 has icon 10, and material 10 has icon 4. The ids
// have gaps too, such as 12, so materialKind searches instead of indexing.
const std::vector<MaterialKind>& materialKinds() {
    using enum MaterialKind::Use;
    static const std::vector<MaterialKind> all = {
        {0, 0, "Quặng sắt", "Thợ rèn nấu năm cục thành một thỏi sắt.", CRAFT, 20},
        {1, 1, "Quặng vàng", "Thợ rèn nấu năm cục thành một thỏi vàng.", CRAFT, 60, YELLOW},
        {2, 2, "Thỏi sắt", "Để cường hóa trang bị.", CRAFT, 80},
        {3, 3, "Thỏi vàng", "Để cường hóa trang bị tốt.", CRAFT, 240, YELLOW},
        {4, 10, "Cỏ 4 lá", "Tăng cơ hội thành công, giữ cấp nếu thất bại.", LUCK, 200},
        {5, 5, "Vải đỏ", "Mười tấm may được một chiếc áo.", CRAFT, 25},
        {6, 6, "Vải xanh", "Mười tấm may được một chiếc quần.", CRAFT, 25, BLUE},
        {7, 7, "Vải thô", "Mười tấm may được một chiếc mũ.", CRAFT, 10},
        {8, 8, "Bụi phép", "Để cường hóa trang bị quý.", CRAFT, 120, VIOLET},
        {9, 9, "Bụi vàng", "Để cường hóa trang bị quý.", CRAFT, 150, YELLOW},
        {10, 4, "Gỗ sồi", "Gỗ chắc, làm cán và báng súng.", CRAFT, 15},
        {11, 11, "Bùa huyền bí", "Đục một lỗ vào trang bị.", DRILL, 300, VIOLET},
        {13, 17, "Đá may mắn", "Tăng mạnh cơ hội thành công.", LUCK, 500, YELLOW},
        {14, 18, "Đá 3 màu", "Tăng cơ hội thành công hơn cả.", LUCK, 900, VIOLET},
        {23, 12, "Hồng ngọc", "Khảm vào trang bị có lỗ.", GEM, 400},
        {24, 13, "Lam ngọc", "Khảm vào trang bị có lỗ.", GEM, 400, BLUE},
        {25, 14, "Lục ngọc", "Khảm vào trang bị có lỗ.", GEM, 400},
        {26, 15, "Tử ngọc", "Khảm vào trang bị có lỗ.", GEM, 600, VIOLET},
        {27, 16, "Hoàng ngọc", "Khảm vào trang bị có lỗ.", GEM, 600, YELLOW},
        {28, 19, "Hồng ngọc sáng", "Hợp từ năm viên hồng ngọc.", GEM, 2200},
        {29, 20, "Lam ngọc sáng", "Hợp từ năm viên lam ngọc.", GEM, 2200, BLUE},
        {30, 21, "Lục ngọc sáng", "Hợp từ năm viên lục ngọc.", GEM, 2200},
        {31, 22, "Tử ngọc sáng", "Hợp từ năm viên tử ngọc.", GEM, 3300, VIOLET},
        {32, 23, "Hoàng ngọc sáng", "Hợp từ năm viên hoàng ngọc.", GEM, 3300, YELLOW},
    };
    return all;
}
const MaterialKind* materialKind(int id) { return find(materialKinds(), id); }

// WHITE and BLUE have fixed prices whatever the level. For the others the level counts in whole
// steps of five: a VIOLET piece of level 12 brings 20 * (2 + 1) * (3 * 50 + 100) / 100 = 150.
// Clients reckon the same, so a change here alone would make the two disagree.
int Trade::priceOf(const struct Equipment& piece) {
    if (piece.colour == WHITE) return 1;
    if (piece.colour == BLUE) return 3;
    return std::min(EQUIPMENT * (piece.level / LEVELS + 1) * (piece.colour * COLOURS + 100) / 100, HIGHEST);
}

} // namespace duskhold::practice
