#include "automation/ModManager.h"
#include "bench/DataFolder.h"
#include "bench/Memory.h"
#include "tabs/ServedTabs.h"

#include <benchmark/benchmark.h>

namespace duskhold {
namespace {

// One second of five clients that stand in the village at speed 5, painted 50 times. The time is what that
// second takes of a core.
void secondOfFiveTabs(benchmark::State& state) {
    bench::DataFolder folder;
    test::ServedTabs play(DUSKHOLD_TEST_RESOURCES, 1024, 600);
    for (int tab = 0; tab < maxTabs; ++tab) {
        play.logIn(tab, "player" + std::to_string(tab));
        ModManager::settings.of(tab).gameSpeed = 5;
    }
    auto second = [&] {
        for (int step = 0; step < 50; ++step) play.machine.loop.step();
    };
    for (int i = 0; i < 60; ++i) second();
    double before = bench::allocatedMegabytes();
    for (auto _ : state) second();
    state.counters["MB"] = bench::allocatedMegabytes();
    state.counters["grownMB"] = bench::allocatedMegabytes() - before;
}
BENCHMARK(secondOfFiveTabs)->Unit(benchmark::kMillisecond)->Iterations(540);

} // namespace
} // namespace duskhold
