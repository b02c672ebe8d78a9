#include "host/Host.h"
#include "host/Log.h"

int main(int count, char** arguments) {
    using namespace duskhold;
    try {
        host::Host::Settings settings;
        settings.arguments.assign(arguments + 1, arguments + count);
        host::Host host(settings);
        return host.loop.run();
    } catch (const std::exception& error) {
        host::logError(error.what());
        return 1;
    }
}
