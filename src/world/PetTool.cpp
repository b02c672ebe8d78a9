#include "world/PetKinds.h"

namespace duskhold {

PetTool::PetTool(const Ref<MainObject>& owner, const Kind& kind) : Pet(owner, kind) {}
PetTool::PetTool(int id, const Kind& kind) : Pet(id, kind) {}

void PetTool::paint(mGraphics&) {}
void PetTool::attack() {}
void PetTool::update() { Pet::update(); }
void PetTool::roam() { Pet::roam(); }
void PetTool::follow() { Pet::follow(); }
void PetTool::returnToPlayer() { Pet::returnToPlayer(); }

} // namespace duskhold
