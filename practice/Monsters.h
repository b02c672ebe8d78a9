#pragma once

#include <string>
#include <vector>

namespace duskhold::practice {

// A kind of monster: an entry of the catalogue that clients get. Its picture has the same number.
struct MonsterKind {
    // How it moves and what it is: the numbers of the catalogue.
    enum Move {
        HUNTER = 0, // and most others that walk
        PLODDER = 1,
        RUNNER = 2,
        FLYER = 3,
        SWIMMER = 4,
        FLUTTERER = 5,
        RIDDLE_OF_A_QUEST = 7,
        DRIFTER = 10,
        BUILDING = 12,
        BOX_OR_FIRE = 13,
        PACK_ANIMAL = 14,
        MAIDEN = 15,
        GATE = 16
    };

    int id;
    const char* name;
    int level, hp;
    Move move;
    int strikes = 14;      // with this skill; the first thirteen are for close by
    bool isFierce = false; // attacks whoever comes near
    bool isLed = false;    // the server moves it; clients let the others roam

    // It stays where it is, and stays down when it has fallen.
    bool isBuilding() const { return move == BUILDING || move == GATE; }
    // What beginners hunt. It leaves those alone who have stopped striking it.
    bool isMild() const { return level <= 2; }
    int damage() const { return 50 + 75 * level; }
    int experience() const { return 8 + 12 * level; }
    int gold() const { return 4 + 3 * level; }
};

const std::vector<MonsterKind>& monsterKinds();
const MonsterKind& monsterKind(int id);

} // namespace duskhold::practice
