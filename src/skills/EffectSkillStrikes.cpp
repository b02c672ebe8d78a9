/*
 * Plays short strikes: sword cuts, poison and fire that stay with a moving target, auras and
 * smoke, and ice or fire that steps along the way to the target. Most set-up functions choose
 * pictures and a place, and the effect then ends by fRemove. Fire also waits for its trail to
 * empty, and the two that cross the way end when their list of points is used up. Three codes are
 * mere go-betweens that start another effect on each target through passOn and end in the same
 * tick. Points in VecEff are whole pixels here, not thousandths.
 */
#include "platform/mSound.h"
#include "skills/EffectSkillTools.h"

namespace duskhold {

namespace {

using namespace spell;

// --- the cuts of a sword ---

void setUpCrossCut(Spell& effect) {
    constexpr int cuts = 118, kinds = 4;
    effect.playSound(effect.objKill->clazz == MainObject::KIEMSI ? mSound::SOUND_KIEM_LV1
                                                                 : mSound::SOUND_2KIEM_LV1);
    // Adding 1, 2 or 3 and wrapping at 4 gives a second cut unlike the first: 3 + 2 = 5 becomes 1.
    const int one = CRes::random(kinds), other = (one + CRes::random(1, kinds)) % kinds;
    effect.fraImgEff = sheet(cuts + one);
    effect.fraImgSubEff = sheet(cuts + other);
    effect.x = effect.objBeKillMain->x;
    effect.y = effect.objBeKillMain->y - effect.objKill->hOne / 2;
    // At two ticks a frame, six ticks show three frames of both cuts, which paintCrossCut lays
    // over each other in step.
    effect.fRemove = 6;
}
void paintCrossCut(const Spell& effect, mGraphics& g) {
    paintPicture<2>(effect, g);
    paintLoop(g, effect.fraImgSubEff, effect.f / 2, effect.x, effect.y);
}

void setUpGroundCut(Spell& effect) {
    effect.playSound(mSound::SOUND_KIEM_LV2);
    setSheets<53>(effect);
    shake(hardShake);
    effect.x = effect.objBeKillMain->x;
    effect.y = effect.objBeKillMain->y + quarter(effect);
    // Two places are kept: the picture's lower edge, a quarter of the target's height below its
    // feet, and the spot for the rocks, as far above them.
    effect.toX = effect.objBeKillMain->x;
    effect.toY = effect.objBeKillMain->y - quarter(effect);
    effect.fRemove = 6;
    effect.timeAddNum = 3;
}
void updateGroundCut(Spell& effect) {
    // Only the first tick throws up rocks, with a splash on top where the spot is water.
    if (effect.f == 0) {
        burst(End::END_ROCK, effect.toX, effect.toY);
        if (GameScreen::isWater(effect.toX, effect.toY)) burst(End::END_EFF_WATER_BIG, effect.toX, effect.toY);
    }
    endInTime(effect);
}
void paintGroundCut(const Spell& effect, mGraphics& g) {
    // The sheet is tested here because its height is read before paintLoop could check it. Taking
    // the height off y rests the picture on that line: with y at 200 and a height of 60 it reaches
    // from 140 to 200.
    if (effect.fraImgEff)
        paintLoop(g, effect.fraImgEff, effect.f / 2, effect.x, effect.y - effect.fraImgEff->frameHeight,
                  mGraphics::TRANS_NONE, mGraphics::HCENTER | mGraphics::TOP);
}

// --- what goes on at the target while it moves ---

// Whether something drops off the target, which has moved since the last tick.
bool isShedding(const Spell& effect) {
    constexpr int still = 2; // pixels
    if (!effect.objBeKillMain) return false;
    const MainObject& target = *effect.objBeKillMain;
    // (toX, toY) is where the last aimAtFeet left the target, so this has to be asked before
    // aiming again; afterwards the distance would be 0 and nothing would ever drop. More than 2
    // pixels on either axis count as moving, and then one tick in three sheds.
    const bool isMoving = std::abs(target.x - effect.toX) > still || std::abs(target.y - effect.toY) > still;
    return isMoving && CRes::random(3) == 0;
}

void setUpPoison(Spell& effect) {
    effect.playSound(mSound::SOUND_2KIEM_LV2);
    setSheets<70, 72>(effect);
    effect.fRemove = 15;
    aimAtFeet(effect);
}
void updatePoison(Spell& effect) {
    // The drop falls at the old place, behind the target, and only then does the effect move up to
    // the new one.
    if (isShedding(effect)) burst(End::END_EFF_2KIEM_DOC, effect.toX, effect.toY - 5);
    if (effect.objBeKillMain) aimAtFeet(effect);
    endInTime(effect);
}
void paintPoison(const Spell& effect, mGraphics& g) {
    // For three ticks a splash shows at half the target's height; after that the poison lies at
    // its feet.
    if (effect.f >= 3)
        paintLoop(g, effect.fraImgSubEff, effect.f / 2, effect.toX, effect.toY + 5, flicker(effect.f), standing);
    else if (effect.objBeKillMain)
        paintLoop(g, effect.fraImgEff, effect.f, effect.toX, effect.toY - half(effect));
}

void beginFire(Spell& effect) {
    setSheets<83, 68>(effect);
    effect.fRemove = 15;
    aimAtFeet(effect);
}
void setUpFire(Spell& effect) {
    effect.playSound(mSound::SOUND_KIEM_LV2);
    beginFire(effect);
}
void setUpMeteorFire(Spell& effect) {
    effect.playSound(mSound::SOUND_KIEM_LV3);
    beginFire(effect);
}
// The template numbers are the burst of the first tick and how many pixels above the feet it
// appears.
template <int beginning, int above> void updateFire(Spell& effect) {
    if (effect.f == 0) burst(beginning, effect.toX, effect.toY - above);
    // Runs past fRemove too: no sparks are added by then, and the effect can end only once fading
    // has emptied the trail.
    Spell::fade(effect.VecEff, 7);
    if (effect.f < effect.fRemove) {
        // Sparks are left at the old feet, so this comes before aimAtFeet.
        if (isShedding(effect)) effect.VecEff.push_back({.x = effect.toX, .y = effect.toY - 5});
        if (effect.objBeKillMain) aimAtFeet(effect);
    } else if (effect.VecEff.empty()) {
        effect.removeEff();
    }
}
void paintFire(const Spell& effect, mGraphics& g) {
    if (effect.f < effect.fRemove)
        paintLoop(g, effect.fraImgEff, effect.f / 2, effect.toX, effect.toY, flicker(effect.f), standing);
    Spell::paintTrail(g, effect.fraImgSubEff, effect.VecEff, 2);
}

// --- at the caster ---

void setUpAura(Spell& effect) {
    // Other subtypes load the second picture too, but paintAura draws nothing for them and they
    // just run out their six ticks.
    effect.fraImgEff = sheet(effect.subType == Spell::SUB_BUFF_OTHER_MAIN ? 29 : 22);
    effect.fRemove = 6;
    effect.y = effect.objKill->y;
}
void paintAura(const Spell& effect, mGraphics& g) {
    if (effect.subType != Spell::SUB_BUFF_OTHER_MAIN && effect.subType != Spell::SUB_BUFF_OTHER_SUB) return;
    const int ticksPerFrame = effect.subType == Spell::SUB_BUFF_OTHER_MAIN ? 2 : 1;
    paintLoop(g, effect.fraImgEff, effect.f / ticksPerFrame, effect.x, effect.y + 5, mGraphics::TRANS_NONE,
              standing);
}

void placeSmoke(Spell& effect, int, int, int) {
    setSheets<9>(effect);
    effect.fRemove = 16;
    effect.vx = CRes::random_Am_0(2);
    effect.vy = -2;
}
void setUpSmoke(Spell& effect) {
    // The zeros stand for time, id and tem, which placeSmoke ignores. The smoke then starts
    // somewhere between the caster's middle and its top.
    placeSmoke(effect, 0, 0, 0);
    effect.y -= CRes::random(effect.objKill->hOne / 2);
}

// --- what only sets off another effect on each target, which carries the hit ---

void setUpRockets(Spell& effect) { effect.playSound(mSound::SOUND_SUNG_LV5_MUATENLUA); }
void setUpThunderstorm(Spell& effect) {
    // The caster looks up at the storm; keepsFacing in its row stops the turn to the target that
    // would undo this.
    effect.Direction = effect.objKill->Direction = MainObject::DIR_UP;
    effect.playSound(mSound::SOUND_SUNG_LV5_MUASET);
}

// --- what crosses the way to the target in steps ---

void layWay(Spell& effect) {
    constexpr int step = 20;
    effect.playSound(mSound::SOUND_PS_LV3);
    const int dx = effect.toX - effect.x, dy = effect.toY - effect.y, way = std::abs(dx) + std::abs(dy);
    // At least two steps, so a caster standing on its target causes no division by zero. For dx =
    // 100 and dy = -40 the way is 140, which makes 7 steps.
    const int steps = std::max(way / step, 2);
    // Multiplying before dividing keeps the points even: the x offsets are 0, 14, 28, 42, 57, 71
    // and 85. The target's own place is not among them.
    for (int i = 0; i < steps; ++i)
        effect.VecEff.push_back({.x = effect.x + dx * i / steps, .y = effect.y + dy * i / steps});
}
void setUpIceWay(Spell& effect) {
    setSheets<92>(effect);
    layWay(effect);
}
void setUpFireWay(Spell& effect) {
    setSheets<115>(effect);
    layWay(effect);
}
// False at the end of the way.
bool goOn(Spell& effect) {
    if (effect.VecEff.empty()) return false;
    effect.x = effect.VecEff.front().x;
    effect.y = effect.VecEff.front().y;
    effect.VecEff.erase(effect.VecEff.begin());
    return true;
}
void updateIceWay(Spell& effect) {
    if (goOn(effect)) return;
    // Bursts at the target itself, while the fire below bursts beside the last point it reached,
    // one step short.
    burst(End::END_PHAO_BANG, effect.toX, effect.toY + quarter(effect));
    effect.removeEff();
}
void updateFireWay(Spell& effect) {
    if (goOn(effect)) return;
    burst(End::END_XUYEN_GIAP, effect.x + 3, effect.y + 10);
    effect.removeEff();
}

// Rows with PASSED_ON must not hurt by themselves, since the effects they set off carry the hit.
// Those rows have no paint, as they are gone after one update.
constexpr EffectSkillRow rows[] = {
    {.code = Spell::EFF_KIEM_AND_2KIEM_LV1, .setUp = setUpCrossCut, .update = endInTime, .paint = paintCrossCut},
    {.code = Spell::EFF_KIEM_LV2, .setUp = setUpGroundCut, .update = updateGroundCut, .paint = paintGroundCut},
    {.code = Spell::EFF_2KIEM_TRUNG_DOC, .setUp = setUpPoison, .update = updatePoison, .paint = paintPoison},
    {.code = Spell::EFF_KIEM_FIRE,
     .setUp = setUpFire,
     .update = updateFire<End::END_PHAO_HOA, 0>,
     .paint = paintFire},
    {.code = Spell::EFF_KIEM_LV7,
     .setUp = setUpMeteorFire,
     .update = updateFire<End::END_THIEN_THACH, 10>,
     .paint = paintFire},
    {.code = Spell::EFF_BUFF, .hit = Row::NOTHING, .setUp = setUpAura, .update = endInTime, .paint = paintAura},
    {.code = Spell::EFF_SUNG_RAIN_ROCKET,
     .hit = Row::PASSED_ON,
     .setUp = setUpRockets,
     .update = passOn<Spell::EFF_DAN_FOCUS>},
    {.code = Spell::EFF_SUNG_RAIN_LIGHTNING,
     .hit = Row::PASSED_ON,
     .setUp = setUpThunderstorm,
     .update = passOn<Spell::EFF_LIGHTING>,
     .keepsFacing = true},
    {.code = Spell::EFF_SMALL_SMOKE,
     .hit = Row::NOTHING,
     .setUp = setUpSmoke,
     .place = placeSmoke,
     .update = endInTime,
     .paint = paintPicture<4>},
    {.code = Spell::EFF_BOSS_DA_2, .hit = Row::PASSED_ON, .update = passOn<Spell::EFF_CRACK_EARTH>},
    {.code = Spell::EFF_PHAPSU_BANG, .setUp = setUpIceWay, .update = updateIceWay, .paint = paintPicture<2>},
    {.code = Spell::EFF_KIEM_LON_NGU, .setUp = setUpFireWay, .update = updateFireWay, .paint = paintPicture<2>},
};

} // namespace

EffectSkillTable::Rows EffectSkillTable::strikes() { return rows; }

} // namespace duskhold
