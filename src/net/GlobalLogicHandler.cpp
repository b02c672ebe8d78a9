#include "net/GlobalLogicHandler.h"

#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "platform/mSystem.h"

namespace duskhold {

PerTab<bool> GlobalLogicHandler::isDisconnect, GlobalLogicHandler::isDisConect, GlobalLogicHandler::isMelogin;
PerTab<int64_t> GlobalLogicHandler::timeReconnect;

void GlobalLogicHandler::onDisconnect() {
    constexpr int64_t pause = 30'000;
    isDisconnect() = true;
    isDisConect() = !ModManager::manualLogoutRequested() && !isMelogin() && !GameScreen::isMapLang();
    timeReconnect() = isDisConect() ? mSystem::currentTimeMillis() + pause : 0;
}

void GlobalLogicHandler::clearReconnect() {
    isDisConect() = isMelogin() = false;
    timeReconnect() = 0;
}

} // namespace duskhold
