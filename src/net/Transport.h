#pragma once

#include "host/Bytes.h"
#include "net/Address.h"

#include <memory>
#include <utility>

#include <boost/asio/awaitable.hpp> // needs <utility> before it
#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>

namespace duskhold {

// What carries the bytes of a connection. Used on the network thread only; one read and one write may run at a
// time.
class Transport {
public:
    template <class T> using Awaitable = boost::asio::awaitable<T>;

    static std::unique_ptr<Transport> make(boost::asio::io_context& context, const Address& address);
    // The server's end, already open: a WebSocket at "/ws" when the client asks for one, else plain TCP.
    static Awaitable<std::unique_ptr<Transport>> accept(boost::asio::ip::tcp::socket socket);
    virtual ~Transport() = default;

    virtual Awaitable<void> open() = 0;
    // Waits for some bytes and tells how many came. Throws at the end of the connection: asio's `eof` when the
    // other side has ended it in order.
    virtual Awaitable<std::size_t> read(std::span<uint8_t> buffer) = 0;
    virtual Awaitable<void> write(ByteView frame) = 0;
    // What has arrived can still be read; then reading throws.
    virtual void stopReceiving() = 0;
    // Says goodbye where the transport knows a way. What is pending fails, at once or after two seconds at most.
    virtual Awaitable<void> close() = 0;
    // Ends as a bad line does: without a goodbye, and with the loss of what is under way.
    virtual void breakOff() = 0;
};

} // namespace duskhold
