// Buffs and effects that hang on an object.
#include "world/MainObject.h"

namespace duskhold {

void MainObject::addBuff(int, int, int) {}
void MainObject::addnewBuff(int, int) {}
void MainObject::addEffAutoFromsv(const Ref<EffectAuto>&, int) {}
void MainObject::addeffAuto(const Ref<EffectAuto>&) {}
void MainObject::addDataEff(const Ref<DataSkillEff>&) {}
void MainObject::addDataEff2(const Ref<DataSkillEff>&) {}
void MainObject::removeDataSkillEff(int) {}
void MainObject::addEffectCharWearing(int, int) {}
void MainObject::removeEffectCharWearing(int) {}

void MainObject::updateEffauto() {}
void MainObject::updateDataEffect() {}
void MainObject::updateEffectCharWearing() {}

bool MainObject::Canpaint() const { return true; }
bool MainObject::canpaintDataSkillEff() const { return true; }
bool MainObject::checktanghinh() const { return false; }

void MainObject::paintBuffFirst(mGraphics&) {}
void MainObject::paintBuffLast(mGraphics&) {}
void MainObject::paintEffauto_Low(mGraphics&, int, int) {}
void MainObject::paintEffauto(mGraphics&, int, int) {}
void MainObject::paintDataEff_Top(mGraphics&, int, int) {}
void MainObject::paintDataEff_Bot(mGraphics&, int, int) {}
void MainObject::paintEffectCharWearing(mGraphics&) {}
int MainObject::GetHorseGroundOffset() const { return 0; }

} // namespace duskhold
