#include "automation/UtilityMenu.h"

namespace duskhold {

Ref<UtilityMenu> UtilityMenu::gI() {
    static PerTab<Ref<UtilityMenu>> instance;
    if (!instance()) instance() = make<UtilityMenu>();
    return instance();
}

void UtilityMenu::showMenu() {}
void UtilityMenu::Close() {}
void UtilityMenu::paint(mGraphics&) {}
void UtilityMenu::update() {}
void UtilityMenu::keypress(int) {}
void UtilityMenu::updatePointer() {}
void UtilityMenu::commandPointer(int, int) {}

} // namespace duskhold
