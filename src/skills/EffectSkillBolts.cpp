/*
 * Sets up, moves and paints effects that travel as a single shot, either turning after a target or
 * flying straight. The tables of functions at the end bind an effect code to its set-up, tick and
 * paint steps, which share their state through the Spell: f is the current tick, fRemove the tick
 * of arrival and VecEff the sparks of the trail. A set-up has to fix the start and the aim before
 * it calls shoot(), because speed and heading are worked out from their difference. After arrival
 * an effect with a trail lives on until its sparks have faded, so impacts are tied to the tick in
 * which f equals fRemove.
 */
#include "platform/mSound.h"
#include "skills/EffectSkillTools.h"

namespace duskhold {

namespace {

using namespace spell;

void leaveSpark(Spell& effect, int x, int y) { effect.VecEff.push_back({.x = x, .y = y}); }
void leaveSpark(Spell& effect) { leaveSpark(effect, effect.x, effect.y); }

// The tick counts only once VecEff is empty, so callers fade the trail first and the effect
// outlives its arrival while sparks remain.
void endAfterTrail(Spell& effect, int tick) {
    if (effect.VecEff.empty()) endAt(effect, tick);
}
// Equality, not >=, keeps an impact to the one tick of arrival although the effect may live on for
// its trail. It also proves the target non-null, which lets updateTowerSeeker() dereference it.
bool isLanding(const Spell& effect) { return effect.f == effect.fRemove && effect.objBeKillMain; }

// --- what turns after its target ---

constexpr int slow = 4096, fast = 6144;           // at the start, in 1/1024 pixel per tick
// Handed to homeIn() as the gain in speed. In the unit above, 2048 is 2 pixels per tick and 3096
// slightly more than 3, on top of a start at 4 or 6.
constexpr int growing = 2048, growingFast = 3096; // per tick

// The heading is in degrees and may be negative, since fixangle() normalises it: setUpDrops()
// passes -90 for a caster facing 0. fRemove is set to the latest tick allowed, and chase() brings
// f forward to it on an earlier arrival.
void launch(Spell& effect, int heading, int speed) {
    constexpr int longestFlight = 60;
    effect.gocT_Arc = CRes::fixangle(heading);
    effect.va = speed;
    effect.fRemove = longestFlight;
    effect.frame = Spell::setFrameAngle(effect.gocT_Arc);
}
void launchAnywhere(Spell& effect, int speed) { launch(effect, CRes::random(4) * 90, speed); }
// The mask keeps the index within the four entries, whatever Direction holds; a Direction of 1
// gives 270 degrees.
int facing(const Spell& effect) {
    constexpr int angles[] = {90, 270, 180, 0}; // by Direction
    return angles[effect.Direction & 3];
}

// One tick of the flight. What arrives, or has lost its target, is at fRemove then.
void chase(Spell& effect, const Ref<MainObject>& aim) {
    // Once f has reached fRemove nothing moves any more, so the effect rests where it arrived
    // while its trail fades.
    if (effect.f >= effect.fRemove) return;
    // The order matters: aim is tested before aim->x is read. The target in objBeKillMain must
    // still be there even when aim is somebody else, as in updateDrain(), where the shot flies to
    // the caster.
    if (!isThere(effect.objBeKillMain) || !aim || effect.homeIn(aim->x, middleOf(*aim), growingFast))
        effect.f = effect.fRemove;
}

void setUpPlainShot(Spell& effect) {
    constexpr int pictures[] = {101, 98, 100, 99, 32, 102}, other = 32; // by subType
    // Checked before the table is read, so a subType of -1 or 6 falls back to picture 32 instead
    // of indexing outside the six entries.
    const bool isKnown = effect.subType >= 0 && effect.subType < int(std::size(pictures));
    effect.fraImgEff = sheet(isKnown ? pictures[effect.subType] : other);
    launch(effect, facing(effect), slow);
}
// Homes in on xEff, yEff and goes at once on arrival or without a target. It leaves no sparks, so
// there is no trail to wait for.
void updatePlainShot(Spell& effect) {
    if (!effect.objBeKillMain || effect.homeIn(effect.xEff, effect.yEff, growing)) effect.removeEff();
}

// Drained points swing out to the side and come over as a string of drops.
void setUpDrops(Spell& effect) {
    constexpr int life = 103, mana = 104;
    effect.fraImgEff = sheet(effect.subType == 0 ? life : mana);
    launch(effect, facing(effect) - 90, fast);
}
// The spark is left after the move and not in the tick of arrival. Since paintDrops() draws
// nothing but VecEff, these sparks are the visible drops, and the effect has to wait for them to
// fade.
void updateDrops(Spell& effect) {
    Spell::fade(effect.VecEff, 4);
    chase(effect, effect.objBeKillMain);
    if (effect.f < effect.fRemove) leaveSpark(effect);
    endAfterTrail(effect, effect.fRemove);
}
// The given point is stored as the destination before x and y are scattered around it; the other
// way round the drops would have nowhere to gather.
void placeDrops(Spell& effect, int, int, int) {
    constexpr int pictures[] = {103, 104, 23};
    effect.fraImgEff = sheet(pictures[CRes::random(3)]);
    effect.toX = effect.x;
    effect.toY = effect.y;
    effect.x += CRes::random_Am(24, 48);
    effect.y += CRes::random_Am(24, 48);
    launchAnywhere(effect, fast);
}
void updatePlacedDrops(Spell& effect) {
    Spell::fade(effect.VecEff, 4);
    if (effect.f < effect.fRemove) {
        // There is no target object here, just the fixed point toX, toY. Setting f to fRemove on
        // arrival stops the flight and lets endAfterTrail() take over.
        if (effect.homeIn(effect.toX, effect.toY, growingFast)) effect.f = effect.fRemove;
        leaveSpark(effect);
    }
    endAfterTrail(effect, effect.fRemove);
}
void paintDrops(const Spell& effect, mGraphics& g) { Spell::paintTrail(g, effect.fraImgEff, effect.VecEff, 1); }

// The sheet numbers are template arguments so that each pair yields a plain function that fits
// into the table.
template <int body, int trail> void setUpSeeker(Spell& effect) {
    setSheets<body, trail>(effect);
    launchAnywhere(effect, slow);
}
// Fading comes before the early return, or the trail would stay frozen after arrival. The spark is
// left before the move so that it lies behind the body, and the frame is taken afresh afterwards
// because the heading may have turned.
void seek(Spell& effect, const Ref<MainObject>& aim) {
    Spell::fade(effect.VecEff, 7);
    if (effect.f >= effect.fRemove) return;
    leaveSpark(effect);
    chase(effect, aim);
    effect.frame = Spell::setFrameAngle(effect.gocT_Arc);
}
void updateRocket(Spell& effect) {
    constexpr int lift = 15;
    seek(effect, effect.objBeKillMain);
    // Does not ask for a target, unlike isLanding(): chase() also sets f to fRemove when the
    // target is lost, and the rocket then bursts where it is.
    if (effect.f == effect.fRemove) {
        burst(End::END_EFF_REMOVE_MON_PHO_BANG, effect.x, effect.y - lift);
        burst(End::END_PHAO_HOA, effect.x, effect.y - lift);
    }
    endAfterTrail(effect, effect.fRemove + 1);
}
// It brings back what was taken; who takes it shows the hit.
void updateDrain(Spell& effect) {
    seek(effect, effect.objKill);
    endAfterTrail(effect, effect.fRemove + 1);
}

void setUpTowerSeeker(Spell& effect) {
    constexpr int muzzleX = 4, muzzleY = -50;
    mSound::playSound(mSound::SOUND_PET_BAN_TEN);
    // The inner assignment runs first, so dxTower keeps the offset of 4 and x is shifted by the
    // same amount. The line below does this with -50 for y.
    effect.x += effect.dxTower = muzzleX;
    effect.y += effect.dyTower = muzzleY;
    setUpSeeker<132, 9>(effect);
}
void updateTowerSeeker(Spell& effect) {
    constexpr int lift = 20;
    seek(effect, effect.objBeKillMain);
    if (effect.f < effect.fRemove) leaveSpark(effect); // twice as dense as others' trails
    // The burst follows the target's present position, not the shot's own, so the null test inside
    // isLanding() is needed here.
    if (isLanding(effect)) burst(End::END_EFF_TORNADO, effect.objBeKillMain->x, effect.objBeKillMain->y - lift);
    endAfterTrail(effect, effect.fRemove + 1);
}

// --- what flies straight on ---

// Sends it to where it aims; from there on it aims at the middle of its target.
void shoot(Spell& effect, int speed) {
    // Reads x, y, toX and toY as they stand, so any shift of the muzzle or of the aim must come
    // before. What depends on vx or fRemove must come after, as in setUpFireball() and
    // setUpForceBall().
    const int dx = effect.toX - effect.x, dy = effect.toY - effect.y;
    effect.vMax = speed;
    effect.frame = Spell::setFrameAngle(CRes::angle(dx, dy));
    effect.create_Speed(dx, dy);
}
// Two ways to be done: the time is up, or the shot is within 8 pixels of its aim. Either is
// enough, so a shot that stops slightly short still ends.
bool isThrough(const Spell& effect) {
    constexpr int near = 8;
    return effect.f >= effect.fRemove ||
           MainObject::getDistance(effect.x, effect.y, effect.toX, effect.toY) <= near;
}

void setUpSpark(Spell& effect) {
    setSheets<32>(effect);
    shoot(effect, 14);
}
void updateSpark(Spell& effect) {
    if (isThrough(effect)) effect.removeEff();
}

// The plain shot of a mage or a gunner is seen where it meets.
void setUpFirstShot(Spell& effect) {
    // Reads the caster without a test, so objKill must be set before this runs. No sheet is
    // chosen, as the row has no paint step.
    effect.playSound(effect.objKill->clazz == MainObject::PHAPSU ? mSound::SOUND_PS_LV1 : mSound::SOUND_SUNG_LV1);
    shoot(effect, 14);
}
void updateFirstShot(Spell& effect) {
    if (!isThrough(effect)) return;
    burst(End::END_FAR_NEAR, effect.toX, effect.toY);
    effect.removeEff();
}

void setUpElectricBullet(Spell& effect) {
    effect.playSound(mSound::SOUND_SUNG_LV2_DANDIEN);
    setSheets<74>(effect);
    effect.y += 5;
    shoot(effect, 22);
}
// The hit is shown only while there is a target, but the effect ends either way.
void updateElectricBullet(Spell& effect) {
    if (!isThrough(effect)) return;
    if (effect.objBeKillMain) burst(End::END_KILL_SUNG_LV1, effect.toX, effect.toY + quarter(effect));
    effect.removeEff();
}

void setUpForceBall(Spell& effect) {
    effect.playSound(mSound::SOUND_PS_LV2);
    setSheets<17, 24>(effect);
    effect.y += 10;
    shoot(effect, 14);
    // Has to follow shoot(), which settles fRemove for this distance.
    effect.timeAddNum = effect.fRemove;
}
// The six extra ticks are for the impact: paintWithImpact() then counts 0 to 5 and shows frames 0,
// 0, 1, 1, 2, 2.
void updateForceBall(Spell& effect) { endAt(effect, effect.fRemove + 6); }
// The picture as long as it flies, then the one of its impact.
void paintWithImpact(const Spell& effect, mGraphics& g) {
    // Negative during the flight. With fRemove 10 and f 13 it is 3, which gives frame 1 of the
    // impact at the aim.
    const int after = effect.f - effect.fRemove;
    if (after < 0)
        paintPicture<2>(effect, g);
    else
        paintLoop(g, effect.fraImgSubEff, after / 2, effect.toX, effect.toY);
}

void setUpReflection(Spell& effect) {
    setSheets<21, 6>(effect);
    // The start is kept apart because x and y travel with the shot, while paintReflection() goes
    // on playing the first picture where it began.
    effect.x1000 = effect.x;
    effect.y1000 = effect.y;
    shoot(effect, 18);
}
// At least 8 ticks, so that the picture at the start gets through frames 0 to 3 even if the flight
// takes only 3.
void updateReflection(Spell& effect) { endAt(effect, std::max(effect.fRemove, 8)); }
void paintReflection(const Spell& effect, mGraphics& g) {
    paintOnce(g, effect.fraImgEff, effect.f / 2, effect.x1000, effect.y1000);
    if (effect.f < effect.fRemove) paintLoop(g, effect.fraImgSubEff, effect.f, effect.x, effect.y);
}

void paintBody(const Spell& effect, mGraphics& g) {
    if (effect.f < effect.fRemove) effect.paint_Bullet(g, effect.fraImgEff, effect.frame, effect.x, effect.y);
}
template <int ticksPerFrame> void paintBodyAndTrail(const Spell& effect, mGraphics& g) {
    Spell::paintTrail(g, effect.fraImgSubEff, effect.VecEff, ticksPerFrame, effect.frameArrow);
    paintBody(effect, g);
}

void setUpFireball(Spell& effect) {
    effect.playSound(mSound::SOUND_PS_LV2);
    setSheets<57, 3>(effect);
    effect.y += 14;
    shoot(effect, 16);
    // The sign of vx is known only after shoot(). The mirrored trail is passed on to paintTrail()
    // through frameArrow.
    if (effect.vx < 0) effect.frameArrow = mGraphics::TRANS_MIRROR;
}
void updateFireball(Spell& effect) {
    Spell::fade(effect.VecEff, 3);
    if (effect.f < effect.fRemove) leaveSpark(effect);
    if (isLanding(effect)) {
        burst(End::END_KILL_PS_LV1, effect.toX, effect.toY);
        burst(End::END_PHAO_BANG, effect.toX, effect.toY + quarter(effect));
    }
    endAfterTrail(effect, effect.fRemove);
}

void flyWithSmoke(Spell& effect) {
    Spell::fade(effect.VecEff, 7);
    // The smoke goes one step behind the shot: with vx 16 it lies 16 pixels back. Waiting until f
    // is above 1 keeps it from appearing behind the muzzle.
    if (effect.f > 1 && effect.f < effect.fRemove) leaveSpark(effect, effect.x - effect.vx, effect.y - effect.vy);
}

void setUpMissile(Spell& effect) {
    effect.playSound(mSound::SOUND_SUNG_LV3_TENLUA);
    setSheets<97, 31>(effect);
    effect.y += 8;
    shoot(effect, 16);
}
void updateMissile(Spell& effect) {
    flyWithSmoke(effect);
    if (isLanding(effect))
        for (int type : {End::END_EFF_REMOVE_MON_PHO_BANG, End::END_PHAO_HOA})
            burst(type, effect.toX, effect.toY + quarter(effect));
    endAfterTrail(effect, effect.fRemove);
}

void setUpTowerFire(Spell& effect) {
    constexpr int muzzleX = 20, muzzleY = -50;
    effect.playSound(mSound::SOUND_EFF_THIENTHACHROI);
    setSheets<133, 31>(effect);
    effect.x += effect.dxTower = muzzleX;
    effect.y += effect.dyTower = muzzleY;
    // Must come before shoot(), which takes its direction from toX, toY.
    aimAtFeet(effect);
    shoot(effect, 16);
}
void updateTowerFire(Spell& effect) {
    flyWithSmoke(effect);
    if (isLanding(effect)) {
        const int feet = effect.toY + half(effect);
        burst(End::END_KIEM_NUC_DAT_2, effect.toX, feet);
        burst(End::END_PHAO_HOA, effect.toX, feet);
        burst(End::END_ROCK_FIRE_BIG, effect.toX, feet + 10);
    }
    endAfterTrail(effect, effect.fRemove);
}

void setUpMedusaShot(Spell& effect) {
    effect.playSound(mSound::SOUND_EFF_BOSS_S_PHONG);
    effect.dxTower = effect.Direction == MainObject::DIR_RIGHT ? -10 : 10;
    effect.dyTower = -20;
    // Shown at the caster as the shot starts, at an offset that is mirrored for DIR_RIGHT. It
    // reads objKill untested, so a caster is required.
    burst(End::END_EFF_Medusa_ATK, effect.objKill->x + effect.dxTower, effect.objKill->y + effect.dyTower);
    setSheets<135>(effect);
    effect.y += 8;
    shoot(effect, 16);
}
// The row paints the body alone, so the sparks are not drawn, yet they still hold the effect open
// until they have faded.
void updateMedusaShot(Spell& effect) {
    flyWithSmoke(effect);
    if (isLanding(effect)) burst(End::END_EFF_Medusa_ATK, effect.toX, effect.toY + quarter(effect));
    endAfterTrail(effect, effect.fRemove);
}

// --- what runs over the ground ---

void setUpSwordWave(Spell& effect) {
    constexpr int speed = 14;
    const bool isUp = effect.Direction == MainObject::DIR_UP;
    effect.playSound(mSound::SOUND_KIEM_LV3);
    setSheets<8, 53>(effect);
    effect.y += isUp ? 5 : 10;
    effect.setBeginKill(10);
    if (!isUp) leaveSpark(effect);
    aimAtFeet(effect);
    shoot(effect, speed);
    // Comes after shoot(), so it leaves the course alone and changes only the height used from
    // then on, as for the impact in paintSwordWave(). The target must not be null.
    effect.toY = effect.objBeKillMain->y - quarter(effect);
}
void updateSwordWave(Spell& effect) {
    Spell::fade(effect.VecEff, 6);
    if (effect.f <= effect.fRemove) leaveSpark(effect);
    // One tick after arrival, by equality, so the screen shakes once. The wave itself is drawn as
    // its trail, and the six ticks granted below leave room for the impact.
    if (effect.f == effect.fRemove + 1) shake(hardShake);
    endAfterTrail(effect, effect.fRemove + 6);
}
void paintSwordWave(const Spell& effect, mGraphics& g) {
    Spell::paintTrail(g, effect.fraImgEff, effect.VecEff, 2);
    const int after = effect.f - effect.fRemove;
    if (after >= 0 && after <= 5) paintLoop(g, effect.fraImgSubEff, after / 2, effect.toX, effect.toY - 5);
}

void setUpShockWave(Spell& effect) {
    effect.playSound(mSound::SOUND_PS_LV3);
    setSheets<23, 24>(effect);
    // The start is saved because y and setBeginKill() work on the effect's own position. That
    // result is wanted just for the opening flash: exchange() moves it to x1000, y1000 and puts
    // the old start back. With y 200 facing up, y becomes 205 before setBeginKill(), yet the wave
    // still sets out from 200.
    const int x = effect.x, y = effect.y;
    effect.y += effect.Direction == MainObject::DIR_UP ? 5 : 10;
    effect.setBeginKill(10);
    effect.x1000 = std::exchange(effect.x, x);
    effect.y1000 = std::exchange(effect.y, y);
    aimAtFeet(effect);
    shoot(effect, 12);
}
void updateShockWave(Spell& effect) {
    Spell::fade(effect.VecEff, 4);
    if (effect.f < effect.fRemove) leaveSpark(effect);
    endAfterTrail(effect, effect.fRemove + 6);
}
void paintShockWave(const Spell& effect, mGraphics& g) {
    constexpr int flash = 6; // ticks
    if (effect.f < flash) paintOnce(g, effect.fraImgSubEff, effect.f / 2, effect.x1000, effect.y1000);
    Spell::paintTrail(g, effect.fraImgEff, effect.VecEff, 1);
    // The sheet of the opening flash is used again at the aim, for ticks 0 to 5 after arrival,
    // hence frames 0 to 2.
    const int after = effect.f - effect.fRemove;
    if (after >= 0 && after < flash) paintOnce(g, effect.fraImgSubEff, after / 2, effect.toX, effect.toY);
}

// Fields left out keep the defaults of EffectSkillRow. EFF_HUT_MP_HP has a place step instead of a
// set-up, since it is put at a point and needs no target.
constexpr EffectSkillRow rows[] = {
    {.code = Spell::EFF_NORMAL, .setUp = setUpPlainShot, .update = updatePlainShot, .paint = paintWithImpact},
    {.code = Spell::EFF_SPEED, .setUp = setUpSpark, .update = updateSpark, .paint = paintWithImpact},
    {.code = Spell::EFF_SUNG_LV2,
     .setUp = setUpElectricBullet,
     .update = updateElectricBullet,
     .paint = paintBody},
    {.code = Spell::EFF_PS_LV2, .setUp = setUpFireball, .update = updateFireball, .paint = paintBodyAndTrail<1>},
    {.code = Spell::EFF_KIEM_LV3, .setUp = setUpSwordWave, .update = updateSwordWave, .paint = paintSwordWave},
    {.code = Spell::EFF_SUNG_LV4, .setUp = setUpMissile, .update = updateMissile, .paint = paintBodyAndTrail<2>},
    {.code = Spell::EFF_PS_AND_SUNG_LV1, .setUp = setUpFirstShot, .update = updateFirstShot},
    {.code = Spell::EFF_XP, .hit = Row::GAIN, .setUp = setUpDrops, .update = updateDrops, .paint = paintDrops},
    {.code = Spell::EFF_PS_XUNGKICH, .setUp = setUpShockWave, .update = updateShockWave, .paint = paintShockWave},
    {.code = Spell::EFF_PS_CAU_NOILUC,
     .setUp = setUpForceBall,
     .update = updateForceBall,
     .paint = paintWithImpact},
    {.code = Spell::EFF_PHAN_DAMAGE,
     .hit = Row::REFLECTION,
     .setUp = setUpReflection,
     .update = updateReflection,
     .paint = paintReflection},
    {.code = Spell::EFF_HUT_MP_HP, .place = placeDrops, .update = updatePlacedDrops, .paint = paintDrops},
    {.code = Spell::EFF_DAN_FOCUS,
     .setUp = setUpSeeker<97, 9>,
     .update = updateRocket,
     .paint = paintBodyAndTrail<2>},
    {.code = Spell::EFF_HUT_MP,
     .hit = Row::NOTHING,
     .setUp = setUpSeeker<10, 10>,
     .update = updateDrain,
     .paint = paintBodyAndTrail<2>,
     .isReturning = true},
    {.code = Spell::EFF_HUT_HP,
     .hit = Row::NOTHING,
     .setUp = setUpSeeker<141, 141>,
     .update = updateDrain,
     .paint = paintBodyAndTrail<2>,
     .isReturning = true},
    {.code = Spell::EFF_Tower_2,
     .setUp = setUpTowerSeeker,
     .update = updateTowerSeeker,
     .paint = paintBodyAndTrail<2>,
     .isPerTarget = true},
    {.code = Spell::EFF_Tower_4,
     .setUp = setUpTowerFire,
     .update = updateTowerFire,
     .paint = paintBodyAndTrail<2>,
     .isPerTarget = true},
    {.code = Spell::EFF_BOSS_Medusa1,
     .setUp = setUpMedusaShot,
     .update = updateMedusaShot,
     .paint = paintBody,
     .isPerTarget = true},
};

} // namespace

// The table has static storage, so a reference to it stays valid for the whole run.
EffectSkillTable::Rows EffectSkillTable::bolts() { return rows; }

} // namespace duskhold
