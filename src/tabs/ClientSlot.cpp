#include "tabs/ClientSlot.h"

#include "tabs/FiveTabHost.h"

namespace duskhold {

bool ClientSlot::IsActive() { return !FiveTabHost::current() || FiveTabHost::current()->activeTab() == Id(); }

} // namespace duskhold
