#pragma once

#include "app/MainScreen.h"

#include <string_view>

namespace duskhold {

// The first screen of a client, black for a moment. It brings the list of the game servers.
class LogoScreen final : public MainScreen {
public:
    LogoScreen();

    // Installs the list of the settings, or the one that the client comes with, and chooses its first server.
    static void refreshServerList();
    // Installs a list of servers, "name:host:port:language," each; language 0 is Vietnamese, any other English.
    // With `keepsChoice` the chosen server stays chosen where the list still has it. A list with an error is
    // refused whole.
    static bool applyServerList(std::string_view list, bool keepsChoice);
    // Gives texts, logo and captions the language of the chosen server.
    static void setChangeLang();

    bool isBeforeGame() const override { return true; }
    void update() override;
    void paint(mGraphics& g) override;

private:
    int ticks = 0;
};

} // namespace duskhold
