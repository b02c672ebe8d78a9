/*
 * Keeps the tab's frame limit, stores the player's choice and hands it to the program's loop.
 */
#include "automation/FrameRateSettings.h"

#include "app/iCommand.h"
#include "automation/ModManager.h"
#include "automation/ModMenuUI.h"
#include "host/Loop.h"
#include "platform/Rms.h"
#include "tabs/ClientSlot.h"
#include "texts/AutoTexts.h"

#include <algorithm>

namespace duskhold {

namespace {
constexpr int usualLimit = 60;
constexpr const char* record = "vkr_fps_limit_v1";
} // namespace

PerTab<int> FrameRateSettings::Limit = usualLimit;

void FrameRateSettings::Initialize() {
    int stored = Rms::loadRMSInt(record);
    // A stored number that is no longer an option, such as 75, falls back to 60.
    Apply(std::ranges::find(Options, stored) == Options.end() ? usualLimit : stored);
}

void FrameRateSettings::Apply(int limit) {
    Limit() = limit;
    // The loop serves whichever tab is active, so another one must not change it.
    if (!ClientSlot::IsActive()) return;
    // Vertical sync would hold 120 frames down to the rate of a slower display.
    host::loop().setVerticalSync(false);
    host::loop().setTargetFrameRate(limit);
}

void FrameRateSettings::ShowMenu() {
    mVector<Ref<iCommand>> items;
    for (int limit : Options) {
        std::string mark = limit == Limit() ? ModTexts::chosen : "";
        // The limit is captured by value, as the loop variable is gone when the entry is chosen.
        items.addElement(make<iCommand>(std::to_string(limit) + ModTexts::framesPerSecond + mark, [limit] {
            Apply(limit);
            Rms::saveRMSInt(record, limit);
            ShowMenu();
        }));
    }
    items.addElement(make<iCommand>(ModTexts::back, ModMenuUI::ShowModMenu));
    ModManager::OpenMenu(items, ModTexts::frameRateMenu);
}

} // namespace duskhold
