#include "game/GameScreen.h"

namespace duskhold {

void GameScreen::addEffectKill(int, int, int, const Targets&) {}
void GameScreen::addEffectKill(int, int, int, const Targets&, int) {}
void GameScreen::addEffectKill(int, int, int, int, int, int, int, int) {}
void GameScreen::addEffectKillSubTime(int, int, int, int, int, int, int, int, int) {}
void GameScreen::addEffectKillSubTime(int, int, int, const Targets&, int, int) {}
void GameScreen::addEffectKillTime(int, int, int, const Targets&, int, int) {}
void GameScreen::addEffectKill(int, int, int, int, int, int) {}
void GameScreen::addEffectNew(int, int, int, int, int, int, int, int, bool) {}
void GameScreen::checkAddEff(int, int, int, int, int, int, int, int, bool) {}
void GameScreen::StartEffect_Chiemthanh(int, int) {}

void GameScreen::addEffectEndKill(int, int, int) {}
void GameScreen::addEffectEndKill_Time(int, int, int, int64_t) {}
void GameScreen::addEffectEndKill_Direction(int, int, int, int, int) {}
void GameScreen::addEffectEndFromSv(int, int, int, int) {}
void GameScreen::addEffect2Vector(const Ref<MainEffect>&) {}

void GameScreen::addEffectNum(const std::string&, int, int, int) {}
void GameScreen::addEffectNum(const std::string&, int, int, int, int) {}
void GameScreen::addEffectNum(const std::string&, int, int, int, int, int) {}

void GameScreen::startNewMagicBeam(int, const Ref<MainObject>&, const Ref<MainObject>&, int, int, int, int, int,
                                   int) {}
void GameScreen::startNewArrow(int, const Ref<MainObject>&, const Ref<MainObject>&, int, int, int, int, int) {}
void GameScreen::AddEffWeather(int, int, int, int) {}
void GameScreen::addEffInMap(int, int, int, int) {}
void GameScreen::addSoundEff(int) {}

} // namespace duskhold
