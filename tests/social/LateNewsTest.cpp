// What comes while the player writes, or has still to answer something.
#include "app/ByHand.h"
#include "app/FormDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/MsgDialog.h"
#include "app/TField.h"
#include "app/iCommand.h"
#include "game/LoadMap.h"
#include "game/LoadMapScreen.h"
#include "game/MainRMS.h"
#include "items/Buy_Sell_Screen.h"
#include "items/TabConfig.h"
#include "login/Playing.h"
#include "net/Cmd_Message.h"
#include "net/GlobalService.h"
#include "practice/Conversation.h"
#include "practice/Fight.h"
#include "practice/Parties.h"
#include "social/ChatTextField.h"
#include "social/Company.h"
#include "social/MsgChat.h"

namespace duskhold::test {
namespace {

// The current field is held weakly, so a field whose dialog is gone locks to null. The text given
// then is one that no test types, which makes a lost field readable in a failed comparison and
// distinct from an empty field.
std::string written() {
    const Ref<TField> field = TField::currentTField().lock();
    return field ? field->getText() : "(no field)";
}

// Dialogs lie in two slots, and either can be filled while the other is empty. A check that
// nothing is left over therefore has to look at both.
bool isAnythingOpen() { return GameCanvas::currentDialog() || GameCanvas::subDialog(); }

TEST(LateNewsTest, ALineForTheWorldIsThereAgainAfterANotice) {
    Company company;
    company.server.with([](practice::World& world) { practice::joinParty(world, "duskwalker", "an"); });
    company.step(50);
    // The stage has one editor for all tabs. Tab 2 is made the active one before anything is
    // typed, so that the text goes to its line and not to that of tab 1.
    company.goTo(2);
    company.in(2, TabConfig::askToChatWorld);
    company.stage.step(5);
    company.stage.host.editor->type("Bán kiếm +9");
    company.stage.step(5);
    company.in(1, [] { GlobalService::Party(4, ""); }); // the leader ends the party
    company.step(50);
    // While the notice is up the line is not the current field. Whether another field or none has
    // taken its place does not matter here, only that the typed text is not what is being edited.
    EXPECT_NE(company.in(2, written), "Bán kiếm +9") << "the notice covers it";
    company.in(2, [] { MsgDialog::closeDialog(); });
    company.step(10);
    EXPECT_EQ(company.in(2, written), "Bán kiếm +9");
}

// A covered input normally comes back when the thing above it closes, but one that belongs to a
// trade must not outlive the trade.
TEST(LateNewsTest, WhatIsWrittenInATradeEndsWithIt) {
    Company company;
    company.goTo(1);
    company.in(1, [] {
        GameCanvas::buy_sell() = make<Buy_Sell_Screen>("an");
        GameCanvas::buy_sell()->Show(GameCanvas::game());
        GameCanvas::buy_sell()->left->perform();
    });
    company.choose(&Texts::chuyentien);
    company.stage.step(5);
    company.stage.host.editor->type("500");
    company.stage.step(5);
    // The order is the point: the notice covers the amount first, then the trade ends while its
    // input is out of sight, and only then does the notice close. All three happen in one call,
    // with no step of the stage between them that could tidy up.
    company.in(1, [] {
        GameCanvas::start_Ok_Dialog("notice");
        Buy_Sell_Screen::end();
        MsgDialog::closeDialog();
    });
    EXPECT_FALSE(company.in(1, isAnythingOpen));
}

void openLetter() {
    // The partner is chosen before the window opens, so the letter already has somebody to go to
    // when its field takes the keyboard.
    GameCanvas::msgchat()->openChat("lan");
    GameCanvas::start_Chat_Dialog();
}
void askForName(practice::Player& player) { practice::openForm(player, {6, 1, "Lập bang", {"Tên"}}); }
void askForCode(practice::Player& player) { practice::openForm(player, {5, 1, "Quà", {"Mã", "Số"}}); }
// The numbers 77 and 3 travel with the question and come back in the client's reply. That is how a
// test can tell which of several questions was answered.
void askForGold(practice::Player& player) { practice::ask(player, 77, 3, "Trả 500 vàng?"); }

// Somebody else has woken him, or the server is slow.
TEST(LateNewsTest, WhoLivesAgainWaitsForNoLife) {
    GameServer server;
    Playing playing(server, 480, 320);
    playing.hear([](practice::Player& player) { player.character->level = 11; });
    // The two passes stop at two moments of the same request: first while the client's own box
    // still asks for patience, then once the server's question has replaced it. Both run in one
    // session, so the first has to leave the player alive and nothing open.
    for (const bool isAsked : {false, true}) {
        // Restoring the negative of his present health takes exactly what he has left, whatever
        // his maximum is: 120 points and a change of -120 make 0.
        playing.hear([](practice::Player& player) {
            practice::restore(*player.person, practice::Vital::Health, -player.character->hp);
        });
        ASSERT_TRUE(playing.until([] { return GameScreen::player()->Action == MainObject::AC_DIE; }));
        Player::cmdRevice()->perform();
        const auto isShown = [=] {
            const Ref<MainDialog> box = GameCanvas::currentDialog();
            return box && box->strinfo.front().starts_with(isAsked ? "Hồi sinh" : T().pleaseWait);
        };
        ASSERT_TRUE(playing.until(isShown));
        // The server wakes him without any answer to the box. The box has lost its purpose then,
        // and has to go without a key being pressed.
        playing.hear([](practice::Player& player) { player.wakeUp(); });
        ASSERT_TRUE(playing.until([] { return GameScreen::player()->Action != MainObject::AC_DIE; }));
        playing.settle();
        playing.stage.step(5);
        EXPECT_FALSE(isAnythingOpen()) << isAsked;
    }
}

TEST(LateNewsTest, WhoMayNotRiseCanGoHome) {
    GameServer server;
    Playing playing(server, 480, 320);
    playing.hear([](practice::Player& player) {
        practice::restore(*player.person, practice::Vital::Health, -player.character->hp);
    });
    ASSERT_TRUE(playing.until([] { return GameScreen::player()->Action == MainObject::AC_DIE; }));
    // A silent server sends no reply to the wish to rise, so the waiting box is still there after
    // 20 steps. What frees the player is a notice that is no direct answer to his request.
    playing.hear([](practice::Player& player) { player.misbehaviour.isSilent = true; });
    Player::cmdRevice()->perform();
    playing.stage.step(20);
    EXPECT_TRUE(isAnythingOpen());
    playing.hear([](practice::Player& player) {
        player.misbehaviour.isSilent = false;
        practice::notify(player, practice::Notice::ForPlayer, "Không đủ ngọc.");
    });
    EXPECT_TRUE(playing.until([] { return !GameCanvas::currentDialog(); }));
}

TEST(LateNewsTest, AFormOfTheServerGivesBackWhatItCovered) {
    // Three ways to be writing: a letter, a form of the server and the line for the chat. Each is
    // covered by a second form and has to come back with its text and its keyboard.
    const struct {
        const char* name;
        std::function<void(Playing&)> open;
    } cases[] = {{"letter", [](Playing&) { openLetter(); }},
                 {"form", [](Playing& game) { game.hear(askForName); }},
                 {"chat line", [](Playing&) { ChatTextField::gI()->setChat(); }}};
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        GameServer server;
        Playing game(server);
        TabScope tab(0);
        c.open(game);
        game.stage.step(10);
        game.stage.host.editor->type("Sói");
        game.stage.step(5);
        game.hear(askForCode);
        game.stage.step(20);
        // An empty text, and not "(no field)", shows that the new form has a field of its own in
        // use and has not inherited "Sói".
        EXPECT_EQ(written(), "");
        MsgDialog::closeDialog();
        game.stage.step(5);
        // Closing the form must open the editor for the covered field again without a tap. The
        // next line needs it, and adds to the old text: "Sói" and " Trắng" make "Sói Trắng".
        ASSERT_TRUE(game.stage.host.editor);
        game.stage.host.editor->type(" Trắng");
        game.stage.step(5);
        EXPECT_EQ(written(), "Sói Trắng");
    }
}

TEST(LateNewsTest, WhatThePlayerHasOpenedGivesWayForAWhile) {
    const struct {
        const char* name;
        std::function<void()> open;
        std::function<void(practice::Player&)> comes;
    } cases[] = {{"own question", [] { GameScreen::cmdSetDoSat()->perform(); },
                  [](practice::Player& player) { practice::inform(player, "Bảo trì"); }},
                 {"settings", GameCanvas::start_Volume_Dialog,
                  [](practice::Player& player) { practice::inform(player, "Bảo trì"); }},
                 {"chat window", GameCanvas::start_Chat_Dialog, askForCode}};
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        GameServer server;
        Playing game(server);
        TabScope tab(0);
        // The cases open their dialogs in different slots. What counts as shown is the dialog in
        // the first slot, and the one in the second only if the first is empty.
        auto shown = [] {
            return GameCanvas::currentDialog() ? GameCanvas::currentDialog() : GameCanvas::subDialog();
        };
        byHand(c.open);
        // The reference is kept to compare identity: the very same dialog has to return, and not a
        // new one of the same kind.
        const Ref<MainDialog> own = shown();
        game.hear(c.comes);
        ASSERT_TRUE(game.until([&] { return shown() != own; }));
        MsgDialog::closeDialog();
        EXPECT_EQ(shown(), own);
        game.hear(c.comes);
        ASSERT_TRUE(game.until([&] { return shown() != own; }));
        // Changing the screen while the player's dialog is covered must drop it from below as
        // well. Otherwise closing the news later would bring it up over a screen it was not opened
        // on.
        GameCanvas::load()->Show();
        EXPECT_FALSE(GameCanvas::isOpen(own)) << "it belongs to the screen";
    }
}

// He is on his way to something else, and the form is there afterwards.
TEST(LateNewsTest, AFormWaitsForThePlayer) {
    // The plus turns each lambda into a plain function pointer. Without it the two would have
    // different types and could not stand in one braced list.
    for (auto* goOn : {+[] { GameScreen::cmdShowChat()->perform(); }, +[] { GameScreen::cmdMenu()->perform(); }}) {
        GameServer server;
        Playing game(server);
        TabScope tab(0);
        game.hear(askForCode);
        ASSERT_TRUE(game.until([] { return bool(GameCanvas::subDialog().as<FormDialog>()); }));
        const Ref<MainDialog> form = GameCanvas::subDialog();
        byHand(goOn);
        // Only the way into the chat window needs Escape, because that window takes the slot of
        // the form. On the other way nothing is pressed, and the form has to be in its slot all
        // the same.
        if (GameCanvas::subDialog() == GameCanvas::msgchat()) game.stage.press(host::Key::Escape);
        game.stage.step(5);
        EXPECT_EQ(GameCanvas::subDialog(), form);
        MsgDialog::closeDialog();
        EXPECT_FALSE(isAnythingOpen());
    }
}

// However often somebody asks, there is one question to answer, and it is the last one.
TEST(LateNewsTest, ANewerQuestionTakesThePlaceOfAnOlderOne) {
    GameServer server;
    Playing game(server, 480, 320);
    TabScope tab(0);
    byHand([] { GameScreen::cmdSetDoSat()->perform(); }); // his own counts, too
    // The notice comes fourth and the question numbered 78 last. Since a notice is not a question,
    // it is the one thing that may survive beneath the last question; the player's own, number 77
    // and both forms are replaced.
    const std::function<void(practice::Player&)> questions[] = {
        askForGold, askForCode, askForName, [](practice::Player& player) { practice::inform(player, "Bảo trì"); },
        [](practice::Player& player) { practice::ask(player, 78, 3, "Trả 600 vàng?"); }};
    // Each one is let in completely before the next is sent, so the order in which they arrive is
    // the order of the array.
    for (const auto& ask : questions) {
        game.hear(ask);
        game.settle();
        game.stage.step(3);
    }
    game.stage.press(host::Key::Return);
    // The reply carries 78 and 3, the numbers of the last question. A reply with 77 would mean
    // that an older one had come up again.
    EXPECT_EQ(game.answer(Cmd_Message::DIALOG_SERVER), (Bytes{0, 78, 3, 1}));
    ASSERT_TRUE(GameCanvas::currentDialog()) << "nobody has closed the notice";
    EXPECT_EQ(GameCanvas::currentDialog()->strinfo.front(), "Bảo trì");
    game.stage.press(host::Key::Return);
    EXPECT_FALSE(isAnythingOpen());
    // After that single reply there is no other: the questions that were replaced vanish without
    // being answered on the player's behalf.
    EXPECT_EQ(game.requests(Cmd_Message::DIALOG_SERVER), 0);
}

TEST(LateNewsTest, AnotherMapClosesQuestionsAlone) {
    struct Case {
        const char* name;
        std::function<void(practice::Player&)> comes;
        std::string written;
        // Whether the dialog is still open after the move. The same form is tried untouched and
        // with "Sói" in it, because typed text is what saves it.
        bool stays;
    } const cases[] = {
        {"question", askForGold, "", false},
        {"form", askForName, "", false},
        {"written form", askForName, "Sói", true},
        {"notice", [](practice::Player& player) { practice::inform(player, "Bảo trì"); }, "", true}};
    for (const int map : {0, 1}) { // another area of the first, or another map
        for (const Case& c : cases) {
            SCOPED_TRACE(c.name);
            GameServer server;
            Playing game(server);
            TabScope tab(0);
            game.hear(c.comes);
            ASSERT_TRUE(game.until(isAnythingOpen));
            game.stage.step(5);
            if (!c.written.empty()) game.stage.host.editor->type(c.written);
            game.stage.step(5);
            // The last argument is the area. It is 1 in both rounds, so waiting for area 1
            // recognises the arrival even when the map stays 0.
            game.hear([=](practice::Player& player) { player.travel(map, 20, 20, 1); });
            ASSERT_TRUE(game.until([] { return LoadMap::Area() == 1; }));
            game.enterMap();
            EXPECT_EQ(isAnythingOpen(), c.stays);
        }
    }
}

// It closes by itself after a second.
TEST(LateNewsTest, TheReportOfAutomaticPlayHidesNothing) {
    for (bool isQuestion : {true, false}) {
        SCOPED_TRACE(isQuestion ? "question" : "notice");
        GameServer server;
        Playing game(server);
        TabScope tab(0);
        game.hear([=](practice::Player& player) {
            isQuestion ? askForGold(player) : practice::inform(player, "Bạn nhận được 500 vàng");
        });
        ASSERT_TRUE(game.until(isAnythingOpen));
        const Ref<MainDialog> before = GameCanvas::currentDialog();
        // Text and flag are set by hand in place of a report from the server; the report then
        // opens at once and takes the slot of whatever was there.
        MainRMS::showAuto() = "...";
        MainRMS::isLoadShowAuto() = true;
        EXPECT_TRUE(MainRMS::tellOfAuto());
        EXPECT_NE(GameCanvas::currentDialog(), before);
        // These steps outlast the report. No key is pressed, so the earlier dialog can only have
        // returned because the report closed itself.
        game.stage.step(100);
        EXPECT_EQ(GameCanvas::currentDialog(), before);
    }
}

TEST(LateNewsTest, WhatHeHasBegunIsThereAfterAllOtherForms) {
    GameServer server;
    Playing game(server);
    TabScope tab(0);
    // Waits until the slot holds another dialog, so that forms sent in a row are really opened one
    // after the other. A failed assertion in here leaves only the lambda, and the test goes on.
    auto open = [&](const practice::Form& form) {
        const Ref<MainDialog> before = GameCanvas::subDialog();
        game.hear([&](practice::Player& player) { practice::openForm(player, form); });
        ASSERT_TRUE(game.until([&] { return GameCanvas::subDialog() != before; }));
    };
    open({6, 1, "Lập bang", {"Tên"}});
    game.stage.step(5);
    game.stage.host.editor->type("Sói");
    game.stage.step(5);
    // Five more forms, 10 to 14, all left empty. A single close has to lead straight back to the
    // written one, so the empty ones must not have piled up.
    for (int id = 10; id < 15; ++id) open({id, 1, "Quà", {"Mã"}});
    MsgDialog::closeDialog();
    game.stage.step(5);
    EXPECT_EQ(written(), "Sói");
}

struct SlowLine : GameServer {
    SlowLine() {
        // Set while the server is built, before a client is connected to it, so that the delay
        // holds from the first exchange on.
        with([](practice::World& world) { world.misbehaviour.answersAfter = 2000; });
    }
};

// He has closed the box that waits, and writes a letter.
TEST(LateNewsTest, ALateListLeavesALetterAlone) {
    const struct {
        const char* name;
        void (*ask)();
    } cases[] = {{"friends", [] { GameScreen::cmdListFriend()->perform(); }},
                 {"areas", GameScreen::doArea},
                 {"shop", [] { GlobalService::Dynamic_Menu(-3, 0, 0); }}};
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        SlowLine server;
        Playing game(server);
        TabScope tab(0);
        // Lets what the start of the game has set in motion arrive first, so that the list asked
        // for next is the late one.
        game.stage.step(200);
        c.ask();
        game.stage.step(30);
        // Guarded because an answer to the request may not have put a box in this slot.
        if (GameCanvas::currentDialog()) MsgDialog::closeDialog();
        GameCanvas::msgchat()->openChat("lan");
        GameCanvas::start_Chat_Dialog();
        game.stage.step(5);
        game.stage.host.editor->type("Chào bạn");
        // Together with the 30 and 5 steps before, the list has had 185 steps since it was asked
        // for, enough to arrive while the letter is open.
        game.stage.step(150);
        EXPECT_EQ(GameCanvas::subDialog(), GameCanvas::msgchat());
        // Opening the window once more must neither empty the field nor take the keyboard away
        // from it.
        GameCanvas::start_Chat_Dialog();
        EXPECT_EQ(written(), "Chào bạn");
    }
}

TEST(LateNewsTest, ALateListAnswersNoQuestion) {
    for (bool isForm : {false, true}) {
        SCOPED_TRACE(isForm ? "form" : "question");
        SlowLine server;
        Playing game(server);
        TabScope tab(0);
        game.stage.step(200);
        game.hear([=](practice::Player& player) {
            if (isForm)
                practice::openForm(player, {5, 1, "Lập bang", {"Tên", "Tên tắt"}});
            else
                practice::ask(player, 77, 3, "Vào bang SON chứ?");
        });
        game.stage.step(80);
        GameScreen::doArea(); // what the server asks is still under way
        // By now the server's question has had 200 steps and the list of areas 120. The list,
        // asked for later, comes in upon the open question and must not close it along with its
        // own waiting box.
        game.stage.step(120);
        EXPECT_TRUE(isAnythingOpen());
    }
}

} // namespace
} // namespace duskhold::test
