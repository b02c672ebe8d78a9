#pragma once

#include "net/FrameReader.h"
#include "net/Transport.h"

#include <functional>
#include <memory>

namespace duskhold::practice {

// The server's end of a connection: messages in and out. On the server's thread only.
class Line : public std::enable_shared_from_this<Line> {
public:
    // Sends in pieces of `pieceSize` bytes, which cut and join messages; with 0 as it comes.
    Line(boost::asio::io_context& context, std::unique_ptr<Transport> transport, std::size_t pieceSize)
        : context(context), transport(std::move(transport)), pieceSize(pieceSize) {}

    // Reads until the connection ends, and then throws.
    Transport::Awaitable<void> read(std::function<void(const Message&)> receive);

    void send(const Message& message);
    // Makes a new key, sends it, and uses it from then on.
    void sendKey();
    // Announces a message of this length, and sends no more than that.
    void sendHeader(int command, uint32_t length);
    // Ends the connection once everything has been sent.
    void close();
    // Ends it at once, as a bad line does.
    void breakOff() { transport->breakOff(); }

private:
    void sendBytes(Bytes bytes);
    void startWriting();
    Transport::Awaitable<void> write();

    boost::asio::io_context& context;
    std::unique_ptr<Transport> transport;
    const std::size_t pieceSize;
    Cipher cipher;
    Bytes outgoing;
    bool isWriting = false, isClosing = false;
};

} // namespace duskhold::practice
