#pragma once

#include "platform/Object.h"
#include "platform/mVector.h"

#include <string>

namespace duskhold {

class TField;

// A wrapped line of a conversation.
struct MainTextChat {
    std::string text;
    int color = 0;       // code of MainTabNew::setTextColor
    std::string speaker; // another player whose name the line begins with
};

// A conversation: one tab of the chat window.
struct ChatDetail : Object {
    // Kinds: one in which the player may write, news to read, a friend's request to answer.
    static constexpr int TYPE_CHAT = 0, TYPE_SERVER = 1, TYPE_ADDFRIEND = 2;
    static constexpr int maxLines = 80;

    ChatDetail(const std::string& name, int typeChat);

    // Whether it is the one with this player, or this channel.
    bool isWith(const std::string& partner) const { return (friendName.empty() ? name : friendName) == partner; }
    // Adds a message, wrapped to lines of this width, from the one who is called `nametext`. Only the last lines
    // are kept; gives how many of the oldest went.
    int addString(const std::string& str, const std::string& nametext, int width);

    std::string name; // its key: a player's name, or the caption of a channel
    int typeChat;
    std::string friendName;          // who asks for friendship
    mVector<MainTextChat> vecDetail; // oldest first
    bool isNew = false;              // has lines that nobody has read
    int timeNew = 0;                 // ticks by which its blinking is late
    Ref<TField> tfchat;              // empty where the player can't write

private:
    // The colour of the next message.
    int setColorText(const std::string& nametext);

    // Several people talk in it: each message has another colour than the one before.
    bool isGroup;
    int indexColor = 0;
};

} // namespace duskhold
