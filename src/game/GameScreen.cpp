#include "game/GameScreen.h"

#include "app/GameCanvas.h"
#include "app/iCommand.h"
#include "skills/DataSkillEff.h"
#include "skills/ImageEffect.h"
#include "social/MainHelp.h"
#include "world/CharPartInfo.h"
#include "world/ObjectData.h"
#include "world/Player.h"

namespace duskhold {

PerTab<Ref<Player>> GameScreen::player;
PerTab<mVector<Ref<MainObject>>> GameScreen::Vecplayers;
PerTab<Weak<MainObject>> GameScreen::ObjFocus;
PerTab<mVector<std::string>> GameScreen::VecInfoServer, GameScreen::VecInfoChar;
PerTab<Ref<iCommand>> GameScreen::cmdListFriend, GameScreen::cmdParty, GameScreen::cmdSetPk,
    GameScreen::cmdSetDoSat, GameScreen::cmdMenuAuto;
PerTab<Ref<MainHelp>> GameScreen::help;
PerTab<bool> GameScreen::isMapLang;
PerTab<int> GameScreen::timeResetCam;
PerTab<bool> GameScreen::isMoveCamera;

void GameScreen::update() {
    constexpr int ticksBetweenSweeps = 200;
    if (GameCanvas::gameTick() % ticksBetweenSweeps != 0) return;
    // Strangers come and go; what they wore goes after them.
    CharPartInfo::removeIdle();
    DataSkillEff::removeIdle();
    ImageEffect::removeIdle();
    ObjectData::removeIdle();
}

} // namespace duskhold
