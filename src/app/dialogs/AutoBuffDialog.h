#pragma once

#include "app/MsgDialog.h"

namespace duskhold {

// Which of the own buffs are kept up automatically.
class AutoBuffDialog final : public MsgDialog {
public:
    AutoBuffDialog();

    Stake stake() const override { return Stake::Nothing; }
    void layOut() override;

private:
    void toggle(BuffSlot& slot);
    int slotX(int slot) const { return xDia + wbuff / 2 + slot * wbuff; }
    int slotY() const;

    void updateOwnKeys() override;
    void updateOwnPointer() override;
    void paintContent(mGraphics& g) override;

    // Distance from one slot to the next.
    int wbuff = 0;
    int idSelect = 0;
    // The selected slot is marked once the arrow keys were used.
    bool isKeyUsed = false;
};

} // namespace duskhold
