#pragma once

#include <chrono>
#include <thread>

namespace duskhold::test {

// Takes turns until something has happened, and leaves other threads time in between. False when that takes longer
// than a minute: a busy machine is slow, but no test may wait for ever.
template <class Happened, class Turn> bool awaits(Happened happened, Turn turn) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(1);
    while (!happened()) {
        if (std::chrono::steady_clock::now() > end) return false;
        turn();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return true;
}

} // namespace duskhold::test
