/*
 * Makes the transport for an address or an accepted socket, and does what the kinds share: lookup,
 * connecting, socket options and the abrupt end. make() gives an unconnected transport, so open()
 * comes first; accept() gives one that is ready. close() and breakOff() both finish in abort(),
 * which closes the socket, so that pending operations fail and their coroutines leave by an
 * exception.
 */
#include "net/SocketTransport.h"

#include <boost/asio/connect.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/asio/write.hpp>

#include <netinet/tcp.h>

namespace duskhold {

namespace asio = boost::asio;
using asio::use_awaitable;
using asio::ip::tcp;

namespace {

constexpr int socketBuffer = 131072;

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

class TcpTransport final : public SocketTransport {
public:
    TcpTransport(tcp::socket socket, const Address& address)
        : SocketTransport(socket.get_executor(), address), tcpSocket(std::move(socket)) {}

    Awaitable<void> open() override { return connect(); }
    Awaitable<std::size_t> read(std::span<uint8_t> buffer) override {
        return tcpSocket.async_read_some(asio::buffer(buffer.data(), buffer.size()), use_awaitable);
    }
    // async_write goes on until the whole frame is out; the caller keeps its bytes alive until
    // then.
    Awaitable<void> write(ByteView frame) override {
        co_await asio::async_write(tcpSocket, asio::buffer(frame.data(), frame.size()), use_awaitable);
    }
    // A socket that is closed with something unread would not end in order.
    Awaitable<void> close() override {
        boost::system::error_code ignored;
        // Lets queued bytes and the end mark go out first. On a socket that never connected it
        // fails, and the close goes on.
        tcpSocket.shutdown(tcp::socket::shutdown_send, ignored);
        abort();
        co_return;
    }

private:
    tcp::socket& socket() override { return tcpSocket; }

    tcp::socket tcpSocket;
};

} // namespace

SocketTransport::SocketTransport(const asio::any_io_executor& executor, const Address& address)
    : address(address), resolver(executor) {}

void SocketTransport::stopReceiving() {
    boost::system::error_code ignored;
    // The reader drains what is left and then meets eof, which ends the link's reading loop.
    socket().shutdown(tcp::socket::shutdown_receive, ignored);
}

void SocketTransport::breakOff() {
    boost::system::error_code ignored;
    // With a linger of zero, closing drops unsent bytes and resets the connection.
    socket().set_option(asio::socket_base::linger(true, 0), ignored);
    abort();
}

Transport::Awaitable<void> SocketTransport::connect() {
    auto endpoints = co_await find();
    // The lookup may have finished just before abort(), too late to cancel; async_connect would
    // then open the closed socket again.
    if (isAborted) throw boost::system::system_error(asio::error::operation_aborted);
    co_await asio::async_connect(socket(), endpoints, use_awaitable);
    // Only now, since async_connect may reopen the socket for each address it tries, which would
    // lose the options.
    tune(socket());
}

// A number is not looked up.
Transport::Awaitable<tcp::resolver::results_type> SocketTransport::find() {
    boost::system::error_code isName;
    const auto number = asio::ip::make_address(address.host, isName);
    if (isName) co_return co_await resolver.async_resolve(address.host, address.port, use_awaitable);
    const auto port = static_cast<uint16_t>(std::stoi(address.port));
    co_return tcp::resolver::results_type::create(tcp::endpoint(number, port), address.host, address.port);
}

void SocketTransport::abort() {
    isAborted = true;
    resolver.cancel();
    boost::system::error_code ignored;
    socket().close(ignored);
}

std::unique_ptr<Transport> Transport::make(asio::io_context& context, const Address& address) {
    tcp::socket socket(context);
    switch (address.transport) {
    case Address::Transport::WebSocket: return makeWebSocket(std::move(socket), address);
    case Address::Transport::SecureWebSocket: return makeSecureWebSocket(std::move(socket), address);
    default: return std::make_unique<TcpTransport>(std::move(socket), address);
    }
}

Transport::Awaitable<std::unique_ptr<Transport>> Transport::accept(tcp::socket socket) {
    tune(socket);
    char first = 0;
    // Peeking leaves the byte in the socket for the chosen transport. A WebSocket client begins
    // with an HTTP GET; a plain one must speak first too, or this goes on waiting.
    co_await socket.async_receive(asio::buffer(&first, 1), tcp::socket::message_peek, use_awaitable);
    if (first != 'G') co_return std::make_unique<TcpTransport>(std::move(socket), Address());
    co_return co_await acceptWebSocket(std::move(socket));
}

} // namespace duskhold
