#pragma once

#include "practice/Player.h"

// What a player owns changes only here, so that nothing is lost or doubled, and his client knows at once.
namespace duskhold::practice {

// Refused with a message when his bag is full.
bool give(Player& player, Equipment piece);
bool give(Player& player, Category category, int id, int amount);
// Refused when he has less, without a word: whoever takes it says what for.
bool take(Player& player, Category category, int id, int amount);
bool pay(Player& player, int64_t gold, int gems = 0);
void earn(Player& player, int64_t gold);
// What a contest adds of its own. Nobody gets that twice within ten minutes: friends who let one another win live
// no better than hunters. Returns what he got.
int64_t earnPrize(Player& player, int64_t gold);
// Says so beforehand, with a blank at the end; empty for whom there is a prize.
std::string noPrizeYet(const Player& player);

// Puts things from one place into another that holds so many. Refused when that is full.
bool move(Player& player, Goods& from, Goods& to, int places, Category category, int id, int amount);

// What somebody may give away: a piece, or all that there is of a kind.
std::optional<Thing> tradable(const Goods& goods, int category, int id);

// What somebody gives for something else.
struct Parcel {
    std::vector<Thing> things = {};
    int64_t gold = 0;
};
// Each gets what the other one gives. When something of it has changed since, or somebody has no room, nothing
// happens, and both are told.
bool exchange(Person& one, const Parcel& ofOne, Person& other, const Parcel& ofOther);

// The pile of a category; equipment has none.
std::map<int, int>& pile(Goods& goods, Category category);

} // namespace duskhold::practice
