#include "items/TabMySeftNew.h"

#include "app/GameCanvas.h"
#include "net/GlobalService.h"

namespace duskhold {

TabMySeftNew::TabMySeftNew(const std::string& name) {
    typeTab = EQUIP;
    nameTab = name;
}

void TabMySeftNew::init() {}
void TabMySeftNew::backTab() { MainTabNew::backTab(); }
void TabMySeftNew::commandPointer(int, int) {}
void TabMySeftNew::paint(mGraphics&) {}
void TabMySeftNew::update() {}
void TabMySeftNew::updatekey() {}
void TabMySeftNew::updatePointer() {}

int TabMySeftNew::delta() { return GameCanvas::isSmallScreen() ? 10 : 0; }
void TabMySeftNew::requestInfo(int slot, int id) { GlobalService::Item_More_Info(slot, id); }
void TabMySeftNew::receiveInfo(std::vector<MainInfoItem>) {}

} // namespace duskhold
