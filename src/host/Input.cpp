/*
 * Queues what is reported to it and plays it back frame by frame. The functions that report only
 * append to waiting; take moves events from its front into the present state until one does not
 * fit, so their order holds. beginFrame has to clear the edges first, since fitsIntoFrame judges
 * by them.
 */
#include "host/Input.h"

#include "host/Host.h"

namespace duskhold::host {

void Input::key(Key key, bool isDown, Modifiers modifiers, bool isRepeat, bool isOnScreen) {
    // Set before the return below, since a key without a name may type too: text() reads from it
    // which modifiers were held.
    if (isDown) typingKey = mayType(key) ? std::optional(modifiers) : std::nullopt;
    if (key == Key::None) return;
    Event event{Event::Kind::Key};
    event.gui = {isDown ? GuiEvent::Kind::KeyDown : GuiEvent::Kind::KeyUp, key, modifiers, isRepeat};
    event.isDown = isDown;
    event.isOnScreen = isOnScreen;
    waiting.push_back(event);
}

void Input::move(Point position) {
    Event event{Event::Kind::Move};
    event.position = position;
    waiting.push_back(event);
}

void Input::button(Button button, bool isDown, Point position) {
    Event event{Event::Kind::Button};
    event.button = button;
    event.isDown = isDown;
    event.position = position;
    waiting.push_back(event);
}

void Input::scroll(float steps) {
    Event event{Event::Kind::Wheel};
    event.steps = steps;
    waiting.push_back(event);
}

// A second edge of the same key waits for the next frame, unless it only types. So does a pointer that moved on
// after a button's edge: whoever asks for it then gets the place of the click.
bool Input::fitsIntoFrame(const Event& event) const {
    auto buttonEdges = buttonsWentDown | buttonsWentUp;
    // After a click at (10, 10), a move to (50, 10) finds an edge set and the places different, so
    // it stays queued and pointer() still gives (10, 10) in this frame.
    bool staysAtClick = buttonEdges.none() || event.position == position;
    switch (event.kind) {
    case Event::Kind::Key:
        // A release passes even while the game is unsettled, but not in the frame of its own
        // press, unless the key is for the editor.
        return (isSettled() || !event.isDown) &&
               (event.gui.isRepeat || isForEditor(event) || !(keysWentDown | keysWentUp)[int(event.gui.key)]);
    case Event::Kind::Text: return isSettled() || event.typedWith; // goes where its key went
    case Event::Kind::Composition: return isSettled();
    case Event::Kind::Button: return staysAtClick && !buttonEdges[int(event.button)];
    case Event::Kind::Move: return staysAtClick;
    case Event::Kind::Wheel: return true;
    }
    return true;
}

void Input::beginFrame() {
    keysWentDown.reset();
    keysWentUp.reset();
    commandsWentDown.reset();
    buttonsWentDown.reset();
    buttonsWentUp.reset();
    wheelSteps = 0;
}

void Input::take(std::vector<GuiEvent>& keyEvents) {
    while (!waiting.empty() && fitsIntoFrame(waiting.front())) {
        // Looks behind the front event for the word, so it has to run before that event is popped.
        if (waiting.front().isDown) takeFinishedWord();
        Event event = std::move(waiting.front());
        waiting.pop_front();
        switch (event.kind) {
        case Event::Kind::Key: {
            if (event.isDown && !takeKey(event)) break;
            int key = int(event.gui.key);
            if (event.isDown != keysDown[key]) (event.isDown ? keysWentDown : keysWentUp).set(key);
            keysDown[key] = event.isDown;
            if (event.isDown && !event.gui.isRepeat && event.gui.modifiers.isCommand()) commandsWentDown.set(key);
            keyEvents.push_back(event.gui);
            break;
        }
        case Event::Kind::Text: takeText(event); break;
        case Event::Kind::Composition:
            // Once a new word is under way, text equal to the old one is no late copy, and
            // takeText must not drop it.
            if (!event.text.empty()) Host::current().finishedWord.clear();
            if (TextInput* editor = Host::current().editor) editor->compose(event.text);
            break;
        case Event::Kind::Button: {
            if (TextInput* editor = Host::current().editor) editor->finishComposition();
            // Holds back later key presses and compositions until endFrame sees a fixed step in a
            // later frame.
            wait();
            int button = int(event.button);
            if (event.isDown != buttonsDown[button]) (event.isDown ? buttonsWentDown : buttonsWentUp).set(button);
            buttonsDown[button] = event.isDown;
            position = event.position;
            break;
        }
        case Event::Kind::Move: position = event.position; break;
        case Event::Kind::Wheel: wheelSteps += event.steps; break;
        }
    }
}

} // namespace duskhold::host
