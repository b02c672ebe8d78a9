/*
 * Plays flashes, and effects that last as long as some outside condition. Many rows name just a
 * picture, a life and a pace, and EffectEnd::paint steps through the frames for them. Others start
 * further effects through GameScreen from their update, at the second tick, at random or when they
 * end. The ice of END_EFF_DONG_BANG and the loop of END_EFF_Medusa_VongTron have no life in ticks:
 * they set endsItself and go by the state of a MainObject or by timeEnd.
 */
#include "game/GameScreen.h"
#include "platform/CRes.h"
#include "platform/mSystem.h"
#include "skills/EffectAuto.h"
#include "skills/EffectEndTable.h"
#include "skills/FrameImage.h"
#include "world/MainObject.h"

#include <algorithm>

namespace duskhold {

namespace {

using End = EffectEnd;

// Effects that start others do so in their second tick, when one has seen them.
bool isSecondTick(const End& effect) { return effect.f == 1; }

void addFireworks(End& effect) {
    // f is 1 in a single update, so the fireworks start once, however long this effect lives.
    if (isSecondTick(effect)) GameScreen::addEffectEndKill(End::END_PHAO_HOA, effect.x, effect.y);
}

void breakGround(End& effect) {
    if (!isSecondTick(effect)) return;
    constexpr int below = 20;
    for (int type : {End::END_ROCK, End::END_EFF_CAY_DAT})
        GameScreen::addEffectEndKill(type, effect.x, effect.y + below);
}

// The words of a new level rise through their place.
void paintRising(const End& effect, mGraphics& g) {
    constexpr int middle = 11, speed = 2;
    // f runs from 0 to 22 in a life of 23, so the words go from 22 pixels below the place to 22
    // above it.
    End::paintFrame(g, effect.fraImgEff, 0, effect.x, effect.y + (middle - effect.f) * speed);
}

// A copy arrives: a light under a pillar that opens, then a flash at its head.
void setUpCopy(End& effect) {
    effect.fraImgSubEff = make<FrameImage>(122);
    effect.fraImgSub2Eff = make<FrameImage>(14);
}
void paintCopy(const End& effect, mGraphics& g) {
    constexpr int flashFrom = 6, head = 20;
    if (effect.f >= flashFrom) {
        End::paintFrame(g, effect.fraImgSub2Eff, effect.f - flashFrom, effect.x, effect.y - head);
        return;
    }
    const int tick = std::max(effect.f, 0);
    End::paintFrame(g, effect.fraImgEff, tick, effect.x, effect.y);
    // The frames run backwards: 2, 2, 1, 1, 0, 0 over ticks 0 to 5. At tick 6 the index would be
    // negative, so the flash has to take over by then. The lower edge stands on the place, while
    // the light is centred on it.
    effect.fraImgSubEff->drawFrameEffectSkill(2 - tick / 2, effect.x, effect.y, 0,
                                              mGraphics::HCENTER | mGraphics::BOTTOM, g);
}

// Drains a beaten boss.
void drain(End& effect) {
    constexpr int drops = 83, lasting = 400;
    // Each tick has an even chance to start one, so the drops come irregularly, about 28 over the
    // life of 55.
    if (CRes::random(2) == 0) GameScreen::addEffectKill(drops, effect.x, effect.y, lasting, 0, 0);
}

void paintNothing(const End&, mGraphics&) {}

// The ice around somebody, which bursts when he thaws.
void freeze(End& effect) {
    constexpr int ice = 51;
    // thaw() and paintIce() use effAuto without a check, so it has to exist from set-up on.
    effect.effAuto = make<EffectAuto>(ice, effect.x, effect.y, 0, 0, EffectAuto::REPLAY, 0);
}
bool isFrozen(const End& effect) {
    const Ref<MainObject>& held = effect.objBeKillMain;
    // With somebody held, his own state decides and timeEnd is not looked at; the clock counts
    // where objBeKillMain is empty.
    return held ? held->isDongBang && !held->isLeaving() : mSystem::currentTimeMillis() <= effect.timeEnd;
}
void thaw(End& effect) {
    effect.effAuto->update();
    if (isFrozen(effect)) return;
    effect.removeEff();
    GameScreen::addEffectEndKill(End::END_PHAO_BANG, effect.x, effect.y);
}
void paintIce(const End& effect, mGraphics& g) { effect.effAuto->paint(g); }

void endByTime(End& effect) {
    // The picture loops until then, since endsItself keeps the life of 0 from ending the effect at
    // its first update.
    if (mSystem::currentTimeMillis() > effect.timeEnd) effect.removeEff();
}

// Life and pace belong together: 6 ticks at a pace of 2 show frames 0, 1 and 2, and a life that is
// longer than the picture starts it again.
constexpr EffectEndRow rows[] = {
    {.code = End::END_NUC_DAT, .image = 53, .life = 6, .pace = 2},
    {.code = End::END_EFF_WATER_BIG, .image = 29, .life = 3},
    {.code = End::END_FAR_NEAR, .image = 18, .life = 4, .pace = 2},
    {.code = End::END_KILL_PS_LV2, .image = 4, .life = 5},
    {.code = End::END_KILL_2KIEM_LV2, .image = 51, .life = 6, .pace = 2},
    {.code = End::END_KILL_2KIEM_LV2_BEGIN, .image = 52, .life = 4},
    {.code = End::END_KILL_SUNG_LV1, .image = 54, .life = 4},
    {.code = End::END_KILL_PS_LV1, .image = 58, .life = 4},
    {.code = End::END_DIE_MONSTER, .image = 42, .life = 9, .pace = 2},
    {.code = End::END_KILL_SUNG_LV2, .image = 60, .life = 4},
    {.code = End::END_KILL_SUNG_LV2_BEGIN, .image = 9, .life = 4},
    {.code = End::END_LEVEL_UP_REBUILD, .image = 67, .life = 23, .paint = paintRising},
    {.code = End::END_EFF_FINISH_REBUILD, .image = 14, .life = 18, .pace = 3},
    {.code = End::END_EFF_REMOVE_OBJ, .image = 122, .life = 6, .pace = 2},
    {.code = End::END_EFF_REMOVE_MON_PHO_BANG, .image = 4, .life = 10, .pace = 2, .update = addFireworks},
    {.code = End::END_NHANBAN_REVEICE, .image = 65, .life = 12, .setUp = setUpCopy, .paint = paintCopy},
    {.code = End::END_HUT_HP_MON_PHO_BANG, .life = 55, .update = drain, .paint = paintNothing},
    {.code = End::END_EFF_DETONATE, .image = 124, .life = 10, .pace = 2, .update = addFireworks},
    {.code = End::END_EFF_POISON_NOVA, .image = 70, .life = 4},
    {.code = End::END_EFF_TORNADO, .image = 63, .life = 8, .update = breakGround},
    {.code = End::END_EFF_Medusa_ATK, .image = 134, .life = 8, .pace = 2},
    {.code = End::END_EFF_DONG_BANG,
     .setUp = freeze,
     .update = thaw,
     .paint = paintIce,
     .isUnderObjects = true,
     .endsItself = true},
    {.code = End::END_EFF_Medusa_VongTron,
     .image = 137,
     .pace = 2,
     .update = endByTime,
     .isUnderObjects = true,
     .endsItself = true},
    {.code = End::END_PET_BAT, .image = 140, .life = 6, .pace = 2},
    {.code = End::END_EFF_MOVE_BOSS, .image = 144, .life = 10, .pace = 2},
    {.code = End::END_ENY, .pace = 2}, // its creator names the picture
};

} // namespace

EffectEndTable::Rows EffectEndTable::pictures() { return rows; }

} // namespace duskhold
