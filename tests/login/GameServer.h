#pragma once

#include "Folders.h"
#include "host/Loop.h"
#include "net/Link.h"
#include "practice/Server.h"

#include <cmath>
#include <utility>

namespace duskhold::test {

// A game server that a test can tell to misbehave. It has no thread and no clock of its own: it goes on with the
// frames of the clients (`Talk`). One at a time.
class GameServer : public practice::Server {
public:
    explicit GameServer(int port = 0) : Server({port}, resourceFolder() / "practice") {
        hold();
        running() = this;
    }
    ~GameServer() { running() = nullptr; }

    static GameServer*& running() {
        static GameServer* server = nullptr;
        return server;
    }
};

// Lets the clients and the server talk between two frames: each has heard what the other one has said, however busy
// the machine is. A frame takes as long on both sides.
class Talk : public host::Component {
public:
    void frame(double seconds) override {
        const int milliseconds = static_cast<int>(std::lround(seconds * 1000));
        if (GameServer* server = GameServer::running())
            server->with([=](practice::World& world) {
                if (!world.isClockStopped) world.advance(milliseconds);
            });
        exchange();
    }
    void exchange() {
        links.work();
        if (GameServer* server = GameServer::running()) server->work();
        links.work();
    }

private:
    Link::Hold links;
};

} // namespace duskhold::test
