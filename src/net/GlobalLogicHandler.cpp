#include "net/GlobalLogicHandler.h"

#include "app/GameCanvasServers.h"
#include "app/MsgDialog.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "host/Clock.h"

namespace duskhold {

PerTab<bool> GlobalLogicHandler::isDisconnect;
PerTab<bool> GlobalLogicHandler::isDisConect;
PerTab<int64_t> GlobalLogicHandler::timeReconnect;
PerTab<bool> GlobalLogicHandler::isMelogin;

namespace {
constexpr int reconnectDelay = 30000; // milliseconds
} // namespace

void GlobalLogicHandler::onDisconnect() {
    isDisconnect() = true;
    if (!GameScreen::isMapLang()) armRelogin();
}

void GlobalLogicHandler::onConnectionFail() {
    isDisconnect() = true;
    if (MsgDialog::isAutologin() || ModManager::CanAutoReconnect()) armRelogin();
}

void GlobalLogicHandler::armRelogin() {
    if (!ModManager::isAutoLogin() || ModManager::manualLogoutRequested() || isMelogin()) return;
    isDisConect() = true;
    timeReconnect() = host::milliseconds() + reconnectDelay;
}

void GlobalLogicHandler::loginGetsOn() {
    if (GameCanvas::countLogin() > 0) GameCanvas::countLogin() = host::milliseconds();
}

void GlobalLogicHandler::clearReconnect() {
    isDisConect() = false;
    timeReconnect() = 0;
    isMelogin() = false;
}

} // namespace duskhold
