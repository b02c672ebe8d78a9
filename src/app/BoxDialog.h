#pragma once

#include "app/ListNew.h"
#include "app/MainDialog.h"
#include "platform/mVector.h"

#include <optional>

namespace duskhold {

// A dialog that is a box with buttons. Its content scrolls when it is too long for the box. Arrow keys scroll and
// choose a button, Return performs it. Logical pixels.
class BoxDialog : public MainDialog {
public:
    using Buttons = mVector<Ref<iCommand>>;

    const Buttons& buttons() const { return cmdList; }

    // Empties the first dialog slot, or the second one when the first is empty.
    static void closeDialog();

    void paint(mGraphics& g) override;
    void updatekey() override;
    void updatePointer() override;
    // By its buttons. A panel, whose buttons bind nobody, says so itself.
    Stake stake() const override;

protected:
    // Height of a text box but for its text: the margins and a row of buttons.
    static constexpr int hPlus = 58;

    BoxDialog();

    // Whether the dialog is in one of the slots. Whatever answers it may have closed it.
    bool isOpen() const;

    // --- what a kind places in its layOut ---
    // How wide the box must be for its whole title to stand beside the cross.
    int titleWidth() const;
    // A box of this size in the middle of the screen.
    void setCentered(int w, int h);
    // Gives lines of content a part of the box, h high. They scroll when there are more than fit.
    void setLines(int count, int lineHeight, int y, int h);
    // Where a line begins, unscrolled.
    int lineY(int line) const { return list.y + lineTop + line * list.itemH; }
    // Puts the buttons in rows of two, and the cross into its corner. The middle of the last row is `lift` above
    // the lower edge.
    void setPosCmdNew(int lift = 23);

    // Adds a cross in the upper right corner, behind the other buttons.
    void addCloseCross();

    // --- what a kind draws, and how it is used ---
    // The box itself: a panel with a title, or a plain one without.
    virtual void paintBox(mGraphics& g);
    // What lies in the box, and moves when it scrolls.
    virtual void paintContent([[maybe_unused]] mGraphics& g) {}
    // Keys and taps that a kind has a use of its own for. They come before the buttons.
    virtual void updateOwnKeys() {}
    virtual void updateOwnPointer() {}

    // Escape stands for the button that changes nothing. True when there is such a button.
    bool closeOnEscape();
    // As GameCanvas::takeTap, and the tap is heard.
    static bool takeTapAloud(int x, int y, int w, int h);

    std::optional<std::string> nameShow;
    Buttons cmdList;
    Ref<iCommand> cmdClose;
    ListNew list;

private:
    // Room for the marks above the letters.
    static constexpr int lineTop = 3;

    void chooseButton(int step);
    void paintButtons(mGraphics& g);

    // The button that Return performs. It is marked once the arrow keys were used.
    int idCommand = 0;
    bool isKeyUsed = false;
    bool hasCross = false;
};

} // namespace duskhold
