#pragma once

#include "host/ScreenKeyboard.h"

#include <functional>
#include <string>

namespace duskhold {

class TField;

// The on-screen keyboard of a phone. It writes for one text field at a time.
class ipKeyboard {
public:
    using Status = host::ScreenKeyboard::Status;
    // Hears once how the typing ended: with a text, or because the player gave up, or because the keyboard was
    // needed elsewhere.
    using Completed = std::function<void(Status, const std::string& text)>;

    // Nothing happens when the keyboard writes for this field already. The field shows each character as it is
    // typed, and keeps the text; only one that is finished goes to the listener instead.
    static void Open(TField& field, Completed completed = {});
    // Something else needs the screen.
    static void Cancel();
    // In each tick of the active tab.
    static void update();
};

} // namespace duskhold
