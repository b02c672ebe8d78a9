#include "host/Log.h"

#include <cstdio>
#include <ctime>
#include <mutex>
#include <string>

namespace duskhold::host {

namespace {
// One call writes the whole line, so that threads do not mix theirs.
void write(const char* kind, std::string_view message) {
    std::time_t now = std::time(nullptr);
    std::tm local{};
    localtime_r(&now, &local);
    char time[16];
    std::strftime(time, sizeof time, "%H:%M:%S", &local);
    std::string line = std::string(time) + kind + std::string(message) + "\n";
    std::fwrite(line.data(), 1, line.size(), stderr);
}

// A fault that comes back in every tick must not fill the disk of somebody who plays for days.
void writeFault(const char* kind, std::string_view message) {
    constexpr int mostInAMinute = 50;
    static std::mutex lock;
    static std::time_t minute = 0;
    static int written = 0;

    std::scoped_lock guard(lock);
    if (std::time_t now = std::time(nullptr) / 60; now != minute) {
        minute = now;
        written = 0;
    }
    if (++written <= mostInAMinute) write(kind, message);
    if (written == mostInAMinute) write(" warning: ", "what else goes wrong in this minute is left out");
}
} // namespace

void logInfo(std::string_view message) { write(" ", message); }
void logWarning(std::string_view message) { writeFault(" warning: ", message); }
void logError(std::string_view message) { writeFault(" error: ", message); }

} // namespace duskhold::host
