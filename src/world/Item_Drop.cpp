#include "world/Item_Drop.h"

namespace duskhold {

Item_Drop::Item_Drop(int ID, int type, const std::string& name, int x, int y, int IdIcon, int color)
    : MainObject(ID, type, name, x, y) {
    imageId = IdIcon;
    colorName = static_cast<int8_t>(color);
}

void Item_Drop::update() {}
void Item_Drop::paint(mGraphics&) {}
void Item_Drop::paintAvatarFocus(mGraphics&, int, int) {}

} // namespace duskhold
