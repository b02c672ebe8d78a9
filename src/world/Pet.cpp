#include "world/Pet.h"

#include "app/GameCanvas.h"
#include "skills/DataEffect.h"
#include "world/PetKinds.h"
#include "world/Point.h"

namespace duskhold {

namespace {

const std::vector<int8_t> usualMoves{Pet::TYPE_MOVE_FLY_AND_MOVE, Pet::TYPE_MOVE_FLY,  Pet::TYPE_MOVE_WALK,
                                     Pet::TYPE_MOVE_FLY_AND_MOVE, Pet::TYPE_MOVE_WALK, Pet::TYPE_MOVE_FLY};

template <class... Owner> Ref<Pet> makePet(int type, int nFrame, int imageId, const Owner&... owner) {
    const auto& moves = Pet::mTypemove();
    if (type < 0 || type >= static_cast<int>(moves.size())) return nullptr;
    const Pet::Kind kind{type, std::max(1, nFrame), imageId, moves[type]};
    switch (kind.typemove) {
    case Pet::TYPE_MOVE_WALK: return make<PetWalk>(owner..., kind);
    case Pet::TYPE_MOVE_FLY:
    case Pet::TYPE_MOVE_FLY_AND_MOVE: return make<PetFly>(owner..., kind);
    case Pet::TYPE_MOVE_PET_TOOL: return make<PetTool>(owner..., kind);
    default: return nullptr;
    }
}

} // namespace

PerTab<std::vector<int8_t>> Pet::mTypemove = [] { return usualMoves; };
PerTab<std::unordered_map<int, Ref<DataEffect>>> Pet::PET_DATA;

void Pet::setTypemove(std::vector<int8_t> table) { mTypemove() = table.empty() ? usualMoves : std::move(table); }

Ref<DataEffect> Pet::dataOf(int imageId) {
    auto found = PET_DATA().find(imageId);
    return found == PET_DATA().end() ? nullptr : found->second;
}

Ref<Pet> Pet::createPet(const Ref<MainObject>& owner, int type, int nFrame, int imageId) {
    return owner ? makePet(type, nFrame, imageId, owner) : nullptr;
}
Ref<Pet> Pet::createPet(int type, int id, int nFrame, int imageId) { return makePet(type, nFrame, imageId, id); }

Pet::Pet(const Ref<MainObject>& owner, const Kind& kind) : Pet(owner->ID, kind) {
    this->owner = owner;
    x = toX = owner->x;
    y = toY = owner->y;
}

Pet::Pet(int id, const Kind& kind) : kind(kind) {
    ID = id;
    typeObject = CAT_PET;
    wOne = hOne = -1;
}

Pet::~Pet() = default;

void Pet::initAttackState(int skillId) {
    attackType = skillId;
    isRunAttack = true;
    attackCount = 0;
    timeBeginMoveAttack = GameCanvas::timeNow();
}

void Pet::clearWayPoints() { wayPoint.removeAllElements(); }
bool Pet::findOwner(const Ref<MainObject>& someone) { return someone && owner.lock() == someone; }

void Pet::update() { MainMonster::update(); }
void Pet::move_to_XY() { MainMonster::move_to_XY(); }
void Pet::roam() {}
void Pet::follow() {}
void Pet::returnToPlayer() {}
void Pet::addAttackEffect() {}

} // namespace duskhold
