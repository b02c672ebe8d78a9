/*
 * Checks that a player's account outlives damaged records, full disks, clearing of the data and a
 * change of server. The tests plant or spoil the "user_pass" record through Rms, then read the
 * result back with Account::load or from the login screen's fields. Many checks depend on the
 * order of steps, because a load may rewrite the record and a refused save waits in memory until
 * it is tried again. A TabScope is enough for tests of storage alone, while those that involve
 * screens or ticks start a client.
 */
#include "app/BoxDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/ServedClient.h"
#include "app/TField.h"
#include "host/Files.h"
#include "host/FullDisk.h"
#include "host/Secrets.h"
#include "login/List_Ip_Server_Screen.h"
#include "login/LoginScreen.h"
#include "net/Cmd_Message.h"
#include "net/Session_ME.h"
#include "platform/mSound.h"
#include "platform/myWriter.h"

namespace duskhold::test {
namespace {

const Account someone{"somebody", "moonlit-kettle"};

// As earlier versions wrote it.
Bytes recordInClear(const Account& account) {
    myWriter out;
    out.writeUTF(account.user);
    out.writeUTF(account.password);
    return out.takeData();
}

TEST(AccountTest, APasswordInClearIsProtectedAsSoonAsItIsRead) {
    TabScope tab(0);
    Bytes record = recordInClear(someone);
    Rms::saveRMS("user_pass", record);
    // This load must come before the checks below, since reading the record is what replaces it
    // with a protected one.
    EXPECT_EQ(Account::load(), someone);
    EXPECT_NE(Rms::loadRMS("user_pass"), record);
    // The whole data folder is searched, so a readable copy under any other name fails the test
    // too.
    for (auto& file : std::filesystem::recursive_directory_iterator(host::dataFolder()))
        if (file.is_regular_file()) {
            Bytes bytes = host::readFile(file.path()).value();
            EXPECT_EQ(std::string(bytes.begin(), bytes.end()).find(someone.password), std::string::npos);
        }
    // Reads the replaced record, which shows that protecting it lost nothing.
    EXPECT_EQ(Account::load(), someone);
}

// Each bit of the record may flip: the password stays, and comes back with the record.
TEST(AccountTest, ADamagedRecordDoesNotReplaceThePassword) {
    TabScope tab(0);
    someone.save();
    const Bytes good = Rms::loadRMS("user_pass").value();
    for (std::size_t bit = 0; bit < good.size() * 8; ++bit) {
        Bytes damaged = good;
        // The shift takes bit % 8 first: bit 11 is in byte 1 with the mask 1 << 3, which is 8.
        damaged[bit / 8] ^= 1 << bit % 8;
        Rms::saveRMS("user_pass", damaged);
        // A damaged record may load as something else or throw std::out_of_range; any other
        // exception fails the test.
        try {
            Account::load();
        } catch (const std::out_of_range&) {
        }
        // With the good record back, a password that the damaged load had overwritten or removed
        // would show up as a mismatch.
        Rms::saveRMS("user_pass", good);
        ASSERT_EQ(Account::load(), someone) << bit;
    }
}

// The login screen still comes, another account can be kept, and the data can be cleared.
TEST(AccountTest, ADamagedRecordIsInNobodysWay) {
    Client client;
    Bytes record = recordInClear(someone);
    // Runs from an empty record to one that lacks its last byte; the full length is left out
    // because that record is valid.
    for (std::size_t length = 0; length < record.size(); ++length) {
        ByteView cut = ByteView(record).first(length);
        Rms::saveRMS("user_pass", cut);
        LoginScreen::loadUser_Pass();
        client.tick();
        someone.save();
        ASSERT_EQ(Account::load(), someone) << length;

        // The save above has replaced the cut record, so it is put back for the clearing to meet
        // the damage as well.
        Rms::saveRMS("user_pass", cut);
        LoginScreen::doClearAndReloadData();
        ASSERT_FALSE(Rms::loadRMS("user_pass")) << length;
    }
}

TEST(AccountTest, ClearingTheDataSparesWhatIsNoData) {
    Client client;
    // The comparison below also covers the order, so a new name has to stand where host::listFiles
    // would return it.
    const std::vector<std::string> kept{"isIndexServer", "isLowDevice", "isVolume", "notes.TXT", "player.log"};
    for (auto& name : kept) Rms::saveRMSInt(name, 1);
    for (auto& name : {"isIndexRes", "zoom1_image7000"}) Rms::saveRMSInt(name, 1);
    someone.save();
    GameCanvas::login()->Show();
    // Without this check, the empty fields at the end could mean that they had never been filled.
    EXPECT_EQ(LoginScreen::tfusername()->getText(), someone.user);

    LoginScreen::doClearAndReloadData();
    EXPECT_EQ(host::listFiles(Rms::storageFolder()), kept);
    EXPECT_TRUE(LoginScreen::knownAccount().isEmpty());
    EXPECT_EQ(LoginScreen::tfusername()->getText() + LoginScreen::tfpassword()->getText(), "");
}

// Left by a client that was killed while it wrote.
TEST(AccountTest, NothingUnfinishedStaysAmongTheSecrets) {
    namespace fs = std::filesystem;
    const fs::path unfinished = host::secretFolder() / "key.aB3dE9.part";
    host::writeFile(unfinished, Bytes{1});
    // Made an hour old for the start; the second file below is fresh, and clearing must remove
    // even that.
    fs::last_write_time(unfinished, fs::file_time_type::clock::now() - std::chrono::hours(1));
    Client client;
    EXPECT_FALSE(fs::exists(unfinished)) << "after the start";
    host::writeFile(unfinished, Bytes{1});
    LoginScreen::doClearAndReloadData();
    EXPECT_FALSE(fs::exists(unfinished)) << "after the data was cleared";
}

// The password can't be removed: all else goes, and nobody says that it has worked.
TEST(AccountTest, ClearingTheDataGoesOnAfterAFailureAndOwnsUpToIt) {
    namespace fs = std::filesystem;
    Client client;
    someone.save();
    Rms::saveRMSInt("isIndexRes", 1);
    for (const std::string& file : host::listFiles(host::dataFolder() / "secrets")) {
        const fs::path secret = host::dataFolder() / "secrets" / file;
        if (file == "key") continue;
        fs::remove(secret);
        // A directory with something in it can't be removed like a file, so clearing fails here
        // while "key" stays as it was.
        fs::create_directories(secret / "stuck");
    }
    EXPECT_THROW(LoginScreen::doClearAndReloadData(), std::runtime_error);
    EXPECT_FALSE(GameCanvas::currentDialog());
    EXPECT_FALSE(Rms::loadRMS("user_pass"));
    EXPECT_FALSE(Rms::loadRMS("isIndexRes"));
    EXPECT_TRUE(LoginScreen::knownAccount().isEmpty());
}

TEST(AccountTest, AFullDiskLosesNoAccountAndWorriesNobodyWhoseAccountIsKept) {
    TabScope tab(0);
    someone.save();
    // The first round replaces the whole account, the second only the password of the same user.
    for (const Account& next : {Account{"another", "pebble"}, Account{"another", "new-kettle"}}) {
        const std::optional<Account> before = Account::load();
        {
            FullDisk disk;
            // Saving what is already kept succeeds even without room; only the changed account is
            // refused.
            EXPECT_TRUE(before->save());
            EXPECT_FALSE(next.save());
            Account::saveWaiting();
        }
        // The refused account is served from memory, while the disk still holds the one before.
        EXPECT_EQ(Account::load(), next);
        TabState::empty(0); // the program ends at once
        EXPECT_EQ(Account::load(), before);
        {
            FullDisk disk;
            next.save();
        }
        Account::saveWaiting();
        // Emptying the memory again makes the next load prove that the account reached the disk.
        TabState::empty(0);
        EXPECT_EQ(Account::load(), next);
    }
}

// There is room again long before the player leaves.
TEST(AccountTest, WhatAFullDiskRefusedIsKeptLater) {
    {
        Client client;
        client.tick(20);
        {
            FullDisk disk;
            LoginScreen::useServerAccount({"vornakauto12", "pebble"}); // nobody can type it again
            mSound::setSwitches(false, true, 0);
            client.tick(3100);
        }
        // Nothing here calls saveWaiting, so the ticks alone must bring the second attempt.
        client.tick(3100);
    } // it is killed
    TabScope tab(0);
    EXPECT_EQ(Account::load(), (Account{"vornakauto12", "pebble"}));
    EXPECT_EQ(Rms::loadRMS("isVolume"), (Bytes{1, 0}));
}

// Who plays as a guest has an account whose password nobody knows.
TEST(AccountTest, AGuestIsAskedBeforeHisAccountIsReplaced) {
    ServedClient client;
    GameCanvas::login()->Show();
    LoginScreen::useServerAccount({"vornakauto12", "pebble"});
    constexpr int newGame = 1;
    GameCanvas::login()->commandTab(newGame, -1);
    ASSERT_TRUE(GameCanvas::currentDialog());
    EXPECT_EQ(GameCanvas::currentDialog().as<BoxDialog>()->buttons().size(), 2);
    GameCanvas::end_Dialog();

    // He looks at another account, and stays with his own.
    constexpr int logIn = 0;
    client.tick();
    // Taken while the guest's own name is in the field, to compare with after the refusal.
    const std::string ownGame = GameCanvas::login()->center->caption;
    LoginScreen::tfusername()->setText(someone.user);
    GameCanvas::login()->commandTab(logIn, -1);
    client.tick(30);
    // Return must close the question without giving up the guest's account.
    client.press(host::Key::Return); // as so often on his way into the game
    EXPECT_FALSE(GameCanvas::currentDialog());
    client.tick(2);
    EXPECT_EQ(GameCanvas::login()->center->caption, ownGame);
    EXPECT_EQ(LoginScreen::knownAccount().user, "vornakauto12");

    LoginScreen::tfusername()->setText(someone.user);
    GameCanvas::login()->commandTab(newGame, -1); // beside the button that he meant
    client.tick(30);
    client.press(host::Key::Return);
    EXPECT_EQ(LoginScreen::tfusername()->getText(), someone.user);

    LoginScreen::useServerAccount(someone);
    GameCanvas::login()->commandTab(newGame, -1);
    EXPECT_EQ(client.received(1).at(0).command, Cmd_Message::LOGIN) << "a named account can be typed again";
}

TEST(AccountTest, AnotherServerDoesNotGetTheStoredAccount) {
    Client client;
    GameCanvas::IndexServer() = 0;
    LoginScreen::useServerAccount(someone);
    GameCanvas::IndexServer() = 1;
    // Stores the choice of server 1, while the account still belongs to server 0, where it was
    // set.
    LoginScreen::saveIndexServer(); // chosen, and nobody logged in there
    EXPECT_FALSE(LoginScreen::checkLoginAgain(1));
    EXPECT_TRUE(LoginScreen::checkLoginAgain(0));
}

// Not the stored one, which may play on the server that he chooses.
TEST(AccountTest, WhatHeHasTypedStaysWhileHeChoosesAServer) {
    Client client;
    LoginScreen::useServerAccount(someone);
    GameCanvas::login()->Show();
    // Differs from the stored name, so a field refilled from the store would be noticed.
    LoginScreen::tfusername()->setText("practice");
    GameCanvas::listIp() = make<List_Ip_Server_Screen>();
    GameCanvas::listIp()->Show();
    GameCanvas::listIp()->commandPointer(0, GameCanvas::IndexServer());
    EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::login());
    EXPECT_EQ(LoginScreen::tfusername()->getText(), "practice");
    EXPECT_FALSE(Session_ME::connecting());
}

} // namespace
} // namespace duskhold::test
