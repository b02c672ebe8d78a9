/*
 * Runs effects that move somebody or something: a dash, a row of slashes, a lunge, a teleport, a
 * falling ghost and a cannon ball. A setUp or place function fixes way and length, the update
 * function then acts by the tick counter f, and the paint function draws from what the update
 * left, often the particles in VecEff. The dash and the slashes hide the caster through isTanHinh
 * and keep his first position in savex and savey, so their last steps must show him again. Several
 * effects outlive fRemove until VecEff is empty. moves() hands out the table that joins all this
 * to the codes.
 */
#include "app/MainScreen.h"
#include "net/GlobalService.h"
#include "platform/mSound.h"
#include "skills/EffectSkillTools.h"
#include "world/Player.h"

namespace duskhold {

namespace {

using namespace spell;

// --- poses of a caster who strikes while he is on his way ---

void hide(MainObject& caster) {
    // Whoever calls this has to see to it that the flag is cleared later: the dash does so in
    // arrive or sendCaster, the slashes in reappear.
    caster.isTanHinh = true;
    caster.timeTanHinh = 0;
}
// Whoever strikes already goes on with that: it may be his next skill.
void strikePose(Spell& effect) {
    MainObject& caster = *effect.objKill;
    // isPosing remembers whether the pose is this effect's own, so that standAgain undoes nothing
    // that another skill began.
    effect.isPosing = caster.Action == MainObject::AC_STAND || caster.Action == MainObject::AC_MOVE;
    if (!effect.isPosing) return;
    caster.Action = MainObject::AC_FIRE;
    caster.fplash = 6;
    caster.frame = 5;
}
void standAgain(Spell& effect) {
    // The second test leaves alone a caster whose Action has changed since the pose, for example
    // because he died.
    if (effect.isPosing && effect.objKill->Action == MainObject::AC_FIRE)
        effect.objKill->Action = MainObject::AC_STAND;
}

// --- a dash through the target ---

// How far it goes: from the target's feet on, up to a wall.
void aimBehindTarget(Spell& effect) {
    // The search starts at the target's distance and goes on by 10 while the place is free. From
    // 45 it tries 55, 65 and so on, and ends at 125, the first value above 120. A target farther
    // off than 120 is itself the end. If a wall is met, toX and toY are left on the blocked place;
    // setUpDash then shortens the way.
    constexpr int step = 10, farthest = 120;
    const int dx = effect.objBeKillMain->x - effect.x, dy = effect.objBeKillMain->y - effect.y;
    const int angle = CRes::angle(dx, dy);
    const auto place = [&](int way) {
        effect.toX = effect.x + way * CRes::cos(angle) / 1024;
        effect.toY = effect.y + way * CRes::sin(angle) / 1024;
    };
    int way = MainObject::getDistance(dx, dy);
    place(way);
    while (way <= farthest && !isBlocked(effect.toX, effect.toY)) place(way += step);
}
// Needs both a caster and a target, as it reads them unchecked. savex and savey are what
// sendCaster later puts the own character back to.
void setUpDash(Spell& effect) {
    constexpr int speed = 20;
    MainObject& caster = *effect.objKill;
    setSheets<50>(effect);
    effect.savex = caster.x;
    effect.savey = caster.y;
    // Has to come before aimBehindTarget, which measures from effect.y.
    effect.y += caster.hOne / 2;
    hide(caster);
    aimBehindTarget(effect);
    const Spell::Flight way = Spell::flight(effect.toX - effect.x, effect.toY - effect.y, speed);
    effect.vx = way.vx;
    effect.vy = way.vy;
    effect.fRemove = way.ticks;
    // The tick of the burst halfway through. The lower limit of 1 keeps it off tick 0, where
    // updateDash would not fire it.
    effect.timeAddNum = std::max(way.ticks / 2, 1);
    // One tick less than the flight, so the caster halts before the point that was aimed at. For a
    // level way of 125 pixels there are 6 ticks of 20, and he ends 100 pixels on.
    effect.toX = caster.x + way.vx * (way.ticks - 1);
    effect.toY = caster.y + way.vy * (way.ticks - 1) + quarter(effect);
}
// The own character walks there by itself, so that the server hears of it; others are there at once.
void sendCaster(Spell& effect) {
    if (!effect.objKill) return;
    MainObject& caster = *effect.objKill;
    // Tested again because the end was worked out anew in setUpDash and may lie on another tile
    // than those searched. On a blocked one the dash is given up, and the caster must be made
    // visible here since arrive won't run.
    if (isBlocked(effect.toX, effect.toY)) {
        caster.isTanHinh = false;
        return effect.removeEff();
    }
    caster.toX = effect.toX;
    caster.toY = effect.toY;
    if (!caster.isMainChar()) {
        caster.x = effect.toX;
        caster.y = effect.toY;
        return;
    }
    caster.xStand = caster.xFire = effect.toX;
    caster.yStand = caster.yFire = effect.toY;
    // Only the goal lies ahead; his position goes back to where the dash began, and he covers the
    // way from there.
    caster.x = effect.savex;
    caster.y = effect.savey;
}
// Runs on each update from fRemove on, until the trail has faded. The pose is struck on the first
// of them only, and the caster stands again on the last.
void arrive(Spell& effect) {
    if (!effect.objKill) return endAt(effect, effect.fRemove + 3);
    MainObject& caster = *effect.objKill;
    if (effect.f == effect.fRemove) strikePose(effect);
    caster.isTanHinh = false;
    if (!effect.VecEff.empty()) return;
    standAgain(effect);
    // Read from the tile under his present position, so it must follow any change of x and y.
    caster.isWater = tileAt(caster.x, caster.y) == LoadMap::T_MAP_SLOW;
    effect.removeEff();
}
void updateDash(Spell& effect) {
    // A spark pushed with f at 0 goes at the third fade. With fRemove at 6 the last is pushed on
    // tick 5 and goes on tick 8, so the strike pose holds for ticks 6 and 7.
    Spell::fade(effect.VecEff, 2);
    if (effect.f > 0 && effect.f == effect.timeAddNum && effect.objBeKillMain)
        burst(End::END_KILL_2KIEM_LV2, effect.xEff, effect.yEff);
    if (effect.f >= effect.fRemove) return arrive(effect);
    if (effect.f == 0) {
        burst(End::END_KILL_2KIEM_LV2_BEGIN, effect.x, effect.y);
        sendCaster(effect);
        // sendCaster may have ended the dash at a wall; without this return it would still leave a
        // spark.
        if (effect.isRemove) return;
    }
    effect.VecEff.push_back({.x = effect.x, .y = effect.y - 10});
}
void paintDash(const Spell& effect, mGraphics& g) { Spell::paintTrail(g, effect.fraImgEff, effect.VecEff, 1); }

// --- slashes at one target after another, from nowhere ---

// One that crosses the target, from the side of the caster or (180) from behind.
void slash(Spell& effect, int turn, const Ref<MainObject>& target) {
    constexpr int distance = 50, speed = 30;
    // Without a target the cut crosses the point toX, toY instead.
    const int x = target ? target->x : effect.toX, y = target ? middleOf(*target) : effect.toY;
    // The angle looks from the target back to the effect, so a cut starts on that side and flies
    // inwards. At angle 0 it begins at x + 50 with vx -30, and two steps carry it across to x -
    // 10.
    const int from = CRes::fixangle(turn + CRes::angle(effect.x - x, effect.y - y));
    effect.VecEff.push_back({.x = x + distance * CRes::cos(from) / 1024,
                             .y = y + distance * CRes::sin(from) / 1024,
                             .vx = -speed * CRes::cos(from) / 1024,
                             .vy = -speed * CRes::sin(from) / 1024});
}
void setUpSlashes(Spell& effect) {
    setSheets<33, 18>(effect);
    effect.fRemove = 57;
    effect.savex = effect.objKill->x;
    effect.savey = effect.objKill->y;
    hide(*effect.objKill);
    slash(effect, 0, effect.objBeKillMain);
    // The first cut is already made, at objBeKillMain, so slashNext passes over entry 0 of the
    // list.
    effect.indexLan = 1;
}
bool slashNext(Spell& effect) {
    while (effect.indexLan < effect.vecObjBeKill.size()) {
        // The index moves on even for entries that are skipped, so the list is walked once and the
        // loop must end.
        const Ref<Object_Effect_Skill> hit = effect.vecObjBeKill.elementAt(effect.indexLan++);
        const Ref<MainObject> target = hit ? MainObject::get_Object(hit->ID, hit->tem) : nullptr;
        if (!target || target->Action == MainObject::AC_DIE) continue;
        // Becomes the target for the second cut and for the hit picture, both of which read
        // objBeKillMain.
        effect.objBeKillMain = target;
        slash(effect, 0, target);
        return true;
    }
    return false;
}
void reappear(Spell& effect) {
    constexpr int opposite[] = {MainObject::DIR_UP, MainObject::DIR_DOWN, MainObject::DIR_RIGHT,
                                MainObject::DIR_LEFT};
    MainObject& caster = *effect.objKill;
    caster.isTanHinh = false;
    strikePose(effect);
    if (!effect.isPosing) return;
    // The table goes by the direction's number, and the mask keeps that within its four entries.
    // He turns round only if the pose is his own, so a skill begun meanwhile keeps its direction.
    caster.Direction = opposite[caster.Direction & 3];
    caster.weapon_frame = 6;
}
// Back to where he began.
void endSlashes(Spell& effect) {
    // Comes before the test for the caster, so that the effect also ends when he is gone.
    effect.removeEff();
    if (!effect.objKill) return;
    MainObject& caster = *effect.objKill;
    standAgain(effect);
    if (!caster.isMainChar()) return;
    caster.x = effect.savex;
    caster.y = effect.savey;
    // standAgain has already ended this effect's own pose, so AC_FIRE here means another skill,
    // which must not be reset.
    if (caster.Action != MainObject::AC_FIRE) caster.resetAction();
    // Sent after the position is restored, so the server hears of the place where he really
    // stands.
    GlobalService::player_move(caster.x, caster.y);
}
void updateSlashes(Spell& effect) {
    constexpr int back = 3, next = 6; // ticks for each target
    for (Particle& cut : effect.VecEff) cut.update();
    std::erase_if(effect.VecEff, [](const Particle& cut) { return cut.f > 2; });
    // Each target takes six ticks: one cut at the start, one from behind on tick 3, and on tick 6
    // the search for the next.
    if (effect.objBeKillMain && effect.f < effect.fRemove) {
        if (effect.f == back) slash(effect, 180, effect.objBeKillMain);
        if (effect.f == next) {
            effect.playSound(mSound::SOUND_2KIEM_LV3_PHANTHAN);
            // A found target starts the count again. Otherwise f jumps to 56, and the check below
            // lets the caster reappear in this same update.
            effect.f = slashNext(effect) ? 0 : effect.fRemove - 1;
        }
    }
    if (effect.f + 1 == effect.fRemove && effect.objKill) reappear(effect);
    // Waits for the last cuts to vanish, so the caster is put back only after the picture is
    // complete.
    if (effect.f >= effect.fRemove && effect.VecEff.empty()) endSlashes(effect);
}
void paintSlashes(const Spell& effect, mGraphics& g) {
    for (const Particle& cut : effect.VecEff) {
        paintLoop(g, effect.fraImgEff, cut.f, cut.x, cut.y,
                  cut.vx < 0 ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE);
        // The hit picture shows for a cut's ticks 0 and 1 and is left out on tick 2.
        if (cut.f % 3 != 2 && effect.objBeKillMain)
            paintLoop(g, effect.fraImgSubEff, cut.f, effect.objBeKillMain->x, middleOf(*effect.objBeKillMain));
    }
}

// --- a monster lunges at its target and draws back ---

void setUpLunge(Spell& effect) {
    constexpr int pictures = 106, kinds = 5, near = 14;
    struct Way {
        int dx, dy, anchor, transform;
    };
    constexpr Way ways[] = {{0, 1, 17, 5}, {0, -1, 33, 6}, {-1, 0, 10, 2}, {1, 0, 6, 0}}; // by Direction
    const MainObject &from = *effect.objKill, &to = *effect.objBeKillMain;
    const Way& way = ways[effect.Direction & 3];
    // A target within 14 pixels gets short steps of 2, so that the attacker goes 6 pixels forward
    // in three ticks rather than 15.
    const int speed = MainObject::getDistance(from.x, from.y, to.x, to.y) <= near ? 2 : 5;
    // Despite their names, x1000 and y1000 hold whole pixels for each tick here, and updateLunge
    // adds them directly.
    effect.x1000 = way.dx * speed;
    effect.y1000 = way.dy * speed;
    effect.x += effect.x1000;
    effect.y += effect.y1000;
    // frame and frameArrow only carry the anchor and the transform over to paintLunge; neither
    // picks a picture.
    effect.frame = way.anchor;
    effect.frameArrow = way.transform;
    // Types 0 to 4 use sheets 106 to 110, and any other type falls back to 106.
    effect.fraImgEff = sheet(pictures + (effect.subType >= 0 && effect.subType < kinds ? effect.subType : 0));
    effect.fRemove = 8;
    if (to.typeObject == MainObject::CAT_PET) effect.playSound(mSound::SOUND_PET_SOI);
}
void updateLunge(Spell& effect) {
    constexpr int forth = 2, over = 5; // ticks
    if (effect.f > over) return effect.removeEff();
    if (!effect.objKill) return;
    // Ticks 0 to 2 go forward and 3 to 5 go back, three steps each, so the attacker ends where he
    // began. If forth or over is changed, both halves must stay equally long.
    const int sign = effect.f <= forth ? 1 : -1;
    effect.objKill->x += sign * effect.x1000;
    effect.objKill->y += sign * effect.y1000;
}
void paintLunge(const Spell& effect, mGraphics& g) {
    if (effect.f <= 2)
        paintLoop(g, effect.fraImgEff, effect.f, effect.x, effect.y, effect.frameArrow, effect.frame);
}

// --- a pillar of light in which somebody comes or goes ---

void setUpTeleport(Spell& effect) {
    mSound::playSound(mSound::SOUND_EFF_TELE);
    setSheets<65, 94>(effect);
    effect.fRemove = 8;
    // The foot of the pillar, taken once; sparks and picture are measured from it.
    effect.y = effect.objKill->y + effect.objKill->ysai;
}
void updateTeleport(Spell& effect) {
    constexpr int step = 30, flickering = 3;
    const bool isOver = effect.f >= effect.fRemove;
    if (!isOver && effect.f % 3 == 1) {
        // Whole steps above its feet, so that it lands on them.
        const int top = effect.y - (effect.y - MainScreen::cameraMain().yCam) / step * step - step;
        for (int below : {0, 3}) effect.VecEff.push_back({.x = effect.x, .y = top + below, .vy = step});
    }
    if (effect.objKill) {
        if (isOver)
            effect.objKill->isTanHinh = false;
        else if (effect.f >= effect.fRemove - flickering)
            effect.objKill->isTanHinh = !effect.objKill->isTanHinh;
    }
    for (Particle& spark : effect.VecEff) spark.update();
    // Only sparks past the foot are dropped. The one that started 3 pixels lower overshoots a step
    // earlier than its twin, which still shows at the foot.
    std::erase_if(effect.VecEff, [&](const Particle& spark) { return spark.y > effect.y; });
    if (isOver && effect.VecEff.empty()) effect.removeEff();
}
void paintTeleport(const Spell& effect, mGraphics& g) {
    constexpr int white = 0xFFFFFF, violet = 0x9078D0, halfWidth = 9, narrowing = 3;
    const int top = MainScreen::cameraMain().yCam, whole = effect.y - top;
    // The pillar grows down from the top of the screen: half its height on tick 0, all of it from
    // tick 1.
    const int height = effect.f < 2 ? whole / 2 * (effect.f + 1) : whole;
    // Half the width is 9 up to tick 3, 6 on ticks 4 and 5, and 3 on ticks 6 and 7.
    const int side = halfWidth - (effect.f < 2 ? 0 : (effect.f - 2) / 2 * narrowing);
    if (effect.f < 8) {
        g.setColor(white);
        g.fillRect(effect.x - side, top, 2 * side, height);
        g.setColor(violet);
        g.fillRect(effect.x - side - 1, top, 2, height);
        g.fillRect(effect.x + side, top, 2, height);
    }
    // Ticks 2 to 10 show pictures 3, 4 and 5 for three ticks each, so this goes on after the
    // pillar has gone.
    if (effect.f >= 2 && effect.f <= 10)
        paintOnce(g, effect.fraImgEff, (effect.f - 2) / 3 + 3, effect.x, effect.y + 5, mGraphics::TRANS_NONE,
                  standing);
    for (const Particle& spark : effect.VecEff)
        paintOnce(g, effect.fraImgSubEff, effect.f > 7, spark.x, spark.y + 4, mGraphics::TRANS_NONE, standing);
}

// --- a ghost's head comes down on a monster ---

void placeGhost(Spell& effect, int, int id, int) {
    setSheets<16>(effect);
    effect.fRemove = 16;
    effect.objBeKillMain = MainObject::get_Object(id, MainObject::CAT_MONSTER);
}
void updateGhost(Spell& effect) {
    constexpr int falling = 10, hitting = 12, above = 70;
    // Checked on each update, as the victim may vanish before tick 16; then the ghost goes without
    // killing.
    if (!isThere(effect.objBeKillMain)) return effect.removeEff();
    MainObject& victim = *effect.objBeKillMain;
    if (effect.f >= effect.fRemove) {
        victim.hp = 0;
        Spell::die(victim);
        return effect.removeEff();
    }
    // For ten ticks the head keeps 70 pixels above the victim and follows him. After that x is no
    // longer set, so the victim is held still below.
    if (effect.f < falling) {
        effect.x = victim.x;
        effect.y = victim.y - above;
        return;
    }
    effect.vy += 2;
    victim.vx = victim.vy = 0;
    if (effect.f > hitting) victim.Action = MainObject::AC_HIT;
}

// --- the ball of a castle's cannon ---

void setUpCannonBall(Spell& effect) {
    constexpr int aside = 24;
    setSheets<162>(effect);
    for (int dx : {0, aside, -aside}) burst(End::END_PHAO_HOA, effect.x + dx, effect.y);
    // The difference of the two comparisons gives the sign of the way: 1, 0 or -1 pixel for each
    // tick.
    effect.vx = (effect.xto > effect.x) - (effect.xto < effect.x);
    effect.vy = -5;
}
// The tiles around which the balls of each side's cannon burst.
constexpr int burstPlaces[2][16][2] = {{{4, 11},
                                        {11, 9},
                                        {11, 11},
                                        {15, 11},
                                        {10, 13},
                                        {7, 14},
                                        {5, 13},
                                        {6, 14},
                                        {4, 11},
                                        {3, 13},
                                        {11, 15},
                                        {13, 14},
                                        {13, 13},
                                        {13, 13},
                                        {12, 12},
                                        {15, 15}},
                                       {{14, 9},
                                        {14, 12},
                                        {16, 12},
                                        {15, 14},
                                        {18, 14},
                                        {20, 15},
                                        {22, 13},
                                        {22, 11},
                                        {23, 13},
                                        {21, 14},
                                        {9, 9},
                                        {11, 11},
                                        {9, 9},
                                        {10, 10},
                                        {9, 9},
                                        {9, 9}}};
void updateCannonBall(Spell& effect) {
    constexpr int fastest = 5, scatter[] = {10, 100};
    effect.x += effect.vx;
    effect.y += effect.vy;
    // From -5 the speed climbs by 1 a tick, so the ball rises 15 pixels in five ticks, then falls
    // ever faster up to 6.
    if (effect.vy <= fastest) ++effect.vy;
    // Looks one step ahead: the ball bursts on the tick before it would reach below yto.
    if (effect.yto >= effect.y + effect.vy) return;
    shake(hardShake);
    effect.removeEff();
    // The random part is drawn anew for each burst, so places listed twice don't fall on one
    // another.
    const auto near = [&](int tile) { return tile * LoadMap::wTile + CRes::random(scatter[0], scatter[1]); };
    // An indexpost of 1 takes the second list, any other the first. The places don't depend on
    // where the ball came down; sixteen of them with two types make 32 bursts.
    for (const auto& [column, row] : burstPlaces[effect.indexpost == 1])
        for (int type : {End::END_EFF_REMOVE_MON_PHO_BANG, End::END_ROCK}) burst(type, near(column), near(row));
}

// Only the dash has its sound in the table; updateSlashes plays the same one itself, once for each
// target.
constexpr EffectSkillRow rows[] = {
    {.code = Spell::EFF_2KIEM_LV2,
     .setUp = setUpDash,
     .update = updateDash,
     .paint = paintDash,
     .hitSound = mSound::SOUND_2KIEM_LV3_PHANTHAN},
    {.code = Spell::EFF_2KIEM_LV4, .setUp = setUpSlashes, .update = updateSlashes, .paint = paintSlashes},
    {.code = Spell::EFF_MONSTER_NEAR, .setUp = setUpLunge, .update = updateLunge, .paint = paintLunge},
    {.code = Spell::EFF_TELEPORT,
     .hit = Row::NOTHING,
     .setUp = setUpTeleport,
     .update = updateTeleport,
     .paint = paintTeleport},
    {.code = Spell::EFF_KILL_GHOST, .place = placeGhost, .update = updateGhost, .paint = paintPicture<2>},
    {.code = Spell::EFF_PHAO_THANH,
     .setUp = setUpCannonBall,
     .update = updateCannonBall,
     .paint = paintPicture<2>},
};

} // namespace

EffectSkillTable::Rows EffectSkillTable::moves() { return rows; }

} // namespace duskhold
