// Upgrades that go on by themselves.
#include "items/TabRebuildItem.h"

namespace duskhold {

PerTab<bool> TabRebuildItem::isAutoRebuilding;
PerTab<int> TabRebuildItem::autoTargetTier{11}, TabRebuildItem::autoCharmType{13},
    TabRebuildItem::autoCharmFromTier{7}, TabRebuildItem::autoCurrency;

std::string TabRebuildItem::getCharmName(int type) {
    switch (type) {
    case 4: return "Cỏ 4 lá";
    case 13: return "Đá may mắn";
    case 14: return "Đá 3 màu";
    default: return "Không dùng";
    }
}

void TabRebuildItem::startAutoRebuild() {}
void TabRebuildItem::stopAutoRebuild(const std::string&) {}
void TabRebuildItem::UpdateAutoContext() {}
void TabRebuildItem::OnAutoRebuildBusyMessage(const std::string&) {}
void TabRebuildItem::OnAutoRebuildResponse(int) {}

} // namespace duskhold
