#include "app/MsgDialog.h"

#include "app/GameCanvas.h"
#include "app/TemMidlet.h"
#include "app/iCommand.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/LoadMapScreen.h"
#include "game/WorldMapScreen.h"
#include "items/TabQuest.h"
#include "login/LoginScreen.h"
#include "login/SelectCharScreen.h"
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
    GameCanvas::connect();
    GlobalService::login(account.user, account.password, std::string(GameMidlet::version), "0", "0", "0",
                         SelectCharScreen::IDCHAR(), LoadMap::Area());
    Player::resetPlayer();
    if (WorldMapScreen::namePos().empty() || TabQuest::nameItemQuest().empty())
        GlobalService::send_cmd_server(Cmd_Message::NAME_SERVER);
    BoxDialog::closeDialog();
}

} // namespace

void MsgDialog::showDisconnect() {
    Buttons buttons;
    if (SelectCharScreen::isSelectOk() && !isOnLogin() && !isLoadingMap())
        buttons.addElement(make<iCommand>(T().again, LOGIN_AGAIN));
    buttons.addElement(make<iCommand>(T().exit, EXIT));
    GameCanvas::start_Select_Dialog(T().disconnect, buttons);
}

void MsgDialog::armRelogin() {
    constexpr int delay = 30'000;
    GlobalLogicHandler::isDisConect() = true;
    GlobalLogicHandler::timeReconnect() = mSystem::currentTimeMillis() + delay;
}

void MsgDialog::reloginWhenDue() {
    if (GlobalLogicHandler::isDisConect() && mSystem::currentTimeMillis() >= GlobalLogicHandler::timeReconnect())
        relogin();
}

void MsgDialog::relogin() {
    if (ModManager::manualLogoutRequested()) return;
    Account account = LoginScreen::accountForRelogin();
    if (GameCanvas::currentScreen()->isGameScr() || account.isEmpty()) GameCanvas::login()->Show();
    if (account.isEmpty()) return forgetRelogin();

    requestLogin(account);
    isAutologin() = true;
    GameCanvas::start_Wait_Dialog(T().dangdangnhap, make<iCommand>(T().close, CANCEL_LOGIN));
    GameCanvas::countLogin() = mSystem::currentTimeMillis();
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
    if (index == CLOSE || index == CANCEL_LOGIN) forgetRelogin();
    if (index == ARENA) GlobalService::arena(ARENA);
}

void MsgDialog::loginAgain() {
    bool wasPlaying = !isOnLogin() && !isLoadingMap();
    GameCanvas::login()->Show();
    Account account = LoginScreen::accountForRelogin();
    if (wasPlaying && !account.isEmpty()) requestLogin(account);
    forgetRelogin();
}

void MsgDialog::leave() {
    Player::resetPlayer();
    GameCanvas::login()->Show();
    forgetRelogin();
}

void MsgDialog::returnToBlankLogin() {
    Session_ME::close();
    GameCanvas::login()->Show();
    Player::resetPlayer();
    GameScreen::player() = make<Player>(0, 0, "unname", 0, 0);
    SelectCharScreen::reSelect() = false;
}

} // namespace duskhold
