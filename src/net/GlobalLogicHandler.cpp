#include "net/GlobalLogicHandler.h"

#include "app/GameCanvasServers.h"
#include "app/MsgDialog.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "host/Clock.h"
#include "login/SharedAccount.h"

#include <algorithm>
#include <utility>

namespace duskhold {

PerTab<bool> GlobalLogicHandler::isDisconnect;
PerTab<bool> GlobalLogicHandler::isDisConect;
PerTab<int64_t> GlobalLogicHandler::timeReconnect;
PerTab<bool> GlobalLogicHandler::isMelogin;

namespace {

constexpr int64_t shortestPause = 30'000, longestPause = 900'000; // milliseconds

// How patient automatic login is. It gives way to whoever turns it away.
struct Patience {
    int64_t pause = shortestPause; // milliseconds
    int64_t until = 0;             // it rests; milliseconds since 1970
    int64_t accepted = 0;          // the automatic login that still stands, milliseconds since 1970; else 0
};
PerTab<Patience> patience;

void giveWay() {
    Patience& own = patience();
    own.pause = std::min(2 * own.pause, longestPause);
    own.until = host::milliseconds() + own.pause;
    own.accepted = 0;
}

// Somebody else plays with the same account, and has just logged in again. Unless the server has said so, only the
// line may have broken: then nobody played while the character was away. But a server that hangs up within seconds
// doesn't want him.
bool isThrownOut(bool isSaid) {
    constexpr int atOnce = 10'000, soon = 90'000; // milliseconds
    const int64_t accepted = std::exchange(patience().accepted, 0);
    if (accepted == 0) return false;
    const int64_t stood = host::milliseconds() - accepted;
    if (stood < atOnce || (stood < soon && (isSaid || SharedAccount::wasPlayedMeanwhile()))) return true;
    patience() = {};
    return false;
}

} // namespace

void GlobalLogicHandler::onDisconnect() {
    isDisconnect() = true;
    SharedAccount::lose();
    const bool mustGiveWay = isThrownOut(false);
    if (mustGiveWay) giveWay();
    if (mustGiveWay || !GameScreen::isMapLang()) armRelogin();
}

void GlobalLogicHandler::onConnectionFail() {
    isDisconnect() = true;
    if (MsgDialog::isAutologin() || ModManager::CanAutoReconnect()) armRelogin();
}

void GlobalLogicHandler::armRelogin() {
    if (!ModManager::isAutoLogin() || ModManager::manualLogoutRequested() || isMelogin()) return;
    isDisConect() = true;
    timeReconnect() = host::milliseconds() + patience().pause;
}

void GlobalLogicHandler::loginAccepted() {
    SharedAccount::take();
    if (MsgDialog::isAutologin())
        patience().accepted = host::milliseconds();
    else
        patience() = {};
}

void GlobalLogicHandler::loginRefused() {
    const bool isAutomatic = MsgDialog::isAutologin() || isThrownOut(true);
    if (!isAutomatic) patience() = {};
    giveWay();
}

int64_t GlobalLogicHandler::restsUntil() { return patience().until; }

void GlobalLogicHandler::loginGetsOn() {
    if (GameCanvas::countLogin() > 0) GameCanvas::countLogin() = host::milliseconds();
}

void GlobalLogicHandler::clearReconnect() {
    isDisConect() = false;
    timeReconnect() = 0;
    isMelogin() = false;
}

} // namespace duskhold
