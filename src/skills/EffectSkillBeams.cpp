/*
 * Makes the effects that consist of lines: lightning, a crack in the ground, lasers and beams that
 * sweep round. Each code has a row at the end that names its functions: setUp fixes the ends and
 * the times, update moves or ages the effect, and paint gathers lines with addLine and closes them
 * with drawlineGL. Bolts and cracks are rolled once, as points in VecEff and VecSubEff, and stay
 * as they are; beams keep only their two ends and use VecEff for sparks in whole pixels.
 */
#include "app/GameCanvasMeasures.h"
#include "app/MainScreen.h"
#include "platform/mSound.h"
#include "skills/EffectSkillTools.h"

namespace duskhold {

namespace {

using namespace spell;

// --- lightning: VecEff is the bolt, VecSubEff its branches, in thousandths of a pixel ---

// In VecSubEff: the point where a branch begins.
constexpr int branchBegins = 1;

// The length is in pixels and the result in fine units, because the factor of the cosine is left
// in. fixangle is needed since callers add and subtract turns freely.
Particle pointFrom(const Particle& from, int angle, int length) {
    const int a = CRes::fixangle(angle);
    return {.x = from.x + length * CRes::cos(a), .y = from.y + length * CRes::sin(a)};
}
void addBranch(Spell& effect, Particle at, int angle) {
    // Only this first point carries the mark; pointFrom returns fresh particles without it.
    at.dis = branchBegins;
    effect.VecSubEff.push_back(at);
    const int first = CRes::random(2);
    for (int i = CRes::random(2, 6); i > 0; --i) {
        const int turn = CRes::random(10, 40);
        // The turns alternate around the first angle, not around the last step, so the branch
        // keeps its general direction.
        at = pointFrom(at, i % 2 == first ? angle - turn : angle + turn, 5 + CRes::random_Am_0(3));
        effect.VecSubEff.push_back(at);
    }
}
// A zigzag from one place towards another. One that ends there ends exactly there.
void strike(Spell& effect, int xFrom, int yFrom, int xTo, int yTo, bool isEnding) {
    // perPoint and near are in pixels, mostTurn in degrees.
    constexpr int perPoint = 15, near = 25, mostTurn = 50;
    const int way = MainObject::getDistance(xTo - xFrom, yTo - yFrom);
    // A way of 150 pixels gives 10 points and up to a few more. Two are the least, so that the
    // loop runs once and a bolt that must end at its goal gets there.
    const int points = std::max(CRes::random(3) + way / perPoint, 2);
    const int heading = CRes::angle(xTo - xFrom, yTo - yFrom), first = CRes::random(2);
    int turned = 0; // from the straight way, all in all
    effect.VecEff.push_back({.x = xFrom * fine, .y = yFrom * fine});
    for (int i = 1; i < points; ++i) {
        const Particle last = effect.VecEff.back();
        // Steps are about 20 pixels long, so from within 25 the bolt jumps to its goal rather than
        // past it.
        const bool isNear = MainObject::getDistance(last.x / fine - xTo, last.y / fine - yTo) < near;
        // Without isEnding all points are rolled, and the line ends only somewhere near the goal.
        if (isEnding && (isNear || i == points - 1)) {
            effect.VecEff.push_back({.x = xTo * fine, .y = yTo * fine});
            return;
        }
        const int turn = isEnding ? CRes::random(5, 50) : CRes::random(10, 40);
        // Sides alternate until the sum has drifted by more than 50 degrees; then the next turn
        // goes against it. At turned = 60 and a turn of 30 it goes left, and the sum falls to 30.
        const bool isLeft = std::abs(turned) > mostTurn ? turned >= 1 : i % 2 == first;
        const int angle = isLeft ? heading - turn : heading + turn;
        turned += angle - heading;
        const Particle next = pointFrom(last, angle, 20 + CRes::random_Am_0(10));
        // Only a roll of 0 leaves the point without a branch.
        if (CRes::random(6) != 0) addBranch(effect, next, angle);
        effect.VecEff.push_back(next);
    }
}

// Calls draw(x0, y0, x1, y1) for the first `count` points, in pixels.
template <class Draw> void eachStretch(const std::vector<Particle>& points, std::size_t count, Draw draw) {
    // The count may exceed the list, as it does for a crack that is fully grown. Fewer than two
    // points draw nothing.
    for (std::size_t i = 1; i < std::min(count, points.size()); ++i) {
        const Particle &from = points[i - 1], &to = points[i];
        // A stretch to such a point would join the end of one branch to the start of the next.
        if (to.dis != branchBegins) draw(from.x / fine, from.y / fine, to.x / fine, to.y / fine);
    }
}
template <int outer, int inner> void paintLightning(const Spell& effect, mGraphics& g) {
    // Of five ticks, those with remainder 0, 1 and 3 are drawn.
    if (const int beat = effect.f % 5; beat == 2 || beat == 4) return; // it flickers
    eachStretch(effect.VecEff, effect.VecEff.size(), [&](int x0, int y0, int x1, int y1) {
        // The outer colour lies one pixel above and two below, and the inner line goes on top of
        // it, so the bolt is four pixels high.
        for (int down : {-1, 1, 2}) addLine(g, x0, y0 + down, x1, y1 + down, outer);
        addLine(g, x0, y0, x1, y1, inner);
    });
    eachStretch(effect.VecSubEff, effect.VecSubEff.size(), [&](int x0, int y0, int x1, int y1) {
        for (int down : {0, 1}) addLine(g, x0, y0 + down, x1, y1 + down, outer);
    });
    g.drawlineGL();
}

void beginLightning(Spell& effect) {
    effect.fRemove = 10;
    // Before fRemove, so that the hit falls into the life of the bolt.
    effect.timeAddNum = 7;
}
void setUpThunder(Spell& effect) {
    beginLightning(effect);
    effect.playSound(mSound::SOUND_EFF_THIENTHACHROI);
    aimAtFeet(effect);
    // Begins just above the upper edge of the view, so the bolt seems to come from the sky.
    strike(effect, effect.toX + CRes::random_Am_0(20), MainScreen::cameraMain().yCam - 5, effect.toX, effect.toY,
           true);
    burst(End::END_EFF_NAM_DAT, effect.toX, effect.toY + 10);
    burst(End::END_NUC_DAT, effect.toX, effect.toY + 5);
}
// Strikes from `muzzle` pixels above the start to `beyond` pixels behind the target. For a target
// 100 pixels to the right and beyond = 30, x1000 is x + 130.
void strikeTarget(Spell& effect, int beyond, int muzzle, int belowTarget) {
    const int dx = effect.toX - effect.x, dy = effect.toY - effect.y, angle = CRes::angle(dx, dy);
    const int reach = MainObject::getDistance(dx, dy) + beyond;
    // Worked out before setBeginKill moves the start, so the end stays on the line through the
    // target.
    effect.x1000 = effect.x + reach * CRes::cos(angle) / 1024;
    effect.y1000 = effect.y + reach * CRes::sin(angle) / 1024;
    beginLightning(effect);
    effect.playSound(mSound::SOUND_SUNG_LV4_SET);
    if (effect.objKill->isMainChar()) mSound::playSound(mSound::SOUND_EFF_THIENTHACHROI);
    effect.setBeginKill(0);
    strike(effect, effect.x, effect.y - muzzle, effect.x1000, effect.y1000, true);
    burst(End::END_EFF_NAM_DAT, effect.x1000, effect.y1000 + belowTarget);
}
void setUpLightningShot(Spell& effect) { strikeTarget(effect, 30, 0, 10); }
void setUpTowerLightning(Spell& effect) {
    // Positive here and taken off y as the muzzle, whereas the tower laser keeps a negative value
    // and adds it.
    effect.dyTower = 50;
    strikeTarget(effect, 0, effect.dyTower, 20);
}

// --- a crack in the ground, that grows towards the target ---

void setUpCrack(Spell& effect) {
    constexpr int beyond = 24;
    mSound::playSound(mSound::SOUND_EFF_THIENTHACHROI);
    effect.playSound(mSound::SOUND_PS_LV4);
    shake(CRes::random(6, 12));
    effect.fRemove = 20;
    effect.levelPaint = -1;
    effect.timeAddNum = 8;
    const int dx = effect.toX - effect.x, dy = effect.toY - effect.y, angle = CRes::angle(dx, dy);
    // The crack runs on a little behind the target.
    const int reach = MainObject::getDistance(dx, dy) + beyond;
    // Its dark edges lie beside it.
    effect.xline = std::abs(dy) >= std::abs(dx);
    // Exactly one of the two is 1. For dx = 30 and dy = 80 the crack is steep, xline is 1, and the
    // edges lie left and right of it.
    effect.yline = !effect.xline;
    strike(effect, effect.x, effect.y, effect.x + reach * CRes::cos(angle) / 1024,
           effect.y + reach * CRes::sin(angle) / 1024, false);
}
void paintCrack(const Spell& effect, mGraphics& g) {
    constexpr int black = 0, earth = 0x3F2E17;
    // grown divides by fRemove.
    if (effect.fRemove < 1) return;
    const auto grown = [&](const std::vector<Particle>& points) {
        // With 30 points and fRemove = 20 this is 3 points per tick, so 15 show in tick 5 and all
        // from tick 10 on. The 2 lets short lists grow as well, where the division gives 0.
        return effect.f * (points.size() / effect.fRemove + 2);
    };
    // In the last ticks the outer edge and the branches go first, so that the crack seems to
    // close.
    const bool isWide = effect.f <= effect.fRemove - 2;
    const auto addEdge = [&](int x0, int y0, int x1, int y1, int aside) {
        const int dx = aside * effect.xline, dy = aside * effect.yline;
        addLine(g, x0 + dx, y0 + dy, x1 + dx, y1 + dy, black);
    };
    eachStretch(effect.VecEff, grown(effect.VecEff), [&](int x0, int y0, int x1, int y1) {
        addEdge(x0, y0, x1, y1, -1);
        addEdge(x0, y0, x1, y1, 1);
        if (isWide) addEdge(x0, y0, x1, y1, 2);
        // After the edges, so that the earth lies over them.
        addLine(g, x0, y0, x1, y1, earth);
    });
    if (isWide)
        eachStretch(effect.VecSubEff, grown(effect.VecSubEff), [&](int x0, int y0, int x1, int y1) {
            addEdge(x0, y0, x1, y1, 0);
            addEdge(x0, y0, x1, y1, 1);
        });
    g.drawlineGL();
}

// --- beams: from (x, y) to (x1000, y1000), in lines that lie (vX1000, vY1000) apart ---

int beyondScreen() { return std::max({GameCanvas::w(), GameCanvas::h(), 320}); }

// Besides the facing, this sets the axis along which the lines of a beam are stacked: sideways for
// a caster who looks up or down, else one above the other. Without a caster they are stacked
// upright.
void turnToTarget(Spell& effect) {
    if (effect.objKill && effect.objBeKillMain) {
        MainObject::resetDirection(*effect.objKill, *effect.objBeKillMain);
        effect.Direction = effect.objKill->Direction;
    }
    const bool isUpright =
        effect.objKill && (effect.Direction == MainObject::DIR_DOWN || effect.Direction == MainObject::DIR_UP);
    effect.vX1000 = isUpright;
    effect.vY1000 = !isUpright;
}
template <int edge> void addBeam(const Spell& effect, mGraphics& g, int lines) {
    constexpr int white = 0xFFFFFF;
    // Three lines give white at 0 and 1 pixel to both sides and the edge colour at 2, so five
    // pixels in all. A single line has only the edge colour, and 0 draws nothing.
    for (int i = 0; i < lines; ++i)
        for (int aside : {i, -i}) {
            const int dx = aside * effect.vX1000, dy = aside * effect.vY1000;
            addLine(g, effect.x + dx, effect.y + dy, effect.x1000 + dx, effect.y1000 + dy,
                    i == lines - 1 ? edge : white);
        }
}

constexpr int loading = 8; // ticks until a laser fires

void setUpLaser(Spell& effect) {
    effect.timeAddNum = 3;
    effect.fRemove = 16;
}
void setUpGunLaser(Spell& effect) {
    setSheets<21, 59>(effect);
    setUpLaser(effect);
    effect.y += 7;
    effect.setBeginKill(10);
}
void setUpBossLaser(Spell& effect) {
    setSheets<21, 60>(effect);
    setUpLaser(effect);
    effect.y -= 12;
    effect.setBeginKill(10);
}
void setUpTowerLaser(Spell& effect) {
    setSheets<21, 59>(effect);
    setUpLaser(effect);
    effect.dyTower = -86;
    // The start moves up to the muzzle, 86 pixels higher.
    effect.y += effect.dyTower;
}
// Through the target and on.
void aimThrough(Spell& effect) {
    const MainObject &from = *effect.objKill, &to = *effect.objBeKillMain;
    // The angle is taken from feet to feet but applied from the raised start, so the beam runs
    // parallel to the line between the two.
    const int angle = CRes::angle(to.x - from.x, to.y - from.y);
    effect.x1000 = effect.x + beyondScreen() * CRes::cos(angle) / fine;
    effect.y1000 = effect.y + beyondScreen() * CRes::sin(angle) / fine;
}
// The beam ends at the feet of the target. updateLaser calls this in a single tick, so the bursts
// come once.
void aimAtGround(Spell& effect) {
    effect.x1000 = effect.objBeKillMain->x;
    effect.y1000 = effect.objBeKillMain->y;
    burst(End::END_NUC_DAT, effect.xEff, effect.yEff);
    burst(End::END_KIEM_NUC_DAT_2, effect.x1000, effect.y1000);
}
// Waits until tick 8, fixes the end of the beam there, lets sparks fly while it burns, and after
// fRemove lives on until they have faded.
template <auto aim> void updateLaser(Spell& effect) {
    Spell::fade(effect.VecEff, 3);
    if (effect.f >= effect.fRemove) {
        // Ending at once would cut off the last sparks.
        if (effect.VecEff.empty()) effect.removeEff();
        return;
    }
    if (effect.f == loading) {
        // The aim functions use both objects unchecked.
        if (!effect.objKill || !effect.objBeKillMain) return effect.removeEff();
        turnToTarget(effect);
        aim(effect);
        // The place is kept from this tick; neither beam nor sparks follow a target that walks on.
        effect.toX = effect.xEff;
        effect.toY = effect.yEff;
    }
    // With fRemove = 16 this is true in ticks 11 and 14.
    if (effect.f > loading && effect.f % 3 == 2)
        effect.VecEff.push_back({.x = effect.toX + CRes::random_Am_0(5), .y = effect.toY + CRes::random_Am_0(5)});
}
template <int edge> void paintLaser(const Spell& effect, mGraphics& g) {
    if (effect.f < effect.fRemove) {
        // The beam gets thinner as time runs out: 7 lines in tick 9, 1 line in tick 15.
        if (effect.f > loading) addBeam<edge>(effect, g, effect.fRemove - effect.f);
        paintPicture<1>(effect, g);
    }
    // Before the trail, so that the sparks are drawn after the beam.
    g.drawlineGL();
    Spell::paintTrail(g, effect.fraImgSubEff, effect.VecEff, 1);
}

// --- beams that sweep round; `size1` is how many lines they have left ---

constexpr int halfTurn = 180, fullTurn = 359; // degrees

void setUpSweep(Spell& effect) {
    setSheets<21, 59>(effect);
    setUpLaser(effect);
    effect.size1 = 4;
    // Length for the first tick only; updateSweep then replaces it by one that reaches beyond the
    // screen.
    effect.R = 240;
}
void setUpBossSweep(Spell& effect) {
    setUpSweep(effect);
    effect.x -= 6;
    effect.y -= 15;
    effect.setBeginKill(10);
}
void setUpLowTowerSweep(Spell& effect) {
    setUpSweep(effect);
    effect.y = effect.objKill->y - 100;
}
void setUpHighTowerSweep(Spell& effect) {
    setUpSweep(effect);
    effect.x -= 12;
    effect.y = effect.objKill->y - 120;
}
// Turns the beam by 20 degrees per tick up to `last`, then stands there and loses a line per tick.
// For 180 degrees it arrives in tick 9 with 3 lines left and ends in tick 12.
template <int last> void updateSweep(Spell& effect) {
    constexpr int degreesPerTick = 20, quarterTurn = 90;
    Spell::fade(effect.VecEff, 3);
    // Uses the angle and the length from before this tick's change, so the first beam points
    // straight to the right.
    effect.x1000 = effect.x + effect.R * CRes::cos(effect.angle) / 1024;
    effect.y1000 = effect.y + effect.R * CRes::sin(effect.angle) / 1024;
    effect.VecEff.push_back({.x = effect.x1000, .y = effect.y1000});
    turnToTarget(effect);
    effect.R = 2 * beyondScreen();
    effect.angle += degreesPerTick;
    if (effect.angle >= last) {
        // Held at the limit: a full turn would otherwise reach 360, and the beam would go round
        // again while it fades.
        effect.angle = last;
        --effect.size1;
    }
    // After turnToTarget, which has just faced the caster towards the target; here he looks after
    // the beam instead. The stacking of the lines stays as set there.
    if (effect.objKill)
        effect.objKill->Direction =
            effect.angle > 0 && effect.angle < quarterTurn ? MainObject::DIR_RIGHT : MainObject::DIR_LEFT;
    if (effect.size1 <= 0) effect.removeEff();
}
void updateTowerSweep(Spell& effect) {
    updateSweep<fullTurn>(effect);
    // removeEff is called in the last tick of the sweep. It empties the lists of particles but not
    // the targets, so they can still be walked through here.
    if (!effect.isRemove) return;
    eachTarget(effect, [](const MainObject& target, auto&) {
        burst(End::END_EFF_REMOVE_MON_PHO_BANG, target.x, target.y);
        burst(End::END_ROCK, target.x, target.y);
    });
}
template <int edge> void paintSweep(const Spell& effect, mGraphics& g) {
    // size1 goes from 4 down, which narrows the beam at the end.
    addBeam<edge>(effect, g, effect.size1);
    g.drawlineGL();
}
void paintBossSweep(const Spell& effect, mGraphics& g) {
    paintSweep<0x0AFE55>(effect, g);
    paintPicture<1>(effect, g);
    Spell::paintTrail(g, effect.fraImgSubEff, effect.VecEff, 1);
}

// Codes that move alike share their functions and differ in the template arguments, which are
// mostly colours. Designators must keep the order in which EffectSkillRow declares its members, or
// the table does not compile.
constexpr EffectSkillRow rows[] = {
    {.code = Spell::EFF_LIGHTING,
     .setUp = setUpThunder,
     .update = endInTime,
     .paint = paintLightning<0xF0F6F8, 0xA8E3F6>,
     .keepsFacing = true},
    {.code = Spell::EFF_CRACK_EARTH, .setUp = setUpCrack, .update = endInTime, .paint = paintCrack},
    {.code = Spell::EFF_SUNG_LASER,
     .setUp = setUpGunLaser,
     .update = updateLaser<aimThrough>,
     .paint = paintLaser<0xFF0000>,
     .hitSound = mSound::SOUND_SUNG_LV3_LASER},
    {.code = Spell::EFF_SUNG_SET_NEW,
     .setUp = setUpLightningShot,
     .update = endInTime,
     .paint = paintLightning<0xF0F6F8, 0xA8E3F6>},
    {.code = Spell::EFF_Tower_1,
     .setUp = setUpTowerLightning,
     .update = endInTime,
     .paint = paintLightning<0xAC19BF, 0xE6A7E8>,
     .isPerTarget = true},
    {.code = Spell::EFF_Tower_3,
     .setUp = setUpTowerLaser,
     .update = updateLaser<aimAtGround>,
     .paint = paintLaser<0xFFF600>,
     .isPerTarget = true,
     .hitSound = mSound::SOUND_PS_LV2},
    {.code = Spell::EFF_BOSS_34_LASER,
     .setUp = setUpBossLaser,
     .update = updateLaser<aimThrough>,
     .paint = paintLaser<0x0AFE55>,
     .hitSound = mSound::SOUND_PS_LV2},
    {.code = Spell::EFF_BOSS_34_LASERLAN,
     .setUp = setUpBossSweep,
     .update = updateSweep<halfTurn>,
     .paint = paintBossSweep,
     .hitSound = mSound::SOUND_PS_LV2},
    {.code = Spell::EFF_SUNG_NGU,
     .setUp = setUpLightningShot,
     .update = endInTime,
     .paint = paintLightning<0xFBFCCE, 0xFBFCCE>},
    {.code = Spell::EFF_TRU_THANH_1,
     .setUp = setUpLowTowerSweep,
     .update = updateTowerSweep,
     .paint = paintSweep<0x0AFE55>,
     .hitSound = mSound::SOUND_PS_LV2},
    {.code = Spell::EFF_TRU_THANH_2,
     .setUp = setUpHighTowerSweep,
     .update = updateTowerSweep,
     .paint = paintSweep<0xF0A8F8>,
     .hitSound = mSound::SOUND_PS_LV2},
};

} // namespace

EffectSkillTable::Rows EffectSkillTable::beams() { return rows; }

} // namespace duskhold
