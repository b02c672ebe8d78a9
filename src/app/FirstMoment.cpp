#include "app/FirstMoment.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/MainDialog.h"
#include "app/MainScreen.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "platform/MyKeyMap.h"
#include "platform/mSystem.h"
#include "tabs/FiveTabHost.h"

#include <algorithm>
#include <cstdint>
#include <cstdlib>

namespace duskhold {

namespace {

using GameCanvas::Front;
using Stake = MainDialog::Stake;

// Milliseconds. The frames that show the window and bring the press make them a quarter of a second, half a
// second, 1.2 seconds and a second.
constexpr std::int64_t own = 190, others = 450, inFight = 1150, noticeInFight = 950;
// Who has struck or walked so short a time ago still does.
constexpr std::int64_t fight = 2000;
// Longer than between two blows.
constexpr std::int64_t series = 800;
// Nothing was drawn for as long: another tab was before it, or the machine asleep.
constexpr std::int64_t outOfSight = 1000;

// What has the input. `opening` tells apart what opens one after another in the same place.
struct Window {
    Front front = Front::Screen;
    std::intptr_t opening = 0;
    Stake stake = Stake::Nothing;
    bool operator==(const Window&) const = default;
};

// From the first picture of a window, or the last press in it, to its last picture.
struct Sight {
    Window window;
    std::int64_t since = 0, until = 0;
};
PerTab<Sight> sight;

// When the player's own hand last struck, and when it struck or walked.
struct Hand {
    std::int64_t struck = 0, moved = 0;
};
PerTab<Hand> hand;

// What the last press may do.
struct Verdict {
    bool mayLeave = true, mayBind = true;
};
PerTab<Verdict> verdict;

struct Click {
    std::int64_t at = 0;
    int x = 0, y = 0, gesture = 0;
    Front front = Front::Screen;
};
PerTab<Click> lastClick;

Window inFront() {
    const Front front = GameCanvas::front();
    auto of = [=](const MainDialog& dialog) { return Window{front, dialog.opening, dialog.stake()}; };
    switch (front) {
    case Front::Dialog: return of(*GameCanvas::currentDialog());
    case Front::SubDialog: return of(*GameCanvas::subDialog());
    case Front::Menu: {
        const Menu2& menu = *GameCanvas::menu2();
        // Over a page an NPC asks for money.
        const bool isPrice = menu.isNPCMenu == Menu2::NPC_MENU && !GameCanvas::currentScreen()->isGameScr();
        return {front, menu.timesOpened,
                menu.isOfFight ? Stake::Answer
                : isPrice      ? Stake::OwnAnswer
                               : Stake::Nothing};
    }
    case Front::Screen: {
        const MainScreen* screen = GameCanvas::currentScreen().get();
        return {front, reinterpret_cast<std::intptr_t>(screen),
                screen->isReadFirst() ? Stake::Answer : Stake::Nothing};
    }
    default: return {front};
    }
}

bool isLately(std::int64_t time) { return mSystem::currentTimeMillis() - time < fight; }

Verdict judge(const Window& window) {
    const std::int64_t calm = window == sight().window ? sight().until - sight().since : -1;
    switch (window.stake) {
    case Stake::Nothing: return {};
    case Stake::Notice: {
        const bool isRead = !isLately(hand().struck) || calm >= noticeInFight;
        return {isRead, isRead};
    }
    case Stake::OwnAnswer: return {true, calm >= (isLately(hand().struck) ? inFight : own)};
    case Stake::Answer: break;
    }
    const bool isRead = calm >= (isLately(hand().moved) ? inFight : others);
    return {isRead, isRead};
}

void takePress() {
    const Window window = inFront();
    const std::int64_t now = mSystem::currentTimeMillis();
    verdict() = judge(window);
    const bool isGame = window.front == Front::Screen && GameCanvas::currentScreen()->isGameScr();
    if (window.stake == Stake::Nothing && !isGame) hand() = {}; // he has turned to something else
    // A notice came between his blows, and he goes on with them: they must not answer what is behind it.
    if (window.stake == Stake::Notice && isLately(hand().moved)) hand().moved = now;
    if (window.stake >= Stake::OwnAnswer) sight().since = now;
}

bool leadsSomewhere(int code) {
    constexpr int steps[] = {KeyCode::UP, KeyCode::DOWN, KeyCode::LEFT, KeyCode::RIGHT, 'w', 'a', 's', 'd'};
    return std::ranges::find(steps, code) != std::end(steps);
}

// Whether he types, or goes on to the next field.
bool isTyping(int code) {
    const Front front = GameCanvas::front();
    return (front == Front::Dialog && GameCanvas::currentDialog()->isTyping(code)) ||
           (front == Front::SubDialog && GameCanvas::subDialog()->isTyping(code));
}

// Whether the click before this gesture was a moment ago, and has opened or closed something.
bool isSecondClick(int gesture) {
    const Click& last = lastClick();
    const bool isOther = GameCanvas::front() != last.front || gesture > last.gesture + 1;
    return isOther && mSystem::currentTimeMillis() - last.at < DoubleClick::milliseconds;
}

} // namespace

void FirstMoment::onPaint() {
    const bool isUnderPanel = FiveTabHost::current() && FiveTabHost::current()->isPanelOpen();
    if (GameCanvas::hLoad() > 0 || isUnderPanel) return; // all is black, or covered
    const Window window = inFront();
    const std::int64_t now = mSystem::currentTimeMillis();
    if (window != sight().window || now - sight().until > outOfSight) sight() = {window, now};
    sight().until = now;
}

void FirstMoment::onBlow() { hand().struck = hand().moved = mSystem::currentTimeMillis(); }
void FirstMoment::onStep() { hand().moved = mSystem::currentTimeMillis(); }
bool FirstMoment::isFighting() { return GameCanvas::areKeysInUse() && isLately(hand().struck); }
bool FirstMoment::isInSeries() { return mSystem::currentTimeMillis() - hand().struck < series; }

void FirstMoment::onKey(int code) {
    if (!leadsSomewhere(code) && !isTyping(code)) takePress();
}

bool FirstMoment::takesClick() {
    const Click last = lastClick();
    const int x = GameCanvas::pxLast(), y = GameCanvas::pyLast();
    const bool isLate = isSecondClick(GameCanvas::gesture()) && std::abs(x - last.x) < DoubleClick::distance &&
                        std::abs(y - last.y) < DoubleClick::distance;
    lastClick() = {mSystem::currentTimeMillis(), x, y, GameCanvas::gesture(), GameCanvas::front()};
    if (!isLate) takePress();
    return !isLate;
}

bool FirstMoment::takesBack() {
    takePress();
    return verdict().mayLeave;
}

bool FirstMoment::allows(const iCommand& command) {
    return !GameCanvas::isHandAtWork() || (command.isWayOut ? verdict().mayLeave : verdict().mayBind);
}

bool FirstMoment::isOn() { return !judge(inFront()).mayBind || isSecondClick(GameCanvas::gesture() + 1); }

} // namespace duskhold
