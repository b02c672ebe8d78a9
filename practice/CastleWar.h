#pragma once

#include <cstdint>
#include <map>

namespace duskhold::practice {

class Place;
class Player;

// The war for the castle. It begins when a clan comes to the throne. Each second in which a clan alone stands
// there counts for it, and when the time is over the castle belongs to the clan that has most of them, for a while
// in peace.
struct CastleWar {
    static constexpr int map = 83, column = 15, row = 15; // where fighters come in

    int holder = 0;                     // a clan; 0 for none
    int64_t endsAt = 0, peaceUntil = 0; // in the time of the world; no end while there is no war
    std::map<int, int> seconds = {};
};

void enterCastle(Player& player);
// One step of the world.
void advanceWar(Place& place);
// To somebody who has come, how things are.
void tellWar(Player& player);

} // namespace duskhold::practice
