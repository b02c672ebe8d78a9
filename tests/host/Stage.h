#pragma once

#include <gtest/gtest.h>

#include "host/Clock.h"
#include "host/Host.h"

#include <functional>
#include <string>

namespace duskhold::test {

// The whole machine without a display: a test steps it, feeds it input through `host.input`, and looks at
// pictures. What a component throws fails the test.
class Stage {
public:
    explicit Stage(host::Host::Settings settings = {});

    // Runs frames of 0.02 s, each with one fixed step. Only some of them are painted.
    void step(int frames = 1);
    // Steps until something has happened. False when that takes more than ten minutes of the game.
    template <class Happened> bool until(Happened happened) {
        constexpr int minute = 60 * 50;
        for (int frames = 0; !happened(); ++frames) {
            if (frames > 10 * minute) return false;
            step();
        }
        return true;
    }
    // What a player does before each press: he reads what has come up.
    std::function<void()> beforePress;
    // From now on he presses without reading. What comes up is seen in the frame in which it does.
    void hurry();
    // Presses and releases, in two frames.
    void press(host::Key key, host::Modifiers modifiers = {});
    void click(float x, float y);
    // What the components draw now; no time passes.
    std::shared_ptr<host::Texture> picture();
    // Where that looks different once something has been done: the smallest rectangle around it, device pixels.
    host::Rect changes(const std::function<void()>& work);
    // The same as a file for people, in the folder that DUSKHOLD_SHOTS names; nothing happens without one.
    void shoot(const std::string& name);

private:
    host::HeldClock clock;

public:
    host::Host host;
};

} // namespace duskhold::test
