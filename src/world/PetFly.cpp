/*
 * Flies, lands and dives, with yfly as the height above the place on the ground. Pet::live raises
 * yfly while the pet is in motion; rest and attack lower it again to land or to strike. In paint
 * the shadow stays at y and the figure is lifted by yfly.
 */
#include "app/GameCanvasMeasures.h"
#include "platform/CRes.h"
#include "platform/mGraphics.h"
#include "world/PetKinds.h"

namespace duskhold {

void PetFly::roam() {
    if (kind.typemove == TYPE_MOVE_FLY_AND_MOVE)
        rest();
    else
        Pet::roam();
    // Where it comes down it glides.
    constexpr int high = 30, glide = 3;
    if (vx == 0 || vy <= 0 || yfly < high) return;
    // Set back on each gliding tick, after updateAction has moved it on, so the wings are held
    // still.
    f = 3;
    vx = vx > 0 ? glide : -glide;
    vy = glide;
}

// It flies for a while, lands, looks around, and flies again.
void PetFly::rest() {
    constexpr int sink = 5, high = 49, ticksPerLook = 30, ticksToLand = 21;
    if (Action == AC_STAND) {
        vx = vy = 0;
        // From a height of 50 it is down after ten ticks.
        yfly = std::max(0, yfly - sink);
        if (GameCanvas::gameTick() % ticksPerLook == 0) Direction = CRes::random(4);
        // Both must be fulfilled: the rest is over and the pet has come down to 0.
        if (time <= timeAutoAction || yfly > 0) return;
        time = ticksAloft = 0;
        setSpeedInDirection(vMax);
        Action = AC_MOVE;
    } else if (Action == AC_MOVE && (time > timeAutoAction || isFarFromAnchor()) && yfly > high) {
        // Counts the ticks in which it was high enough and due to land. The first 21 pass; from
        // the 22nd on it lands, unless there is water below.
        if (++ticksAloft <= ticksToLand || isWater) return;
        time = 0;
        stop();
    }
}

void PetFly::attack(MainObject& target) {
    constexpr int speed = 12, reach = 29, rise = 5, top = 50, dive = 15, divingFrame = 4;
    if (target.hp < 1) {
        isRunAttack = false;
        return setState(WAIT);
    }
    vMax = speed;
    walkTo(target);
    // Measured after the step. Further than 29 pixels away it gains height for the dive.
    if (getDistance(x, y, target.x, target.y) > reach) {
        if (yfly <= top) yfly += rise;
        return;
    }
    f = divingFrame;
    const int before = yfly;
    if (yfly >= dive) yfly -= dive;
    // Judged by the height before this tick's drop. From 50 the strike falls on the third tick
    // within reach, as the height is then at most 30.
    if (before <= 2 * dive) strike();
}

void PetFly::paint(mGraphics& g) {
    constexpr int tall[] = {3, 9}; // pictures that reach to the ground
    const int shadowLift = kind.imageId == tall[0] || kind.imageId == tall[1] ? 0 : 6;
    const int left = x + xtam;
    paintDataEff_Top(g, x, y);
    paintBuffFirst(g);
    paintGroundShadow(g, left, y - shadowLift);
    if (Ref<mImage> picture = nFrame < 1 ? nullptr : figure()) {
        const bool isLanded = yfly < 1, isSwimming = isLanded && isWater;
        // On the ground it shows frame 0, and on water it is drawn lower, with the ripples over
        // it.
        paintFigure(g, picture, isLanded ? 0 : currentFrame(), left, isSwimming ? y + dyWater + 8 : y - yfly);
        if (isSwimming) paintRipples(g, left, y + dyWater - 8);
    }
    paintBuffLast(g);
    paintDataEff_Bot(g, x, y);
}

} // namespace duskhold
