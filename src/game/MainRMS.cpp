#include "game/MainRMS.h"

namespace duskhold {

PerTab<bool> MainRMS::isLoadBegin;

void MainRMS::setLoadRMS(int id, ByteView) {
    if (id == BEGIN_GAME) isLoadBegin() = true;
}

} // namespace duskhold
