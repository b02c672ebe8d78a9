#pragma once

#include "practice/World.h"

#include <filesystem>
#include <functional>
#include <memory>
#include <vector>

namespace duskhold::practice {

// A game server for one machine, on a thread of its own. It takes TCP connections and WebSockets (at "/ws") on
// each of its ports, from this machine only.
class Server {
public:
    // Port 0 takes a free one. `pictures` is where the resource programs drew what a server sends. Throws when a
    // port is taken.
    explicit Server(const std::vector<int>& ports = {0}, const std::filesystem::path& pictures = {});
    ~Server();
    Server(const Server&) = delete;
    Server& operator=(const Server&) = delete;

    int port(int index = 0) const;

    // Looks at the world or changes it, and returns when that is done; what it throws, this
    // throws. Tests also set its misbehaviour here.
    void with(const std::function<void(World&)>& work);

    // For a simulation: it gives up its thread and its clock, and answers only while it is told to work, on the
    // caller's.
    void hold();
    void work();

private:
    class Hall;
    std::unique_ptr<Hall> hall;
};

} // namespace duskhold::practice
