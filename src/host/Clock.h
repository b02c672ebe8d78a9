#pragma once

#include <cstdint>

// The time, on any thread.
namespace duskhold::host {

// Milliseconds since 1970.
std::int64_t milliseconds();
// Seconds since the program started; never jumps.
double seconds();

// Stops both clocks for a test, which moves them on. Only one at a time.
class HeldClock {
public:
    explicit HeldClock(std::int64_t milliseconds = 1'700'000'000'000);
    ~HeldClock();
    HeldClock(const HeldClock&) = delete;
    HeldClock& operator=(const HeldClock&) = delete;

    static void advance(double seconds);
};

} // namespace duskhold::host
