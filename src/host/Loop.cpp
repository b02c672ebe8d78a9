/*
 * Each frame turns SDL's events into input, pays off the time that has passed in fixed steps,
 * gives every enabled component its frame call and key events, and repaints if something may look
 * different. `run` and `step` share `runFrame`; the first sleeps between frames, the second is
 * told how much time to count. The components stand in one list of plain pointers, which `remove`
 * only empties, so passes by number stay valid until the frame's end sweeps the list.
 */
#include "host/Loop.h"

#include "host/Clock.h"
#include "host/Host.h"
#include "host/Log.h"
#include "host/SystemKeys.h"

#include <SDL.h>

#include <algorithm>

namespace duskhold::host {

namespace {
// After a longer stall the time before it is given up.
constexpr double longestFrame = 0.25;

Button buttonOf(int number) {
    if (number == SDL_BUTTON_RIGHT) return Button::Right;
    return number == SDL_BUTTON_MIDDLE ? Button::Middle : Button::Left;
}
} // namespace

// A component may outlive the host, and then there is no list left to leave.
Component::~Component() {
    if (Host::exists()) loop().remove(*this);
}

Loop::Loop() : onError([](const std::exception& error) { logError(error.what()); }) {}

// Only the address is kept. A component added during a pass comes at its end and is reached by
// that same pass, since the size is read anew each time.
void Loop::add(Component& component) { components.push_back({&component, false}); }

void Loop::remove(Component& component) {
    // Emptied, not erased: erasing would shift the entries under a pass that is still running, and
    // one component would be skipped.
    for (Entry& entry : components)
        if (entry.component == &component) entry.component = nullptr;
}

// By number, since a component may add others or remove itself.
template <class Call> void Loop::each(Call call) {
    for (std::size_t i = 0; i < components.size(); i++) {
        // A copy of the pointer, not a reference to the entry: a call that adds a component can
        // move the whole vector.
        Component* component = components[i].component;
        if (!component || !component->isEnabled) continue;
        try {
            // Marked before the call, so a `start` that throws is not repeated; the component
            // still gets its later calls.
            if (!std::exchange(components[i].isStarted, true)) component->start();
            // `start` may have removed the component, or even deleted it, so the entry is looked
            // up again.
            if (components[i].component) call(*component);
        } catch (const std::exception& error) {
            onError(error);
        }
    }
}

int Loop::run(const std::function<double()>& lengthOfSteps) {
    // Nothing has passed before the first frame, so it normally has no fixed step.
    double due = seconds(), passed = 0;
    while (!isEnding) {
        stepLength = lengthOfSteps();
        runFrame(passed);
        passed = sleepUntilNextFrame(due);
    }
    end();
    return exitCode;
}

// Frames begin a little late, now more, now less. By the clock one would have no step, and the next one two; so
// time goes by when they were due, and follows the clock only where they fall behind.
double Loop::sleepUntilNextFrame(double& due) const {
    // At 50 frames a second the length is 0.02. With `due` at 10.00 and the clock at 10.01, 0.02
    // passes and the sleep lasts until 10.02. With the clock at 10.05, 0.03 passes and `due`
    // becomes 10.03, one length behind the clock, so there is nothing to wait for.
    const double length = targetRate > 0 ? 1.0 / targetRate : 0;
    const double passed = std::max(length, seconds() - length - due);
    due += passed;
    sleep(due - seconds());
    return passed;
}

void Loop::step(double seconds) {
    HeldClock::advance(seconds);
    runFrame(seconds);
}

void Loop::quit(int code) {
    // Only leaves a note: the frame under way is finished first. A later call replaces the exit
    // code.
    exitCode = code;
    isEnding = true;
}

void Loop::end() {
    if (std::exchange(hasEnded, true)) return;
    for (std::size_t i = 0; i < components.size(); i++) {
        // Not done with `each`, which would leave out components that are switched off and start
        // those that never ran.
        if (!components[i].component || !components[i].isStarted) continue;
        try {
            components[i].component->quit();
        } catch (const std::exception& error) {
            onError(error);
        }
    }
}

void Loop::runFrame(double seconds) {
    Host& host = Host::current();
    ++frames;
    std::vector<GuiEvent> events = takeInput();
    host.audio.update();

    // A stall of 3 s counts as 0.25: twelve steps of 0.02 run, and 0.01 stays owed to the next
    // frame.
    owedSeconds = std::min(owedSeconds + seconds, longestFrame);
    // The small part makes up for the rounding of the sum.
    bool hasStepped = false;
    // The step length has to be above zero, or this never ends.
    while (owedSeconds + 1e-6 >= stepLength) {
        hasStepped = true;
        owedSeconds -= stepLength;
        each([](Component& component) { component.fixedStep(); });
    }
    each([&](Component& component) { component.frame(seconds); });
    host.input.endFrame(hasStepped);

    for (GuiEvent& event : events) each([&](Component& component) { component.gui(event); });
    // Stays set through frames that are not painted, so a change in a skipped frame or a minimized
    // window shows up in the next painted one.
    isStale |= hasStepped || host.screen.isCaptured();
    const bool isSeen = frames % framesToPaint == 0 || host.screen.isCaptured();
    if (isStale && isSeen && !host.screen.isMinimized()) repaint(host);
    // The passes of this frame are over, so entries may move now.
    std::erase_if(components, [](const Entry& entry) { return !entry.component; });
}

void Loop::repaint(Host& host) {
    isStale = false;
    host.draw.beginFrame(host.screen.width(), host.screen.height());
    GuiEvent event;
    each([&](Component& component) { component.gui(event); });
    // Before `present`, after which a canvas need not hold the picture any more.
    host.screen.deliverCapture();
    host.draw.canvas->present();
}

void Loop::setVerticalSync(bool isOn) { Host::current().draw.canvas->setVerticalSync(isOn); }

// The system gets the next key when the one before it has arrived in its field.
std::vector<GuiEvent> Loop::takeInput() {
    Host& host = Host::current();
    std::vector<GuiEvent> keyEvents;
    host.input.beginFrame();
    // Without a key feed this runs once. With one it goes round while the input is empty and the
    // feed has more to give; the key events of all rounds gather in one list.
    do {
        handleSystemEvents();
        if (host.keyFeed) host.input.text(host.keyFeed->takeCharacter());
        isStale |= !host.input.isEmpty();
        host.input.take(keyEvents);
    } while (host.keyFeed && host.input.isEmpty() && host.keyFeed->next(host.input.isSettled()));
    return keyEvents;
}

void Loop::handleSystemEvents() {
    Host& host = Host::current();
    for (SDL_Event event; SDL_PollEvent(&event);) {
        // Set for events without a case too: a window that was uncovered or resized needs painting
        // as well.
        isStale = true;
        switch (event.type) {
        case SDL_QUIT: quit(); break;
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            host.input.key(keyOf(event.key.keysym), event.type == SDL_KEYDOWN, modifiersOf(event.key.keysym.mod),
                           event.key.repeat, host.screenKeyboard != nullptr);
            break;
        case SDL_TEXTINPUT: host.input.text(event.text.text); break;
        case SDL_TEXTEDITING: host.input.composition(event.edit.text); break;
        case SDL_TEXTEDITING_EXT:
            host.input.composition(event.editExt.text);
            // SDL allocates this longer text and leaves it to the receiver to free.
            SDL_free(event.editExt.text);
            break;
        case SDL_MOUSEMOTION: host.input.move({float(event.motion.x), float(event.motion.y)}); break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            // SDL counts left, middle and right as 1 to 3. The side buttons come after them and
            // would pass for the left one in `buttonOf`.
            if (event.button.button <= SDL_BUTTON_RIGHT)
                host.input.button(buttonOf(event.button.button), event.type == SDL_MOUSEBUTTONDOWN,
                                  {float(event.button.x), float(event.button.y)});
            break;
        case SDL_MOUSEWHEEL:
            // A flipped wheel reports the opposite sign, which is turned back here.
            host.input.scroll(event.wheel.direction == SDL_MOUSEWHEEL_FLIPPED ? -event.wheel.preciseY
                                                                              : event.wheel.preciseY);
            break;
        case SDL_APP_WILLENTERBACKGROUND: each([](Component& component) { component.pause(true); }); break;
        case SDL_APP_DIDENTERFOREGROUND: each([](Component& component) { component.pause(false); }); break;
        case SDL_RENDER_DEVICE_RESET: host.draw.canvas->forget(); break;
        }
    }
}

} // namespace duskhold::host
