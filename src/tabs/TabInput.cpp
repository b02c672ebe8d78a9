/*
 * Carries key presses and wheel steps from frames to ticks, while mouse buttons are read straight
 * from the input. Frames add to one set per tab; the start of a tick moves it to a second set,
 * which that tick may read repeatedly. Without a host of the tabs, nothing is held back.
 */
#include "tabs/TabInput.h"

#include "app/FirstMoment.h"
#include "platform/PerTab.h"
#include "tabs/ClientSlot.h"
#include "tabs/FiveTabHost.h"

#include <utility>

namespace duskhold {

namespace {

struct Edges {
    host::Input::Keys keys;
    float wheel = 0;
};
PerTab<Edges> gathered, ofThisTick;

bool acceptsPointer() {
    const FiveTabHost* host = FiveTabHost::current();
    return !host || host->acceptsPointer(ClientSlot::Id());
}

} // namespace

bool TabInput::acceptsKeys() {
    const FiveTabHost* host = FiveTabHost::current();
    return !host || host->acceptsKeys(ClientSlot::Id());
}

bool TabInput::GetMouseButton(host::Button button) { return acceptsPointer() && host::input().isDown(button); }
bool TabInput::GetMouseButtonDown(host::Button button) {
    return acceptsPointer() && host::input().wentDown(button);
}
bool TabInput::GetMouseButtonUp(host::Button button) { return acceptsPointer() && host::input().wentUp(button); }

bool TabInput::GetKeyDown(host::Key key) { return ofThisTick().keys[static_cast<int>(key)]; }
bool TabInput::wantsBack() {
    return (GetKeyDown(host::Key::Escape) || GetKeyDown(host::Key::Back)) && FirstMoment::takesBack();
}
float TabInput::wheel() { return ofThisTick().wheel; }

void TabInput::collect() {
    if (!acceptsKeys()) return;
    gathered().keys |= host::input().keysThatWentDown();
    if (acceptsPointer()) gathered().wheel += host::input().wheel();
}

// The exchange leaves an empty set behind, so no press reaches two ticks. Two frames with a wheel
// of 1 each give one tick 2.
void TabInput::beginTick() { ofThisTick() = std::exchange(gathered(), {}); }

void TabInput::clear() { gathered() = ofThisTick() = {}; }

} // namespace duskhold
