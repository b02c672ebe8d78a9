#pragma once

#include <charconv>
#include <optional>
#include <string>

namespace duskhold {

// A number of things, points or coins that the player typed. Empty unless it lies between 1 and `most`, by default
// the largest that the wire carries.
inline std::optional<int> typedAmount(const std::string& text, int most = INT16_MAX) {
    int amount = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), amount);
    bool isNumber = error == std::errc() && end == text.data() + text.size();
    return isNumber && amount >= 1 && amount <= most ? std::optional(amount) : std::nullopt;
}

} // namespace duskhold
