#pragma once

#include <string_view>

namespace duskhold::host {

// Whether the program was started with this option.
bool hasOption(std::string_view option);

} // namespace duskhold::host
