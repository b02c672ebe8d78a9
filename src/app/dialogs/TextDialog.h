#pragma once

#include "app/MsgDialog.h"

namespace duskhold {

// A text with buttons, at the bottom of the screen.
class TextDialog : public MsgDialog {
public:
    TextDialog(std::string info, Buttons buttons) : TextDialog(std::move(info), std::move(buttons), 0) {}

    void layOut() override;

protected:
    // `extra` is left free between text and buttons.
    TextDialog(std::string info, Buttons buttons, int extra);

    void say(std::string text);

    void paintContent(mGraphics& g) override;

private:
    std::string info;
    int extra;
};

} // namespace duskhold
