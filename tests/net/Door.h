#pragma once

#include <arpa/inet.h>
#include <stdexcept>
#include <sys/socket.h>
#include <unistd.h>

namespace duskhold {

// A plain socket that listens on a free port of this machine, for servers that do less than a real one.
class Door {
public:
    explicit Door(int backlog) {
        auto* address = reinterpret_cast<sockaddr*>(&place);
        socklen_t size = sizeof place;
        if (bind(socket, address, size) || listen(socket, backlog) || getsockname(socket, address, &size))
            throw std::runtime_error("no port to listen on");
    }
    ~Door() { close(socket); }
    Door(const Door&) = delete;
    Door& operator=(const Door&) = delete;

    int port() const { return ntohs(place.sin_port); }
    // Waits for somebody; -1 once the door is shut.
    int welcome() const { return accept(socket, nullptr, nullptr); }
    void shut() const { shutdown(socket, SHUT_RDWR); }

    // A new socket that connects to a port of this machine; whether that succeeds shows when it is used.
    static int connectTo(int port, int flags = 0) {
        sockaddr_in place = loopback(port);
        int socket = ::socket(AF_INET, SOCK_STREAM | flags, 0);
        static_cast<void>(connect(socket, reinterpret_cast<sockaddr*>(&place), sizeof place));
        return socket;
    }

private:
    static sockaddr_in loopback(int port) {
        sockaddr_in place{};
        place.sin_family = AF_INET;
        place.sin_port = htons(static_cast<uint16_t>(port));
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        return place;
    }

    const int socket = ::socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in place = loopback(0);
};

} // namespace duskhold
