/*
 * Keeps the tab's link and polls it: update() takes the new messages and the link's state
 * together, sends the requests that waited for the key, hands the messages on, and reports a loss
 * last. Between updates linkState is what the last one saw. A handler may close or replace the
 * link while it runs, so update() compares the links after each message and before it reports.
 */
#include "net/Session_ME.h"

#include "host/Clock.h"
#include "host/Log.h"
#include "host/Loop.h"
#include "net/Link.h"
#include "platform/PerTab.h"

#include <stdexcept>
#include <utility>
#include <vector>

namespace duskhold {

namespace {

constexpr double connectLimit = 10; // seconds
constexpr std::size_t maxRequest = 65535;

// How long somebody has been asking in vain, seconds. Counted by the session's updates: a computer that slept has
// not waited.
class Silence {
public:
    void ask() {
        isAsking = true;
        sinceLast = 0;
    }
    void end() { *this = {}; }
    // One update without a word.
    void goOn() {
        if (!isAsking) return;
        sinceFirst += host::loop().stepSeconds();
        sinceLast += host::loop().stepSeconds();
        if (sinceLast > pause) end(); // he has stopped asking
    }
    bool isLong() const { return sinceFirst > patience; }

private:
    // Asking every 30 seconds keeps sinceLast under 60 while sinceFirst grows past 180, and the
    // silence is long. A single question is forgotten after 60 seconds and never gets there.
    static constexpr double pause = 60, patience = 180;

    bool isAsking = false;
    double sinceFirst = 0, sinceLast = 0;
};

struct Session {
    Ref<IMessageHandler> handler;
    std::shared_ptr<Link> link;
    Link::State linkState = Link::State::Connecting;
    double connectingSince = 0; // host::seconds
    Silence silence;
    std::vector<Message> requests; // wait for the session key
    std::vector<Message> received; // empty between updates, kept for its memory
};
PerTab<Session> session;

void handOver(const Message& message) {
    try {
        session().handler->onMessage(message);
    } catch (const std::exception& error) {
        host::logWarning("Message " + std::to_string(message.command) + ": " + error.what());
    }
}

void sendWaitingRequests(Link& link) {
    for (Message& request : std::exchange(session().requests, {})) link.send(std::move(request));
}

void reportLoss(Link::State state) {
    // Comes first because connect() does nothing while a link is there, and the handler may
    // connect again at once.
    Session_ME::close();
    if (state == Link::State::Failed || state == Link::State::Connecting)
        session().handler->onConnectionFail();
    else
        session().handler->onDisconnected(state == Link::State::Ended);
}

} // namespace

void Session_ME::setHandler(Ref<IMessageHandler> handler) { session().handler = std::move(handler); }

void Session_ME::connect(const std::string& host, int port) {
    if (session().link) return;
    // close() leaves the old state behind; a Ready from the last link would let requests out
    // before the new key is there.
    session().linkState = Link::State::Connecting;
    session().connectingSince = host::seconds();
    session().link = std::make_shared<Link>(host, port);
}

void Session_ME::sendMessage(Message message) {
    if (message.payload.size() > maxRequest) throw std::length_error("Outgoing game packet exceeds 65535 bytes.");
    Session& own = session();
    if (!own.link) return;
    if (own.linkState == Link::State::Ready)
        own.link->send(std::move(message));
    else
        own.requests.push_back(std::move(message));
}

void Session_ME::expectAnswer() { session().silence.ask(); }

void Session_ME::close() {
    session().link.reset();
    session().requests.clear();
    session().silence.end();
}

void Session_ME::update() {
    Session& own = session();
    // The copy keeps the old link alive, so a new one can't get its address and pass for it below.
    const std::shared_ptr<Link> link = own.link;
    if (!link) return;

    std::vector<Message> messages = std::move(own.received);
    Link::State state = own.linkState = link->take(messages);
    // Before the handlers: they see Ready, and what they send would go straight out, ahead of the
    // older requests.
    if (state == Link::State::Ready) sendWaitingRequests(*link);
    // Also before them, so that an expectAnswer() from a handler isn't wiped out.
    messages.empty() ? own.silence.goOn() : own.silence.end();
    for (const Message& message : messages) {
        handOver(message);
        if (own.link != link) break;
    }
    messages.clear();
    own.received = std::move(messages);

    if (own.link != link) return;
    // A late attempt is still Connecting, which reportLoss() takes for a failure. The comparison
    // with Failed needs Failed, Dropped and Ended to stay last in the enum.
    bool isLate = state == Link::State::Connecting && host::seconds() - own.connectingSince > connectLimit;
    if (own.silence.isLong()) state = Link::State::Dropped;
    if (isLate || state >= Link::State::Failed) reportLoss(state);
}

bool Session_ME::connected() {
    const Link::State state = session().linkState;
    return session().link && (state == Link::State::Open || state == Link::State::Ready);
}

bool Session_ME::connecting() { return session().link && session().linkState == Link::State::Connecting; }

} // namespace duskhold
