#pragma once

#include "practice/Place.h"
#include "practice/Skills.h"

// Blows and what comes of them.
namespace duskhold::practice {

// What a message says of each target of a blow.
struct Hit {
    int target;
    int damage = 0; // 0 for a miss
    bool isCritical = false, isPiercing = false;
    int thrownBack = 0; // of the damage, at whoever struck
    int left = 0;       // hit points that are left
};

// What a blow takes, in per cent of the strength behind it.
constexpr int weakestBlow = 85, strongestBlow = 115;

// Whether one player may strike the other where they are.
bool mayFight(const Person& attacker, const Person& victim);
// Whether a monster and somebody are enemies; those that nobody else defends are everybody's.
bool areEnemies(const Monster& monster, const Person& person);

void strikeMonsters(Person& attacker, const Skill& skill, const std::vector<Monster*>& targets);
void strikePersons(Person& attacker, const Skill& skill, const std::vector<Person*>& targets);

// Changes somebody's hit points or mana for all who see him.
enum class Vital { Health = 0, Mana = 1 };
void restore(Person& person, Vital vital, int points, int potion = -1);

// Puts somebody on a mount of a kind, or on his own feet (-1).
void ride(Person& person, int mount);

// Monsters look for prey, strike and rise again.
void advanceFights(Place& place);
// Somebody leaves the place: nothing there fights him any longer.
void endFights(Place& place, Person& person);

// Experience, and with enough of it the next level.
void teach(Person& person, int experience);

} // namespace duskhold::practice
