#pragma once

#include "host/Audio.h"
#include "host/Draw.h"
#include "host/Input.h"
#include "host/KeyFeed.h"
#include "host/Loop.h"
#include "host/Resources.h"
#include "host/Screen.h"
#include "host/ScreenKeyboard.h"
#include "host/TextInput.h"

#include <string>
#include <vector>

namespace duskhold::host {

// The machine: window, drawing, input, sound and frame loop. There is one at a time; `main` or a test makes it,
// and `screen()`, `draw()`, `input()` and the like lead to its parts while it lives.
class Host {
public:
    struct Settings {
        // Without the program's name.
        std::vector<std::string> arguments = {};
        std::string title = "Duskhold";
        int width = 1024, height = 600;
        // Pretends to be a phone, for tests.
        bool isMobile = false;
    };

    // Throws when the system gives no window.
    explicit Host(Settings settings);
    ~Host();
    Host(const Host&) = delete;
    Host& operator=(const Host&) = delete;

    // Throws when there is none.
    static Host& current();
    static bool exists();

private:
    // Starts the system's part first and ends it last.
    struct System {
        System();
        ~System();
    };

    System system;

public:
    const Settings settings;
    Screen screen;
    std::unique_ptr<KeyFeed> keyFeed;
    Draw draw;
    Input input;
    Audio audio;
    Resources resources;
    Loop loop;

    // What takes the typing, if anything does.
    TextInput* editor = nullptr;
    // A composition that was finished without the input method. Its copy may still come, also when the next field
    // listens already.
    std::string finishedWord;
    ScreenKeyboard* screenKeyboard = nullptr;
};

} // namespace duskhold::host
