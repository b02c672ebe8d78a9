/*
 * Shows a picture of the world with a cursor on it, and names the map under the cursor as well as
 * the one the character is on. Keys and taps both end in pointAt, which moves the cursor, sends
 * the camera after it and looks up the map there. Dragging moves only the camera and leaves the
 * cursor alone. Cursor and map points are in pixels of the picture, and corner gives the offset
 * between these and the screen for both input and drawing. The picture is held only between Show
 * and close.
 */
#include "game/MapScr.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "items/MainTabNew.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "skills/FrameImage.h"
#include "texts/T.h"

#include <algorithm>

namespace duskhold {

namespace {

PerTab<Ref<MapScr>> instance;

constexpr int border = 10; // around a picture that is larger than the screen
constexpr int nameHeight = 20;

// Nothing for maps that lie nowhere.
const MapPoint* pointOf(int idMap) {
    return idMap >= 0 && idMap < int(std::size(mapPoints)) ? &mapPoints[idMap] : nullptr;
}

bool hasName(int idMap) { return idMap >= 0 && idMap < int(T().mapName.size()); }

} // namespace

Ref<MapScr> MapScr::gI() {
    if (!instance()) instance() = make<MapScr>();
    return instance();
}

void MapScr::Show() {
    // Has to be there before pointAt and layOut, which measure it.
    imgMap = mImage::createImage("/wm.png");
    // The command captures nothing and asks gI() again, so it holds no reference back to the
    // screen that owns it.
    center = make<iCommand>(T().close, [] { gI()->close(); });
    MainScreen::Show(GameCanvas::game());
    const MapPoint* here = pointOf(GameCanvas::loadmap()->idMap);
    pointAt(here ? here->x : 0, here ? here->y : 0);
    // Puts the camera straight at the target that pointAt has chosen, so that the screen doesn't
    // open with a glide.
    view.setCameraWithLim(view.xTo, view.yTo);
}

void MapScr::layOut() {
    // How far the view can scroll. A picture of 600 on a screen of 320 gives 600 + 20 - 320 = 300;
    // scrolled that far, its right edge is at 310, which leaves the border of 10. A smaller
    // picture doesn't scroll.
    auto limit = [](int picture, int screen) { return picture < screen ? 0 : picture + 2 * border - screen; };
    view.setAll(limit(mImage::getImageWidth(imgMap), GameCanvas::w()),
                limit(mImage::getImageHeight(imgMap), GameCanvas::h()), view.xTo, view.yTo);
}

void MapScr::close() {
    imgMap = nullptr;
    GameCanvas::game()->Show();
}

MapPoint MapScr::corner() const {
    auto place = [](int picture, int screen, int scrolled) {
        // Has to use the same comparison as layOut: a picture that can't scroll is centred, for
        // example at 60 when it is 200 wide on a screen of 320.
        return picture < screen ? (screen - picture) / 2 : border - scrolled;
    };
    return {place(mImage::getImageWidth(imgMap), GameCanvas::w(), view.xCam),
            place(mImage::getImageHeight(imgMap), GameCanvas::h(), view.yCam)};
}

void MapScr::pointAt(int x, int y) {
    constexpr int reach = 10;
    cursor = {std::clamp(x, 0, mImage::getImageWidth(imgMap)), std::clamp(y, 0, mImage::getImageHeight(imgMap))};
    // Aims at having the cursor in the middle of the screen; near the edges of the picture the
    // view stops and the cursor goes on alone.
    view.moveCamera(std::clamp(cursor.x - GameCanvas::hw(), 0, view.xLimit),
                    std::clamp(cursor.y - GameCanvas::hh(), 0, view.yLimit));
    // A point counts when it is less than 10 pixels away in both directions. Where several do, the
    // first in mapPoints wins, not the nearest. Its index is the map's number, as in pointOf.
    auto found = std::ranges::find_if(mapPoints, [&](MapPoint point) {
        return std::abs(cursor.x - point.x) < reach && std::abs(cursor.y - point.y) < reach;
    });
    mpoint = found == std::end(mapPoints) ? -1 : int(found - std::begin(mapPoints));
}

// Life goes on for the character while his player looks at the map.
void MapScr::update() {
    GameCanvas::game()->update();
    view.UpdateCamera();
}

void MapScr::updatekey() {
    constexpr int speed = 4;
    const auto& keys = GameCanvas::keyMyHold();
    // Opposite keys cancel each other out, and two neighbouring ones move the cursor diagonally.
    int dx = keys[GameKey::RIGHT] - keys[GameKey::LEFT], dy = keys[GameKey::DOWN] - keys[GameKey::UP];
    if (dx || dy) pointAt(cursor.x + dx * speed, cursor.y + dy * speed);
    MainScreen::updatekey();
}

void MapScr::updatePointer() {
    bool isOnPicture = GameCanvas::isPointLast(0, 0, GameCanvas::w(), GameCanvas::h() - GameCanvas::hCommand);
    if (isOnPicture && GameCanvas::isPointerDown()) drag();
    // Takes the tap from the screen to the picture, since the cursor lives there.
    if (isOnPicture && GameCanvas::isPointerSelect())
        pointAt(GameCanvas::px() - corner().x, GameCanvas::py() - corner().y);
    MainScreen::updatePointer();
}

void MapScr::drag() {
    // A new gesture starts from where the view is now. Later moves are measured from that start
    // rather than added up: with begin.x at 100, a finger that went from 200 to 150 puts the view
    // at 150.
    if (gesture != GameCanvas::gesture()) {
        gesture = GameCanvas::gesture();
        begin = {view.xCam, view.yCam};
    }
    if (GameCanvas::isPointerMove())
        view.setCameraWithLim(begin.x + GameCanvas::pxLast() - GameCanvas::px(),
                              begin.y + GameCanvas::pyLast() - GameCanvas::py());
}

// --- drawing ---

void MapScr::paint(mGraphics& g) {
    constexpr int centre = mGraphics::HCENTER | mGraphics::VCENTER, ownSteps = 3;
    GameCanvas::resetTrans(g);
    fill(0, 0, GameCanvas::w(), GameCanvas::h(), 0, g);
    // From here to the next resetTrans, positions are those of the picture.
    g.translate(corner().x, corner().y);
    g.drawImage(imgMap, 0, 0);
    int here = GameCanvas::loadmap()->idMap;
    if (const MapPoint* point = pointOf(here); point && hasName(here)) {
        if (const Ref<FrameImage>& mark = fraMyPos())
            mark->drawFrame(GameCanvas::gameTick() % ownSteps, point->x, point->y, 0, centre, g);
        paintName(g, here, point->y - nameHeight);
    }
    // The name of the own map is already drawn above, so it isn't drawn a second time when the
    // cursor is on it.
    if (mpoint >= 0 && mpoint != here && hasName(mpoint)) paintName(g, mpoint, heightOfSelectedName(here));
    if (mpoint >= 0) g.drawRegion(imgTab()[5], 0, 0, 10, 10, 0, mapPoints[mpoint].x - 9, mapPoints[mpoint].y);
    GameCanvas::resetTrans(g);
    MainScreen::paint(g);
}

// Names near the edges of the picture grow inwards.
void MapScr::paintName(mGraphics& g, int idMap, int y) const {
    int x = mapPoints[idMap].x;
    int align = x < 100 ? mFont::LEFT : x <= 200 ? mFont::CENTER : mFont::RIGHT;
    mFont::tahoma_7b_yellow.drawString(g, T().mapName[idMap], x, y, align, mFont::tahoma_7b_black);
}

// Over its point, or under it where the name of the own map is in the way.
int MapScr::heightOfSelectedName(int idMap) const {
    const MapPoint* here = pointOf(idMap);
    int own = here ? here->y - nameHeight : 0, y = mapPoints[mpoint].y;
    // With the own point at 100, its name is at 80. A selected point at 130 has its name at 110,
    // clear of it by 30; one at 105 would get 85, so its name goes below, to 125. One at 95 gets
    // 75, which is above but too close, and is raised by 5 to 70.
    bool isFree = y - nameHeight - own > 29 || y - nameHeight <= own;
    int height = isFree ? y - nameHeight : y + nameHeight;
    return own > height && own - height <= 19 ? height - 5 : height;
}

} // namespace duskhold
