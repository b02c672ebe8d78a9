// What comes while the player writes on the keyboard of a phone's screen: it closes the keyboard, and what he has
// written stays.
#include "app/BoxDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/Menu2.h"
#include "app/TField.h"
#include "host/ScreenKeyboard.h"
#include "login/Playing.h"
#include "practice/Conversation.h"
#include "social/ChatTextField.h"
#include "social/MsgChat.h"
#include "tabs/ClientSlot.h"

#include <SDL.h>

namespace duskhold::test {
namespace {

using Happens = void (*)(Playing&);
// Each entry is one thing that takes the keyboard away. The names become part of the test names,
// which is why they have neither spaces nor dashes.
const std::pair<const char*, Happens> interruptions[] = {
    {"Notice",
     [](Playing& game) { game.hear([](practice::Player& player) { practice::inform(player, "News"); }); }},
    {"Question",
     [](Playing& game) { game.hear([](practice::Player& player) { practice::ask(player, 77, 3, "500?"); }); }},
    {"Form",
     [](Playing& game) {
         game.hear([](practice::Player& player) { practice::openForm(player, {5, 1, "Quà", {"Mã"}}); });
     }},
    {"Menu",
     [](Playing& game) {
         game.hear([](practice::Player& player) { practice::openMenu(player, -3, 1, "Lan", {"Mua", "Bán"}); });
     }},
    {"Call",
     [](Playing& game) {
         // Leaving and coming back at once, as with a call that is refused: the keyboard must stay
         // closed afterwards.
         game.main.pause(true);
         game.main.pause(false);
     }},
    {"OtherTab", [](Playing&) { ClientSlot::SuspendInput(); }},
    // Most phones keep the Back key for themselves while their keyboard is open.
    {"BackForThePhone", [](Playing&) { SDL_StopTextInput(); }},
    {"BackForTheGame",
     [](Playing&) {
         SDL_Event event{};
         event.type = SDL_KEYDOWN;
         event.key.keysym.sym = SDLK_AC_BACK;
         // Only put into the queue here; it takes effect in the steps that follow.
         SDL_PushEvent(&event);
     }},
};

class PhoneTypingTest : public testing::TestWithParam<std::pair<const char*, Happens>> {
protected:
    // He goes on where he was, once he has closed what came.
    void expectToStay(const Ref<TField>& field) {
        type("Sói");
        GetParam().second(game);
        game.stage.step(30);
        // Nothing should take this in. An editor left open would make "Sói1234" of the text.
        type("1234");
        EXPECT_EQ(field->getText(), "Sói");
        EXPECT_FALSE(host::ScreenKeyboard::isVisible());
        // The picture moves up for an open keyboard, and has to be back in its place.
        EXPECT_EQ(mGraphics::addYWhenOpenKeyBoard(), 0);

        if (GameCanvas::menu2()->isShowMenu) GameCanvas::menu2()->doCloseMenu();
        // Tells what came from what he writes in: a dialog with text in it is his letter or form
        // and must not be closed here.
        const auto isNews = [](const Ref<MainDialog>& dialog) { return dialog && !dialog->isWritten(); };
        if (isNews(GameCanvas::currentDialog()) || isNews(GameCanvas::subDialog())) BoxDialog::closeDialog();
        game.stage.step(5);
        // The keyboard stays away until the field is tapped, so the tap is needed before the text
        // can go on.
        game.click(field->x + 20, field->y + 10);
        type(" Trắng");
        EXPECT_EQ(field->getText(), "Sói Trắng");
    }
    void type(const std::string& text) {
        // Without a keyboard there is no editor, and the text is simply lost, as the check above
        // relies on.
        if (game.stage.host.editor) game.stage.host.editor->type(text);
        game.stage.step(15);
    }

    GameServer server;
    Playing game{server, 1280, 720, true};
};

TEST_P(PhoneTypingTest, KeepsALetter) {
    GameCanvas::msgchat()->openChat("lan");
    GameCanvas::start_Chat_Dialog();
    game.stage.step(10);
    const Ref<TField> field = MsgChat::curentfocus()->tfchat;
    game.click(field->x + 20, field->y + 10);
    expectToStay(field);
}

TEST_P(PhoneTypingTest, KeepsWhatIsSaidAloud) {
    ChatTextField::gI()->setChat();
    expectToStay(ChatTextField::gI()->tfChat);
}

TEST_P(PhoneTypingTest, KeepsAForm) {
    game.hear([](practice::Player& player) { practice::openForm(player, {6, 1, "Lập bang", {"Tên", "Tắt"}}); });
    game.stage.step(30);
    ASSERT_TRUE(GameCanvas::subDialog());
    // A place inside the dialog where its first field lies; the assertion after it makes sure that
    // the tap has found one.
    game.click(GameCanvas::subDialog()->xDia + 30, GameCanvas::subDialog()->yDia + 52);
    ASSERT_TRUE(TField::currentTField().lock());
    expectToStay(TField::currentTField().lock());
}

TEST(TypingAloudTest, ATapBesideWhatIsSaidClosesTheKeyboardFirst) {
    GameServer server;
    Playing game(server, 1280, 720, true);
    ChatTextField::gI()->setChat();
    game.stage.host.editor->type("Sói");
    game.stage.step(15);
    // The first tap closes only the keyboard and keeps "Sói". The second finds no keyboard to
    // close, so it closes the line and empties it.
    for (const char* left : {"Sói", ""}) {
        EXPECT_TRUE(ChatTextField::isShow());
        game.click(GameCanvas::hw(), 60);
        game.stage.step(2);
        EXPECT_FALSE(host::ScreenKeyboard::isVisible());
        EXPECT_EQ(ChatTextField::gI()->tfChat->getText(), left);
    }
    EXPECT_FALSE(ChatTextField::isShow());
}

INSTANTIATE_TEST_SUITE_P(After, PhoneTypingTest, testing::ValuesIn(interruptions),
                         [](const auto& test) { return test.param.first; });

} // namespace
} // namespace duskhold::test
