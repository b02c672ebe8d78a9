// Monsters that never move: those of quests, boxes and sacred fires.
#include "world/MonsterKinds.h"

#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "platform/mSystem.h"
#include "skills/EffectAuto.h"
#include "skills/EffectEnd.h"
#include "skills/EffectSkill.h"
#include "skills/FrameImage.h"
#include "social/MainClan.h"
#include "texts/T.h"
#include "world/Collapse.h"
#include "world/Player.h"

namespace duskhold {

namespace {
constexpr int centre = mGraphics::HCENTER | mGraphics::VCENTER;
constexpr int bottomCentre = mGraphics::HCENTER | mGraphics::BOTTOM;
} // namespace

// --- those of quests ---

namespace {

// The frame that shows and how high it bobs, one after another for so many ticks each.
constexpr int mFrameImg[] = {0, 1, 2, 3, 4, 5, 5, 5, 5, 4, 3, 2, 1, 0};
constexpr int mPosImg[] = {0, 0, -1, -1, 0, 0, 1, 1};
constexpr int ticksPerStep = 3;

// The tick wraps after three ticks for each entry: the 14 frames take 42 ticks and the 8 heights
// 24, so both cycles start together again after 168.
int nextTick(int tick, std::size_t steps) { return (tick + 1) % (ticksPerStep * static_cast<int>(steps)); }

constexpr int firstOpening = 10;

} // namespace

MonsterQuest::MonsterQuest(int ID, const CatalogyMonster& kind, int typeMove, int x, int y)
    : MainMonster(ID, kind, typeMove, x, y) {
    nFrame = 6;
    ysai = -2;
}

// die() runs first, so a monster whose hp has just run out stops animating in the same tick.
void MonsterQuest::update() {
    die();
    if (Action != AC_DIE) {
        if (isReveiceQuest) open();
        f = nextTick(f, std::size(mFrameImg));
        fpos = nextTick(fpos, std::size(mPosImg));
    }
    MainMonster::update();
}

// Works in two phases. The first call without hp notes the time of death; later calls rumble and
// wait until the monster may revive.
void MonsterQuest::die() {
    if (Action != AC_DIE) {
        if (hp > 0) return;
        hp = 0;
        Action = AC_DIE;
        timedie = GameCanvas::timeNow();
        return resetXY();
    }
    const Collapse middle{x, y - hOne / 2, 20, 30};
    middle.rumble();
    // With a negative timeReveice it stays dead. Whole seconds count: with a value of 3, 2999 ms
    // give 2 and it waits on.
    if (timeReveice < 0 || (GameCanvas::timeNow() - timedie) / 1000 < timeReveice) return;
    constexpr int height = 20, time = 200;
    Reveive();
    // From here update() runs open(), and paint() shows two halves until open() clears the flag.
    isReveiceQuest = true;
    timeTanHinh = 0;
    hRe = firstOpening;
    GameScreen::addEffectKill(EffectSkill::EFF_PHO_BANG, x, y - height, time, 0, 0);
    GameScreen::addEffectEndKill(EffectEnd::END_HUT_HP_MON_PHO_BANG, x, y - hOne / 2);
}

// Widens both halves by two rows a tick: with hOne 60 the limit is 29, so hRe goes 12, 14 and so
// on up to 30, and the tenth tick ends it.
void MonsterQuest::open() {
    ++timeTanHinh;
    hRe += 2;
    if (hRe < (hOne - 1) / 2) return;
    isReveiceQuest = false;
    timeTanHinh = 0;
    hRe = firstOpening;
}

void MonsterQuest::paint(mGraphics& g) {
    Ref<mImage> figure = picture();
    canFocusMon = bool(figure);
    if (!figure) return;
    const int frame = mFrameImg[std::clamp<int>(f / ticksPerStep, 0, std::size(mFrameImg) - 1)];
    if (isReveiceQuest && timeTanHinh > 0) {
        // Its upper and its lower part, which meet in the middle.
        const int left = frame / rows() * wOne, top = frame % rows() * hOne, middle = y - hOne / 2;
        // The sheet is filled column by column: with 4 rows, frame 5 lies in column 1, row 1. The
        // upper part takes the first hRe rows of the frame and ends at the middle, the lower takes
        // the last hRe rows and starts there, so the figure grows outwards.
        g.drawRegion(figure, left, top, wOne, hRe, 0, x, middle, bottomCentre, Clip::On);
        g.drawRegion(figure, left, top + hOne - hRe, wOne, hRe, 0, x, middle + hRe, bottomCentre, Clip::On);
    } else {
        paintFrame(g, figure, frame, x, y + mPosImg[fpos / ticksPerStep], mGraphics::TRANS_NONE);
    }
    if (Action != AC_DIE && !isReveiceQuest) paintName(g, 0);
}

// --- boxes ---

void StandingMonster::update() {
    MainMonster::update();
    askInfo();
    setDie();
}

void MonsterBox::paint(mGraphics& g) {
    if (isDie) return;
    Ref<mImage> box = picture();
    canFocusMon = bool(box);
    g.drawImage(box, x, y, bottomCentre, Clip::On);
}

// --- sacred fires ---

namespace {

// By level: the effect of the fire, and how far it reaches.
struct Fire {
    int effect, reach;
};
constexpr Fire fires[] = {{52, 120}, {53, 130}, {54, 140}, {55, 150}};

constexpr int flameSheet = 1; // effect picture
constexpr int flames = 12, flameTicks = 11;

} // namespace

Monsterplus::Monsterplus(int ID, const CatalogyMonster& kind, int typeMove, int x, int y)
    : StandingMonster(ID, kind, typeMove, x, y) {
    ysai = -2;
    // Gives eff a value from the start, as update() and paint() use it unchecked.
    burn(fires[0].effect, fires[0].reach);
}

void Monsterplus::burn(int effect, int reach) {
    r = reach;
    eff = make<EffectAuto>(effect, x, y, 0, 0, EffectAuto::REPLAY, 0);
}

void Monsterplus::setLvmonster(int lv) {
    Lv = static_cast<int16_t>(lv);
    // Level 3 takes fires[2], effect 54 with reach 140. A level outside 1 to 4 is noted in Lv but
    // leaves the fire as it burns.
    if (lv >= 1 && lv <= static_cast<int>(std::size(fires))) burn(fires[lv - 1].effect, fires[lv - 1].reach);
}

void Monsterplus::setEffectauto(int id, int r, int lv) {
    Lv = static_cast<int16_t>(lv);
    burn(id, r);
}

// A clan's fire belongs to its members whatever nameowner says; the name decides only when there
// is no clan.
bool Monsterplus::isOwn() const {
    Ref<Player> player = GameScreen::player();
    if (!player) return false;
    if (myClan) return player->myClan && player->myClan->IdClan == myClan->IdClan;
    return nameowner == player->name;
}

void Monsterplus::update() {
    constexpr int lift = 10;
    StandingMonster::update();
    fireFrame = (fireFrame + 1) % flameTicks;
    eff->update();
    if (!isOwn()) return;
    ysai = lift;
    angle = (angle + 1) % 360;
}

void Monsterplus::paint(mGraphics& g) {
    eff->paint(g);
    if (isOwn()) paintForOwner(g);
}

void Monsterplus::paintForOwner(mGraphics& g) {
    constexpr int timeLine = 40, levelLine = 55, unit = 1024;
    const int head = y + dyWater - hOne - dy - ysai;
    const mFont& font = mFont::tahoma_7_yellow;
    paintClan(g);
    font.drawString(g, LoadMap::convertSecondsToHMmSs(timeLive - mSystem::currentTimeMillis()), x, head - timeLine,
                    mFont::CENTER, Clip::On);
    font.drawString(g, T().level + std::to_string(Lv), x, head - levelLine, mFont::CENTER, Clip::On);
    const FrameImage flame(flameSheet);
    // Guards the remainder below against a division by zero.
    if (flame.nFrame == 0) return;
    for (int i = 0; i < flames; ++i) {
        // Twelve flames stand 30 degrees apart and turn with angle: at angle 300, flame 3 is at
        // 390, which wraps to 30.
        const int turn = (angle + i * 360 / flames) % 360;
        // Multiplies by r before dividing, as sine and cosine are scaled by unit and dividing
        // whole numbers first would lose the fraction.
        flame.drawFrameEffectSkill(fireFrame / 2 % flame.nFrame, x + CRes::cos(turn) * r / unit + 2,
                                   y + CRes::sin(turn) * r / unit, 0, centre, g);
    }
}

} // namespace duskhold
