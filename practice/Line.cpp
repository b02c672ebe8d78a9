/*
 * Carries messages both ways over one transport. What arrives goes through a FrameReader, which
 * cuts it into messages for the receiver. What leaves is framed, enciphered and appended to one
 * buffer, and a single writing coroutine empties that buffer. Bytes are enciphered when they are
 * queued, so they have to leave in the order in which they were queued.
 */
#include "practice/Line.h"

#include "net/Cmd_Message.h"
#include "platform/myWriter.h"

#include <boost/asio/co_spawn.hpp>

#include <random>
#include <utility>

namespace duskhold::practice {

namespace asio = boost::asio;

namespace {

bool hasLongLength(int command) {
    return command == Cmd_Message::CHECK_UPDATE_DATA || command == Cmd_Message::LOAD_IMAGE_DATA_PART_CHAR ||
           command == Cmd_Message::LOAD_IMAGE;
}

// Anything else that is longer than 2 bytes can tell goes behind the byte 126.
void writeHeader(myWriter& out, int command, uint32_t length) {
    // A length of 65535 still goes as a short; 70000 goes as 126, the command and an int. Commands
    // with a long length need no escape.
    bool isEscaped = !hasLongLength(command) && length > 0xFFFF;
    if (isEscaped) out.writeByte(126);
    out.writeByte(command);
    if (isEscaped || hasLongLength(command))
        out.writeInt(static_cast<int>(length));
    else
        out.writeShort(static_cast<int>(length));
}

} // namespace

Transport::Awaitable<void> Line::read(std::function<void(const Message&)> receive) {
    FrameReader reader(cipher, FrameReader::Sender::Client);
    Bytes buffer(1 << 16);
    for (;;) {
        ByteView bytes = ByteView(buffer).first(co_await transport->read(buffer));
        while (auto message = reader.next(bytes)) receive(*message);
    }
}

void Line::send(const Message& message) {
    myWriter out;
    writeHeader(out, message.command, static_cast<uint32_t>(message.payload.size()));
    out.write(message.payload);
    sendBytes(out.takeData());
}

void Line::sendHeader(int command, uint32_t length) {
    myWriter out;
    writeHeader(out, command, length);
    sendBytes(out.takeData());
}

void Line::sendKey() {
    std::random_device random;
    // 9 to 24 bytes: the first tells how many follow, 8 to 23.
    Bytes payload(1 + 8 + random() % 16);
    for (uint8_t& byte : payload) byte = static_cast<uint8_t>(random());
    payload.front() = static_cast<uint8_t>(payload.size() - 1);
    send({Cmd_Message::SESSION_KEY, payload});
    // Comes after sending, so that the message with the key still goes out under the cipher's
    // former state.
    cipher.install(payload);
}

void Line::close() {
    isClosing = true;
    startWriting();
}

void Line::sendBytes(Bytes bytes) {
    constexpr std::size_t patience = 64 << 20;
    if (outgoing.size() > patience) return; // nobody reads any more
    cipher.encipher(bytes);
    outgoing.insert(outgoing.end(), bytes.begin(), bytes.end());
    startWriting();
}

void Line::startWriting() {
    // A running writer finds new bytes by itself. After closing or a failed write the flag stays
    // set, so no other writer starts.
    if (std::exchange(isWriting, true)) return;
    asio::co_spawn(context, write(), [self = shared_from_this()](const std::exception_ptr&) {});
}

Transport::Awaitable<void> Line::write() {
    while (!outgoing.empty()) {
        // Empties the member first, since more may be queued while the write below is suspended.
        const Bytes bytes = std::exchange(outgoing, {});
        ByteView rest = bytes;
        while (!rest.empty()) {
            // With a piece size of 4, 10 bytes go as 4, 4 and 2.
            ByteView piece = rest.first(pieceSize ? std::min(pieceSize, rest.size()) : rest.size());
            co_await transport->write(piece);
            rest = rest.subspan(piece.size());
        }
    }
    if (isClosing)
        co_await transport->close();
    else
        isWriting = false;
}

} // namespace duskhold::practice
