#pragma once

#include "app/ListNew.h"
#include "app/MainScreen.h"
#include "social/MainClan.h"

namespace duskhold {

// A clan's page, over the screen before it. GameCanvas::clan is made when the first one is shown.
class Clan_Screen final : public MainScreen {
public:
    // The own clan, or another one.
    static constexpr int MY_CLAN = 0, VIEW_CLAN = 1;

    // The texts of the clan that is shown have changed.
    static PerTab<bool> isUpdateThongTin;

    // Takes over what to show; Show() follows.
    void setInfoClan(Ref<MainClan> clan, int type);

    bool isWindow() const override { return true; }
    void layOut() override;
    void keyBack() override { close(); }
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

private:
    using Work = void (Clan_Screen::*)();

    void close();
    // Empty once the player belongs to no clan any more: then the page closes and says so.
    Ref<MainClan> ownClan();

    // --- what the page offers ---
    void placeButtons();
    // Does nothing once the page is gone.
    Ref<iCommand> command(const std::string& caption, Work work);
    void openMenu();
    void openFunctions();
    void showMembers();
    void askToJoin();
    void askToLeave();
    void leave();

    // --- what it shows ---
    void paintAll(mGraphics& g) const;

    Ref<MainClan> clanShow;
    int type = MY_CLAN;
    // Logical pixels of the screen.
    int xbegin = 0, ybegin = 0, wScreen = 0, hScreen = 0;
    // Motto and rules, as they fit into the page.
    std::vector<std::string> mslogan, mnoiquy;
    ListNew list;
};

} // namespace duskhold
