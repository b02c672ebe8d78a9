/*
 * Puts the screens about maps, and the displays that belong to single maps, over a running game in
 * two screen sizes. The tests set the static state of the game directly, step the stage until an
 * animation is through, and take pictures. Where a number or a bar matters, they change one value
 * and measure the area of the screen that changes with it.
 */
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/iCommand.h"
#include "game/LoadMap.h"
#include "game/MapScr.h"
#include "game/MiniMap.h"
#include "game/MiniMapFull_Screen.h"
#include "game/PaintInfoGameScreen.h"
#include "game/ShipScr.h"
#include "login/Playing.h"
#include "world/Other_Players.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

// What single maps, and the screens about maps, show over the village.
class MapScreensTest : public testing::TestWithParam<std::pair<int, int>> {
protected:
    MapScreensTest() { playing.stage.step(20); } // the curtain rises

    // The width in the name keeps the pictures of the two sizes apart.
    void shoot(const std::string& name) { playing.stage.shoot(name + "-" + std::to_string(GetParam().first)); }
    bool isInGame() const { return GameCanvas::currentScreen() == GameCanvas::game(); }

    // Stands before playing, which is built with it.
    GameServer server;
    Playing playing{server, GetParam().first, GetParam().second};
};

TEST_P(MapScreensTest, SmallMapGrowsAndShrinks) {
    MiniMapFull_Screen::gI()->Show();
    // Three steps catch the map while it still grows; ten more show it in full.
    playing.stage.step(3);
    shoot("full-map-opening");
    playing.stage.step(10);
    shoot("full-map");
    playing.click(20, 100);
    playing.stage.step(10);
    EXPECT_TRUE(isInGame());
}

TEST_P(MapScreensTest, WorldShowsWhereThePlayerIs) {
    MapScr::gI()->Show();
    playing.stage.step(5);
    shoot("world");
    playing.click(GameCanvas::hw() + 20, GameCanvas::hh() - 20);
    // The view gets time to come to rest on the chosen place before the picture.
    playing.stage.step(60);
    shoot("world-chosen");
    MapScr::gI()->center->perform();
    EXPECT_TRUE(isInGame());
}

TEST_P(MapScreensTest, DuelHasABarForEachFighter) {
    auto enemy = make<Other_Players>(99, MainObject::CAT_PLAYER, "kẻ thách đấu", GameScreen::player()->x + 60,
                                     GameScreen::player()->y);
    // Close to the largest int, 2,147,483,647, to show the longest numbers.
    enemy->maxHp = 2'000'000'000;
    // Divides first: 500,000,000 * 3 still fits into an int, while 2,000,000,000 * 3 would
    // overflow.
    enemy->hp = enemy->maxHp / 4 * 3;
    enemy->maxMp = 0; // nothing to share by
    GameScreen::addPlayer(enemy);
    GameScreen::ObjFocus() = enemy;
    GameScreen::isShowHoiSinh() = true;
    // The end of the countdown in whole seconds of the clock, nine from now.
    PaintInfoGameScreen::timeThachdau() = host::milliseconds() / 1000 + 9;
    shoot("duel");
    // Changes are measured in real pixels, so the measures of the canvas are multiplied by the
    // zoom.
    const int zoom = mGraphics::zoomLevel(), middle = GameCanvas::hw() * zoom, bars = 25 * zoom;
    // With one point left nearly the whole bar vanishes, and the changed area shows how wide it
    // was and on which side.
    const host::Rect left = playing.stage.changes([] { GameScreen::player()->hp = 1; });
    enemy->maxHp = 100; // a short number over his bar
    enemy->hp = 75;
    const host::Rect right = playing.stage.changes([&] { enemy->hp = 1; });
    EXPECT_GT(left.width, middle / 2);
    EXPECT_LT(left.x + left.width, middle);
    EXPECT_LT(left.y, bars);
    EXPECT_GT(right.width, middle / 2);
    EXPECT_GT(right.x, middle);
    EXPECT_LT(right.y, bars);
    EXPECT_GT(playing.stage.changes([] { PaintInfoGameScreen::timeThachdau() = 0; }).width, 0) << "the countdown";
}

TEST_P(MapScreensTest, ArenaCountsHousesAndPlayers) {
    GameCanvas::loadmap()->idMap = 53;
    PaintInfoGameScreen& info = *GameScreen::infoGame();
    PaintInfoGameScreen::setCountTimeHS(53, host::milliseconds(), 30);
    // Began ten minutes ago. Moving the start back by another minute below has to change the time
    // shown.
    GameScreen::timeArena() = host::milliseconds() - 600'000;
    // The order in which the rows stand on the map from top to bottom, which the last loop relies
    // on.
    for (int side : {1, 4, 5, 2}) info.setSttArena(side, side - 1, 10 * side);
    playing.stage.step(2);
    shoot("arena");
    EXPECT_GT(playing.stage.changes([] { GameScreen::timeArena() -= 60'000; }).width, 0)
        << "the time that is left";
    EXPECT_GT(playing.stage.changes([] { PaintInfoGameScreen::setCountTimeHS(53, 0, 0); }).width, 0);
    MiniMapFull_Screen::gI()->Show();
    playing.stage.step(12);
    shoot("arena-map");
    float above = 0;
    for (int side : {1, 4, 5, 2}) {
        // A count of -1 leaves that number alone, so each call changes either the houses or the
        // players: for side 4 the houses go from 3 to 4, then the players from 40 to 43.
        const host::Rect houses = playing.stage.changes([&] { info.setSttArena(side, side, -1); });
        const host::Rect players = playing.stage.changes([&] { info.setSttArena(side, -1, 10 * side + 3); });
        EXPECT_GT(houses.width, 0) << side;
        EXPECT_GT(players.x, houses.x) << side;
        EXPECT_GT(players.y, above) << "each side has a row of its own";
        // The lower edge of this row, below which the next one has to begin.
        above = players.y + players.height;
    }
}

TEST_P(MapScreensTest, ShipLeavesTheHarbourAndAsksForTheNextOnce) {
    // Only the client believes that this is a harbour.
    playing.hear([](practice::Player& player) { player.misbehaviour.isSilent = true; });
    GameCanvas::loadmap()->idMap = 67;
    playing.stage.step();
    GameScreen::infoGame()->isShipMove = true;
    ShipScr& voyage = *ShipScr::gI();
    voyage.setShipScr(20);
    playing.stage.step(30);
    shoot("ship-harbour");
    playing.stage.step(40);
    // The ship takes the 70 steps so far to leave; only then does the voyage have the screen.
    ASSERT_EQ(GameCanvas::currentScreen(), &voyage);
    EXPECT_EQ(voyage.typeMap, ShipScr::HARBOUR_67);
    EXPECT_TRUE(voyage.center);
    host::HeldClock::advance(8);
    playing.stage.step();
    shoot("ship-at-sea");
    voyage.isSpeed = true;
    // As many steps as the screen is wide, enough for the ship to cross it at speed.
    playing.stage.step(GameCanvas::w());
    EXPECT_FALSE(voyage.center);
    // Takes the one request from the server's list, so that the count below would show a second.
    EXPECT_EQ(playing.answer(Cmd_Message::USE_SHIP), Bytes{ShipScr::HARBOUR_67});
    playing.stage.step(20);
    EXPECT_EQ(playing.requests(Cmd_Message::USE_SHIP), 0);
}

INSTANTIATE_TEST_SUITE_P(Screens, MapScreensTest, testing::Values(std::pair{1024, 600}, std::pair{480, 320}));

} // namespace
} // namespace duskhold::test
