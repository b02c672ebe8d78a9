#pragma once

#include "practice/Player.h"

namespace duskhold::practice {

// A list that a player looks through page by page. Its rows are ready for the wire.
struct Listing {
    enum Kind { RANKING = 1, HEROES = 2, CLANS = 3, OWN_MEMBERS = 4, MEMBERS = 5, RIVALS = 6 };

    Kind kind;
    std::string title;
    std::vector<Bytes> rows;
    // The row of the player himself, which ends each page before it; -1 for none.
    int own = -1;
};
// Shows the first page. The others follow when he turns to them.
void openList(Player& player, Listing list);

// A row about somebody, with a line of text.
Bytes writeRow(World& world, const std::string& name, const std::string& text);

void listClans(Player& player);

} // namespace duskhold::practice
