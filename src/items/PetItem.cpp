#include "items/PetItem.h"

namespace duskhold {

void PetItem::setInfoPet() { setContent(); }
void PetItem::paintShowPet(mGraphics&, int, int, int) {}

} // namespace duskhold
