#include "app/Client.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"

#include "automation/ModManager.h"
#include "login/LogoScreen.h"
#include "platform/MyKeyMap.h"

namespace duskhold {
namespace {

using host::Key;
using test::Client;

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
    stage.host.loop.remove(main);
    TabState::empty(0);
}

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

// Frames come faster than ticks: what is pressed and released between two of them is seen all the same.
TEST(MainTest, APressAndItsReleaseReachATickOfTheirOwn) {
    Client client;
    auto framesWithoutTick = [&] {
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
