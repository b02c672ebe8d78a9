#include "game/MiniMapFull_Screen.h"

#include "app/GameCanvas.h"

namespace duskhold {

Ref<MiniMapFull_Screen> MiniMapFull_Screen::gI() { return GameCanvas::fullMiniMap(); }

void MiniMapFull_Screen::Show() {}

} // namespace duskhold
