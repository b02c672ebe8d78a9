#pragma once

#include "net/Message.h"
#include "platform/Object.h"

#include <string>

namespace duskhold {

// What a session reports, always from within update(), in the order in which it happened.
class IMessageHandler : public Object {
public:
    // An error that leaves it ends this message and nothing else.
    virtual void onMessage(const Message& message) = 0;
    // The server was not reached, or the link broke at once.
    virtual void onConnectionFail() = 0;
    // A link that had stood is gone: it broke, or the server has closed it in order.
    virtual void onDisconnected(bool isByServer) = 0;
};

// The running tab's connection to its game server. Nothing here waits for the network.
class Session_ME {
public:
    static void setHandler(Ref<IMessageHandler> handler);

    // Starts to connect, unless a connection is up or on its way. A host that begins with "ws://" or "wss://" is
    // reached over a WebSocket (its own port counts), any other over TCP.
    static void connect(const std::string& host, int port);

    // Sends a request as soon as the session has its key, in the order of these calls. Without a connection it is
    // lost, and closing one drops what waits: a new session hears nothing that was meant for an old one.
    static void sendMessage(Message message);

    // A word from a living server is due: it answers what was sent now, say. Who goes on waiting for minutes and
    // hears nothing at all has lost the connection.
    static void expectAnswer();

    // Ends the connection and forgets everything received and not yet handled. Reports nothing.
    static void close();

    // Hands over what has arrived since the last call. The first thing in every step of the tab.
    static void update();

    // The link is up.
    static bool connected();
    // An attempt is on its way.
    static bool connecting();
};

} // namespace duskhold
