#pragma once

#include "practice/Map.h"

#include <cstdint>
#include <map>

namespace duskhold::practice {

class Place;
class Player;
class World;
struct Character;
struct Monster;
struct Person;

// The war for the castle. It begins when the first comes in who isn't of the clan that holds it. He and his have
// to break the gate, which two towers guard. Each second in which a clan alone stands at the throne counts for it,
// and when the time is over the castle belongs to the clan that has most of them, for a while in peace.
struct CastleWar {
    static constexpr int map = CASTLE;

    explicit CastleWar(int holder) : holder(holder) {}

    int holder;                         // a clan; 0 for none
    int64_t endsAt = 0, peaceUntil = 0; // in the time of the world; no end while there is no war
    std::map<int, int> seconds = {};
    std::map<int, int> flags = {}; // of the clans that were there
};

void enterCastle(Player& player);
// Nobody may be there who has no clan, and in peace only the clan that holds it.
bool mayBeInCastle(World& world, const Character& character);
int flagInCastle(World& world, const Character& character);
// Whether the gate keeps him from a point.
bool isShutOut(const Person& person, int y);

// Whether a seller there serves him; others serve everybody.
bool isServed(const Player& player, int seller);

// One step of the world.
void advanceWar(Place& place);
// To somebody who has come, how things are; and to who goes, that it no longer concerns him.
void tellWar(Player& player);
void endNewsOfWar(Player& player);
// Something that was built there has fallen.
void tellBreach(Place& place, const Monster& building);

} // namespace duskhold::practice
