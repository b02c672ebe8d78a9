#include "items/TabRebuildItem.h"

namespace duskhold {

PerTab<TabRebuildItem::Effects> TabRebuildItem::vecEffRe;
PerTab<std::vector<int>> TabRebuildItem::idMaterial;
PerTab<std::vector<DataRebuildItem>> TabRebuildItem::dataRebuild;

} // namespace duskhold
