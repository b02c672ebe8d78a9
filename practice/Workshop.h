#pragma once

#include <array>
#include <cstdint>
#include <vector>

// The smith's workshop: whatever is made of other things, or made better.
namespace duskhold::practice {

class Player;

// What a player has laid in, by its id in his bag; -1 for nothing.
struct Workbench {
    int piece = -1, charm = -1; // to be upgraded, and what helps
    int material = -1;          // to be joined
    int giver = -1, receiver = -1;
    int wings = -1;
    int64_t busyUntil = 0; // in the time of the world
};

constexpr int highestTier = 15;
constexpr int UPGRADE_MATERIALS[] = {2, 3, 8, 9, 13}; // the last one brings luck

// What the way from a tier to the next one costs: gold or gems, and the first four materials.
struct UpgradePrice {
    int gold, gems;
    std::array<int, 4> materials;
};
UpgradePrice priceOfUpgrade(int tier);

// Materials that can be joined, and those that come of it.
const std::vector<int>& joinedMaterials();

// What can be done there, as a menu of the smith, and the page for an entry of it.
void offerWork(Player& player, int smith, int menu);
void openWorkbench(Player& player, int entry);

// What else can be done with a thing of the bag, wherever its owner is: gems come out of their sockets.
void offerOtherUse(Player& player, int category, int id);

// --- for the crafts ---
constexpr int SUCCESS = 3, FAILURE = 4; // outcomes, as clients know them
// Whether the player stands where the work is done.
bool isAtWorkshop(const Player& player);
struct Need {
    int material, amount;
};
using Needs = std::vector<Need>;
bool hasAll(const Player& player, const Needs& needs);
void takeAll(Player& player, const Needs& needs);
void openWings(Player& player);
// The page for medals comes with what they take.
void openMedals(Player& player, const char* title);

} // namespace duskhold::practice
