#include "world/Point.h"

#include "game/GameScreen.h"
#include "platform/CreateImageStatic.h"
#include "skills/FrameImage.h"

namespace duskhold {

void Point::updateInMap() {}
void Point::paint(mGraphics&) const {}

} // namespace duskhold
