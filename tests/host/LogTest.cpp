#include "host/Log.h"

#include <algorithm>
#include <gtest/gtest.h>

using namespace duskhold;

TEST(LogTest, AFaultInEveryTickFillsNoDisk) {
    testing::internal::CaptureStderr();
    for (int tick = 0; tick < 10'000; ++tick) host::logWarning("the same again");
    host::logInfo("something else");
    std::string log = testing::internal::GetCapturedStderr();
    EXPECT_LT(std::ranges::count(log, '\n'), 110); // a minute may end on the way
    EXPECT_TRUE(log.ends_with("something else\n"));
}
