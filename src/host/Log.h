#pragma once

#include <string_view>

// The program's log: lines with their time on the standard error output. Usable on any thread. Never log a secret.
// Of warnings and errors it takes fifty a minute.
namespace duskhold::host {

void logInfo(std::string_view message);
void logWarning(std::string_view message);
void logError(std::string_view message);

} // namespace duskhold::host
