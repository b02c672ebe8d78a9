#pragma once

#include "app/dialogs/RowDialog.h"

namespace duskhold {

// Music and sound effects, on or off.
class VolumeDialog final : public RowDialog {
public:
    VolumeDialog();

private:
    void change(int row, int, bool) override { isOn.at(row) = !isOn.at(row); }
    void keep() override;
    void paintRow(mGraphics& g, int row, int x, int y) override;

    // Music, effects.
    std::array<bool, 2> isOn;
};

} // namespace duskhold
