/*
 * Lets the host act on one client from outside: take its input away, make it active, ask its state
 * or log it out. Apart from Id(), which names the running tab, the functions work on the state of
 * whichever tab is running, so the host calls them inside that tab's scope.
 */
#include "tabs/ClientSlot.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasScreens.h"
#include "app/TemCanvas.h"
#include "app/ipKeyboard.h"
#include "automation/FrameRateSettings.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "login/LoginScreen.h"
#include "net/GlobalLogicHandler.h"
#include "net/Session_ME.h"
#include "social/MsgChat.h"
#include "tabs/FiveTabHost.h"
#include "tabs/TabInput.h"
#include "texts/ClientTexts.h"
#include "world/Player.h"

namespace duskhold {

// Without a host there is a single client, and it counts as active.
bool ClientSlot::IsActive() { return !FiveTabHost::current() || FiveTabHost::current()->activeTab() == Id(); }

void ClientSlot::SuspendInput() {
    TabInput::clear();
    TemCanvas::clearInput();
    GameCanvas::clearAll();
    GameCanvas::keyAsciiPress() = 0;
    ipKeyboard::Cancel();
}

void ClientSlot::Activate() {
    // A client without a screen yet has nothing to apply.
    if (!GameCanvas::currentScreen()) return;
    FrameRateSettings::Initialize();
    ModManager::ApplyScreenTimeout();
}

std::string ClientSlot::Status() {
    if (!GameCanvas::login()) return TabTexts::isOpening;
    if (!Session_ME::connected()) return TabTexts::isLoggedOut;
    Ref<Player> player = GameScreen::player();
    return player && player->ID > 0 ? player->name : TabTexts::isConnected;
}

void ClientSlot::Logout() {
    // What was written to him stays only over a lost line.
    if (GlobalLogicHandler::state() == GlobalLogicHandler::State::Playing) GameCanvas::msgchat()->forgetAll();
    GlobalLogicHandler::NotifyManualLogout();
    Session_ME::close();
    SuspendInput();
    // A fresh player replaces the one who left, so Status() no longer finds the old name.
    GameScreen::player() = make<Player>(0, 0, "unname", 0, 0);
    if (GameCanvas::login()) GameCanvas::login()->Show();
}

} // namespace duskhold
