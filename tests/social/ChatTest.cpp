/*
 * Tests talking on two levels. A Company joins several players to one server, and what one of them
 * says has to arrive in the right conversation of another. ChatWindowTest has a single client in a
 * still game and hands lines straight to the message window, to check limits, news, focus and
 * closing; ChatPhoneTest repeats this with a keyboard on the screen. The state that they read,
 * such as the conversations, the events and the focused field, is static in the game's classes.
 */
#include "app/FormDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "social/Company.h"

#include "app/Client.h"
#include "app/StillGame.h"
#include "app/TField.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainTabNew.h"
#include "platform/mFont.h"
#include "social/ChatTextField.h"
#include "social/EventScreen.h"
#include "social/MsgChat.h"

#include <SDL.h>

namespace duskhold::test {
namespace {

// Gives an empty string both for a conversation that does not exist yet and for one without lines,
// so it can be asked again and again while a message is on its way.
std::string lastLine(const std::string& tab) {
    for (const Ref<ChatDetail>& chat : MsgChat::vecChatTab())
        if (chat->name == tab && !chat->vecDetail.isEmpty()) return chat->vecDetail.lastElement().text;
    return "";
}

// Where a name in the open conversation can be tapped.
void tapName(Company& company, const std::string& name) {
    const auto [x, y] = company.in(1, [&] {
        const auto& lines = MsgChat::curentfocus()->vecDetail;
        const MsgChat& window = *GameCanvas::msgchat();
        // Searches from the newest line upwards. If that name has said nothing, it ends at row 0
        // and the first line is tapped.
        int row = lines.size() - 1;
        while (row > 0 && lines.elementAt(row).speaker != name) --row;
        // Counts rows from the top of an unscrolled window. In a scrolled one the tap would land
        // on another line, which is why the test empties the conversations beforehand.
        const int top = window.yDia + MainTabNew::wOne5() + MainTabNew::wOneItem();
        return std::pair{window.xDia + 12, top + row * GameCanvas::hText + 8};
    });
    company.click(x, y);
}

// Goes through every way of talking with two players: aloud, in private after a tap on the name,
// then in the party and the clan. What is said in one step is the state that the next begins with.
TEST(ChatTest, PlayersTalkAloudInChannelsAndInPrivate) {
    Company company;
    // Waits for the line to be the last one of that conversation; on failure it tells what was
    // there instead.
    auto hears = [&](int tab, const std::string& conversation, const std::string& line) {
        EXPECT_TRUE(company.until(tab, [&] { return lastLine(conversation) == line; }))
            << line << " in " << conversation << ", not "
            << company.in(tab, [&] { return lastLine(conversation); });
    };
    // Conversations are found by their titles in these texts. Those of player 1 serve for both,
    // which works as long as both have the same ones.
    const Texts& t = *company.in(1, [] { return &T(); });

    company.goTo(2);
    company.stage.press(host::Key::C);
    company.stage.step(2);
    company.stage.host.editor->type("chào");
    company.stage.step(2);
    company.stage.shoot("chat-aloud");
    // What the villagers have said until now would make the window scroll.
    company.in(1, [] {
        for (const Ref<ChatDetail>& chat : MsgChat::vecChatTab()) chat->vecDetail.removeAllElements();
    });
    // Continues the word that already stands in the field, so one line arrives: "chào cả làng".
    company.type(" cả làng");
    hears(1, t.tinden, "an: chào cả làng");
    hears(2, t.tinden, "an: chào cả làng");
    company.stage.step(5);
    company.stage.shoot("chat-bubble");
    EXPECT_TRUE(company.in(2, [] { return ChatTextField::isShow(); })) << "for the next words";
    // An empty line says nothing and closes the field, which had stayed open after the last words.
    company.type("");
    EXPECT_FALSE(company.in(2, [] { return ChatTextField::isShow(); }));

    // The other one taps the name.
    company.goTo(1);
    company.in(1, [] { GameCanvas::start_Chat_Dialog(); });
    company.stage.step(2);
    company.stage.shoot("chat-inbox");
    tapName(company, "an");
    company.stage.shoot("chat-name");
    company.choose(&Texts::trochuyen);
    company.type("bạn đi đâu đấy?");
    // With player 2 the conversation bears the name of the one who writes to him.
    hears(2, "duskwalker", "duskwalker: bạn đi đâu đấy?");
    company.stage.shoot("chat-private");

    // The clan and the party are arranged on the server, as both players must belong to them
    // before the channels below can carry a word.
    company.server.with([](practice::World& world) {
        for (const char* name : {"an", "duskwalker"})
            world.playerOf(name)->character->clan = {500, "DUSK", 127, 1};
        practice::joinParty(world, "duskwalker", "an");
    });
    // The sentence is the same in both channels, so only the conversation in which it turns up
    // tells them apart. The speaker hears himself as well.
    for (const std::string& channel : {t.party, t.tabBangHoi}) {
        company.in(1, [&] {
            GameCanvas::msgchat()->openChat(channel);
            GameCanvas::start_Chat_Dialog();
        });
        company.type("ai ở đó?");
        hears(2, channel, "duskwalker: ai ở đó?");
        hears(1, channel, "duskwalker: ai ở đó?");
    }
    company.stage.shoot("chat-channel");
    company.stage.press(host::Key::Escape);
    company.stage.step(2);
    // True if either a dialog or a focused field is left. After Escape neither may remain, or the
    // game would not get its keys back.
    EXPECT_FALSE(company.in(1, [] { return GameCanvas::subDialog() || TField::currentTField().lock(); }));
}

// A player in a game where nothing else happens.
class ChatWindowTest : public testing::Test {
protected:
    explicit ChatWindowTest(int width = 480, int height = 320, bool isMobile = false)
        : client(width, height, isMobile) {
        client.stage.host.loop.add(keys);
        StillGame::play();
        GameScreen::player() = make<Player>(1, MainObject::CAT_PLAYER, "me", 0, 0);
        // This first message creates the inbox, so it stands before each conversation that a test
        // adds.
        hear(T().tinden, T().thongbaotuserver);
    }
    // The host's loop must let go of the keys before they are destroyed. The client still exists
    // here, since members go after this body.
    ~ChatWindowTest() override { client.stage.host.loop.remove(keys); }

    // Puts a line into the window as if it had arrived, without a server.
    static void hear(const std::string& tab, const std::string& text, int type = ChatDetail::TYPE_SERVER) {
        GameCanvas::msgchat()->addNewChat(tab, "", text, type, false);
    }
    void open(const std::string& tab) {
        GameCanvas::msgchat()->openChat(tab);
        GameCanvas::start_Chat_Dialog();
        client.tick(2);
    }
    static std::string shown() { return MsgChat::curentfocus()->name; }

    Keys keys;
    Client client;
};

TEST_F(ChatWindowTest, ConversationsKeepTheirLastLinesWhileTheWindowIsClosed) {
    for (int i = 0; i < 500; ++i) hear("an", std::to_string(i), ChatDetail::TYPE_CHAT);
    const auto& lines = MsgChat::vecChatTab().lastElement()->vecDetail;
    EXPECT_EQ(lines.size(), 80);
    // The lines are "0" to "499" and the last 80 are kept, so the oldest left is 500 - 80 = 420.
    EXPECT_EQ(lines.firstElement().text, "420");
    // A single huge line must not get round the limit either.
    hear("an", std::string(60'000, 'x'), ChatDetail::TYPE_CHAT);
    EXPECT_EQ(lines.size(), 80);
}

TEST_F(ChatWindowTest, StrangersWhoWriteForDaysFillNothing) {
    open("an");
    for (int i = 0; i < 5000; ++i) {
        hear("stranger " + std::to_string(i), "hi", ChatDetail::TYPE_CHAT);
        GameCanvas::addInfoCharServer("news");
    }
    // Making room must spare the conversation that is open and the inbox, while the newest
    // stranger still gets his place at the end.
    EXPECT_EQ(shown(), "an");
    EXPECT_EQ(MsgChat::vecChatTab().firstElement()->name, T().tinden);
    EXPECT_EQ(MsgChat::vecChatTab().lastElement()->name, "stranger 4999");
    EXPECT_LE(MsgChat::vecChatTab().size(), 100);
    EXPECT_LE(EventScreen::vecListEvent().size(), 100);
    EXPECT_LE(EventScreen::vecEventShow().size(), 100);
    EXPECT_LE(GameScreen::VecInfoServer().size(), 100);
}

TEST_F(ChatWindowTest, AClosedConversationHearsNothingMore) {
    open("an");
    // Held here so that it can still be examined after it has left the list.
    const Ref<ChatDetail> closed = MsgChat::curentfocus();
    GameCanvas::msgchat()->left->perform();
    GameCanvas::menu2()->menuItems.firstElement()->perform();
    EXPECT_EQ(shown(), T().tinden);
    GameCanvas::msgchat()->addStartChat(closed, "too late");
    // The one line is what a conversation has when it is opened; "too late" was not added.
    EXPECT_EQ(closed->vecDetail.size(), 1);
    EXPECT_FALSE(EventScreen::setEvent("an", MainEvent::CHAT));
    // The inbox stays: its menu closes the window.
    GameCanvas::msgchat()->left->perform();
    EXPECT_FALSE(GameCanvas::subDialog());
}

TEST_F(ChatWindowTest, WhoHasWrittenBlanksHasSaidNothing) {
    open("an");
    for (const char* text : {"", "   ", "hi"}) GameCanvas::msgchat()->addStartChat(MsgChat::curentfocus(), text);
    // That first line and "hi" make 2; the empty text and the spaces add nothing.
    EXPECT_EQ(MsgChat::curentfocus()->vecDetail.size(), 2);
}

TEST_F(ChatWindowTest, ANoticeInterruptsNoSentence) {
    open("an");
    client.stage.host.editor->type("hel");
    client.tick(2);
    GameCanvas::start_Ok_Dialog("notice");
    client.tick(2);
    // This Return answers the notice. If it reached the field as well, "hel" would be sent on its
    // own.
    client.stage.press(host::Key::Return);
    client.tick(2);
    EXPECT_FALSE(GameCanvas::currentDialog());
    // The field must have the keyboard again, with its text, so that the second half completes
    // "hello".
    ASSERT_TRUE(client.stage.host.editor);
    client.stage.host.editor->type("lo");
    client.stage.press(host::Key::Return);
    client.tick(2);
    EXPECT_EQ(MsgChat::curentfocus()->vecDetail.lastElement().text, "me: hello");
}

TEST_F(ChatWindowTest, WhatIsReadAtOnceIsNoNews) {
    open("an");
    hear("an", "hi", ChatDetail::TYPE_CHAT);
    EXPECT_EQ(PaintInfoGameScreen::numMess(), 0);
    EXPECT_TRUE(EventScreen::vecEventShow().isEmpty());
    hear("bình", "hi", ChatDetail::TYPE_CHAT);
    EXPECT_EQ(PaintInfoGameScreen::numMess(), 1);
    // A minute without a key: the conversation is still open, but its reader counts as away, so
    // the next line is news.
    host::HeldClock::advance(60);
    client.tick(5);
    hear("an", "are you still there?", ChatDetail::TYPE_CHAT);
    EXPECT_EQ(PaintInfoGameScreen::numMess(), 2) << "he is away";
    // With the window closed, a line in the conversation that was open last is news as well.
    GameCanvas::end_Dialog();
    hear("an", "well", ChatDetail::TYPE_CHAT);
    EXPECT_EQ(PaintInfoGameScreen::numMess(), 3);
}

TEST_F(ChatWindowTest, WhatAnInputMethodComposesStaysInItsField) {
    hear("bình", "hi", ChatDetail::TYPE_CHAT);
    open("an");
    // Held so that its text can be checked after the window has turned to another conversation.
    const Ref<TField> first = MsgChat::curentfocus()->tfchat;
    client.stage.host.editor->compose("đươ");
    client.press(host::Key::Left);
    EXPECT_EQ(shown(), "an") << "the keys are the input method's";
    GameCanvas::msgchat()->openChat("bình");
    GameCanvas::start_Chat_Dialog();
    client.tick(2);
    const Ref<TField> second = MsgChat::curentfocus()->tfchat;
    // What is being composed must not move along with the focus: the new field begins empty and
    // the old one keeps its text.
    EXPECT_TRUE(second->isFocus() && second->isEmpty());
    EXPECT_EQ(first->getText(), "đươ");
    client.press(host::Key::Left);
    // The order is inbox, "bình", "an", so one step to the left of "bình" is the inbox.
    EXPECT_EQ(shown(), T().tinden) << "an empty field has no use for the arrows";
    client.press(host::Key::Escape);
    EXPECT_FALSE(TField::currentTField().lock()) << "the keys are the game's again";
}

TEST_F(ChatWindowTest, ManyConversationsFitIntoTheStrip) {
    const char* names[] = {"nguyenthihuong", "bachho", "chutuoc", "thanhlong", "mai",
                           "hùng",           "lan",    "tuấn",    "cúc"};
    for (const char* name : names)
        for (int i = 0; i < 30; ++i) hear(name, std::string(name) + ": " + T().vuataonhom, ChatDetail::TYPE_CHAT);
    // The first name stands right after the inbox, so the strip begins at its left end and has
    // room to move to the right.
    open("nguyenthihuong");
    client.tick(4);
    client.stage.shoot("chat-many");
    const MsgChat& window = *GameCanvas::msgchat();
    client.click(window.xDia + window.wDia - 4, window.yDia + 12); // the arrow to the right
    EXPECT_GT(MsgChat::idSelect(), 3);
    client.stage.shoot("chat-many-right");
}

class ChatPhoneTest : public ChatWindowTest {
protected:
    ChatPhoneTest() : ChatWindowTest(800, 480, true) {}

    void type(const std::string& text, const std::string& name) {
        // Leaves only this helper when it fails; the test itself goes on.
        ASSERT_TRUE(client.stage.host.editor) << "no keyboard";
        client.stage.host.editor->type(text);
        client.tick(2);
        client.stage.shoot(name);
    }
    // Return comes through SDL's event queue here, not from the stage, and is handled in the ticks
    // that follow.
    void finishTyping() {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym.sym = SDLK_RETURN;
        SDL_PushEvent(&event);
        client.tick(2);
    }
};

TEST_F(ChatPhoneTest, TheKeyboardOnTheScreenWritesWhatIsSaid) {
    const Ref<ChatTextField> line = ChatTextField::gI();
    line->setChat();
    type("xin chào", "chat-phone-aloud");
    EXPECT_EQ(line->tfChat->getText(), "xin chào") << "he sees what he types";
    // The lower edge of the field after the screen has been moved up by the keyboard's shift.
    const int field = line->tfChat->y + line->tfChat->height - mGraphics::addYWhenOpenKeyBoard();
    EXPECT_LE(field, GameCanvas::hh()) << "above the keyboard";
    finishTyping();
    EXPECT_EQ(GameScreen::player()->strChatPopup, "xin chào");
    EXPECT_FALSE(ChatTextField::isShow());

    for (bool isClosedMeanwhile : {false, true}) {
        open("an");
        const Ref<ChatDetail> tab = MsgChat::curentfocus();
        // Counted in each round, because the second one goes on in the same conversation, which
        // already has the line of the first.
        const int lines = tab->vecDetail.size();
        client.click(tab->tfchat->x + 20, tab->tfchat->y + 10);
        type("ở đâu đấy?", "chat-phone");
        // Closes the conversation while its text is being typed. `tab` keeps it alive, so it can
        // be seen that no line was added and that the field was emptied all the same.
        if (isClosedMeanwhile) MsgChat::vecChatTab().removeElement(tab);
        finishTyping();
        // The bool counts as a number: one more line when the conversation is open, none when it
        // was closed.
        EXPECT_EQ(tab->vecDetail.size(), lines + !isClosedMeanwhile);
        EXPECT_TRUE(tab->tfchat->isEmpty());
    }
}

TEST_F(ChatPhoneTest, ADialogHidesTheLine) {
    ChatTextField::gI()->setChat();
    type("xin", "chat-phone-begun");
    GameCanvas::setSubDialog(
        make<FormDialog>(std::vector<std::string>{"Mã"}, make<iCommand>("OK", [] {}), 3, 5, "Quà"));
    client.tick(2);
    ASSERT_TRUE(ChatTextField::isShow());
    // An empty rectangle means that the new text changed no pixel. The line still counts as shown,
    // so it is the dialog that keeps it from being painted.
    EXPECT_EQ(client.stage.changes([] { ChatTextField::gI()->tfChat->setText("xin chào"); }), host::Rect());
}

} // namespace
} // namespace duskhold::test
