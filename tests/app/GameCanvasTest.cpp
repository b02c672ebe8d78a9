/*
 * Drives a whole client without a player and checks the frame of the game: the size and zoom of
 * the screen, who receives input, how keys and touches are read, and what stays open when the
 * screen changes. Most tests bring the client into a state, let it tick and read the static state
 * of GameCanvas. That state is shared, so loops that reuse one client clear or replace it before
 * their next case.
 */
#include "app/Client.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"

#include "app/BoxDialog.h"
#include "app/StillGame.h"
#include "app/TField.h"
#include "app/TemCanvas.h"
#include "game/GameScreen.h"
#include "game/LoadMapScreen.h"
#include "login/LoginScreen.h"
#include "net/GlobalLogicHandler.h"
#include "platform/MyKeyMap.h"
#include "platform/mFont.h"
#include "platform/mSystem.h"
#include "social/ChatTextField.h"
#include "social/MsgChat.h"

#include <gmock/gmock.h>

namespace duskhold {
namespace {

using test::Client;
using test::PlainScreen;
using testing::ElementsAre;

// Doesn't call the update of its base, so it reacts to no input and stays open while its ticks are
// counted.
struct CountingDialog : MainDialog {
    void update() override { ++updates; }
    void commandTab(int index, int) override { commands.push_back(index); }
    int updates = 0;
    std::vector<int> commands;
};

// Gives the indexes in ascending order, so expected lists have to be written that way, too.
std::vector<int> setKeys(const GameCanvas::Keys& keys) {
    std::vector<int> set;
    for (int i = 0; i < int(keys.size()); ++i)
        if (keys[i]) set.push_back(i);
    return set;
}

// The pairs lie on both sides of each limit. On a PC 800x599 is 479,200 pixels and gives 1, while
// 480,000 gives 2; otherwise 153,600 still gives 1, one more row gives 3, and 1920x1080 is the
// first here to give 4.
TEST(TemCanvasTest, ChoosesTheZoomByTheNumberOfPixels) {
    struct {
        int w, h;
        bool isPC;
        int zoom;
    } cases[] = {{480, 320, true, 1},   {800, 599, true, 1},    {800, 600, true, 2},
                 {1024, 600, true, 2},  {480, 320, false, 1},   {480, 321, false, 3},
                 {1280, 720, false, 3}, {1920, 1079, false, 3}, {1920, 1080, false, 4}};
    for (auto& c : cases) EXPECT_EQ(TemCanvas::zoomFor(c.w, c.h, c.isPC), c.zoom) << c.w << "x" << c.h;
}

TEST(TemCanvasTest, FollowsTheWindowAndKeepsTheZoom) {
    Client client(1024, 600);
    EXPECT_EQ(GameCanvas::w(), 512);
    // About 450,000 pixels, which would mean zoom 1 at a start, but the 2 has to stay. The odd
    // sizes show that halves are rounded up: 450.5 to 451 and 249.5 to 250.
    client.stage.host.screen.setResolution(901, 499);
    client.tick();
    EXPECT_EQ(mGraphics::zoomLevel(), 2);
    EXPECT_EQ(GameCanvas::w(), 451);
    EXPECT_EQ(GameCanvas::h(), 250);
    EXPECT_FALSE(GameCanvas::isSmallScreen());
}

TEST(TemCanvasTest, TypingGoesOnInAnotherSizeOfTheWindow) {
    Client client(1024, 600);
    GameCanvas::login()->Show();
    GameCanvas::login()->commandPointer(5, -1); // the panel of the account
    LoginScreen::tfpassword()->setFocus(true);
    client.stage.host.screen.setResolution(800, 600);
    client.tick();
    EXPECT_TRUE(LoginScreen::tfpassword()->isFocus());

    // The other way round: without a focus before the change, the new size must not give one to a
    // field.
    LoginScreen::tfpassword()->setFocus(false);
    client.stage.host.screen.setResolution(1024, 600);
    client.tick();
    EXPECT_FALSE(TField::currentTField().lock());
}

TEST(TemCanvasTest, WhatIsOpenStaysOnASmallerScreen) {
    Client client(1024, 600);
    Menu2& menu = *GameCanvas::menu2();
    int answers = 0;
    auto answer = make<iCommand>("Yes", [&] { ++answers; });
    // The menu is opened before the notice, so both have to be laid out again, the covered one as
    // well.
    menu.startAt_NPC({answer}, "Hi", 1, 2, true, 0);
    GameCanvas::start_Ok_Dialog("Hello");
    client.tick(5);
    // At zoom 2 the screen is now 150 high instead of 300, so buttons that kept their old places
    // could lie below its edge.
    client.stage.host.screen.setResolution(500, 300);
    client.tick();
    Ref<BoxDialog> dialog = GameCanvas::currentDialog().as<BoxDialog>();
    const Ref<iCommand>& ok = dialog->buttons().firstElement();
    EXPECT_LE(ok->yCmd, GameCanvas::h());
    client.click(ok->xCmd, ok->yCmd);
    EXPECT_FALSE(GameCanvas::currentDialog());
    EXPECT_LE(answer->yCmd, GameCanvas::h());
    client.click(answer->xCmd, answer->yCmd);
    EXPECT_EQ(answers, 1);
}

TEST(GameCanvasTest, OneTargetTakesTheInputOfATick) {
    Client client;
    auto first = make<CountingDialog>(), second = make<CountingDialog>();
    // Returns what a single tick adds: the updates of both dialogs, then the inputs and the
    // updates of the screen. The last stays 1 throughout, because the screen goes on under
    // whatever takes its input.
    auto counts = [&] {
        std::vector<int> before{first->updates, second->updates, client.screen->inputs, client.screen->updates};
        client.tick();
        return std::vector{first->updates - before[0], second->updates - before[1],
                           client.screen->inputs - before[2], client.screen->updates - before[3]};
    };
    EXPECT_THAT(counts(), ElementsAre(0, 0, 1, 1));
    GameCanvas::setSubDialog(second);
    EXPECT_THAT(counts(), ElementsAre(0, 1, 0, 1));
    GameCanvas::menu2()->startAt({make<iCommand>("", 1)}, Menu2::CENTER, "");
    EXPECT_THAT(counts(), ElementsAre(0, 0, 0, 1));
    // Each step puts something on top of the one before: the menu over the second dialog, the
    // first dialog over the menu.
    GameCanvas::setDialog(first);
    EXPECT_THAT(counts(), ElementsAre(1, 0, 0, 1));
    // Showing a screen, even the current one, closes what lay over it, so the input is back with
    // the screen.
    client.screen->Show();
    EXPECT_THAT(counts(), ElementsAre(0, 0, 1, 1));
    ChatTextField::isShow() = true;
    EXPECT_THAT(counts(), ElementsAre(0, 0, 0, 1));
}

TEST(GameCanvasTest, WhatCanNotBeDrawnHidesNothingElse) {
    struct Drawn : MainDialog {
        void paint(mGraphics&) override {
            // Counted before the error, so the number tells that painting was tried, not that it
            // succeeded.
            ++paints;
            if (isBroken) throw std::out_of_range("a picture");
        }
        int paints = 0;
        bool isBroken = false;
    };
    struct BrokenScreen : PlainScreen {
        void paint(mGraphics&) override { throw std::out_of_range("a hair"); }
    };
    Client client;
    int errors = 0;
    client.stage.host.loop.onError = [&](const std::exception&) { ++errors; };
    make<BrokenScreen>()->Show();
    auto above = make<Drawn>(), top = make<Drawn>();
    above->isBroken = true;
    GameCanvas::setSubDialog(above);
    GameCanvas::setDialog(top);
    client.stage.picture();
    EXPECT_EQ(above->paints, 1);
    EXPECT_EQ(top->paints, 1);
    // The screen and the lower dialog both fail in this one picture, but the log gets one entry
    // and not two.
    EXPECT_EQ(errors, 1) << "the log hears of it";
}

TEST(GameCanvasTest, CountsTicksAndLiftsTheCurtain) {
    Client client;
    GameCanvas::gameTick() = 10000;
    GameCanvas::hLoad() = 50;
    // One tick takes the counter from 10000 back to 0 and the curtain from 50 to 18; the ten ticks
    // after it must be enough to lift the rest.
    client.tick();
    EXPECT_EQ(GameCanvas::gameTick(), 0);
    EXPECT_EQ(GameCanvas::hLoad(), 50 - 32);
    client.tick(10);
    EXPECT_LE(GameCanvas::hLoad(), 0);
}

TEST(GameCanvasTest, KeysSetTheirIndexes) {
    struct {
        int code;
        bool isGame;
        std::vector<int> pressed, heldAfterwards;
    } cases[] = {
        {'5', false, {}, {}},
        {'5', true, {5}, {}},
        {'7', true, {27}, {}},
        {'u', true, {27}, {27}},
        {'c', true, {37}, {37}},
        {'w', true, {30}, {}},
        {KeyCode::SOFT_RIGHT, true, {13}, {}},
        {KeyCode::UP, true, {31}, {}},
        {KeyCode::UP, false, {2, 31}, {}},
        {KeyCode::DOWN, false, {8, 32}, {}},
        {KeyCode::FIRE, false, {5, 36}, {}},
        {KeyCode::TAB, true, {}, {}},
    };
    Client client;
    for (auto& c : cases) {
        // The same code sets other indexes on another kind of screen: UP gives 31 in the game but
        // 2 and 31 elsewhere, so the screen has to be there before the key.
        make<PlainScreen>(c.isGame)->Show();
        // Needed because 'u' and 'c' leave their index held after the release, which would show up
        // in the next case.
        GameCanvas::clearAll();
        GameCanvas::keyPressed(c.code);
        EXPECT_EQ(setKeys(GameCanvas::keyMyHold()), c.pressed) << c.code;
        EXPECT_EQ(setKeys(GameCanvas::keyMyPressed()), c.pressed) << c.code;
        GameCanvas::keyReleased(c.code);
        EXPECT_EQ(setKeys(GameCanvas::keyMyHold()), c.heldAfterwards) << c.code;
    }
}

TEST(GameCanvasTest, TellsTapsFromDrags) {
    // What counts is how far the pointer was dragged, not where it was let go: dragged by 5 and
    // released at 20 is still a tap. By 10 it is neither a tap nor a movement, and by 15 it is a
    // movement.
    struct {
        int dragX, releaseX;
        bool isMove, isSelect;
    } cases[] = {{0, 0, false, true},
                 {5, 5, false, true},
                 {5, 20, false, true},
                 {10, 10, false, false},
                 {15, 15, true, false}};
    Client client;
    for (auto& c : cases) {
        GameCanvas::pointerPressed(100, 100);
        GameCanvas::pointerDragged(100 + c.dragX, 100);
        EXPECT_EQ(GameCanvas::isPointerMove(), c.isMove) << c.dragX;
        GameCanvas::pointerReleased(100 + c.releaseX, 100);
        EXPECT_EQ(GameCanvas::isPointerSelect(), c.isSelect) << c.dragX;
    }
}

// What the player did before it came can't answer a dialog, a menu or a screen.
TEST(GameCanvasTest, OldInputAnswersNothingNew) {
    // The plus turns each lambda into a plain function pointer; without it they would have
    // different types and could not stand in one list.
    auto openers = {+[] { GameCanvas::setDialog(make<CountingDialog>()); },
                    +[] { GameCanvas::setSubDialog(make<CountingDialog>()); },
                    +[] { GameCanvas::menu2()->startAt({make<iCommand>("", 1)}, Menu2::CENTER, ""); },
                    +[] { make<PlainScreen>()->Show(); }};
    Client client;
    for (auto open : openers) {
        GameCanvas::pointerPressed(100, 100);
        GameCanvas::pointerReleased(100, 100);
        GameCanvas::keyPressed(KeyCode::FIRE);
        open();
        EXPECT_FALSE(GameCanvas::isPointerSelect());
        EXPECT_THAT(setKeys(GameCanvas::keyMyHold()), ElementsAre());

        // Now the window opens between press and release, so the release belongs to a touch that
        // began before it and must select nothing.
        GameCanvas::pointerPressed(100, 100);
        open();
        GameCanvas::pointerReleased(100, 100);
        EXPECT_FALSE(GameCanvas::isPointerSelect());
        GameCanvas::end_Dialog();
        GameCanvas::menu2()->isShowMenu = false;
    }
}

TEST(GameCanvasTest, ATapCountsOnceAlsoWhenItsCommandFails) {
    struct Failing : PlainScreen {
        void updatePointer() override {
            taps += GameCanvas::isPointerSelect();
            // Thrown after the count, so a tap that outlived the failed tick would be counted
            // again in each of the three that follow.
            if (GameCanvas::isPointerSelect()) throw std::runtime_error("nothing to choose");
        }
    };
    Client client;
    auto screen = make<Failing>();
    screen->Show();
    client.stage.host.loop.onError = [](const std::exception&) {};
    client.click(100, 100);
    client.tick(3);
    EXPECT_EQ(screen->taps, 1);
}

TEST(GameCanvasTest, ShowsShortNoticesAndQueuesLongOnes) {
    Client client;
    // Grows to the longest row of letters that is at most 140 wide; one more is the shortest that
    // has to be queued. Measuring keeps the test independent of the widths in the font.
    std::string fitting;
    while (mFont::tahoma_7_black.getWidth(fitting + "i") <= 140) fitting += "i";
    GameCanvas::addInfoChar(fitting);
    GameCanvas::addInfoChar("");
    EXPECT_TRUE(GameScreen::VecInfoChar().isEmpty());
    GameCanvas::addInfoChar(fitting + "i");
    EXPECT_EQ(GameScreen::VecInfoChar().size(), 1);
}

TEST(GameCanvasTest, ATipComesTenMinutesAfterTheLastNews) {
    Client client;
    // The empty text starts the ten minutes anew but puts nothing into the queue, as the size of 0
    // shows.
    GameCanvas::addInfoCharServer("");
    host::HeldClock::advance(599.9);
    client.tick();
    EXPECT_EQ(GameScreen::VecInfoServer().size(), 0);
    host::HeldClock::advance(0.1);
    client.tick();
    EXPECT_EQ(GameScreen::VecInfoServer().size(), 1);
    // The tip starts the time again as well, otherwise every further tick would add another.
    client.tick(3);
    EXPECT_EQ(GameScreen::VecInfoServer().size(), 1);
}

TEST(GameCanvasTest, ReadsTheStoredSettings) {
    {
        // The settings are stored and the scope is closed before the client exists, since it reads
        // them at its start.
        TabScope tab(0);
        Rms::saveRMS("isIndexServer", Bytes{2});
        Rms::saveRMS("isLowDevice", Bytes{1});
        Rms::saveRMS("isIndexPart", Bytes{1}); // cut short
    }
    Client client;
    EXPECT_EQ(GameCanvas::IndexServer(), 0); // every start begins with the first server
    EXPECT_TRUE(GameCanvas::lowGraphic());
    // A record that is too short counts as none at all and gives -1, not the part that could be
    // read.
    EXPECT_EQ(GameCanvas::IndexCharPar(), -1);
}

TEST(GameCanvasTest, TellsOfALostConnection) {
    Client client;
    GlobalLogicHandler::isDisconnect() = true;
    client.tick();
    EXPECT_TRUE(GameCanvas::currentDialog());
    // The flag is taken back in the tick that tells of it, so the message doesn't open again with
    // every tick.
    EXPECT_FALSE(GlobalLogicHandler::isDisconnect());
}

TEST(MainScreenTest, NeverComesBeforeItself) {
    Client client;
    auto a = make<PlainScreen>(), b = make<PlainScreen>(), c = make<PlainScreen>();
    a->Show();
    b->Show(a);
    c->Show(b);
    EXPECT_EQ(c->lastScreen, b);
    // Showing a screen over itself keeps the way back it had, instead of making it lead to itself.
    c->Show(Ref<MainScreen>(c));
    EXPECT_EQ(c->lastScreen, b);
    // The way back from c leads over b to a. If a now led to c, going back would never end, so a
    // gets none.
    a->Show(Ref<MainScreen>(c));
    EXPECT_FALSE(a->lastScreen);
    EXPECT_EQ(GameCanvas::currentScreen(), a);
    // An empty reference is no way back to keep, so the earlier one stays.
    b->Show(Ref<MainScreen>());
    EXPECT_EQ(b->lastScreen, a);
}

// What the server says or asks, and what the player writes, is there on the next map; the rest belongs to the old
// one.
TEST(MainScreenTest, LeavesOpenWhatHasToBeRead) {
    using Front = GameCanvas::Front;
    Client client;
    // The ticks before the text let a field that has just opened take the input, those after it
    // let the text arrive.
    auto write = [&client](std::string_view text) {
        client.tick(2);
        client.stage.host.editor->type(text);
        client.tick(2);
    };
    // The last column tells what has the input after the change of map; Front::Screen means that
    // the window was closed.
    struct {
        const char* name;
        std::function<void()> open;
        Front stays;
    } cases[] = {
        {"news", [] { GameCanvas::start_Ok_Dialog("You have won"); }, Front::Dialog},
        {"form of the server",
         [] { GameCanvas::start_More_Input_Dialog({"A"}, make<iCommand>("Send", 1), 0, 0, "Form"); },
         Front::SubDialog},
        {"letter",
         [&] {
             GameCanvas::msgchat()->openChat("an");
             GameCanvas::start_Chat_Dialog();
             write("half a sent");
         },
         Front::SubDialog},
        {"chat line",
         [&] {
             ChatTextField::gI()->setChat();
             write("half a sent");
         },
         Front::ChatLine},
        {"wait box", [] { GameCanvas::start_Wait_Dialog("", make<iCommand>("Close", 1)); }, Front::Screen},
        {"question about a thing", [] { GameCanvas::start_Left_Dialog("Sell?", make<iCommand>("Yes", 1)); },
         Front::Screen},
        {"panel", GameCanvas::start_Volume_Dialog, Front::Screen},
        {"menu", [] { GameCanvas::menu2()->startAt({make<iCommand>("A", 1)}, Menu2::CENTER, ""); }, Front::Screen},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        test::StillGame::play();
        c.open();
        // A change of map passes over two screens, and the window has to outlast both, so it is
        // checked after each.
        GameCanvas::load()->Show();
        EXPECT_EQ(GameCanvas::front(), c.stays);
        GameCanvas::game()->Show();
        EXPECT_EQ(GameCanvas::front(), c.stays);
        const Ref<TField> field = TField::currentTField().lock();
        // Applies to the letter and the chat line, where text was written. The rest of the word
        // must reach the same field, so neither the text nor the focus may be lost on the way.
        if (field && !field->isEmpty()) {
            write("ence");
            EXPECT_EQ(field->getText(), "half a sentence");
        }
        // The login is where nothing of the game remains: even what outlasts a change of map has
        // to be closed, and no field may keep the input.
        GameCanvas::login()->Show();
        EXPECT_EQ(GameCanvas::front(), Front::Screen);
        EXPECT_FALSE(TField::currentTField().lock());
    }
}

// The server may open a page at any time, also at sea.
TEST(MainScreenTest, APageOverTheGameWaitsUntilItIsThere) {
    Client client;
    test::StillGame::play();
    auto sea = make<PlainScreen>(), page = make<PlainScreen>(), late = make<PlainScreen>();
    sea->Show();
    // The page names the game as the screen below it, but the sea is current. It therefore isn't
    // shown now, and comes when the game itself is shown.
    page->Show(GameCanvas::game());
    EXPECT_EQ(GameCanvas::currentScreen(), sea);
    late->Show(Ref<MainScreen>(sea));
    EXPECT_EQ(GameCanvas::currentScreen(), late) << "it lies over the sea";
    GameCanvas::game()->Show();
    EXPECT_EQ(GameCanvas::currentScreen(), page);
    EXPECT_EQ(page->lastScreen, GameCanvas::game());
}

TEST(AvMainTest, BringsACursorBack) {
    struct {
        int select;
        bool isAround;
        int result;
    } cases[] = {{-1, true, 4}, {5, true, 0}, {-1, false, 0}, {5, false, 4}, {2, true, 2}};
    for (auto& c : cases) EXPECT_EQ(AvMain::resetSelect(c.select, 4, c.isAround), c.result);
}

TEST(AvMainTest, SoftkeysAnswerKeysAndTaps) {
    Client client;
    PlainScreen& screen = *client.screen;
    screen.left = make<iCommand>("L", 1);
    screen.right = make<iCommand>("R", 2);
    client.press(host::Key::Return); // no command in the middle
    client.press(host::Key::F1);
    client.press(host::Key::F2);
    client.click(10, 310);
    client.click(470, 310);
    // The middle has no command, so neither this tap nor the Return above may add anything: of six
    // presses four are recorded, two by key and two by tap.
    client.click(240, 310);
    EXPECT_THAT(screen.commands, ElementsAre(1, 2, 1, 2));
}

} // namespace
} // namespace duskhold
