// Buffs and effects that hang on an object.
#include "world/MainObject.h"

#include "app/GameCanvasMeasures.h"
#include "skills/DataSkillEff.h"
#include "skills/EffectAuto.h"
#include "skills/EffectCharWearing.h"
#include "skills/MainBuff.h"

namespace duskhold {

namespace {

// Stops at the first effect whose member function returns true; an empty list gives false. The
// elements are dereferenced unchecked, so the lists must hold no null.
template <class List, class Test> bool isAny(const List& effects, Test test) {
    for (const auto& effect : effects)
        if (((*effect).*test)()) return true;
    return false;
}

// Puts an effect into a list, in place of the one with the same id.
template <class Effect, class Id> void replace(mVector<Ref<Effect>>& effects, const Ref<Effect>& effect, Id id) {
    // Removing before adding keeps one effect per id and moves a renewed one to the end of the
    // list, where it is painted after the others. The id is passed as a pointer to member, so
    // IDItem and idEff can share this code.
    effects.removeIf([&](const auto& old) { return (*old).*id == (*effect).*id; });
    effects.addElement(effect);
}

} // namespace

// --- adding and removing ---

void MainObject::addBuff(int type, int time, int sub) {
    // Type and sub must both match, so buffs of one type with different subs stand side by side. A
    // match is restarted in place and keeps its position in the painting order.
    for (const auto& buff : vecBuff) {
        if (buff->typeBuff != type || buff->typeSub != sub) continue;
        buff->timeOff = time;
        buff->timeBegin = GameCanvas::timeNow();
        return;
    }
    vecBuff.addElement(make<MainBuff>(type, time, sub));
}

void MainObject::addnewBuff(int type, int time) {
    // Here the type alone decides, whatever the sub, and only the first match gets the new time.
    for (const auto& buff : vecBuff)
        if (buff->typeBuff == type) return buff->settimebuff(time);
    vecBuff.addElement(make<MainBuff>(type, time));
}

void MainObject::addEffAutoFromsv(const Ref<EffectAuto>& effect, int lvpaint) {
    // Only the chosen list is searched for the old effect; one with the same IDItem in the other
    // list stays.
    replace(lvpaint != 0 ? veclowEffauto : vecEffauto, effect, &EffectAuto::IDItem);
}

void MainObject::addeffAuto(const Ref<EffectAuto>& effect) {
    // A pack animal drops whatever hangs in this list, not just the effect with the same id.
    // veclowEffauto is left as it is.
    if (isMonstervantieu()) vecEffauto.removeAllElements();
    replace(vecEffauto, effect, &EffectAuto::IDItem);
}

void MainObject::addDataEff(const Ref<DataSkillEff>& effect) {
    replace(vecDataSkillEff, effect, &DataSkillEff::idEff);
}

void MainObject::addDataEff2(const Ref<DataSkillEff>& effect) {
    // The flags are set on the caller's own object, not on a copy, so they hold wherever else it
    // is referred to.
    effect->isremovebyTime = false;
    effect->isremovebyFrame = true;
    addDataEff(effect);
}

void MainObject::removeDataSkillEff(int id) {
    vecDataSkillEff.removeIf([&](const auto& effect) { return effect->idEff == id; });
}

void MainObject::addEffectCharWearing(int typeEff, int idimage) {
    // Nothing is replaced here: adding the same type twice leaves two entries, and
    // removeEffectCharWearing takes both away.
    vecEffectCharWearing.addElement(make<EffectCharWearing>(typeEff, idimage));
}

void MainObject::removeEffectCharWearing(int typeEff) {
    vecEffectCharWearing.removeIf([&](const auto& effect) { return effect->type == typeEff; });
}

// --- one tick ---

void MainObject::updateEffauto() {
    for (auto* effects : {&vecEffauto, &veclowEffauto}) {
        // All effects are updated before any is removed, so the list does not shrink under the
        // loop. One that asks for its end during update is gone in the same tick.
        for (const auto& effect : *effects) effect->update();
        effects->removeIf([](const auto& effect) { return effect->wantdestroy; });
    }
}

void MainObject::updateDataEffect() {
    for (const auto& effect : vecDataSkillEff) effect->update();
    vecDataSkillEff.removeIf([](const auto& effect) { return effect->wantDetroy; });
}

void MainObject::updateEffectCharWearing() {
    // No effect ends by itself here; these stay until they are removed by type or all together.
    for (const auto& effect : vecEffectCharWearing) effect->update();
}

// --- what they do to their object ---

bool MainObject::isHeldByEffect() const {
    // A single holding effect in any of the three lists is enough. Buffs and worn effects are not
    // asked.
    return isAny(vecEffauto, &EffectAuto::lockmoveByeffAuto) ||
           isAny(veclowEffauto, &EffectAuto::lockmoveByeffAuto) ||
           isAny(vecDataSkillEff, &DataSkillEff::lockmoveByeffAuto);
}

bool MainObject::Canpaint() const {
    // The answers are negated: one effect that returns true from CanpaintByeffauto is enough to
    // hide the object.
    return !isAny(vecEffauto, &EffectAuto::CanpaintByeffauto) && canpaintDataSkillEff();
}
bool MainObject::canpaintDataSkillEff() const { return !isAny(vecDataSkillEff, &DataSkillEff::CanpaintByeffauto); }
bool MainObject::checktanghinh() const { return isAny(vecDataSkillEff, &DataSkillEff::isTanghinhbyEffauto); }

// --- drawing ---

bool MainObject::areEffectsHidden() const { return hideEff() && !isMainChar(); }

void MainObject::paintBuffs(mGraphics& g, bool isOver) const {
    constexpr int hair = 5; // how far it reaches above a mark over the head
    // Runs from the newest buff to the oldest, so older ones are painted over newer ones.
    for (int i = vecBuff.size() - 1; i >= 0; --i) {
        Ref<MainBuff> buff = vecBuff.elementAt(i);
        // Each buff belongs to one of the two passes, the one under the figure or the one over it,
        // and is skipped in the other.
        if (buff->isPaintLast != isOver) continue;
        // A mark over the head is raised from the feet by the height less the hair: with hOne 40
        // by 35 pixels.
        const int lift = buff->typeBuff == MainBuff::BUFF_HEAD ? hOne - hair : 0;
        buff->paint(g, x + xsai, y + ysai - lift);
    }
}
void MainObject::paintBuffFirst(mGraphics& g) { paintBuffs(g, false); }
void MainObject::paintBuffLast(mGraphics& g) { paintBuffs(g, true); }

void MainObject::paintEffauto_Low(mGraphics& g, int x, int y) {
    if (areEffectsHidden()) return;
    for (const auto& effect : veclowEffauto) effect->paint(g, x, y - yEffAuto);
}

void MainObject::paintEffauto(mGraphics& g, int x, int y) {
    if (areEffectsHidden()) return;
    for (const auto& effect : vecEffauto) effect->paint(g, x, y - yEffAuto);
}

void MainObject::paintDataEff_Top(mGraphics& g, int x, int y) {
    if (areEffectsHidden()) return;
    for (const auto& effect : vecDataSkillEff) effect->paintTop(g, x, GetAuraAnchorY(y, *effect));
}

void MainObject::paintDataEff_Bot(mGraphics& g, int x, int y) {
    if (areEffectsHidden()) return;
    for (const auto& effect : vecDataSkillEff) effect->paintBottom(g, x, GetAuraAnchorY(y, *effect));
}

void MainObject::paintEffectCharWearing(mGraphics& g) {
    for (const auto& effect : vecEffectCharWearing) effect->paint(g, x, y);
}

// An aura lies on the ground under a rider's mount, and its crown floats over his head. Others stand at the feet.
int MainObject::GetAuraAnchorY(int y, DataSkillEff& effect) const {
    constexpr int auras[] = {93, 94}, saddle = 2;
    // Only these two ids are moved, and only when the object is drawn at its own y. Drawn at
    // another height, the given y is used and crownAnchorY keeps its value.
    if (y != this->y || std::find(std::begin(auras), std::end(auras), effect.idEff) == std::end(auras)) return y;
    const int feet = y + dyWater - dy - yjum - ysai;
    const bool isRiding = typeMount != -1 || idHorse != -1;
    // This is set while the arguments of paintTop or paintBottom are worked out, so it is in place
    // before the effect paints. With feet at 190 and dyMount 15, a rider's crown is anchored at
    // 190 + 2 - 15 = 177.
    effect.crownAnchorY = isRiding ? feet + saddle - dyMount : feet;
    return feet + GetHorseGroundOffset();
}

int MainObject::GetHorseGroundOffset() const {
    constexpr int tallHorse = 155, itsHooves = 32, above = 5;
    // This horse has a fixed offset, so neither its picture nor yMount is consulted.
    if (idHorse == tallHorse) return itsHooves;
    // Must come before the picture is fetched, because getEffMatNa gives an empty reference for
    // -1. Without any mount the offset is 0.
    if (idHorse == -1) return typeMount == -1 ? 0 : std::max(0, int{yMount});
    const int hooves = getEffMatNa(idHorse)->bottom(0);
    // A bottom of 0 or less leaves yMount alone to decide. Otherwise a bottom of 30 with yMount 4
    // gives 30 + 4 - 5 = 29. The result is never negative, so an aura is not lifted above the
    // feet.
    return std::max(0, hooves > 0 ? hooves + yMount - above : yMount);
}

} // namespace duskhold
