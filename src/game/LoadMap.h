#pragma once

#include "host/Bytes.h"
#include "platform/Object.h"
#include "platform/PerTab.h"
#include "platform/mVector.h"

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace duskhold {

class MainItemMap;
class MainObject;
class Point;
class ThacNuoc;
class mGraphics;
class mImage;
class myReader;

// The map that is loaded: its tiles, exits and scenery. x and y are map pixels unless a name says tile, column or
// row.
class LoadMap : public Object {
public:
    // Side of a tile in map pixels.
    static constexpr int wTile = 24;
    // Kinds of tiles: none, free, blocked, water.
    static constexpr int T_MAP_NULL = -1, T_MAP_NORMAL = 0, T_MAP_STAND = 1, T_MAP_SLOW = 2;
    // Kinds of maps: plain, duel, dungeon, pet area.
    static constexpr int MAP_NORMAL = 0, MAP_THACH_DAU = 1, MAP_PHO_BANG = 2, MAP_PET_CONTAINER = 3;
    // Whether a dungeon has ended.
    static constexpr int EFF_NORMAL = 0, EFF_PHOBANG_END = 1;

    // GameCanvas::loadmap.
    static Ref<LoadMap> me();

    // Knows the packaged kinds of scenery.
    LoadMap();

    // --- the map ---
    int idMap = -1, idMapMini = 0;
    std::string nameMap;
    // Size in tiles and in map pixels, and how far the camera may go.
    int mapW = 0, mapH = 0;
    int maxWMap = 0, maxHMap = 0;
    int limitW = 0, limitH = 0;
    // Of each tile, row by row: the number of its picture (0 none), and its kind.
    std::vector<int8_t> mapPaint, mapType;

    // The set that the tiles come from; those above 8 follow rules of their own.
    static PerTab<int> idTile;
    static bool isTileMoi() { return idTile() > 8; }

    // MAP_..., and EFF_...
    static PerTab<int> typeMap, isShowEffAuto;
    // Ticks that the picture still shakes; from 101 on it shakes up and down only.
    static PerTab<int> timeVibrateScreen;

    // Takes over a map that the server sent. Throws, and keeps the one before, when it is damaged or its tile set
    // is missing.
    void loadmap(ByteView mbyte);
    // Places its scenery, as far as that can be read.
    void load_ItemMap(ByteView mbyte);
    void paint(mGraphics& g);

    // --- its tiles ---
    // Kind of the tile at a point; everything outside the map is blocked.
    int getTile(int x, int y) const;
    int getIndex(int x, int y) const { return x / wTile + y / wTile * mapW; }
    // Block w by h tiles for as long as an NPC stands there: around a point, and to the right of it.
    void setBlockNPC(MainObject& npc, int x, int y, int w, int h);
    void setBlockNPC_Server(MainObject& npc, int x, int y, int w, int h);
    // Blocks the tiles of an effect that came to the map.
    void setBlockEffect(const MainItemMap& effect);
    // After NPCs or effects have left: blocks only the tiles of the others.
    void freeBlocks();

    // --- its areas: copies of the map, so that players have room ---
    // The one that the own character is in.
    static PerTab<int> Area;
    // How crowded each is.
    static PerTab<std::vector<int8_t>> mStatusArea;
    // The number that players see.
    static int getAreaPaint() { return Area() + 1; }

    // --- its exits ---
    // Each with its place, the side of the map that it is at (dis: left, right, top, bottom) and its name.
    static PerTab<mVector<Ref<Point>>> vecPointChange;
    // Transform of the arrow at an exit, by that side.
    static constexpr std::array mTranPointChangeMap{5, 4, 1, 0};

    // --- its scenery ---
    // What lies on the map, from top to bottom.
    static PerTab<mVector<Ref<MainItemMap>>> mItemMap;
    static PerTab<mVector<Ref<ThacNuoc>>> Thacnuoc;

    // The kinds of scenery that maps are made of.
    static PerTab<mVector<Ref<MainItemMap>>> vecMapItem;
    // Replaces them by those of a table that the server sent. An empty one changes nothing.
    static void load_Table_Map(ByteView tableItem);
    // The kind with this id, or none.
    static Ref<MainItemMap> get_Item(int id);

    // --- times as the panels show them; empty once they are over ---
    static std::string getTimeSpecialRegion();
    // An hour from the start, or so many seconds. Starts are milliseconds since 1970.
    static std::string getTimeArena(int64_t timeStart);
    static std::string getTimeCountDown(int64_t timeStart, int secondCount);
    // The first one takes milliseconds, whatever its name says: "1h: 2': 3". The second one: "1:02", as hours and
    // minutes, or below an hour as minutes and seconds.
    static std::string convertSecondsToHMmSs(int64_t milliseconds);
    static std::string converSecon2hours(int totalSeconds);

private:
    // What the numbers of a set's tiles mean, and their pictures.
    struct TileSet {
        int fStand = 0, fWater = 0;          // from these on they block, or are water
        int fStartWater = 0, fEndWater = -1; // these move
        std::vector<Ref<mImage>> pictures;   // number 1 comes first
        Ref<mImage> water;

        static TileSet load(int id);
        int kindOf(int tile) const;
    };

    void placeCamera();
    void findWaterfalls();
    void addMapEffects(myReader& in, mVector<Ref<MainItemMap>>& items) const;
    void block(int column, int row, int w = 1, int h = 1);
    void blockForNow(int column, int row, int w, int h);
    void setBlock(MainObject& npc, int column, int row, int w, int h);
    void paintTile(mGraphics& g, int column, int row) const;

    TileSet tileSet;
    // What NPCs block, and mapType without those and without effects; empty while nobody blocks a tile.
    struct Block {
        Weak<MainObject> npc;
        int column, row, w, h;
    };
    std::vector<Block> blocks;
    std::vector<int8_t> ground;
};

} // namespace duskhold
