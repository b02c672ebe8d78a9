// Those whom the player can talk to: their menus, and the signs of their shops.
#include "world/MainObject.h"

#include "social/PopupChat.h"

namespace duskhold {

void MainObject::setNameStore(const std::string& name) {
    constexpr int head = 30;
    if (!nameStore) nameStore = make<PopupChat>();
    nameStore->setChat(name, false);
    nameStore->updatePos(x, y - hOne - head);
}

void MainObject::paintNameStore(mGraphics& g) const {
    if (nameStore && !nameStore->name.empty()) nameStore->paint(g);
}

bool MainObject::checkNV() const { return false; }
void MainObject::NhiemVu() {}
void MainObject::commandPointer(int, int) {}

} // namespace duskhold
