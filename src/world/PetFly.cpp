#include "world/PetKinds.h"

namespace duskhold {

PetFly::PetFly(const Ref<MainObject>& owner, const Kind& kind) : Pet(owner, kind) {}
PetFly::PetFly(int id, const Kind& kind) : Pet(id, kind) {}

void PetFly::paint(mGraphics&) {}
void PetFly::attack() {}
void PetFly::update() { Pet::update(); }
void PetFly::roam() { Pet::roam(); }

} // namespace duskhold
