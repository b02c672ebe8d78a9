#pragma once

#include "net/Cipher.h"
#include "net/Message.h"

#include <optional>

namespace duskhold {

// Puts messages together from the bytes of a connection, however these are cut, and deciphers them.
//
// A frame is a command byte, a length of 2 bytes and the payload. From a server that has sent its key, the length
// has 4 bytes for the commands that bring pictures, and for any other command that follows the byte 126.
class FrameReader {
public:
    enum class Sender { Server, Client };
    static constexpr uint32_t maxLength = 64 << 20;

    FrameReader(Cipher& cipher, Sender sender) : cipher(cipher), sender(sender) {}

    // Takes bytes off the front until a message is whole or none are left. Throws when no payload can be so long.
    std::optional<Message> next(ByteView& bytes);

private:
    // Sizes in bytes of the parts in front of the payload.
    struct Header {
        int command = 1;
        int length = 2;
    };
    Header headerForm() const;
    void readHeader(ByteView& bytes);

    Cipher& cipher;
    Sender sender;
    uint8_t header[6];
    int headerSize = 0;
    bool isInPayload = false;
    uint32_t length = 0;
    Message message;
};

} // namespace duskhold
