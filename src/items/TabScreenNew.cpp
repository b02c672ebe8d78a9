#include "items/TabScreenNew.h"

#include "app/GameCanvas.h"
#include "app/Main.h"
#include "items/MainTabNew.h"

namespace duskhold {

TabScreenNew::TabScreenNew(Tabs tabs, int selectTab) : selectTab(selectTab), VecTabScreen(std::move(tabs)) {}

void TabScreenNew::addMoreTab(Tabs tabs) { VecTabScreen = std::move(tabs); }
Ref<MainTabNew> TabScreenNew::getCurrentTab() const { return VecTabScreen.elementAt(selectTab); }

Ref<MainTabNew> TabScreenNew::shownTab() {
    Ref<TabScreenNew> shown = GameCanvas::currentScreen().as<TabScreenNew>();
    return shown ? shown->getCurrentTab() : nullptr;
}

void TabScreenNew::SetInit() {
    MainTabNew::Focus() = MainTabNew::INFO;
    if (Ref<MainTabNew> tab = getCurrentTab()) tab->init();
}

void TabScreenNew::Show(Ref<MainScreen> last) { MainScreen::Show(std::move(last)); }
void TabScreenNew::commandPointer(int, int) {}

int TabScreenNew::xback() { return Main::isPC() ? MainTabNew::xTab() + 212 : GameCanvas::w() - 20; }
int TabScreenNew::yback() { return Main::isPC() ? MainTabNew::yBody() + 13 : 17; }

void TabScreenNew::paint(mGraphics&) {}
void TabScreenNew::update() {}
void TabScreenNew::updatekey() {}
void TabScreenNew::updatePointer() {}
void TabScreenNew::keyPress(int) {}

} // namespace duskhold
