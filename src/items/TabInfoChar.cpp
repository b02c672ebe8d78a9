#include "items/TabInfoChar.h"

namespace duskhold {

TabInfoChar::TabInfoChar(const std::string& name) {
    typeTab = MY_INFO;
    nameTab = name;
}

void TabInfoChar::init() {}
void TabInfoChar::backTab() { MainTabNew::backTab(); }
void TabInfoChar::commandPointer(int, int) {}
void TabInfoChar::paint(mGraphics&) {}
void TabInfoChar::update() {}
void TabInfoChar::updatekey() {}
void TabInfoChar::updatePointer() {}

} // namespace duskhold
