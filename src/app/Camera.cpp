/*
 * Moves the view toward a target, a little in each tick, and holds it within 0 and the limits of
 * the map. Setting the camera moves position and target together, while moveCamera sets only the
 * target and leaves the rest to the update methods.
 */
#include "app/Camera.h"

#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {

// Where ships land: the camera may go up there.
constexpr int harbourMap = 19;

// One tick of one axis: an eighth of the way, with the fraction kept for the next tick.
void glide(int& position, int target, int& carry) {
    if (position == target) return;
    // Counted in sixteenths of a pixel. One pixel short of the target, carry grows by 2 per tick
    // and the eighth tick moves.
    int step = carry + 2 * (target - position);
    position += step >> 4;
    carry = step & 15;
}

} // namespace

void Camera::setAll(int xLimit, int yLimit, int xCam, int yCam) {
    setAllTo(xLimit, yLimit, xCam, yCam);
    setCameraWithLim(xCam, yCam);
}

void Camera::setAllTo(int xLimit, int yLimit, int xCam, int yCam) {
    // A negative limit becomes 0, since std::clamp needs an upper bound not below the lower one.
    this->xLimit = std::max(xLimit, 0);
    this->yLimit = std::max(yLimit, 0);
    moveCamera(xCam, yCam);
}

void Camera::setCamera(int xCam, int yCam) {
    this->xCam = xTo = xCam;
    this->yCam = yTo = yCam;
}

void Camera::setCameraWithLim(int xCam, int yCam) {
    setCamera(std::clamp(xCam, 0, xLimit), std::clamp(yCam, 0, yLimit));
}

void Camera::moveCamera(int xTo, int yTo) {
    this->xTo = xTo;
    this->yTo = yTo;
}

void Camera::UpdateCamera() {
    if (GameScreen::player() && GameScreen::player()->useShip) {
        bool isHarbour = GameCanvas::loadmap() && GameCanvas::loadmap()->idMap == harbourMap;
        // Aboard a ship the camera stands still on both axes, except in the harbour until it has
        // risen to 0.
        if (!isHarbour || yCam == 0) return;
        yTo = 0;
    }
    if (xCam != xTo) {
        glide(xCam, xTo, cmdx);
        xCam = std::clamp(xCam, 0, xLimit);
    }
    UpdateY();
}

// Unlike UpdateCamera, this ignores the ship and does not clamp x.
void Camera::UpdateCameraCreate() {
    glide(xCam, xTo, cmdx);
    UpdateY();
}

void Camera::UpdateY() {
    if (yCam == yTo) return;
    glide(yCam, yTo, cmdy);
    yCam = std::clamp(yCam, 0, yLimit);
}

} // namespace duskhold
