#include "skills/EffectMonster.h"

namespace duskhold {

PerTab<mVector<Ref<EffectMonster>>> EffectMonster::listEffectMonster;
PerTab<bool> EffectMonster::buffDame;

void EffectMonster::addEffectMonster(const Ref<MainObject>&) {}

EffectMonster::EffectMonster(Ref<MainObject> monster) : monster(std::move(monster)) {}

void EffectMonster::update() {}

void EffectMonster::paint(mGraphics&) {}

void EffectMonster::paintDie(mGraphics&) {}

} // namespace duskhold
