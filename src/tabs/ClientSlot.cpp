#include "tabs/ClientSlot.h"

#include "host/CommandLine.h"
#include "host/Files.h"
#include "tabs/FiveTabHost.h"

namespace duskhold {

bool ClientSlot::IsActive() { return !FiveTabHost::current() || FiveTabHost::current()->activeTab() == Id(); }

std::filesystem::path ClientSlot::StoragePath() {
    std::string slot = "slot" + std::to_string(Id());
    std::filesystem::path folder = host::hasOption("-vkr-five-tabs-smoke")
                                       ? std::filesystem::absolute("Audit/Validation/FiveTabsRuntime") / slot
                                   : Id() == 1 ? host::dataFolder()
                                               : host::dataFolder() / "tabs" / slot;
    std::filesystem::create_directories(folder);
    return folder;
}

} // namespace duskhold
