// How monsters roam, fight, die and come back.
#include "world/MainMonster.h"

#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "platform/CRes.h"
#include "skills/EffectEnd.h"
#include "skills/MainBuff.h"
#include "skills/Object_Effect_Skill.h"
#include "world/Collapse.h"
#include "world/Monster_Skill.h"
#include "world/Player.h"

namespace duskhold {

void MainMonster::act() {
    // A strike or a hit has to play to its end first; updateAction() then goes back to standing.
    if (isDetonateInDest || Action == AC_FIRE || Action == AC_HIT || Action == AC_DIE) return;
    const bool isRooted = isFixed() || canNotMove();
    // One that is to vanish from its instance takes this way even in a fight, because auto_Move()
    // leads to leaveInstance().
    if (!isRunAttack || isMonPhoBangDie) {
        if (!isServerControl && !isRooted) auto_Move();
    } else if (timeFreeFire > 0) {
        if (!isServerControl) autoMoveFire();
    } else if (!isRooted) {
        // Unlike roaming and shuffling this doesn't ask for isServerControl, since an ordered
        // attack is carried out from here.
        Move_to_Focus();
    }
}

// --- roaming ---

void MainMonster::rest() {
    time = 0;
    Action = AC_STAND;
    vx = vy = 0;
}

void MainMonster::stroll(int speed) {
    time = 0;
    Action = AC_MOVE;
    Direction = CRes::random(4);
    setSpeedInDirection(speed);
}

// Whether its next step leads out of where it roams.
bool MainMonster::isAtLeash() const { return getDistance(x + vx, y + vy, xAnchor, yAnchor) >= limitMove - vMax; }

void MainMonster::auto_Move() {
    if (isStone() || isMonsterHouse() || isItemBox()) return;
    if (isStun || isBinded || isDongBang || isSleep || isno || isMoveOut) return;
    // Those of an instance never get as far as roaming; they head for their place of vanishing.
    if (typeBoss == MON_PHOBANG || typeBoss == BOSS_PHOBANG) return leaveInstance();
    if (timeStand > 0 && Action != AC_DIE) {
        --timeStand;
        return rest();
    }

    // With neither itself nor its anchor on the screen, it can jump home unseen. The targets move
    // along, so no old walk is resumed.
    if (!isInScreen(*this) && !setIsInScreen(xAnchor, yAnchor, wOne, hOne)) {
        x = toX = xAnchor;
        y = toY = yAnchor;
        return;
    }
    const int dx = xAnchor - x, dy = yAnchor - y, distance = getDistance(dx, dy);
    // With limitMove 60 it walks straight home from beyond 90. Between 60 and 90 it roams, but the
    // end of this method then turns it back, and up to 60 it is left alone.
    if (distance > limitMove + limitMove / 2) {
        toX = xAnchor;
        toY = yAnchor;
        return move_to_XY();
    }
    ++time;
    if (Action == AC_DIE) return;
    roam();
    if (distance <= limitMove) return;
    // Overrides what roam() chose. The longer way decides: dx = -30 and dy = 10 lead left.
    if (std::abs(dx) > std::abs(dy))
        Direction = dx < 0 ? DIR_LEFT : DIR_RIGHT;
    else
        Direction = dy < 0 ? DIR_UP : DIR_DOWN;
    Action = AC_MOVE;
    setSpeedInDirection(vMax);
}

void MainMonster::roam() {
    constexpr int near = 50;
    Ref<Player> player = GameScreen::player();
    if (player && getDistance(x + vx, y + vy, player->x, player->y) < near) return roamNearPlayer(*player);
    if (Action == AC_MOVE) {
        // time starts anew with each stroll and rest. With timeAutoAction 40 a walk ends at 41 at
        // the latest, and a pause at 21.
        if (time > timeAutoAction || CRes::random(16) == 0 || isAtLeash()) rest();
        return;
    }
    vx = vy = 0;
    if (time > timeAutoAction / 2 || CRes::random(12) == 0) stroll(vMax);
}

// It is slower there, and stops to look at him.
void MainMonster::roamNearPlayer(const MainObject& player) {
    constexpr int slower = 2;
    if (Action == AC_MOVE) {
        // The limits are swapped against those of roam(): with timeAutoAction 40 a walk ends by
        // 21, while a pause may last until 41.
        if (time <= timeAutoAction / 2 && CRes::random(12) != 0 && !isAtLeash()) return;
        rest();
    } else {
        if (Action != AC_STAND && CRes::random(30) != 0) return;
        vx = vy = 0;
        if (time > timeAutoAction) stroll(vMax - slower);
    }
    Direction = x > player.x ? DIR_LEFT : DIR_RIGHT;
}

// One of an instance walks to where it is to vanish.
void MainMonster::leaveInstance() {
    constexpr int near = LoadMap::wTile / 2, smallest = 20, shake = 103, longShake = 110;
    // Set again in each tick, so a target from elsewhere doesn't draw it away.
    toX = xPhoBang;
    toY = yPhoBang;
    move_to_XY();
    // Arriving is not enough: until isMonPhoBangDie is set it stays here without vanishing.
    if (!isMonPhoBangDie || getDistance(x, y, toX, toY) > near) return;
    const bool isBoss = typeBoss == BOSS_PHOBANG;
    for (int sparks = isBoss ? 3 : 1; sparks > 0; --sparks) {
        auto spread = [&](int size) {
            // A boss scatters its three sparks over half its size, 40 for a width of 80. Without a
            // picture the size is still -1, and 20 is used instead.
            return isBoss ? CRes::random_Am_0(size > 1 ? std::max(1, size / 2) : smallest) : 0;
        };
        GameScreen::addEffectEndKill(EffectEnd::END_EFF_REMOVE_MON_PHO_BANG, x + spread(wOne),
                                     y - hOne / 2 + spread(hOne));
    }
    LoadMap::timeVibrateScreen() = isBoss ? longShake : shake;
    isMonPhoBangDie = false;
    isRemove = true;
}

// --- fighting ---

void MainMonster::autoMoveFire() {
    if (isStone()) return;
    ++time;
    if (Action == AC_STAND) {
        vx = vy = 0;
        if (time <= timeAutoAction / 2 && CRes::random(12) != 0) return;
        time = 0;
        Action = AC_MOVE;
        Direction = CRes::random(4);
        setSpeed(vMax);
    } else if (Action == AC_MOVE && (time > timeAutoAction || CRes::random(16) == 0)) {
        rest();
        if (Ref<MainObject> player = get_Object(IDAttack, CAT_PLAYER)) resetDirection(*this, *player);
    }
}

Ref<MainObject> MainMonster::opponent() const {
    if (!isRunAttack) return nullptr;
    Ref<Object_Effect_Skill> first = vecObjskill.elementAt(0);
    // Once beginSkill() has emptied the list, the fight goes on with the player in IDAttack. That
    // is why the hit's ID is copied there before a strike.
    return first ? get_Object(first->ID, first->tem) : get_Object(IDAttack, CAT_PLAYER);
}

bool MainMonster::isAttackDue() const {
    // The clock matters just while an attack is ordered, and a true result also promises
    // strikeWithDefault() a first element.
    return !vecObjskill.isEmpty() && GameCanvas::timeNow() - timeBeginMoveAttack > timeMaxMoveAttack;
}

void MainMonster::face(const MainObject& other) {
    constexpr int restTicks = 20;
    resetXY();
    Action = AC_STAND;
    // A rest above 0 makes act() choose autoMoveFire() until updateAction() has counted it down.
    if (CRes::random(30) == 0) timeFreeFire = restTicks;
    Direction = other.x < x ? DIR_LEFT : DIR_RIGHT;
}

void MainMonster::Move_to_Focus() {
    if (isStone() || isBinded || isDongBang) return;
    // Comes before the target is looked up, so an overdue attack is still struck when its target
    // is gone.
    if (isAttackDue()) return strikeWithDefault();
    Ref<MainObject> target = opponent();
    if (!target) {
        isRunAttack = false;
        return;
    }
    toX = target->x;
    toY = target->y;
    const int distance = getDistance(x + vx, y + vy, toX, toY);
    if (Ref<Object_Effect_Skill> hit = vecObjskill.elementAt(0)) {
        // An ordered attack goes by the range of its skill and not by limitAttack. Without a skill
        // it keeps walking until isAttackDue() ends that.
        if (hit->skillMonster && distance <= hit->skillMonster->range) {
            IDAttack = hit->ID;
            beginFire();
            return beginSkill();
        }
    } else if (distance <= limitAttack) {
        return face(*target);
    }
    constexpr int there = 3;
    // Within 3 of the target on both axes it doesn't start another step.
    if (std::abs(x - toX) > there || std::abs(y - toY) > there) move_to_XY_Normal();
}

void MainMonster::strikeWithDefault() {
    Ref<Object_Effect_Skill> first = vecObjskill.firstElement();
    IDAttack = first->ID;
    // Takes the place of the ordered skill; without a default the ordered one is kept.
    if (skillDefault) first->skillMonster = skillDefault;
    beginFire();
    beginSkill();
}

void MainMonster::beginFire() {
    Action = AC_FIRE;
    loopAtack = CRes::random(3, 5);
    resetAction();
    // The strike starts at its first frame, whatever f was left at by the action before.
    f = 0;
}

void MainMonster::beginSkill() {
    // Taken out before the checks, so the order is used up even if there is no skill to show, and
    // isAttackDue() turns false.
    const auto hits = std::exchange(vecObjskill, {});
    Ref<Object_Effect_Skill> first = hits.elementAt(0);
    if (!first || !first->skillMonster) return;
    const Monster_Skill& skill = *first->skillMonster;
    constexpr int launcher = 124; // of a besieged castle
    if (skill.typeSkill == launcher)
        GameScreen::StartEffect_Chiemthanh(ID, CAT_MONSTER);
    else
        GameScreen::addEffectKill(skill.typeSkill, ID, CAT_MONSTER, hits, skill.typeSub);
}

// --- dying and coming back ---

void MainMonster::startDeadFly(int dx, int dy, int time, int vyStyle) {
    Action = AC_DIE;
    vx = vy = 0;
    vxDie = isFixed() ? 0 : dx;
    vyDie = isFixed() ? 0 : dy;
    vyStyleDie = vyStyleStand = isFixed() ? 0 : vyStyle;
    timeBienmat = isFixed() ? 0 : time;
    // False while the body is in flight: setDie() calls flyDead() until that sets it.
    isDie = false;
    timedie = GameCanvas::timeNow();
}

void MainMonster::setDie() {
    constexpr int ticksPerCheck = 10;
    if (Action != AC_DIE) {
        if (hp > 0) return;
        hp = 0;
        Action = AC_DIE;
        timedie = GameCanvas::timeNow();
        return resetXY();
    }
    ++timeDie;
    // Whole seconds have to exceed timeReveice: with 5 it is over from 6000 ms on. A negative
    // timeReveice keeps it from coming back here.
    const bool isTimeOver = (GameCanvas::timeNow() - timedie) / 1000 > timeReveice;
    if (GameCanvas::gameTick() % ticksPerCheck == 0 && isDie && timeReveice >= 0 && isTimeOver) return Reveive();
    if (!isDie) flyDead();
    // From a timeFreeMove of 0 advance() needs 70 calls, so coutEff has to start at 71 or more for
    // the burst to be reached.
    if (isFixed() && --coutEff > 0) {
        const Collapse middle{x, y + 10 - hOne / 3, 25, 30};
        if (middle.advance(*this)) isRemove = true;
    }
}

void MainMonster::flyDead() {
    constexpr int fall = 3, lower = 2;
    x += vxDie;
    y += vyDie;
    if (vyStyleDie < 1) {
        vxDie >>= 1;
        vyDie >>= 1;
    } else if ((vyStyleDie -= fall) <= 0 && vyStyleStand >= fall) {
        // The next bounce is 2 lower. From 8 the height goes 8, 5, 2, -1, starts again at 6, then
        // 4, then 2; a bounce of 2 is below fall and ends the bouncing, after which the speeds are
        // halved.
        vyStyleDie = vyStyleStand -= lower;
        for (int* speed : {&vxDie, &vyDie})
            if (std::abs(*speed) >= 2) *speed -= *speed > 0 ? 1 : -1;
    }
    // setDie() has already counted this tick, so with the usual 5 the body vanishes in its fifth
    // tick of flight.
    if (timeDie < timeBienmat) return;
    GameScreen::addEffectEndKill(EffectEnd::END_DIE_MONSTER, x, y - hOne / 4);
    isDie = true;
}

void MainMonster::Reveive() {
    constexpr int tries = 15, around = 48;
    const bool isLed = isServerControl && isMove; // to where it stands by now
    x = isLed ? toX : xAnchor;
    y = isLed ? toY : yAnchor;
    // Tries up to 15 places around the anchor and takes the first whose tile isn't refused. If
    // none fits it stands on the anchor itself, as one of MONSTER_QUEST does without trying.
    for (int i = 0; i < tries && !isLed && typeMonster != MONSTER_QUEST; ++i) {
        const int nextX = xAnchor + CRes::random_Am_0(around), nextY = yAnchor + CRes::random_Am_0(around);
        const int tile = LoadMap::me()->getTile(nextX, nextY);
        if (tile == LoadMap::T_MAP_STAND || tile == LoadMap::T_MAP_NULL) continue;
        x = nextX;
        y = nextY;
        break;
    }
    resetXY();
    // isDie and Action change together: with isDie left true, update() would put it back to
    // AC_DIE.
    isRunAttack = isDie = isDetonateInDest = false;
    Action = AC_STAND;
    // A timeDie kept from this death would make the next body vanish at once.
    f = time = timeFreeFire = timeDie = 0;
    vxDie = vyDie = vyStyleDie = vyStyleStand = 0;
    timeBienmat = usualDeadFly;
    // Without hit points setDie() would declare it dead again in its next tick.
    hp = maxHp;
    vecBuff.removeAllElements();
}

} // namespace duskhold
