/*
 * Shows a menu of contests and hands the player over to the function behind the entry he picks.
 */
#include "practice/Offers.h"
#include "practice/Services.h"

// The master of the contests, who sends fighters to them.
namespace duskhold::practice {

namespace {

constexpr struct {
    const char* title;
    void (*open)(Player&);
} CONTESTS[] = {{"Ghi danh lôi đài", enterCup}, {"Xem lôi đài", watchCup}, {"Chiến trường", enterBattle}};

void greet(Player& player, int npc) {
    Lines titles;
    for (const auto& contest : CONTESTS) titles.push_back(contest.title);
    openMenu(player, npc, 0, "Thi đấu", titles);
}
// Both methods walk the same fixed table, so an entry is directly its position there; numbers
// outside it are ignored.
void choose(Player& player, int, int entry) {
    if (entry >= 0 && entry < static_cast<int>(std::size(CONTESTS))) CONTESTS[entry].open(player);
}

} // namespace

const Services contestServices = {{CONTEST_MASTER, {greet, choose}}};

} // namespace duskhold::practice
