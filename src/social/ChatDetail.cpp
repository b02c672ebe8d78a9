#include "social/ChatDetail.h"

#include "platform/TField.h"

namespace duskhold {

ChatDetail::ChatDetail(std::string name, int typeChat) : name(std::move(name)), typeChat(typeChat) {
    if (typeChat == TYPE_CHAT) tfchat = make<TField>();
}

} // namespace duskhold
