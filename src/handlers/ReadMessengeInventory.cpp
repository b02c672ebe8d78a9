// The own bag, chest and pets.
#include "handlers/ReadMessenge.h"

namespace duskhold {

void ReadMessenge::charInventory(myReader&) {}
void ReadMessenge::CharChest(myReader&) {}
void ReadMessenge::UpdatePetContainer(myReader&) {}
void ReadMessenge::update_InVen_Or_Chest(myReader&, mVector<Ref<MainItem>>&, int) {}

} // namespace duskhold
