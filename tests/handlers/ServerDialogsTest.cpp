/*
 * Checks what the client opens when the server asks, tells or offers something, and which bytes go
 * back. A test lets the practice server speak through player.hear(), waits with until() for the
 * dialog or menu, answers as a player would, and reads what the server received. The table of
 * exchanges runs in two window sizes and two languages, with mouse and keys. The single tests
 * after it cover questions that arrive while the player types, clicks or fights, and then forms,
 * messages, talks with an NPC and empty menus.
 */
#include "app/BoxDialog.h"
#include "app/FieldDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/OpenDialog.h"
#include "app/TField.h"
#include "app/iCommand.h"
#include "login/Playing.h"
#include "net/Cmd_Message.h"
#include "platform/mSystem.h"
#include "practice/Conversation.h"
#include "social/MsgChat.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

using host::Key;
using Code = Cmd_Message;

// A menu is not found through openDialog(), so both places are asked.
bool isSomethingOpen() { return openDialog() || GameCanvas::menu2()->isShowMenu; }

// How a player answers.
struct Hand {
    Playing& player;

    // The click goes where the button says it is, so a button that is placed elsewhere in another
    // window size is still hit.
    void clickButton(int index) {
        Ref<iCommand> button = openDialog()->buttons().elementAt(index);
        player.click(button->xCmd, button->yCmd);
    }
    // Rows are counted down from the height of the closing cross: entry 1 lies 33 + 32 = 65 below
    // it. The step afterwards gives the menu time to act on the click.
    void clickEntry(int index) {
        constexpr int toFirstRow = 33, rowHeight = 32;
        const iCommand& cross = *GameCanvas::menu2()->right;
        player.click(GameCanvas::hw(), cross.yCmd + toFirstRow + index * rowHeight);
        player.stage.step();
    }
    void press(std::initializer_list<Key> keys) {
        for (Key key : keys) player.stage.press(key);
    }
    // Text goes to the host's editor and not through single keys, so a field must be open for
    // editing before this is called.
    void type(const std::string& text) { player.stage.host.editor->type(text); }
};

// What the server opens, and what it hears when a player answers with the mouse and with the keys.
struct Exchange {
    const char* name;
    void (*open)(practice::Player&, const Texts&);
    int command;
    void (*mouse)(Hand);
    Bytes toMouse;
    void (*keys)(Hand);
    Bytes toKeys;
};

// Numbers are sent with the high byte first, and negative ones as two's complement: 300 becomes 1,
// 44 because 1 * 256 + 44 = 300, and -112 in one byte is 0x90. The last byte of the question's
// answer is 1 for the first button and 0 for the second.
const std::vector<Exchange> exchanges{
    {"question",
     [](practice::Player& player, const Texts& t) { practice::ask(player, 300, -112, t.hoithoat); },
     Code::DIALOG_SERVER,
     [](Hand hand) { hand.clickButton(0); },
     {1, 44, 0x90, 1},
     [](Hand hand) {
         // Right moves from the first button to the second, so that Return refuses and the answer
         // ends in 0.
         hand.press({Key::Right, Key::Return});
     },
     {1, 44, 0x90, 0}},
    {"form",
     [](practice::Player& player, const Texts& t) {
         // The answer repeats -5 as 0xFF, 0xFB and 3 as 0, 3, then gives the number of fields and
         // each text behind its length in two bytes. Left as it was, "an" is 0, 2, 'a', 'n', and
         // the empty field is 0, 0.
         practice::openForm(player, {-5, 3, t.info, {t.username, t.soluong}, {"an", ""}, true});
     },
     Code::DIALOG_MORE_OPTION_SERVER,
     [](Hand hand) { hand.clickButton(0); },
     {0xFF, 0xFB, 0, 3, 2, 0, 2, 'a', 'n', 0, 0},
     [](Hand hand) {
         // Typing continues the text that is already there, so "an" becomes "anh". The first
         // Return only goes on to the second field; the next one sends the form.
         hand.type("h");
         hand.press({Key::Return});
         hand.type("12");
         hand.press({Key::Return});
     },
     {0xFF, 0xFB, 0, 3, 2, 0, 3, 'a', 'n', 'h', 0, 2, '1', '2'}},
    {"top-up",
     [](practice::Player& player, const Texts& t) {
         // 260 is sent as 1, 4, followed by one field. Clicking at once sends that field empty,
         // with length 0.
         practice::openTopUp(player, 260, {t.soluong}, t.buy, t.naptien);
     },
     Code::NAP_TIEN,
     [](Hand hand) { hand.clickButton(0); },
     {1, 4, 1, 0, 0},
     [](Hand hand) {
         hand.type("7");
         hand.press({Key::Return});
     },
     {1, 4, 1, 0, 1, '7'}},
    {"arena",
     [](practice::Player& player, const Texts& t) {
         practice::inform(player, t.TimeThachDau, "https://localhost/", practice::arenaInvitation);
     },
     Code::INFO_FROM_SERVER,
     [](Hand hand) { hand.clickButton(0); },
     {15},
     [](Hand hand) { hand.press({Key::Return}); },
     {15}},
    {"menu",
     [](practice::Player& player, const Texts& t) {
         // The answer is -56 in two bytes, the 2 from the call, and the index of the entry,
         // counted from 0.
         practice::openMenu(player, -56, 2, t.giaotiep, {t.buy, t.sell, t.help});
     },
     Code::DYNAMIC_MENU,
     [](Hand hand) { hand.clickEntry(1); },
     {0xFF, 0xC8, 2, 1},
     [](Hand hand) {
         // Up from the first entry goes round to the last of the three, index 2.
         hand.press({Key::Up, Key::Return});
     },
     {0xFF, 0xC8, 2, 2}},
};

class ServerDialogsTest : public testing::TestWithParam<std::tuple<int, Language>> {};

TEST_P(ServerDialogsTest, EachKindIsAnsweredWithMouseAndKeys) {
    auto [width, language] = GetParam();
    GameServer server;
    Playing player(server, width, width == 480 ? 320 : 600);
    setLanguage(language, true);
    for (const Exchange& exchange : exchanges) {
        SCOPED_TRACE(exchange.name);
        for (auto& [answer, payload] :
             {std::pair(exchange.mouse, exchange.toMouse), {exchange.keys, exchange.toKeys}}) {
            // Whatever the previous answer left open has to go first, or until() would be content
            // with the old dialog.
            GameCanvas::end_Dialog();
            // The texts are looked up here, when the function is made, and not when the server
            // gets to run it. The parameter named server is the practice player, and hides the
            // GameServer outside.
            player.hear([&, &t = T()](practice::Player& server) { exchange.open(server, t); });
            ASSERT_TRUE(player.until(isSomethingOpen));
            player.stage.step();
            player.stage.shoot(std::string("server-") + exchange.name + "-" + std::to_string(width) +
                               (language == Language::English ? "-en" : "-vi"));
            // The answer comes after the step and the picture, because Hand reads the positions of
            // the buttons at the moment it clicks.
            answer({player});
            EXPECT_EQ(player.answer(exchange.command), payload);
        }
    }
}

// Test names may hold only letters, digits and underscores, so 480 in Vietnamese becomes "480_vi".
std::string nameOf(const testing::TestParamInfo<std::tuple<int, Language>>& info) {
    auto [width, language] = info.param;
    return std::to_string(width) + (language == Language::English ? "_en" : "_vi");
}

// Two widths and two languages make four tests, each with five exchanges answered in two ways.
INSTANTIATE_TEST_SUITE_P(Screens, ServerDialogsTest,
                         testing::Combine(testing::Values(480, 1024),
                                          testing::Values(Language::Vietnamese, Language::English)),
                         nameOf);

// Whoever types a sentence to its end has not agreed to pay, and finds it again.
TEST(ServerDialogTest, AQuestionIsNotAnsweredByWhatIsTypedElsewhere) {
    GameServer server;
    Playing player(server, 480, 320);
    GameCanvas::msgchat()->openChat("an");
    GameCanvas::start_Chat_Dialog();
    player.stage.step();
    player.stage.host.editor->type("wait");
    player.stage.step();
    player.hear([](practice::Player& player) { practice::ask(player, 300, -112, "2 gems?"); });
    ASSERT_TRUE(player.until([] { return bool(GameCanvas::currentDialog()); }));
    // Without readFirst(), the Return that follows must count as part of the chat and not as an
    // answer.
    player.stage.hurry(); // he reads nothing but his sentence
    player.stage.press(Key::Return);
    player.stage.step(5);
    ASSERT_TRUE(GameCanvas::currentDialog());
    EXPECT_EQ(player.requests(Code::DIALOG_SERVER), 0);

    readFirst(player.stage);
    player.stage.press(Key::Return);
    EXPECT_EQ(player.answer(Code::DIALOG_SERVER), (Bytes{1, 44, 0x90, 1}));
    // The question only covered the chat: once it is answered, the chat is back with the text
    // typed so far.
    EXPECT_EQ(GameCanvas::subDialog(), GameCanvas::msgchat());
    EXPECT_EQ(MsgChat::curentfocus()->tfchat->getText(), "wait");
}

// Nor has he who was about to answer another question.
TEST(ServerDialogTest, AQuestionIsNotAnsweredByThePressThatWasMeantForTheOneBefore) {
    GameServer server;
    Playing player(server, 480, 320);
    GameCanvas::start_Left_Dialog("1 potion?", make<iCommand>("Buy", BoxDialog::closeDialog));
    // Kept so that until() can tell the server's question from the dialog that was already open;
    // waiting for just any dialog would end at once.
    const Ref<MainDialog> before = GameCanvas::currentDialog();
    player.hear([](practice::Player& player) { practice::ask(player, 300, -112, "2 gems?"); });
    ASSERT_TRUE(
        player.until([&] { return GameCanvas::currentDialog() && GameCanvas::currentDialog() != before; }));
    player.stage.hurry();
    // Both ways of agreeing are tried on the new question, and neither may reach the server before
    // it could be read.
    Hand{player}.clickButton(0);
    player.stage.press(Key::Return);
    player.stage.step(5);
    EXPECT_EQ(player.requests(Code::DIALOG_SERVER), 0);
    readFirst(player.stage);
    Hand{player}.clickButton(0);
    EXPECT_EQ(player.answer(Code::DIALOG_SERVER), (Bytes{1, 44, 0x90, 1}));
}

// Nor has he who fights: both keys strike, and both would agree.
TEST(ServerDialogTest, AFightAnswersNothing) {
    GameServer server;
    Playing player(server, 480, 320);
    player.stage.hurry();
    // The blows go 5, Return, Return, 5 and so on, with 0.2 seconds of the loop's time between
    // them. The twelve struck after the question arrived last 2.4 seconds together, and none may
    // count as an answer.
    auto fight = [&](int blows) {
        constexpr double pause = 0.2;
        for (int i = 0; i < blows; ++i) {
            player.stage.press(i % 3 ? Key::Return : Key::Digit5);
            player.stage.host.loop.step(pause);
        }
    };
    // Two blows come first, so that the question arrives in the middle of a fight.
    fight(2);
    player.hear([](practice::Player& player) { practice::ask(player, 300, -112, "2 gems?"); });
    ASSERT_TRUE(player.until([] { return bool(GameCanvas::currentDialog()); }));
    fight(12);
    EXPECT_TRUE(GameCanvas::currentDialog());
    EXPECT_EQ(player.requests(Code::DIALOG_SERVER), 0);
}

// Older servers say less about a form.
TEST(ServerDialogTest, AFormOpensWithWhatTheServerSaidOfIt) {
    GameServer server;
    Playing player(server, 480, 320);
    struct {
        // The form has three fields, so missing texts are filled up with empty ones. An empty text
        // in the middle keeps its place: "c" stays with the third field.
        practice::Lines texts, shown;
    } cases[] = {{{}, {"", "", ""}}, {{"a"}, {"a", "", ""}}, {{"a", "", "c"}, {"a", "", "c"}}};
    for (auto& c : cases) {
        // The form of the case before must be closed, or until() would find it and the old texts
        // would be compared.
        GameCanvas::end_All_Dialogs();
        player.hear([&](practice::Player& player) {
            practice::openForm(player, {1, 2, "Form", {"A", "B", "C"}, c.texts, true});
        });
        ASSERT_TRUE(player.until(isSomethingOpen));
        EXPECT_EQ(openDialog().as<FieldDialog>()->getarrayText(), c.shown);
    }
    player.stage.shoot("server-form-with-hints");
}

TEST(ServerDialogTest, AMessageStopsThePlayerAndMayOfferAPage) {
    GameServer server;
    Playing player(server, 480, 320);
    Player& own = *GameScreen::player();
    own.isBinded = true; // he stays on his way, and in his pose
    // An hour, in milliseconds, which is longer than the test runs.
    own.timeBind = mSystem::currentTimeMillis() + 3'600'000;
    own.PlashNow = nullptr;
    // A message clears the way of a walking player, but one who is striking keeps both steps.
    for (auto [action, stepsLeft] : {std::pair{MainObject::AC_MOVE, 0}, {MainObject::AC_FIRE, 2}}) {
        own.Action = action;
        // Set once for both links, so the second message meets the way as the first one left it.
        own.posTransRoad = {1, 2};
        for (const std::string link : {"", "https://localhost/"}) {
            player.hear([&](practice::Player& player) { practice::inform(player, "News", link); });
            ASSERT_TRUE(player.until(isSomethingOpen));
            // A link adds a second button to the one that closes the message.
            EXPECT_EQ(openDialog()->buttons().size(), link.empty() ? 1 : 2);
            EXPECT_EQ(own.posTransRoad.size(), stepsLeft);
            GameCanvas::end_Dialog();
        }
    }
}

TEST(ServerDialogTest, AnNpcExplainsPageByPage) {
    GameServer server;
    Playing player(server, 480, 320);
    auto npc = make<MainObject>(7, MainObject::CAT_NPC, "Vornak", 0, 0);
    GameScreen::addPlayer(npc);
    Menu2& menu = *GameCanvas::menu2();
    // The client asks for its points twice when it enters.
    ASSERT_TRUE(player.until([&] { return player.requests(Cmd_Message::PLAYER_SUCKHOE) >= 2; }));
    player.hear([&, pages = T().story](practice::Player& player) {
        // Id 8 was not given to anybody here, so these words must not get in the way of what 7
        // explains afterwards.
        practice::explain(player, 8, {"Nobody is here to say it."});
        practice::letSay(player, 7, "Welcome");
        practice::tellPoints(player, 90, 5);
        practice::explain(player, 7, {pages[0], pages[1], "Bye"});
    });
    ASSERT_TRUE(player.until([&] { return menu.isShowMenu; }));
    // The greeting may be on show already or still wait for its turn; either will do.
    EXPECT_TRUE(npc->chat || npc->strChatPopup == "Welcome");
    EXPECT_EQ(Player::PointSucKhoe(), 90);
    EXPECT_EQ(Player::PointArena(), 5);
    // The first two pages offer two entries and the last only one. The first entry is chosen each
    // time: it turns the page, and on the last page closes the menu.
    for (int answers : {2, 2, 1}) {
        // The text runs in bit by bit, and the entries are counted only when it is complete.
        ASSERT_TRUE(player.until([&] { return menu.runText->checkDlgStep(); }));
        player.stage.shoot("server-help-" + std::to_string(answers));
        EXPECT_EQ(menu.menuItems.size(), answers);
        player.click(menu.menuItems.firstElement()->xCmd, menu.menuItems.firstElement()->yCmd);
    }
    EXPECT_FALSE(menu.isShowMenu);
}

TEST(ServerDialogTest, NewsScrollByAndAMenuMayHaveNoEntries) {
    GameServer server;
    Playing player(server, 480, 320);
    player.hear([](practice::Player& player) {
        practice::notify(player, practice::Notice::ForEverybody, "News");
        practice::notify(player, practice::Notice::ForPlayer, std::string(200, 'i'));
        practice::openMenu(player, 1, 2, "Sold out", {});
    });
    Menu2& menu = *GameCanvas::menu2();
    // The menu was sent last, so once it shows, both notices have been read as well.
    ASSERT_TRUE(player.until([&] { return menu.isShowMenu; }));
    EXPECT_EQ(GameScreen::VecInfoServer().size(), 1);
    EXPECT_EQ(GameScreen::VecInfoChar().size(), 1);
    player.stage.shoot("server-empty-menu");
    // With no entries to choose, the right command is the way out.
    player.click(menu.right->xCmd, menu.right->yCmd);
    EXPECT_FALSE(menu.isShowMenu);
}

} // namespace
} // namespace duskhold::test
