#include "net/GlobalLogicHandler.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "game/LoadMapScreen.h"
#include "host/Clock.h"
#include "login/CreateChar.h"
#include "login/LoginScreen.h"
#include "login/SelectCharScreen.h"
#include "net/Session_ME.h"
#include "texts/T.h"

#include <algorithm>

namespace duskhold {

PerTab<bool> GlobalLogicHandler::isDisconnect, GlobalLogicHandler::isMelogin;

namespace {

using State = GlobalLogicHandler::State;

constexpr int pause = 4, minute = 60; // seconds

struct Login {
    State state = State::ByHand;
    int64_t until = 0;          // milliseconds since 1970; 0 for as long as it takes
    int64_t automaticSince = 0; // the same, for a login that the client has made by itself; else 0
    bool choosesByItself = false;
    bool hasPlayed = false;
    int timesThrownOut = 0;     // running, each time soon after an automatic login
    int turn = 0;               // the tab that has logged in last has the highest
    bool sharesAccount = false; // another tab was in the game with it at the same time
};
PerTab<Login> login;

bool isOut() { return login().state >= State::LineLost; }

// By himself, should he be out.
bool comesBack() {
    const bool isWanted = ModManager::isAutoLogin() && !GlobalLogicHandler::isMelogin();
    return isWanted || login().state == State::ToldToWait;
}
bool isLoadingMap() { return GameCanvas::currentScreen() == GameCanvas::load(); }

// With which the running tab plays, and on which server.
auto account() { return std::pair(LoginScreen::accountForRelogin().user, GameCanvas::IndexServer()); }

// Who is in the game beside another tab with his account: the server lets each of its characters play.
void noticeSharedAccount(Login& own) {
    const auto shared = account();
    for (int tab = 0; tab < maxTabs; ++tab) {
        if (tab == runningTab() || login.of(tab).state != State::Playing) continue;
        const TabScope scope(tab);
        if (account() == shared) own.sharesAccount = login().sharesAccount = true;
    }
}

// Seconds; 0 for as long as it takes.
int usualTime(State state) {
    switch (state) {
    case State::LoggingIn: return isLoadingMap() ? 16 : 24;
    case State::Loading: return 3 * minute + 1;
    case State::LineLost:
    case State::Refused:
    case State::ThrownOut: return minute / 2;
    default: return 0;
    }
}

// The answer may still come: the link stands until the next attempt.
void giveUp() {
    const bool isLogin = login().state == State::LoggingIn;
    GlobalLogicHandler::become(State::LineLost);
    if (isLogin && isLoadingMap())
        GameCanvas::start_Wait_Dialog(T().Logifail, make<iCommand>(T().close, MsgDialog::BLANK_LOGIN));
    else
        GlobalLogicHandler::isDisconnect() = true;
}

// Logs in with the last account, and goes back to the character that was played. Who is making another one
// chooses.
void comeBack() {
    const bool isMakingCharacter = GameCanvas::currentScreen() == GameCanvas::createChar();
    GlobalLogicHandler::become(State::LineLost); // should this come to nothing
    if (!GameCanvas::currentScreen()->isBeforeGame()) GameCanvas::login()->Show();
    if (!LoginScreen::repeatLogin()) return GlobalLogicHandler::NotifyManualLogout();
    login().automaticSince = host::milliseconds();
    login().choosesByItself = !isMakingCharacter;
    GameCanvas::start_Wait_Dialog(T().dangdangnhap, make<iCommand>(T().close, MsgDialog::CANCEL_LOGIN));
}

} // namespace

// --- how things stand ---

State GlobalLogicHandler::state() { return isOut() && otherTab() ? State::InAnotherTab : login().state; }

int GlobalLogicHandler::otherTab() {
    const auto claim = [isShared = login().sharesAccount] {
        return std::pair(account(), isShared ? SelectCharScreen::IDCHAR() : 0);
    };
    const auto own = claim();
    int last = runningTab();
    for (int tab = 0; tab < maxTabs; ++tab) {
        if (login.of(tab).turn <= login.of(last).turn) continue;
        const TabScope scope(tab);
        if (claim() == own && (!isOut() || comesBack())) last = tab;
    }
    return last == runningTab() ? 0 : last + 1;
}

int64_t GlobalLogicHandler::until() { return login().until; }

bool GlobalLogicHandler::isDisConect() { return isOut() && comesBack() && !otherTab(); }

int GlobalLogicHandler::secondsLeft() {
    const int64_t left = login().until - host::milliseconds();
    return isDisConect() && left > 0 ? static_cast<int>((left + 999) / 1000) : 0;
}

bool GlobalLogicHandler::hasPlayed() { return login().hasPlayed; }

// Nobody who is away chooses.
bool GlobalLogicHandler::isAutologin() {
    const Login& own = login();
    const bool isAway = own.hasPlayed && ModManager::isAutoLogin() && ModManager::isPlayerAway();
    return own.state == State::Choosing && (own.choosesByItself || isAway);
}

// --- what happens ---

void GlobalLogicHandler::become(State next) { become(next, usualTime(next)); }

void GlobalLogicHandler::become(State next, int seconds) {
    Login& own = login();
    if (own.state == State::ByHand && next != State::LoggingIn) return;
    own.state = next;
    own.until = seconds ? host::milliseconds() + int64_t{1000} * seconds : 0;
    if (next != State::Playing) return;
    own.hasPlayed = true;
    noticeSharedAccount(own);
}

void GlobalLogicHandler::update() {
    const Login& own = login();
    // Whoever closes the line, as for a message that nobody can play without, need not say so here.
    const bool hasLine = Session_ME::connected() || Session_ME::connecting();
    if (own.state != State::ByHand && !isOut() && !hasLine) onDisconnect(false);
    const bool isOver = own.until && host::milliseconds() >= own.until;
    if (isOver && !isOut()) return giveUp();
    if (isOver && isDisConect()) return comeBack();
    // The login screen has its buttons, and the load screen counts the seconds down.
    const bool isTold = GameCanvas::currentScreen() == GameCanvas::login() || (isLoadingMap() && isDisConect());
    if (isOut() && !isTold && !GameCanvas::currentDialog()) isDisconnect() = true;
}

// Somebody may play on his phone while the computer at home is on: whom the server throws out three times running,
// each time soon after he has come back by himself, leaves the character to the other one for a while. In a
// village a broken line keeps nobody waiting.
void GlobalLogicHandler::onDisconnect(bool isByServer) {
    constexpr int mostTimes = 3, rest = 5 * minute;
    constexpr int64_t longStay = 2 * minute * 1000; // milliseconds
    isDisconnect() = true;
    if (isOut()) return;
    Login& own = login();
    const bool isThrownOut = isByServer && own.state != State::LoggingIn;
    own.timesThrownOut += isThrownOut;
    if (host::milliseconds() - own.automaticSince >= longStay) own.timesThrownOut = 0;
    if (isThrownOut) {
        become(State::ThrownOut, own.timesThrownOut < mostTimes ? usualTime(State::ThrownOut) : rest);
    } else {
        become(State::LineLost, GameScreen::isMapLang() ? pause : usualTime(State::LineLost));
    }
}

void GlobalLogicHandler::onConnectionFail() {
    isDisconnect() = true;
    if (login().automaticSince || hasPlayed())
        become(State::LineLost, pause);
    else
        NotifyManualLogout();
}

void GlobalLogicHandler::onLogin() {
    Login& own = login();
    own.automaticSince = 0;
    own.choosesByItself = isMelogin() = false;
    for (int tab = 0; tab < maxTabs; ++tab) own.turn = std::max(own.turn, login.of(tab).turn + 1);
    become(State::LoggingIn);
}

void GlobalLogicHandler::loginGetsOn() {
    if (login().state == State::LoggingIn) become(State::LoggingIn);
}

void GlobalLogicHandler::onRefusal() {
    if (hasPlayed())
        become(State::Refused);
    else
        NotifyManualLogout();
}

void GlobalLogicHandler::goIntoGame() { login().choosesByItself = ModManager::isAutoLogin(); }

void GlobalLogicHandler::NotifyManualLogout() { login() = {}; }

} // namespace duskhold
