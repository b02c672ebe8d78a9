/*
 * Shows effects that come out of the ground: spikes, a quake, writhing roots, a spring and rows of
 * thorns. A set-up function prepares sound and sheets and fills VecEff with places, which the
 * update and paint functions of the same row then read without changing them. All kinds but the
 * thorns put one place at the feet of each target, in pixels; the thorns lay out a path of their
 * own in thousandths of a pixel. The tick count f sets the timing of bursts and frames. The table
 * at the end ties the functions to skill codes.
 */
#include "platform/mSound.h"
#include "skills/EffectSkillTools.h"

namespace duskhold {

namespace {

using namespace spell;

// Places are taken once, at set-up, so a target that walks off afterwards leaves its spike or root
// behind.
void placeAtFeet(Spell& effect, int life) {
    effect.fRemove = life;
    eachTarget(effect, [&](const MainObject& target, auto&) {
        effect.VecEff.push_back({.x = target.x, .y = target.y + target.ysai});
    });
}
// The ground breaks open in the first tick: what shows at each place, and what 2 pixels above it.
template <int atFeet, int above = -1> void breakOpen(Spell& effect) {
    // Testing for exactly tick 1 lets the bursts go off once. Without targets there is neither
    // burst nor shake, and the default of -1 for `above` leaves the second burst out.
    if (effect.f == 1) {
        if (!effect.VecEff.empty()) shake(hardShake);
        for (const Particle& place : effect.VecEff) {
            burst(atFeet, place.x, place.y);
            if (above >= 0) burst(above, place.x, place.y - 2);
        }
    }
    endInTime(effect);
}

// --- a spike that sinks back in its last ticks ---

constexpr int spikeLife = 20, bushLife = 16;

void setUpSwordSpike(Spell& effect) {
    effect.playSound(mSound::SOUND_KIEM_LV4);
    setSheets<85, 53>(effect);
    placeAtFeet(effect, spikeLife);
}
void setUpIceSpike(Spell& effect) {
    effect.playSound(mSound::SOUND_PS_LV3);
    setSheets<95, 53>(effect);
    placeAtFeet(effect, spikeLife);
}
// Ice gets three bursts at each place in tick 1: this one first, then the two of breakOpen, which
// also shakes the ground and handles the end.
void updateIceSpike(Spell& effect) {
    if (effect.f == 1)
        for (const Particle& place : effect.VecEff) burst(End::END_PHAO_BANG, place.x, place.y);
    breakOpen<End::END_ROCK, End::END_ICE_UP>(effect);
}
void setUpRockSpike(Spell& effect) {
    mSound::playSound(mSound::SOUND_EFF_THIENTHACHROI);
    setSheets<117, 53>(effect);
    placeAtFeet(effect, spikeLife);
}
// As the rock spike, but the main target jumps as well, so objBeKillMain must be set before this
// runs.
void setUpThrowingSpike(Spell& effect) {
    setUpRockSpike(effect);
    effect.objBeKillMain->jum();
}
void paintSpikes(const Spell& effect, mGraphics& g) {
    constexpr int sinking = 5;
    const Ref<FrameImage>& spike = effect.fraImgEff;
    if (!spike) return;
    const int left = effect.fRemove - effect.f;
    // Only the upper part of the frame is drawn at the end, so the foot vanishes first and the
    // spike seems to sink. Dividing first rounds down: a frame 52 high gives steps of 10, and with
    // a life of 20 the heights for ticks 16 to 20 are 50, 40, 30, 20 and 10.
    const int height = left >= sinking ? spike->frameHeight : spike->frameHeight / sinking * (left + 1);
    for (const Particle& place : effect.VecEff) {
        g.drawRegion(spike->image(), 0, 0, spike->frameWidth, height, mGraphics::TRANS_NONE, place.x, place.y,
                     standing);
        if (effect.f <= 2)
            paintOnce(g, effect.fraImgSubEff, effect.f, place.x, place.y + 10, mGraphics::TRANS_NONE, standing);
    }
}

// --- the ground itself ---

void setUpQuake(Spell& effect) {
    constexpr int longShake = 16;
    effect.playSound(mSound::SOUND_PS_LV5);
    // This shake happens even without targets, unlike the one in breakOpen.
    shake(longShake);
    placeAtFeet(effect, spikeLife);
}
void updateQuake(Spell& effect) {
    // The bursts come in tick 0, one tick before those of breakOpen. The row has no paint
    // function, so they and the shake are all that this code shows.
    if (effect.f == 0)
        for (const Particle& place : effect.VecEff) {
            burst(End::END_ROCK, place.x, place.y);
            burst(End::END_EFF_KIEM_LV6, place.x, place.y - 2);
        }
    endInTime(effect);
}

// --- roots and water that writhe ---

void setUpRoots(Spell& effect) {
    mSound::playSound(mSound::SOUND_EFF_THIENTHACHROI);
    setSheets<36, 53>(effect);
    placeAtFeet(effect, bushLife);
}
void paintRoots(const Spell& effect, mGraphics& g) {
    const int left = effect.fRemove - effect.f;
    const auto paintDust = [&](int x, int y) {
        if (effect.f <= 5) paintOnce(g, effect.fraImgSubEff, effect.f / 2, x, y, mGraphics::TRANS_NONE, standing);
    };
    paintDust(effect.x, effect.y + (effect.objKill ? effect.objKill->hOne / 2 : 0));
    for (const Particle& place : effect.VecEff) {
        // The roots grow through frames 0, 1, 2, writhe at random, and shrink through 2, 1, 0:
        // with a life of 16 the shrinking covers ticks 14 to 16.
        const int frame = effect.f <= 2 ? effect.f : left < 3 ? left : CRes::random(2, 4);
        paintOnce(g, effect.fraImgEff, frame, place.x, place.y, mGraphics::TRANS_NONE, standing);
        paintDust(place.x, place.y + 10);
    }
}

void setUpSpring(Spell& effect) {
    mSound::playSound(mSound::SOUND_EFF_BOSS_S_NUOC);
    setSheets<61>(effect);
    placeAtFeet(effect, bushLife);
}
// Frames 0, 0, 1, 1, 2 play in ticks 0 to 4, then the water moves at random until it ends, without
// shrinking back as the roots do.
void paintSpring(const Spell& effect, mGraphics& g) {
    for (const Particle& place : effect.VecEff)
        paintOnce(g, effect.fraImgEff, effect.f <= 4 ? effect.f / 2 : CRes::random(2, 4), place.x, place.y,
                  mGraphics::TRANS_NONE, standing);
}

// --- six thorns in a row towards the target, in thousandths of a pixel: `fRe` is the tick of each ---

void raiseThorns(Spell& effect) {
    constexpr int thorns = 6, between = 18, longest = 60, reach = 50;
    effect.playSound(mSound::SOUND_2KIEM_LV3_GAIDOC);
    effect.timeAddNum = 4;
    effect.fRemove = 20;
    effect.y = effect.objKill->y;
    effect.toX = effect.objBeKillMain->x;
    effect.toY = effect.objBeKillMain->y - quarter(effect);
    const int dx = effect.toX - effect.x, dy = effect.toY - effect.y, angle = CRes::angle(dx, dy);
    // Thorns start at the caster if the target is at most 60 pixels away. Beyond that the row
    // begins nearer to the target: at distance 100, 50 pixels are skipped and the thorns stand at
    // 68, 86, 104, 122, 140 and 158. `fRe` is i / 2, so they rise in pairs in ticks 0, 1 and 2.
    const int way = MainObject::getDistance(dx, dy), skipped = way > longest ? way - reach : 0;
    for (int i = 0; i < thorns; ++i) {
        const int far = skipped + (i + 1) * between;
        effect.VecEff.push_back(
            {.x = effect.x * fine + far * CRes::cos(angle),
             .y = effect.y * fine + far * CRes::sin(angle),
             .fRe = i / 2,
             .frame = CRes::random(5),
             .dis = effect.Direction == MainObject::DIR_LEFT ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE});
    }
}
void setUpThorns(Spell& effect) {
    setSheets<87, 75>(effect);
    raiseThorns(effect);
}
void setUpFurrow(Spell& effect) {
    setSheets<127, 75>(effect);
    raiseThorns(effect);
}
void updateThorns(Spell& effect) {
    for (const Particle& thorn : effect.VecEff)
        if (thorn.fRe == effect.f) burst(End::END_KIEM_NUC_DAT_2, thorn.x / fine, thorn.y / fine - 5);
    endInTime(effect);
}
template <bool hasThorns> void paintThorns(const Spell& effect, mGraphics& g) {
    for (const Particle& thorn : effect.VecEff) {
        // Each pair is visible for 18 ticks, from `fRe` to `fRe` + 17. The last pair, which rises
        // in tick 2, is therefore drawn up to tick 19, just before the life of 20 is over.
        if (effect.f < thorn.fRe || effect.f > thorn.fRe + effect.fRemove - 3) continue;
        const int x = thorn.x / fine, y = thorn.y / fine;
        if (hasThorns) paintOnce(g, effect.fraImgEff, thorn.frame, x, y, thorn.dis, standing);
        paintLoop(g, effect.fraImgSubEff, thorn.fRe + effect.f / 3, x, y + 4, thorn.dis, standing);
    }
}

constexpr auto breakRock = breakOpen<End::END_ROCK, End::END_EFF_KIEM_LV6>;

constexpr EffectSkillRow rows[] = {
    {.code = Spell::EFF_2KIEM_GAI_DOC, .setUp = setUpThorns, .update = updateThorns, .paint = paintThorns<true>},
    {.code = Spell::EFF_KIEM_LV6, .setUp = setUpSwordSpike, .update = breakRock, .paint = paintSpikes},
    {.code = Spell::EFF_PS_DONGDAT, .setUp = setUpQuake, .update = updateQuake},
    {.code = Spell::EFF_PS_ICE_UP, .setUp = setUpIceSpike, .update = updateIceSpike, .paint = paintSpikes},
    {.code = Spell::EFF_BOSS_CAY_1, .setUp = setUpRoots, .update = breakOpen<End::END_ROCK>, .paint = paintRoots},
    {.code = Spell::EFF_BOSS_CUA_1,
     .setUp = setUpSpring,
     .update = breakOpen<End::END_PHAO_BANG>,
     .paint = paintSpring},
    {.code = Spell::EFF_BOSS_DA_1, .setUp = setUpRockSpike, .update = breakRock, .paint = paintSpikes},
    {.code = Spell::EFF_BOSS_34_DAM_TUNG,
     .setUp = setUpThrowingSpike,
     .update = breakRock,
     .paint = paintSpikes,
     .isPerTarget = true},
    {.code = Spell::EFF_KIEM_NHO_TROI, .setUp = setUpFurrow, .update = updateThorns, .paint = paintThorns<false>},
};

} // namespace

EffectSkillTable::Rows EffectSkillTable::groundBursts() { return rows; }

} // namespace duskhold
