/*
 * Lets a pet run after its target and bite it at intervals, and draws it on land or in water.
 */
#include "app/GameCanvasMeasures.h"
#include "platform/mGraphics.h"
#include "skills/Object_Effect_Skill.h"
#include "world/Monster_Skill.h"
#include "world/PetKinds.h"

namespace duskhold {

void PetWalk::attack(MainObject& target) {
    constexpr int speed = 9, pause = 200, bite = 2; // pixels per tick, milliseconds, a skill
    vMax = speed;
    if (!skillDefault) skillDefault = make<Monster_Skill>(bite);
    // The distance counts from where this tick's step takes the pet, not from where it stands.
    const bool isFar = getDistance(x + vx, y + vy, target.x, target.y) > limitAttack;
    if (isFar && target.Action != AC_DIE) return walkTo(target);
    // After a bite the pause is 200: at 200 milliseconds the pet still waits, at 201 it bites
    // again.
    if (GameCanvas::timeNow() - timeBeginMoveAttack <= timeMaxMoveAttack) return;
    IDAttack = target.ID;
    vecObjskill.firstElement()->skillMonster = skillDefault;
    beginFire();
    strike();
    timeMaxMoveAttack = pause;
    timeBeginMoveAttack = GameCanvas::timeNow();
}

void PetWalk::paint(mGraphics& g) {
    paintDataEff_Top(g, x, y);
    paintBuffFirst(g);
    // Without frames there is no picture to index, so the shadow stands in for it.
    if (nFrame < 1) {
        paintGroundShadow(g, x, y);
    } else if (Ref<mImage> picture = figure()) {
        paintFigure(g, picture, currentFrame(), x + xtam, isWater ? y + dyWater + 4 : y);
        if (isWater) paintRipples(g, x + xtam + 1, y + dyWater - 4);
    }
    paintBuffLast(g);
    paintDataEff_Bot(g, x, y);
}

} // namespace duskhold
