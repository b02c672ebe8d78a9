/*
 * Measures how fast the client's session takes in 100,000 small enciphered messages from a local
 * socket, and how many allocations each one costs. BurstServer answers the client's request for a
 * key, prepares a burst while the timing is paused and sends it from a second thread. Meanwhile
 * the benchmark's thread calls Session_ME::update until Counter has seen the whole burst. The
 * client must have begun to connect before welcome(), which waits for its request.
 */
#include "bench/Allocations.h"
#include "net/Cipher.h"
#include "net/Cmd_Message.h"
#include "net/Session_ME.h"
#include "platform/PerTab.h"
#include "tests/net/Door.h"

#include <benchmark/benchmark.h>

#include <stdexcept>
#include <thread>

namespace duskhold {
namespace {

constexpr int burst = 100'000;

// Sends bursts of small messages, without a server's own work getting into the figures.
class BurstServer {
public:
    ~BurstServer() { close(line); }

    void welcome() {
        line = door.welcome();
        uint8_t request[3];
        const Bytes key = {8, 1, 2, 3, 4, 5, 6, 7, 8};
        // The code, the size of the rest in two bytes, here 0 and 9, and then the key.
        Bytes reply = {uint8_t(Cmd_Message::SESSION_KEY), 0, uint8_t(key.size())};
        reply.insert(reply.end(), key.begin(), key.end());
        if (recv(line, request, sizeof request, MSG_WAITALL) != sizeof request)
            throw std::runtime_error("no client");
        send(line, reply.data(), reply.size(), 0);
        // Only after the reply, which itself goes out in plain.
        cipher.install(key);
    }

    // Where an object stands: the most frequent message of all.
    void prepare() {
        // Each message has 11 bytes, so a burst has 1,100,000. Clearing keeps the capacity for the
        // next round.
        bytes.clear();
        for (int i = 0; i < burst; ++i)
            bytes.insert(bytes.end(), {Cmd_Message::OBJECT_MOVE, 0, 8, 0, 0, 1, 2, 3, 4, 5, 6});
        cipher.encipher(bytes);
    }
    void sendPrepared() const {
        // A socket may take only part of what it is offered, so the rest is offered again.
        for (std::size_t sent = 0; sent < bytes.size();)
            sent += send(line, bytes.data() + sent, bytes.size() - sent, 0);
    }

    int port() const { return door.port(); }

private:
    const Door door{1};
    int line = -1;
    Cipher cipher;
    Bytes bytes;
};

class Counter : public IMessageHandler {
public:
    void onMessage(const Message&) override { ++messages; }
    // Throwing ends the run; otherwise the benchmark would wait forever for messages that cannot
    // come.
    void onConnectionFail() override { throw std::logic_error("the connection failed"); }
    void onDisconnected(bool) override { throw std::logic_error("the connection broke"); }

    int messages = 0;
};

// From the socket to the handler of the tab.
void receiveBurst(benchmark::State& state) {
    TabScope tab(0);
    auto counter = make<Counter>();
    BurstServer server;
    Session_ME::setHandler(counter);
    Session_ME::connect("127.0.0.1", server.port());
    server.welcome();
    int64_t allocations = 0;
    for (auto _ : state) {
        state.PauseTiming();
        server.prepare();
        counter->messages = 0;
        state.ResumeTiming();
        // The count is for the whole program, so starting the thread is in it too, spread over the
        // burst.
        int64_t before = bench::allocations();
        std::thread sender([&] { server.sendPrepared(); });
        while (counter->messages < burst) Session_ME::update();
        sender.join();
        allocations += bench::allocations() - before;
    }
    state.SetItemsProcessed(state.iterations() * burst);
    state.counters["allocations/message"] = double(allocations) / double(state.iterations() * burst);
    TabState::empty(0);
}
// Real time, because part of the work is done by other threads than the one measured.
BENCHMARK(receiveBurst)->Unit(benchmark::kMillisecond)->UseRealTime();

} // namespace
} // namespace duskhold
