#include "net/GlobalLogicHandler.h"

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
    isDisConect() = !ModManager::manualLogoutRequested() && !isMelogin() && !GameScreen::isMapLang();
    timeReconnect() = isDisConect() ? host::milliseconds() + reconnectDelay : 0;
}

void GlobalLogicHandler::clearReconnect() {
    isDisConect() = false;
    timeReconnect() = 0;
    isMelogin() = false;
}

} // namespace duskhold
