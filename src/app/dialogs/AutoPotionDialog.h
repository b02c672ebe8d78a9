#pragma once

#include "app/dialogs/RowDialog.h"

namespace duskhold {

// When potions are drunk automatically, and which come first.
class AutoPotionDialog final : public RowDialog {
public:
    AutoPotionDialog();

private:
    void change(int row, int step, bool isTap) override;
    void keep() override;
    void paintRow(mGraphics& g, int row, int x, int y) override;

    std::array<int, 2> percent = mHPMP();
    bool isStrongestFirst = isUutien();
};

} // namespace duskhold
