/*
 * Checks that a warning repeated 10,000 times leaves few lines in the log, and that logging to a
 * reader who has gone doesn't end the process.
 */
#include "host/Log.h"

#include "host/Stage.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <unistd.h>

using namespace duskhold;

TEST(LogTest, AFaultInEveryTickFillsNoDisk) {
    testing::internal::CaptureStderr();
    for (int tick = 0; tick < 10'000; ++tick) host::logWarning("the same again");
    host::logInfo("something else");
    std::string log = testing::internal::GetCapturedStderr();
    EXPECT_LT(std::ranges::count(log, '\n'), 110); // a minute may end on the way
    EXPECT_TRUE(log.ends_with("something else\n"));
}

TEST(LogTest, TheGameOutlivesWhoeverReadsItsLog) {
    auto logToNobody = [] {
        test::Stage stage;
        int pipe[2];
        // Writing to a pipe without a reader raises SIGPIPE, which by default ends the process;
        // exit code 0 shows that it got past the write.
        if (::pipe(pipe) != 0 || close(pipe[0]) != 0 || dup2(pipe[1], STDERR_FILENO) < 0) _exit(1);
        host::logInfo("nobody hears it");
        _exit(0);
    };
    EXPECT_EXIT(logToNobody(), testing::ExitedWithCode(0), "");
}
