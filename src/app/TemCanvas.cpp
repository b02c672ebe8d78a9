/*
 * Feeds the canvas with the window's size and the player's input, tick by tick. Logical measures
 * come from windowSize and the zoom level, so init sets both before it measures and starts the
 * canvas. After that, each update follows the size first, then delivers waiting events, then runs
 * the canvas, so that input meets a layout that fits the window. Size and event queue are kept per
 * tab.
 */
#include "app/TemCanvas.h"

#include "app/GameCanvas.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Main.h"
#include "app/MainDialog.h"
#include "app/MainScreen.h"
#include "app/Menu2.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/MiniMap.h"
#include "game/PaintInfoGameScreen.h"
#include "host/Input.h"
#include "host/Screen.h"
#include "items/MainTabNew.h"
#include "platform/mGraphics.h"
#include "platform/mSystem.h"
#include "social/ChatTextField.h"
#include "tabs/ClientSlot.h"
#include "world/Player.h"

#include <algorithm>
#include <vector>

namespace duskhold {

namespace {

// What every window shows at least, logical pixels: as much as a phone does. Panels need it to lie side by side.
constexpr int smallestWidth = 427, smallestHeight = 240;

struct Size {
    int width = 0, height = 0;
    bool operator==(const Size&) const = default;
};
// Of the window, as last taken over. Device pixels.
PerTab<Size> windowSize;

Size currentSize() { return {host::screen().width(), host::screen().height()}; }

// A minimised window has no size; the client keeps the one it had.
bool takeSizeOver() {
    Size size = currentSize();
    // True means a usable size that differs from the last one, so updateSize does its work only
    // after a real change.
    if (size.width <= 0 || size.height <= 0 || size == windowSize()) return false;
    windowSize() = size;
    return true;
}

// The tabs share the window, and so its zoom, whatever size it has by now.
int chooseZoom() {
    // The client with Id 1 computes the level. Others read that of tab 0, which must therefore
    // have been set up before them.
    if (ClientSlot::Id() == 1) return TemCanvas::zoomFor(windowSize().width, windowSize().height, Main::isPC());
    TabScope first(0);
    return mGraphics::zoomLevel();
}

void measureCanvas() {
    constexpr int smallSide = 200;
    int zoom = mGraphics::zoomLevel();
    // Rounded up, so that the canvas also covers a last, partly visible pixel: 1001 device pixels
    // at zoom 2 make 501.
    GameCanvas::w() = (windowSize().width + zoom - 1) / zoom;
    GameCanvas::h() = (windowSize().height + zoom - 1) / zoom;
    GameCanvas::isSmallScreen() = GameCanvas::w() < smallSide || GameCanvas::h() < smallSide;
    MainTabNew::layOutPanel();
}

// Lays out what is open. The screens beneath may be seen, too.
void layOutAll() {
    for (Ref<MainScreen> screen = GameCanvas::currentScreen(); screen; screen = screen->lastScreen)
        screen->layOut();
    for (const Ref<MainDialog>& dialog : {GameCanvas::subDialog(), GameCanvas::currentDialog()})
        if (dialog) dialog->layOut();
    GameCanvas::menu2()->layOut();
    ChatTextField::gI()->layOut();
}

} // namespace

int TemCanvas::zoomFor(int w, int h, bool isPC) {
    int pixels = w * h;
    // On a computer 800 x 600 is exactly 480,000 and gets 2, and anything smaller 1. Elsewhere
    // 1920 x 1080 gets 4, 1280 x 720 gets 3, and 480 x 320 still 1.
    if (isPC) return pixels < 480'000 ? 1 : 2;
    return pixels >= 1920 * 1080 ? 4 : pixels > 480 * 320 ? 3 : 1;
}

void TemCanvas::init() {
    takeSizeOver();
    const int zoom = chooseZoom();
    mGraphics::setZoomLevel(zoom);
    // The limits are logical, so zoom 2 asks for a window of at least 854 x 480 device pixels.
    if (Main::isPC()) host::screen().setSmallest(smallestWidth * zoom, smallestHeight * zoom);
    measureCanvas();
    GameCanvas::init();
}

void TemCanvas::update() {
    updateSize();
    deliverInput();
    GameCanvas::update();
    GameCanvas::timeNow() = mSystem::currentTimeMillis();
}

void TemCanvas::updateSize() {
    if (!takeSizeOver()) return;
    measureCanvas();
    layOutAll();
    PaintInfoGameScreen::init();

    Ref<LoadMap> map = GameCanvas::loadmap();
    Ref<Player> player = GameScreen::player();
    if (!map || !player) return;
    // How far the camera may go depends on the canvas. A map 1000 wide on a canvas of 427 leaves
    // 573; a map narrower than the canvas leaves 0, not a negative limit.
    map->limitW = std::max(0, map->maxWMap - GameCanvas::w());
    map->limitH = std::max(0, map->maxHMap - GameCanvas::h());
    MainScreen::cameraMain().setAll(map->limitW, map->limitH, player->x - GameCanvas::hw(),
                                    player->y - GameCanvas::hh());
    GameCanvas::minimap()->placeTarget();
}

// --- input ---

PerTab<std::deque<TemCanvas::Event>> TemCanvas::waiting;

void TemCanvas::add(const Event& event) {
    // Successive moves shrink to the latest position. A press or release between them ends the
    // run, so the order of events is kept.
    bool isMoreMovement =
        event.kind == Event::PointerMove && !waiting().empty() && waiting().back().kind == Event::PointerMove;
    if (isMoreMovement)
        waiting().back() = event;
    else
        waiting().push_back(event);
}

void TemCanvas::deliverInput() {
    // Codes that have gone down or up in this tick; the pointer counts as code 0. Of A down, A up,
    // B down, this tick delivers the first, and the next one the other two. Moves are not counted
    // and may follow a press in the same tick.
    std::vector<int> changed;
    while (!waiting().empty()) {
        Event event = waiting().front();
        if (event.kind != Event::PointerMove) {
            // What is typed behind it waits for it, too.
            if (std::ranges::find(changed, event.code) != changed.end()) return host::input().wait();
            changed.push_back(event.code);
        }
        // The event is a copy and leaves the queue before its handler runs. If a handler called
        // clearInput first, pop_front would meet an empty queue.
        waiting().pop_front();
        deliver(event);
    }
}

void TemCanvas::deliver(const Event& event) {
    switch (event.kind) {
    case Event::KeyDown: return GameCanvas::keyPressed(event.code);
    case Event::KeyUp: return GameCanvas::keyReleased(event.code);
    case Event::PointerDown: return GameCanvas::pointerPressed(event.x, event.y);
    case Event::PointerMove: return GameCanvas::pointerDragged(event.x, event.y);
    case Event::PointerUp: return GameCanvas::pointerReleased(event.x, event.y);
    }
}

} // namespace duskhold
