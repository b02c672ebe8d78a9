#pragma once

#include "net/Message.h"

#include <memory>
#include <string>
#include <vector>

namespace duskhold {

// One connection to a game server, from the attempt to its end. All links share one thread, on which they connect,
// read and write; no call here waits for it. Destroying a link ends the connection, whatever it was doing.
class Link {
public:
    enum class State {
        Connecting,
        Open,    // but no request can be sent yet
        Ready,   // the session key is there
        Failed,  // never opened, or broke at once
        Dropped, // had stood for a while, and broke
        Ended,   // the same, but the server has closed it in order
    };

    Link(const std::string& host, int port);
    ~Link();
    Link(const Link&) = delete;
    Link& operator=(const Link&) = delete;

    // Ciphers and sends a message; only when Ready.
    void send(Message message);

    // Puts what has arrived since the last call into `messages`, which must be empty, and tells how things stand
    // after it.
    State take(std::vector<Message>& messages);

    // Ends the thread of all links, once none is left. The program can't leave that to its end: OpenSSL is gone by
    // then.
    static void endAll();

    // Stops the thread of all links for a simulation, which lets them get on when it likes. Only one at a time.
    class Hold {
    public:
        Hold();
        ~Hold();
        Hold(const Hold&) = delete;
        Hold& operator=(const Hold&) = delete;

        // Does what can be done now, on this thread.
        void work();
    };

private:
    class Network;
    class Connection;
    std::shared_ptr<Network> network;
    std::shared_ptr<Connection> connection;
};

} // namespace duskhold
