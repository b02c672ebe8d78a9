/*
 * Types into real text fields at several speeds, with and without an input method, and checks that
 * each word ends up where the focus was when its keys were struck. Keys, clicks and other events
 * are first lined up in the Typist, and play() then runs frames until they are used up. Nothing
 * typed is in a field before play() returns. The tests cover forms, name and password, and the
 * chat.
 */
#include "texts/T.h"
#include "app/FormDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/TField.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "host/Typist.h"
#include "items/MainTabNew.h"
#include "net/GlobalLogicHandler.h"
#include "platform/mGraphics.h"
#include "social/ChatTextField.h"
#include "social/MsgChat.h"
#include "tabs/FiveClients.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

// Two tabs on their login screens, a form of the server over the first one, and somebody who types into it: with
// that many milliseconds from key to key, and with or without an input method.
class TypingTest : public testing::TestWithParam<std::tuple<int, bool>> {
protected:
    TypingTest() {
        // Tab 1 comes last, so it is the one in front.
        for (int tab : {2, 1}) {
            tabs.open(tab);
            EXPECT_TRUE(clients.shows(tab, GameCanvas::login));
        }
        auto [pause, hasMethod] = GetParam();
        stage.host.keyFeed = std::make_unique<Typist>(hasMethod);
        typist().pause = pause;
    }

    // The cast relies on the constructor, which put a Typist there.
    Typist& typist() { return static_cast<Typist&>(*stage.host.keyFeed); }

    // Set as a sub-dialog, so currentDialog() does not return it; the test of the words builds on
    // that.
    static Ref<FormDialog> open() {
        const std::vector<std::string> labels{"Name", "Code"};
        auto form = make<FormDialog>(labels, make<iCommand>("OK", -1), 3, 5, "Form");
        GameCanvas::setSubDialog(form);
        return form;
    }
    // One of the frames takes longer.
    struct Stall {
        double seconds;
        int frame;
    };
    // Plays what is lined up. With a stall of 0.5 s in frame 1, that frame takes 0.504 s and many
    // keys arrive in it together.
    void play(Stall stall = {0, 0}) {
        // Frames without a tick, with one, and with several.
        constexpr double frames[] = {0.02, 0.004, 0.004, 0.02, 0.004, 0.004, 0.004, 0.06};
        // Eight frames make 0.12 s, so the limit of 4000 frames is 60 s without the stall. It
        // keeps a feed that never ends from hanging the test.
        for (int i = 0; i < 4000 && !typist().isDone(); ++i)
            stage.host.loop.step(frames[i % std::size(frames)] + (i == stall.frame ? stall.seconds : 0));
        stage.step(10);
        // A word may still be in the hands of the input method at the end; this puts it into the
        // field.
        if (stage.host.editor) stage.host.editor->finishComposition();
    }
    // Runs the test for each length and frame of the stall, 12 times in all. The body has to set
    // up its fields anew each time.
    static void withStalls(const std::function<void(Stall)>& type) {
        for (double seconds : {0.0, 0.5, 1.0, 2.0})
            for (int frame : {0, 1, 2}) {
                SCOPED_TRACE(std::to_string(seconds) + " s in frame " + std::to_string(frame));
                type({seconds, frame});
            }
    }
    // Logical pixels.
    void click(int x, int y) {
        const int zoom = mGraphics::zoomLevel();
        typist().click(x * zoom, y * zoom);
    }
    // Beside the text.
    void clickOn(const TField& field, int below = 0) {
        // The right end of a field, 30 wide, is not for the text. The click lands 5 before it: in
        // a field at x 100 with width 120 that is x 185.
        constexpr int othersPart = 30;
        click(field.x + field.width - othersPart - 5, field.y + 10 + below);
    }
    void clickOnSecond() {
        constexpr int toNext = 48;
        // The place is worked out when the click is lined up, not when it is played. The first
        // field still has the focus then, and the second one lies 48 below.
        clickOn(*TField::currentTField().lock(), toNext);
    }
    // What the keys leave behind where no input method sees them.
    std::string plain(std::string text) const {
        // Without an input method "điđô" is expected as "ddiddoo". The loop ends because the keys
        // put in do not contain the word they replace.
        const bool hasMethod = std::get<bool>(GetParam());
        for (auto& [word, keys] : {std::pair{"đi", "ddi"}, {"đô", "ddoo"}})
            for (std::size_t at; !hasMethod && (at = text.find(word)) != text.npos;)
                text.replace(at, std::string_view(word).size(), keys);
        return text;
    }

    FiveClients clients{1024, 600, false};
    Stage& stage = clients.stage;
    FiveTabHost& tabs = clients.tabs;
};

INSTANTIATE_TEST_SUITE_P(AtAnySpeed, TypingTest,
                         testing::Combine(testing::Values(0, 5, 15, 100), testing::Bool()));

// "đi" is typed into the first field, then something happens, then "đô" is typed.
TEST_P(TypingTest, EachWordStandsOnceAndWhereItWasTyped) {
    // Expected are the two fields of the form, and in later whatever stands in the name field of
    // tab 2 or in another form. After Escape, a notice or a lost line, the second word must appear
    // nowhere.
    struct {
        const char* what;
        std::function<void()> happens;
        const char *first, *second, *later = "";
    } cases[] = {
        {"nothing", [] {}, "điđô", ""},
        {"a blank", [&] { typist().type(" "); }, "đi đô", ""},
        {"Tab", [&] { typist().press(SDLK_TAB); }, "đi", "đô"},
        {"Return", [&] { typist().press(SDLK_RETURN); }, "đi", "đô"},
        {"an arrow to the next field", [&] { typist().press(SDLK_DOWN); }, "đi", "đô"},
        {"an arrow in the text", [&] { typist().press(SDLK_HOME); }, "đôđi", ""},
        {"a click on the next field", [&] { clickOnSecond(); }, "đi", "đô"},
        {"a click beside", [&] { typist().click(5, 5); }, "điđô", ""},
        {"Ctrl+A", [&] { typist().press(SDLK_a, KMOD_LCTRL); }, "đô", ""},
        {"Ctrl+V", [&] { typist().press(SDLK_v, KMOD_LCTRL); }, "đi+đô", ""},
        {"a digit of the keypad", [&] { typist().press(SDLK_KP_1); }, "đi1đô", ""},
        {"Escape", [&] { typist().press(SDLK_ESCAPE); }, "đi", ""},
        {"another tab", [&] { typist().press(SDLK_2, KMOD_LCTRL); }, "đi", "", "đô"},
        {"a notice", [&] { typist().meanwhile([] { GameCanvas::start_Ok_Dialog("notice"); }); }, "đi", ""},
        {"a lost line", [&] { typist().meanwhile([] { GlobalLogicHandler::isDisconnect() = true; }); }, "đi", ""},
        {"another form",
         [&] { typist().meanwhile([] { GameCanvas::end_Dialog(), GameCanvas::setDialog(open()); }); }, "đi", "",
         "đô"},
    };
    // What Ctrl+V pastes between the two words.
    SDL_SetClipboardText("+");
    for (auto& c : cases) {
        SCOPED_TRACE(c.what);
        {
            TabScope second(1);
            GameCanvas::login()->Show();
            LoginScreen::tfusername()->setText("");
            // Makes the name field of tab 2 empty and ready, so that after the switch the second
            // word has a place to go.
            LoginScreen::tfusername()->setFocus(true);
        }
        // The case with another tab leaves tab 2 in front, so each case begins by going back.
        tabs.select(1);
        TabScope first(0);
        GameCanvas::login()->Show();
        Ref<FormDialog> form = open();
        stage.beforePress();

        typist().type("ddi");
        c.happens();
        typist().type("ddoo");
        play();
        // The reference keeps the form readable even where the case has closed it.
        EXPECT_EQ(form->getarrayText(), (std::vector<std::string>{plain(c.first), plain(c.second)}));
        std::string later = LoginScreen::tfusername.of(1)->getText();
        if (auto other = GameCanvas::currentDialog().as<FormDialog>()) later += other->getarrayText().front();
        EXPECT_EQ(later, plain(c.later));
    }
}

// No input method spoils it: "wow" would become "ưoư". The name of an account has small letters only.
TEST_P(TypingTest, APasswordIsWhatTheKeysSay) {
    TabScope tab(0);
    // The password field is reached by key and by click, as either one has to end the word before
    // it.
    const std::function<void()> ways[] = {[&] { typist().press(SDLK_TAB); },
                                          [&] { clickOn(*LoginScreen::tfpassword()); }};
    for (auto& goToPassword : ways)
        withStalls([&](Stall stall) {
            GameCanvas::login()->Show();
            constexpr int openAccount = 5;
            GameCanvas::login()->commandPointer(openAccount, -1);
            for (auto& field : {LoginScreen::tfpassword(), LoginScreen::tfusername()}) field->setText("");
            stage.beforePress();
            clickOn(*LoginScreen::tfusername());
            // Shift+L and "an" give "lan" in the name. Shift+W and "ow #2024" give "Wow2024": the
            // capital stays, while the blank and the # are left out.
            typist().press(SDLK_l, KMOD_LSHIFT);
            typist().type("an");
            goToPassword();
            typist().press(SDLK_w, KMOD_LSHIFT);
            typist().type("ow #2024");
            typist().press(SDLK_RETURN);
            play(stall);
            EXPECT_EQ(LoginScreen::tfusername()->getText(), "lan");
            EXPECT_EQ(LoginScreen::tfpassword()->getText(), "Wow2024");
        });
}

TEST_P(TypingTest, WhatFollowsTheKeyOfTheChatStandsInTheChat) {
    TabScope tab(0);
    GameScreen::player() = make<Player>(1, MainObject::CAT_PLAYER, "me", 0, 0);
    GameCanvas::game()->Show();
    stage.step(5);
    // The first c opens the chat and is not part of the text: "ctoi" leaves "toi", and "ccc"
    // leaves "cc". The digit in "c1lan" must not work as a key of the game.
    for (const char* text : {"ctoi", "cmai", "c1lan", "ccc"}) {
        typist().type(text);
        play();
        EXPECT_TRUE(ChatTextField::isShow()) << text;
        EXPECT_FALSE(GameCanvas::currentDialog()) << text;
        EXPECT_EQ(TField::currentTField().lock()->getText(), text + 1);
        ChatTextField::gI()->setChat(); // closes it
        stage.step(5);
    }
}

TEST_P(TypingTest, ASentenceBehindAClickGoesToWhomItChose) {
    TabScope tab(0);
    GameScreen::player() = make<Player>(1, MainObject::CAT_PLAYER, "me", 0, 0);
    MsgChat& chat = *GameCanvas::msgchat();
    withStalls([&](Stall stall) {
        // Each run needs the same order: the news at 0 and selected, then "an" at 1 and "binh" at
        // 2.
        MsgChat::vecChatTab().removeAllElements();
        chat.addNewChat(T().tinden, "", "news", ChatDetail::TYPE_SERVER, true);
        for (const char* name : {"an", "binh"}) chat.addNewChat(name, "", "hi", ChatDetail::TYPE_CHAT, false);
        GameCanvas::start_Chat_Dialog();
        stage.step();

        // The selected conversation is three times as wide as the others.
        const int side = MainTabNew::wOneItem(), margin = 16, wide = 70;
        for (int person : {0, 1}) {
            // For "an" the wide one before it is the news. For "binh" it is "an", chosen by the
            // first click, and the news has shrunk to one side. The sum is right for both because
            // one wide tab lies before either of them.
            click(chat.xDia + margin + person * side + wide + side / 2, chat.yDia + side / 2);
            typist().type(person == 0 ? "xin chao" : "di thoi");
            typist().press(SDLK_RETURN);
        }
        // Both sentences are lined up before a frame runs. After a long stall the first one must
        // still go to "an", although the click on "binh" is waiting behind it.
        play(stall);
        const auto& conversations = MsgChat::vecChatTab();
        EXPECT_EQ(conversations.elementAt(1)->vecDetail.lastElement().text, "me: xin chao");
        EXPECT_EQ(conversations.elementAt(2)->vecDetail.lastElement().text, "me: di thoi");
        GameCanvas::end_Dialog();
    });
}

TEST_P(TypingTest, SentencesInARowAreSentOneByOne) {
    TabScope tab(0);
    GameScreen::player() = make<Player>(1, MainObject::CAT_PLAYER, "me", 0, 0);
    GameCanvas::msgchat()->openChat("an");
    GameCanvas::start_Chat_Dialog();
    const auto& lines = MsgChat::curentfocus()->vecDetail;
    // The conversation may already have lines, so what was said is counted from here.
    const int before = lines.size();
    stage.step(5);
    for (auto* word : {"ddi", "ddoo", "ddi"}) {
        typist().type(word);
        // Return has to finish the word of the input method and send it before the next key
        // counts. Otherwise words would run together or stay behind.
        typist().press(SDLK_RETURN);
    }
    play();
    std::vector<std::string> said;
    for (int i = before; i < lines.size(); ++i) said.push_back(lines.elementAt(i).text);
    EXPECT_EQ(said, (std::vector<std::string>{"me: " + plain("đi"), "me: " + plain("đô"), "me: " + plain("đi")}));
}

} // namespace
} // namespace duskhold::test
