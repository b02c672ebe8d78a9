/*
 * Measures how long a window that has just opened holds back a press that would answer it. A
 * simulated hand opens the windows of one table in turn, presses at a steady pace with a key, the
 * mouse or a finger, and compares a snapshot of the state before the presses with one after each
 * press. The remaining tests build single situations, let ticks of 0.02 seconds pass and look at
 * what was answered. Answers add up in one global sum, so a test that expects a fixed number must
 * start from zero.
 */
#include "app/FirstMoment.h"

#include "app/ByHand.h"
#include "app/FormDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasServers.h"
#include "app/InputDialog.h"
#include "app/MsgDialog.h"
#include "app/OpenDialog.h"
#include "app/StillGame.h"
#include "app/TField.h"
#include "app/dialogs/AllDialogs.h"
#include "app/dialogs/TextDialog.h"
#include "automation/ModMenuUI.h"
#include "automation/UtilityMenu.h"
#include "items/DialogAutoRebuild.h"
#include "items/TabRebuildItem.h"
#include "login/LoginScreen.h"
#include "login/LoginSettingDialog.h"
#include "net/GlobalLogicHandler.h"
#include "platform/mSound.h"
#include "social/ChatTextField.h"

namespace duskhold {
namespace {

using host::Key;
using test::Client;
using test::openDialog;

// One and ten stay apart in the sum: 1 means Yes once, 10 means No once, 11 both, and 2 a Yes that
// was carried out twice.
constexpr int yes = 1, no = 10;
int answers = 0; // their sum

// The command keeps its own copy of the value and adds it when performed, so a press that gets
// through twice shows in the sum.
Ref<iCommand> answer(const std::string& caption, int value = yes) {
    return make<iCommand>(caption, [value] { answers += value; });
}

Menu2& menu() { return *GameCanvas::menu2(); }

Menu2::Commands entries() { return {answer("a"), answer("b")}; }

// Needs an open menu, because the height is counted from that menu's right command; across, it is
// the middle of the screen.
host::Point onFirstRow() {
    constexpr int toFirstRow = 33;
    return {float(GameCanvas::hw()), float(menu().right->yCmd + toFirstRow)};
}
// Takes the place from the command itself, so it holds wherever the menu has put its first entry.
host::Point onFirstAnswer() {
    const Ref<iCommand> entry = menu().menuItems.firstElement();
    return {float(entry->xCmd), float(entry->yCmd)};
}
// A dialog with at least one button must be open when this is called. The place is read anew at
// each call and so follows a dialog that was laid out again.
host::Point onFirstButton() {
    const Ref<iCommand> button = openDialog()->buttons().firstElement();
    return {float(button->xCmd), float(button->yCmd)};
}
host::Point onSoftkey() { return {float(GameCanvas::hw()), float(GameCanvas::h() - 5)}; }

// So far below the upper edge of a panel in the middle of the screen.
host::Point inPanel(int highest, int y) {
    constexpr int margin = 8;
    // A panel that would not fit is cut to the screen less the margin. With a height of 320 and a
    // panel of 240 the upper edge is at 40, so y = 43 gives 83; with a height of 180 the panel
    // shrinks to 172, its edge is at 4 and the same y gives 47.
    const int height = std::min(highest, GameCanvas::h() - margin);
    return {float(GameCanvas::hw()), float((GameCanvas::h() - height) / 2 + y)};
}

// A whole screen instead of a dialog, with one command in the middle that counts as an answer. The
// same page serves as a harmless one and as a challenge, and differs only in what isReadFirst
// returns.
struct Page : test::PlainScreen {
    explicit Page(bool isChallenge) : isChallenge(isChallenge) { center = answer("Accept"); }
    bool isReadFirst() const override { return isChallenge; }
    const bool isChallenge;
};

// With the keys.
void startFight() {
    // Keys are marked as in use even when the hand holds a mouse or a finger, so a fight starts
    // from the same state on every device.
    GameCanvas::areKeysInUse() = true;
    FirstMoment::onBlow();
}

using Stake = MainDialog::Stake;

// What has the input, and a place where a click does something there. Return does, too.
struct Window {
    // The name goes into the trace of a failure, which is the one way to tell the windows of the
    // loop apart.
    std::string name;
    // Decides which expectations the window has to meet in the test of the paces.
    Stake stake;
    std::function<void()> open;
    // A function and not a point, since the place is known only once the window is open and
    // depends on the size of the screen. Being a plain pointer, it takes lambdas without captures
    // only.
    host::Point (*place)();
    // Both are true unless a row says otherwise. Without hasKeys the window is tried by mouse and
    // finger alone; without isChosenByDigit it is left out for the key 5 but still tried with
    // Return.
    bool hasKeys = true, isChosenByDigit = true;
};

// The order of the rows doesn't matter, because everything is closed before the next window is
// opened.
const std::vector<Window> windows{
    {"menu", Stake::Nothing, [] { menu().startAt(entries(), Menu2::CENTER, "Title"); }, onFirstRow},
    {"strip", Stake::Nothing, [] { menu().startAt(entries(), Menu2::STRIP, ""); },
     [] {
         return host::Point{float(GameCanvas::hw()), float(GameCanvas::h() - 30)};
     }},
    {"menu of the settings", Stake::Nothing,
     [] {
         menu().startAt(entries(), Menu2::CENTER, "Title");
         menu().CenterModSettings();
     },
     onFirstRow},
    {"menu of an NPC", Stake::Nothing,
     [] {
         menu().setinfoDynamic({"a", "b"}, Menu2::CENTER, 1, 1, "");
     },
     onFirstRow},
    {"talk", Stake::Nothing, [] { menu().startAt_NPC(entries(), "", 1, 2, true, 0); }, onFirstAnswer},
    {"panel", Stake::Nothing, ModMenuUI::ShowModMenu, [] { return inPanel(240, 43); }},
    {"services", Stake::Nothing, [] { UtilityMenu::gI()->showMenu(); },
     [] {
         const UtilityMenu& grid = *UtilityMenu::gI();
         return host::Point{float(grid.xDia + 20), float(grid.yDia + 40)};
     }},
    {"upgrades", Stake::Nothing, DialogAutoRebuild::show,
     [] {
         const MainDialog& dialog = *GameCanvas::currentDialog();
         return host::Point{float(dialog.xDia + dialog.wDia - 20), float(dialog.yDia + dialog.hDia - 20)};
     }},
    {"settings of the login", Stake::Nothing,
     [] {
         GameCanvas::login()->Show();
         LoginSettingDialog::isShowSetting() = true;
     },
     [] { return inPanel(host::screen().isMobile() ? 145 : 187, 38); }, false},
    {"sound", Stake::Nothing, GameCanvas::start_Volume_Dialog, onFirstButton},
    {"party", Stake::Nothing, GameCanvas::start_Party_Dialog, onFirstButton},
    {"pet", Stake::Nothing, [] { GameCanvas::start_Pet_Info(MsgDialog::pet(), MsgDialog::INVEN); }, onFirstButton},
    {"page", Stake::Nothing, [] { make<Page>(false)->Show(); }, onSoftkey, true, false},

    {"notice", Stake::Notice, [] { GameCanvas::start_Ok_Dialog("It is going to rain"); }, onFirstButton},
    {"report", Stake::Notice, [] { GameCanvas::start_Show_Dialog("10 gold", "Today"); }, onFirstButton},

    {"own question", Stake::OwnAnswer,
     [] { test::byHand([] { GameCanvas::start_Left_Dialog("Sell?", answer("Yes")); }); }, onFirstButton},
    {"own number", Stake::OwnAnswer,
     [] {
         test::byHand([] {
             GameCanvas::setDialog(
                 make<InputDialog>("How many?", answer("Buy"), 12, InputDialog::Price{50, "gold"}, "Buy"));
         });
     },
     onFirstButton, true, false},

    {"price of an NPC", Stake::OwnAnswer,
     [] {
         // The page has to be shown first, since the talk is to lie over it. With a page beneath,
         // the talk is expected to wait like a question of the player's own; the plain talk above
         // has nothing at stake.
         make<Page>(false)->Show(); // the smith's
         menu().startAt_NPC(entries(), "", 1, 2, true, 0);
     },
     onFirstAnswer, true, false},

    {"question of the server", Stake::Answer,
     [] {
         // Both buttons add 1, so the sum changes whichever of them the press reaches.
         GameCanvas::start_News_Dialog("1,000 gold?", {answer("Yes"), iCommand::wayOut("No", [] { ++answers; })});
     },
     onFirstButton},
    {"link", Stake::Answer, [] { GameCanvas::start_Download_Dialog("News", "https://localhost/"); },
     [] {
         const Ref<iCommand> close = openDialog()->buttons().lastElement();
         return host::Point{float(close->xCmd), float(close->yCmd)};
     },
     false},
    {"form of the server", Stake::Answer,
     [] { GameCanvas::start_More_Input_Dialog({"Name"}, answer("OK"), 1, 1, "Clan"); }, onFirstButton, true,
     false},
    {"lost line", Stake::Answer, [] { MsgDialog::showDisconnect(); }, onFirstButton},
    {"login", Stake::Answer,
     [] {
         // Brings the login into the state in which the wait box belongs; closeAll leaves that
         // state again by logging out.
         GlobalLogicHandler::onLogin();
         GlobalLogicHandler::become(GlobalLogicHandler::State::ToldToWait, 60);
         GameCanvas::start_Wait_Dialog("Login", make<iCommand>("Close", MsgDialog::CANCEL_LOGIN));
     },
     onFirstButton},
    {"challenge", Stake::Answer, [] { make<Page>(true)->Show(); }, onSoftkey, true, false},
    {"talk of a fight", Stake::Answer,
     [] {
         // The blow comes before the talk opens, and that order alone turns the talk from
         // Stake::Nothing into Stake::Answer.
         startFight();
         menu().startAt_NPC(entries(), "", 1, 2, true, 0);
     },
     onFirstAnswer},
    {"menu of a fight", Stake::Answer,
     [] {
         startFight();
         menu().setinfoDynamic({"a", "b"}, Menu2::CENTER, 1, 1, "");
     },
     onFirstRow},
};

// All that a press may change.
std::string outcome() {
    // The parts are joined to one text, so any difference counts as an effect. With no answers, no
    // music, an open menu and no dialogs it reads "0--+- 0 0".
    std::string all = std::to_string(answers);
    for (bool isOn : {mSound::isMusic(), ModManager::isAutoAttack(), menu().isShowMenu, ModMenuUI::isShow()})
        all += isOn ? "+" : "-";
    // A missing dialog reads as 0, so closing one changes the text even when no answer was
    // counted.
    for (const Ref<MainDialog>& dialog : {GameCanvas::currentDialog(), GameCanvas::subDialog()})
        all += " " + std::to_string(dialog ? dialog->opening : 0);
    return all + (GameCanvas::currentScreen() == GameCanvas::login() ? "login" : "");
}

// Painting it takes longer than all that is tried over it.
struct UnpaintedGame : test::StillGame {
    void paint(mGraphics&) override {}
};

// Key::None stands for pointing: the hand then clicks at the window's place instead of pressing a
// key.
struct Device {
    const char* name;
    Key key = Key::None;
    bool isMobile = false;
};
constexpr Device devices[] = {{"Return", Key::Return}, {"5", Key::Digit5}, {"Mouse"}, {"Finger", Key::None, true}};

// Somebody who presses at a steady pace.
class Hand {
public:
    explicit Hand(const Device& device)
        : client(device.isMobile ? 960 : 480, device.isMobile ? 540 : 320, device.isMobile), key(device.key) {
        // The client must exist before the world is filled, which the initializer list sees to.
        test::fillWorld();
        client.stage.hurry();
    }

    // After how many presses something happens; 0 when nothing does.
    int pressesFor(const Window& window, double pace, bool isInFight = false) {
        // Twelve presses last 1.92 seconds at a pace of 0.16 and 4.2 seconds at 0.35, long enough
        // to tell a press that comes too early from a window that steady pressing never answers.
        constexpr int most = 12;
        closeAll();
        GameCanvas::areKeysInUse() = key != Key::None;
        // Must come after closeAll, which lets so much time pass that a fight would be over, and
        // before the window opens, so that it opens during the fight.
        if (isInFight) startFight();
        window.open();
        wait(frame);
        // Taken one frame after opening, so that what the opening itself changes isn't mistaken
        // for the effect of a press.
        const std::string before = outcome();
        for (int i = 1; i <= most; ++i) {
            // The press takes five frames itself, so only the rest of the pace is waited: at 0.25
            // seconds that is 0.15 before and 0.1 during the press. The pace must therefore not be
            // below 0.1.
            wait(pace - pressing * frame);
            press(window.place());
            if (outcome() != before) return i;
        }
        return 0;
    }
    bool canUse(const Window& window) const {
        // Has to be asked first, since the line below knows nothing of digits.
        if (key == Key::Digit5 && !window.isChosenByDigit) return false;
        return key == Key::None || window.hasKeys;
    }

private:
    static constexpr double frame = 0.02;
    static constexpr int pressing = 5; // frames until all that a press does is done

    // Passes the time in steps of at most 0.08 seconds: 0.15 becomes 0.08 and 0.07. Half a frame
    // is the limit of the loop, so a remainder left by rounding makes no further step.
    void wait(double seconds) {
        constexpr double longest = 0.08;
        for (; seconds > frame / 2; seconds -= longest) client.stage.host.loop.step(std::min(seconds, longest));
    }
    // Down and up get a frame each and the remaining three follow at the end, five in all, as
    // pressesFor reckons. Places are in units of the game and are multiplied by the zoom, because
    // the host takes pixels.
    void press(host::Point place) {
        const auto zoom = static_cast<float>(mGraphics::zoomLevel());
        for (bool isDown : {true, false}) {
            if (key == Key::None)
                client.stage.host.input.button(host::Button::Left, isDown, {place.x * zoom, place.y * zoom});
            else
                client.stage.host.input.key(key, isDown);
            wait(frame);
        }
        wait((pressing - 2) * frame);
    }
    // One Hand goes through the whole table, so whatever a window may leave behind is undone here:
    // dialogs, the state of the login, the menu, both panels and the screen.
    void closeAll() {
        constexpr double calm = 3; // seconds after which no fight goes on
        GameCanvas::end_All_Dialogs();
        GlobalLogicHandler::NotifyManualLogout();
        menu().isShowMenu = LoginSettingDialog::isShowSetting() = false;
        ModMenuUI::Hide();
        test::StillGame::play<UnpaintedGame>();
        // Moves the clock without running the game. Three seconds are more than the two after
        // which a fight counts as over, so the blow of the last window has no effect on the next.
        host::HeldClock::advance(calm);
        wait(frame);
    }

    Client client;
    const Key key;
};

class PaceTest : public testing::TestWithParam<Device> {};

// Expects at 0.16 seconds no effect on either kind of question, from 0.25 on an effect on the
// player's own, and at 0.6 on those of others, too. Twelve presses at 0.35 are 4.2 seconds without
// an answer, so pressing on must renew the wait; a guard that merely ran out after half a second
// would fail here.
TEST_P(PaceTest, WhatBindsWaitsAndNothingElseDoes) {
    Hand hand(GetParam());
    for (const Window& window : windows) {
        if (!hand.canUse(window)) continue;
        SCOPED_TRACE(window.name);
        for (double pace : {0.16, 0.25, 0.35, 0.6}) {
            SCOPED_TRACE(pace);
            const int presses = hand.pressesFor(window, pace);
            switch (window.stake) {
            case Stake::Nothing:
            case Stake::Notice: EXPECT_EQ(presses, 1); break;
            case Stake::OwnAnswer: EXPECT_EQ(presses > 0, pace > 0.2); break;
            case Stake::Answer: EXPECT_EQ(presses > 0, pace > 0.5); break;
            }
            // At 0.25 the first press may still be too early, so the exact number is asked for at
            // 0.35 and 0.6 only.
            if (pace > 0.3 && window.stake == Stake::OwnAnswer) {
                EXPECT_EQ(presses, 1);
            }
        }
        // Twelve blows at this pace take 2.4 seconds. They outlast the fight itself, yet a
        // question must still be unanswered, since they follow each other too quickly.
        const int blows = hand.pressesFor(window, 0.2, true);
        switch (window.stake) {
        case Stake::Nothing: break; // it doesn't come by itself
        // The tolerance allows the fifth or the sixth press. They begin 0.92 and 1.12 seconds
        // after the opening, on either side of the second.
        case Stake::Notice: EXPECT_NEAR(blows, 5.5, 0.5) << "after a second"; break;
        default: EXPECT_EQ(blows, 0) << "answered by a fight";
        }
    }
}

// The names become parts of the names of the tests, so a new device needs one that is unique and
// has no spaces or signs.
INSTANTIATE_TEST_SUITE_P(Devices, PaceTest, testing::ValuesIn(devices),
                         [](const auto& test) { return std::string(test.param.name); });

class FirstMomentTest : public testing::Test {
protected:
    FirstMomentTest() {
        client.stage.hurry();
        // The sum is global and would otherwise carry the answers of an earlier test into this
        // one.
        answers = 0;
    }
    static void ask() { GameCanvas::start_News_Dialog("?", {answer("Yes"), answer("No", no)}); }
    // Returns everything answered since the sum was last set back, not just by this key, and
    // leaves zero for the next question.
    int answersTo(Key key) {
        client.press(key);
        return std::exchange(answers, 0);
    }
    // How long he must have seen what is open before Return answers it, in seconds.
    double patience() {
        double seconds = 0;
        for (; FirstMoment::isOn(); seconds += 0.02) client.tick();
        return seconds;
    }

    Client client;
};

// However the question came, and whatever happened meanwhile: half a second in view, no less and no more.
TEST_F(FirstMomentTest, BeginsWhenThePlayerSeesTheQuestion) {
    struct {
        const char* name;
        std::function<void()> happen;
    } cases[] = {
        {"at once", [] { ask(); }},
        {"before a stall in which he pressed",
         [this] {
             ask();
             client.tick();
             client.stage.host.input.key(Key::Return, true);
             // One step of two seconds with the key down: the time of the stall must not count as
             // time in which the question was seen.
             client.stage.host.loop.step(2);
             client.stage.host.input.key(Key::Return, false);
         }},
        {"under another one",
         [this] {
             GameCanvas::setSubDialog(make<TextDialog>("?", GameCanvas::Commands{answer("Yes")}));
             GameCanvas::start_Ok_Dialog("News");
             // A whole second passes while the notice covers the question; the wait may begin only
             // when the notice is taken away.
             client.tick(50);
             GameCanvas::setDialog(nullptr);
         }},
        {"behind the curtain",
         [this] {
             ask();
             GameCanvas::hLoad() = GameCanvas::h();
             while (GameCanvas::hLoad() > 0) client.tick();
         }},
        {"while the program was minimised",
         [this] {
             client.stage.host.loop.setFramesToPaint(1000);
             ask();
             client.tick(100);
             client.stage.host.loop.setFramesToPaint(1);
         }},
        {"at five times the speed",
         [this] {
             // The last case on purpose of order: nothing in the loop sets the speed back, so a
             // case after it would run at five times the speed as well.
             ModManager::gameSpeed() = 5;
             ask();
         }},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        c.happen();
        // Return after 0.1 seconds must do nothing, and after 24 further ticks, 0.48 seconds, it
        // must answer. The pair holds the wait from both sides.
        client.tick(5);
        EXPECT_EQ(answersTo(Key::Return), 0);
        client.tick(24);
        EXPECT_EQ(answersTo(Key::Return), yes);
        GameCanvas::end_All_Dialogs();
    }
}

// Who fights looks elsewhere when the question comes, and goes on with his blows.
TEST_F(FirstMomentTest, IsLongerInAFight) {
    constexpr double calm = 0.5, surprised = 1.2;
    struct {
        const char* name;
        std::function<void()> before;
        double seconds;
    } cases[] = {
        {"has struck", FirstMoment::onBlow, surprised},
        {"has walked", FirstMoment::onStep, surprised},
        {"has closed a notice",
         [this] {
             FirstMoment::onBlow();
             GameCanvas::start_Ok_Dialog("News");
             // 1.1 seconds, enough for a notice in a fight to accept the Return. Closing it must
             // not count as a sign that he is reading, so the question after it still gets the
             // longer wait.
             client.tick(55);
             client.press(Key::Return);
             EXPECT_FALSE(GameCanvas::currentDialog());
         },
         surprised},
        {"has been standing for a while",
         [this] {
             FirstMoment::onBlow();
             client.tick(110);
         },
         calm},
        {"has chosen something in a menu since",
         [this] {
             FirstMoment::onBlow();
             menu().startAt(entries(), Menu2::CENTER, "Title");
             // This Return adds 1 to the sum, which is why the loop sets it back at its end.
             client.press(Key::Return);
         },
         calm},
    };
    client.screen->isGame = true;
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        c.before();
        ask();
        // The tolerance is four ticks, far less than the 0.7 seconds between the two waits.
        EXPECT_NEAR(patience(), c.seconds, 0.08);
        GameCanvas::end_All_Dialogs();
        // 2.2 seconds, so the blow of one case is forgotten before the next begins.
        client.tick(110);
        answers = 0;
    }
}

// He means the question once his fight is over.
TEST_F(FirstMomentTest, IsOverTwoSecondsAfterTheFightForWhoGoesOnPressing) {
    client.screen->isGame = true;
    for (const int pace : {25, 35, 45, 50}) { // ticks
        SCOPED_TRACE(pace);
        FirstMoment::onBlow();
        ask();
        int ticks = 0;
        // Ticks grow by the pace after every press, the answering one included, so at the end they
        // tell when it came. With a pace of 45 the presses are at 45, 90 and 135: the second is
        // too early and the third has to answer, as 135 lies between 100 and 145. The limit of 500
        // ends the loop if nothing ever answers.
        for (int answered = 0; !answered && ticks < 500; ticks += pace) {
            client.tick(pace - 2);
            answered = answersTo(Key::Return);
        }
        EXPECT_GE(ticks, 100);
        EXPECT_LE(ticks, 100 + pace);
        GameCanvas::end_All_Dialogs();
    }
}

// The guard is for answers. Who chooses, scrolls or types is reading.
TEST_F(FirstMomentTest, GoesOnWhileThePlayerChoosesAndTypes) {
    ask();
    client.tick();
    // The keys come hardly more than 0.16 seconds apart. If they renewed the wait as an early
    // Return does, the Return at the end would be refused; the sum of 10 also shows that the
    // choice had moved to No.
    for (Key key : {Key::Right, Key::A, Key::S, Key::D, Key::W}) {
        client.tick(8);
        client.press(key);
    }
    EXPECT_EQ(answersTo(Key::Return), no);

    GameCanvas::end_All_Dialogs();
    GameCanvas::start_More_Input_Dialog({"A", "B"}, answer("Send"), 1, 1, "Form");
    // Held here, so the texts can still be read after the answer has closed the form.
    const Ref<FormDialog> form = GameCanvas::subDialog().as<FormDialog>();
    client.tick(5);
    client.stage.host.editor->type("1");
    client.press(Key::Digit1);
    client.tick(10);
    client.press(Key::Return); // to the next field
    client.stage.host.editor->type("2");
    client.press(Key::Digit2);
    client.tick(10);
    EXPECT_EQ(answersTo(Key::Return), yes);
    EXPECT_EQ(form->getarrayText(), (FieldDialog::Strings{"1", "2"}));
}

// It costs nothing to say no to oneself. What somebody else has asked is read first.
TEST_F(FirstMomentTest, IsNoneForTheWayOutOfOnesOwnQuestion) {
    for (const bool isOwn : {true, false}) {
        const auto open = [] {
            // The way out is the second button, so Right has to choose it before Return can take
            // it.
            GameCanvas::start_Select_Dialog("?", {answer("Yes"), iCommand::wayOut("No", BoxDialog::closeDialog)});
        };
        isOwn ? test::byHand(open) : open();
        // One tick is far below half a second, so the dialog closes only if the wait doesn't apply
        // to this button.
        client.tick();
        client.press(Key::Right);
        client.press(Key::Return);
        EXPECT_EQ(!GameCanvas::currentDialog(), isOwn);
        GameCanvas::end_All_Dialogs();
    }
}

// A second click where the first one has opened or closed something is not for what lies there now.
TEST_F(FirstMomentTest, ADoubleClickEndsWithWhatItCloses) {
    constexpr int x = 100, y = 200;
    struct Closing : test::PlainScreen {
        void updatePointer() override {
            // Goes back to the screen below on a tap, so the second click of a pair would land
            // there.
            if (GameCanvas::isPointerSelect()) lastScreen->Show();
        }
    };
    test::PlainScreen& below = *client.screen;
    const std::function<void()> openers[] = {[&] { make<Closing>()->Show(client.screen); },
                                             [&] {
                                                 Ref<iCommand> close =
                                                     iCommand::wayOut("", BoxDialog::closeDialog);
                                                 GameCanvas::start_Select_Dialog("", {close});
                                                 // Moved once the dialog is open, so that the button
                                                 // lies exactly where the clicks go.
                                                 close->setPos(x, y, nullptr, "");
                                             }};
    for (const auto& open : openers) {
        below.taps = 0;
        open();
        client.tick(30);
        for (int i = 0; i < 2; ++i) client.click(x, y);
        // The first click has closed something; the second reaches the same spot of the screen
        // below and must not be counted there.
        EXPECT_EQ(below.taps, 0);
        client.click(x + 50, y);
        EXPECT_EQ(below.taps, 1) << "a click elsewhere counts at once";
        for (int i = 0; i < 3; ++i) client.click(x + 50, y);
        EXPECT_EQ(below.taps, 4) << "nothing has opened or closed";
        client.tick(30);
    }
}

// The button that opens the account lies over the one that makes a new one.
TEST_F(FirstMomentTest, ADoubleClickOpensTheAccountAndMakesNoOther) {
    GameCanvas::login()->Show();
    client.tick(30);
    // The spot is shared by two buttons that are never there together: one on the first view of
    // the login, the other on the panel it opens.
    const int x = GameCanvas::hw() + 45, y = GameCanvas::hh() + 50;
    for (int i = 0; i < 2; ++i) client.click(x, y);
    client.tick(30);
    EXPECT_FALSE(GameCanvas::currentDialog());
    // The same spot after 0.6 seconds. Without this click the test would also pass if the
    // coordinates hit nothing.
    client.click(x, y);
    client.tick();
    EXPECT_TRUE(GameCanvas::currentDialog()) << "nothing lies there";
}

// A press aimed at a window that closes by itself.
TEST_F(FirstMomentTest, WhatBeganInAWindowEndsWithIt) {
    ask();
    client.tick(30);
    client.button(true, 100, 100);
    client.tick(2);
    // The dialog goes between press and release, so the release comes when the plain screen has
    // the input; it must not become a tap there.
    GameCanvas::end_Dialog();
    client.tick();
    client.button(false, 100, 100);
    client.tick(2);
    EXPECT_EQ(client.screen->taps, 0);
}

// A row that was tapped as the notice came is not carried out after it, either.
TEST_F(FirstMomentTest, ANoticeDropsTheRowThatWasTapped) {
    menu().startAt(entries(), Menu2::CENTER, "Title");
    client.tick(30);
    const host::Point row = onFirstRow();
    client.stage.click(row.x, row.y); // it is performed one tick after its release
    // A step of no length lets the release arrive but leaves the row to be performed, and the
    // notice comes in just this gap.
    client.stage.host.loop.step(0);
    GameCanvas::start_Ok_Dialog("News");
    client.tick(2);
    // Uncovers the menu again; a row that was merely put off would be carried out in the ticks
    // that follow.
    GameCanvas::setDialog(nullptr);
    client.tick(5);
    EXPECT_EQ(answers, 0);
}

// The panel of the settings has the input only when nothing is over it; then it covers nothing.
TEST_F(FirstMomentTest, TheQuestionIsOnTop) {
    test::StillGame::play();
    ask();
    client.tick();
    const std::vector<uint8_t> alone = client.stage.picture()->toPng();
    ModMenuUI::ShowModMenu();
    // Compares the pictures byte by byte, which needs a game that stands still: any movement
    // between the two would make them differ.
    EXPECT_EQ(client.stage.picture()->toPng(), alone);
}

// --- keys that nobody has used ---

TEST_F(FirstMomentTest, ReturnIsNotKeptForTheNextRow) {
    GameCanvas::areKeysInUse() = false; // no row is chosen
    menu().startAt(entries(), Menu2::CENTER, "Title");
    client.tick(30);
    client.press(Key::Return);
    // Down chooses the first row. If the earlier Return had been kept, it would now perform that
    // row; the Return at the end shows that the row could be performed.
    client.press(Key::Down);
    client.tick(5);
    EXPECT_EQ(answers, 0);
    EXPECT_EQ(answersTo(Key::Return), yes);
}

TEST_F(FirstMomentTest, AHeldKeyClosesNoChatLine) {
    test::StillGame::play();
    // The key goes down before the line opens and is never released, so the line must tell a held
    // key from a new press.
    client.stage.host.input.key(Key::Return, true);
    client.tick(2);
    ChatTextField::gI()->setChat();
    client.tick(2);
    EXPECT_TRUE(ChatTextField::isShow());
}

TEST_F(FirstMomentTest, ReturnInADialogIsNotForThePageBelow) {
    // Return on the plain screen would record a 7 in its commands, so an empty list shows that the
    // press ended with the dialog.
    client.screen->center = make<iCommand>("Stop", 7);
    DialogAutoRebuild::show();
    client.tick(30);
    client.press(Key::Return); // no piece: a message takes the dialog's place
    GameCanvas::end_Dialog();
    client.tick(5);
    EXPECT_TRUE(client.screen->commands.empty());
}

} // namespace
} // namespace duskhold
