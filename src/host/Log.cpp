#include "host/Log.h"

#include <cstdio>
#include <ctime>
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
} // namespace

void logInfo(std::string_view message) { write(" ", message); }
void logWarning(std::string_view message) { write(" warning: ", message); }
void logError(std::string_view message) { write(" error: ", message); }

} // namespace duskhold::host
