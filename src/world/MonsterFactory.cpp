// Makes the monsters of a map from the catalogue.
#include "world/MonsterKinds.h"

#include "game/GameScreen.h"

namespace duskhold {

// Puts the new monster into GameScreen::Vecplayers. A number that the catalogue does not know
// makes nothing.
void MainMonster::createMonster(int ID, int x, int y, int catalogyMonster) {
    Ref<CatalogyMonster> entry = getCatalogyMonster(catalogyMonster);
    if (!entry) return;
    const CatalogyMonster& kind = *entry;
    // The type_identity argument only carries the class, so the switch can pick a class as if it
    // were a value. kind refers into entry, which holds it until the monster is built.
    auto add = [&]<class Monster>(std::type_identity<Monster>, int typeMove) {
        GameScreen::Vecplayers().addElement(make<Monster>(ID, kind, typeMove, x, y));
    };
    constexpr std::type_identity<MonsterWalk> walks;
    constexpr std::type_identity<MonsterFly> flies;
    switch (const int typeMove = kind.typeMove) {
    case MONSTER_MOVE_01:
    case MONSTER_MOVE_0102:
    case MONSTER_MOVE_WATER:
    case MONSTER_SEN_CHUA:
    case MONSTER_BACH_TUOC_TRANG:
    case MONSTER_HOUSE:
    case MONSTER_GATE:
    case MONSTER_WALK_CAN_NOT_MOVE:
    case MONSTER_PAINT_BY_EFFECT_AUTO: return add(walks, typeMove);
    case MONSTER_MOVE_FLY_012:
    case MONSTER_MOVE_FLY_0102:
    case MONSTER_BO_CHUA:
    case MONSTER_MOVE_FLY_012_SLOW:
    case MONSTER_FLY_CAN_NOT_MOVE: return add(flies, typeMove);
    case MONSTER_QUEST: return add(std::type_identity<MonsterQuest>(), typeMove);
    case MONSTER_BOX:
        // Fires and boxes share one movement type, so the id tells them apart.
        if (kind.id == SACRED_FIRE) return add(std::type_identity<Monsterplus>(), typeMove);
        return add(std::type_identity<MonsterBox>(), typeMove);
    case MONSTER_VANTIEU: return add(std::type_identity<Monstervantieu>(), typeMove);
    // Built with the movement type of the caravan animals instead of the one in its entry.
    case MONSTER_MI_NUONG: return add(std::type_identity<Minuong>(), MONSTER_VANTIEU);
    // MONSTER_MOVE_012 itself lands here too, together with types that have no case.
    default: return add(walks, MONSTER_MOVE_012);
    }
}

} // namespace duskhold
