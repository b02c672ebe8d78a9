#include "social/ChatTextField.h"

#include "platform/TField.h"

namespace duskhold {

PerTab<bool> ChatTextField::isShow;

Ref<ChatTextField> ChatTextField::gI() {
    static PerTab<Ref<ChatTextField>> instance;
    if (!instance()) instance() = make<ChatTextField>();
    return instance();
}

ChatTextField::ChatTextField() : tfChat(make<TField>()) {}

void ChatTextField::setChat() { isShow() = !isShow(); }
void ChatTextField::sendChat() {}
void ChatTextField::keyPressed(int) {}
void ChatTextField::init() {}

} // namespace duskhold
