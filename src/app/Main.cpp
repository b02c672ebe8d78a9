/*
 * Drives one tab's client from the callbacks of the loop. fixedStep updates the session and pays
 * out elapsed time as ticks, frame hands on the pointer, and gui paints or routes keys. tick sets
 * isRun through build, and before that neither pointer nor keys nor painting reach the game.
 * Waiting data is saved for all tabs at intervals, on pause and on quitting.
 */
#include "app/Main.h"

#include "app/GameCanvas.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/MainDialog.h"
#include "app/TemCanvas.h"
#include "app/iCommand.h"
#include "app/ipKeyboard.h"
#include "app/newinput.h"
#include "automation/FpsCounter.h"
#include "automation/FrameRateSettings.h"
#include "automation/ModManager.h"
#include "automation/ResourceQuality.h"
#include "automation/SkillWheel.h"
#include "host/Files.h"
#include "host/Screen.h"
#include "login/Account.h"
#include "net/Session_ME.h"
#include "platform/MyKeyMap.h"
#include "platform/Rms.h"
#include "tabs/ClientSlot.h"
#include "tabs/TabInput.h"
#include "texts/T.h"

#include <algorithm>

namespace duskhold {

namespace {

// Seconds of game time in a tick, and how much of it is made up for at most.
constexpr double tickSeconds = 0.02, longestBudget = 5 * tickSeconds;

double speed() { return std::clamp(ModManager::gameSpeed(), 1.0f, 5.0f); }

constexpr int firstFullTick = 10;
// A minute of game time at 0.02 seconds a tick, so 12 real seconds at speed 5.
constexpr int ticksBetweenSaves = 3000;

// What the device had no room for, also that of tabs that are closed.
void saveWaiting() {
    for (int tab = 0; tab < maxTabs; ++tab) {
        TabScope scope(tab);
        Account::saveWaiting();
        Rms::saveWaiting();
    }
}

// Puts the context back however the painting ends.
struct CleanContext {
    mGraphics& g;
    explicit CleanContext(mGraphics& g) : g(g) { g.reset(); }
    ~CleanContext() { g.reset(); }
};

} // namespace

PerTab<int> Main::level;

bool Main::isPC() { return !host::screen().isMobile(); }

void Main::exit() { ClientSlot::Logout(); }

void Main::changeWindowSize() {
    // Flips the choice: 1 becomes 0, and any other number becomes 1. start reads the saved number
    // again.
    const bool isSmall = level() != 1;
    for (int tab = 0; tab < maxTabs; ++tab) level.of(tab) = isSmall; // they share the window
    Rms::saveRMSInt("levelScreenDV", isSmall);
    exit();
    GameCanvas::start_Ok_Dialog(T().fromNextStart + (isSmall ? T().changeScrennSmall : T().normalScreen));
}

void Main::closeKeyBoard() {
    if (ClientSlot::IsActive()) ipKeyboard::Cancel();
}

void Main::start() {
    Rms::deleteUnfinished(host::longestWrite);
    ResourceQuality::Initialize();
    level() = Rms::loadRMSInt("levelScreenDV");
    // The window is shared, so only the tab with id 1 sets its size or orientation. The others
    // stop here with their level loaded.
    if (ClientSlot::Id() != 1) return;
    if (!isPC())
        host::screen().setLandscape();
    else if (level() == 1)
        host::screen().setResolution(480, 320);
    else
        host::screen().setResolution(1024, 600);
}

// --- steps and ticks ---

double Main::secondsToTick() { return tickSeconds / speed(); }

void Main::fixedStep() {
    constexpr double rounding = 0.000001;
    Session_ME::update();
    // A step of 0.02 seconds at speed 3 adds 0.06, enough for three ticks. Time beyond five ticks
    // is dropped, so a long stall is not followed by a burst of catching up.
    tickBudget = std::min(tickBudget + host::loop().stepSeconds() * speed(), longestBudget);
    // Sums of fractions can end a hair below 0.02; without the tolerance such a tick would slip to
    // the next step.
    while (tickBudget + rounding >= tickSeconds) {
        // Paid before the tick runs, so a tick that throws is not owed again.
        tickBudget -= tickSeconds;
        tick();
    }
}

void Main::tick() {
    if (++cout < firstFullTick) return;
    if (cout % ticksBetweenSaves == 0) saveWaiting();
    if (!isRun) build();
    TabInput::beginTick();
    if (ClientSlot::IsActive()) ipKeyboard::update();
    TemCanvas::update();
}

void Main::build() {
    // Set before the calls below, so an error in them does not make the next tick build a second
    // time.
    isRun = true;
    FrameRateSettings::Initialize();
    TemCanvas::init();
}

// --- input and drawing ---

void Main::frame(double seconds) {
    FpsCounter::Tick(seconds);
    if (!isRun) return;
    newinput::update();

    using host::Button;
    host::Point pointer = host::input().pointer();
    int x = int(pointer.x);
    int y = int(pointer.y) + mGraphics::addYWhenOpenKeyBoard() * mGraphics::zoomLevel();
    // In this order a press and a release that fall into the same frame still arrive as press,
    // then release.
    if (TabInput::GetMouseButtonDown(Button::Left)) TemCanvas::pointerPressed(x, y);
    if (TabInput::GetMouseButton(Button::Left)) TemCanvas::pointerDragged(x, y);
    if (TabInput::GetMouseButtonUp(Button::Left)) TemCanvas::pointerReleased(x, y);
}

void Main::gui(host::GuiEvent& event) {
    if (!isRun || !ClientSlot::IsActive()) return;
    if (event.kind != host::GuiEvent::Kind::Repaint) return routeKey(event);
    {
        // The block ends before the counter is painted, so g has been reset by then.
        CleanContext clean(g);
        GameCanvas::paint(g);
    }
    FpsCounter::Paint();
}

void Main::routeKey(host::GuiEvent& event) {
    using host::Key;
    bool isDown = event.kind == host::GuiEvent::Kind::KeyDown;
    // Only presses are held back here. Releases go on, so a key that went down earlier can still
    // come up.
    if (isDown && !TabInput::acceptsKeys()) return;
    bool isForEditor = event.key != Key::Return && event.key != Key::KeypadEnter && event.key != Key::Escape;
    // While a text is edited, its keys stay with the editor; Return, Enter and Escape still reach
    // the game.
    if (newinput::IsEditingText() && isForEditor) return;
    if (isDown && SkillWheel::HandleKey(event)) {
        GameCanvas::noteActivity();
        event.isUsed = true;
        return;
    }

    int code = MyKeyMap::map(event.key);
    if (!isDown) {
        if (code) TemCanvas::keyReleased(code);
        return;
    }
    // Stands after the skill wheel, which therefore gets repeats too, while the game gets one
    // press for each time a key goes down.
    if (event.isRepeat) return;
    // The map sees the key without its modifiers, so these two shifted characters are set by hand.
    if (event.modifiers.shift && event.key == Key::Minus) code = '_';
    if (event.modifiers.shift && event.key == Key::Digit2) code = '@';
    if (code) TemCanvas::keyPressed(code);
}

// --- the application as a whole ---

// An open dialog stays: an answer that nobody gave could cost something. The system may end a program that it has
// paused, without a word.
void Main::pause(bool) {
    // The argument is ignored: both values close the keyboard and save.
    closeKeyBoard();
    saveWaiting();
}

void Main::quit() {
    Session_ME::close();
    saveWaiting();
}

} // namespace duskhold
