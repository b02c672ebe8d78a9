#include "items/TabLottery.h"

namespace duskhold {

TabLottery::TabLottery(const std::string& name, Item::Items) { nameTab = name; }

void TabLottery::init() {}
void TabLottery::backTab() { MainTabNew::backTab(); }
void TabLottery::commandPointer(int, int) {}
void TabLottery::paint(mGraphics&) {}
void TabLottery::update() {}
void TabLottery::updatekey() {}
void TabLottery::updatePointer() {}

void TabLottery::beginDrawing(int) {}
void TabLottery::showResult(bool, int) {}
void TabLottery::CheckAutoContext() {}
bool TabLottery::HandlesAutoReward(std::string_view, bool) { return false; }

} // namespace duskhold
