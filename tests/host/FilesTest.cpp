/*
 * Checks that files are written whole or not at all. Besides plain reading, listing and removing,
 * the tests kill a process while it writes, age a leftover of such a write, and let the disk run
 * full. After each, the old or new content must be there complete.
 */
#include "host/Files.h"
#include "host/FullDisk.h"

#include <gtest/gtest.h>

#include <csignal>
#include <filesystem>
#include <sys/wait.h>
#include <unistd.h>

namespace duskhold::host {
namespace {

TEST(FilesTest, WritesReadsListsAndRemoves) {
    auto file = dataFolder() / "tabs/slot2/account";
    EXPECT_FALSE(readFile(file));
    // The folders on the way do not exist yet; writing makes them.
    writeFile(file, Bytes{1, 2, 3});
    writeFile(file, Bytes{4});
    EXPECT_EQ(readFile(file), Bytes{4});
    writeFile(file.parent_path() / "a", {});
    // An empty file gives empty bytes, unlike a missing one, which gives no value.
    EXPECT_EQ(readFile(file.parent_path() / "a"), Bytes{});
    EXPECT_EQ(listFiles(file.parent_path()), (std::vector<std::string>{"a", "account"}));
    EXPECT_TRUE(removeFile(file));
    EXPECT_TRUE(removeFile(file)) << "it is gone";
    EXPECT_FALSE(removeFile(file.parent_path())) << "there is something in it";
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
        // The kill comes between 3 and 18.3 milliseconds after the fork, so it hits the writer at
        // different points.
        usleep(3000 + round * 1700);
        kill(writer, SIGKILL);
        waitpid(writer, nullptr, 0);
        auto bytes = readFile(file);
        ASSERT_TRUE(bytes && bytes->size() == 1 << 20);
        // Each write uses a single letter, so a mixture of two writes would show.
        EXPECT_EQ(*bytes, Bytes(1 << 20, bytes->front()));
        EXPECT_EQ(listFiles(dataFolder()), std::vector<std::string>{"record"});
    }
}

TEST(FilesTest, WhatKilledWritersLeftIsRemovedWhenItIsOld) {
    namespace fs = std::filesystem;
    const fs::path folder = dataFolder(), old = folder / "record.aB3dE9.part",
                   young = folder / "record.xYz123.part";
    for (const fs::path& file : {old, young, folder / "record"}) writeFile(file, Bytes{1});
    fs::last_write_time(old, fs::file_time_type::clock::now() - std::chrono::hours(1));
    removeUnfinished(folder);
    EXPECT_FALSE(fs::exists(old));
    EXPECT_TRUE(fs::exists(young)) << "another client may be writing it";
    EXPECT_TRUE(fs::exists(folder / "record"));
}

TEST(FilesTest, AFullDiskLeavesTheOldFile) {
    auto file = dataFolder() / "record";
    writeFile(file, Bytes{1});
    {
        test::FullDisk disk(1000);
        EXPECT_THROW(writeFile(file, Bytes(5000)), std::exception);
    }
    EXPECT_EQ(readFile(file), Bytes{1});
    // Counts the folder's entries directly, whatever their names.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(dataFolder()), {}), 1) << "nothing is left over";
}

} // namespace
} // namespace duskhold::host
