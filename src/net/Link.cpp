#include "net/Link.h"

#include "host/Clock.h"
#include "host/Log.h"
#include "net/Cmd_Message.h"
#include "net/FrameReader.h"
#include "net/Transport.h"
#include "platform/myWriter.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/executor_work_guard.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/post.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>

#include <deque>
#include <mutex>
#include <optional>
#include <thread>

namespace duskhold {

namespace asio = boost::asio;

namespace {

// A link that breaks sooner counts as one that never stood.
constexpr double shortLife = 0.5; // seconds

constexpr std::size_t readSize = 1 << 16;
// How much may wait for the main thread. A server that says more than that is heard later.
constexpr std::size_t inboxSize = 1 << 18;

Bytes frameOf(const Message& message) {
    myWriter out;
    out.writeByte(message.command);
    out.writeShort(static_cast<int>(message.payload.size()));
    out.write(message.payload);
    return out.takeData();
}

} // namespace

// The thread of all links. It starts with the first one.
class Link::Network {
public:
    static std::shared_ptr<Network>& shared() {
        static auto network = std::make_shared<Network>();
        return network;
    }
    Network() { start(); }
    ~Network() { stop(); }

    void start() {
        context.restart();
        thread = std::thread([this] { context.run(); });
    }
    void stop() {
        context.stop();
        if (thread.joinable()) thread.join();
        context.restart();
    }

    asio::io_context context{1};

private:
    asio::executor_work_guard<asio::io_context::executor_type> work = asio::make_work_guard(context);
    std::thread thread;
};

// What is not said to be shared belongs to the network thread.
class Link::Connection : public std::enable_shared_from_this<Connection> {
public:
    Connection(asio::io_context& context, const std::string& host, int port)
        : context(context), host(host), port(port) {}

    void start() { spawn(&Connection::run); }
    void send(Message message) {
        post([message = std::move(message)](Connection& self) { self.write(message); });
    }
    void close() {
        post([](Connection& self) {
            self.isWanted = false;
            self.end();
        });
    }

    State take(std::vector<Message>& messages) {
        std::scoped_lock guard(lock);
        messages.swap(inbox);
        inboxBytes = 0;
        return state;
    }

private:
    template <class Work> void post(Work work) {
        asio::post(context, [self = shared_from_this(), work = std::move(work)] { work(*self); });
    }
    // Keeps the connection alive until the coroutine has ended.
    void spawn(asio::awaitable<void> (Connection::*work)()) {
        asio::co_spawn(context, ((*this).*work)(), [self = shared_from_this()](const std::exception_ptr&) {});
    }
    bool isInboxFull() {
        std::scoped_lock guard(lock);
        return inboxBytes > inboxSize;
    }
    void become(State next) {
        std::scoped_lock guard(lock);
        state = next;
    }
    void end() {
        if (transport && !std::exchange(isEnding, true)) spawn(&Connection::closeTransport);
    }

    asio::awaitable<void> run();
    asio::awaitable<void> readMessages();
    asio::awaitable<void> writeFrames();
    asio::awaitable<void> closeTransport() { return transport->close(); }
    void receive(ByteView bytes);
    void write(const Message& message);

    asio::io_context& context;
    const std::string host;
    const int port;
    std::unique_ptr<Transport> transport;
    bool isWanted = true; // by the one who made the link
    bool isEnding = false;
    bool isBroken = false;          // as the last write has found it
    std::optional<double> openedAt; // host::seconds
    Cipher cipher;
    FrameReader reader{cipher, FrameReader::Sender::Server};
    std::deque<Bytes> outgoing; // frames; the first is being written

    // Shared with the main thread.
    std::mutex lock;
    std::vector<Message> inbox;
    std::size_t inboxBytes = 0;
    State state = State::Connecting;
};

asio::awaitable<void> Link::Connection::run() {
    bool isClosed = false; // by the server, in order
    try {
        transport = Transport::make(context, Address::parse(host, port));
        co_await transport->open();
        openedAt = host::seconds();
        become(State::Open);
        write({Cmd_Message::SESSION_KEY, {}});
        co_await readMessages();
    } catch (const std::exception& error) {
        auto* failure = dynamic_cast<const boost::system::system_error*>(&error);
        isClosed = failure && failure->code() == asio::error::eof && !isBroken;
        if (isWanted) host::logWarning(std::string("Game server: ") + error.what());
    }
    end();
    bool hadStood = openedAt && host::seconds() - *openedAt > shortLife;
    become(!hadStood ? State::Failed : isClosed ? State::Ended : State::Dropped);
}

asio::awaitable<void> Link::Connection::readMessages() {
    Bytes buffer(readSize);
    asio::steady_timer pause(context);
    for (;;) {
        receive(ByteView(buffer).first(co_await transport->read(buffer)));
        while (isWanted && isInboxFull()) {
            pause.expires_after(std::chrono::milliseconds(2));
            co_await pause.async_wait(asio::use_awaitable);
        }
    }
}

void Link::Connection::receive(ByteView bytes) {
    std::scoped_lock guard(lock);
    while (auto message = reader.next(bytes)) {
        if (message->command != Cmd_Message::SESSION_KEY) {
            inboxBytes += sizeof(Message) + message->payload.size();
            inbox.push_back(std::move(*message));
            continue;
        }
        cipher.install(message->payload);
        state = State::Ready;
    }
}

void Link::Connection::write(const Message& message) {
    outgoing.push_back(frameOf(message));
    cipher.encipher(outgoing.back());
    if (outgoing.size() == 1) spawn(&Connection::writeFrames);
}

// A frame that was ciphered and not sent would leave the two ends at different places of the key: the link ends,
// after what the server said before it went. The reader will take that for an end in order, which it is only when
// the server had closed the line before.
asio::awaitable<void> Link::Connection::writeFrames() {
    try {
        for (; !outgoing.empty(); outgoing.pop_front()) co_await transport->write(outgoing.front());
    } catch (const boost::system::system_error& error) {
        isBroken = error.code() != asio::error::broken_pipe && error.code() != asio::error::operation_aborted;
        transport->stopReceiving();
    }
}

Link::Link(const std::string& host, int port)
    : network(Network::shared()), connection(std::make_shared<Connection>(network->context, host, port)) {
    connection->start();
}
Link::~Link() { connection->close(); }
void Link::send(Message message) { connection->send(std::move(message)); }
Link::State Link::take(std::vector<Message>& messages) { return connection->take(messages); }

void Link::endAll() { Network::shared().reset(); }

Link::Hold::Hold() { Network::shared()->stop(); }
Link::Hold::~Hold() { Network::shared()->start(); }
void Link::Hold::work() { Network::shared()->context.poll(); }

} // namespace duskhold
