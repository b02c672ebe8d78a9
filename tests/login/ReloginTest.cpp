/*
 * Plays the client's return to the game against a practice server in the same process: after a
 * broken line, a refusal, an order to wait, or when another tab has taken the account. A test
 * harms the line or the server through the practice world, moves the held clock by an exact number
 * of seconds and steps the client so that it can act on it. The outcome is then read from the
 * dialog, the current screen, the login state and the requests the server has received.
 * ReloginTest starts with one character in the game, ReloginRoadTest with a client at the login,
 * and ReloginTabsTest with several tabs that share an account. Much of the client's state is
 * static and outlives a round, so tests that loop over cases bring the client back to a known
 * point.
 */
#include "app/BoxDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/MsgDialog.h"
#include "app/dialogs/UpdateDialog.h"
#include "app/iCommand.h"
#include "automation/ModManager.h"
#include "game/PaintInfoGameScreen.h"
#include "game/TimecountDown.h"
#include "host/FullDisk.h"
#include "items/Buy_Sell_Screen.h"
#include "items/MainItem.h"
#include "login/CreateChar.h"
#include "login/List_Ip_Server_Screen.h"
#include "login/Players.h"
#include "login/Playing.h"
#include "login/StoryScreen.h"
#include "net/GlobalLogicHandler.h"
#include "net/Session_ME.h"
#include "social/EventScreen.h"
#include "social/MsgChat.h"
#include "tabs/ClientSlot.h"
#include "texts/T.h"
#include "world/MainObject.h"

#include <gmock/gmock.h>

namespace duskhold::test {
namespace {

using Code = Cmd_Message;
using State = GlobalLogicHandler::State;

// The server is declared before the player, who keeps a reference to it, so the client goes away
// first. The helpers assume a character in the game, as the constructor of Playing leaves him.
class ReloginTest : public testing::Test {
public:
    // Breaks a link that has stood for a while, and waits until the player hears of it.
    void drop() {
        // Has to come before the line breaks, since the client would return from a village within
        // seconds and the full countdown of 30 would not be seen.
        leaveVillage();
        host::HeldClock::advance(1);
        server->with([](practice::World& world) {
            // From here on requests() counts only what comes after the break, so a test can expect
            // exactly one LOGIN without subtracting those of the fixture.
            world.received.clear();
            for (practice::Player* player : world.players) player->loseLine();
        });
        waitForDialog(T().disconnect);
    }
    // There the pause is short.
    static void leaveVillage() { GameScreen::isMapLang() = false; }
    // An ASSERT leaves only this helper and not the test that called it, so after a failure the
    // test still runs on. The text is compared at its beginning because a countdown adds the
    // seconds at the end.
    void waitForDialog(const std::string& text) {
        ASSERT_TRUE(player.until([&] { return dialogText().starts_with(text); })) << dialogText();
    }
    // Joins the wrapped lines of the dialog with single spaces, so that a comparison doesn't
    // depend on where the box breaks its text. Without a dialog the result is empty, which starts
    // with no expected text. It is static so that the tests with tabs can run it inside any tab.
    static std::string dialogText() {
        std::string text;
        if (GameCanvas::currentDialog())
            for (const std::string& line : GameCanvas::currentDialog()->strinfo)
                text += (text.empty() ? "" : " ") + line;
        return text;
    }
    // The clock jumps in one go and the client then gets a single step to notice it. Whatever
    // needs an answer from the server takes more steps, so wait for the result with shows, until
    // or enterMap. Unlike skip() of Playing it doesn't advance the practice world itself.
    void pass(double seconds) {
        host::HeldClock::advance(seconds);
        player.stage.step();
    }
    // Clicks where the button is drawn, so the press takes the same way as a real one. A BoxDialog
    // with this button must be open; wait for it before, or there is nothing to take the place
    // from.
    void clickButton(int index) {
        Ref<iCommand> button = GameCanvas::currentDialog().as<BoxDialog>()->buttons().elementAt(index);
        player.click(button->xCmd, button->yCmd);
    }

    // Sends the same message with which a login fails, whatever the client is doing, also in the
    // middle of the game. The flag after the text tells whether the client may try again by
    // itself.
    void refuse(const std::string& text, bool isForGood) {
        player.hear([&](practice::Player& one) {
            one.send(Code::LOGIN_FAIL, [&](myWriter& out) {
                out.writeUTF(text);
                out.writeBoolean(isForGood);
            });
        });
        waitForDialog(text);
    }

    // Takes the lost line for a chance to make another character.
    void makeCharacter() {
        // Button 0 of the countdown logs in at once and leads to the list, so a countdown must be
        // open. The click then goes to the right of the middle, +80, where there is no character;
        // his own stands at -80.
        clickButton(0);
        ASSERT_TRUE(player.shows(GameCanvas::selectChar));
        player.stage.step(30);
        player.click(GameCanvas::hw() + 80, GameCanvas::h() - 70);
        ASSERT_TRUE(player.shows(GameCanvas::createChar));
    }

    // Optional, so that a test can take the server away with reset() and put another one in its
    // place with emplace(). The new one is built in the same storage, which keeps the reference in
    // the player usable.
    std::optional<GameServer> server{std::in_place};
    Playing player{*server, 480, 320};
};

// The pause is 30 seconds: after 12 the box must say 18, and no login may have been sent by then.
// Another 18 end the count. One LOGIN in all shows that the client doesn't ask twice while it
// connects.
TEST_F(ReloginTest, ThePlayerComesBackToHisCharacterByHimself) {
    int character = SelectCharScreen::IDCHAR();
    drop();
    EXPECT_TRUE(dialogText().ends_with(" 30")) << dialogText();
    pass(12);
    EXPECT_TRUE(dialogText().ends_with(" 18")) << dialogText();
    player.stage.shoot("relogin-countdown");
    EXPECT_EQ(player.requests(Code::LOGIN), 0);
    pass(18);
    player.stage.shoot("relogin-connecting");
    player.enterMap();
    EXPECT_EQ(SelectCharScreen::IDCHAR(), character);
    EXPECT_EQ(player.requests(Code::LOGIN), 1);
    EXPECT_FALSE(GameCanvas::currentDialog());
}

TEST_F(ReloginTest, ComesBackToAVillageAtOnce) {
    int character = SelectCharScreen::IDCHAR();
    player.stage.step(); // he plays
    // The line is broken by hand here because drop() would clear this flag again. With it the
    // login must have begun after 4 seconds instead of 30.
    GameScreen::isMapLang() = true;
    host::HeldClock::advance(5);
    server->with([](practice::World& world) {
        for (practice::Player* player : world.players) player->loseLine();
    });
    waitForDialog(T().disconnect);
    pass(4);
    EXPECT_EQ(GlobalLogicHandler::state(), State::LoggingIn);
    player.enterMap();
    EXPECT_EQ(SelectCharScreen::IDCHAR(), character);
}

// Pictures, settings and the account can't be written, and nobody is there to read that.
TEST_F(ReloginTest, AFullDiskKeepsNobodyAway) {
    FullDisk disk;
    drop();
    pass(30);
    player.enterMap();
    // Leaves time for a late message about the failed writing to open, since such a box would
    // stand there with nobody to close it.
    player.stage.step(50);
    EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::game());
    EXPECT_FALSE(GameCanvas::currentDialog()) << dialogText();
}

// Any other window may have taken the place of the one that counts.
TEST_F(ReloginTest, ANoticeDoesNotEndTheCount) {
    drop();
    // The notice replaces the countdown as the current dialog. The login can only follow if the
    // count runs apart from the box that shows it.
    GameCanvas::start_Ok_Dialog("News");
    pass(30);
    player.enterMap();
}

// The box that tells of it is gone, but not the limit of the login.
TEST_F(ReloginTest, ANoticeKeepsNoLoginWaiting) {
    drop();
    server->with([](practice::World& world) { world.misbehaviour.isSilent = true; });
    pass(30);
    ASSERT_TRUE(player.until([&] { return player.requests(Code::LOGIN) > 0; }));
    // The server speaks again, but the login it has passed over stays unanswered. So the client
    // gets on only by giving up this attempt and starting another one after a new pause.
    server->with([](practice::World& world) { world.misbehaviour = {}; });
    GameCanvas::start_Ok_Dialog("News");
    pass(24);
    player.stage.step(20);
    clickButton(0);
    waitForDialog(T().disconnect);
    pass(30);
    player.enterMap();
}

// There is much to download before the characters are listed.
TEST_F(ReloginTest, WaitsForAServerThatGetsOn) {
    drop();
    // Without the list of characters the login never completes, although the line stands and the
    // server has taken the request.
    server->with([](practice::World& world) { world.misbehaviour.loses = Code::LIST_CHAR; });
    pass(30);
    ASSERT_TRUE(player.until([&] { return player.requests(Code::LOGIN) > 0; }));
    pass(20);
    // A sign of progress after 20 seconds must start the limit of 25 anew. 20 seconds later, 40
    // after the login, the client still waits; with 5 more the message is 25 seconds old and the
    // attempt is given up.
    player.hear([](practice::Player& one) { one.send(Message{Code::UPDATE_DATA, {0, 1, 0, 9}}); });
    ASSERT_TRUE(player.until([] { return GameCanvas::currentDialog().as<UpdateDialog>(); }));
    pass(20);
    EXPECT_FALSE(GlobalLogicHandler::isDisConect());
    pass(5);
    EXPECT_TRUE(GlobalLogicHandler::isDisConect());
}

// The link stands, but nobody is there any more. Only who asks for something can tell.
TEST_F(ReloginTest, LeavesAServerThatFallsSilent) {
    constexpr int second = 50, minute = 60 * second; // steps
    std::function<void()> ask = [] { GlobalService::fire_monster({}, 0); };
    // Drives the session alone, without the rest of the client, and ends early when the line is
    // given up. Time is counted in updates here, 50 to the second, and the held clock stands
    // still. When asking, a request goes out every 100 updates, that is every two seconds.
    auto wait = [&](int steps, bool isAsking) {
        for (int step = 0; step < steps && Session_ME::connected(); ++step) {
            if (isAsking && step % (2 * second) == 0) ask();
            Session_ME::update();
        }
    };
    leaveVillage();
    host::HeldClock::advance(1);
    // The silence belongs to this one player on the server. The next login gets a new one who
    // answers, so nothing has to be undone before enterMap(), but the second round must silence
    // him again.
    player.hear([](practice::Player& one) { one.misbehaviour.isSilent = true; });
    wait(2 * minute, true);
    // Ten quiet minutes are no proof of a dead line, since nothing was asked. Two minutes of
    // asking on either side of them must not end it either; four minutes in a row do.
    wait(10 * minute, false);
    wait(2 * minute, true);
    EXPECT_TRUE(Session_ME::connected());
    wait(2 * minute, true);
    waitForDialog(T().disconnect);
    pass(30);
    player.enterMap();

    constexpr int smith = -5;
    // Another kind of request, so that the rule doesn't hang on the attack alone.
    ask = [] { GlobalService::getlist_from_npc(smith); };
    player.hear([](practice::Player& one) { one.misbehaviour.isSilent = true; });
    wait(4 * minute, true);
    waitForDialog(T().disconnect);
}

// The line ends while he stands before the list, so he has chosen nobody on it yet. Coming back
// must still take him as far as the choice of a character, without a click.
TEST(ReloginRoadTest, ComesBackFromTheListOfCharacters) {
    GameServer server;
    Road road(server, 480, 320);
    road.logIn("practice", "practice");
    ASSERT_TRUE(road.shows(GameCanvas::selectChar));
    host::HeldClock::advance(1);
    server.with([](practice::World& world) {
        world.received.clear();
        for (practice::Player* player : world.players) player->hangUp();
    });
    ASSERT_TRUE(road.until([] { return bool(GameCanvas::currentDialog()); }));
    host::HeldClock::advance(30);
    ASSERT_TRUE(road.shows(GameCanvas::load));
    std::vector<int> asked;
    road.until([&] {
        server.with([&](practice::World& world) {
            // The whole list is read anew in each round, so the earlier copy has to go or the
            // requests would be counted twice. It holds nothing from before the break, because it
            // was cleared there.
            asked.clear();
            for (const Message& request : world.received) asked.push_back(request.command);
        });
        return std::ranges::count(asked, int(Cmd_Message::SELECT_CHAR)) > 0;
    });
    // The character is chosen from the new list, so after the login.
    EXPECT_LT(std::ranges::find(asked, int(Cmd_Message::LOGIN)),
              std::ranges::find(asked, int(Cmd_Message::SELECT_CHAR)));
}

// It answers when the client has given up waiting and counts down to the next login.
TEST(ReloginRoadTest, ASlowServerLogsNobodyInTwice) {
    GameServer server;
    Road road(server, 480, 320);
    road.logIn("practice", "practice");
    // Puts the client into the state of a lost line while its login is still on the way. When the
    // answer arrives after all, the countdown must end with it: 31 seconds, one more than the
    // pause, bring neither another login nor a dialog.
    GlobalLogicHandler::become(State::LineLost);
    ASSERT_TRUE(GlobalLogicHandler::isDisConect());
    ASSERT_TRUE(road.shows(GameCanvas::selectChar));
    host::HeldClock::advance(31);
    road.stage.step(10);
    EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::selectChar());
    EXPECT_FALSE(GameCanvas::currentDialog());
}

// The server tells him to wait, or says nothing for some time.
TEST(ReloginRoadTest, LogsInWithTheAccountThatWasTyped) {
    constexpr int wait = 10; // seconds
    const struct {
        const char* name;
        bool isAnotherKept;
        int delay;
    } cases[] = {{"first account", false, wait}, {"told to wait", true, wait}, {"unanswered", true, 0}};
    GameServer server;
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        // This client lives only for this statement. It logs in with "practice" and is gone again
        // before the next one starts, so that the next one finds another account kept from before.
        if (c.isAnotherKept) Playing before(server, 480, 320);
        Road road(server, 480, 320);
        server.with([&](practice::World& world) {
            world.misbehaviour.delaysLogin = c.delay;
            // A delay of 0 stands for the server that says nothing at all; otherwise it answers
            // the login with the order to wait ten seconds.
            world.misbehaviour.isSilent = !c.delay;
        });
        road.logIn("somebody", "secret");
        road.stage.step(50);
        server.with([](practice::World& world) { world.misbehaviour = {}; });
        std::string user;
        // 80 seconds are enough for the slowest case, a login given up after 25 and a pause of 30,
        // together 55. The first account the server lets in decides: had the client fallen back to
        // the kept one, the name would be "practice".
        for (int second = 0; second < 80 && user.empty(); ++second) {
            host::HeldClock::advance(1);
            road.stage.step(20);
            server.with([&](practice::World& world) {
                for (const practice::Player* player : world.players)
                    if (player->account) user = player->account->user;
            });
        }
        EXPECT_EQ(user, "somebody");
    }
}

// After the click the client stops at the list and waits. It chooses the character by itself only
// when the countdown has run out on its own.
TEST_F(ReloginTest, ThePlayerNeedNotWait) {
    drop();
    clickButton(0);
    ASSERT_TRUE(player.shows(GameCanvas::selectChar));
    player.stage.step(30);
    EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::selectChar()); // he chooses by himself
}

// A name that is taken is answered with a refusal too. It must not start the count to a new login:
// 100 seconds, more than three pauses, pass without a LOGIN and he still stands where he types the
// name.
TEST_F(ReloginTest, ARefusedNameIsNoRefusedLogin) {
    drop();
    makeCharacter();
    player.stage.host.editor->type("duskwalker"); // there is one
    player.stage.step(5);
    GameCanvas::createChar()->center->perform();
    waitForDialog("Tên");
    server->with([](practice::World& world) { world.received.clear(); });
    for (int i = 0; i < 20; ++i) pass(5);
    EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::createChar());
    EXPECT_EQ(player.requests(Code::LOGIN), 0);
}

// Also when he has played in a village before, where somebody who plays comes back at once.
TEST_F(ReloginTest, WhoMakesACharacterIsNotLedToAnother) {
    for (bool wasInVillage : {false, true}) {
        SCOPED_TRACE(wasInVillage);
        drop();
        // Set after drop(), which clears it. In the second round the flag says village although he
        // is making a character, and the short pause must not apply.
        GameScreen::isMapLang() = wasInVillage;
        makeCharacter();
        host::HeldClock::advance(1);
        player.hear([](practice::Player& one) { one.hangUp(); });
        waitForDialog(T().disconnect);
        // Half of the pause: a return at once would already have left this screen. After the other
        // half the client logs in again, but only as far as the list, and stays there.
        pass(15);
        player.stage.step(20);
        EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::createChar());
        pass(15);
        ASSERT_TRUE(player.shows(GameCanvas::selectChar));
        player.stage.step(50);
        EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::selectChar());
        // Chooses by hand, so that the next round begins in the game as drop() needs it.
        player.click(GameCanvas::hw() - 80, GameCanvas::h() - 70);
        player.enterMap();
    }
}

// He may choose another character, to whom nothing of the last one belongs.
TEST_F(ReloginTest, NothingOfTheLastCharacterIsLeft) {
    constexpr int pet = 77;
    Item::Items* things[] = {&Item::VecInvetoryPlayer(), &Item::VecChestPlayer(), &Item::VecPetContainer()};
    // Puts a pet with an id of its own into each of the three lists. The server doesn't know it,
    // so finding it later would mean that a list was carried over and not filled anew.
    for (Item::Items* kept : things) {
        auto old = make<MainItem>();
        old->ItemCatagory = MainObject::CAT_PET;
        old->Id = pet;
        kept->addElement(old);
    }
    GameScreen::vecTimecountDown().addElement(make<TimecountDown>(300, "", 0));
    PaintInfoGameScreen::idicon() = 5;
    GameCanvas::buy_sell() = make<Buy_Sell_Screen>("an");
    GameCanvas::buy_sell()->Show(GameCanvas::game());
    drop();
    pass(30);
    player.enterMap();
    // Shows that the new list has arrived. Without this the search for the pet could succeed
    // merely because the lists are still empty.
    EXPECT_FALSE(Item::VecInvetoryPlayer().isEmpty()); // what the server has sent
    for (Item::Items* kept : things) EXPECT_FALSE(Item::getItemVec(MainObject::CAT_PET, pet, *kept));
    EXPECT_TRUE(GameScreen::vecTimecountDown().isEmpty());
    EXPECT_FALSE(GameCanvas::buy_sell());
    EXPECT_EQ(PaintInfoGameScreen::idicon(), -1);
}

TEST_F(ReloginTest, WhatWasWrittenToHimWaitsOverALostLine) {
    server->with([](practice::World& world) {
        auto& characters = world.enter("practice", "practice")->characters;
        practice::Character other = characters.front();
        other.name = "mira";
        // The copy carries the id of the first character, and the two must be told apart, so it
        // gets a new one.
        other.id = world.nextId();
        characters.push_back(other);
    });
    // Clicks a character by its distance from the middle. With two of them the first stands at -80
    // and the second, mira, at 0.
    auto choose = [&](int dx) {
        ASSERT_TRUE(player.shows(GameCanvas::selectChar));
        player.stage.step(30);
        player.click(GameCanvas::hw() + dx, GameCanvas::h() - 90);
    };
    const struct {
        const char* name;
        bool isKept;
        std::function<void()> comeBack;
    } cases[] = {
        {"by himself", true,
         [&] {
             drop();
             pass(30);
         }},
        {"with a click", true,
         [&] {
             drop();
             clickButton(0);
             choose(-80);
         }},
        {"after he has closed the countdown", true,
         [&] {
             drop();
             // Button 1 closes the countdown and leaves him at the login screen, from where he
             // logs in by hand. That is no logout, so the chat must still be there.
             clickButton(1);
             player.clickRow(0);
             choose(-80);
         }},
        {"as somebody else", false,
         [&] {
             drop();
             clickButton(0);
             choose(0);
         }},
        {"after a logout", false,
         [&] {
             // He was mira in the case before and chooses her again. So it is the logout that
             // empties the chat here, and not a change of character; the order of the cases
             // matters for that.
             Main::exit();
             player.clickRow(0);
             choose(0);
         }},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        for (const char* words : {"Bạn đâu rồi?", "Alo?"})
            GameCanvas::msgchat()->addNewChat("an", "an: ", words, ChatDetail::TYPE_CHAT, false);
        // Taken before the invitation is added, so it counts the chat alone. An invitation to a
        // party doesn't outlast the line, and the number must fall back to this value.
        const int unread = PaintInfoGameScreen::numMess();
        GameCanvas::mevent()->addEvent("sơn", MainEvent::PARTY, T().moivaoParty);
        c.comeBack();
        player.enterMap();
        EXPECT_EQ(MsgChat::vecChatTab().firstElement()->name, T().tinden);
        // Two tabs are the fixed first one and the one of "an", however many lines he has written.
        // When nothing is kept, only the first is left.
        EXPECT_EQ(MsgChat::vecChatTab().size(), c.isKept ? 2 : 1);
        EXPECT_EQ(bool(EventScreen::setEvent("an", MainEvent::CHAT)), c.isKept);
        EXPECT_FALSE(EventScreen::setEvent("sơn", MainEvent::PARTY));
        EXPECT_EQ(PaintInfoGameScreen::numMess(), c.isKept ? unread : 0);
    }
}

TEST_F(ReloginTest, WhatHeHasSeenIsNoNewsAfterALostLine) {
    GameCanvas::msgchat()->addNewChat("an", "an: ", "?", ChatDetail::TYPE_CHAT, false);
    // Opening and leaving the list of events marks the message as seen. The chat itself is kept
    // over the lost line, but bringing it back must not count it as unread again.
    GameCanvas::mevent()->Show(GameCanvas::game());
    GameCanvas::mevent()->keyBack();
    EXPECT_EQ(PaintInfoGameScreen::numMess(), 0);
    drop();
    pass(30);
    player.enterMap();
    EXPECT_EQ(PaintInfoGameScreen::numMess(), 0);
}

// The answer to the first question was lost with the line.
TEST_F(ReloginTest, AsksForAMaterialOnceOnEachLine) {
    auto ask = [&] {
        // Two looks at the same unknown material may cost only one request, so the client
        // remembers what it has asked for. That memory must end with the line, or the second
        // question would never be sent and the material would stay unknown.
        for (int look = 0; look < 2; ++look) Item::put_Material(999);
        // Makes sure that the server has heard the requests before they are counted.
        player.settle();
        return player.requests(Code::GET_MATERITAL_TEMPLATE);
    };
    EXPECT_EQ(ask(), 1);
    drop();
    pass(30);
    player.enterMap();
    EXPECT_EQ(ask(), 1);
}

TEST_F(ReloginTest, GoesOnTryingUntilTheServerIsBack) {
    // The new server must listen on the same port, as the client goes on trying the address it
    // knows.
    int port = server->port();
    leaveVillage();
    host::HeldClock::advance(1);
    server.reset();
    // The first pause after the loss is the full 30 seconds. When the connection then fails
    // because nobody listens, the client tries again every 4 seconds.
    for (int pause : {30, 4, 4}) {
        waitForDialog(T().disconnect);
        EXPECT_TRUE(dialogText().ends_with(" " + std::to_string(pause))) << dialogText();
        player.stage.shoot("relogin-again");
        pass(pause);
    }
    waitForDialog(T().disconnect);
    server.emplace(port);
    pass(4);
    player.enterMap();
}

TEST_F(ReloginTest, AsksAgainWhereItIsRefused) {
    auto changePassword = [&](const std::string& before, const std::string& after) {
        // The account is reached by entering with its present password, so the caller must name
        // the one that is valid at the moment.
        server->with([&](practice::World& world) { world.enter("practice", before)->password = after; });
    };
    drop();
    changePassword("practice", "another");
    // A refused password doesn't end the attempts but starts the pause anew. In each round nothing
    // may be sent in the first 28 seconds, and exactly one LOGIN must follow by the 35th.
    for (int attempt = 0; attempt < 5; ++attempt) {
        SCOPED_TRACE(attempt);
        server->with([](practice::World& world) { world.received.clear(); });
        pass(28);
        // Closing the box in the third round must not stop the count either.
        if (attempt == 2) GameCanvas::currentDialog()->commandTab(MsgDialog::CLOSE, 0); // he has read it
        player.stage.step(20);
        EXPECT_EQ(player.requests(Code::LOGIN), 0);
        pass(7);
        ASSERT_TRUE(player.until([&] { return player.requests(Code::LOGIN) == 1; }));
        ASSERT_TRUE(player.until([] { return GlobalLogicHandler::isDisConect(); }));
    }
    changePassword("another", "practice");
    pass(30);
    player.enterMap();
}

// Somebody plays on his phone while the computer at home runs. A line that breaks in between is nobody's doing.
TEST_F(ReloginTest, LeavesTheCharacterToAnotherDevice) {
    // Ends the line from the server's side, with or without the message that somebody else has
    // logged in, and checks the length of the pause. With the message its own box comes first, and
    // the countdown appears only once that is closed.
    auto throwOut = [&](bool isSaid, int pause) {
        player.hear([=](practice::Player& one) {
            if (isSaid)
                one.send(Code::LOGIN_FAIL, [](myWriter& out) {
                    out.writeUTF("Somebody else has logged in.");
                    out.writeBoolean(false);
                });
            one.hangUp();
        });
        if (isSaid) {
            waitForDialog("Somebody else");
            player.stage.step(20);
            clickButton(0);
        }
        waitForDialog(T().disconnect);
        EXPECT_TRUE(dialogText().ends_with(" " + std::to_string(pause))) << dialogText();
    };
    // Being thrown out three times costs 30 seconds each, the fourth time 300, and it stays at 300
    // when he lasts only one second more. Having stood for 130 seconds starts the count anew, 100
    // do not. Then three times 30 follow again, of which the line that breaks in between is none
    // and resets nothing, so the last entry is the fourth and gets 300.
    const struct {
        int stood, pause; // seconds
        bool isBroken = false;
    } ends[] = {{100, 30}, {100, 30}, {100, 30}, {100, 300},      {1, 300},
                {130, 30}, {1, 30},   {1, 30},   {100, 30, true}, {100, 300}};
    int round = 0;
    for (auto& end : ends) {
        SCOPED_TRACE(++round);
        pass(end.stood);
        // In odd rounds the flag says village, where a lost line means a return within seconds.
        // Being thrown out must keep its full pause all the same.
        GameScreen::isMapLang() = round % 2; // where he would be back at once
        end.isBroken ? drop() : throwOut(round % 3 == 0, end.pause);
        // Two seconds before the end there may be no connection and no attempt at one, or the
        // character would be taken from the other device too early.
        pass(end.pause - 2);
        EXPECT_FALSE(Session_ME::connected() || Session_ME::connecting());
        pass(2);
        player.enterMap();
    }
    pass(1);
    throwOut(false, 300);
    // A login by his own hand says that he wants to play here. It clears the count, so being
    // thrown out one second later costs 30 seconds again and not 300.
    clickButton(0); // his own login
    ASSERT_TRUE(player.shows(GameCanvas::selectChar));
    player.click(GameCanvas::hw() - 80, GameCanvas::h() - 70);
    player.enterMap();
    pass(1);
    throwOut(false, 30);
}

// Also before he stands on a map again.
TEST_F(ReloginTest, ComesBackWhenHeHadLoggedOutBefore) {
    for (bool isChosen : {false, true}) {
        SCOPED_TRACE(isChosen);
        Main::exit();
        player.stage.step(20);
        // Without the change of map he hangs between the choice and the game. The two rounds
        // therefore break the line once before the list and once after the choice.
        if (isChosen) server->with([](practice::World& world) { world.misbehaviour.loses = Code::CHANGE_MAP; });
        player.clickRow(0);
        ASSERT_TRUE(player.shows(GameCanvas::selectChar));
        player.stage.step(30);
        if (isChosen) {
            player.click(GameCanvas::hw() - 80, GameCanvas::h() - 70);
            ASSERT_TRUE(player.shows(GameCanvas::load));
            server->with([](practice::World& world) { world.misbehaviour = {}; });
        }
        drop();
        pass(30);
        player.enterMap();
    }
}

// Several tabs, each of which may play with the account of the first one.
class Sharers : public Players {
public:
    // Each tab begins with an account of its own, named after its character. The first account,
    // "ani", is the one the tabs then share.
    explicit Sharers(int count) : Players(people(count), 480, 320, false, Language::English) {}

    // Both are needed, since a tab can still show the game when its line is already gone.
    bool isOnline(int tab) {
        return isPlaying(tab) && in(tab, [] { return Session_ME::connected(); });
    }
    // Leaves the tab's own account and asks for the one of the first tab. It returns without
    // waiting for an answer; choose() does that, or the test if the login is to fail.
    void logIn(int tab, const std::string& password = "secret") {
        in(tab, [&] {
            ClientSlot::Logout();
            GameCanvas::connect();
            LoginScreen::login(Account{"ani", password});
        });
    }
    void choose(int tab, int character = 0) {
        ASSERT_TRUE(until(
            [&] { return in(tab, [] { return GameCanvas::currentScreen() == GameCanvas::selectChar(); }); }));
        for (; character > 0; --character) {
            // Keys reach only the active tab, so it has to be in front before they are pressed.
            // The choice itself is performed within the tab and needs no look.
            look(tab);
            stage.press(host::Key::Right);
        }
        in(tab, [] { GameCanvas::selectChar()->center->perform(); });
        ASSERT_TRUE(until([&] { return isOnline(tab); }));
    }

private:
    static std::vector<practice::Character> people(int count) {
        std::vector<practice::Character> people(count);
        for (practice::Character& one : people) {
            // The name grows with the place in the vector: the first is "ani", the second "anii",
            // the third "aniii".
            one.name = "an" + std::string(1 + &one - people.data(), 'i');
            one.spot = {practice::HOMESTEAD, 16, 15};
            one.records = {{1, {0xFF, 0}}, {2, {0}}}; // he knows the game
        }
        return people;
    }
};

TEST(ReloginTabsTest, LeaveAnAccountToTheTabThatPlaysWithIt) {
    Sharers players(2);
    players.in(2, [] { ClientSlot::Logout(); });
    struct {
        const char* name;
        bool isInVillage;
        void (*endPlay)(practice::Player&); // before the other tab logs in
    } cases[] = {{"in the village", true, {}},
                 {"elsewhere", false, {}},
                 {"the server has thrown him out", false, [](practice::Player& player) { player.hangUp(); }},
                 {"the line was broken", false, [](practice::Player& player) { player.loseLine(); }}};
    for (auto [name, isInVillage, endPlay] : cases) {
        SCOPED_TRACE(name);
        players.in(1, [village = isInVillage] { GameScreen::isMapLang() = village; });
        // The old player has to be found by his name before the other tab logs in, because from
        // then on that name means the player of tab 2.
        if (endPlay) players.server.with([&](practice::World& world) { endPlay(*world.playerOf("ani")); });
        players.logIn(2);
        players.choose(2);
        for (int minute = 0; minute < 10; ++minute) {
            if (minute == 1) {
                players.look(1);
                players.stage.shoot("relogin-another-tab");
            }
            // In every second minute the lines of all break, so that both tabs would have a reason
            // to log in. Tab 2 must come back and tab 1 must go on giving way to it.
            if (minute % 2 == 1) // the lines of all
                players.server.with([](practice::World& world) {
                    for (practice::Player* player : world.players) player->loseLine();
                });
            players.step(10);
            // 50 seconds in one jump and 500 ticks of 20 milliseconds, which are 10 seconds more,
            // make up the minute.
            host::HeldClock::advance(50);
            players.step(500);
            EXPECT_FALSE(players.isOnline(1)) << minute;
            EXPECT_TRUE(players.in(1, ReloginTest::dialogText).ends_with("The account is playing in Tab 2"));
            EXPECT_TRUE(players.isOnline(2)) << minute;
        }
        // With the account free again tab 1 comes back without any help. That is part of the test
        // and also the starting point of the next case.
        players.in(2, [] { ClientSlot::Logout(); });
        ASSERT_TRUE(players.until([&] { return players.isOnline(1); }));
        players.step(50);
    }
}

TEST(ReloginTabsTest, TheAccountBelongsToTheTabThatHasLoggedInLast) {
    Sharers players(2);
    auto tellToWait = [&](int seconds) {
        // The 1 stands for the character "ani" and not for the first tab. Whichever tab plays him
        // hears of it, so the second call further down reaches tab 2.
        players.with(1, [=](practice::Player& one) {
            one.send(Message{Code::LAST_LOGIN, {static_cast<uint8_t>(seconds)}});
        });
    };
    auto isWaiting = [&](int tab) {
        return players.in(tab, [] { return GameCanvas::currentScreen() == GameCanvas::load(); });
    };
    auto pass = [&](int seconds) {
        host::HeldClock::advance(seconds);
        players.step(200);
    };
    auto text = [&](int tab) { return players.in(tab, ReloginTest::dialogText); };

    // Whom the server tells to wait while another tab has the account hears of it.
    tellToWait(20);
    EXPECT_TRUE(players.until([&] { return isWaiting(1); }));
    players.logIn(2);
    players.step(5);
    EXPECT_TRUE(text(1).ends_with("Tab 2"));
    players.choose(2);
    pass(60);
    EXPECT_TRUE(text(1).ends_with("Tab 2"));
    EXPECT_TRUE(players.isOnline(2));

    // A tab that is told a time keeps it.
    tellToWait(50);
    // 40 of the 50 seconds pass and tab 1 must not use the gap, although nobody plays with the
    // account. After the other 10 tab 2 is back.
    EXPECT_TRUE(players.until([&] { return isWaiting(2); }));
    pass(40);
    EXPECT_TRUE(text(1).ends_with("Tab 2"));
    pass(10);
    ASSERT_TRUE(players.until([&] { return players.isOnline(2); }));

    // One that won't come back by itself doesn't.
    players.in(2, [] { ModManager::isAutoLogin() = false; });
    players.with(1, [](practice::Player& one) { one.loseLine(); });
    ASSERT_TRUE(players.until([&] { return players.isOnline(1); }));
    pass(60);
    EXPECT_TRUE(players.isOnline(1));
    EXPECT_TRUE(text(2).ends_with("Tab 1"));
}

// The one before it, and the others go on waiting.
TEST(ReloginTabsTest, TheTabThatWasUsedLastGetsTheAccountBack) {
    Sharers players(3);
    auto online = [&] {
        std::vector<int> tabs;
        for (int tab : {1, 2, 3})
            if (players.isOnline(tab)) tabs.push_back(tab);
        return tabs;
    };
    // Each login takes the account from the tab before, so the order of use is 3, 2, 1. When tab 1
    // logs out, tab 2 is the one used last, and a minute later tab 3 must still be waiting.
    for (int tab : {3, 2, 1}) {
        players.logIn(tab);
        players.choose(tab);
        players.step(100);
    }
    players.in(1, [] { ClientSlot::Logout(); });
    ASSERT_TRUE(players.until([&] { return !online().empty(); }));
    players.step(50 * 60);
    EXPECT_THAT(online(), testing::ElementsAre(2));
}

// The server lets two characters of one account play, and both come back, whichever lines break.
TEST(ReloginTabsTest, TwoCharactersOfAnAccountKeepNobodyOut) {
    Sharers players(2);
    players.server.with([](practice::World& world) {
        // Copied from the character of the second tab and added to the account of the first. Tab 2
        // then plays as mira beside "ani", and neither is thrown out.
        practice::Character second = *world.characterOf("anii");
        second.name = "mira";
        second.id = world.nextId();
        world.enter("ani", "secret")->characters.push_back(second);
    });
    players.logIn(2);
    // One step to the right in the list, to mira, since the first place belongs to the character
    // that tab 1 plays.
    players.choose(2, 1);
    auto breakLine = [&](const char* character) {
        players.server.with([=](practice::World& world) { world.playerOf(character)->loseLine(); });
        players.step(20);
    };
    auto areBack = [&] { return players.isOnline(1) && players.isOnline(2); };
    ASSERT_TRUE(areBack());
    const struct {
        const char* name;
        std::function<void()> happens;
    } cases[] = {
        {"the first one's", [&] { breakLine("ani"); }},
        {"the second one's", [&] { breakLine("mira"); }},
        {"both",
         [&] {
             breakLine("mira");
             breakLine("ani");
         }},
        {"one that breaks seconds after the other is back",
         [&] {
             breakLine("ani");
             EXPECT_TRUE(players.until(areBack));
             // 100 ticks are two seconds. The loss must not be taken for the work of the other
             // tab, which has logged in shortly before.
             players.step(100);
             breakLine("mira");
         }},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        c.happens();
        // Makes sure that the break has been noticed; otherwise the wait that follows would be
        // over before anything had happened.
        EXPECT_FALSE(areBack());
        ASSERT_TRUE(players.until(areBack));
    }
}

// Left behind in another tab, it was never let in.
TEST(ReloginTabsTest, AWrongPasswordKeepsNobodyOut) {
    const std::pair<const char*, practice::Misbehaviour> cases[] = {{"silent", {.isSilent = true}},
                                                                    {"told to wait", {.delaysLogin = 20}}};
    for (auto& [name, misbehaviour] : cases) {
        SCOPED_TRACE(name);
        Sharers players(2);
        players.server.with([&](practice::World& world) { world.misbehaviour = misbehaviour; });
        // Tab 2 has tried the account last, and its attempt hangs without an answer when the
        // server is back to normal. Only a login that was let in may give a tab the claim to the
        // account.
        players.logIn(2, "wrong");
        players.step(50);
        players.server.with([](practice::World& world) { world.misbehaviour = {}; });
        // Two minutes, in which tab 2 may try again and is refused. Then the line of tab 1 breaks,
        // and it must return as if nobody else had asked.
        players.step(50 * 120);
        players.with(1, [](practice::Player& one) { one.loseLine(); });
        EXPECT_TRUE(players.until([&] { return !players.isOnline(1); }));
        EXPECT_TRUE(players.until([&] { return players.isOnline(1); }));
    }
}

TEST_F(ReloginTest, WaitsAsLongAsTheServerSays) {
    player.hear([](practice::Player& player) { player.send(Message{Code::LAST_LOGIN, {40}}); });
    ASSERT_TRUE(player.shows(GameCanvas::load));
    // Half of the 40 seconds: he still sees the waiting screen, without a dialog. The other half
    // ends the wait and the client goes on into the game by itself.
    pass(20);
    player.stage.step(20); // until the curtain is up
    player.stage.shoot("relogin-told-to-wait");
    EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::load());
    EXPECT_FALSE(GameCanvas::currentDialog());
    pass(20);
    player.enterMap();
}

TEST_F(ReloginTest, AsksNoServerOverAndOver) {
    player.hear([](practice::Player& player) { player.send(Message{Code::LAST_LOGIN, {200}}); });
    ASSERT_TRUE(player.shows(GameCanvas::load));
    // The byte 200 doesn't lead to a wait of 200 seconds. The client still waits after 3 and logs
    // in at the 4th, so that it also never asks without a pause.
    pass(3);
    EXPECT_EQ(GlobalLogicHandler::state(), State::ToldToWait);
    pass(1);
    player.enterMap();
}

// Also when it has forbidden to come back by itself before.
TEST_F(ReloginTest, ATimeThatTheServerNamesIsMeant) {
    // A refusal for good switches the return off. The time the server names afterwards must count
    // more: with 39 of 40 seconds gone one is left, and then he comes back.
    refuse("Not now.", true);
    player.hear([](practice::Player& one) { one.send(Message{Code::LAST_LOGIN, {40}}); });
    ASSERT_TRUE(player.shows(GameCanvas::load));
    pass(39);
    EXPECT_EQ(GlobalLogicHandler::secondsLeft(), 1);
    pass(1);
    player.enterMap();
}

TEST_F(ReloginTest, ARefusedCharacterIsARefusedLogin) {
    Main::exit();
    player.stage.step(20);
    player.clickRow(0);
    ASSERT_TRUE(player.shows(GameCanvas::selectChar));
    // Keeps him between the choice and the map, where a refusal still belongs to the login.
    // Closing the box then leads to the login screen and ends the connection.
    player.hear([](practice::Player& one) { one.misbehaviour.loses = Code::CHANGE_MAP; });
    player.stage.step(30);
    player.click(GameCanvas::hw() - 80, GameCanvas::h() - 70);
    ASSERT_TRUE(player.shows(GameCanvas::load));
    refuse("This character is locked.", true);
    player.stage.step(30);
    clickButton(0);
    EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::login());
    EXPECT_FALSE(Session_ME::connected());
}

// He had stood before the list when the line broke.
TEST_F(ReloginTest, AnEmptyListKeepsNobodyAway) {
    drop();
    clickButton(0);
    ASSERT_TRUE(player.shows(GameCanvas::selectChar));
    // Now the line is lost in front of the list, with no character in the game. The client must
    // still remember whom to choose.
    drop();
    server->with([](practice::World& world) { world.misbehaviour.listsNobody = true; });
    for (int attempt = 0; attempt < 3; ++attempt) {
        // An empty list counts as a failed attempt: each round waits its 30 seconds, gets nobody
        // and returns to the countdown, until the server lists the character again.
        pass(30);
        player.stage.step(20);
        waitForDialog(T().disconnect);
    }
    server->with([](practice::World& world) { world.misbehaviour = {}; });
    pass(30);
    player.enterMap();
}

// The game that begins after the story would close the dialog that says so.
TEST_F(ReloginTest, ALineThatBreaksInTheStoryLeavesAWayOn) {
    ModManager::isAutoLogin() = false;
    GameCanvas::story() = make<StoryScreen>();
    GameCanvas::story()->setContent();
    GameCanvas::story()->Show();
    drop();
    // The dialog has already been seen during the story. The story then gives way to the game, and
    // the dialog must stand there once more, or he would be left in a game without a line and
    // without a button.
    ASSERT_TRUE(player.shows(GameCanvas::game));
    waitForDialog(T().disconnect);
    clickButton(0);
    EXPECT_TRUE(player.shows(GameCanvas::selectChar));
}

// Whichever button closes the box.
TEST_F(ReloginTest, WhatHeHasTypedStaysOnTheLoginScreen) {
    const struct {
        const char* name;
        practice::Misbehaviour misbehaviour;
        std::function<void()> happens;
    } cases[] = {
        {"no answer", {.isSilent = true}, [] {}},
        {"the line is lost",
         {.isSilent = true},
         [&] {
             host::HeldClock::advance(1);
             player.hear([](practice::Player& one) { one.hangUp(); });
             waitForDialog(T().disconnect);
         }},
        {"told to wait, and then refused",
         {.delaysLogin = 5},
         [&] {
             ASSERT_TRUE(player.shows(GameCanvas::load));
             server->with([](practice::World& world) { world.misbehaviour = {}; });
             // The 5 seconds the server has asked for are over, and the login that follows by
             // itself is refused for its password. After that it is up to him, so the state is
             // ByHand and no count runs.
             pass(5);
             waitForDialog("Sai tài khoản");
             EXPECT_EQ(GlobalLogicHandler::state(), State::ByHand);
         }},
        {"refused when he no longer waits for it",
         {.isSilent = true},
         [&] {
             // After 25 seconds without an answer the client takes the line for lost and would try
             // again by itself. The refusal that comes later must end that too.
             pass(25);
             EXPECT_EQ(GlobalLogicHandler::state(), State::LineLost);
             player.hear([](practice::Player& one) { one.misbehaviour = {}; });
             refuse("No.", false);
             EXPECT_EQ(GlobalLogicHandler::state(), State::ByHand);
         }},
    };
    Main::exit();
    for (auto& [name, misbehaviour, happens] : cases) {
        SCOPED_TRACE(name);
        server->with([&](practice::World& world) { world.misbehaviour = misbehaviour; });
        // The account of the fixture was "practice", so the field could fall back to that name. He
        // must find what he typed last.
        player.logIn("practice2", "wrong");
        happens();
        player.stage.step(30);
        clickButton(0);
        EXPECT_FALSE(GameCanvas::currentDialog());
        EXPECT_EQ(LoginScreen::tfusername()->getText(), "practice2");
    }
}

// Nor the area in which he stands.
TEST_F(ReloginTest, NamesNoCharacterOfAnotherAccount) {
    const struct {
        const char* name;
        int server;
        bool isNamed;
    } cases[] = {{"practice", 0, true}, {"practice", 1, false}, {"somebody", 1, false}};
    const int character = SelectCharScreen::IDCHAR();
    for (auto& c : cases) {
        SCOPED_TRACE(c.name + std::to_string(c.server));
        Main::exit();
        // Set again in each round, after the logout, so that there is an id which the client could
        // wrongly send along.
        SelectCharScreen::IDCHAR() = character;
        GameCanvas::listIp() = make<List_Ip_Server_Screen>();
        GameCanvas::listIp()->commandPointer(0, c.server);
        // Undoes what the choice of a server may have begun, so that the login below starts
        // without a line, a count or a box.
        Session_ME::close();
        GlobalLogicHandler::NotifyManualLogout();
        GameCanvas::end_Dialog();
        // The first login is only told to wait. The one under test is the second, which the client
        // sends by itself after 5 seconds; the requests are cleared in between so that answer()
        // finds that one.
        server->with([](practice::World& world) { world.misbehaviour.delaysLogin = 5; });
        player.logIn(c.name, c.name);
        ASSERT_TRUE(player.shows(GameCanvas::load));
        server->with([](practice::World& world) {
            world.misbehaviour = {};
            world.received.clear();
        });
        pass(5);
        const Bytes login = player.answer(Code::LOGIN);
        myReader in(login);
        // Six texts and two bytes come before the id of the character in the request, and the area
        // follows it. Where nothing may be named these are -1 and 255, which is -1 in a single
        // unsigned byte.
        for (int text = 0; text < 6; ++text) in.readUTF();
        in.readBytes(2);
        EXPECT_EQ(in.readInt(), c.isNamed ? character : -1);
        EXPECT_EQ(in.readUnsignedByte(), c.isNamed ? LoadMap::Area() : 255);
    }
}

// Nobody is there to make another one, or to choose.
TEST_F(ReloginTest, KnowsThatHeHasACharacter) {
    const int character = SelectCharScreen::IDCHAR();
    drop();
    server->with([](practice::World& world) { world.misbehaviour.listsNobody = true; });
    pass(30);
    waitForDialog(T().disconnect);
    // The client doesn't take the empty list for an account without characters, which would lead
    // to the screen for making one. It waits a full pause and then finds the same character.
    EXPECT_TRUE(dialogText().ends_with(" 30")) << dialogText();
    server->with([](practice::World& world) { world.misbehaviour = {}; });
    pass(30);
    player.enterMap();
    EXPECT_EQ(SelectCharScreen::IDCHAR(), character);
}

TEST_F(ReloginTest, MakesAnotherCharacterWhereTheServerHasForgottenHis) {
    drop();
    server->with([](practice::World& world) { world.misbehaviour.listsNobody = true; });
    // By the click he is there himself, so the same empty list now leads to making a character
    // instead of another countdown.
    clickButton(0);
    EXPECT_TRUE(player.shows(GameCanvas::createChar));
    EXPECT_FALSE(GameCanvas::currentDialog());
}

// Also in the moment in which the list arrives.
TEST_F(ReloginTest, AKeyLeadsToNobodyElse) {
    const int character = SelectCharScreen::IDCHAR();
    drop();
    pass(30);
    ASSERT_TRUE(player.until([&] {
        // Presses and releases the key before each look at the screen, so that one of the presses
        // falls into the step in which the list arrives. The choice must still go to the character
        // he had.
        for (bool isDown : {true, false}) player.stage.host.input.key(host::Key::Right, isDown);
        return GameCanvas::currentScreen() == GameCanvas::load();
    }));
    player.enterMap();
    EXPECT_EQ(SelectCharScreen::IDCHAR(), character);
}

// He had begun to make another one.
TEST_F(ReloginTest, NobodyWhoIsAwayChooses) {
    drop();
    makeCharacter();
    host::HeldClock::advance(1);
    player.hear([](practice::Player& one) { one.loseLine(); });
    waitForDialog(T().disconnect);
    pass(30);
    ASSERT_TRUE(player.shows(GameCanvas::selectChar));
    // The selection now stands where there is no character. When a minute passes without another
    // key, the client must go on into the game and not wait for a choice.
    for (int key = 0; key < 2; ++key) player.stage.press(host::Key::Right); // to an empty place
    pass(60);
    player.enterMap();
}

// The server has forgotten something that the map waits for, and nobody is there to see it.
TEST_F(ReloginTest, LeavesAMapThatNeverComes) {
    drop();
    server->with([](practice::World& world) { world.misbehaviour.loses = Code::LIST_SKILL; });
    pass(30);
    ASSERT_TRUE(player.shows(GameCanvas::load));
    // The server may be put right only after it has handled the choice; sooner, the list of skills
    // would arrive and the map would open.
    player.until([&] { return player.requests(Code::SELECT_CHAR) > 0; });
    server->with([](practice::World& world) { world.misbehaviour = {}; });
    // The limit for a map is 180 seconds: nothing is said up to then, and one second later the
    // line is given up.
    pass(180);
    EXPECT_FALSE(GameCanvas::currentDialog());
    pass(1);
    waitForDialog(T().disconnect);
    player.stage.shoot("map-never-comes");
    // Closing the box must not bring it back in the next steps, nor stop the count, which still
    // ends after 30 seconds.
    GameCanvas::end_Dialog();
    player.stage.step(3);
    EXPECT_FALSE(GameCanvas::currentDialog()) << "once is enough";
    pass(30);
    player.enterMap();
    EXPECT_FALSE(GameCanvas::currentDialog());
}

TEST_F(ReloginTest, NobodyIsLoggedInWhoDoesNotWantIt) {
    struct {
        const char* name;
        void (*decide)(ReloginTest&);
    } cases[] = {
        {"switched off",
         [](ReloginTest& test) {
             ModManager::isAutoLogin() = false;
             test.drop();
             // Compared as a whole: with the automatic login switched off no seconds follow the
             // text.
             EXPECT_EQ(dialogText(), T().disconnect);
         }},
        {"exit",
         [](ReloginTest& test) {
             test.drop();
             test.clickButton(1);
         }},
        {"closed while it connects",
         [](ReloginTest& test) {
             test.drop();
             test.server->with([](practice::World& world) { world.misbehaviour.isSilent = true; });
             test.pass(30);
             test.clickButton(0);
             test.server->with([](practice::World& world) { world.misbehaviour = {}; });
         }},
        {"turned to his account before the server has answered",
         [](ReloginTest& test) {
             test.drop();
             test.server->with([](practice::World& world) { world.misbehaviour.isSilent = true; });
             test.pass(30);
             // Only the box goes away and the login stays under way, as the connection shows. It
             // is the click on the login screen that must end it, before the server has answered.
             GameCanvas::end_Dialog();
             test.player.stage.step(30);
             EXPECT_TRUE(Session_ME::connected());
             test.player.click(GameCanvas::hw() + 45, GameCanvas::hh() + 50);
             test.player.stage.step(5);
             EXPECT_FALSE(Session_ME::connected() || Session_ME::connecting());
             test.server->with([](practice::World& world) { world.misbehaviour = {}; });
         }},
        {"closed when it has failed",
         [](ReloginTest& test) {
             test.player.hear([](practice::Player& one) { one.send(Message{Code::LAST_LOGIN, {10}}); });
             ASSERT_TRUE(test.player.shows(GameCanvas::load));
             test.server->with([](practice::World& world) { world.misbehaviour.isSilent = true; });
             test.pass(10);
             test.player.stage.step(20);
             // The login after the wait is not answered, and after these seconds the box says that
             // it has failed. Closing it must not leave another attempt running.
             test.pass(16);
             test.waitForDialog(T().Logifail);
             test.clickButton(0);
             test.server->with([](practice::World& world) { world.misbehaviour = {}; });
         }},
        {"forbidden in the middle of the game",
         [](ReloginTest& test) {
             test.refuse("The account is closed.", true);
             test.player.stage.step(30);
             test.clickButton(0);
             // The refusal for good came while he played and changed nothing at first. It must be
             // remembered when the line breaks later.
             test.drop();
         }},
        {"logged out", [](ReloginTest&) { Main::exit(); }},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        // The first case switches this off, and the others have to begin with it on, or they would
        // pass without showing anything.
        ModManager::isAutoLogin() = true;
        c.decide(*this);
        // 100 seconds are more than three pauses, so an attempt that is still planned would have
        // begun.
        for (int i = 0; i < 5; ++i) pass(20);
        EXPECT_FALSE(Session_ME::connected() || Session_ME::connecting());

        // By his own hand he gets in after each of the decisions, also after the refusal for good.
        // This brings him back into the game for the next case.
        GameCanvas::login()->Show();
        player.clickRow(0);
        ASSERT_TRUE(player.shows(GameCanvas::selectChar));
        player.click(GameCanvas::hw() - 80, GameCanvas::h() - 70);
        player.enterMap();
    }
}

} // namespace
} // namespace duskhold::test
