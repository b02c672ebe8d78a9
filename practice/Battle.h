#pragma once

#include <cstdint>
#include <map>
#include <string>

namespace duskhold::practice {

class Place;
class Player;
class World;
struct Map;
struct Monster;
struct Person;

// The war of two camps. Who puts himself down comes to the camp that has fewer fighters, and half a minute later
// to its fort. Who falls begins again in his camp. The side whose tower falls has lost.
struct Battle {
    struct Fighter {
        int side;
        int marks = 0;         // enemies that he has felled
        int64_t marchesAt = 0; // from the camp, in the time of the world
    };
    std::map<std::string, Fighter> fighters = {};
    int64_t burnsUntil = 0; // the oil on the towers, which lets them strike twice as hard
    int64_t begunAt = 0;    // milliseconds since 1970, as clients count; 0 while there is none
    bool isDecided = false; // a tower has fallen
};

void enterBattle(Player& player);
bool isBattlefield(const Map& map);
bool mayBeInBattle(const World& world, const Map& map, const std::string& name);
int flagInBattle(const World& world, const std::string& name);
// To somebody who has come, how things are.
void tellBattle(Player& player);
// One step of the world.
void advanceBattle(Place& place);
// Where the dead of the battle begin again. False for others.
bool returnToCamp(Player& player);
void countFallen(const Person& killer);
void loseFort(Place& place, const Monster& tower);

} // namespace duskhold::practice
