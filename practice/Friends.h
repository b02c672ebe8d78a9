#pragma once

#include "practice/Player.h"

namespace duskhold::practice {

// Shows a player who wants to be his friend.
void askForFriendship(Player& player, const std::string& name);
// Two become friends, and the one who had asked hears of it.
void befriend(World& world, const std::string& asker, const std::string& other);
// Those who asked while he was away.
void tellFriendRequests(Player& player);

} // namespace duskhold::practice
