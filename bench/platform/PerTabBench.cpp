/*
 * Sets the cost of incrementing a per-tab integer beside that of incrementing a plain global, to
 * show what the lookup adds.
 */
#include "platform/PerTab.h"

#include <benchmark/benchmark.h>

namespace {

int plainGlobal = 0;
duskhold::PerTab<int> perTab;

void readPlainGlobal(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(++plainGlobal);
}
BENCHMARK(readPlainGlobal);

void readPerTab(benchmark::State& state) {
    duskhold::TabScope scope(3);
    for (auto _ : state) benchmark::DoNotOptimize(++perTab());
}
BENCHMARK(readPerTab);

} // namespace
