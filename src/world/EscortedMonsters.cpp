// Monsters that follow their owner: the animals of a caravan, and maidens.
#include "world/MonsterKinds.h"

namespace duskhold {

EscortedMonster::EscortedMonster(int ID, const CatalogyMonster& kind, int typeMove, int x, int y)
    : MainMonster(ID, kind, typeMove, x, y) {}
void EscortedMonster::update() { MainMonster::update(); }
void EscortedMonster::setspeedVantieu(int vmax) { vMax = vmax; }

void Monstervantieu::update() { EscortedMonster::update(); }
void Monstervantieu::paint(mGraphics&) {}

bool Monstervantieu::isMonsterVantieuTrang() const {
    return catalogyMonster == ID_TEMPLATE_LUA_TRANG || catalogyMonster == ID_TEMPLATE_LAC_DA_TRANG ||
           catalogyMonster == ID_TEMPLATE_BO_TRANG || catalogyMonster == ID_TEMPLATE_VOI_TRANG;
}

bool Monstervantieu::isMonsterVantieuDen() const {
    return catalogyMonster == ID_TEMPLATE_LUA_DEN || catalogyMonster == ID_TEMPLATE_LAC_DA_DEN ||
           catalogyMonster == ID_TEMPLATE_BO_DEN || catalogyMonster == ID_TEMPLATE_VOI_DEN;
}

void Minuong::paint(mGraphics&) {}

} // namespace duskhold
