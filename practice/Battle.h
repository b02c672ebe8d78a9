#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <utility>

namespace duskhold::practice {

class Place;
class Player;
class World;
struct Map;
struct Monster;
struct Person;

// The war of two camps. Who puts himself down comes to the camp that has fewer fighters, and half a minute later
// to its fort. Who falls begins again in his camp. The side whose tower falls has lost, and after an hour the one
// whose tower has suffered more. Those are paid who have struck somebody or something, if there were some on both
// sides.
struct Battle {
    struct Fighter {
        int side;
        int marks = 0;         // enemies that he has felled
        int64_t marchesAt = 0; // from the camp, in the time of the world
        bool hasFought = false;
    };
    std::map<std::string, Fighter> fighters = {};
    // Until when each kind of charm works, and for whom. The oil on the towers works for all.
    std::map<std::pair<int, std::string>, int64_t> charms = {};
    int64_t begunAt = 0; // milliseconds since 1970, as clients count; 0 while there is none
    int64_t endsAt = 0;  // in the time of the world, if no tower falls before
    bool isDecided = false;
};

void enterBattle(Player& player);
bool isBattlefield(const Map& map);
bool mayBeInBattle(const World& world, const Map& map, const std::string& name);
int flagInBattle(const World& world, const std::string& name);
// Oil on the towers lets them strike twice as hard. Who is shielded and others don't fight.
bool isBurning(const Place& place);
bool isShielded(const Person& person);
// The monster as which somebody goes about, -1 for none.
int shapeOf(const Person& person);
// To somebody who has come, how things are.
void tellBattle(Player& player);
// One step of the world.
void advanceBattle(Place& place);
// Where the dead of the battle begin again. False for others.
bool returnToCamp(Player& player);
void countBlow(const Person& attacker);
void countFallen(const Person& killer);
void loseFort(Place& place, const Monster& tower);

} // namespace duskhold::practice
