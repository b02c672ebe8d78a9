#include "game/WorldMapScreen.h"

namespace duskhold {

PerTab<std::vector<std::string>> WorldMapScreen::namePos;

} // namespace duskhold
