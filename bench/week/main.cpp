// A week of automatic play: what five characters do by themselves on a practice server, while all kinds of trouble
// come over them at any time and nobody helps them. Tells of every hour in which one of them killed
// far less than usual, and sums up each day. Arguments: the number of days, and a seed; several seeds can run side
// by side.
#include "automation/DaysOfPlay.h"
#include "bench/DataFolder.h"
#include "bench/Memory.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <sys/stat.h>

using duskhold::maxTabs, duskhold::test::DaysOfPlay;

namespace {

class Week {
public:
    explicit Week(unsigned seed) : play(DUSKHOLD_TEST_RESOURCES, seed) {}

    void passDay(int number) {
        day = number;
        for (hour = 0; hour < 24; ++hour) passHour();
        report();
    }

private:
    void passHour() {
        std::array<int, maxTabs> before;
        std::ranges::transform(play.hunters(), before.begin(), &DaysOfPlay::Hunter::kills);
        const std::string troubles = passWithTroubles();
        for (int tab = 0; tab < maxTabs; ++tab) {
            const DaysOfPlay::Hunter& hunter = play.hunters()[tab];
            kills[tab].push_back(hunter.kills - before[tab]);
            if (2 * kills[tab].back() > usualKills(tab)) continue;
            std::printf("day %d, %02d:00 %s killed only %d: %s%s\n", day, hour, hunter.name.c_str(),
                        kills[tab].back(), play.stateOf(tab).c_str(), troubles.c_str());
            std::fflush(stdout);
        }
    }

    // In an hour: the median so far.
    int usualKills(int tab) const {
        std::vector<int> sorted = kills[tab];
        std::ranges::sort(sorted);
        return sorted[sorted.size() / 2];
    }

    // Three troubles in an hour, on average. Gives their names.
    std::string passWithTroubles() {
        const int64_t end = duskhold::host::milliseconds() + 1000 * DaysOfPlay::hour;
        auto left = [=] { return static_cast<int>((end - duskhold::host::milliseconds()) / 1000); };
        std::string names;
        for (;;) {
            const int pause = play.random(40 * DaysOfPlay::minute);
            if (pause >= left()) break;
            play.pass(pause);
            const DaysOfPlay::Trouble& trouble =
                DaysOfPlay::troubles[play.random(static_cast<int>(DaysOfPlay::troubles.size()))];
            names += names.empty() ? "; before: " : ", ";
            names += trouble.name;
            trouble.begin(play);
        }
        play.pass(left());
        return names;
    }

    void report() {
        struct stat log {};
        fstat(STDERR_FILENO, &log);
        std::printf("day %d: %.2f MB, %.0f s of processor time, %lld kB of log\n", day,
                    duskhold::bench::allocatedMegabytes(), static_cast<double>(std::clock()) / CLOCKS_PER_SEC,
                    static_cast<long long>(log.st_size / 1024));
        for (int tab = 0; tab < maxTabs; ++tab) {
            const DaysOfPlay::Hunter& hunter = play.hunters()[tab];
            std::printf("  %s level %d: %d kills (in an hour at least %d, median %d), longest pause %d min, "
                        "%d min beside riddles, at most %d tiles from his ground, %d deaths, %lld gold, "
                        "%d entries bought (at most %d in a day), %d logins\n",
                        hunter.name.c_str(), hunter.level, hunter.kills, std::ranges::min(kills[tab]),
                        usualKills(tab), hunter.longestIdle / DaysOfPlay::minute,
                        hunter.riddled / DaysOfPlay::minute, hunter.farthest, hunter.deaths,
                        static_cast<long long>(hunter.gold), hunter.allBuys(), hunter.mostBuysInADay(),
                        hunter.logins);
        }
        std::fflush(stdout);
    }

    DaysOfPlay play;
    int day = 0, hour = 0;
    std::array<std::vector<int>, maxTabs> kills; // in each hour
};

} // namespace

int main(int count, char** arguments) {
    const int days = count > 1 ? std::atoi(arguments[1]) : 7;
    const unsigned seed = count > 2 ? static_cast<unsigned>(std::atoi(arguments[2])) : 1;
    duskhold::bench::DataFolder folder;
    Week week(seed);
    for (int day = 1; day <= days; ++day) week.passDay(day);
}
