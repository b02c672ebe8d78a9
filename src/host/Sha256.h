#pragma once

#include "host/Bytes.h"

#include <array>
#include <string>
#include <string_view>

namespace duskhold::host {

std::array<uint8_t, 32> sha256(ByteView bytes);
// As 64 lower-case hexadecimal digits.
std::string sha256Hex(std::string_view text);

} // namespace duskhold::host
