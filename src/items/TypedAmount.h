#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace duskhold {

// What the player typed as a number: digits, perhaps with points between thousands, as the client itself writes
// them. Empty for anything else.
std::optional<int64_t> typedNumber(const std::string& text);

// A number of things, points or coins that the player typed. Empty unless it lies between 1 and `most`, by default
// the largest that the wire carries.
std::optional<int> typedAmount(const std::string& text, int most = INT16_MAX);

} // namespace duskhold
