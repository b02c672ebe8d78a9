/*
 * Drives message, settings, quest and party dialogs by tap, key and time, and checks what is left
 * open, stored or sent. tap() and choose() find a button or menu entry by its caption, so a test
 * reads like what a player does. Dialogs sit in two places, currentDialog and subDialog, and a
 * notice in the first can come and go over a form in the second. Fifty ticks make a second, which
 * the tests on closing and counting rely on. Settings and the party are global state, which some
 * tests fill through fillWorld().
 */
#include "app/MsgDialog.h"
#include "app/BoxDialog.h"
#include "app/FieldDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/OpenDialog.h"
#include "app/ServedClient.h"
#include "app/dialogs/AllDialogs.h"
#include "game/GameScreen.h"
#include "game/MainRMS.h"
#include "items/MainQuest.h"
#include "platform/mSound.h"
#include "social/MainParty.h"
#include "tabs/TabInput.h"
#include "texts/T.h"
#include "world/Player.h"

#include <gmock/gmock.h>

namespace duskhold {
namespace {

using host::Key;
using test::Client;
using test::openDialog;
using testing::ElementsAre;

// A menu does not count; a test that expects one to be gone asks menu2() as well.
bool isAnyOpen() { return GameCanvas::currentDialog() || GameCanvas::subDialog(); }

// Taps the button with this caption; the cross has none.
void tap(Client& client, const std::string& caption) {
    for (const Ref<iCommand>& button : openDialog()->buttons())
        if (button->caption == caption) return client.click(button->xCmd, button->yCmd);
    ADD_FAILURE() << "no button " << caption;
}

// Opens the menu entry with this caption.
void choose(Client& client, const std::string& caption) {
    const Menu2::Commands items = GameCanvas::menu2()->menuItems;
    for (const Ref<iCommand>& item : items) {
        // Down is pressed before each comparison, so the first press has to land on the first
        // entry.
        client.press(Key::Down);
        if (item->caption == caption) return client.press(Key::Return);
    }
    ADD_FAILURE() << "no entry " << caption;
}

std::vector<int> bytesOf(const Message& message) { return {message.payload.begin(), message.payload.end()}; }

TEST(MsgDialogTest, IsAnsweredByTapAndByKey) {
    Client client;
    int answers = 0;
    // The command closes the dialog itself, so each answer needs a new ask().
    auto ask = [&] {
        GameCanvas::start_Left_Dialog("?", make<iCommand>("Yes", [&] {
                                          ++answers;
                                          BoxDialog::closeDialog();
                                      }));
    };
    ask();
    tap(client, "Yes");
    ask();
    client.press(Key::Return);
    EXPECT_EQ(answers, 2);
    ask();
    tap(client, T().close);
    ask();
    client.press(Key::Right);
    client.press(Key::Return);
    EXPECT_EQ(answers, 2);
    EXPECT_FALSE(isAnyOpen());
}

TEST(MsgDialogTest, EscapeClosesWhatCanBeClosed) {
    // The two that stay open, a wait without a button and a quest offer, come last, so that
    // neither is still there when a closable one is checked.
    struct {
        void (*open)();
        bool isClosed;
    } cases[] = {{[] { GameCanvas::start_Volume_Dialog(); }, true},
                 {[] { GameCanvas::start_More_Input_Dialog({"Name"}, make<iCommand>("OK", 1), 1, 1, ""); }, true},
                 {[] { GameCanvas::menu2()->startAt({make<iCommand>("", 1)}, Menu2::CENTER, ""); }, true},
                 {[] { GameCanvas::menu2()->startAt_NPC({}, "Hello", 1, 2, false, 0); }, true},
                 {[] { GameCanvas::start_Ok_Dialog("News"); }, true},
                 {[] { GameCanvas::start_Left_Dialog("Really?", make<iCommand>(T().yes, 1)); }, true},
                 {[] { GameCanvas::start_Wait_Dialog("", make<iCommand>(T().close, 1)); }, true},
                 {[] { GameCanvas::start_Wait_Dialog("", nullptr); }, false},
                 {[] { GameCanvas::start_Quest_Dialog("Go", "", 1, 0, 0); }, false}};
    Client client;
    for (auto& c : cases) {
        c.open();
        readFirst(client.stage);
        client.stage.host.input.key(Key::Escape, true);
        client.stage.host.loop.step(0);
        TabInput::collect();
        client.stage.host.input.key(Key::Escape, false);
        client.tick();
        EXPECT_EQ(!isAnyOpen() && !GameCanvas::menu2()->isShowMenu, c.isClosed);
    }
}

TEST(MsgDialogTest, APresentForLoggingInClosesByItself) {
    // Upper case makes no difference, but a text that asks a question stays, with or without its
    // question mark, and so does a failed login.
    struct {
        const char* text;
        bool isPresent;
    } cases[] = {{"Phần thưởng đăng nhập: 5 xu", true},
                 {"Bạn NHẬN ĐƯỢC 5 xu khi đăng nhập", true},
                 {"Quà điểm danh", true},
                 {"Nhận phần thưởng đăng nhập?", false},
                 {"Bạn có muốn nhận quà đăng nhập", false},
                 {"Đăng nhập thất bại", false},
                 {"", false}};
    Client client;
    for (auto& c : cases) {
        GameCanvas::start_Ok_Dialog(c.text);
        client.tick(49);
        EXPECT_TRUE(isAnyOpen()) << c.text;
        client.tick(3);
        EXPECT_EQ(isAnyOpen(), !c.isPresent) << c.text;
    }
}

// A letter or a form that the player was filling in is still there.
TEST(MsgDialogTest, WhatClosesByItselfClosesAlone) {
    Client client;
    // The plus turns each lambda into a function pointer, without which the list would have no
    // common type.
    for (auto notify : {+[] { GameCanvas::start_Ok_Dialog("Quà điểm danh"); },
                        +[] { GameCanvas::start_Open_Box("Box", "", {}, 0, false); }}) {
        GameCanvas::start_More_Input_Dialog({"Name"}, make<iCommand>("OK", 1), 1, 1, "", {"An"}, 0);
        const Ref<FieldDialog> form = GameCanvas::subDialog().as<FieldDialog>();
        notify();
        client.tick(52);
        EXPECT_FALSE(GameCanvas::currentDialog());
        ASSERT_EQ(GameCanvas::subDialog(), form);
        EXPECT_EQ(form->getarrayText(), FieldDialog::Strings{"An"});
    }
}

TEST(MsgDialogTest, CountsSecondsDown) {
    Client client;
    GameCanvas::start_Time_Dialog("Ready in", 3);
    // The first look is after half a second and the others a second apart: ticks 25, 75, 125 and
    // 175 show 3, 3, 2 and 1, and by tick 225 the dialog is gone. The limit of 10 ends the loop if
    // it stays open.
    client.tick(25);
    std::vector<std::string> shown;
    for (; isAnyOpen() && shown.size() < 10; client.tick(50)) shown.push_back(openDialog()->strinfo.back());
    EXPECT_THAT(shown, ElementsAre("Ready in 3'.", "Ready in 3'.", "Ready in 2'.", "Ready in 1'."));
}

// --- settings ---

TEST(SettingsDialogTest, PotionsAreSetByKeyAndByTap) {
    Client client;
    test::fillWorld();
    GameCanvas::start_Auto_HPMP_Dialog();
    // The dialog works on values of its own: these keys change them, yet after the cross mHPMP
    // still holds 50 and 50.
    for (Key key :
         {Key::Left, Key::Down, Key::Right, Key::Right, Key::Right, Key::Right, Key::Right, Key::Down, Key::Right})
        client.press(key);
    tap(client, ""); // the cross keeps nothing
    EXPECT_EQ(MsgDialog::mHPMP(), (std::array{50, 50}));
    EXPECT_FALSE(Player::isAutoHPMP());

    GameCanvas::start_Auto_HPMP_Dialog();
    int row = openDialog()->yDia + GameCanvas::hCommand + 15;
    // Five clicks lead from 50 over 60, 70, 80 and 90 to 10. Down and Left then take the second
    // value from 50 to 40.
    for (int i = 0; i < 5; ++i) client.click(GameCanvas::hw(), row); // beyond 90 it begins anew
    client.press(Key::Down);
    client.press(Key::Left);
    tap(client, "Ok");
    EXPECT_EQ(MsgDialog::mHPMP(), (std::array{10, 40}));
    EXPECT_TRUE(Player::isAutoHPMP());
    EXPECT_FALSE(isAnyOpen());
}

TEST(SettingsDialogTest, TheLastChoicePicksNoItemUp) {
    Client client;
    GameCanvas::start_Auto_Item_Dialog();
    // Left goes back past the first choice to the last, NO_ITEM; Down and Right move the second
    // row one choice on, and Return confirms.
    for (Key key : {Key::Left, Key::Down, Key::Right, Key::Return}) client.press(key);
    EXPECT_EQ(Player::autoItem(), (AutoGetItem{AutoGetItem::NO_ITEM, AutoGetItem::POI_NHAT_MAU, 0}));
}

TEST(SettingsDialogTest, SoundIsSwitchedForThisAndLaterSessions) {
    Client client;
    GameCanvas::start_Volume_Dialog();
    client.press(Key::Down);
    client.press(Key::Right);
    tap(client, "Ok");
    EXPECT_TRUE(mSound::isMusic());
    EXPECT_FALSE(mSound::isSound());
    EXPECT_EQ(Rms::loadRMS("isVolume"), (Bytes{0, 1}));
}

TEST(SettingsDialogTest, OnlyLearnedBuffsAreKeptUp) {
    Client client;
    test::fillWorld();
    // Replaces the slots from fillWorld(). 99 and 77 match none of the four skills, which leaves
    // slots 1 and 2 to choose from. Slot 1 is refused because its skill has level 0; Return
    // dismisses the message, and Right and Return switch slot 2 on.
    MsgDialog::Autobuff() = {
        {99, false, 0}, {1, false, 0}, {2, false, 1}, {3, false, 77}}; // two that nobody knows
    Player::mCurentLvSkill()[1] = 0;
    GameCanvas::start_Auto_Buff();
    client.press(Key::Return);
    EXPECT_TRUE(GameCanvas::currentDialog()); // tells that the skill is not learned
    client.press(Key::Return);
    client.press(Key::Right);
    client.press(Key::Return);
    std::vector<bool> on;
    for (auto& slot : MsgDialog::Autobuff()) on.push_back(slot.isOn);
    EXPECT_THAT(on, ElementsAre(false, false, true, false));
    EXPECT_TRUE(Player::isAutoBuff());
}

// --- quests and party ---

TEST(QuestDialogTest, AQuestIsTakenAndGivenUp) {
    test::ServedClient client;
    GameCanvas::start_Quest_Dialog("Bring me ten wolves", "", 7, 0, 1);
    tap(client, T().nhan);
    EXPECT_FALSE(isAnyOpen());

    auto quest = make<MainQuest>();
    quest->ID = 8;
    quest->isMain = true;
    GameCanvas::start_Quest_DialogRead(quest);
    tap(client, T().viewMap);
    EXPECT_TRUE(GameCanvas::currentDialog()); // the map is closed
    client.press(Key::Return);
    GameCanvas::start_Quest_DialogRead(quest);
    tap(client, T().cancel);
    tap(client, T().yes);
    EXPECT_FALSE(isAnyOpen());

    const std::deque<Message> sent = client.received(2);
    ASSERT_EQ(sent.size(), 2u);
    // The first two bytes are the number of the quest, 7 and then 8.
    EXPECT_THAT(bytesOf(sent[0]), ElementsAre(0, 7, 0, 1));
    EXPECT_THAT(bytesOf(sent[1]), ElementsAre(0, 8, 2, 0));
}

// While the menu is open the party may change.
TEST(PartyDialogTest, TheCommandsAreForTheMemberThatWasChosen) {
    test::ServedClient client;
    test::fillWorld();
    GameCanvas::start_Party_Dialog();
    for (Key key : {Key::Down, Key::Down, Key::Return}) client.press(key); // the third member
    // The chosen member moves from index 2 to index 1 here, and index 2 now belongs to the next
    // one. The open menu's command therefore has to hold on to the member and not to the place in
    // the list.
    Player::party()->vecPartys.removeElementAt(1);
    choose(client, T().yeucau + "nguyent... " + T().leave);

    const std::deque<Message> sent = client.received(1);
    ASSERT_EQ(sent.size(), 1u);
    // Three bytes come before the name. It is sent in full, although the menu shows it shortened.
    const std::string name(sent[0].payload.begin() + 3, sent[0].payload.end());
    EXPECT_EQ(name, "nguyenthihuongly");

    // The dialog stays open without a party, so it has to cope with losing it between two ticks.
    Player::party() = nullptr;
    client.tick();
    EXPECT_EQ(openDialog()->buttons().size(), 1); // only the cross
}

} // namespace
} // namespace duskhold
