/*
 * Times how a font measures and wraps texts of 1 to 1024 repeated phrases, and lets the library
 * fit how the time grows with the length. Both benchmarks hand their call to measure(), which
 * starts a host without a display and builds the text before the timed loop.
 */
#include "host/Host.h"
#include "platform/mFont.h"

#include <benchmark/benchmark.h>

#include <cstdlib>

namespace duskhold {
namespace {

// Words of a chat line, as many as the argument says.
std::string words(int64_t count) {
    std::string text;
    while (count-- > 0) text += "chiến binh ";
    return text;
}

template <class Measure> void measure(benchmark::State& state, Measure measure) {
    // The last argument keeps values the caller has already set. All three have to be there before
    // the host starts.
    setenv("DUSKHOLD_RESOURCES", DUSKHOLD_TEST_RESOURCES, 0);
    setenv("SDL_VIDEODRIVER", "dummy", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    host::Host host({});
    TabScope tab(0);
    std::string text = words(state.range(0));
    for (auto _ : state) benchmark::DoNotOptimize(measure(text));
    state.SetComplexityN(state.range(0));
    TabState::empty(0);
}

void measureWidth(benchmark::State& state) {
    measure(state, [](const std::string& text) { return mFont::tahoma_7_white.getWidth(text); });
}
BENCHMARK(measureWidth)->Range(1, 1 << 10)->Complexity();

void wrapWords(benchmark::State& state) {
    measure(state, [](const std::string& text) { return mFont::tahoma_7_white.splitFontArray(text, 150); });
}
BENCHMARK(wrapWords)->Range(1, 1 << 10)->Complexity();

} // namespace
} // namespace duskhold
