#include "automation/DaysOfPlay.h"

#include "Folders.h"
#include "host/Clock.h"

#include <gtest/gtest.h>

namespace duskhold::test {
namespace {

// The short form of the week that bench/week plays.
TEST(DaysOfPlayTest, FiveCharactersGoOnWhateverHappens) {
    DaysOfPlay play(resourceFolder());
    ASSERT_TRUE(play.passUntilAllHunt(DaysOfPlay::minute));
    for (const DaysOfPlay::Trouble& trouble : DaysOfPlay::troubles) {
        play.pass(2 * DaysOfPlay::minute); // a server that soon ends the play again is left alone for longer
        trouble.begin(play);
        if (play.passUntilAllHunt(5 * DaysOfPlay::minute)) continue;
        for (int tab = 0; tab < maxTabs; ++tab)
            ADD_FAILURE() << trouble.name << ": " << play.hunters()[tab].name << ": " << play.stateOf(tab);
        return;
    }
    for (const DaysOfPlay::Hunter& hunter : play.hunters()) {
        EXPECT_GT(hunter.deaths, 0) << hunter.name;
        EXPECT_EQ(hunter.allBuys(), 1) << hunter.name; // two hours are not over
    }
}

// Somebody sleeps, and his hunters don't.
TEST(DaysOfPlayTest, AllAreBackAMinuteAfterTheServer) {
    constexpr int minute = DaysOfPlay::minute;
    DaysOfPlay play(resourceFolder());
    ASSERT_TRUE(play.passUntilAllHunt(minute));
    const int restarts[] = {minute, minute, minute, minute, minute, 10 * DaysOfPlay::hour};
    for (int away : restarts) {
        host::HeldClock::advance(11 * minute);
        play.restartServer(away);
        ASSERT_TRUE(play.passUntilAllHunt(minute)) << play.stateOf(0);
    }
    play.misbehave({.listsNobody = true}, minute);
    EXPECT_TRUE(play.passUntilAllHunt(minute)) << play.stateOf(0);
}

} // namespace
} // namespace duskhold::test
