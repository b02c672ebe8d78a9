/*
 * Provides the steps that skill effects share: working out a flight, steering after a target,
 * ageing particles and drawing them. Ways are cut into whole ticks with integer speeds, and
 * headings in degrees are turned into one of 24 picture directions. The speeds come from flight,
 * which create_Speed applies to the effect itself and shot to a separate particle.
 */
#include "game/GameScreen.h"
#include "platform/CRes.h"
#include "platform/mSound.h"
#include "skills/EffectSkill.h"
#include "skills/FrameImage.h"
#include "world/MainObject.h"
#include "world/Player.h"

namespace duskhold {

namespace {
constexpr int centre = mGraphics::HCENTER | mGraphics::VCENTER;
// Both belong together, as 24 times 15 makes the full circle; the tables in paint_Bullet rely on
// it too.
constexpr int directions = 24, degreesEach = 15;
} // namespace

EffectSkill::Flight EffectSkill::flight(int dx, int dy, int speed) {
    if (dx == 0) dx = 1;
    if (dy == 0) dy = 1;
    // Both lower limits guard the divisions against zero. The speeds are cut to whole pixels: 100
    // by 0 at speed 10 gives 10 ticks with vx 10 and vy 0.
    int ticks = std::max(MainObject::getDistance(dx, dy) / std::max(speed, 1), 1);
    return {dx / ticks, dy / ticks, ticks};
}

// Takes the offset to the goal, not the goal itself. Without a target toX and toY keep their
// values.
void EffectSkill::create_Speed(int xdich, int ydich) {
    Flight way = flight(xdich, ydich, vMax);
    vx = way.vx;
    vy = way.vy;
    fRemove = way.ticks;
    if (!objBeKillMain) return;
    toX = objBeKillMain->x;
    toY = objBeKillMain->y - objBeKillMain->hOne / 2;
}

Particle EffectSkill::shot(int xto, int yto) const {
    Flight way = flight(xto - x, yto - y, vMax);
    return {.x = x,
            .y = y,
            .vx = way.vx,
            .vy = way.vy,
            .fRe = way.ticks,
            .frame = setFrameAngle(CRes::angle(xto - x, yto - y))};
}

int EffectSkill::turnTo(int heading, int dx, int dy) {
    constexpr int near = 64; // pixels within which it flies past rather than back
    int aim = CRes::angle(dx, dy), turn = aim - heading;
    if (std::abs(turn) >= 90 && dx * dx + dy * dy <= near * near) return heading;
    // A heading of 0 with the aim at 100 turns by 15 a call up to 90; the next call, only 10 away,
    // takes the aim itself.
    if (std::abs(turn) < degreesEach) return aim;
    // Picks the shorter way round: from 350 to 10 the turn is -340, so it adds 15.
    bool isClockwise = (turn >= 0 && turn < 180) || turn < -180;
    return CRes::fixangle(heading + (isClockwise ? degreesEach : -degreesEach));
}

bool EffectSkill::homeIn(int aimX, int aimY, int acceleration) {
    constexpr int reach = 15, topSpeed = 8192;
    int dx = aimX - x, dy = aimY - y;
    // True means the flight is over, by time or by arrival, and the place is left unchanged.
    if (++life > fRemove || (std::abs(dx) <= reach && std::abs(dy) <= reach)) return true;
    gocT_Arc = turnTo(gocT_Arc, dx, dy);
    if (va < topSpeed) va += acceleration;
    // Speeds are in 1024ths of a pixel, so the top value of 8192 is 8 pixels a tick.
    vX1000 = va * CRes::cos(gocT_Arc) >> 10;
    vY1000 = va * CRes::sin(gocT_Arc) >> 10;
    x += (vX1000 + dx) >> 10;
    y += (vY1000 + dy) >> 10;
    return false;
}

int EffectSkill::setFrameAngle(int angle) {
    // Up to 15 degrees on either side count as straight right. Otherwise 90 gives 6 and 180 gives
    // 0.
    if (angle <= degreesEach || angle > 360 - degreesEach) return 12;
    return (directions + 12 - angle / degreesEach) % directions;
}

void EffectSkill::paint_Bullet(mGraphics& g, const Ref<FrameImage>& sheet, int direction, int x, int y) const {
    // Which of the three rows, and how it is turned.
    static constexpr int rows[] = {0, 0, 2, 1, 1, 2};
    static constexpr int transforms[directions] = {2, 2, 3, 3, 3, 4, 5, 5, 5, 5, 5, 1,
                                                   0, 0, 0, 0, 0, 7, 6, 6, 6, 6, 6, 2};
    if (!sheet || direction < 0 || direction >= directions) return;
    int frames = sheet->nFrame / 3;
    // With 6 frames, direction 2 and f at 5 this is 1 + 2 * 2 = 5. Sheets of fewer than three
    // frames use f as it is.
    int index = frames > 0 ? f % frames + rows[direction % 6] * frames : f;
    sheet->drawFrameEffectSkill(index, x, y, transforms[direction], centre, g);
}

void EffectSkill::fade(std::vector<Particle>& trail, int ticks) {
    // The test also ages the particle, which works because erase_if asks once for each.
    std::erase_if(trail, [&](Particle& particle) { return ++particle.f > ticks; });
}

void EffectSkill::fly(std::vector<Particle>& particles) {
    for (Particle& particle : particles) particle.update();
    std::erase_if(particles, [](const Particle& particle) { return particle.f >= particle.fRe; });
}

void EffectSkill::paintTrail(mGraphics& g, const Ref<FrameImage>& sheet, const std::vector<Particle>& trail,
                             int ticksPerFrame, int transform) {
    if (!sheet || sheet->nFrame < 1) return;
    for (const Particle& spark : trail)
        sheet->drawFrameEffectSkill(spark.f / ticksPerFrame % sheet->nFrame, spark.x, spark.y, transform, centre,
                                    g);
}

// Shifts the start forward by 10 pixels and more; an unknown Direction leaves it in place.
void EffectSkill::setBeginKill(int more) {
    int way = more + 10;
    switch (Direction) {
    case MainObject::DIR_DOWN: y += way; break;
    case MainObject::DIR_UP: y -= way; break;
    case MainObject::DIR_LEFT: x -= way; break;
    case MainObject::DIR_RIGHT: x += way; break;
    }
}

void EffectSkill::playSound(int sound) const {
    // A negative number stands for no sound, and without a caster there is none either.
    if (sound < 0 || !objKill) return;
    if (objKill == GameScreen::player())
        mSound::playSound(sound);
    else
        GameScreen::addSoundEff(sound);
}

} // namespace duskhold
