/*
 * Splits the text of a server address into transport, host, port and path. Without "://" the text
 * is taken whole as a TCP host; otherwise the scheme gives the default port, 443 or 80, and the
 * rest is cut at the first slash.
 */
#include "net/Address.h"

#include "platform/Text.h"

#include <algorithm>
#include <stdexcept>

namespace duskhold {

Address Address::parse(const std::string& host, int port) {
    std::size_t schemeEnd = host.find("://");
    if (schemeEnd == std::string::npos) return {Transport::Tcp, host, std::to_string(port), {}};

    std::string scheme = Text::toLower(host.substr(0, schemeEnd));
    if (scheme != "ws" && scheme != "wss") throw std::invalid_argument("Expected ws:// or wss:// URL");
    bool isSecure = scheme == "wss";

    std::size_t serverStart = schemeEnd + 3;
    std::size_t serverEnd = std::min(host.find('/', serverStart), host.size());
    std::string server = host.substr(serverStart, serverEnd - serverStart);
    std::string path = host.substr(serverEnd);
    std::string serverPort = isSecure ? "443" : "80";

    std::size_t bracket = server.find(']');
    // An IPv6 host has colons of its own, so the search for the port starts at the bracket:
    // "[::1]:8080" gives "::1" and "8080". The port is cut off first, then the brackets.
    std::size_t colon = server.find(':', bracket == std::string::npos ? 0 : bracket);
    if (colon != std::string::npos) {
        serverPort = server.substr(colon + 1);
        server.resize(colon);
    }
    if (bracket != std::string::npos) server = server.substr(1, bracket - 1);
    if (server.empty() || serverPort.empty()) throw std::invalid_argument("Address without a host or a port");

    return {isSecure ? Transport::SecureWebSocket : Transport::WebSocket, server, serverPort,
            path.size() > 1 ? path : "/ws"};
}

} // namespace duskhold
