#pragma once

#include "app/MsgDialog.h"

namespace duskhold {

// A text with buttons, at the bottom of the screen.
class TextDialog : public MsgDialog {
public:
    TextDialog(const std::string& info, Buttons buttons) : TextDialog(info, std::move(buttons), 0) {}

protected:
    // `extra` is left free between text and buttons.
    TextDialog(const std::string& info, Buttons buttons, int extra);

    void paintContent(mGraphics& g) override;
};

} // namespace duskhold
