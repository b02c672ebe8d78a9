/*
 * Draws maps and measures how much of the picture comes from the background and how much from the
 * tiles. Each case lets a map message arrive, shows the game and ticks the client; then it takes
 * the background or the tiles away, and the area that changes is what they had covered. The
 * pictures are also kept for the eye.
 */
#include "game/MapBackGround.h"
#include "app/Client.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/MapMessage.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

// A map whose upper rows are open sky, over ground of the tile set.
MapMessage coast(int type, int height, int set) {
    constexpr int columns = 60, rows = 40;
    std::vector<int> tiles(columns * rows);
    // Divides first, so that the ground begins with a whole row: 360 / 24 * 60 is cell 900, the
    // start of row 15. The cells before it stay 0 and are open.
    for (int cell = height / LoadMap::wTile * columns; cell < int(tiles.size()); ++cell)
        tiles[cell] = 1 + cell % 3;
    MapMessage message;
    message.column = columns / 2;
    message.row = height / LoadMap::wTile;
    message.tiles = mapBytes(columns, rows, set, tiles);
    message.background = type;
    message.backgroundHeight = height;
    message.exits = {
        {12, height + 60, "Tây"}, {columns * 24 - 12, height + 60, "Đông"}, {720, height + 100, "Nam"}};
    return message;
}

TEST(MapBackGroundTest, StandsBehindTheMapAtAnyHeight) {
    for (int width : {1024, 480}) {
        Client client(width, width == 1024 ? 600 : 320);
        GameScreen::player() = make<Player>(7, 0, "me", 0, 0);
        for (int type : {1, 2, 3, 4})
            for (int height : {360, 600, 20, -50}) { // the last two leave no room for the hills
                // A negative height would make the first cell of the ground negative, so the map
                // gets at least 0; the next line then gives the background the height as it is.
                coast(type, std::max(height, 0), 0).arrive();
                GameCanvas::mapBack()->setBackGround(type, height);
                GameCanvas::game()->Show();
                client.tick(5);
                if (height == 360) client.stage.shoot("sky-" + std::to_string(type) + "-" + std::to_string(width));
                const host::Rect sky = client.stage.changes([] { GameCanvas::mapBack() = nullptr; });
                // Hills that are drawn span the whole width. Type 4, and heights without room,
                // must leave no trace at all.
                EXPECT_EQ(sky.width, type < 4 && height >= 360 ? width : 0) << type << " " << height;
            }
    }
}

// The later sets follow rules of their own; each is drawn by its numbers.
TEST(MapBackGroundTest, EveryTileSetHasAMap) {
    Client client(1024, 600);
    GameScreen::player() = make<Player>(7, 0, "me", 0, 0);
    for (int set = 0; set < 17; ++set) {
        std::vector<int> tiles(20 * 12);
        // The 240 cells run through the tiles 1 to 100 more than twice, so each of them is drawn
        // in every set.
        for (int cell = 0; cell < int(tiles.size()); ++cell) tiles[cell] = 1 + cell % 100;
        MapMessage message;
        message.tiles = mapBytes(20, 12, set, tiles);
        message.arrive();
        EXPECT_EQ(LoadMap::idTile(), set);
        GameCanvas::game()->Show();
        client.tick(8);
        client.stage.shoot("tiles-" + std::to_string(set));
        // Tile 0 draws nothing, so emptying the map uncovers all that the tiles had painted.
        const host::Rect ground = client.stage.changes([] { LoadMap::me()->mapPaint.assign(20 * 12, 0); });
        EXPECT_GT(ground.width * ground.height, 1024 * 600 / 2) << set;
    }
}

} // namespace
} // namespace duskhold::test
