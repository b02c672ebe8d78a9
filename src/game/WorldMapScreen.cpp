/*
 * Answers a call for the world map with a dialog, without calling MainScreen::Show().
 */
#include "game/WorldMapScreen.h"

#include "app/GameCanvasDialogs.h"
#include "texts/T.h"

namespace duskhold {

PerTab<std::vector<std::string>> WorldMapScreen::namePos;

void WorldMapScreen::Show() { GameCanvas::start_Ok_Dialog(T().lockMap); }

} // namespace duskhold
