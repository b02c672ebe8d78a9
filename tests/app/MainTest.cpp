/*
 * Drives the main loop and checks what its steps yield: how many game ticks, when the first screen
 * appears, and how keys and taps arrive in those ticks. A test uses a bare Main on a stage or a
 * ready client, moves it on by steps, and reads what its screen has counted. The speed in
 * ModManager::gameSpeed() is set before stepping, since it decides the ticks of a step. Two tests
 * follow the window size instead, which is kept under levelScreenDV.
 */
#include "app/Client.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"

#include "app/OpenDialog.h"
#include "automation/ModManager.h"
#include "items/TabConfig.h"
#include "login/LogoScreen.h"
#include "login/Playing.h"
#include "platform/MyKeyMap.h"
#include "social/Company.h"
#include "texts/T.h"

#include <gmock/gmock.h>

#include <random>
#include <set>

namespace duskhold {
namespace {

using host::Key;
using test::Client;

// Nine steps leave no current screen. The tenth brings up the logo and already counts as the first
// game tick.
TEST(MainTest, BuildsTheClientAtTheTenthTick) {
    test::Stage stage;
    TabScope tab(0);
    ModManager::gameSpeed() = 1;
    Main main;
    stage.host.loop.add(main);
    stage.step(9);
    EXPECT_FALSE(GameCanvas::currentScreen());
    stage.step();
    EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::logo());
    EXPECT_EQ(GameCanvas::gameTick(), 1);
    // Main is declared after the stage and so is destroyed before it; it has to leave the loop
    // first. The state of tab 0 is no local and is emptied by hand.
    stage.host.loop.remove(main);
    TabState::empty(0);
}

// Zero and negative speeds count as 1. A fraction is carried over: 2.5 gives 5 ticks in two steps,
// not 4 or 6. Speed 8 is held to five a step, so three steps give 15.
TEST(MainTest, TicksFollowTheGameSpeedAndCatchUpFiveAtMost) {
    struct {
        float speed;
        int steps, ticks;
    } cases[] = {{1, 10, 10}, {0, 10, 10}, {-3, 4, 4}, {2.5, 2, 5}, {5, 3, 15}, {8, 3, 15}};
    Client client;
    for (auto& c : cases) {
        ModManager::gameSpeed() = c.speed;
        int before = client.screen->updates;
        client.tick(c.steps);
        EXPECT_EQ(client.screen->updates - before, c.ticks) << c.speed;
    }
}

// The player is logged out and has chosen something: what that is, he reads on the login screen.
TEST(MainTest, TheWindowHasItsOtherSizeFromTheNextStartOn) {
    test::GameServer server;
    test::Playing client(server);
    TabConfig::cmdWindowSize()->perform();
    // The first round stores 1, the second 0. Each begins by pressing the first button of an open
    // dialog, so the clicks that end a round must leave one open for the next.
    for (const bool isSmall : {true, false}) {
        test::openDialog()->buttons().firstElement()->perform();
        client.stage.step(10);
        client.stage.shoot(isSmall ? "next-small" : "next-large");
        EXPECT_EQ(Rms::loadRMSInt("levelScreenDV"), isSmall);
        EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::login());
        ASSERT_TRUE(test::openDialog());
        const std::string& size = isSmall ? T().changeScrennSmall : T().normalScreen;
        EXPECT_THAT(test::openDialog()->strinfo, testing::Contains(testing::HasSubstr(size)));
        client.stage.press(Key::Return);
        client.stage.step(30);
        EXPECT_FALSE(GameCanvas::currentDialog());
        // The settings of this screen take it back.
        client.click(15, GameCanvas::h() - 13);
        client.stage.shoot(isSmall ? "offers-large" : "offers-small");
        client.click(GameCanvas::hw(), GameCanvas::hh() + 24);
    }
}

TEST(MainTest, AllTabsKnowWhichSizeTheWindowWillHave) {
    test::Company company;
    for (const int tab : {1, 2}) {
        company.in(tab, Main::changeWindowSize);
        EXPECT_EQ(Main::level.of(0), Main::level.of(1));
    }
    EXPECT_EQ(company.in(1, [] { return Rms::loadRMSInt("levelScreenDV"); }), 1);
}

// The program's own loop, on a machine that is never quite on time.
TEST(MainTest, EachPictureIsAsFarOnAsTheOneBefore) {
    // Speed 1 is 50 ticks a second. At 1.2 that makes 60, one for each of 60 frames; at 5 it makes
    // 250, about 4.2 a frame, so a frame has 4 or 5.
    struct {
        int rate; // frames a second; 0 for as many as there can be
        float speed;
        std::set<int> ticks; // in a frame; without one there is no picture
    } cases[] = {{60, 1.2f, {1}}, {60, 1, {0, 1}},     {60, 2, {1, 2}},  {60, 5, {4, 5}},
                 {30, 1.2f, {2}}, {120, 1.2f, {0, 1}}, {120, 2, {0, 1}}, {0, 1.2f, {0, 1}}};
    class Watcher : public host::Component {
    public:
        explicit Watcher(const int& ticksSoFar) : ticksSoFar(ticksSoFar), before(ticksSoFar) {}
        void frame(double) override {
            // The work of a frame is played by moving the held clock on by 1 to 8 milliseconds.
            // The generator has its default seed, so the same delays come in each run.
            host::HeldClock::advance(work(random));
            ++frames > 1 ? void(ticks.insert(ticksSoFar - before)) : void();
            before = ticksSoFar;
            if (host::seconds() - begun > 20) host::loop().quit();
        }
        std::set<int> ticks;
        int frames = 0;
        const double begun = host::seconds();

    private:
        std::minstd_rand random;
        std::uniform_real_distribution<double> work{0.001, 0.008};
        const int& ticksSoFar;
        int before;
    };
    for (auto& c : cases) {
        SCOPED_TRACE(std::to_string(c.rate) + " frames, speed " + std::to_string(c.speed));
        Client client;
        ModManager::gameSpeed() = c.speed;
        client.stage.host.loop.setTargetFrameRate(c.rate);
        const int before = client.screen->updates;
        Watcher watcher(client.screen->updates);
        client.stage.host.loop.add(watcher);
        client.stage.host.loop.run(Main::secondsToTick);
        EXPECT_EQ(watcher.ticks, c.ticks);
        // At speed 1.2 the twenty seconds hold 20 * 50 * 1.2 = 1200 ticks; uneven frames may shift
        // that by 6 at the most.
        EXPECT_NEAR(client.screen->updates - before, 20 * 50 * c.speed, 6);
    }
}

// Frames come faster than ticks: what is pressed and released between two of them is seen all the same.
TEST(MainTest, APressAndItsReleaseReachATickOfTheirOwn) {
    Client client;
    auto framesWithoutTick = [&] {
        // No time passes in a step of length 0, so these frames bring no tick, and the press and
        // its release both have to wait.
        for (int frame = 0; frame < 4; ++frame) client.stage.host.loop.step(0);
    };
    client.button(true, 30, 40);
    client.button(false, 30, 40);
    framesWithoutTick();
    client.tick();
    EXPECT_TRUE(GameCanvas::isPointerDown());
    EXPECT_EQ(client.screen->taps, 0);
    client.tick();
    EXPECT_FALSE(GameCanvas::isPointerDown());
    client.tick(3);
    EXPECT_EQ(client.screen->taps, 1);

    client.stage.host.input.key(Key::F1, true);
    client.stage.host.input.key(Key::F1, false);
    framesWithoutTick();
    client.tick();
    EXPECT_TRUE(GameCanvas::keyMyHold()[12]);
    client.tick();
    EXPECT_FALSE(GameCanvas::keyMyHold()[12]);
}

// Shift turns the minus key into '_' and the 2 into '@', but A stays 'a'. Escape adds nothing to
// the list of keys.
TEST(MainTest, TranslatesKeys) {
    struct {
        Key key;
        bool shift;
        int code;
    } cases[] = {{Key::A, false, 'a'},     {Key::A, true, 'a'},           {Key::Minus, true, '_'},
                 {Key::Digit2, true, '@'}, {Key::Up, false, KeyCode::UP}, {Key::Return, false, KeyCode::FIRE}};
    Client client;
    for (auto& c : cases) {
        client.stage.press(c.key, {.shift = c.shift});
        client.tick();
        EXPECT_EQ(client.screen->keys, std::vector{c.code});
        client.screen->keys.clear();
    }
    client.press(Key::Escape);
    EXPECT_TRUE(client.screen->keys.empty());
}

} // namespace
} // namespace duskhold
