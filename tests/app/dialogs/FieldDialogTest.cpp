/*
 * Types into input dialogs and forms through the stage's editor and keys, then checks the text,
 * the price line or the bytes that arrive at the server. Some tests hold the dialog and read its
 * state after a tick; those on sending use a ServedClient and compare whole messages. On a mobile
 * client a click on the field comes before the typing.
 */
#include "app/FormDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/InputDialog.h"
#include "app/MsgDialog.h"
#include "app/ServedClient.h"
#include "game/GameScreen.h"
#include "host/ScreenKeyboard.h"
#include "platform/myWriter.h"
#include "tabs/Keys.h"
#include "texts/T.h"

#include <gmock/gmock.h>

namespace duskhold {
namespace {

using host::Key;
using test::Client;

TEST(InputDialogTest, ShowsWhatAQuantityCosts) {
    // The dialog is not cleared between cases, so the text grows from the 12 it starts with: 12
    // costs 600, 120 costs 6000, and 120x is no number and costs 0, as does what follows.
    struct {
        const char* typed;
        std::string price;
    } cases[] = {{"", "600"}, {"0", "6000"}, {"x", "0"}, {"99999999", "0"}};
    Client client;
    int answers = 0;
    auto dialog = make<InputDialog>("How many?", make<iCommand>("OK", [&] { ++answers; }), 12,
                                    InputDialog::Price{50, "coins"});
    GameCanvas::setDialog(dialog);
    client.tick();
    for (auto& c : cases) {
        client.stage.host.editor->type(c.typed);
        client.tick();
        EXPECT_EQ(dialog->strinfo.back(), T().price + " " + c.price + " coins") << c.typed;
    }
    for (std::size_t left = dialog->getText().size(); left > 0; --left)
        client.stage.host.editor->press(Key::Backspace);
    client.tick();
    EXPECT_EQ(dialog->strinfo.back(), T().price + " 50 coins") << "one piece is bought";
    client.stage.host.editor->compose("30");
    client.tick();
    EXPECT_EQ(dialog->strinfo.back(), T().price + " 1500 coins") << "an input method composes digits, too";
    client.press(Key::Return);
    EXPECT_EQ(answers, 1);
}

TEST(FormDialogTest, SendsWhatWasTyped) {
    test::ServedClient client;
    for (int npc : {5, GameScreen::ID_DLG_BUY_KC}) {
        GameCanvas::start_More_Input_Dialog({"Name", "Code"}, make<iCommand>("OK", FormDialog::SEND), 3, npc,
                                            "Form");
        client.tick();
        // The first Return moves on to the second field, the second one sends and closes the form.
        client.stage.host.editor->type("an");
        client.press(Key::Return);
        client.stage.host.editor->type("7");
        client.press(Key::Return);
        EXPECT_FALSE(GameCanvas::subDialog());
    }
    const std::deque<Message> sent = client.received(2);
    ASSERT_EQ(sent.size(), 2u);
    // The npc, the 3 given above, the count of texts, then each text behind its length in two
    // bytes.
    EXPECT_EQ(sent[0].payload, (Bytes{0, 5, 0, 3, 2, 0, 2, 'a', 'n', 0, 1, '7'}));
    // For this npc the count is 4: two empty texts follow the typed ones, each as a length of
    // zero.
    EXPECT_EQ(sent[1].payload, (Bytes{0x82, 0xC5, 0, 3, 4, 0, 2, 'a', 'n', 0, 1, '7', 0, 0, 0, 0}));
}

// He only presses "OK".
TEST(FormDialogTest, SendsTheTextsThatItCameWithAsTheyWere) {
    // Long and with line breaks, so that any cut or clean-up on the way would change the payload.
    const std::vector<std::string> texts{std::string(1000, 'x'), "hai\ndòng\r\n"};
    test::ServedClient client;
    GameCanvas::start_More_Input_Dialog({"Name", "Code"}, make<iCommand>("OK", FormDialog::SEND), 3, 5, "Form",
                                        texts, 1);
    client.tick(2);
    client.stage.shoot("form-with-long-texts");
    for (std::size_t field = 0; field < texts.size(); ++field) client.press(Key::Return);
    myWriter expected;
    expected.writeShort(5);
    expected.writeShort(3);
    expected.writeByte(2);
    for (const std::string& text : texts) expected.writeUTF(text);
    EXPECT_EQ(client.received(1).at(0).payload, expected.getData());
}

TEST(InputDialogTest, TakesMoreFromAKeyboardOnTheScreen) {
    for (bool isMobile : {false, true}) {
        Client client(1280, 720, isMobile);
        auto dialog = make<InputDialog>("What?", make<iCommand>("OK", [] {}), false, "Title");
        GameCanvas::setDialog(dialog);
        client.tick(2);
        // On the mobile client the editor is expected after a click on the field, 60 above the
        // lower edge of the box.
        if (isMobile) client.click(GameCanvas::hw(), dialog->yDia + dialog->hDia - 60);
        ASSERT_TRUE(client.stage.host.editor);
        client.stage.host.editor->type(std::string(300, 'x'));
        client.tick(2);
        EXPECT_EQ(dialog->getText().size(), isMobile ? 199u : 100u);
    }
}

TEST(FormDialogTest, TabAndArrowsGoRoundTheFields) {
    Client client;
    test::Keys keys;
    client.stage.host.loop.add(keys);
    auto form = make<FormDialog>(std::vector<std::string>{"Name", "Code", "Date"},
                                 make<iCommand>("OK", FormDialog::SEND), 3, 5, "Form");
    GameCanvas::setSubDialog(form);
    // Starts in Name: Tab leads to Code, Down to Date, Tab round to Name and Up back round to
    // Date, which thus gets its second c.
    for (auto [key, text] : {std::pair{Key::Tab, "b"}, {Key::Down, "c"}, {Key::Tab, "a"}, {Key::Up, "c"}}) {
        client.press(key);
        client.tick();
        client.stage.host.editor->type(text);
    }
    client.tick();
    EXPECT_EQ(form->getarrayText(), (std::vector<std::string>{"a", "b", "cc"}));
    // keys is destroyed before client, so the loop must let go of it first.
    client.stage.host.loop.remove(keys);
}

// The player takes a call while he buys something.
TEST(InputDialogTest, StaysOpenWhileTheApplicationPauses) {
    Client client(1280, 720, true);
    int answers = 0;
    auto dialog = make<InputDialog>("How many?", make<iCommand>("OK", [&] { ++answers; }), 1,
                                    InputDialog::Price{50, "coins"});
    GameCanvas::setDialog(dialog);
    client.click(GameCanvas::hw(), dialog->yDia + dialog->hDia - 60);
    EXPECT_TRUE(host::ScreenKeyboard::isVisible());
    // The pause takes the keyboard away, but must neither answer the dialog nor lose its text.
    client.main.pause(true);
    client.main.pause(false);
    client.tick();
    EXPECT_FALSE(host::ScreenKeyboard::isVisible());
    EXPECT_EQ(GameCanvas::currentDialog(), dialog);
    EXPECT_EQ(dialog->getText(), "1");
    EXPECT_EQ(answers, 0);
}

} // namespace
} // namespace duskhold
