#include "app/GameCanvas.h"
#include "app/Main.h"
#include "app/MsgDialog.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "host/Host.h"
#include "login/LoginScreen.h"
#include "platform/CRes.h"
#include "practice/Server.h"
#include "world/Other_Players.h"

#include <benchmark/benchmark.h>

#include <chrono>
#include <thread>

namespace duskhold {
namespace {

// The village of the practice server with 200 people in it, on a screen of 1024 by 600.
class CrowdedVillage {
public:
    CrowdedVillage() {
        machine.loop.add(main);
        runUntil([] { return GameCanvas::login() && GameCanvas::currentScreen() == GameCanvas::login(); });
        for (auto& row : GameCanvas::listServer()) row.port = server.port();
        GameCanvas::connect();
        LoginScreen::login({"practice", "practice"});
        MsgDialog::isAutologin() = true; // chooses the character
        runUntil([] { return GameCanvas::currentScreen() == GameCanvas::game(); });
        fill();
        for (int i = 0; i < 500; ++i) step(); // the pictures come
    }
    ~CrowdedVillage() {
        machine.loop.remove(main);
        main.quit();
        TabState::empty(0);
        std::filesystem::remove_all(folder);
    }

    host::Host& screen() { return machine; }

private:
    static std::string prepare() {
        setenv("SDL_VIDEODRIVER", "dummy", false);
        setenv("SDL_AUDIODRIVER", "dummy", false);
        setenv("DUSKHOLD_RESOURCES", DUSKHOLD_TEST_RESOURCES, false);
        std::string folder = std::filesystem::temp_directory_path() / "duskhold-bench-XXXXXX";
        if (!mkdtemp(folder.data())) throw std::runtime_error("no folder for the records");
        setenv("DUSKHOLD_DATA", folder.c_str(), true);
        return folder;
    }

    void step() {
        machine.loop.step();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    template <class Happened> void runUntil(Happened happened) {
        for (int i = 0; i < 20'000 && !happened(); ++i) step();
        if (!happened()) throw std::runtime_error("the village can't be entered");
    }

    static void fill() {
        constexpr int people = 200, classes = 4, firstId = 10'000;
        const LoadMap& map = *GameCanvas::loadmap();
        while (GameScreen::Vecplayers().size() < people) {
            int number = GameScreen::Vecplayers().size();
            auto person =
                make<Other_Players>(firstId + number, MainObject::CAT_PLAYER, "người " + std::to_string(number),
                                    CRes::random(map.maxWMap), CRes::random(map.maxHMap));
            person->clazz = static_cast<int8_t>(number % classes);
            person->body = person->leg = number % 12;
            person->weaponType = number % 3;
            person->hp = person->maxHp = 100;
            person->isInfo = true;
            GameScreen::addPlayer(person);
        }
    }

    const std::string folder = prepare();
    practice::Server server{{0}, std::filesystem::path(DUSKHOLD_TEST_RESOURCES) / "practice"};
    host::Host machine{{{}, "Bench", 1024, 600, false}};
    TabScope tab{0};
    Main main;
};

void tickOfACrowdedMap(benchmark::State& state) {
    CrowdedVillage village;
    for (auto _ : state) {
        TabScope tick(0);
        GameCanvas::game()->update();
    }
    state.counters["objects"] = GameScreen::Vecplayers().size();
}
BENCHMARK(tickOfACrowdedMap)->Unit(benchmark::kMicrosecond);

void frameOfACrowdedMap(benchmark::State& state) {
    CrowdedVillage village;
    for (auto _ : state) village.screen().loop.step(0);
    state.counters["objects"] = GameScreen::Vecplayers().size();
}
BENCHMARK(frameOfACrowdedMap)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace duskhold
