// How objects of the map move, act and blink, one tick at a time.
#include "world/MainObject.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "platform/CRes.h"
#include "platform/mSystem.h"
#include "skills/EffectAuto.h"
#include "skills/EffectEnd.h"
#include "skills/EffectSkill.h"
#include "skills/ListSkill.h"
#include "skills/MainBuff.h"
#include "skills/SplashSkill.h"
#include "social/MainClan.h"
#include "world/MainMonster.h"

namespace duskhold {

namespace {

// Animation frame at each step of standing, of walking, and of sitting on a mount that walks; and the frames of an
// animated horse.
constexpr int8_t standFrames[] = {0, 0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 1};
constexpr int8_t walkFrames[] = {2, 2, 2, 0, 0, 3, 3, 3, 0, 0};
// The rider of an animated horse sits in this pose too, while the horse's own steps go to Fhorse.
constexpr int8_t rideFrames[] = {3};
constexpr int8_t horseFrames[] = {2, 2, 2, 3, 3, 4, 4, 4};

constexpr int eyeClosed = 0, eyePain = 3;

// One counter serves tables of different lengths. Coming from step 11 of standing into the ten
// steps of walking, it starts again at 0 instead of reading past the end.
int nextStep(int f, std::size_t steps) { return f + 1 < static_cast<int>(steps) ? f + 1 : 0; }

int tileAt(int x, int y) { return LoadMap::me()->getTile(x, y); }
bool isBlocked(int tile) { return tile == LoadMap::T_MAP_STAND || tile == LoadMap::T_MAP_NULL; }
bool isOpen(int x, int y) { return !isBlocked(tileAt(x, y)); }

} // namespace

// The speed set in an earlier tick is applied first, and the rest then works from the new place.
// An NPC is turned to the front before updateMount, which picks its frames by Direction, and
// updateStatus comes after the move, so that it stops the next one.
void MainObject::update() {
    x += vx;
    y += vy;
    hp.update();
    if (isjum) updateHop();
    if (isMoveOut) move_to_point();
    updateDy();
    updateChat();
    constexpr int invisibleTicks = 40, requestTicks = 40;
    // The count is raised before it is compared, so the state ends on the 41st tick. The same
    // holds for isSend below.
    if (isTanHinh && ++timeTanHinh > invisibleTicks) {
        isTanHinh = false;
        timeTanHinh = 0;
    }
    if (isSend && ++timeGet > requestTicks) {
        isSend = false;
        timeGet = 0;
    }
    for (const auto& buff : vecBuff) buff->update();
    vecBuff.removeIf([](const auto& buff) { return buff->isRemove; });
    if (myClan && myClan->isRemove) myClan = nullptr;
    updateStatus();
    if (isNPC()) Direction = DIR_DOWN;
    if (typeMount == -1) dyMount = 0;
    updateMount();
    updateEffauto();
    updateGlow();
}

// What holds an object ends when its time is up, or with its death.
void MainObject::updateStatus() {
    if (!isSleep && !isStun && !isDongBang && !isBinded && !isno && !isnoBoss84) return;
    const int64_t now = mSystem::currentTimeMillis();
    // Answers whether the state still holds. The object is stopped even in the tick in which the
    // state ends, and its target is dropped, so it doesn't walk on to an old place once it is
    // free.
    auto isHeld = [&](bool& isOn, int64_t& until) {
        if (!isOn) return false;
        resetXY();
        if (Action != AC_DIE && until >= now) return true;
        isOn = false;
        until = now;
        return false;
    };
    if (isHeld(isSleep, timeSleep)) eye = eyeClosed;
    isHeld(isStun, timeStun);
    // Ice has something to do at both ends: it is animated while it holds, and thaw removes it
    // with a burst. isHeld has cleared the flag by then; thaw clears it again because
    // updateActionPerson calls it directly for the dead.
    if (isDongBang) isHeld(isDongBang, timeDongBang) ? updateIce() : thaw();
    isHeld(isBinded, timeBind);
    isHeld(isno, timeno);
    constexpr int64_t lastSecond = 999;
    // This one ends early, as soon as 999 milliseconds or less are left, and unlike the others it
    // doesn't stop the object here.
    if (isnoBoss84 && (Action == AC_DIE || timenoBoss84 - now <= lastSecond)) isnoBoss84 = false;
}

// The effect is made on the first frozen tick and kept until thaw drops it. The painter draws this
// same object over the character.
void MainObject::updateIce() {
    constexpr int ice = 51;
    if (!effAuto) effAuto = make<EffectAuto>(ice, x, y, 0, 0, EffectAuto::REPLAY, 0);
    effAuto->update();
}

void MainObject::thaw() {
    isDongBang = false;
    effAuto = nullptr;
    GameScreen::addEffectEndKill(EffectEnd::END_PHAO_BANG, x, y);
}

void MainObject::jum() {
    isjum = true;
    yjum = 0;
    vjum = 10;
    mjum = 5;
}

// Rises through 10, 25, 45 and 70, is held at 72 on the fifth tick, then falls through 67, 60, 51,
// 40, 27 and 12 and lands on the twelfth. At the top the speed turns to -5 and grows by -2 a tick.
void MainObject::updateHop() {
    constexpr int top = 72;
    yjum += vjum;
    vjum += mjum;
    if (yjum > top) {
        yjum = top;
        vjum = -5;
        mjum = -2;
    }
    if (yjum < 1) {
        yjum = 0;
        isjum = false;
    }
}

// The bounce after a hit: falls faster and faster, and bounces off the ground.
void MainObject::updateDy() {
    // From 18 at rest it goes to 16, 12, 6 and -2; the last is turned into 2, which counts as the
    // ground. Without that limit small bounces would go on.
    if (dy > 0) {
        vDy -= 2;
        dy += vDy;
    }
    if (dy < 0) {
        dy = -dy;
        vDy = 0;
    }
    if (dy <= 2) dy = 0;
}

// Halves the way to the place where the server put the object, until it is there.
void MainObject::move_to_point() {
    if (isMainChar()) GameCanvas::clearAll();
    posTransRoad.clear();
    vx = vy = 0;
    // Works on y alone. A gap of 20 shrinks to 10, 5, 3, 2 and 1, and the next call puts the
    // object in place. A gap below 2, negative ones included, is closed at once.
    const int gap = yMoveOut - y;
    if (gap >= 2) {
        y += gap / 2;
        if (typeMount == -1 && tileAt(x, y) == LoadMap::T_MAP_SLOW) sink();
        if (GameCanvas::gameTick() % 2 != 0) return;
        GameScreen::addEffectEndKill(EffectEnd::END_ROCK, x, y);
        GameScreen::addEffectEndKill(EffectEnd::END_EFF_CAY_DAT, x, y - 2);
        return;
    }
    y = yMoveOut;
    if (Action != AC_DIE) Action = AC_STAND;
    toX = x;
    toY = y;
    // Until this is cleared, the walking methods that test it return at once, so they can't pull
    // the object away while it is being put in place.
    isMoveOut = false;
}

void MainObject::sink() {
    constexpr int depth = 3;
    isWater = true;
    dyWater = depth;
}

void MainObject::leaveWater() {
    isWater = false;
    dyWater = 0;
}

// Sets the speed afresh from step() and keeps its sign, so a call on every tick doesn't slow the
// object further. With a step of 5 and slower 1, a vx of -5 becomes -4, and an axis at rest stays
// at rest.
void MainObject::wade(int slower) {
    sink();
    for (int* speed : {&vx, &vy})
        if (*speed != 0) *speed = *speed > 0 ? step() - slower : slower - step();
}

void MainObject::stand() {
    Action = AC_STAND;
    frameLeg = CRes::random(4);
}

void MainObject::walk(int direction, int speedX, int speedY) {
    Action = AC_MOVE;
    PrevDir = Direction;
    Direction = direction;
    vx = speedX;
    vy = speedY;
}

// A bound object passes this test. Where binding must also stop it, as in move_to_XY, isBinded is
// asked separately.
bool MainObject::Canmove() const { return !isSleep && !isStun && !isno && !isDongBang && !isHeldByEffect(); }

void MainObject::goTo(int x, int y) {
    toX = x;
    toY = y;
}

// Goes along x first, then along y. A held object makes its own place the target and so forgets
// where it was going. A distance of exactly one step counts as arrived, and x and y aren't moved
// onto the target, so it may stop a little short.
void MainObject::move_to_XY() {
    if (!Canmove() || isBinded) {
        toX = x;
        toY = y;
        return;
    }
    if (isMoveOut) return;
    if (std::abs(x - toX) > step())
        toX >= x ? walk(DIR_RIGHT, step(), 0) : walk(DIR_LEFT, -step(), 0);
    else if (std::abs(y - toY) > step())
        toY >= y ? walk(DIR_DOWN, 0, step()) : walk(DIR_UP, 0, -step());
    else
        arrive();
}

void MainObject::arrive() {
    constexpr int shakeTicks = 10;
    vx = vy = 0;
    if (!isDetonateInDest) return;
    GameScreen::addEffectEndKill(EffectEnd::END_EFF_DETONATE, x, y);
    LoadMap::timeVibrateScreen() = shakeTicks;
    isStop = true;
}

void MainObject::move_to_XY_Normal() {
    if (isMoveOut) return;
    bool isFarX = std::abs(x - toX) >= step(), isFarY = std::abs(y - toY) >= step();
    // With both axes still to go, isDirMove chooses x or y. setMove flips it at an obstacle, which
    // makes the object try the other way round.
    if (isFarX && (isDirMove || !isFarY))
        moveX();
    else if (isFarY)
        moveY();
    else
        vx = vy = 0;
}

void MainObject::moveX() {
    if (isMoveOut) return;
    vy = 0;
    Action = AC_MOVE;
    // The last bit is taken exactly, so the object doesn't overshoot and swing back: from 97 to
    // 100 with a step of 5, vx is 3. moveY does the same.
    if (std::abs(x - toX) < step())
        vx = toX - x;
    else
        x < toX ? walk(DIR_RIGHT, step(), 0) : walk(DIR_LEFT, -step(), 0);
}

void MainObject::moveY() {
    if (isMoveOut) return;
    vx = 0;
    Action = AC_MOVE;
    if (std::abs(y - toY) < step())
        vy = toY - y;
    else
        toY < y ? walk(DIR_UP, 0, -step()) : walk(DIR_DOWN, 0, step());
}

// Walks until the target is within a step on both axes, then stands and notes the place in xFire
// and yFire. A strike, a hit or death isn't broken off for that. resetXY makes the target its own
// place, so the next call returns at the first test.
void MainObject::Move_to_Focus_Person() {
    if ((x == toX && y == toY) || isMoveOut) return;
    if (iscuop && isBlocked(tileAt(x + vx, y + vy))) leapToTarget();
    if (std::abs(x - toX) > step() || std::abs(y - toY) > step()) return move_to_XY_Normal();
    if (Action == AC_FIRE || Action == AC_HIT || Action == AC_DIE) return;
    resetXY();
    stand();
    xFire = x;
    yFire = y;
}

void MainObject::leapToTarget() {
    constexpr int height = 20;
    leaveWater();
    vx = vy = 0;
    x = toX;
    y = toY;
    countObstacle();
    GameScreen::addEffectEndKill(EffectEnd::END_EFF_REMOVE_OBJ, x, y - height);
}

// After nine ticks in front of an obstacle there is time to walk through it.
void MainObject::countObstacle() {
    // Blocked from 0, the count goes up to 9 and then jumps to 25. A count that is already above 9
    // is filled up to 25 again.
    constexpr int patience = 9, timeToPass = 25;
    timeFreeMove = timeFreeMove < patience ? timeFreeMove + 1 : timeToPass;
}

void MainObject::setMove(bool isAutomove) {
    if (isMoveOut) return;
    // Judged by the tile it is about to enter, so it has to run after the speed is set and before
    // update() applies it.
    const int ahead = tileAt(x + vx, y + vy);
    if (ahead == LoadMap::T_MAP_SLOW && !isMountFly()) {
        wade(1);
    } else {
        leaveWater();
        if (isBlocked(ahead) && isAutomove) {
            setAutoMoveNear();
        } else if (isBlocked(ahead)) {
            vx = vy = 0;
            stand();
        }
        // The tile ahead is no longer slow, but the object may still stand in a slow one, and
        // leaveWater above has just lifted it out.
        if (tileAt(x, y) == LoadMap::T_MAP_SLOW && !isMountFly()) sink();
    }
    // An object on the move is left to walk out of the wall by itself; one that has stopped inside
    // it is moved to an open tile.
    if (vx == 0 && vy == 0 && isBlocked(tileAt(x, y))) leaveWall();
}

// Looks for the nearest open tile on rings around the object, as far as the map reaches.
void MainObject::leaveWall() {
    // Nine points on each ring, at 0, 44 and so on up to 352 degrees. The sine and cosine are
    // whole numbers in thousandths, so x and y are multiplied by unit before the division. If no
    // point is open, the object stays where it is.
    constexpr int ring = LoadMap::wTile, turn = 44, unit = 1000;
    const int farthest = LoadMap::me()->maxWMap + LoadMap::me()->maxHMap;
    for (int radius = ring; radius <= farthest; radius += ring) {
        for (int angle = 0; angle < 360; angle += turn) {
            const int px = (x * unit + radius * CRes::cos(angle)) / unit;
            const int py = (y * unit + radius * CRes::sin(angle)) / unit;
            if (!isOpen(px, py)) continue;
            x = px;
            y = py;
            return resetAction();
        }
    }
}

void MainObject::setMove(int MonWater, int tile) {
    // Together with countObstacle: the count runs from 25 down to 12 while the object passes,
    // which is 14 ticks. At 11 an obstacle stops it again.
    constexpr int passing = 11; // ticks left of the time to walk through an obstacle, above which it does
    if (isMoveOut || isBinded || isDongBang) return;
    leaveWater();
    if (isBlocked(tile) && timeFreeMove <= passing) {
        vx = vy = 0;
        // The other axis gets its turn in move_to_XY_Normal.
        isDirMove = !isDirMove;
        return countObstacle();
    }
    if (timeFreeMove > 0) --timeFreeMove;
    if (tile == LoadMap::T_MAP_SLOW && !isMountFly()) wade(MonWater);
}

// Turns aside where the tile beside the object and the one beside the obstacle are open.
void MainObject::setAutoMoveNear() {
    // Both tiles are tested because an open one beside the obstacle is no use if the way to it is
    // shut. Left is tried before right and up before down. If neither side is open, both speeds
    // end at 0 and the object stands.
    constexpr int side = LoadMap::wTile;
    const int nextX = x + vx, nextY = y + vy;
    if (vy != 0) {
        if (isOpen(nextX - side, nextY) && isOpen(nextX - side, y))
            walk(DIR_LEFT, -step(), 0);
        else if (isOpen(nextX + side, nextY) && isOpen(nextX + side, y))
            walk(DIR_RIGHT, step(), 0);
        vy = 0;
    } else if (vx != 0) {
        if (isOpen(nextX, y - side) && isOpen(x, y - side))
            walk(DIR_UP, 0, -step());
        else if (isOpen(nextX, y + side) && isOpen(x, y + side))
            walk(DIR_DOWN, 0, step());
        vx = 0;
    }
    if (vx == 0 && vy == 0) stand();
}

void MainObject::setSpeed(int max) {
    vx = Direction == DIR_LEFT ? -max : Direction == DIR_RIGHT ? max : 0;
    vy = Direction == DIR_UP ? -max : Direction == DIR_DOWN ? max : 0;
}

void MainObject::setSpeedInDirection(int max) {
    // Mostly forwards with a little sideways drift. A drift of 2 or more takes one off the forward
    // speed.
    const int drift = CRes::random_Am_0(3);
    setSpeed(std::abs(drift) > 1 ? max - 1 : max);
    (Direction == DIR_DOWN || Direction == DIR_UP ? vx : vy) = drift;
    // From here on the object faces left or right even when it was going up or down, and a vx of 0
    // counts as left.
    Direction = vx > 0 ? DIR_RIGHT : DIR_LEFT;
    if (vx != 0 || CRes::random(3) != 0) return;
    time = 0;
    vy = 0;
    Action = AC_STAND;
}

// Spreads the way over a whole number of ticks. For 30 across and 40 down, a distance of 50 and a
// step of 5 give 10 ticks at speeds 3 and 4. An equal coordinate counts as 1 apart, and at least
// one tick is used, so nothing is divided by zero.
void MainObject::setVx_Vy_Item(int xto, int yto) {
    toX = xto;
    toY = yto;
    const int dx = xto == x ? 1 : xto - x, dy = yto == y ? 1 : yto - y;
    timeHuyKill = std::max(1, step() == 0 ? 0 : getDistance(dx, dy) / step());
    vx = dx / timeHuyKill;
    vy = dy / timeHuyKill;
}

// Stops the object in each case, but a strike or death keeps its action and its weapon frame.
void MainObject::resetAction() {
    resetXY();
    if (Action == AC_FIRE || Action == AC_DIE) return;
    Action = AC_STAND;
    weapon_frame = 0;
}

// The target must move along with the stop; otherwise the next call of a walking method would set
// off for the old one. resetVx_vy leaves the target alone, so there the walk can go on.
void MainObject::resetXY() {
    vx = vy = 0;
    toX = x;
    toY = y;
}

void MainObject::resetVx_vy() {
    vx = vy = 0;
    if (Action == AC_MOVE) Action = AC_STAND;
}

void MainObject::beginFire() {
    f = fplash = 0;
    vx = vy = 0;
    Action = AC_FIRE;
}

void MainObject::updateActionPerson() {
    if (Action == AC_STAND) {
        f = nextStep(f, std::size(standFrames));
        frame = Fhorse = standFrames[f];
    } else if (Action == AC_MOVE) {
        bool isOnHorse = idHorse != -1;
        std::span<const int8_t> steps = walkFrames;
        if (isOnHorse)
            steps = horseFrames;
        else if (typeMount != -1)
            steps = rideFrames;
        f = nextStep(f, steps.size());
        // With a road still to follow, a moment without speed isn't the end of the walk, and the
        // legs keep moving.
        if (vx == 0 && vy == 0 && posTransRoad.empty()) {
            stand();
            f = 0;
        }
        frame = isOnHorse ? rideFrames[0] : steps[f];
        if (isOnHorse) Fhorse = steps[f];
        leaveTracks();
    } else if (Action == AC_FIRE) {
        if (PlashNow) {
            if (ListKillNow) ListKillNow->updateEffSkill();
            PlashNow->update(*this);
        }
        if (idHorse != -1) Fhorse = frame + 1;
    } else if (Action == AC_DIE) {
        // The dead lose their mount, and the ice goes without waiting for its time.
        typeMount = -1;
        if (isDongBang) thaw();
        // Flips at random, sooner from 1 back to 0 than the other way. paintDead draws the eyes at
        // 0.
        frameDie = frameDie == 1 ? (CRes::random(3) == 0 ? 0 : 1) : (CRes::random(20) == 0 ? 1 : 0);
        smoke();
    }
}

// What its steps leave on the ground: the tracks of a motorcycle, and of feet in the snow.
void MainObject::leaveTracks() const {
    constexpr int ticksPerTrack = 5, motorcycle = 114, behind = 10;
    if (isWater || GameCanvas::gameTick() % ticksPerTrack != 0) return;
    const bool isSideways = Direction == DIR_LEFT || Direction == DIR_RIGHT;
    if (isMainChar() && idHorse == motorcycle)
        GameScreen::addEffectEndKill_Direction(EffectEnd::END_MO_TO, x, y + (isSideways ? behind : 0), Direction,
                                               -1);
    if (isFootSnow) GameScreen::addEffectEndKill_Direction(EffectEnd::END_FOOT_SNOW, x, y, Direction, -1);
}

void MainObject::smoke() const {
    if (GameCanvas::lowGraphic() || CRes::random(50) != 0) return;
    for (int clouds = CRes::random(10) == 0 ? 2 : 1; clouds > 0; --clouds)
        GameScreen::addEffectKill(EffectSkill::EFF_SMALL_SMOKE, *this, *this);
}

// Pain holds the eye while hit points are below hpEffect, and the resting face comes back
// afterwards. From rest the eye closes after endEye ticks, stays so for 3, then opens with a new
// random wait. Eye 2 is the one that lasts 8 ticks.
void MainObject::updateEye() {
    if (hp < hpEffect) {
        eye = eyePain;
        return;
    }
    if (eye == eyePain) eye = EyeMain;
    if (eye == -1) return;
    ++timeEye;
    bool isBlinking = eye == 0 || eye == 1 || eye == 2 || eye == 4 || eye == 5;
    if (!isBlinking) {
        if (timeEye >= endEye) setEye(eyeClosed);
        return;
    }
    if (timeEye < (eye == 2 ? 8 : 3)) return;
    setEye(EyeMain);
    endEye = clazz == KIEMSI || clazz == SONGKIEM ? CRes::random(30, 80) : CRes::random(10, 60);
}

void MainObject::updateoverHP_MP() {
    // Whole numbers: with a maximum of 95 the limit is 9, so 8 is low and 9 isn't. For hit points
    // below, the dead aren't counted as low.
    overMP = mp < maxMp / 10;
    overHP = hp > 0 && hp < maxHp / 10;
}

int MainObject::countmp() { return GameCanvas::gameTick() % 11; }

void MainObject::startDeadFly(const Ref<MainObject>& m, int attacker, int typeDie) {
    Ref<MainMonster> monster = m.as<MainMonster>();
    Ref<MainObject> from = get_Object(attacker, CAT_PLAYER);
    if (!monster || !from) return;
    constexpr int shortFly = 5, slowFly = 20, arc = 18; // ticks, and the height of the first bounce
    if (monster->typeMonster == MainMonster::MONSTER_QUEST) return monster->startDeadFly(0, 0, shortFly, 0);
    // Points from the attacker to the monster, so the body flies away from whoever struck it.
    // Without both of them nothing happens.
    int dx = 2 * (monster->x - from->x), dy = 2 * (monster->y - from->y);
    // Takes a third off until the length fits. 60 across becomes 40, 26 and 17 under the limit of
    // 20. Kind 1 then doubles this to 34, and kind 2 shortens it to 11 under 16.
    auto shorten = [&](int longest) {
        while (getDistance(dx, dy) > longest) {
            dx = dx * 2 / 3;
            dy = dy * 2 / 3;
        }
    };
    shorten(20);
    if (typeDie == 1) return monster->startDeadFly(2 * dx, 2 * dy, shortFly, 0);
    if (typeDie != 2) return monster->startDeadFly(dx, dy, shortFly, 0);
    shorten(16);
    monster->startDeadFly(dx, dy, slowFly, arc);
}

} // namespace duskhold
