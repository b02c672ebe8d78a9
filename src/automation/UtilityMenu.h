#pragma once

#include "app/ListNew.h"
#include "app/MainDialog.h"
#include "platform/PerTab.h"

#include <functional>
#include <string>
#include <vector>

namespace duskhold {

// Grids of buttons that reach the services of the NPCs from anywhere on a map: each sends what talking to the NPC
// would send. The source files: UtilityMenu (the dialog) and UtilityMenuGrids (the buttons).
class UtilityMenu final : public MainDialog {
public:
    static Ref<UtilityMenu> gI();

    struct GridItem {
        enum Color { PLAIN, RED, BOLD };

        std::string label;
        Color colorType;
        std::function<void()> action;
    };
    const std::vector<GridItem>& grid() const { return currentGrid; }

    void showMenu();
    void showMenuShopEquip();
    void showMenuClan();
    void showMenuPet();
    void showMenuMedal();
    void showMenuAllNPC();
    void showMenuMapNPC();
    void Close();

    void layOut() override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

private:
    void open();
    void setGrid(std::vector<GridItem> items, const std::string& menuTitle);
    void moveFocus(int step);
    void perform(int index);
    int buttonX(int index) const;
    int buttonY(int index) const;

    std::vector<GridItem> currentGrid;
    std::string title;
    int focusIndex = 0;
    // The rows of buttons.
    ListNew list;
    int btnW = 0;
};

} // namespace duskhold
