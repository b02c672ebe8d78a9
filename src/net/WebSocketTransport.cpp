/*
 * Supplies the WebSocket over a bare TCP socket for both ends: a client's transport still has to
 * be opened, while a server's has its handshake behind it, done in welcome(), before it is handed
 * out.
 */
#include "net/WebSocketTransport.h"

#include <boost/beast/http.hpp>

namespace duskhold {

namespace http = boost::beast::http;
using boost::asio::use_awaitable;
using boost::asio::ip::tcp;

namespace {
class PlainWebSocket final : public WebSocketTransport<tcp::socket> {
public:
    using WebSocketTransport::WebSocketTransport;

    Awaitable<void> welcome() {
        boost::beast::flat_buffer buffer;
        http::request<http::empty_body> request;
        // Read here and not by async_accept, so that the path can be checked before the upgrade is
        // answered. Another path throws, and the client gets no reply.
        co_await http::async_read(stream.next_layer(), buffer, request, use_awaitable);
        if (request.target() != "/ws") throw std::runtime_error("no such path");
        co_await stream.async_accept(request, use_awaitable);
    }
};
} // namespace

std::unique_ptr<Transport> makeWebSocket(tcp::socket socket, const Address& address) {
    return std::make_unique<PlainWebSocket>(std::move(socket), address);
}

Transport::Awaitable<std::unique_ptr<Transport>> acceptWebSocket(tcp::socket socket) {
    auto transport = std::make_unique<PlainWebSocket>(std::move(socket), Address());
    co_await transport->welcome();
    co_return transport;
}

} // namespace duskhold
