#include "game/MapBackGround.h"

namespace duskhold {

void MapBackGround::setBackGround(int, int) {}
void MapBackGround::updateCloud() {}
void MapBackGround::paint(mGraphics&) {}

} // namespace duskhold
