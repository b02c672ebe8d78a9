#pragma once

#include "app/GameCanvasMeasures.h"
#include "app/dialogs/ResultDialog.h"

namespace duskhold {

// What was in a box: its items appear one after the other.
class OpenBoxDialog final : public ResultDialog {
public:
    OpenBoxDialog(const std::string& name, Items items, const std::string& info, bool isFullEff);

    void layOut() override;

private:
    int slotX(int slot) const;
    int slotY() const { return yDia + hDia - GameCanvas::hCommand - 45; }

    void updateKind() override;
    void paintContent(mGraphics& g) override;

    Items itemsanpham;
    // Leaves out the second sparkle.
    bool isFullEff;
    // Distance from one slot to the next.
    int wsizeBox = 0;
    // Slots and items that can be seen.
    int shownSlots = 1, shownItems = 0;
};

} // namespace duskhold
