#pragma once

#include "app/MainDialog.h"
#include "platform/PerTab.h"

#include <string>
#include <vector>

namespace duskhold {

// Buttons that reach the services of the NPCs from anywhere on a map.
class UtilityMenu final : public MainDialog {
public:
    static Ref<UtilityMenu> gI();

    // Begins with the main grid.
    void showMenu();
    void Close();

    void paint(mGraphics& g) override;
    void update() override;
    void keypress(int keyCode) override;
    void updatePointer() override;
    void commandPointer(int index, int subIndex) override;
};

} // namespace duskhold
