// How objects of the map move, act and blink, one tick at a time.
#include "world/MainObject.h"

#include "app/GameCanvas.h"
#include "platform/CRes.h"
#include "skills/SplashSkill.h"

namespace duskhold {

namespace {

// Animation frame at each step of standing, and of walking.
constexpr int8_t standFrames[] = {0, 0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 1};
constexpr int8_t walkFrames[] = {2, 2, 2, 0, 0, 3, 3, 3, 0, 0};

constexpr int eyeClosed = 0, eyePain = 3;

int nextStep(int f, std::size_t steps) { return f + 1 < static_cast<int>(steps) ? f + 1 : 0; }

} // namespace

void MainObject::update() {
    x += vx;
    y += vy;
    if (isjum) updateHop();
    if (isMoveOut) move_to_point();
    updateDy();
    constexpr int invisibleTicks = 40;
    if (isTanHinh && ++timeTanHinh > invisibleTicks) {
        isTanHinh = false;
        timeTanHinh = 0;
    }
    if (isSleep || isStun || isDongBang || isBinded || isno) resetXY();
    if (isSleep) eye = eyeClosed;
    if (isNPC()) Direction = DIR_DOWN;
}

void MainObject::jum() {
    isjum = true;
    yjum = 0;
    vjum = 10;
    mjum = 5;
}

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
    posTransRoad.clear();
    vx = vy = 0;
    int gap = yMoveOut - y;
    if (gap >= 2) {
        y += gap / 2;
        return;
    }
    y = yMoveOut;
    Action = AC_STAND;
    xStand = toX = x;
    yStand = toY = y;
    isMoveOut = false;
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
        vx = vy = 0;
}

void MainObject::move_to_XY_Normal() {
    if (isMoveOut) return;
    bool isFarX = std::abs(x - toX) >= step(), isFarY = std::abs(y - toY) >= step();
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

void MainObject::resetAction() {
    resetXY();
    if (Action == AC_FIRE || Action == AC_DIE) return;
    Action = AC_STAND;
    weapon_frame = 0;
}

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
        frame = standFrames[f];
    } else if (Action == AC_MOVE) {
        f = nextStep(f, std::size(walkFrames));
        if (vx == 0 && vy == 0 && posTransRoad.empty()) {
            stand();
            f = 0;
        }
        frame = walkFrames[f];
    } else if (Action == AC_FIRE) {
        if (PlashNow) PlashNow->update(*this);
    } else if (Action == AC_DIE) {
        typeMount = -1;
        isDongBang = false;
        frameDie = frameDie == 1 ? (CRes::random(3) == 0 ? 0 : 1) : (CRes::random(20) == 0 ? 1 : 0);
    }
}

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

} // namespace duskhold
