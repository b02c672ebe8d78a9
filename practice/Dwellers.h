#pragma once

#include "practice/Player.h"

// Those who live on the maps answer a player like people: after a moment.
namespace duskhold::practice {

bool isDweller(World& world, const std::string& name);

// He is spoken to: aloud when he is called by his name, or for him alone.
void hearAloud(Player& player, const std::string& text);
void hear(Player& player, const std::string& dweller, const std::string& text);
// He is asked to be a friend, or into a party.
void considerFriendship(Player& player, const std::string& dweller);
void considerParty(Player& player, const std::string& dweller);

// Shows a player who wants to have him in his party.
void inviteToParty(Player& guest, const std::string& host);

} // namespace duskhold::practice
