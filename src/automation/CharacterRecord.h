#pragma once

#include "host/Sha256.h"
#include "platform/Text.h"

#include <string>
#include <string_view>

namespace duskhold {

// The name of a file that belongs to one character: the prefix and 16 hexadecimal digits that stand for him.
inline std::string characterRecord(std::string_view prefix, std::string_view character) {
    constexpr int digits = 16;
    return std::string(prefix) + Text::toUpper(host::sha256Hex(character).substr(0, digits));
}

} // namespace duskhold
