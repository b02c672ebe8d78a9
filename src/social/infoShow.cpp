#include "social/infoShow.h"

#include "items/MainItem.h"

namespace duskhold {

PerTab<mHashTable<Ref<MainItem>>> infoShow::vecEquipShow;

void infoShow::init(int) {}

} // namespace duskhold
