#include "items/TabShopNew.h"

#include "items/PetItem.h"

namespace duskhold {

PerTab<int> TabShopNew::priceSellPotion, TabShopNew::priceSellItem, TabShopNew::hesoLv, TabShopNew::hesoColor,
    TabShopNew::priceSellQuest{1}, TabShopNew::maxPriceItem, TabShopNew::PriceIconClan, TabShopNew::PriceChatWorld;
PerTab<int> TabShopNew::idSeller;

TabShopNew::TabShopNew(Item::Items vec, int typeShop, const std::string& nametab, int idTab, int isTypeShop)
    : isTypeShop(isTypeShop), IDTab(idTab), vecShop(std::move(vec)) {
    typeTab = typeShop;
    nameTab = nametab;
}

void TabShopNew::setNameCmd(const std::string&) {}
void TabShopNew::init() {}
void TabShopNew::backTab() { MainTabNew::backTab(); }
void TabShopNew::commandPointer(int, int) {}
void TabShopNew::commandObject(int, const Ref<Object>&) {}
void TabShopNew::paint(mGraphics&) {}
void TabShopNew::update() {}
void TabShopNew::updatekey() {}
void TabShopNew::updatePointer() {}
void TabShopNew::showFoodPet() {}
int64_t TabShopNew::priceOf(const MainItem&) { return 0; }

} // namespace duskhold
