/*
 * Draws a map as a small picture and puts marks on it for characters, quests, exits and the
 * tutorial's goal. setSize runs once a map is loaded: it picks the scale and the visible part,
 * then has CreateMiniMap render the whole map into one texture. Painting only copies a part of
 * that texture and adds the marks from current positions. paintMap takes picture, scale and part
 * as arguments, so it can also serve a view other than the one in the corner. The marks in
 * vecNPC_Map are kept in positions of the large map and scaled when they are drawn.
 */
#include "game/MiniMap.h"

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/MapBackGround.h"
#include "game/PaintInfoGameScreen.h"
#include "host/Texture.h"
#include "items/MainQuest.h"
#include "platform/CreateImageStatic.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "skills/FrameImage.h"
#include "social/MainParty.h"
#include "world/NPCMini.h"
#include "world/Player.h"
#include "world/Point.h"

#include <algorithm>
#include <string>

namespace duskhold {

constexpr std::array<int, 17> MiniMap::totalTile{72, 60, 57, 64, 47, 43, 66, 61, 52,
                                                 51, 61, 62, 67, 69, 59, 99, 99};

PerTab<int> MiniMap::wMini = 3;
PerTab<Ref<mImage>> MiniMap::imgMiniMap;
PerTab<mVector<Ref<NPCMini>>> MiniMap::vecNPC_Map;
PerTab<Ref<Point>> MiniMap::pHelp;

namespace {

// Types of marks, beyond those of NPCs, and frames of their picture. NPCs and monsters follow firstMark by type.
constexpr int monsterType = 8;
// A mark's frame is firstMark plus its type: the NPC types 0 to 3 give frames 4 to 7, and monsters
// give 12, past the fixed frames 9 to 11.
constexpr int deadFrame = 9, partyFrame = 10, dungeonMonsterFrame = 11, firstMark = 4;

} // namespace

Ref<MiniMap> MiniMap::gI() { return GameCanvas::minimap(); }

// --- the picture ---

void MiniMap::placeTarget() const {
    // On a small screen it hangs below the buttons of automatic play, and leaves room for that of the next target.
    constexpr int panelWidth = 55, nextTarget = 14, buttons = 31;
    const bool isSmall = GameCanvas::isSmallScreen();
    PaintInfoGameScreen::xFocus() = GameCanvas::w() - width() - panelWidth - (isSmall ? nextTarget : 0);
    PaintInfoGameScreen::yFocus() = isSmall ? buttons : 0;
}

void MiniMap::setSize() {
    const LoadMap& map = *GameCanvas::loadmap();
    int smallerSide = std::min(GameCanvas::w(), GameCanvas::h());
    wMini() = smallerSide > 300 ? 3 : 2;
    maxX = std::min(map.mapW, 25);
    maxY = std::min(map.mapH, 20);
    // Needs wMini and maxX from above, because the panel's place depends on width().
    placeTarget();
    int s = wMini();
    // Centres the part on the character. On a map 60 tiles wide with 25 showing and s = 3, the
    // limit is 105, and a character on tile 30 gives 3 * (30 - 12) = 54.
    if (const Ref<Player>& player = GameScreen::player())
        miniCamera.setAll(s * (map.mapW - maxX), s * (map.mapH - maxY),
                          s * (player->x / LoadMap::wTile - maxX / 2),
                          s * (player->y / LoadMap::wTile - maxY / 2));
    // Lets go of the old picture first, so that this class doesn't hold on to it while the new one
    // is made.
    imgMiniMap() = nullptr;
    imgMiniMap() = CreateMiniMap(s);
}

Ref<mImage> MiniMap::CreateMiniMap(int s) {
    const LoadMap& map = *GameCanvas::loadmap();
    // Rendered in device pixels: with s = 3 and a zoom of 2, a tile is 6 pixels wide.
    const int zoom = mGraphics::zoomLevel(), side = s * zoom, width = side * map.mapW;
    auto whole = std::make_shared<host::Texture>(width, side * map.mapH);
    std::span<host::Pixel> pixels = whole->writablePixels();

    std::string name = "tile_small" + std::to_string(LoadMap::idTile());
    // at() throws for a tile set beyond the table, before any picture is asked for.
    std::vector<Ref<mImage>> tiles(totalTile.at(LoadMap::idTile()));
    // File numbers begin at 1 and have at least two digits: _01 to _09, then _10.
    for (int i = 0; i < int(tiles.size()); ++i)
        tiles[i] = mImage::createImage("/Tile/" + name + "/" + name + (i < 9 ? "_0" : "_") +
                                       std::to_string(i + 1) + ".png");
    std::optional<host::Pixel> sky;
    if (const Ref<MapBackGround>& back = GameCanvas::mapBack())
        sky = {uint8_t(back->colorMini >> 16), uint8_t(back->colorMini >> 8), uint8_t(back->colorMini), 255};

    for (int cell = 0; cell < int(map.mapPaint.size()); ++cell) {
        int number = map.mapPaint[cell];
        // Tile numbers begin at 1. Cells of 0 or less are empty and take the sky's colour if there
        // is a background; a number beyond the set leaves the pixels untouched.
        const mImage* tile = number >= 1 && number <= int(tiles.size()) ? tiles[number - 1].get() : nullptr;
        if (!tile && !(sky && number <= 0)) continue;
        // Cells run row by row. On a map 60 wide with a side of 6, a row of pixels has 360; cell
        // 65 is row 1, column 5, and begins at 1 * 6 * 360 + 5 * 6 = 2190. The division has to
        // come first, as it drops the column.
        auto corner = pixels.begin() + cell / map.mapW * side * width + cell % map.mapW * side;
        // Shrinks a tile by picking single pixels without blending: for a tile picture 24 wide and
        // a side of 6, x = 1 reads column 4.
        for (int y = 0; y < side; ++y)
            for (int x = 0; x < side; ++x)
                corner[y * width + x] = tile ? tile->texture().pixel(x * tile->texture().width() / side,
                                                                     y * tile->texture().height() / side)
                                             : *sky;
    }
    return make<mImage>(std::move(whole), zoom);
}

// --- drawing ---

void MiniMap::paintFrame(mGraphics& g, int w, int h) {
    constexpr int colors[] = {0x481810, 0xF8D36C, 0x742812};
    // The largest rectangle comes first and the smaller ones cover its middle, which leaves three
    // rings of one pixel each. The map itself then covers the inside.
    for (int inset : {3, 2, 1}) AvMain::fill(-inset, -inset, w + 2 * inset, h + 2 * inset, colors[inset - 1], g);
}

bool MiniMap::isShown() { return !GameScreen::isShowHoiSinh() && !PaintInfoGameScreen::isMapchienthanh(); }

void MiniMap::paint(mGraphics& g) {
    if (!isShown()) return;
    g.translate(0, mGraphics::addYWhenOpenKeyBoard()); // it stays where it is
    paintFrame(g, width(), height());
    paintMap(g, imgMiniMap(), wMini(), miniCamera.xCam, miniCamera.yCam, width(), height());
}

namespace {

// Draws marks on the small map by positions of the large one.
class MarkPainter {
public:
    MarkPainter(mGraphics& g, int s) : g(g), s(s) {}

    void mark(int frame, int x, int y) const {
        // Divides before it multiplies, so a mark jumps from tile to tile: 10.5 tiles at s = 3
        // give 30. exits() multiplies first and gets 31.
        if (const Ref<FrameImage>& marks = CreateImageStatic::fraObjMiniMap())
            marks->drawFrame(frame, x / LoadMap::wTile * s, y / LoadMap::wTile * s, 0, centre, g);
    }

    void exits() const {
        g.setColor(0x5DEEFF);
        for (const auto& exit : LoadMap::vecPointChange()) {
            int x = exit->x * s / LoadMap::wTile, y = exit->y * s / LoadMap::wTile;
            // Exits with f of 0 or 1 are upright bars to the left or right of their point; the
            // others are flat bars that begin at its height.
            if (exit->f <= 1)
                g.fillRect(exit->f == 0 ? x - s : x, y - 2 * s, s, 4 * s, Clip::On);
            else
                g.fillRect(x - 2 * s, y, 4 * s, s, Clip::On);
        }
    }

    void objects() const {
        bool isDungeon = LoadMap::typeMap() == LoadMap::MAP_PHO_BANG;
        // Outside dungeons, monsters show only if addMonMini has marked them.
        for (const auto& object : GameScreen::Vecplayers())
            if (isDungeon && object && object->typeObject == MainObject::CAT_MONSTER)
                mark(dungeonMonsterFrame, object->x, object->y);
        for (const auto& npc : MiniMap::vecNPC_Map()) mark(firstMark + npc->type, npc->x, npc->y);
        const Ref<Player>& player = GameScreen::player();
        if (!player) return;
        // Comes after the NPCs, so the own mark lies over theirs. While the character is alive,
        // his direction is itself the frame.
        mark(player->Action == MainObject::AC_DIE ? deadFrame : player->Direction, player->x, player->y);
        if (!Player::party()) return;
        auto isHere = [](const ObjectParty& one) {
            return one.idMap == GameCanvas::loadmap()->idMap && one.idArea == LoadMap::Area();
        };
        // The own character is told apart by name, because he already has his mark. Members
        // elsewhere are left out, as their positions belong to another map or area.
        for (const auto& member : Player::party()->vecPartys)
            if (member->name != player->name && isHere(*member)) mark(partyFrame, member->x, member->y);
    }

    static constexpr int centre = mGraphics::HCENTER | mGraphics::VCENTER;

private:
    mGraphics& g;
    const int s;
};

} // namespace

void MiniMap::paintMap(mGraphics& g, const Ref<mImage>& picture, int s, int left, int top, int w, int h) {
    constexpr int edge = 3;
    g.setClip(0, 0, w, h);
    // Moves the picture so that (left, top) falls on the corner of the clip; the marks can then
    // use positions of the whole picture.
    g.translate(-left, -top);
    g.drawImage(picture, 0, 0, 0, Clip::On);
    MarkPainter painter(g, s);
    painter.exits();
    painter.objects();
    const Ref<FrameImage>& goal = CreateImageStatic::fraMyPos();
    // The goal shows only on its own map. The check for no frames also protects the remainder
    // below from a division by zero.
    if (!pHelp() || pHelp()->frame != GameCanvas::loadmap()->idMap || !goal || goal->nFrame == 0) return;
    // A goal outside the visible part is held at its edge and so shows the direction. With left =
    // 54 and w = 75, x stays between 57 and 126.
    int x = std::clamp(pHelp()->x * s / LoadMap::wTile, left + edge, left + w - edge);
    int y = std::clamp(pHelp()->y * s / LoadMap::wTile, top + edge, top + h - edge);
    goal->drawFrame(GameCanvas::gameTick() / 2 % goal->nFrame, x, y, 0, MarkPainter::centre, g);
}

// --- marks ---

void MiniMap::addNPCMini(const Ref<NPCMini>& npc) {
    Ref<MainObject> object = MainObject::get_Object(npc->ID, MainObject::CAT_NPC);
    if (!object) return;
    SetTypeNPC(*object);
    npc->type = object->typeNPC;
    // Replaces an earlier mark of the same NPC. Monsters are passed over, since one may have the
    // same ID as an NPC.
    vecNPC_Map().removeIf([&](const Ref<NPCMini>& old) { return old->type != monsterType && old->ID == npc->ID; });
    vecNPC_Map().addElement(npc);
}

void MiniMap::SetTypeNPC(MainObject& npc) {
    // The order matters, as these values choose the frame of the mark. For an NPC that starts as
    // PLAIN, a finished quest to hand in beats one on offer, and that beats one still under way.
    enum { PLAIN, OFFERS, AWAITS, REWARDS };
    int &type = npc.typeNPC, id = npc.ID;
    for (const auto& quest : MainQuest::vecQuestList())
        if (quest->idNPC_From == id && type != REWARDS) type = OFFERS;
    for (const auto& quest : MainQuest::vecQuestFinish())
        if (quest->idNPC_To == id) type = REWARDS;
    for (const auto* running : {&MainQuest::vecQuestDoing_Main(), &MainQuest::vecQuestDoing_Sub()})
        for (const auto& quest : *running)
            if (quest->idNPC_To == id && type == PLAIN) type = AWAITS;
}

void MiniMap::addMonMini(int id, int tem) {
    Ref<MainObject> object = MainObject::get_Object(id, tem);
    if (!object) return;
    for (const auto& mark : vecNPC_Map())
        if (mark->type == monsterType && mark->ID == id) {
            // The same monster reported again moves its mark, so it doesn't get a second one.
            mark->x = object->x;
            mark->y = object->y;
            return;
        }
    auto mark = make<NPCMini>(id, object->x, object->y);
    mark->type = monsterType;
    vecNPC_Map().addElement(mark);
}

void MiniMap::removeOldMarks() {
    vecNPC_Map().removeIf([](const Ref<NPCMini>& mark) {
        // The ID has to be looked up in the category that fits the mark, or a monster could keep
        // alive the mark of an NPC with the same ID.
        return !MainObject::get_Object(mark->ID,
                                       mark->type == monsterType ? MainObject::CAT_MONSTER : MainObject::CAT_NPC);
    });
}

void MiniMap::setPoint(int x, int y, int idMap) {
    constexpr int middle = LoadMap::wTile / 2;
    if (!pHelp()) pHelp() = make<Point>();
    // Tiles count from 1 here: tile 1 becomes the middle of the map's first tile. frame carries
    // the map's number, which paintMap compares with the current one.
    pHelp()->x = x * LoadMap::wTile - middle;
    pHelp()->y = y * LoadMap::wTile - middle;
    pHelp()->frame = idMap;
}

} // namespace duskhold
