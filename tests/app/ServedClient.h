#pragma once

#include "Patience.h"
#include "app/Client.h"
#include "net/Cmd_Message.h"
#include "net/Message.h"
#include "net/Session_ME.h"
#include "practice/Server.h"

#include <deque>

namespace duskhold::test {

// A whole client, logged in nowhere, whose requests a server writes down.
class ServedClient : public Client {
public:
    explicit ServedClient(int width = 480, int height = 320, bool isMobile = false)
        : Client(width, height, isMobile) {
        Session_ME::connect("127.0.0.1", server.port());
        until([] { return Session_ME::connected(); });
    }

    // The requests that have come, once there are `count` of them.
    std::deque<Message> received(std::size_t count) {
        std::deque<Message> requests;
        until([&] {
            server.with([&](practice::World& world) { requests = world.received; });
            if (!requests.empty()) requests.pop_front(); // it asked for the key
            return requests.size() >= count;
        });
        return requests;
    }

    practice::Server server;

private:
    template <class Happened> void until(Happened happened) {
        awaits(happened, [&] { tick(); });
    }
};

} // namespace duskhold::test
