#pragma once

#include "app/dialogs/RowDialog.h"

namespace duskhold {

// What is picked up automatically: items from a colour on, potions, gold.
class AutoPickDialog final : public RowDialog {
public:
    AutoPickDialog();

private:
    void change(int row, int step, bool isTap) override;
    void keep() override;
    void paintRow(mGraphics& g, int row, int x, int y) override;

    // Indexes into the choices of each row.
    std::array<int, 3> mvalueItem{};
};

} // namespace duskhold
