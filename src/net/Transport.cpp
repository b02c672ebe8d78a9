#include "net/Transport.h"

#include <boost/asio/connect.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/redirect_error.hpp>
#include <boost/asio/ssl.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/asio/write.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/ssl.hpp>
#include <boost/beast/websocket.hpp>

namespace duskhold {

namespace asio = boost::asio;
namespace ssl = asio::ssl;
namespace websocket = boost::beast::websocket;
using asio::use_awaitable;
using asio::ip::tcp;

namespace {

constexpr int socketBuffer = 131072;
constexpr std::size_t maxWebSocketMessage = 64 << 20;
constexpr std::chrono::seconds goodbyeLimit{2};

// Finds the server and connects a socket to it.
class SocketTransport : public Transport {
protected:
    SocketTransport(asio::io_context& context, const Address& address) : address(address), resolver(context) {}

    Awaitable<void> connect(tcp::socket& socket) {
        auto endpoints = co_await resolver.async_resolve(address.host, address.port, use_awaitable);
        if (isAborted) throw boost::system::system_error(asio::error::operation_aborted);
        co_await asio::async_connect(socket, endpoints, use_awaitable);
        socket.set_option(tcp::no_delay(true));
        socket.set_option(asio::socket_base::keep_alive(true));
        socket.set_option(asio::socket_base::send_buffer_size(socketBuffer));
        socket.set_option(asio::socket_base::receive_buffer_size(socketBuffer));
    }
    void abort(tcp::socket& socket) {
        isAborted = true;
        resolver.cancel();
        boost::system::error_code ignored;
        socket.close(ignored);
    }

    const Address address;

private:
    tcp::resolver resolver;
    bool isAborted = false;
};

class TcpTransport final : public SocketTransport {
public:
    TcpTransport(asio::io_context& context, const Address& address)
        : SocketTransport(context, address), socket(context) {}

    Awaitable<void> open() override { return connect(socket); }
    Awaitable<std::size_t> read(std::span<uint8_t> buffer) override {
        return socket.async_read_some(asio::buffer(buffer.data(), buffer.size()), use_awaitable);
    }
    Awaitable<void> write(ByteView frame) override {
        co_await asio::async_write(socket, asio::buffer(frame.data(), frame.size()), use_awaitable);
    }
    Awaitable<void> close() override {
        abort(socket);
        co_return;
    }

private:
    tcp::socket socket;
};

using PlainStream = tcp::socket;
using SecureStream = ssl::stream<tcp::socket>;

// Every frame that is sent is one binary message; what is received may be cut anywhere.
template <class Stream> class WebSocketTransport final : public SocketTransport {
public:
    template <class... Args>
    WebSocketTransport(asio::io_context& context, const Address& address, Args&... args)
        : SocketTransport(context, address), stream(context, args...), goodbyeEnd(context) {}

    Awaitable<void> open() override {
        co_await connect(socket());
        if constexpr (std::is_same_v<Stream, SecureStream>) co_await secure(stream.next_layer());
        co_await stream.async_handshake(address.host + ":" + address.port, address.path, use_awaitable);
        stream.binary(true);
        stream.read_message_max(maxWebSocketMessage);
    }
    Awaitable<std::size_t> read(std::span<uint8_t> buffer) override {
        std::size_t count =
            co_await stream.async_read_some(asio::buffer(buffer.data(), buffer.size()), use_awaitable);
        if (!stream.got_binary()) throw std::runtime_error("Expected binary game message.");
        co_return count;
    }
    Awaitable<void> write(ByteView frame) override {
        co_await stream.async_write(asio::buffer(frame.data(), frame.size()), use_awaitable);
    }
    Awaitable<void> close() override {
        if (stream.is_open()) {
            goodbyeEnd.expires_after(goodbyeLimit);
            goodbyeEnd.async_wait([this](boost::system::error_code error) {
                if (!error) abort(socket());
            });
            boost::system::error_code ignored;
            co_await stream.async_close(websocket::close_code::normal,
                                        asio::redirect_error(use_awaitable, ignored));
        }
        abort(socket());
    }

private:
    tcp::socket& socket() { return boost::beast::get_lowest_layer(stream); }

    // The server must prove with a certificate that it is the one that was asked for.
    Awaitable<void> secure(SecureStream& secured) {
        secured.set_verify_mode(ssl::verify_peer);
        secured.set_verify_callback(ssl::host_name_verification(address.host));
        SSL_set_tlsext_host_name(secured.native_handle(), address.host.c_str());
        co_await secured.async_handshake(ssl::stream_base::client, use_awaitable);
    }

    websocket::stream<Stream> stream;
    asio::steady_timer goodbyeEnd;
};

} // namespace

std::unique_ptr<Transport> Transport::make(asio::io_context& context, const Address& address) {
    switch (address.transport) {
    case Address::Transport::WebSocket: return std::make_unique<WebSocketTransport<PlainStream>>(context, address);
    case Address::Transport::SecureWebSocket: {
        ssl::context trusted(ssl::context::tls_client);
        trusted.set_default_verify_paths();
        return std::make_unique<WebSocketTransport<SecureStream>>(context, address, trusted);
    }
    default: return std::make_unique<TcpTransport>(context, address);
    }
}

} // namespace duskhold
