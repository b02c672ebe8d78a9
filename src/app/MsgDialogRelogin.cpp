#include "app/MsgDialog.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/dialogs/DisconnectDialog.h"
#include "app/iCommand.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/LoadMapScreen.h"
#include "login/LoginScreen.h"
#include "login/SelectCharScreen.h"
#include "login/SharedAccount.h"
#include "net/GlobalLogicHandler.h"
#include "net/GlobalService.h"
#include "net/Session_ME.h"
#include "platform/mSystem.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

PerTab<bool> MsgDialog::isAutologin;

namespace {

bool isOnLogin() { return GameCanvas::currentScreen() == GameCanvas::login(); }
bool isLoadingMap() { return GameCanvas::currentScreen() == GameCanvas::load(); }

void forgetRelogin() {
    GlobalLogicHandler::clearReconnect();
    MsgDialog::isAutologin() = false;
}

// Asks the server for the way back to the character that was played last.
void requestLogin(const Account& account) {
    Session_ME::close(); // it may stand and never answer
    GameCanvas::connect();
    Player::resetPlayer();
    LoginScreen::login(account, SelectCharScreen::IDCHAR(), LoadMap::Area());
}

} // namespace

void MsgDialog::showDisconnect() {
    Buttons buttons;
    if (SelectCharScreen::isSelectOk() && !isOnLogin() && !isLoadingMap())
        buttons.addElement(make<iCommand>(T().again, LOGIN_AGAIN));
    buttons.addElement(make<iCommand>(T().exit, EXIT));
    GameCanvas::end_All_Dialogs(); // the game is lost, and with it all that would come back
    GameCanvas::setDialog(make<DisconnectDialog>(buttons));
}

void MsgDialog::watchLogin() {
    constexpr int patience = 24'000, patienceAfterWaiting = 16'000; // milliseconds
    const int64_t now = mSystem::currentTimeMillis(), begun = GameCanvas::countLogin();
    if (begun > 0 && now - begun >= (isLoadingMap() ? patienceAfterWaiting : patience)) giveUpLogin();
    if (!GlobalLogicHandler::isDisConect() || now < GlobalLogicHandler::timeReconnect()) return;
    if (SharedAccount::isInAnotherTab()) return GlobalLogicHandler::armRelogin();
    relogin();
}

// The answer may still come: the link stands until the next attempt.
void MsgDialog::giveUpLogin() {
    GameCanvas::countLogin() = 0;
    GlobalLogicHandler::armRelogin();
    if (isLoadingMap())
        GameCanvas::start_Wait_Dialog(T().Logifail, make<iCommand>(T().close, BLANK_LOGIN));
    else
        showDisconnect();
}

// Logs in with the last account and goes back to the character that was played.
void MsgDialog::relogin() {
    Account account = LoginScreen::accountForRelogin();
    if (!GameCanvas::currentScreen()->isBeforeGame() || account.isEmpty()) GameCanvas::login()->Show();
    if (account.isEmpty()) return forgetRelogin();

    requestLogin(account);
    isAutologin() = true;
    SelectCharScreen::isListNew() = false;
    GameCanvas::start_Wait_Dialog(T().dangdangnhap, make<iCommand>(T().close, CANCEL_LOGIN));
}

void MsgDialog::commandTab(int index, int) {
    GameCanvas::clearKeyHold();
    GameCanvas::clearKeyPressed();
    switch (index) {
    case LOGIN_AGAIN: return loginAgain();
    case EXIT: return leave();
    case BLANK_LOGIN: return returnToBlankLogin();
    }
    closeDialog();
    if (index == CLOSE) forgetRelogin();
    if (index == CANCEL_LOGIN) {
        ModManager::NotifyManualLogout();
        Session_ME::close();
    }
    if (index == ARENA) GlobalService::arena(ARENA);
}

void MsgDialog::loginAgain() {
    bool wasPlaying = !isOnLogin() && !isLoadingMap();
    GameCanvas::login()->Show();
    Account account = LoginScreen::accountForRelogin();
    forgetRelogin();
    if (wasPlaying && !account.isEmpty()) requestLogin(account);
}

void MsgDialog::leave() {
    Session_ME::close();
    Player::resetPlayer();
    GameCanvas::login()->Show();
    ModManager::NotifyManualLogout();
}

void MsgDialog::returnToBlankLogin() {
    Session_ME::close();
    GameCanvas::login()->Show();
    ModManager::NotifyManualLogout();
    Player::resetPlayer();
    GameScreen::player() = make<Player>(0, 0, "unname", 0, 0);
    SelectCharScreen::reSelect() = false;
}

} // namespace duskhold
