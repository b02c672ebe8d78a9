// From the login to the list of characters.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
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
#include "social/MainClan.h"
#include "world/Other_Players.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {

using State = GlobalLogicHandler::State;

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

} // namespace

void ReadMessenge::Login_Ok(myReader& in) {
    GlobalLogicHandler::loginGetsOn();
    LoadMap::load_Table_Map(in.readBytes(in.readShort()));
    GameScreen::vecTimecountDown().removeAllElements();
    GameScreen::textServer().clear();
    PaintInfoGameScreen::idicon() = -1;
}

void ReadMessenge::Login_Fail(myReader& in) {
    const std::string text = in.readUTF();
    const State state = GlobalLogicHandler::state();
    // A slow server may answer when the client has given up.
    if (state == State::LoggingIn || state == State::LineLost ||
        (state == State::Loading && !SelectCharScreen::isSelectOk())) {
        GlobalLogicHandler::onRefusal();
        Session_ME::close(); // the server hangs up now, which is no news, and would hide what it said
        GameCanvas::login()->Show();
    }
    GameCanvas::start_Ok_Dialog(text);
    if (const int flag = in.readByte(); flag == 0 || flag == 1) GlobalLogicHandler::isMelogin() = flag;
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
    Session_ME::close();
    GameScreen::player() = nobody();
    LoadMapScreen::isNextMap() = false;
    GameCanvas::load()->Show(); // counts the seconds down
    GlobalLogicHandler::become(State::ToldToWait, wait);
}

void ReadMessenge::listChar(myReader& in) {
    LoginScreen::keepAccepted();
    GameScreen::player() = nobody();
    Item::forgetPossessions(); // the next character has things of his own
    mVector<Ref<MainObject>> characters;
    int count = in.readByte();
    for (int i = 0; i < count; ++i) characters.addElement(readCharacter(in));
    GameCanvas::selectChar()->setPosPaint(characters);
    GlobalLogicHandler::become(State::Choosing);
    // Who comes back by himself has a character: the server isn't ready yet.
    if (count <= 0 && GlobalLogicHandler::hasPlayed() && GlobalLogicHandler::isAutologin())
        return Session_ME::close();
    if (count > 0) {
        GameCanvas::selectChar()->Show();
    } else {
        GameCanvas::createChar() = make<CreateChar>();
        GameCanvas::createChar()->Show();
    }
    LoginScreen::tellWhatWasNotKept();
}

} // namespace duskhold
