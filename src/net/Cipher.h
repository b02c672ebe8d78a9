#pragma once

#include "host/Bytes.h"

namespace duskhold {

// The byte cipher of one connection: each byte is XORed with the next byte of the session key, and the two
// directions move through the key on their own. Without a key all bytes pass as they are.
class Cipher {
public:
    // Starts anew with the key that this payload brings: a count, then so many bytes. Throws when it brings none.
    void install(ByteView payload);
    bool hasKey() const { return !key.empty(); }

    void decipher(std::span<uint8_t> received) { apply(received, curR); }
    void encipher(std::span<uint8_t> sent) { apply(sent, curW); }

private:
    void apply(std::span<uint8_t> bytes, std::size_t& position);

    Bytes key;
    std::size_t curR = 0;
    std::size_t curW = 0;
};

} // namespace duskhold
