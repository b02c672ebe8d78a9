// Fights between players, and what they show of themselves.
#include "handlers/ReadMessenge.h"

namespace duskhold {

void ReadMessenge::firePK(myReader& in) { Fire_Object(in, 0, 0); }
void ReadMessenge::diePlayer(myReader&) {}
void ReadMessenge::pk(myReader&) {}
void ReadMessenge::other_player_info(myReader&) {}
void ReadMessenge::onInfoMount(myReader&) {}

} // namespace duskhold
