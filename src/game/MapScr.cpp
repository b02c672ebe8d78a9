#include "game/MapScr.h"

namespace duskhold {

namespace {
PerTab<Ref<MapScr>> instance;
} // namespace

Ref<MapScr> MapScr::gI() {
    if (!instance()) instance() = make<MapScr>();
    return instance();
}

void MapScr::Show() {}

} // namespace duskhold
