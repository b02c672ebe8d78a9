#include "app/FirstMoment.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/MainDialog.h"
#include "app/MainScreen.h"
#include "app/Menu2.h"
#include "host/Input.h"
#include "platform/MyKeyMap.h"
#include "platform/mGraphics.h"
#include "platform/mSystem.h"

#include <algorithm>
#include <cstdint>

namespace duskhold {

namespace {

using GameCanvas::Front;

// Milliseconds. The frame that brings the press makes it half a second, and 1.2 for a player in the middle of a
// fight.
constexpr std::int64_t moment = 450, surprise = 1150;
// Who has played so short a time ago still does.
constexpr std::int64_t stillPlays = 2000;
// What was pressed in a longer frame may have been pressed at its beginning.
constexpr std::int64_t longestFrame = 250;
// Nothing was drawn for as long: the program was minimised, or the machine asleep.
constexpr std::int64_t outOfSight = 1000;

// What has the input. `opening` tells apart what opens one after another in the same place; 0 for nothing.
struct Window {
    Front front = Front::Screen;
    std::intptr_t opening = 0;
    bool operator==(const Window&) const = default;
};

struct Sight {
    Window window;
    host::Point pointer; // as the window came up, device pixels
    bool isSurprise = false;
    bool isPainted = false;
    std::int64_t paintedAt = 0, seen = 0; // milliseconds; `seen` since it came up, or since the last early press
};

PerTab<Sight> sight;

// What the player's hand did last: it played (walked, struck, used a skill), or it asked for something.
struct Hand {
    bool plays = false;
    std::int64_t playedAt = 0; // milliseconds
};
PerTab<Hand> hand;

// The window in which the last press of the pointer counts, if it does anywhere.
PerTab<std::optional<Window>> pressed;

// Empty while something else has the input.
Ref<MainDialog> dialogInFront() {
    const Front front = GameCanvas::front();
    return front == Front::Dialog      ? GameCanvas::currentDialog()
           : front == Front::SubDialog ? GameCanvas::subDialog()
                                       : nullptr;
}

Window inFront() {
    const Front front = GameCanvas::front();
    switch (front) {
    case Front::Dialog:
    case Front::SubDialog: return {front, dialogInFront()->opening};
    case Front::Menu: return {front, GameCanvas::menu2()->timesOpened};
    case Front::ModPanel:
    case Front::LoginSettings:
    case Front::ChatLine: return {front};
    case Front::Screen: break;
    }
    return {Front::Screen, reinterpret_cast<std::intptr_t>(GameCanvas::currentScreen().get())};
}

// Most screens ask nothing: what they have to ask comes in a window.
bool isQuestion(const Window& window) {
    return window.front == Front::Screen ? GameCanvas::currentScreen()->isReadFirst()
                                         : window.front != Front::ChatLine;
}

// Whether the player has opened what has the input.
bool isOwn(const Window& window) {
    if (const Ref<MainDialog> dialog = dialogInFront()) return dialog->isOwn;
    return window.front == Front::Menu ? GameCanvas::menu2()->isOwn : window.front != Front::Screen;
}

bool isPlaying() { return hand().plays && mSystem::currentTimeMillis() - hand().playedAt < stillPlays; }

Sight& look() {
    if (const Window now = inFront(); now != sight().window)
        sight() = {.window = now,
                   .pointer = host::input().pointer(),
                   .isSurprise = isPlaying() && isQuestion(now) && !isOwn(now)};
    return sight();
}

bool takesAnswer() {
    Sight& now = look();
    const bool counts = !isQuestion(now.window) || !FirstMoment::isOn();
    if (counts)
        hand().plays = now.window.front == Front::Screen && GameCanvas::currentScreen()->isGameScr();
    else
        now.seen = 0;
    hand().playedAt = mSystem::currentTimeMillis();
    return counts;
}

bool isArrow(int code) {
    return code == KeyCode::UP || code == KeyCode::DOWN || code == KeyCode::LEFT || code == KeyCode::RIGHT;
}

// The second click of a double click belongs to what the first one has closed. So does a click on what closed by
// itself.
bool isForTheWindowBefore(int x, int y) {
    constexpr int distance = 15;
    const int zoom = mGraphics::zoomLevel();
    return FirstMoment::isOn() && std::abs(x - int(sight().pointer.x) / zoom) < distance &&
           std::abs(y - int(sight().pointer.y) / zoom) < distance;
}

} // namespace

void FirstMoment::begin() {
    sight() = {};
    pressed().reset();
}

void FirstMoment::onPaint() {
    if (GameCanvas::hLoad() > 0) return; // all is black
    Sight& now = look();
    const std::int64_t time = mSystem::currentTimeMillis(), frame = time - now.paintedAt;
    now.seen = now.isPainted && frame < outOfSight ? now.seen + std::min(frame, longestFrame) : 0;
    now.isPainted = true;
    now.paintedAt = time;
    if (now.window.front == Front::Screen && host::input().anyIsDown()) hand().playedAt = time;
}

bool FirstMoment::isOn() {
    const Sight& now = look();
    return !now.isPainted || now.seen < (now.isSurprise ? surprise : moment);
}

void FirstMoment::onSkillKey() { hand() = {true, mSystem::currentTimeMillis()}; }

void FirstMoment::onCommand() {
    if (GameCanvas::isHandAtWork()) hand().plays = false;
}

bool FirstMoment::takesKey(int code) {
    const Ref<MainDialog> dialog = dialogInFront();
    return (dialog && dialog->isTyping(code)) || takesAnswer() || isArrow(code);
}
bool FirstMoment::takesBack() {
    const Ref<MainDialog> dialog = dialogInFront();
    const bool isNews = dialog && dialog->isNews;
    return (isOwn(look().window) && !isNews) || takesAnswer();
}

void FirstMoment::press(int x, int y) {
    const Window now = look().window;
    const Ref<MainDialog> dialog = dialogInFront();
    const bool isLate = now.front == Front::Screen && !isQuestion(now) && isForTheWindowBefore(x, y);
    const bool counts = !isLate && ((dialog && dialog->isField(x, y)) || takesAnswer());
    pressed() = counts ? std::optional(now) : std::nullopt;
}

bool FirstMoment::takesPointer() { return pressed() == look().window; }

} // namespace duskhold
