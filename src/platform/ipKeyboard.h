#pragma once

#include <functional>
#include <optional>
#include <string>

namespace duskhold {

class TField;

// The on-screen keyboard of a phone. It writes for one text field at a time.
class ipKeyboard {
public:
    // Hears once of the finished text, or of nothing when there was none: the player gave up, or the keyboard was
    // needed elsewhere.
    using Completed = std::function<void(std::optional<std::string>)>;

    // Nothing happens when the keyboard writes for this field already. The field shows each character as it is
    // typed; a listener gets the text at the end, and the field is empty again.
    static void Open(TField& field, Completed completed = {});
    static void Cancel();
    // In each tick of the active tab.
    static void update();
};

} // namespace duskhold
