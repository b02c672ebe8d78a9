/*
 * Keeps signs over or around a target and ties their life to the state of that target. A place
 * function looks the target up by id and stores it in objBeKillMain, which the update and paint
 * functions then share. Marks placed with hold also get a time, and their update ends them as soon
 * as a flag such as isStun is cleared on the target. The focus sign starts from setUpFocus
 * instead, which looks up nobody. The table at the end joins the functions to their codes, and
 * marks() hands it out.
 */
#include "platform/mSound.h"
#include "skills/EffectSkillTools.h"

namespace duskhold {

namespace {

using namespace spell;

// Holds somebody fast for some seconds. Without him the mark ends with its first update.
bool hold(Spell& effect, int seconds, int id, int tem) {
    effect.objBeKillMain = MainObject::get_Object(id, tem);
    if (effect.objBeKillMain) effect.setTimeRemove(seconds);
    return bool(effect.objBeKillMain);
}
// Whether the mark stays; one that doesn't is gone without a hit.
bool stays(Spell& effect, bool MainObject::*isHeld) {
    const Ref<MainObject>& held = effect.objBeKillMain;
    // The null test must come first, since the others read the target. isHeld names the flag that
    // belongs to the mark, so one check serves roots, ice, sleep, stun and ring.
    if (!held || held->isRemove || !((*held).*isHeld)) effect.isRemove = true;
    return !effect.isRemove;
}
bool staysOnLiving(Spell& effect, bool MainObject::*isHeld) {
    // hp is read only after stays has returned true, which proves that there is a target.
    if (stays(effect, isHeld) && effect.objBeKillMain->hp < 1) effect.isRemove = true;
    return !effect.isRemove;
}
// How much higher a rider sits.
int saddle(const Spell& effect) {
    // Reads the target unchecked, so callers test objBeKillMain before they ask.
    return effect.objBeKillMain->typeMount == -1 ? 0 : effect.objBeKillMain->dyMount;
}

// --- the mark over a target ---

void setUpFocus(Spell& effect) {
    // Another subType than 0 or 1 leaves both the sheets and fRemove as they were.
    if (effect.subType == 1) {
        setSheets<112>(effect);
        effect.fRemove = 8;
    } else if (effect.subType == 0) {
        setSheets<111>(effect);
        effect.fRemove = 6;
    }
}
void updateFocus(Spell& effect) {
    constexpr int above = 8;
    if (effect.f < effect.fRemove && isThere(effect.objBeKillMain)) {
        effect.x = effect.xEff;
        effect.y =
            effect.subType == 0 ? effect.yEff : effect.objBeKillMain->y - effect.objBeKillMain->hOne - above;
        // Jumping to fRemove hides the sign at once, because paintFocus draws only below it.
        if (!isAlive(effect.objBeKillMain)) effect.f = effect.fRemove;
    }
    endInTime(effect);
}
void paintFocus(const Spell& effect, mGraphics& g) {
    // Type 0 shows a new picture each tick, 0 to 5. Type 1 keeps each for two ticks, so its 8
    // ticks show pictures 0 to 3.
    if (effect.f < effect.fRemove)
        paintOnce(g, effect.fraImgEff, effect.subType == 0 ? effect.f : effect.f / 2, effect.x, effect.y);
}

// --- a blessing of the clan; unlike that of other marks its time is in milliseconds ---

void placeClanMark(Spell& effect, int, int id, int tem) {
    setSheets<11>(effect);
    effect.objBeKillMain = MainObject::get_Object(id, tem);
    if (!isThere(effect.objBeKillMain)) effect.removeEff();
}
void updateClanMark(Spell& effect) {
    constexpr int fading = 20; // ticks
    // Must return here: the lines below would otherwise still handle a mark whose target is dead.
    if (!isAlive(effect.objBeKillMain)) return endAt(effect, fading + 1);
    effect.x = effect.xEff;
    effect.y = effect.yEff;
    // A timeRemove of 0 or less sets no limit; the mark then lasts as long as its target lives.
    if (effect.timeRemove > 0 && !isRepeated(effect, effect.timeRemove)) effect.removeEff();
}

// --- roots bind somebody ---

void placeRoots(Spell& effect, int seconds, int id, int tem) {
    mSound::playSound(mSound::SOUND_EFF_THIENTHACHROI);
    setSheets<127, 53>(effect);
    if (hold(effect, seconds, id, tem)) shake(hardShake);
}
void updateRoots(Spell& effect) {
    constexpr int grown = 11, writhing = 6; // ticks
    if (!stays(effect, &MainObject::isBinded)) return;
    const MainObject& held = *effect.objBeKillMain;
    // Reads timeBind from the target, so the effect added here follows the target's own time and
    // not the seconds given to placeRoots.
    if (effect.subf == 1) {
        shake(hardShake);
        burst(End::END_ROCK, held.x, held.y - 2);
        GameScreen::addEffectEndKill_Time(End::END_EFF_NUT_DAT_BIND, held.x, held.y, held.timeBind);
    }
    // Ticks 0 to 5 show pictures 0 and 1 while the roots grow. Later f falls back to 6, which is
    // picture 2, so the growth is not played again.
    if (effect.f > grown) effect.f = writhing;
}
void paintRoots(const Spell& effect, mGraphics& g) {
    if (!effect.objBeKillMain) return;
    paintOnce(g, effect.fraImgEff, effect.f / 3, effect.objBeKillMain->x + 2, effect.objBeKillMain->y + 8,
              mGraphics::TRANS_NONE, standing);
}

// --- ice, which is an end effect at the feet ---

void placeIce(Spell& effect, int seconds, int id, int tem) {
    mSound::playSound(mSound::SOUND_EFF_THIENTHACHROI);
    effect.levelPaint = -1;
    if (!hold(effect, seconds, id, tem)) return;
    // The ice is drawn by this separate effect, which shares the target; the mark itself has no
    // paint function and only watches over the flag.
    auto ice = make<End>(End::END_EFF_DONG_BANG, effect.x, effect.y);
    ice->objBeKillMain = effect.objBeKillMain;
    GameScreen::addEffect2Vector(ice);
}
void updateIce(Spell& effect) {
    if (stays(effect, &MainObject::isDongBang) && !isAlive(effect.objBeKillMain)) effect.isRemove = true;
}

// --- sleep ---

void placeSleep(Spell& effect, int seconds, int id, int tem) {
    effect.delay = 10;
    hold(effect, seconds, id, tem);
}
void updateSleep(Spell& effect) {
    constexpr int breath = 13; // ticks
    if (!staysOnLiving(effect, &MainObject::isSleep)) return;
    effect.frSleep = (effect.frSleep + 1) % breath;
    // With delay starting at 10, the eleventh update is the first to make it negative and show the
    // sign.
    if (--effect.delay < 0) effect.ispaintsleep = true;
}
void paintSleep(const Spell& effect, mGraphics& g) {
    constexpr int out = 7; // ticks of a breath
    // The comparison serves as picture number: 0 for the ticks 0 to 6 of a breath, 1 for 7 to 12.
    if (effect.ispaintsleep && effect.objBeKillMain)
        paintOnce(g, CreateImageStatic::imgSleep(), effect.frSleep >= out, effect.x - 8,
                  effect.y - 17 - saddle(effect), mGraphics::TRANS_NONE, standing);
}

// --- a blow on the head ---

void placeStun(Spell& effect, int seconds, int id, int tem) {
    constexpr int overPeople = 17;
    // The offset adds to the 25 pixels of updateStun: the sign hangs 25 above a monster's y and 42
    // above that of others, plus the saddle.
    if (hold(effect, seconds, id, tem))
        effect.ystun = effect.objBeKillMain->typeObject == MainObject::CAT_MONSTER ? 0 : overPeople;
}
void updateStun(Spell& effect) {
    constexpr int round = 9, above = 25; // ticks, pixels
    if (!stays(effect, &MainObject::isStun)) return;
    effect.x = effect.objBeKillMain->x;
    effect.y = effect.objBeKillMain->y - above;
    effect.frStun = (effect.frStun + 1) % round;
}
void paintStun(const Spell& effect, mGraphics& g) {
    if (effect.objBeKillMain)
        paintOnce(g, CreateImageStatic::imgStun(), effect.frStun / 3, effect.x,
                  effect.y - effect.ystun - saddle(effect), mGraphics::TRANS_NONE, standing);
}

// --- a ring that hangs over somebody, then falls around him and widens ---

void placeRing(Spell& effect, int seconds, int id, int tem) {
    constexpr int radius = 40;
    setSheets<27>(effect);
    effect.r = 72;
    effect.timedelay = 20;
    effect.ysai = 40;
    effect.arr_R.fill(radius);
    // Multiplying before dividing keeps the spread even; eight pieces, for example, would stand 45
    // degrees apart.
    for (std::size_t i = 0; i < effect.arr_radian.size(); ++i)
        effect.arr_radian[i] = static_cast<int>(i * 360 / effect.arr_radian.size());
    hold(effect, seconds, id, tem);
}
void updateRing(Spell& effect) {
    if (!staysOnLiving(effect, &MainObject::isnoBoss84)) return;
    effect.x = effect.objBeKillMain->x;
    effect.y = effect.objBeKillMain->y;
    // The first 19 updates only follow the target. From the twentieth on the ring lies low, widens
    // and turns.
    if (--effect.timedelay > 0) return;
    effect.ysai = 10;
    // r is halved each tick, so the steps shrink: 36, 18, 9, 4, 2, 1, then 0. The radius grows
    // from 40 to 110 and stays there while the turning goes on.
    for (int& radius : effect.arr_R) radius += effect.r / 2;
    for (int& angle : effect.arr_radian) angle = CRes::fixangle(angle + 5);
    effect.r = effect.r < 2 ? 0 : effect.r / 2;
}
void paintRing(const Spell& effect, mGraphics& g) {
    for (std::size_t i = 0; i < effect.arr_R.size(); ++i) {
        // CRes::cos and CRes::sin are scaled by 1024, so the division has to follow the
        // multiplication or the fraction would be lost.
        const int x = effect.x + CRes::cos(effect.arr_radian[i]) * effect.arr_R[i] / 1024 + 2;
        const int y = effect.y + CRes::sin(effect.arr_radian[i]) * effect.arr_R[i] / 1024;
        if (effect.timedelay < 1) g.drawImage(CreateImageStatic::shadow(), x, y - 10, middle);
        paintLoop(g, effect.fraImgEff, effect.f / 2, x, y - effect.ysai - 20);
    }
}

constexpr EffectSkillRow rows[] = {
    {.code = Spell::EFF_FOCUS,
     .hit = Row::NOTHING,
     .setUp = setUpFocus,
     .update = updateFocus,
     .paint = paintFocus},
    {.code = Spell::EFF_BUFF_MO_BANGHOI,
     .place = placeClanMark,
     .update = updateClanMark,
     .paint = paintPicture<2>},
    {.code = Spell::EFF_BOSS_DE_2, .place = placeRoots, .update = updateRoots, .paint = paintRoots},
    {.code = Spell::EFF_BOSS_Medusa2, .place = placeIce, .update = updateIce},
    {.code = Spell::EFF_PET_OWL, .place = placeSleep, .update = updateSleep, .paint = paintSleep},
    {.code = Spell::EFF_PET_EAGLE, .place = placeStun, .update = updateStun, .paint = paintStun},
    {.code = Spell::EFF_BOSS_84_NO, .place = placeRing, .update = updateRing, .paint = paintRing},
};

} // namespace

EffectSkillTable::Rows EffectSkillTable::marks() { return rows; }

} // namespace duskhold
