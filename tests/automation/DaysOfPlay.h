#pragma once

#include "net/Link.h"
#include "practice/Misbehaviour.h"
#include "tabs/ServedTabs.h"

#include <array>
#include <filesystem>
#include <functional>
#include <map>
#include <random>
#include <string>
#include <vector>

namespace duskhold::test {

// Five characters who play by themselves on a practice server while nobody watches, or hardly anybody. They have
// what they have brought, gems for some hundred lives, and what they earn. Time passes as fast as the machine can
// make it, on one thread, and the same seed brings the same days.
class DaysOfPlay : public ServedTabs {
public:
    static constexpr int minute = 60, hour = 60 * minute, day = 24 * hour; // seconds
    // What each of them may buy in a day: entries to the paid area, at five gems each.
    static constexpr int buysADay = 2, gemsADay = 10;

    // This tab's hunts with the attack of the game's icon bar; the others' settings see to theirs.
    static constexpr int withArrows = 4;

    // Where the packaged resources lie.
    explicit DaysOfPlay(const std::filesystem::path& resources, unsigned seed = 1);

    void pass(int seconds);

    // Until each of them has killed a monster. False when that takes longer than so many seconds.
    bool passUntilAllHunt(int seconds);

    // All that can happen to them, once. It is over by itself after some minutes; what it has opened stays open.
    struct Trouble {
        const char* name;
        void (*begin)(DaysOfPlay&);
    };
    static const std::vector<Trouble> troubles;
    // The server does this to whoever comes, for so many seconds, beginning with all who are there.
    void misbehave(practice::Misbehaviour misbehaviour, int seconds);
    // The time that it is away passes at once, but for a second of each minute.
    void restartServer(int secondsAway);

    // A whole number below this one, as chance has it.
    int random(int end) { return std::uniform_int_distribution(0, end - 1)(chance); }

    // What became of a character so far.
    struct Hunter {
        std::string name;
        int kills = 0, deaths = 0, logins = 0;
        std::map<int, int> buys = {}; // by the day
        int64_t gold = 0;
        int level = 0;
        int idle = 0, longestIdle = 0; // seconds without a kill, but for those beside a riddle
        int riddled = 0;               // seconds beside riddles, which nobody answers
        int farthest = 0;              // tiles from where he began

        int mostBuysInADay() const;
        int allBuys() const;

        // As he was a moment ago.
        int person = 0, killsOfPerson = 0;
        int64_t paidUntil = 0;
        bool wasDead = false, isRiddled = false;
    };
    const std::array<Hunter, maxTabs>& hunters() const { return all; }
    // How a character is and what his player would see, for people.
    std::string stateOf(int tab);

private:
    // --- troubles ---
    void cutLines();
    void kill();
    void killPaupers();
    void fillBags();
    void exhaust();
    void hold();
    void push();
    void interrupt();
    void leavePagesOpen();
    void touch();

    void exchange() override;
    void makeCharacters(practice::World& world);
    void letPlay(int tab);
    void passSecond();
    void passTick();
    void observe(practice::World& world);
    void forEach(const std::function<void(practice::Player&)>& work);

    std::array<Hunter, maxTabs> all;
    std::mt19937 chance;
    bool isWatched = false; // somebody sits before the screen
    Link::Hold network;
};

} // namespace duskhold::test
