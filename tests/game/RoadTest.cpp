/*
 * Checks the road search of the game screen on small maps drawn as text. A test draws a map
 * straight into the client's LoadMap, asks for a road between two tiles and compares the unpacked
 * list of tiles. The length limit and the answer for "no road" are covered as well.
 */
#include "app/Client.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"

namespace duskhold::test {
namespace {

class FindRoadTest : public testing::Test {
protected:
    // A map of free tiles and walls (#).
    void draw(const std::vector<std::string>& rows) {
        // The first row sets the width, so there must be one, and the others must be as long.
        map.mapW = int(rows.front().size());
        map.mapH = int(rows.size());
        map.mapType.clear();
        for (const std::string& row : rows)
            for (char tile : row) map.mapType.push_back(tile == '#');
    }

    using Road = std::vector<std::pair<int, int>>;
    // A tile comes packed as column * 256 + row: 258 is column 1, row 2.
    static Road find(int xF, int yF, int xTo, int yTo, int maxSize) {
        Road road;
        for (int tile : GameScreen::updateFindRoad(xF, yF, xTo, yTo, maxSize))
            road.push_back({tile >> 8, tile & 255});
        return road;
    }

    Client client;
    LoadMap& map = *GameCanvas::loadmap();
};

TEST_F(FindRoadTest, FindsTheWay) {
    draw({"...", "...", "..."});
    // The same tile and a direct neighbour both give an empty road, not the answer for "none".
    EXPECT_EQ(find(1, 1, 1, 1, 9), Road());
    EXPECT_EQ(find(1, 1, 1, 2, 9), Road());
    // The road runs from the goal back to the start, and both ends are in it.
    EXPECT_EQ(find(0, 0, 1, 1, 9), (Road{{1, 1}, {0, 1}, {0, 0}}));
    draw({"..#..", ".##..", "....."});
    EXPECT_EQ(find(4, 0, 1, 0, 20),
              (Road{{1, 0}, {0, 0}, {0, 1}, {0, 2}, {1, 2}, {2, 2}, {3, 2}, {4, 2}, {4, 1}, {4, 0}}));
}

TEST_F(FindRoadTest, SaysThatThereIsNone) {
    draw({"..#.", "..#.", "..#."});
    // "No road" is a list of maxSize + 1 zeros, here six for a limit of 5, so its length tells it
    // from a real road.
    const Road none(6, {0, 0});
    struct {
        int xF, yF, xTo, yTo;
    } cases[] = {{0, 0, 3, 0}, {0, 0, 2, 1}, {0, 0, -5, 0}, {0, 0, 0, 99}, {-3, 0, 0, 0}, {50, 50, 1, 1}};
    for (auto [xF, yF, xTo, yTo] : cases) EXPECT_EQ(find(xF, yF, xTo, yTo, 5), none) << xF << ", " << xTo;
    draw({"......."});
    // The start counts: columns 0 to 4 are five tiles and just fit, while column 5 would need a
    // sixth.
    EXPECT_EQ(find(0, 0, 4, 0, 5).size(), 5u);
    EXPECT_EQ(find(0, 0, 5, 0, 5), none) << "a tile too long";
}

} // namespace
} // namespace duskhold::test
