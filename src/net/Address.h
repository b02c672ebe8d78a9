#pragma once

#include <string>

namespace duskhold {

// Where a game server listens, and how it is spoken to.
struct Address {
    enum class Transport { Tcp, WebSocket, SecureWebSocket };

    // A host that begins with "ws://" or "wss://" is a whole address; its port then replaces `port`, and its path
    // is
    // "/ws" when it names none. Throws when it can't be read.
    static Address parse(const std::string& host, int port);

    Transport transport = Transport::Tcp;
    std::string host;
    std::string port;
    std::string path;

    bool operator==(const Address&) const = default;
};

} // namespace duskhold
