// A change of the map.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/LoadMapScreen.h"
#include "game/MapBackGround.h"
#include "game/MiniMap.h"
#include "game/PaintInfoGameScreen.h"
#include "host/Log.h"
#include "platform/mSystem.h"
#include "world/Pet.h"
#include "world/Player.h"
#include "world/Point.h"

namespace duskhold {

namespace {

// The message as a whole: half of a map would be worse than none.
struct NewMap {
    int idMap, column, row, idMapMini;
    std::string name;
    ByteView tiles;
    int background, backgroundHeight = 0;
    ByteView scenery;
    struct Exit {
        int x, y;
        std::string name;
    };
    std::vector<Exit> exits;
    bool isTele;
    int area, typeMap;
    bool isVillage = false, isDuel = false;

    // Reads every field before anything in the game changes. If the message ends too soon, the
    // exception leaves from here and the old map's data is still in place.
    explicit NewMap(myReader& in) {
        idMap = in.readShort();
        column = in.readShort();
        row = in.readShort();
        idMapMini = in.readShort();
        name = in.readUTF();
        // A negative length counts as 0. Empty tiles or scenery make changeMap skip that part.
        tiles = in.readBytes(std::max(in.readShort(), 0));
        background = in.readByte();
        // The height is in the message only when there is a background. Reading it for -1 would
        // shift all that follows.
        if (background >= 0) backgroundHeight = in.readShort();
        scenery = in.readBytes(std::max(in.readShort(), 0));
        // An exit takes at least 6 bytes: two shorts and the two-byte length of its name. Five
        // exits thus need 30 bytes or more.
        exits.resize(in.checkedCount(std::max(in.readByte(), 0), 6));
        for (Exit& exit : exits) {
            exit.x = in.readShort();
            exit.y = in.readShort();
            exit.name = in.readUTF();
        }
        // For the three single bytes that follow.
        in.checkedCount(3);
        isTele = in.readByte() == 1;
        area = in.readByte();
        typeMap = in.readByte();
        // The last two flags may be missing; both then stay false.
        if (in.available() < 2) return;
        isVillage = in.readBoolean();
        isDuel = in.readBoolean();
    }
};

// The side of the map decides how the arrow moves and where the name of the exit stands.
Ref<Point> exitAt(const NewMap::Exit& exit, const LoadMap& map) {
    constexpr int edge = 100, arrowHeight = 10;
    enum { LEFT, RIGHT, TOP, BOTTOM };
    auto point = make<Point>(exit.x, exit.y);
    point->name = exit.name;
    // Left and right are tested before the height. On a map 960 wide and 480 high, x = 50 is LEFT
    // at any y, x = 900 is RIGHT, and x = 400 is TOP at y = 100 but BOTTOM at y = 240.
    point->dis = exit.x < edge                 ? LEFT
                 : exit.x > map.maxWMap - edge ? RIGHT
                 : exit.y < map.maxHMap / 2    ? TOP
                                               : BOTTOM;
    // Gives 0 for LEFT, 1 for RIGHT and 2 for both TOP and BOTTOM.
    point->f = std::min<int>(point->dis, TOP);
    // The comparison counts as 1 or 0, so the speed is -1 to the left, 1 to the right and 0
    // otherwise; vy works alike.
    point->vx = point->dis == LEFT ? -1 : point->dis == RIGHT;
    point->vy = point->dis == TOP ? -1 : point->dis == BOTTOM;
    if (point->dis == TOP) point->y -= arrowHeight;
    return point;
}

// What goes wrong in one part of a map is told to the log; the player gets the rest.
void attempt(std::string_view what, auto action) {
    try {
        action();
    } catch (const std::exception& error) {
        host::logWarning(std::string(what) + ": " + error.what());
    }
}

void loadBackground(const NewMap& map) {
    // Cleared first, so that neither a map without a background nor a failed load keeps the old
    // picture. The new one is set only once it is complete.
    GameCanvas::mapBack() = nullptr;
    if (map.background < 0) return;
    auto background = make<MapBackGround>();
    background->setBackGround(map.background, map.backgroundHeight);
    GameCanvas::mapBack() = background;
}

void leaveOldMap() {
    GameScreen& game = *GameCanvas::game();
    game.wRec = 0;
    game.isFullScreen = false;
    PaintInfoGameScreen& info = *GameScreen::infoGame();
    info.idCharLoiDai1 = info.idCharLoiDai2 = -1;
    Player::autoFire().pause();
    GameScreen::Remove_ChangeMap();
    GameScreen::RemoveLoadMap();
}

} // namespace

void ReadMessenge::changeMap(myReader& in) {
    constexpr int secondsToBattle = 30;
    // Until this is true again at the end, objectMove reads its records but doesn't apply them.
    LoadMapScreen::isNextMap() = false;
    if (GameCanvas::currentScreen() != GameCanvas::load()) GameCanvas::load()->Show();
    // Has to stay before leaveOldMap, which can't be undone.
    const NewMap next(in);

    leaveOldMap();
    GameScreen::placeOwnCharacter(next.column, next.row);
    LoadMap& map = *GameCanvas::loadmap();
    map.idMap = next.idMap;
    map.idMapMini = next.idMapMini;
    map.nameMap = next.name;
    PaintInfoGameScreen::setCountTimeHS(next.idMap, mSystem::currentTimeMillis(), secondsToBattle);
    if (!next.tiles.empty()) attempt("Map " + std::to_string(next.idMap), [&] { map.loadmap(next.tiles); });
    attempt("Background", [&] { loadBackground(next); });
    if (!next.scenery.empty()) map.load_ItemMap(next.scenery);
    if (GameScreen::player()) GameScreen::player()->useShip = false;
    LoadMap::vecPointChange().removeAllElements();
    // exitAt measures against the size of the map, so the exits come after the tiles.
    for (const NewMap::Exit& exit : next.exits) LoadMap::vecPointChange().addElement(exitAt(exit, map));
    attempt("Small map", [] { GameCanvas::minimap()->setSize(); });

    LoadMap::Area() = next.area;
    LoadMap::typeMap() = next.typeMap;
    // showPet looks at this before it puts a kept pet on the map.
    GameScreen::isInPetArea() = next.typeMap == LoadMap::MAP_PET_CONTAINER;
    GameScreen::isMapLang() = next.isVillage;
    GameScreen::isShowHoiSinh() = next.isDuel;
    GameCanvas::load()->isTele = next.isTele;
    GameCanvas::end_Dialogs_Of_Place();
    GameCanvas::clearKeyHold();
    // Comes last: from here on movements find the new map and not a half-built one.
    LoadMapScreen::isNextMap() = true;
}

} // namespace duskhold
