/*
 * Checks how the mod settings are turned into bytes and back, how records of older layouts are
 * taken over, and which values last through a restart, a change of character or a start option.
 * ModSettings is tested alone with write() and read(); the ModManager tests add a stage with
 * storage and a tab that holds the state. TabState::empty stands for the end of a run: it drops
 * what is in memory, while stored records remain for the next LoadSettings.
 */
#include "app/Client.h"
#include "app/GameCanvasServers.h"
#include "automation/AutoZone2.h"
#include "automation/ModManager.h"
#include "platform/Rms.h"
#include "world/MainObject.h"

#include <gtest/gtest.h>

namespace duskhold {
namespace {

using test::Client;

// Values chosen to be told apart from the defaults, so that a field that was skipped in reading
// shows. 0x1234 has two different bytes, which reveals their order.
ModSettings unusual() {
    ModSettings settings;
    settings.isAutoAttack = settings.isAutoRevive = settings.isAutoPick = settings.isAutoHp = true;
    settings.isAutoSell = settings.isAutoSacredFire = true;
    settings.isAutoLogin = settings.isKeepScreen = settings.feedCandy = false;
    settings.switchTargetSec = 3;
    settings.reviveType = ModSettings::IN_PLACE;
    settings.pickMask = 0b10010001;
    settings.hpPercent = 100;
    settings.mpPercent = 40;
    settings.selectedMountId = 0x1234;
    settings.sellColors = 0b1010;
    settings.feedColors = 0b0110;
    settings.feedDelayMs = 700;
    settings.gameSpeed = 2.5f;
    return settings;
}

TEST(ModSettingsTest, IsWrittenAsItAlwaysWas) {
    // Numbers of several bytes have the highest first: 700 is 2, 188, since 2 * 256 + 188 = 700,
    // and the speed 2.5 is stored in hundredths as 250. The 4 at index 12 is the version of the
    // layout.
    Bytes record{1, 0,   1,   1,  1, 1, 0,    0,    1, 0, 0, 3,   4,          0b1010, 0b0110, 0,
                 2, 188, 100, 40, 0, 0, 0x12, 0x34, 0, 0, 0, 250, 0b10010001, 1,      0};
    // Here the speed is kept in tenths, 25 for 2.5, and the delay in tens of milliseconds, 70 for
    // 700. The mount has only two bytes, at index 4 and 5.
    Bytes older{1, 0, 1, 0, 0x12, 0x34, 25, 1, 100, 0, 40, 1, 0, 1, 0, 1, 0, 0, 1, 1, 0, 70, 0};
    EXPECT_EQ(unusual().write(), record);
    EXPECT_EQ(unusual().writeOlder(), older);

    ModSettings settings;
    settings.read(record);
    EXPECT_EQ(settings, unusual());
    settings.selectedMountId = ModSettings::anyMount;
    // Index 5 held 0x34 before. A choice of any mount is written there as 0.
    EXPECT_EQ(settings.writeOlder()[5], 0);
}

TEST(ModSettingsTest, ReadsWhatAnEndedRecordHolds) {
    auto read = [](Bytes record) {
        // Starting from unusual values shows what read() leaves alone: such a field keeps its
        // value instead of a default.
        ModSettings settings = unusual();
        settings.read(record);
        return settings;
    };
    Bytes record = ModSettings().write();

    // Eight bytes include the automatic attack but end before the sale and the delay, which
    // therefore stay as they were.
    ModSettings eight = read(Bytes(record.begin(), record.begin() + 8));
    EXPECT_FALSE(eight.isAutoAttack);
    EXPECT_TRUE(eight.isAutoSell);
    EXPECT_EQ(eight.feedDelayMs, 700);

    // Version 2 added the pick mask, 3 the sacred fire and 4 the sacred oil. An earlier version
    // gets 255 and off for what it lacks, even where the record has bytes there. Version 99 is
    // unknown, so nothing is read and the unusual values stay.
    struct {
        int version;
        bool isRead;
        int pickMask;
        bool isFire, isOil;
    } cases[] = {{1, true, 255, false, false},
                 {2, true, 5, false, false},
                 {3, true, 5, true, false},
                 {4, true, 5, true, true},
                 {99, false, 0b10010001, true, false}};
    // The mask is at index 28, fire and oil at 29 and 30. They are filled in for every version, so
    // only the version decides whether they count.
    record[28] = 5;
    record[29] = record[30] = 1;
    for (auto& c : cases) {
        SCOPED_TRACE(c.version);
        record[12] = uint8_t(c.version);
        ModSettings settings = read(record);
        // 70 comes from the default record, 100 from unusual().
        EXPECT_EQ(settings.hpPercent, c.isRead ? 70 : 100);
        EXPECT_EQ(settings.pickMask, c.pickMask);
        EXPECT_EQ(settings.isAutoSacredFire, c.isFire);
        EXPECT_EQ(settings.isAutoSacredOil, c.isOil);
    }
}

TEST(ModSettingsTest, BringsNumbersIntoTheirRange) {
    struct {
        int delay, readDelay, speed;
        // The delay is held between 150 and 2000, the speed between 1 and 5: 100 becomes 150, and
        // a speed of 9 becomes 5. Values inside pass unchanged.
        float readSpeed;
    } cases[] = {{100, 150, 50, 1}, {5000, 2000, 900, 5}, {400, 400, 150, 1.5}};
    for (auto& c : cases) {
        ModSettings settings;
        settings.feedDelayMs = c.delay;
        settings.gameSpeed = float(c.speed) / 100;
        settings.read(settings.write());
        EXPECT_EQ(settings.feedDelayMs, c.readDelay);
        EXPECT_EQ(settings.gameSpeed, c.readSpeed);
    }
}

TEST(ModManagerTest, TakesOverTheSettingsOfAnOlderVersion) {
    struct {
        const char* record;
        std::size_t size;
        // An hpPercent of 100 in an older record is taken over as 95. The shorter records end
        // before some fields: with 21 bytes the delay is missing, with 7 also the health and the
        // colours, and substitutes appear instead.
        int hpPercent, feedDelay;
        int feedColors;
    } cases[] = {{"mod_settings_v7", 23, 95, 700, 0b0110},
                 {"mod_settings_v5", 21, 95, 150, 0b0110},
                 {"mod_settings_v3", 7, 70, 250, 0b0011}};
    for (auto& c : cases) {
        SCOPED_TRACE(c.record);
        test::Stage stage;
        TabScope tab(0);
        Bytes record = unusual().writeOlder();
        // The older layouts are beginnings of the longest one, so cutting it yields each of them.
        record.resize(c.size);
        Rms::saveRMS(c.record, record);
        ModManager::LoadSettings();
        EXPECT_TRUE(ModManager::isAutoAttack());
        EXPECT_EQ(ModManager::settings().selectedMountId, 0x1234);
        EXPECT_EQ(ModManager::settings().hpPercent, c.hpPercent);
        EXPECT_EQ(ModManager::settings().feedDelayMs, c.feedDelay);
        EXPECT_EQ(ModManager::settings().feedColors, c.feedColors);
        TabState::empty(0);
        // The condition keeps no record. One left behind would be found by LoadSettings in the
        // next case.
        Rms::deleteAllBut([](std::string_view) { return false; });
    }
}

TEST(ModManagerTest, KeepsTheSettingsOverARestart) {
    auto restart = [] {
        TabState::empty(0);
        ModManager::LoadSettings();
    };
    test::Stage stage;
    TabScope tab(0);
    // Set to another value first, so that the 1.2 can only come from LoadSettings, which finds no
    // record yet.
    ModManager::gameSpeed() = 1;
    ModManager::LoadSettings();
    EXPECT_EQ(ModManager::gameSpeed(), 1.2f); // the usual speed of today
    ModManager::gameSpeed() = 1;
    ModManager::settings().isAutoFeedPet = true;
    ModManager::settings().hpPercent = 30;
    ModManager::SaveSettings();
    restart();
    EXPECT_EQ(ModManager::gameSpeed(), 1); // it is the player's choice now
    EXPECT_EQ(ModManager::settings().hpPercent, 30);
    // It was on when the settings were saved, but feeding doesn't go on by itself after a restart.
    EXPECT_FALSE(ModManager::settings().isAutoFeedPet);
    TabState::empty(0);
}

TEST(ModManagerTest, FeedingEndsWithAnotherCharacterAndTheSettingsStay) {
    Client client;
    auto choose = [](const std::string& name, int id) {
        Ref<MainObject> character = make<MainObject>();
        character->name = name;
        character->ID = id;
        ModManager::onCharacterChosen(*character);
    };
    choose("Minh", 1);
    ModManager::startAutoFeedPet();
    AutoZone2::Enabled() = true;
    // The same character on the same server counts as a reconnection, so feeding continues.
    choose("Minh", 1); // the line was cut
    EXPECT_TRUE(ModManager::settings().isAutoFeedPet);
    choose("Lan", 2);
    EXPECT_FALSE(ModManager::settings().isAutoFeedPet);
    ModManager::startAutoFeedPet();
    // Name and number stay the same and only the server differs, which is enough to end the
    // feeding.
    ++GameCanvas::IndexServer();
    choose("Lan", 2); // on another server
    EXPECT_FALSE(ModManager::settings().isAutoFeedPet);
    EXPECT_TRUE(AutoZone2::Enabled());
}

TEST(ModManagerTest, ARunWithoutAutomaticLoginChangesNoSetting) {
    // Gives whether the player is logged in automatically at the start of the program.
    auto run = [](const char* option, std::initializer_list<bool> choices) {
        // Storage outlasts the stage, so each call of run() sees what the calls before it have
        // saved. Their order below is part of the test.
        test::Stage stage({.arguments = {option}});
        TabScope tab(0);
        ModManager::LoadSettings();
        const bool isOn = ModManager::isAutoLogin();
        // Saves without any choice made. The off that comes from the option must not get into the
        // record, which the second run shows by starting with on.
        ModManager::SaveSettings();
        for (bool choice : choices) {
            ModManager::isAutoLogin() = choice;
            ModManager::SaveSettings();
        }
        TabState::empty(0);
        return isOn;
    };
    const char* without = "-vkr-no-autologin";
    EXPECT_FALSE(run(without, {}));
    EXPECT_TRUE(run("", {}));
    // Passing through true makes the false that follows a real change, and not just the value the
    // option had set. It is stored, and the last run begins with off.
    EXPECT_FALSE(run(without, {true, false}));
    EXPECT_FALSE(run("", {true})) << "it was the player's own choice";
}

TEST(ModManagerTest, TurnsThroughSpeedsAndTargets) {
    Client client;
    ModManager::gameSpeed() = 1.2f;
    std::string texts;
    for (int i = 0; i < 5; ++i) {
        texts += ModManager::GetSpeedText();
        ModManager::CycleSpeed();
    }
    // 1.2 is not one of the steps in the cycle after it: from there it goes to 2.0, then 2.5, 1.0
    // and 1.5.
    EXPECT_EQ(texts, "[1,2x][2,0x][2,5x][1,0x][1,5x]");
    EXPECT_EQ(ModManager::GetSwitchTargetText(), " [TẮT]");
    // Five steps lead from off to 5 seconds, and the sixth leads back to 0, which is off.
    for (int i = 0; i < 5; ++i) ModManager::CycleSwitchTarget();
    EXPECT_EQ(ModManager::GetSwitchTargetText(), " [5s]");
    ModManager::CycleSwitchTarget();
    EXPECT_EQ(ModManager::settings().switchTargetSec, 0);
}

} // namespace
} // namespace duskhold
