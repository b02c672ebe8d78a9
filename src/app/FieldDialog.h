#pragma once

#include "app/BoxDialog.h"

#include <string>
#include <vector>

namespace duskhold {

class TField;

// A dialog with text fields. On a computer the first one has the focus; Tab and the arrow keys go round them, and
// Return goes on to the next one, and from the last it presses the first button.
class FieldDialog : public BoxDialog {
public:
    using Strings = std::vector<std::string>;

    // What was typed, field by field.
    Strings getarrayText() const;

    void update() override;
    void keypress(int keyCode) override;
    void updatekey() override;
    void onOpened() override { given = getarrayText(); }
    void onFront() override;
    void onClosed() override;
    bool isWritten() const override { return getarrayText() != given; }
    bool isTyping(int keyCode) const override;

protected:
    // Adds a field that the player fills in. The kind places it in its layOut, as in the unscrolled dialog.
    TField& addField(bool isNum);
    // Adds the buttons to confirm and to close.
    void addButtons(Ref<iCommand> cmd);

    void updateOwnPointer() override;
    void paintContent(mGraphics& g) override;

    std::vector<Ref<TField>> mtfInput;

private:
    Strings given; // what stood in the fields as it opened

    int lastFocused = 0;

    int focusedField() const;
    Ref<TField> fieldAt(int x, int y) const;
    void focus(int field);
    void goOn();
};

} // namespace duskhold
