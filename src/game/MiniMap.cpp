#include "game/MiniMap.h"

#include "app/GameCanvas.h"

namespace duskhold {

constexpr std::array<int, 17> MiniMap::totalTile{72, 60, 57, 64, 47, 43, 66, 61, 52,
                                                 51, 61, 62, 67, 69, 59, 99, 99};

PerTab<int> MiniMap::wMini = 3;
PerTab<Ref<mImage>> MiniMap::imgMiniMap;
PerTab<mVector<Ref<NPCMini>>> MiniMap::vecNPC_Map;
PerTab<Ref<Point>> MiniMap::pHelp;

Ref<MiniMap> MiniMap::gI() { return GameCanvas::minimap(); }

void MiniMap::setSize() {}
void MiniMap::paint(mGraphics&) {}
Ref<mImage> MiniMap::CreateMiniMap(int) { return nullptr; }

void MiniMap::addNPCMini(const Ref<NPCMini>&) {}
void MiniMap::addMonMini(int, int) {}
void MiniMap::setPoint(int, int, int) {}

} // namespace duskhold
