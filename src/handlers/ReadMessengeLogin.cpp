// From the login to the list of characters.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/MsgDialog.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/LoadMapScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "game/TimecountDown.h"
#include "handlers/CharacterRecords.h"
#include "items/MainItem.h"
#include "login/CreateChar.h"
#include "login/LoginScreen.h"
#include "login/SelectCharScreen.h"
#include "net/GlobalLogicHandler.h"
#include "net/Session_ME.h"
#include "platform/mSystem.h"
#include "social/MainClan.h"
#include "world/Other_Players.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {

// Stands for the own character until the server has sent it.
Ref<Player> nobody() { return make<Player>(0, 0, "unname", 0, 0); }

Ref<MainObject> readCharacter(myReader& in) {
    int ID = in.readInt();
    auto character = make<Other_Players>(ID, MainObject::CAT_PLAYER, in.readUTF(), 0, 0);
    int head = in.readByte(), hair = in.readByte(), eye = in.readByte();
    Wearing wearing = readWearing(in, WearingOrder::SlotFirst);
    character->Lv = static_cast<int16_t>(in.readShort());
    character->clazz = static_cast<int8_t>(in.readByte());
    in.readShort();
    character->myClan = readClan(in, ClanForm::WithoutId);
    character->setInfo(head, eye, hair);
    character->setWearingListChar(wearing);
    return character;
}

// He is logged in, and chooses or makes a character: what the server refuses now is a name.
bool isAmongCharacters() {
    const Ref<MainScreen>& screen = GameCanvas::currentScreen();
    const bool isLoginOpen = GameCanvas::countLogin() > 0 || GlobalLogicHandler::isDisConect();
    return !isLoginOpen && (screen == GameCanvas::selectChar() || screen == GameCanvas::createChar());
}

} // namespace

void ReadMessenge::Login_Ok(myReader& in) {
    GlobalLogicHandler::loginGetsOn();
    GlobalLogicHandler::loginAccepted();
    LoadMap::load_Table_Map(in.readBytes(in.readShort()));
    GameScreen::vecTimecountDown().removeAllElements();
    GameScreen::textServer().clear();
    PaintInfoGameScreen::idicon() = -1;
}

void ReadMessenge::Login_Fail(myReader& in) {
    const bool isName = isAmongCharacters();
    GameCanvas::countLogin() = 0;
    GameCanvas::start_Ok_Dialog(in.readUTF());
    int forbidsRelogin = in.readByte(); // 0 when it is missing
    if (forbidsRelogin == 0 || forbidsRelogin == 1) GlobalLogicHandler::isMelogin() = forbidsRelogin == 1;
    if (GlobalLogicHandler::isMelogin()) ModManager::NotifyManualLogout(); // the next login is the player's
    if (isName) return;
    GlobalLogicHandler::loginRefused();
    if (MsgDialog::isAutologin() || ModManager::CanAutoReconnect()) GlobalLogicHandler::armRelogin();
    // The server hangs up now. On the login screen that is no news, and would hide what it said.
    if (GameCanvas::currentScreen() == GameCanvas::login()) Session_ME::close();
}

void ReadMessenge::Register(myReader& in) {
    bool isMade = in.readBoolean();
    std::string text = in.readUTF();
    if (isMade) GameCanvas::login()->showMainView();
    GameCanvas::start_Ok_Dialog(text);
}

void ReadMessenge::lastlogout(myReader& in) {
    // A server that names no time, or a longer one than the byte holds, is not asked over and over.
    constexpr int shortestWait = 4; // seconds
    int wait = std::max(in.readByte(), shortestWait);
    GameCanvas::timenextLogin() = mSystem::currentTimeMillis() + int64_t{1000} * wait;
    GameCanvas::countLogin() = 0;
    GlobalLogicHandler::clearReconnect(); // the server says when
    Session_ME::close();
    GameScreen::player() = nobody();
    LoadMapScreen::isNextMap() = false;
    GameCanvas::load()->Show(); // counts the seconds down and logs in again
}

void ReadMessenge::listChar(myReader& in) {
    GameCanvas::countLogin() = 0;
    LoginScreen::keepAccepted();
    GlobalLogicHandler::clearReconnect(); // the client may have given up on a slow server
    GameScreen::isMapLang() = false;      // where he was; here a lost line is to come back
    if (GameCanvas::currentScreen() == GameCanvas::createChar()) MsgDialog::isAutologin() = false; // he chooses
    GameScreen::player() = nobody();
    Item::forgetPossessions(); // the next character has things of his own
    mVector<Ref<MainObject>> characters;
    int count = in.readByte();
    for (int i = 0; i < count; ++i) characters.addElement(readCharacter(in));
    GameCanvas::selectChar()->setPosPaint(characters);
    if (count > 0) {
        GameCanvas::selectChar()->Show();
    } else {
        GameCanvas::createChar() = make<CreateChar>();
        GameCanvas::createChar()->Show();
    }
    LoginScreen::tellWhatWasNotKept();
}

} // namespace duskhold
