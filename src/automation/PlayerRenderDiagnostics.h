#pragma once

#include "platform/Object.h"

#include <exception>
#include <string_view>

namespace duskhold {

class MainObject;

// Tells the log why the own character, or something on the map, can't be seen.
class PlayerRenderDiagnostics {
public:
    static void ReportState(std::string_view reason);
    // At most once in 5 seconds. The object may be missing.
    static void ReportFailure(const Ref<MainObject>& actor, const std::exception& error);
};

} // namespace duskhold
