#include "net/Transport.h"

#include <boost/asio/connect.hpp>
#include <boost/asio/redirect_error.hpp>
#include <boost/asio/ssl.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/asio/write.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/http.hpp>
#include <boost/beast/ssl.hpp>
#include <boost/beast/websocket.hpp>

#include <netinet/tcp.h>

namespace duskhold {

namespace asio = boost::asio;
namespace ssl = asio::ssl;
namespace http = boost::beast::http;
namespace websocket = boost::beast::websocket;
using asio::use_awaitable;
using asio::ip::tcp;

namespace {

constexpr int socketBuffer = 131072;
constexpr std::size_t maxWebSocketMessage = 64 << 20;
constexpr std::chrono::seconds goodbyeLimit{2};

// A server or a network that is gone without a word ends the connection within two minutes, so that a tab in the
// background can log in again. Left alone, some systems notice it after hours.
void noticeSilence([[maybe_unused]] tcp::socket& socket) {
#ifdef TCP_USER_TIMEOUT
    struct {
        int option, value;
    } limits[] = {{TCP_KEEPIDLE, 60}, {TCP_KEEPINTVL, 10}, {TCP_KEEPCNT, 6}, {TCP_USER_TIMEOUT, 120'000}};
    for (auto& limit : limits)
        setsockopt(socket.native_handle(), IPPROTO_TCP, limit.option, &limit.value, sizeof limit.value);
#endif
}

void tune(tcp::socket& socket) {
    socket.set_option(tcp::no_delay(true));
    socket.set_option(asio::socket_base::keep_alive(true));
    socket.set_option(asio::socket_base::send_buffer_size(socketBuffer));
    socket.set_option(asio::socket_base::receive_buffer_size(socketBuffer));
    noticeSilence(socket);
}

// Finds the server and connects a socket to it.
class SocketTransport : public Transport {
public:
    void stopReceiving() override {
        boost::system::error_code ignored;
        socket().shutdown(tcp::socket::shutdown_receive, ignored);
    }

protected:
    SocketTransport(const asio::any_io_executor& executor, const Address& address)
        : address(address), resolver(executor) {}

    virtual tcp::socket& socket() = 0;

    Awaitable<void> connect() {
        auto endpoints = co_await resolver.async_resolve(address.host, address.port, use_awaitable);
        if (isAborted) throw boost::system::system_error(asio::error::operation_aborted);
        co_await asio::async_connect(socket(), endpoints, use_awaitable);
        tune(socket());
    }
    void abort() {
        isAborted = true;
        resolver.cancel();
        boost::system::error_code ignored;
        socket().close(ignored);
    }

    const Address address;

private:
    tcp::resolver resolver;
    bool isAborted = false;
};

class TcpTransport final : public SocketTransport {
public:
    TcpTransport(tcp::socket socket, const Address& address)
        : SocketTransport(socket.get_executor(), address), tcpSocket(std::move(socket)) {}

    Awaitable<void> open() override { return connect(); }
    Awaitable<std::size_t> read(std::span<uint8_t> buffer) override {
        return tcpSocket.async_read_some(asio::buffer(buffer.data(), buffer.size()), use_awaitable);
    }
    Awaitable<void> write(ByteView frame) override {
        co_await asio::async_write(tcpSocket, asio::buffer(frame.data(), frame.size()), use_awaitable);
    }
    Awaitable<void> close() override {
        abort();
        co_return;
    }

private:
    tcp::socket& socket() override { return tcpSocket; }

    tcp::socket tcpSocket;
};

using PlainStream = tcp::socket;
using SecureStream = ssl::stream<tcp::socket>;

// Every frame that is sent is one binary message; what is received may be cut anywhere.
template <class Stream> class WebSocketTransport final : public SocketTransport {
public:
    template <class... Args>
    WebSocketTransport(tcp::socket socket, const Address& address, Args&... args)
        : SocketTransport(socket.get_executor(), address), goodbyeEnd(socket.get_executor()),
          stream(std::move(socket), args...) {
        stream.binary(true);
        stream.read_message_max(maxWebSocketMessage);
    }

    Awaitable<void> open() override {
        co_await connect();
        if constexpr (std::is_same_v<Stream, SecureStream>) co_await secure(stream.next_layer());
        co_await stream.async_handshake(address.host + ":" + address.port, address.path, use_awaitable);
    }
    // Answers a client that has connected already.
    Awaitable<void> welcome() {
        boost::beast::flat_buffer buffer;
        http::request<http::empty_body> request;
        co_await http::async_read(stream.next_layer(), buffer, request, use_awaitable);
        if (request.target() != "/ws") throw std::runtime_error("no such path");
        co_await stream.async_accept(request, use_awaitable);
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
            goodbyeEnd.async_wait([self = std::weak_ptr(self)](boost::system::error_code error) {
                if (auto transport = self.lock(); transport && !error) (*transport)->abort();
            });
            boost::system::error_code ignored;
            co_await stream.async_close(websocket::close_code::normal,
                                        asio::redirect_error(use_awaitable, ignored));
        }
        abort();
    }

private:
    tcp::socket& socket() override { return boost::beast::get_lowest_layer(stream); }

    // The server must prove with a certificate that it is the one that was asked for.
    Awaitable<void> secure(SecureStream& secured) {
        secured.set_verify_mode(ssl::verify_peer);
        secured.set_verify_callback(ssl::host_name_verification(address.host));
        SSL_set_tlsext_host_name(secured.native_handle(), address.host.c_str());
        co_await secured.async_handshake(ssl::stream_base::client, use_awaitable);
    }

    asio::steady_timer goodbyeEnd;
    // The end of the timer may be on its way when the transport is deleted.
    const std::shared_ptr<WebSocketTransport*> self = std::make_shared<WebSocketTransport*>(this);
    websocket::stream<Stream> stream;
};

} // namespace

std::unique_ptr<Transport> Transport::make(asio::io_context& context, const Address& address) {
    tcp::socket socket(context);
    switch (address.transport) {
    case Address::Transport::WebSocket:
        return std::make_unique<WebSocketTransport<PlainStream>>(std::move(socket), address);
    case Address::Transport::SecureWebSocket: {
        ssl::context trusted(ssl::context::tls_client);
        trusted.set_default_verify_paths();
        return std::make_unique<WebSocketTransport<SecureStream>>(std::move(socket), address, trusted);
    }
    default: return std::make_unique<TcpTransport>(std::move(socket), address);
    }
}

Transport::Awaitable<std::unique_ptr<Transport>> Transport::accept(tcp::socket socket) {
    tune(socket);
    char first = 0;
    co_await socket.async_receive(asio::buffer(&first, 1), tcp::socket::message_peek, use_awaitable);
    if (first != 'G') co_return std::make_unique<TcpTransport>(std::move(socket), Address());

    auto transport = std::make_unique<WebSocketTransport<PlainStream>>(std::move(socket), Address());
    co_await transport->welcome();
    co_return transport;
}

} // namespace duskhold
