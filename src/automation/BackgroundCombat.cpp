#include "automation/BackgroundCombat.h"

#include "world/Player.h"

namespace duskhold {

bool BackgroundCombat::InWorld() { return false; }
bool BackgroundCombat::CanAttack(const Ref<Player>&) { return false; }

} // namespace duskhold
