/*
 * Times a tick and a painted frame of the game on a practice server, with the village as it is and
 * with a crowd, and follows memory through an hour of play. Each benchmark builds its own village
 * and lets it settle before the measured loop begins. The 200 people of CrowdedVillage are put
 * straight into the client's list, while Strangers come and go on the server, so that the client
 * has to learn of them by messages.
 */
#include "app/GameCanvasScreens.h"
#include "bench/DataFolder.h"
#include "bench/Memory.h"
#include "bench/Paint.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "platform/CRes.h"
#include "practice/Place.h"
#include "tabs/ServedTabs.h"
#include "world/Other_Players.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <deque>

namespace duskhold {
namespace {

// A player in the village of the practice server, on a screen of 1024 by 600.
struct Village {
    Village() { play.logIn(0, "practice"); }

    // Comes before play, so the environment is set when the client starts and the folder is
    // removed only after the client is gone.
    bench::DataFolder folder;
    test::ServedTabs play{DUSKHOLD_TEST_RESOURCES, 1024, 600};
};

// With 200 people of whom the server knows nothing, and who stay.
struct CrowdedVillage : Village {
    CrowdedVillage() {
        fill();
        for (int i = 0; i < 500; ++i) play.machine.loop.step(); // the pictures come
    }

    // Tops the list up to 200, counting whoever stands there already, so an addition must make the
    // list longer or the loop never ends. Looks follow from the number: person 13 gets class 1,
    // body and leg 1 and weapon 1.
    static void fill() {
        constexpr int people = 200, classes = 4, firstId = 10'000;
        TabScope tab(0);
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
};

// Names tab 0 itself, because the benchmarks ask after the TabScope of their loop has ended.
int countObjects() { return GameScreen::Vecplayers.of(0).size(); }

// Calls the update directly, not through the host's loop, so painting stays out of the figure.
void tickOfACrowdedMap(benchmark::State& state) {
    CrowdedVillage village;
    for (auto _ : state) {
        TabScope tick(0);
        GameCanvas::game()->update();
    }
    state.counters["objects"] = countObjects();
}
BENCHMARK(tickOfACrowdedMap)->Unit(benchmark::kMicrosecond);

// Where most people stand, and most names.
void frameOfTheVillage(benchmark::State& state) {
    Village village;
    for (int i = 0; i < 500; ++i) village.play.machine.loop.step(); // the pictures come
    for (auto _ : state) bench::paint(village.play.machine);
    state.counters["objects"] = countObjects();
}
BENCHMARK(frameOfTheVillage)->Unit(benchmark::kMillisecond);

void frameOfACrowdedMap(benchmark::State& state) {
    CrowdedVillage village;
    for (auto _ : state) bench::paint(village.play.machine);
    state.counters["objects"] = countObjects();
}
BENCHMARK(frameOfACrowdedMap)->Unit(benchmark::kMillisecond);

// Strangers who walk through the village. Each second some leave and others arrive, whom the client knows nothing
// of.
class Strangers {
public:
    // The first call finds nobody to send away and lets 200 in; each later one replaces the four
    // who have been there longest. An id goes back to the world before its owner is destroyed by
    // pop_front.
    void passSecond(practice::World& world) {
        constexpr int most = 200, leavers = 4, walkers = 20;
        practice::Place& village = world.place(practice::VILLAGE, 0);
        for (int i = 0; i < leavers && !people.empty(); ++i) {
            village.leave(people.front().person);
            world.numbers.giveBack(people.front().person.id);
            people.pop_front();
        }
        while (people.size() < most) {
            practice::Person& person = people.emplace_back(world, ++known).person;
            village.enter(person, world.random(0, village.ground.width()),
                          world.random(0, village.ground.height()));
        }
        for (int i = 0; i < walkers; ++i) {
            practice::Person& person = people[world.random(0, most - 1)].person;
            village.moveTo(person, person.x + world.random(-50, 50), person.y + world.random(-50, 50));
        }
        world.advance(1000);
    }

private:
    struct Stranger {
        Stranger(practice::World& world, int number) {
            constexpr int classes = 4, grades = 3;
            character.name = "khách " + std::to_string(number);
            character.clazz = number % classes;
            character.head = character.clazz;
            character.hair = character.eye = number % 8;
            dress(character, number % grades);
            character.rest();
            person.id = world.numbers.take();
        }
        practice::Character character;
        practice::Person person{character};
    };
    // A deque, because adding at the back and removing at the front leave the other elements where
    // they are, and a place keeps pointers to its people.
    std::deque<Stranger> people;
    int known = 0;
};

// An hour at full speed, after some minutes in which everything has been seen once. What counts is the least
// memory in five minutes: sounds come and go.
void hourOfTheVillage(benchmark::State& state) {
    constexpr int minute = 60, ticksPerSecond = 50;
    // Declared before the village and so destroyed after it, since the server's place points at
    // these people.
    Strangers strangers;
    Village village;
    test::ServedTabs& play = village.play;
    play.server->with([](practice::World& world) { world.isClockStopped = true; });
    // One whole step of the loop and 49 bare ticks make the 50 of a second. The held clock is
    // moved on by hand before each bare tick.
    auto second = [&] {
        play.server->with([&](practice::World& world) { strangers.passSecond(world); });
        play.machine.loop.step();
        for (int tick = 1; tick < ticksPerSecond; ++tick) {
            host::HeldClock::advance(host::Loop::fixedStepSeconds);
            play.tabs.fixedStep();
        }
    };
    auto leastMemory = [&](int minutes) {
        double least = bench::allocatedMegabytes();
        for (int i = 0; i < minutes * minute; ++i) {
            second();
            least = std::min(least, bench::allocatedMegabytes());
        }
        return least;
    };
    // The result is dropped: these five minutes only let caches and pools fill before the figure
    // to compare with is taken.
    leastMemory(5);
    const double before = leastMemory(5);
    double after = 0;
    // One round is 55 + 5 minutes, or 3600 calls of second(). Both figures are the least of five
    // minutes, so a passing peak does not count as growth.
    for (auto _ : state) {
        leastMemory(55);
        after = leastMemory(5);
    }
    state.counters["objects"] = countObjects();
    state.counters["MB"] = after;
    state.counters["grownMB"] = after - before;
}
BENCHMARK(hourOfTheVillage)->Unit(benchmark::kSecond)->Iterations(1);

} // namespace
} // namespace duskhold
