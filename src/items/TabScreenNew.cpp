#include "items/TabScreenNew.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Layers.h"
#include "app/Main.h"
#include "app/iCommand.h"
#include "automation/BackgroundCombat.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainItem.h"
#include "items/MainTabNew.h"
#include "items/TabRebuildItem.h"
#include "platform/mSound.h"
#include "social/MainHelp.h"

#include <algorithm>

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
    MainTabNew::timePaintInfo() = 0;
    if (Ref<MainTabNew> tab = getCurrentTab()) tab->init();
}

void TabScreenNew::Show(Ref<MainScreen> last) {
    MainScreen::Show(std::move(last));
    SetInit();
}

// The button that closes the screen, in the corner of the page on a computer and of the screen elsewhere.
int TabScreenNew::xback() {
    constexpr int inset = 17;
    if (!Main::isPC()) return GameCanvas::w() - 20;
    return MainTabNew::xTab() + MainTabNew::wOneItem() + 2 * MainTabNew::wOne5() + MainTabNew::wSmall() - inset;
}
int TabScreenNew::yback() { return Main::isPC() ? MainTabNew::yBody() + 13 : 17; }

void TabScreenNew::layOut() {
    if (!right)
        right = make<iCommand>("", [screen = Weak<TabScreenNew>(this)] {
            if (Ref<TabScreenNew> open = screen.lock()) open->close();
        });
    right->setPos(xback(), yback(), PaintInfoGameScreen::fraCloseMenu(), "");
    for (const Ref<MainTabNew>& tab : VecTabScreen) tab->layOut();
}

void TabScreenNew::close() {
    bool isMenu = this == GameCanvas::AllInfo().get();
    Ref<MainScreen> next = lastScreen && !isMenu ? lastScreen : GameCanvas::game();
    next->Show();
    if (next == GameCanvas::game()) MainHelp::onEvent(MainHelp::Event::PagesClosed);
}

bool TabScreenNew::isOverGame() const {
    MainScreen* below = lastScreen.get();
    while (below && !below->isGameScr()) below = below->lastScreen.get();
    return below;
}

void TabScreenNew::choose(int tab) {
    if (tab == selectTab) return;
    TabRebuildItem::resetItemReplace();
    selectTab = tab;
    MainTabNew::timePaintInfo() = 0;
    mSound::playSound(mSound::SOUND_EFF_CLICK);
    MainHelp::onEvent(MainHelp::Event::TabOpened, getCurrentTab()->typeTab);
}

void TabScreenNew::paint(mGraphics& g) {
    Ref<MainTabNew> tab = getCurrentTab();
    if (!tab) return;
    paintLayers(
        g,
        [&] {
            if (Main::isPC()) GameCanvas::game()->paint(g);
        },
        [&] { MainTabNew::paintTab(g, tab->nameTab, selectTab, VecTabScreen, tab->isClan); },
        [&] { tab->paint(g); }, [&] { MainScreen::paint(g); },
        [&] {
            Ref<MainHelp> help = GameScreen::help();
            if (help && help->Step >= 0 && tab->typeTab != MainTabNew::INVENTORY && MainTabNew::isUncovered())
                help->itemTabHelp(g, nullptr, tab->typeTab);
        });
}

void TabScreenNew::update() {
    if (BackgroundCombat::InWorld() || isOverGame()) GameCanvas::game()->update();
    // The world may have opened another screen.
    if (this != GameCanvas::currentScreen().get()) return;
    if (Ref<MainTabNew> tab = getCurrentTab()) tab->update();
}

void TabScreenNew::updatekey() {
    MainScreen::updatekey();
    if (this != GameCanvas::currentScreen().get() || TabRebuildItem::isBeginEff()) return;
    if (MainTabNew::Focus() == MainTabNew::INFO) {
        if (Ref<MainTabNew> tab = getCurrentTab()) tab->updatekey();
        return;
    }
    int step = takeKey(GameKey::UP) ? -1 : takeKey(GameKey::DOWN) ? 1 : 0;
    if (step) {
        choose(resetSelect(selectTab + step, VecTabScreen.size() - 1, true));
        getCurrentTab()->init();
        MainTabNew::Focus() = MainTabNew::TAB;
    }
    for (int key : {GameKey::LEFT, GameKey::CHOOSE, GameKey::RIGHT})
        if (takeKey(key)) SetInit();
}

void TabScreenNew::updatePointer() {
    Ref<MainTabNew> tab = getCurrentTab();
    if (!tab) return;
    if (tab->typeTab == MainTabNew::REBUILD && TabRebuildItem::isBeginEff()) return tab->updatePointer();
    const int y = MainTabNew::yBody(), count = VecTabScreen.size(), height = MainTabNew::tabHeight(count);
    const int width = MainTabNew::wOneItem() + 2 * MainTabNew::wOne5();
    if (GameCanvas::takeTap(MainTabNew::xTab(), y, width, height * count)) {
        int index = std::clamp((GameCanvas::py() - y) / height, 0, count - 1);
        if (index == selectTab) return;
        choose(index);
        return SetInit();
    }
    MainScreen::updatePointer();
    if (this == GameCanvas::currentScreen().get()) tab->updatePointer();
}

void TabScreenNew::keyPress(int keyCode) {
    if (Ref<MainTabNew> tab = getCurrentTab()) tab->keypress(keyCode);
}

} // namespace duskhold
