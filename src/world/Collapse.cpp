/*
 * Lets a large object fall to pieces tick by tick. update() works out the place anew from the
 * object, while advance() keeps its count in the object itself and rumbles until the closing
 * burst. After that burst update() adds a last effect and marks the object for removal.
 */
#include "world/Collapse.h"

#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "platform/CRes.h"
#include "skills/EffectEnd.h"
#include "skills/EffectSkill.h"
#include "world/MainObject.h"

namespace duskhold {

Collapse Collapse::of(const MainObject& object) { return {object.x, object.y - object.hOne / 2, 25, 30}; }

void Collapse::spark() const {
    const int sparkX = x + CRes::random_Am_0(width), sparkY = y + CRes::random_Am_0(height);
    GameScreen::addEffectEndKill(EffectEnd::END_EFF_REMOVE_MON_PHO_BANG, sparkX, sparkY);
    if (CRes::random(3) == 0) GameScreen::addEffectEndKill(EffectEnd::END_ROCK, sparkX, sparkY);
}

void Collapse::rumble() const {
    constexpr int shortShake = 103;
    if (CRes::random(3) != 0) return;
    if (CRes::random(2) == 0) LoadMap::timeVibrateScreen() = shortShake;
    for (int sparks = CRes::random(1, 3); sparks > 0; --sparks) spark();
}

bool Collapse::advance(MainObject& object) const {
    constexpr int ticks = 70, burst = 6;
    // From a count of 0 the first 69 calls rumble and the 70th goes on to the burst.
    if (++object.timeFreeMove < ticks) {
        rumble();
        return false;
    }
    for (int sparks = burst; sparks > 0; --sparks) spark();
    return true;
}

void Collapse::update(MainObject& object) {
    constexpr int height = 20, time = 200;
    if (!object.isMonPhoBangDie || !of(object).advance(object)) return;
    GameScreen::addEffectKill(EffectSkill::EFF_PHO_BANG, object.x, object.y - height, time, 0, 0);
    // Left set, it would let the next tick count to 71 and burst again.
    object.isMonPhoBangDie = false;
    object.isRemove = true;
}

} // namespace duskhold
