#pragma once

#include "host/Loop.h"
#include "platform/PerTab.h"
#include "platform/mGraphics.h"

namespace duskhold {

// The client of one tab, as the program's loop calls it. It turns the steps of the loop into ticks of the game,
// which follow the game speed, builds the client at the tenth tick, and draws it.
class Main final : public host::Component {
public:
    // The size of the window as the player chose it: 1 small, others large. It holds from the next start on.
    static PerTab<int> level;

    // False on a phone or a tablet.
    static bool isPC();
    // How far names are lifted above their characters, logical pixels.
    static int yOffsetName() { return isPC() ? 5 : 10; }

    // From one tick of the running tab to the next; by its game speed.
    static double secondsToTick();

    // Logs the running tab out; the program goes on.
    static void exit();
    // The same, and the window has its other size from the next start on. Once more takes that back.
    static void changeWindowSize();
    // Closes the keyboard of the active tab.
    static void closeKeyBoard();

    void start() override;
    void fixedStep() override;
    void frame(double seconds) override;
    void gui(host::GuiEvent& event) override;
    void pause(bool isPaused) override;
    void quit() override;

private:
    void tick();
    void build();
    void routeKey(host::GuiEvent& event);

    // Ticks so far.
    int cout = 0;
    bool isRun = false;
    // Seconds of game time that are owed.
    double tickBudget = 0;
    mGraphics g;
};

} // namespace duskhold
