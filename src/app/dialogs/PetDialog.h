#pragma once

#include "app/MsgDialog.h"

namespace duskhold {

// How a pet is doing. It can be fed from here. Shows MsgDialog::pet, which the server may replace meanwhile.
class PetDialog final : public MsgDialog {
public:
    explicit PetDialog(const PetItem& pet);

    Stake stake() const override { return Stake::Nothing; }
    void layOut() override;

private:
    void paintContent(mGraphics& g) override;
    void paintState(mGraphics& g, const PetItem& pet, int y);
    void paintBar(mGraphics& g, const std::string& label, int value, int max, int y);

    int optionCount;
};

} // namespace duskhold
