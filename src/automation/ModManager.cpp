#include "automation/ModManager.h"

#include "app/GameCanvas.h"
#include "game/GameScreen.h"
#include "net/GlobalLogicHandler.h"

namespace duskhold {

PerTab<float> ModManager::gameSpeed = 1.0f;
PerTab<bool> ModManager::isAutoLogin = true;
PerTab<bool> ModManager::manualLogoutRequested;

void ModManager::Update() {
    if (GameCanvas::currentScreen() == GameCanvas::game()) manualLogoutRequested() = false;
}

void ModManager::NotifyManualLogout() {
    manualLogoutRequested() = true;
    GlobalLogicHandler::isDisConect() = false;
    GlobalLogicHandler::timeReconnect() = 0;
    GameCanvas::timenextLogin() = 0;
    GameCanvas::countLogin() = 0;
}

} // namespace duskhold
