#include "game/LoadMap.h"

namespace duskhold {

PerTab<int> LoadMap::Area;

} // namespace duskhold
