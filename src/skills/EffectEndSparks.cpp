/*
 * Flies sparks that leave fading trails. VecEffEnd holds the sparks in thousandths of a pixel and
 * VecSubEffEnd the trail points in whole pixels; END_REBUILD keeps no spark in the list and works
 * out its one head from an angle and a radius around the target. The updates age the trail before
 * they add points to it, so a new point is drawn at its first frame. The rows set endsItself, and
 * their update functions decide when the effect is over.
 */
#include "items/TabRebuildItem.h"
#include "platform/CRes.h"
#include "skills/EffectEndTable.h"
#include "skills/FrameImage.h"

namespace duskhold {

namespace {

using End = EffectEnd;

// Sparks fly in thousandths of a pixel, so that slow ones keep their way; their trails lie at pixels.
constexpr int fine = 1000;
constexpr int ticksPerTrailPoint = 3, trailLife = 7;

void setTrailSheet(End& effect) { effect.fraImgSubEff = make<FrameImage>(2); }

// head() shifts the same sines and cosines down by 10 bits, so 1024 stands for 1. A speed of 4 is
// thus 4096 thousandths, about 4.1 pixels a tick.
Particle spark(const End& effect, int angle, int speed) {
    return {.x = effect.x * fine,
            .y = effect.y * fine,
            .vx = CRes::cos(angle) * speed,
            .vy = CRes::sin(angle) * speed};
}

void aim(const End& effect, Particle& spark, int ticks) {
    // Spreads the rest of the way evenly: 48 pixels in 12 ticks give 4000 a tick. Rounding loses
    // less than a thousandth a tick, so the spark still ends at the slot.
    spark.vx = (effect.toX * fine - spark.x) / ticks;
    spark.vy = (effect.toY * fine - spark.y) / ticks;
}

void leaveTrail(End& effect, const Particle& spark) {
    if (spark.f % ticksPerTrailPoint != 0) return;
    effect.VecSubEffEnd.push_back(
        {.x = spark.x / fine + CRes::random_Am(5, 12), .y = spark.y / fine + CRes::random_Am(5, 12)});
}

void fadeTrail(End& effect) {
    // A point starts at 0, is drawn up to 7 and goes at the eighth call, so paintTrail reaches
    // frame 3.
    std::erase_if(effect.VecSubEffEnd, [](Particle& point) { return ++point.f > trailLife; });
}

bool isBurntOut(const End& effect) { return effect.VecEffEnd.empty() && effect.VecSubEffEnd.empty(); }

void paintTrail(const End& effect, mGraphics& g) {
    for (const Particle& point : effect.VecSubEffEnd)
        End::paintFrame(g, effect.fraImgSubEff, point.f / 2, point.x, point.y);
}
void paintSparks(const End& effect, mGraphics& g) {
    const int frames = std::max(effect.fraImgEff->nFrame, 1);
    for (const Particle& spark : effect.VecEffEnd)
        End::paintFrame(g, effect.fraImgEff, spark.f / 2 % frames, spark.x / fine, spark.y / fine);
    paintTrail(effect, g);
}

// --- a box opens: sparks on all sides ---

void openBox(End& effect) {
    constexpr int degreesBetween = 45;
    setTrailSheet(effect);
    for (int angle = 0; angle < 360; angle += degreesBetween)
        effect.VecEffEnd.push_back(spark(effect, angle, CRes::random(4, 6)));
}
void spread(End& effect) {
    fadeTrail(effect);
    for (Particle& spark : effect.VecEffEnd) {
        spark.update();
        leaveTrail(effect, spark);
    }
    std::erase_if(effect.VecEffEnd, [&](const Particle& spark) { return spark.f >= effect.fRemove; });
    // The last trail point is left when a spark's f is 18 and has faded when the effect's f is 25,
    // so the effect outlasts its life of 20 by five ticks.
    if (effect.f >= effect.fRemove && isBurntOut(effect)) effect.removeEff();
}

// --- one spark from slot to slot ---

void travel(End& effect) {
    constexpr int starts = 4, arrives = 16;
    if (effect.f == 1) effect.VecEffEnd.push_back(spark(effect, 0, 0));
    fadeTrail(effect);
    for (Particle& spark : effect.VecEffEnd) {
        spark.update();
        // The spark stands still until now. Twelve moves follow, and the last one, at 16, brings
        // it to the slot, where it is erased in the same tick.
        if (spark.f == starts) aim(effect, spark, arrives - starts);
        leaveTrail(effect, spark);
    }
    std::erase_if(effect.VecEffEnd, [](const Particle& spark) { return spark.f >= arrives; });
    // The test of f matters at the start: at f 0 both lists are still empty, and the effect would
    // end before its spark exists.
    if (effect.f >= effect.fRemove && isBurntOut(effect)) effect.removeEff();
}

// --- sparks form a ring, then fall together into another slot ---

constexpr int ringIsWhole = 50, ringFalls = 80;

void formRing(End& effect) {
    constexpr int ticksBetween = 3, speed = 4;
    const int sparks = static_cast<int>(effect.VecEffEnd.size());
    // The test of the number also keeps a count of 0 away from the division below.
    if (effect.f % ticksBetween != 0 || effect.f >= ringIsWhole || sparks >= effect.numEffReplace) return;
    effect.VecEffEnd.push_back(spark(effect, effect.gocT_Arc, speed));
    effect.gocT_Arc += 360 / effect.numEffReplace;
    // Skips the rest of the time for forming: eight sparks are complete at f 21, and f goes
    // straight to 50.
    if (sparks + 1 == effect.numEffReplace) effect.f = ringIsWhole;
}

void moveRing(End& effect) {
    constexpr int stops = 10, falls = 100, fallingTime = 8;
    if (effect.f == ringFalls) {
        for (Particle& spark : effect.VecEffEnd) {
            aim(effect, spark, fallingTime);
            // Marks the spark as falling. Waiting sparks have counted no further than 81, so the
            // test for 108 below takes out just those that have made their eight moves.
            spark.f = falls;
        }
        return;
    }
    for (Particle& spark : effect.VecEffEnd) {
        spark.update();
        leaveTrail(effect, spark);
        // Ten moves of about 4.1 pixels give the ring a radius of some 41 pixels.
        if (spark.f == stops) spark.vx = spark.vy = 0;
    }
    std::erase_if(effect.VecEffEnd, [](const Particle& spark) { return spark.f >= falls + fallingTime; });
}

void replace(End& effect) {
    constexpr int above = 11;
    fadeTrail(effect);
    formRing(effect);
    moveRing(effect);
    // The list is also empty before the first spark, hence the test of f. The sparks arrive at f
    // 88, and what is left of their trail goes with the effect.
    if (effect.f <= ringFalls || !effect.VecEffEnd.empty()) return;
    TabRebuildItem::addEffectEnd_ReBuild_ss(End::END_LEVEL_UP_REBUILD, effect.toX, effect.toY - above);
    TabRebuildItem::addEffectEnd_ReBuild_ss(End::END_EFF_LV_UP_REBUILD, effect.toX, effect.toY);
    TabRebuildItem::addEffectEnd_ReBuild_ss(End::END_EFF_FINISH_REBUILD, effect.toX, effect.toY);
    effect.removeEff();
}

// --- one spark circles into a slot ---

constexpr int innermost = 6; // pixels; there it goes out

Particle head(const End& effect) {
    return {.x = effect.toX + (effect.lT_Arc * CRes::cos(effect.gocT_Arc) >> 10),
            .y = effect.toY + (effect.lT_Arc * CRes::sin(effect.gocT_Arc) >> 10)};
}

void beginSpiral(End& effect) {
    setTrailSheet(effect);
    const int dx = effect.x - effect.toX, dy = effect.y - effect.toY;
    effect.lT_Arc = CRes::sqrt(dx * dx + dy * dy);
    effect.gocT_Arc = CRes::fixangle(CRes::angle(dx, dy));
}

void circle(End& effect) {
    constexpr int starts = 5, step = 14; // degrees
    fadeTrail(effect);
    if (effect.lT_Arc < innermost) {
        if (effect.VecSubEffEnd.empty()) effect.removeEff();
        return;
    }
    if (effect.f < starts) return;
    const bool isEven = effect.f % 2 == 0;
    effect.gocT_Arc = CRes::fixangle(effect.gocT_Arc + (isEven ? 2 * step : step));
    // Two ticks turn the head by 42 degrees and bring it 1 pixel closer; from 30 pixels it takes
    // 25 even ticks to get below 6.
    effect.lT_Arc -= isEven;
    Particle point = head(effect);
    point.x += CRes::random(-1, 2);
    point.y += CRes::random(-1, 2);
    effect.VecSubEffEnd.push_back(point);
}

void paintSpiral(const End& effect, mGraphics& g) {
    paintTrail(effect, g);
    if (effect.lT_Arc < innermost) return;
    const Particle at = head(effect);
    End::paintFrame(g, effect.fraImgEff, std::max(effect.f, 0) / 2 % 2, at.x, at.y);
}

// The lives here do not end an effect by themselves: travel and spread read them as fRemove, the
// earliest tick at which they may end it.
constexpr EffectEndRow rows[] = {
    {.code = End::END_REBUILD,
     .image = 7,
     .setUp = beginSpiral,
     .update = circle,
     .paint = paintSpiral,
     .endsItself = true},
    {.code = End::END_REPLACE_PLUS,
     .image = 7,
     .setUp = setTrailSheet,
     .update = replace,
     .paint = paintSparks,
     .endsItself = true},
    {.code = End::END_EFF_A_DEN_B,
     .image = 7,
     .life = 18,
     .setUp = setTrailSheet,
     .update = travel,
     .paint = paintSparks,
     .endsItself = true},
    {.code = End::END_EFF_OPEN_BOX,
     .image = 7,
     .life = 20,
     .setUp = openBox,
     .update = spread,
     .paint = paintSparks,
     .endsItself = true},
};

} // namespace

EffectEndTable::Rows EffectEndTable::sparks() { return rows; }

} // namespace duskhold
