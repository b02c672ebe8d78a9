#include "login/SharedAccount.h"

#include "app/GameCanvasServers.h"
#include "host/Clock.h"
#include "login/LoginScreen.h"
#include "platform/PerTab.h"

#include <string>

namespace duskhold {

namespace {

// The account that a tab has taken, until it takes another one.
struct Taken {
    std::string user;
    int server = -1;
    int64_t time = 0;    // milliseconds since 1970
    bool isOut = false;  // the link has broken since
    bool isLeft = false; // to a tab that has taken it later
};
PerTab<Taken> taken;

bool hasAccount(int tab) {
    const Taken& other = taken.of(tab);
    return other.user == LoginScreen::accountForRelogin().user && other.server == GameCanvas::IndexServer();
}

} // namespace

void SharedAccount::take() {
    taken() = {LoginScreen::accountForRelogin().user, GameCanvas::IndexServer(), host::milliseconds()};
    for (int tab = 0; tab < maxTabs; ++tab)
        if (hasAccount(tab) && taken.of(tab).isOut) taken.of(tab).isLeft = true;
}

void SharedAccount::lose() {
    constexpr int atOnce = 10'000; // milliseconds
    taken().isOut = true;
    const int64_t now = host::milliseconds();
    for (int tab = 0; tab < maxTabs; ++tab) {
        const int64_t time = taken.of(tab).time;
        if (hasAccount(tab) && time > taken().time && now - time < atOnce) taken().isLeft = true;
    }
}

void SharedAccount::giveBack() { taken() = {}; }

int SharedAccount::otherTab() {
    int last = runningTab();
    for (int tab = 0; tab < maxTabs && taken().isLeft; ++tab)
        if (hasAccount(tab) && taken.of(tab).time > taken.of(last).time) last = tab;
    return last == runningTab() ? 0 : last + 1;
}

} // namespace duskhold
