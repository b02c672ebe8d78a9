#pragma once

#include "practice/Map.h"

#include <string>
#include <vector>

namespace duskhold::practice {

class Player;
class World;
struct Person;

// A cup on the duel ground. Half a minute after the second fighter has put himself down it begins: two of them
// fight, the others watch. Who loses or goes is out, who wins fights again after the others, until one is left.
// When nobody was hurt everybody gets his fee back.
struct Cup {
    static constexpr int map = DUEL_GROUND;

    std::vector<std::string> fighters = {}; // who are still in it; the first two are next
    std::vector<std::string> payers = {};   // whose fees the winner gets
    bool isRunning = false, wasFought = false;
    int round = 0;
};

void enterCup(Player& player);
void watchCup(Player& player);
// To somebody who has come during a round, who fights.
void tellCup(Player& player);
// Somebody has lost a duel there, or has gone.
void endRound(Person& loser);

} // namespace duskhold::practice
