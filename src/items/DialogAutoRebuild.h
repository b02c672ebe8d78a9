#pragma once

#include "app/MainDialog.h"

namespace duskhold {

// How upgrades go on by themselves (TabRebuildItem's settings), and the button that starts and stops them.
class DialogAutoRebuild final : public MainDialog {
public:
    static void show();

    void paint(mGraphics& g) override;
    void updatePointer() override;
    void keypress(int keyCode) override;
};

} // namespace duskhold
