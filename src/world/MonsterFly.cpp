#include "world/MonsterKinds.h"

namespace duskhold {

MonsterFly::MonsterFly(int ID, const CatalogyMonster& kind, int typeMove, int x, int y)
    : MainMonster(ID, kind, typeMove, x, y) {}

void MonsterFly::update() { MainMonster::update(); }
void MonsterFly::paint(mGraphics&) {}

} // namespace duskhold
