#include "items/Buy_Sell_Screen.h"

#include "items/MainItem.h"

namespace duskhold {

Buy_Sell_Screen::Buy_Sell_Screen(const std::string& nameBuy) : nameBuy(nameBuy) {}

void Buy_Sell_Screen::setmItemOther(const Ref<MainItem>&, int, int) {}
void Buy_Sell_Screen::setLock(int) {}
void Buy_Sell_Screen::setAgreed(int) {}
void Buy_Sell_Screen::end(const std::string&) {}
void Buy_Sell_Screen::ChatBuySell(int, const std::string&) {}

void Buy_Sell_Screen::commandPointer(int, int) {}
void Buy_Sell_Screen::commandTab(int, int) {}
void Buy_Sell_Screen::commandMenu(int, int) {}
void Buy_Sell_Screen::paint(mGraphics&) {}
void Buy_Sell_Screen::update() {}
void Buy_Sell_Screen::updatekey() {}
void Buy_Sell_Screen::updatePointer() {}

} // namespace duskhold
