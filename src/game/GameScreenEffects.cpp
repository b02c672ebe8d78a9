#include "game/GameScreen.h"

#include "game/PaintInfoGameScreen.h"
#include "skills/AnimateEffect.h"
#include "skills/EffectEnd.h"
#include "skills/EffectManager.h"
#include "skills/EffectNum.h"
#include "skills/MagicBeam.h"
#include "world/Player.h"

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

// --- what remains of a hit ---

void GameScreen::addEffect2Vector(const Ref<MainEffect>& eff) {
    if (eff->levelPaint == -1)
        EffectManager::addLowEffect(eff);
    else
        EffectManager::addHiEffect(eff);
}

void GameScreen::addEffectEndKill(int type, int x, int y) { addEffect2Vector(make<EffectEnd>(type, x, y)); }
void GameScreen::addEffectEndKill_Time(int type, int x, int y, int64_t timeRemove) {
    addEffect2Vector(make<EffectEnd>(type, x, y, timeRemove));
}
void GameScreen::addEffectEndKill_Direction(int type, int x, int y, int direction, int levelPaint) {
    addEffect2Vector(make<EffectEnd>(type, x, y, direction, levelPaint));
}
void GameScreen::addEffectEndFromSv(int type, int id, int x, int y) {
    addEffect2Vector(make<EffectEnd>(type, id, x, y));
}

// --- floating texts ---

namespace {

// Takes the place of a text that is over.
void addNumber(const Ref<MainEffect>& number) {
    auto& numbers = GameScreen::VecNum();
    for (int i = 0; i < numbers.size(); ++i)
        if (Ref<MainEffect> old = numbers.elementAt(i); old->isStop && !old->isRemove)
            return numbers.setElementAt(number, i);
    numbers.addElement(number);
}

// In the crowd of a castle siege the own character's are enough.
bool isWorthSaying(int idFrom) {
    return !PaintInfoGameScreen::isMapchienthanh() || (GameScreen::player() && GameScreen::player()->ID == idFrom);
}

} // namespace

void GameScreen::addEffectNum(const std::string& content, int x, int y, int typeColor) {
    addNumber(make<EffectNum>(content, x, y, typeColor));
}
void GameScreen::addEffectNum(const std::string& content, int x, int y, int typeColor, int idFrom) {
    addEffectNum(content, x, y, typeColor, 0, idFrom);
}
void GameScreen::addEffectNum(const std::string& content, int x, int y, int typeColor, int sub, int idFrom) {
    if (isWorthSaying(idFrom)) addNumber(make<EffectNum>(content, x, y, typeColor, sub));
}

// --- what flies and falls ---

void GameScreen::startNewMagicBeam(int, const Ref<MainObject>& from, const Ref<MainObject>& to, int x, int y,
                                   int power, int effect, int effTail, int effEnd) {
    auto bolt = make<MagicBeam>(x, y, power, effect, *from, to);
    bolt->setEff(effTail, effEnd);
    arrowsUp().addElement(bolt);
}
void GameScreen::AddEffWeather(int type, int isSt, int num, int time) {
    vecWeather().addElement(make<AnimateEffect>(type, isSt != 0, num, time));
}
void GameScreen::addEffInMap(int, int, int, int) {}
void GameScreen::addSoundEff(int) {}

} // namespace duskhold
