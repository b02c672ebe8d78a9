#include "app/GameCanvas.h"
#include "app/Main.h"
#include "app/MsgDialog.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "host/Clock.h"
#include "host/Host.h"
#include "login/LoginScreen.h"
#include "login/SelectCharScreen.h"
#include "practice/Server.h"
#include "tabs/FiveTabHost.h"

#include <benchmark/benchmark.h>

#include <chrono>
#include <fstream>
#include <thread>
#include <unistd.h>

namespace duskhold {
namespace {

double residentMegabytes() {
    long all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return static_cast<double>(resident * sysconf(_SC_PAGESIZE)) / (1 << 20);
}

template <class Happened> void runUntil(host::Host& machine, Happened happened) {
    for (int i = 0; i < 20'000 && !happened(); ++i) {
        machine.loop.step();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    if (!happened()) throw std::runtime_error("the tabs did not log in");
}

std::string userOf(int tab) { return "player" + std::to_string(tab); }

void logIn(host::Host& machine, FiveTabHost& tabs, const practice::Server& server, int tab) {
    auto isAt = [&](auto& screen) {
        return GameCanvas::currentScreen.of(tab - 1) &&
               GameCanvas::currentScreen.of(tab - 1) == screen.of(tab - 1);
    };
    tabs.open(tab);
    runUntil(machine, [&] { return isAt(GameCanvas::login); });
    {
        TabScope scope(tab - 1);
        for (auto& row : GameCanvas::listServer()) row.port = server.port();
        ModManager::gameSpeed() = 5;
        GameCanvas::connect();
        LoginScreen::login({userOf(tab), "practice"});
    }
    runUntil(machine, [&] { return isAt(GameCanvas::selectChar); });
    MsgDialog::isAutologin.of(tab - 1) = true; // takes the first character
    runUntil(machine, [&] { return isAt(GameCanvas::game); });
}

// One second of five clients that stand in the village at speed 5, painted 50 times. The time is what that
// second takes of a core.
void secondOfFiveTabs(benchmark::State& state) {
    setenv("SDL_VIDEODRIVER", "dummy", false);
    setenv("SDL_AUDIODRIVER", "dummy", false);
    setenv("DUSKHOLD_RESOURCES", DUSKHOLD_TEST_RESOURCES, false);
    std::string folder = std::filesystem::temp_directory_path() / "duskhold-bench-XXXXXX";
    if (!mkdtemp(folder.data())) throw std::runtime_error("no folder for the records");
    setenv("DUSKHOLD_DATA", folder.c_str(), true);

    practice::Server server({0}, std::filesystem::path(DUSKHOLD_TEST_RESOURCES) / "practice");
    server.with([](practice::World& world) {
        for (int tab = 1; tab <= maxTabs; ++tab) world.addVeteran(userOf(tab), "duskwalker" + std::to_string(tab));
    });
    host::HeldClock clock;
    host::Host machine({{}, "Bench", 1024, 600, false});
    FiveTabHost tabs([] { return std::make_unique<Main>(); });
    machine.loop.add(tabs);
    for (int tab = 1; tab <= maxTabs; ++tab) logIn(machine, tabs, server, tab);

    auto second = [&] {
        for (int step = 0; step < 50; ++step) machine.loop.step();
    };
    for (int i = 0; i < 60; ++i) second();
    double before = residentMegabytes();
    for (auto _ : state) second();
    state.counters["MB"] = residentMegabytes();
    state.counters["grownMB"] = residentMegabytes() - before;
    tabs.quit();
    std::filesystem::remove_all(folder);
}
BENCHMARK(secondOfFiveTabs)->Unit(benchmark::kMillisecond)->Iterations(540);

} // namespace
} // namespace duskhold
