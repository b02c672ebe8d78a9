#pragma once

#include "app/MainScreen.h"
#include "platform/mVector.h"

namespace duskhold {

class MainTabNew;

// Pages with a strip of tabs at their left: the character menu (GameCanvas::AllInfo), shops and services
// (shopNpc), and the bag beside a hungry pet (foodPet). The world goes on beneath it.
class TabScreenNew final : public MainScreen {
public:
    using Tabs = mVector<Ref<MainTabNew>>;

    explicit TabScreenNew(Tabs tabs = {}, int selectTab = 0);

    int selectTab = 0;
    // Replaces the pages.
    void addMoreTab(Tabs tabs);
    // Empty when there are none.
    Ref<MainTabNew> getCurrentTab() const;
    // The page that the player sees; empty while another screen is open.
    static Ref<MainTabNew> shownTab();
    // Gives the input to the page, which begins anew.
    void SetInit();

    // The button that closes it goes back to `last`, from the character menu always to the game.
    using MainScreen::Show;
    void Show(Ref<MainScreen> last) override;
    void layOut() override;
    void keyBack() override { close(); }
    // The middle of that button.
    static int xback();
    static int yback();

    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;
    void keyPress(int keyCode) override;

private:
    void close();
    void choose(int tab);
    bool isOverGame() const;

    Tabs VecTabScreen;
};

} // namespace duskhold
