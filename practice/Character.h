#pragma once

#include "host/Bytes.h"
#include "practice/Map.h"

#include <array>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

namespace duskhold::practice {

// What can be worn, as numbered in the records of items. A weapon's kind tells the class that it is for.
// Nobody wears the egg of a pet.
enum Wear {
    JACKET,
    TROUSERS,
    HAT,
    GLOVES,
    RING,
    NECKLACE,
    BOOTS,
    WINGS,
    SWORD,
    TWIN_BLADES,
    GUN,
    STAFF,
    MEDAL,
    EGG = 14
};
// Where on the body it goes: the numbers of the slots of a character.
enum Slot {
    SLOT_WEAPON,
    SLOT_JACKET,
    SLOT_GLOVES,
    SLOT_RING,
    SLOT_NECKLACE,
    SLOT_PET,
    SLOT_HAT,
    SLOT_TROUSERS,
    SLOT_BOOTS,
    SLOT_SECOND_RING,
    SLOT_WINGS,
    SLOT_MEDAL,
    SLOTS
};
Slot slotOf(int wear);
// The kind of the weapon that a class fights with.
int weaponOf(int clazz);

// The kinds of things, as messages name them.
enum Category { EQUIPMENT = 3, POTIONS = 4, QUEST_ITEMS = 5, MATERIALS = 7, PETS = 9 };

// One property of an item: an entry of the table of options, and its worth.
struct Option {
    int id, value;
    bool operator==(const Option&) const = default;
};

// A piece to wear. Each one is unlike the others, so it has a number of its own among the things of its owner.
struct Equipment {
    static constexpr int ANY_CLASS = 4;

    int id = 0;
    std::string name;
    int clazz = ANY_CLASS;
    int wear = JACKET;
    int icon = 0;
    int part = -1; // of the owner's picture; -1 where it doesn't show
    int tier = 0;  // how often it was upgraded
    int level = 1; // required
    int colour = 0;
    std::vector<Option> options = {};
    bool canSell = true, canTrade = true, isLocked = false;
    bool operator==(const Equipment&) const = default;

    // Its sockets are options, too: each is worth the gem that is set into it, or -1.
    static constexpr int FIRST_SOCKET = 60, SOCKETS = 3;
    static bool isSocket(const Option& option) {
        return option.id >= FIRST_SOCKET && option.id < FIRST_SOCKET + SOCKETS;
    }
    int sockets() const;
    int gems() const;
};

// A companion that follows its owner and fights beside him.
struct Pet {
    int id = 0;
    std::string name;
    int kind = 0; // and the number of its icon and of its picture,
    int rows = 3; // which has so many rows of frames
    int level = 1, experience = 0, growth = 100;
    static constexpr int fullGrown = 1000;
    std::array<int, 4> base = {10, 10, 10, 10};
    std::vector<Option> options = {};

    // What its blows take.
    int strength() const { return 5 * level + growth / 20; }
    // It grows, and once it is grown up it gains levels.
    void eat(int points);
};

// What lies in a bag or in a chest. Of everything but equipment there are some of each kind, by its id.
struct Goods {
    std::vector<Equipment> equipment;
    std::map<int, int> potions, questItems, materials;

    // How many places they take.
    int size() const;
    Equipment* find(int id);
};

// A piece of equipment, or so many pieces of a pile.
struct Thing {
    Category category;
    int id;
    int amount = 1;
    std::optional<Equipment> piece = {};
    bool is(int otherCategory, int otherId) const { return category == otherCategory && id == otherId; }
    bool operator==(const Thing&) const = default;
};

// A character as the server remembers it.
struct Character {
    enum Attribute { STRENGTH, AGILITY, HEALTH, SPIRIT };

    int id = 0;
    std::string name;
    int clazz = 0; // 0 to 3
    int head = 0, hair = 0, eye = 0;

    int level = 1;
    int64_t experience = 0; // since the last level
    int hp = 0, mp = 0;
    int health = 1000;                      // points without which he can strike no monster
    std::array<int, 4> base = {5, 5, 5, 5}; // by `Attribute`
    int basePoints = 0, skillPoints = 0;    // yet to be spent
    static constexpr int SKILLS = 21;
    std::array<int, SKILLS> skills = {}; // learned levels

    std::array<std::optional<Equipment>, SLOTS> worn = {};
    std::optional<Pet> pet;          // that is with it
    std::vector<Pet> pets, keptPets; // in its bag, and at the pet keeper
    struct Egg {
        Equipment piece;
        int64_t hatchesAt; // in the time of the world
    };
    std::vector<Egg> eggs; // at the pet keeper
    int mount = -1;        // its kind; -1 for none
    Goods bag, chest;
    int bagSize = 42, chestSize = 20;
    int guilt = 0; // for having killed the innocent; it wears off
    int64_t gold = 0;
    int gems = 0;
    int64_t paidUntil = 0; // for the second areas, in the time of the world
    int64_t prizeAt = 0;   // when contests have a prize for him again, in the time of the world

    // How much of each part is done of the quests that were taken, by their ids, and those that are over.
    std::map<int, std::vector<int>> quests;
    std::set<int> finishedQuests;

    // By their names, and who has asked to be one.
    std::set<std::string> friends, friendRequests;

    struct Clan {
        int icon = 0;
        std::string shortName;
        int rank = 0; // 121 to 127
        int id = 0;
    };
    std::optional<Clan> clan;
    // Where it was last: a map and a tile.
    struct {
        int map, column, row;
    } spot = {VILLAGE, 20, 17};
    // Settings that the client keeps here, by record id.
    std::map<int, Bytes> records;

    int maxHp() const;
    int maxMp() const;
    int attack() const;
    int guard() const;
    // How many of ten thousand blows hit twice as hard, and how many go through all defence; how many of those of
    // others miss, and how many come back.
    int criticals() const;
    int piercings() const;
    int dodges() const;
    int reflections() const;
    // The sum of an option over all that is worn.
    int fromEquipment(int option) const;
    // The same as players see them: by the options of the catalogue.
    std::vector<Option> numbers() const;
    // What the next level takes.
    int64_t experienceNeeded() const;
    int perMille() const { return static_cast<int>(1000 * experience / experienceNeeded()); }
    void rest(); // back to full health
    // The picture's part of each kind of equipment, by `Wear`; -1 for none.
    std::array<int, 12> parts() const;

private:
    int number(int option, int plain) const;
    int damage(int kind) const;
};

// What each point of an attribute adds to an option, or by how many hundredths of a per cent it raises the whole.
// Clients promise the same before somebody spends his points.
struct Gain {
    static constexpr int EVERY_CLASS = -1, ALL_DAMAGE = -1;

    Character::Attribute attribute;
    int clazz, option, value;
    bool isShare = false;
};
const std::vector<Gain>& gains();

// What everybody begins with: clothes, a weapon, a first skill and some potions.
void equipNewcomer(Character& character);

// A piece of clothing, a weapon or wings as a class has them: for beginners (0), veterans (1) or heroes (2).
Equipment outfit(int clazz, int wear, int grade);
// Puts on the clothes and the weapon of the character's class: those of a beginner (0), of a veteran (1) or of a
// hero (2).
void dress(Character& character, int grade);

} // namespace duskhold::practice
