/*
 * Runs clients against a practice server in one process and brings a tab from its start into the
 * game. logIn() prepares the account, then goes from screen to screen, and runUntil() steps the
 * loop until the next screen is there.
 */
#include "tabs/ServedTabs.h"

#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/Main.h"
#include "game/GameScreen.h"
#include "login/LoginScreen.h"
#include "login/SelectCharScreen.h"

#include <chrono>
#include <cstdlib>
#include <stdexcept>
#include <thread>

namespace duskhold::test {

ServedTabs::ServedTabs(const std::filesystem::path& resources, int width, int height)
    : pictures(resources / "practice"), server(std::in_place, std::vector{0}, pictures), machine([&] {
          // Happens while the settings for the host are made, before the host itself exists. A
          // value that is already set stays, as the last argument is false.
          setenv("DUSKHOLD_RESOURCES", resources.c_str(), false);
          return host::Host::Settings{{}, "Tabs", width, height, false};
      }()),
      tabs([] { return std::make_unique<Main>(); }) {
    machine.loop.add(tabs);
}

template <class Happened> void ServedTabs::runUntil(Happened happened) {
    // Gives up after 20,000 steps, so that a login that hangs ends in an exception.
    for (int i = 0; i < 20'000 && !happened(); ++i) {
        machine.loop.step();
        exchange();
    }
    if (!happened()) throw std::runtime_error("a tab did not log in");
}

void ServedTabs::exchange() { std::this_thread::sleep_for(std::chrono::milliseconds(1)); }

void ServedTabs::logIn(int tab, const std::string& user) {
    server->with([&](practice::World& world) {
        if (world.enter(user, password)->characters.empty()) world.addVeteran(user, user);
    });
    auto isAt = [&](auto& screen) {
        // A screen that does not exist yet is null, and without the first check two nulls would
        // count as having arrived.
        return GameCanvas::currentScreen.of(tab) && GameCanvas::currentScreen.of(tab) == screen.of(tab);
    };
    tabs.open(tab + 1);
    runUntil([&] { return isAt(GameCanvas::login); });
    {
        TabScope scope(tab);
        for (auto& row : GameCanvas::listServer()) row.port = server->port();
        GameCanvas::connect();
        LoginScreen::login({user, password});
    }
    runUntil([&] { return isAt(GameCanvas::selectChar); });
    {
        TabScope scope(tab);
        GameCanvas::selectChar()->commandTab(0, -1); // takes the first character
    }
    runUntil([&] { return isAt(GameCanvas::game); });
}

} // namespace duskhold::test
