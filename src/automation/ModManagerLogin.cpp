// Coming back after a lost line.
//
// The lost-connection dialog has its own automatic login, which is armed while GlobalLogicHandler::isDisConect
// holds. It comes first. Here it goes on where that one was never armed, as in a village, or has given up.
#include "automation/ModManager.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/MsgDialog.h"
#include "app/dialogs/DisconnectDialog.h"
#include "game/GameScreen.h"
#include "login/LoginScreen.h"
#include "login/LoginSettingDialog.h"
#include "login/SharedAccount.h"
#include "net/GlobalLogicHandler.h"
#include "net/Session_ME.h"
#include "platform/mSystem.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

PerTab<bool> ModManager::manualLogoutRequested;

namespace {

constexpr int pause = 4000; // milliseconds between two attempts

PerTab<int64_t> lastLoginAttempt;
// The player has been in the game since he last took over.
PerTab<bool> hasEverLoggedIn;

// Somebody else logs in soon: the dialog, or the load screen when the server has named a time. One who is overdue
// has given up. Nobody does while automatic login gives way.
bool isLoginDue(int64_t now) {
    bool isArmed = GlobalLogicHandler::isDisConect() && now < GlobalLogicHandler::timeReconnect() + pause;
    return isArmed || now < std::max(GameCanvas::timenextLogin(), GlobalLogicHandler::restsUntil()) + pause;
}

} // namespace

bool ModManager::CanAutoReconnect() { return isAutoLogin() && hasEverLoggedIn() && !manualLogoutRequested(); }

void ModManager::NotifyManualLogout() {
    manualLogoutRequested() = true;
    SharedAccount::giveBack();
    leaveLoginToPlayer();
}

void ModManager::leaveLoginToPlayer() {
    hasEverLoggedIn() = false;
    MsgDialog::isAutologin() = false;
    GlobalLogicHandler::isDisConect() = false;
    GlobalLogicHandler::timeReconnect() = 0;
    GameCanvas::timenextLogin() = GameCanvas::countLogin() = 0;
}

void ModManager::NotifyGameplayConnected() { hasEverLoggedIn() = true; }

void ModManager::updateAutoReconnect() {
    int64_t now = mSystem::currentTimeMillis();
    if (!CanAutoReconnect() || Session_ME::connected() || Session_ME::connecting()) return;
    if (isLoginDue(now) || now - lastLoginAttempt() <= pause || SharedAccount::isInAnotherTab()) return;
    lastLoginAttempt() = now;
    DoAutoLogin();
}

void ModManager::DoAutoLogin() {
    if (GameCanvas::currentScreen() != GameCanvas::login()) {
        Player::resetPlayer();
        GameCanvas::login()->Show();
        return GameCanvas::end_Dialog();
    }
    // The news that the line is lost is no reason to leave it so.
    if (GameCanvas::currentDialog().as<DisconnectDialog>()) GameCanvas::end_Dialog();
    const bool isBusy =
        LoginSettingDialog::isShowSetting() || GameCanvas::currentDialog() || GameCanvas::subDialog();
    if (isBusy && !isPlayerAway()) return;
    MsgDialog::isAutologin() = LoginScreen::repeatLogin();
}

} // namespace duskhold
