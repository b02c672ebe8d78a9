#include "game/GameScreen.h"

#include "app/iCommand.h"
#include "social/MainHelp.h"
#include "world/Player.h"

namespace duskhold {

PerTab<Ref<Player>> GameScreen::player;
PerTab<mVector<Ref<MainObject>>> GameScreen::Vecplayers;
PerTab<mVector<std::string>> GameScreen::VecInfoServer, GameScreen::VecInfoChar;
PerTab<Ref<iCommand>> GameScreen::cmdListFriend, GameScreen::cmdParty, GameScreen::cmdSetPk,
    GameScreen::cmdSetDoSat;
PerTab<Ref<MainHelp>> GameScreen::help;
PerTab<bool> GameScreen::isMapLang;
PerTab<int> GameScreen::timeResetCam;
PerTab<bool> GameScreen::isMoveCamera;

} // namespace duskhold
