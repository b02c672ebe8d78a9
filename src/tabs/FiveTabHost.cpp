/*
 * Drives several clients from one loop and decides which of them gets the input. Each frame first
 * ends a tab that was left, then lets pointer and keys work the overlay, and only then collects
 * input for the active tab and runs the clients. Calls into a client go through inTab(), which
 * sets the tab's scope and catches its errors. Changes of the active tab go through switchTo(),
 * which keeps input, sound and press ownership in step.
 */
#include "tabs/FiveTabHost.h"

#include "app/FirstMoment.h"
#include "host/Audio.h"
#include "host/Clock.h"
#include "host/Input.h"
#include "tabs/ClientSlot.h"
#include "tabs/TabInput.h"

#include <algorithm>
#include <cmath>

namespace duskhold {

// The clients' way to the host that runs them. Set while that host lives.
FiveTabHost* FiveTabHost::instance = nullptr;

FiveTabHost::FiveTabHost(ClientFactory makeClient) : makeClient(std::move(makeClient)) {
    instance = this;
    tabs[0].isRunning = true;
}

FiveTabHost::~FiveTabHost() { instance = nullptr; }

// An error that leaves a client ends that call and nothing else. The same error is reported once, not in every
// tick.
void FiveTabHost::inTab(int number, const std::function<void(Tab&)>& call) {
    Tab& tab = tabs[number - 1];
    try {
        // Tabs count from 1, their state from 0.
        TabScope scope(number - 1);
        call(tab);
    } catch (const std::exception& error) {
        if (tab.lastError == error.what()) return;
        tab.lastError = error.what();
        host::loop().onError(error);
    }
}

void FiveTabHost::inEachTab(const std::function<void(host::Component&)>& call) {
    for (int tab = 1; tab <= maxTabs; ++tab)
        if (isRunning(tab) && tabs[tab - 1].client) inTab(tab, [&](Tab& running) { call(*running.client); });
}

void FiveTabHost::start() {
    open(1);
    applySound();
}

void FiveTabHost::fixedStep() {
    inEachTab([](host::Component& client) { client.fixedStep(); });
}

void FiveTabHost::frame(double seconds) {
    // leave() merely notes the number; the tab is ended here, before any client runs in this
    // frame.
    endLeftTab();
    followPointer();
    followKeys();
    if (host::loop().frameNumber() <= blockedThroughFrame) host::input().wait();
    if (isRunning(active)) inTab(active, [](Tab&) { TabInput::collect(); });
    inEachTab([&](host::Component& client) { client.frame(seconds); });
}

void FiveTabHost::gui(host::GuiEvent& event) {
    if (tabs[active - 1].client) inTab(active, [&](Tab& tab) { tab.client->gui(event); });
    if (event.kind == host::GuiEvent::Kind::Repaint) paint();
}

void FiveTabHost::pause(bool isPaused) {
    inEachTab([&](host::Component& client) { client.pause(isPaused); });
}

void FiveTabHost::quit() {
    for (int tab = 1; tab <= maxTabs; ++tab) {
        // Stopped tabs keep their client, so this asks for the client and not for isRunning. The
        // client is destroyed inside its scope and before its state is emptied, because its
        // destructor may still need that state.
        if (tabs[tab - 1].client) inTab(tab, [](Tab& running) { running.client->quit(); });
        inTab(tab, [](Tab& running) { running.client.reset(); });
        TabState::empty(tab - 1);
    }
}

void FiveTabHost::open(int tab) {
    if (!isTab(tab)) return;
    // Must come before select(), which ignores a tab that is not running. A client from an earlier
    // opening is used again; if makeClient() throws, none is stored and the next open() tries
    // again.
    tabs[tab - 1].isRunning = true;
    if (!tabs[tab - 1].client)
        inTab(tab, [&](Tab& opened) {
            opened.client = makeClient();
            opened.client->start();
        });
    select(tab);
}

void FiveTabHost::select(int tab) {
    if (!isRunning(tab)) return;
    panelOpen = false;
    switchTo(tab);
}

void FiveTabHost::switchTo(int tab) {
    // The old tab lets go of its input while `active` still names it; the new one is activated
    // after the change.
    inTab(active, [](Tab&) { ClientSlot::SuspendInput(); });
    active = tab;
    // A press still held across the switch belongs to nobody, so neither tab sees its release.
    if (pressOwner != noPress) pressOwner = nobody;
    blockInput();
    applySound();
    inTab(active, [](Tab&) { ClientSlot::Activate(); });
}

void FiveTabHost::close(int tab) {
    if (tab == 1 || !isRunning(tab)) return;
    // Moves away first, so that `active` never names a stopped tab. Tab 1 is always there to go
    // to.
    if (tab == active) select(1);
    inTab(tab, [](Tab&) { ClientSlot::Logout(); });
    tabs[tab - 1].isRunning = false;
    blockInput();
}

void FiveTabHost::endLeftTab() {
    // Taking the number out handles each leave once. In ordinary frames it is 0, which isRunning()
    // refuses.
    const int tab = std::exchange(left, 0);
    if (!isRunning(tab)) return;
    // With 1, 3 and 5 running, leaving 3 leads to 5; with 1 and 2 running, leaving 2 leads to 1.
    int other = maxTabs; // tab 1, which stays open, comes last
    while (other > 0 && (other == tab || !isRunning(other))) --other;
    if (other == 0) return host::loop().quit();
    if (tab == 1)
        inTab(tab, [](Tab&) { ClientSlot::Logout(); });
    else
        close(tab);
    select(other);
}

void FiveTabHost::togglePanel() {
    panelOpen = !panelOpen;
    // Switching to the same tab drops what is pressed there and sets the sound anew for the open
    // or closed panel.
    switchTo(active);
}

// Whatever is pressed now belongs to the switch, not to the tab that it leads to.
void FiveTabHost::blockInput() { blockedThroughFrame = host::loop().frameNumber() + 1; }

void FiveTabHost::applySound() {
    for (int tab = 1; tab <= maxTabs; ++tab) host::audio().setGroupMuted(tab - 1, tab != active || panelOpen);
}

// After a switch in frame 100 input is blocked through 101, and the tab gets keys again in 102.
bool FiveTabHost::acceptsKeys(int tab) const {
    return tab == active && isRunning(tab) && !panelOpen && !isPressCaptured &&
           host::loop().frameNumber() > blockedThroughFrame;
}

bool FiveTabHost::acceptsPointer(int tab) const {
    if (pressOwner == tab) return true;
    return pressOwner == noPress && acceptsKeys(tab) && !isOverlay(host::input().pointer());
}

// A double click on a button is not for what appears there.
bool FiveTabHost::isSecondClick(host::Point point) const {
    return host::milliseconds() - usedPressAt < DoubleClick::milliseconds &&
           std::hypot(point.x - pressedAt.x, point.y - pressedAt.y) < DoubleClick::distance * layout().scale;
}

void FiveTabHost::followPointer() {
    const host::Input& input = host::input();
    if (input.wentDown(host::Button::Left)) {
        // Compares with the press before, so it has to come before both values are overwritten.
        // Setting usedPressAt to 0 afterwards makes a third quick press count as a new one.
        isSecondPress = isSecondClick(input.pointer());
        usedPressAt = 0;
        pressedAt = input.pointer();
        isPressCaptured = isSecondPress || isOverlay(pressedAt);
        // acceptsPointer() looks at the owner, so the previous one must be cleared before asking.
        pressOwner = noPress;
        pressOwner = acceptsPointer(active) ? active : nobody;
        return;
    }
    if (input.isDown(host::Button::Left) || input.wentUp(host::Button::Left)) {
        // While the button is held, and for a press that is not the overlay's, nothing happens
        // here; the owner stays until the frame after the release.
        if (!isPressCaptured || !input.wentUp(host::Button::Left)) return;
        isPressCaptured = false;
        blockInput();
        if (isSecondPress) return;
        for (Button& button : buttons()) {
            host::Rect area = layout().onScreen(button.area);
            // A button works when press and release both lie on it; sliding off cancels.
            if (!area.contains(pressedAt) || !area.contains(input.pointer())) continue;
            usedPressAt = host::milliseconds();
            return button.press();
        }
        return;
    }
    pressOwner = noPress; // the frame after the release
}

void FiveTabHost::followKeys() {
    const host::Input& input = host::input();
    if (panelOpen && (input.wentDown(host::Key::Escape) || input.wentDown(host::Key::Back))) togglePanel();
    for (int tab = 1; tab <= maxTabs; ++tab) {
        if (!input.wentDownAsCommand(static_cast<host::Key>('0' + tab))) continue;
        blockInput(); // for a stopped tab, too: the digit would use something in the game
        select(tab);
    }
}

} // namespace duskhold
