/*
 * Opens the practice server and sleeps until SIGINT or SIGTERM arrives; leaving the try block then
 * destroys the server.
 */
#include "host/Log.h"
#include "practice/Server.h"

#include <boost/asio/error.hpp>

#include <csignal>

using namespace duskhold;

// A game server for this machine. It runs until it is told to end.
int main() {
    std::signal(SIGPIPE, SIG_IGN); // whoever reads the log may go
    sigset_t endings;
    sigemptyset(&endings);
    for (int signal : {SIGINT, SIGTERM}) sigaddset(&endings, signal);
    // Blocked before the server exists, so that threads started later inherit the mask and the
    // signal waits for sigwait below.
    pthread_sigmask(SIG_BLOCK, &endings, nullptr);
    try {
        const char* chosen = std::getenv("DUSKHOLD_RESOURCES");
        std::filesystem::path program = std::filesystem::canonical("/proc/self/exe");
        std::filesystem::path resources = chosen ? chosen : program.parent_path() / "resources";
        practice::Server server({19130, 19129, 19131}, resources / "practice");
        host::logInfo("The practice server is open.");
        int signal = 0;
        sigwait(&endings, &signal);
    } catch (const std::exception& error) {
        auto* refusal = dynamic_cast<const boost::system::system_error*>(&error);
        // A port already in use counts as success and ends with 0, other errors with 1.
        if (refusal && refusal->code() == boost::asio::error::address_in_use) {
            host::logInfo("A practice server runs already.");
            return 0;
        }
        host::logError(std::string("The practice server can't open: ") + error.what());
        return 1;
    }
}
