/*
 * Plays a fixed script against a live host and checks what the tabs do. The script is a coroutine:
 * it yields a number of seconds, and frame() resumes it once they have passed, so the clients go
 * on running in between. A failed check throws out of the script; frame() logs it and ends the
 * program with code 2. Getting to the end writes the result file and ends it with 0.
 */
#include "tabs/FiveTabSmoke.h"

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/TField.h"
#include "host/Clock.h"
#include "host/Files.h"
#include "host/Log.h"
#include "host/Screen.h"
#include "login/LoginScreen.h"
#include "net/Session_ME.h"
#include "tabs/ClientSlot.h"
#include "tabs/FiveTabHost.h"

#include <array>
#include <filesystem>
#include <stdexcept>

namespace duskhold {

struct FiveTabSmoke::Routine::promise_type {
    Routine get_return_object() { return {std::coroutine_handle<promise_type>::from_promise(*this)}; }
    // The script does not begin in the constructor but with the first frame.
    std::suspend_always initial_suspend() noexcept { return {}; }
    // Stays suspended at the end, so that done() can still be asked; the destructor of
    // FiveTabSmoke then frees the coroutine.
    std::suspend_always final_suspend() noexcept { return {}; }
    // A wait of 0 means the next frame, which suits a loop that waits for a condition.
    std::suspend_always yield_value(double seconds) {
        wait = seconds;
        return {};
    }
    void return_void() {}
    // Passes the error on through resume() to the catch in frame(). The coroutine then counts as
    // done and is not resumed again.
    void unhandled_exception() { throw; }

    double wait = 0;
};

namespace {

const std::filesystem::path folder = "Audit/Validation", resultFile = folder / "five-tabs-runtime.txt";

void check(bool isTrue, const std::string& message) {
    if (!isTrue) throw std::runtime_error(message);
    host::logInfo("FIVE TAB RUNTIME PASS: " + message);
}

// Unlike the host's inTab() this one returns the answer and lets errors through, so they fail the
// test.
template <class Answer> auto inTab(int tab, Answer answer) {
    TabScope scope(tab - 1);
    return answer();
}

int ticksOf(int tab) { return GameCanvas::gameTick.of(tab - 1); }

bool showsLogin(int tab) {
    Ref<LoginScreen> login = GameCanvas::login.of(tab - 1);
    return login && GameCanvas::currentScreen.of(tab - 1) == login;
}

bool hasAllLogins() {
    for (int tab = 1; tab <= maxTabs; ++tab)
        if (!showsLogin(tab)) return false;
    return true;
}

// What the test types into the login fields of each tab.
struct Typed {
    const char* name;
    // A reference to the per-tab slot, so it also finds fields that are made later.
    PerTab<Ref<TField>>& field;

    // Differs for each tab, such as tfusername3, so a field shared between tabs would show the
    // wrong number.
    std::string text(int tab) const { return name + std::to_string(tab); }
    bool isThere(int tab) const { return field.of(tab - 1)->getText() == text(tab); }
};
const std::array<Typed, 2> typed{
    {{"tfusername", LoginScreen::tfusername}, {"tfpassword", LoginScreen::tfpassword}}};

} // namespace

FiveTabSmoke::FiveTabSmoke(FiveTabHost& tabs) : tabs(tabs), routine(run()), resumeAt(host::seconds()) {}

FiveTabSmoke::~FiveTabSmoke() { routine.handle.destroy(); }

void FiveTabSmoke::frame(double) {
    if (routine.handle.done() || host::seconds() < resumeAt) return;
    try {
        routine.handle.resume();
        resumeAt = host::seconds() + routine.handle.promise().wait;
    } catch (const std::exception& fault) {
        host::logError(std::string("FIVE TAB RUNTIME FAILED: ") + fault.what());
        host::loop().quit(2);
    }
}

FiveTabSmoke::Routine FiveTabSmoke::run() {
    std::filesystem::remove(resultFile); // an earlier test's would hide that this one failed
    co_yield 1;
    checkStart();
    co_yield 3;

    // Kept to compare addresses: after closing and opening again the same client must be there.
    const host::Component* secondClient = tabs.client(2);
    check(secondClient, "tab 2 creates its client on demand");
    tabs.close(2);
    // Read after the close, so that any later tick counts as a failure.
    int closedTick = ticksOf(2);
    co_yield 0.5;
    checkClosing();
    check(ticksOf(2) == closedTick, "closed tab does not keep updating");
    tabs.open(2);
    check(tabs.client(2) == secondClient, "reopen reuses isolated client without duplicates");

    for (int tab : {3, 4, 5}) tabs.open(tab);
    // Looks once a frame until the logins are there or 45 seconds are over; the check below tells
    // the two apart. Only then may the login fields be used.
    double limit = host::seconds() + 45;
    while (!hasAllLogins() && host::seconds() < limit) co_yield 0;
    check(hasAllLogins(), "all five login screens initialize within 45s");
    co_yield 1;

    std::array<int, maxTabs> ticks;
    for (int tab = 1; tab <= maxTabs; ++tab) {
        check(tabs.client(tab), "one client runs in tab " + std::to_string(tab));
        for (const Typed& entry : typed) entry.field.of(tab - 1)->setText(entry.text(tab));
        // Ticks are noted for each tab and compared a second later. Just one tab is active then,
        // so the others prove that they run in the background.
        ticks[tab - 1] = ticksOf(tab);
    }
    co_yield 1;
    for (int tab = 1; tab <= maxTabs; ++tab)
        check(ticksOf(tab) != ticks[tab - 1], "background update advances tab " + std::to_string(tab));

    for (int tab = 1; tab <= maxTabs; ++tab) {
        tabs.select(tab);
        // Gives the switch some frames to do harm before the fields are read again.
        co_yield 0.25;
        check(tabs.activeTab() == tab, "selected tab " + std::to_string(tab));
        for (const Typed& entry : typed)
            check(entry.isThere(tab),
                  std::string("switching preserves ") + entry.name + " for tab " + std::to_string(tab));
    }
    inTab(3, [] { ClientSlot::Logout(); });
    check(typed[0].isThere(1), "logout tab 3 leaves tab 1 credentials intact");

    tabs.select(1);
    tabs.togglePanel();
    // Lets a frame pass with the panel open before the picture is taken.
    co_yield 0;
    std::filesystem::create_directories(folder);
    if (host::screen().isShown()) {
        std::filesystem::path picture = folder / "five-tabs-runtime.png";
        // An old picture would satisfy the check below. The second of waiting leaves time for the
        // new one to be written.
        std::filesystem::remove(picture);
        host::screen().capture(picture);
        co_yield 1;
        check(std::filesystem::exists(picture), "rendered five-tab screenshot saved");
    }
    constexpr std::string_view result = "PASS: only tab 1 starts; icon panel, explicit open/close, stopped ticks, "
                                        "independent credentials and background updates.\n";
    // Written after the last check, so the file exists only when the whole script has passed.
    host::writeFile(resultFile, Bytes(result.begin(), result.end()));
    host::logInfo("FIVE TAB RUNTIME ALL CHECKS PASSED");
    host::loop().quit(0);
}

// Leaves tab 2 running and active with the panel closed; the closing test in run() builds on that.
void FiveTabSmoke::checkStart() {
    check(tabs.isRunning(1) && tabs.activeTab() == 1, "startup runs tab 1");
    for (int tab = 2; tab <= maxTabs; ++tab) {
        check(!tabs.isRunning(tab), "startup leaves tab " + std::to_string(tab) + " off");
        check(!tabs.client(tab), "closed tabs have no client components at startup");
    }
    tabs.select(2);
    check(tabs.activeTab() == 1 && !tabs.isRunning(2), "shortcut selection cannot launch a closed tab");
    tabs.togglePanel();
    check(tabs.isPanelOpen() && !tabs.acceptsKeys(1) && !tabs.acceptsPointer(1),
          "icon panel blocks gameplay input");
    // open() ends in select(), which also closes the panel opened above.
    tabs.open(2);
    check(tabs.isRunning(2) && tabs.activeTab() == 2 && !tabs.isPanelOpen(),
          "explicit Open starts and selects tab 2");
}

void FiveTabSmoke::checkClosing() {
    check(!tabs.isRunning(2) && tabs.activeTab() == 1,
          "closing selected tab stops its client and returns to tab 1");
    // The session is kept per tab, so it is asked inside the scope of tab 2, although tab 1 is
    // active by now.
    check(!inTab(2, [] { return Session_ME::connected() || Session_ME::connecting(); }), "closed tab disconnects");
}

} // namespace duskhold
