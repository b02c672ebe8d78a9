#pragma once

#include "practice/Misbehaviour.h"
#include "tabs/ServedTabs.h"

#include <array>
#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <vector>

namespace duskhold::test {

// Five characters who play by themselves on a practice server while nobody watches. Time passes there as fast as
// the machine can make it.
class DaysOfPlay : public ServedTabs {
public:
    static constexpr int minute = 60, hour = 60 * minute, day = 24 * hour; // seconds
    // What each of them may buy in a day: entries to the paid area, at five gems each.
    static constexpr int buysADay = 3, gemsADay = 15;

    // Where the packaged resources lie.
    explicit DaysOfPlay(const std::filesystem::path& resources);

    void pass(int seconds);

    // Until each of them has killed a monster. False when that takes longer than so many seconds.
    bool passUntilAllHunt(int seconds);

    // All that can happen to them, once.
    struct Trouble {
        const char* name;
        void (*begin)(DaysOfPlay&);
    };
    static const std::vector<Trouble> troubles;

    // The player looks in: new potions and gems, and the paid area is tried again.
    void lookIn();

    // What became of a character so far.
    struct Hunter {
        std::string name;
        int kills = 0, deaths = 0, logins = 0;
        std::map<int, int> buys = {}; // by the day
        int64_t gold = 0;
        int level = 0;
        int idle = 0, longestIdle = 0; // seconds without a kill

        int mostBuysInADay() const;
        int allBuys() const;

        // As he was a moment ago.
        int person = 0, killsOfPerson = 0;
        int64_t paidUntil = 0;
        bool wasDead = false;
    };
    const std::array<Hunter, maxTabs>& hunters() const { return all; }
    // Where a tab is now, for people.
    std::string stateOf(int tab);

private:
    void cutLines();
    // The server does this to whoever comes, for so many seconds, beginning with all who are there.
    void misbehave(practice::Misbehaviour misbehaviour, int seconds);
    void restartServer(int secondsAway);
    void kill();
    void fillBags();
    void makeCharacters(practice::World& world);
    void letPlay(int tab);
    void passSecond();
    void observe(practice::World& world);
    bool isAnyOnTheWay() const;
    void forEach(const std::function<void(practice::Player&)>& work);

    std::array<Hunter, maxTabs> all;
};

} // namespace duskhold::test
