#include "game/ShipScr.h"

namespace duskhold {

namespace {
PerTab<Ref<ShipScr>> instance;
} // namespace

Ref<ShipScr> ShipScr::gI() {
    if (!instance()) instance() = make<ShipScr>();
    return instance();
}

void ShipScr::setShipScr(int) {}
void ShipScr::Show() {}

} // namespace duskhold
