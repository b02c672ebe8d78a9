/*
 * Gives wall time and time since the start, both of which a test can stop through one shared
 * atomic number, `held`. While that is not 0, both clocks answer from it and sleep adds to it
 * instead of waiting. Otherwise wall time passes through one OnwardClock shared by all threads.
 */
#include "host/Clock.h"

#include <algorithm>
#include <chrono>
#include <thread>

namespace duskhold::host {

namespace {
using namespace std::chrono;

const steady_clock::time_point programStart = steady_clock::now();
constinit OnwardClock sinceEpoch;
// Microseconds since 1970 while a test holds the clock, else 0.
std::atomic<std::int64_t> held = 0;
} // namespace

std::int64_t OnwardClock::read(std::int64_t system, std::int64_t steady) {
    const std::int64_t now = system - steady;
    // `lead` keeps the largest difference seen. At steady 100 and system 1000 it is 900; if the
    // system then says 950 at steady 110, the answer is 110 + 900 = 1010.
    std::int64_t before = lead;
    // A failed exchange loads the other thread's lead into `before`, so a smaller one never
    // replaces a larger.
    while (now > before && !lead.compare_exchange_weak(before, now)) {
    }
    return steady + std::max(now, before);
}

std::int64_t milliseconds() {
    if (std::int64_t now = held) return now / 1000;
    // In this order: a pause between them must not count as a step forward.
    const auto system = system_clock::now().time_since_epoch();
    const auto steady = steady_clock::now().time_since_epoch();
    return sinceEpoch.read(duration_cast<std::chrono::milliseconds>(system).count(),
                           duration_cast<std::chrono::milliseconds>(steady).count());
}

double seconds() {
    if (std::int64_t now = held) return double(now) / 1e6;
    return duration<double>(steady_clock::now() - programStart).count();
}

void sleep(double seconds) {
    if (seconds <= 0) return;
    if (held) return HeldClock::advance(seconds);
    std::this_thread::sleep_for(duration<double>(seconds));
}

HeldClock::HeldClock(std::int64_t milliseconds) { held = milliseconds * 1000; }

HeldClock::~HeldClock() { held = 0; }

void HeldClock::advance(double seconds) {
    if (held) held += std::int64_t(seconds * 1e6 + 0.5);
}

} // namespace duskhold::host
