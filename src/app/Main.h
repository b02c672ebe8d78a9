#pragma once

#include "host/Loop.h"
#include "platform/PerTab.h"

namespace duskhold {

// The client of one tab, as the program's loop calls it. It turns the steps of the loop into ticks of the game,
// which follow the game speed; builds the client at the tenth tick; and hands keys and pointer to the ticks.
class Main final : public host::Component {
public:
    // Seconds of a tick at game speed 1.
    static constexpr double tickSeconds = 0.02;

    // The player leaves the game: a lost connection is no news.
    static PerTab<bool> isExit;
    // The size of the window as the player chose it: 1 small, others large.
    static PerTab<int> level;

    // False on a phone or a tablet.
    static bool isPC();
    // How far names are lifted above their characters, logical pixels.
    static int yOffsetName();

    // Logs the running tab out; nothing logs in again by itself.
    static void exit();
    // Closes the keyboard of the active tab.
    static void closeKeyBoard();

    void start() override;
    void fixedStep() override;
    void frame(double seconds) override;
    void gui(host::GuiEvent& event) override;
    void pause(bool isPaused) override;
    void quit() override;
};

} // namespace duskhold
