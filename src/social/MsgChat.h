#pragma once

#include "app/MainDialog.h"

#include <string>

namespace duskhold {

// The chat window.
class MsgChat : public MainDialog {
public:
    void init() {}
    // Adds a line of the own character's to the chat of this name, which is made when missing.
    void addOwnLine([[maybe_unused]] const std::string& chat, [[maybe_unused]] const std::string& line) {}
    // Forgets all but the last lines of each chat.
    void checkRemoveText() {}
    // Goes to the chat with this name; begins it if there is none.
    void openChat([[maybe_unused]] const std::string& name) {}
};

} // namespace duskhold
