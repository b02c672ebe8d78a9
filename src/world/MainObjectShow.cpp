// Characters in menus, and objects that are one picture.
#include "world/MainObject.h"

namespace duskhold {

void MainObject::paintShowPlayer(mGraphics&, int, int, int) {}
void MainObject::paintShowHairPlayer(mGraphics&, int, int, int) {}
void MainObject::paintHorseUI(mGraphics&, int, int) {}
void MainObject::paintObject(mGraphics&) {}

} // namespace duskhold
