/*
 * Enlarges the corner map into a window that grows from its small size to as much of the map as
 * the screen holds, and shrinks again before it goes away. Show takes the starting size from the
 * small map, and layOut sets the final one. The game underneath keeps running: update advances it
 * first and then changes the window by one step. Keys and taps only ask for closing; update
 * returns to the game once both sides are small again.
 */
#include "game/MiniMapFull_Screen.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/MiniMap.h"
#include "game/PaintInfoGameScreen.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int tile = 3;      // side on the picture, logical pixels
constexpr int quickness = 5; // ticks from small to large

} // namespace

Ref<MiniMapFull_Screen> MiniMapFull_Screen::gI() { return GameCanvas::fullMiniMap(); }

bool MiniMapFull_Screen::Side::grow() {
    // From 25 to 60 tiles the step is 35 / 5 = 7, which takes 5 ticks. The step is at least 1, or
    // a difference below 5 would never be made up.
    size = std::min(size + std::max((largest - smallest) / quickness, 1), largest);
    return size == largest;
}

bool MiniMapFull_Screen::Side::shrink() {
    // Twice as quick as growing: 60, 46, 32, then 25, where the limit cuts the last step short.
    size = std::max(size - 2 * std::max((largest - smallest) / quickness, 1), smallest);
    return size == smallest;
}

void MiniMapFull_Screen::Show() {
    const MiniMap& small = *GameCanvas::minimap();
    // The small map's picture will do if it has the same scale; otherwise one is rendered for this
    // window.
    picture = MiniMap::wMini() == tile ? MiniMap::imgMiniMap() : MiniMap::CreateMiniMap(tile);
    isOpen = isClosing = false;
    width.size = width.smallest = small.maxX;
    height.size = height.smallest = small.maxY;
    MainScreen::Show(GameCanvas::game());
}

void MiniMapFull_Screen::layOut() {
    const LoadMap& map = *GameCanvas::loadmap();
    auto fit = [](int tiles, int screen) { return std::min(tiles, (screen - GameCanvas::hCommand) / tile); };
    // Never below the starting size, even on a small screen, so that growing can't make the window
    // smaller.
    width.largest = std::max(fit(map.mapW, GameCanvas::w()), width.smallest);
    height.largest = std::max(fit(map.mapH, GameCanvas::h()), height.smallest);
}

void MiniMapFull_Screen::close() {
    // Ignored while the window is still growing; it has to be fully open first.
    if (isOpen) isClosing = true;
}

void MiniMapFull_Screen::update() {
    GameCanvas::game()->update();
    // The game's update may have brought up another screen. Going on could end in showing the game
    // over it.
    if (GameCanvas::currentScreen() != this) return;
    // Both sides move in each tick.
    if (!isClosing)
        isOpen = width.grow() & height.grow();
    else if (width.shrink() & height.shrink())
        GameCanvas::game()->Show();
}

// Any key closes it.
void MiniMapFull_Screen::updatekey() {
    MainScreen::updatekey();
    auto& keys = GameCanvas::keyMyHold();
    if (std::ranges::find(keys, true) == keys.end()) return;
    // Without this, the key that closes the map would still be held for the game, which goes on
    // running.
    GameCanvas::clearKeyHold();
    close();
}

void MiniMapFull_Screen::updatePointer() {
    if (GameCanvas::isPointerSelect()) close();
}

void MiniMapFull_Screen::paint(mGraphics& g) {
    constexpr int night = 0x00003C;
    bool isArena = PaintInfoGameScreen::isMapArena(GameCanvas::loadmap()->idMap);
    if (isArena) g.drawRecAlpa(0, 0, GameCanvas::w(), GameCanvas::h(), night);
    int w = width.size * tile, h = height.size * tile;
    // Keeps the window in the upper right corner, so it grows to the left and downwards.
    g.translate(GameCanvas::w() - w, 0);
    MiniMap::paintFrame(g, w, h);
    // Begins at the map's upper left corner instead of following the character; what doesn't fit
    // is cut off on the right and below.
    MiniMap::paintMap(g, picture, tile, 0, 0, w, h);
    GameCanvas::resetTrans(g);
    if (!isArena) return;
    PaintInfoGameScreen& info = *GameScreen::infoGame();
    info.paintSttArena(g, 10, 40, 20, 20);
    info.paintPos_minimap(g, GameCanvas::w(), 0);
}

} // namespace duskhold
