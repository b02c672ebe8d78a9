// Areas, flags, the arena and duels.
#include "handlers/ReadMessenge.h"

namespace duskhold {

void ReadMessenge::changeArea(myReader&) {}
void ReadMessenge::update_Status_Area(myReader&) {}
void ReadMessenge::remove_Actor(myReader&) {}
void ReadMessenge::List_Pk(myReader&) {}
void ReadMessenge::x2_Xp(myReader&) {}
void ReadMessenge::eff_plus_time(myReader&) {}
void ReadMessenge::Thach_Dau(myReader&) {}
void ReadMessenge::ThachDau(myReader&) {}
void ReadMessenge::UpdateInfoArena(myReader&) {}
void ReadMessenge::updateMarkKiller(myReader&) {}
void ReadMessenge::useItemArena(myReader&) {}

} // namespace duskhold
