#pragma once

#include "practice/Player.h"

// What a player's client has to know of the character that he plays. Each is sent again when it has changed.
namespace duskhold::practice {

// Look, level, points, what is left of life and mana. Others hear of his life.
void tellSheet(Player& player);
void tellSkills(Player& player);
void tellBag(Player& player);
// All things of a category in the bag.
void tellGoods(Player& player, Category category);
// One of them, which is new or has changed.
void tellThing(Player& player, Category category, int id);
void tellPetInBag(Player& player, const Pet& pet);
void tellPetIsGone(Player& player, int id);
// Gold and gems.
void tellMoney(Player& player);
// To everybody who sees him.
void tellWorn(Player& player);
// To everybody else who sees him: their clients have asked about him when he appeared, and don't ask again.
void tellOthers(const Player& player);
// How far each blow of a monster reaches.
void tellReaches(Player& player);

} // namespace duskhold::practice
