#include "automation/ModManager.h"

#include "app/GameCanvas.h"
#include "net/GlobalLogicHandler.h"

namespace duskhold {

PerTab<float> ModManager::gameSpeed = 1.0f;
PerTab<bool> ModManager::manualLogoutRequested;

void ModManager::NotifyManualLogout() {
    manualLogoutRequested() = true;
    GlobalLogicHandler::isDisConect() = false;
    GlobalLogicHandler::timeReconnect() = 0;
    GameCanvas::timenextLogin() = 0;
    GameCanvas::countLogin() = 0;
}

} // namespace duskhold
