#pragma once

#include "app/MainDialog.h"

namespace duskhold {

// The chat window.
class MsgChat : public MainDialog {
public:
    void init() {}
    // Forgets all but the last lines of each chat.
    void checkRemoveText() {}
};

} // namespace duskhold
