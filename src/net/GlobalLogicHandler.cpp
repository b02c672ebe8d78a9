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

constexpr int64_t minute = 60'000; // milliseconds
constexpr int64_t usualPause = minute / 2;

// How patient automatic login is with a server that turns it away.
struct Patience {
    int64_t rest = 0;     // the last one, milliseconds; 0 for none
    int64_t until = 0;    // it rests; milliseconds since 1970
    int64_t accepted = 0; // the login that still stands, milliseconds since 1970; else 0
};
PerTab<Patience> patience;

// The login stands no longer. Tells whether there was one.
bool endLogin() {
    constexpr int64_t lasting = 15 * minute;
    const int64_t accepted = std::exchange(patience().accepted, 0);
    if (accepted > 0 && host::milliseconds() - accepted >= lasting) patience().rest = 0;
    return accepted > 0;
}

// Who was thrown out leaves the character to somebody who plays it elsewhere; a server that refuses a login may
// only be full.
void giveWay() {
    Patience& own = patience();
    const int64_t now = host::milliseconds(), longest = endLogin() ? 60 * minute : 15 * minute;
    SharedAccount::lose();
    if (now < own.until) return; // the server has said so before it closed the link
    own.rest = std::min(std::max(4 * own.rest, usualPause), longest);
    own.until = now + own.rest;
}

} // namespace

void GlobalLogicHandler::onDisconnect(bool isByServer) {
    isDisconnect() = true;
    if (isByServer)
        giveWay();
    else
        endLogin();
    if (isByServer || !GameScreen::isMapLang()) armRelogin();
}

void GlobalLogicHandler::onConnectionFail() {
    isDisconnect() = true;
    if (MsgDialog::isAutologin() || ModManager::CanAutoReconnect()) armRelogin();
}

void GlobalLogicHandler::armRelogin() {
    if (!ModManager::isAutoLogin() || ModManager::manualLogoutRequested() || isMelogin()) return;
    isDisConect() = true;
    timeReconnect() = std::max(host::milliseconds() + usualPause, restsUntil());
}

void GlobalLogicHandler::loginAccepted() {
    SharedAccount::take();
    if (!MsgDialog::isAutologin()) patience() = {};
    patience().accepted = host::milliseconds();
}

void GlobalLogicHandler::loginRefused() { giveWay(); }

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
