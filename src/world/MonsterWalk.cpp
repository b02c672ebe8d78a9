#include "world/MonsterKinds.h"

namespace duskhold {

MonsterWalk::MonsterWalk(int ID, const CatalogyMonster& kind, int typeMove, int x, int y)
    : MainMonster(ID, kind, typeMove, x, y) {}

void MonsterWalk::update() { MainMonster::update(); }
void MonsterWalk::paint(mGraphics&) {}
void MonsterWalk::move_to_XY() { MainMonster::move_to_XY(); }
void MonsterWalk::Move_to_Focus() {}

} // namespace duskhold
