// Puts effects, numbers, bolts, weather and footprints into the world.
#include "game/GameScreen.h"

#include "app/GameCanvasMeasures.h"
#include "game/LoadMap.h"
#include "game/PaintInfoGameScreen.h"
#include "platform/CRes.h"
#include "platform/mGraphics.h"
#include "platform/mSound.h"
#include "skills/AnimateEffect.h"
#include "skills/EffectEnd.h"
#include "skills/EffectManager.h"
#include "skills/EffectNum.h"
#include "skills/EffectSkill.h"
#include "skills/MagicBeam.h"
#include "world/Player.h"
#include "world/Point.h"

#include <algorithm>

namespace duskhold {

namespace {

// One effect is made of two where a skill is. The first of them carries the hit, unless that is `isHitOfSecond`.
struct Combination {
    int type;
    struct Part {
        int type;
        bool isPerTarget = false;
    } first, second;
};
using Skill = EffectSkill;
// The search takes the first row of a type, so a type should stand here once. No row has two parts
// per target: such effects lose their list of targets, and with two of them nobody would carry the
// hit.
constexpr Combination combinations[] = {
    {Skill::EFF_BIG_SWORD_115, {Skill::EFF_KIEM_LV6}, {Skill::EFF_BOSS_SOI_1}},
    {Skill::EFF_SMALL_SWORD_115, {Skill::EFF_ARROW_RAIN}, {Skill::EFF_POISON_NOVA}},
    {Skill::EFF_SUNG_115, {Skill::EFF_SUNG_RAIN_ROCKET}, {Skill::EFF_SUNG_BAO_DAN, true}},
    {Skill::EFF_PHAPSU_115, {Skill::EFF_BOSS_NOEL_2}, {Skill::EFF_BOSS_NOEL_3}},
    {Skill::EFF_BIG_SWORD_115_2, {Skill::EFF_KIEM_LV7, true}, {Skill::EFF_STONE_DROP_MORE}},
    {Skill::EFF_SMALL_SWORD_115_2, {Skill::EFF_2KIEM_LV4}, {Skill::EFF_2KIEM_CRI, true}},
    {Skill::EFF_SUNG_115_2, {Skill::EFF_SUNG_LASER, true}, {Skill::EFF_SUNG_RAIN_LIGHTNING}},
    {Skill::EFF_PHAPSU_115_2, {Skill::EFF_PS_DONGDAT}, {Skill::EFF_PS_XUNGKICH, true}},
};

bool isOwn(int id) {
    const Ref<Player>& player = GameScreen::player();
    // Both ids are cut to 16 bits, so one that was read as a short still matches: 40000 and -25536
    // are the same character.
    return player && static_cast<int16_t>(player->ID) == static_cast<int16_t>(id);
}

Ref<EffectSkill> makeEffect(int type, const Object_Effect_Skill& caster, const SkillTargets& targets, int sub = 0,
                            int timeRemove = 0) {
    // sub has to fit into a signed byte; 200 would become -56. A timeRemove of 0 means that the
    // effect keeps the time its constructor gave it.
    auto effect = make<EffectSkill>(type, caster, targets, static_cast<int8_t>(sub));
    if (timeRemove != 0) effect->timeRemove = timeRemove;
    return effect;
}

SkillTargets onlyTarget(const MainObject& object, int hpshow) {
    auto target = make<Object_Effect_Skill>(object.ID, object.typeObject);
    target->hpShow = hpshow;
    return {target};
}

// The targets of a part that each have their own effect feel their hit from the other part.
void addPart(const Combination::Part& part, const Object_Effect_Skill& caster, const SkillTargets& targets,
             bool isSilent) {
    // One effect for the whole list. isSilent matters only here, since the effects per target are
    // silenced by emptying their lists instead.
    if (!part.isPerTarget) {
        auto effect = makeEffect(part.type, caster, targets);
        if (isSilent) effect->isEff = true;
        return GameScreen::addEffect2Vector(effect);
    }
    for (const Ref<Object_Effect_Skill>& target : targets) {
        if (!target) continue;
        auto effect = makeEffect(part.type, caster, {target});
        // The constructor needs the target to know where to go; emptied afterwards, the effect has
        // nobody left to hit.
        effect->vecObjBeKill.removeAllElements();
        GameScreen::addEffect2Vector(effect);
    }
}

// Only -1 is below the objects; 0 and all other levels are above.
EffectManager& listOf(const MainEffect& effect) {
    return effect.levelPaint == -1 ? EffectManager::lowEffects() : EffectManager::hiEffects();
}

// In a siege, and in the houses of the arena, too many fight to show all of it.
bool isCrowded(const MainEffect& effect) {
    constexpr int most = 20;
    const bool isBattle =
        PaintInfoGameScreen::isMapchienthanh() || PaintInfoGameScreen::ismapHouse(LoadMap::me()->idMap);
    // Counts the list that this effect would join, whatever kinds of effects are in it. At 20 one
    // more is still let in; from 21 on it is crowded.
    return isBattle && listOf(effect).size() > most;
}

} // namespace

// --- skills ---

void GameScreen::addEffectKill(int type, int idFrom, int temFrom, const Targets& vec) {
    const auto caster = make<Object_Effect_Skill>(idFrom, temFrom);
    // Combined skills return before the crowd is looked at, so their parts are filed however full
    // the lists are.
    const auto* both = std::ranges::find(combinations, type, &Combination::type);
    if (both != std::end(combinations)) {
        addPart(both->first, *caster, vec, false);
        // The second part is silent when the first one carries the hit. For EFF_BIG_SWORD_115 the
        // first hits and the second gets isEff. For EFF_BIG_SWORD_115_2 the first is per target
        // and hits nobody, so the second is left to do it.
        return addPart(both->second, *caster, vec, !both->first.isPerTarget);
    }
    // Made even if it may not be shown, because its levelPaint decides which list is counted and
    // hurtTargets needs its targets. An effect that isn't filed still passes on its hit that way;
    // the own character's are always filed.
    auto effect = makeEffect(type, *caster, vec);
    if (isOwn(idFrom) || !isCrowded(*effect))
        addEffect2Vector(effect);
    else
        effect->hurtTargets();
}

void GameScreen::addEffectKill(int type, int idFrom, int temFrom, const Targets& vec, int sub) {
    // The 0 leaves the duration to the effect. Types with several targets get one effect for each,
    // all others a single effect that holds the whole list.
    if (!EffectSkill::isMultiTarget(type)) return addEffectKillSubTime(type, idFrom, temFrom, vec, sub, 0);
    for (const Ref<Object_Effect_Skill>& target : vec)
        addEffectKillSubTime(type, idFrom, temFrom, {target}, sub, 0);
}

void GameScreen::addEffectKill(int type, const MainObject& from, const MainObject& to, int hpshow, int sub) {
    addEffectKillSubTime(type, from, to, hpshow, sub, 0);
}

void GameScreen::addEffectKillSubTime(int type, const MainObject& from, const MainObject& to, int hpshow, int sub,
                                      int time) {
    addEffectKillSubTime(type, from.ID, from.typeObject, onlyTarget(to, hpshow), sub, time);
}

// The other overloads with a subtype or a duration end here. Unlike the plain skill above, nothing
// is combined and no crowd is counted, so the effect is always filed.
void GameScreen::addEffectKillSubTime(int type, int idFrom, int temFrom, const Targets& vec, int sub, int time) {
    addEffect2Vector(makeEffect(type, *make<Object_Effect_Skill>(idFrom, temFrom), vec, sub, time));
}

void GameScreen::addEffectKillTime(int type, int idFrom, int temFrom, const Targets& vec, int timeRemove,
                                   int subType) {
    // The duration and the subtype change places on the way. Both are int, so a mix-up would
    // compile.
    addEffectKillSubTime(type, idFrom, temFrom, vec, subType, timeRemove);
}

void GameScreen::addEffectKill(int type, int x, int y, int time, int id, int tem) {
    addEffect2Vector(make<EffectSkill>(type, x, y, time, id, tem));
}

// addLow alone chooses the list here; the effect's levelPaint isn't asked, as it is in
// addEffect2Vector.
void GameScreen::addEffectNew(int type, int x, int y, int time, int id, int tem, int idFrom, int temFrom,
                              bool addLow) {
    auto effect = make<EffectSkill>(type, x, y, time, id, tem);
    effect->setObjFrom(idFrom, temFrom);
    (addLow ? EffectManager::lowEffects() : EffectManager::hiEffects()).addElement(effect);
}

// The sender's kind has no name because it isn't used: a new effect is always filed as coming from
// a monster.
void GameScreen::checkAddEff(int type, int x, int y, int time, int id, int tem, int idFrom, int, bool addLow) {
    const Ref<MainObject> held = MainObject::get_Object(id, tem);
    // Prolonging needs the same type on the same object, in the list that addLow names. An effect
    // already marked for removal doesn't count, and when the object isn't found nothing matches,
    // so a new effect is made.
    for (const Ref<MainEffect>& effect : addLow ? EffectManager::lowEffects() : EffectManager::hiEffects())
        if (!effect->isRemove && effect->typeEffect == type && held && effect->objBeKillMain == held)
            return effect->setTimeRemove(time);
    const bool isLow = addLow && type != EffectSkill::EFF_BOSS_Medusa2;
    addEffectNew(type, x, y, time, id, tem, idFrom, MainObject::CAT_MONSTER, isLow);
}

void GameScreen::StartEffect_Chiemthanh(int idFrom, int temFrom) {
    constexpr int leftEnd = 216, rightBegin = 384, muzzle = 12;
    constexpr int aims[][2] = {{-72, 144}, {0, 192}, {120, 120}};
    Ref<MainObject> tower = MainObject::get_Object(idFrom, temFrom);
    // Launchers stand at the two sides, at x up to 216 or from 384 on. Anything between them, or
    // an unknown id, fires nothing.
    if (!tower || (tower->x > leftEnd && tower->x < rightBegin)) return;
    const int launcher = tower->x <= leftEnd ? 0 : 1;
    // Three shots fan out from one muzzle, with their ends measured from the tower and not from
    // the muzzle. A tower at (216, 100) fires from (216, 112) to (144, 244), (216, 292) and (336,
    // 220).
    for (const auto& [dx, dy] : aims)
        EffectManager::addHiEffect(
            make<EffectSkill>(tower->x, tower->y + muzzle, tower->x + dx, tower->y + dy, launcher));
}

// --- what remains of a hit ---

void GameScreen::addEffect2Vector(const Ref<MainEffect>& eff) { listOf(*eff).addElement(eff); }

void GameScreen::addEffectEndKill(int type, int x, int y) { addEffect2Vector(make<EffectEnd>(type, x, y)); }
void GameScreen::addEffectEndKill_Time(int type, int x, int y, int64_t timeRemove) {
    // Until, like Picture below, wraps its number so that it picks a constructor of its own among
    // those that take plain numbers.
    addEffect2Vector(make<EffectEnd>(type, x, y, EffectEnd::Until{timeRemove}));
}
void GameScreen::addEffectEndKill_Direction(int type, int x, int y, int direction, int levelPaint) {
    addEffect2Vector(make<EffectEnd>(type, x, y, direction, levelPaint));
}
void GameScreen::addEffectEndFromSv(int type, int id, int x, int y) {
    addEffect2Vector(make<EffectEnd>(type, EffectEnd::Picture{id}, x, y));
}

// --- floating texts ---

namespace {

// Takes the place of a text that is over.
void addNumber(const Ref<MainEffect>& number) {
    auto& numbers = GameScreen::VecNum();
    // The first text that has stopped but isn't marked for removal gives up its slot, so the list
    // doesn't grow while old texts can be replaced. The new one also takes over its place in the
    // order of the list.
    for (int i = 0; i < numbers.size(); ++i)
        if (Ref<MainEffect> old = numbers.elementAt(i); old->isStop && !old->isRemove)
            return numbers.setElementAt(number, i);
    addPassing(numbers, number);
}

// In the crowd of a castle siege the own character's are enough.
bool isWorthSaying(int idFrom) { return !PaintInfoGameScreen::isMapchienthanh() || isOwn(idFrom); }

} // namespace

// Knows no sender, so it shows in a siege too.
void GameScreen::addEffectNum(const std::string& content, int x, int y, int typeColor) {
    addNumber(make<EffectNum>(content, x, y, typeColor));
}
// A fifth number is the sender, not the subtype; to give a subtype, both have to be passed.
void GameScreen::addEffectNum(const std::string& content, int x, int y, int typeColor, int idFrom) {
    addEffectNum(content, x, y, typeColor, 0, idFrom);
}
void GameScreen::addEffectNum(const std::string& content, int x, int y, int typeColor, int sub, int idFrom) {
    if (isWorthSaying(idFrom)) addNumber(make<EffectNum>(content, x, y, typeColor, sub));
}

// --- what flies and falls ---

void GameScreen::startNewMagicBeam(const Ref<MainObject>& from, const Ref<MainObject>& to, int x, int y, int power,
                                   int effect, int effTail, int effEnd) {
    // The sender is dereferenced, so it mustn't be empty. Its end pictures are set before the bolt
    // joins the list.
    auto bolt = make<MagicBeam>(x, y, power, effect, *from, to);
    bolt->setEff(effTail, effEnd);
    // The type is spelled out because the list holds IArrow and the bolt is a MagicBeam, from
    // which it couldn't be deduced.
    addPassing<IArrow>(arrowsUp(), bolt);
}
void GameScreen::AddEffWeather(int type, int isSt, int num, int time) {
    constexpr int most = 20; // of which all but the newest ones are ending
    addPassing(vecWeather(), make<AnimateEffect>(type, isSt != 0, num, time), most);
}

void GameScreen::addEffInMap(int x, int y, int type, int Dir) {
    constexpr int ticksPerSound = 4;
    // With low graphics there is neither a print nor a sound.
    if (GameCanvas::lowGraphic()) return;
    const bool isOnLand = type == Point::DAU_CHAN;
    // On land a character with a typeMount other than -1 makes no sound of steps; in water
    // everybody does.
    const bool isHeard = !isOnLand || !player() || player()->typeMount == -1;
    // Steps that fall on other ticks are silent: of two at ticks 8 and 10 only the first is heard.
    // This comes before the test of the ground, so that steps are heard where no prints are left.
    if (isHeard && GameCanvas::gameTick() % ticksPerSound == 0)
        mSound::playSound(isOnLand ? mSound::SOUND_EFF_BUOCCHAN : mSound::SOUND_EFF_PLAYERDINUOC);

    constexpr int softGround[] = {3, 8}; // sets of tiles
    if (!isOnLand || std::ranges::find(softGround, LoadMap::idTile()) == std::end(softGround)) return;
    constexpr int transforms[] = {mGraphics::TRANS_ROT180, mGraphics::TRANS_NONE, mGraphics::TRANS_ROT270,
                                  mGraphics::TRANS_ROT90};
    auto step = make<Point>(x, y);
    step->color = type;
    step->fRe = CRes::random(28, 43);
    step->maxframe = 1;
    step->isSmall = true;
    // Drawn around half of fRe, and so below it: for fRe 28 the limits are 9 and 19.
    step->fSmall = CRes::random(step->fRe / 2 - 5, step->fRe / 2 + 5);
    // Any other direction keeps the dis that Point starts with.
    if (Dir >= 0 && Dir < 4) step->dis = transforms[Dir];
    vecStep().addElement(step);
}

void GameScreen::addSoundEff(int id) {
    constexpr int most = 4;
    // Nothing here lowers the count, so after four sounds all further ones are dropped until it is
    // set back.
    if (demNumSoundEff() >= most) return;
    mSound::playSound(id);
    ++demNumSoundEff();
}

} // namespace duskhold
