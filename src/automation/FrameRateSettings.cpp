#include "automation/FrameRateSettings.h"

#include "host/Loop.h"
#include "platform/Rms.h"
#include "tabs/ClientSlot.h"

#include <algorithm>

namespace duskhold {

namespace {
constexpr int usualLimit = 60;
}

PerTab<int> FrameRateSettings::Limit = usualLimit;

void FrameRateSettings::Initialize() {
    int stored = Rms::loadRMSInt("vkr_fps_limit_v1");
    Apply(std::ranges::find(Options, stored) == Options.end() ? usualLimit : stored);
}

void FrameRateSettings::Apply(int limit) {
    Limit() = limit;
    if (!ClientSlot::IsActive()) return;
    host::loop().setVerticalSync(false);
    host::loop().setTargetFrameRate(limit);
}

void FrameRateSettings::ShowMenu() {}

} // namespace duskhold
