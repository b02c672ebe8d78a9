// The icon at the right edge of the screen and the panel that it opens: they list the tabs, and open, show and
// close them. All sizes are logical pixels until they are drawn.
#include "tabs/FiveTabHost.h"

#include "host/Draw.h"
#include "host/Resources.h"
#include "host/Screen.h"
#include "platform/mGraphics.h"
#include "tabs/ClientSlot.h"
#include "texts/ClientTexts.h"

#include <algorithm>
#include <cmath>

namespace duskhold {

namespace {

using host::Align, host::Color, host::Rect;

constexpr Color iconGround{0.45f, 0.39f, 0.2f, 1}, iconFrame{0.95f, 0.83f, 0.48f, 1},
    iconPane{0.15f, 0.25f, 0.2f, 1}, panelGround{0.12f, 0.15f, 0.13f, 0.98f}, stoppedRow{0.6f, 0.5f, 0.27f, 1},
    runningRow{0.35f, 0.62f, 0.35f, 1}, white{1, 1, 1, 1};

// Sizes that differ where fingers press.
struct Sizes {
    // The two FromRight values reach from the row's right edge to the left edge of a button. For
    // the mouse, Show covers 90 to 42 pixels from that edge and Close 37 to 7, so 5 pixels stay
    // between them. labelMargin is what the texts leave free of the panel's width.
    float panelWidth, panelHeight, closeButton, firstRow, rowStep, buttonDrop, buttonHeight;
    float showFromRight, showWidth, closeFromRight, closeWidth, labelMargin;
};
constexpr Sizes forMouse{280, 300, 28, 42, 46, 4, 32, 90, 48, 37, 30, 100};
constexpr Sizes forFingers{296, 326, 44, 52, 49, 0, 44, 116, 58, 52, 44, 126};

const Sizes& sizes() { return host::screen().isMobile() ? forFingers : forMouse; }

// For the mouse, tab 3 starts 42 + 46 * 2 = 134 below the top of the panel. Row 5 ends at 272,
// just above the hint at 276, so a larger rowStep needs a larger panelHeight.
Rect rowOf(const Rect& panel, int tab) {
    return {panel.x, panel.y + sizes().firstRow + sizes().rowStep * static_cast<float>(tab - 1), panel.width,
            sizes().rowStep};
}

struct Style {
    const char* font;
    Align align;
};
constexpr Style buttonStyle{"button", Align::MiddleCenter}, titleStyle{"title", Align::MiddleLeft},
    detailStyle{"detail", Align::MiddleLeft};

// Draws in logical pixels.
class Brush {
public:
    explicit Brush(const FiveTabHost::Layout& layout) : layout(layout) {}

    void fill(const Rect& area, Color color) const { host::draw().fill(layout.onScreen(area), color); }

    // What sticks out of the area is cut off.
    void text(const std::string& text, const Rect& area, Style style) const {
        // The font is picked by the rounded scale, since the text itself is not scaled: 1.6 takes
        // the font from x2. Without the font the text is left out.
        auto font = host::resources().font("FontSys/x" + std::to_string(zoom()) + "/" + style.font);
        if (!font) return;
        Rect place = layout.onScreen(area);
        // Inside the group positions count from its corner, which is why the text is placed at 0,
        // 0.
        host::ClipGroup cut(place);
        host::draw().text(text, *font, {0, 0, place.width, place.height}, white, style.align);
    }

private:
    int zoom() const { return std::clamp(static_cast<int>(std::lround(layout.scale)), 1, 4); }

    // A copy, because paint() hands over a temporary.
    const FiveTabHost::Layout layout;
};

} // namespace

Rect FiveTabHost::Layout::onScreen(const Rect& logical) const {
    auto s = static_cast<float>(scale);
    return {logical.x * s, logical.y * s, logical.width * s, logical.height * s};
}

// Works from its arguments alone and does not ask the screen, so the same input gives the same
// places. The icon is placed first, as the panel hangs on its left side.
FiveTabHost::Layout FiveTabHost::Layout::of(Rect safe, float screenHeight, bool isMobile) {
    constexpr float edge = 8, gap = 12;
    Layout layout{};
    // The smaller ratio wins, so that the panel fits both ways: a safe area of 1560 by 780 gives
    // min(2, 4.2) = 2. At the least logical width, 368, the icon starts at 312 and leaves 300 for
    // a panel of 296.
    layout.scale = isMobile ? std::min(safe.height / 390, safe.width / 368) : 1;
    auto inverse = static_cast<float>(1 / layout.scale);
    Rect area{safe.x * inverse, safe.y * inverse, safe.width * inverse, safe.height * inverse};

    Rect& icon = layout.icon;
    // A window 600 high gives an icon of 45; below 480 it stays at 36, above 640 at 48.
    icon.width = icon.height = isMobile ? 48 : std::clamp(0.075f * screenHeight, 36.f, 48.f);
    icon.x = area.x + area.width - icon.width - edge;
    float top = isMobile ? area.y + (area.height - icon.height) / 2 : 0.46f * screenHeight;
    // The outer max wins where the area is too low for both limits: the icon then keeps its
    // distance from the top.
    icon.y = std::max(std::min(top, area.y + area.height - icon.height - edge), area.y + edge);

    const Sizes& size = isMobile ? forFingers : forMouse;
    Rect& panel = layout.panel;
    // In a narrow window the panel shrinks. With gap 12 and edge 8, at least 4 pixels stay free on
    // its left.
    panel.width = std::min(size.panelWidth, icon.x - area.x - gap);
    panel.height = size.panelHeight;
    panel.x = icon.x - panel.width - edge;
    if (isMobile) {
        float centred = icon.y + (icon.height - panel.height) / 2;
        panel.y = std::max(std::min(centred, area.y + area.height - panel.height - 4), area.y + 4);
    } else {
        // 310 is the panel's 300 and 10 below it. In a low window the top limit of 4 wins, and the
        // panel runs out at the bottom.
        panel.y = std::max(std::min(icon.y - 160, screenHeight - 310), 4.f);
    }
    return layout;
}

FiveTabHost::Layout FiveTabHost::layout() const {
    const host::Screen& screen = host::screen();
    auto width = static_cast<float>(screen.width()), height = static_cast<float>(screen.height());
    bool isMobile = screen.isMobile();
    return Layout::of(isMobile ? screen.safeArea() : Rect{0, 0, width, height}, height, isMobile);
}

std::optional<FiveTabHost::Cover> FiveTabHost::cover() {
    if (!current()) return std::nullopt;
    const Layout place = current()->layout();
    const Rect icon = place.onScreen(place.icon);
    // The game has its own zoom, so the icon goes to device pixels first and then to the game's.
    // Left and top round down and bottom rounds up, so the cover is never too small: a lower edge
    // at 321 with zoom 2 gives 161.
    const auto zoom = static_cast<float>(mGraphics::zoomLevel());
    return Cover{static_cast<int>(icon.x / zoom), static_cast<int>(icon.y / zoom),
                 static_cast<int>(std::ceil((icon.y + icon.height) / zoom))};
}

bool FiveTabHost::isOverlay(host::Point point) const {
    // With the panel open the whole screen counts as overlay, so a press beside the panel does not
    // reach the game.
    return panelOpen || layout().onScreen(layout().icon).contains(point);
}

// Built anew for each use from the current state. Painting and pressing share this list, so a
// button is pressed exactly where it is drawn.
std::vector<FiveTabHost::Button> FiveTabHost::buttons() {
    Layout place = layout();
    std::vector<Button> buttons{{place.icon, "", iconGround, [this] { togglePanel(); }}};
    if (!panelOpen) return buttons;
    const Rect& panel = place.panel;
    float side = sizes().closeButton;
    buttons.push_back(
        {{panel.x + panel.width - side - 6, panel.y + 4, side, side}, "X", stoppedRow, [this] { togglePanel(); }});
    for (int tab = 1; tab <= maxTabs; ++tab) addRowButtons(buttons, tab);
    return buttons;
}

void FiveTabHost::addRowButtons(std::vector<Button>& buttons, int tab) {
    const Sizes& size = sizes();
    Rect row = rowOf(layout().panel, tab);
    float right = row.x + row.width, top = row.y + size.buttonDrop;
    Rect main{right - size.showFromRight, top, size.showWidth, size.buttonHeight};
    if (!isRunning(tab)) {
        // The tab number is copied into the function, which runs after this call has returned.
        buttons.push_back({main, TabTexts::open, stoppedRow, [=, this] { open(tab); }});
        return;
    }
    buttons.push_back({main, TabTexts::show, runningRow, [=, this] { select(tab); }});
    // close() refuses tab 1, so it gets no button for that.
    if (tab == 1) return;
    Rect last{right - size.closeFromRight, top, size.closeWidth, size.buttonHeight};
    buttons.push_back({last, TabTexts::close, runningRow, [=, this] { close(tab); }});
}

// The order matters: the panel's ground would cover the buttons, and the list holds the icon's
// ground, which would cover the icon's picture.
void FiveTabHost::paint() {
    if (panelOpen) paintPanel();
    Brush brush(layout());
    for (const Button& button : buttons()) {
        brush.fill(button.area, button.color);
        brush.text(button.caption, button.area, buttonStyle);
    }
    paintIcon();
}

// Two windows, one over the other, and the number of the active tab.
void FiveTabHost::paintIcon() {
    Layout place = layout();
    Brush brush(place);
    const Rect& icon = place.icon;
    // The second window lies 6 to the right and 7 below, over the first. Each pane leaves 4 pixels
    // of frame at the top and 2 on the other sides.
    for (float shift : {0.f, 6.f}) {
        float x = icon.x + 9 + shift, y = icon.y + 8 + shift * 7 / 6;
        brush.fill({x, y, icon.width - 21, icon.height - 22}, iconFrame);
        brush.fill({x + 2, y + 4, icon.width - 25, icon.height - 28}, iconPane);
    }
    brush.text(std::to_string(active), {icon.x + icon.width - 16, icon.y + icon.height - 19, 16, 18}, titleStyle);
}

void FiveTabHost::paintPanel() {
    Layout place = layout();
    Brush brush(place);
    const Rect& panel = place.panel;
    brush.fill(panel, panelGround);
    brush.text(TabTexts::title, {panel.x + 12, panel.y + 8, panel.width - 50, 26}, titleStyle);
    float width = panel.width - sizes().labelMargin;
    for (int tab = 1; tab <= maxTabs; ++tab) {
        Rect row = rowOf(panel, tab);
        std::string name = TabTexts::tab + std::to_string(tab) + (tab == active ? TabTexts::active : "");
        brush.text(name, {row.x + 12, row.y, width, 20}, titleStyle);
        brush.text(statusOf(tab), {row.x + 12, row.y + 20, width, 20}, detailStyle);
    }
    brush.text(TabTexts::hint, {panel.x + 12, panel.y + panel.height - 24, panel.width - 24, 20}, detailStyle);
}

std::string FiveTabHost::statusOf(int tab) {
    if (!isRunning(tab)) return TabTexts::isClosed;
    std::string status;
    // inTab() returns nothing, so the text comes out through the reference. If Status() throws, it
    // stays empty and the tab reads as opening.
    inTab(tab, [&](Tab&) { status = ClientSlot::Status(); });
    return status.empty() ? TabTexts::isOpening : status;
}

} // namespace duskhold
