/*
 * Drives effects that keep several bullets in flight at once: a fan, volleys, a steady stream, one
 * bullet per target, or one target after another. Bullets are made by shot() from the effect's
 * position, so the set-ups shift y and set vMax first. VecEff holds the bullets and, for the
 * sniper, VecSubEff their smoke. Here fRemove limits the firing or the opening picture rather than
 * an arrival: a bullet has its own end in fRe, and the effect waits until the lists are empty.
 */
#include "platform/mSound.h"
#include "skills/EffectSkillTools.h"

namespace duskhold {

namespace {

using namespace spell;

// Reads Direction and the position at the moment of the call, so a caster that turns must have its
// new Direction copied first, as fireAtNext() does.
void flash(const Spell& effect) {
    constexpr int muzzle[][2] = {{0, 20}, {0, -20}, {-20, 0}, {20, 0}}; // by Direction
    const auto& [dx, dy] = muzzle[effect.Direction & 3];
    burst(End::END_KILL_SUNG_LV2_BEGIN, effect.x + dx, effect.y + dy);
}
// One tick of bullets that flash where they meet somebody.
void flyAndHit(std::vector<Particle>& bullets) {
    constexpr int below = 10;
    for (Particle& bullet : bullets) {
        bullet.update();
        if (bullet.f >= bullet.fRe) burst(End::END_KILL_SUNG_LV2, bullet.x, bullet.y + below);
    }
    // Uses the same test as the burst above and runs after the loop, since erasing inside it would
    // invalidate the iteration. A bullet thus flashes once and is gone.
    std::erase_if(bullets, [](const Particle& bullet) { return bullet.f >= bullet.fRe; });
}
void endAfterBullets(Spell& effect) {
    if (effect.VecEff.empty() && effect.VecSubEff.empty()) endInTime(effect);
}
void paintBullets(const Spell& effect, mGraphics& g) {
    for (const Particle& bullet : effect.VecEff)
        if (bullet.f > 0) effect.paint_Bullet(g, effect.fraImgEff, bullet.frame, bullet.x, bullet.y);
}

// --- four bullets at once ---

void setUpBuckshot(Spell& effect) {
    constexpr int bullets = 4, spread = 13;
    effect.playSound(mSound::SOUND_SUNG_LV2_3VIEN);
    setSheets<47>(effect);
    effect.y += 5;
    effect.vMax = 22;
    effect.fRemove = 5;
    // The frame comes from the line to the middle of the aim and is shared by the four bullets,
    // although their own aims are scattered around it.
    const int direction = Spell::setFrameAngle(CRes::angle(effect.toX - effect.x, effect.toY - effect.y));
    for (int i = 0; i < bullets; ++i) {
        effect.VecEff.push_back(
            effect.shot(effect.toX + CRes::random_Am(0, spread), effect.toY + CRes::random_Am(0, spread)));
        effect.VecEff.back().frame = direction;
    }
}
void updateBuckshot(Spell& effect) {
    if (effect.f == 0) flash(effect);
    Spell::fly(effect.VecEff);
    // Waits for both the five ticks and the last bullet, then shows one hit for the whole fan, and
    // only if there is still a target.
    if (effect.f < effect.fRemove || !effect.VecEff.empty()) return;
    if (effect.objBeKillMain) burst(End::END_KILL_SUNG_LV2, effect.toX, effect.toY + quarter(effect));
    effect.removeEff();
}

// --- bursts of fire ---

void setUpStorm(Spell& effect) {
    effect.playSound(mSound::SOUND_SUNG_LV4_BAODAN);
    setSheets<47>(effect);
    effect.fRemove = 20;
    effect.timeAddNum = 10;
    effect.vMax = 22;
    effect.y += 5;
}
void fireStorm(Spell& effect) {
    constexpr int pellets = 6, spread = 35;
    const int direction = Spell::setFrameAngle(CRes::angle(effect.toX - effect.x, effect.toY - effect.y));
    flash(effect);
    for (int i = 0; i < pellets; ++i) {
        Particle pellet =
            effect.shot(effect.toX + CRes::random_Am(0, spread), effect.toY + CRes::random_Am(0, spread));
        // Adds 0 or 1 tick to the flight, so the pellets of a volley do not all vanish together.
        pellet.fRe += CRes::random(2);
        pellet.frame = direction;
        effect.VecEff.push_back(pellet);
    }
}
void updateStorm(Spell& effect) {
    constexpr int near = 30;
    Spell::fly(effect.VecEff);
    endAfterBullets(effect);
    // Past fRemove nothing new is fired, but the calls above still move the pellets in the air and
    // end the effect after the last one.
    if (effect.isRemove || effect.f >= effect.fRemove) return;
    if (!effect.objBeKillMain) {
        // Without a target the firing time is cut short, while the pellets already fired may
        // finish their flight.
        effect.f = effect.fRemove;
        return;
    }
    // With f running from 0 to 19 this fires at 0, 3, 6, 9, 12, 15 and 18: seven volleys of six
    // pellets.
    if (effect.f % 3 == 0) fireStorm(effect);
    // A hit is shown only if xEff, yEff lies within 30 pixels of the aim on both axes, and then in
    // ticks 4, 9, 14 and 19.
    const bool isHit = isThere(effect.objBeKillMain) && std::abs(effect.xEff - effect.toX) <= near &&
                       std::abs(effect.yEff - effect.toY) <= near;
    if (effect.f % 5 == 4 && isHit) burst(End::END_KILL_SUNG_LV2, effect.xEff, effect.yEff + quarter(effect));
}

void setUpStream(Spell& effect) {
    setSheets<74>(effect);
    effect.fRemove = 20;
    effect.timeAddNum = 10;
    effect.vMax = 16;
    effect.y += 8;
}
void updateStream(Spell& effect) {
    Spell::fly(effect.VecEff);
    endAfterBullets(effect);
    if (effect.isRemove || effect.f >= effect.fRemove) return;
    if (!effect.objBeKillMain) {
        effect.f = effect.fRemove;
        return;
    }
    if (effect.f % 3 == 0) flash(effect);
    // One bullet per tick straight at the aim, without scatter; the muzzle flashes only in every
    // third tick.
    effect.VecEff.push_back(effect.shot(effect.toX, effect.toY));
    if (effect.f % 5 == 4) burst(End::END_KILL_SUNG_LV1, effect.toX, effect.toY + quarter(effect));
}

// --- a bullet for each target at once ---

void setUpSpray(Spell& effect) {
    mSound::playSound(mSound::SOUND_EFF_BOSS_S_PHONG);
    effect.vMax = 14;
    effect.fRemove = 10;
    eachTarget(effect, [&](const MainObject& target, auto&) {
        effect.VecEff.push_back(effect.shot(target.x, middleOf(target)));
    });
}
void setUpThorns(Spell& effect) {
    setSheets<45, 37>(effect);
    setUpSpray(effect);
}
void setUpSwarm(Spell& effect) {
    setSheets<63>(effect);
    setUpSpray(effect);
}
void updateSpray(Spell& effect) {
    flyAndHit(effect.VecEff);
    endAfterBullets(effect);
}
void paintThorns(const Spell& effect, mGraphics& g) {
    if (effect.f < effect.fRemove) paintLoop(g, effect.fraImgSubEff, effect.f / 2, effect.x, effect.y);
    paintBullets(effect, g);
}
void paintSwarm(const Spell& effect, mGraphics& g) {
    // Half the caster's height below the effect, for example 20 pixels for a height of 40, or no
    // shift when there is no caster.
    const int feet = effect.y + (effect.objKill ? effect.objKill->hOne / 2 : 0);
    if (effect.f < effect.fRemove)
        paintLoop(g, effect.fraImgEff, effect.f / 2, effect.x, feet, mGraphics::TRANS_NONE, standing);
    for (const Particle& bullet : effect.VecEff)
        paintLoop(g, effect.fraImgEff, effect.f / 2, bullet.x, bullet.y, mGraphics::TRANS_NONE, standing);
}

// --- one target after another ---

void setUpSniper(Spell& effect) {
    mSound::playSound(mSound::SOUND_EFF_BOSS_S_PHONG);
    setSheets<48, 38>(effect);
    effect.y += 8;
    effect.vMax = 20;
    effect.fRemove = 40;
}
// Fires at the next target that is alive.
bool fireAtNext(Spell& effect) {
    constexpr int aiming = 11; // pose of the caster
    while (effect.indexLan < effect.vecObjBeKill.size()) {
        // The index moves on before the tests, so a missing or dead target is skipped for good and
        // the loop must end. The object is looked up anew by ID and tem because it may have gone
        // since the list was made.
        const Ref<Object_Effect_Skill> hit = effect.vecObjBeKill.elementAt(effect.indexLan++);
        const Ref<MainObject> target = hit ? MainObject::get_Object(hit->ID, hit->tem) : nullptr;
        if (!target || target->Action == MainObject::AC_DIE) continue;
        if (effect.objKill) {
            MainObject::resetDirection(*effect.objKill, *target);
            // Copied before flash() is called, or the muzzle would flash on the side the caster
            // faced before turning.
            effect.Direction = effect.objKill->Direction;
            effect.objKill->fplash = aiming;
        }
        effect.VecEff.push_back(effect.shot(target->x, middleOf(*target)));
        flash(effect);
        return true;
    }
    return false;
}
void updateSniper(Spell& effect) {
    constexpr int ticksBetween = 4;
    Spell::fade(effect.VecSubEff, 7);
    flyAndHit(effect.VecEff);
    for (const Particle& bullet : effect.VecEff)
        if (bullet.f > 1) effect.VecSubEff.push_back({.x = bullet.x - bullet.vx, .y = bullet.y - bullet.vy});
    const bool hasTargets = effect.indexLan < effect.vecObjBeKill.size();
    if (effect.f < effect.fRemove && effect.f % ticksBetween == 0 && hasTargets)
        effect.f = fireAtNext(effect) ? 0 : effect.fRemove;
    endAfterBullets(effect);
}
void paintSniper(const Spell& effect, mGraphics& g) {
    Spell::paintTrail(g, effect.fraImgSubEff, effect.VecSubEff, 2, effect.frameArrow);
    paintBullets(effect, g);
}

constexpr EffectSkillRow rows[] = {
    {.code = Spell::EFF_SUNG_LV3, .setUp = setUpBuckshot, .update = updateBuckshot, .paint = paintBullets},
    {.code = Spell::EFF_SUNG_BAO_DAN,
     .setUp = setUpStorm,
     .update = updateStorm,
     .paint = paintBullets,
     .hitSound = mSound::SOUND_SUNG_LV4_BAODAN},
    {.code = Spell::EFF_SUNG_DAY_DAN, .setUp = setUpStream, .update = updateStream, .paint = paintBullets},
    {.code = Spell::EFF_BOSS_CAY_2, .setUp = setUpThorns, .update = updateSpray, .paint = paintThorns},
    {.code = Spell::EFF_BOSS_ONG_1, .setUp = setUpSniper, .update = updateSniper, .paint = paintSniper},
    {.code = Spell::EFF_BOSS_ONG_2, .setUp = setUpSwarm, .update = updateSpray, .paint = paintSwarm},
};

} // namespace

// The rows are static, so they outlive any caller that keeps a reference to them.
EffectSkillTable::Rows EffectSkillTable::bullets() { return rows; }

} // namespace duskhold
