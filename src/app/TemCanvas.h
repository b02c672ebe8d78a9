#pragma once

#include "platform/PerTab.h"

#include <deque>

namespace duskhold {

// Stands between the window and the canvas: chooses the zoom level, follows the window's size, and hands keys and
// pointer over.
class TemCanvas {
public:
    // Makes the canvas. The first tab chooses the zoom level by the window's size, once and for all tabs.
    static void init();
    // Device pixels in a logical one for a window of this size.
    static int zoomFor(int w, int h, bool isPC);

    // One tick of the canvas.
    static void update();
    // Takes the window's size over. The zoom level stays, and so does what was typed for the login.
    static void updateSize();

    // What the player does waits for the next tick. A press and its release, and a release and the next press,
    // reach a tick of their own. Codes are those of MyKeyMap, positions device pixels.
    static void keyPressed(int code) { add({Event::KeyDown, code}); }
    static void keyReleased(int code) { add({Event::KeyUp, code}); }
    static void pointerPressed(int x, int y) { add({Event::PointerDown, 0, x, y}); }
    static void pointerDragged(int x, int y) { add({Event::PointerMove, 0, x, y}); }
    static void pointerReleased(int x, int y) { add({Event::PointerUp, 0, x, y}); }
    // Drops what waits.
    static void clearInput() { waiting().clear(); }

private:
    struct Event {
        enum Kind { KeyDown, KeyUp, PointerDown, PointerMove, PointerUp };

        Kind kind;
        int code = 0; // 0 for the pointer
        int x = 0, y = 0;
    };

    static void add(const Event& event);
    static void deliverInput();
    static void deliver(const Event& event);

    static PerTab<std::deque<Event>> waiting;
};

} // namespace duskhold
