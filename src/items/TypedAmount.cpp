/*
 * Turns typed text into a number, strictly: the whole text must be a number, and typedAmount adds
 * the limits on top of typedNumber.
 */
#include "items/TypedAmount.h"

#include "items/MainItem.h"
#include "platform/Text.h"

#include <charconv>

namespace duskhold {

std::optional<int64_t> typedNumber(const std::string& text) {
    const std::string typed = Text::trimmed(text);
    std::string digits = typed;
    const bool hasPoints = std::erase(digits, '.') > 0;
    int64_t number = 0;
    auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    // Refuses empty text, trailing characters as in "12a", values too large for int64_t and
    // negative ones.
    if (error != std::errc() || end != digits.data() + digits.size() || number < 0) return {};
    // Points must stand exactly where getDotNumber puts them, so "1.234" passes and "12.34" does
    // not.
    if (hasPoints && typed != MainItem::getDotNumber(number)) return {};
    return number;
}

std::optional<int> typedAmount(const std::string& text, int most) {
    const std::optional<int64_t> amount = typedNumber(text);
    return amount && *amount >= 1 && *amount <= most ? std::optional(int(*amount)) : std::nullopt;
}

} // namespace duskhold
