#pragma once

#include "app/MainDialog.h"
#include "platform/PerTab.h"
#include "social/ChatDetail.h"

#include <string>

namespace duskhold {

// The chat window. The conversations go on while it is closed. GameCanvas::start_Chat_Dialog opens it.
class MsgChat : public MainDialog {
public:
    // The inbox comes first.
    static PerTab<mVector<Ref<ChatDetail>>> vecChatTab;
    // The selected conversation and its place; empty before there is one.
    static PerTab<Ref<ChatDetail>> curentfocus;
    static PerTab<int> idSelect;

    // Adds a line, beginning with `FristContent`, to the conversation of this name, and tells the notification
    // centre. Begins a conversation of the kind `type` if there is none. An empty `content` adds no line.
    void addNewChat(const std::string& name, const std::string& FristContent, const std::string& content, int type,
                    bool isFocus);
    // Selects the conversation with this player or channel; begins it if there is none.
    void openChat(const std::string& name) { addNewChat(name, "", "", ChatDetail::TYPE_CHAT, true); }
    // Selects the conversation of this name, if there is one.
    void setIndexFocus(const std::string& name);

    // Gets the window ready to be shown.
    void init();
    // Forgets all but the last lines of each conversation.
    void checkRemoveText();
    void setCaptionCmd();
};

} // namespace duskhold
