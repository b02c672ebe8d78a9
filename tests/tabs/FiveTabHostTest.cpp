/*
 * Checks how the window with five tabs shares time, keys, wheel and pointer among its clients. The
 * first tests put a FakeClient into the tabs, which counts what TabInput gives it while the stage
 * steps the loop. The later ones run FiveClients up to the login screen and beyond, to try
 * dialogs, text fields, leaving and connecting in a tab. The host counts tabs from 1, but PerTab
 * and TabScope count from 0, so tab 3 is seen.of(2).
 */
#include "tabs/FiveClients.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/TField.h"
#include "app/iCommand.h"
#include "login/LoginScreen.h"
#include "login/SelectCharScreen.h"
#include "net/Cmd_Message.h"
#include "net/GlobalLogicHandler.h"
#include "net/Session_ME.h"
#include "platform/PerTab.h"
#include "platform/Rms.h"
#include "tabs/ClientSlot.h"
#include "tabs/TabInput.h"

#include <algorithm>

namespace duskhold::test {
namespace {

// What a tab's client sees in its ticks and frames.
struct Seen {
    int ticks = 0, keyPresses = 0, pointerDowns = 0, pointerHolds = 0, pointerUps = 0;
    float wheel = 0;
};
// Called without an index it means the tab that is running at the moment. The tests stand outside
// the tabs and name one with of().
PerTab<Seen> seen;
// Lets one fixedStep hold several ticks, so that a test can see whether a press is counted once or
// again in each of them.
PerTab<int> ticksPerStep = 1;

// Reads keys and wheel in ticks but the pointer in frames. The answers of TabInput are added up, a
// true one as 1, so a press reported twice shows as 2.
class FakeClient : public host::Component {
public:
    void fixedStep() override {
        for (int i = 0; i < ticksPerStep(); ++i) {
            // Comes before the questions of its tick: it separates the ticks of one step, so that
            // a press belongs to one of them.
            TabInput::beginTick();
            ++seen().ticks;
            seen().keyPresses += TabInput::GetKeyDown(host::Key::M);
            seen().wheel += TabInput::wheel();
        }
    }
    void frame(double) override {
        seen().pointerDowns += TabInput::GetMouseButtonDown(host::Button::Left);
        seen().pointerHolds += TabInput::GetMouseButton(host::Button::Left);
        seen().pointerUps += TabInput::GetMouseButtonUp(host::Button::Left);
    }
};

class FiveTabHostTest : public testing::Test {
protected:
    FiveTabHostTest() {
        stage.host.loop.add(tabs);
        // The tests start with tab 1 running and in front.
        stage.step(3);
    }
    ~FiveTabHostTest() override { tabs.quit(); }

    // The layout has units of its own, and onScreen() turns them into window pixels, in which the
    // input counts.
    host::Point iconCentre() const {
        host::Rect icon = tabs.layout().onScreen(tabs.layout().icon);
        return {icon.x + icon.width / 2, icon.y + icon.height / 2};
    }
    // Press and release only feed the input. The caller makes the steps between them, and so
    // decides in which frame either one arrives.
    void press(host::Point at) { stage.host.input.button(host::Button::Left, true, at); }
    void release(host::Point at) { stage.host.input.button(host::Button::Left, false, at); }

    Stage stage;
    FiveTabHost tabs{[] { return std::make_unique<FakeClient>(); }};
};

TEST_F(FiveTabHostTest, TabsOpenOnDemandAndGoOnInTheBackground) {
    // To select a stopped tab does nothing; it takes open() to start it.
    tabs.select(3);
    EXPECT_EQ(tabs.activeTab(), 1);
    tabs.open(3);
    EXPECT_EQ(tabs.activeTab(), 3);
    stage.step(10);
    EXPECT_EQ(seen.of(2).ticks, 10);
    // Tab 1 has been running since the fixture was set up, so its count has a lower bound, while
    // tab 3 began just now and has exactly 10.
    EXPECT_GE(seen.of(0).ticks, 10);

    // A closed tab keeps its client object. It gets no ticks, and opening the tab again goes on
    // with the same one.
    const host::Component* client = tabs.client(3);
    tabs.close(3);
    EXPECT_EQ(tabs.activeTab(), 1);
    stage.step(10);
    EXPECT_EQ(seen.of(2).ticks, 10);
    tabs.open(3);
    EXPECT_EQ(tabs.client(3), client);

    // Tab 1 cannot be closed this way, even with tab 3 open.
    tabs.close(1);
    EXPECT_TRUE(tabs.isRunning(1));
}

TEST_F(FiveTabHostTest, EachKeyPressAndWheelStepReachesOneTickOfTheActiveTab) {
    tabs.open(2);
    stage.step(3);
    // Three presses and three wheel steps have to give 3 and 3, whether a step has 1, 2 or 5
    // ticks. Counting in every tick would give 15 for 5 ticks.
    for (int ticks : {1, 2, 5}) {
        seen.of(1) = {};
        ticksPerStep.of(1) = ticks;
        for (int i = 0; i < 3; ++i) {
            stage.host.input.key(host::Key::M, true);
            stage.host.input.scroll(1);
            stage.host.loop.step(0.001); // a frame without a tick
            // The key is up again before a tick has come. The press has to be kept until the next
            // tick or it would be lost.
            stage.host.input.key(host::Key::M, false);
            stage.step(2);
        }
        EXPECT_EQ(seen.of(1).keyPresses, 3) << ticks;
        EXPECT_EQ(seen.of(1).wheel, 3) << ticks;
    }
    EXPECT_EQ(seen.of(0).keyPresses, 0);
}

TEST_F(FiveTabHostTest, ShortcutsSwitchBetweenRunningTabsAndReachNone) {
    tabs.open(2);
    stage.step(3);
    // So briefly that Ctrl is up again in the same frame.
    auto press = [&](host::Key digit) {
        stage.host.input.key(host::Key::LeftControl, true);
        // The event itself says that Ctrl is held. Asking for the state of the key after the
        // frame's events would find it up already.
        stage.host.input.key(digit, true, {.control = true});
        stage.host.input.key(host::Key::LeftControl, false);
        stage.host.input.key(digit, false);
        stage.step();
    };
    press(host::Key::Digit5); // a stopped tab
    EXPECT_EQ(tabs.activeTab(), 2);
    // The shortcut is used up even though it switched nothing: the tab in front must not take the
    // digit for a key of the game.
    EXPECT_FALSE(tabs.acceptsKeys(2));
    stage.step(2);
    press(host::Key::Digit1);
    EXPECT_EQ(tabs.activeTab(), 1);
}

TEST_F(FiveTabHostTest, APressOnTheIconOpensThePanelAndNeverReachesTheGame) {
    stage.click(iconCentre().x, iconCentre().y);
    EXPECT_TRUE(tabs.isPanelOpen());
    // The same point belongs to the game once the panel is closed, as the last click shows. While
    // the panel is open, the client gets neither the press nor the release.
    stage.click(100, 100);
    EXPECT_EQ(seen.of(0).pointerDowns + seen.of(0).pointerUps, 0);
    stage.press(host::Key::Escape);
    stage.step(2); // a key behind a click waits for it
    EXPECT_FALSE(tabs.isPanelOpen());
    stage.step(3);
    stage.click(100, 100);
    EXPECT_EQ(seen.of(0).pointerDowns, 1);
}

TEST_F(FiveTabHostTest, APressThatBeganInTheGameEndsThere) {
    // The place where a press begins decides who gets its end. The pointer is let go on the icon,
    // yet the client gets the release and the panel stays closed.
    press({100, 100});
    stage.step();
    stage.host.input.move(iconCentre());
    stage.step();
    release(iconCentre());
    stage.step(2);
    EXPECT_EQ(seen.of(0).pointerUps, 1);
    EXPECT_FALSE(tabs.isPanelOpen());
}

TEST_F(FiveTabHostTest, APressThatASwitchInterruptsEndsInNoTab) {
    tabs.open(2);
    stage.step(3);
    // Tab 2 gets the press, then the shortcut brings tab 1 to the front while the button is still
    // down. Tab 1 must not see a hold or a release without a press, and tab 2 gets no release any
    // more.
    press({100, 100});
    stage.step();
    stage.host.input.key(host::Key::RightControl, true);
    stage.press(host::Key::Digit1, {.control = true});
    stage.step(5);
    release({100, 100});
    stage.step(2);
    EXPECT_EQ(seen.of(0).pointerHolds + seen.of(0).pointerUps + seen.of(1).pointerUps, 0);
    // The broken press must not block the next one: a whole click afterwards counts in tab 1.
    stage.click(100, 100);
    EXPECT_EQ(seen.of(0).pointerUps, 1);
}

TEST_F(FiveTabHostTest, KeysWorkWhileThePointerRestsOnTheIcon) {
    stage.host.input.move(iconCentre());
    stage.step();
    stage.press(host::Key::M);
    stage.step();
    EXPECT_EQ(seen.of(0).keyPresses, 1);
}

TEST_F(FiveTabHostTest, PanelButtonsOpenAndCloseTabs) {
    host::Rect panel = tabs.layout().panel;
    // Rows are 46 high and start 42 below the top of the panel; 20 more leads into the row. Row 4
    // is hit at panel.y + 42 + 138 + 20 = panel.y + 200.
    auto row = [&](int tab) { return panel.y + 42 + 46.f * static_cast<float>(tab - 1) + 20; };
    tabs.togglePanel();
    stage.step(3);
    stage.click(panel.x + panel.width - 70, row(4));
    EXPECT_EQ(tabs.activeTab(), 4);
    stage.step(3);
    // Opening a tab from the panel has closed the panel, so it is toggled again for the second
    // button, which lies further right in the same row.
    tabs.togglePanel();
    stage.step(3);
    stage.click(panel.x + panel.width - 20, row(4));
    EXPECT_FALSE(tabs.isRunning(4));
    EXPECT_EQ(tabs.activeTab(), 1);
}

TEST_F(FiveTabHostTest, ADoubleClickInThePanelIsNotForTheGameBelow) {
    tabs.togglePanel();
    stage.step(3);
    const host::Rect panel = tabs.layout().panel;
    // A rectangle without size serves as a point here, in the row of tab 1: 62 is 42 + 20.
    const host::Rect show = tabs.layout().onScreen({panel.x + panel.width - 70, panel.y + 62, 0, 0});
    // The first click closes the panel, so the second one falls on bare game. It still belongs to
    // the double click and is swallowed.
    for (int i = 0; i < 2; ++i) stage.click(show.x, show.y);
    EXPECT_FALSE(tabs.isPanelOpen());
    EXPECT_EQ(seen.of(0).pointerDowns + seen.of(0).pointerUps, 0);
    stage.step(2);
    stage.click(show.x + 50, show.y);
    EXPECT_EQ(seen.of(0).pointerUps, 1) << "a click elsewhere counts at once";
}

TEST_F(FiveTabHostTest, ADoubleClickOnTheIconOpensThePanel) {
    // If both clicks toggled the panel, it would be closed again at the end. After 15 steps a
    // click counts on its own and does close it.
    for (int i = 0; i < 2; ++i) stage.click(iconCentre().x, iconCentre().y);
    EXPECT_TRUE(tabs.isPanelOpen());
    stage.step(15);
    stage.click(iconCentre().x, iconCentre().y);
    EXPECT_FALSE(tabs.isPanelOpen());
}

// The panel has covered it.
TEST(FiveClientsTest, AQuestionUnderThePanelIsYetToBeRead) {
    FiveClients clients(480, 320, false);
    auto& [stage, tabs, talk] = clients;
    ASSERT_TRUE(clients.shows(1, GameCanvas::login));
    stage.hurry();
    tabs.togglePanel();
    {
        // A dialog belongs to the tab that is current when it starts, so the scope has to be set
        // around it.
        TabScope tab(0);
        GameCanvas::start_News_Dialog("1,000 gold?", {make<iCommand>("Yes", [] { GameCanvas::end_Dialog(); })});
    }
    // These steps pass under the panel and do not count as time to read the question.
    stage.step(50);
    tabs.togglePanel();
    // In the first round Return comes 4 steps after the panel has gone, and the question stays.
    // After 50 more steps the second Return answers it.
    for (int seconds = 0; seconds < 2; ++seconds) {
        stage.step(4);
        stage.press(host::Key::Return);
        stage.step(3);
        EXPECT_EQ(bool(GameCanvas::currentDialog.of(0)), seconds == 0);
        stage.step(50);
    }
}

TEST(FiveClientsTest, TheProgramEndsWithTheLastTab) {
    FiveClients clients(480, 320, false);
    auto& [stage, tabs, talk] = clients;
    for (int tab : {1, 2}) {
        tabs.open(tab);
        ASSERT_TRUE(clients.shows(tab, GameCanvas::login));
    }
    tabs.select(1);
    {
        TabScope tab(0);
        GlobalLogicHandler::onLogin();
        // Starts from another state than ByHand, so that the check below can only pass if leaving
        // has set it.
        GlobalLogicHandler::become(GlobalLogicHandler::State::Refused);
    }
    // Leaving tab 1 brings tab 2 to the front, leaving tab 2 brings back tab 1, and leaving that
    // one ends the loop. The 0 stands for no next tab.
    for (int next : {2, 1, 0}) {
        EXPECT_FALSE(stage.host.loop.isQuitting());
        stage.step(30);
        stage.press(host::Key::Escape);
        stage.step(30);
        stage.press(host::Key::Return);
        stage.step(5);
        if (next) {
            EXPECT_EQ(tabs.activeTab(), next);
        }
        TabScope tab(0);
        EXPECT_EQ(GlobalLogicHandler::state(), GlobalLogicHandler::State::ByHand) << "he would come back";
    }
    EXPECT_TRUE(stage.host.loop.isQuitting());
}

TEST(FiveClientsTest, ThePanelListsTheTabsAndTakesTheTyping) {
    struct {
        const char* name;
        int width, height;
        bool isMobile;
    } cases[] = {{"large", 1024, 600, false}, {"small", 480, 320, false}, {"phone", 1170, 780, true}};
    for (auto& c : cases) {
        FiveClients clients(c.width, c.height, c.isMobile);
        auto& [stage, tabs, talk] = clients;
        tabs.open(3);
        ASSERT_TRUE(clients.shows(3, GameCanvas::login));
        {
            TabScope tab(2);
            LoginScreen::tfusername()->setFocus(true);
        }
        stage.step();
        // On a desktop the focus alone opens the editor of the system; on a phone it does not.
        EXPECT_EQ(stage.host.editor != nullptr, !c.isMobile);
        tabs.togglePanel();
        stage.step(5);
        // The open panel takes the editor away from the field. Closing the panel has to give it
        // back, as the last check of the loop demands.
        EXPECT_FALSE(stage.host.editor);
        stage.shoot(std::string("tabs-") + c.name);
        stage.press(host::Key::Back);
        stage.step(5);
        EXPECT_FALSE(tabs.isPanelOpen());
        EXPECT_EQ(stage.host.editor != nullptr, !c.isMobile);
    }
}

TEST(FiveClientsTest, AllTabsFitIntoTheSmallestWindow) {
    FiveClients clients(1024, 600, false);
    ASSERT_TRUE(clients.shows(1, GameCanvas::login));
    // Tab 1 is already running when the window shrinks and tab 2 starts afterwards; both must
    // arrive at the same size. 427 x 240 at zoom 2 makes 854 x 480 pixels, far more than the
    // window has.
    clients.stage.host.screen.setResolution(100, 100);
    clients.tabs.open(2);
    ASSERT_TRUE(clients.shows(2, GameCanvas::login));
    for (int tab : {0, 1}) {
        TabScope scope(tab);
        EXPECT_EQ(mGraphics::zoomLevel(), 2);
        EXPECT_EQ(GameCanvas::w(), 427);
        EXPECT_EQ(GameCanvas::h(), 240);
    }
}

TEST(FiveClientsTest, ATabThatIsClosedWhileItConnectsStaysClosedAndCanLogInLater) {
    GameServer server;
    FiveClients clients(480, 320, false);
    auto& [stage, tabs, talk] = clients;
    auto logIn = [&] {
        TabScope tab(1);
        // Whichever server of the list is chosen, the connection goes to the practice server.
        for (auto& row : GameCanvas::listServer()) row.port = server.port();
        GameCanvas::connect();
        LoginScreen::login(Account{"practice", "practice"});
    };
    tabs.open(2);
    ASSERT_TRUE(clients.shows(2, GameCanvas::login));
    logIn();
    // No step lies between the login and the closing, so the connection is still being made.
    tabs.close(2);
    tabs.open(2);
    stage.step(2000); // longer than an automatic login would wait
    {
        TabScope tab(1);
        EXPECT_FALSE(Session_ME::connected() || Session_ME::connecting());
        EXPECT_FALSE(GameCanvas::currentDialog());
    }
    server.with([](practice::World& world) {
        EXPECT_TRUE(world.players.empty());
        // It is not enough that nobody plays: the login kept for the connection must not have been
        // sent either.
        EXPECT_EQ(std::ranges::count(world.received, Cmd_Message::LOGIN, &Message::command), 0);
    });
    logIn();
    EXPECT_TRUE(clients.shows(2, GameCanvas::selectChar));
}

TEST(FiveTabLayoutTest, IconAndPanelFollowTheScreen) {
    using Layout = FiveTabHost::Layout;
    Layout desktop = Layout::of({0, 0, 1024, 600}, 600, false);
    // The icon ends at 971 + 45 = 1016, which leaves 8 to the right edge.
    EXPECT_EQ(desktop.icon, (host::Rect{971, 276, 45, 45}));
    EXPECT_EQ(Layout::of({0, 0, 480, 400}, 400, false).icon.width, 36);
    Layout phone = Layout::of({30, 0, 1170, 780}, 780, true);
    EXPECT_EQ(phone.scale, 2);
    // At scale 2 an icon of 48 units takes 96 pixels.
    EXPECT_EQ(phone.onScreen(phone.icon).width, 96);
    // In a narrow window the panel takes what is left beside the icon: 250 - 36 - 8 - 12 = 194.
    EXPECT_EQ(Layout::of({0, 0, 250, 400}, 400, false).panel.width, 250 - 36 - 8 - 12);
}

} // namespace
} // namespace duskhold::test
