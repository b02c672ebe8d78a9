/*
 * Runs the world, its clock and its connections as coroutines on one io_context, so that they take
 * turns on a single thread instead of locking. The constructor opens the doors, starts the
 * coroutines and then the thread; from then on another thread reaches the world through run, which
 * queues its work among theirs. After hold nothing moves until the caller polls through work.
 */
#include "practice/Server.h"

#include "host/Log.h"
#include "practice/Line.h"
#include "practice/Player.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/post.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>

#include <future>
#include <thread>

namespace duskhold::practice {

namespace asio = boost::asio;
using asio::ip::tcp;

class Server::Hall {
public:
    Hall(const std::vector<int>& ports, const std::filesystem::path& pictures) : world(pictures) {
        for (int port : ports)
            doors.emplace_back(context,
                               tcp::endpoint(asio::ip::address_v4::loopback(), static_cast<uint16_t>(port)));
        for (tcp::acceptor& door : doors) asio::co_spawn(context, welcome(door), asio::detached);
        asio::co_spawn(context, passTime(), asio::detached);
        // Comes last, so that a port that is taken throws before there is a thread to join.
        thread = std::thread([this] { context.run(); });
    }
    ~Hall() {
        stop();
        // Set before the context is destroyed, which takes the suspended coroutines and their
        // players with it.
        world.isClosed = true;
    }

    void hold() {
        stop();
        // A stopped context would run nothing in poll without this.
        context.restart();
        isHeld = true;
    }
    void work() { context.poll(); }

    int port(int index) const { return doors.at(index).local_endpoint().port(); }

    void run(const std::function<void(World&)>& work) {
        if (!thread.joinable()) return work(world);
        // The task carries an exception back to the waiting caller. Called on the server's own
        // thread, this would wait for itself.
        std::packaged_task<void()> task([&] { work(world); });
        asio::post(context, [&] { task(); });
        task.get_future().get();
    }

private:
    void stop() {
        context.stop();
        if (thread.joinable()) thread.join();
    }

    // The world goes by the clock.
    asio::awaitable<void> passTime() {
        asio::steady_timer timer(context);
        for (;;) {
            timer.expires_after(std::chrono::milliseconds(World::step));
            co_await timer.async_wait(asio::use_awaitable);
            // The time that passes here is not made up for later.
            if (world.isClockStopped || isHeld) continue;
            try {
                world.advance(World::step);
            } catch (const std::exception& error) { // the next moment comes all the same
                host::logWarning(std::string("The world: ") + error.what());
            }
        }
    }

    asio::awaitable<void> welcome(tcp::acceptor& door) {
        for (;;) asio::co_spawn(context, serve(co_await door.async_accept(asio::use_awaitable)), asio::detached);
    }

    asio::awaitable<void> serve(tcp::socket socket) {
        try {
            auto transport = co_await Transport::accept(std::move(socket));
            auto line = std::make_shared<Line>(context, std::move(transport), world.misbehaviour.pieceSize);
            // Lives in the coroutine's frame and is destroyed before its line, when reading ends
            // or throws.
            Player player(world, *line);
            co_await line->read([&](const Message& request) { player.receive(request); });
        } catch (const std::exception&) {
            // He has left.
        }
    }

    // Declared first and so destroyed last, since players in suspended coroutines refer to it. The
    // doors come after the context for the same reason.
    World world;
    asio::io_context context{1};
    std::deque<tcp::acceptor> doors;
    std::thread thread;
    bool isHeld = false;
};

Server::Server(const std::vector<int>& ports, const std::filesystem::path& pictures)
    : hall(std::make_unique<Hall>(ports, pictures)) {}
Server::~Server() = default;

int Server::port(int index) const { return hall->port(index); }
void Server::with(const std::function<void(World&)>& work) { hall->run(work); }
void Server::hold() { hall->hold(); }
void Server::work() { hall->work(); }

} // namespace duskhold::practice
