/*
 * Checks that OnwardClock follows the system's clock forwards but never runs backwards.
 */
#include "host/Clock.h"

#include <gtest/gtest.h>

namespace duskhold::host {
namespace {

TEST(ClockTest, RunsOnWhenTheSystemsClockIsSetBack) {
    OnwardClock clock;
    struct {
        const char* what;
        int system, steady, now;
    } cases[] = {{"start", 10'000, 100, 10'000},
                 {"a second later", 11'000, 1'100, 11'000},
                 {"set back by five seconds", 7'000, 2'100, 12'000},
                 {"a second later", 8'000, 3'100, 13'000},
                 {"set right", 14'000, 4'100, 14'000},
                 {"after a sleep, which the steady clock misses", 94'000, 4'200, 94'000}};
    // Set back to 7'000, the clock goes on by the steady second instead: 11'000 + (2'100 - 1'100)
    // = 12'000.
    for (auto& c : cases) EXPECT_EQ(clock.read(c.system, c.steady), c.now) << c.what;
}

} // namespace
} // namespace duskhold::host
