#include "app/Main.h"
#include "host/CommandLine.h"
#include "host/Host.h"
#include "host/Log.h"
#include "net/Link.h"
#include "tabs/FiveTabHost.h"
#include "tabs/FiveTabSmoke.h"

#include <optional>

using namespace duskhold;

namespace {

int run(int count, char** arguments) {
    try {
        host::Host::Settings settings;
        settings.arguments.assign(arguments + 1, arguments + count);
        host::Host host(settings);
        FiveTabHost tabs([] { return std::make_unique<Main>(); });
        host.loop.add(tabs);
        std::optional<FiveTabSmoke> selfTest;
        if (host::hasOption(FiveTabSmoke::option)) host.loop.add(selfTest.emplace(tabs));
        // A step is a tick of the tab that is seen. So the same number comes before each picture, and things move
        // evenly.
        return host.loop.run([&] {
            TabScope seen(tabs.activeTab() - 1);
            return Main::secondsToTick();
        });
    } catch (const std::exception& error) {
        host::logError(error.what());
        return 1;
    }
}

} // namespace

int main(int count, char** arguments) {
    const int result = run(count, arguments);
    Link::endAll();
    return result;
}
