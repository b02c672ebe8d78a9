#pragma once

#include "net/SocketTransport.h"

#include <boost/asio/redirect_error.hpp>
#include <boost/asio/ssl/error.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/websocket.hpp>

namespace duskhold {

// Every frame that is sent is one binary message; what is received may be cut anywhere.
template <class Stream> class WebSocketTransport : public SocketTransport {
public:
    template <class... Args>
    WebSocketTransport(Socket socket, const Address& address, Args&... args)
        : SocketTransport(socket.get_executor(), address), stream(std::move(socket), args...),
          goodbyeEnd(stream.get_executor()) {
        stream.binary(true);
        stream.read_message_max(maxMessage);
    }

    Awaitable<void> open() override {
        co_await connect();
        co_await secure();
        co_await stream.async_handshake(address.host + ":" + address.port, address.path,
                                        boost::asio::use_awaitable);
    }
    Awaitable<std::size_t> read(std::span<uint8_t> buffer) override {
        boost::system::error_code error;
        std::size_t count =
            co_await stream.async_read_some(boost::asio::buffer(buffer.data(), buffer.size()),
                                            boost::asio::redirect_error(boost::asio::use_awaitable, error));
        // Many servers leave out the goodbye of one layer or the other.
        if (error == boost::beast::websocket::error::closed || error == boost::asio::ssl::error::stream_truncated)
            error = boost::asio::error::eof;
        if (error) throw boost::system::system_error(error);
        if (!stream.got_binary()) throw std::runtime_error("Expected binary game message.");
        co_return count;
    }
    Awaitable<void> write(ByteView frame) override {
        co_await stream.async_write(boost::asio::buffer(frame.data(), frame.size()), boost::asio::use_awaitable);
    }
    Awaitable<void> close() override {
        if (stream.is_open()) {
            goodbyeEnd.expires_after(goodbyeLimit);
            goodbyeEnd.async_wait([self = std::weak_ptr(self)](boost::system::error_code error) {
                if (auto transport = self.lock(); transport && !error) (*transport)->abort();
            });
            boost::system::error_code ignored;
            co_await stream.async_close(boost::beast::websocket::close_code::normal,
                                        boost::asio::redirect_error(boost::asio::use_awaitable, ignored));
        }
        abort();
    }

protected:
    // What must happen between the connection and the first word of the WebSocket.
    virtual Awaitable<void> secure() { co_return; }

    boost::beast::websocket::stream<Stream, false> stream; // nothing is compressed

private:
    static constexpr std::size_t maxMessage = 64 << 20;
    static constexpr std::chrono::seconds goodbyeLimit{2};

    Socket& socket() override { return boost::beast::get_lowest_layer(stream); }

    boost::asio::steady_timer goodbyeEnd;
    // The end of the timer may be on its way when the transport is deleted.
    const std::shared_ptr<WebSocketTransport*> self = std::make_shared<WebSocketTransport*>(this);
};

} // namespace duskhold
