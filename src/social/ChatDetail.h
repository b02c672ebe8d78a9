#pragma once

#include "platform/Object.h"
#include "platform/mVector.h"

#include <string>

namespace duskhold {

class TField;

// A wrapped line of a conversation.
struct MainTextChat {
    std::string text;
    int color = 0; // code of MainTabNew::setTextColor
};

// A conversation: one tab of the chat window.
struct ChatDetail : Object {
    // Kinds: one in which the player may write, news to read, a friend's request to answer.
    static constexpr int TYPE_CHAT = 0, TYPE_SERVER = 1, TYPE_ADDFRIEND = 2;

    ChatDetail(std::string name, int typeChat);

    std::string name; // its key: a player's name, or the caption of a channel
    int typeChat;
    std::string friendName;          // who asks for friendship
    mVector<MainTextChat> vecDetail; // oldest first
    bool isNew = false;              // has lines that nobody has read
    Ref<TField> tfchat;              // empty where the player can't write
};

} // namespace duskhold
