#include "host/KeyFeed.h"

#include <SDL.h>
#include <SDL_syswm.h>

#include <deque>

// These spoil the headers of the language with their macros, so they come last.
#include <X11/Xlibint.h>
#include <X11/Xutil.h>
#include <X11/keysym.h>
#undef max
#undef min

namespace duskhold::host {

namespace {

class X11KeyFeed final : public KeyFeed {
public:
    explicit X11KeyFeed(Display* display) : display(display) {
        open = this;
        for (int type = firstType; type <= lastType; ++type) readers[type] = XESetWireToEvent(display, type, hold);
    }
    ~X11KeyFeed() override {
        for (int type = firstType; type <= lastType; ++type) XESetWireToEvent(display, type, readers[type]);
        open = nullptr;
    }

    bool next(bool takesKeys) override {
        if (waiting.empty() || (waiting.front().type == KeyPress && !takesKeys)) return false;
        XEvent event = waiting.front();
        waiting.pop_front();
        if (event.type == KeyPress && !SDL_IsTextInputActive()) readCharacter(event.xkey);
        XPutBackEvent(display, &event);
        return true;
    }

private:
    using Reader = Bool (*)(Display*, XEvent*, xEvent*);
    static constexpr int firstType = KeyPress, lastType = KeymapNotify;

    void readCharacter(XKeyEvent& key) {
        char typed = 0;
        KeySym symbol = NoSymbol;
        const bool isOne = XLookupString(&key, &typed, 1, &symbol, nullptr) == 1;
        if (IsModifierKey(symbol)) return;
        // Behind a dead key a letter gets a mark, and is no ASCII any more.
        const bool isMarked =
            std::exchange(isAfterDeadKey, symbol >= XK_dead_grave && symbol <= XK_dead_longsolidusoverlay);
        character.assign(isOne && !isMarked && typed >= ' ' && typed < 127, typed);
    }

    // Xlib has read an event, and asks whether it joins the queue from which SDL takes them.
    static Bool hold(Display* display, XEvent* event, xEvent* bytes) {
        constexpr int typeBits = 0x7f;
        if (!open->readers[bytes->u.u.type & typeBits](display, event, bytes)) return False;
        // Of a movement only the end counts.
        std::deque<XEvent>& waiting = open->waiting;
        if (event->type == MotionNotify && !waiting.empty() && waiting.back().type == MotionNotify)
            waiting.pop_back();
        waiting.push_back(*event);
        return False;
    }

    // Xlib hands its readers nothing of ours. There is one window at a time.
    static inline X11KeyFeed* open = nullptr;

    Display* const display;
    Reader readers[lastType + 1] = {};
    std::deque<XEvent> waiting;
    bool isAfterDeadKey = false;
};

} // namespace

std::unique_ptr<KeyFeed> KeyFeed::of(SDL_Window* window) {
    SDL_SysWMinfo system;
    SDL_VERSION(&system.version);
    if (!SDL_GetWindowWMInfo(window, &system) || system.subsystem != SDL_SYSWM_X11) return nullptr;
    return std::make_unique<X11KeyFeed>(system.info.x11.display);
}

} // namespace duskhold::host
