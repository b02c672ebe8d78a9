/*
 * Feeds maps to LoadMap, first as bare bytes and later as whole messages through ReadMessenge, and
 * checks what becomes of them: which tiles can be walked on, where waterfalls and scenery stand,
 * where the player and the exits end up. Damaged input has to throw and leave the former map as it
 * was. The tests share the client's one LoadMap and the static lists of the game, so each loads
 * the map it needs first.
 */
#include "game/LoadMap.h"
#include "app/Client.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "game/ItemMap.h"
#include "game/LoadMapScreen.h"
#include "game/MapMessage.h"
#include "game/MiniMap.h"
#include "game/ThacNuoc.h"
#include "platform/mImage.h"
#include "world/Player.h"
#include "world/Point.h"

namespace duskhold::test {
namespace {

constexpr int FREE = LoadMap::T_MAP_NORMAL, WALL = LoadMap::T_MAP_STAND, WATER = LoadMap::T_MAP_SLOW;

class LoadMapTest : public testing::Test {
protected:
    // Puts a fresh player into the static slot for each test; the map message moves him.
    LoadMapTest() { GameScreen::player() = make<Player>(7, 0, "me", 0, 0); }

    // Loads the tiles as a map of a single row, so the result has one kind per tile, in the same
    // order.
    std::vector<int8_t> kindsOf(int set, const std::vector<int>& tiles) {
        map.loadmap(mapBytes(int(tiles.size()), 1, set, tiles));
        return map.mapType;
    }

    // Has to stand before map: members are built in this order, and the reference is taken from
    // the canvas in the next line.
    Client client;
    LoadMap& map = *GameCanvas::loadmap();
};

TEST_F(LoadMapTest, KnowsWhereOneCanWalk) {
    // The numbers from which on the tiles of set 0 are water, and block, stand in its file.
    auto info = mImage::openFile("/tile_map_info_0").value();
    int water = info.at(0), wall = info.at(1);
    // Tiles from water up to wall - 1 slow one down, and those from wall on block. Tile 0 blocks
    // although it lies below both limits, while the negative tile is free.
    EXPECT_EQ(kindsOf(0, {0, 1, water - 1, water, wall - 1, wall, -100}),
              (std::vector<int8_t>{WALL, FREE, FREE, WATER, WATER, WALL, FREE}));
    // Later sets have no water to walk in.
    EXPECT_EQ(kindsOf(9, {0, 1, 18, 19, 26}), (std::vector<int8_t>{WALL, FREE, FREE, WALL, WALL}));
    // In this set blocking begins at 47, so 46 is the last free tile.
    EXPECT_EQ(kindsOf(13, {46, 47}), (std::vector<int8_t>{FREE, WALL}));
}

TEST_F(LoadMapTest, IsBlockedBeyondItsEdges) {
    map.loadmap(mapBytes(2, 1, 0, {1, 1}));
    // Two tiles by one of 24 pixels cover x from 0 to 47 and y from 0 to 23, so this is the last
    // pixel inside.
    EXPECT_EQ(map.getTile(47, 23), FREE);
    // The negative places need a check of their own: -1 / 24 is 0 in C++, which would pass for the
    // first column.
    for (auto [x, y] : {std::pair{-1, 0}, {0, -1}, {48, 0}, {0, 24}}) EXPECT_EQ(map.getTile(x, y), WALL) << x;
}

TEST_F(LoadMapTest, BlocksWhatStandsOnItWithoutRunningIntoTheNextRow) {
    map.loadmap(mapBytes(4, 3, 0, std::vector<int>(12, 1)));
    const Ref<Player>& npc = GameScreen::player();
    // Here x is the middle of the blocked columns. Row 1 begins at cell 4, so columns 2 and 3 are
    // cells 6 and 7; column 4 would be cell 8, the first of row 2, and has to stay free.
    map.setBlockNPC(*npc, 3 * 24, 24, 3, 1); // columns 2 to 4, of which the last is outside
    EXPECT_EQ(map.mapType, (std::vector<int8_t>{0, 0, 0, 0, 0, 0, 1, 1, 0, 0, 0, 0}));
    // Here x is the left edge instead: two columns from 0 in row 2 are cells 8 and 9. The cells
    // blocked before stay blocked.
    map.setBlockNPC_Server(*npc, 0, 2 * 24, 2, 1);
    EXPECT_EQ(map.mapType, (std::vector<int8_t>{0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 0, 0}));
}

TEST_F(LoadMapTest, KeepsTheMapWhenTheNextOneIsDamaged) {
    map.loadmap(mapBytes(2, 2, 0, {1, 2, 3, 1}));
    // In turn: nothing at all, a width without the rest, two tiles where nine are due, a negative
    // width, and two tile sets that do not exist.
    for (const Bytes& damaged : {Bytes{}, Bytes{2}, mapBytes(3, 3, 0, {1, 1}), mapBytes(-2, 2, 0, {1, 1, 1, 1}),
                                 mapBytes(1, 1, 99, {1}), mapBytes(1, 1, -1, {1})}) {
        EXPECT_ANY_THROW(map.loadmap(damaged));
        // Tiles, size and set all have to be the old ones, so nothing may be stored before the
        // whole input has been read and checked. The height of 48 is two rows of 24.
        EXPECT_EQ(map.mapPaint, (std::vector<int8_t>{1, 2, 3, 1}));
        EXPECT_EQ(map.mapW, 2);
        EXPECT_EQ(map.maxHMap, 48);
        EXPECT_EQ(LoadMap::idTile(), 0);
    }
    map.loadmap(mapBytes(0, 0, 0, {})); // nothing to see is no damage
    client.tick();
}

TEST_F(LoadMapTest, PutsWaterfallsWhereTheirTilesAre) {
    struct {
        int set, tile;
        bool falls;
    } cases[] = {{9, 26, false}, {9, 27, true},  {9, 31, true}, {9, 32, false},
                 {10, 18, true}, {11, 39, true}, {0, 27, false}};
    for (auto [set, tile, falls] : cases) {
        map.loadmap(mapBytes(2, 1, set, {1, tile}));
        // The bool counts as 0 or 1, so a fitting tile makes exactly one waterfall. The list also
        // has to be emptied on each load, or the third case would find two.
        EXPECT_EQ(LoadMap::Thacnuoc().size(), falls) << set << ": " << tile;
    }
}

TEST_F(LoadMapTest, PlacesSceneryByDepth) {
    map.loadmap(mapBytes(6, 6, 0, std::vector<int>(36, 1)));
    LoadMap::vecMapItem() = {};
    LoadMap::vecMapItem().addElement(make<MainItemMap>(0, 10, 0, 0, std::vector<MainItemMap::Tile>{}));
    // This kind blocks its own tile and the one to the right; the third tile lies nine columns to
    // the left, outside the map, and has to be passed over.
    LoadMap::vecMapItem().addElement(
        make<MainItemMap>(1, 11, 0, 0, std::vector<MainItemMap::Tile>{{0, 0}, {1, 0}, {-9, 0}}));
    myWriter out;
    // The count of 3 comes first, then kind, column and row for each: kind 1 at 2, 4, kind 0 at 1,
    // 1 and kind 99 at 0, 0.
    for (int value : {3, 1, 2, 4, 0, 1, 1, 99, 0, 0}) out.writeShort(value); // the last kind is unknown
    map.load_ItemMap(out.getData());
    ASSERT_EQ(LoadMap::mItemMap().size(), 2);
    // Sent last but higher up on the map, kind 0 comes first: row 1 is y 24, before row 4 at y 96.
    EXPECT_EQ(LoadMap::mItemMap().elementAt(0)->y, 24);
    EXPECT_EQ(LoadMap::mItemMap().elementAt(1)->x, 48);
    EXPECT_EQ(map.getTile(48, 96), WALL);
    EXPECT_EQ(map.getTile(72, 96), WALL);
    EXPECT_EQ(map.getTile(96, 96), FREE);

    GameCanvas::lowGraphic() = true;
    map.load_ItemMap(out.getData());
    // Loading again replaces the list instead of adding to it.
    EXPECT_EQ(LoadMap::mItemMap().size(), 1) << "what is only for the eye is left out";

    LoadMap::load_Table_Map({});
    EXPECT_TRUE(LoadMap::vecMapItem().isEmpty()) << "a world without scenery";
}

TEST_F(LoadMapTest, MessageBringsTheWholeMap) {
    auto stranger = make<MainObject>(3, MainObject::CAT_PLAYER, "other", 0, 0);
    GameScreen::addPlayer(GameScreen::player());
    GameScreen::addPlayer(stranger);
    MapMessage message;
    // The place is told in tiles: 10 * 24 is x 240 and 5 * 24 is y 120.
    message.column = 10;
    message.row = 5;
    message.tiles = mapBytes(50, 20, 0, std::vector<int>(1000, 1));
    // The map measures 1200 by 480 pixels, and the exits lie near its left, right, upper and lower
    // edge, which dis numbers from 0 to 3 in this order.
    message.exits = {{50, 300, "a"}, {1150, 300, "b"}, {600, 100, "c"}, {600, 460, "d"}};
    message.typeMap = LoadMap::MAP_PET_CONTAINER;
    message.flags = {1};
    message.arrive();

    EXPECT_EQ(GameScreen::player()->x, 240);
    EXPECT_EQ(GameScreen::player()->y, 120);
    EXPECT_EQ(GameScreen::Vecplayers().size(), 1) << "the others are gone at once";
    ASSERT_EQ(LoadMap::vecPointChange().size(), 4);
    for (int side = 0; side < 4; ++side) EXPECT_EQ(LoadMap::vecPointChange().elementAt(side)->dis, side);
    // The upper exit was sent with y 100 and is moved up by 10.
    EXPECT_EQ(LoadMap::vecPointChange().elementAt(2)->y, 90);
    EXPECT_TRUE(GameScreen::isInPetArea());
    EXPECT_FALSE(GameScreen::isMapLang()) << "one flag is none";
    EXPECT_TRUE(LoadMapScreen::isNextMap());
    EXPECT_TRUE(MiniMap::imgMiniMap());
    EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::load());
}

TEST_F(LoadMapTest, MessageThatEndsEarlyChangesNothing) {
    MapMessage().arrive();
    const Bytes whole = [] {
        MapMessage next;
        next.idMap = 5;
        next.exits = {{50, 300, "a"}};
        return next.bytes();
    }();
    // The last two bytes are the flags, which may be missing. Each shorter beginning breaks off in
    // something required and has to throw.
    const std::size_t required = whole.size() - 2;
    for (std::size_t size = 0; size < required; ++size) {
        myReader in(ByteView(whole).first(size));
        EXPECT_ANY_THROW(make<ReadMessenge>()->changeMap(in)) << size;
        // Still the number of the first map: the 5 stands at the very front of the message, yet
        // must not be taken over before the rest has been read.
        EXPECT_EQ(map.idMap, 1);
        EXPECT_FALSE(LoadMapScreen::isNextMap());
    }
}

TEST_F(LoadMapTest, TellsHowLongAClockStillRuns) {
    // Below an hour these are minutes and seconds, from an hour on hours and minutes: 3900 seconds
    // are one hour and 300 seconds, thus 1:05.
    for (const auto& [seconds, text] : {std::pair{9, "0:09"}, {75, "1:15"}, {185, "3:05"}, {3900, "1:05"}})
        EXPECT_EQ(LoadMap::converSecon2hours(seconds), text);
}

} // namespace
} // namespace duskhold::test
