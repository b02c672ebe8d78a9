/*
 * Saves, loads and deletes records as different tabs and looks at the files that remain. Records
 * belong to the current tab, except for the window size, which all tabs share, and names of
 * downloaded images also carry the zoom level. The later tests make writing fail: by killing the
 * writer, by blocking the file and by filling the disk. In each case a reader must get a whole
 * record or none, never a part.
 */
#include "platform/Rms.h"
#include "automation/ResourceQuality.h"
#include "host/Files.h"
#include "host/FullDisk.h"
#include "platform/PerTab.h"
#include "platform/mGraphics.h"

#include <csignal>
#include <gtest/gtest.h>
#include <set>
#include <sys/wait.h>
#include <unistd.h>

namespace duskhold {
namespace {

class RmsTest : public testing::Test {
protected:
    static std::set<std::string> files() {
        auto names = host::listFiles(Rms::storageFolder());
        return {names.begin(), names.end()};
    }

    // Each test starts as the first tab; a nested TabScope switches to another until its block
    // ends.
    TabScope scope{0};
};

TEST_F(RmsTest, KeepsWholeRecords) {
    EXPECT_FALSE(Rms::loadRMS("user_pass"));
    // Each value replaces the one before. The empty one must load as an empty record, not as a
    // missing one.
    for (Bytes data : {Bytes{1, 2, 3}, Bytes{}, Bytes(100000, 7)}) {
        Rms::saveRMS("user_pass", data);
        EXPECT_EQ(Rms::loadRMS("user_pass"), data);
    }
    Rms::deleteRecord("user_pass");
    EXPECT_FALSE(Rms::loadRMS("user_pass"));
}

TEST_F(RmsTest, NumbersAreSignedBytes) {
    EXPECT_EQ(Rms::loadRMSInt("levelScreenDV"), -1);
    // An empty record has no byte to read, so it counts as missing and gives -1.
    Rms::saveRMS("levelScreenDV", {});
    EXPECT_EQ(Rms::loadRMSInt("levelScreenDV"), -1);
    // One byte is kept: 200 comes back as 200 - 256 = -56.
    Rms::saveRMSInt("levelScreenDV", 200);
    EXPECT_EQ(Rms::loadRMSInt("levelScreenDV"), -56);
}

TEST_F(RmsTest, EveryTabHasItsOwn) {
    for (int tab = 0; tab < maxTabs; ++tab) {
        TabScope other(tab);
        EXPECT_EQ(Rms::loadRMSInt("isVolume"), -1) << tab;
        Rms::saveRMSInt("isVolume", tab);
    }
    EXPECT_EQ(Rms::loadRMSInt("isVolume"), 0);
    // The function says what to keep, so this deletes everything of tab 0 and must leave tab 1
    // alone.
    Rms::deleteAllBut([](std::string_view) { return false; });
    TabScope other(1);
    EXPECT_EQ(Rms::loadRMSInt("isVolume"), 1);
}

TEST_F(RmsTest, AnyTabSetsTheSizeOfTheWindow) {
    {
        TabScope other(2);
        Rms::saveRMSInt("levelScreenDV", 1);
    }
    EXPECT_EQ(Rms::loadRMSInt("levelScreenDV"), 1);
}

TEST_F(RmsTest, DownloadsAreKeptByZoom) {
    mGraphics::setZoomLevel(3);
    Rms::saveRMSInt("image2005", 3);
    // Low quality counts as zoom 1 whatever the zoom level, so the picture saved at 3 is not found
    // and the next one gets a file of its own.
    ResourceQuality::AppliedLow() = true;
    EXPECT_EQ(Rms::loadRMSInt("image2005"), -1);
    Rms::saveRMSInt("image2005", 1);
    EXPECT_EQ(files(), (std::set<std::string>{"zoom1_image2005", "zoom3_image2005"}));
    TabState::empty(0);
}

TEST_F(RmsTest, TheFirstTabTakesOverWhatAnOlderInstallationKept) {
    // Fetched before the variable changes: the older folder lies beside the new one, not within
    // it.
    const std::filesystem::path folder = host::dataFolder();
    setenv("DUSKHOLD_DATA", (folder / "Vkrpeak").c_str(), true);
    for (const char* name : {"isVolume", "image1"}) host::writeFile(folder / "PARVENKO" / name, Bytes{7});
    EXPECT_EQ(Rms::loadRMSInt("isVolume"), 7);
    // Downloads are not taken over, unlike settings.
    EXPECT_EQ(Rms::loadRMSInt("image1"), -1);
    // From now on the tab's own record comes before the older one.
    Rms::saveRMSInt("isVolume", 1);
    EXPECT_EQ(Rms::loadRMSInt("isVolume"), 1);
    TabScope other(1);
    EXPECT_EQ(Rms::loadRMSInt("isVolume"), -1);
}

TEST_F(RmsTest, TheServerMayNotDeleteWhatIsThePlayers) {
    std::set<std::string> kept{
        "isLowDevice", "isQty",         "user_pass",       "accountServer", "isIndexServer",
        "isVolume",    "levelScreenDV", "mod_settings_v7", "vkr_skills_1",  "vkr_z2_budget_0123456789ABCDEF"};
    for (const std::string& name : kept) Rms::saveRMSInt(name, 1);
    // Two of these come close to names that are kept, so matching by the start of a name would
    // spare too much.
    for (const char* name : {"image1", "isIndexPart", "mod_settings_v6"}) Rms::saveRMSInt(name, 1);
    Rms::deleteRecordCompareToName();
    EXPECT_EQ(files(), kept);
}

TEST_F(RmsTest, AKilledWriteLeavesTheOldRecordOrTheNewOne) {
    Rms::saveRMS("user_pass", Bytes(1 << 20, 1));
    for (int delay = 1; delay <= 10; ++delay) {
        pid_t writer = fork();
        // The child never leaves this loop, so it cannot run on into the rest of the tests.
        if (writer == 0)
            for (uint8_t value = 2;; ++value) Rms::saveRMS("user_pass", Bytes(1 << 20, value));
        usleep(delay * 1000);
        kill(writer, SIGKILL);
        // Waits until the child is really gone, so that nothing is written during the check.
        waitpid(writer, nullptr, 0);
        Bytes record = Rms::loadRMS("user_pass").value();
        // Every write has one value throughout, so a mixture of two or a short file shows up
        // against the first byte.
        ASSERT_EQ(record, Bytes(1 << 20, record.front()));
    }
    // Unfinished writes leave no other files in the listing.
    EXPECT_EQ(files(), std::set<std::string>{"user_pass"});
}

TEST_F(RmsTest, AFailedWriteIsReportedAndLeavesTheOldRecord) {
    Rms::saveRMSInt("isVolume", 1);
    // A folder of the same name stands where the record would go, so the write has to fail.
    std::filesystem::create_directory(Rms::storageFolder() / "user_pass");
    EXPECT_THROW(Rms::saveRMS("user_pass", Bytes{1}), std::system_error);
    EXPECT_FALSE(Rms::loadRMS("user_pass"));
    EXPECT_EQ(files(), std::set<std::string>{"isVolume"});
}

TEST_F(RmsTest, WhatThereIsNoRoomForWaits) {
    Rms::saveRMSInt("isVolume", 1);
    TabScope other(1);
    {
        test::FullDisk disk;
        // Nothing throws while the disk is full, and the later 3 replaces the waiting 2.
        for (int value : {2, 3})
            for (const char* name : {"isVolume", "levelScreenDV", "image1", "deleted", "swept"})
                Rms::saveRMSInt(name, value);
        Rms::saveWaiting();
    }
    EXPECT_EQ(Rms::loadRMSInt("isVolume"), 3);
    EXPECT_EQ(Rms::loadRMSInt("image1"), -1) << "the server sends it again";
    // Deleting also has to drop what still waits, or a later save would bring it back.
    Rms::deleteRecord("deleted");
    Rms::deleteAllBut([](std::string_view name) { return name != "swept"; });
    for (int tab : {1, 0}) {
        TabScope owner(tab);
        EXPECT_EQ(Rms::loadRMSInt("levelScreenDV"), 3) << "is for all tabs";
        Rms::saveWaiting();
    }
    // Forgets what the tabs hold in memory, so the values below must come from the disk.
    for (int tab : {0, 1}) TabState::empty(tab);
    EXPECT_EQ(Rms::loadRMSInt("isVolume"), 3);
    EXPECT_EQ(Rms::loadRMSInt("levelScreenDV"), 3);
    EXPECT_FALSE(Rms::loadRMS("deleted") || Rms::loadRMS("swept"));
    TabScope first(0);
    // The waiting 3 belonged to tab 1 and must not have replaced the first tab's own record.
    EXPECT_EQ(Rms::loadRMSInt("isVolume"), 1);
}

} // namespace
} // namespace duskhold
