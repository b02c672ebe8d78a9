/*
 * Turns the server's map bytes into pictures and kinds of tiles, places the scenery and paints the
 * tiles in view. loadmap fills mapPaint and derives mapType from it by the rules of the tile set;
 * waterfalls and camera limits follow from the same data. load_ItemMap blocks tiles in that
 * mapType, so it has to run after loadmap, which builds it anew. Blocks by NPCs and effects come
 * and go: ground keeps the state without them, and freeBlocks starts from it again.
 */
#include "game/LoadMap.h"

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/MainScreen.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "game/ItemMap.h"
#include "game/LoadMapScreen.h"
#include "game/MiniMap.h"
#include "game/ThacNuoc.h"
#include "host/Log.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/myReader.h"
#include "skills/EffectAuto.h"
#include "world/Player.h"
#include "world/Point.h"

#include <algorithm>
#include <stdexcept>

namespace duskhold {

PerTab<int> LoadMap::idTile = -1;
PerTab<int> LoadMap::typeMap, LoadMap::isShowEffAuto, LoadMap::timeVibrateScreen;
PerTab<int> LoadMap::Area;
PerTab<std::vector<int8_t>> LoadMap::mStatusArea;
PerTab<mVector<Ref<Point>>> LoadMap::vecPointChange;
PerTab<mVector<Ref<MainItemMap>>> LoadMap::mItemMap;
PerTab<mVector<Ref<ThacNuoc>>> LoadMap::Thacnuoc;
PerTab<mVector<Ref<MainItemMap>>> LoadMap::vecMapItem;

namespace {

// Of the sets from firstNewSet on: from where their tiles block, and which move. None is water to walk in.
constexpr int firstNewSet = 9;
// Row 0 belongs to set 9. Set 12 therefore uses {34, 35, 44}: its tiles block from 34 on, and 35
// to 44 move.
constexpr struct NewSet {
    int fStand, fStartWater, fEndWater;
} newSets[] = {{19, 19, 26}, {5, 4, 25}, {21, 20, 37}, {34, 35, 44},
               {47, 0, 0},   {26, 0, 0}, {9, 0, 0},    {42, 0, 0}};

// Tiles that are waterfalls, and the picture of the first of them.
constexpr struct {
    // A tile's picture is counted from the first of its row: tile 29 of set 9 gives 0 + 29 - 27 =
    // 2.
    int set, first, last, picture;
} waterfalls[] = {{9, 27, 31, 0}, {10, 18, 19, 5}, {11, 38, 39, 7}};

std::vector<Ref<mImage>> loadPictures(int set) {
    constexpr int lastCounted = 10, mostTiles = 100; // later sets may have grown
    std::string name = "tile" + std::to_string(set);
    int count = set <= lastCounted ? MiniMap::totalTile[set] : mostTiles;
    std::vector<Ref<mImage>> pictures(count);
    // File numbers start at 1 and have at least two digits: index 8 asks for _09, index 9 for _10.
    for (int i = 0; i < count; ++i)
        pictures[i] = mImage::createImage("/Tile/" + name + "/" + name + (i < 9 ? "_0" : "_") +
                                          std::to_string(i + 1) + ".png");
    return pictures;
}

} // namespace

LoadMap::LoadMap() {
    if (auto table = mImage::openFile("/table_item")) load_Table_Map(*table);
}

Ref<LoadMap> LoadMap::me() { return GameCanvas::loadmap(); }

// --- loading ---

LoadMap::TileSet LoadMap::TileSet::load(int id) {
    auto info = mImage::openFile("/tile_map_info_" + std::to_string(id));
    if (!info) throw std::runtime_error("no tile set " + std::to_string(id));
    myReader in(*info);
    TileSet set;
    // The file holds two limits, water first. With 20 and 30, tiles 1 to 19 are free, 20 to 29 are
    // moving water, and those from 30 on block.
    set.fWater = set.fStartWater = in.readUnsignedByte();
    set.fStand = in.readUnsignedByte();
    set.fEndWater = set.fStand - 1;
    if (int row = id - firstNewSet; row >= 0) {
        // A set beyond the table keeps the blocking limit of its file; the range 0 to -1 is empty,
        // so none of its tiles move.
        NewSet kind = row < int(std::size(newSets)) ? newSets[row] : NewSet{set.fStand, 0, -1};
        // With both limits equal, kindOf cannot reach T_MAP_SLOW, because it tests for blocking
        // first.
        set.fStand = set.fWater = kind.fStand;
        set.fStartWater = kind.fStartWater;
        set.fEndWater = kind.fEndWater;
    }
    set.pictures = loadPictures(id);
    set.water = mImage::createImage("/tilewater" + std::to_string(id) + ".png");
    return set;
}

int LoadMap::TileSet::kindOf(int tile) const {
    if (tile == 0 || tile >= fStand) return T_MAP_STAND;
    return tile >= fWater ? T_MAP_SLOW : T_MAP_NORMAL;
}

// The tiles are read and the tile set is loaded before the first member changes. Keep that order:
// an exception from either then leaves the old map whole.
void LoadMap::loadmap(ByteView mbyte) {
    ModManager::onMapOrAreaChanged();
    myReader in(mbyte);
    in.checkedCount(3);
    // The sizes are signed bytes, so the largest map is 127 by 127 tiles, or 3048 pixels a side.
    int columns = in.readByte(), rows = in.readByte(), set = in.readByte();
    if (columns < 0 || rows < 0) throw std::runtime_error("a map without a size");
    ByteView tiles = in.readBytes(columns * rows);
    // Pictures are loaded again only when the set changes. idTile follows after the load, so a set
    // that failed is tried again with the next map.
    if (set != idTile()) {
        tileSet = TileSet::load(set);
        idTile() = set;
    }
    mapW = columns;
    mapH = rows;
    maxWMap = mapW * wTile;
    maxHMap = mapH * wTile;
    // Both describe the old map. A ground left over would be put back by freeBlocks, with the old
    // map's tiles and size.
    blocks.clear();
    ground.clear();
    mapPaint.assign(tiles.begin(), tiles.end());
    mapType.resize(mapPaint.size());
    std::ranges::transform(mapPaint, mapType.begin(),
                           [&](int tile) { return static_cast<int8_t>(tileSet.kindOf(tile)); });
    findWaterfalls();
    placeCamera();
}

// Puts the player in the middle of the screen. Without a player only the limits are set; they are
// negative when the map is smaller than the screen.
void LoadMap::placeCamera() {
    limitW = maxWMap - GameCanvas::w();
    limitH = maxHMap - GameCanvas::h();
    const Ref<Player>& player = GameScreen::player();
    if (player)
        MainScreen::cameraMain().setAll(limitW, limitH, player->x - GameCanvas::hw(),
                                        player->y - GameCanvas::hh());
}

// Needs mapPaint, mapW and idTile of the new map. The cell number gives the place: in a map 40
// tiles wide, cell 85 is column 5, row 2, which is pixel 120, 48.
void LoadMap::findWaterfalls() {
    Thacnuoc().removeAllElements();
    for (const auto& kind : waterfalls) {
        if (kind.set != idTile()) continue;
        for (int cell = 0; cell < int(mapPaint.size()); ++cell)
            if (int tile = mapPaint[cell]; tile >= kind.first && tile <= kind.last)
                Thacnuoc().addElement(
                    make<ThacNuoc>(kind.picture + tile - kind.first, cell % mapW * wTile, cell / mapW * wTile));
    }
}

// --- scenery ---

void LoadMap::load_ItemMap(ByteView mbyte) {
    constexpr int usualKind = 85, placementSize = 6;
    mVector<Ref<MainItemMap>> items;
    myReader in(mbyte);
    // A placement is three shorts, 6 bytes. The second test ends the loop when the data is shorter
    // than its count says, and what was read still gets placed.
    for (int count = in.readShort(); count > 0 && in.available() >= placementSize; --count) {
        Ref<MainItemMap> kind = get_Item(in.readShort());
        int column = in.readShort(), row = in.readShort();
        if (!kind) kind = get_Item(usualKind);
        // Low graphics leaves out mere decoration, but keeps what blocks tiles, since that decides
        // where one can walk.
        if (!kind || (GameCanvas::lowGraphic() && kind->Block.empty())) continue;
        // Written straight into mapType, so the copy that blockForNow takes later already holds
        // the scenery, and freeBlocks does not lift it.
        for (auto [x, y] : kind->Block) block(column + x, row + y);
        items.addElement(make<ItemMap>(*kind, column, row));
    }
    // Effects are extra: when one of them cannot be read, the scenery and the effects before it
    // still reach mItemMap.
    try {
        if (in.available() > 0 && !GameCanvas::lowGraphic()) addMapEffects(in, items);
    } catch (const std::exception& error) {
        host::logWarning(std::string("Moving scenery of the map: ") + error.what());
    }
    items.sortBy([](const Ref<MainItemMap>& item) { return item->y; });
    mItemMap() = std::move(items);
}

// Pairs of texts: a name that nobody reads, and what the effect is.
void LoadMap::addMapEffects(myReader& in, mVector<Ref<MainItemMap>>& items) const {
    for (int count = in.readShort(); count > 0; --count) {
        // One byte before each text gives its length. The name has to be read to get to the
        // definition behind it.
        in.readBytes(in.readByte());
        ByteView definition = in.readBytes(in.readByte());
        items.addElement(make<EffectAuto>(std::string(definition.begin(), definition.end())));
    }
}

// Builds the new list aside and swaps it in at the end, so an exception while reading leaves the
// old kinds in place. With no bytes the count is 0 and the list becomes empty.
void LoadMap::load_Table_Map(ByteView tableItem) {
    mVector<Ref<MainItemMap>> items;
    myReader in(tableItem);
    int count = tableItem.empty() ? 0 : in.readShort();
    for (int i = 0; i < count; ++i) {
        auto item = make<MainItemMap>();
        // The row number becomes the id, which is why get_Item can use an id as an index.
        item->IDItem = i;
        item->IDImage = in.readShort();
        // This byte is not used, but must be passed over for dx to start at the right place.
        in.readByte();
        item->dx = in.readShort();
        item->dy = in.readShort();
        item->Block.resize(in.checkedCount(in.readByte(), 2));
        // Values in braces are read from left to right, so x comes before y.
        for (auto& tile : item->Block) tile = {in.readByte(), in.readByte()};
        items.addElement(item);
    }
    vecMapItem() = std::move(items);
}

Ref<MainItemMap> LoadMap::get_Item(int id) { return vecMapItem().elementAt(id); }

// --- tiles ---

int LoadMap::getTile(int x, int y) const {
    // The test must come before the division: -5 / 24 is 0, so a point just left of the map would
    // otherwise count as column 0.
    bool isInside = x >= 0 && y >= 0 && x < maxWMap && y < maxHMap;
    return isInside ? mapType.at(getIndex(x, y)) : T_MAP_STAND;
}

// Cuts the rectangle off at the edges of the map: column -1 with a width of 3 blocks columns 0 and
// 1.
void LoadMap::block(int column, int row, int w, int h) {
    for (int y = std::max(row, 0); y < std::min(row + h, mapH); ++y)
        for (int x = std::max(column, 0); x < std::min(column + w, mapW); ++x) mapType[x + y * mapW] = T_MAP_STAND;
}

void LoadMap::blockForNow(int column, int row, int w, int h) {
    // Copied only before the first passing block. A later copy would hold blocked tiles, and
    // freeBlocks could not free them.
    if (ground.empty()) ground = mapType;
    block(column, row, w, h);
}

void LoadMap::setBlock(MainObject& npc, int column, int row, int w, int h) {
    // A server may say it again and again.
    const bool isKnown = std::ranges::any_of(blocks, [&](const Block& one) {
        return one.npc == &npc && one.column == column && one.row == row && one.w == w && one.h == h;
    });
    // The reference is weak, so an entry does not keep its NPC alive; freeBlocks drops it once the
    // NPC is gone.
    if (!isKnown) blocks.push_back({&npc, column, row, w, h});
    blockForNow(column, row, w, h);
}

void LoadMap::setBlockNPC(MainObject& npc, int x, int y, int w, int h) {
    // For x = 120 and w = 3 the first column is 5 - 1 = 4, so 4 to 6 are blocked. An even width
    // reaches one tile further to the left: w = 2 blocks 4 and 5.
    setBlock(npc, x / wTile - w / 2, y / wTile - h / 2, w, h);
}

void LoadMap::setBlockNPC_Server(MainObject& npc, int x, int y, int w, int h) {
    // Here the columns start at the point's own tile; only the rows lie around it.
    setBlock(npc, x / wTile, y / wTile - h / 2, w, h);
}

void LoadMap::setBlockEffect(const MainItemMap& effect) {
    // An effect without a size blocks nothing. Others get no entry in blocks: freeBlocks finds
    // them again through mItemMap, so an effect has to be in that list to keep its tiles.
    if (effect.wBlock < 1 || effect.hBlock < 1) return;
    blockForNow(effect.x / wTile - effect.wBlock / 2, effect.y / wTile - effect.hBlock / 2, effect.wBlock,
                effect.hBlock);
}

void LoadMap::freeBlocks() {
    std::erase_if(blocks, [](const Block& block) {
        const Ref<MainObject> npc = block.npc.lock();
        return !npc || npc->isRemove;
    });
    // Nothing has been blocked for now, so mapType is already bare.
    if (ground.empty()) return;
    // Leaves ground empty, so the first blockForNow below takes a fresh copy. If nobody blocks a
    // tile any more, it stays empty.
    mapType = std::exchange(ground, {});
    for (const Block& one : blocks) blockForNow(one.column, one.row, one.w, one.h);
    for (const Ref<MainItemMap>& item : mItemMap()) setBlockEffect(*item);
}

void LoadMap::paint(mGraphics& g) {
    if (!LoadMapScreen::isNextMap()) return;
    const Camera& view = MainScreen::cameraMain();
    // One tile of margin before the view and some after it hide the cut edges. With xCam = 100 and
    // a width of 320, columns 3 to 18 are painted, pixels 72 to 456, while the view spans 100 to
    // 420.
    int firstColumn = std::max(0, view.xCam / wTile - 1), firstRow = std::max(0, view.yCam / wTile - 1);
    int endColumn = std::min(mapW, firstColumn + GameCanvas::w() / wTile + 3);
    int endRow = std::min(mapH, firstRow + GameCanvas::h() / wTile + 3);
    for (int column = firstColumn; column < endColumn; ++column)
        for (int row = firstRow; row < endRow; ++row) paintTile(g, column, row);
}

// Water moves: for half of the time each column shows its other picture, neighbours in turn.
void LoadMap::paintTile(mGraphics& g, int column, int row) const {
    constexpr int period = 14, rowsOfWater = 10;
    int tile = mapPaint[column + row * mapW], step = GameCanvas::gameTick() % period;
    // Even columns show the other picture at steps 0 to 6, odd ones at 8 to 13; at step 7 neither
    // do.
    bool isOther = column % 2 == 0 ? step <= 6 : step >= 8;
    if (isOther && tile >= tileSet.fStartWater && tile <= tileSet.fEndWater) {
        // The water picture is filled downwards, ten tiles to a column: number 13 lies at x = 24,
        // y = 72.
        int picture = tile - tileSet.fStartWater;
        g.drawRegion(tileSet.water, picture / rowsOfWater * wTile, picture % rowsOfWater * wTile, wTile, wTile, 0,
                     column * wTile, row * wTile);
    } else if (tile >= 1 && tile <= int(tileSet.pictures.size())) {
        g.drawImage(tileSet.pictures[tile - 1], column * wTile, row * wTile);
    }
}

} // namespace duskhold
