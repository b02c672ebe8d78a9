// A week of automatic play: what five characters do by themselves on a practice server that has all kinds of
// trouble with itself and with them. Prints a line for each day. The argument is the number of days.
#include "automation/DaysOfPlay.h"
#include "bench/DataFolder.h"
#include "bench/Memory.h"

#include <cstdio>
#include <cstdlib>
#include <ctime>

using duskhold::test::DaysOfPlay;

namespace {

void tell(DaysOfPlay& play) {
    int tab = 0;
    for (const DaysOfPlay::Hunter& hunter : play.hunters()) {
        std::printf(
            "  %s level %d: %d kills, %d deaths, %lld gold, %d entries bought (at most %d in a day), %d logins, "
            "longest pause %d s; %s\n",
            hunter.name.c_str(), hunter.level, hunter.kills, hunter.deaths, static_cast<long long>(hunter.gold),
            hunter.allBuys(), hunter.mostBuysInADay(), hunter.logins, hunter.longestIdle,
            play.stateOf(tab++).c_str());
    }
    std::fflush(stdout);
}

void report(DaysOfPlay& play, int day) {
    std::printf("day %d: %.2f MB, %.0f s of processor time\n", day, duskhold::bench::allocatedMegabytes(),
                static_cast<double>(std::clock()) / CLOCKS_PER_SEC);
    tell(play);
}

// The player looks in once a day. Between two visits everything goes wrong that can.
void passDay(DaysOfPlay& play) {
    play.lookIn();
    for (const DaysOfPlay::Trouble& trouble : DaysOfPlay::troubles) {
        const int pause = DaysOfPlay::day / static_cast<int>(DaysOfPlay::troubles.size());
        const int64_t begun = duskhold::host::milliseconds();
        trouble.begin(play);
        if (!play.passUntilAllHunt(DaysOfPlay::hour)) {
            std::printf("not all came back after \"%s\"\n", trouble.name);
            tell(play);
        }
        play.pass(pause - static_cast<int>((duskhold::host::milliseconds() - begun) / 1000));
    }
}

} // namespace

int main(int count, char** arguments) {
    const int days = count > 1 ? std::atoi(arguments[1]) : 7;
    duskhold::bench::DataFolder folder;
    DaysOfPlay play(DUSKHOLD_TEST_RESOURCES);
    for (int day = 1; day <= days; ++day) {
        passDay(play);
        report(play, day);
    }
}
