/*
 * Sends one player through the maps of the practice world and checks that the client ends up with
 * the right map number and the right number of columns and rows. Each of the two screen sizes gets
 * a fresh server and player. The maps are then visited in turn, arriving at the middle tile, and
 * each visit leaves a picture named after map and width.
 */
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "login/Playing.h"
#include "practice/Map.h"

namespace duskhold::test {
namespace {

// Every map of the practice world as a player sees it who arrives there, on two screens.
TEST(PracticeMapsTest, CanBeEntered) {
    for (auto [width, height] : {std::pair{1024, 600}, {480, 320}}) {
        GameServer server;
        Playing playing(server, width, height);
        server.with([](practice::World& world) {
            world.cup.isRunning = true;
            world.battle.fighters["duskwalker"] = {.side = 0, .marchesAt = std::numeric_limits<int64_t>::max()};
        });
        for (const practice::Map& map : practice::maps()) {
            const int column = map.columns() / 2, row = map.rows() / 2;
            // The player may already stand on this map, and then there is no arrival to wait for.
            if (GameCanvas::loadmap()->idMap != map.id) {
                playing.hear([&](practice::Player& player) { player.travel(map.id, column, row); });
                EXPECT_TRUE(playing.until([&] { return GameCanvas::loadmap()->idMap == map.id; }));
                playing.enterMap();
            }
            EXPECT_EQ(GameCanvas::loadmap()->mapW, map.columns());
            EXPECT_EQ(GameCanvas::loadmap()->mapH, map.rows());
            // The lambda counts its own calls and turns true on the 151st.
            playing.until([tick = 0]() mutable { return ++tick > 150; }); // its pictures come
            playing.stage.shoot("map-" + std::to_string(map.id) + "-" + std::to_string(width));
        }
    }
}

} // namespace
} // namespace duskhold::test
