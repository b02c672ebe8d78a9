#include "items/TabQuest.h"

namespace duskhold {

PerTab<Ref<TabQuest>> TabQuest::me;
PerTab<std::vector<std::string>> TabQuest::nameItemQuest;

TabQuest::TabQuest() {
    typeTab = QUEST;
    me() = this;
}

void TabQuest::resetTab(bool) {}
void TabQuest::init() {}
void TabQuest::backTab() { MainTabNew::backTab(); }
void TabQuest::commandPointer(int, int) {}
void TabQuest::paint(mGraphics&) {}
void TabQuest::update() {}
void TabQuest::updatekey() {}
void TabQuest::updatePointer() {}

} // namespace duskhold
