#include "world/PetKinds.h"

namespace duskhold {

PetWalk::PetWalk(const Ref<MainObject>& owner, const Kind& kind) : Pet(owner, kind) {}
PetWalk::PetWalk(int id, const Kind& kind) : Pet(id, kind) {}

void PetWalk::paint(mGraphics&) {}
void PetWalk::attack() {}

} // namespace duskhold
