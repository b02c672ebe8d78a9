/*
 * Puts TLS under the WebSocket: the inherited open() connects the socket, runs secure(), and sends
 * the WebSocket handshake only once the certificate has been accepted.
 */
#include "net/WebSocketTransport.h"

#include <boost/asio/ssl.hpp>
#include <boost/beast/ssl.hpp>

namespace duskhold {

namespace ssl = boost::asio::ssl;
using boost::asio::ip::tcp;

namespace {
class SecureWebSocket final : public WebSocketTransport<ssl::stream<tcp::socket>> {
public:
    using WebSocketTransport::WebSocketTransport;

private:
    // The server must prove with a certificate that it is the one that was asked for.
    Awaitable<void> secure() override {
        auto& secured = stream.next_layer();
        secured.set_verify_mode(ssl::verify_peer);
        secured.set_verify_callback(ssl::host_name_verification(address.host));
        // Goes out with the first handshake message; a server with several names picks its
        // certificate by it.
        SSL_set_tlsext_host_name(secured.native_handle(), address.host.c_str());
        co_await secured.async_handshake(ssl::stream_base::client, boost::asio::use_awaitable);
    }
};
} // namespace

std::unique_ptr<Transport> makeSecureWebSocket(tcp::socket socket, const Address& address) {
    // The context may go when this returns: the stream's SSL object holds its own reference to
    // OpenSSL's.
    ssl::context trusted(ssl::context::tls_client);
    trusted.set_default_verify_paths();
    return std::make_unique<SecureWebSocket>(std::move(socket), address, trusted);
}

} // namespace duskhold
