#include "app/Devices.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "game/PaintInfoGameScreen.h"

#include "app/Menu2.h"
#include "app/iCommand.h"
#include "game/LoadMap.h"
#include "game/MiniMap.h"
#include "items/MainItem.h"
#include "login/Players.h"
#include "login/Playing.h"
#include "practice/Map.h"
#include "social/ChatTextField.h"
#include "social/EventScreen.h"
#include "social/MainClan.h"
#include "world/MonsterKinds.h"
#include "world/Player.h"
#include "world/Point.h"

namespace duskhold::test {
namespace {

Ref<MainObject> putMonster(int dx) {
    const Player& own = *GameScreen::player();
    auto wolf = make<MonsterWalk>(900, CatalogyMonster(3, 4, 100, 0, "Sói xám"), 0, own.x + dx, own.y);
    wolf->maxHp = 4'000'000'000 / 2;
    wolf->hp = wolf->maxHp / 2;
    wolf->Lv = 4;
    wolf->isInfo = true;
    GameScreen::addPlayer(wolf);
    return wolf;
}

TEST(HudTest, LeavesTheFightInSight) {
    for (const Device& device : devices) {
        GameServer server;
        Playing game(server, device.width, device.height, device.isMobile);
        Player& own = *GameScreen::player();
        const std::string name = std::string("hud-") + device.name;
        game.stage.step(100);
        game.stage.shoot(name + "-peace");

        GameScreen::ObjFocus() = putMonster(60);
        Player::diemTiemNang() = Player::diemKyNang() = 1;
        own.hp = own.maxHp / 20 + 1;
        own.setPainthit(50, false);
        GameCanvas::addInfoChar("Hành trang đầy");
        GameCanvas::addInfoCharServer("Máy chủ bảo trì lúc 23 giờ");
        EventScreen::vecEventShow().addElement(make<MainEvent>(MainEvent::PARTY, "mira", "Mời vào nhóm"));
        game.stage.step(40);
        game.stage.shoot(name + "-fight");

        GameScreen::ObjFocus().lock()->typeBoss = MainObject::MON_CAPCHAR;
        game.stage.step(5);
        game.stage.shoot(name + "-question");
        GameScreen::ObjFocus() = nullptr;
        own.hp = 0;
        game.stage.step(30);
        game.stage.shoot(name + "-dead");
        EXPECT_EQ(own.Action, MainObject::AC_DIE);
        EXPECT_TRUE(GameScreen::gI()->left && GameScreen::gI()->right);
    }
}

TEST(HudTest, NewsGoFasterTheMoreAreWaiting) {
    GameServer server;
    Playing game(server);
    for (int i = 0; i < 6; ++i) GameScreen::VecInfoServer().addElement("news");
    std::vector<int> ticks;
    for (int left = 5; left >= 0; --left) {
        int count = 0;
        while (GameScreen::VecInfoServer().size() > left && count < 2000) game.stage.step(), ++count;
        ticks.push_back(count);
    }
    EXPECT_NEAR(ticks[0], ticks[1], 2);
    EXPECT_GT(ticks[2], ticks[1] + 10);
    EXPECT_GT(ticks[5], ticks[4] + 10);
}

// The way out of the village lies behind the button of the tabs, and its arrow beside it.
TEST(HudTest, TheButtonOfTheTabsLeavesTheWayOutFree) {
    practice::Character traveller;
    traveller.name = "mira";
    traveller.level = 12;
    traveller.finishedQuests = {20, 21, 22};
    traveller.records = {{1, {0xFF, 0}}};
    traveller.rest();
    Players players({traveller}, 1024, 600);
    players.travel(1, practice::VILLAGE, 36, 14);
    players.step(50);
    players.stage.shoot("hud-way-out");
    const host::Rect icon = players.tabs.layout().icon;
    const int zoom = 2, arrow = 12;
    players.click(int(icon.x) / zoom - arrow, players.in(1, [] {
        const Point& exit = *LoadMap::vecPointChange().lastElement();
        return exit.y - MainScreen::cameraMain().yCam;
    }));
    EXPECT_TRUE(
        players.until([&] { return players.in(1, [] { return LoadMap::me()->idMap; }) == practice::HOMESTEAD; }));
}

TEST(HudTest, TheClanOfATargetEndsBesideTheSmallMap) {
    GameServer server;
    Playing game(server);
    Ref<MainObject> target = putMonster(-100);
    target->name = "an";
    GameScreen::ObjFocus() = target;
    // All that lies right of the target's panel.
    auto corner = [&] {
        const auto screen = game.stage.picture();
        const int zoom = mGraphics::zoomLevel(), left = (PaintInfoGameScreen::xFocus() + 50) * zoom;
        std::string pixels;
        for (int y = 0; y < GameCanvas::minimap()->height() * zoom; ++y)
            pixels.append(reinterpret_cast<const char*>(&screen->pixels()[y * screen->width() + left]),
                          (screen->width() - left) * sizeof(host::Pixel));
        return pixels;
    };
    const std::string before = corner();
    target->myClan = make<MainClan>();
    target->myClan->shortName = "MMMM";
    EXPECT_TRUE(corner() == before);
}

TEST(HudTest, TheNumberOfTheAreaOnlyTells) {
    GameServer server;
    Playing game(server);
    const int belowMap = GameCanvas::minimap()->maxY * MiniMap::wMini() + 8;
    game.click(GameCanvas::w() - 20, belowMap);
    game.settle();
    EXPECT_FALSE(GameCanvas::menu2()->isShowMenu);
    EXPECT_TRUE(GameScreen::player()->posTransRoad.empty());
}

// However many points he has, both numbers are seen: another maximum looks different.
TEST(HudTest, TheOwnPanelShowsAllPointsAndTheirMaximum) {
    for (const Device& device : devices) {
        GameServer server;
        Playing game(server, device.width, device.height, device.isMobile);
        game.stage.step(100);
        Player& own = *GameScreen::player();
        for (int points : {1'000, 100'000, 999'998, 7'654'321}) {
            own.hp = own.mp = own.maxHp = own.maxMp = points;
            game.stage.shoot(std::string("points-") + device.name + "-" + std::to_string(points));
            const host::Rect changed = game.stage.changes([&] { ++own.maxHp; });
            EXPECT_GT(changed.width, 0) << device << " " << points;
            EXPECT_LT(changed.x + changed.width, 100 * mGraphics::zoomLevel()) << device << " " << points;
        }
    }
}

TEST(HudTest, DigitsAnswerAKeyChallenge) {
    GameServer server;
    Playing game(server);
    Ref<MainObject> riddle = putMonster(40);
    riddle->typeBoss = MainObject::MON_CAPCHAR;
    GameScreen::ObjFocus() = riddle;
    using host::Key;
    for (auto [key, digit] : {std::pair{Key::Digit1, 1}, {Key::Digit3, 3}, {Key::Digit5, 5}, {Key::Digit9, 9}}) {
        game.stage.press(key);
        game.stage.step(2);
        EXPECT_EQ(game.answer(Cmd_Message::MONSTER_CAPCHAR), Bytes{static_cast<uint8_t>(digit)});
    }
}

TEST(HudTest, ThePadSteersWhereverThePressGoes) {
    GameServer server;
    Playing game(server, 1280, 720, true);
    Player& own = *GameScreen::player();
    const int x = PaintInfoGameScreen::xPointMove(), y = PaintInfoGameScreen::yPointMove();
    const int zoom = mGraphics::zoomLevel();
    auto point = [&](int dx, int dy) { return host::Point{float((x + dx) * zoom), float((y + dy) * zoom)}; };
    struct {
        int dx, dy, direction;
    } ways[] = {{30, 0, MainObject::DIR_RIGHT},
                {0, 90, MainObject::DIR_DOWN},
                {-150, 10, MainObject::DIR_LEFT},
                {0, -30, MainObject::DIR_UP}};
    game.stage.host.input.button(host::Button::Left, true, point(5, 0));
    for (auto& way : ways) {
        game.stage.host.input.move(point(way.dx, way.dy));
        game.stage.step(4);
        EXPECT_EQ(own.Direction, way.direction);
    }
    game.stage.host.input.button(host::Button::Left, false, point(0, -30));
    game.stage.step(5);
    const int there = own.y;
    game.stage.step(5);
    EXPECT_EQ(own.y, there);
}

TEST(HudTest, AButtonOnThePadSteersNobody) {
    GameServer server;
    Playing game(server, 1280, 720, true);
    game.stage.host.screen.setResolution(800, 480);
    game.stage.step(50);
    const Player& own = *GameScreen::player();
    const int x = own.x, y = own.y, zoom = mGraphics::zoomLevel();
    const auto chat = PaintInfoGameScreen::mPosOther()[1];
    const host::Point finger{float((chat.x + 8) * zoom), float((chat.y + 8) * zoom)};
    for (bool isDown : {true, false}) {
        game.stage.host.input.button(host::Button::Left, isDown, finger);
        game.stage.step(10);
    }
    EXPECT_TRUE(ChatTextField::isShow());
    EXPECT_EQ(std::pair(own.x, own.y), std::pair(x, y));
}

// A lamp stands before the tailor, and a counter around her.
TEST(HudTest, ATapOnSomebodyInTheDistanceLeadsToHim) {
    constexpr int tailor = -9, nextTo = 60;
    GameServer server;
    Playing game(server);
    auto npc = [] { return MainObject::get_Object(tailor, MainObject::CAT_NPC); };
    ASSERT_TRUE(game.until([&] { return bool(npc()); }));
    game.stage.step(50);
    const Player& own = *GameScreen::player();
    auto distance = [&] { return MainObject::getDistance(own.x, own.y, npc()->x, npc()->y); };
    ASSERT_GT(distance(), own.wFocus - 15);
    const Camera& view = MainScreen::cameraMain();
    game.click(npc()->x - view.xCam, npc()->y - npc()->hOne / 4 - view.yCam);
    EXPECT_TRUE(game.until([&] { return distance() < nextTo; })) << distance();
}

TEST(HudTest, ATappedMonsterStandsStill) {
    GameServer server;
    Playing game(server);
    const Ref<MainObject> wolf = putMonster(80);
    const int x = wolf->x, y = wolf->y;
    game.stage.step(50);
    wolf->x = x; // where it roams
    wolf->y = y;
    wolf->hOne = 40;
    wolf->Action = MainObject::AC_MOVE;
    wolf->vx = 1;
    const Camera& view = MainScreen::cameraMain();
    game.click(wolf->x - view.xCam, wolf->y - wolf->hOne / 4 - view.yCam);
    EXPECT_EQ(GameScreen::ObjFocus().lock(), wolf);
    game.stage.step(2); // it may have had its tick already
    EXPECT_EQ(wolf->Action, MainObject::AC_STAND);
}

} // namespace
} // namespace duskhold::test
