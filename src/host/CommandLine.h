#pragma once

#include <string>
#include <string_view>

namespace duskhold::host {

// Whether the program was started with this option.
bool hasOption(std::string_view option);
// The value of an environment variable, or `otherwise` where it is missing or empty.
std::string setting(const char* variable, std::string_view otherwise = {});

} // namespace duskhold::host
