#include "items/TabRebuildItem.h"

#include "items/MainItem.h"
#include "skills/EffectEnd.h"

namespace duskhold {

TabRebuildItem::Slot TabRebuildItem::itemRe, TabRebuildItem::itemPlus, TabRebuildItem::itemFree,
    TabRebuildItem::itemWing, TabRebuildItem::itemDaMayMan;
PerTab<bool> TabRebuildItem::isLucky;
PerTab<Item::Items> TabRebuildItem::vecGem;
PerTab<std::vector<int>> TabRebuildItem::idMaterial;
PerTab<std::vector<DataRebuildItem>> TabRebuildItem::dataRebuild;
PerTab<std::optional<TabRebuildItem::Wing>> TabRebuildItem::wing;
PerTab<TabRebuildItem::Effects> TabRebuildItem::vecEffRe;

TabRebuildItem::TabRebuildItem(const std::string& name, int typeRebuild) : typeRebuild(typeRebuild) {
    typeTab = REBUILD;
    nameTab = name;
    for (Slot* slot : {&itemRe, &itemPlus, &itemFree, &itemWing, &itemDaMayMan}) (*slot)() = nullptr;
    isLucky() = false;
    vecGem().removeAllElements();
}

void TabRebuildItem::init() {}
void TabRebuildItem::backTab() { MainTabNew::backTab(); }
void TabRebuildItem::commandPointer(int, int) {}
void TabRebuildItem::paint(mGraphics&) {}
void TabRebuildItem::update() {}
void TabRebuildItem::updatekey() {}
void TabRebuildItem::updatePointer() {}

void TabRebuildItem::layIn(Slot& slot, const Ref<MainItem>& item) { slot() = item ? item->MainItem_Item() : item; }
void TabRebuildItem::setTilemayman(const std::string&) {}

void TabRebuildItem::addGem(const Ref<MainItem>& item) {
    constexpr int places = 6;
    if (vecGem().size() < places) vecGem().addElement(item);
}

void TabRebuildItem::removeKhamNgoc(const MainItem& item) {
    vecGem().removeIf([&](const Ref<MainItem>& gem) { return item.isSame(gem); });
}

bool TabRebuildItem::isKham(const MainItem& item) {
    for (const Ref<MainItem>& gem : vecGem())
        if (item.isSame(gem)) return true;
    return false;
}

void TabRebuildItem::setNeeds(std::vector<Need>) {}

const DataRebuildItem* TabRebuildItem::priceOf(const MainItem& item) {
    const std::vector<DataRebuildItem>& rows = dataRebuild();
    return item.tier >= 0 && item.tier < int(rows.size()) ? &rows[item.tier] : nullptr;
}

void TabRebuildItem::showResult(int, const std::string&) {}
void TabRebuildItem::showWing(int, const std::string&) {}
bool TabRebuildItem::isBeginEff() { return false; }
void TabRebuildItem::resetItemReplace() {}

void TabRebuildItem::addEffectEnd_ReBuild_ss(int type, int x, int y) {
    vecEffRe().addElement(make<EffectEnd>(type, x, y));
}

void TabRebuildItem::addEffectEndRebuild(int type, int x, int y, int xTo, int yTo, int num) {
    vecEffRe().addElement(make<EffectEnd>(type, x, y, xTo, yTo, num));
}

} // namespace duskhold
