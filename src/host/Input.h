#pragma once

#include "host/Geometry.h"
#include "host/Key.h"
#include "host/Loop.h"

#include <bitset>
#include <deque>
#include <vector>

namespace duskhold::host {

enum class Button { Left, Right, Middle };

// Keys, pointer and wheel as they are in the present frame. A finger counts as the pointer with its left button.
//
// Nothing is lost between frames: what went down and up again within one frame goes down in this one and up in the
// next, and the pointer stands where it stood at that moment.
class Input {
public:
    using Keys = std::bitset<int(Key::Count)>;

    bool isDown(Key key) const { return keysDown[int(key)]; }
    bool wentDown(Key key) const { return keysWentDown[int(key)]; }
    bool wentUp(Key key) const { return keysWentUp[int(key)]; }
    const Keys& keysThatWentDown() const { return keysWentDown; }
    // Any key or button.
    bool anyWentDown() const { return keysWentDown.any() || buttonsWentDown.any(); }

    bool isDown(Button button) const { return buttonsDown[int(button)]; }
    bool wentDown(Button button) const { return buttonsWentDown[int(button)]; }
    bool wentUp(Button button) const { return buttonsWentUp[int(button)]; }

    // Device pixels from the top left corner of the window.
    Point pointer() const { return position; }
    // Steps of the wheel in this frame, positive away from the player.
    float wheel() const { return wheelSteps; }

    // What arrives from the window, or from a test: it takes effect in the next frame.
    void key(Key key, bool isDown, Modifiers modifiers = {}, bool isRepeat = false);
    void move(Point position);
    void button(Button button, bool isDown, Point position);
    void scroll(float steps);

private:
    friend class Host;
    friend class Loop;
    Input() = default;

    struct Event {
        enum class Kind { Key, Button, Move, Wheel } kind;
        GuiEvent gui = {};
        Button button = Button::Left;
        bool isDown = false;
        Point position = {};
        float steps = 0;
    };

    bool fitsIntoFrame(const Event& event) const;

    // Takes over the waiting events that fit into one frame, and gives its key events.
    std::vector<GuiEvent> beginFrame();

    Keys keysDown, keysWentDown, keysWentUp;
    std::bitset<3> buttonsDown, buttonsWentDown, buttonsWentUp;
    Point position;
    float wheelSteps = 0;
    std::deque<Event> waiting;
};

Input& input();

} // namespace duskhold::host
