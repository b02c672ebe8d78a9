#pragma once

#include "host/Geometry.h"
#include "host/Key.h"
#include "host/Loop.h"

#include <bitset>
#include <deque>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace duskhold::host {

enum class Button { Left, Right, Middle };

// Keys, pointer and wheel as they are in the present frame. A finger counts as the pointer with its left button.
//
// Nothing is lost between frames: what went down and up again within one frame goes down in this one and up in the
// next, and the pointer stands where it stood at that moment.
//
// Keys and text are one stream. What follows a click waits until the game has dealt with that: it may have led to
// another text field. So does what follows a key that the field has no use for, or that may open the first one.
class Input {
public:
    using Keys = std::bitset<int(Key::Count)>;

    bool isDown(Key key) const { return keysDown[int(key)]; }
    bool wentDown(Key key) const { return keysWentDown[int(key)]; }
    bool wentUp(Key key) const { return keysWentUp[int(key)]; }
    const Keys& keysThatWentDown() const { return keysWentDown; }
    // With Ctrl, which may be up again by now.
    bool wentDownAsCommand(Key key) const { return commandsWentDown[int(key)]; }

    bool isDown(Button button) const { return buttonsDown[int(button)]; }
    bool wentDown(Button button) const { return buttonsWentDown[int(button)]; }
    bool wentUp(Button button) const { return buttonsWentUp[int(button)]; }

    // Device pixels from the top left corner of the window.
    Point pointer() const { return position; }
    // Steps of the wheel in this frame, positive away from the player.
    float wheel() const { return wheelSteps; }

    // What arrives from the window, or from a test: it takes effect in the next frame. A key of the on-screen
    // keyboard may end the typing there.
    void key(Key key, bool isDown, Modifiers modifiers = {}, bool isRepeat = false, bool isOnScreen = false);
    void move(Point position);
    void button(Button button, bool isDown, Point position);
    void scroll(float steps);
    // What a key has typed or an input method has finished, and what it is composing.
    void text(std::string_view typed);
    void composition(std::string_view word);

    // Keys and text wait until the game has had a fixed step in another frame.
    void wait();
    // The keys that may open a text field now, while none is open. The game says which: what follows them waits,
    // and nobody wants to wait in a fight.
    Keys keysToFields;

private:
    friend class Host;
    friend class Loop;
    Input() = default;

    struct Event {
        enum class Kind { Key, Text, Composition, Button, Move, Wheel } kind;
        GuiEvent gui = {};
        bool isOnScreen = false;
        std::string text = {};
        // With what the key was pressed that typed the text; nothing when it comes from an input method.
        std::optional<Modifiers> typedWith = {};
        Button button = Button::Left;
        bool isDown = false;
        Point position = {};
        float steps = 0;
    };

    bool isEmpty() const { return waiting.empty(); }
    // Whether the game has dealt with all that may lead to another text field.
    bool isSettled() const { return unsettled == Unsettled::Nothing; }

    void beginFrame();
    // Takes over the waiting events that fit into this frame, and adds its key events.
    void take(std::vector<GuiEvent>& keyEvents);
    // The components have had their frame, and perhaps a fixed step before it.
    void endFrame(bool hasStepped);

    bool fitsIntoFrame(const Event& event) const;
    // Whether the key edits the text, and nothing else.
    static bool isForEditor(const Event& event);
    // False when it was pressed on the on-screen keyboard, and has ended or edited the text.
    bool takeKey(const Event& event);
    void takeText(const Event& event);
    void takeFinishedWord();
    static bool isWord(const Event& event);

    Keys keysDown, keysWentDown, keysWentUp, commandsWentDown;
    std::bitset<3> buttonsDown, buttonsWentDown, buttonsWentUp;
    Point position;
    float wheelSteps = 0;
    std::deque<Event> waiting;

    // What the game has yet to deal with: something that it hears of in this frame, or heard of in one before.
    enum class Unsettled { Nothing, New, Known } unsettled = Unsettled::Nothing;
    // The key that went down last may type, and nothing has come since.
    std::optional<Modifiers> typingKey;
};

Input& input();

} // namespace duskhold::host
