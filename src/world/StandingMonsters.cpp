// Monsters that never move: those of quests, boxes and sacred fires.
#include "world/MonsterKinds.h"

namespace duskhold {

MonsterQuest::MonsterQuest(int ID, const CatalogyMonster& kind, int typeMove, int x, int y)
    : MainMonster(ID, kind, typeMove, x, y) {}
void MonsterQuest::update() { MainMonster::update(); }
void MonsterQuest::paint(mGraphics&) {}

MonsterBox::MonsterBox(int ID, const CatalogyMonster& kind, int typeMove, int x, int y)
    : StandingMonster(ID, kind, typeMove, x, y) {}
void MonsterBox::update() { MainMonster::update(); }
void MonsterBox::paint(mGraphics&) {}

Monsterplus::Monsterplus(int ID, const CatalogyMonster& kind, int typeMove, int x, int y)
    : StandingMonster(ID, kind, typeMove, x, y) {}
void Monsterplus::update() { MainMonster::update(); }
void Monsterplus::paint(mGraphics&) {}
void Monsterplus::setEffectauto(int, int, int) {}
void Monsterplus::setLvmonster(int) {}
void Monsterplus::setTimelive(int64_t) {}

} // namespace duskhold
