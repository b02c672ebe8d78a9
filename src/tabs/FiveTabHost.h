#pragma once

#include "host/Geometry.h"
#include "host/Loop.h"
#include "platform/PerTab.h"

#include <array>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace duskhold {

// Runs up to five complete clients ("tabs", numbered 1 to 5) in one window. All of them go on playing; the active
// one takes the input, is drawn and is heard. Tab 1 runs from the start; the others are made when they are first
// opened.
//
// It passes every call of the loop on to the clients, each inside its own TabScope.
class FiveTabHost final : public host::Component {
public:
    // Makes the entry component of the running tab's client.
    using ClientFactory = std::function<std::unique_ptr<host::Component>()>;

    explicit FiveTabHost(ClientFactory makeClient);
    ~FiveTabHost() override;

    // The one host, or null where a client runs without it.
    static FiveTabHost* current() { return instance; }

    int activeTab() const { return active; }
    bool isRunning(int tab) const { return isTab(tab) && tabs[tab - 1].isRunning; }
    bool isPanelOpen() const { return panelOpen; }

    // Starts a tab, or starts it again as it was left, and makes it the active one.
    void open(int tab);
    // Makes a running tab the active one.
    void select(int tab);
    // Logs a tab out and stops it. Tab 1 stays.
    void close(int tab);
    // The player leaves the game in a tab, from the next frame on. The program ends with the last one.
    void leave(int tab) { left = tab; }
    void togglePanel();

    // Whether the tab gets keys now: it is active, the panel is closed, and no switch happened in this frame or
    // the one before.
    bool acceptsKeys(int tab) const;
    // Whether the tab gets the pointer now: it is not over the icon either. A press that a tab got stays with it
    // until its release, and no tab gets the end of a press that it did not get.
    bool acceptsPointer(int tab) const;

    void start() override;
    void fixedStep() override;
    void frame(double seconds) override;
    void gui(host::GuiEvent& event) override;
    void pause(bool isPaused) override;
    void quit() override;

    // Where icon and panel lie. Logical pixels, `scale` device pixels each.
    struct Layout {
        double scale;
        host::Rect icon, panel;

        static Layout of(host::Rect safeArea, float screenHeight, bool isMobile);
        host::Rect onScreen(const host::Rect& logical) const;
    };
    Layout layout() const;
    // What the icon covers of the game, as far as the right edge of the screen. The game's logical pixels; nothing
    // where a client runs without the host.
    struct Cover {
        int left, top, bottom;
    };
    static std::optional<Cover> cover();

    // The client of a tab, for the self-test; null until the tab is opened.
    const host::Component* client(int tab) const { return tabs.at(tab - 1).client.get(); }

private:
    struct Tab {
        std::unique_ptr<host::Component> client;
        bool isRunning = false;
        std::string lastError;
    };
    struct Button {
        host::Rect area; // logical pixels
        std::string caption;
        host::Color color;
        std::function<void()> press;
    };

    static bool isTab(int tab) { return tab >= 1 && tab <= maxTabs; }

    void inTab(int tab, const std::function<void(Tab&)>& call);
    void inEachTab(const std::function<void(host::Component&)>& call);
    void switchTo(int tab);
    void endLeftTab();
    void blockInput();
    void applySound();
    bool isSecondClick(host::Point point) const;
    void followPointer();
    void followKeys();

    bool isOverlay(host::Point point) const;
    std::vector<Button> buttons();
    void addRowButtons(std::vector<Button>& buttons, int tab);
    void paint();
    void paintIcon();
    void paintPanel();
    std::string statusOf(int tab);

    static FiveTabHost* instance;

    ClientFactory makeClient;
    std::array<Tab, maxTabs> tabs;
    int active = 1;
    int left = 0; // the tab that the player has just left, or 0
    bool panelOpen = false;
    std::int64_t blockedThroughFrame = -1;
    bool isPressCaptured = false; // a press that began on icon or panel is still held
    bool isSecondPress = false;   // and belongs to the one before it
    host::Point pressedAt;
    std::int64_t usedPressAt = 0; // when the last press was one of a button, milliseconds since 1970; else 0
    // The tab that got the press which is still held, or nobody when the overlay got it or a switch came between.
    static constexpr int nobody = -1, noPress = 0;
    int pressOwner = noPress;
};

} // namespace duskhold
