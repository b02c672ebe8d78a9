#include "net/Cmd_Message.h"
#include "net/FrameReader.h"

#include <algorithm>
#include <cstdlib>
#include <vector>

using namespace duskhold;

namespace {

struct Read {
    std::vector<Message> messages;
    bool hasFailed = false;
};

// What a client makes of a server's bytes that come in pieces of this size, before or after it has got a key.
Read read(ByteView bytes, std::size_t pieceSize, bool hasKey) {
    Cipher cipher;
    if (hasKey) cipher.install(Bytes{3, 1, 2, 4});
    FrameReader reader(cipher, FrameReader::Sender::Server);
    Read result;
    try {
        while (!bytes.empty()) {
            ByteView piece = bytes.first(std::min(pieceSize, bytes.size()));
            bytes = bytes.subspan(piece.size());
            while (auto message = reader.next(piece)) {
                if (message->command == Cmd_Message::SESSION_KEY) cipher.install(message->payload);
                result.messages.push_back(std::move(*message));
            }
        }
    } catch (const std::exception&) {
        result.hasFailed = true;
    }
    return result;
}

} // namespace

// Whatever a server sends, a client reads the same messages however they are cut.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, std::size_t size) {
    if (size == 0) return 0;
    ByteView bytes(data + 1, size - 1);
    bool hasKey = data[0] & 16;
    Read whole = read(bytes, bytes.size(), hasKey);
    Read cut = read(bytes, data[0] % 16 + 1, hasKey);
    auto isSame = [](const Message& one, const Message& other) {
        return one.command == other.command && one.payload == other.payload;
    };
    if (whole.hasFailed != cut.hasFailed || !std::ranges::equal(whole.messages, cut.messages, isSame))
        std::abort();
    return 0;
}
