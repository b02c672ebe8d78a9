#include "host/Files.h"

#include <gtest/gtest.h>

#include <csignal>
#include <filesystem>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

namespace duskhold::host {
namespace {

TEST(FilesTest, WritesReadsListsAndRemoves) {
    auto file = dataFolder() / "tabs/slot2/account";
    EXPECT_FALSE(readFile(file));
    writeFile(file, Bytes{1, 2, 3});
    writeFile(file, Bytes{4});
    EXPECT_EQ(readFile(file), Bytes{4});
    writeFile(file.parent_path() / "a", {});
    EXPECT_EQ(readFile(file.parent_path() / "a"), Bytes{});
    EXPECT_EQ(listFiles(file.parent_path()), (std::vector<std::string>{"a", "account"}));
    EXPECT_TRUE(removeFile(file));
    EXPECT_FALSE(removeFile(file));
    EXPECT_THROW(writeFile(dataFolder() / "tabs", Bytes{1}), std::exception) << "a folder is no file";
}

// A process that dies while it writes, again and again, leaves one whole file or the other.
TEST(FilesTest, AKilledWriteLeavesAWholeFile) {
    auto file = dataFolder() / "record";
    writeFile(file, Bytes(1 << 20, 'a'));
    for (int round = 0; round < 10; round++) {
        pid_t writer = fork();
        if (writer == 0) {
            for (uint8_t letter = 'a';; letter = letter == 'z' ? 'a' : letter + 1)
                writeFile(file, Bytes(1 << 20, letter));
        }
        usleep(3000 + round * 1700);
        kill(writer, SIGKILL);
        waitpid(writer, nullptr, 0);
        auto bytes = readFile(file);
        ASSERT_TRUE(bytes && bytes->size() == 1 << 20);
        EXPECT_EQ(*bytes, Bytes(1 << 20, bytes->front()));
        EXPECT_EQ(listFiles(dataFolder()), std::vector<std::string>{"record"});
    }
}

TEST(FilesTest, AFullDiskLeavesTheOldFile) {
    auto file = dataFolder() / "record";
    writeFile(file, Bytes{1});
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    auto oldHandler = std::signal(SIGXFSZ, SIG_IGN);
    rlimit small{1000, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small);
    EXPECT_THROW(writeFile(file, Bytes(5000)), std::exception);
    setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, oldHandler);
    EXPECT_EQ(readFile(file), Bytes{1});
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(dataFolder()), {}), 1) << "nothing is left over";
}

} // namespace
} // namespace duskhold::host
