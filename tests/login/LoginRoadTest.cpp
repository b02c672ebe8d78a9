/*
 * Walks through the login as a user does, with clicks, keys and typed text: from the account over
 * the character to the loading of the map. Each test starts a server and puts a `Road` on it; a
 * second `Road` on the same server plays the restart and finds what the first one has stored.
 * Other tests look at resized windows, at phones with a screen keyboard, at logins that fail and
 * at what the files reveal. Positions are computed from the canvas and the fields, so a changed
 * layout has to be followed here.
 */
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/MainDialog.h"
#include "app/MsgDialog.h"
#include "app/dialogs/UpdateDialog.h"
#include "app/dialogs/WaitDialog.h"
#include "automation/ModManager.h"
#include "game/LoadMapScreen.h"
#include "host/Files.h"
#include "host/ScreenKeyboard.h"
#include "login/CreateChar.h"
#include "login/Road.h"
#include "login/SelectCharScreen.h"
#include "net/Session_ME.h"
#include "practice/Misbehaviour.h"
#include "texts/T.h"
#include "world/MainObject.h"

#include <gmock/gmock.h>

namespace duskhold::test {
namespace {

using testing::HasSubstr;

// The middle of a slot of the character selection.
void pickSlot(Road& road, int slot) {
    constexpr int distance = 80;
    // Slot 1 is in the middle: slot 0 lies 80 to its left and slot 2 lies 80 to its right. The
    // middle one is clicked 25 higher than its neighbours, at `h() - 95`.
    road.click(GameCanvas::hw() + distance * (slot - 1), GameCanvas::h() - 70 - (slot == 1 ? 25 : 0));
}

TEST(LoginRoadTest, FromTheFirstScreenIntoTheGameAndBackAfterARestart) {
    GameServer server;
    {
        // The inner block ends the first client before the second one starts, while the server
        // lives on with its accounts.
        Road road(server);
        road.stage.shoot("login");
        road.logIn("practice", "practice");
        ASSERT_TRUE(road.shows(GameCanvas::selectChar));
        EXPECT_EQ(SelectCharScreen::VecSelectChar().size(), 1);
        road.stage.step(100);
        road.stage.shoot("select");
        pickSlot(road, 0);
        ASSERT_TRUE(road.shows(GameCanvas::load));
        EXPECT_EQ(SelectCharScreen::IDCHAR(), SelectCharScreen::VecSelectChar().firstElement()->ID);
        road.stage.step(10);
        road.stage.shoot("load");
    }
    Road road(server);
    // Nothing is typed after the restart: the name has to be there already, and the first row
    // alone has to lead on.
    EXPECT_EQ(LoginScreen::tfusername()->getText(), "practice");
    road.clickRow(0);
    EXPECT_TRUE(road.shows(GameCanvas::selectChar));
}

TEST(LoginRoadTest, ANewPlayerGetsAnAccountAndACharacterAndKeepsBoth) {
    GameServer server;
    // Declared outside the block, because the id has to outlive the first client to be compared
    // with that of the second.
    int character = 0;
    {
        Road road(server);
        road.clickRow(0);
        ASSERT_TRUE(road.shows(GameCanvas::createChar));
        road.stage.step(30);
        road.stage.shoot("create");
        road.click(GameCanvas::hw() - 85, GameCanvas::hh() + 20); // the name
        road.stage.host.editor->type("Newcomer");
        road.click(GameCanvas::hw() - 50, GameCanvas::hh() + 95);
        ASSERT_TRUE(road.shows(GameCanvas::load)) << "he goes on into the game by himself";
        character = SelectCharScreen::IDCHAR();
    }
    Road road(server);
    road.stage.shoot("login-guest");
    road.clickRow(0);
    ASSERT_TRUE(road.shows(GameCanvas::load));
    // The same id shows that the first row led back to the old character and made no second
    // newcomer.
    EXPECT_EQ(SelectCharScreen::IDCHAR(), character);
}

TEST(LoginRoadTest, TheScreensFollowTheWindowAndKeepWhatWasTyped) {
    GameServer server;
    Road road(server);
    road.clickRow(1);
    LoginScreen::tfusername()->setText("practice");
    road.stage.host.screen.setResolution(1400, 700);
    road.stage.step(3);
    road.stage.shoot("login-resized");
    // 1400 pixels give a canvas of 700 units, so its middle is at 350, where the middle of the
    // field has to be as well.
    EXPECT_EQ(GameCanvas::w(), 700);
    EXPECT_EQ(LoginScreen::tfusername()->getText(), "practice");
    EXPECT_EQ(LoginScreen::tfusername()->x + LoginScreen::tfusername()->width / 2, GameCanvas::hw());
}

// In his own language.
TEST(LoginRoadTest, WhoClearsTheDataReadsWhichAccountHeLoses) {
    GameServer server;
    Road road(server);
    // The expected phrases are English, so the language has to be set before the first dialog is
    // built.
    setLanguage(Language::English, true);
    for (auto [user, loss] :
         {std::pair{"lan", "will be deleted too: lan"}, {"vornakauto7", "can't be recovered."}}) {
        LoginScreen::useServerAccount({user, "secret"});
        road.click(GameCanvas::w() - 20, GameCanvas::h() - 13);
        ASSERT_TRUE(GameCanvas::currentDialog());
        std::string text;
        // The dialog holds its text broken into lines. Joined with spaces, a phrase is found even
        // when it runs over the end of a line.
        for (const std::string& line : GameCanvas::currentDialog()->strinfo) text += line + " ";
        EXPECT_THAT(text, HasSubstr(loss));
        // Otherwise the dialog about the first account would still be open when the second one is
        // asked about.
        GameCanvas::end_Dialog();
    }
}

// A mouse is never needed.
TEST(LoginRoadTest, TheKeyboardLeadsIntoTheGame) {
    using host::Key;
    GameServer server;
    Road road(server);
    auto press = [&](std::initializer_list<Key> keys) {
        for (Key key : keys) {
            road.stage.press(key);
            // Each key gets two steps before the next one, so that it meets the screen or field
            // that the last one brought up.
            road.stage.step(2);
        }
    };
    press({Key::Down, Key::Down, Key::Return}); // the list of servers
    EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::listIp());
    press({Key::Escape});
    ASSERT_EQ(GameCanvas::currentScreen(), GameCanvas::login());

    press({Key::Down, Key::Return}); // the account
    road.stage.host.editor->type("practice");
    press({Key::Tab, Key::Tab, Key::Return}); // there and back, and on to the password
    road.stage.host.editor->type("practice");
    press({Key::Return, Key::Return});
    ASSERT_TRUE(road.shows(GameCanvas::selectChar));
    // There is one character so far, so one step to the right stands on a free place, and Return
    // opens the creation instead of the game.
    press({Key::Right, Key::Return}); // an empty place
    ASSERT_EQ(GameCanvas::currentScreen(), GameCanvas::createChar());
    road.stage.host.editor->type("Newcomer");
    press({Key::Return});
    ASSERT_TRUE(road.shows(GameCanvas::selectChar));
    EXPECT_EQ(SelectCharScreen::VecSelectChar().size(), 2);
    // Back to the first character; the check of the id below would fail if the newcomer were still
    // the chosen one.
    press({Key::Left, Key::Return});
    ASSERT_TRUE(road.shows(GameCanvas::load));
    EXPECT_EQ(SelectCharScreen::IDCHAR(), SelectCharScreen::VecSelectChar().elementAt(0)->ID);
}

// Whatever goes wrong, the player ends before something to press, and the next attempt works.
TEST(LoginRoadTest, OnAPhoneTheKeyboardClosesWithTheAccount) {
    GameServer server;
    Road road(server, 1024, 600, true);
    auto lift = [] { return mGraphics::addYWhenOpenKeyBoard(); };
    road.clickRow(1);
    // The keyboard is still closed at this click, so the position of the field holds without any
    // lift.
    road.click(LoginScreen::tfusername()->x + 10, LoginScreen::tfusername()->y + 10);
    road.stage.host.editor->type("practice");
    road.stage.step(30);
    ASSERT_GT(lift(), 0);
    // The fields keep their coordinates while the picture is raised, so the lift has to be
    // subtracted to hit what is seen.
    road.click(GameCanvas::hw() - 50, LoginScreen::tfpassword()->y + TField::getHeight() + 20 - lift()); // OK
    EXPECT_FALSE(host::ScreenKeyboard::isVisible());
    EXPECT_EQ(lift(), 0);
    EXPECT_EQ(LoginScreen::tfusername()->getText(), "practice");
}

// The keyboard takes the lower half of the screen.
TEST(LoginRoadTest, OnAPhoneTheFieldStandsAboveTheKeyboard) {
    for (auto [width, height] : {std::pair{800, 480}, {1280, 720}, {2400, 1080}}) {
        SCOPED_TRACE(width);
        GameServer server;
        Road road(server, width, height, true);
        auto expectInSight = [&](int x, int y) {
            road.click(x, y);
            road.stage.step(30);
            // The field in focus is only weakly held and may be gone; without this check a click
            // that missed would end in a null access.
            const Ref<TField> field = TField::currentTField().lock();
            ASSERT_TRUE(field);
            // Where the field is seen, not where it is stored: it has to lie wholly between the
            // upper edge and the middle of the screen.
            const int top = field->y - mGraphics::addYWhenOpenKeyBoard();
            EXPECT_GE(top, 0);
            EXPECT_LE(top + field->height, GameCanvas::hh());
            // The position of the field in the name keeps the pictures of the two fields of one
            // phone apart.
            road.stage.shoot("typing-" + std::to_string(width) + "-" + std::to_string(field->y));
        };
        GameCanvas::login()->commandPointer(5, -1); // the account
        expectInSight(LoginScreen::tfusername()->x + 10, LoginScreen::tfusername()->y + 10);
        GameCanvas::createChar() = make<CreateChar>();
        GameCanvas::createChar()->Show();
        road.stage.step(30);
        expectInSight(GameCanvas::hw() - 50, GameCanvas::hh() + 25);
    }
}

TEST(LoginRoadTest, AFailedLoginCanBeRepeated) {
    struct {
        const char* name;
        const char* password;
        practice::Misbehaviour misbehaviour;
        // Whether the dialog begins with something else than the plain text about a lost
        // connection.
        bool isReasonTold;
    } cases[] = {
        {"wrong-password", "wrong", {}, true},
        {"refused", "practice", {.refusesLogin = true}, true},
        {"cut", "practice", {.closesAtOnce = true}, false},
        {"huge", "practice", {.announcesHuge = true}, false},
        {"silence", "practice", {.isSilent = true}, false},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        GameServer server;
        Road road(server);
        server.with([&](practice::World& world) { world.misbehaviour = c.misbehaviour; });
        road.logIn("practice", c.password);
        ModManager::gameSpeed() = c.misbehaviour.isSilent ? 5 : 1; // silence is long
        // Dialogs that show a wait or an update don't count as an end of the attempt, so the loop
        // goes on past them.
        ASSERT_TRUE(road.until([] {
            const Ref<MainDialog>& dialog = GameCanvas::currentDialog();
            return !dialog.as<WaitDialog>() && !dialog.as<UpdateDialog>();
        }));
        ModManager::gameSpeed() = 1;
        road.stage.shoot(std::string("failed-") + c.name);
        // Compared in both directions: a refusal has to give its own reason, and a cut connection
        // has to show exactly the general text.
        EXPECT_EQ(GameCanvas::currentDialog()->strinfo.at(0) != T().disconnect, c.isReasonTold);

        server.with([](practice::World& world) { world.misbehaviour = {}; });
        GameCanvas::end_Dialog();
        // The rest of the first connection is closed before the login screen returns, so the
        // second attempt can't be answered by the failed one.
        Session_ME::close();
        GameCanvas::login()->Show();
        road.stage.step();
        road.logIn("practice", "practice");
        EXPECT_TRUE(road.shows(GameCanvas::selectChar));
    }
}

TEST(LoginRoadTest, NoFileHoldsAPasswordThatCanBeRead) {
    GameServer server;
    Road road(server);
    road.logIn("Somebody", "moonlit-kettle");
    // The files are searched only when the login has gone through, as the password has been in use
    // by then.
    ASSERT_TRUE(road.shows(GameCanvas::createChar));
    int files = 0;
    for (auto& entry : std::filesystem::recursive_directory_iterator(host::dataFolder())) {
        if (!entry.is_regular_file()) continue;
        ++files;
        Bytes bytes = host::readFile(entry.path()).value();
        // Only the first word is looked for, so a password that was stored cut off after it is
        // found as well.
        EXPECT_THAT(std::string(bytes.begin(), bytes.end()), testing::Not(HasSubstr("moonlit")));
    }
    // In an empty folder the loop would check nothing and the test would pass without a meaning.
    EXPECT_GT(files, 0);
}

} // namespace
} // namespace duskhold::test
