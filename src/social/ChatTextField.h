#pragma once

#include "app/AvMain.h"
#include "platform/PerTab.h"

namespace duskhold {

class TField;

// The line at the bottom of the game in which the player types what the character says.
class ChatTextField final : public AvMain {
public:
    static PerTab<bool> isShow;

    static Ref<ChatTextField> gI();

    ChatTextField();

    Ref<TField> tfChat;

    // Opens the line, or closes it.
    void setChat();
    // Says what was typed. On a computer the line stays for the next words; an empty one closes.
    void sendChat();
    // The own character says something aloud.
    static void say(const std::string& text);
    // A key went down while the line is shown.
    void keyPressed(int keyCode);
    // What lay over the line is closed.
    void onFront();

    void layOut() override;
    void paint(mGraphics& g) override;
    void updatekey() override;
    void updatePointer() override;

private:
    void close();
    void openKeyIphone();
};

} // namespace duskhold
