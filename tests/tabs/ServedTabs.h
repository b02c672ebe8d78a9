#pragma once

#include "host/Clock.h"
#include "host/Host.h"
#include "practice/Server.h"
#include "tabs/FiveTabHost.h"

#include <filesystem>
#include <optional>
#include <string>

namespace duskhold::test {

// Clients in the tabs of one window, as the program runs them, and the practice server on which they play. Time
// passes in steps, as fast as they are made.
class ServedTabs {
public:
    // Where the packaged resources lie, and the size of the window in pixels.
    ServedTabs(const std::filesystem::path& resources, int width, int height);
    virtual ~ServedTabs() { tabs.quit(); }

    static constexpr const char* password = "practice"; // of all accounts
    // Opens a tab (0 to 4) and lets its player enter the game with the first character of his account. He gets one
    // if there is none.
    void logIn(int tab, const std::string& user);

    const std::filesystem::path pictures; // of the server
    host::HeldClock clock;
    std::optional<practice::Server> server;
    host::Host machine;
    FiveTabHost tabs;

protected:
    // Gives messages the time to travel; between two steps, while somebody waits for them.
    virtual void exchange();

private:
    template <class Happened> void runUntil(Happened happened);
};

} // namespace duskhold::test
