#include "world/MainMonster.h"

#include "skills/Object_Effect_Skill.h"
#include "world/Monster_Skill.h"

#include <unordered_map>

namespace duskhold {

const std::vector<int16_t> MainMonster::defaultBosses{104, 103, 105, 106, 135};
PerTab<std::vector<int16_t>> MainMonster::idBossNew = [] { return defaultBosses; };

namespace {
PerTab<std::unordered_map<int, Ref<CatalogyMonster>>> VecCatalogyMonSter;
}

Ref<CatalogyMonster> MainMonster::getCatalogyMonster(int id) {
    auto found = VecCatalogyMonSter().find(id);
    return found == VecCatalogyMonSter().end() ? nullptr : found->second;
}

void MainMonster::addCatalogyMonster(const Ref<CatalogyMonster>& kind) { VecCatalogyMonSter()[kind->id] = kind; }

MainMonster::MainMonster(int ID, const CatalogyMonster& kind, int typeMove, int x, int y)
    : MainObject(ID, CAT_MONSTER, kind.name, x, y), catalogyMonster(kind.id), xAnchor(x), yAnchor(y) {
    typeMonster = typeMove;
    hp = maxHp = kind.maxHp;
    Lv = static_cast<int16_t>(kind.lv);
    wOne = hOne = -1;
}

MainMonster::~MainMonster() = default;

bool MainMonster::isBossNew() const {
    return std::find(idBossNew().begin(), idBossNew().end(), catalogyMonster) != idBossNew().end();
}

bool MainMonster::canNotMove() const {
    return typeMonster == MONSTER_WALK_CAN_NOT_MOVE || typeMonster == MONSTER_PAINT_BY_EFFECT_AUTO ||
           typeMonster == MONSTER_FLY_CAN_NOT_MOVE;
}

void MainMonster::beginFire() {}
void MainMonster::beginSkill() {}
void MainMonster::Reveive() {}
void MainMonster::startDeadFly(int, int, int, int) {}

void MainMonster::update() { MainObject::update(); }
void MainMonster::paint(mGraphics&) {}
void MainMonster::paintAvatarFocus(mGraphics&, int, int) {}

void MainMonster::updateAction() {}
void MainMonster::Move_to_Focus() {}
void MainMonster::auto_Move() {}
void MainMonster::autoMoveFire() {}
void MainMonster::setDie() {}
void MainMonster::askInfo() {}

} // namespace duskhold
