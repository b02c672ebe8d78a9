#include "net/GlobalLogicHandler.h"

#include "app/GameCanvasServers.h"
#include "app/MsgDialog.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "host/Clock.h"
#include "login/SharedAccount.h"

#include <algorithm>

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
    int64_t rest = 0;  // the last one, milliseconds
    int64_t until = 0; // its end, milliseconds since 1970
    bool isLoggedIn = false;
};
PerTab<Patience> patience;

// Who was thrown out leaves the character to somebody who plays it elsewhere; a server that refuses a login may
// only be full.
void giveWay() {
    constexpr int64_t lasting = 15 * minute;
    SharedAccount::lose();
    Patience& own = patience();
    const int64_t now = host::milliseconds(), longest = own.isLoggedIn ? 60 * minute : 15 * minute;
    if (now < own.until) return; // the server has said so before it closed the link
    if (now - own.until >= lasting) own.rest = 0;
    own.rest = std::min(std::max(4 * own.rest, usualPause), longest);
    own.until = now + own.rest;
}

} // namespace

void GlobalLogicHandler::onDisconnect(bool isByServer) {
    isDisconnect() = true;
    if (isByServer) giveWay();
    patience().isLoggedIn = false;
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
    patience().isLoggedIn = true;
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
