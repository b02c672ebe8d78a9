/*
 * Draws marks that stay at one place, many of which fade in their last ticks. Set-up or the row
 * fixes how long a mark lasts, and paintMark picks the frame from ticksLeft(), so the fading ends
 * just as EffectEnd::update removes the effect. Splashes and dust run forward from f instead, and
 * the binding goes by the clock in timeEnd. Footprints, tracks and dust are also turned by
 * Direction.
 */
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "game/LoadMap.h"
#include "platform/CRes.h"
#include "platform/mSystem.h"
#include "skills/EffectEndTable.h"
#include "skills/FrameImage.h"

#include <algorithm>
#include <array>

namespace duskhold {

namespace {

using End = EffectEnd;

void lastLong(End& effect) { effect.setMarkLife(74, 85); }
void lastShort(End& effect) { effect.setMarkLife(20, 30); }

// The whole mark until the last ticks, in which it goes through other frames.
template <std::size_t ticks>
void paintMark(const End& effect, mGraphics& g, int whole, const std::array<int, ticks>& fading,
               int transform = 0) {
    const int left = effect.ticksLeft();
    if (left < 1) return;
    // With five fading ticks, 5 left gives index 0 and 1 left gives index 4. END_EFF_CAY_DAT lives
    // for 6 ticks, so at f 0 it shows frame 2, and then 1, 1, 0, 0, 0.
    const int frame = left > static_cast<int>(ticks) ? whole : fading[ticks - left];
    End::paintFrame(g, effect.fraImgEff, frame, effect.x, effect.y, transform);
}

void paintFading(const End& effect, mGraphics& g) { paintMark<5>(effect, g, 2, {1, 1, 0, 0, 0}); }

void dripPoison(End& effect) { effect.fRemove = CRes::random(18, 23); }
void paintPoison(const End& effect, mGraphics& g) { paintMark<5>(effect, g, 0, {0, 0, 1, 1, 2}); }

// A blade in the ground: it goes in and comes out again.
void stickBlade(End& effect) {
    constexpr int blades[] = {13, 90};
    // The row names no picture, so the sheet has to be made here.
    effect.fraImgEff = make<FrameImage>(blades[CRes::random(2)]);
    lastLong(effect);
}
void paintBlade(const End& effect, mGraphics& g) {
    // Frames 0, 1 and 2 bring the blade in over the first three ticks; the last four go back
    // through 1 and 0.
    paintMark<4>(effect, g, std::clamp(effect.f, 0, 2), {1, 1, 0, 0});
}

// Ground that can keep a mark.
bool isSolid(const End& effect) {
    const int tile = GameCanvas::loadmap()->getTile(effect.x, effect.y);
    return tile != LoadMap::T_MAP_SLOW && tile != LoadMap::T_MAP_NULL;
}

void markSolidGround(End& effect) {
    // Elsewhere fRemove stays at the row's life of 0, and the first update ends the effect.
    if (isSolid(effect)) lastLong(effect);
}

// Small rings on the water, of one kind or another.
void splash(End& effect) {
    // Either 0 or 2: in its life of two ticks the effect shows frames 0 and 1, or 2 and 3.
    effect.frame = 2 * CRes::random(2);
    if (GameCanvas::lowGraphic()) effect.removeEff();
}
void paintSplash(const End& effect, mGraphics& g) {
    End::paintFrame(g, effect.fraImgEff, std::max(effect.f, 0) + effect.frame, effect.x, effect.y);
}

// The ground that somebody is bound to; it gives way two seconds after him.
constexpr int crumbling = 2000; // milliseconds
// This is just the extra time; the constructor that takes Until adds the end of the binding
// afterwards. Without that time the effect would end at its first update.
void bind(End& effect) { effect.timeEnd = crumbling; }
void endBinding(End& effect) {
    if (mSystem::currentTimeMillis() > effect.timeEnd) effect.removeEff();
}
void paintBinding(const End& effect, mGraphics& g) {
    const int64_t left = effect.timeEnd - mSystem::currentTimeMillis();
    // Frame 2 lasts until fewer than 2000 milliseconds are left; then comes frame 1 and, in the
    // last second, frame 0.
    if (left > 0)
        End::paintFrame(g, effect.fraImgEff, static_cast<int>(std::min<int64_t>(left / 1000, 2)), effect.x,
                        effect.y);
}

// What feet and hooves leave, by the direction in which they go.
int transformOf(const End& effect, const std::array<int, 4>& transforms) {
    // A Direction outside 0 to 3 gets 0, the default transform of paintFrame, as it cannot serve
    // as an index.
    return effect.Direction >= 0 && effect.Direction < 4 ? transforms[effect.Direction] : 0;
}
int trackTransform(const End& effect) {
    return transformOf(effect, {mGraphics::TRANS_ROT180, mGraphics::TRANS_NONE, mGraphics::TRANS_MIRROR_ROT270,
                                mGraphics::TRANS_MIRROR_ROT90});
}
void paintFootprint(const End& effect, mGraphics& g) {
    paintMark<5>(effect, g, 2, {1, 1, 0, 0, 0}, trackTransform(effect));
}
// With no fading ticks the array is never read, and frame 0 stays until the end.
void paintTrack(const End& effect, mGraphics& g) { paintMark<0>(effect, g, 0, {}, trackTransform(effect)); }

void raiseDust(End& effect) {
    // Without a sheet paintFrame draws nothing, while the effect still lives out its nine ticks.
    if (!isSolid(effect)) effect.fraImgEff = nullptr;
}
void paintDust(const End& effect, mGraphics& g) {
    constexpr int ticksPerFrame = 3;
    End::paintFrame(g, effect.fraImgEff, std::max(effect.f, 0) / ticksPerFrame, effect.x, effect.y,
                    transformOf(effect, {mGraphics::TRANS_NONE, mGraphics::TRANS_ROT180, mGraphics::TRANS_NONE,
                                         mGraphics::TRANS_MIRROR}));
}

constexpr EffectEndRow rows[] = {
    {.code = End::END_WATER_ROCK, .image = 28, .life = 2, .setUp = splash, .paint = paintSplash},
    {.code = End::END_EFF_2KIEM_DOC,
     .image = 12,
     .setUp = dripPoison,
     .paint = paintPoison,
     .isUnderObjects = true},
    {.code = End::END_EFF_KIEM_LV6, .image = 86, .setUp = lastLong, .paint = paintFading, .isUnderObjects = true},
    {.code = End::END_KIEM_NUC_DAT_2, .setUp = stickBlade, .paint = paintBlade, .isUnderObjects = true},
    {.code = End::END_ICE_UP, .image = 96, .setUp = lastLong, .paint = paintFading, .isUnderObjects = true},
    {.code = End::END_EFF_NAM_DAT,
     .image = 19,
     .setUp = markSolidGround,
     .paint = paintFading,
     .isUnderObjects = true},
    {.code = End::END_EFF_CAY_DAT, .image = 86, .life = 6, .paint = paintFading, .isUnderObjects = true},
    {.code = End::END_EFF_NUT_DAT_BIND,
     .image = 86,
     .setUp = bind,
     .update = endBinding,
     .paint = paintBinding,
     .isUnderObjects = true,
     .endsItself = true},
    {.code = End::END_MOUNT_DUST, .image = 145, .life = 9, .setUp = raiseDust, .paint = paintDust},
    {.code = End::END_FOOT_SNOW, .image = 152, .setUp = lastShort, .paint = paintFootprint},
    {.code = End::END_MO_TO, .image = 164, .setUp = lastShort, .paint = paintTrack},
};

} // namespace

EffectEndTable::Rows EffectEndTable::marks() { return rows; }

} // namespace duskhold
