/*
 * Runs effects made of many small pieces: arcs and novas that fly apart, bubbles, blades that
 * close in on a target, and a whirl that runs after one. A set-up function loads the pictures and,
 * except for the whirl, fills VecEff, mostly through spread(). Each tick the update function moves
 * the pieces and decides when they burst and when the effect ends. The paint functions turn the
 * pieces' thousandths back into pixels. The whirl has no pieces and moves the effect itself. The
 * rows at the end tie these functions to their codes.
 */
#include "platform/mSound.h"
#include "skills/EffectSkillTools.h"

namespace duskhold {

namespace {

using namespace spell;

// --- sixteen pieces that fly apart, in thousandths of a pixel ---

// As fast as that, in pixels per tick, sideways and up or down.
void spread(Spell& effect, int speedX, int speedY) {
    constexpr int pieces = 16;
    for (int i = 0; i < pieces; ++i) {
        // The division drops half degrees, so the pieces leave at 0, 22, 45, 67 and so on up to
        // 337.
        const int angle = i * 360 / pieces;
        // The sine and cosine count in thousandths too: a speed of 10 at angle 0 gives 10000,
        // which is 10 pixels a tick.
        const int vx = speedX * CRes::cos(angle), vy = speedY * CRes::sin(angle);
        effect.VecEff.push_back({.x = effect.x * fine,
                                 .y = effect.y * fine,
                                 .vx = vx,
                                 .vy = vy,
                                 .frame = Spell::setFrameAngle(CRes::angle(vx, vy))});
    }
}
void step(Particle& piece) { piece.x += piece.vx, piece.y += piece.vy; }
// Whether it meets a wall or leaves the screen.
bool isAtEnd(const Spell& effect, const Particle& piece) {
    const int x = piece.x / fine, y = piece.y / fine;
    // Without a sheet the size counts as 0 by 0, and the place alone decides.
    const int width = effect.fraImgEff ? effect.fraImgEff->frameWidth : 0,
              height = effect.fraImgEff ? effect.fraImgEff->frameHeight : 0;
    return isBlocked(x, y) || !MainEffect::isInScreen(x, y, width, height);
}

// --- a ring of flames or ice whose pieces burst: `f` counts the ticks of that ---

void spreadArc(Spell& effect) {
    constexpr int speed = 5;
    // At this tick updateArc makes whatever still flies burst; the effect itself lives on until
    // the bursts are through.
    effect.fRemove = 25;
    // Twice as fast sideways as up and down, so the ring opens as a flat ellipse.
    spread(effect, 2 * speed, speed);
}
void setUpFireArc(Spell& effect) {
    mSound::playSound(mSound::SOUND_EFF_BOSS_S_LUA);
    effect.timeAddNum = 18;
    setSheets<41, 42>(effect);
    spreadArc(effect);
}
void setUpIceArc(Spell& effect) {
    mSound::playSound(mSound::SOUND_EFF_BOSS_S_LUA);
    effect.timeAddNum = 18;
    setSheets<29, 42>(effect);
    spreadArc(effect);
}
// Begins at a bare place, so it must not touch a caster or a target; the three numbers are
// ignored.
void placeFireArc(Spell& effect, int, int, int) {
    setSheets<41, 42>(effect);
    spreadArc(effect);
}
// Its pieces pass whatever is nearer than `free` ticks of flight.
template <int free> void updateArc(Spell& effect) {
    // Two ticks for each frame, matching the (f - 1) / 2 in paintArc: with 4 frames a burst runs
    // from 1 to 8 and the piece is dropped at 9. Without a sheet this is 0, and a piece goes in
    // the very tick its burst begins.
    const int burstTicks = effect.fraImgSubEff ? effect.fraImgSubEff->nFrame * 2 : 0;
    for (Particle& piece : effect.VecEff) {
        // A piece with f at 0 is flying. Once it bursts it no longer steps, so the burst stays
        // where the flight ended.
        if (piece.f > 0) {
            ++piece.f;
        } else if (effect.f >= effect.fRemove) {
            piece.f = 1;
        } else {
            step(piece);
            if (effect.f >= free && isAtEnd(effect, piece)) piece.f = 1;
        }
    }
    std::erase_if(effect.VecEff, [&](const Particle& piece) { return piece.f > burstTicks; });
    // The end hangs on the last piece and not on fRemove: it comes early if walls take them all,
    // and later while bursts still play.
    if (effect.VecEff.empty()) effect.removeEff();
}
void paintArc(const Spell& effect, mGraphics& g) {
    for (const Particle& piece : effect.VecEff) {
        const int x = piece.x / fine, y = piece.y / fine;
        // Flying pieces share the effect's clock and change frames together. A burst goes by its
        // own clock, so it starts at its first frame, and it rises a pixel a tick.
        if (piece.f == 0)
            paintLoop(g, effect.fraImgEff, effect.f, x, y);
        else
            paintLoop(g, effect.fraImgSubEff, (piece.f - 1) / 2, x, y - piece.f - 4);
    }
}

// --- a ring of bubbles ---

void setUpBubbles(Spell& effect) {
    constexpr int speed = 8;
    mSound::playSound(mSound::SOUND_EFF_BOSS_S_TOA);
    setSheets<81, 113>(effect);
    effect.levelPaint = -1;
    effect.fRemove = 20;
    effect.timeAddNum = 13;
    spread(effect, speed, speed);
}
void updateBubbles(Spell& effect) {
    for (Particle& piece : effect.VecEff) step(piece);
    std::erase_if(effect.VecEff, [&](const Particle& piece) { return isAtEnd(effect, piece); });
    // With no bubbles left the limit is the present tick, which is reached at once; otherwise the
    // effect waits for fRemove.
    endAt(effect, effect.VecEff.empty() ? effect.f : effect.fRemove);
}
void paintBubbles(const Spell& effect, mGraphics& g) {
    if (effect.f <= 5) paintLoop(g, effect.fraImgSubEff, effect.f / 2, effect.x, effect.y);
    // The random frame and the shift are made anew at each drawing and never stored, so the
    // bubbles tremble without leaving their path.
    for (const Particle& piece : effect.VecEff)
        paintLoop(g, effect.fraImgEff, CRes::random(3), piece.x / fine + CRes::random_Am_0(5),
                  piece.y / fine + CRes::random_Am_0(5));
}

// --- novas: bullets in all directions ---

void spreadNova(Spell& effect, int speed) {
    // Reads the main target unchecked, so call this only from a setUp, which begins with one
    // there.
    if (effect.objBeKillMain->typeObject == MainObject::CAT_PET) effect.playSound(mSound::SOUND_EFF_BOSS_S_TOA);
    effect.fRemove = 14;
    spread(effect, 2 * speed, speed);
}
void setUpIceNova(Spell& effect) {
    setSheets<57, 3>(effect);
    spreadNova(effect, 6);
}
void setUpPoisonNova(Spell& effect) {
    setSheets<125, 3>(effect);
    spreadNova(effect, 5);
}
// Moves the pieces and calls burstAt, in pixels, for each one that meets a wall, leaves the screen
// or runs out of time.
template <class Burst> void updateNova(Spell& effect, Burst burstAt) {
    const bool isOver = effect.f >= effect.fRemove;
    std::erase_if(effect.VecEff, [&](Particle& piece) {
        // In the last tick nothing moves any more: the pieces left burst where the tick before put
        // them.
        if (!isOver) step(piece);
        const bool isBursting = isOver || isAtEnd(effect, piece);
        if (isBursting) burstAt(piece.x / fine, piece.y / fine);
        return isBursting;
    });
    // Unlike an arc, a nova lasts until fRemove even if walls have already taken all its pieces.
    if (isOver) effect.removeEff();
}
void updateIceNova(Spell& effect) {
    updateNova(effect, [&](int x, int y) {
        burst(End::END_KILL_PS_LV1, x, y);
        // The second burst sits lower by a quarter of the target's height: a height of 50 gives 12
        // pixels.
        burst(End::END_PHAO_BANG, x, y + quarter(effect));
    });
}
void updatePoisonNova(Spell& effect) {
    updateNova(effect, [](int x, int y) { burst(End::END_EFF_POISON_NOVA, x, y); });
}
void paintNova(const Spell& effect, mGraphics& g) {
    for (const Particle& piece : effect.VecEff)
        effect.paint_Bullet(g, effect.fraImgEff, piece.frame, piece.x / fine, piece.y / fine);
}

// --- five blades around the target, with a spark behind each ---

// Lays a blade to its side of the centre, `g` degrees round; (vx, vy) is the way from there.
void lay(const Spell& effect, Particle& blade) {
    // The place is the centre, and (vx, vy) is an offset from it, not a speed, so closing in only
    // means shrinking the offset. At 0 degrees a blade lies 32 pixels straight below the centre.
    // The frame comes from the negated offset, which makes the blade face inward.
    blade.x = effect.toX * fine;
    blade.y = effect.toY * fine;
    blade.vx = CRes::sin(blade.g) * effect.lT_Arc;
    blade.vy = CRes::cos(blade.g) * effect.lT_Arc;
    blade.frame = Spell::setFrameAngle(CRes::angle(-blade.vx, -blade.vy));
}
void setUpBlades(Spell& effect) {
    constexpr int blades = 5, sparkSpeed = 5;
    effect.playSound(mSound::SOUND_2KIEM_LV4_5KIEM);
    setSheets<15, 17, 26>(effect);
    effect.fRemove = 20;
    // Has to be set before the first lay(), which reads it as the radius in pixels.
    effect.lT_Arc = 32;
    const int first = CRes::random(360);
    for (int i = 0; i < blades; ++i) {
        // The blades stand 72 degrees apart from a random start. The sum can pass a full turn, as
        // 300 + 288 = 588 does, hence fixangle.
        Particle blade{.g = CRes::fixangle(first + i * 360 / blades)};
        lay(effect, blade);
        effect.VecEff.push_back(blade);
        // Each spark starts where its blade is drawn and has a speed towards the centre.
        effect.VecSubEff.push_back({.x = blade.x + blade.vx,
                                    .y = blade.y + blade.vy,
                                    .vx = -CRes::sin(blade.g) * sparkSpeed,
                                    .vy = -CRes::cos(blade.g) * sparkSpeed});
    }
}
void followTarget(Spell& effect) {
    // (toX, toY) is the centre in use and (xEff, yEff) the place to follow. While the two agree
    // the blades neither move nor turn.
    const bool isMoved = effect.toX != effect.xEff || effect.toY != effect.yEff;
    if (!isAlive(effect.objBeKillMain) || !isMoved) return;
    effect.toX = effect.xEff;
    effect.toY = effect.yEff;
    for (Particle& blade : effect.VecEff) {
        blade.g = CRes::fixangle(blade.g + 5);
        lay(effect, blade);
    }
}
void updateBlades(Spell& effect) {
    constexpr int closing = 5, closed = 7, over = 16; // ticks
    // Following has to stop before the blades close in, since lay() would put them back at the
    // full radius. At tick 6 the offset is halved from 32 pixels to 16, and at tick 8 the blades
    // are gone, before another halving.
    if (effect.f < closing)
        followTarget(effect);
    else if (effect.f % 3 == 0)
        for (Particle& blade : effect.VecEff) blade.vx /= 2, blade.vy /= 2;
    // The emptied list also marks that the burst was set off, so it comes once; the sparks go on
    // alone until tick 17.
    if (effect.f > closed && !effect.VecEff.empty()) {
        effect.VecEff.clear();
        burst(End::END_KILL_2KIEM_LV2_BEGIN, effect.toX, effect.toY);
    }
    for (Particle& spark : effect.VecSubEff) spark.update();
    endAt(effect, over + 1);
}
void paintBlades(const Spell& effect, mGraphics& g) {
    // Swaps between two sheets every two ticks, which makes the blades glint.
    const Ref<FrameImage>& sheet = effect.f / 2 % 2 ? effect.fraImgSub2Eff : effect.fraImgEff;
    for (const Particle& blade : effect.VecEff)
        effect.paint_Bullet(g, sheet, blade.frame, (blade.x + blade.vx) / fine, (blade.y + blade.vy) / fine);
    for (const Particle& spark : effect.VecSubEff)
        paintLoop(g, effect.fraImgSubEff, effect.f, spark.x / fine, spark.y / fine);
}

// --- a whirl that runs after its target through the ground ---

void setUpWhirl(Spell& effect) {
    mSound::playSound(mSound::SOUND_EFF_BOSS_S_PHONG);
    setSheets<63, 107>(effect);
    effect.fRemove = 60;
    // Despite the names these are plain pixels: the start of the whirl at the caster's feet, kept
    // because x and y move on while the opening picture stays there.
    effect.x1000 = effect.x;
    effect.y1000 = effect.objKill->y;
}
void updateWhirl(Spell& effect) {
    constexpr int acceleration = 2048, lift = 20;
    if (!effect.objBeKillMain) return effect.removeEff();
    // Once homeIn reports true the whirl is over; returning here keeps a removed effect from
    // throwing up more rocks.
    if (effect.homeIn(effect.xEff, effect.yEff, acceleration)) {
        burst(End::END_EFF_TORNADO, effect.objBeKillMain->x, effect.objBeKillMain->y - lift);
        return effect.removeEff();
    }
    if (effect.f % 2 == 0) {
        burst(End::END_ROCK, effect.x, effect.y);
        burst(End::END_EFF_CAY_DAT, effect.x, effect.y - 2);
    }
    endInTime(effect);
}
void paintWhirl(const Spell& effect, mGraphics& g) {
    const int left = effect.fRemove - effect.f;
    // Grows through frames 0, 1 and 2, then picks at random, and shrinks again at the end: with
    // fRemove at 60, tick 58 shows frame 2 and tick 59 frame 1.
    const int frame = effect.f <= 2 ? effect.f : left < 3 ? left : CRes::random(2, 4);
    if (effect.f <= 5)
        paintOnce(g, effect.fraImgSubEff, effect.f / 2, effect.x1000, effect.y1000, mGraphics::TRANS_NONE,
                  standing);
    paintOnce(g, effect.fraImgEff, frame, effect.x, effect.y, mGraphics::TRANS_NONE, standing);
}

// The arc with only a place begins without caster or target. Its pieces ignore walls and the
// screen's edge before tick 7, so they can get clear of a blocked tile they start on; the other
// arcs check from the start.
constexpr EffectSkillRow rows[] = {
    {.code = Spell::EFF_BOSS_SOI_2, .setUp = setUpFireArc, .update = updateArc<0>, .paint = paintArc},
    {.code = Spell::EFF_2KIEM_LV5, .setUp = setUpBlades, .update = updateBlades, .paint = paintBlades},
    {.code = Spell::EFF_BOSS_CUA_2, .setUp = setUpBubbles, .update = updateBubbles, .paint = paintBubbles},
    {.code = Spell::EFF_PHO_BANG, .place = placeFireArc, .update = updateArc<7>, .paint = paintArc},
    {.code = Spell::EFF_ICE_NOVA, .setUp = setUpIceNova, .update = updateIceNova, .paint = paintNova},
    {.code = Spell::EFF_POISON_NOVA, .setUp = setUpPoisonNova, .update = updatePoisonNova, .paint = paintNova},
    {.code = Spell::EFF_BOSS_DE_1,
     .setUp = setUpWhirl,
     .update = updateWhirl,
     .paint = paintWhirl,
     .isPerTarget = true},
    {.code = Spell::EFF_BOSS_NOEL_3,
     .setUp = setUpIceArc,
     .update = updateArc<0>,
     .paint = paintArc,
     .isPerTarget = true},
};

} // namespace

EffectSkillTable::Rows EffectSkillTable::rings() { return rows; }

} // namespace duskhold
