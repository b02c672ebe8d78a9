/*
 * Works out what a character can do from its level, its attributes and what it wears, and makes
 * the gear of each class. The figures go through number(), which takes a plain value, adds the
 * option summed over the worn pieces and applies the rows of gains(). They aren't stored, so a
 * changed attribute or piece counts at the next call; hp and mp are stored, and rest() sets them
 * to the maxima of that moment. outfit() makes one piece, dress() fills the slots with such
 * pieces, and equipNewcomer() builds on dress().
 */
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
    // Each kind has twelve icons, one for every class and grade. Weapons use 0 to 11, so the
    // ranges don't overlap, and wings follow at 48.
    int firstIcon;
} CLOTHES[] = {{JACKET, "Áo", 12}, {TROUSERS, "Quần", 24}, {HAT, "Mũ", 36}};
constexpr const char* WEAPON_NAMES[CLASSES] = {"Kiếm", "Song kiếm", "Trượng", "Súng"};
constexpr const char* GRADE_NAMES[GRADES] = {"tập sự", "lữ hành", "anh hùng"};
constexpr int GRADE_LEVELS[GRADES] = {1, 10, 30};
constexpr int WING_ICONS = 48;

} // namespace

// The table is in the order of Wear. All four kinds of weapon share one slot, and a number past
// either end takes the nearest entry.
Slot slotOf(int wear) {
    constexpr Slot SLOT[] = {SLOT_JACKET,   SLOT_TROUSERS, SLOT_HAT,   SLOT_GLOVES, SLOT_RING,
                             SLOT_NECKLACE, SLOT_BOOTS,    SLOT_WINGS, SLOT_WEAPON, SLOT_WEAPON,
                             SLOT_WEAPON,   SLOT_WEAPON,   SLOT_MEDAL};
    return SLOT[std::clamp(wear, 0, int(std::size(SLOT)) - 1)];
}

int weaponOf(int clazz) {
    // Indexed by class, not by Wear: there GUN comes before STAFF, but class 2 carries the staff
    // and class 3 the gun.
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

// The pointer leads into the vector, so don't keep it while pieces are added or removed. It is
// null for an unknown id.
Equipment* Goods::find(int id) {
    auto found = std::ranges::find(equipment, id, &Equipment::id);
    return found == equipment.end() ? nullptr : &*found;
}

namespace {
constexpr int hundredthsOfAPercent = 10'000;
// What the skills of each class do besides cutting and striking. Both kinds are equally strong.
constexpr int ELEMENTS[CLASSES] = {FIRE_DAMAGE, POISON_DAMAGE, ICE_DAMAGE, LIGHTNING_DAMAGE};

int tiers(const Character& character) {
    int sum = 0;
    // A set gem counts like one upgrade: tier 3 with 2 gems gives 5, which means 10 more plain
    // damage and 200 more plain defence.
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

const std::vector<Gain>& gains() {
    enum { SWORDSMAN, ASSASSIN, WIZARD, GUNNER };
    constexpr int everyClass = Gain::EVERY_CLASS;
    constexpr bool share = true;
    using enum Character::Attribute;
    // Rows for the same option add up. A wizard's 50 spirit gives 4 * 50 = 200 damage and a share
    // of 18 * 50 = 900, or 9 per cent.
    static const std::vector<Gain> all = {
        {STRENGTH, everyClass, CRITICAL, 2},
        {STRENGTH, everyClass, Gain::ALL_DAMAGE, 20, share},
        {STRENGTH, SWORDSMAN, DAMAGE, 4},
        {STRENGTH, SWORDSMAN, FIRE_DAMAGE, 4},
        {STRENGTH, ASSASSIN, DAMAGE, 4},
        {STRENGTH, ASSASSIN, POISON_DAMAGE, 4},
        {AGILITY, everyClass, DODGE, 2},
        {AGILITY, everyClass, DEFENCE, 10, share},
        {AGILITY, SWORDSMAN, DEFENCE, 20},
        {AGILITY, ASSASSIN, DEFENCE, 22},
        {AGILITY, WIZARD, DEFENCE, 20},
        {AGILITY, GUNNER, DEFENCE, 22},
        {HEALTH, everyClass, REFLECTION, 2},
        {HEALTH, SWORDSMAN, HEALTH_BONUS, 320},
        {HEALTH, ASSASSIN, HEALTH_BONUS, 300},
        {HEALTH, WIZARD, HEALTH_BONUS, 310},
        {HEALTH, WIZARD, MANA_BONUS, 1},
        {HEALTH, GUNNER, HEALTH_BONUS, 300},
        {SPIRIT, everyClass, PIERCING, 2},
        {SPIRIT, SWORDSMAN, MANA_BONUS, 10},
        {SPIRIT, ASSASSIN, MANA_BONUS, 10},
        {SPIRIT, WIZARD, MANA_BONUS, 11},
        {SPIRIT, WIZARD, DAMAGE, 4},
        {SPIRIT, WIZARD, ICE_DAMAGE, 4},
        {SPIRIT, WIZARD, DAMAGE, 18, share},
        {SPIRIT, WIZARD, ICE_DAMAGE, 18, share},
        {SPIRIT, GUNNER, MANA_BONUS, 11},
        {SPIRIT, GUNNER, DAMAGE, 4},
        {SPIRIT, GUNNER, LIGHTNING_DAMAGE, 4},
        {SPIRIT, GUNNER, DAMAGE, 18, share},
        {SPIRIT, GUNNER, LIGHTNING_DAMAGE, 18, share},
    };
    return all;
}

// With what the attributes and all that is worn add to it.
int Character::number(int option, int plain) const {
    int whole = plain + fromEquipment(option), share = 0;
    for (const Gain& gain : gains()) {
        if (gain.clazz != Gain::EVERY_CLASS && gain.clazz != clazz) continue;
        // ALL_DAMAGE is no option of an item, so its row is matched here. This relies on the ids
        // of damage being those up to POISON_DAMAGE.
        const bool isDamage = option <= POISON_DAMAGE && gain.option == Gain::ALL_DAMAGE;
        if (gain.option == option || isDamage) (gain.isShare ? share : whole) += gain.value * base[gain.attribute];
    }
    // Shares are summed and applied once, after the flat gains, so the order of rows doesn't
    // matter. With 300 whole damage and 50 strength, the share is 20 * 50 = 1000 and the result
    // 330.
    return whole + static_cast<int>(int64_t(whole) * share / hundredthsOfAPercent);
}

int Character::maxHp() const { return number(HEALTH_BONUS, 2000 + 500 * level); }
int Character::maxMp() const { return number(MANA_BONUS, 50 + 10 * level); }
int Character::damage(int kind) const {
    // number() adds only the option that it is asked for, so an element gets the gear's DAMAGE
    // here. For DAMAGE itself that would count it twice.
    const int ofWeapons = kind == DAMAGE ? 0 : fromEquipment(DAMAGE);
    return number(kind, 4 * level - 10 + 2 * tiers(*this) + ofWeapons);
}
int Character::attack() const { return damage(DAMAGE); }
int Character::guard() const { return number(DEFENCE, 40 * (level + tiers(*this))); }
int Character::criticals() const { return number(CRITICAL, 200); }
int Character::piercings() const { return number(PIERCING, 0); }
int Character::dodges() const { return number(DODGE, 100); }
int Character::reflections() const { return number(REFLECTION, 0); }

std::vector<Option> Character::numbers() const {
    const int element = ELEMENTS[clazz];
    return {{DAMAGE, attack()},      {element, damage(element)}, {DEFENCE, guard()},
            {HEALTH_BONUS, maxHp()}, {MANA_BONUS, maxMp()},      {CRITICAL, criticals()},
            {PIERCING, piercings()}, {DODGE, dodges()},          {REFLECTION, reflections()}};
}

int64_t Character::experienceNeeded() const { return int64_t(8 + 12 * level) * (5 + 2 * level); }
void Character::rest() {
    hp = maxHp();
    mp = maxMp();
}

std::array<int, 12> Character::parts() const {
    std::array<int, 12> parts;
    parts.fill(-1);
    // The array ends before MEDAL, so the check keeps a worn medal from writing past it.
    for (const auto& piece : worn)
        if (piece && piece->wear < static_cast<int>(parts.size())) parts[piece->wear] = piece->part;
    return parts;
}

void Pet::eat(int points) {
    constexpr int pointsForALevel = 100, whole = 1000; // the first time; later more and more
    if (growth < fullGrown) {
        growth = std::min(growth + points, fullGrown);
        return;
    }
    // Ten points give 100 at level 1 and 50 at level 2. The least is 1, so rounding never leaves a
    // meal without effect.
    experience += std::max(1, whole * points / (pointsForALevel * level));
    if (experience < whole) return;
    experience = 0;
    level++;
}

void equipNewcomer(Character& character) {
    constexpr int smallHealth = 0, smallMana = 1;
    dress(character, 0);
    character.skills[0] = 1;
    character.bag.potions = {{smallHealth, 20}, {smallMana, 20}};
    character.bag.equipment = {
        {.name = "Giày vải", .wear = BOOTS, .icon = 69, .options = {{DEFENCE, 80}}, .canTrade = false}};
    character.keptPets = {{.id = 100, .name = "Cú mèo", .kind = 0}, {.id = 101, .name = "Rồng con", .kind = 1}};
    character.gold = 500;
    character.gems = 20;
    // Comes last, because maxHp() and maxMp() count the options of the clothes that dress() put
    // on.
    character.rest();
}

Equipment outfit(int clazz, int wear, int grade) {
    // Class and grade index the tables unchecked, so they must be 0 to 3 and 0 to 2. Class 2 at
    // grade 1 gives 6, and its trousers the icon 24 + 6 = 30.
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
    // Empties every slot, also those that aren't filled again below. The old pieces don't go to
    // the bag.
    character.worn = {};
    auto put = [&](int wear) { character.worn[slotOf(wear)] = outfit(character.clazz, wear, grade); };
    for (int wear : {int(JACKET), int(TROUSERS), weaponOf(character.clazz)}) put(wear);
    if (grade > 0) put(HAT);
    if (grade > 1) put(WINGS);
}

} // namespace duskhold::practice
