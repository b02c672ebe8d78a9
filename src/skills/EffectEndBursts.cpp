/*
 * Moves and draws loose pieces, kept as particles in VecEffEnd. The rows at the end join three
 * kinds: pieces that throwUp launches and fall, fallDown or rise carry on, flames that flicker at
 * changing places, and large pieces from breakUp that comeDown brings to rest. Set-up fills the
 * list once, in the constructor of EffectEnd; the updates change it each tick and the paint
 * functions just read it. The rows name a picture because frames() needs its sheet.
 */
#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "platform/CRes.h"
#include "skills/EffectEndTable.h"
#include "skills/FrameImage.h"

#include <algorithm>

namespace duskhold {

namespace {

using End = EffectEnd;

struct Range {
    int from, to; // the last one is not in it
    int any() const { return CRes::random(from, to); }
};

// Pieces that are thrown up from a place, to the left and to the right in turn.
struct Burst {
    int code;
    Range life, pieces;
    int spreadX, spreadY, lift;
    Range rise, drift;     // pixels per tick
    bool isCostly = false; // left out where the player wants less to be drawn
};
// A code whose row sets up with throwUp needs an entry here, as the search there counts on finding
// one. A range such as {12, 13} has a single value, 12.
constexpr Burst bursts[] = {
    {End::END_ROCK, {11, 15}, {3, 7}, 5, 7, 0, {6, 9}, {1, 4}, true},
    {End::END_XUYEN_GIAP, {11, 15}, {3, 6}, 5, 7, 0, {6, 9}, {1, 4}},
    {End::END_PHAO_HOA, {12, 13}, {7, 12}, 4, 5, 0, {5, 9}, {0, 3}, true},
    {End::END_PHAO_BANG, {12, 13}, {7, 12}, 4, 5, 0, {5, 9}, {0, 3}, true},
    {End::END_EFF_LV_UP, {12, 13}, {40, 41}, 10, 8, 2, {3, 11}, {0, 3}},
    {End::END_EFF_LV_UP_REBUILD, {30, 31}, {30, 31}, 10, 8, 2, {3, 11}, {0, 4}},
};

// At least 1, because the result serves as a divisor and as the bound of a random number.
int frames(const End& effect) { return std::max(effect.fraImgEff->nFrame, 1); }

void throwUp(End& effect) {
    const Burst& burst = *std::find_if(std::begin(bursts), std::end(bursts),
                                       [&](const Burst& one) { return one.code == effect.typeEffect; });
    if (burst.isCostly && GameCanvas::lowGraphic()) return effect.removeEff();
    effect.fRemove = burst.life.any();
    const int pieces = burst.pieces.any();
    for (int i = 0; i < pieces; ++i) {
        const int drift = burst.drift.any();
        effect.VecEffEnd.push_back({.x = effect.x + CRes::random_Am_0(burst.spreadX),
                                    .y = effect.y + CRes::random_Am_0(burst.spreadY) - burst.lift,
                                    .vx = i % 2 == 0 ? -drift : drift,
                                    .vy = -burst.rise.any(),
                                    .frame = CRes::random(frames(effect))});
    }
}

void fall(End& effect) {
    for (Particle& piece : effect.VecEffEnd) {
        piece.update();
        // The speed changes after the move: a piece thrown at 6 starts with -6, reaches 0 after
        // six ticks and then falls faster each tick.
        ++piece.vy;
    }
}

// They fall, and splash where they end in water.
void fallDown(End& effect) {
    fall(effect);
    // EffectEnd::update calls this before it checks the life, so the tick with f equal to fRemove
    // still comes here, and it is the last one.
    if (effect.f != effect.fRemove) return;
    for (const Particle& piece : effect.VecEffEnd)
        if (GameScreen::isWater(piece.x, piece.y))
            GameScreen::addEffectEndKill(End::END_WATER_ROCK, piece.x, piece.y);
}

// They rise until they hang in the air.
void rise(End& effect) {
    for (Particle& piece : effect.VecEffEnd) {
        piece.update();
        if (piece.vy < 0) ++piece.vy;
        // Sideways motion stops together with the climb. The fastest piece starts at -10 and hangs
        // after ten ticks, within the life of 12.
        if (piece.vy == 0) piece.vx = 0;
    }
}

void paintPieces(const End& effect, mGraphics& g) {
    for (const Particle& piece : effect.VecEffEnd)
        End::paintFrame(g, effect.fraImgEff, piece.frame, piece.x, piece.y);
}

// In the last third of their life the first kind turns into the last one.
void paintDying(const End& effect, mGraphics& g) {
    // The division comes first and drops the remainder: a life of 12 gives 8, so the change shows
    // from tick 8 to tick 11.
    const bool isDying = effect.f >= effect.fRemove / 3 * 2;
    for (const Particle& piece : effect.VecEffEnd)
        End::paintFrame(g, effect.fraImgEff, isDying && piece.frame == 0 ? 3 : piece.frame, piece.x, piece.y);
}

void paintTurning(const End& effect, mGraphics& g) {
    // The pieces start from random frames and move on every two ticks, so they need not turn in
    // step.
    for (const Particle& piece : effect.VecEffEnd)
        End::paintFrame(g, effect.fraImgEff, (piece.frame + piece.f / 2) % frames(effect), piece.x, piece.y);
}

// Flames that go out here and come up there.
void placeFlame(const End& effect, Particle& flame) {
    flame.x = effect.x + CRes::random_Am_0(22);
    flame.y = effect.y + CRes::random_Am_0(8);
}
void lightFlames(End& effect) {
    constexpr int flames = 7;
    effect.VecEffEnd.resize(flames);
    for (Particle& flame : effect.VecEffEnd) placeFlame(effect, flame);
}
void flicker(End& effect) {
    for (Particle& flame : effect.VecEffEnd) {
        if (CRes::random(3) != 0) continue;
        placeFlame(effect, flame);
        // Nothing counts this up: it is an offset that paintFlames adds to the effect's own f,
        // which puts the flames out of step.
        flame.f = CRes::random(frames(effect));
    }
}
void paintFlames(const End& effect, mGraphics& g) {
    for (const Particle& flame : effect.VecEffEnd)
        End::paintFrame(g, effect.fraImgEff, (std::max(effect.f, 0) + flame.f) / 2 % frames(effect), flame.x,
                        flame.y);
}

// Three large pieces that fly a little and stay where they come down.
void breakUp(End& effect) {
    constexpr int pieces = 3;
    for (int i = 0; i < pieces; ++i) {
        int drift = CRes::random_Am_0(3);
        // About half of the pieces take their side from the index instead: 0 to 2 pixels a tick to
        // the right for an even one, to the left for an odd one.
        if (CRes::random(2) == 0) drift = i % 2 == 0 ? CRes::random(3) : -CRes::random(3);
        effect.VecEffEnd.push_back({.x = effect.x + CRes::random_Am_0(3),
                                    .y = effect.y + CRes::random_Am_0(3),
                                    .vx = drift,
                                    .vy = -5,
                                    .fRe = CRes::random(6, 12),
                                    .frame = i});
    }
}
void comeDown(End& effect) {
    for (Particle& piece : effect.VecEffEnd) {
        // f is counted here, and a piece moves fRe - 1 times. With fRe 11 it makes ten moves, at
        // speeds from -5 to 4, and rests 5 pixels above its start; with 6 it makes five and rests
        // 15 above.
        if (++piece.f < piece.fRe) piece.x += piece.vx, piece.y += piece.vy;
        ++piece.vy;
    }
}

constexpr EffectEndRow rows[] = {
    {.code = End::END_THIEN_THACH,
     .image = 27,
     .life = 15,
     .setUp = lightFlames,
     .update = flicker,
     .paint = paintFlames},
    {.code = End::END_ROCK, .image = 56, .setUp = throwUp, .update = fallDown, .paint = paintPieces},
    {.code = End::END_XUYEN_GIAP, .image = 105, .setUp = throwUp, .update = fallDown, .paint = paintPieces},
    {.code = End::END_PHAO_HOA, .image = 1, .setUp = throwUp, .update = fallDown, .paint = paintDying},
    {.code = End::END_PHAO_BANG, .image = 5, .setUp = throwUp, .update = fallDown, .paint = paintDying},
    {.code = End::END_EFF_LV_UP, .image = 66, .setUp = throwUp, .update = rise, .paint = paintDying},
    {.code = End::END_EFF_LV_UP_REBUILD, .image = 2, .setUp = throwUp, .update = fall, .paint = paintTurning},
    {.code = End::END_ICE_BIG,
     .image = 92,
     .life = 20,
     .setUp = breakUp,
     .update = comeDown,
     .paint = paintPieces,
     .isUnderObjects = true},
    {.code = End::END_ROCK_FIRE_BIG,
     .image = 115,
     .life = 20,
     .setUp = breakUp,
     .update = comeDown,
     .paint = paintPieces,
     .isUnderObjects = true},
};

} // namespace

EffectEndTable::Rows EffectEndTable::bursts() { return rows; }

} // namespace duskhold
