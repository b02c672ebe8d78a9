#pragma once

#include "app/GameCanvasMeasures.h"
#include "app/MsgDialog.h"

namespace duskhold {

// A panel with a setting in each row. A tap or the arrow keys change one; Ok keeps them all, the cross none.
class RowDialog : public MsgDialog {
public:
    Stake stake() const override { return Stake::Nothing; }
    void layOut() override;

protected:
    static constexpr int hItem = GameCanvas::hCommand;

    // The widest text of each row; the panel is `w` wide, or as wide as they need. It stands `lift` above the
    // middle of the screen.
    RowDialog(const std::string& title, const std::vector<std::string>& texts, int w, int lift);

    // One step up or down. A tap only goes up, and from the last choice to the first.
    virtual void change(int row, int step, bool isTap) = 0;
    virtual void keep() = 0;
    virtual void paintRow(mGraphics& g, int row, int x, int y) = 0;

    // A row that is a label with its choice behind it: its widest text, and the row as it is.
    static std::string widest(const std::string& label, const std::vector<std::string>& choices);
    static void paintChoice(mGraphics& g, const std::string& label, const std::string& choice, int x, int y);

private:
    void updateOwnKeys() override;
    void updateOwnPointer() override;
    void paintContent(mGraphics& g) override;
    int rowY(int row) const { return yDia + hItem + 11 + row * hItem; }

    int rows, width, lift;
    int idSelect = 0;
    // The selected row is marked once the arrow keys were used.
    bool isKeyUsed = false;
};

} // namespace duskhold
