#pragma once

#include <atomic>
#include <cstdint>
#include <limits>

// The time, on any thread.
namespace duskhold::host {

// Milliseconds since 1970. They never go back, whatever happens to the clock of the system.
std::int64_t milliseconds();
// Seconds since the program started; never jumps.
double seconds();

// Ends after so many seconds. A held clock moves on at once.
void sleep(double seconds);

// Follows a clock that is set forward, and runs on by a steady one when it is set back. On any thread.
class OnwardClock {
public:
    std::int64_t read(std::int64_t system, std::int64_t steady);

private:
    std::atomic<std::int64_t> lead = std::numeric_limits<std::int64_t>::min(); // over the steady clock
};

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
