#include "social/MsgChat.h"

namespace duskhold {

PerTab<mVector<Ref<ChatDetail>>> MsgChat::vecChatTab;
PerTab<Ref<ChatDetail>> MsgChat::curentfocus;
PerTab<int> MsgChat::idSelect;

void MsgChat::addNewChat(const std::string&, const std::string&, const std::string&, int, bool) {}
void MsgChat::setIndexFocus(const std::string&) {}
void MsgChat::init() {}
void MsgChat::checkRemoveText() {}
void MsgChat::setCaptionCmd() {}

} // namespace duskhold
