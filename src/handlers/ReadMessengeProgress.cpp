// Experience, levels and skills.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvas.h"
#include "game/LoadMapScreen.h"

namespace duskhold {

void ReadMessenge::Skill_List(myReader&) { GameCanvas::load()->isLoadSkill = true; }
void ReadMessenge::Level_Up(myReader&) {}
void ReadMessenge::Set_XP(myReader&) {}
void ReadMessenge::Item_More_Info(myReader&) {}

} // namespace duskhold
