/*
 * Lets things fall from the top of the view: slanting stones and snowballs, upright shards with
 * splinters, and showers of arrows. Stones and shards get their landing tick in f when they are
 * made; their y stays at the start and heightAt() works out the height, while fall() moves x,
 * calls the landing step and ends the effect. Arrows work differently: they are moved step by
 * step, f counts their own ticks, and new ones are added until the effect reaches fRemove. Start
 * points depend on the camera at the time of creation.
 */
#include "app/GameCanvasMeasures.h"
#include "app/MainScreen.h"
#include "platform/mSound.h"
#include "skills/EffectSkillTools.h"

namespace duskhold {

namespace {

using namespace spell;

// A drop hits the ground in tick `f` of its effect. Until then it falls by vy thousandths of a pixel per tick.
int heightAt(const Particle& drop, int tick) { return drop.y + tick * drop.vy / fine; }

// Moves the drops on, and calls land(drop, height) where one hits the ground. Ends with the last one.
template <class Land> void fall(Spell& effect, Land land) {
    // Stays false for an empty list too, so an effect without drops is removed in its first tick.
    bool isFalling = false;
    for (Particle& drop : effect.VecEff) {
        // Equality makes a drop land once, although it stays in the list afterwards. Other code
        // that walks the list therefore has to compare f with drop.f itself.
        if (effect.f == drop.f) land(drop, heightAt(drop, effect.f));
        if (effect.f >= drop.f) continue;
        // Only x is moved. Changing y as well would count the fall twice, because heightAt()
        // multiplies vy by the ticks since the start.
        drop.x += drop.vx;
        isFalling = true;
    }
    if (!isFalling) effect.removeEff();
}

// --- stones that come flying from the left ---

Particle stone(int xTo, int yTo, int speed) {
    constexpr int flattest = 20, steepest = 50; // degrees
    const int x = MainScreen::cameraMain().xCam - CRes::random(40), way = std::abs(x - xTo);
    // At least one tick, since ticks divides below and a target right under the start would
    // otherwise give zero. A way of 280 at speed 14 takes 20 ticks.
    const int ticks = std::max(way / speed, 1);
    const int height = way * fine / CRes::tan(CRes::random(flattest, steepest));
    // The fall is spread over the same ticks as the way across: a height of 400 over 20 ticks
    // gives a vy of 20 * fine, and heightAt() at tick 20 comes out at yTo. Other numbers may lose
    // a little to integer division.
    return {.x = x, .y = yTo - height, .vx = speed, .vy = height * fine / ticks, .f = ticks};
}
void throwStones(Spell& effect) {
    constexpr int speed = 14;
    effect.playSound(mSound::SOUND_KIEM_LV3);
    eachTarget(effect, [&](const MainObject& target, auto&) {
        effect.VecEff.push_back(stone(target.x, target.y, speed));
    });
}
void setUpStones(Spell& effect) {
    setSheets<30, 31, 40>(effect);
    throwStones(effect);
}
void setUpSnowballs(Spell& effect) {
    setSheets<24, 7, 9>(effect);
    throwStones(effect);
}
// `count` stones fall anywhere on the screen.
void placeMeteors(Spell& effect, int, int, int count) {
    // The cap bounds the work a large count can cause. A count of zero or less adds no stone, and
    // fall() then ends the effect at once.
    constexpr int margin = 20, most = 127;
    const Camera& view = MainScreen::cameraMain();
    setSheets<30, 31, 40>(effect);
    for (int i = 0; i < std::min(count, most); ++i)
        effect.VecEff.push_back(stone(view.xCam + CRes::random(GameCanvas::w() * 5 / 4) + margin,
                                      view.yCam + CRes::random(GameCanvas::h() * 5 / 4) + margin,
                                      CRes::random(5, 10)));
}

void leaveSmoke(Spell& effect) {
    Spell::fade(effect.VecSubEff, 7);
    for (const Particle& stone : effect.VecEff)
        if (effect.f < stone.f && CRes::random(2) == 0)
            effect.VecSubEff.push_back({.x = stone.x, .y = heightAt(stone, effect.f - 1)});
}
void crash(const Particle& stone, int y) {
    burst(End::END_NUC_DAT, stone.x, y - 5);
    burst(End::END_ROCK, stone.x, y + 5);
    burst(End::END_KIEM_NUC_DAT_2, stone.x, y + 10);
}
// The smoke must come first, as leaveSmoke() relies on x from the previous tick. fall() does not
// look at VecSubEff, so the remaining smoke goes with the last stone.
void updateStones(Spell& effect) {
    leaveSmoke(effect);
    fall(effect, crash);
}
void updateHeavyStones(Spell& effect) {
    leaveSmoke(effect);
    fall(effect, [](const Particle& stone, int y) {
        // Called for each stone that lands, in addition to the bursts that lighter stones make
        // too.
        shake(hardShake);
        crash(stone, y);
    });
}
void updateSnowballs(Spell& effect) {
    leaveSmoke(effect);
    fall(effect, [](const Particle& ball, int y) {
        burst(End::END_EFF_DONG_BANG, ball.x, y + 10);
        burst(End::END_ICE_UP, ball.x, y + 10);
    });
}
void paintStones(const Spell& effect, mGraphics& g) {
    for (const Particle& smoke : effect.VecSubEff)
        paintOnce(g, effect.fraImgSubEff, smoke.f / 2, smoke.x, smoke.y);
    for (const Particle& stone : effect.VecEff) {
        // Landed stones are still in the list and would otherwise be drawn sinking below the
        // ground.
        if (effect.f >= stone.f) continue;
        const int y = heightAt(stone, effect.f);
        paintOnce(g, effect.fraImgSub2Eff, effect.f % 2, stone.x - 10, y - 13);
        paintOnce(g, effect.fraImgEff, 0, stone.x, y);
    }
}

// --- shards that fall straight down, with splinters over them ---

void dropShard(Spell& effect, int x, int yTo) {
    constexpr int speed = 22, above = 10, spread = 35;
    // Starts at the upper edge of the view. A way of 220 at speed 22 takes 10 ticks; the minimum
    // of one keeps the division for vy valid when the target is level with that edge.
    const int y = MainScreen::cameraMain().yCam, way = std::abs(y - yTo), ticks = std::max(way / speed, 1);
    const Particle shard{.x = x, .y = y, .vy = way * fine / ticks, .f = ticks, .dis = CRes::random(2)};
    effect.VecEff.push_back(shard);
    for (int i = CRes::random(3, 7); i > 0; --i) {
        // The copy takes over vy and f, so a splinter keeps its distance above the shard and
        // disappears in the same tick. It starts 10 to 44 pixels higher.
        Particle splinter = shard;
        splinter.x += CRes::random_Am_0(20);
        splinter.y -= CRes::random(spread) + above;
        // In a splinter dis chooses the sheet: 1, in one case of six, means the single picture of
        // fraImgSub2Eff, and 0 means frame 0 to 3 of fraImgSubEff. In a shard it is the frame.
        splinter.dis = CRes::random(6) == 0;
        splinter.frame = CRes::random(4);
        effect.VecSubEff.push_back(splinter);
    }
}
void dropShards(Spell& effect) {
    eachTarget(effect, [&](const MainObject& target, auto&) { dropShard(effect, target.x, target.y); });
}
void setUpIceRain(Spell& effect) {
    // More than one target selects the other sound; it is played once here, while the sound of the
    // impact is requested for each shard.
    effect.playSound(effect.vecObjBeKill.size() > 1 ? mSound::SOUND_PS_LV5 : mSound::SOUND_PS_LV4);
    setSheets<71, 5, 92>(effect);
    dropShards(effect);
}
void setUpFireRain(Spell& effect) {
    setSheets<114, 116, 115>(effect);
    dropShards(effect);
}

constexpr int shardShake = 105;

// Nothing but fall() is needed: splinters share the landing tick of their shard, so they need no
// step of their own and go with the effect.
void updateIceRain(Spell& effect) {
    fall(effect, [&](const Particle& shard, int y) {
        shake(shardShake);
        effect.playSound(mSound::SOUND_EFF_THIENTHACHROI);
        burst(End::END_EFF_NAM_DAT, shard.x, y + 6);
        burst(End::END_ICE_BIG, shard.x + 3, y + 10);
        burst(End::END_PHAO_BANG, shard.x, y);
        burst(End::END_NUC_DAT, shard.x, y);
    });
}
void updateFireRain(Spell& effect) {
    fall(effect, [&](const Particle& shard, int y) {
        shake(shardShake);
        mSound::playSound(mSound::SOUND_EFF_THIENTHACHROI);
        burst(End::END_EFF_NAM_DAT, shard.x, y + 6);
        burst(End::END_ROCK_FIRE_BIG, shard.x + 3, y + 10);
        burst(End::END_PHAO_HOA, shard.x, y);
        burst(End::END_NUC_DAT, shard.x, y);
    });
}
void paintShards(const Spell& effect, mGraphics& g) {
    // Splinters are painted first, so the shard covers them where they overlap.
    for (const Particle& splinter : effect.VecSubEff) {
        if (effect.f >= splinter.f) continue;
        const int y = heightAt(splinter, effect.f);
        if (splinter.dis == 1)
            paintOnce(g, effect.fraImgSub2Eff, 0, splinter.x, y);
        else
            paintOnce(g, effect.fraImgSubEff, splinter.frame, splinter.x, y);
    }
    for (const Particle& shard : effect.VecEff)
        if (effect.f < shard.f) paintOnce(g, effect.fraImgEff, shard.dis, shard.x, heightAt(shard, effect.f));
}

// --- a rain of arrows: `dis` 1 has hit the ground ---

void addArrows(Spell& effect) {
    constexpr int slant = 70, longestFall = 8; // pixels, ticks
    // Chosen once per call, so the arrows added in one tick start at the same height, just above
    // the view.
    const int y = MainScreen::cameraMain().yCam - CRes::random(10, 20);
    eachTarget(effect, [&](const MainObject& target, auto&) {
        for (int i = CRes::random(1, GameCanvas::lowGraphic() ? 3 : 4); i > 0; --i) {
            const int x = target.x + CRes::random_Am_0(15) - slant;
            const int dx = target.x + CRes::random_Am_0(30) - x, dy = target.y + CRes::random_Am_0(10) + 8 - y;
            // Raises the speed for a long fall so that it takes about 8 ticks at the most: a dy of
            // 240 asks for 30, more than the random value, while a dy of 80 asks for 10 and the
            // random value wins.
            const int speed = std::max(CRes::random(14, 18), std::abs(dy) / longestFall);
            const Spell::Flight way = Spell::flight(dx, dy, speed);
            effect.VecEff.push_back({.x = x, .y = y, .vx = way.vx, .vy = way.vy, .fRe = way.ticks});
        }
    });
}
void setUpArrows(Spell& effect) {
    effect.playSound(mSound::SOUND_2KIEM_LV5_MUADOC);
    setSheets<91>(effect);
    effect.fRemove = 20;
    effect.timeAddNum = 11;
    // The first arrows are there before the first update; updateArrows() adds more until fRemove.
    addArrows(effect);
}
template <int splash> void updateArrows(Spell& effect) {
    const bool isLow = GameCanvas::lowGraphic();
    for (Particle& arrow : effect.VecEff) {
        // After landing, f is used anew as the frame of the splash. It is 0 in the tick of landing
        // and 1 in the next, and at 2 the arrow is erased below, so paintArrows() sees no frame
        // beyond 1.
        if (arrow.dis == 1) {
            ++arrow.f;
            continue;
        }
        arrow.update();
        if (arrow.f < arrow.fRe) continue;
        arrow.dis = 1;
        arrow.f = 0;
        if (!isLow && CRes::random(4) == 0) burst(splash, arrow.x, arrow.y);
    }
    std::erase_if(effect.VecEff, [](const Particle& arrow) { return arrow.dis == 1 && arrow.f > 1; });
    // From fRemove on no arrows are added and the effect waits for those still falling or
    // splashing. Before that, low graphics adds them only in even game ticks to keep the list
    // small.
    if (effect.f >= effect.fRemove) {
        if (effect.VecEff.empty()) effect.removeEff();
    } else if (!isLow || GameCanvas::gameTick() % 2 == 0) {
        addArrows(effect);
    }
}
void paintFalling(const Spell& effect, mGraphics& g, int color) {
    for (const Particle& arrow : effect.VecEff) {
        if (arrow.dis == 1) continue;
        // Two lines from one point, ending a pixel apart, make the arrow thicker at its lower end.
        // The slant is fixed and does not follow vx and vy.
        addLine(g, arrow.x, arrow.y, arrow.x + 6, arrow.y + 8, color);
        addLine(g, arrow.x, arrow.y, arrow.x + 5, arrow.y + 8, color);
    }
    g.drawlineGL();
}
void paintArrows(const Spell& effect, mGraphics& g) {
    constexpr int topLeft = 0;
    for (const Particle& arrow : effect.VecEff)
        if (arrow.dis == 1)
            paintOnce(g, effect.fraImgEff, arrow.f, arrow.x, arrow.y - arrow.vy / 2, mGraphics::TRANS_NONE,
                      topLeft);
    paintFalling(effect, g, 0xAEC314);
}
// Landed pieces are not drawn here, though they stay in the list for their two ticks.
void paintSleet(const Spell& effect, mGraphics& g) { paintFalling(effect, g, 0xA0F8F0); }

// Two arrow rows share one set-up and differ in the splash given as template argument and in the
// paint step. EFF_SERVER_THIEN_THACH is placed without targets, so it has place instead of setUp.
constexpr EffectSkillRow rows[] = {
    {.code = Spell::EFF_STONE_DROP_MORE, .setUp = setUpStones, .update = updateHeavyStones, .paint = paintStones},
    {.code = Spell::EFF_ARROW_RAIN,
     .setUp = setUpArrows,
     .update = updateArrows<End::END_EFF_2KIEM_DOC>,
     .paint = paintArrows},
    {.code = Spell::EFF_PS_ICE_RAIN, .setUp = setUpIceRain, .update = updateIceRain, .paint = paintShards},
    {.code = Spell::EFF_BOSS_SOI_1, .setUp = setUpFireRain, .update = updateFireRain, .paint = paintShards},
    {.code = Spell::EFF_SERVER_THIEN_THACH, .place = placeMeteors, .update = updateStones, .paint = paintStones},
    {.code = Spell::EFF_BOSS_84_MUNTI,
     .setUp = setUpStones,
     .update = updateStones,
     .paint = paintStones,
     .isPerTarget = true},
    {.code = Spell::EFF_BOSS_NOEL_1,
     .setUp = setUpArrows,
     .update = updateArrows<End::END_KILL_PS_LV1>,
     .paint = paintSleet,
     .isPerTarget = true},
    {.code = Spell::EFF_BOSS_NOEL_2,
     .setUp = setUpSnowballs,
     .update = updateSnowballs,
     .paint = paintStones,
     .isPerTarget = true},
};

} // namespace

// Hands out the static table, which stays valid until the program ends.
EffectSkillTable::Rows EffectSkillTable::drops() { return rows; }

} // namespace duskhold
