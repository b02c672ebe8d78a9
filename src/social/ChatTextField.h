#pragma once

#include "app/AvMain.h"
#include "platform/PerTab.h"

namespace duskhold {

// The line at the bottom of the game in which the player types what the character says.
class ChatTextField : public AvMain {
public:
    static PerTab<bool> isShow;

    static Ref<ChatTextField> gI();

    void keyPressed(int) {}
};

} // namespace duskhold
