/*
 * Steers a bolt to its target tick by tick. update turns the heading, which starts as the owner's,
 * towards the target, steps along it and drops a piece of trail. Close to the target, or out of
 * time, it calls onArrowTouchTarget, which sets wantDestroy and shows number and impact. Trail and
 * impact appear only after setEff has named their pictures.
 */
#include "skills/MagicBeam.h"

#include "game/GameScreen.h"
#include "platform/CRes.h"
#include "skills/EffectEnd.h"
#include "skills/EffectManager.h"
#include "skills/EffectNum.h"
#include "skills/EffectSkill.h"
#include "skills/FrameImage.h"
#include "world/MainObject.h"

#include <algorithm>
#include <string>

namespace duskhold {

namespace {

// The heading of somebody who looks down, up, to the left or to the right.
int headingOf(int direction) {
    // Angles grow clockwise here because y grows downwards: 90 is down, 270 is up.
    constexpr int headings[] = {90, 270, 180, 0};
    return direction >= 0 && direction < 4 ? headings[direction] : 0;
}

// The transform of a picture that points to the right, for an angle that grows against the clock.
int transformOf(int angle) {
    constexpr int lastAngles[] = {15, 37, 52, 75, 105, 127, 142, 165, 195, 217, 232, 255, 285, 307, 322, 345};
    constexpr int transforms[] = {0, 0, 0, 7, 6, 6, 6, 2, 2, 3, 3, 4, 5, 5, 5, 1};
    // Finds the first sector whose last angle isn't below `angle`, so lastAngles must stay sorted:
    // 60 falls under 75 and gives 7. Past 345 it wraps round to the first sector.
    auto sector = std::lower_bound(std::begin(lastAngles), std::end(lastAngles), angle);
    return sector == std::end(lastAngles) ? transforms[0] : transforms[sector - lastAngles];
}

} // namespace

MagicBeam::MagicBeam(int x, int y, int power, int effect, const MainObject& owner, Ref<MainObject> target)
    : x(x), y(y), power(power), angle(headingOf(owner.Direction)), target(std::move(target)),
      img(make<FrameImage>(effect)) {}

void MagicBeam::setEff(int tail, int end) {
    Efftail = tail;
    Effend = end;
}

void MagicBeam::update() {
    constexpr int speed = 15, reach = 15, longestFlight = 60; // pixels per tick, pixels, ticks
    if (!target) {
        wantDestroy = true;
        return;
    }
    const int dx = target->x - x, dy = target->y - (target->hOne >> 1) - y;
    const bool isThere = std::abs(dx) <= reach && std::abs(dy) <= reach;
    // life grows only in ticks short of the target; the 61st ends the flight wherever the bolt is.
    const bool isEnd = isThere || ++life > longestFlight;
    if (!isEnd) {
        angle = CRes::fixangle(EffectSkill::turnTo(angle, dx, dy));
        // Sine and cosine are scaled by 1024. For distances below 1024 pixels, adding them changes
        // a step by one pixel at most: 15 * 1024 + 200 still gives 15.
        const int stepX = (speed * CRes::cos(angle) + dx) >> 10, stepY = (speed * CRes::sin(angle) + dy) >> 10;
        x += stepX;
        y += stepY;
        // y is negated because transformOf counts its angles the other way round.
        headTransform = transformOf(CRes::fixangle(CRes::angle(stepX, -stepY)));
    }
    if (Efftail != -1)
        EffectManager::addHiEffect(make<EffectEnd>(EffectEnd::END_ENY, EffectEnd::Picture{Efftail}, x, y));
    if (isEnd) onArrowTouchTarget();
}

void MagicBeam::onArrowTouchTarget() {
    wantDestroy = true;
    if (Effend == -1) return;
    // A negative number brings its own sign: 30 shows as "+30" and -30 as "-30". With 0 there is
    // just the impact.
    if (power != 0)
        GameScreen::addEffectNum((power > 0 ? "+" : "") + std::to_string(power), target->x,
                                 target->y - target->hOne,
                                 power > 0 ? EffectNum::COLOR_NORMAL : EffectNum::COLOR_FIRE, target->ID);
    GameScreen::addEffectEndFromSv(EffectEnd::END_ENY, Effend, x, y);
}

void MagicBeam::paint(mGraphics& g) {
    img->drawFrameEffectSkill(0, x, y, headTransform, mGraphics::HCENTER | mGraphics::VCENTER, g);
}

} // namespace duskhold
