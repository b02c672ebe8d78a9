#pragma once

#include "app/AvMain.h"
#include "platform/PerTab.h"

namespace duskhold {

class TField;

// The line at the bottom of the game in which the player types what the character says.
class ChatTextField : public AvMain {
public:
    static PerTab<bool> isShow;

    static Ref<ChatTextField> gI();

    ChatTextField();

    Ref<TField> tfChat;

    // Opens the line, or closes it.
    void setChat();
    // Says what was typed.
    void sendChat();
    // A key went down while the line is shown.
    void keyPressed(int keyCode);
    // Lays the line out for the size of the screen.
    void init();
};

} // namespace duskhold
