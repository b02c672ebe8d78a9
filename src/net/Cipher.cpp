/*
 * Unpacks the session key and XORs bytes with it, so the same step enciphers and deciphers.
 */
#include "net/Cipher.h"

#include "platform/myReader.h"

#include <stdexcept>

namespace duskhold {

void Cipher::install(ByteView payload) {
    myReader in(payload);
    int count = in.readUnsignedByte();
    if (count == 0 || count > in.available()) throw std::runtime_error("Invalid session key.");
    ByteView sent = in.readBytes(count);
    key.assign(sent.begin(), sent.end());
    // Each byte is sent XORed with the key byte before it: 5, 3, 6 become 5, 6, 0.
    for (std::size_t i = 1; i < key.size(); ++i) key[i] ^= key[i - 1];
    curR = curW = 0;
}

void Cipher::apply(std::span<uint8_t> bytes, std::size_t& position) {
    if (!hasKey()) return;
    for (uint8_t& byte : bytes) {
        byte ^= key[position];
        if (++position == key.size()) position = 0;
    }
}

} // namespace duskhold
