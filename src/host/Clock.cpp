#include "host/Clock.h"

#include <atomic>
#include <chrono>

namespace duskhold::host {

namespace {
using namespace std::chrono;

const steady_clock::time_point programStart = steady_clock::now();
// Microseconds since 1970 while a test holds the clock, else 0.
std::atomic<std::int64_t> held = 0;
} // namespace

std::int64_t milliseconds() {
    if (std::int64_t now = held) return now / 1000;
    return duration_cast<std::chrono::milliseconds>(system_clock::now().time_since_epoch()).count();
}

double seconds() {
    if (std::int64_t now = held) return double(now) / 1e6;
    return duration<double>(steady_clock::now() - programStart).count();
}

HeldClock::HeldClock(std::int64_t milliseconds) { held = milliseconds * 1000; }

HeldClock::~HeldClock() { held = 0; }

void HeldClock::advance(double seconds) {
    if (held) held += std::int64_t(seconds * 1e6 + 0.5);
}

} // namespace duskhold::host
