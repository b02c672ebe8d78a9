#include "practice/Character.h"

#include "practice/Wares.h"

#include <algorithm>

namespace duskhold::practice {

namespace {

constexpr int CLASSES = 4, GRADES = 3;

// The name of each piece of clothing, and where its icons begin.
constexpr struct {
    Wear wear;
    const char* name;
    int firstIcon;
} CLOTHES[] = {{JACKET, "Áo", 12}, {TROUSERS, "Quần", 24}, {HAT, "Mũ", 36}};
constexpr const char* WEAPON_NAMES[CLASSES] = {"Kiếm", "Song kiếm", "Trượng", "Súng"};
constexpr const char* GRADE_NAMES[GRADES] = {"tập sự", "lữ hành", "anh hùng"};
constexpr int GRADE_LEVELS[GRADES] = {1, 10, 30};
constexpr int WING_ICONS = 48;

} // namespace

Slot slotOf(int wear) {
    constexpr Slot SLOT[] = {SLOT_JACKET,   SLOT_TROUSERS, SLOT_HAT,   SLOT_GLOVES, SLOT_RING,
                             SLOT_NECKLACE, SLOT_BOOTS,    SLOT_WINGS, SLOT_WEAPON, SLOT_WEAPON,
                             SLOT_WEAPON,   SLOT_WEAPON,   SLOT_MEDAL};
    return SLOT[std::clamp(wear, 0, int(std::size(SLOT)) - 1)];
}

int weaponOf(int clazz) {
    constexpr Wear WEAPON[CLASSES] = {SWORD, TWIN_BLADES, STAFF, GUN};
    return WEAPON[std::clamp(clazz, 0, CLASSES - 1)];
}

int Equipment::sockets() const { return static_cast<int>(std::ranges::count_if(options, isSocket)); }
int Equipment::gems() const {
    return static_cast<int>(
        std::ranges::count_if(options, [](const Option& one) { return isSocket(one) && one.value >= 0; }));
}

int Goods::size() const {
    return static_cast<int>(equipment.size() + potions.size() + questItems.size() + materials.size());
}

Equipment* Goods::find(int id) {
    auto found = std::ranges::find(equipment, id, &Equipment::id);
    return found == equipment.end() ? nullptr : &*found;
}

namespace {
enum Base { STRENGTH, AGILITY, HEALTH, SPIRIT };
constexpr int CASTERS = 2; // the first class that fights with its spirit
int tiers(const Character& character) {
    int sum = 0;
    for (const auto& piece : character.worn)
        if (piece) sum += piece->tier + piece->gems();
    return sum;
}
} // namespace

int Character::fromEquipment(int option) const {
    int sum = 0;
    for (const auto& piece : worn)
        if (piece)
            for (const auto& [id, value] : piece->options) sum += id == option ? value : 0;
    return sum;
}

int Character::maxHp() const { return 80 + 20 * level + 12 * base[HEALTH] + fromEquipment(HEALTH_BONUS); }
int Character::maxMp() const {
    return 50 + 10 * level + (clazz < CASTERS ? 10 : 11) * base[SPIRIT] + fromEquipment(MANA_BONUS);
}
int Character::attack() const {
    constexpr int hundredthsOfAPercent = 10'000;
    const bool isCaster = clazz >= CASTERS;
    const int plain =
        4 * level - 10 + 4 * base[isCaster ? SPIRIT : STRENGTH] + 2 * tiers(*this) + fromEquipment(DAMAGE);
    return plain + plain * (20 * base[STRENGTH] + (isCaster ? 18 * base[SPIRIT] : 0)) / hundredthsOfAPercent;
}
int Character::guard() const { return level + base[AGILITY] / 2 + tiers(*this) + fromEquipment(DEFENCE); }
int Character::criticals() const { return 200 + 2 * base[STRENGTH] + fromEquipment(CRITICAL); }
int Character::dodges() const { return 100 + 5 * base[AGILITY] + fromEquipment(DODGE); }

std::vector<Option> Character::numbers() const {
    return {{DAMAGE, attack()},    {DEFENCE, guard()},      {HEALTH_BONUS, maxHp()},
            {MANA_BONUS, maxMp()}, {CRITICAL, criticals()}, {DODGE, dodges()}};
}

int64_t Character::experienceNeeded() const { return int64_t(8 + 12 * level) * (5 + 2 * level); }
void Character::rest() {
    hp = maxHp();
    mp = maxMp();
}

std::array<int, 12> Character::parts() const {
    std::array<int, 12> parts;
    parts.fill(-1);
    for (const auto& piece : worn)
        if (piece && piece->wear < static_cast<int>(parts.size())) parts[piece->wear] = piece->part;
    return parts;
}

void equipNewcomer(Character& character) {
    constexpr int smallHealth = 0, smallMana = 1;
    dress(character, 0);
    character.skills[0] = 1;
    character.bag.potions = {{smallHealth, 20}, {smallMana, 20}};
    character.bag.equipment = {
        {.name = "Giày vải", .wear = BOOTS, .icon = 69, .options = {{DEFENCE, 2}}, .canTrade = false}};
    character.keptPets = {{.id = 100, .name = "Cú mèo", .kind = 0}, {.id = 101, .name = "Dơi con", .kind = 1}};
    character.gold = 500;
    character.gems = 20;
    character.rest();
}

Equipment outfit(int clazz, int wear, int grade) {
    const int look = clazz + CLASSES * grade;
    Equipment piece;
    piece.id = slotOf(wear);
    piece.clazz = clazz;
    piece.wear = wear;
    piece.level = GRADE_LEVELS[grade];
    const auto* clothes = std::ranges::find_if(CLOTHES, [=](const auto& one) { return one.wear == wear; });
    if (clothes != std::end(CLOTHES)) {
        piece.name = clothes->name;
        piece.icon = clothes->firstIcon + look;
        piece.part = look;
    } else if (wear == WINGS) {
        piece.name = "Cánh";
        piece.icon = WING_ICONS + clazz;
        piece.part = clazz;
    } else {
        piece.name = WEAPON_NAMES[clazz];
        piece.icon = look;
        piece.part = grade;
    }
    piece.name += std::string(" ") + GRADE_NAMES[grade];
    piece.options = worthOf(wear, piece.level);
    return piece;
}

void dress(Character& character, int grade) {
    character.worn = {};
    auto put = [&](int wear) { character.worn[slotOf(wear)] = outfit(character.clazz, wear, grade); };
    for (int wear : {int(JACKET), int(TROUSERS), weaponOf(character.clazz)}) put(wear);
    if (grade > 0) put(HAT);
    if (grade > 1) put(WINGS);
}

} // namespace duskhold::practice
