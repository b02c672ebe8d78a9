#include "items/TabRebuildItem.h"

namespace duskhold {

PerTab<TabRebuildItem::Effects> TabRebuildItem::vecEffRe;

} // namespace duskhold
