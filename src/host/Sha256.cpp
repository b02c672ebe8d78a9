/*
 * Hashes bytes with OpenSSL's SHA-256 and can spell the digest out as text.
 */
#include "host/Sha256.h"

#include <openssl/sha.h>

namespace duskhold::host {

std::array<uint8_t, 32> sha256(ByteView bytes) {
    std::array<uint8_t, 32> digest;
    SHA256(bytes.data(), bytes.size(), digest.data());
    return digest;
}

std::string sha256Hex(std::string_view text) {
    std::string hex;
    for (uint8_t byte : sha256({reinterpret_cast<const uint8_t*>(text.data()), text.size()})) {
        // The high half of the byte goes first, so 0xa7 becomes "a7".
        hex += "0123456789abcdef"[byte >> 4];
        hex += "0123456789abcdef"[byte & 15];
    }
    return hex;
}

} // namespace duskhold::host
