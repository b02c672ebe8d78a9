#include "social/ChatTextField.h"

namespace duskhold {

PerTab<bool> ChatTextField::isShow;

Ref<ChatTextField> ChatTextField::gI() {
    static PerTab<Ref<ChatTextField>> instance;
    if (!instance()) instance() = make<ChatTextField>();
    return instance();
}

} // namespace duskhold
