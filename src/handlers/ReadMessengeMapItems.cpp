// Things on the ground, potions and buffs.
#include "handlers/ReadMessenge.h"

namespace duskhold {

void ReadMessenge::ItemDrop(myReader&) {}
void ReadMessenge::GetItemMap(myReader&) {}
void ReadMessenge::use_Potion(myReader&) {}
void ReadMessenge::Buff(myReader&) {}

} // namespace duskhold
